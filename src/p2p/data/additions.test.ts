/*
 * Runs the functions that add trades, offers, accounts and applications against a faked back end,
 * to see what they settle to when the answer to a send is lost, refused or unreadable. Each test
 * first installs a handler with `answerWith`, which serves lists to GET requests and the outcome
 * under test to the others. It then passes the call through `outcomeOf`, which turns a failure
 * into a plain value. The query cache and the stored `open-additions` entry outlive a test, so
 * they are emptied before each one.
 */
import { queryClient } from '@/core/data/queryClient';
import { plainStore } from '@/platform/plainStore';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { addBankAccount, addOnlineWallet, applyAsBroker, openTrade, publishOffer } from './additions';
import { failureText, isTradingAlready } from './failureText';

// Two calls are faked: `rememberSession` resolves to a function, and that function resolves to
// true.
jest.mock('@/core/auth/confirmSession', () => ({ rememberSession: async () => async () => true }));

/**
 * The sums and the offer's id are written otherwise than in `OLD` (20 and "20.0", 7 and "7"), so
 * the trade is found only if values are compared, not texts.
 */
const REQUEST = { offer_id: 7, crypto_amount: '20', fiat: 30_000 } as never;
/**
 * Matches `REQUEST` in offer and sums, and its status counts as running. Only its presence in the
 * list before the send tells it from the trade that was asked for.
 */
const OLD = {
  id: '1',
  offer_id: '7',
  crypto_amount: '20.0',
  fiat: '30000.00',
  external_status: 'payment_paid',
};
const NEW = { ...OLD, id: '2', external_status: 'pending_payment' };

const refusal = (error: string, status = 422): Answer => ({ status, body: { errors: [{ error }] } });
/**
 * The double space and the line break check that `isTradingAlready` accepts any white space
 * between the words.
 */
const RUNNING = refusal('You have an existing  active\n trade with this user');

beforeEach(async () => {
  queryClient.clear();
  await plainStore.remove('open-additions');
  // Pauses then end only when `outcomeOf` moves the clock, so no test waits in real time.
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
});
afterEach(() => jest.useRealTimers());

/** Waits out the search for what got no answer. */
const outcomeOf = async <Added>(adding: Promise<Added>) => {
  // The handler is attached before the clock moves; a rejection during the advance would otherwise
  // count as unhandled.
  const settled = adding.catch((failure: unknown) => failure);
  await jest.advanceTimersByTimeAsync(40_000);
  return settled;
};

// The columns are the case, the answer to the send, the trades listed from then on, and the id to
// be found. Without an id the call has to fail. In the last row a new trade does appear, but for
// offer 8 instead of 7.
test.each<[string, Answer, object[], string | undefined]>([
  ['is found although its answer was lost', { lost: 'network' }, [NEW, OLD], '2'],
  ['is found although a second copy of its request was refused', RUNNING, [NEW, OLD], '2'],
  ['is not an earlier one of the same sum', RUNNING, [OLD], undefined],
  ['is not an earlier one when its answer was lost', { status: 504 }, [OLD], undefined],
  ['is not another new one', { status: 500 }, [{ ...NEW, offer_id: 8 }, OLD], undefined],
])('a trade that was asked for %s', async (_name, answer, after, id) => {
  // The list holds just `OLD` until the send swaps it, so a read before the send and a search
  // after it see different trades.
  let trades: object[] = [OLD];
  answerWith(({ method }) => {
    if (method === 'GET') return { body: { p2p_trades: trades } };
    trades = after;
    return answer;
  });
  const outcome = await outcomeOf(openTrade(REQUEST));
  if (id) expect(outcome).toMatchObject({ id });
  else expect(outcome).toBeInstanceOf(Error);
  // The refusal must keep its meaning when no new trade turns up, while a 504 or a 500 must not be
  // taken for it. Comparing by identity works because the table holds the same `RUNNING` object.
  expect(isTradingAlready(outcome)).toBe(!id && answer === RUNNING);
});

test('a refusal that comes with a 200 keeps its words, and nothing is looked for', async () => {
  const sent = answerWith(({ method }) =>
    method === 'GET' ? { body: { p2p_trades: [] } } : refusal('The offer is paused', 200),
  );
  expect(failureText(await outcomeOf(openTrade(REQUEST)))).toBe('The offer is paused');
  // Searching would mean reading the list again, and so more than two requests.
  expect(sent).toHaveLength(2);
});

test('an account whose answer was lost is the one that has come since', async () => {
  const account = { id: 3, accountNumber: '012', fiatCurrency: { code: 'NGN' } };
  const accounts = [account];
  answerWith(({ method }) => {
    // A copy goes out, so the later push cannot slip account 4 into a list that was handed out
    // before the send.
    if (method === 'GET') return { body: [...accounts] };
    accounts.push({ ...account, id: 4 });
    return { lost: 'network' };
  });
  const form = { account_number: '012', currency: 'NGN' } as never;
  expect(await outcomeOf(addBankAccount(form))).toMatchObject({ id: 4 });
});

/**
 * The label has a capital and a space at its end, and `LISTED` has neither, so the match must
 * bridge both. The text "null" parses to null, so no bank account is checked before the send.
 */
const OFFER = {
  custom_offer_label: 'Ada ',
  payment_method_label: 'Bank',
  range_min: 1,
  range_max: 9,
  amount: 5,
  bank_accounts: 'null',
  trade_details: '',
};
const LISTED = { customOfferLabel: 'ada', paymentMethod: { name: 'Bank' }, rangeMin: 1, rangeMax: 9 };
const WALLET = { url: 'https://pay.example/Ada ', caption: 'Main ' };

// The last column says whether the row must be found. "5.0" is near enough to 5, and a caption may
// differ in capitals, but a wallet at another address stays a different one even with the same
// caption.
test.each<[string, () => Promise<unknown>, object, boolean]>([
  ['an offer', () => publishOffer(OFFER as never), { ...LISTED, availableAmount: '5.0' }, true],
  ['a wallet', () => addOnlineWallet(WALLET as never), { url: WALLET.url.trim(), caption: 'main' }, true],
  ['a wallet at another address', () => addOnlineWallet(WALLET as never), { ...WALLET, url: 'ada' }, false],
])('%s whose answer was lost is found as the server writes it', async (_name, add, row, isFound) => {
  const rows: object[] = [];
  answerWith(({ method, path }) => {
    if (method === 'GET') return { body: path.includes('my_offers') ? { hits: [...rows] } : [...rows] };
    rows.push({ id: 4, ...row });
    return { lost: 'network' };
  });
  const outcome = await outcomeOf(add());
  if (isFound) expect(outcome).toMatchObject({ id: 4 });
  else expect(outcome).toBeInstanceOf(Error);
});

test.each<[string, object, boolean]>([
  ['bank account', { bank_accounts: '{"id":3}' }, true],
  ['bank account', { bank_accounts: '{"id":4}' }, false],
  ['online wallet', { trade_details: 'https://pay.example/3' }, true],
  ['online wallet', { trade_details: 'https://pay.example/4' }, false],
])('an offer goes out only with a %s that is still there: %j', async (_what, account, isThere) => {
  const sent = answerWith(({ method, path }) => {
    if (method !== 'GET') return { body: {} };
    // One row serves as bank account and as wallet, since it has both an id and an address. Its id
    // is a text while the offer holds the number 3, which `isSameId` has to treat as equal.
    return { body: path.includes('my_offers') ? { hits: [] } : [{ id: '3', url: 'https://pay.example/3' }] };
  });
  const outcome = await outcomeOf(publishOffer({ ...OFFER, ...account } as never));
  expect(sent.some(({ method }) => method === 'POST')).toBe(isThere);
  // Where the account is still there, both sides are false and the outcome is not looked at.
  expect(!isThere && failureText(outcome)).toEqual(isThere ? false : expect.stringContaining('been removed'));
});

// `every` is true for an empty list, so `[]` proves that the account is gone. Rows that lack an id
// or address might be the chosen one, and a failed read proves nothing, so in those cases the
// offer still goes out.
test.each<[string, Answer, boolean]>([
  ['an empty list', { body: [] }, true],
  ['nothing', { body: '' }, false],
  ['an empty record', { body: {} }, false],
  ['a 404', { status: 404, body: {} }, false],
  ['a page', { body: '<html>' }, false],
  ['empty rows', { body: [{}, null] }, false],
  ['a row without its id and address', { body: [{ caption: 'Main', bankName: 'Bank' }] }, false],
])('only a list refuses an offer, and here the accounts are %s', async (_what, answer, isGone) => {
  for (const account of [{ bank_accounts: '{"id":3}' }, { trade_details: 'https://pay.example/3' }]) {
    const sent = answerWith(({ method, path }) => {
      if (method !== 'GET') return { body: {} };
      return path.includes('my_offers') ? { body: { hits: [] } } : answer;
    });
    await outcomeOf(publishOffer({ ...OFFER, ...account } as never));
    expect(sent.some(({ method }) => method === 'POST')).toBe(!isGone);
  }
});

// In the last row the status is "pending", yet the call must fail: a 422 is a definite refusal, so
// the status may not overrule it.
test.each<[string, Answer, string, boolean]>([
  ['under review', { status: 504 }, 'pending', true],
  ['not there', { body: '<html>' }, 'not_a_broker', false],
  ['refused', { status: 422, body: {} }, 'pending', false],
])('the application of a broker is looked for: %s', async (_name, answer, status, hasArrived) => {
  answerWith(({ method }) => (method === 'GET' ? { body: { status } } : answer));
  expect((await outcomeOf(applyAsBroker(new FormData()))) instanceof Error).toBe(!hasArrived);
});
