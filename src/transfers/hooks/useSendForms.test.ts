/*
 * Checks the dollar form and the crypto form without any server: a wallet goes in, and typed or
 * slid amounts come back with their figures and an error. Both forms work out the error anew on
 * each render from the amount and the current balance, so several tests change the wallet after
 * typing. An untouched form shows no error, and an unknown balance refuses no amount for being too
 * large.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useSendCryptoForm, useSendUSDForm } from './useSendForms';

const walletOf = (available_balances: Record<string, number>, rate_alternate_currency_usd?: number) => ({
  wallet_balances: { available_balances },
  rate_alternate_currency_usd,
});

type UsdForm = ReturnType<typeof useSendUSDForm>;

test.each<[string, number | undefined, (form: UsdForm) => void, Partial<UsdForm>]>([
  [
    'an amount',
    1500,
    (form) => form.handleAmountChange('25'),
    { amount: '25', alternateAmount: '37500.00', sliderValue: 25, error: '' },
  ],
  [
    'an amount without a rate',
    undefined,
    (form) => form.handleAmountChange('7'),
    { alternateAmount: '7.00' },
  ],
  [
    'nothing',
    1500,
    (form) => form.handleAmountChange('0'),
    { amount: '0', alternateAmount: '', error: 'INVALID_AMOUNT' },
  ],
  [
    'the other currency',
    1500,
    (form) => form.handleAlternateChange('10'),
    { amount: '0.01', alternateAmount: '10', error: '' },
  ],
  [
    'an emptied other field',
    1500,
    (form) => form.handleAlternateChange(''),
    { amount: '', error: 'INVALID_AMOUNT', sliderValue: 0 },
  ],
  [
    'everything',
    2,
    (form) => form.handleSliderChange(100),
    { amount: '100.00', alternateAmount: '200.00', error: 'INSUFFICIENT_BALANCE' },
  ],
  ['no share', 2, (form) => form.handleSliderChange(0), { amount: '0.00', alternateAmount: '0.00' }],
])('dollars: %s', (_case, rate, change, figures) => {
  const wallet = walletOf({ USDT: 100 }, rate);
  const { result } = renderHook(() => useSendUSDForm(wallet));
  act(() => change(result.current));
  expect(result.current).toMatchObject(figures);
});

test('all forms take the digits and the point of a text, and none with two points', () => {
  const wallet = walletOf({ USDT: 5000 });
  const { result } = renderHook(() => [useSendUSDForm(wallet), useSendCryptoForm(wallet, '(USDT)')] as const);
  for (const text of ['1,250.5', '1.2.3']) {
    act(() => result.current.forEach((form) => form.handleAmountChange(text)));
    // The comma is dropped from the first text. The second has two points and is ignored, so the
    // amount before it stays.
    expect(result.current.map(({ amount }) => amount)).toEqual(['1250.5', '1250.5']);
  }
  for (const text of ['12a', '1.2.3']) act(() => result.current[0].handleAlternateChange(text));
  expect(result.current[0].alternateAmount).toBe('12');
});

test('crypto: the slider stays where a refused amount found it, and takes a share', () => {
  const wallet = walletOf({ VLTRN: 0.7 });
  const { result } = renderHook(() => useSendCryptoForm(wallet, '0.70000000 (VLTRN)'));
  act(() => result.current.handleAmountChange('0.35'));
  expect(result.current).toMatchObject({ amount: '0.35', sliderValue: 50, error: '' });
  // 0.35 of 0.7 put the slider at 50. A refused amount is kept as typed, but the slider does not
  // follow it.
  act(() => result.current.handleAmountChange('9'));
  expect(result.current).toMatchObject({ sliderValue: 50, error: 'Amount exceeds available balance' });
  act(() => result.current.handleAmountChange(''));
  expect(result.current.error).toBe('Please enter a valid amount');
  act(() => result.current.handleSliderChange(15));
  expect(result.current).toMatchObject({ amount: '0.10', error: '' });
});

// Shares are cut to two decimals, not rounded: 10.13 would exceed a balance of 10.129 and be
// refused. The 0.29 case guards against floating point, where 0.29 * 100 comes out just below 29
// and plain cutting would give 0.28.
test.each([
  [10.129, '10.12'],
  [0.29, '0.29'],
  [999999999.999999, '999999999.99'],
])('crypto: everything of %p is %s, which can be sent', (USDT, amount) => {
  const wallet = walletOf({ USDT });
  const { result } = renderHook(() => useSendCryptoForm(wallet, '(USDT)'));
  act(() => result.current.handleSliderChange(100));
  expect(result.current).toMatchObject({ amount, error: '' });
});

test('an amount is judged by the balance as it stands', () => {
  const { result, rerender } = renderHook(
    ({ USDT }: { USDT?: number }) => {
      const wallet = USDT === undefined ? undefined : walletOf({ USDT });
      return [useSendUSDForm(wallet), useSendCryptoForm(wallet, '(USDT)')] as const;
    },
    { initialProps: { USDT: 0 } as { USDT?: number } },
  );
  const errors = () => result.current.map(({ error }) => error);
  // A balance of 0 is known, yet there is no error until something is entered.
  expect(errors()).toEqual(['', '']);
  act(() => result.current.forEach((form) => form.handleAmountChange('5')));
  expect(errors()).toEqual(['INSUFFICIENT_BALANCE', 'Amount exceeds available balance']);
  // As long as it is not known, nothing is too much.
  for (const USDT of [10, undefined]) {
    // Nothing is typed again here, so the errors can only vanish because they are derived from the
    // new balance.
    rerender({ USDT });
    expect(errors()).toEqual(['', '']);
  }
});

test('no sum is too much for a balance that could not be read', () => {
  // The currency is listed but has no figure, which must count as unknown and not as 0.
  const wallet = { wallet_balances: { available_balances: { USDT: undefined } } };
  const { result } = renderHook(
    () => [useSendUSDForm(wallet), useSendCryptoForm(wallet, '— (USDT)')] as const,
  );
  act(() => result.current.forEach((form) => form.handleAmountChange('5')));
  for (const form of result.current) expect(form).toMatchObject({ error: '', isBalanceKnown: false });
});

test('dollars hold when the other currency becomes known after them', () => {
  const { result, rerender } = renderHook(
    ({ wallet }: { wallet?: object }) => useSendUSDForm(wallet as Parameters<typeof useSendUSDForm>[0]),
    { initialProps: {} },
  );
  const kenyan = { ...walletOf({ USDT: 500 }, 129.2), alternate_currency: 'KES' };
  // No wallet is there yet, so the rate is 1 and this stands for 100 dollars.
  act(() => result.current.handleAlternateChange('100'));
  rerender({ wallet: kenyan });
  // The currency changed from none to KES, so the other amount is recalculated from the dollars:
  // 100 * 129.2 = 12920.00.
  expect(result.current).toMatchObject({ amount: '100.00', alternateAmount: '12920.00', error: '' });
  act(() => result.current.handleAlternateChange('1292'));
  expect(result.current).toMatchObject({ amount: '10.00', alternateAmount: '1292' });
});

test('a memo belongs to the address that it came with', () => {
  const { result } = renderHook(() => useSendCryptoForm(undefined, ''));
  // Both setters run before the next render. The memo is still tied to the new address, since it
  // takes the address from the pending state.
  act(() => {
    result.current.setAddress('0xsaved');
    result.current.setMemo('77 ');
  });
  expect(result.current).toMatchObject({ address: '0xsaved', memo: '77' });
  act(() => result.current.setAddress('0xother'));
  expect(result.current.memo).toBe('');
  // The memo was only hidden while another address was set, not erased, so it returns with its
  // own.
  act(() => result.current.setAddress('0xsaved'));
  expect(result.current.memo).toBe('77');
});
