import type { NotificationSetting, UserNotification } from '@/core/push/NotificationRepository';
import { shareOfPerson } from './person';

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

export const notificationsOf = shareOfPerson<Notifications>((_person, given) => ({
  list: ((given.notifications as Partial<UserNotification>[] | undefined) ?? []).map((item) => ({
    id: ++lastId,
    type: 'Verifications::Welcome',
    params: { title: 'Welcome', message: 'Your account is ready.' },
    read_at: null,
    created_at: new Date().toISOString(),
    ...item,
  })),
  settings: [],
  deviceTokens: [],
}));
