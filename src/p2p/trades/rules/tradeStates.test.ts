/*
 * Checks what `tradeState` allows and shows for seven statuses, each for buyer and seller, with
 * and without a dispute. `read` packs a state into one line of text, so that a row of the table
 * covers the badge, countdown, warning, chat, support and actions at once.
 */
import { tradeState } from './tradeStates';

/**
 * The order here is the order of the actions in each expected line. An action that is not listed
 * is never asked about, so a new one has to be added to be checked.
 */
const ACTIONS = ['pay', 'cancel', 'confirmReceipt', 'release', 'dispute', 'review'] as const;

/**
 * The user counts as the taker of the offer unless a case says otherwise; the last test relies on
 * passing false.
 */
const read = (status: string, isBuyer: boolean, isDisputed: boolean, isTaker = true) => {
  const { badge, countdown, warning, isChatDisabled, support, can } = tradeState({
    status,
    isBuyer,
    isDisputed,
    isTaker,
  });
  // A missing countdown or warning becomes "-", while a missing badge leaves its place empty, as
  // in the rows for `payment_completed`. Without any action the line ends in "| ".
  return [
    badge,
    countdown ?? '-',
    warning ?? '-',
    isChatDisabled ? 'view only' : 'chat',
    support ? 'support' : '-',
    ACTIONS.filter(can).join(' '),
  ].join(' | ');
};

const buyer = true;
const seller = false;

// A dispute closes the chat and takes away `pay` and `dispute`, but a buyer can still cancel and a
// seller can still confirm the receipt. A completed trade reads the same with and without one.
test.each([
  ['pending_payment', buyer, false, 'Trade Started | payment | general | chat | - | pay cancel'],
  ['pending_payment', seller, false, 'Trade Started | payment | general | chat | - | confirmReceipt'],
  ['pending_payment', buyer, true, 'Trade Disputed | payment | dispute | view only | - | cancel'],
  ['pending_payment', seller, true, 'Trade Disputed | payment | dispute | view only | - | confirmReceipt'],
  ['payment_paid', buyer, false, 'Trade Paid | dispute | general | chat | - | cancel dispute'],
  [
    'payment_paid',
    seller,
    false,
    'Trade Paid | dispute | general | chat | - | confirmReceipt release dispute',
  ],
  ['payment_paid', buyer, true, 'Trade Disputed | dispute | dispute | view only | - | cancel'],
  [
    'payment_paid',
    seller,
    true,
    'Trade Disputed | dispute | dispute | view only | - | confirmReceipt release',
  ],
  ['payment_accepted', buyer, false, 'Trade Accepted | - | - | chat | - | review'],
  ['payment_accepted', seller, false, 'Trade Accepted | - | - | chat | - | review'],
  ['payment_accepted', buyer, true, 'Trade Disputed | - | dispute | view only | - | review'],
  ['payment_accepted', seller, true, 'Trade Disputed | - | dispute | view only | - | review'],
  ['completed', buyer, false, 'Trade Completed | - | - | view only | - | review'],
  ['completed', seller, false, 'Trade Completed | - | - | view only | - | review'],
  ['completed', buyer, true, 'Trade Completed | - | - | view only | - | review'],
  ['completed', seller, true, 'Trade Completed | - | - | view only | - | review'],
  ['cancelled', buyer, false, ' Trade Cancelled | - | general | chat | support | '],
  ['cancelled', seller, false, ' Trade Cancelled | - | general | chat | support | '],
  ['cancelled', buyer, true, 'Trade Disputed | - | dispute | view only | support | '],
  ['cancelled', seller, true, 'Trade Disputed | - | dispute | view only | support | '],
  ['expired', buyer, false, 'Trade Expired | - | - | chat | support | '],
  ['expired', seller, false, 'Trade Expired | - | - | chat | support | '],
  ['expired', buyer, true, 'Trade Disputed | - | dispute | view only | support | '],
  ['expired', seller, true, 'Trade Disputed | - | dispute | view only | support | '],
  ['payment_completed', buyer, false, ' | - | general | chat | - | '],
  ['payment_completed', seller, false, ' | - | general | chat | - | '],
  ['payment_completed', buyer, true, 'Trade Disputed | - | dispute | view only | - | '],
  ['payment_completed', seller, true, 'Trade Disputed | - | dispute | view only | - | '],
])('%s, buyer %s, disputed %s', (status, isBuyer, isDisputed, shown) => {
  expect(read(status, isBuyer, isDisputed)).toBe(shown);
});

test('only who took the offer reviews', () => {
  // Nothing follows the last separator, so no action is left; for a taker the same state ends in
  // "review".
  expect(read('completed', buyer, false, false)).toMatch(/\| $/);
});
