/*
 * Runs the three store repositories against canned back-end answers and checks both what they ask
 * and what they make of the reply. Most tests set one answer with answerWith, call a repository
 * method and look at its result or its failure. The thread through them is that odd but usable
 * data is repaired, while an answer that says nothing or refuses must reject, even with status
 * 200. The download tests at the end put their own function in place of fetch and keep the tokens
 * themselves, since there the session matters.
 */
import * as sessions from '@/core/auth/confirmSession';
import { TokenStorage } from '@/core/auth/tokenStorage';
import { apiClientV2 } from '@/core/http/apiClientV2';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import * as files from '@/platform/files';
import { agentStoresRepository as stores } from './AgentStoresRepository';
import { storeOpsRepository as ops } from './StoreOpsRepository';
import { storeProfileRepository as profiles } from './StoreProfileRepository';

let logged: jest.SpyInstance;
beforeEach(() => {
  // Calls counted in an earlier test are dropped here, so the count of one in the logging test
  // covers that test alone.
  logged = jest.spyOn(console, 'error').mockReset();
  jest.spyOn(console, 'warn').mockImplementation();
});

/**
 * Runs one call and returns its first request as "METHOD path" with its body. The default answer
 * {} is no valid reply for some reads, so their rejection is swallowed: only the request counts
 * here. If nothing was sent, taking sent[0] apart throws and the test fails. Callers have to pass
 * '7' as the user, because the header is checked against it.
 */
const asked = async (run: () => Promise<unknown>, answer: Answer = { body: {} }) => {
  const sent = answerWith(() => answer);
  await run().catch(() => undefined);
  const { method, path, headers, body } = sent[0]!;
  expect(headers['x-user-id']).toBe('7');
  return [`${method} ${path}`, body];
};

// An empty status or q leaves no trace in the query, while an offset of 0 is still sent. The id
// 'a/b' goes out as a%2Fb, so it stays one segment of the path.
test.each([
  [() => stores.getStores('7'), 'GET /stores?status=all'],
  [() => stores.getStore('7', 'a/b'), 'GET /stores/a%2Fb'],
  [
    () => stores.getPayments('7', 's', { limit: 25, offset: 0, status: '', q: '' }),
    'GET /stores/s/payments?limit=25&offset=0',
  ],
  [
    () => stores.getPayments('7', 's', { limit: 25, offset: 50, status: 'otp_sent', q: 'zo' }),
    'GET /stores/s/payments?limit=25&offset=50&status=otp_sent&q=zo',
  ],
  [() => ops.getSales('7', 's'), 'GET /stores/s/sales'],
  [() => ops.deleteIntegration('7', 's', 'i'), 'DELETE /stores/s/integrations/i?hard=true'],
  [() => profiles.checkHandle('7', 'books'), 'GET /stores/check-username?handle=books'],
  [() => profiles.restore('7', 's'), 'POST /stores/s/restore'],
])('%#: %s is asked', async (run, request) => expect((await asked(run))[0]).toBe(request));

// Where both lists are there, rows wins: two rows and one integration give 2. A record with
// neither reads as an empty list, unlike the stores, invoices and members below, which reject when
// nothing comes.
test.each([
  ['a bare list', [{ id: 1 }], 1],
  ['rows before integrations', { rows: [{ id: 1 }, { id: 2 }], integrations: [{ id: 3 }] }, 2],
  ['integrations', { integrations: [{ id: 3 }] }, 1],
  ['another record', { something: 1 }, 0],
])('Pay Buttons in %s', async (_name, body, count) => {
  answerWith(() => ({ body }));
  expect(await ops.getIntegrations('7', 's')).toHaveLength(count);
});

test('what comes in odd shapes is read all the same', async () => {
  const reading = (body: unknown) => answerWith(() => ({ body }));
  // The total becomes a number, the null row is dropped, the id becomes text and the amount loses
  // its comma. The time is taken as seconds: 1,700,000,000 is 2023-11-14T22:13:20Z. The total
  // stays 51 although one payment is left, as it counts more than this page.
  reading({ total: '51', payments: [null, { id: 1, amount: '1,250.5', createdAt: 1_700_000_000 }] });
  expect(await stores.getPayments('7', 's', { limit: 25, offset: 0 })).toEqual({
    total: 51,
    payments: [{ id: '1', amount: '1250.5', createdAt: '2023-11-14T22:13:20.000Z' }],
  });
  reading({ refundedPay: 5 });
  expect(await stores.getRefunds('7', 's', 'p')).toEqual({ refunds: [], refundedPay: 5 });
  // The count comes from invoices, with 3 entries, and not from rows, with 5.
  reading({ invoices: [1, 2, 3], rows: [1, 2, 3, 4, 5] });
  expect(await ops.getInvoiceCount('7', 's')).toBe(3);
  // Missing or null parts of the sales are filled with 0, {} or [], so a caller can go through
  // them without checks.
  reading({ settledCount: '4', grossByCurrency: null, netByCurrency: { USDq: '9.5' } });
  expect(await ops.getSales('7', 's')).toEqual({
    totalCount: 0,
    settledCount: 4,
    grossByCurrency: {},
    netByCurrency: { USDq: '9.5' },
    byIntegration: [],
  });
  // The new store is found bare or under one or two layers of data.
  for (const body of [{ id: 's' }, { data: { id: 's' } }, { data: { data: { id: 's' } } }]) {
    reading(body);
    expect(await profiles.createStore('7', {})).toMatchObject({ id: 's' });
  }
});

// A total of 60 without a list contradicts itself, so it rejects instead of showing no payments.
// The failure carries status 200, as the request itself went through.
test.each<[string, unknown, (() => Promise<unknown>)[]]>([
  [
    'nothing',
    null,
    [() => stores.getStores('7'), () => stores.getInvoices('7', 's'), () => stores.getMembers('7', 's')],
  ],
  [
    'a count without its payments',
    { total: 60 },
    [() => stores.getPayments('7', 's', { limit: 25, offset: 0 })],
  ],
])('%s in place of a list is never "none"', async (_name, body, reads) => {
  answerWith(() => ({ body }));
  for (const run of reads) await expect(run()).rejects.toMatchObject({ status: 200 });
});

// For the confirmations this matters most: a web page taken for a success would report a
// withdrawal or refund that nobody confirmed. The message is empty because the page holds no words
// meant for a user.
test('a page in place of an answer is a failure, never "none" or "done"', async () => {
  answerWith(() => ({ body: '<html></html>' }));
  for (const run of [
    () => stores.getStores('7'),
    () => stores.getPayments('7', 's', { limit: 25, offset: 0 }),
    () => ops.getInvoiceCount('7', 's'),
    () => stores.confirmWithdraw('7', 's', { payoutId: 'p', transactionRef: 'r', otpCode: '1' }),
    () => ops.confirmRefund('7', 's', 'p', { refundId: 'r', otpCode: '1' }),
    () => ops.removeMember('7', 's', 'm'),
  ]) {
    await expect(run()).rejects.toMatchObject({ message: '', status: 200 });
  }
});

test.each([
  ['an invoice', () => stores.createInvoice('7', 's', { amount: '5', currency: 'USDq', note: 'Tea' })],
  ['a Pay Button', () => ops.createIntegration('7', 's', {})],
  ['a change of one', () => ops.updateIntegration('7', 's', 'i', {})],
  ['a member', () => ops.addMember('7', 's', { email: 'a@b.c', role: 'staff' })],
  ['settings', () => profiles.updateStore('7', 's', {})],
])('%s refused with a 200 has failed, and says why', async (_name, run) => {
  answerWith(() => ({ body: { success: false, message: 'Monthly limit reached' } }));
  await expect(run()).rejects.toMatchObject({ message: 'Monthly limit reached' });
});

// The second half guards the filling in of missing parts: { error: 'Try later' } has no refunds
// either, and without a check for refusals it would read as a payment with none.
test('a creation without an id is none, and a refusal never reads as an empty record', async () => {
  answerWith(() => ({ body: { success: true } }));
  await expect(ops.createIntegration('7', 's', {})).rejects.toBeDefined();
  answerWith(() => ({ body: { error: 'Try later' } }));
  for (const run of [
    () => stores.getPayments('7', 's', { limit: 25, offset: 0 }),
    () => stores.getRefunds('7', 's', 'p'),
    () => ops.getRefundSummary('7', 's', 'p'),
    () => ops.getSales('7', 's'),
  ]) {
    await expect(run()).rejects.toBeDefined();
  }
});

// An empty body counts as done, but a status that says the refund is still running outweighs
// success: true. The status is recognised in capitals.
test.each([
  [{}, 'done'],
  ['', 'done'],
  [{ success: true, status: 'PROCESSING' }, 'pending'],
])('a refund confirmed with %j is %s', async (body, state) => {
  answerWith(() => ({ body }));
  expect(await ops.confirmRefund('7', 's', 'p', { refundId: 'r', otpCode: '1' })).toBe(state);
});

// One sign of failure is enough, whichever field it stands in.
test.each([{ status: 'failed' }, { success: false }, { error: 'No funds' }])(
  'a refund answered %j has failed',
  async (body) => {
    answerWith(() => ({ body }));
    await expect(ops.confirmRefund('7', 's', 'p', { refundId: 'r', otpCode: '1' })).rejects.toBeDefined();
  },
);

// From a list of messages the blank one and the number 7 are left out and the rest joined with ".
// ", and message goes before error, so 'Bad' is not shown. A message of spaces gives the general
// words.
test.each([
  [{ status: 400, body: { message: ['Too much', ' ', 7, 'Too late'], error: 'Bad' } }, 'Too much. Too late'],
  [{ status: 409, body: { message: 'Already there' } }, 'Already there'],
  [{ status: 500, body: { message: '  ' } }, 'Something went wrong. Try again.'],
])('%j is told and logged once', async (answer, message) => {
  answerWith(() => answer);
  await expect(stores.getStore('7', 's')).rejects.toMatchObject({ status: answer.status, message });
  // Other errors may be logged as well, so only calls with these words are counted.
  const told = logged.mock.calls.filter((call) => String(call).includes('Failed to fetch store'));
  expect(told).toHaveLength(1);
});

test('an upload without an address has failed', async () => {
  answerWith(() => ({ body: { data: {} } }));
  // With append stubbed, this test says nothing about what the form carries, only how the answer
  // is read.
  jest.spyOn(FormData.prototype, 'append').mockImplementation(() => undefined);
  const image = { uri: 'file:///a.png', name: 'a.png', contentType: 'image/png' };
  await expect(profiles.uploadLogo('7', image)).rejects.toMatchObject({ message: 'No logo URL returned' });
});

test('the sales come as a file, with the session that asks for them', async () => {
  const download = (range?: string, tz?: string) => ops.downloadSalesCsv('7', 's', range, tz, 'sales.csv');
  const fetched = jest.fn(async (..._request: unknown[]) => new Response('a,b', { status: 200 }));
  globalThis.fetch = fetched as unknown as typeof fetch;
  jest.spyOn(files, 'keepFile').mockImplementation(async ({ name }) => `file:///cache/${name}`);
  // Without tokens the download has to stop before any request goes out.
  await TokenStorage.clearTokens();
  await expect(download()).rejects.toThrow('Please sign in again.');
  expect(fetched).not.toHaveBeenCalled();

  await TokenStorage.saveTokens({ accessToken: 'a', client: 'c', uid: 'u', tokenType: 'Bearer' });
  expect(await download('30d', 'Africa/Accra')).toBe('file:///cache/sales.csv');
  // The pattern allows just one slash before "stores" and wants the time zone escaped. The headers
  // must match exactly, while other options of the request are left open; tokenType is not among
  // them.
  expect(fetched.mock.calls[0]).toEqual([
    expect.stringMatching(/[^/]\/stores\/s\/reports\/export\.csv\?range=30d&tz=Africa%2FAccra$/),
    expect.objectContaining({
      headers: {
        'access-token': 'a',
        client: 'c',
        uid: 'u',
        'x-user-id': '7',
        'cache-control': 'no-store',
      },
    }),
  ]);
  await download();
  expect(fetched.mock.calls[1]![0]).toMatch(/export\.csv$/);
  // The order of the answers below matters. Each pass first checks that no earlier answer led to a
  // session check, so the 401 stands last: it alone may cause the single call counted after the
  // loop.
  const asked = jest.spyOn(sessions, 'confirmSession').mockResolvedValue();
  for (const answer of [
    async () => new Response('', { status: 404 }),
    async () => new Response('\n<!doctype html>', { status: 200 }),
    async () => Promise.reject(new TypeError('Failed to fetch')),
    async () => new Response('', { status: 401 }),
  ]) {
    expect(asked).not.toHaveBeenCalled();
    fetched.mockImplementation(answer);
    await expect(download()).rejects.toThrow("Couldn't download the report. Try again.");
  }
  expect(asked).toHaveBeenCalledTimes(1);
});

test('a file that comes after the sign-out is not kept', async () => {
  // The spy may still hold calls from the test before, which would spoil the check that nothing
  // was kept.
  const keep = jest.spyOn(files, 'keepFile').mockReset();
  await apiClientV2.authProvider!.setTokens!({
    accessToken: 'a',
    client: 'c',
    uid: 'u',
    tokenType: 'Bearer',
  });
  // The sign-out happens while the request is under way, and the answer is still a good 200. Only
  // a look at the session after the answer can tell that the file must not be kept.
  globalThis.fetch = async () => {
    await apiClientV2.clearAuthTokens();
    return new Response('a,b', { status: 200 });
  };
  await expect(ops.downloadSalesCsv('7', 's', undefined, undefined, 'sales.csv')).rejects.toThrow();
  expect(keep).not.toHaveBeenCalled();
});
