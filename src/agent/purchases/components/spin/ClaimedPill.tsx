/*
 * A rounded pill that tells which name was claimed, with icon, word and accent colour chosen by
 * whether it is a premium one. Its layout follows the system font scale.
 */
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { Ionicons } from '@/platform/Ionicons';

const { typography } = theme;

/**
 * `as const` keeps the icon names as literal types instead of widening them to string.
 */
const KINDS = {
  premium: { word: 'Premium', icon: 'diamond', color: '#F5C451' },
  custom: { word: 'Custom', icon: 'checkmark-circle', color: '#8FE9C5' },
} as const;

/** The bought name that the spin came with. */
export const ClaimedPill = ({ name, isPremium }: { name: string; isPremium: boolean }) => {
  const { word, icon, color } = KINDS[isPremium ? 'premium' : 'custom'];
  // With a large font the name has a line of its own: it must not be cut off.
  const isLarge = useWindowDimensions().fontScale > 1;
  // At a scale of 1.3 the name moves to a second line; at 1 all stands on one line, where a very
  // long name is shortened.
  return (
    <View style={styles.pill}>
      <Ionicons name={icon} size={16} color={color} />
      <Text numberOfLines={isLarge ? 2 : 1} style={styles.text}>
        <Text style={{ color }}>{word}</Text>
        {isLarge ? ' name claimed ·\n' : ' name claimed · '}
        <Text style={styles.name}>{name}</Text>
      </Text>
    </View>
  );
};

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wp(1.5),
    maxWidth: '100%',
    paddingHorizontal: wp(3.5),
    paddingVertical: hp(0.7),
    borderRadius: 999,
    backgroundColor: 'rgba(255,255,255,0.14)',
  },
  text: {
    flexShrink: 1,
    color: 'rgba(255,255,255,0.85)',
    fontSize: typography.sizes.base,
    fontWeight: '600',
  },
  name: { color: '#FFFFFF', fontWeight: '700' },
});
