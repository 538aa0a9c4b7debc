import { randomUUID } from 'node:crypto';
import type { KycDetails, KycUserDetail, VerificationRecord } from '@/core/data/userRecords';
import { shareOfPerson, type Person } from './person';

const REVIEW_MS = 5000;

interface Verification {
  details?: KycUserDetail;
  record: VerificationRecord;
  /** When the review of the handed-in documents ends, and how. */
  reviewedAt: number;
  verdict: string;
}

let lastId = 0;

const SAMPLE_DETAILS: KycDetails = {
  address: '12 Harbour Road',
  city: 'Accra',
  state: 'Greater Accra',
  country: 'Ghana',
  zip_code: 'GA184',
  national_id_number: 'GHA-000000000-0',
  phone: '241234567',
  phone_code: '+233',
};

/**
 * Where the check of a person's identity stands. A person can be made with `verification_status`, with
 * `kyc_user_detail`, and with the `verification_verdict` that a review will end in.
 */
const verificationOf = shareOfPerson<Verification>((_person, given) => {
  const status = given.verification_status as string | undefined;
  const details = given.kyc_user_detail ?? (status ? SAMPLE_DETAILS : undefined);
  return {
    details: details ? { id: ++lastId, ...details } : undefined,
    record: details ? { status: status ?? 'started', external_user_id: randomUUID() } : {},
    reviewedAt: Infinity,
    verdict: String(given.verification_verdict ?? 'accepted'),
  };
});

export const kycDetailsOf = (person: Person) => verificationOf(person).details;

/** The details come first; with them a person gets an id at the company that checks the documents. */
export const keepKycDetails = (person: Person, given: KycDetails): KycUserDetail => {
  const verification = verificationOf(person);
  verification.details = { id: ++lastId, ...given };
  verification.record = { status: 'started', external_user_id: randomUUID(), ...verification.record };
  return verification.details;
};

/** The documents are in: a review begins, and ends a little later. */
export const beginReview = (person: Person, externalUserId: string): VerificationRecord => {
  const verification = verificationOf(person);
  verification.record = { status: 'pending', external_user_id: externalUserId };
  verification.reviewedAt = Date.now() + REVIEW_MS;
  return verification.record;
};

export const verificationRecordOf = (person: Person): VerificationRecord => {
  const verification = verificationOf(person);
  if (Date.now() >= verification.reviewedAt) {
    verification.record = { ...verification.record, status: verification.verdict };
    verification.reviewedAt = Infinity;
  }
  return verification.record;
};
