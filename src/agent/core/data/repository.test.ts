/*
 * Runs the agents' repository against a back end faked by answerWith, which also records the
 * requests that were sent. The first tests look at what goes out: headers, timeouts and the number
 * of wallets created. Tables of answers then pin how single operations read them. The last part
 * gathers the operations from the prototypes and calls them all with the same odd answer, so a new
 * operation is tested without being listed, and may have to be added to the lists of names
 * expected here.
 */
import { TokenStorage } from '@/core/auth/tokenStorage';
import { getErrorPipeline } from '@/core/errors/errorPipeline';
import { answerWith } from '@/core/testing/backEnd';
import { AGENTS_SITE_URL, agentsMcpClient, fxClient } from './clients';
import { agentsRepository, AgentsRepository } from './repository';
import { AgentsFrame } from './repository/frame';

beforeEach(() => {
  // The failures that these tests provoke may be logged; silencing both levels keeps the output
  // readable.
  for (const level of ['warn', 'error'] as const) jest.spyOn(console, level).mockImplementation();
});

test('the session goes to the agents and approvals, never to the public charts', async () => {
  // Saved before the first call, as the expected access-token is the "a" from here.
  await TokenStorage.saveTokens({ accessToken: 'a', client: 'c', uid: 'u', tokenType: 'Bearer' });
  // The list fills up as calls are made, so it is read after them.
  const sent = answerWith(() => ({ body: [] }));
  await agentsRepository.getAssets('7/8');
  await agentsMcpClient.get('/requests');
  await fxClient.get('/rates');
  // The user's id "7/8" is escaped in the path, where its slash would start a new segment, but
  // goes unescaped into the header. The approvals get the token without a user id, and the rates
  // get neither.
  expect(sent.map(({ url, headers }) => [url, headers['access-token'], headers['x-user-id']])).toEqual([
    [`${AGENTS_SITE_URL}/api/upstream/users/7%2F8/assets`, 'a', '7/8'],
    [`${AGENTS_SITE_URL}/api/mcp/requests`, 'a', undefined],
    [`${AGENTS_SITE_URL}/api/fx/rates`, undefined, undefined],
  ]);
});

test('two screens that miss a wallet create one; after a failure the next one tries again', async () => {
  let fails = true;
  const sent = answerWith(async ({ method }) => {
    // The user does have a wallet, but on chain 296. The table below expects wallets of that chain
    // to be left out, so getWallet finds none and has to create one.
    if (method === 'GET') return { body: [{ walletId: 'x', chainId: '296', walletType: 'user_wallet' }] };
    // Holds the creation open for 5 ms, so that the second caller comes while the first one's
    // request is still under way.
    await new Promise((resolve) => setTimeout(resolve, 5));
    // Two wallets come back from a creation, and both callers are expected to get the first, w1.
    return fails ? { status: 500 } : { body: [{ walletId: 'w1' }, { walletId: 'w2' }] };
  });
  // Promise.all would reject at the first failure and hide what became of the other call.
  const both = () => Promise.allSettled([agentsRepository.getWallet('1'), agentsRepository.getWallet('1')]);
  expect((await both()).map(({ status }) => status)).toEqual(['rejected', 'rejected']);
  fails = false;
  expect(await both()).toMatchObject([
    { status: 'fulfilled', value: { walletId: 'w1' } },
    { status: 'fulfilled', value: { walletId: 'w1' } },
  ]);
  // Four calls in two rounds make two creations. Four would mean that callers do not share one,
  // and one would mean that the failed attempt was kept and handed out again.
  expect(sent.filter(({ method }) => method === 'POST')).toHaveLength(2);
});

test('only calls that settle on the ledger wait two minutes', async () => {
  const sent = answerWith(() => ({ body: { id: 'o' } }));
  // The cast to never fits any parameter type, which lets a partial payload compile. The old code
  // is there to be overridden.
  const payload = { amount: '1', otpCode: 'old' } as never;
  await agentsRepository.executeTransfer('1', payload, { otpCode: '123456', transactionRef: 'r' });
  await agentsRepository.smartSwap('1', {} as never);
  await agentsRepository.confirmAgentBalance('1', 'c', { otp: '1' });
  await agentsRepository.confirmAgentUsdc('1', 'c', { chain: 'hedera', transactionHash: 'h' });
  await agentsRepository.createOnrampOrder({ userId: '1', idempotencyKey: 'k' } as never);
  // In the order of the calls above: the first four get 120 seconds, and the order at a partner
  // gets 30.
  expect(sent.map(({ timeout }) => timeout)).toEqual([120_000, 120_000, 120_000, 120_000, 30_000]);
  // The confirmation wins over the payload: "old" has become "123456", and the reference has been
  // added.
  expect(sent[0]?.body).toEqual({ amount: '1', otpCode: '123456', transactionRef: 'r' });
  expect(sent[4]?.headers).toMatchObject({ 'x-user-id': '1', 'Idempotency-Key': 'k' });
});

test.each([
  [
    'rates',
    () => agentsRepository.getUsdRates(),
    [
      { currency: 'ngn', buyRate: '1500' },
      { currency: 'X', buyRate: 0 },
    ],
    { NGN: 1500, NGNq: 1500 },
  ],
  ['a list without its member', () => agentsRepository.getGenesisWallets('1'), [{ id: 1 }], []],
  [
    'movements',
    () => agentsRepository.getTransactions('1'),
    {
      transactions: [
        null,
        { id: null },
        { id: 1, memo: null, amount: 5, sender: 'Zoe', createdAt: 1_700_000_000 },
        'x',
      ],
    },
    [{ id: '1', amount: 5, createdAt: '2023-11-14T22:13:20.000Z' }],
  ],
  [
    'holdings',
    () => agentsRepository.getAssets('1'),
    [null, { tokenId: 7, symbol: null, balance: '1,250.10', lockedInEscrow: 'none', isPending: 'false' }],
    [{ tokenId: '7', balance: '1250.10', isPending: false }],
  ],
  [
    'holdings beside one without a balance',
    () => agentsRepository.getAssets('1'),
    [
      { tokenId: 'a', balance: null },
      { tokenId: 'b', balance: 20 },
    ],
    [{ tokenId: 'a' }, { tokenId: 'b', balance: 20 }],
  ],
  [
    'wallets of this ledger',
    () => agentsRepository.getWallets('1'),
    [
      null,
      { walletId: 'w', address: 'a', chainId: '295' },
      { walletId: 'x', chainId: 296 },
      {},
      { walletId: 'y' },
    ],
    [
      { walletId: 'w', address: 'a', chainId: 295 },
      { walletId: 'y', address: '', chainId: 295 },
    ],
  ],
  [
    'fees',
    () => agentsRepository.getFees(),
    {
      fees: {
        transfer_fee: { unit: 'FLAT', value: '0.1', rate: null },
        deposit_fee: null,
        withdraw_fee: { unit: 'flat', value: -5, rate: -1 },
      },
    },
    { fees: { transfer_fee: { unit: 'flat', value: 0.1 }, withdraw_fee: { unit: 'flat' } } },
  ],
  [
    'claimable wallets',
    () => agentsRepository.getClaimableAgentWallets('1'),
    { wallets: [{ id: 1 }] },
    [{ id: '1' }],
  ],
  [
    'the channels of a country',
    () => agentsRepository.getYellowCardDepositOptions('1', 'GH'),
    {
      countries: [
        { country: 'NG', channels: [] },
        { country: 'GH', channels: [{ channelId: 'g', currency: 'GHS', min: '500' }, { channelId: 'x' }] },
      ],
    },
    [{ channelId: 'g', currency: 'GHS', min: 500, requiresNetwork: false, networks: [] }],
  ],
  [
    'the steps of an account that has none',
    () => agentsRepository.startDepositOnboarding('1', {} as never),
    '',
    { hasSignedAgreement: false },
  ],
  [
    'the steps after a check that has failed',
    () => agentsRepository.startDepositOnboarding('1', {} as never),
    { status: 'failed', hasSignedAgreement: true, kycLink: 'https://partner.example' },
    { status: 'failed', hasSignedAgreement: true, kycLink: 'https://partner.example' },
  ],
  [
    'an account that was turned down',
    () => agentsRepository.getDepositAccountStatus('1'),
    { status: 'failed', bankDetails: null },
    { status: 'failed' },
  ],
  [
    'an invalid transfer',
    () => agentsRepository.previewTransfer('1', {} as never),
    { isValid: false, errors: ['Too much'] },
    { isValid: false, errors: ['Too much'] },
  ],
  [
    'a failed purchase',
    () => agentsRepository.getAgentCheckoutStatus('1', 'c'),
    { status: 'failed', error: 'No funds' },
    { status: 'failed', error: 'No funds' },
  ],
  [
    'recipients by last use',
    () => agentsRepository.listRecipients('1', {} as never),
    { rows: [{ id: 'a', lastUsedAt: '2026-01-01' }, { id: 'b' }, { id: 'c', lastUsedAt: '2026-01-02' }] },
    [{ id: 'c', lastUsedAt: '2026-01-02' }, { id: 'a', lastUsedAt: '2026-01-01' }, { id: 'b' }],
  ],
  [
    'spin credits',
    () => agentsRepository.getSpinCredits('1'),
    { credits: '3', nextSpin: { name: 'Zoe', tier: 'gold' } },
    { credits: 0, premiumSpinCredits: 0, standardSpinCredits: 0, nextSpin: { name: 'Zoe', tier: 'custom' } },
  ],
  [
    'a checkout to resume',
    () => agentsRepository.startFiatCheckout('1', { fiatCurrency: 'KES' } as never),
    {
      checkoutId: 7,
      currency: 'USD',
      order: { redirectUrl: 'u', paymentInstructions: { iban: 1, accountNumber: 2 } },
    },
    expect.objectContaining({
      checkoutId: '7',
      redirectUrl: 'u',
      currency: 'KES',
      paymentInstructions: expect.objectContaining({ iban: 1, accountNumber: '2' }),
    }),
  ],
])('%s are read from what comes', async (_name, read, body, expected) => {
  answerWith(() => ({ body }));
  // toEqual takes a member that is undefined for one that is missing, so these cases do not tell
  // the two apart. In the row of holdings, "1,250.10" loses its comma, and a lockedInEscrow of
  // "none" disappears instead of becoming 0.
  expect(await read()).toEqual(expected);
});

test('a page or nothing at all in place of an answer is a failure without words, never "you have none"', async () => {
  const reads = [
    () => agentsRepository.getAssets('1'),
    () => agentsRepository.getUsdRates(),
    () => agentsRepository.getTransactions('1'),
    () => agentsRepository.getWalletBalances('1', 'a'),
    () => agentsRepository.getFees(),
    () => agentsRepository.previewTransfer('1', {} as never),
    () => agentsRepository.requestTransferOtp('1', {} as never),
  ];
  // These stand for a page, an empty body, a plain null and a null in the usual envelope. The
  // expected status of 200 shows that the request went through and that the reading refused it;
  // the empty message leaves no server text to display.
  for (const body of ['<html></html>', '', null, { data: null }]) {
    answerWith(() => ({ body }));
    for (const read of reads) await expect(read()).rejects.toMatchObject({ message: '', status: 200 });
  }
});

test.each([
  [0, 'a page', ['<html></html>']],
  [0, 'null, but only once,', [null, [{ walletId: 'w', address: 'a', walletType: 'user_wallet' }]]],
  [1, 'null', [null, null]],
])(
  '%d wallets are created where %s comes in the place of those that there are',
  async (count, _name, bodies) => {
    // The callback may name sent before it is assigned, because it runs later, when a request is
    // made. The current request is already in the list, so the first one gets bodies[0]. A
    // creation after two nulls gets undefined.
    const sent = answerWith(() => ({ body: bodies[sent.length - 1] }));
    // The outcome does not matter here, just the number of creations, and a call may fail where
    // the list of bodies runs out.
    await agentsRepository.getWallet('1').catch(() => undefined);
    // A page creates nothing. A single null is asked about again, and the wallet in the second
    // answer makes a creation needless; a second null is taken to mean that there is none.
    // Creating at the first null could give a user a second wallet.
    expect(sent.filter(({ method }) => method === 'POST')).toHaveLength(count);
  },
);

test.each([
  ['holdings in an empty record', () => agentsRepository.getAssets('1'), { success: false, data: {} }],
  ['movements in an empty record', () => agentsRepository.getTransactions('1'), {}],
  ['holdings in a record', () => agentsRepository.getAssets('1'), { error: 'Try later' }],
  ['balances', () => agentsRepository.getWalletBalances('1', 'a'), { tokens: [{ tokenId: 't' }] }],
  ['balances without a list', () => agentsRepository.getWalletBalances('1', 'a'), { tokens: null }],
  ['rates', () => agentsRepository.getUsdRates(), [{ currency: 'KES' }]],
  ['wallets', () => agentsRepository.getWallet('1'), [{ chainId: 295 }]],
  ['movements', () => agentsRepository.getTransactions('1'), { transactions: [null] }],
  ['deposits', () => agentsRepository.getDepositOrders('1'), [{ status: 'settled' }]],
  [
    'a preview',
    () => agentsRepository.previewTransfer('1', {} as never),
    { isValid: true, transfer: { amount: '5' }, executionPayload: { walletId: 'w' } },
  ],
])('%s that do not say what matters are no answer', async (_name, read, body) => {
  answerWith(() => ({ body }));
  // Such answers are well formed but lack the deciding part: one preview says isValid true and
  // amount "5" without a totalDeduction, and is still rejected.
  await expect(read()).rejects.toMatchObject({ message: '', status: 200 });
});

type Operation = (...args: string[]) => Promise<unknown>;

const operations: [string, Operation][] = [];
// Climbs from the repository through the classes it inherits from and stops before AgentsFrame,
// whose own methods are left out. AgentsFrame must stay in that chain, or the climb would end at
// null and throw.
for (
  let type = AgentsRepository.prototype;
  type !== AgentsFrame.prototype;
  type = Object.getPrototypeOf(type) as typeof type
) {
  // Methods of a class are not enumerable, so for...in would miss them. Operations set on the
  // instance, such as arrow functions in fields, would not be found this way either.
  for (const name of Object.getOwnPropertyNames(type)) {
    if (name !== 'constructor') operations.push([name, type[name as keyof typeof type] as Operation]);
  }
}

/** Calls every operation on a back end that always gives the same answer, and lists why each one refuses it. */
const refusalsOf = async (body: unknown) => {
  answerWith(() => ({ body }));
  const refusals = new Map<string, string>();
  // One after the other, so that a failure belongs to one operation.
  for (const [name, run] of operations) {
    // A method taken off its prototype has lost its this, hence call. The three strings fill
    // whatever parameters there are, even those that expect an object. An operation must fail
    // through its promise: a synchronous throw would get past the catch and end the test.
    await run
      .call(agentsRepository, '1', '2', '3')
      .catch((failure: unknown) => refusals.set(name, getErrorPipeline().normalize(failure).code));
  }
  // Operations that resolved are missing from the map, which is how the tests below find those
  // that accept an answer.
  return refusals;
};

/** A record whose members all have the same value, whatever they are called. */
const full = (value: unknown) =>
  new Proxy(
    { any: value },
    { get: (row, name) => Reflect.get(row, name) ?? (typeof name === 'string' ? value : undefined) },
  );

test('whatever comes in place of an answer or of its members, no operation stumbles over it', async () => {
  // Covers wrong types, empty values, lists with holes, and records made by full, which have a
  // value under any text key, so that an operation finds its members whatever their names are.
  const values = [null, 7, 'x', '', true, {}, [], [null, 'x'], [{}], full('x'), [full([7])], full(full(7))];
  // Three forms of 12 values make 36 bodies: the value itself, an envelope whose record has it in
  // every member, and an envelope with a list of one such record.
  const bodies = values.flatMap((value) => [value, { data: full(value) }, { data: [full(value)] }]);
  for (const [place, body] of bodies.entries()) {
    // A refusal with one of the two codes is a proper answer to nonsense. Any other code, such as
    // one for a TypeError, means that the reading broke down.
    const stumbles = [...(await refusalsOf(body))].filter(
      ([, code]) => !['UNREADABLE_ANSWER', 'REQUEST_FAILED'].includes(code),
    );
    // The place stands on both sides so that a failed comparison shows which body it was. Place 4
    // is 3 * 1 + 1: the second value, 7, in its second form.
    expect({ place, stumbles }).toEqual({ place, stumbles: [] });
  }
});

test('a page is no answer, except where a state is read or can be done without', async () => {
  const refusals = await refusalsOf('<html></html>');
  const accepting = operations.map(([name]) => name).filter((name) => !refusals.has(name));
  // The names are compared in sorted order. One that is missing here has begun to refuse a page;
  // one too many now takes a page for an answer.
  expect(accepting.sort()).toEqual([
    'confirmAgentBalance',
    'confirmAgentUsdc',
    'createDepositAccount',
    'createOfframpOrder',
    'getAgentWaveStatus',
    'getLockedFunds',
    'getSwapQuote',
    'getUsdRate',
  ]);
});

test('a 200 that says no is told in the words of the server, by every change', async () => {
  // Names that start like this count as reads and are skipped. A new read with another beginning
  // would be held to the rule for changes.
  const reads = /^(get|preview|check|list|ensure)/;
  const told = new Map<string, string>();
  // The refusal lies inside the envelope, under a status of 200, so the status alone would pass
  // for success.
  answerWith(() => ({ body: { data: { success: false, message: 'Daily limit reached' } } }));
  for (const [name, run] of operations.filter(([each]) => !reads.test(each))) {
    // A change that resolves is noted as "done". Without that, one that ignores the refusal would
    // be missing from the map and the test would pass.
    await run.call(agentsRepository, '1', '2', '3').then(
      () => told.set(name, 'done'),
      (failure: unknown) => told.set(name, getErrorPipeline().normalize(failure).message),
    );
  }
  expect([...told].filter(([, words]) => words !== 'Daily limit reached')).toEqual([]);
});

test('a 200 that says no tells of nothing, except where the caller looks for more', async () => {
  const refusals = await refusalsOf({ success: false, message: 'Try later' });
  // Unlike the test before, this one covers reads as well, and the refusal stands at the top of
  // the body. The operations listed resolve, which leaves it to their callers to look at what came
  // back.
  const accepting = operations.map(([name]) => name).filter((name) => !refusals.has(name));
  expect(accepting.sort()).toEqual([
    'getAgentCheckoutStatus',
    'getAgentWaveStatus',
    'getLockedFunds',
    'getOnrampQuote',
    'getSwapQuote',
    'getUsdRate',
    'previewTransfer',
    'previewWalletTransfer',
  ]);
});

test('an answer without what the next step needs is none', async () => {
  const refusals = await refusalsOf({ status: 'ok' });
  // Other operations may refuse this answer too. The ones named must, as their result would lack
  // something such as an id, an address or a reference.
  expect([...refusals.keys()]).toEqual(
    expect.arrayContaining([
      'createOnrampOrder',
      'createUsdcDeposit',
      'getOfframpAvailableBalance',
      'getPaymentOrder',
      'getUsdcPolygonAddress',
      'getUsdcStellarAddress',
      'requestAgentGiveawayOtp',
      'requestOfframpOtp',
      'startAgentCheckout',
      'startFiatCheckout',
    ]),
  );
});

test('an id that would lead to another path is never sent', async () => {
  const sent = answerWith(() => ({ body: {} }));
  // Escaping does not change dots, and a URL drops "." and takes ".." as a step up, so either
  // would reach another path. An empty id would leave an empty segment.
  for (const address of ['..', '.', '']) {
    await expect(agentsRepository.getWalletBalances('1', address)).rejects.toMatchObject({ message: '' });
  }
  // Rejecting is not enough: the refusal has to come before anything is sent.
  expect(sent).toEqual([]);
});

test.each([
  [404, undefined],
  [503, undefined],
])('an address that answers %d is switched off', async (status, expected) => {
  answerWith(() => ({ status }));
  // Both statuses resolve to undefined instead of rejecting, so a caller can leave the option out
  // without handling an error.
  expect(await agentsRepository.getUsdcPolygonAddress('1')).toBe(expected);
});

test('a refused quote is an answer with its reasons', async () => {
  // The reasons come as a list and are joined with a space into one message.
  answerWith(() => ({ status: 400, body: { message: ['Too small', 'Try more'] } }));
  const request = { fromToken: 'a', toToken: 'b', fromAmount: '1' };
  expect(await agentsRepository.getSwapQuote('1', request)).toEqual({
    kind: 'refused',
    message: 'Too small Try more',
  });
  // A failure of the server is not a refusal: it resolves too, but without words.
  answerWith(() => ({ status: 500 }));
  expect(await agentsRepository.getSwapQuote('1', request)).toEqual({ kind: 'unavailable' });
});
