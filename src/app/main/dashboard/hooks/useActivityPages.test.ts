/*
 * Drives useActivityPages against a small history and checks which rows stay while pages are
 * added, refreshed or refused. The back end numbers its transfers from its length down to 1 and
 * cuts them into pages of two at each request, so a greater length pushes the older rows further
 * down. Rows are compared as joined ids: '6543' means two pages. The tests change `server` between
 * requests and then load on, restart or come back to the app.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { queryClient } from '@/core/data/queryClient';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import { useActivityPages } from './useActivityPages';

beforeEach(() => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  queryClient.clear();
});

const PAGE = 2;

/**
 * Tells the query cache directly that the app is in front again, without a real change of focus.
 */
const comeBack = () => act(() => queryClient.getQueryCache().onFocus());

/** A history of so many transfers, the newest with the highest id; `fault` answers in its place. */
const start = (length: number, { repeatsLast = false } = {}) => {
  const server: { length: number; fault?: Answer } = { length };
  const sent = answerWith(({ path }) => {
    if (server.fault) return server.fault;
    const last = Math.ceil(server.length / PAGE);
    const page = Number(path.split('page=')[1]);
    // With 6 transfers there are 3 pages. Asked for page 4, the back end skips 6 rows and answers
    // none; with repeatsLast it skips min(4, 3) - 1 = 2 pages, or 4 rows, and answers 2 and 1 once
    // more.
    const skipped = (repeatsLast ? Math.min(page, last) - 1 : page - 1) * PAGE;
    const ids = Array.from({ length: server.length }, (_, place) => server.length - place);
    return { body: { data: ids.slice(skipped, skipped + PAGE).map((id) => ({ id })) } };
  });
  const { result } = renderHook(useActivityPages, withQueries);
  const ids = () => result.current.rows.map(({ id }) => id).join('');
  const shows = (wanted: string) => waitFor(() => expect(ids()).toBe(wanted));
  return {
    result,
    server,
    shows,
    asked: () => sent.map(({ path }) => path.split('page=')[1]).join(''),
    /** Loads on until there are these rows. */
    loadUntil: (wanted: string) =>
      waitFor(() => {
        // waitFor runs this again and again, so loadMore is called as often as needed. The
        // comparison before it keeps the helper from loading beyond the wanted rows.
        if (ids() !== wanted) act(() => result.current.loadMore());
        expect(ids()).toBe(wanted);
      }),
  };
};

test.each([
  ['is empty', false, '1234'],
  ['comes again and again', true, '12345'],
])('the history ends where a page %s', async (_end, repeatsLast, pages) => {
  const { result, asked, loadUntil } = start(6, { repeatsLast });
  await loadUntil('654321');
  await waitFor(() => {
    act(() => result.current.loadMore());
    expect(result.current.hasMore).toBe(false);
  });
  // Pages 1 to 3 hold the six transfers. An empty page 4 ends the history at once, while a
  // repeated page 4 is followed by one more request, for page 5, before the end is accepted.
  expect(asked()).toBe(pages);
});

test('new transfers that push a whole page down hide none of the older ones', async () => {
  const { server, shows, loadUntil } = start(6);
  await shows('65');
  server.length = 8;
  // With two transfers added, page 2 now brings 6 and 5 again, page 3 brings 4 and 3, and page 4
  // the rest. The repeated rows must neither show twice nor be taken for the end.
  await loadUntil('654321');
  comeBack();
  // Others may lie between these and the older ones, so the list begins anew.
  await shows('87');
  await loadUntil('87654321');
});

test('a refresh begins with the first page, and one that comes back empty takes nothing away', async () => {
  const { result, server, shows, loadUntil } = start(6);
  await loadUntil('6543');
  server.length = 7;
  await act(() => result.current.restart());
  await shows('76');
  // An empty first page counts as an answer, not as a failure; readPage then keeps the first page
  // from the cache.
  server.fault = { body: { data: [] } };
  await act(() => result.current.restart());
  await shows('76');
});

test('a refresh on return that fails takes nothing away, and older pages can still be loaded', async () => {
  const { result, server, shows, loadUntil } = start(6);
  await shows('65');
  act(() => result.current.loadMore());
  await shows('6543');
  server.fault = { status: 500 };
  comeBack();
  await waitFor(() => expect(result.current.newest.isOutdated).toBe(true));
  // A failed refresh in the background shows only in newest.isOutdated. It leaves `error` empty,
  // so loading on remains possible.
  expect(result.current).toMatchObject({ error: null, mayGoOn: true, isReloading: false });
  await shows('6543');
  server.fault = undefined;
  await loadUntil('654321');
  await act(() => result.current.newest.refetch());
  expect(result.current.newest.isOutdated).toBe(false);
  await shows('654321');
});

test.each(['loadMore', 'restart'] as const)(
  'after "%s" has failed nothing is loaded by itself, and a retry begins anew',
  async (call) => {
    const { result, server, shows } = start(3);
    await shows('32');
    server.fault = { status: 500 };
    await act(async () => result.current[call]());
    await waitFor(() => expect(result.current.error).toBeTruthy());
    expect(result.current).toMatchObject({ mayGoOn: false, isReloading: false });
    server.fault = undefined;
    await act(() => result.current.restart());
    await waitFor(() => expect(result.current).toMatchObject({ error: null, mayGoOn: true }));
    // A retry drops what had been loaded and shows the first page alone: 3 and 2, without 1.
    await shows('32');
  },
);
