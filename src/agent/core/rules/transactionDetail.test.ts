/*
 * Checks the rate text and the lines of a movement's card, with a small lookup from token ids to
 * symbols. A line goes missing when its value is empty, so the cases set the number 0 against the
 * text '0'.
 */
import { readableRate, transactionLines } from './transactionDetail';

// Jest lifts this mock above the imports, so 0.0.1 is the master wallet when the module loads.
jest.mock('@/core/config/appConfig', () => ({ MASTER_WALLET_ID: '0.0.1' }));

const symbolFor = (id: string) => ({ '0.0.5': 'USDq', '0.0.6': 'KESq' })[id] ?? id;

test.each([
  ['1 0.0.5 = 1.000123456 0.0.6', '1 USDq = 1.00012 KESq'],
  ['about one', 'about one'],
])('the rate %s reads %s', (rate, text) => expect(readableRate(rate, symbolFor)).toBe(text));

test('a line shows only what there is; the text 0 is something', () => {
  const lines = transactionLines(
    { id: 'x', fee: '0', fromAccountId: '0.0.1', toAccountId: '', fiatAmount: 0, category: 'Deposit' },
    'USDq',
    symbolFor,
  );
  expect(lines).toEqual([
    ['Type', 'Deposit'],
    ['Token', 'USDq'],
    ['From', 'QuimbelSarnix'],
    ['Fee', '0 USDq'],
  ]);
  // Here the fee is the number 0 and the symbol is empty, so both lines drop out.
  const order = { id: 'x', isPaymentOrder: true, category: 'Deposit', partnerKey: 'yellowcard', fee: 0 };
  expect(transactionLines(order, '', symbolFor)).toEqual([['Type', 'Deposit via yellowcard']]);
});

test('the fee of a swap is in the token that was paid', () => {
  // The symbol passed in is USDq, but the fee must follow the source leg, KESq.
  const swapDetails = { fromTokenId: '0.0.6', fromAmount: 100_000, toTokenId: '0.0.5', toAmount: 770 };
  const lines = transactionLines({ id: 'x', fee: 500, metadata: { swapDetails } }, 'USDq', symbolFor);
  expect(lines).toContainEqual(['Fee', '500 KESq']);
});
