/*
 * Pins down how agents, their wallets, purchases and give-aways are put into words and order. The
 * cases lean on incomplete data: absent, empty or unreadable fields, unknown statuses and tokens
 * without a symbol. `agent` and `refused` build the records and the errors, so that each case
 * names only what matters to it.
 */
import type { GenesisWallet } from '@/agent/core/data/records/agents';
import { toUsd } from '@/agent/core/rules/pegging';
import { NormalizedError } from '@/core/errors/NormalizedError';
import { HttpFailure } from '@/core/http/HttpFailure';
import {
  agentAccountId,
  agentBalanceRows,
  agentBounty,
  agentDetailState,
  agentHoldings,
  agentStatus,
  agentType,
  cardBalance,
  checkoutLine,
  checkoutStatus,
  claimableId,
  formatAgentDate,
  giveawayFailure,
  giveawayOtpRequestError,
  holdingAmount,
  matchesAgent,
  pendingAdminTitle,
  shortEvm,
  sortAgents,
  withAttemptsLeft,
} from './agentRules';

/**
 * Only the fields under test are given; the name stays 'Agent-Sunrise', on which the search cases
 * below rely.
 */
const agent = (fields: Partial<GenesisWallet> = {}): GenesisWallet => ({
  id: '1',
  vanityName: 'Agent-Sunrise',
  ...fields,
});

// The columns after the status are label, tone, pending, state of the detail screen and title
// while under review. Statuses are matched by case: 'Claimed' is unknown, so it is shown as it
// stands and its detail is unavailable. The title has a default even for statuses that aren't
// under review.
test.each([
  ['claimed', 'Active', 'success', false, 'claimed', 'Claim under review'],
  ['reserved', 'Reserved', 'warning', true, 'reserved', 'Claim under review'],
  ['pending', 'Under review', 'warning', true, 'pending_admin', 'Claim under review'],
  ['pending_airdrop', 'Bounty pending', 'info', true, 'pending_admin', 'Bounty pending review'],
  ['prefund_eligible', 'Bounty pending', 'info', true, 'pending_admin', 'Card prefund pending'],
  ['Claimed', 'Claimed', 'neutral', false, 'unavailable', 'Claim under review'],
  ['', '—', 'neutral', false, 'unavailable', 'Claim under review'],
])('the status "%s" reads "%s"', (status, label, tone, pending, state, title) => {
  expect(agentStatus(status)).toMatchObject({ label, tone, pending });
  expect([agentDetailState(status), pendingAdminTitle(status)]).toEqual([state, title]);
});

test('what is missing of an agent has its place taken', () => {
  expect(
    [{ type: 'raffle', isPremium: true }, { isPremium: true }, { type: 'new' }].map((fields) =>
      agentType(agent(fields)),
    ),
  ).toEqual(['raffle', 'premium', 'custom']);
  // A bounty of zero is treated like a missing or unreadable one.
  expect(
    ['12.5', 0, '', 'x', undefined].map((bountyAmountUsdc) => agentBounty(agent({ bountyAmountUsdc }))),
  ).toEqual([12.5, undefined, undefined, undefined, undefined]);
  // An empty account id gives way to the address.
  expect(agentAccountId(agent({ hederaAccountId: '', address: '0.0.7' }))).toBe('0.0.7');
  expect(agentAccountId(agent())).toBeUndefined();
  // Here an empty `walletId` does not give way to `id`, unlike the account id above.
  expect([{ walletId: '17' }, { id: '8' }, { walletId: '', id: '8' }].map(claimableId)).toEqual([
    '17',
    '8',
    undefined,
  ]);
  // The 12 characters of the first address stay whole; of the 42 of the second, the first six and
  // the last four are kept.
  expect(['0x1234567890', `0x${'ab'.repeat(20)}`].map(shortEvm)).toEqual(['0x1234567890', '0xabab…abab']);
  // Noon in UTC keeps the date on 3 March in nearly every time zone in which the test may run.
  expect([undefined, '', 'soon', '2025-03-03T12:00:00Z'].map(formatAgentDate)).toEqual([
    undefined,
    undefined,
    undefined,
    '3 Mar 2025',
  ]);
});

test('agents stand by their claims, the newest first, and are found by a part of their name', () => {
  // Places 1 and 4 share a date and keep their order. Places 0 and 2 have no readable date, so
  // they come last, also in their own order.
  const times = [undefined, '2025-05-01', 'never', '2025-05-03', '2025-05-01'];
  const agents = times.map((claimedAt, place) => agent({ id: String(place), claimedAt }));
  expect(sortAgents(agents).map(({ id }) => id)).toEqual(['3', '1', '4', '0', '2']);
  // The search ignores case and outer spaces, and a blank one matches every agent.
  expect([' agent-SUN ', '  ', 'moon'].map((search) => matchesAgent(agent(), search))).toEqual([
    true,
    true,
    false,
  ]);
});

test('a wallet lists its tokens, dollars first, and what it is worth', () => {
  // '0.0.99' is left without a symbol on purpose: its row is named by the end of its id. '0.0.4'
  // has none either, but its zero balance keeps it out of the rows.
  const symbols: Record<string, string> = { '0.0.1': 'USDC', '0.0.2': 'USDq', '0.0.3': 'NGNq' };
  const tokens = [
    { tokenId: '0.0.1', balance: '4.5' },
    { tokenId: '0.0.2', balance: 10 },
    { tokenId: '0.0.3', balance: 3000 },
    { tokenId: '0.0.4', balance: 0 },
    { tokenId: '0.0.99', balance: '2' },
  ];
  const rows = agentBalanceRows({ tokens }, (id) => symbols[id]);
  // `map` makes a new array, so sorting it leaves `rows` alone for the checks that follow.
  expect(rows.map(({ symbol }) => symbol).sort()).toEqual(['NGNq', 'USDC', 'USDq', '…99']);
  // USDq comes first although it is second among the tokens.
  expect(rows[0]).toEqual({ symbol: 'USDq', amount: 10 });
  // HBAR is not among the rows and gets its own holding from the separate amount of 0.2.
  const { holdings, totalUsd } = agentHoldings(rows, 0.2, (symbol, amount) =>
    toUsd(symbol, amount, { NGNq: 1500 }),
  );
  expect(holdings.map(({ symbol }) => symbol)).toEqual(['USDq', 'USDC', 'NGNq', '…99', 'HBAR']);
  // 10 USDq, 4.5 USDC and 3000 NGNq at 1500 to the dollar make 10 + 4.5 + 2. The unknown token and
  // HBAR have no rate here and add nothing.
  expect(totalUsd).toBe(16.5);
  // Unknown balances read as a dash, an empty list as zero. Of three rows two are written out and
  // the third is only counted. Non-breaking spaces keep each amount on one line with its symbol.
  expect([
    cardBalance(undefined),
    cardBalance([]),
    cardBalance([...rows.slice(0, 1), { symbol: 'USDC', amount: 1234.5 }, ...rows.slice(0, 1)]),
  ]).toEqual(['—', '0.00 USDq', '10.00\u00a0USDq · 1,234.50\u00a0USDC +1']);
  // HBAR keeps all eight decimals, while another token's amount under a cent is not rounded down
  // to zero.
  expect(
    [
      { symbol: 'HBAR', amount: 0.00012345 },
      { symbol: 'KESq', amount: 0.004 },
      { symbol: 'KESq', amount: 1200 },
    ].map(holdingAmount),
  ).toEqual(['0.00012345', '<0.01', '1,200.00']);
});

test('a purchase is told on one line, as far as it is known', () => {
  const purchase = { checkoutId: 'c', type: 'premium', priceUsd: '1250', createdAt: '2025-03-03T12:00:00Z' };
  expect(checkoutLine(purchase)).toBe('Premium · $1,250.00 · Bought 3 Mar 2025');
  // A missing type becomes 'Agent' and a missing price a dash, but a missing date is left out
  // altogether.
  expect(checkoutLine({ checkoutId: 'c' })).toBe('Agent · —');
  // A status that isn't known is shown in its own words with a neutral tone.
  expect(['paid', 'failed', 'refunded', undefined].map(checkoutStatus)).toMatchObject([
    { label: 'Paid', resumable: true },
    { label: 'Failed', resumable: false },
    { label: 'refunded', tone: 'neutral' },
    { label: '—' },
  ]);
});

/**
 * The message is empty unless given, so that the fixed words can be reached.
 */
const refused = (data: unknown, status = 403, message = '') => {
  const response = { data, status, headers: {}, statusText: '' };
  return new NormalizedError({ code: 'X', message, status, original: new HttpFailure('', { response }) });
};

// The last column tells whether a new code is needed. Attempts are mentioned when 1 or 0 are left
// but not when 3 are, and not for a locked code, where no further try is possible. A body that
// isn't an object leads to the fixed words.
test.each([
  [
    { error: 'invalid_otp', remainingAttempts: 1 },
    "That code isn't right. Please try again. 1 attempt left.",
    false,
  ],
  [{ error: 'invalid_otp', message: 'Wrong.', remainingAttempts: 0 }, 'Wrong. 0 attempts left.', false],
  [{ error: 'invalid_otp', remainingAttempts: 3 }, "That code isn't right. Please try again.", false],
  [{ error: 'otp_locked', remainingAttempts: 0 }, 'Too many attempts. Request a new code.', true],
  [{ error: 'otp_not_found' }, 'Your code expired. Tap Resend to get a new one.', true],
  [{ error: 'other', message: 'The wallet is locked.' }, 'The wallet is locked.', false],
  ['<html>', 'Transfer failed.', false],
])('a give-away refused with %j says "%s"', (body, message, needsNewCode) => {
  const failure = giveawayFailure(refused(body));
  expect([withAttemptsLeft(failure), failure.needsNewCode]).toEqual([message, needsNewCode]);
});

// Status 429 has fixed words that win over the server's. Otherwise the message in the body comes
// first, then the error's own, then the fixed sentence.
test('why no code was sent', () => {
  expect(
    [
      refused({ message: 'Slow down' }, 429),
      refused({ message: 'No' }),
      refused({}, 500, 'Oh'),
      refused({}),
    ].map(giveawayOtpRequestError),
  ).toEqual([
    'Too many code requests. Please wait a bit and try again.',
    'No',
    'Oh',
    "Couldn't send the verification code.",
  ]);
});
