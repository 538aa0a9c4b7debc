import { useEffect, useState } from 'react';
import { createStore, useStore } from 'zustand';
import { supportApi } from '../data/supportApi';
import { SupportError } from '../data/SupportError';
import type { SupportConversation, SupportMessage } from '../data/supportRecords';
import {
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
  TYPING_PING_MS,
  unavailableReason,
  type ChatUnavailableReason,
  type SupportChatState,
} from '../rules/supportChat';

interface Thread {
  /** None until the first message of a new chat has gone out. */
  conversationId: string | null;
  messages: SupportMessage[];
  /** What was said before the conversation, and stays in sight. */
  earlier: SupportMessage[];
  state: SupportChatState | null;
  awaitingSince: number | null;
  timedOut: boolean;
}

interface Chat extends Thread {
  loading: boolean;
  sending: boolean;
  conversations: SupportConversation[];
  historyLoading: boolean;
}

const NEW_THREAD: Thread = {
  conversationId: null,
  messages: [],
  earlier: [],
  state: null,
  awaitingSince: null,
  timedOut: false,
};

type TellUnavailable = (reason: ChatUnavailableReason) => void;

const placeholderFor = (conversationId: string | null, message: string, keys: string[]): SupportMessage => ({
  id: placeholderId(Date.now()),
  conversationId: conversationId ?? '',
  sender: 'CUSTOMER',
  message: message || '(Sent an image)',
  attachments: keys.map((_key, index) => ({ index, contentType: 'image/*' })),
  createdAt: new Date().toISOString(),
});

const createSupportChat = () => {
  const store = createStore<Chat>(() => ({
    ...NEW_THREAD,
    loading: true,
    sending: false,
    conversations: [],
    historyLoading: false,
  }));
  const { getState: get, setState: set } = store;
  let tellUnavailable: TellUnavailable | undefined;
  let lastTypingPing = 0;
  /** Tells one new chat from the next, as long as neither has an id. */
  let newChat = {};

  const threadKey = () => get().conversationId ?? newChat;

  /** Hands over to the e-mail form where there is no chat to be had; answers whether it did. */
  const leaveIfUnavailable = (failure: unknown) => {
    const status = failure instanceof SupportError ? failure.status : undefined;
    if (!isUnavailable(status)) return false;
    tellUnavailable?.(unavailableReason(status));
    return true;
  };

  const open = (conversation: SupportConversation) => {
    const { conversationId, messages } = get();
    // The list may be older than the thread that is open already.
    const held = conversationId === conversation.conversationId ? messages : [];
    set({
      ...NEW_THREAD,
      conversationId: conversation.conversationId,
      messages: mergeMessages(held, conversation.messages),
      state: stateOf(conversation),
    });
  };

  const startNew = (keepEarlier = false) => {
    const { earlier, messages } = get();
    newChat = {};
    set({ ...NEW_THREAD, earlier: keepEarlier ? [...earlier, ...messages] : [] });
  };

  const loadHistory = async () => {
    set({ historyLoading: true });
    try {
      const conversations = await supportApi.listConversations();
      set({ conversations });
      return conversations;
    } catch (failure) {
      if (leaveIfUnavailable(failure)) return null;
      throw failure;
    } finally {
      set({ historyLoading: false });
    }
  };

  const start = async () => {
    try {
      const recent = conversationToReopen((await loadHistory()) ?? []);
      if (recent) open(recent);
    } catch {
      tellUnavailable?.('offline');
    }
    set({ loading: false });
  };

  const poll = async () => {
    const { conversationId, messages } = get();
    if (!conversationId) return;
    const since = messages.filter((message) => !isPlaceholder(message)).at(-1)?.id;
    try {
      const answer = await supportApi.poll(conversationId, since);
      if (!answer || get().conversationId !== conversationId) return;
      const held = get();
      const known = new Set(held.messages.map(({ id }) => id));
      // The answer to an earlier question may be repeated while the next one waits.
      const hasReply = answer.messages.some((message) => !isFromUser(message) && !known.has(message.id));
      const hasLeft = answer.handler === 'EMAIL' || answer.handler === 'CLOSED';
      set({
        state: stateOf(answer) ?? held.state,
        ...(answer.messages.length > 0 && {
          messages: mergeMessages(
            held.messages.filter((message) => !isPlaceholder(message)),
            answer.messages,
          ),
        }),
        ...((hasReply || hasLeft) && { awaitingSince: null, timedOut: false }),
      });
    } catch (failure) {
      // After any other failure the next poll tries again.
      leaveIfUnavailable(failure);
    }
  };

  const send = async (text: string, attachmentKeys: string[]) => {
    const { conversationId, state, sending } = get();
    const message = cleanMessage(text);
    if (sending || (!message && attachmentKeys.length === 0)) return false;
    const thread = threadKey();
    const placeholder = placeholderFor(conversationId, message, attachmentKeys);
    const withoutPlaceholder = () => get().messages.filter(({ id }) => id !== placeholder.id);
    set({ sending: true, timedOut: false, messages: [...get().messages, placeholder] });
    try {
      const answer = await supportApi.send({
        ...(conversationId && { conversationId }),
        message,
        ...(attachmentKeys.length > 0 && { attachmentKeys }),
      });
      if (!answer) throw new SupportError('');
      // A new chat may have been opened from the list before its answer came.
      if (threadKey() === thread || get().conversationId === answer.conversationId) {
        set({
          conversationId: answer.conversationId,
          messages: mergeMessages(withoutPlaceholder(), [answer.message]),
          state: get().state ?? { handler: 'AI', canReply: true },
          ...(state?.handler !== 'AGENT' && { awaitingSince: Date.now() }),
        });
      }
      return true;
    } catch (failure) {
      set({ messages: withoutPlaceholder() });
      const { status, replyToEmail } = failure instanceof SupportError ? failure : {};
      if (status === 409) {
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
    /** Whether the wait goes on; one that has lasted too long ends here. */
    stillWaits: () => {
      const { state, awaitingSince } = get();
      if (isWaitOver(state, awaitingSince)) set({ awaitingSince: null, timedOut: true });
      return shouldPoll(get().state, get().awaitingSince);
    },
    /** Tells the screen when there is no chat to be had, until it has closed. */
    listen: (tell: TellUnavailable) => {
      tellUnavailable = tell;
      return () => {
        tellUnavailable = undefined;
      };
    },
  };
};

/** The live chat with support: one conversation at a time, kept no longer than its screen. */
export const useSupportChat = (onUnavailable: TellUnavailable) => {
  const [engine] = useState(createSupportChat);
  const { awaitingSince, ...chat } = useStore(engine.store);
  const { conversationId, state, messages } = chat;

  useEffect(() => engine.listen(onUnavailable), [engine, onUnavailable]);
  useEffect(() => void engine.start(), [engine]);

  // Each answer starts it afresh, so that a slow line is not asked faster than it answers.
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
  };
};

export type SupportChat = ReturnType<typeof useSupportChat>;
