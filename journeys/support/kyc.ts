import type { Page } from '@playwright/test';
import { press } from './page';

/** The details of a person in Kenya, as the identity check asks for them. */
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

/** Goes through the short identity check that a browser shows instead of the provider's. */
export const handInDocuments = async (page: Page) => {
  for (const action of ['Photograph document', 'Take selfie', 'Hand in']) await press(page, action);
};
