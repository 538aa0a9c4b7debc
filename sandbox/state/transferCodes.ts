import { randomInt, randomUUID } from 'node:crypto';
import { sendMail } from './mails';
import type { Person } from './person';

const LIFETIME_S = 600;
const ATTEMPTS = 3;

const EXPIRED = 'Verification code expired';
const LOCKED = 'Account locked after too many failed attempts';

interface Challenge {
  person: Person;
  code: string;
  /** The facts that the code confirms; with other facts it is refused. */
  subject: string;
  end: number;
  attempts: number;
  isUsed: boolean;
}

const challenges = new Map<string, Challenge>();

/**
 * Mails a person a code that confirms one subject. `otp_seconds` of the person sets how long the code is valid.
 */
export const askForCode = (person: Person, subject: string, told: string) => {
  const transactionRef = randomUUID();
  const expiresInSeconds = Number(person.given.otp_seconds ?? LIFETIME_S);
  const code = String(randomInt(1_000_000)).padStart(6, '0');
  challenges.set(transactionRef, {
    person,
    code,
    subject,
    end: Date.now() + expiresInSeconds * 1000,
    attempts: ATTEMPTS,
    isUsed: false,
  });
  sendMail({ to: person.email, subject: 'Your verification code', text: told, code });
  return { transactionRef, expiresInSeconds, emailSentTo: person.email };
};

interface Refusal {
  reason: 'invalid_otp' | 'otp_locked' | 'otp_expired' | 'otp_not_found' | 'otp_mismatch';
  message: string;
  remainingAttempts?: number;
}

/** Why a code is refused; nothing when it is right. It can be used again until `useUpCode` is called. */
export const refuseCode = (
  person: Person,
  transactionRef: string,
  code: string,
  subject: string,
): Refusal | undefined => {
  const challenge = challenges.get(transactionRef);
  if (challenge?.person !== person) return { reason: 'otp_not_found', message: EXPIRED };
  if (challenge.isUsed) return { reason: 'otp_not_found', message: 'This code has already been used' };
  if (challenge.attempts === 0) return { reason: 'otp_locked', message: LOCKED };
  if (challenge.end < Date.now()) return { reason: 'otp_expired', message: EXPIRED };
  if (challenge.subject !== subject) {
    return { reason: 'otp_mismatch', message: 'The transfer details were tampered with' };
  }
  if (challenge.code !== code) {
    challenge.attempts -= 1;
    if (challenge.attempts === 0) return { reason: 'otp_locked', message: LOCKED };
    return {
      reason: 'invalid_otp',
      message: 'Invalid verification code',
      remainingAttempts: challenge.attempts,
    };
  }
  return undefined;
};

export const useUpCode = (transactionRef: string) => {
  const challenge = challenges.get(transactionRef);
  if (challenge) challenge.isUsed = true;
};
