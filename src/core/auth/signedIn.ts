import { isPastExpiry, type User } from './session';
import { TokenStorage } from './tokenStorage';
import { UserStorage } from './userStorage';

/**
 * Whether the app was closed during a sign-in: before the second factor, or before a blocked user was signed
 * out.
 */
export const isHalfSignedIn = async (user: User | null): Promise<boolean> =>
  user?.blocked === true ||
  (user?.otp_required_for_login === true && !(await TokenStorage.hasPassedTwoFactor()));

/** Whether this phone holds a session that has begun and not ended. */
export const isSignedIn = async (): Promise<boolean> => {
  const [tokens, user] = await Promise.all([TokenStorage.getTokens(), UserStorage.getUser()]);
  if (!tokens || !user || isPastExpiry(tokens)) return false;
  return !(await isHalfSignedIn(user));
};
