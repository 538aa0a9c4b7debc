import * as Notifications from 'expo-notifications';
import { pushProjectId } from './buildSettings';

let ending: Promise<unknown> = Promise.resolve();

export const push = {
  /** Sets how notifications look, while the app is open and in the system's settings. */
  setPresentation: async () => {
    Notifications.setNotificationHandler({
      handleNotification: async () => ({
        shouldShowBanner: true,
        shouldShowList: true,
        shouldSetBadge: true,
        shouldPlaySound: false,
      }),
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
    return (await Notifications.getExpoPushTokenAsync({ projectId: pushProjectId })).data;
  },
  /** Lets no more notifications come until the next `getToken`. Nobody waits for it: it needs a connection. */
  unregister: async (): Promise<void> => {
    ending = Promise.allSettled([
      Notifications.setAutoServerRegistrationEnabledAsync(false),
      Notifications.unregisterForNotificationsAsync(),
    ]);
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
