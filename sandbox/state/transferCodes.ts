import { randomInt, randomUUID } from 'node:crypto';
import { sendMail } from './mails';
import type { Person } from './person';

const LIFETIME_S = 600;
const ATTEMPTS = 3;

interface Challenge {
  person: Person;
  code: string;
  /** What the code confirms, to the letter. */
  subject: string;
  end: number;
  attempts: number;
  isUsed: boolean;
}

const challenges = new Map<string, Challenge>();

/** Mails a person a code for one thing. `otp_seconds` of the person sets how long it lives. */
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
  message: string;
  remainingAttempts?: number;
}

/** Nothing when the code is right. It can be used again until `useUpCode`. */
export const refuseCode = (
  person: Person,
  transactionRef: string,
  code: string,
  subject: string,
): Refusal | undefined => {
  const challenge = challenges.get(transactionRef);
  if (challenge?.person !== person) return { message: 'Verification code expired' };
  if (challenge.isUsed) return { message: 'This code has already been used' };
  if (challenge.attempts === 0) return { message: 'Account locked after too many failed attempts' };
  if (challenge.end < Date.now()) return { message: 'Verification code expired' };
  if (challenge.subject !== subject) return { message: 'The transfer details were tampered with' };
  if (challenge.code !== code) {
    challenge.attempts -= 1;
    if (challenge.attempts === 0) return { message: 'Account locked after too many failed attempts' };
    return { message: 'Invalid verification code', remainingAttempts: challenge.attempts };
  }
  return undefined;
};

export const useUpCode = (transactionRef: string) => {
  const challenge = challenges.get(transactionRef);
  if (challenge) challenge.isUsed = true;
};
