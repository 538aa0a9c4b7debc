import { randomUUID } from 'node:crypto';
import type { CardRequest } from '@/cards/data/cardRecords';
import type { Id } from '@/core/data/read';
import { addCardRequest, cardRequestsOf, findCardRequest, issueCard } from './cards';
import { shareOfPerson, type Person } from './person';
import { walletOf } from './wallet';

const FEE = 10;
const LEAST_AGE = 18;
/** The states of an application after which the person may apply again. */
const CLOSED = ['rejected', 'canceled', 'error'];

interface IdentityCheck {
  person: Person;
  request: CardRequest;
}

/** The identity checks under way, by the token in the address of their pages. */
const checks = new Map<string, IdentityCheck>();

/** The issuer's verdict on a person; `card_issuer_verdict` may set "rejected". */
const verdictOn = shareOfPerson((_person, given) => String(given.card_issuer_verdict ?? 'pending'));

const isTooYoung = (birth: string) => {
  const grownUp = new Date(birth);
  grownUp.setFullYear(grownUp.getFullYear() + LEAST_AGE);
  return !(grownUp.getTime() <= Date.now());
};

/** The mistakes in an application, by field. */
export const mistakesIn = (fields: Record<string, string>, hasPassport: boolean) => {
  const mistakes = Object.fromEntries(
    Object.entries(fields)
      .filter(([name, value]) => !value && name !== 'middle_name')
      .map(([name]) => [`card_account.${name}`, ["can't be blank"]]),
  );
  if (isTooYoung(fields.date_of_birth ?? '')) {
    mistakes['card_account.date_of_birth'] = [`must be at least ${LEAST_AGE} years ago`];
  }
  if (!hasPassport) mistakes['card_account.passport_bio_page'] = ["can't be blank"];
  return mistakes;
};

/** Takes the fee and opens an account at the issuer, or answers why it could not. */
export const applyForVirtualCard = (
  person: Person,
  details: Partial<CardRequest>,
  pageOf: (token: string) => string,
): CardRequest | string => {
  const isOpen = ({ card_type, status = '' }: CardRequest) =>
    card_type === 'virtual' && !CLOSED.includes(status);
  if (cardRequestsOf(person).some(isOpen)) return 'You have already applied for a virtual card';
  const { available } = walletOf(person);
  if ((available.USDT ?? 0) < FEE) return 'Insufficient balance for the application fee';
  available.USDT = Math.round((available.USDT! - FEE) * 100) / 100;
  const token = randomUUID();
  const request = addCardRequest(person, {
    ...details,
    card_type: 'virtual',
    status: 'needs_verification',
    card_account: { status: 'needsVerification', completion_link: pageOf(token) },
  });
  checks.set(token, { person, request });
  return request;
};

export const checkBy = (token: string) => checks.get(token)?.request;

/** Ends the identity check. A person who is accepted has to agree to the terms next. */
export const endCheck = (token: string) => {
  const check = checks.get(token);
  if (check?.request.status !== 'needs_verification') return;
  check.request.status = verdictOn(check.person);
  // The link to the check goes with it.
  check.request.card_account = { status: check.request.status === 'rejected' ? 'denied' : 'pending' };
};

/** Makes the card of an accepted application, once, or answers why it could not. */
export const makeVirtualCard = (person: Person, requestId: Id): string | undefined => {
  const request = findCardRequest(person, requestId);
  if (request?.card_detail) return undefined;
  if (request?.status !== 'pending') return 'Your identity has not been verified yet';
  const card = issueCard(request);
  card.card_number = card.card_number?.slice(-4);
  request.card_account = { status: 'approved' };
  return undefined;
};
