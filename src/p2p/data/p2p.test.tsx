/*
 * Runs the data layer of the market from its two clients up to the React Query hooks, with
 * `answerWith` in place of the back end. It takes a function that answers a request and returns a
 * list that grows with the requests sent, so a test can check paths and counts as well as results.
 * The first tests call `p2pRepository` and `p2pApi` directly, and the later ones render hooks
 * through `withQueries`. The cache of `queryClient` is shared, so it is emptied before each test.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { queryClient } from '@/core/data/queryClient';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import { p2pApi } from './p2pApi';
import {
  useChangeOfferStatus,
  useCountryBanks,
  useCreateTradeMutation,
  useMyOffers,
  useOfferById,
  useTradeList,
} from './p2pHooks';
import p2pRepository from './P2PRepository';
import { ALL_CURRENCIES, ALL_PAYMENT_METHODS } from './p2pRoutes';

// Jest lifts this above the imports, so modules that import `confirmSession` get the mock. The
// answer has two steps: `rememberSession` resolves to a function, and calling that resolves to
// true.
jest.mock('@/core/auth/confirmSession', () => ({ rememberSession: async () => async () => true }));

const reviews = [{ reviewedProfileId: 7, vote: 'upvote' }];

/**
 * Keeps the calls of `console.error`, which the test of the log reads, and keeps expected failures
 * out of the test output.
 */
let logged: jest.SpyInstance;
beforeEach(() => {
  logged = jest.spyOn(console, 'error').mockImplementation(() => undefined);
  // Without this, offers or trades cached by one test could answer the queries of the next.
  queryClient.clear();
});

// The repository drops both "All ..." texts and the blank currency, while `p2pApi` writes keys
// without a value as `currency=`. The ampersand in "Cash & Carry" must arrive as `%26`, or it
// would end the value and begin a new parameter.
test('a search leaves out what is not asked for; the older client writes every key', async () => {
  const sent = answerWith(() => ({ body: { hits: [], total_pages: 1 } }));
  const all = { type: 'buy', currency: ALL_CURRENCIES, paymentMethod: ALL_PAYMENT_METHODS, page: 2 };
  await p2pRepository.getMyOffers(all);
  await p2pRepository.getAngoliaOffers({ type: 'sell', currency: '', page: 1 });
  await p2pRepository.getAngoliaOffers({ type: 'sell', paymentMethod: 'Cash & Carry', page: 1 });
  await p2pApi.getAngoliaOffers({ type: 'buy', page: 1 });
  expect(sent.map(({ path }) => path)).toEqual([
    '/v2/p2p_trades/my_offers?is_active_tab=buy&page=2',
    '/v2/p2p_trades/offers?is_active_tab=sell&page=1',
    '/v2/p2p_trades/offers?is_active_tab=sell&payment_method=Cash%20%26%20Carry&page=1',
    '/v2/p2p_trades/offers?is_active_tab=buy&currency=&country=&payment_method=&page=1',
  ]);
});

// Both clients get the same body. The repository unwraps the list, while `p2pApi` keeps the
// response around it, so its list is found under `data.data`.
test('reviews come as a list to one client, and inside the body to the other', async () => {
  answerWith(() => ({ body: { data: reviews } }));
  expect(await p2pRepository.getReviews()).toEqual(reviews);
  expect(await p2pApi.getReviews()).toMatchObject({ status: 200, data: { data: reviews } });
});

// The id stays the number 12 and is not made a text. The amount "1,500" loses its comma, and a
// profile of null becomes an empty object, so fields can be read from it without a check.
test('ids go back as they came, and an offer without parts can be read', async () => {
  answerWith(() => ({ body: { id: 12, tags: '', bankAccounts: 'null', rangeMin: '1,500', profile: null } }));
  expect(await p2pRepository.getOfferById(12)).toMatchObject({
    id: 12,
    tags: [],
    rangeMin: '1500',
    profile: {},
    fiatCurrency: { code: '' },
  });
});

// Each of these answers meets each of the five reads below. An empty list in their place would
// tell the user that there are no trades, although nothing was learned.
test.each<[string, Answer]>([
  ['a page of HTML', { body: '<!doctype html>' }],
  ['an empty body', { body: '' }],
  ['a refusal', { status: 500, body: {} }],
  ['a refusal that came with a 200', { body: { error: 'Busy' } }],
])('%s is never "you have none", and no profile', async (_name, answer) => {
  answerWith(() => answer);
  // The reads are functions, so each starts only when its turn comes. Started together as
  // promises, the later ones could reject before anything waits for them.
  const reads = [
    () => p2pRepository.getMyOffers({ type: 'buy' }),
    () => p2pRepository.getTradeList(1),
    () => p2pApi.getTradeList(1),
    () => p2pApi.getChatMessages('t1'),
    () => p2pApi.getProfileByUsername('esi'),
  ];
  for (const read of reads) await expect(read()).rejects.toBeInstanceOf(Error);
});

test('a refusal keeps the words of the server, and the log holds nothing that was sent', async () => {
  const body = { errors: [{ error: 'You have an existing active trade with this user' }] };
  answerWith(() => ({ status: 422, body }));
  // The account number is part of the request alone, so finding it in the log would mean that the
  // request was logged. The cast lets one field stand for a whole request.
  const request = { seller_payment_method_detail: 'Ada, 0123456789' } as never;
  await expect(p2pRepository.createTrade(request)).rejects.toMatchObject({
    status: 422,
    original: { response: { data: body } },
  });
  // The action "paid" is logged as `paidTrade`, which the check of the log lines below relies on.
  await expect(p2pRepository.updateTradeStatus('t1', 'paid')).rejects.toBeTruthy();
  const lines = JSON.stringify(logged.mock.calls);
  expect(lines).toContain('P2P createTrade failed');
  expect(lines).toContain('P2P paidTrade failed');
  expect(lines).not.toContain('0123456789');
});

// The blank codes are refused before a request is made, each client with its own message. The code
// " GH " is trimmed to "GH", and its path is the single one in `sent`.
test('a country without a code is asked nothing', async () => {
  const sent = answerWith(() => ({ body: [{ banks: ['Volta Bank'] }] }));
  await expect(p2pRepository.countryBanks('  ')).rejects.toThrow('Invalid country code');
  await expect(p2pApi.countryBanks('')).rejects.toThrow('Country code is required');
  expect(await p2pRepository.countryBanks(' GH ')).toEqual([{ banks: ['Volta Bank'] }]);
  expect(sent.map(({ path }) => path)).toEqual(['/v1/p2p_trades/payment_methods/country_banks?country=GH']);
});
/**
 * The comma in `<Result,>` keeps the type parameter from being read as a JSX tag in a .tsx file.
 */
const hook = <Result,>(run: () => Result) => renderHook(run, withQueries);

// A missing id, an empty code and a search without a type each leave the query without a function
// to run. That must look idle rather than failed, and nothing may be sent.
test('queries without their value stay idle', () => {
  const sent = answerWith(() => ({ body: {} }));
  const { result } = hook(() => [useOfferById(undefined), useCountryBanks(''), useMyOffers({})]);
  expect(result.current.map(({ fetchStatus, isError }) => [fetchStatus, isError])).toEqual(
    Array(3).fill(['idle', false]),
  );
  expect(sent).toEqual([]);
});

test('a trade that is being opened keeps only the forms of its own offer waiting', async () => {
  // The promise runs its callback at once, so `refuse` is the real resolver before the mutation
  // starts. The request then hangs until the test calls it.
  let refuse: (refusal: Answer) => void = () => undefined;
  const refusal = new Promise<Answer>((resolve) => (refuse = resolve));
  answerWith(() => refusal);
  // The ids 5 and "5" give the same mutation key and 6 another. Starting the first therefore makes
  // the first two wait and leaves the third free.
  const { result, unmount } = hook(() => [5, '5', 6].map(useCreateTradeMutation));
  const waiting = () => result.current.map(({ isPending }) => isPending);
  act(() => result.current[0]!.mutate({ offer_id: 5 } as never));
  await waitFor(() => expect(waiting()).toEqual([true, true, false]));
  // Left open, it would go out in the middle of another test.
  refuse({ status: 422 });
  await waitFor(() => expect(waiting()).toEqual([false, false, false]));
  unmount();
});

test('the newest five trades of a page are handed out', async () => {
  // Eight trades with the ids 1 to 8 come in, and the first five go out in the order of the
  // server, with their ids as texts.
  answerWith(() => ({ body: { p2p_trades: Array.from({ length: 8 }, (_, place) => ({ id: place + 1 })) } }));
  const { result, unmount } = hook(() => useTradeList());
  await waitFor(() => expect(result.current.data?.map(({ id }) => id)).toEqual(['1', '2', '3', '4', '5']));
  // The hook polls every 30 seconds, and unmounting ends that.
  unmount();
});

test('offers are read again after a change, whether it was made or refused', async () => {
  const hit = (active: boolean) => ({ id: 5, active });
  let isActive = true;
  // Plays a server with a state: reads show the current `active`, the first change switches it
  // off, and changes after that are refused with a 422.
  const sent = answerWith(({ method }) => {
    if (method === 'GET') return { body: { hits: [hit(isActive)] } };
    if (!isActive) return { status: 422, body: {} };
    isActive = false;
    return { body: {} };
  });
  const { result, unmount } = hook(() => ({
    offers: useMyOffers({ type: 'buy' }),
    change: useChangeOfferStatus(),
  }));
  await waitFor(() => expect(result.current.offers.data?.hits[0]?.active).toBe(true));
  const params = { active: false, is_featured: false, offer_id: 5 };
  await result.current.change.mutateAsync({ id: 5, params });
  await waitFor(() => expect(result.current.offers.data?.hits[0]?.active).toBe(false));
  const reads = sent.length;
  await expect(result.current.change.mutateAsync({ id: 5, params })).rejects.toMatchObject({ status: 422 });
  // The refused change adds two requests: the change itself and the reading of the offers that
  // follows it.
  await waitFor(() => expect(sent).toHaveLength(reads + 2));
  unmount();
});

test('a change without an answer is followed until it has had the time to arrive', async () => {
  jest.useFakeTimers();
  let isActive = true;
  answerWith(({ method }) => {
    if (method === 'GET') return { body: { hits: [{ id: 5, active: isActive }] } };
    // The change takes effect six seconds after the 504, so a single read right after the failure
    // would still find the offer active.
    setTimeout(() => (isActive = false), 6000);
    return { status: 504, body: {} };
  });
  const { result, unmount } = hook(() => ({
    offers: useMyOffers({ type: 'buy' }),
    change: useChangeOfferStatus(),
  }));
  await waitFor(() => expect(result.current.offers.data?.hits[0]?.active).toBe(true));
  const params = { active: false, is_featured: false, offer_id: 5 };
  await act(async () => {
    await expect(result.current.change.mutateAsync({ id: 5, params })).rejects.toMatchObject({ status: 504 });
  });
  // Twenty seconds of fake time cover the six seconds of delay and the reads that follow them.
  await act(() => jest.advanceTimersByTimeAsync(20_000));
  expect(result.current.offers.data?.hits[0]?.active).toBe(false);
  unmount();
  // Real timers come back last, so that tests added below do not wait on a clock that stands
  // still.
  jest.useRealTimers();
});
