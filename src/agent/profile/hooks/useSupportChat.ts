import { useEffect, useState } from 'react';
import { createStore, useStore } from 'zustand';
import { readSteadily } from '@/core/data/queryClient';
import { serverNow } from '@/core/data/serverTime';
import { deliverMessage } from '../data/deliverMessage';
import { supportApi } from '../data/supportApi';
import { SupportError } from '../data/SupportError';
import type { SupportConversation, SupportMessage } from '../data/supportRecords';
import {
  areAnswered,
  type ChatUnavailableReason,
  cleanMessage,
  conversationToReopen,
  isFromUser,
  isPlaceholder,
  isUnavailable,
  isWaitOver,
  mergeMessages,
  placeholderId,
  POLL_MS,
  shouldPoll,
  stateOf,
  type SupportChatState,
  TYPING_PING_MS,
  unavailableReason,
  withNews,
} from '../rules/supportChat';

interface Thread {
  /** Null until the first message of a new chat has been sent. */
  conversationId: string | null;
  messages: SupportMessage[];
  /** Messages from before the conversation, which stay in sight. */
  earlier: SupportMessage[];
  state: SupportChatState | null;
  awaitingSince: number | null;
  /** When the oldest question without a reply was asked, by the server's clock. */
  askedAt: string | null;
  timedOut: boolean;
  /**
   * The newest message that was read from the server. A message that the user sends does not count: replies
   * from before it may not have been read yet.
   */
  readUpTo?: string;
}

interface Chat extends Thread {
  loading: boolean;
  sending: boolean;
  conversations: SupportConversation[];
  historyLoading: boolean;
  /** Whether the conversations could not be listed last time. */
  historyFailed: boolean;
}

const NEW_THREAD: Thread = {
  conversationId: null,
  messages: [],
  earlier: [],
  state: null,
  awaitingSince: null,
  askedAt: null,
  timedOut: false,
  readUpTo: undefined,
};

type TellUnavailable = (reason: ChatUnavailableReason) => void;

const placeholderFor = (conversationId: string | null, message: string, keys: string[]): SupportMessage => ({
  id: placeholderId(Date.now()),
  conversationId: conversationId ?? '',
  sender: 'CUSTOMER',
  message: message || '(Sent an image)',
  attachments: keys.map((_key, index) => ({ index, contentType: 'image/*' })),
  createdAt: new Date(serverNow()).toISOString(),
});

const createSupportChat = () => {
  const store = createStore<Chat>(() => ({
    ...NEW_THREAD,
    loading: true,
    sending: false,
    conversations: [],
    historyLoading: false,
    historyFailed: false,
  }));
  const { getState: get, setState: set } = store;
  let tellUnavailable: TellUnavailable | undefined;
  let lastTypingPing = 0;
  /** Tells one new chat from the next while neither has an id. Another object each time. */
  let newChat = {};
  /** Counts what the server has told of the open conversation alone: a list that was asked for before is older. */
  let told = 0;
  /** The ids of all conversations that the server has told of. */
  const conversationIds = new Set<string>();
  /** The conversations that were left: a message on its way and the wait for a reply stay in their own. */
  const left = new Map<unknown, Thread>();

  const threadKey = () => get().conversationId ?? newChat;
  const leave = () => left.set(threadKey(), get());

  /** Opens the e-mail form when the failure means that there is no chat; answers whether it does. */
  const leaveIfUnavailable = (failure: unknown) => {
    const status = failure instanceof SupportError ? failure.status : undefined;
    if (!isUnavailable(status)) return false;
    tellUnavailable?.(unavailableReason(status));
    return true;
  };

  /** Takes over what the server tells of the open conversation: what was said since, and who answers now. */
  const take = (answer: SupportConversation) => {
    const { messages: held, state, askedAt } = get();
    const hasNews = answer.messages.length > 0;
    const messages = hasNews ? withNews(held, answer.messages) : held;
    const hasLeft = answer.handler === 'EMAIL' || answer.handler === 'CLOSED';
    set({
      state: stateOf(answer) ?? state,
      messages,
      ...(hasNews && { readUpTo: mergeMessages([], answer.messages).at(-1)?.id }),
      ...((hasLeft || areAnswered(messages, askedAt)) && { awaitingSince: null, timedOut: false }),
    });
  };

  const open = (conversation: SupportConversation) => {
    const { conversationId } = conversation;
    // What the list tells of the open conversation was taken over when it came, and may be old by now.
    if (get().conversationId === conversationId) return;
    leave();
    const { messages, awaitingSince, askedAt, timedOut } = left.get(conversationId) ?? NEW_THREAD;
    set({ ...NEW_THREAD, conversationId, messages, awaitingSince, askedAt, timedOut });
    take(conversation);
  };

  const startNew = (keepEarlier = false) => {
    const { earlier, messages } = get();
    leave();
    newChat = {};
    const said = messages.filter((message) => !isPlaceholder(message));
    set({ ...NEW_THREAD, earlier: keepEarlier ? [...earlier, ...said] : [] });
  };

  const loadHistory = async () => {
    set({ historyLoading: true });
    const toldBefore = told;
    try {
      const conversations = await supportApi.listConversations();
      set({ conversations, historyFailed: false });
      for (const { conversationId } of conversations) conversationIds.add(conversationId);
      const current = conversations.find(({ conversationId }) => conversationId === get().conversationId);
      if (current && told === toldBefore) take(current);
      return conversations;
    } catch (failure) {
      set({ historyFailed: true });
      if (leaveIfUnavailable(failure)) return null;
      throw failure;
    } finally {
      set({ historyLoading: false });
    }
  };

  const start = async () => {
    try {
      const recent = conversationToReopen((await readSteadily(loadHistory)) ?? []);
      if (recent) open(recent);
    } catch {
      tellUnavailable?.('offline');
    }
    set({ loading: false });
  };

  const poll = async () => {
    const { conversationId, readUpTo } = get();
    if (!conversationId) return;
    try {
      const answer = await supportApi.poll(conversationId, readUpTo);
      if (!answer || get().conversationId !== conversationId) return;
      told += 1;
      take(answer);
    } catch (failure) {
      // After any other failure the next poll tries again.
      leaveIfUnavailable(failure);
    }
  };

  const send = async (text: string, attachmentKeys: string[]) => {
    const { conversationId, state, sending, messages: said, readUpTo } = get();
    const message = cleanMessage(text);
    if (sending || (!message && attachmentKeys.length === 0)) return false;
    const thread = threadKey();
    const placeholder = placeholderFor(conversationId, message, attachmentKeys);
    const withoutPlaceholder = ({ messages }: Thread) => messages.filter(({ id }) => id !== placeholder.id);
    set({ sending: true, timedOut: false, messages: [...said, placeholder] });
    try {
      const answer = await deliverMessage(
        {
          ...(conversationId && { conversationId }),
          message,
          ...(attachmentKeys.length > 0 && { attachmentKeys }),
        },
        { messages: said, readUpTo, conversationIds: new Set(conversationIds) },
      );
      conversationIds.add(answer.conversationId);
      // A new chat may have been opened from the list before its answer came.
      const isOpen = threadKey() === thread || get().conversationId === answer.conversationId;
      const held = isOpen ? get() : (left.get(thread) ?? NEW_THREAD);
      const messages = mergeMessages(withoutPlaceholder(held), [answer.message]);
      const askedAt = (held.awaitingSince !== null && held.askedAt) || answer.message.createdAt;
      // On a slow line a poll may have brought the reply already.
      const isAwaited = state?.handler !== 'AGENT' && !areAnswered(messages, askedAt);
      const news = {
        conversationId: answer.conversationId,
        messages,
        state: held.state ?? { handler: 'AI' as const, canReply: true },
        ...(isAwaited && { awaitingSince: Date.now(), askedAt }),
      };
      if (isOpen) set(news);
      else left.set(answer.conversationId, { ...held, ...news });
      return true;
    } catch (failure) {
      set({ messages: withoutPlaceholder(get()) });
      const away = left.get(thread);
      if (away) left.set(thread, { ...away, messages: withoutPlaceholder(away) });
      const { status, replyToEmail } = failure instanceof SupportError ? failure : {};
      if (status === 409) {
        told += 1;
        if (threadKey() === thread) set({ state: { handler: 'EMAIL', canReply: false, replyToEmail } });
        return false;
      }
      if (leaveIfUnavailable(failure)) return false;
      throw new SupportError("That didn't send. Please try again.", status);
    } finally {
      set({ sending: false });
    }
  };

  return {
    store,
    start,
    open,
    startNew,
    loadHistory,
    poll,
    send,
    checkReply: () => {
      set({ timedOut: false, awaitingSince: Date.now() });
      return poll();
    },
    /** Tells a person of support that the user is writing, now and then. */
    typed: () => {
      const { conversationId, state } = get();
      const now = Date.now();
      if (!conversationId || state?.handler !== 'AGENT' || now - lastTypingPing < TYPING_PING_MS) return;
      lastTypingPing = now;
      void supportApi.typing(conversationId);
    },
    /** Whether a reply is still awaited; a wait that has lasted too long ends here. */
    stillWaits: () => {
      const { state, awaitingSince, messages } = get();
      if (isWaitOver(state, awaitingSince)) {
        // One reply may have served several questions.
        const last = messages.at(-1);
        set({ awaitingSince: null, timedOut: !last || isFromUser(last) });
      }
      return shouldPoll(get().state, get().awaitingSince);
    },
    /** Calls `tell` when there is no chat, until the returned function is called. */
    listen: (tell: TellUnavailable) => {
      tellUnavailable = tell;
      return () => {
        tellUnavailable = undefined;
      };
    },
  };
};

/**
 * The live chat with support. There is one conversation at a time, which is forgotten when its screen closes.
 */
export const useSupportChat = (onUnavailable: TellUnavailable) => {
  const [engine] = useState(createSupportChat);
  const { awaitingSince, ...chat } = useStore(engine.store);
  const { conversationId, state, messages } = chat;

  useEffect(() => engine.listen(onUnavailable), [engine, onUnavailable]);
  useEffect(() => void engine.start(), [engine]);

  // The timer starts anew after each answer, so that a slow line is not asked faster than it answers.
  useEffect(() => {
    if (!conversationId || !engine.stillWaits()) return undefined;
    const timer = setInterval(() => {
      if (engine.stillWaits()) void engine.poll();
    }, POLL_MS);
    return () => clearInterval(timer);
  }, [engine, conversationId, state, awaitingSince, messages]);

  const { open, startNew, loadHistory, send, checkReply, typed } = engine;
  return {
    ...chat,
    awaitingReply: awaitingSince !== null,
    open,
    startNew,
    loadHistory,
    send,
    checkReply,
    typed,
    /** Whether the conversation with this id is open now; null stands for a new chat. */
    isOpen: (id: string | null) => engine.store.getState().conversationId === id,
  };
};

export type SupportChat = ReturnType<typeof useSupportChat>;
