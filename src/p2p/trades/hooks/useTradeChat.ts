import { replaceEqualDeep } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useState } from 'react';
import { createStore, useStore } from 'zustand';
import { useAuth } from '@/core/auth/useAuth';
import { isRow, noAnswer, type Id } from '@/core/data/read';
import { serverNow } from '@/core/data/serverTime';
import { report } from '@/core/errors/reported';
import { findNew, sendOnce } from '@/core/flow/sendOnce';
import { appendFile } from '@/platform/forms';
import { p2pApi } from '../../data/p2pApi';
import { isSameId } from '../../data/readers';
import { readChatMessage, type P2PChatMessage } from '../../data/tradeRecords';
import {
  keyOf,
  mergeEntries,
  pictureFile,
  plainText,
  toEntries,
  type TradeChatEntry,
} from '../rules/chatEntries';
import { listenToTradeChat } from '../data/tradeChannel';

const POLL_MS = 10_000;

interface Chat {
  entries: TradeChatEntry[];
  isLoading: boolean;
  /** Whether the chat could not be read so far. */
  hasFailed: boolean;
}

const createTradeChat = (tradeId: Id) => {
  const store = createStore<Chat>(() => ({ entries: [], isLoading: true, hasFailed: false }));
  const { getState: get, setState: set } = store;
  /** The keys of messages that a regular read or an upload has brought: no later read adds them again. */
  const seenKeys = new Set<string>();
  /** Messages that the server has confirmed, whether or not the list has them yet. */
  const confirmed: P2PChatMessage[] = [];
  // Answers overtake each other: `asked` counts the requests, `applied` is the latest one that is shown.
  let asked = 0;
  let applied = 0;

  const read = async () => {
    const number = ++asked;
    const { status, data } = await p2pApi.getChatMessages(tradeId);
    if (status !== 200) throw noAnswer();
    // A message that has not changed stays the same object, and is not drawn again.
    const held = new Map(get().entries.map((entry) => [entry.uniqueId, entry]));
    const entries = toEntries(data).map((entry) => replaceEqualDeep(held.get(entry.uniqueId), entry));
    return { number, entries };
  };

  /** Reads the chat and adds the messages that are new. */
  const addNew = async () => {
    const { number, entries } = await read();
    const added = entries.filter(({ uniqueId }) => !seenKeys.has(uniqueId));
    if (added.length > 0) {
      const held = get().entries;
      const isLatest = number > applied;
      set({ entries: isLatest ? mergeEntries(held, added) : mergeEntries(added, held) });
      for (const { uniqueId } of added) seenKeys.add(uniqueId);
    }
    applied = Math.max(applied, number);
    set({ hasFailed: false });
  };

  const fetchHistory = async () => {
    try {
      await addNew();
    } catch (failure) {
      report('Error fetching chat history:', failure);
      if (applied === 0) set({ hasFailed: true });
    }
    set({ isLoading: false });
  };

  /** Reads the chat and replaces the whole list with it; pictures that are still being uploaded stay. */
  const reload = async () => {
    const { number, entries } = await read();
    if (number < applied) return;
    applied = number;
    set({ entries: [...entries, ...get().entries.filter(({ isUploading }) => isUploading)] });
  };

  const follow = async () => {
    try {
      await reload();
    } catch (failure) {
      report('Error processing incoming message:', failure);
    }
  };

  /**
   * Sends something, and throws only when it has not arrived. `isIt` knows it among the user's own entries, of which
   * those that were there before do not count.
   */
  const deliver = (
    request: () => Promise<unknown>,
    isIt: (entry: TradeChatEntry) => boolean,
    userId: Id | undefined,
  ) => {
    const before = applied > 0 ? [...get().entries, ...confirmed] : undefined;
    return sendOnce<unknown>({
      send: async () => {
        const answer = await request();
        if (isRow(answer)) confirmed.push(readChatMessage(answer));
      },
      find: async () => {
        await addNew();
        const isOwn = (entry: TradeChatEntry) => !entry.isUploading && isSameId(entry.user_id, userId);
        return findNew(get().entries.filter(isOwn), before, isIt);
      },
    });
  };

  /** Waits until the list is as new as this moment, whichever read brings it there. */
  const catchUp = async () => {
    const number = asked + 1;
    let stopListening = () => {};
    const isShown = new Promise<void>((resolve) => {
      stopListening = store.subscribe(() => applied >= number && resolve());
    });
    const reading = reload()
      .catch(reload)
      .catch((failure) => report('The chat could not be read after a message:', failure));
    await Promise.race([isShown, reading]);
    stopListening();
  };

  /** Sends a message, and waits until the list shows it. */
  const send = async (message: string, userId: Id | undefined): Promise<void> => {
    const isIt = ({ text }: TradeChatEntry) => text === plainText(message);
    const found = await deliver(() => p2pApi.sendMessage(tradeId, { message }), isIt, userId);
    const caughtUp = catchUp();
    if (!found) await caughtUp;
  };

  const settle = (temporary: TradeChatEntry, created: P2PChatMessage) => {
    const key = keyOf(created);
    const { entries } = get();
    // The answer to an earlier read of the chat does not have the picture yet: it no longer counts.
    applied = ++asked;
    if (!created.attachment_url || entries.some(({ uniqueId }) => uniqueId === key)) {
      set({ entries: entries.filter((entry) => entry !== temporary) });
      return;
    }
    seenKeys.add(key);
    const { id, attachment_url } = created;
    const settled = { ...temporary, id, attachment_url, status: 'sent', isUploading: false } as const;
    set({ entries: entries.map((entry) => (entry === temporary ? settled : entry)) });
  };

  /** Shows a picture while it is sent; a failure takes it away again and is thrown on. */
  const sendPicture = async (uri: string, userId: Id | undefined) => {
    const id = `temp-${Date.now()}`;
    const temporary: TradeChatEntry = {
      uniqueId: id,
      id,
      user_id: userId,
      createdAt: new Date(serverNow()).toISOString(),
      type: 'image',
      status: 'sending',
      attachment_url: uri,
      isUploading: true,
    };
    const form = new FormData();
    await appendFile(form, 'file', pictureFile(uri));
    set({ entries: [...get().entries, temporary] });
    const upload = async () => settle(temporary, await p2pApi.uploadChatAttachment(tradeId, form));
    try {
      await deliver(upload, ({ type }) => type === 'image', userId);
    } finally {
      set({ entries: get().entries.filter((entry) => entry !== temporary) });
    }
    await fetchHistory();
  };

  return { store, fetchHistory, follow, send, sendPicture };
};

/** The chat of a trade as long as its screen is open: polled, and read anew whenever the live channel has news. */
export const useTradeChat = (tradeId: Id, onFollowed: () => void) => {
  const { user, tokens } = useAuth();
  const [chat] = useState(() => createTradeChat(tradeId));
  const { entries, isLoading, hasFailed } = useStore(chat.store);
  const accessToken = tokens?.accessToken;
  const tellFollowed = useEffectEvent(onFollowed);

  useEffect(() => {
    void chat.fetchHistory();
    const timer = setInterval(() => void chat.fetchHistory(), POLL_MS);
    return () => clearInterval(timer);
  }, [chat]);

  useEffect(() => {
    if (!accessToken) return undefined;
    return listenToTradeChat(tradeId, accessToken, () => void chat.follow().then(() => tellFollowed()));
  }, [chat, tradeId, accessToken]);

  return {
    entries,
    isLoading,
    hasFailed,
    retry: () => void chat.fetchHistory(),
    isOwn: ({ user_id }: TradeChatEntry) => isSameId(user_id, user?.id),
    send: (message: string) => chat.send(message, user?.id),
    sendPicture: (uri: string) => chat.sendPicture(uri, user?.id),
  };
};
