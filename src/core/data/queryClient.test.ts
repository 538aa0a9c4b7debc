/*
 * Drives the shared query client through real reads and through the listeners it registered, and
 * checks how often a request goes out. The HTTP answers are faked, and fake timers let retry
 * delays and clock changes pass at once. The cache is shared by all tests here, so each one reads
 * under a key of its own.
 */
import { AppState } from 'react-native';
import { reported } from '@/core/errors/reported';
import { ApiClient } from '@/core/http/ApiClient';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { queryClient } from './queryClient';

test.each<[Answer, number]>([
  [{ lost: 'timeout' }, 1],
  [{ status: 400 }, 1],
  [{ lost: 'network' }, 4],
  [{ status: 500 }, 4],
])('a read that ends with %j is sent %s times', async (answer, times) => {
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation();
  const sent = answerWith(() => answer);
  const client = new ApiClient({ baseURL: 'https://api.test', timeoutMs: 1000 });
  // Taken from the client's defaults, so that the rule which screens get is the one under test.
  const { retry } = queryClient.getDefaultOptions().queries!;
  const reading = queryClient.fetchQuery({
    queryKey: [answer],
    queryFn: () => reported('Failed', () => client.get('/rates')),
    retry,
  });
  // The expectation is attached before time moves on, or the rejection would arrive with nobody
  // handling it.
  const ended = expect(reading).rejects.toBeDefined();
  // Three retries wait 1, 2 and 4 seconds by the library's default, so a minute covers all four
  // requests.
  await jest.advanceTimersByTimeAsync(60_000);
  await ended;
  expect(sent).toHaveLength(times);
  jest.useRealTimers();
});

// Here the failure reaches the retry rule without passing through `reported`, and its 404 must
// still be recognised.
test('a refusal that comes as it is stays a refusal too', async () => {
  const sent = answerWith(() => ({ status: 404 }));
  const client = new ApiClient({ baseURL: 'https://api.test', timeoutMs: 1000 });
  const { retry } = queryClient.getDefaultOptions().queries!;
  const reading = queryClient.fetchQuery({ queryKey: ['raw'], queryFn: () => client.get('/rates'), retry });
  await expect(reading).rejects.toBeDefined();
  expect(sent).toHaveLength(1);
});

test('what was read before the phone’s clock was set back is read again', async () => {
  jest.useFakeTimers();
  const queryFn = jest.fn(async () => 'paid');
  await queryClient.fetchQuery({ queryKey: ['trade'], queryFn });
  // The stored `dataUpdatedAt` now lies three hours ahead, which the library alone would count as
  // fresh.
  jest.setSystemTime(Date.now() - 3 * 3_600_000);
  await queryClient.fetchQuery({ queryKey: ['trade'], queryFn });
  expect(queryFn).toHaveBeenCalledTimes(2);
  // 'static' is no finite number, so the check for a future date leaves it alone and nothing is
  // sent.
  await queryClient.fetchQuery({ queryKey: ['trade'], queryFn, staleTime: 'static' });
  expect(queryFn).toHaveBeenCalledTimes(2);
  jest.useRealTimers();
});

test('whoever comes back to the app is shown nothing old, except for what hardly changes', async () => {
  // The listeners were registered when the client was imported, so they are found among the
  // recorded calls.
  const comeBack = jest.mocked(AppState.addEventListener).mock.calls.map(([, listener]) => listener);
  const isOld = async (staleTime: number) => {
    const queryKey = ['address', staleTime];
    await queryClient.fetchQuery({ queryKey, queryFn: () => 'Quay 1', staleTime });
    for (const tell of comeBack) tell('active');
    return queryClient.getQueryState(queryKey)?.isInvalidated;
  };
  // The limit is 600,000 ms: 0 and 300,000 lie below it and are marked as old, an hour does not.
  expect([await isOld(0), await isOld(300_000), await isOld(3_600_000)]).toEqual([true, true, false]);
});
