import { useLayoutEffect, useState } from 'react';
import { rememberSession } from '@/core/auth/confirmSession';
import { useScreen } from '@/core/navigation/useScreen';
import { showAlert, type AlertButton } from '@/platform/alerts';
import { isMoneyOnItsWay, whenMoneyRests } from './moneyOnItsWay';

/** An outcome comes up while something else is done: a tap beside it must not close it unread. */
const OUTCOME = { cancelable: false, isOutcome: true };

/**
 * For the outcome of what was asked for on this screen. Gives `false`, and shows nothing, while its person is still
 * there: the screen tells them in its own way. Who has left is told by an alert, wherever they are. The next person on
 * this phone is not: then, too, it gives `true`.
 */
export const useTellAfterLeaving = () => {
  const { isInFront } = useScreen();
  // No screen outlives its session, so the one that it opens with is the one in which its person asks.
  const [session] = useState(() => rememberSession({ orNone: true }));

  return (title: string, text?: string, buttons?: AlertButton[]): boolean => {
    if (isInFront()) return false;
    const tell = async () => {
      const isSamePerson = await session;
      if (await isSamePerson()) showAlert(title, text, buttons, OUTCOME);
    };
    whenMoneyRests(() => void tell());
    return true;
  };
};

/** The same for what no screen tells in its own way: who is still there gets the alert, too. */
export const useTellAnywhere = () => {
  const tellAfterLeaving = useTellAfterLeaving();

  return (title: string, text: string, buttons?: AlertButton[]) =>
    // Where a refusal has ended the session, that is told first.
    whenMoneyRests(() => {
      if (!tellAfterLeaving(title, text, buttons)) showAlert(title, text, buttons, OUTCOME);
    });
};

const tellOfUnseenEnd = () => {
  if (!isMoneyOnItsWay()) return;
  const text =
    'The app was closed before your last request was answered. It may have gone through, so check before you try again.';
  showAlert('Check Your Last Request', text, undefined, OUTCOME);
};

/**
 * For what holds all screens: Android may close them while the app goes on, and none is left to tell how a payment ends.
 */
export const useTellOfUnseenEnd = () => {
  // Layout effects are undone first: the screens in here have not yet taken back that money is on its way.
  useLayoutEffect(() => tellOfUnseenEnd, []);
};
