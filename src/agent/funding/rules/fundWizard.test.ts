/*
 * Checks the rules of the deposit wizard: its steps, what survives a change of country, and the
 * texts about limits, costs and earlier choices. The cases build on a Kenyan row that offers both
 * bank and cash, and replace only the fields that matter to them. Two helpers lay such fields over
 * the empty choices and return a new object on each call, so no case changes the input of another.
 */
import type { FundRow } from './fundRows';
import {
  amountLimits,
  chooseRow,
  costRows,
  fundChips,
  fundSteps,
  isStepComplete,
  methodHint,
  NOTHING_CHOSEN,
  paymentPlace,
  type FundChoices,
} from './fundWizard';

const row = (fields: Partial<FundRow> = {}): FundRow => ({
  key: 'KE-KES',
  iso2: 'KE',
  name: 'Kenya',
  currency: 'KES',
  currencyName: 'Kenyan Shilling',
  isUsdc: false,
  walletOnly: false,
  bankRoute: 'yellowcard',
  cashIn: true,
  ...fields,
});

/**
 * Only the named fields are replaced: the key stays KE-KES in all four rows, and WALLET_ONLY keeps
 * KES, so they cannot be told apart by key.
 */
const DOLLARS = row({ iso2: 'US', name: 'United States', currency: 'USD', bankRoute: 'owlpay' });
const WALLET_ONLY = row({ name: 'France', bankRoute: undefined, cashIn: false, walletOnly: true });
const CASH_ONLY = row({ name: 'Germany', bankRoute: undefined });
const BANK_ONLY = row({ name: 'Nigeria', currency: 'NGN', cashIn: false });

const chosen = (fields: Partial<FundChoices>): FundChoices => ({ ...NOTHING_CHOSEN, row: row(), ...fields });
/**
 * Later fields win, so bank({ way: 'cash' }) gives a cash payment in spite of the helper's name.
 */
const bank = (fields: Partial<FundChoices> = {}) => chosen({ method: 'direct', way: 'bank', ...fields });

// The typed '0.' is not yet an amount above zero and leaves its step open. The network counts as
// complete from the start, as one is preset; review and deposit do not become complete.
test.each([
  [{}, 'country method amount review', 'country'],
  [{ method: 'direct' }, 'country method amount review', 'country'],
  [{ method: 'direct', way: 'bank', amount: '0.' }, 'country method amount review', 'country method'],
  [{ method: 'direct', way: 'bank', amount: '0.5' }, 'country method amount review', 'country method amount'],
  [{ method: 'direct', way: 'cash' }, 'country method review', 'country method'],
  [{ method: 'wallet' }, 'country method network deposit', 'country method network'],
] as const)('with %j the steps are "%s", of which "%s" are complete', (fields, steps, complete) => {
  const choices = chosen(fields);
  const keys = fundSteps(choices).map(({ key }) => key);
  expect(keys.join(' ')).toBe(steps);
  expect(keys.filter((key) => isStepComplete(key, choices)).join(' ')).toBe(complete);
});

test.each([
  ['a wallet alone is chosen at once', bank(), WALLET_ONLY, { method: 'wallet', way: undefined }],
  ['a wallet is left where there is more', chosen({ method: 'wallet' }), row(), { method: undefined }],
  ['a bank that is not there', bank(), CASH_ONLY, { method: 'direct', way: undefined }],
  ['a bank that is there too', bank(), BANK_ONLY, { method: 'direct', way: 'bank' }],
  ['a counter that is not there', bank({ way: 'cash' }), BANK_ONLY, { method: 'direct', way: undefined }],
  ['a counter that is there too', bank({ way: 'cash' }), CASH_ONLY, { method: 'direct', way: 'cash' }],
])('another country: %s', (_case, before, next, expected) => {
  // An amount and a network other than the preset are put in first, so that a cleared amount and a
  // kept network can be told from the starting values.
  const after = chooseRow({ ...before, amount: '100', network: 'stellar' }, next);
  expect(after).toMatchObject({ row: next, amount: '', network: 'stellar', ...expected });
});

test.each([
  [row(), 'You can pay by local bank or mobile money, in cash, or from a crypto wallet.'],
  [BANK_ONLY, 'You can pay by local bank or mobile money or from a crypto wallet.'],
  [CASH_ONLY, 'You can pay in cash or from a crypto wallet.'],
  [WALLET_ONLY, 'You can pay from a crypto wallet.'],
])('the ways to pay are told: %#', (given, hint) => {
  expect(methodHint(given)).toBe(hint);
});

// The rate case sets value to 9 and rate to 0.01 so that they disagree: 1000 × 0.01 gives the
// $10.00, which shows that the rate is used. Without a rule a fee of $0.30 still applies.
test.each([
  [
    'dollars, flat fee',
    { row: DOLLARS, amount: '100' },
    { unit: 'flat', value: 1.5 },
    '$100.00 $1.50 $101.50',
  ],
  [
    'dollars, rate',
    { row: DOLLARS, amount: '1000' },
    { unit: 'percent', value: 9, rate: 0.01 },
    '$1,000.00 $10.00 $1,010.00',
  ],
  ['dollars, no rule', { row: DOLLARS, amount: '100' }, undefined, '$100.00 $0.30 $100.30'],
  ['other money', { amount: '1500.5' }, undefined, '1,500.5 KES Shown in the next step'],
  ['cash', { way: 'cash', amount: '5' }, undefined, 'Shown in the next step'],
] as const)('the review tells the costs: %s', (_case, fields, fee, told) => {
  const values = costRows(bank(fields), fee).map(({ value }) => value);
  expect(values.join(' ')).toBe(told);
});

test('limits are told for dollars only', () => {
  const limits = { min: 10 };
  expect(amountLimits(bank({ row: { ...DOLLARS, ...limits } }))).toBe('Min: $10.00 • Max: $0.00');
  expect(amountLimits(bank({ row: DOLLARS }))).toBeUndefined();
  // The same minimum on a row in KES tells nothing, because the currency is checked as well as the
  // limits.
  expect(amountLimits(bank({ row: row(limits) }))).toBeUndefined();
});

// A chip shows only when its step lies before the index. The method is step 1 and shows from index
// 2 on; the network is step 2 and needs index 3.
test.each([
  ['the first step', bank(), 0, ''],
  ['the way is open', chosen({ method: 'direct' }), 2, 'Kenya · KES'],
  ['the amount is being typed', bank({ amount: '5' }), 2, 'Kenya · KES | Local bank / mobile money'],
  ['the review', bank({ amount: '5' }), 3, 'Kenya · KES | Local bank / mobile money | 5 KES'],
  ['the review of cash', bank({ way: 'cash' }), 2, 'Kenya · KES | Cash'],
  ['the network', chosen({ method: 'wallet' }), 2, 'Kenya · KES | External wallet'],
  ['the address', chosen({ method: 'wallet' }), 3, 'Kenya · KES | External wallet | Hedera'],
])('the choices so far on %s', (_case, choices, index, chips) => {
  const labels = fundChips(choices, index).map(({ label }) => label);
  expect(labels.join(' | ')).toBe(chips);
});

test('a payment is made where the country has a place for it', () => {
  expect(paymentPlace(bank())).toBe('yellowcard');
  expect(paymentPlace(bank({ row: row({ bankRoute: 'choice' }) }))).toBe('choice');
  expect(paymentPlace(bank({ way: 'cash' }))).toBe('cash');
  // A direct payment without a way has no place yet, although the row has a bank route.
  expect(paymentPlace(chosen({ method: 'direct' }))).toBeUndefined();
});
