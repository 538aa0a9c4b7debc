/*
 * Sorts the records and failures around a deposit account into a few outcomes: where to start,
 * which partner page or step follows, why opening failed, and which profile field needs mending.
 * It keeps no state of its own; callers pass in records and get a route, a handoff or a text back.
 * The order of the checks decides the outcome, since one record can fit several of them. A partner
 * page is offered only when its link yields a web address; otherwise the next step is taken.
 */
import type {
  DepositAccountStatus,
  DepositBankDetails,
  DepositOnboarding,
  DepositProfile,
  OnrampKycStatus,
} from '@/agent/core/data/records/payments';
import { dobError } from '@/agent/core/rules/birthDate';
import { isName } from '@/agent/core/rules/textInput';
import { failureBody, getErrorPipeline, refusalWords } from '@/core/errors/errorPipeline';
import { stateOf } from '@/core/flow/settling';
import { webAddress } from '@/platform/webAddress';
import type { Mistakes } from '@/ui/mistakes';

const APPROVED = ['verified', 'approved', 'active', 'passed', 'completed', 'kyc_passed', 'success'];

export const isApprovedStatus = (status: string | null | undefined): boolean =>
  APPROVED.includes(status?.toLowerCase() ?? '');

const BANK_LABELS: Record<keyof DepositBankDetails, string> = {
  bankName: 'Bank name',
  accountName: 'Account name',
  accountNumber: 'Account number',
  routingNumber: 'Routing number',
  bankAddress: 'Bank address',
  reference: 'Reference',
};

export interface BankRow {
  label: string;
  value: string;
}

/** The details of the account that a bank transfer needs, with their labels. */
export const bankRows = (details: DepositBankDetails | undefined): BankRow[] =>
  Object.entries(BANK_LABELS).flatMap(([name, label]) => {
    // A blank or missing value gives no row, so details that are undefined or hold only spaces
    // yield an empty list; activeDetails relies on that.
    const value = details?.[name as keyof DepositBankDetails]?.trim();
    return value ? [{ label, value }] : [];
  });

/** The details of the account once it is open; undefined before. */
export const activeDetails = ({
  status,
  bankDetails,
}: DepositAccountStatus): DepositBankDetails | undefined =>
  status === 'active' && bankRows(bankDetails).length > 0 ? bankDetails : undefined;

type InitialRoute = 'active' | 'under_review' | 'create' | 'form';

export const initialRoute = (
  account: DepositAccountStatus,
  kyc: OnrampKycStatus | null,
  isUnderReview: boolean,
): InitialRoute => {
  // activeDetails compares with lower-case 'active' exactly, so it is handed this lowered status
  // in place of the raw one.
  const status = account.status?.toLowerCase();
  // An active account without a single filled bank detail does not stop here: with a verified
  // identity check it goes on to 'create'.
  if (activeDetails({ ...account, status })) return 'active';
  const isReviewed = status === 'under_review' || status === 'pending_review';
  if (isReviewed || kyc?.state === 'verifying') return 'under_review';
  if (kyc?.state === 'verified') return 'create';
  // What the device has noted of a review counts until the server says that the person was turned down.
  const isTurnedDown = [status, kyc?.state].some((state) => stateOf(state) === 'failed');
  return isUnderReview && !isTurnedDown ? 'under_review' : 'form';
};

/** The page of the partner that the person has to visit next. */
export interface Handoff {
  step: 'agreement' | 'kyc';
  url: string;
}

type OnboardingStep = Handoff | 'create' | 'verify';
type VerificationStep = Handoff | 'create' | 'under_review';

const handoffTo = (step: Handoff['step'], link: string | undefined): Handoff | undefined => {
  const url = webAddress(link);
  return url ? { step, url } : undefined;
};

/**
 * Undefined has two meanings, already signed or no usable link, and callers cannot tell them
 * apart. A missing hasSignedAgreement counts as unsigned.
 */
export const agreementOf = ({
  hasSignedAgreement = false,
  agreementLink,
}: Partial<DepositOnboarding>): Handoff | undefined =>
  hasSignedAgreement ? undefined : handoffTo('agreement', agreementLink);

export const nextOnboardingStep = (onboarding: DepositOnboarding): OnboardingStep => {
  const { hasSignedAgreement, kycLink, status } = onboarding;
  if (isApprovedStatus(status)) return 'create';
  // An unsigned agreement settles the step before the KYC link is looked at: without a usable
  // agreement link the result is 'create'. In that case afterVerification goes on to try the KYC
  // link.
  if (!hasSignedAgreement) return agreementOf(onboarding) ?? 'create';
  return handoffTo('kyc', kycLink) ?? 'verify';
};

export const afterVerification = (onboarding: DepositOnboarding): VerificationStep => {
  const { kycLink, status } = onboarding;
  if (isApprovedStatus(status)) return 'create';
  return agreementOf(onboarding) ?? handoffTo('kyc', kycLink) ?? 'under_review';
};

interface CreateFailure {
  kind: 'provisioning' | 'verification_pending' | 'form';
  message: string;
}

const NOT_READY =
  'Your deposit account is still being set up. Bank verification can take a few minutes to a few hours. Please try again shortly.';
const UNVERIFIED =
  'Verification with our payment partner is still being completed. Finish the steps on the partner\'s page, then tap "I\'ve completed it".';

const textOf = (value: unknown) => (typeof value === 'string' ? value.trim() : '');

/** Whether an account that could not be opened only takes longer, waits for the person, or was refused. */
export const createFailure = (failure: unknown): CreateFailure => {
  const { status, message } = getErrorPipeline().normalize(failure);
  const body = failureBody(failure) ?? {};
  // Has to come before the word search below: a 409 whose message mentions verification would
  // otherwise be told as 'verification_pending'.
  if (status === 409 || body.code === 'ACCOUNT_NOT_READY') {
    return { kind: 'provisioning', message: textOf(body.message) || NOT_READY };
  }
  const text = textOf(body.error) || textOf(body.message) || message;
  // Matches parts of words in any case, so "Customer not_active" and "Unverified" both count. The
  // person then reads the fixed text, not the server's.
  if (/kyc|verif|onboarding|crb|not[ _-]?active/i.test(text)) {
    return { kind: 'verification_pending', message: UNVERIFIED };
  }
  return { kind: 'form', message: text || 'Failed to create deposit account.' };
};

const NOT_ABOUT_THE_PROFILE = [401, 408, 429];

/** Why a profile was turned down; nothing where the failure says nothing about it. */
export const verificationRefusal = (failure: unknown): string | undefined => {
  const { status = 0, message } = getErrorPipeline().normalize(failure);
  // A failure without a status counts as 0 and is no refusal by number. So 422 is one, while 429
  // and 500 are not, though refusalWords can still make them one.
  const isRefused = status >= 400 && status < 500 && !NOT_ABOUT_THE_PROFILE.includes(status);
  return isRefused || refusalWords(failure)
    ? message || "Your details couldn't be verified. Check them and try again."
    : undefined;
};

/** The fields with their labels, in the order in which they are asked for. */
export const PROFILE_LABELS = {
  firstName: 'First name',
  lastName: 'Last name',
  birthDate: 'Date of birth',
  idDocNumber: 'ID document number',
  street: 'Street address',
  city: 'City',
  stateProvince: 'State / Province',
  postalCode: 'Postal code',
} as const satisfies Partial<Record<keyof DepositProfile, string>>;

export type ProfileField = keyof typeof PROFILE_LABELS;

/** The first mistake in the profile that has to be mended, by its field. */
export const profileMistakes = (profile: DepositProfile): Mistakes<ProfileField> => {
  const fields = Object.keys(PROFILE_LABELS) as ProfileField[];
  // Follows the key order of PROFILE_LABELS, so reordering the labels also changes which blank
  // field is reported first.
  const missing = fields.find((name) => profile[name].trim() === '');
  if (missing) return { [missing]: `${PROFILE_LABELS[missing]} is required.` };
  const birthDate = profile.birthDate.trim();
  // Checks the shape only: "2000-13-45" passes here. dobError further down therefore runs only on
  // text of this form.
  if (!/^\d{4}-\d{2}-\d{2}$/.test(birthDate)) {
    return { birthDate: 'Date of birth must be in YYYY-MM-DD format.' };
  }
  const notAName = (['firstName', 'lastName'] as const).find((name) => !isName(profile[name]));
  if (notAName) return { [notAName]: 'Enter your name as it appears on your ID.' };
  const ageProblem = dobError(birthDate);
  return ageProblem ? { birthDate: ageProblem } : {};
};

export const validateProfile = (profile: DepositProfile) => Object.values(profileMistakes(profile))[0];
