/*
 * Runs the referral hooks against a fake server and checks paging, figures, retries and the
 * sending of invites. Each test lays its own replies over the defaults through `answer`, and then
 * looks at the hook's result or at the list of requests sent. The query client is shared by all
 * the tests, so it is cleared before each one to keep cached answers from leaking over.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { queryClient } from '@/core/data/queryClient';
import { answerWith, type Answer, type SentRequest } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import { EMPTY_INVITE, refusalText } from '../rules/invites';
import { useBusinessReferrals } from './useBusinessReferrals';
import { useCardReferrals } from './useCardReferrals';
import { useReferrals } from './useReferrals';

jest.mock('@/core/auth/confirmSession', () => ({ rememberSession: async () => async () => true }));

const ACTIVITIES = '/v1/referrals/activities';
const FAILED = 'Failed to send invite. Please try again.';

/**
 * Ids start at `from` because the statistics count a repeated id once: `rows(2, 100)` gives the
 * ids 100 and 101, worth 10 each.
 */
const rows = (count: number, from = 0) =>
  Array.from({ length: count }, (_, place) => ({ id: from + place, status: 'paid', reward: 10 }));

/**
 * Replies for the paths that carry a single figure; a path not named here gets an empty list from
 * `answer`.
 */
const reads: Record<string, Answer> = {
  '/v1/referrals/due': { body: { data: { amount: 12.5 } } },
  '/v1/referrals/recent': { body: { data: 1 } },
  '/v1/store_referrals/recent': { body: { data: 0 } },
  '/v1/store_referrals/due': { body: { data: null } },
};

/** All reads answer, with nothing in their lists, unless the test knows better. */
const answer = (own: (request: SentRequest) => Answer | Promise<Answer> | undefined) =>
  answerWith((request) => own(request) ?? reads[request.path] ?? { body: { data: [] } });

/**
 * Matching the start of the path counts all pages together, whatever their query string.
 */
const count = (sent: SentRequest[], path: string) => sent.filter((each) => each.path.startsWith(path)).length;

let logged: jest.SpyInstance;

beforeEach(() => {
  // The spy is kept because a later test searches the logged errors for the invited address.
  logged = jest.spyOn(console, 'error').mockImplementation(() => undefined);
  jest.spyOn(console, 'log').mockImplementation(() => undefined);
  queryClient.clear();
});

afterEach(() => jest.useRealTimers());

test.each([
  ['until there are enough people', [20, 20, 20, 20], 3],
  ['until a page is empty', [20, 0, 20], 2],
])('pages are read by themselves %s', async (_why, sizes, requests) => {
  const sent = answer(({ path }) => {
    // Pages are numbered from 1, hence `page - 1` below. Ids start at 100 for page 1 and 200 for
    // page 2, so no person is on two pages.
    const page = Number(/activities\?page=(\d+)/.exec(path)?.[1]);
    const body = { referrals: rows(sizes[page - 1] ?? 0, 100 * page), total_count: 90 };
    return path.startsWith(ACTIVITIES) ? { body: { data: body } } : undefined;
  });
  const { result } = renderHook(useCardReferrals, withQueries);
  await waitFor(() => expect(count(sent, ACTIVITIES)).toBe(requests));
  // Leaves time for a surplus request to go out; without the pause the second count would prove
  // nothing.
  await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
  expect(count(sent, ACTIVITIES)).toBe(requests);
  // A page of 20 people at 10 each brings 200. Three pages make 60 people, past the 50 that are
  // enough, and $600.00; with the 12.5 due the total is $612.50. In the other case the empty
  // second page ends the reading at $200.00.
  const earned = 200 * (requests === 3 ? 3 : 1);
  expect(result.current.figures).toEqual({
    earned: `$${earned}.00`,
    due: '12.5',
    total: `$${earned + 12.5}0`,
  });
});

test.each([
  ['the list is read anew', 'refetch'],
  ['the person tries again', 'retry'],
])('a page that fails for good is left alone until %s', async (_when, way) => {
  jest.useFakeTimers();
  let isDown = true;
  const sent = answer(({ path }) => {
    if (!path.startsWith(ACTIVITIES)) return undefined;
    if (path.endsWith('page=1')) return { body: { referrals: rows(20), total_count: 45 } };
    return isDown ? { status: 500 } : { body: { referrals: rows(25, 20), total_count: 45 } };
  });
  // This second hook shares the cache with the screen's hook, so a refetch through it also renews
  // what the screen shows.
  const { result } = renderHook(useReferrals, withQueries);
  const screen = renderHook(useCardReferrals, withQueries);
  await act(() => jest.advanceTimersByTimeAsync(120_000));
  // One request for page 1, then three for page 2: the first try and its two retries. After that
  // the screen must stop asking by itself.
  expect(count(sent, ACTIVITIES)).toBe(1 + 3);
  expect(screen.result.current.referrals).toHaveLength(20);
  // With 20 of 45 people read, a sum would look complete without being so; the total therefore
  // shows a dash and the statistics stay missing.
  expect(screen.result.current).toMatchObject({ stats: undefined, figures: { total: '—' } });
  isDown = false;
  await act(async () => {
    if (way === 'retry') screen.result.current.retry();
    else await result.current.referralActivitiesQuery.refetch();
  });
  await act(() => jest.advanceTimersByTimeAsync(1000));
  // The 20 people of page 1 and the 25 of page 2, whose ids go on from 20.
  expect(screen.result.current.referrals).toHaveLength(45);
});

test('a bare list is complete', async () => {
  const sent = answer(({ path }) => (path.startsWith(ACTIVITIES) ? { body: rows(7) } : undefined));
  const { result } = renderHook(useCardReferrals, withQueries);
  await waitFor(() => expect(result.current.stats?.direct).toBe(7));
  expect(count(sent, ACTIVITIES)).toBe(1);
});

test('what is still being read has no figure yet', async () => {
  // A promise that never settles keeps the due amount loading. The earned figure doesn't wait for
  // it, but the total does.
  answer(({ path }) => (path === '/v1/referrals/due' ? new Promise<Answer>(() => undefined) : undefined));
  const { result } = renderHook(useCardReferrals, withQueries);
  await waitFor(() =>
    expect(result.current.figures).toEqual({ earned: '$0.00', due: undefined, total: undefined }),
  );
});

// These bodies come with a successful status, yet none holds a usable amount. The due figure must
// then be a dash and not zero, and the total, which builds on it, a dash as well.
test.each([{ error: 'No' }, { message: 'Later' }, { amount: { cents: 5 } }])(
  'a due answer of %j tells nothing of what is due',
  async (body) => {
    answer(({ path }) => (path.endsWith('/due') ? { body } : undefined));
    const card = renderHook(useCardReferrals, withQueries).result;
    const business = renderHook(useBusinessReferrals, withQueries).result;
    await waitFor(() => expect(card.current.figures).toEqual({ earned: '$0.00', due: '—', total: '—' }));
    expect(business.current.due).toBe('—');
  },
);

test('what cannot be read is not shown as nothing', async () => {
  // A web page in place of data must make the reads fail, not pass as empty lists.
  answer(() => ({ body: '<!doctype html>' }));
  const card = renderHook(useCardReferrals, withQueries).result;
  const business = renderHook(useBusinessReferrals, withQueries).result;
  await waitFor(() => expect(card.current.figures).toEqual({ earned: '—', due: '—', total: '—' }));
  await waitFor(() =>
    expect(business.current).toMatchObject({ recent: '—', due: '—', referrals: undefined }),
  );
  expect(card.current.hasFailed).toBe(true);
});

const INVITE = { ...EMPTY_INVITE, name: 'Ada', email: 'Ada@example.com' };

const openInvites = async () => {
  const { result } = renderHook(useReferrals, withQueries);
  // Waits for the first round of reads to end, so that requests seen after the POST were caused by
  // the invite.
  await waitFor(() => expect(queryClient.isFetching()).toBe(0));
  return async () => act(() => result.current.createInvite.mutateAsync(INVITE));
};

test('an invite is sent before the lists behind it are read again, the stores never', async () => {
  let isSent = false;
  const sent = answer(({ method }) => {
    if (method === 'POST') {
      isSent = true;
      return { status: 201, body: {} };
    }
    // Reads after the POST never get an answer, so `send` can finish only if the mutation doesn't
    // wait for them.
    return isSent ? new Promise<Answer>(() => undefined) : undefined;
  });
  const send = await openInvites();
  await send();
  const [{ body }, ...after] = sent.slice(sent.findIndex(({ method }) => method === 'POST')) as [
    SentRequest,
    ...SentRequest[],
  ];
  expect(body).toEqual({ invite: INVITE });
  // Sorted because the reads start together and their order doesn't matter. No store path appears,
  // since the store keys lie outside the `referrals` prefix.
  expect(after.map(({ path }) => path).sort()).toEqual([
    '/v1/invites',
    '/v1/referrals/activities?page=1',
    '/v1/referrals/due',
    '/v1/referrals/earned',
    '/v1/referrals/recent',
  ]);
});

test('a refusal that comes with a 200 is one', async () => {
  answer(({ method }) => (method === 'POST' ? { body: { errors: [{ detail: 'Too many' }] } } : undefined));
  const send = await openInvites();
  expect(refusalText(await send().catch((failure: unknown) => failure))).toBe('Too many');
});

// Only the first error is looked at, and its `detail` goes before its `error`. Once `errors` is a
// list, `message` is ignored even if the list has no usable text, as the row with the empty error
// shows.
test.each([
  [{ errors: ['Taken', 'Other'], message: 'Never' }, 'Taken'],
  [{ errors: [{ detail: 'Has an account', error: 'Never' }] }, 'Has an account'],
  [{ errors: [{ error: 'Blocked' }] }, 'Blocked'],
  [{ errors: [{ code: 7 }] }, FAILED],
  [{ errors: [''], message: 'Never' }, FAILED],
  [{ errors: [] }, FAILED],
  [{ message: 'Too many invites' }, 'Too many invites'],
  [{ message: { text: 'x' } }, FAILED],
  ['<html>', FAILED],
])('a refusal with %j reads %p', async (body, text) => {
  answer(({ method }) => (method === 'POST' ? { status: 422, body } : undefined));
  const send = await openInvites();
  expect(refusalText(await send().catch((failure: unknown) => failure))).toBe(text);
  // The invited person's address must not end up in the error log.
  expect(JSON.stringify(logged.mock.calls)).not.toContain(INVITE.email);
});
