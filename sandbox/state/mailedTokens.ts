import { randomBytes } from 'node:crypto';
import { sendMail } from './mails';
import type { Person } from './person';

export type TokenPurpose = 'confirmation' | 'password' | 'unlock';

const MAILS: Record<TokenPurpose, { subject: string; text: string }> = {
  confirmation: {
    subject: 'Confirm your account',
    text: 'Enter this token in the app to activate your account:',
  },
  password: { subject: 'Reset your password', text: 'Enter this token in the app to choose a new password:' },
  unlock: { subject: 'Unlock your account', text: 'Use this token to unlock your account:' },
};

const tokens = new Map<string, { person: Person; purpose: TokenPurpose }>();

/** Mails a person a token that can be used once. Earlier tokens for the same purpose can no longer be used. */
export const mailToken = (person: Person, purpose: TokenPurpose) => {
  for (const [token, held] of tokens) {
    if (held.person === person && held.purpose === purpose) tokens.delete(token);
  }
  const token = randomBytes(12).toString('hex').toUpperCase();
  tokens.set(token, { person, purpose });
  sendMail({ to: person.email, ...MAILS[purpose], code: token });
};

export const redeemToken = (token: string | undefined, purpose: TokenPurpose): Person | undefined => {
  const held = tokens.get(token?.toUpperCase() ?? '');
  if (held?.purpose !== purpose) return undefined;
  tokens.delete(token!.toUpperCase());
  return held.person;
};
