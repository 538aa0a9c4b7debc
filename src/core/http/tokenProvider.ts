import { leaving } from '@/core/auth/leaving';
import type { AuthTokens } from '@/core/auth/session';
import { TokenStorage } from '@/core/auth/tokenStorage';
import { shared } from '@/core/flow/shared';
import { logger } from '@/core/logging/logger';
import type { AuthTokenProvider } from './ApiClient';

/** Keeps the session in memory, reads it from the device once, and ends it once when the server rejects it. */
export const createTokenProvider = (endSession: () => Promise<void>): AuthTokenProvider => {
  let tokens: AuthTokens | null = null;
  let hydration: Promise<AuthTokens | null> | undefined;

  const hydrate = () => {
    logger.info('Hydrating auth tokens...');
    return TokenStorage.getTokens();
  };

  const endOnce = shared(() => {
    logger.warn('Auth failure detected — logging out user');
    return endSession();
  });

  return {
    getTokens: async () => {
      if (tokens) return tokens;
      const reading = (hydration ??= hydrate());
      try {
        const stored = await reading;
        // A sign-in or sign-out during the read has changed the tokens: those that were read are old.
        if (hydration === reading) tokens = stored;
        return tokens;
      } catch (failure) {
        if (hydration === reading) hydration = undefined;
        throw failure;
      }
    },
    setTokens: async (next) => {
      hydration = undefined;
      tokens = next;
      leaving.wantedEnd = undefined;
      await TokenStorage.saveTokens(next);
    },
    clearTokens: async () => {
      tokens = null;
      hydration = undefined;
      await TokenStorage.clearTokens();
    },
    onAuthFailure: () => leaving.wantedEnd ?? endOnce(),
  };
};
