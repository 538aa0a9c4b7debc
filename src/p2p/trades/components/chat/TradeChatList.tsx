/*
 * Lists the messages with a rule at the start of a day, keeps the view at the newest one, and
 * opens pictures in full. The parent supplies the entries and may scroll through the handle; the
 * list itself scrolls when the number of messages changes. A tapped picture's address travels from
 * the bubble into the picture state, which opens PictureViewer until it is cleared.
 */
import { Fragment, useEffect, useImperativeHandle, useRef, useState, type ReactNode, type Ref } from 'react';
import { Image, Modal, Text, View } from 'react-native';
import type Animated from 'react-native-reanimated';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { ChatScrollView } from '@/ui/ChatScrollView';
import { useArrivals } from '@/ui/useArrivals';
import { formatDateLabel, startsDay, type TradeChatEntry } from '../../rules/chatEntries';
import { useChatThemedStyles } from './chatStyles';
import { MessageBubble } from './MessageBubble';

/**
 * Gives new messages time to be laid out, since scrolling earlier would aim at the old end of the
 * content.
 */
const SETTLE_MS = 100;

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

/**
 * The address is also the switch: undefined means closed, so there is no separate flag to keep in
 * step. The Android back button closes it through onRequestClose.
 */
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
  /**
   * Called here for each entry, so the memoized bubble gets a plain boolean and a new function
   * from the parent does not force it to render.
   */
  isOwn: (entry: TradeChatEntry) => boolean;
  /** The name of the other side. */
  partner?: string;
  isTyping: boolean;
  /** How much the keyboard covers of what lies below the list, before it reaches the list itself. */
  behindKeyboard: number;
  /** Stands in for the messages until they are there. */
  placeholder?: ReactNode;
}

/** The messages of the chat. It stays while they are loaded, since it has to see the keyboard come. */
export const TradeChatList = ({
  ref,
  entries,
  isOwn,
  partner,
  isTyping,
  behindKeyboard,
  placeholder,
}: TradeChatListProps) => {
  const styles = useChatThemedStyles();
  const scroll = useRef<Animated.ScrollView>(null);
  const [picture, setPicture] = useState<string>();
  const isNew = useArrivals(placeholder ? undefined : entries);
  // Counts as 0 while the placeholder stands in, so its replacement by, say, 12 messages is a
  // change from 0 to 12 and sets off the first scroll.
  const count = placeholder ? 0 : entries.length;

  // Reads the ref at the time of the call, so a call before the scroll view is mounted does
  // nothing.
  useImperativeHandle(ref, () => ({ scrollToEnd: () => scroll.current?.scrollToEnd({ animated: true }) }));

  // Follows the count, not the entries: a new tick or status leaves the reader where they are. If
  // another message arrives within the delay, the cleanup drops the older timer and one jump
  // remains; it also stops the timer on unmount.
  useEffect(() => {
    if (count === 0) return undefined;
    const timer = setTimeout(() => scroll.current?.scrollToEnd({ animated: false }), SETTLE_MS);
    return () => clearTimeout(timer);
  }, [count]);

  // For the first entry, entries[place - 1] is undefined, and startsDay has to cope with that.
  return (
    <>
      <ChatScrollView scroll={scroll} behindKeyboard={behindKeyboard} contentContainerStyle={styles.list}>
        {placeholder ??
          entries.map((entry, place) => (
            <Fragment key={entry.uniqueId}>
              {startsDay(entry, entries[place - 1]) ? <DayRule createdAt={entry.createdAt} /> : null}
              <MessageBubble
                entry={entry}
                isOwn={isOwn(entry)}
                partner={partner}
                isNew={isNew(entry)}
                onOpenPicture={setPicture}
              />
            </Fragment>
          ))}
      </ChatScrollView>
      {isTyping ? <Text style={styles.typing}>typing...</Text> : null}
      <PictureViewer address={picture} onClose={() => setPicture(undefined)} />
    </>
  );
};
