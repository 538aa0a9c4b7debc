import type { KycUserDetail, VerificationRecord } from '@/core/data/userRecords';
import { shareOfPerson } from './person';

interface Profile {
  alternateCurrency: string;
  receivesEmails: boolean;
  kycDetails: KycUserDetail | null;
  verification: Required<VerificationRecord>;
}

const KYC_DETAILS: KycUserDetail = {
  id: 1,
  address: '12 Harbour Road',
  city: 'Nairobi',
  state: 'Nairobi',
  country: 'Kenya',
  zip_code: '00100',
  national_id_number: '12345678',
  phone: '712345678',
  phone_code: '+254',
};

/** Settings, and how far the identity check has come. */
export const profileOf = shareOfPerson<Profile>((person, given) => ({
  alternateCurrency: String(given.alternate_currency ?? 'KES'),
  receivesEmails: given.receive_customer_emails === true,
  kycDetails: given.kyc_details || given.verification === 'accepted' ? { ...KYC_DETAILS } : null,
  verification: {
    status: String(given.verification ?? 'started'),
    external_user_id: `applicant-${person.id}`,
  },
}));
