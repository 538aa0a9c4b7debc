/*
 * Checks the name, symbol and decimals of currency codes, among them an empty and a malformed one,
 * and the fallback where Intl.DisplayNames cannot be made.
 */
import { currencyDecimals, currencyName, currencySymbol } from './currencyNames';

test.each([
  ['USDC', 'USD Coin, from a crypto wallet', undefined, 2],
  ['USD', 'US Dollar', '$', 2],
  ['NGN', 'Nigerian Naira', '₦', 2],
  ['JPY', 'Japanese Yen', '¥', 0],
  ['KWD', 'Kuwaiti Dinar', undefined, 3],
  ['', '', undefined, 2],
  ['no code', 'no code', undefined, 2],
])('the currency "%s" is told', (code, name, symbol, decimals) => {
  expect([currencyName(code), currencySymbol(code), currencyDecimals(code)]).toEqual([
    name,
    symbol,
    decimals,
  ]);
});

test('a phone without names of currencies is asked for them once', () => {
  const missing = jest.spyOn(Intl, 'DisplayNames').mockImplementation(() => {
    throw new TypeError('not there');
  });
  // The module remembers whether DisplayNames could be made, so only a freshly loaded copy meets
  // the failing constructor; its second call must not try again.
  jest.isolateModules(() => {
    const fresh = require('./currencyNames') as typeof import('./currencyNames');
    expect(fresh.currencyName('GHS')).toBe('Ghana Cedi');
    expect(fresh.currencyName('XXZ')).toBe('XXZ');
  });
  expect(missing).toHaveBeenCalledTimes(1);
  missing.mockRestore();
});
