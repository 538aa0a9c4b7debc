import { startActivityAsync } from 'expo-intent-launcher';

/** Keeps the mail app out of this app's task. Without it the next call to another app fails until mail is closed. */
const NEW_TASK = 0x10000000;

/** Shows the mail that has arrived, in the phone's own choice of mail app. Rejects when there is none. */
export const openMailInbox = async (): Promise<void> => {
  await startActivityAsync('android.intent.action.MAIN', {
    category: 'android.intent.category.APP_EMAIL',
    flags: NEW_TASK,
  });
};
