/*
 * Sends requests to the main back end through `send` and adds the stored session where the address
 * has the origin of `API_URL`. The five verbs share `request`, which picks the time limit and
 * builds the headers. After a 401 to a request that carried a token it waits for `confirmSession`,
 * then passes the failure on to the caller.
 */
import { confirmSession } from '@/core/auth/confirmSession';
import { sessionHeaders } from '@/core/auth/session';
import { TokenStorage } from '@/core/auth/tokenStorage';
import { API_URL } from '@/core/config/appConfig';
import { devConsole } from '@/core/logging/devConsole';
import { HttpFailure, type HttpResponse } from './HttpFailure';
import { isOwnAddress } from './ownAddress';
import { send } from './transport';

interface LegacyOptions {
  params?: Record<string, unknown>;
  headers?: Record<string, string>;
  timeout?: number;
}

const READ_TIMEOUT_MS = 30_000;
const WRITE_TIMEOUT_MS = 120_000;

/**
 * Storage that fails does not stop the request: it goes out without a session, and the empty
 * object also keeps a later 401 from leading to `confirmSession`.
 */
const storedSession = async () => {
  try {
    return sessionHeaders(await TokenStorage.getTokens());
  } catch (failure) {
    devConsole.error('Error getting stored tokens for request:', failure);
    return {};
  }
};

const request = async <Data>(
  method: string,
  url: string,
  data: unknown,
  { params, headers, timeout = method === 'GET' ? READ_TIMEOUT_MS : WRITE_TIMEOUT_MS }: LegacyOptions = {},
) => {
  // A relative path resolves against `API_URL` and so counts as its own address.
  const session = isOwnAddress(url, API_URL) ? await storedSession() : {};
  try {
    // The session is spread last: `headers` from a caller can replace the content type, but not a
    // session header of the same spelling.
    return (await send(API_URL, {
      url,
      method,
      data,
      params,
      headers: { 'Content-Type': 'application/json', ...headers, ...session },
      timeout,
    })) as HttpResponse<Data>;
  } catch (failure) {
    const isRefused = failure instanceof HttpFailure && failure.response?.status === 401;
    if (isRefused && 'access-token' in session) await confirmSession();
    throw failure;
  }
};

/**
 * The older client of the main back end. It unwraps nothing and counts as no activity; its callers read the
 * whole response. Its paths also answer 401 for other reasons, so only a clear no to the session itself ends it.
 */
export const legacyApiClient = {
  get: <Data>(url: string, options?: LegacyOptions) => request<Data>('GET', url, undefined, options),
  delete: <Data>(url: string, options?: LegacyOptions & { data?: unknown }) =>
    request<Data>('DELETE', url, options?.data, options),
  post: <Data>(url: string, body?: unknown, options?: LegacyOptions) =>
    request<Data>('POST', url, body, options),
  put: <Data>(url: string, body?: unknown, options?: LegacyOptions) =>
    request<Data>('PUT', url, body, options),
  patch: <Data>(url: string, body?: unknown, options?: LegacyOptions) =>
    request<Data>('PATCH', url, body, options),
};
