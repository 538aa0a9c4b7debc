/*
 * Checks sending money from a store: whether its dollar balance counts as known, which mistake
 * validate returns first, and how codes become a title and a text. A validation without a mistake
 * gives undefined.
 */
import { isBalanceKnown } from '@/transfers/rules/currencyLabel';
import { readStore } from '../data/storeRecords';
import { storeDollars, storeSendAlert, storeTransferStrategy, storeWithdrawalAlert } from './storeTransfers';

/**
 * The wallet's id is the number 90007, and the self-send case below gives the same id as text.
 */
const store = { id: 7, usd_wallet_balance: '100', wallet: { id: 90007 } };
test.each([
  [{}, true],
  [{ usd_wallet_balance: null }, true],
  [{ usd_wallet_balance: 'soon' }, false],
])('whether there are dollars in %j is known: %s', (told, isKnown) => {
  // A missing balance and a null one both count as known; a text that is no number does not.
  expect(isBalanceKnown(storeDollars(readStore({ id: 7, ...told }), undefined), 'USDT')).toBe(isKnown);
});

const kofi = { id: '70002', value: 'kofi@example.com' };

/**
 * Valid unless a case changes it: 10 is well within the balance of 100.
 */
const inputOf = (memo: string, amount = '10', destinationId = kofi) => ({
  form: { amount, maxAmount: 100, memo },
  meta: { destinationId },
  dashboard: storeDollars(store, undefined),
});

test.each([
  ['Two books, please!\nThanks', undefined],
  ['', undefined],
  ['Well-made', 'INVALID_DESCRIPTION'],
  ["Kofi's", 'INVALID_DESCRIPTION'],
  ['Café', 'INVALID_DESCRIPTION'],
  ['From QuimbelSARNIX', 'INVALID_DESCRIPTION'],
])('the description %j: %s', async (memo, code) =>
  expect(await storeTransferStrategy.validate(inputOf(memo))).toBe(code),
);

test('a mistake in the description is told first, a send to the store itself last', async () => {
  const itself = { id: '90007', value: 'shop' };
  // Each call removes the mistake told before it. 99 is below 100, but the fee lifts it above.
  const check = (...given: Parameters<typeof inputOf>) => storeTransferStrategy.validate(inputOf(...given));
  expect(await check('#', '', itself)).toBe('INVALID_DESCRIPTION');
  expect(await check('', '99', itself)).toBe('INSUFFICIENT_BALANCE');
  expect(await check('', '10', itself)).toBe('SELF_SEND');
});

test('what is too much is told with its fee; reasons of the server stay as they are', () => {
  // 1.99% of 99.50 is about 1.98, which makes the total 101.48.
  const form = { amount: '99.50', maxAmount: 100 };
  expect(storeSendAlert('INSUFFICIENT_BALANCE', form)).toEqual([
    'Insufficient Balance',
    'The entered amount of $99.5, including the 1.99% transaction fee, totals $101.48 which exceeds your available balance of $100.00.',
  ]);
  expect(storeSendAlert('Paused', form)).toEqual(['Transfer Error', 'Paused']);
  expect(storeWithdrawalAlert('Paused')).toEqual(['Error', 'Paused']);
});
