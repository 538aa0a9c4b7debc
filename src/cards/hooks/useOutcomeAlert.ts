import { useTellAnywhere } from '@/core/flow/tellAfterLeaving';
import { useScreen } from '@/core/navigation/useScreen';

export const UNANSWERED_TEXT =
  'We got no answer, so this may have worked. Look at your card requests before you apply again.';

/**
 * Tells how an order for a card ended, wherever its person is by then: who has left and hears nothing may pay again.
 * "OK" stays where they are. `goOn` runs on the screen that has asked, as soon as they are there.
 */
export const useOutcomeAlert = () => {
  const { whenInFront } = useScreen();
  const tellAnywhere = useTellAnywhere();

  return (title: string, message: string, goOn?: () => void) => {
    const onPress = () => {
      if (goOn) whenInFront(goOn);
    };
    tellAnywhere(title, message, [{ text: 'OK', onPress }]);
  };
};
