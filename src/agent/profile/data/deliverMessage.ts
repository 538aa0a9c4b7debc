import { noAnswer } from '@/core/data/read';
import { statusOf } from '@/core/errors/failureFacts';
import { isPendingFailure, mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { sendOnce } from '@/core/flow/sendOnce';
import { hasContentOf, isUnavailable } from '../rules/supportChat';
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
  const known = new Set(before.messages.map((message) => message.id));
  return conversations
    .flatMap(
      (each) => each?.messages.map((message) => ({ conversationId: each.conversationId, message })) ?? [],
    )
    .find(({ message }) => !known.has(message.id) && hasContentOf(message, request));
};

/**
 * Gives the function that sends the messages of one chat, each once: where there was no answer, the conversation
 * tells whether the message has arrived, also when it is sent again.
 */
export const messageDelivery = () => {
  /** The last unanswered message of each conversation. */
  const unanswered = new Map<string | undefined, { key: string; before: Before }>();

  return async (request: SupportSendRequest, now: Before): Promise<SupportSendResult> => {
    const key = JSON.stringify(request);
    const earlier = unanswered.get(request.conversationId);
    const isRepeat = earlier?.key === key;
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
      unanswered.delete(request.conversationId);
      return sent;
    } catch (failure) {
      if (mayBeCarriedOut(failure)) unanswered.set(request.conversationId, { key, before });
      throw failure;
    }
  };
};
