import dayjs from 'dayjs';
import { formatTime, serverNow } from '@/core/data/serverTime';
import type {
  SupportConversation,
  SupportHandler,
  SupportMessage,
  SupportSendRequest,
} from '../data/supportRecords';

/** The longest message or ticket, in characters. */
export const MAX_MESSAGE = 5000;
export const POLL_MS = 2500;
/** How long a reply is awaited before the chat says that it takes longer. */
export const AI_WAIT_MS = 60_000;
export const TYPING_PING_MS = 3000;
/** A conversation with a message from within this time opens with the chat. */
export const REOPEN_WINDOW_MS = 3_600_000;

const LOCAL = 'local-';

/** The state of a conversation, as its last answer told it. */
export interface SupportChatState {
  handler: SupportHandler;
  canReply: boolean;
  agentTyping?: boolean;
  agentName?: string;
  replyToEmail?: string;
}

export type ChatUnavailableReason = 'not-configured' | 'no-session' | 'rejected' | 'offline';

export type ChatBanner =
  | { kind: 'agent'; name: string }
  | { kind: 'connecting' }
  | { kind: 'email'; email?: string }
  | { kind: 'closed' };

export const cleanMessage = (text: string) => text.trim().slice(0, MAX_MESSAGE);

/** Texts that could not be sent and what was typed since, as one message. */
export const joinTexts = (texts: string[]) =>
  texts
    .filter((text) => text.trim())
    .join('\n')
    .slice(0, MAX_MESSAGE);

export const placeholderId = (now: number) => `${LOCAL}${now}`;
/** Whether a message is the app's own stand-in for one that is on its way. */
export const isPlaceholder = ({ id }: SupportMessage) => id.startsWith(LOCAL);
export const isFromUser = ({ sender }: SupportMessage) => sender === 'CUSTOMER';

const ATTACHMENT_ONLY = /^\(Sent an? (image|file|attachment)s?\)$/i;

/** The text to show. That of a message with only attachments is a stand-in, and is left out. */
export const visibleBody = ({ message, attachments }: SupportMessage): string =>
  attachments?.length && ATTACHMENT_ONLY.test(message.trim()) ? '' : message;

/** Whether a message is what a request was to send. */
export const hasContentOf = (message: SupportMessage, request: SupportSendRequest): boolean =>
  isFromUser(message) &&
  visibleBody(message).trim() === request.message &&
  (message.attachments?.length ?? 0) === (request.attachmentKeys?.length ?? 0);

const REASONS: Partial<Record<number, ChatUnavailableReason>> = {
  503: 'not-configured',
  401: 'no-session',
  403: 'rejected',
};

export const unavailableReason = (status?: number): ChatUnavailableReason =>
  REASONS[status ?? 0] ?? 'offline';
/** Whether a failure means that there is no chat at all, and not only that one request failed. */
export const isUnavailable = (status?: number) => unavailableReason(status) !== 'offline';

const timeOf = (dateTime: string) => Date.parse(dateTime) || 0;

/** The latest conversation, if it is recent and still open; earlier ones are never opened again. */
export const conversationToReopen = (
  conversations: SupportConversation[],
  now = serverNow(),
): SupportConversation | null => {
  const [latest] = [...conversations].sort((a, b) => timeOf(b.updatedAt) - timeOf(a.updatedAt));
  if (!latest?.canReply) return null;
  const lastWritten = Date.parse(latest.messages.at(-1)?.createdAt ?? latest.updatedAt);
  return now - lastWritten < REOPEN_WINDOW_MS ? latest : null;
};

export const stateOf = (conversation: SupportConversation | undefined): SupportChatState | null =>
  conversation?.handler
    ? {
        handler: conversation.handler,
        canReply: conversation.canReply,
        agentTyping: conversation.agentTyping,
        agentName: conversation.agentName,
        replyToEmail: conversation.replyToEmail,
      }
    : null;

export const chatBanner = (state: SupportChatState | null): ChatBanner | null => {
  switch (state?.handler) {
    case 'AGENT':
      return state.agentName ? { kind: 'agent', name: state.agentName } : { kind: 'connecting' };
    case 'EMAIL':
      return { kind: 'email', email: state.replyToEmail };
    case 'CLOSED':
      return { kind: 'closed' };
    default:
      return null;
  }
};

/** Whether a reply has been awaited for too long. A person may take any time to answer. */
export const isWaitOver = (state: SupportChatState | null, awaitingSince: number | null, now = Date.now()) =>
  awaitingSince !== null && state?.handler !== 'AGENT' && now - awaitingSince >= AI_WAIT_MS;

export const shouldPoll = (state: SupportChatState | null, awaitingSince: number | null, now = Date.now()) =>
  state?.handler === 'AGENT' || (awaitingSince !== null && now - awaitingSince < AI_WAIT_MS);

/** The messages of both lists, the oldest first; one that is in both appears once, in its latest form. */
export const mergeMessages = (held: SupportMessage[], incoming: SupportMessage[]): SupportMessage[] => {
  const byId = new Map([...held, ...incoming].map((message) => [message.id, message]));
  return [...byId.values()].sort((a, b) => timeOf(a.createdAt) - timeOf(b.createdAt));
};

/**
 * What the server tells of a conversation, added to what is held of it. A message on its way stays below until
 * the server has it.
 */
export const withNews = (held: SupportMessage[], news: SupportMessage[]): SupportMessage[] => {
  const said = held.filter((message) => !isPlaceholder(message));
  const known = new Set(said.map(({ id }) => id));
  const hasArrived = news.some((message) => isFromUser(message) && !known.has(message.id));
  return [...mergeMessages(said, news), ...(hasArrived ? [] : held.filter(isPlaceholder))];
};

/** Whether every question since a time has a reply. */
export const areAnswered = (messages: SupportMessage[], askedAt: string | null): boolean => {
  if (askedAt === null) return true;
  const recent = messages.filter(
    (message) => !isPlaceholder(message) && timeOf(message.createdAt) >= timeOf(askedAt),
  );
  const questions = recent.filter(isFromUser).length;
  return recent.length - questions >= questions;
};

export const timeLabel = (dateTime: string) => formatTime(dateTime, 'HH:mm');

/** The hour for a time of today, else the day. */
export const whenLabel = (dateTime: string, now = serverNow()) =>
  formatTime(dateTime, dayjs(dateTime).isSame(now, 'day') ? 'HH:mm' : 'MMM D');

/** A line by which the person recognises a conversation. */
export const conversationPreview = ({ messages }: SupportConversation): string => {
  const said = messages.filter(isFromUser).map((message) => visibleBody(message).trim());
  const fallback = messages.some(({ attachments }) => attachments?.length)
    ? 'Attachment'
    : 'New conversation';
  return (said.find(Boolean) ?? fallback).replace(/\s+/g, ' ');
};
