/*
 * Checks the stored mode from a cold start: each run fills the storage, loads a new copy of
 * appMode and asks for the home route. The last test also switches the mode and reads back what
 * was written.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';

const start = async (stored: string | null) => {
  // The next require then builds a new store, while the mock gives it the same AsyncStorage
  // instance that is filled here. The filling has to come before that require.
  jest.resetModules();
  jest.doMock('@react-native-async-storage/async-storage', () => AsyncStorage);
  await AsyncStorage.clear();
  if (stored !== null) await AsyncStorage.setItem('core-store', stored);
  return require('./appMode') as typeof import('./appMode');
};

const withMode = (currentApp: unknown) =>
  JSON.stringify({
    state: { currentApp, rememberMe: { lastUsedEmail: null, rememberEmailEnabled: false } },
    version: 0,
  });

test.each([
  [null, 'AgentTabs'],
  [withMode('dashboard'), 'BottomNavigator'],
  [withMode('liquidity'), 'AgentTabs'],
  [withMode('something'), 'AgentTabs'],
  ['garbage', 'AgentTabs'],
  ['null', 'AgentTabs'],
])('with %s stored, home is %s', async (stored, home) => {
  const { resolveHomeRoute } = await start(stored);
  expect(await resolveHomeRoute()).toBe(home);
});

test('switching the mode stores it and leaves its home as the only route', async () => {
  const { switchAppMode, resolveHomeRoute } = await start(null);
  // Lets the restore finish, so that the switch comes after it.
  await resolveHomeRoute();
  const dispatch = jest.fn();
  switchAppMode({ dispatch }, 'legacy');
  expect(dispatch.mock.calls[0][0].payload).toEqual({ index: 0, routes: [{ name: 'BottomNavigator' }] });
  expect(JSON.parse((await AsyncStorage.getItem('core-store')) ?? '').state.currentApp).toBe('dashboard');
});
