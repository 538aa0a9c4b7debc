import type { Page } from '@playwright/test';
import { press } from './page';

/** What somebody in Kenya has told of themselves. */
export const KYC_IN_KENYA = {
  address: '12 Harbour Road',
  city: 'Nairobi',
  state: 'Nairobi',
  country: 'Kenya',
  zip_code: '00100',
  phone: '712345678',
  phone_code: '+254',
  date_of_birth: '1990-05-01',
};

/** Goes through the identity check, as a browser has it. */
export const handInDocuments = async (page: Page) => {
  for (const action of ['Photograph document', 'Take selfie', 'Hand in']) await press(page, action);
};
