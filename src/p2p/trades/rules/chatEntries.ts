import { WEB_APP_URL } from '@/core/config/appConfig';
import type { Id } from '@/core/data/read';
import { formatTime, serverNow } from '@/core/data/serverTime';
import type { LocalFile } from '@/platform/filePicker';
import type { P2PChatMessage } from '../../data/tradeRecords';

/** A message as the chat shows it. */
export interface TradeChatEntry {
  uniqueId: string;
  id: Id;
  user_id?: Id;
  createdAt: string;
  status: 'sending' | 'sent' | 'delivered' | 'seen';
  type: 'text' | 'image';
  text?: string;
  /**
   * The path of the picture on the web app; while the picture is being sent, the address of its file on this
   * device.
   */
  attachment_url?: string;
  isUploading?: boolean;
}

const MARKUP = /<\/?[^>]+(?:>|$)/g;

export const plainText = (message: string) => message.replace(MARKUP, '').trim();

export const keyOf = ({ id, created_at }: Pick<P2PChatMessage, 'id' | 'created_at'>) =>
  `${id}-${created_at ?? ''}`;

const toEntry = (message: P2PChatMessage): TradeChatEntry => {
  const { id, user_id, created_at = '', is_read, message: text, attachment_url } = message;
  return {
    uniqueId: keyOf(message),
    id,
    user_id,
    createdAt: created_at,
    status: is_read ? 'seen' : 'delivered',
    ...(attachment_url
      ? { type: 'image', attachment_url }
      : { type: 'text', text: text === undefined ? undefined : plainText(text) }),
  };
};

/**
 * The address of a picture in the chat. It always lies on the web app: what the other side sent is used only as
 * a path.
 */
export const pictureAddress = (path = '') => `${WEB_APP_URL}/${path.replace(/^\/+/, '')}`;

const timeOf = ({ createdAt }: TradeChatEntry) => Date.parse(createdAt) || 0;

const inOrder = (entries: TradeChatEntry[]) => {
  const times = new Map(entries.map((entry) => [entry, timeOf(entry)]));
  return [...entries].sort((a, b) => (times.get(a) ?? 0) - (times.get(b) ?? 0));
};

export const toEntries = (messages: P2PChatMessage[]) => inOrder(messages.map(toEntry));

/**
 * Joins two lists of messages. One that is in both appears once: in its earlier place, with its later values.
 */
export const mergeEntries = (earlier: TradeChatEntry[], later: TradeChatEntry[]) => {
  const byKey = new Map<string, TradeChatEntry>();
  for (const entry of [...earlier, ...later]) byKey.set(entry.uniqueId, entry);
  return inOrder([...byKey.values()]);
};

/**
 * The time of a message: the time of day, "Yesterday", a weekday or a date, by the number of full days since.
 */
export const formatDateLabel = (createdAt: string, now = new Date(serverNow())): string => {
  const time = new Date(createdAt);
  const days = Math.floor((now.getTime() - time.getTime()) / 86_400_000);
  if (Number.isNaN(days)) return '';
  if (days === 0) return clockTime(createdAt);
  if (days === 1) return 'Yesterday';
  if (days < 7) return time.toLocaleDateString(undefined, { weekday: 'long' });
  const isThisYear = time.getFullYear() === now.getFullYear();
  return time.toLocaleDateString(undefined, {
    month: 'short',
    day: 'numeric',
    ...(!isThisYear && { year: 'numeric' }),
  });
};

export const clockTime = (createdAt: string): string =>
  createdAt && new Date(createdAt).toLocaleTimeString(undefined, { hour: '2-digit', minute: '2-digit' });

/** Whether a date stands above an entry. */
export const startsDay = (entry: TradeChatEntry, before: TradeChatEntry | undefined) =>
  !before || formatTime(entry.createdAt, 'YYYY-MM-DD') !== formatTime(before.createdAt, 'YYYY-MM-DD');

const NO_NAME = 'QS';

/** The initials in a person's avatar. */
export const getInitials = (name?: string): string => {
  if (!name) return NO_NAME;
  const [first = '', second] = name.trim().split(/ +/);
  const letters = second ? [...first].slice(0, 1).concat([...second].slice(0, 1)) : [...first].slice(0, 2);
  return letters.join('').toUpperCase();
};

/** A picked picture as it is sent; its name and type are taken from its address. */
export const pictureFile = (uri: string): LocalFile => {
  const name = uri.split('/').at(-1) ?? '';
  const extension = /\.(\w+)$/.exec(name)?.[1];
  return { uri, name, contentType: extension ? `image/${extension}` : 'image' };
};
