import { agentsClient } from '@/agent/core/data/clients';
import { forUser } from '@/agent/core/data/repository/frame';
import { sessionHeaders, type AuthTokens } from '@/core/auth/session';
import { API_URL } from '@/core/config/appConfig';
import type { Id } from '@/core/data/read';
import { NormalizedError } from '@/core/errors/NormalizedError';
import { logger } from '@/core/logging/logger';

const TOKEN_LIFETIME_S = 600;

/**
 * A token for the screens of the company that checks identities. It is good for one visit, and never stored or
 * logged.
 */
export const requestCheckToken = async (userId: Id, externalUserId: string): Promise<string> => {
  const answer = await agentsClient.post<{ token?: string }>(
    '/sumsub/access_token',
    { user_external_id: externalUserId, ttl_in_secs: TOKEN_LIFETIME_S },
    forUser(String(userId)),
  );
  if (!answer?.token) throw new Error('No verification token returned');
  return answer.token;
};

/**
 * Tells the main back end that documents were handed in. The request bypasses the API clients: it may take its
 * time after the screen has gone, and a refusal must not end the session.
 */
export const recordVerification = async (tokens: AuthTokens, externalUserId: string) => {
  const { status, statusText, ok } = await fetch(`${API_URL}/v1/verifications.json`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json', ...sessionHeaders(tokens) },
    body: JSON.stringify({ verification: { external_user_id: externalUserId } }),
  });
  logger.debug('KYC Screen - Verification submission response:', { status, statusText });
  if (!ok) {
    const message = `Error submitting verification: ${statusText}`;
    throw new NormalizedError({ code: 'REQUEST_FAILED', message, status });
  }
};
