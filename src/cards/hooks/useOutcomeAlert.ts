import { useRef } from 'react';
import { rememberSession } from '@/core/auth/confirmSession';
import { whenMoneyRests } from '@/core/flow/moneyOnItsWay';
import { useScreen } from '@/core/navigation/useScreen';
import { showAlert } from '@/platform/alerts';

export const UNANSWERED_TEXT =
  'We got no answer, so this may have worked. Look at your card requests before you apply again.';

/**
 * Tells how an application ended, wherever its person is by then: who has left and hears nothing may pay again. Where a
 * refusal has ended the session, only that is told.
 */
export const useOutcomeAlert = () => {
  const { whenInFront } = useScreen();
  const isSamePerson = useRef(async () => true);

  return {
    /** To be called before the application is sent. */
    begin: async () => {
      isSamePerson.current = await rememberSession();
    },
    isSamePerson: () => isSamePerson.current(),
    /** "OK" stays where the person is. `goOn` runs on the screen that has applied, as soon as they are there. */
    tell: (title: string, message: string, goOn?: () => void) => {
      const onPress = () => {
        if (goOn) whenInFront(goOn);
      };
      const show = async () => {
        if (!(await isSamePerson.current())) return;
        // A hasty second tap must not close it unread.
        showAlert(title, message, [{ text: 'OK', onPress }], { cancelable: false });
      };
      whenMoneyRests(() => void show());
    },
  };
};
