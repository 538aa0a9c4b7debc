/*
 * Checks how the module's closing answer becomes the app's result: the row's status and success go
 * in through a mocked launch, and no real screens open.
 */
import { launchIdentityCheck } from './identityCheck';

const mockLaunch = jest.fn();

// The builder takes the handlers but calls none of them, and it has no `withLocale`, so the
// options below must name no locale.
jest.mock('@sumsub/react-native-mobilesdk-module', () => {
  const builder = {
    withHandlers: () => builder,
    withDebug: () => builder,
    build: () => ({ launch: mockLaunch }),
  };
  return { __esModule: true, default: { init: () => builder } };
});

test.each([
  ['Ready', true, false],
  ['Initial', true, false],
  ['Incomplete', true, false],
  ['Pending', true, true],
  ['Approved', true, true],
  ['Unauthorized', false, false],
])('closed as "%s", called a success: %s, handed in: %s', async (status, success, isHandedIn) => {
  mockLaunch.mockResolvedValue({ success, status });
  const onDismissed = jest.fn();
  const options = { accessToken: 'a', renewToken: async () => 'b', onStatusChanged: jest.fn(), onDismissed };
  const told = success ? status : 'Failed';
  expect(await launchIdentityCheck(options)).toEqual({ success: isHandedIn, status: told });
  expect(onDismissed).toHaveBeenCalledTimes(1);
});
