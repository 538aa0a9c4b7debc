/*
 * Loads tokens and user from storage into one cached query and derives a status from them; every
 * component that uses the hook reads the same entry. A login writes its new session straight into
 * that entry, so all mounted screens change together. The account operations go through one
 * wrapper that keeps a busy flag and an error text for each. Those belong to the single component,
 * so one screen does not see another's running operation.
 */
import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { AUTH_SESSION_KEY, queryClient } from '@/core/data/queryClient';
import { logger } from '@/core/logging/logger';
import { authRepository, type AuthRepository, type SignupForm } from './AuthRepository';
import { isTokenExpired, type AuthTokens, type User } from './session';
import { signOut } from './signOut';

interface Session {
  tokens: AuthTokens;
  /** None where the phone has lost the record: nobody can go on with such a session. */
  user: User | null;
}

export type SessionStatus = 'loading' | 'firstTime' | 'expired' | 'authenticated';

const FALLBACK_TEXTS = {
  login: 'Login failed',
  signup: 'Signup failed',
  confirmationRequest: 'Request failed',
  confirmAccount: 'Confirmation failed',
  signout: 'Sign out failed',
  resetPasswordRequest: 'Request failed',
  resetPassword: 'Reset failed',
  unlockRequest: 'Unlock request failed',
  confirmUnlock: 'Unlock failed',
  validateToken: 'Validation failed',
} as const;

type Operation = keyof typeof FALLBACK_TEXTS;
type Flags = Record<Operation, boolean>;
type Texts = Partial<Record<Operation, string>>;

const NOTHING_RUNS = Object.fromEntries(Object.keys(FALLBACK_TEXTS).map((name) => [name, false])) as Flags;

const readSession = async (repo: AuthRepository): Promise<Session | null> => {
  const [tokens, user] = await Promise.all([repo.getStoredTokens(), repo.getStoredUser()]);
  // Without tokens this is null, even if a user record is left over; a user alone is no session.
  return tokens && { tokens, user };
};

const statusOf = (session: Session | null | undefined, isHydrating: boolean): SessionStatus => {
  // The order decides: while the first read runs there is no session either, and that must not
  // pass for a first visit. Tokens without a user count as expired, even when their own expiry
  // lies ahead.
  if (isHydrating) return 'loading';
  if (!session) return 'firstTime';
  return !session.user || isTokenExpired(session.tokens) ? 'expired' : 'authenticated';
};

/** The session as every screen sees it, and the account operations with a busy flag and an error each. */
export const useAuth = ({ repo = authRepository }: { repo?: AuthRepository } = {}) => {
  const { data: session, isPending: isHydrating } = useQuery({
    queryKey: AUTH_SESSION_KEY,
    // Does not run again on a later mount: with an infinite stale time, the cached session is
    // taken instead of reading storage once more.
    queryFn: () => readSession(repo),
    staleTime: Infinity,
    gcTime: Infinity,
  });
  const sessionStatus = statusOf(session, isHydrating);
  const [loading, setLoading] = useState<Flags>(NOTHING_RUNS);
  const [errors, setErrors] = useState<Texts>({});

  const noteError = (name: Operation, failure: unknown) => {
    // An error with an empty message, or a thrown value that is no Error, gets the fallback text
    // of its operation.
    const text = (failure instanceof Error && failure.message) || FALLBACK_TEXTS[name];
    setErrors((current) => ({ ...current, [name]: text }));
  };

  /** Wraps an operation: busy while it runs, its failure noted and passed on. */
  const tracked =
    <Arguments extends unknown[], Result>(name: Operation, run: (...args: Arguments) => Promise<Result>) =>
    async (...args: Arguments): Promise<Result> => {
      // Built from the current flags, so operations that run at the same time keep each other's
      // entries.
      setLoading((current) => ({ ...current, [name]: true }));
      setErrors((current) => ({ ...current, [name]: undefined }));
      try {
        return await run(...args);
      } catch (failure) {
        noteError(name, failure);
        throw failure;
      } finally {
        setLoading((current) => ({ ...current, [name]: false }));
      }
    };

  const login = async (email: string, password: string, isWanted?: () => boolean): Promise<User> => {
    logger.debug('Attempting login for email:', { email });
    // Rejects when isWanted turns false during the wait, and then the cached session is not
    // touched here.
    const user = await repo.login(email, password, isWanted);
    // The repository returns only the user, so the tokens it stored are read back. Should they be
    // gone already, the entry becomes null and the status firstTime.
    const tokens = await repo.getStoredTokens();
    // A first load still under way would write the old, empty session over the new one.
    await queryClient.cancelQueries({ queryKey: AUTH_SESSION_KEY });
    queryClient.setQueryData(AUTH_SESSION_KEY, tokens ? { tokens, user } : null);
    return user;
  };

  return {
    user: session?.user ?? null,
    tokens: session?.tokens ?? null,
    isAuthenticated: sessionStatus === 'authenticated',
    isHydrating,
    loading,
    errors,
    sessionStatus,
    isTokenExpired,
    login: tracked('login', login),
    signup: tracked('signup', (form: SignupForm) => repo.signup(form)),
    confirmationRequest: tracked('confirmationRequest', (email: string, redirectUrl: string) =>
      repo.confirmationRequest(email, redirectUrl),
    ),
    confirmAccount: tracked('confirmAccount', (token: string, redirectUrl: string) =>
      repo.confirmAccount(token, redirectUrl),
    ),
    /** Stays on the screen; a person who leaves goes through `leaveAccount`. */
    signout: tracked('signout', () => signOut(repo)),
    resetPasswordRequest: tracked('resetPasswordRequest', (email: string, redirectUrl: string) =>
      repo.resetPasswordRequest(email, redirectUrl),
    ),
    resetPassword: tracked(
      'resetPassword',
      (token: string, password: string, confirmation: string, email: string) =>
        repo.resetPassword(token, password, confirmation, email),
    ),
    unlockRequest: tracked('unlockRequest', (email: string) => repo.unlockRequest(email)),
    confirmUnlock: tracked('confirmUnlock', (token: string) => repo.confirmUnlock(token)),
    validateToken: tracked('validateToken', () => repo.validateToken()),
  };
};
