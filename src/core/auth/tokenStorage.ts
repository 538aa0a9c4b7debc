/*
 * Keeps the session tokens and the mark of a passed second factor as entries of the secure store,
 * the tokens as JSON text. Each read of the tokens first moves over any that still lie in the
 * plain store, until a second mark says that this is done. Clearing the tokens takes both marks
 * along, so that a later session starts without them.
 */
import { logger } from '@/core/logging/logger';
import { plainStore } from '@/platform/plainStore';
import { secureStore } from '@/platform/secureStore';
import type { AuthTokens } from './session';
import { sessionEntry } from './sessionEntry';

const TOKENS = 'auth_tokens';
const MIGRATED = 'auth_tokens_migrated';

const tokensEntry = sessionEntry(secureStore, TOKENS);
/** Set once the second factor of a two-factor sign-in was accepted. */
const twoFactorPassed = sessionEntry(secureStore, 'two_factor_passed');

/** The one writer of the session tokens on this device. */
export class TokenStorage {
  static async saveTokens(tokens: AuthTokens): Promise<void> {
    await tokensEntry.set(JSON.stringify(tokens));
  }

  static async getTokens(): Promise<AuthTokens | null> {
    await TokenStorage.migrateFromPlainStore();
    const stored = await tokensEntry.get();
    return stored ? (JSON.parse(stored) as AuthTokens) : null;
  }

  static async clearTokens(): Promise<void> {
    await tokensEntry.remove();
    // These two may fail without failing the clearing; a refused removal of the tokens themselves
    // rejects.
    await Promise.allSettled([secureStore.remove(MIGRATED), twoFactorPassed.remove()]);
  }

  static async markTwoFactorPassed(): Promise<void> {
    await twoFactorPassed.set('true');
  }

  static async forgetTwoFactorPassed(): Promise<void> {
    await twoFactorPassed.remove();
  }

  static async hasPassedTwoFactor(): Promise<boolean> {
    return (await twoFactorPassed.get()) === 'true';
  }

  /** Older versions kept the tokens in the plain store. */
  private static async migrateFromPlainStore(): Promise<void> {
    try {
      if ((await secureStore.get(MIGRATED)) === 'true') return;
      const old = await plainStore.get(TOKENS);
      if (old) {
        // Stored before the old copy goes: if this write fails, the old tokens and the unset mark
        // remain and the next read tries again.
        await secureStore.set(TOKENS, old);
        await plainStore.remove(TOKENS);
      }
      await secureStore.set(MIGRATED, 'true');
    } catch (failure) {
      logger.error('Token migration failed:', failure);
    }
  }
}

/**
 * The methods name the class rather than this, so they work detached from it.
 */
export const tokenStorage = {
  saveTokens: TokenStorage.saveTokens,
  getTokens: TokenStorage.getTokens,
  clearTokens: TokenStorage.clearTokens,
};
