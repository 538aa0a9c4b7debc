/*
 * Holds the rules of identity verification as plain functions and tables, with no state of their
 * own. A server answer is narrowed to one record, and its status, together with whether details
 * were given, selects a stage that has its own words and step number. On the way out, typed text
 * is cleaned as it is entered, checked as a whole, and then shaped into the payload. The result
 * that the provider's SDK gives at the end of a visit is judged separately and has its own set of
 * outcomes.
 */
import { phoneToSend } from '@/account/rules/kycForm';
import type { BadgeTone } from '@/agent/core/components/StatusBadge';
import { digitsOf } from '@/core/data/digitsOf';
import { text } from '@/core/data/read';
import { activeCheck, type KycDetails } from '@/core/data/userRecords';
import type { Mistakes } from '@/ui/mistakes';

/**
 * The keys of both STAGE_COPY and STEPS, so a new stage doesn't compile until it has words and a
 * step.
 */
export type VerificationStage = 'details' | 'documents' | 'review' | 'rejected' | 'verified';

interface StageCopy {
  badge: string;
  tone: BadgeTone;
  title: string;
  body: string;
}

export const STAGE_COPY: Record<VerificationStage, StageCopy> = {
  details: {
    badge: 'Not verified',
    tone: 'neutral',
    title: 'Verify your identity',
    body: 'Unlocks withdrawals, referral rewards and higher limits. It takes about 5 minutes.',
  },
  documents: {
    badge: 'In progress',
    tone: 'info',
    title: 'Next: your ID and a selfie',
    body: 'Your details are in. Scan a government ID and take a quick selfie to finish.',
  },
  review: {
    badge: 'Under review',
    tone: 'warning',
    title: "We're checking your documents",
    body: "This usually takes 1 to 3 business days. We'll let you know when it's done.",
  },
  rejected: {
    badge: 'Not approved',
    tone: 'danger',
    title: "We couldn't verify you",
    body: "Your documents weren't approved. Try again with a clear photo of a valid ID, or contact support.",
  },
  verified: {
    badge: 'Verified',
    tone: 'success',
    title: "You're verified",
    body: 'Your identity is confirmed. Every feature is unlocked.',
  },
};

/**
 * A refused person is back at step 1, the same as "documents", because the scan has to be done
 * again while the details stay given.
 */
const STEPS: Record<VerificationStage, number> = {
  details: 0,
  documents: 1,
  rejected: 1,
  review: 2,
  verified: 3,
};

/** The number of the present step, from 0; 3 when all are done. */
export const stageStep = (stage: VerificationStage) => STEPS[stage];

export interface VerificationSummary {
  /** The id of the person at the company that checks identities. */
  externalUserId: string | null;
  /**
   * In lower case, or null when the record's status isn't text.
   */
  status: string | null;
}

/** An id as text; null for an empty text or a zero. */
export const idIn = (value: unknown): string | null => {
  // A zero stands for no id, both as a number and as the text "0".
  const id = text(value);
  return id && id !== '0' ? id : null;
};

export const pickVerification = (answer: unknown): VerificationSummary | null => {
  // A single object is wrapped into a list of one, so both shapes of answer go through the same
  // choice of record.
  const record = activeCheck(Array.isArray(answer) ? answer : [answer]);
  if (!record) return null;
  return {
    externalUserId: idIn(record.external_user_id ?? record.externalUserId),
    status: typeof record.status === 'string' ? record.status.toLowerCase() : null,
  };
};

/**
 * Keys must be in lower case, since the status is lowered before the lookup. Statuses that are
 * missing here, such as "started", leave the choice to the details.
 */
const STAGES: Partial<Record<string, VerificationStage>> = {
  accepted: 'verified',
  approved: 'verified',
  pending: 'review',
  denied: 'rejected',
  rejected: 'rejected',
};

/**
 * With details given, "Denied" gives "rejected" and "started" gives "documents"; without details,
 * a null status gives "details".
 */
export const verificationStage = (hasDetails: boolean, status: string | null): VerificationStage =>
  STAGES[status?.toLowerCase() ?? ''] ?? (hasDetails ? 'documents' : 'details');

export type KycField = keyof KycDetails;

export const EMPTY_DETAILS: KycDetails = {
  address: '',
  city: '',
  state: '',
  zip_code: '',
  country: '',
  national_id_number: '',
  phone: '',
  phone_code: '',
};

/**
 * What is removed from each field. A field without an entry loses only angle brackets, so
 * "<b>Accra" becomes "bAccra".
 */
const REFUSED: Partial<Record<KycField, RegExp>> = {
  phone: /\D/g,
  zip_code: /[^A-Za-z0-9 -]/g,
  national_id_number: /[^A-Za-z0-9-]/g,
};

/**
 * The greatest length after cleaning; fields without an entry are cut at 100 characters.
 */
const LONGEST: Partial<Record<KycField, number>> = {
  phone: 15,
  zip_code: 12,
  national_id_number: 30,
  address: 200,
};

/**
 * Characters are removed before the cut, so that punctuation doesn't use up the limit: "+1 (415)
 * 555" counts as the seven digits 1415555.
 */
export const sanitizeKycField = (field: KycField, typed: string): string =>
  typed.replace(REFUSED[field] ?? /[<>]/g, '').slice(0, LONGEST[field] ?? 100);

/**
 * Spaces at the ends don't count, so a field of blanks fails even where one character is enough.
 */
const hasLength = (least: number) => (value: string) => value.trim().length >= least;

/** The mistakes in the form, in the order of its fields. */
export const validateKycDetails = (form: KycDetails, idLabel = 'ID number'): Mistakes<KycField> => {
  // The order here is the order of the keys in the result, so the first key is the topmost
  // mistake. The phone and its code are tested untrimmed, and a space in either one fails.
  const rules: [KycField, isFine: (value: string) => boolean, message: string][] = [
    ['address', hasLength(5), 'Enter your street address (at least 5 characters).'],
    ['city', hasLength(2), 'Enter your city.'],
    ['state', hasLength(2), 'Enter your state or province.'],
    ['zip_code', hasLength(3), 'Enter your postal code.'],
    ['country', hasLength(1), 'Pick your country.'],
    ['phone_code', (value) => /^\+?\d{1,4}$/.test(value), 'Pick your country code.'],
    ['phone', (value) => /^\d{7,15}$/.test(value), 'Phone numbers are 7 to 15 digits.'],
    ['national_id_number', hasLength(3), `Enter your ${idLabel.toLowerCase()}.`],
  ];
  // Fields that pass are left out altogether, so an empty object means that the form can be sent.
  return Object.fromEntries(
    rules.filter(([field, isFine]) => !isFine(form[field])).map(([field, , message]) => [field, message]),
  );
};

/**
 * Expects a form that has passed validateKycDetails, as nothing is checked here. The code is sent
 * as bare digits and isn't repeated in the number: 447911123456 under +44 goes out as 7911123456
 * with code 44.
 */
export const kycDetailsPayload = (form: KycDetails): KycDetails => ({
  address: form.address.trim(),
  city: form.city.trim(),
  state: form.state.trim(),
  zip_code: form.zip_code.trim(),
  country: form.country,
  national_id_number: form.national_id_number.trim(),
  phone: phoneToSend(digitsOf(form.phone), form.phone_code),
  phone_code: digitsOf(form.phone_code),
});

export type SdkOutcome = 'submitted' | 'failed' | 'left';

/**
 * The statuses that count as handed in, whatever the verdict; both refusals are among them.
 */
const HANDED_IN = ['Pending', 'Approved', 'TemporarilyDeclined', 'FinallyRejected', 'ActionCompleted'];

const DECLINED = ['TemporarilyDeclined', 'FinallyRejected'];

/**
 * The outcome of a visit to the company that checks identities, whatever its first verdict. A person who was
 * refused before and leaves at once is told that refusal again.
 */
export const sdkOutcome = (
  result: { status?: string; success?: boolean } | undefined,
  wasRefused = false,
): SdkOutcome => {
  const status = result?.status ?? '';
  // Must come before the next test, because the refusals are in HANDED_IN too and would otherwise
  // count as a new submission.
  if (wasRefused && DECLINED.includes(status)) return 'left';
  if (HANDED_IN.includes(status)) return 'submitted';
  // Anything else, including a missing result or a "Ready" with success: true, means that the
  // person left without finishing.
  return result?.success === false && status === 'Failed' ? 'failed' : 'left';
};
