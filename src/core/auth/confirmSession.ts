import { statusOf } from '@/core/errors/failureFacts';
import { shared } from '@/core/flow/shared';
import { apiClientV2 } from '@/core/http/apiClientV2';
import { authRepository } from './AuthRepository';

/** The main back end's clear no to a session; a server out of reach or in trouble says nothing about it. */
export const isSessionRefused = (failure: unknown): boolean => [401, 403].includes(statusOf(failure));

const heldToken = async () =>
  (await apiClientV2.authProvider?.getTokens().catch(() => undefined))?.accessToken;

/**
 * Remembers which session a request is sent with. The function that it gives tells later whether that very
 * session is still held: another person may have signed in before the answer comes. With `orNone` it also says yes
 * where nobody was signed in, and still nobody is.
 */
export const rememberSession = async ({ orNone = false } = {}): Promise<() => Promise<boolean>> => {
  const asked = await heldToken();
  return async () => (orNone || asked !== undefined) && asked === (await heldToken());
};

/**
 * After a refusal that may mean that the session is dead: asks the main back end whether it still stands,
 * once for all callers at the same time, and ends the session after a clear no.
 */
export const confirmSession = shared(async () => {
  const isStillHeld = await rememberSession();
  try {
    await authRepository.validateToken();
  } catch (failure) {
    if (isSessionRefused(failure) && (await isStillHeld())) await apiClientV2.authProvider?.onAuthFailure?.();
  }
});
