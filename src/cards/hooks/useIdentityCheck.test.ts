import { renderHook } from '@testing-library/react-native';
import { showAlert } from '@/platform/alerts';
import { useIdentityCheck } from './useIdentityCheck';

jest.mock('@/core/navigation/hooks', () => ({ useAppNavigation: jest.fn() }));
jest.mock('@/platform/alerts');
jest.mock('@/platform/links', () => ({ canOpenUrl: () => Promise.reject(new Error('No browser')) }));

test.each([
  ['openFirst', ['Could not parse completion_link, using original URL', 'Error opening KYC link:']],
  ['openAgain', ['Could not parse completion_link']],
] as const)('%s tells of a check that cannot be opened, and logs no address', async (open, lines) => {
  const logged: unknown[] = [];
  for (const level of ['warn', 'error'] as const) {
    jest.spyOn(console, level).mockImplementation((...line) => void logged.push(...line.slice(1)));
  }
  const { result } = renderHook(() => useIdentityCheck({} as never));
  await result.current[open]('no address');
  expect(logged).toEqual(lines);
  expect(jest.mocked(showAlert).mock.calls.at(-1)).toContain('Unable to open KYC verification link');
});
