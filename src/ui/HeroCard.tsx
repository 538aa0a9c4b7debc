import type { PropsWithChildren } from 'react';
import { StyleSheet, Text, View, type StyleProp, type TextProps, type ViewStyle } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { Ionicons, type IconName } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { ON_PRIMARY_PATTERN, ON_PRIMARY_TINT, raised } from './cardTokens';
import { LargeSum } from './LargeSum';

/** Keeps the line as high as any text; a plain blank has no height in a browser. */
const NOTHING = '\u00a0';

interface HeroCardProps {
  /** The colour of the small disc at the card's edge. */
  accent?: string;
  style?: StyleProp<ViewStyle>;
}

/** The coloured card at the head of a screen, for its main figure. */
export const HeroCard = ({
  accent = ON_PRIMARY_PATTERN,
  style,
  children,
}: PropsWithChildren<HeroCardProps>) => {
  const styles = useStyles(createStyles);
  return (
    <View style={[styles.card, style]}>
      <View style={styles.pattern}>
        <View style={[styles.circle, styles.large]} />
        <View style={[styles.circle, styles.low]} />
        <View style={[styles.circle, styles.small, { backgroundColor: accent }]} />
      </View>
      {children}
    </View>
  );
};

/** A text on a `HeroCard`: what the figure is, or what there is to say of it. */
export const HeroText = ({ style, ...text }: TextProps) => (
  <Text style={[useStyles(createStyles).text, style]} {...text} />
);

/** A line on a `HeroCard`, with a word or chip at its left, and the eye at its right. */
export const HeroLine = ({ children }: PropsWithChildren) => (
  <View style={useStyles(createStyles).line}>{children}</View>
);

/** Says of which kind a `HeroCard` is. */
export const HeroChip = ({ icon, label }: { icon?: IconName; label: string }) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  return (
    <View style={styles.chip}>
      {icon ? <Ionicons name={icon} size={hp(1.7)} color={colors.onPrimary} /> : null}
      <Text maxFontSizeMultiplier={1.4} style={styles.chipText}>
        {label}
      </Text>
    </View>
  );
};

interface HeroSumProps {
  /** The sum to show; missing while it is being read. */
  sum?: string;
  /** What the sum is, as screen readers tell it. */
  what?: string;
  /** Stands behind the sum, on its baseline. */
  unit?: string;
  note?: string;
  size?: number;
  width?: number;
  /** Given after a failure: a tap on the sum reads it anew. */
  onRetry?: () => void;
  /** What belongs to the sum stands at the other edge of its line, or below a long sum. */
  isApart?: boolean;
}

/** The main figure of a `HeroCard`, with a line on it below, and its children beside it. */
export const HeroSum = ({
  sum,
  what = 'balance',
  unit,
  note,
  size = hp(4.2),
  width = wp(79),
  onRetry,
  isApart = false,
  children,
}: PropsWithChildren<HeroSumProps>) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const figure = (
    <>
      <View style={[styles.sumLine, isApart && styles.apart]}>
        <View style={styles.figure}>
          <LargeSum text={sum ?? NOTHING} size={size} width={width} style={styles.sum} />
          {unit ? <HeroText style={styles.unit}>{unit}</HeroText> : null}
        </View>
        {children}
      </View>
      {note === undefined ? null : <HeroText style={styles.note}>{note || NOTHING}</HeroText>}
    </>
  );
  if (sum === undefined) {
    return (
      <View>
        {figure}
        <ActivityIndicator color={colors.onPrimary} style={styles.spinner} aria-label={`Loading ${what}`} />
      </View>
    );
  }
  return onRetry ? (
    <TouchableOpacity role="button" aria-label={`Retry loading ${what}`} onPress={onRetry}>
      {figure}
    </TouchableOpacity>
  ) : (
    figure
  );
};

const createStyles = themed(({ colors }) => ({
  card: {
    overflow: 'hidden',
    padding: wp(5),
    borderRadius: 24,
    backgroundColor: colors.primary,
    ...raised(colors.primary),
  },
  // Clipped by itself: what sticks out of the card could be scrolled into sight.
  pattern: {
    ...StyleSheet.absoluteFill,
    overflow: 'hidden',
    borderRadius: 24,
    pointerEvents: 'none',
  },
  // They stay in the card's margin, whatever it holds.
  circle: { position: 'absolute', borderRadius: 999, backgroundColor: ON_PRIMARY_PATTERN },
  large: { top: -wp(56), right: -wp(8), width: wp(60), height: wp(60) },
  low: { bottom: -wp(46), left: -wp(8), width: wp(50), height: wp(50) },
  small: { top: '50%', right: -wp(6), width: wp(9), height: wp(9) },
  text: { color: colors.onPrimary, fontSize: hp(1.6), lineHeight: hp(2.2), opacity: 0.85 },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: wp(3),
    minHeight: hp(3),
  },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wp(1.5),
    paddingHorizontal: wp(3),
    paddingVertical: hp(0.7),
    borderRadius: 999,
    backgroundColor: ON_PRIMARY_TINT,
  },
  chipText: { color: colors.onPrimary, fontSize: hp(1.5), fontWeight: '600' },
  sumLine: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: wp(2.5) },
  apart: { justifyContent: 'space-between' },
  figure: { flexShrink: 1, flexDirection: 'row', alignItems: 'baseline', gap: wp(2.5) },
  unit: { fontWeight: '700' },
  sum: { flexShrink: 1, color: colors.onPrimary },
  note: { marginTop: hp(0.2) },
  spinner: { position: 'absolute', top: 0, bottom: 0, left: 0 },
}));
