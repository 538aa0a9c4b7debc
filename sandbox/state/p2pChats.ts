import { randomUUID } from 'node:crypto';
import type { P2PChatMessage } from '@/p2p/data/tradeRecords';
import { tellChannel } from './liveChannels';
import { notify } from './notifications';
import { traderOf } from './p2pProfiles';
import { otherSide, type Trade } from './p2pTrades';
import type { Person } from './person';

export const CHAT_CHANNEL = 'P2pChatChannel';
const ANSWERS_AFTER_MS = 4000;

const chats = new WeakMap<Trade, P2PChatMessage[]>();
let lastId = 0;

const messagesOf = (trade: Trade) => {
  const known = chats.get(trade) ?? [];
  chats.set(trade, known);
  return known;
};

/** The chat for one side of the trade; the messages of the other side count as read from then on. */
export const readChat = (trade: Trade, reader: Person): P2PChatMessage[] => {
  const messages = messagesOf(trade);
  for (const message of messages) if (message.user_id !== reader.id) message.is_read = true;
  return messages;
};

export const writeInChat = (
  trade: Trade,
  author: Person,
  content: Pick<P2PChatMessage, 'message' | 'attachment_url'>,
): P2PChatMessage => {
  const message: P2PChatMessage = {
    id: ++lastId,
    created_at: new Date().toISOString(),
    profile_id: traderOf(author).profileId,
    user_id: author.id,
    is_read: false,
    ...content,
  };
  messagesOf(trade).push(message);
  notify(otherSide(trade, author), {
    type: 'TradeChatUnreadNotifier',
    params: { title: 'New message in your trade', resource_id: trade.id },
  });
  tellChannel(CHAT_CHANNEL, trade.id, { id: message.id });
  answerAlone(trade, otherSide(trade, author));
  return message;
};

/** Answers the first message for a trader whom nobody plays, once. */
const answerAlone = (trade: Trade, person: Person) => {
  const hasWritten = messagesOf(trade).some(({ user_id }) => user_id === person.id);
  if (person.given.acts_alone !== true || hasWritten) return;
  const message = 'Hello! I am here, and look at it at once.';
  setTimeout(() => writeInChat(trade, person, { message }), ANSWERS_AFTER_MS).unref();
};

const pictures = new Map<string, { type: string; content: ArrayBuffer }>();

/** Keeps a picture of a chat, and answers its path on the web app. */
export const keepPicture = async (file: File) => {
  const name = randomUUID();
  pictures.set(name, { type: file.type, content: await file.arrayBuffer() });
  return `/chat-pictures/${name}`;
};

export const keptPicture = (name: string) => pictures.get(name);
