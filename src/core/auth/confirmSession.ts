import { NormalizedError } from '@/core/errors/NormalizedError';
import { apiClientV2 } from '@/core/http/apiClientV2';
import { authRepository } from './AuthRepository';

/** The main back end's clear no to a session; a server out of reach or in trouble says nothing about it. */
export const isSessionRefused = (failure: unknown): boolean =>
  failure instanceof NormalizedError && (failure.status === 401 || failure.status === 403);

const ask = async () => {
  const asked = await authRepository.getStoredTokens();
  try {
    await authRepository.validateToken();
  } catch (failure) {
    const held = await authRepository.getStoredTokens();
    const isSameSession = held !== null && held.accessToken === asked?.accessToken;
    if (isSessionRefused(failure) && isSameSession) await apiClientV2.authProvider?.onAuthFailure?.();
  }
};

let asking: Promise<void> | undefined;

/**
 * For a refusal that may mean the session: asks the main back end whether it still stands, once for all who
 * wonder at the same time, and ends it after a clear no.
 */
export const confirmSession = (): Promise<void> => {
  asking ??= ask().finally(() => {
    asking = undefined;
  });
  return asking;
};
