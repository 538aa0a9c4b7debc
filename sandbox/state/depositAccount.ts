import { randomUUID } from 'node:crypto';
import type {
  DepositAccountStatus,
  DepositBankDetails,
  DepositOnboarding,
  DepositProfile,
  OnrampKycStatus,
} from '@/agent/core/data/records/payments';
import { allPeople } from './people';
import { shareOfPerson, type Person } from './person';

type Verdict = 'verified' | 'rejected';
type Check = 'none' | 'verifying' | Verdict;

interface Account {
  /** The key by which the partner's pages know the person. */
  key: string;
  profile?: DepositProfile;
  hasSigned: boolean;
  check: Check;
  /** When the review of the documents ends; `reviewMs` is how long each review takes. */
  reviewedAt: number;
  reviewMs: number;
  verdict: Verdict;
  /** When the bank will have opened the account; `setupMs` is how long that takes. */
  opensAt: number;
  setupMs: number;
}

const REVIEW_MS = 1000;
const SETUP_MS = 2000;

/**
 * A person may be made with `deposit_account` "open", with the milliseconds that the review (`deposit_review_ms`)
 * and the bank (`deposit_setup_ms`) take, and with the `deposit_verdict`.
 */
export const depositAccountOf = shareOfPerson<Account>((_person, given) => {
  const isOpen = given.deposit_account === 'open';
  return {
    key: randomUUID(),
    hasSigned: isOpen,
    check: isOpen ? 'verified' : 'none',
    reviewedAt: 0,
    reviewMs: Number(given.deposit_review_ms ?? REVIEW_MS),
    verdict: (given.deposit_verdict as Verdict | undefined) ?? 'verified',
    opensAt: isOpen ? 0 : Infinity,
    setupMs: Number(given.deposit_setup_ms ?? SETUP_MS),
  };
});

export const accountByKey = (key: string) =>
  allPeople()
    .map(depositAccountOf)
    .find((account) => account.key === key);

const checkOf = (account: Account): Check => {
  if (account.check === 'verifying' && Date.now() >= account.reviewedAt) account.check = account.verdict;
  return account.check;
};

export const handInDocuments = (account: Account) => {
  account.check = 'verifying';
  account.reviewedAt = Date.now() + account.reviewMs;
};

const detailsOf = ({ id, firstName, lastName }: Person): DepositBankDetails => ({
  bankName: 'Lakeside National Bank',
  accountName: `${firstName} ${lastName}`,
  accountNumber: String(4_000_000_000 + id),
  routingNumber: '021000089',
  bankAddress: '200 Harbor Street, New York, NY 10004',
});

export const accountStatusOf = (person: Person): DepositAccountStatus => {
  const account = depositAccountOf(person);
  if (Date.now() >= account.opensAt) return { status: 'active', bankDetails: detailsOf(person) };
  if (account.opensAt < Infinity) return { status: 'creating' };
  return { status: checkOf(account) === 'verifying' ? 'under_review' : 'none' };
};

export const kycStatusOf = (person: Person): OnrampKycStatus => ({
  state: checkOf(depositAccountOf(person)),
});

const REQUIRED: (keyof DepositProfile)[] = ['firstName', 'lastName', 'email', 'birthDate', 'idDocNumber'];

/**
 * Takes a person's profile, and answers the partner's page that comes next, if any; `pages` is the address of
 * all these pages.
 */
export const onboard = (
  person: Person,
  profile: DepositProfile,
  pages: string,
): DepositOnboarding | { problem: string } => {
  const account = depositAccountOf(person);
  const missing = REQUIRED.find((name) => !profile[name]);
  // A person whose profile is known need not send it again.
  if (missing && !account.profile && !account.hasSigned) return { problem: `${missing} is missing` };
  if (profile.country !== 'US') return { problem: 'Only people in the United States can open an account' };
  if (!missing) account.profile = profile;
  const check = checkOf(account);
  const mayTry = check === 'none' || check === 'rejected';
  return {
    hasSignedAgreement: account.hasSigned,
    agreementLink: account.hasSigned ? undefined : `${pages}/${account.key}/agreement`,
    kycLink: account.hasSigned && mayTry ? `${pages}/${account.key}/identity` : undefined,
    status: check,
  };
};

/** Opens the account; a second call answers the same account. */
export const openAccount = (person: Person): DepositAccountStatus | { problem: string } => {
  const account = depositAccountOf(person);
  if (!account.hasSigned) return { problem: 'Onboarding is not complete' };
  if (checkOf(account) !== 'verified') return { problem: 'The identity is not verified' };
  if (account.opensAt === Infinity) account.opensAt = Date.now() + account.setupMs;
  return accountStatusOf(person);
};
