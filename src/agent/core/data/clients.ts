import { confirmSession } from '@/core/auth/confirmSession';
import { TokenStorage } from '@/core/auth/tokenStorage';
import { AGENTS_API_URL } from '@/core/config/appConfig';
import { ApiClient, type AuthTokenProvider } from '@/core/http/ApiClient';
import { logger } from '@/core/logging/logger';

/** The site on which the agents back end and its side services lie. */
export const AGENTS_SITE_URL = AGENTS_API_URL.replace(/\/api\/upstream\/?$/, '');

/**
 * Lends the app's session to the agents clients, which never change it: only the main back end knows whether it
 * has ended.
 */
const agentsAuthProvider: AuthTokenProvider = {
  getTokens: () => TokenStorage.getTokens(),
  setTokens: async () => undefined,
  clearTokens: async () => undefined,
  onAuthFailure: confirmSession,
};

export const createAgentsClient = (baseURL = AGENTS_API_URL, { withSession = true } = {}) => {
  const headers = { 'Content-Type': 'application/json' };
  const client = new ApiClient({ baseURL, timeoutMs: 30_000, headers }, logger);
  if (withSession) client.setAuthProvider(agentsAuthProvider);
  return client;
};

export const agentsClient = createAgentsClient();
/** Approvals of payment requests. */
export const agentsMcpClient = createAgentsClient(`${AGENTS_SITE_URL}/api/mcp`);
/** Exchange-rate charts, which are public. */
export const fxClient = createAgentsClient(`${AGENTS_SITE_URL}/api/fx`, { withSession: false });
