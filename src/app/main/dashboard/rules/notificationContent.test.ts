/*
 * Checks the words, the icon and the failure mark of a notification, and the splitting of a
 * message that ends with an amount.
 */
import type { UserNotification } from '@/core/push/NotificationRepository';
import {
  getNotificationMeta,
  hasFailed,
  resolveNotificationContent,
  splitAtAmount,
} from './notificationContent';

// The first matching part of a type wins, so ConfirmTransferNotifier is found before the wider
// CryptoTransfers. An empty message gives way to the body, and an empty type ends at the last
// entry.
test.each([
  ['News', { title: 'Hello' }, 'Hello', 'Tap to view details'],
  ['Cards::Ready', { title: 'Hello', message: '', body: 'Body' }, 'Hello', 'Body'],
  ['Cards::Ready', { message: 'Message', body: 'Body' }, 'Card Notification', 'Message'],
  [
    'CryptoTransfers::ConfirmTransferNotifier',
    {},
    'Confirm Crypto Transfer',
    'A crypto transfer is pending your confirmation.',
  ],
  ['TradeStatusNotifier', undefined, 'Trade Update', 'Change in your trade status.'],
  ['', undefined, 'Notification', 'New update on your account.'],
])('%s with %j reads "%s", "%s"', (type, params, title, message) => {
  const notification: UserNotification = { id: 1, type, params };
  expect(resolveNotificationContent(notification)).toEqual({ title, message });
});

// The icon and the failure mark follow different rules. "Error in your load" changes the icon
// alone, as the mark looks for "failed" in a title; "trade_ERROR" sets the mark alone, as the
// icon's test of the slug heeds letter case.
test.each([
  ['Cards', 'Load FAILED', undefined, 'alert-circle-outline', true],
  ['Cards', 'Error in your load', undefined, 'alert-circle-outline', false],
  ['P2pTrades', 'Trade', 'trade_cancelled', 'alert-circle-outline', false],
  ['P2pTrades', 'Trade', 'trade_ERROR', 'swap-horizontal', true],
  ['Verifications', 'News', undefined, 'shield-check-outline', false],
  ['Other', 'News', undefined, 'bell-outline', false],
])('%s "%s" (%s) has the icon %s; failed: %s', (prefix, title, slug, icon, isFailed) => {
  expect(getNotificationMeta(prefix, title, slug).icon).toBe(icon);
  expect(hasFailed(title, slug)).toBe(isFailed);
});

test.each([
  ['You got a transaction for  25 USD ', { text: 'You got a transaction for ', amount: '25 USD' }],
  ['You got a transaction for 25 EUR', undefined],
  ['A transaction for 5 USD and a Transaction For 6 USD', undefined],
])('%s is split: %j', (message, parts) => {
  expect(splitAtAmount(message)).toEqual(parts);
});
