import {
  createContext,
  use,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
  type PropsWithChildren,
  type Ref,
  type RefObject,
} from 'react';
import { StyleSheet, View, type ScrollView, type TextInput } from 'react-native';
import {
  KeyboardAwareScrollView,
  type KeyboardAwareScrollViewProps,
  type KeyboardAwareScrollViewRef,
} from 'react-native-keyboard-controller';

/** What stays free above a part that was brought into sight. */
const GAP = 16;

const SightContext = createContext({
  isSeen: (_part: View): boolean => true,
  reveal: (_part: View): void => undefined,
  scrollUpTo: (_part: View): void => undefined,
});

/** Tells of a part of the page around whether all of it is in sight. */
export const useIsSeen = () => use(SightContext).isSeen;

/**
 * The refs of a field and of what belongs to it, such as its label. Each new `focusFor` brings both into sight
 * and puts the focus into the field; the focus alone would leave the label out of sight.
 */
export const useFocusFor = (focusFor: object | string | null | undefined) => {
  const whole = useRef<View>(null);
  const input = useRef<TextInput>(null);
  const { reveal } = use(SightContext);
  useEffect(() => {
    if (!focusFor || !whole.current) return;
    reveal(whole.current);
    input.current?.focus();
  }, [focusFor, reveal]);
  return { whole, input };
};

/** The ref of a part that the person needs in order to go on: as soon as it is there, all of it is in sight. */
export const useNeededPart = (isNeeded: boolean) => {
  const part = useRef<View>(null);
  const { scrollUpTo } = use(SightContext);
  useEffect(() => {
    if (isNeeded && part.current) scrollUpTo(part.current);
  }, [isNeeded, scrollUpTo]);
  return part;
};

/** A scroll view that can be measured like any view, which the library's types leave out. */
export type MeasuredScroll = View & Pick<ScrollView, 'scrollTo'>;

/** Stands around all that a scroll view holds, and brings the fields in it into sight. */
export const Revealing = ({
  scroll,
  children,
}: PropsWithChildren<{ scroll: RefObject<MeasuredScroll | null> }>) => {
  const start = useRef<View>(null);
  const [sight] = useState(() => {
    const isSeen = (part: View) => {
      if (!scroll.current) return true;
      const { top, bottom } = part.getBoundingClientRect();
      const seen = scroll.current.getBoundingClientRect();
      return top >= seen.top && bottom <= seen.bottom;
    };
    const reveal = (part: View) => {
      if (!start.current || !scroll.current || isSeen(part)) return;
      const y = part.getBoundingClientRect().top - start.current.getBoundingClientRect().top;
      // Without an animation, so that the field is in its place when it takes the focus.
      scroll.current.scrollTo({ y: Math.max(0, y - GAP), animated: false });
    };
    /** Scrolls no further than the end of the part asks for, so that what stands over it stays as well. */
    const scrollUpTo = (part: View) => {
      if (!start.current || !scroll.current || isSeen(part)) return;
      const [{ top, bottom }, seen] = [part.getBoundingClientRect(), scroll.current.getBoundingClientRect()];
      const missing = Math.min(bottom - seen.bottom + GAP, top - seen.top - GAP);
      const scrolled = seen.top - start.current.getBoundingClientRect().top;
      scroll.current.scrollTo({ y: Math.max(0, scrolled + missing), animated: true });
    };
    return { isSeen, reveal, scrollUpTo };
  });
  return (
    <>
      <View ref={start} style={styles.start} />
      <SightContext value={sight}>{children}</SightContext>
    </>
  );
};

interface FormScrollViewProps extends KeyboardAwareScrollViewProps {
  ref?: Ref<KeyboardAwareScrollViewRef>;
}

/** Scrolls a form, and keeps the focused field above the keyboard. */
export const FormScrollView = ({ ref, children, ...scrollView }: FormScrollViewProps) => {
  const scroll = useRef<KeyboardAwareScrollViewRef & MeasuredScroll>(null);
  useImperativeHandle(ref, () => scroll.current!, []);
  return (
    <KeyboardAwareScrollView ref={scroll} keyboardShouldPersistTaps="handled" {...scrollView}>
      <Revealing scroll={scroll}>{children}</Revealing>
    </KeyboardAwareScrollView>
  );
};

const styles = StyleSheet.create({ start: { position: 'absolute', top: 0 } });
