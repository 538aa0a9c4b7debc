/*
 * Checks the pure rules that turn a person's choices and balances into the figures, texts and
 * hand-over parameters of a withdrawal. The tests start from one shared set of facts and either
 * override single fields of it or call a rule directly with small inputs. Expected values are
 * written out as numbers and full sentences, so a change in rounding, in the order of checks or in
 * wording shows up here. Many cases sit on a boundary: the smallest amount that passes, the first
 * that fails, a fee that leaves nothing.
 */
import {
  amountOf,
  methodStepTitle,
  payoutCurrency,
  payoutPlaces,
  withdrawFigures,
  withdrawHandOver,
  type WithdrawChoice,
  type WithdrawFacts,
} from './withdrawWizard';

/**
 * A maxAmount of 0 sets no ceiling: the first test expects a limits text without a "Max" part.
 */
const covered = (country: string, currency: string, minAmount = 5, maxAmount = 0) => ({
  country,
  currencies: [{ currency, minAmount, maxAmount }],
});
/**
 * The last argument is the worth of the whole balance in dollars, not a price. 160,000 units worth
 * 100 make 1,600 units to the dollar.
 */
const holding = (symbol: string, balance: number, realizableUsdq: number) => ({
  symbol,
  tokenId: `id-${symbol}`,
  balance,
  realizableUsdq,
});

/**
 * The amounts are independent inputs: totalWithdrawable is 250 + 75 + 100 here, but it doesn't
 * follow when a test overrides the balances. There is no cashFee, so the fee of a cash withdrawal
 * is zero.
 */
const FACTS: WithdrawFacts = {
  available: { usdqAvailable: '250', holdings: [holding('NGNq', 160_000, 100)] },
  walletTokens: [
    { symbol: 'USDq', tokenId: 'id-USDq', balance: 250 },
    { symbol: 'USDC', tokenId: 'id-USDC', balance: 75 },
  ],
  totalWithdrawable: 425,
  coverage: [covered('NG', 'NGN'), covered('US', 'USD', 10, 5000), covered('KE', 'KES', 2)],
  withdrawFee: { unit: 'percent', rate: 0.003 },
  rates: { KES: 130 },
  isLoading: false,
  cashMax: 20,
};

const NIGERIA: WithdrawChoice = { method: 'bank', country: 'NG', currency: 'NGN', paySymbol: '', amount: '' };
const WALLET: WithdrawChoice = { method: 'wallet', paySymbol: '', amount: '' };

/**
 * Overrides replace whole fields and are not merged deeply: passing only usdqAvailable also
 * removes the NGNq holding.
 */
const figuresOf = (choice: WithdrawChoice, facts: Partial<WithdrawFacts> = {}) =>
  withdrawFigures(choice, { ...FACTS, ...facts });

/**
 * Takes no overrides, so the hand-over is judged by FACTS alone.
 */
const handedOver = (choice: WithdrawChoice) => withdrawHandOver(choice, figuresOf(choice));

// At 1,600 NGNq to the dollar, the minimum of 5 dollars becomes 8,000 units, and 80,000 units are
// handed over as 50.00 dollars. The parameter min stays in dollars, while sourceLabel keeps the
// amount in local units.
test('local money is limited, offered and handed over by what it is worth', () => {
  const { amount, bankMinimum } = figuresOf(NIGERIA);
  expect(bankMinimum).toBe('Minimum 8,000 NGN');
  expect(amount?.limitsText).toBe('Min 8,000.00 NGNq · Balance 160,000.00 NGNq');
  expect(amount?.chips.map(({ units }) => units)).toEqual([8000, 40_000, 80_000, 120_000, 160_000]);
  expect(handedOver({ ...NIGERIA, amount: '80000' })).toEqual({
    route: 'AgentWithdrawBank',
    params: {
      amount: '50.00',
      country: 'NG',
      currency: 'NGN',
      min: 5,
      sourceTokenId: 'id-NGNq',
      sourceLabel: '80,000.00 NGNq',
    },
  });
});

// For a token that isn't local, the typed text itself is passed on, without a trailing dot and
// without reformatting: "25.50" keeps its zero.
test.each([
  ['25.', '25'],
  ['25.5', '25.5'],
  ['25.50', '25.50'],
])('%s dollars are handed over as %s', (typed, amount) => {
  expect(handedOver({ ...WALLET, amount: typed })?.params).toEqual({
    amount,
    tokenId: 'id-USDq',
    symbol: 'USDq',
  });
  // USDq pays here, so neither sourceTokenId nor sourceLabel may appear among the parameters.
  expect(handedOver({ ...NIGERIA, country: 'US', currency: 'USD', amount: typed })?.params).toEqual({
    amount,
    country: 'US',
    currency: 'USD',
    min: 10,
  });
});

// The minimum is first rounded up to whole cents, then converted: 1.005 becomes 1.01 dollars,
// which at 600 units to the dollar makes 606. Rows without an expected number only check that the
// computed minimum is accepted when it is entered.
test.each([
  [777, 1.295, 1, 600.01],
  [777, 1.295, 1.005, 606],
  [160_000, 100, 5, 8000],
  [160_000, 100, 5.005, 8016],
  [12_400, 95.03, 2, undefined],
  [987_654_321.12, 61_234.57, 33.33, undefined],
  [300, 403.7, 4.999, undefined],
  [1e9, 3.1e5, 0.01, undefined],
])('of %p units worth %p dollars, the minimum of %p dollars is enough', (balance, usd, min, expected) => {
  const facts = {
    available: { holdings: [holding('NGNq', balance, usd)] },
    coverage: [covered('NG', 'NGN', min)],
  };
  const minUnits = figuresOf(NIGERIA, facts).amount!.minUnits;
  if (expected) expect(minUnits).toBe(expected);
  // Sends the minimum through the text form of the field, so that two decimals must be enough to
  // carry it.
  const withMinimum = figuresOf({ ...NIGERIA, amount: amountOf(minUnits) }, facts);
  expect(withMinimum.amount).toMatchObject({ issue: undefined, units: minUnits });
  expect(withMinimum.isAmountComplete).toBe(true);
});

// Ten NGNq are worth 0.00625 dollars.
test('an amount worth less than a cent is below the minimum', () => {
  const { amount, isAmountComplete } = figuresOf({ ...NIGERIA, amount: '10' });
  expect(amount?.issueText).toBe('Below the 8,000.00 NGNq minimum.');
  expect(isAmountComplete).toBe(false);
  // Even with a minimum of zero the amount stays incomplete, because isReady also asks for a worth
  // above zero.
  const free = figuresOf({ ...NIGERIA, amount: '10' }, { coverage: [covered('NG', 'NGN', 0)] });
  expect(free.isAmountComplete).toBe(false);
});

// With a flat fee of 1, an amount of 1 leaves nothing, and 1.01 leaves a cent. The balance of
// 273.925 is cut down to 273.92, so 273.93 is already too much.
test.each([
  ['1', 'eaten_up'],
  ['1.01', undefined],
  ['273.92', undefined],
  ['273.93', 'over_balance'],
])('of 273.925 dollars, %s with a fee of one: %s', (typed, issue) => {
  const facts: Partial<WithdrawFacts> = {
    available: { usdqAvailable: '273.925' },
    withdrawFee: { unit: 'flat', value: 1 },
  };
  const { amount, isAmountComplete } = figuresOf({ ...WALLET, amount: typed }, facts);
  expect(amount).toMatchObject({ issue, limitsText: 'Min 1.00 USDq · Balance 273.92 USDq' });
  expect(isAmountComplete).toBe(!issue);
});

test('cash leaves room for its fee where "Max" chooses, and takes what is typed', () => {
  const choice: WithdrawChoice = { method: 'cash', paySymbol: '', amount: '20' };
  const { amount } = figuresOf(choice, { available: { usdqAvailable: 20 } });
  // Without a fee rule, 20 / 1.003 = 19.9401, cut to 19.94. The typed 20 is still accepted, as the
  // next line shows.
  expect(amount?.chips.at(-1)?.units).toBe(19.94);
  expect(amount?.issue).toBeUndefined();
  expect(amount?.breakdown.fee).toBe('-0.00 USDq');
  expect(handedOver(choice)).toBeUndefined();
});

// Each row changes NIGERIA in one respect. France is missing from the coverage, and Kenya is
// covered but no KESq is held.
test.each<[string, Partial<WithdrawChoice>, string]>([
  ['nothing chosen', { method: undefined }, 'Choose a method'],
  ['a wallet', { method: 'wallet' }, 'Continue'],
  ['no country', { country: undefined, currency: undefined }, 'Choose your country'],
  ['no payout there', { country: 'FR', currency: undefined }, 'Choose another method'],
  ['another currency than is paid there', { currency: undefined }, 'Choose a currency'],
  ['none of its token', { country: 'KE', currency: 'KES' }, 'Swap first to continue'],
  ['all there', {}, 'Continue'],
])('with %s the first step says what is missing', (_case, fields, title) => {
  const choice = { ...NIGERIA, ...fields };
  const figures = figuresOf(choice);
  expect(methodStepTitle(choice, figures)).toBe(title);
  // Ties the title to the state of the button: it may say "Continue" only when the step is
  // complete.
  expect(figures.isMethodComplete).toBe(title === 'Continue');
});

// No KESq is held, so no token gives a price and the rate table is used: 2 dollars * 130 = 260
// KES. Without a rate the text falls back to dollars.
test('the minimum of money that one does not hold is told by the rates, or in dollars', () => {
  const kenya = { ...NIGERIA, country: 'KE', currency: 'KES' };
  expect(figuresOf(kenya).bankMinimum).toBe('Minimum 260 KES');
  expect(figuresOf(kenya, { rates: {} }).bankMinimum).toBe('Minimum 2 USD');
});

// The USDC in the wallet is removed too, as it would count towards the wallet method. Bank stays
// open because the coverage minimums of single countries play no part in this check.
test('a method is blocked only once the balance is known to be too small', () => {
  const poor = { available: { usdqAvailable: '0.5' }, walletTokens: [], totalWithdrawable: 0.5 };
  expect(figuresOf(WALLET, poor).blocked).toEqual({
    wallet: 'Not available: you have $0.50 in USDq and USDC, the minimum is $1.00.',
    bank: undefined,
    cash: 'Not available: you have $0.50 in USDq and local tokens, the minimum is $16.00.',
  });
  expect(figuresOf(WALLET, { ...poor, isLoading: true }).blocked.wallet).toBeUndefined();
});

// A swap target needs another balance to swap from. In the fourth row USDC is still in the wallet
// tokens but no longer among the holdings, so it doesn't count. A bank payout in dollars has no
// target at all.
test.each<[WithdrawChoice, WithdrawFacts['available'], string | undefined]>([
  [{ ...WALLET, paySymbol: 'USDC' }, FACTS.available, 'USDC'],
  [{ ...WALLET, paySymbol: 'USDC' }, { usdqAvailable: 0 }, undefined],
  [WALLET, FACTS.available, 'USDq'],
  [WALLET, { usdqAvailable: 250 }, undefined],
  [NIGERIA, FACTS.available, 'NGNq'],
  [{ ...NIGERIA, country: 'US', currency: 'USD' }, FACTS.available, undefined],
])('%j with %j could withdraw more of %s after a swap', (choice, available, target) =>
  expect(figuresOf(choice, { available }).swapTarget).toBe(target),
);

// Covered countries list only what is paid there, so Kenya loses KES; countries without coverage,
// such as Nigeria here, keep their own currency.
test('every country can be chosen, and is paid in what the partner pays there', () => {
  const places = payoutPlaces([covered('FR', 'EUR'), covered('KE', 'USD')]);
  const keys = places.map(({ key }) => key);
  expect(keys).toEqual(expect.arrayContaining(['FR:EUR', 'KE:USD', 'NG:NGN']));
  expect(keys).not.toContain('KE:KES');
  expect(keys[0]).toBe('AF:AFN');
  // The key is left empty because payoutCurrency reads only the country and the currency.
  const [kenya, shillings] = ['USD', 'KES'].map((currency) => ({ key: '', country: 'KE', currency }));
  const coverage = [covered('KE', 'USD')];
  expect(payoutCurrency(coverage, kenya!)).toBe('USD');
  expect(payoutCurrency(coverage, shillings!)).toBeUndefined();
  // With an empty coverage list nothing can be ruled out, so the choice is kept.
  expect(payoutCurrency([], shillings!)).toBe('KES');
});
