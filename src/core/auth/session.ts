import { requiredFlag } from '@/core/data/read';
import { serverNow } from '@/core/data/serverTime';

/** The session, as sign-in hands it out in its response headers. */
export interface AuthTokens {
  accessToken: string;
  client: string;
  uid: string;
  /** Seconds since the epoch. */
  expiry?: number;
  tokenType: string;
}

/** The signed-in user. `readUser` is its only maker. */
export interface User {
  id: number;
  email: string;
  first_name: string;
  last_name: string;
  username?: string;
  preferred_username?: string;
  alternate_currency?: string;
  referral_code?: string;
  blocked?: boolean;
  otp_required_for_login?: boolean;
  deviceId?: string;
}

const TEXTS = ['username', 'preferred_username', 'alternate_currency', 'referral_code', 'deviceId'] as const;

const textOf = (value: unknown): string | undefined =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : undefined;

/** Takes from a record what `User` names, each in its own type. Without an id it is nobody. */
export const readUser = (value: unknown): User | null => {
  const record = (value ?? {}) as Record<string, unknown>;
  const id = Number(textOf(record.id));
  if (!Number.isInteger(id) || id <= 0) return null;
  const texts = TEXTS.map((name) => [name, textOf(record[name])] as const);
  return {
    id,
    email: textOf(record.email) ?? '',
    first_name: textOf(record.first_name) ?? '',
    last_name: textOf(record.last_name) ?? '',
    ...Object.fromEntries(texts.filter(([, text]) => text !== undefined)),
    blocked: requiredFlag(record.blocked),
    // A second factor is not skipped because a server writes 1 or "true".
    otp_required_for_login: requiredFlag(record.otp_required_for_login),
  };
};

export const sessionHeaders = (tokens: Partial<AuthTokens> | null | undefined): Record<string, string> => ({
  ...(tokens?.accessToken && { 'access-token': tokens.accessToken }),
  ...(tokens?.accessToken && tokens.client && { client: tokens.client }),
  ...(tokens?.accessToken && tokens.uid && { uid: tokens.uid }),
});

/** Whether the time has passed that the server has named, if it has named one. */
export const isPastExpiry = ({ expiry }: AuthTokens): boolean =>
  expiry !== undefined && expiry < Math.floor(serverNow() / 1000);

/** A start without an expiry counts the session as ended; one that ends in this very second has not. */
export const isTokenExpired = (tokens: AuthTokens | null | undefined): boolean =>
  !tokens?.expiry || isPastExpiry(tokens);
