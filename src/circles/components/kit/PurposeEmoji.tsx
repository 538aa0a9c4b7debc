/*
 * Draws an emoji centred on a round panel and hides the whole disc from screen readers, so the
 * words beside it have to carry the meaning.
 */
import { Text, View } from 'react-native';
import { isPhysicalDevice } from '@/platform/device';
import { Ionicons } from '@/platform/Ionicons';
import { purposeOf } from '../../rules/purposes';
import { round, tovik } from './tovik';

interface PurposeEmojiProps {
  emoji: string;
  /**
   * Diameter of the disc. Glyph and icon take half of it: 40 gives 20, on a line of 24.8.
   */
  size: number;
}

/** What a pot is for. Emulators lack the emoji, and get an icon. */
export const PurposeEmoji = ({ emoji, size }: PurposeEmojiProps) => (
  <View aria-hidden style={[round(size), { backgroundColor: tovik.panel }]}>
    {isPhysicalDevice ? (
      <Text
        numberOfLines={1}
        allowFontScaling={false}
        style={{ fontSize: size * 0.5, lineHeight: size * 0.62, textAlign: 'center' }}
      >
        {emoji}
      </Text>
    ) : (
      <Ionicons name={purposeOf(emoji)?.icon ?? 'sparkles'} size={size * 0.5} color={tovik.gold} />
    )}
  </View>
);
