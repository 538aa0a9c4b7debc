/*
 * Lets a test decide when a screen gains focus: listeners are kept in a set, and comeToFront calls
 * those for blur, then those for focus.
 */
import type { FocusSource } from '@/core/navigation/onFocus';

/** The navigation of a screen that lies below another one, until `comeToFront`. */
export const fakeFocus = () => {
  const listeners = new Set<Parameters<FocusSource['addListener']>>();
  const tell = (event: 'focus' | 'blur') =>
    listeners.forEach(([awaited, callback]) => awaited === event && callback());
  const navigation: FocusSource = {
    // Stays false even after comeToFront, which only tells the listeners.
    isFocused: () => false,
    addListener: (...listener) => {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
  return {
    navigation,
    listeners,
    comeToFront: () => {
      tell('blur');
      tell('focus');
    },
  };
};
