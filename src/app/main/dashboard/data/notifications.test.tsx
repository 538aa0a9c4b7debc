/*
 * Runs the useNotifications hook against a make-believe back end and checks what the shared query
 * cache shows while changes are under way, after they fail, and after the list is read again.
 * Requests that must hang are kept as resolve functions in arrays, so a test decides when and in
 * which order the answers arrive. The longer tests wait for a first successful read, change
 * something, check what is shown before the server has answered, and only then let the answer go.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { queryClient } from '@/core/data/queryClient';
import type { NotificationChannel, UserNotification } from '@/core/push/NotificationRepository';
import { countUnread } from '@/core/push/readHere';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import { getSettingValue } from '../rules/notificationSettings';
import { notificationQueryKeys, showAsRead, useNotifications } from './notifications';

const SETTINGS = '/v1/users/notification_settings';
const LIST = '/v1/users/notifications';

beforeEach(() => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  // The queryClient outlives a single test, and the settings count as fresh for ten minutes:
  // without emptying it, a test could be shown the data of the one before instead of asking its
  // own back end.
  queryClient.clear();
});
afterEach(() => queryClient.clear());

/** A back end that answers each change when it is let go. */
const withHeldChanges = (settings: object[]) => {
  const waiting: ((answer: Answer) => void)[] = [];
  const sent = answerWith(({ method, path }) => {
    if (path !== SETTINGS) return { body: [] };
    if (method === 'GET') return { body: { data: settings } };
    // A change gets no answer here. Its resolve function is put aside, so the length of `waiting`
    // tells how many changes have reached the back end, and calling waiting[n] answers the one at
    // that place.
    return new Promise<Answer>((resolve) => waiting.push(resolve));
  });
  return { waiting, changes: () => sent.filter(({ method }) => method === 'POST').map(({ body }) => body) };
};

const change = (kind: string, channel: NotificationChannel, active: boolean) => ({
  notification_setting_slug: kind,
  notification_channel_platform: channel,
  active,
});

const openSettings = async () => {
  const { result } = renderHook(() => useNotifications(), withQueries);
  await waitFor(() => expect(result.current.settingsQuery.isSuccess).toBe(true));
  // Reads result.current at the time of each call, so that it follows later renders instead of the
  // data of the first one.
  const isOn = (kind: string, channel: NotificationChannel) =>
    getSettingValue(result.current.settingsQuery.data ?? [], kind, channel);
  return { hook: result, isOn };
};

test('a switch moves at once, and back when the change fails', async () => {
  const { waiting } = withHeldChanges([{ slug: 'cards_app', active: 'true' }]);
  const { hook, isOn } = await openSettings();
  expect([isOn('cards', 'app'), isOn('cards', 'email')]).toEqual([true, false]);
  act(() => hook.current.updateSettings.mutate(change('cards', 'app', false)));
  await waitFor(() => expect(isOn('cards', 'app')).toBe(false));
  // The switch moves in onMutate, before the request goes out, so the request has to be waited for
  // separately before waiting[0] exists.
  await waitFor(() => expect(waiting).toHaveLength(1));
  await act(async () => waiting[0]!({ status: 500 }));
  await waitFor(() => expect(isOn('cards', 'app')).toBe(true));
});

test('hasty changes arrive in their order, and no switch jumps back in between', async () => {
  const saved: object[] = [];
  const { waiting, changes } = withHeldChanges(saved);
  const { hook, isOn } = await openSettings();
  act(() => {
    hook.current.updateSettings.mutate(change('cards', 'app', true));
    hook.current.updateSettings.mutate(change('cards', 'app', false));
    hook.current.updateSettings.mutate(change('trades', 'web', true));
  });
  // All three switches move before the first change is answered: onMutate runs for each at once,
  // and only the requests wait their turn.
  await waitFor(() => expect(isOn('trades', 'web')).toBe(true));
  for (const place of [0, 1, 2]) {
    // Shows that one request goes out at a time: with nothing answered there is one, although
    // three changes were made, and each answer lets the next one follow.
    await waitFor(() => expect(waiting).toHaveLength(place + 1));
    expect([isOn('cards', 'app'), isOn('trades', 'web')]).toEqual([false, true]);
    // The back end lists this same array, which is empty until now. Had the settings been read
    // again after the first or second answer, 'trades' would have jumped back to off. Only the
    // last change may start that reading, so its result must be saved before it is answered.
    if (place === 2) saved.push(change('trades', 'web', true));
    await act(async () => waiting[place]!({ body: {} }));
  }
  expect(changes()).toEqual([
    change('cards', 'app', true),
    change('cards', 'app', false),
    change('trades', 'web', true),
  ]);
  await waitFor(() => expect(hook.current.settingsQuery.data).toEqual(saved));
});

// An unread_count of 0 must win over a count of 5. The hook uses `??`, which passes over null and
// undefined only; with `||` the first case would give 5.
test.each([
  [{ unread_count: 0, count: 5 }, 0],
  [{ count: 3 }, 3],
  [{}, 0],
])('%j counts %i unread', async (body, count) => {
  answerWith(({ path }) => ({ body: path.endsWith('/count') ? body : [] }));
  const { result } = renderHook(() => useNotifications(), withQueries);
  await waitFor(() => expect(result.current.unreadCountQuery.data).toBe(count));
});

test('a list that was on its way does not turn a read notification back into news', async () => {
  let readAt: string | undefined;
  let holdList = false;
  const lists: ((answer: Answer) => void)[] = [];
  const listNow = () => ({ body: [{ id: 'a7', type: 'Cards', read_at: readAt }] });
  answerWith(({ method, path }) => {
    if (method === 'PATCH') readAt = '2025-03-05T12:00:00.000Z';
    if (path !== LIST) return { body: {} };
    // The answer is fixed when the request comes in, not when it is let go. The held list
    // therefore still has no read_at, even though the PATCH has set it by then.
    const answer = listNow();
    return holdList ? new Promise((resolve) => lists.push(() => resolve(answer))) : answer;
  });
  const { result } = renderHook(() => useNotifications(), withQueries);
  await waitFor(() => expect(result.current.listQuery.isSuccess).toBe(true));
  holdList = true;
  act(() => void result.current.listQuery.refetch());
  await waitFor(() => expect(lists).toHaveLength(1));
  holdList = false;
  // The order matters: the notifications are marked as read first, and the outdated list arrives
  // afterwards. Its resolve function ignores the argument, so the empty object stands for nothing.
  await act(async () => {
    await result.current.markAsRead.mutateAsync(showAsRead(() => true));
    lists[0]!({});
  });
  await waitFor(() => expect(result.current.listQuery.isFetching).toBe(false));
  expect(queryClient.getQueryData(notificationQueryKeys.list())).toMatchObject([
    { read_at: expect.any(String) },
  ]);
});

test('a tapped notification stays read until the server knows, and what could not be told is told again', async () => {
  const tellings: ((answer: Answer) => void)[] = [];
  const news = ['a7', 'b8', 'c9'].map((id) => ({ id, type: 'Cards' }));
  const sent = answerWith(({ method, path }) => {
    if (method === 'PATCH') return new Promise((resolve) => tellings.push(resolve));
    return { body: path === LIST ? news : {} };
  });
  const { result } = renderHook(() => useNotifications(), withQueries);
  await waitFor(() => expect(result.current.listQuery.isSuccess).toBe(true));
  // Reads the list again and tells for each notification whether the cache shows it as read. The
  // back end here never sets read_at, so a `true` can come only from what the phone remembers.
  const readAgain = async () => {
    await act(() => result.current.listQuery.refetch());
    const items = queryClient.getQueryData<UserNotification[]>(notificationQueryKeys.list())!;
    return items.map(({ read_at }) => Boolean(read_at));
  };
  act(() => result.current.markTapped.mutate(showAsRead(({ id }) => id === 'a7')));
  await waitFor(() => expect(tellings).toHaveLength(1));
  expect(await readAgain()).toEqual([true, false, false]);

  await act(async () => tellings[0]!({ status: 500 }));
  await waitFor(() => expect(result.current.markTapped.isError).toBe(true));
  expect(await readAgain()).toEqual([true, false, false]);
  // Reading the list also tells failed taps again, so the second PATCH comes from readAgain and
  // not from a new tap.
  await waitFor(() => expect(tellings).toHaveLength(2));
  const told = sent.filter(({ method }) => method === 'PATCH').map(({ body }) => body);
  expect(told).toEqual([{ notification_ids: ['a7'] }, { notification_ids: ['a7'] }]);

  // Who marks all is told of a failure, and then sees what the server has.
  act(() => result.current.markAsRead.mutate(showAsRead(() => true)));
  await waitFor(() => expect(tellings).toHaveLength(3));
  await act(async () => tellings[2]!({ status: 500 }));
  await waitFor(() => expect(result.current.markAsRead.isError).toBe(true));
  // With a7 already shown as read, showAsRead(() => true) answers only b8 and c9. The failure
  // turns those two back, while a7 stays read through its tap.
  expect(await readAgain()).toEqual([true, false, false]);
});

test.each([
  ['after', true],
  ['before', false],
])('a tap counts once when the connection is cut %s the server has saved it', async (_when, isSaved) => {
  const news = ['a7', 'b8'].map((id) => ({ id, type: 'Cards', read_at: '' }));
  answerWith(({ method, path }) => {
    if (method === 'PATCH') {
      if (isSaved) news[0]!.read_at = '2025-03-05T12:00:00Z';
      // To the phone both cases look the same: the connection is lost and the mutation fails,
      // whether or not the server has saved the change.
      return { lost: 'network' };
    }
    const unread_count = news.filter(({ read_at }) => !read_at).length;
    return { body: path === LIST ? news : { unread_count } };
  });
  const { result } = renderHook(() => useNotifications(), withQueries);
  await waitFor(() => expect(result.current.listQuery.isSuccess).toBe(true));
  expect(await countUnread()).toBe(2);
  act(() => result.current.markTapped.mutate(showAsRead(({ id }) => id === 'a7')));
  await waitFor(() => expect(result.current.markTapped.isError).toBe(true));
  // Both ways lead to 1. If the server saved the tap, it counts 1 itself and the tap must not be
  // taken off again; if it did not, it still counts 2 and the tap is taken off on the phone.
  expect(await countUnread()).toBe(1);
});
