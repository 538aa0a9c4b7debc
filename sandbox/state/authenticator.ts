import { createHmac, randomBytes } from 'node:crypto';
import { shareOfPerson } from './person';

const STEP_S = 30;
const ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ234567';

interface SecondFactor {
  secret: string;
  /** Whether a code is asked for at sign-in, which is so once a first code was accepted. */
  isActive: boolean;
}

export const newSecret = () => [...randomBytes(32)].map((byte) => ALPHABET[byte % 32]).join('');

export const secondFactorOf = shareOfPerson<SecondFactor>((_person, given) => ({
  secret: newSecret(),
  isActive: given.otp_required_for_login === true,
}));

const bytesOf = (secret: string) => {
  const bits = [...secret].map((letter) => ALPHABET.indexOf(letter).toString(2).padStart(5, '0')).join('');
  return Buffer.from((bits.match(/.{8}/g) ?? []).map((byte) => parseInt(byte, 2)));
};

/** The six digits that an authenticator app shows at a moment. */
export const authenticatorCode = (secret: string, now = Date.now()) => {
  const counter = Buffer.alloc(8);
  counter.writeBigUInt64BE(BigInt(Math.floor(now / 1000 / STEP_S)));
  const digest = createHmac('sha1', bytesOf(secret)).update(counter).digest();
  const offset = digest[digest.length - 1]! & 15;
  return String((digest.readUInt32BE(offset) & 0x7fffffff) % 1_000_000).padStart(6, '0');
};

/**
 * Whether a code is right. Phones are a little early or late, so the codes before and after the current one
 * count too.
 */
export const isAuthenticatorCode = (secret: string, code: string) =>
  [-1, 0, 1].some((steps) => authenticatorCode(secret, Date.now() + steps * STEP_S * 1000) === code);
