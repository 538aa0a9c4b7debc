/*
 * Pins down the rules of buying a name: what may be typed, what it costs by each way to pay, which
 * amounts are sent, and what a failure tells the buyer. Failures are built by `refused`, for an
 * answer from the server, and `cut`, for a lost connection.
 */
import { NormalizedError } from '@/core/errors/NormalizedError';
import { HttpFailure } from '@/core/http/HttpFailure';
import {
  balancePrice,
  confirmBalanceError,
  confirmUsdcError,
  exactUsdc,
  hasFee,
  isValidAgentName,
  nameCheckProblem,
  nameSuggestions,
  planSelections,
  polygonUnavailable,
  quoteError,
  sanitizeAgentName,
  startError,
  usdcPrice,
  usdqShort,
} from './agentCheckoutRules';

const letters = (count: number) => 'a'.repeat(count);

// The prefix is removed once and only at the very start. A leading space therefore protects it: '
// Agent-x' keeps its prefix and the space becomes a dash.
test.each([
  [' my shop!', '-my-shop'],
  ['AGENT-Bob_1', 'Bob1'],
  [' Agent-x', '-Agent-x'],
  ['Agent-Agent-x', 'Agent-x'],
  [letters(45), letters(40)],
])('%j is typed as %s', (typed, name) => expect(sanitizeAgentName(typed)).toBe(name));

test.each([
  ['', false],
  ['-', true],
  ['a b', false],
  [letters(40), true],
  [letters(41), false],
])('whether %j is a name', (name, isValid) => expect(isValidAgentName(name)).toBe(isValid));

// Dashes at the end are dropped first, and if nothing is left the fixed names are offered. Forty
// letters are cut to 36, so that the longest ending, '-bot', just reaches the limit of 40.
test.each([
  ['---', ['shop-bot', 'trader-01', 'studio-ai']],
  ['Bob--', ['Bob-ai', 'Bob-bot', 'Bob-01']],
  [letters(40), ['-ai', '-bot', '-01'].map((end) => letters(36) + end)],
])('suggestions for %j', (typed, names) => expect(nameSuggestions(typed)).toEqual(names));

test('a name that is held, refused or gone says so', () => {
  expect(nameCheckProblem({ available: true })).toBeNull();
  expect(nameCheckProblem({ heldForCheckout: true, reason: 'x' })).toMatch(/^Someone is buying/);
  expect(nameCheckProblem({ reason: 'Not allowed' })).toBe('Not allowed');
  // An empty reason counts as none.
  expect(nameCheckProblem({ reason: '' })).toBe('That name is already taken.');
});

test('prices by the way to pay', () => {
  const quote = { priceUsd: '9.95', usdcOption: { totalUsd: '10.05', feeUsd: '0.10' } };
  expect(usdcPrice(quote)).toEqual({ price: 9.95, fee: 0.1, total: 10.05 });
  expect(balancePrice(quote)).toEqual({ price: 9.95, fee: 0, total: 9.95 });
  // A total below the price would give a fee of -0.95, which is raised to 0.
  expect(balancePrice({ priceUsd: 9.95, balanceOption: { totalUsd: 9 } }).fee).toBe(0);
  // The fee has to be exactly 0.1, which plain floating-point subtraction of 9.95 from 10.05 does
  // not give.
  expect(balancePrice({ priceUsd: 9.95, balanceOption: { totalUsd: 10.05 } }).fee).toBe(0.1);
  // Half a cent is the least fee that counts.
  expect([0.0049, 0.005].map((fee) => hasFee({ price: 1, fee, total: 1 }))).toEqual([false, true]);
  // Without a balance option nothing is said to be short; with one, only an explicit `true` counts
  // as enough.
  expect([{}, { balanceOption: {} }, { balanceOption: { sufficient: true } }].map(usdqShort)).toEqual([
    false,
    true,
    false,
  ]);
});

test('amounts that are sent are exact', () => {
  expect([9.95, undefined].map(exactUsdc)).toEqual(['9.950000', '0.000000']);
  const legs = [3.456, 1.005, '7'].map((toUsdq) => ({
    fromTokenId: '0.0.1',
    fromToken: 'NGNq',
    fromAmount: 1,
    toUsdq,
  }));
  // 1.005 is stored as slightly less, so the number's own `toFixed(2)` would give '1.00'.
  expect(planSelections({ legs }).map(({ usdqAmount }) => usdqAmount)).toEqual(['3.46', '1.01', '7.00']);
});

const refused = (status: number, data?: unknown, message = 'Own words') =>
  new NormalizedError({
    code: 'X',
    message,
    status,
    original: new HttpFailure('', { response: { data, status, statusText: '', headers: {} } }),
  });
/**
 * It has neither a status nor an answer, so the payment may have gone through.
 */
const cut = new NormalizedError({ code: 'NETWORK_ERROR', message: 'No connection' });

// The confirmation of a balance payment prefers `error` to `message`, the other texts prefer
// `message`. Statuses 409 at the start and 429 at the confirmation have fixed words, whatever the
// server says.
test.each([
  [quoteError, refused(409, { message: 'Reserved' }), 'Reserved'],
  [quoteError, refused(400, { error: 'name_unavailable' }), 'This name is reserved or taken. Pick another.'],
  [quoteError, refused(500, {}, ''), "Couldn't price this name. Please try again."],
  [startError, refused(409, { message: 'x' }), /pending order/],
  [startError, refused(400, { error: 'No such name' }), 'No such name'],
  [confirmBalanceError, refused(429, { message: 'x' }), /^Too many attempts/],
  [confirmBalanceError, refused(400, { error: 'Wrong code', message: 'x' }), 'Wrong code'],
  [confirmBalanceError, cut, /^We couldn't confirm your payment/],
  [confirmUsdcError, cut, /won't pay twice/],
])('what a failure reads', (textOf, failure, text) => {
  if (typeof text === 'string') expect(textOf(failure)).toBe(text);
  else expect(textOf(failure)).toMatch(text);
});

test('Polygon needs an address and its token', () => {
  // Forty hex digits in mixed case; the variants below lose the leading 0 or have one digit too
  // many.
  const address = `0x${'Ab'.repeat(20)}`;
  expect(polygonUnavailable(address, '0x1')).toBe(false);
  expect([address.slice(1), `${address}0`, undefined].map((each) => polygonUnavailable(each, '0x1'))).toEqual(
    [true, true, true],
  );
  expect(polygonUnavailable(address, '')).toBe(true);
});
