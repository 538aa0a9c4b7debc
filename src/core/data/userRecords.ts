import { assertNotRefused } from '@/core/http/carriedOut';
import * as read from './read';

/** The profile settings of the signed-in user. */
export interface UserProfile {
  id?: number;
  first_name?: string;
  last_name?: string;
  email?: string;
  preferred_username?: string;
  alternate_currency?: string;
  otp_required_for_login?: boolean;
  receive_customer_emails?: boolean;
  country?: string;
}

export const readProfile = read.record<UserProfile>({
  id: read.number,
  first_name: read.text,
  last_name: read.text,
  email: read.text,
  preferred_username: read.text,
  alternate_currency: read.text,
  otp_required_for_login: read.flag,
  receive_customer_emails: read.flag,
  country: read.text,
});

export interface VerificationRecord {
  /** "accepted", exactly, means verified. */
  status?: string;
  external_user_id?: string;
}

const readVerification = read.record<VerificationRecord>({
  status: read.text,
  external_user_id: read.text,
});

/** Of several identity checks the one that counts: the first that is not disabled. */
export const activeCheck = (answers: unknown[]): read.Row | undefined => {
  const checks = answers.filter(read.isRow);
  return checks.find(({ active }) => active !== false) ?? checks[0];
};

/**
 * Reads the state of the identity check, which is empty before it has begun. A check that failed says so in its
 * `status`: this is no refusal.
 */
export const verificationIn = (answer: unknown): VerificationRecord => {
  const check = (Array.isArray(answer) ? activeCheck(answer) : answer) ?? {};
  if (read.isRow(check) && !check.external_user_id) assertNotRefused(check);
  return read.asTold(check, readVerification);
};

export interface KycDetails {
  address: string;
  city: string;
  state: string;
  country: string;
  zip_code: string;
  national_id_number: string;
  phone: string;
  phone_code: string;
}

/** With an `id`, the details have been handed in. */
export type KycUserDetail = Partial<KycDetails> & { id?: number };

export const readKycDetail = read.record<KycUserDetail>({
  id: read.number,
  address: read.text,
  city: read.text,
  state: read.text,
  country: read.text,
  zip_code: read.text,
  national_id_number: read.text,
  phone: read.text,
  phone_code: read.text,
});
