/*
 * Shows a streak as a pill with a flame and the number, where the border grows with the thresholds
 * passed and the colour tells a live streak from none.
 */
import { StyleSheet, Text, View } from 'react-native';
import { hp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { Ionicons } from '@/platform/Ionicons';
import { tovik } from './tovik';

const { typography } = theme;

/** Each streak that is reached makes the ring thicker. */
const RINGS = [7, 30, 100];

export const TovikFlame = ({ count }: { count: number }) => {
  // Counts the thresholds reached and serves as the border width: 6 gives 0 and so no ring, 7
  // gives 1, 45 gives 2, and 100 or more gives 3.
  const rings = RINGS.filter((threshold) => count >= threshold).length;
  // Flame and number share this colour, so both dim together at 0.
  const color = count > 0 ? tovik.gold : tovik.dim;
  return (
    <View
      accessible
      role="img"
      aria-label={`${count} day streak`}
      style={[styles.pill, { borderWidth: rings, borderColor: tovik.gold }]}
    >
      <Ionicons name="flame" size={hp(2)} color={color} />
      <Text maxFontSizeMultiplier={1.4} style={[styles.count, { color }]}>
        {count}
      </Text>
    </View>
  );
};

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: 32,
    paddingHorizontal: 10,
    borderRadius: 999,
    backgroundColor: tovik.ink2,
  },
  count: { fontSize: typography.sizes.md, fontWeight: '700', fontVariant: ['tabular-nums'] },
});
