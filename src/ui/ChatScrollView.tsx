import { useRef, type ReactNode, type RefObject } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { KeyboardChatScrollView } from 'react-native-keyboard-controller';
import type Animated from 'react-native-reanimated';

/** A person who has scrolled up less than this is still reading the end. */
const NEAR_END = 40;

interface ChatScrollViewProps {
  scroll: RefObject<Animated.ScrollView | null>;
  /** How much the keyboard covers of what lies below the messages, before it reaches the messages themselves. */
  behindKeyboard: number;
  contentContainerStyle: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** The messages of a chat. It moves to each new one, and stays at the newest until its person scrolls up. */
export const ChatScrollView = ({
  scroll,
  behindKeyboard,
  contentContainerStyle,
  children,
}: ChatScrollViewProps) => {
  const isAtEnd = useRef(true);
  const lastOffset = useRef(0);
  return (
    <KeyboardChatScrollView
      ref={scroll}
      offset={behindKeyboard}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={contentContainerStyle}
      onScroll={({ nativeEvent: { contentOffset, layoutMeasurement, contentSize } }) => {
        const isNearEnd = contentOffset.y + layoutMeasurement.height > contentSize.height - NEAR_END;
        // The end also moves away when the messages get less room, and nobody has scrolled up then.
        isAtEnd.current = isNearEnd || (isAtEnd.current && contentOffset.y >= lastOffset.current);
        lastOffset.current = contentOffset.y;
      }}
      onContentSizeChange={() => scroll.current?.scrollToEnd({ animated: true })}
      // The composer grows with its text, and would cover the last messages.
      onLayout={() => isAtEnd.current && scroll.current?.scrollToEnd({ animated: false })}
    >
      {children}
    </KeyboardChatScrollView>
  );
};
