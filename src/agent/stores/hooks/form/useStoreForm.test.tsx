/*
 * Tests the store form against a fake back end and a fake clock: when a handle is asked for, what
 * an answer marks, how the summary shrinks, how an upload and a typed link compete, and how
 * wallets are read again. Most tests start from `open`, which renders the form of store `s1` with
 * `mine` as its own handle and gives back the handle requests made so far. Time passes only
 * through `pass`, since the handle check waits for the typing to rest. The query client is shared,
 * so each test begins with a known user id and ends by clearing it.
 */
import { act, renderHook } from '@testing-library/react-native';
import { agentsKeys } from '@/agent/core/data/keys';
import { queryClient } from '@/core/data/queryClient';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import { storeProfileRepository } from '../../data/StoreProfileRepository';
import { emptyStoreForm } from '../../rules/form/storeForm';
import { useStoreForm } from './useStoreForm';

// The picker grants access and hands over the same file each time, so how a choice ends depends on
// the upload alone.
jest.mock('@/platform/filePicker', () => ({
  mayPickImages: async () => true,
  pickCutFile: async () => ({ uri: 'file:///logo.png', name: 'logo.png', size: 9 }),
}));
jest.mock('@/platform/pickedFiles', () => ({ pickedFiles: { forget: () => undefined } }));

/**
 * The asynchronous form lets promises settle between timers. The default of 10 ms is enough for a
 * fake answer to arrive, but too short for a typed handle to count as rested.
 */
const pass = (ms = 10) => act(() => jest.advanceTimersByTimeAsync(ms));

const open = async (answer: (handle: string) => Answer | Promise<Answer>) => {
  const sent = answerWith(({ path }) => {
    // For `handle=mint&excludeStoreId=s1` the group stops at the `&` and gives `mint`. Any other
    // path gets an empty list, so the wallets and currencies never get in the way.
    const handle = /check-username\?.*handle=([^&]+)/.exec(path)?.[1];
    return handle ? answer(handle) : { body: { data: [] } };
  });
  const initial = { ...emptyStoreForm(), handle: 'mine' };
  const { result } = renderHook(() => useStoreForm({ initial, storeId: 's1', ownHandle: 'mine' }), {
    ...withQueries,
  });
  await pass();
  // Reads `result.current` at each call, so that the setter of the latest render is used.
  const type = (text: string) => act(() => result.current.setText('handle')(text));
  const asked = () => sent.filter(({ path }) => path.includes('check-username')).map(({ path }) => path);
  return { result, type, asked };
};

const answerFor = (available: boolean, reason?: string): Answer => ({
  body: { data: { available, reason } },
});

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  // Set beforehand so that the form has its user from the first render; without one, handles and
  // wallets would have nobody to be read for.
  queryClient.setQueryData(agentsKeys.userId(), '7');
});
afterEach(() => {
  queryClient.clear();
  jest.useRealTimers();
});

test('a handle is asked for once nobody types any more, and one that the store has already never', async () => {
  const { result, type, asked } = await open(() => answerFor(true));
  // The texts come 200 ms apart, which is too soon for any of them to have rested, so `m` and
  // `min` are replaced before they are asked for.
  for (const text of ['m', 'min', 'mint']) {
    await type(text);
    await pass(200);
  }
  // Counts as checking during the wait already, before a request has gone out.
  expect(result.current.handleChecking).toBe(true);
  await pass(300);
  await pass();
  expect(result.current).toMatchObject({ handleChecking: false, handleResult: { available: true } });
  expect(asked()).toEqual([expect.stringMatching(/handle=mint&excludeStoreId=s1$/)]);
  // Uses the answer that is there: the count of requests is still 1 at the end of the test.
  expect(await result.current.confirmHandle()).toBe(true);
  await type('mine');
  await pass(1000);
  expect(result.current.handleResult).toBeUndefined();
  expect(await result.current.confirmHandle()).toBe(true);
  expect(asked()).toHaveLength(1);
});

test('a taken handle is marked, unless another was typed meanwhile; who cannot ask goes on', async () => {
  // `down` fails and `vague` answers without saying whether the handle is free. Neither says it is
  // taken, so neither may hold the user back.
  const answers: Partial<Record<string, Answer>> = { down: { status: 500 }, vague: { body: { data: {} } } };
  const { result, type } = await open((handle) => answers[handle] ?? answerFor(false, 'Somebody has it.'));
  await type('theirs');
  // The expectation stands inside `act` because a refused confirmation also sets state, which has
  // to be applied before the marks are read.
  await act(async () => void expect(await result.current.confirmHandle()).toBe(false));
  expect(result.current).toMatchObject({
    problems: { handle: 'Somebody has it.' },
    summary: 'Somebody has it.',
  });
  // Typing drops the confirmation under way. Its answer about `theirs` then yields false, since
  // the handle on screen was not the one asked about, but it marks nothing on `down`.
  await act(async () => {
    const confirmed = result.current.confirmHandle();
    result.current.setText('handle')('down');
    expect(await confirmed).toBe(false);
  });
  expect(result.current.summary).toBeUndefined();
  for (const unanswered of ['down', 'vague']) {
    await type(unanswered);
    await act(async () => void expect(await result.current.confirmHandle()).toBe(true));
  }
});

test('each mended field takes its problem out of the summary, and other words stay until then', async () => {
  const { result } = await open(() => answerFor(true));
  // The empty first step lacks four fields besides the handle, and naming the store leaves three.
  act(() => void result.current.check(1));
  expect(result.current.summary).toMatch(/^4 fields/);
  act(() => result.current.setText('name')('GameCrate'));
  expect(result.current.summary).toMatch(/^3 fields/);
  act(() => result.current.setFormError('Refused'));
  // The name has no problem left to take out, so the summary is not worked out again and `Refused`
  // stays. Choosing a wallet does mend one, which replaces it with the count of the two remaining.
  act(() => result.current.setText('name')('GameCrates'));
  expect(result.current.summary).toBe('Refused');
  act(() => result.current.patch({ walletId: 'w1' }, 'wallet'));
  expect(result.current.summary).toMatch(/^2 fields/);
});

test('a logo on its way gives way to a link that is typed, and one that fails is told there alone', async () => {
  const { result } = await open(() => answerFor(true));
  // Keeps each upload open, in the order of the choices, so that the test can end them late and
  // one by one.
  const uploads: { resolve: (logoUrl: string) => void; reject: (failure: Error) => void }[] = [];
  const upload = () => new Promise<string>((resolve, reject) => uploads.push({ resolve, reject }));
  jest.spyOn(storeProfileRepository, 'uploadLogo').mockImplementation(upload);
  const choose = async () => {
    act(() => void result.current.logo.choose());
    await pass();
  };

  act(() => void result.current.check(1));
  await choose();
  expect(result.current.logo.isBusy).toBe(true);
  act(() => result.current.setLogoUrl('https://mine.test/a.png'));
  expect(result.current.logo.isBusy).toBe(false);
  await choose();
  // The first upload was dropped when the link was typed. Its late result must neither replace
  // that link nor end the second upload, which is still under way.
  await act(async () => uploads[0]!.resolve('https://late.test/b.png'));
  expect(result.current).toMatchObject({
    form: { logoUrl: 'https://mine.test/a.png' },
    logo: { isBusy: true },
  });
  await act(async () => uploads[1]!.reject(new Error('down')));
  expect(result.current.logo).toMatchObject({
    isBusy: false,
    isLinkOpen: true,
    problem: expect.stringMatching(/^Image upload isn't available/) as string,
  });
  // Of the four problems from the check, the name's is gone. Three are left, so the failed upload
  // was not counted: it is told at the logo alone.
  act(() => result.current.setText('name')('GameCrate'));
  expect(result.current.summary).toMatch(/^3 fields/);
  // An empty link is enough to take the upload's problem away.
  act(() => result.current.setLogoUrl(''));
  expect(result.current.logo.problem).toBeUndefined();
});

test('wallets that could not be read are told so, and can be read again', async () => {
  let isDown = true;
  const own = { walletId: 'w1', walletType: 'user_wallet', address: '0.0.1' };
  answerWith(({ path }) => {
    if (isDown) return { status: 400, body: {} };
    return { body: { data: path.includes('genesis') ? [] : [own] } };
  });
  const { result } = renderHook(() => useStoreForm(), withQueries);
  // Leaves time for repeated attempts to run out before the error is expected.
  await pass(60_000);
  expect(result.current).toMatchObject({ walletsLoading: false, walletsError: true, wallets: [] });
  isDown = false;
  // Both wallet queries are in error here, so both are read again. The agents come back empty,
  // which leaves the user's own wallet.
  act(() => result.current.readMissingWallets());
  await pass(60_000);
  expect(result.current).toMatchObject({ walletsError: false, wallets: [{ id: 'w1' }] });
});
