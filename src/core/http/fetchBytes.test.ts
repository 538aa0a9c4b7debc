/*
 * Runs a download against a fetch that settles only when aborted, with a faked clock.
 */
import { fetchBytes } from './fetchBytes';

test('a file that never comes is given up after a minute', async () => {
  jest.useFakeTimers();
  globalThis.fetch = (_url, options) =>
    new Promise((_resolve, reject) => {
      options!.signal!.addEventListener('abort', () => reject(new Error('Aborted')));
    });
  const file = fetchBytes('https://files.test/a.csv', {});
  // Attached before the clock moves, or the rejection would arrive with nobody handling it.
  const refused = expect(file).rejects.toThrow('The server did not answer');
  await jest.advanceTimersByTimeAsync(60_000);
  await refused;
  jest.useRealTimers();
});
