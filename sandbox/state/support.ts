import { randomUUID } from 'node:crypto';
import type {
  SupportConversation,
  SupportHandler,
  SupportMessage,
  SupportTicket,
} from '@/agent/profile/data/supportRecords';
import { sendMail } from './mails';
import { allPeople } from './people';
import { shareOfPerson, type Person } from './person';

export interface StoredFile {
  type: string;
  name: string;
  content: ArrayBuffer;
}

interface Conversation extends SupportConversation {
  handler: SupportHandler;
  /** The keys of the files that go with each message, in their order, by the message's id. */
  keys: string[];
}

interface Desk {
  conversations: Conversation[];
  /** How long the assistant takes for an answer. */
  answerMs: number;
}

const ANSWER_MS = 1500;
const LARGEST_FILE = 10 * 1024 * 1024;
const WANTS_A_PERSON = /\b(person|human|someone|agent)\b/i;
const ANSWER = `Thanks for writing. Here is what usually helps:

1. Open **Activity** and tap the payment.
2. Compare its status with https://status.example.com/payments.

Still stuck? Ask for a person.`;

const now = () => new Date().toISOString();

const newConversation = (fields: Partial<Conversation> = {}): Conversation => ({
  conversationId: randomUUID(),
  messages: [],
  updatedAt: now(),
  canReply: true,
  handler: 'AI',
  keys: [],
  ...fields,
});

interface PastConversation extends Partial<Conversation> {
  minutesAgo?: number;
  said?: [sender: string, message: string][];
}

const pastConversation = ({ minutesAgo = 5, said = [], ...fields }: PastConversation) => {
  const updatedAt = new Date(Date.now() - minutesAgo * 60_000).toISOString();
  const conversation = newConversation({ updatedAt, ...fields });
  conversation.messages = said.map(([sender, message]) => ({
    id: randomUUID(),
    conversationId: conversation.conversationId,
    sender,
    message,
    createdAt: updatedAt,
  }));
  return conversation;
};

/**
 * A person may be made with `support_conversations`, each with what was `said` in it and how many `minutesAgo`,
 * and with the milliseconds that the assistant takes for an answer (`support_answer_ms`).
 */
export const supportDeskOf = shareOfPerson<Desk>((_person, given) => ({
  conversations: ((given.support_conversations as PastConversation[] | undefined) ?? []).map(
    pastConversation,
  ),
  answerMs: Number(given.support_answer_ms ?? ANSWER_MS),
}));

const files = new Map<string, StoredFile>();
const announced = new Map<string, string>();

/** Notes the type of a file that will be uploaded, and answers its key. */
export const announceFile = (type: string) => {
  const key = `support/${randomUUID()}`;
  announced.set(key, type);
  return key;
};

/** Stores a file, and answers the HTTP status of the upload. */
export const storeFile = (key: string, file: StoredFile) => {
  if (announced.get(key) !== file.type) return 403;
  if (file.content.byteLength > LARGEST_FILE) return 400;
  files.set(key, file);
  return 204;
};

export const storedFile = (key: string) => files.get(key);

export const findConversation = (person: Person, id: string | undefined) =>
  supportDeskOf(person).conversations.find(({ conversationId }) => conversationId === id);

const add = (conversation: Conversation, fields: Partial<SupportMessage>): SupportMessage => {
  const message: SupportMessage = {
    id: randomUUID(),
    conversationId: conversation.conversationId,
    sender: 'AI',
    message: '',
    createdAt: now(),
    ...fields,
  };
  conversation.messages.push(message);
  conversation.updatedAt = message.createdAt;
  return message;
};

const handOn = (conversation: Conversation, handler: SupportHandler, email: string) => {
  conversation.handler = handler;
  conversation.canReply = handler === 'AI' || handler === 'AGENT';
  if (handler === 'EMAIL') conversation.replyToEmail = email;
  if (!conversation.canReply) conversation.agentTyping = false;
};

const answer = (conversation: Conversation, question: string) => {
  if (conversation.handler !== 'AI') return;
  if (WANTS_A_PERSON.test(question)) {
    conversation.handler = 'AGENT';
    add(conversation, { message: "I'm getting someone from our team. They'll read what you wrote here." });
  } else {
    add(conversation, { message: ANSWER });
  }
};

/** Adds a message of the customer; answers nothing when the conversation is closed. */
export const writeToSupport = (person: Person, id: string | undefined, text: string, keys: string[]) => {
  const desk = supportDeskOf(person);
  let conversation = findConversation(person, id);
  if (conversation && !conversation.canReply) return undefined;
  if (!conversation) {
    conversation = newConversation();
    desk.conversations.unshift(conversation);
  }
  const { keys: known } = conversation;
  const attachments = keys.map((key) => ({
    index: known.push(key) - 1,
    contentType: files.get(key)?.type ?? '',
  }));
  const message = add(conversation, {
    sender: 'CUSTOMER',
    message: text || '(Sent an image)',
    ...(attachments.length > 0 && { attachments }),
  });
  setTimeout(answer, desk.answerMs, conversation, text).unref();
  return { conversationId: conversation.conversationId, message };
};

/** The conversation with only those messages that came after a given one. */
export const readSupport = ({ keys: _keys, ...conversation }: Conversation, since?: string) => {
  const place = conversation.messages.findIndex(({ id }) => id === since);
  return { ...conversation, messages: conversation.messages.slice(place + 1) };
};

export interface SupportAction {
  handler?: SupportHandler;
  /** The name of the person who joins, or has joined. */
  agentName?: string;
  agentTyping?: boolean;
  message?: string;
}

/** Acts as a person of support in the latest conversation. */
export const actAsSupport = (person: Person, { handler, message, ...fields }: SupportAction) => {
  const conversation = [...supportDeskOf(person).conversations].sort((a, b) =>
    b.updatedAt.localeCompare(a.updatedAt),
  )[0];
  if (!conversation) return undefined;
  Object.assign(conversation, fields);
  if (handler ?? fields.agentName) handOn(conversation, handler ?? 'AGENT', person.email);
  if (message) {
    add(conversation, { sender: 'AGENT', senderName: conversation.agentName, message });
    conversation.agentTyping = false;
  }
  return readSupport(conversation);
};

export const peopleInSupport = () =>
  allPeople().filter((person) => supportDeskOf(person).conversations.length > 0);

let lastTicket = 20_400;

export const openTicket = ({ userEmail, userMessage, attachmentKeys = [] }: SupportTicket) => {
  const id = ++lastTicket;
  const count = attachmentKeys.filter((key) => files.has(key)).length;
  sendMail({
    to: userEmail,
    subject: `We got your message (ticket ${id})`,
    text: `${userMessage}\n\nAttachments: ${count}`,
  });
  return id;
};
