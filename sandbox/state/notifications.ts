import type { NotificationSetting, UserNotification } from '@/core/push/NotificationRepository';
import { shareOfPerson, type Person } from './person';

export const notificationKinds = [
  { slug: 'transfers', name: 'Transfers', description: 'Money that you send and receive' },
  { slug: 'p2p_trades', name: 'P2P trades', description: 'News of your trades' },
  { slug: 'cards', name: 'Cards', description: 'Your cards and their loads' },
  { slug: 'security', name: 'Security', description: 'Sign-ins and changes to your account' },
];

interface Notifications {
  list: UserNotification[];
  settings: NotificationSetting[];
  deviceTokens: string[];
}

let lastId = 0;

const complete = (item: Partial<UserNotification>): UserNotification => ({
  id: ++lastId,
  type: 'Verifications::Welcome',
  params: { title: 'Welcome', message: 'Your account is ready.' },
  read_at: null,
  created_at: new Date().toISOString(),
  ...item,
});

export const notificationsOf = shareOfPerson<Notifications>((_person, given) => ({
  list: ((given.notifications as Partial<UserNotification>[] | undefined) ?? []).map(complete),
  settings: [],
  deviceTokens: [],
}));

/** Tells a person something new. */
export const notify = (person: Person, item: Partial<UserNotification>) =>
  notificationsOf(person).list.unshift(complete(item));
