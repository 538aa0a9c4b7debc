import { isSignedIn } from '@/core/auth/signedIn';
import { devConsole } from '@/core/logging/devConsole';
import { hasPushServicesFile } from '@/platform/buildSettings';
import { isPhysicalDevice } from '@/platform/device';
import { push } from '@/platform/push';
import { notificationRepository } from './NotificationRepository';

if (!hasPushServicesFile) devConsole.warn('Missing google-services.json configuration in app.json');

/** A refused registration changes nothing for the user: the next start tries again. */
const registerToken = async (token: string) => {
  try {
    await notificationRepository.updateDeviceToken({ token, platform: 'android' });
    devConsole.log('Successfully updated device token');
  } catch (failure) {
    devConsole.error('Failed to update device token:', failure);
  }
};

const readToken = async () => {
  try {
    return await push.getToken();
  } catch (failure) {
    devConsole.error('Error getting push token:', failure);
    return null;
  }
};

export const pushNotificationService = {
  async init(): Promise<void> {
    try {
      await push.setPresentation(isSignedIn);
    } catch (failure) {
      devConsole.error('Error initializing notifications:', failure);
    }
  },

  /** Answers the function that ends both listeners. A tapped notification only brings the app to the front. */
  setNotificationListeners(): () => void {
    return push.listen(
      (notification) => devConsole.log('Notification received in foreground:', notification),
      (response) => devConsole.log('Notification response received:', response),
    );
  },

  /**
   * The device's push token, handed to the main back end on the way; null when there is none, or nobody is
   * signed in.
   */
  async registerForPushNotificationsAsync(): Promise<string | null | undefined> {
    try {
      if (!isPhysicalDevice) {
        devConsole.warn('Must use physical device for Push Notifications');
        return null;
      }
      if (!(await push.isAllowed()) && !(await push.askPermission())) {
        devConsole.warn('Failed to get push token for push notification!');
        return null;
      }
      if (!(await isSignedIn())) {
        // A sign-out without a connection could not do this before the app was closed.
        await push.unregister();
        return null;
      }
      const token = await readToken();
      if (token) await registerToken(token);
      return token;
    } catch (failure) {
      devConsole.error('Error in registration:', failure);
      return null;
    }
  },
};
