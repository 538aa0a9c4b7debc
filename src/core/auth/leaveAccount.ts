import { shared } from '@/core/flow/shared';
import { resetRootTo } from '@/core/navigation/navigationRef';
import { dropAlerts, showAlert } from '@/platform/alerts';
import { leaving } from './leaving';
import { signOut } from './signOut';

type WayOut = 'Splash' | 'Login';

/**
 * The one way out of an account, whatever the reason: it waits until nothing of the session is left on the
 * device, and leaves one route on the stack.
 */
export const leaveAccount = shared(async (route: WayOut) => {
  dropAlerts();
  try {
    await signOut();
  } finally {
    // Some may have come up while the session ended.
    dropAlerts();
    resetRootTo(route);
  }
});

/** Tells why the session is over, wherever the person is, and then leads to the welcome. */
export const leaveAfterAlert = (title: string, message: string, button = 'Okay') => {
  leaving.wantedEnd = Promise.resolve();
  showAlert(title, message, [{ text: button, onPress: () => void leaveAccount('Splash') }], {
    cancelable: false,
    isFinal: true,
  });
};

/** For a screen that finds itself without a session; whoever leaves the account knows already. */
export const tellSessionTimedOut = () => {
  if (leaving.wantedEnd) return;
  leaveAfterAlert('Session Timed Out', 'Your session has expired. Please log in again.', 'OK');
};
