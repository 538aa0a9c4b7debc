import * as read from '@/core/data/read';
import { webAddress } from '@/platform/webAddress';

/** Who answers a conversation: the assistant, a person, the e-mail desk, or nobody any more. */
export type SupportHandler = 'AI' | 'AGENT' | 'EMAIL' | 'CLOSED';

const HANDLERS: SupportHandler[] = ['AI', 'AGENT', 'EMAIL', 'CLOSED'];

/** A handler that the app does not know yet is taken for the assistant. */
const readHandler = (value: unknown): SupportHandler | undefined => {
  const word = read.text(value);
  return word ? (HANDLERS.find((handler) => handler === word) ?? 'AI') : undefined;
};

export interface SupportAttachment {
  /** The place of the message, which names it within its conversation. */
  index: number;
  contentType: string;
}

export interface SupportMessage {
  id: string;
  conversationId: string;
  /** "CUSTOMER" is the user, "AGENT" a person of support, anything else the assistant. */
  sender: string;
  senderName?: string;
  message: string;
  attachments?: SupportAttachment[];
  createdAt: string;
}

export interface SupportConversation {
  conversationId: string;
  messages: SupportMessage[];
  updatedAt: string;
  canReply: boolean;
  /** Missing where the answer tells nothing of the conversation's state. */
  handler?: SupportHandler;
  agentName?: string;
  agentTyping?: boolean;
  /** The address to which support sends its answer by e-mail. */
  replyToEmail?: string;
}

const requiredTime = (value: unknown) => read.time(value) ?? '';

const readAttachment = read.record<SupportAttachment>({
  index: (value) => read.number(value) ?? 0,
  contentType: read.requiredText,
});

const readMessageFields = read.record<SupportMessage>({
  id: read.requiredText,
  conversationId: read.requiredText,
  sender: read.requiredText,
  senderName: read.text,
  message: read.requiredText,
  attachments: read.list(readAttachment),
  createdAt: requiredTime,
});

/** A message that came without an id gets one from its text and time, which tells it from others. */
export const readMessage = (row: read.Row): SupportMessage => {
  const message = readMessageFields(row);
  return { ...message, id: message.id || `${message.createdAt} ${message.message}` };
};

export const readConversation = read.record<SupportConversation>({
  conversationId: read.requiredText,
  messages: read.list(readMessage),
  updatedAt: requiredTime,
  canReply: read.requiredFlag,
  handler: readHandler,
  agentName: read.text,
  agentTyping: read.flag,
  replyToEmail: read.text,
});

export interface SupportSendRequest {
  /** Without this id, a new conversation begins. */
  conversationId?: string;
  message: string;
  attachmentKeys?: string[];
}

export interface SupportSendResult {
  conversationId: string;
  message: SupportMessage;
}

/** The outcome of sending a message; nothing where the answer does not tell that the message has arrived. */
export const readSendResult = (answer: unknown): SupportSendResult | undefined => {
  const { conversationId, message } = read.isRow(answer) ? answer : {};
  const id = read.text(conversationId);
  return id && read.isRow(message) ? { conversationId: id, message: readMessage(message) } : undefined;
};

export interface SupportTicket {
  userEmail: string;
  userMessage: string;
  attachmentKeys?: string[];
}

/** The address to which a file is uploaded, and the key by which it is known afterwards. */
export interface AttachmentPresign {
  url?: string;
  fields: [name: string, value: string][];
  key: string;
}

export const readPresign = (answer: unknown): AttachmentPresign => {
  const { url, fields, key } = read.isRow(answer) ? answer : {};
  return {
    url: webAddress(url),
    fields: Object.entries(read.isRow(fields) ? fields : {}).map(([name, value]) => [
      name,
      read.requiredText(value),
    ]),
    key: read.requiredText(key),
  };
};
