/*
 * Draws a bar filled to the share of day in total, with a line of text below it that a caller can
 * replace.
 */
import { StyleSheet, Text, View } from 'react-native';
import { theme } from '@/core/theme/theme';
import { tovik } from './tovik';

const { typography } = theme;

interface RoundProgressProps {
  day: number;
  total: number;
  /** Shown in place of the day. */
  label?: string;
  /**
   * Read only when there is no label.
   */
  unit?: string;
}

/**
 * The cap holds the bar at full width once day passes total: 2 of 5 fills 40%, 6 of 5 still 100%,
 * while the text keeps the real numbers.
 */
export const RoundProgress = ({ day, total, label, unit = 'Day' }: RoundProgressProps) => (
  <View style={styles.progress}>
    <View style={styles.track}>
      <View style={[styles.fill, { width: `${Math.min(1, day / total) * 100}%` }]} />
    </View>
    <Text style={styles.label}>{label ?? `${unit} ${day} of ${total}`}</Text>
  </View>
);

const styles = StyleSheet.create({
  progress: { gap: 6 },
  track: { overflow: 'hidden', height: 6, borderRadius: 3, backgroundColor: tovik.panel },
  fill: { height: 6, borderRadius: 3, backgroundColor: tovik.gold },
  label: { color: tovik.mute, fontSize: typography.sizes.base },
});
