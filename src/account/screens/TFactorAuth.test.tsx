/*
 * Mounts the code screen in a stack beside a stub home, types a code on the on-screen keys and
 * checks both that home appears and which requests went out. The device and push modules are
 * mocked, so registration gets a known token.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { apiClientV2 } from '@/core/http/apiClientV2';
import { answerWith } from '@/core/testing/backEnd';
import { plainStore } from '@/platform/plainStore';
import { TFactorAuth } from './TFactorAuth';

jest.mock('@/platform/device', () => ({ isPhysicalDevice: true }));
jest.mock('@/platform/push', () => ({
  push: { isAllowed: async () => true, getToken: async () => 'push-token' },
}));

const Stack = createStackNavigator();

test('an accepted code leads home, and the phone gets the notifications of the new session', async () => {
  for (const level of ['log', 'warn', 'error'] as const) jest.spyOn(console, level).mockImplementation();
  const sent = answerWith(() => ({}));
  // Both requests are expected to carry this access token, so it has to be stored before the
  // screen sends anything.
  await apiClientV2.setAuthTokens({ accessToken: 'a', client: 'c', uid: 'u', tokenType: 'Bearer' });
  await plainStore.set('user_data', JSON.stringify({ id: 7, otp_required_for_login: true }));
  render(
    <NavigationContainer>
      <Stack.Navigator screenOptions={{ animation: 'none' }}>
        <Stack.Screen name="TwoFactor" component={TFactorAuth} />
        <Stack.Screen name="AgentTabs">{() => <Text>Home</Text>}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
  );
  // No confirm button is pressed: the sixth digit sends the code by itself.
  for (const digit of '123456') fireEvent.press(screen.getByRole('button', { name: digit }));
  await waitFor(() => expect(screen.getByText('Home')).toBeTruthy());
  // The list is compared whole and in order, so an extra request or a registration before the
  // verification fails the test.
  expect(sent.map(({ path, body, headers }) => [path, body, headers['access-token']])).toEqual([
    ['/v1/two_factor/verify', { two_fa: { code: '123456' } }, 'a'],
    ['/v1/users/notification_tokens', { token: 'push-token', platform: 'android' }, 'a'],
  ]);
});
