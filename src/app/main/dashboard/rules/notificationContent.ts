import type MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import type { ComponentProps } from 'react';
import type { UserNotification } from '@/core/push/NotificationRepository';

/** The texts for notifications that bring none of their own, by a part of their type. */
const USUAL_WORDS = [
  ['ConfirmTransferNotifier', 'Confirm Crypto Transfer', 'A crypto transfer is pending your confirmation.'],
  ['Trade', 'Trade Update', 'Change in your trade status.'],
  ['CryptoTransfers', 'Crypto Transfer', 'Update on your crypto transaction.'],
  ['Verifications', 'Identity Verification', 'Update on your verification status.'],
  ['Cards', 'Card Notification', 'Update regarding your card.'],
  ['', 'Notification', 'New update on your account.'],
] as const;

export const resolveNotificationContent = ({ type, params }: UserNotification) => {
  const message = params?.message || params?.body;
  if (params?.title) return { title: params.title, message: message || 'Tap to view details' };
  const [, title, usualMessage] = USUAL_WORDS.find(([part]) => type.includes(part))!;
  return { title, message: message || usualMessage };
};

/** What a notification is about: its type up to the first "::". */
export const typePrefix = ({ type }: UserNotification) => type.split('::')[0]!;

interface NotificationMeta {
  icon: ComponentProps<typeof MaterialCommunityIcons>['name'];
  badgeColor: string;
  iconColor: string;
}

const FAILURE: NotificationMeta = {
  icon: 'alert-circle-outline',
  badgeColor: '#FEE2E2',
  iconColor: '#EF4444',
};

const LOOKS: [string, NotificationMeta][] = [
  ['Verification', { icon: 'shield-check-outline', badgeColor: '#FEF3C7', iconColor: '#D97706' }],
  ['Trade', { icon: 'swap-horizontal', badgeColor: '#EDE9FE', iconColor: '#7C3AED' }],
  ['Crypto', { icon: 'currency-usd', badgeColor: '#D1FAE5', iconColor: '#059669' }],
  ['Card', { icon: 'credit-card-outline', badgeColor: '#DBEAFE', iconColor: '#2563EB' }],
  ['', { icon: 'bell-outline', badgeColor: '#E0E7FF', iconColor: '#4F46E5' }],
];

/** The icon of a notification, with its colours. */
export const getNotificationMeta = (prefix: string, title: string, slug = ''): NotificationMeta =>
  /failed|error/i.test(title) || /error|cancelled/.test(slug)
    ? FAILURE
    : LOOKS.find(([part]) => prefix.includes(part))![1];

/**
 * Whether the row is marked as a failure. A cancelled transaction has the icon of a failure, but did not fail.
 */
export const hasFailed = (title: string, slug = '') => /failed/i.test(title) || /error/i.test(slug);

/** Takes apart a message that ends with the amount of a transaction. */
export const splitAtAmount = (message: string): { text: string; amount: string } | undefined => {
  if (!message.includes('transaction for') || !message.includes('USD')) return undefined;
  const [text, amount, ...more] = message.split(/transaction for\s+/i);
  return amount === undefined || more.length > 0
    ? undefined
    : { text: `${text}transaction for `, amount: amount.trim() };
};
