/*
 * Checks the checkout's rules on names, prices, payment methods and outcomes as plain function
 * calls, with no screen or server. The price cases send one choice through both `reviewPrice` and
 * `totalText`, so the breakdown and the written total are checked against the same input. `QUOTE`
 * is shared by the price, method and shortfall tests, and changing its numbers shifts their
 * expected values.
 */
import type { AgentQuote } from '@/agent/core/data/records/agents';
import {
  canPay,
  type CheckoutMethod,
  displayName,
  missingUsdq,
  purchaseOutcome,
  reviewPrice,
  totalText,
} from './checkoutChoice';

const QUOTE: AgentQuote = {
  priceUsd: '9.95',
  balanceOption: { totalUsd: 9.95, usdqBalance: '5', available: true },
  usdcOption: { totalUsd: '10.05', feeUsd: '0.10' },
};

test.each([
  ['custom', 'zoe', 'Agent-zoe', '@Agent-zoe'],
  ['custom', 'zoe', null, '@Agent-zoe'],
  ['custom', '', null, '@Agent-yourname'],
  ['premium', '', 'Agent-Atlas', '@Atlas'],
  ['premium', '', null, '@pick-a-name'],
] as const)('a %s name typed as "%s" and picked as %s reads %s', (tier, nameInput, name, text) =>
  expect(displayName({ tier, nameInput, name })).toBe(text),
);

/**
 * The two fees add up to 0.3. With no `totalUsd` of its own, this rail costs 9.95 + 0.3 = 10.25.
 */
const RAIL = { paymentMethod: 'CARD', harborFeeUsd: '0.2', platformFeeUsd: 0.1 };
const LOCAL = { ready: true, quote: { currency: 'KES', priceLocal: 1285.5 } };

// The rail's own total wins over the sum: 10.3 is kept although price and fee make 10.25.
test.each<[string, CheckoutMethod, AgentQuote | null, object, number, number, string]>([
  ['no price yet', 'usdc', null, {}, 0, 9.95, '$9.95'],
  ['the balance', 'balance', QUOTE, {}, 0, 9.95, '$9.95'],
  ['USDC', 'usdc', QUOTE, {}, 0.1, 10.05, '$10.05'],
  ['no rail yet', 'local', QUOTE, LOCAL, 0, 9.95, '$9.95'],
  [
    'a rail with its total',
    'local',
    QUOTE,
    { ...LOCAL, rail: { ...RAIL, totalUsd: '10.3' } },
    0.3,
    10.3,
    '$10.30',
  ],
  ['a rail in local money', 'local', QUOTE, { ...LOCAL, rail: RAIL }, 0.3, 10.25, '1,285.50 KES'],
])('%s makes its own total', (_case, method, quote, fiat, fee, total, text) => {
  const choice = { tier: 'custom' as const, quote, method, fiat: { ready: false, ...fiat } };
  const price = reviewPrice(choice);
  // The fee is compared with a tolerance because sums such as 0.1 + 0.2 are not exact in binary;
  // the total must match exactly.
  expect(price.fee).toBeCloseTo(fee);
  expect(price.total).toBe(total);
  expect(totalText(choice)).toBe(text);
});

test('a way to pay is open when the price offers it', () => {
  const isOpen = (method: CheckoutMethod, quote: AgentQuote | null) =>
    canPay({ tier: 'custom', method, quote, fiat: { ready: true } });
  const methods: CheckoutMethod[] = ['balance', 'usdc', 'local'];
  expect(methods.map((method) => isOpen(method, QUOTE))).toEqual([true, true, true]);
  // An empty quote still leaves local payment open, since that method asks for `fiat.ready` and a
  // quote that isn't null.
  expect(methods.map((method) => isOpen(method, {}))).toEqual([false, false, true]);
  expect(methods.map((method) => isOpen(method, null))).toEqual([false, false, false]);
  expect(isOpen('balance', { balanceOption: { available: false } })).toBe(false);
});

// The balance is 5 USDq, and a gap has to exceed 0.004 to count: 5.004 leaves nothing missing,
// 5.005 leaves 0.005.
test.each([
  [5, 0],
  [5.004, 0],
  [5.005, 0.005],
  [9.95, 4.95],
])('a total of %d leaves %d to other tokens', (total, missing) =>
  expect(missingUsdq(total, QUOTE)).toBe(missing),
);

// A status outranks the name, so a failed purchase stays failed even when the answer names an
// agent. A name without a status counts as done.
test.each([
  [{ status: 'completed' }, 'done'],
  [{ vanityName: 'Agent-zoe' }, 'done'],
  [{ status: 'paid' }, 'done'],
  [{ status: 'FAILED', vanityName: 'Agent-zoe' }, 'failed'],
  [{}, undefined],
])('the answer %j leaves a purchase %s', (answer, outcome) => expect(purchaseOutcome(answer)).toBe(outcome));
