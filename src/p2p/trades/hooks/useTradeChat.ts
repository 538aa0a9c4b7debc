import { useEffect, useEffectEvent, useState } from 'react';
import { createStore, useStore } from 'zustand';
import { useAuth } from '@/core/auth/useAuth';
import { isRow, noAnswer } from '@/core/data/read';
import { getErrorPipeline } from '@/core/errors/errorPipeline';
import { report } from '@/core/errors/reported';
import { pause } from '@/core/flow/pause';
import { isPendingFailure } from '@/core/flow/pendingFailure';
import { appendFile } from '@/platform/forms';
import { p2pApi } from '../../data/p2pApi';
import { isSameId, type Id } from '../../data/readers';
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

/**
 * After which waits to look for a message whose request failed. A gateway that gave up can still pass it on;
 * after another fault of the server it is there at once or never.
 */
const looksAfter = (failure: unknown): number[] => {
  if (isPendingFailure(failure)) return [0, 2000, 3000];
  const { status = 0 } = getErrorPipeline().normalize(failure);
  return status >= 400 && status < 500 ? [] : [0];
};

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
  const confirmed = new Set<string>();
  // Answers overtake each other: `asked` counts the requests, `applied` is the latest one that is shown.
  let asked = 0;
  let applied = 0;

  const read = async () => {
    const number = ++asked;
    const { status, data } = await p2pApi.getChatMessages(tradeId);
    if (status !== 200) throw noAnswer();
    return { number, entries: toEntries(data) };
  };

  /** Reads the chat and adds the messages that are new. */
  const fetchHistory = async () => {
    try {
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
   * Sends something, and answers whether it has arrived, also when its answer was lost. `isIt` knows it among the
   * user's own entries.
   */
  const arrives = async (
    request: () => Promise<unknown>,
    isIt: (entry: TradeChatEntry) => boolean,
    userId: Id | undefined,
  ): Promise<boolean> => {
    const before = new Set(get().entries.map(({ uniqueId }) => uniqueId));
    try {
      const answer = await request();
      if (isRow(answer)) confirmed.add(keyOf(readChatMessage(answer)));
      return true;
    } catch (failure) {
      report('Message send error:', failure);
      for (const ms of looksAfter(failure)) {
        await pause(ms);
        await fetchHistory();
        const own = get().entries.filter(
          ({ user_id, isUploading }) => !isUploading && isSameId(user_id, userId),
        );
        const isNew = ({ uniqueId }: TradeChatEntry) => !before.has(uniqueId) && !confirmed.has(uniqueId);
        if (own.some((entry) => isNew(entry) && isIt(entry))) return true;
      }
      return false;
    }
  };

  /** Answers whether the message has gone out. */
  const send = async (message: string, userId: Id | undefined): Promise<boolean> => {
    const isSent = await arrives(
      () => p2pApi.sendMessage(tradeId, { message }),
      ({ text }) => text === plainText(message),
      userId,
    );
    if (isSent) reload().catch((failure) => report('The chat could not be read after a message:', failure));
    return isSent;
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
      createdAt: new Date().toISOString(),
      type: 'image',
      status: 'sending',
      attachment_url: uri,
      isUploading: true,
    };
    const form = new FormData();
    await appendFile(form, 'file', pictureFile(uri));
    set({ entries: [...get().entries, temporary] });
    const upload = async () => settle(temporary, await p2pApi.uploadChatAttachment(tradeId, form));
    const isSent = await arrives(upload, ({ type }) => type === 'image', userId);
    set({ entries: get().entries.filter((entry) => entry !== temporary) });
    if (!isSent) throw new Error('The picture has not arrived');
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
