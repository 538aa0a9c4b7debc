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

/**
 * The messages of a chat. Whenever their height changes they go to their end. When the field below them grows, who was
 * at the end stays there, and who reads further up is left alone.
 */
export const ChatScrollView = ({
  scroll,
  behindKeyboard,
  contentContainerStyle,
  children,
}: ChatScrollViewProps) => {
  // Put together here, since the sizes that `onScroll` tells run ahead of `onLayout`, and leave out the keyboard.
  // A chat opens at its end, however early its height is told.
  const at = useRef({ offset: Infinity, content: 0, keyboard: 0, height: 0 });
  const endOffset = () => Math.max(0, at.current.content + at.current.keyboard - at.current.height);

  return (
    <KeyboardChatScrollView
      ref={scroll}
      offset={behindKeyboard}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={contentContainerStyle}
      onScroll={({ nativeEvent }) => {
        at.current.offset = nativeEvent.contentOffset.y;
      }}
      // The keyboard lies over the messages, and lets them scroll further by as much as it covers.
      onContentInsetChange={({ bottom }) => {
        at.current.keyboard = bottom;
      }}
      onContentSizeChange={(_width, height) => {
        at.current.content = height;
        scroll.current?.scrollToEnd({ animated: true });
      }}
      onLayout={({ nativeEvent }) => {
        const wasAtEnd = at.current.offset > endOffset() - NEAR_END;
        at.current.height = nativeEvent.layout.height;
        if (!wasAtEnd) return;
        scroll.current?.scrollToEnd({ animated: false });
        // The field can grow again before `onScroll` tells.
        at.current.offset = endOffset();
      }}
    >
      {children}
    </KeyboardChatScrollView>
  );
};
