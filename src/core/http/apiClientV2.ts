import { clearSession } from '@/core/auth/clearSession';
import { sessionManager } from '@/core/auth/sessionManager';
import { TokenStorage } from '@/core/auth/tokenStorage';
import { UserStorage } from '@/core/auth/userStorage';
import { API_URL } from '@/core/config/appConfig';
import { emptyQueryCache, queryClient } from '@/core/data/queryClient';
import { whenMoneyRests } from '@/core/flow/moneyOnItsWay';
import { shared } from '@/core/flow/shared';
import { logger } from '@/core/logging/logger';
import { resetRootTo } from '@/core/navigation/navigationRef';
import { showAlert } from '@/platform/alerts';
import { clipboard } from '@/platform/clipboard';
import { pickedFiles } from '@/platform/pickedFiles';
import { push } from '@/platform/push';
import { webData } from '@/platform/webData';
import { ApiClient } from './ApiClient';
import { createTokenProvider } from './tokenProvider';

export const createApiClient = () => {
  const client = new ApiClient({ baseURL: API_URL, timeoutMs: 10_000 }, logger);
  client.setAuthProvider(createTokenProvider(() => globalSignOut({ showAlert: true })));
  return client;
};

/** The client of the main back end. */
export const apiClientV2 = createApiClient();

const clearDevice = shared(async () => {
  sessionManager.stop();
  await queryClient.cancelQueries();
  await clearSession([
    TokenStorage.clearTokens,
    UserStorage.clearUser,
    () => apiClientV2.clearAuthTokens(),
    push.dismissAll,
    push.unregister,
    clipboard.clearSecret,
    pickedFiles.forgetAll,
    webData.forget,
  ]);
});

const goToLogin = () => {
  resetRootTo('Login');
  emptyQueryCache();
};

/**
 * Removes everything of the session from this device, once for all who ask while it runs. With `showAlert`
 * the server has refused the session: only that is told, and leads to the sign-in. Until then the screens
 * keep what they show, so that nobody reads that the money is gone.
 */
export function globalSignOut({ showAlert: withAlert = false } = {}): Promise<void> {
  const run = clearDevice();
  if (!withAlert) return run.then(emptyQueryCache);
  // Raised before the refused request fails for its screen, whose own alert it keeps away. It leads off the
  // screen, so it waits for requests that move money.
  whenMoneyRests(() =>
    showAlert(
      'Session expired',
      'Please log in again',
      [{ text: 'OK', onPress: () => void run.then(goToLogin, goToLogin) }],
      { cancelable: false, isFinal: true },
    ),
  );
  return run;
}
