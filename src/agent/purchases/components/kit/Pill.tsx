/*
 * Draws a short label as a rounded pill on one line, cutting text that is too long.
 */
import { StyleSheet, Text } from 'react-native';
import { wp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { CK } from './colors';

const { typography } = theme;

interface PillProps {
  label: string;
  /** "glass" is for pills on a card in the brand's colour. */
  tone?: 'accent' | 'glass';
}

/**
 * The tone doubles as the key into the styles, so a new tone needs an entry of the same name
 * there.
 */
export const Pill = ({ label, tone = 'accent' }: PillProps) => (
  <Text numberOfLines={1} style={[styles.pill, styles[tone]]}>
    {label}
  </Text>
);

/**
 * Hiding the overflow lets iOS round the background of a Text.
 */
const styles = StyleSheet.create({
  pill: {
    overflow: 'hidden',
    paddingHorizontal: wp(2.6),
    paddingVertical: 3,
    borderRadius: 999,
    fontSize: typography.sizes.sm,
    fontWeight: '700',
  },
  accent: { backgroundColor: CK.accent, color: CK.onAccent },
  glass: { backgroundColor: 'rgba(255,255,255,0.16)', color: '#FFFFFF' },
});
