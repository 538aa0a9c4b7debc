import { Children, useDeferredValue, useLayoutEffect, useRef, type ReactNode, type RefObject } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { KeyboardChatScrollView } from 'react-native-keyboard-controller';
import type Animated from 'react-native-reanimated';

/** A person who has scrolled up less than this is still reading the end. */
const NEAR_END = 40;
/** So many messages fill a page. */
const PAGE = 25;

/** Of many messages that come at once the newest are drawn first, and right after them the older ones. */
const useNewestFirst = (children: ReactNode) => {
  const messages = Children.toArray(children);
  const isWhole = messages.length - useDeferredValue(messages.length, 0) <= PAGE;
  return { isWhole, messages: isWhole ? messages : messages.slice(-PAGE) };
};

interface ChatScrollViewProps {
  scroll: RefObject<Animated.ScrollView | null>;
  /** How much the keyboard covers of what lies below the messages, before it reaches the messages themselves. */
  behindKeyboard: number;
  contentContainerStyle: StyleProp<ViewStyle>;
  /** The messages, one child each. */
  children: ReactNode;
}

/**
 * The messages of a chat. Whenever their height changes they go to their end. When the field below them grows, or older
 * messages come in above, who was at the end stays there, and who reads further up is left alone.
 */
export const ChatScrollView = ({
  scroll,
  behindKeyboard,
  contentContainerStyle,
  children,
}: ChatScrollViewProps) => {
  const { isWhole, messages } = useNewestFirst(children);
  // Put together here, since the sizes that `onScroll` tells run ahead of `onLayout`, and leave out the keyboard.
  // A chat opens at its end, however early its height is told.
  const at = useRef({ offset: Infinity, content: 0, keyboard: 0, height: 0 });
  /** Whether older messages are still to come in above, and whether the person had scrolled up when they did. */
  const older = useRef({ areMissing: false, hadScrolledUp: false });
  const endOffset = () => Math.max(0, at.current.content + at.current.keyboard - at.current.height);
  const isAtEnd = () => at.current.offset > endOffset() - NEAR_END;
  const jumpToEnd = () => {
    scroll.current?.scrollToEnd({ animated: false });
    // The next change can come before `onScroll` tells.
    at.current.offset = endOffset();
  };

  // The handlers below cannot ask `isWhole`: a scroll view also calls those of a drawing that is still under way.
  useLayoutEffect(() => {
    if (older.current.areMissing && isWhole) older.current.hadScrolledUp = !isAtEnd();
    older.current.areMissing = !isWhole;
  });

  return (
    <KeyboardChatScrollView
      ref={scroll}
      offset={behindKeyboard}
      keyboardShouldPersistTaps="handled"
      // What is read stays in its place when older messages come in above. A browser does so by itself, except at its very top.
      maintainVisibleContentPosition={{ minIndexForVisible: 0 }}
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
        if (older.current.areMissing) jumpToEnd();
        else if (!older.current.hadScrolledUp) scroll.current?.scrollToEnd({ animated: true });
        older.current.hadScrolledUp = false;
      }}
      onLayout={({ nativeEvent }) => {
        const wasAtEnd = isAtEnd();
        at.current.height = nativeEvent.layout.height;
        if (wasAtEnd) jumpToEnd();
      }}
    >
      {messages}
    </KeyboardChatScrollView>
  );
};
