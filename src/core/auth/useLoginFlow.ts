/*
 * Takes a person from a form or a stored login to a running session. Both the password and the
 * replay path first end any earlier session, then log in, keep the credentials, start the
 * inactivity timer and, unless a second factor is due, register for push. They differ in how they
 * fail: the password path throws what is neither a lock nor a dropped sign-in, the replay path
 * turns it into a result. A fingerprint only unlocks stored credentials, which then go through the
 * replay path.
 */
import { useState } from 'react';
import { firstServerError } from '@/core/errors/errorPipeline';
import { statusOf } from '@/core/errors/failureFacts';
import { NormalizedError } from '@/core/errors/NormalizedError';
import { logger } from '@/core/logging/logger';
import { useScreen } from '@/core/navigation/useScreen';
import { pushNotificationService } from '@/core/push/pushNotificationService';
import { useCoreStore } from '@/core/state/coreStore';
import { showAlert } from '@/platform/alerts';
import {
  confirmBiometric,
  isBiometricAvailable,
  isBiometricLoginEnabled,
  keepCredentials,
  NO_CREDENTIALS,
  readCredentials,
} from './biometricLogin';
import { SIGN_IN_DROPPED } from './AuthRepository';
import { leaveAccount } from './leaveAccount';
import type { AuthTokens, User } from './session';
import { sessionManager } from './sessionManager';
import { TokenStorage } from './tokenStorage';
import { useAuth } from './useAuth';

/**
 * Part of the server's sentence; matched as a substring, so words before or after it do not
 * matter.
 */
const LOCK_TEXT = 'locked due to an excessive number of unsuccessful sign in attempts';

export interface LoginFlowState {
  loading: boolean;
  isBlocked: boolean;
  isLocked: boolean;
  biometricEnabled: boolean;
}

export interface LoginFlowResult {
  requiresTwoFa: boolean;
  userData?: User;
  tokens?: AuthTokens;
  email: string;
  /** Why a replayed sign-in failed. */
  errorMessage?: string;
}

const START: LoginFlowState = { loading: false, isBlocked: false, isLocked: false, biometricEnabled: false };

const messageOf = (failure: unknown) => (failure instanceof Error ? failure.message : '');
const isDropped = (failure: unknown) =>
  failure instanceof NormalizedError && failure.code === SIGN_IN_DROPPED;
const isLockFailure = (failure: unknown) => messageOf(failure).includes(LOCK_TEXT);

/**
 * A 401 shows the server's first error or a fixed text. Other failures show their own message, and
 * an empty one falls back to the last text.
 */
const replayErrorText = (failure: unknown) =>
  statusOf(failure) === 401
    ? (firstServerError(failure) ?? 'Invalid email or password.')
    : messageOf(failure) || 'Auto-login failed. Please check your credentials.';

const endInactiveSession = async () => {
  logger.warn('[SessionManager] Inactivity logout triggered');
  // Awaited, so the notice comes only after the account has been left.
  await leaveAccount('Login');
  showAlert('Session expired', 'You were logged out due to inactivity.', undefined, { isFinal: true });
};

/** Signing in, from the last session's end to the new one's timer; by password or by fingerprint. */
export const useLoginFlow = () => {
  const { login, signout } = useAuth();
  const { isClosed } = useScreen();
  const [state, setState] = useState(START);
  const update = (change: Partial<LoginFlowState>) => setState((current) => ({ ...current, ...change }));

  const busy = async <Result>(run: () => Promise<Result>): Promise<Result> => {
    update({ loading: true });
    try {
      return await run();
    } finally {
      update({ loading: false });
    }
  };

  /** The signed-in user; none for a blocked account, whose session ends at once. */
  const signIn = async (email: string, password: string): Promise<User | undefined> => {
    // Before anything else, so the new session cannot pass as one whose second factor was already
    // accepted.
    await TokenStorage.forgetTwoFactorPassed();
    await signout();
    // A function rather than a value: whether the screen has closed is asked during the login, not
    // before it.
    const user = await login(email, password, () => !isClosed());
    if (!user.blocked) return user;
    // Lowers the busy flag early, so the form does not stay busy until the sign-out is done.
    update({ isBlocked: true, loading: false });
    await signout();
    return undefined;
  };

  const begin = async (user: User, email: string, password: string): Promise<LoginFlowResult> => {
    await keepCredentials({ email, password });
    const tokens = await TokenStorage.getTokens();
    // A login whose tokens are gone by now must not start the timer.
    if (!tokens) throw new Error('Login succeeded but no tokens were stored');
    const requiresTwoFa = user.otp_required_for_login === true;
    // Also runs while a second factor is still due, so an abandoned half session ends after the
    // same half hour.
    sessionManager.start(endInactiveSession);
    // Before the second factor the session is only half there.
    if (!requiresTwoFa) void pushNotificationService.registerForPushNotificationsAsync();
    return { requiresTwoFa, userData: user, tokens, email };
  };

  const rememberEmail = (email: string, remember: boolean) => {
    const { setRememberedEmail, clearRememberedEmail } = useCoreStore.getState();
    if (remember) setRememberedEmail(email);
    else clearRememberedEmail();
  };

  /** Nothing for a locked account, whose notice tells, and nothing once the person has left. */
  const handleSignIn = (email: string, password: string, remember: boolean) =>
    busy(async (): Promise<LoginFlowResult | undefined> => {
      try {
        const user = await signIn(email, password);
        // This message does not contain the lock text, so it is thrown on to the caller, who
        // learns of the block besides isBlocked.
        if (!user) throw new Error('Account is blocked');
        rememberEmail(email, remember);
        return await begin(user, email, password);
      } catch (failure) {
        if (isDropped(failure)) return undefined;
        if (!isLockFailure(failure)) throw failure;
        update({ isLocked: true });
        return undefined;
      }
    });

  /** Repeats an earlier sign-in. A failure, also that of a locked account, comes as a result without tokens. */
  const handleAutoLogin = (email: string, password: string) =>
    busy(async (): Promise<LoginFlowResult | undefined> => {
      try {
        const user = await signIn(email, password);
        // Blocked: isBlocked is already set, and the caller gets no result.
        if (!user) return undefined;
        const result = await begin(user, email, password);
        logger.debug('[SessionManager] Session started after login');
        return result;
      } catch (failure) {
        if (isDropped(failure)) return undefined;
        const isLocked = isLockFailure(failure);
        // Also lowers the flag when this failure is of another kind.
        update({ isLocked });
        return {
          requiresTwoFa: false,
          email,
          ...(!isLocked && { errorMessage: replayErrorText(failure) }),
        };
      }
    });

  const handleManualBiometricLogin = () =>
    busy(async () => {
      try {
        if (!(await isBiometricAvailable())) throw new Error('Biometrics are not available on this device');
        if (!(await confirmBiometric('Login with Biometrics')))
          throw new Error('Biometric authentication failed');
        // Read only after the fingerprint was confirmed.
        const credentials = await readCredentials();
        if (!credentials) throw new Error(NO_CREDENTIALS);
        // A refused login comes back as a result here; the catch below sees the failures of the
        // steps before it.
        return await handleAutoLogin(credentials.email, credentials.password);
      } catch (failure) {
        logger.error('Manual biometric login error', failure);
        throw failure;
      }
    });

  const refreshBiometricFlag = async () => {
    try {
      // On failure the flag keeps its last value.
      update({ biometricEnabled: await isBiometricLoginEnabled() });
    } catch (failure) {
      logger.warn('Failed to refresh biometric flag', failure);
    }
  };

  return {
    state,
    handlers: {
      handleSignIn,
      handleManualBiometricLogin,
      handleAutoLogin,
      refreshBiometricFlag,
      clearLockedFlag: () => update({ isLocked: false }),
    },
  };
};
