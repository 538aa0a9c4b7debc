/*
 * Shows a reliability score as a coloured pill and tells the misses in its label alone, where only
 * a screen reader meets them.
 */
import { StyleSheet, Text, View } from 'react-native';
import { theme } from '@/core/theme/theme';
import { missedDays } from '../../rules/circleRules';
import { reliabilityTone, tovik } from './tovik';

const { typography } = theme;

/** Up to this font scale the row of a member fits on a small phone, and no word is broken. */
export const LARGEST_IN_ROW = 1.15;

interface ReliabilityBadgeProps {
  /**
   * Picks the fill through reliabilityTone, whose limits belong to the better tone: 90 is green,
   * 89 and 70 are gold, 69 is red.
   */
  score: number;
  misses: number;
}

export const ReliabilityBadge = ({ score, misses }: ReliabilityBadgeProps) => (
  <View
    accessible
    role="img"
    aria-label={`Reliability ${score}, ${misses > 0 ? missedDays(misses) : 'no misses'}`}
    style={[styles.pill, { backgroundColor: reliabilityTone(score) }]}
  >
    <Text maxFontSizeMultiplier={LARGEST_IN_ROW} style={styles.score}>
      {score}
    </Text>
  </View>
);

/**
 * Tabular figures and the least width keep pills alike in a column, whatever their digits.
 */
const styles = StyleSheet.create({
  pill: { alignItems: 'center', minWidth: 34, paddingHorizontal: 8, paddingVertical: 3, borderRadius: 999 },
  score: {
    color: tovik.ink,
    fontSize: typography.sizes.sm,
    fontWeight: '800',
    fontVariant: ['tabular-nums'],
  },
});
