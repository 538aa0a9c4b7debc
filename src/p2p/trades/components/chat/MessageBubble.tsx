/*
 * Draws one chat message with its time and, for the user's own, the ticks of its delivery.
 * MessageBubble picks the side and the spoken text, then shows either the text or a Picture, which
 * is a spinner during the upload and a button afterwards. A tap on the picture only reports its
 * address through onOpenPicture; the viewer belongs to the caller. Since the bubble is memoized,
 * an entry changed in place would not be drawn again, so a new status needs a new object.
 */
import { memo } from 'react';
import { Image, Text, View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { readAsOne } from '@/platform/readAsOne';
import { STATUS } from '@/platform/toldAtOnce';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { clockTime, getInitials, pictureAddress, type TradeChatEntry } from '../../rules/chatEntries';
import { useChatThemedStyles } from './chatStyles';

const SEEN = '#4ADE80';
const NOT_SEEN = '#CBD5E1';

/**
 * Sending and sent look alike, as do the shapes of delivered and seen. The first two differ only
 * in their spoken name, the last two also in colour.
 */
const TICKS = { sending: '✓', sent: '✓', delivered: '✓✓', seen: '✓✓' };
const TICK_NAMES = { sending: 'Sending', sent: 'Sent', delivered: 'Delivered', seen: 'Seen' };

const MessageStatusTicks = ({ status }: Pick<TradeChatEntry, 'status'>) => {
  const styles = useChatThemedStyles();
  return (
    <Text
      aria-label={TICK_NAMES[status]}
      style={[styles.time, { color: status === 'seen' ? SEEN : NOT_SEEN }]}
    >
      {TICKS[status]}
    </Text>
  );
};

interface PictureProps {
  entry: TradeChatEntry;
  spinnerColor: string;
  onOpen: (address: string) => void;
}

const Picture = ({ entry, spinnerColor, onOpen }: PictureProps) => {
  const styles = useChatThemedStyles();
  // Returns before the address is worked out, and uses the same picture style as the finished
  // image, so the bubble keeps its size when the upload ends.
  if (entry.isUploading) {
    return (
      <View role="progressbar" aria-label="Sending the picture" style={styles.picture}>
        <ActivityIndicator size="large" color={spinnerColor} />
      </View>
    );
  }
  const address = pictureAddress(entry.attachment_url);
  return (
    <TouchableOpacity role="button" aria-label="Open picture" onPress={() => onOpen(address)}>
      <Image source={{ uri: address }} resizeMode="contain" style={styles.picture} />
    </TouchableOpacity>
  );
};

interface MessageBubbleProps {
  entry: TradeChatEntry;
  isOwn: boolean;
  /** The name of the other side. */
  partner?: string;
  /** Whether it came while the chat was open. */
  isNew: boolean;
  onOpenPicture: (address: string) => void;
}

/** One message: the user's own on the right, the other side's beside its avatar. */
export const MessageBubble = memo(function MessageBubble({
  entry,
  isOwn,
  partner,
  isNew,
  onOpenPicture,
}: MessageBubbleProps) {
  const styles = useChatThemedStyles();
  const { colors } = useTheme();
  const time = clockTime(entry.createdAt);
  const said = entry.type === 'image' ? 'Picture' : entry.text;
  // Own messages end with the delivery state, the others begin with the partner's name. The "||"
  // also replaces an empty name, which "??" would let through.
  const spoken = isOwn
    ? readAsOne('You', said, time, TICK_NAMES[entry.status])
    : readAsOne(partner || 'Your trade partner', said, time);
  // STATUS is added just for a new message from the other side, so the user's own are not marked
  // for announcement; spreading false adds nothing.
  return (
    <View {...spoken} {...(isNew && !isOwn && STATUS)} style={[styles.row, isOwn && styles.ownRow]}>
      {isOwn ? null : (
        <View aria-hidden style={styles.avatar}>
          <Text allowFontScaling={false} style={styles.initials}>
            {getInitials(partner)}
          </Text>
        </View>
      )}
      <View style={[styles.bubble, isOwn && styles.ownBubble]}>
        {entry.type === 'image' ? (
          <Picture
            entry={entry}
            spinnerColor={isOwn ? colors.textInverse : colors.primary}
            onOpen={onOpenPicture}
          />
        ) : (
          // Selectable texts are read out by themselves, so it would be heard twice.
          <Text selectable importantForAccessibility="no" style={[styles.text, isOwn && styles.ownText]}>
            {entry.text}
          </Text>
        )}
        <View style={styles.foot}>
          <Text style={[styles.time, isOwn && styles.ownTime]}>{time}</Text>
          {isOwn ? <MessageStatusTicks status={entry.status} /> : null}
        </View>
      </View>
    </View>
  );
});
