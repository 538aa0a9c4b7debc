/*
 * Holds a person's notifications, their settings by kind and channel, and their device tokens. The
 * start comes from the person's given data, and later items are put into the same list. New items
 * find their place by time, which relies on a list that runs newest first; starting items keep the
 * order in which they were given.
 */
import type { NotificationSetting, UserNotification } from '@/core/push/NotificationRepository';
import { shareOfPerson, type Person } from './person';

/**
 * Each slug is joined with a channel to name a setting, as in `cards_email`.
 */
export const notificationKinds = [
  {
    slug: 'crypto_transfers',
    name: 'Transfers',
    description: 'Money that you send and receive, and transfers that wait for your confirmation.',
  },
  {
    slug: 'p2p_trades',
    name: 'P2P Trades',
    description: 'New trades, payments and messages of your trade partners.',
  },
  { slug: 'cards', name: 'Cards', description: 'Your card requests, loads and payments.' },
  { slug: 'verifications', name: 'Verification', description: 'News of your identity verification.' },
];

/** The settings of a person who has changed none. */
const usualSettings = (): NotificationSetting[] =>
  notificationKinds.flatMap(({ slug }) =>
    (['web', 'email', 'app'] as const).map((channel) => ({
      slug: `${slug}_${channel}`,
      notification_setting_slug: slug,
      notification_channel_platform: channel,
      active: channel !== 'web',
    })),
  );

interface Notifications {
  list: UserNotification[];
  settings: NotificationSetting[];
  deviceTokens: string[];
}

let lastId = 0;

/**
 * Fields of the item win over these defaults; the counter moves on even when the item brings its
 * own id.
 */
const complete = (item: Partial<UserNotification>): UserNotification => ({
  id: ++lastId,
  type: 'Verifications::Accepted',
  created_at: new Date().toISOString(),
  ...item,
});

/** A person's notifications. `notifications` and `notification_settings` of the person may set the start. */
export const notificationsOf = shareOfPerson<Notifications>((_person, given) => ({
  list: ((given.notifications as Partial<UserNotification>[] | undefined) ?? []).map(complete),
  settings: (given.notification_settings as NotificationSetting[] | undefined) ?? usualSettings(),
  deviceTokens: [],
}));

/** Adds a notification for a person, before all that are older. */
export const notify = (person: Person, item: Partial<UserNotification>) => {
  const { list } = notificationsOf(person);
  const added = complete(item);
  // ISO times in one format sort as text, so this finds the first entry that is not newer: for
  // 11:00 among 12:00 and 10:00, place 1. An entry without a time counts as oldest. With no match
  // the item goes last.
  const place = list.findIndex(({ created_at = '' }) => created_at <= added.created_at!);
  list.splice(place < 0 ? list.length : place, 0, added);
};
