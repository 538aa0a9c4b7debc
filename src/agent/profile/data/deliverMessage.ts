import { noAnswer } from '@/core/data/read';
import { statusOf } from '@/core/errors/failureFacts';
import { isPendingFailure, mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { sendOnce } from '@/core/flow/sendOnce';
import { hasContentOf, isFromUser, isUnavailable } from '../rules/supportChat';
import { supportApi } from './supportApi';
import type { SupportMessage, SupportSendRequest, SupportSendResult } from './supportRecords';

/** What was there before a message was sent, by which the message is told from others with the same words. */
interface Before {
  messages: SupportMessage[];
  /** The newest message that was read from the server. */
  readUpTo?: string;
  conversationIds: ReadonlySet<string>;
}

/** Sends a message. What got no answer may have arrived all the same. */
const post = async (request: SupportSendRequest) => {
  const answer = await supportApi.send(request).catch((failure: unknown) => {
    if (!isPendingFailure(failure)) throw failure;
    return undefined;
  });
  if (!answer) throw noAnswer();
  return answer;
};

/** Whether a message has come since, and is what a request was to send. */
const isSent = (message: SupportMessage, request: SupportSendRequest, before: Before) =>
  !before.messages.some(({ id }) => id === message.id) && hasContentOf(message, request);

/** Looks once for a message, where it belongs or, if it was to begin a conversation, in the new ones. */
const findSent = async (
  request: SupportSendRequest,
  before: Before,
): Promise<SupportSendResult | undefined> => {
  const { conversationId: id } = request;
  const conversations = id
    ? [await supportApi.poll(id, before.readUpTo)]
    : (await supportApi.listConversations()).filter(
        (each) => !before.conversationIds.has(each.conversationId),
      );
  return conversations
    .flatMap(
      (each) => each?.messages.map((message) => ({ conversationId: each.conversationId, message })) ?? [],
    )
    .find(({ message }) => isSent(message, request, before));
};

interface LostMessage {
  /** What it says, wherever it was sent to. */
  content: string;
  before: Before;
}

/** The last message of each conversation whose answer was lost, also in a chat that was closed since. */
export const lostMessages = new Map<string | undefined, LostMessage>();

/** The lost message of a conversation. One that was to begin a conversation may have begun this one. */
const lostIn = (id: string | undefined): LostMessage | undefined => {
  const beginning = lostMessages.get(undefined);
  const mayHaveBegun = id !== undefined && beginning && !beginning.before.conversationIds.has(id);
  return lostMessages.get(id) ?? (mayHaveBegun ? beginning : undefined);
};

/**
 * Sends a message, once: where the answer was lost, the conversation tells whether the message has arrived, also when
 * it is sent again.
 */
export const deliverMessage = async (
  request: SupportSendRequest,
  now: Before,
): Promise<SupportSendResult> => {
  const { conversationId, ...said } = request;
  const content = JSON.stringify(said);
  const earlier = lostIn(conversationId);
  // What the chat shows with a reply after it has arrived: the same words answer that reply.
  const shown = earlier ? now.messages.findIndex((message) => isSent(message, request, earlier.before)) : -1;
  const isReplied = shown >= 0 && !now.messages.slice(shown).every(isFromUser);
  const isRepeat = earlier?.content === content && !isReplied;
  const before = isRepeat ? earlier.before : now;
  // A server that has no chat has no conversation either: that refusal is told at once.
  let refusal: unknown;
  const send = () =>
    post(request).catch((failure: unknown) => {
      if (!isUnavailable(statusOf(failure))) throw failure;
      refusal = failure;
      return undefined;
    });
  try {
    const sent = await sendOnce({ send, find: () => findSent(request, before), isRepeat });
    if (!sent) throw refusal;
    lostMessages.delete(conversationId);
    if (earlier === lostMessages.get(undefined)) lostMessages.delete(undefined);
    return sent;
  } catch (failure) {
    if (mayBeCarriedOut(failure)) lostMessages.set(conversationId, { content, before });
    throw failure;
  }
};
