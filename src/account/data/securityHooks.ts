/*
 * Turns the security repository's calls into React Query mutations for the screens that manage the
 * second factor and the password. Callers get a promise from mutateAsync that rejects on failure,
 * while the same mutation also logs the failure and supplies the loading and error values. The
 * password change does more than its request: it notes the session first, and once the server has
 * accepted, it updates the kept password and leaves the account if that session is still the one
 * held.
 */
import { useMutation } from '@tanstack/react-query';
import { keepNewPassword } from '@/core/auth/biometricLogin';
import { rememberSession } from '@/core/auth/confirmSession';
import { leaveAfterAlert } from '@/core/auth/leaveAccount';
import { useAuth } from '@/core/auth/useAuth';
import type { Handlers } from '@/core/data/userHooks';
import { userQueryKeys } from '@/core/data/userQueryKeys';
import { readAfter } from '@/core/flow/readAfter';
import { logFailure, logger } from '@/core/logging/logger';
import { securityRepository, type PasswordChange, type SecurityRepository } from './SecurityRepository';

interface Options {
  repo?: SecurityRepository;
}

/** The ways to set up the second factor. Each answers a promise, and calls the caller's handlers as well. */
export const useTwoFactor = ({ repo = securityRepository }: Options = {}) => {
  const { user } = useAuth();
  const enable = useMutation({
    mutationFn: () => repo.enableTwoFactor(),
    onError: logFailure('Unable to enable two-factor authentication'),
  });
  const disable = useMutation({
    mutationFn: (password: string) => repo.disableTwoFactor(password),
    onError: (failure) => {
      logger.error('Unable to disable two-factor authentication', failure);
      readAfter(failure, userQueryKeys.profile(user?.id));
    },
  });
  const verify = useMutation({
    mutationFn: (code: string) => repo.verifyTwoFactor(code),
    onError: logFailure('Unable to verify two-factor authentication'),
  });
  return {
    enableTwoFactorAuth: () => enable.mutateAsync(),
    // React Query runs these handlers after the hook's own and skips them once the component has
    // unmounted, whereas the promise settles in either case. Work that must outlive the screen
    // therefore belongs in mutationFn.
    disableTwoFactorAuth: (password: string, handlers?: Handlers) => disable.mutateAsync(password, handlers),
    verifyTwoFactorAuth: (code: string, handlers?: Handlers) => verify.mutateAsync(code, handlers),
    loadingEnable: enable.isPending,
    loadingDisable: disable.isPending,
    loadingVerify: verify.isPending,
    errorEnable: enable.error,
    errorDisable: disable.error,
    errorVerify: verify.error,
  };
};

export const useUpdatePassword = ({ repo = securityRepository }: Options = {}) => {
  const { user } = useAuth();
  const { mutateAsync, isPending, error } = useMutation({
    mutationFn: async (change: PasswordChange) => {
      // Has to come before the request, so that the later check concerns the session that asked
      // and not one that began while the answer was under way.
      const isStillHeld = await rememberSession();
      // A refusal throws here, so neither the kept password nor the session is touched by the
      // steps below.
      await repo.updatePassword(change);
      if (user) void keepNewPassword(user.email, change.password);
      // A new password ends its own session, also when the screen that asked has closed.
      if (await isStillHeld()) leaveAfterAlert('Updated', 'Password updated successfully!');
    },
    onError: logFailure('Unable to update password'),
  });
  return {
    loading: isPending,
    error,
    updatePassword: (change: PasswordChange) => mutateAsync(change),
  };
};
