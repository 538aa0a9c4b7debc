/*
 * Checks how ledger rows and payment orders become one history: which rows are dropped, how the
 * rest are sorted, titled, labelled and signed, and how filters narrow them. The helpers row and
 * order fill in the same defaults each time, and a case overrides only what it is about. Two plain
 * rows therefore stand for the same movement until a field sets them apart.
 */
import type { AgentTransaction } from '../data/records/history';
import type { PaymentOrder } from '../data/records/payments';
import {
  buildHistory,
  explorerUrl,
  formatSwapSpent,
  formatTransactionAmount,
  hasExplorerLink,
  statusLabel,
  statusTone,
  transactionTitle,
} from './history';
import { filterHistory, historyFilterOptions, NO_HISTORY_FILTER } from './historyFilter';

// Jest lifts this call above the imports, so the history rules load with these values. Deposits
// from 0.0.1 are expected to be dropped, and links to the explorer to lead to mainnet.
jest.mock('@/core/config/appConfig', () => ({
  MASTER_WALLET_ID: '0.0.1',
  AGENTS_CHAIN_ID: 295,
  HEDERA_EXPLORER_URL: 'https://explorer.test',
}));

/**
 * Times are made in UTC, so the cases do not depend on the time zone of the machine.
 */
const at = (minute: number, second = 0) => new Date(Date.UTC(2026, 0, 1, 0, minute, second)).toISOString();

/**
 * Rows get different ids unless a case sets them, which matters where a time cannot be read: the
 * id then tells whether two rows are the same.
 */
let lastId = 0;
const row = (fields: Partial<AgentTransaction> = {}): AgentTransaction => ({
  id: `row-${++lastId}`,
  category: 'Deposit',
  amount: '5',
  tokenId: 't',
  direction: 'incoming',
  createdAt: at(0),
  ...fields,
});
const order = (fields: Partial<PaymentOrder> = {}): PaymentOrder => ({
  id: 'order',
  direction: 'on_ramp',
  status: 'processing',
  createdAt: at(9),
  ...fields,
});

/**
 * Tells for each row, in the order given, whether it was kept. The comparison is by identity, so
 * buildHistory must hand on the very objects it was given; a copy would count as dropped.
 */
const kept = (rows: AgentTransaction[]) => {
  const history = buildHistory(rows, []);
  return rows.map((each) => history.includes(each));
};

// Of two equal movements in one minute the newer stays: the row at 1:05 goes, the one at 1:50 is
// kept, while rows at minutes 1 and 2 both stay. A newer fee row displaces the deposit with the
// same key and is not shown either, so neither is left. Words such as "Swap" or "Platform Fee"
// behind the prefix of a user's transfer do not hide the row.
test.each<[string, AgentTransaction[], boolean[]]>([
  [
    'the same movement twice in a minute',
    [row({ createdAt: at(1, 5) }), row({ createdAt: at(1, 50) })],
    [false, true],
  ],
  [
    'the same without a time',
    [
      row({ id: 'a', createdAt: undefined }),
      row({ id: 'b', createdAt: 'soon' }),
      row({ id: 'a', createdAt: '' }),
    ],
    [true, true, false],
  ],
  ['the same a minute later', [row({ createdAt: at(1) }), row({ createdAt: at(2) })], [true, true]],
  [
    'a newer fee row with the same key',
    [row(), row({ createdAt: at(0, 9), memo: 'Platform Fee: 1' })],
    [false, false],
  ],
  [
    'a deposit of the operator',
    [row({ fromAccountId: '0.0.1' }), row({ amount: '6', fromAccountId: '0.0.2' })],
    [false, true],
  ],
  ['bookkeeping', [row({ category: 'Other' })], [false]],
  [
    'the leg of a swap',
    [row({ type: 'transfer', memo: 'Swap USDq' }), row({ amount: '7', type: 'transfer', memo: 'Swapped' })],
    [false, true],
  ],
  [
    'a note of the user',
    [
      row({ type: 'transfer', memo: 'Internal Transfer - Swap for tickets' }),
      row({ amount: '7', memo: 'Wallet Transfer - Platform Fee: refund' }),
    ],
    [true, true],
  ],
])('%s', (_name, rows, expected) => expect(kept(rows)).toEqual(expected));

test('orders stand among the ledger rows by their time', () => {
  const ledger = [row({ createdAt: at(3) }), row({ createdAt: at(9), amount: '1' })];
  const history = buildHistory(ledger, [
    order({ fiatAmount: 20 }),
    order({ id: 'bare', createdAt: at(1), partnerKey: 'p' }),
  ]);
  // Newest first; at minute 9 the ledger row stands before the order. An order without amounts
  // reads "0", and the memo names a partner only where there is a partnerKey.
  expect(history.map(({ amount, tokenId, memo }) => [amount, tokenId, memo])).toEqual([
    ['1', 't', undefined],
    [20, 'USDq', 'Bank transfer'],
    ['5', 't', undefined],
    ['0', 'USDq', 'Bank transfer via p'],
  ]);
});

const swap = row({
  metadata: { swapDetails: { fromTokenId: 'a', fromAmount: '2', toTokenId: 'b', toAmount: 1234.5 } },
});

// A memo, sender or receiver of a transfer outweighs the category Deposit, but a payment order
// stays a Deposit even with a sender.
test.each<[Partial<AgentTransaction>, string | undefined]>([
  [{ memo: 'Internal Transfer - x', direction: 'outgoing' }, 'Sent Transfer'],
  [{ memo: 'Internal Transfer - x' }, 'Received Transfer'],
  [{ direction: 'outgoing', receiver: {} }, 'Sent Transfer'],
  [{ sender: {}, isPaymentOrder: true }, 'Deposit'],
  [{ type: 'settlement' }, 'Settlement Payout'],
  [{ isSettlement: true, direction: 'outgoing' }, 'Settlement Deduction'],
  [{ category: undefined }, undefined],
])('%j is titled %s', (fields, title) => expect(transactionTitle(row(fields))).toBe(title));

// Label and tone are judged apart: a row without a status reads Unknown and still has the tone
// success. The status "constructor" is a name that plain objects inherit, and it must be treated
// like any unknown status.
test.each<[Partial<AgentTransaction>, string, string]>([
  [{ isPaymentOrder: true, status: 'processing' }, 'Pending bank clearing', 'pending'],
  [{ status: 'processing' }, 'Processing', 'pending'],
  [{ status: 'awaiting_user' }, 'Awaiting user', 'pending'],
  [{ status: 'FAILED' }, 'Failed', 'failed'],
  [{ isSettlement: true }, 'Success', 'success'],
  [{}, 'Unknown', 'success'],
  [{ isPaymentOrder: true, status: 'constructor' }, 'Constructor', 'success'],
])('%j reads %s in the tone %s', (fields, label, tone) => {
  expect([statusLabel(row(fields)), statusTone(fields.status)]).toEqual([label, tone]);
});

test('amounts carry their sign, and a swap both sides', () => {
  expect(formatTransactionAmount(row({ amount: '1234.5' }), 'USDq')).toBe('+1,234.500 USDq');
  expect(formatTransactionAmount(row({ amount: 0.1, direction: 'outgoing' }), 'USDC')).toBe('-0.100 USDC');
  // A minus that is already in the amount is not doubled by the one for an outgoing row.
  expect(formatTransactionAmount(row({ amount: '-18.5', direction: 'outgoing' }), 'USDq')).toBe(
    '-18.500 USDq',
  );
  expect(formatTransactionAmount(row({ amount: -5, direction: 'constructor' }), '')).toBe('-5.000');
  expect(formatTransactionAmount(row({ amount: undefined }), 'USDq')).toBe('—');
  // A swap shows the side received, with the symbol of its own token in place of the "x" passed
  // in; formatSwapSpent gives the other side, or null for a row that is no swap.
  expect(formatTransactionAmount(swap, 'x', (id) => id)).toBe('+1,234.500 b');
  expect([formatSwapSpent(swap, (id) => id), formatSwapSpent(row(), (id) => id)]).toEqual(['-2.000 a', null]);
});

// The crypto amount comes first, with its token. Without it the fiat amount keeps its own
// currency, so 1285.54 KES never reads as USDC; USD is shown as USDq.
test.each<[string, Partial<PaymentOrder>]>([
  ['+9.785 USDC', { fiatAmount: 1285.54, fiatCurrency: 'KES', cryptoAmount: '9.785', cryptoToken: 'USDC' }],
  ['+1,285.540 KES', { fiatAmount: 1285.54, fiatCurrency: 'KES', cryptoToken: 'USDC' }],
  ['+100.000 USDq', { fiatAmount: 100, fiatCurrency: 'USD' }],
  ['+0.000 USDC', { fiatCurrency: 'KES', cryptoToken: 'USDC' }],
])('an order reads %s: %j', (text, fields) => {
  const [shown] = buildHistory([], [order(fields)]);
  expect(formatTransactionAmount(shown!, shown!.tokenId!)).toBe(text);
});

test('links to the explorer', () => {
  expect(explorerUrl('0.0.5005@1700000000.000000001')).toBe(
    'https://explorer.test/mainnet/transaction/0.0.5005-1700000000.000000001',
  );
  // Slashes, "?" and "#" are encoded, so the whole id stays one segment of the path.
  expect(explorerUrl('../../evil?x=1#')).toBe(
    'https://explorer.test/mainnet/transaction/..%2F..%2Fevil%3Fx%3D1%23',
  );
  const [bare, hashed] = [order(), order({ transactionHash: '0xab' })].map(
    (each) => buildHistory([], [each])[0]!,
  );
  expect([bare!, hashed!, row()].map(hasExplorerLink)).toEqual([false, true, false]);
});

test('the history is narrowed by kind, token and time', () => {
  // Exactly seven days after the rows, to test the edge: the period 7d still finds two rows here
  // and none a millisecond later. The row with the time "soon" is counted without a period but
  // falls outside of 7d.
  const now = Date.parse(at(0)) + 7 * 86_400_000;
  const rows = [row(), row({ createdAt: at(0), tokenId: 'z', sender: {} }), row({ createdAt: 'soon' })];
  expect(historyFilterOptions(rows, (id) => id)).toEqual({
    types: ['Deposit', 'Received Transfer'],
    symbols: ['t', 'z'],
  });
  const count = (change: object, time = now) =>
    filterHistory(rows, { ...NO_HISTORY_FILTER, ...change }, (id) => id, time).length;
  expect([
    count({}),
    count({ type: 'Deposit' }),
    count({ symbol: 'z' }),
    count({ period: '7d' }),
    count({ period: '7d' }, now + 1),
  ]).toEqual([3, 2, 1, 2, 0]);
});
