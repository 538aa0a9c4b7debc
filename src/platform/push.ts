import * as Notifications from 'expo-notifications';
import { pushProjectId } from './buildSettings';
import { plainStore } from './plainStore';
import { randomId } from './randomId';

const RETRY_MS = 10_000;

/**
 * The push service gives each id a token of its own. With a new one for each session, what is sent to the last
 * person's token never reaches the next.
 */
const DEVICE_ID = 'push_device_id';
/** A full phone stores no new one: until the app is closed it counts all the same. */
let newId: string | undefined;

/** The code of the failure in a build without a Google services file, where no token was ever given out. */
const NO_PUSH_SERVICE = 'E_REGISTRATION_FAILED';

/** Needs a connection, so it is tried until there is one. In the background the timer rests. */
const endToken = async (): Promise<void> => {
  try {
    await Notifications.unregisterForNotificationsAsync();
  } catch (failure) {
    if ((failure as { code?: unknown }).code === NO_PUSH_SERVICE) return;
    await new Promise((resolve) => setTimeout(resolve, RETRY_MS));
    await endToken();
  }
};

let ending: Promise<void> | undefined;

export const push = {
  /**
   * Sets how notifications look, while the app is open and in the system's settings. In the open app they are
   * shown only while somebody `isSignedIn`.
   */
  setPresentation: async (isSignedIn: () => Promise<boolean>) => {
    Notifications.setNotificationHandler({
      handleNotification: async () => {
        // Until the old token has ended, they may be for the person who was here before.
        const isShown = !ending && (await isSignedIn());
        return {
          shouldShowBanner: isShown,
          shouldShowList: isShown,
          shouldSetBadge: isShown,
          shouldPlaySound: false,
        };
      },
    });
    await Notifications.setNotificationChannelAsync('default', {
      name: 'default',
      importance: Notifications.AndroidImportance.MAX,
      vibrationPattern: [0, 250, 250, 250],
      lightColor: '#FF231F7C',
    });
  },
  isAllowed: async () => (await Notifications.getPermissionsAsync()).status === 'granted',
  askPermission: async () => (await Notifications.requestPermissionsAsync()).status === 'granted',
  getToken: async (): Promise<string | undefined> => {
    await ending;
    // There may be room by now.
    if (newId) await plainStore.set(DEVICE_ID, newId).catch(() => undefined);
    const deviceId = newId ?? (await plainStore.get(DEVICE_ID)) ?? undefined;
    const { data } = await Notifications.getExpoPushTokenAsync({ projectId: pushProjectId, deviceId });
    // The library would give the phone's first id, an earlier person's, a way here again.
    await Notifications.setAutoServerRegistrationEnabledAsync(false);
    return data;
  },
  /** Lets no more notifications come until the next `getToken`, which waits for that; nobody else does. */
  unregister: async (): Promise<void> => {
    ending ??= endToken().finally(() => {
      ending = undefined;
    });
    newId = randomId();
    await plainStore.set(DEVICE_ID, newId);
    await Notifications.setAutoServerRegistrationEnabledAsync(false);
  },
  /** Takes the notifications that have arrived from the phone's list. */
  dismissAll: () => Notifications.dismissAllNotificationsAsync(),
  /** Calls back on each notification that arrives or is tapped; returns a function that ends this. */
  listen: (onReceived: (notification: unknown) => void, onResponse: (response: unknown) => void) => {
    const received = Notifications.addNotificationReceivedListener(onReceived);
    const response = Notifications.addNotificationResponseReceivedListener(onResponse);
    return () => {
      received.remove();
      response.remove();
    };
  },
};
