import { readableRate, transactionLines } from './transactionDetail';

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
  const order = { id: 'x', isPaymentOrder: true, category: 'Deposit', partnerKey: 'yellowcard', fee: 0 };
  expect(transactionLines(order, '', symbolFor)).toEqual([['Type', 'Deposit via yellowcard']]);
});
