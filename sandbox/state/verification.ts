import { randomUUID } from 'node:crypto';
import type { KycDetails, KycUserDetail, VerificationRecord } from '@/core/data/userRecords';
import { shareOfPerson, type Person } from './person';

const REVIEW_MS = 5000;

interface Verification {
  details?: KycUserDetail;
  record: VerificationRecord;
  /** When the review of the documents ends; `verdict` is its result. */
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
 * The state of a person's identity check. A person can be made with `verification_status`, with
 * `kyc_user_detail`, and with `verification_verdict`, the result of the next review.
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

/**
 * Keeps a person's details, which come before the documents. With them the person gets an id at the company
 * that checks these.
 */
export const keepKycDetails = (person: Person, given: KycDetails): KycUserDetail => {
  const verification = verificationOf(person);
  verification.details = { id: ++lastId, ...given };
  verification.record = { status: 'started', external_user_id: randomUUID(), ...verification.record };
  return verification.details;
};

/** Begins the review of the documents, which ends a little later. */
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
