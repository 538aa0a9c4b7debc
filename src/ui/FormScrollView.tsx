import { createContext, use, useRef, useState } from 'react';
import { View } from 'react-native';
import {
  KeyboardAwareScrollView,
  type KeyboardAwareScrollViewProps,
  type KeyboardAwareScrollViewRef,
} from 'react-native-keyboard-controller';

/** What stays free above a part that was brought into sight. */
const GAP = 16;

const RevealContext = createContext<(part: View) => void>(() => undefined);

/** Brings a part of the form back from above; the focus alone would leave the label of its field out of sight. */
export const useReveal = () => use(RevealContext);

/** Scrolls a form, and keeps the focused field above the keyboard. */
export const FormScrollView = ({ children, ...scrollView }: KeyboardAwareScrollViewProps) => {
  // It can be measured like any view, which its type leaves out.
  const scroll = useRef<KeyboardAwareScrollViewRef & View>(null);
  const start = useRef<View>(null);
  const [reveal] = useState(() => (part: View) => {
    if (!start.current || !scroll.current) return;
    const { top } = part.getBoundingClientRect();
    if (top >= scroll.current.getBoundingClientRect().top) return;
    const y = top - start.current.getBoundingClientRect().top;
    // Without an animation, so that the field is in its place when it takes the focus.
    scroll.current.scrollTo({ y: Math.max(0, y - GAP), animated: false });
  });
  return (
    <KeyboardAwareScrollView ref={scroll} keyboardShouldPersistTaps="handled" {...scrollView}>
      <View ref={start} />
      <RevealContext value={reveal}>{children}</RevealContext>
    </KeyboardAwareScrollView>
  );
};
