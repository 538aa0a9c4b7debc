/** The session, as sign-in hands it out in its response headers. */
export interface AuthTokens {
  accessToken: string;
  client: string;
  uid: string;
  /** Seconds since the epoch. */
  expiry?: number;
  tokenType: string;
}

/** The signed-in user, stored as the server sent it. */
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

export const sessionHeaders = (tokens: Partial<AuthTokens> | null | undefined): Record<string, string> => ({
  ...(tokens?.accessToken && { 'access-token': tokens.accessToken }),
  ...(tokens?.accessToken && tokens.client && { client: tokens.client }),
  ...(tokens?.accessToken && tokens.uid && { uid: tokens.uid }),
});

/** A session without an expiry counts as ended; one that ends in this very second does not. */
export const isTokenExpired = (tokens: AuthTokens | null | undefined): boolean =>
  !tokens?.expiry || tokens.expiry < Math.floor(Date.now() / 1000);
