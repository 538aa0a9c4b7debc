/*
 * Runs the card repository, hooks and mutations against a faked back end and checks paths,
 * parsing, logging and cache marks. `answerWith` sets how requests are answered and hands back the
 * record of what was sent. The query client is the app's shared one, so it is emptied before each
 * test.
 */
import { renderHook, waitFor } from '@testing-library/react-native';
import { queryClient } from '@/core/data/queryClient';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import {
  useCardActivities,
  useCardBalance,
  useCardDetailsWithId,
  useCardLoads,
  useVirtualCardBalance,
} from './cardHooks';
import { cardMutations, cardQueryKeys } from './cardQueries';
import cardRepository from './CardRepository';

// The first call resolves to a function, and calling that resolves to true, so two awaits are
// needed to reach the answer.
jest.mock('@/core/auth/confirmSession', () => ({ rememberSession: async () => async () => true }));

let logged: jest.SpyInstance;

beforeEach(() => {
  // Keeps expected failures out of the test output and records them, so that a test can search
  // what was logged.
  logged = jest.spyOn(console, 'error').mockImplementation(() => undefined);
  queryClient.clear();
});

test('each card route is named by its own id, with its body', async () => {
  // Reads get an empty list and other calls an empty object, so each answer has a shape its reader
  // can take.
  const sent = answerWith(({ method }) => ({ body: method === 'GET' ? [] : {} }));
  const form = new FormData();
  // The application is 42 and the card 7, so an id used in the wrong place shows up in the paths
  // below.
  await cardRepository.activateCard(form, 42);
  await cardRepository.previewAmount({ amount: 25 }, 7);
  await cardRepository.loadCard({ amount: 25 }, 7);
  await cardRepository.deleteActiveCardDetails(7);
  await cardRepository.activeCardActivities(7, '01-02-2026', '03-02-2026');
  // The order and number of requests must match exactly, but each request is compared only in the
  // fields named here.
  expect(sent).toMatchObject([
    { path: '/v1/cards/requests/42/activations', body: form, timeout: 120_000 },
    { path: '/v1/cards/7/loads/preview.json', body: { amount: 25 } },
    { path: '/v1/cards/7/loads.json', body: { amount: 25 } },
    { method: 'DELETE', path: '/v1/cards/details/7' },
    { path: '/v1/cards/7/transactions?start_date=01-02-2026&end_date=03-02-2026' },
  ]);
});

test('a list of requests comes bare or wrapped, and is never guessed', async () => {
  // The text 'true' does not count as a plain `true` and reads as false, a null card becomes
  // undefined, and the null row is dropped.
  const list = [{ id: 42, can_activate_card: 'true', card_detail: null }, null];
  for (const body of [list, { data: list }]) {
    answerWith(() => ({ body }));
    expect(await cardRepository.cardRequests()).toEqual([
      { id: 42, can_activate_card: false, card_detail: undefined },
    ]);
  }
  answerWith(() => ({ body: [] }));
  expect(await cardRepository.cardRequests()).toEqual([]);
  // An empty list is a valid answer, but a web page in its place must fail, or it would pass for
  // having no requests.
  answerWith(() => ({ body: '<!doctype html>' }));
  await expect(cardRepository.cardRequests()).rejects.toMatchObject({ name: 'NormalizedError' });
});

test('a transaction without an offset keeps its local time', async () => {
  const transactions = [{ executed_at: '2025-03-05T14:15:00' }];
  answerWith(() => ({ body: transactions }));
  // The time has to come back letter for letter: turning it into an instant would need an offset
  // that the server did not give.
  expect(await cardRepository.activeCardActivities(7, '', '')).toEqual(transactions);
});

test('a refused application is told and logged without what was sent', async () => {
  // The server's message quotes the passport number, so the caller may show it while the log must
  // leave it out.
  answerWith(() => ({ status: 422, body: { error: 'Passport X-SECRET is taken' } }));
  const form = new FormData();
  form.append('card_account[passport_number]', 'X-SECRET');
  await expect(cardRepository.cardApplication(form)).rejects.toMatchObject({
    status: 422,
    message: 'Passport X-SECRET is taken',
  });
  // Shows that the failure was logged at all; otherwise the next check would also pass on an empty
  // log.
  expect(JSON.stringify(logged.mock.calls)).toContain('Card application failed');
  expect(JSON.stringify(logged.mock.calls)).not.toContain('X-SECRET');
});

test('an activation counts where the card can be used, whatever became of the answer', async () => {
  // Executes the mutation through the cache, without a component, so its `onError` and `onSettled`
  // run as well. The card number has no spaces, because `isActivated` strips them only from the
  // server's number.
  const activate = () =>
    queryClient
      .getMutationCache()
      .build(queryClient, cardMutations.activateCard())
      .execute({ params: new FormData(), cardId: 42, cardNumber: '4532140000004242' });
  const active = (card_number: string) => [{ id: 42, card_detail: { id: 7, status: 'active', card_number } }];
  const cards = active('4532 1400 0000 4242');
  // If the activation fails on this page, the requests are read: application 42 has an active card
  // whose number, without spaces, is 4532140000004242, so the mutation still succeeds.
  answerWith(({ method }) => (method === 'GET' ? { body: cards } : { body: '<!doctype html>' }));
  await activate();
  // The card that is in use already may be the first of two.
  for (const others of [[{ id: 42 }], active('4532140000008001')]) {
    // The first list has no card and the second an active one ending in 8001, so neither proves
    // the activation and the refusal is thrown on.
    answerWith(({ method }) =>
      method === 'GET' ? { body: others } : { status: 422, body: { error: 'Wrong number' } },
    );
    await expect(activate()).rejects.toMatchObject({ message: 'Wrong number' });
  }
});

test.each<[Answer, unknown]>([
  [{ body: { data: '12.50' } }, '12.50'],
  [{ body: 12.5 }, 12.5],
  [{ body: { data: null } }, null],
  [{ body: '<!doctype html>' }, undefined],
])('an issuer balance answered with %j reads %j', async (answer, balance) => {
  // The catch turns a failed read into undefined, which keeps it apart from null, the answer of a
  // server that knows no balance.
  answerWith(() => answer);
  expect(await cardRepository.getVirtualCardBalance(7).catch(() => undefined)).toBe(balance);
});

test('queries without their ids send nothing', async () => {
  const sent = answerWith(() => ({ body: [] }));
  const { result } = renderHook(
    () => [
      useCardActivities(null, '', ''),
      useCardLoads(0),
      useVirtualCardBalance(''),
      useCardDetailsWithId(7, undefined),
      useCardBalance(undefined),
    ],
    withQueries,
  );
  // An id of 0 or an empty text rests a query just as a missing one does, and a load needs both of
  // its ids.
  expect(result.current.map(({ fetchStatus }) => fetchStatus)).toEqual(Array(5).fill('idle'));
  expect(sent).toEqual([]);
});

test('the balance of a physical card comes with its request, also a newer one', async () => {
  const sent = answerWith(() => ({ body: {} }));
  const requestWith = (balance: string) => ({ id: 1, card_type: 'plastic', card_detail: { id: 7, balance } });
  const { result, rerender } = renderHook(useCardBalance, {
    ...withQueries,
    initialProps: requestWith('20.00'),
  });
  await waitFor(() => expect(result.current.data).toBe('20.00'));
  // Both requests hold card 7 and so share one cache entry, which still says 20.00. `select` takes
  // the balance from the request instead, so 45.00 is there without waiting.
  rerender(requestWith('45.00'));
  expect(result.current.data).toBe('45.00');
  expect(sent).toEqual([]);
});

test('a change marks what it changes, and nothing beside it', async () => {
  answerWith(() => ({ body: {} }));
  const keys = [
    cardQueryKeys.requests,
    cardQueryKeys.loads(7),
    cardQueryKeys.loadById(7, 1),
    cardQueryKeys.virtualBalance(7),
    ['card', 'balance', 7],
  ];
  const staleAfter = async (run: () => Promise<unknown>) => {
    // Writing data also clears an earlier invalidation, so the second run does not inherit marks
    // from the first.
    for (const key of keys) queryClient.setQueryData(key, []);
    await run();
    return keys.map((key) => queryClient.getQueryState(key)?.isInvalidated);
  };
  const cache = queryClient.getMutationCache();
  const params = new FormData();
  expect(
    await staleAfter(() =>
      cache.build(queryClient, cardMutations.activateCard()).execute({ params, cardId: 1, cardNumber: '' }),
    ),
  ).toEqual([true, false, false, false, false]);
  // The flags follow the order of `keys`. A single load stays unmarked because its key starts with
  // 'cards', 'load', which the 'loads' key does not match.
  expect(
    await staleAfter(() =>
      cache
        .build(queryClient, cardMutations.loadCard())
        .execute({ amount: { amount: 25 }, cardId: 7, onSearch: () => undefined }),
    ),
  ).toEqual([true, true, false, true, false]);
});
