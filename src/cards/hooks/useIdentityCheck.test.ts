/*
 * Checks how the identity check is opened: which links reach the browser, what is logged and what
 * the person is told on failure. Navigation, alerts and links are mocked, and the hook gets an
 * empty status, so no application is loaded and only the opening runs.
 */
import { renderHook } from '@testing-library/react-native';
import { showAlert } from '@/platform/alerts';
import { canOpenUrl, openUrl } from '@/platform/links';
import { useIdentityCheck } from './useIdentityCheck';

jest.mock('@/core/navigation/hooks', () => ({ useAppNavigation: jest.fn() }));
jest.mock('@/platform/alerts');
jest.mock('@/platform/links');

test.each([
  ['openFirst', ['Could not parse completion_link, using original URL', 'Error opening KYC link:']],
  ['openAgain', ['Could not parse completion_link']],
] as const)('%s tells of a check that cannot be opened, and logs no address', async (open, lines) => {
  jest.mocked(canOpenUrl).mockRejectedValueOnce(new Error('No browser'));
  const logged: unknown[] = [];
  for (const level of ['warn', 'error'] as const) {
    // Leaves out the first argument of each console call; the exact comparison below then fails if
    // an address is logged after it.
    jest.spyOn(console, level).mockImplementation((...line) => void logged.push(...line.slice(1)));
  }
  const { result } = renderHook(() => useIdentityCheck({} as never));
  await result.current[open]('https://no address');
  expect(logged).toEqual(lines);
  // Looks at the last alert, since calls from the earlier row may still be recorded.
  expect(jest.mocked(showAlert).mock.calls.at(-1)).toContain('Unable to open KYC verification link');
});

test('only a web page is opened', async () => {
  jest.mocked(canOpenUrl).mockResolvedValue(true);
  const { result } = renderHook(() => useIdentityCheck({} as never));
  for (const link of [
    'intent://check.test#Intent;scheme=https;end',
    'otherapp://check',
    'https://check.test/',
  ]) {
    await result.current.openFirst(link);
  }
  // Of the three links only the https one may get through, although canOpenUrl agrees to all.
  expect(openUrl).toHaveBeenCalledTimes(1);
  expect(openUrl).toHaveBeenCalledWith(expect.stringMatching(/^https:/));
});
