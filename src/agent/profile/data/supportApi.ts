import { TokenStorage } from '@/core/auth/tokenStorage';
import { userStorage } from '@/core/auth/userStorage';
import { AGENTS_API_URL, AGENTS_WEB_URL } from '@/core/config/appConfig';
import * as read from '@/core/data/read';
import { NO_CONNECTION } from '@/core/http/HttpFailure';
import { logger } from '@/core/logging/logger';
import { isDisconnected } from '@/platform/connection';
import type { LocalFile } from '@/platform/filePicker';
import { appendFile } from '@/platform/forms';
import { webAddress } from '@/platform/webAddress';
import { SupportError } from './SupportError';
import {
  readConversation,
  readPresign,
  readSendResult,
  type SupportSendRequest,
  type SupportTicket,
} from './supportRecords';

const TIMEOUT_MS = 30_000;
const UNREACHED = "We couldn't reach support. Check your connection and try again.";

/**
 * The address of the support service: it lies on the site of the agents back end, but not below that one's
 * path.
 */
export const supportUrlFor = (agentsUrl: string, webUrl: string) =>
  `${/^https?:\/\/[^/]+/i.exec(agentsUrl)?.[0] ?? webUrl}/api/support`;

const SUPPORT_URL = supportUrlFor(AGENTS_API_URL, AGENTS_WEB_URL);

/** The headers of the session, as far as there is one: support also helps people who are not signed in. */
const sessionHeaders = async (): Promise<Record<string, string>> => {
  const [tokens, user] = await Promise.all([TokenStorage.getTokens(), userStorage.getUser()]);
  const headers = {
    'access-token': tokens?.accessToken,
    client: tokens?.client,
    uid: tokens?.uid,
    'x-user-id': user?.id,
  };
  return Object.fromEntries(
    Object.entries(headers).flatMap(([name, value]) => (value ? [[name, String(value)]] : [])),
  );
};

const send = async (path: string, method: string, body: object | undefined) => {
  const timeout = new AbortController();
  const timer = setTimeout(() => timeout.abort(), TIMEOUT_MS);
  const wasDisconnected = isDisconnected();
  try {
    return await fetch(SUPPORT_URL + path, {
      method,
      headers: {
        Accept: 'application/json',
        ...(body && { 'Content-Type': 'application/json' }),
        ...(await sessionHeaders()),
      },
      body: body && JSON.stringify(body),
      signal: timeout.signal,
    });
  } catch (failure) {
    logger.warn('Support request failed', { path, failure });
    const code = (await wasDisconnected) ? NO_CONNECTION : 'NETWORK_ERROR';
    throw new SupportError(UNREACHED, undefined, undefined, code);
  } finally {
    clearTimeout(timer);
  }
};

/** Sends a request. A refusal here says nothing about the app's session, and does not end it. */
const call = async (path: string, method = 'GET', body?: object): Promise<unknown> => {
  const response = await send(path, method, body);
  if (response.status === 204) return undefined;
  const answer: unknown = await response.json().catch(() => undefined);
  if (response.ok) return answer;
  throw SupportError.ofAnswer(response.status, answer);
};

const query = (parameters: Record<string, string | number | undefined>) =>
  Object.entries(parameters)
    .filter(([, value]) => value !== undefined && value !== '')
    .map(([name, value]) => `${name}=${encodeURIComponent(value!)}`)
    .join('&');

/** The support service: live chat, its attachments, and tickets that are answered by e-mail. */
export const supportApi = {
  listConversations: async () => {
    const answer = await call('/chat');
    return read.list(readConversation)(read.isRow(answer) ? answer.conversations : []);
  },

  /** The latest messages of a conversation; the answer may repeat known ones. */
  poll: async (conversationId: string, since?: string) => {
    const answer = await call(`/chat?${query({ conversationId, since })}`);
    return read.isRow(answer) ? readConversation(answer) : undefined;
  },

  send: async (request: SupportSendRequest) => readSendResult(await call('/chat', 'POST', request)),

  /** Tells the person who answers that the user is writing; a failure does not matter. */
  typing: async (conversationId: string): Promise<void> => {
    await call(`/chat-typing?${query({ conversationId })}`, 'POST').catch(() => undefined);
  },

  attachmentUrl: async (conversationId: string, index: number) => {
    const answer = await call(`/chat-attachment?${query({ conversationId, index })}`);
    return { url: webAddress(read.isRow(answer) ? answer.url : undefined) };
  },

  presign: async (contentType: string) =>
    readPresign(await call('/attachment-presign', 'POST', { contentType })),

  createTicket: async (ticket: SupportTicket) => {
    const answer = await call('/ticket', 'POST', ticket);
    const made = read.isRow(answer) && read.isRow(answer.ticket) ? answer.ticket : {};
    return { ticketId: read.text(made.TicketId) || null };
  },
};

const UPLOAD_FAILED = 'Upload failed. Try again.';

/** Uploads a file, and answers the key by which a message or ticket names it. */
export const uploadAttachment = async (file: LocalFile): Promise<string> => {
  const { url, fields, key } = await supportApi.presign(file.contentType);
  if (!url || !key) throw new SupportError(UPLOAD_FAILED);
  let response: Response;
  try {
    const form = new FormData();
    for (const [name, value] of fields) form.append(name, value);
    // The file has to be the last field: the storage ignores what comes after it.
    await appendFile(form, 'file', file);
    response = await fetch(url, { method: 'POST', body: form });
  } catch {
    throw new SupportError('Upload failed. Check your connection and try again.');
  }
  if (response.ok) return key;
  const text = response.status === 400 ? 'File is too large. Max 10 MB.' : UPLOAD_FAILED;
  throw new SupportError(text, response.status);
};
