import { randomBytes } from 'node:crypto';
import { sendMail } from './mails';
import type { Person } from './person';

export type TokenPurpose = 'confirmation' | 'password' | 'unlock';

/** The `page` takes the token from its link; without one, it is typed into the app. */
const MAILS: Record<TokenPurpose, { subject: string; text: string; page?: string }> = {
  confirmation: {
    subject: 'Confirm your account',
    text: 'Enter this token in the app to activate your account:',
  },
  password: { subject: 'Reset your password', text: 'Enter this token in the app to choose a new password:' },
  unlock: {
    subject: 'Unlock your account',
    text: 'Open this link to unlock your account:',
    page: '/unlock-account',
  },
};

const tokens = new Map<string, { person: Person; purpose: TokenPurpose }>();

/** Mails a person a token that can be used once. Earlier tokens for the same purpose can no longer be used. */
export const mailToken = (person: Person, purpose: TokenPurpose) => {
  for (const [token, held] of tokens) {
    if (held.person === person && held.purpose === purpose) tokens.delete(token);
  }
  const token = randomBytes(12).toString('hex').toUpperCase();
  tokens.set(token, { person, purpose });
  const { page, ...mail } = MAILS[purpose];
  sendMail({ to: person.email, ...mail, ...(page ? { link: `${page}?token=${token}` } : { code: token }) });
};

export const redeemToken = (token: string | undefined, purpose: TokenPurpose): Person | undefined => {
  const held = tokens.get(token?.toUpperCase() ?? '');
  if (held?.purpose !== purpose) return undefined;
  tokens.delete(token!.toUpperCase());
  return held.person;
};

/** Unlocks the account whose token this is, and tells whether there was one. */
export const unlockAccount = (token: string | undefined): boolean => {
  const person = redeemToken(token, 'unlock');
  if (!person) return false;
  person.isLocked = false;
  person.failedSignIns = 0;
  return true;
};
