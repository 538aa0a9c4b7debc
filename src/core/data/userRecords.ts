/** The profile settings of the signed-in user. */
export interface UserProfile {
  id: number;
  first_name?: string;
  last_name?: string;
  email?: string;
  preferred_username?: string;
  alternate_currency?: string;
  otp_required_for_login?: boolean;
  receive_customer_emails?: boolean;
  country?: string;
}

export interface VerificationRecord {
  /** "accepted", exactly, means verified. */
  status?: string;
  external_user_id?: string;
}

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
