import { NormalizedError } from '@/core/errors/NormalizedError';
import { apiClientV2 } from '@/core/http/apiClientV2';
import { authRepository } from './AuthRepository';

/** The main back end's clear no to a session; a server out of reach or in trouble says nothing about it. */
export const isSessionRefused = (failure: unknown): boolean =>
  failure instanceof NormalizedError && (failure.status === 401 || failure.status === 403);

const heldToken = async () =>
  (await apiClientV2.authProvider?.getTokens().catch(() => undefined))?.accessToken;

/**
 * Remembers whose session asks for something. What it gives tells later whether that very one is still held:
 * the answer may come when another person has signed in.
 */
export const rememberSession = async (): Promise<() => Promise<boolean>> => {
  const asked = await heldToken();
  return async () => asked !== undefined && asked === (await heldToken());
};

const ask = async () => {
  const isStillHeld = await rememberSession();
  try {
    await authRepository.validateToken();
  } catch (failure) {
    if (isSessionRefused(failure) && (await isStillHeld())) await apiClientV2.authProvider?.onAuthFailure?.();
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
