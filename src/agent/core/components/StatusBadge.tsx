/*
 * Maps each tone to a background and a text colour, and draws a pill in them. The colours come
 * from the static theme when the module loads, so one table serves all badges.
 */
import { StyleSheet, Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { MONEY_IN } from '@/core/theme/statusColors';
import { theme } from '@/core/theme/theme';

export type BadgeTone = 'success' | 'warning' | 'info' | 'danger' | 'neutral';

const { colors, typography } = theme;

/**
 * Typed by `BadgeTone`, so a tone added there does not compile until it has a pair here.
 */
const TONES: Record<BadgeTone, { bg: string; fg: string }> = {
  success: { bg: colors.successLight, fg: MONEY_IN },
  warning: { bg: colors.warningLight, fg: colors.warnignTextDark },
  info: { bg: colors.primaryLight, fg: colors.primary },
  danger: { bg: colors.errorLight, fg: colors.error },
  neutral: { bg: colors.surfaceAlt, fg: colors.textMuted },
};

/**
 * Gives back a lookup function, which may be called in loops and conditions where a hook may not.
 */
export const useToneColors = () => (tone: BadgeTone) => TONES[tone];

/** A small pill that names a state. */
export const StatusBadge = ({ label, tone }: { label: string; tone: BadgeTone }) => {
  const { bg, fg } = useToneColors()(tone);
  return (
    <View style={[styles.pill, { backgroundColor: bg }]}>
      <Text style={[styles.label, { color: fg }]}>{label}</Text>
    </View>
  );
};

/**
 * A radius far above half the pill's height keeps its ends round at whatever size the text has.
 */
const styles = StyleSheet.create({
  pill: { paddingHorizontal: wp(2.5), paddingVertical: hp(0.4), borderRadius: 999 },
  label: { fontSize: typography.sizes.sm, fontWeight: '700' },
});
