import type { AlertButton } from '@/platform/alerts';
import { mayBeCarriedOut } from './pendingFailure';

interface Undone {
  /** What did not happen, such as "Card Not Deactivated". */
  title: string;
  /** Why it was refused. */
  reason: string;
  /** What shows whether it was carried out after all, such as "your cards". */
  place: string;
  /** Leads there. */
  view: () => void;
}

/**
 * What `useTellAfterLeaving` tells of an order that failed: why it was refused or, where nobody knows that, what to
 * look at.
 */
export const undone = (
  failure: unknown,
  { title, reason, place, view }: Undone,
): [title: string, text: string, buttons: AlertButton[]] => {
  const buttons = [{ text: 'View', onPress: view }, { text: 'OK' }];
  return mayBeCarriedOut(failure)
    ? [`${title}?`, `We don't know yet whether it worked. Look at ${place} before you try again.`, buttons]
    : [title, reason, buttons];
};
