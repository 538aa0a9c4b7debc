import { Fragment, useEffect, useImperativeHandle, useRef, useState, type Ref } from 'react';
import { Image, Modal, Text, View } from 'react-native';
import { KeyboardChatScrollView } from 'react-native-keyboard-controller';
import type Animated from 'react-native-reanimated';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { formatDateLabel, startsDay, type TradeChatEntry } from '../../rules/chatEntries';
import { useChatThemedStyles } from './chatStyles';
import { MessageBubble } from './MessageBubble';

const SETTLE_MS = 100;
/** A person who has scrolled up less than this is still reading the end. */
const NEAR_END = 40;

const DayRule = ({ createdAt }: { createdAt: string }) => {
  const styles = useChatThemedStyles();
  return (
    <View style={styles.day}>
      <View style={styles.rule} />
      <Text style={styles.dayText}>{formatDateLabel(createdAt)}</Text>
      <View style={styles.rule} />
    </View>
  );
};

const PictureViewer = ({ address, onClose }: { address: string | undefined; onClose: () => void }) => {
  const styles = useChatThemedStyles();
  const { colors } = useTheme();
  return (
    <Modal visible={address !== undefined} animationType="fade" onRequestClose={onClose}>
      <View role="dialog" aria-label="Picture" aria-modal style={styles.viewer}>
        <Image source={{ uri: address }} resizeMode="contain" style={styles.viewerPicture} />
        <Pressable role="button" aria-label="Close" style={styles.viewerClose} onPress={onClose}>
          <Ionicons name="close" size={26} color={colors.white} />
        </Pressable>
      </View>
    </Modal>
  );
};

export interface TradeChatListHandle {
  scrollToEnd: () => void;
}

interface TradeChatListProps {
  ref: Ref<TradeChatListHandle>;
  entries: TradeChatEntry[];
  isOwn: (entry: TradeChatEntry) => boolean;
  initials: string;
  isTyping: boolean;
  /** How much the keyboard covers of what lies below the list, before it reaches the list itself. */
  behindKeyboard: number;
}

/** The messages of the chat; the list always scrolls to the latest. */
export const TradeChatList = ({
  ref,
  entries,
  isOwn,
  initials,
  isTyping,
  behindKeyboard,
}: TradeChatListProps) => {
  const styles = useChatThemedStyles();
  const scroll = useRef<Animated.ScrollView>(null);
  const isAtEnd = useRef(true);
  const lastOffset = useRef(0);
  const [picture, setPicture] = useState<string>();
  const count = entries.length;

  useImperativeHandle(ref, () => ({ scrollToEnd: () => scroll.current?.scrollToEnd({ animated: true }) }));

  useEffect(() => {
    if (count === 0) return undefined;
    const timer = setTimeout(() => scroll.current?.scrollToEnd({ animated: false }), SETTLE_MS);
    return () => clearTimeout(timer);
  }, [count]);

  return (
    <>
      <KeyboardChatScrollView
        ref={scroll}
        offset={behindKeyboard}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.list}
        onScroll={({ nativeEvent: { contentOffset, layoutMeasurement, contentSize } }) => {
          const isNearEnd = contentOffset.y + layoutMeasurement.height > contentSize.height - NEAR_END;
          // Only who scrolls up leaves the end: the list can also have become lower around it.
          isAtEnd.current = isNearEnd || (isAtEnd.current && contentOffset.y >= lastOffset.current);
          lastOffset.current = contentOffset.y;
        }}
        onContentSizeChange={() => scroll.current?.scrollToEnd({ animated: true })}
        // The composer grows with its text, and would cover the last messages.
        onLayout={() => isAtEnd.current && scroll.current?.scrollToEnd({ animated: false })}
      >
        {entries.map((entry, place) => (
          <Fragment key={entry.uniqueId}>
            {startsDay(entry, entries[place - 1]) ? <DayRule createdAt={entry.createdAt} /> : null}
            <MessageBubble
              entry={entry}
              isOwn={isOwn(entry)}
              initials={initials}
              onOpenPicture={setPicture}
            />
          </Fragment>
        ))}
      </KeyboardChatScrollView>
      {isTyping ? <Text style={styles.typing}>typing...</Text> : null}
      <PictureViewer address={picture} onClose={() => setPicture(undefined)} />
    </>
  );
};
