import { clearSession } from '@/core/auth/clearSession';
import { sessionManager } from '@/core/auth/sessionManager';
import { TokenStorage } from '@/core/auth/tokenStorage';
import { UserStorage } from '@/core/auth/userStorage';
import { API_URL } from '@/core/config/appConfig';
import { emptyQueryCache, queryClient } from '@/core/data/queryClient';
import { logger } from '@/core/logging/logger';
import { resetRootTo } from '@/core/navigation/navigationRef';
import { showAlert } from '@/platform/alerts';
import { ApiClient } from './ApiClient';
import { createTokenProvider } from './tokenProvider';

interface SignOutOptions {
  redirect?: boolean;
  showAlert?: boolean;
}

export const createApiClient = () => {
  const client = new ApiClient({ baseURL: API_URL, timeoutMs: 10_000 }, logger);
  client.setAuthProvider(createTokenProvider(() => globalSignOut({ redirect: true, showAlert: true })));
  return client;
};

/** The client of the main back end. */
export const apiClientV2 = createApiClient();

const goToLogin = () => resetRootTo('Login');

const signOut = async ({ redirect = true, showAlert: withAlert = false }: SignOutOptions) => {
  sessionManager.stop();
  await queryClient.cancelQueries();
  await clearSession([TokenStorage.clearTokens, UserStorage.clearUser, () => apiClientV2.clearAuthTokens()]);
  emptyQueryCache();
  if (!redirect) return;
  if (!withAlert) {
    goToLogin();
    return;
  }
  showAlert('Session expired', 'Please log in again', [{ text: 'OK', onPress: goToLogin }], {
    cancelable: false,
  });
};

let running: Promise<void> | undefined;

/** The one sign-out of the app. Whoever asks while it runs waits for the same run. */
export function globalSignOut(options: SignOutOptions = {}): Promise<void> {
  running ??= signOut(options).finally(() => {
    running = undefined;
  });
  return running;
}
