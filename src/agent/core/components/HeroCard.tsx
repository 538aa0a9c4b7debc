/*
 * Draws a card in the primary colour with two large faint circles behind its content. The circles
 * come before `children`, so the content is painted over them.
 */
import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { ON_PRIMARY_PATTERN, raised } from '@/ui/cardTokens';

/**
 * `style` is applied after the card's own, so a caller can override the background or the shadow,
 * as a skeleton may want to.
 */
interface HeroCardProps {
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** The coloured card at the head of a screen, for its main figure. */
export const HeroCard = ({ style, children }: HeroCardProps) => {
  const styles = useStyles(createStyles);
  return (
    <View style={[styles.card, style]}>
      <View style={[styles.circle, styles.large]} />
      <View style={[styles.circle, styles.small]} />
      {children}
    </View>
  );
};

/**
 * The circles reach beyond the corners through negative offsets, and `overflow: 'hidden'` cuts
 * them to the card's rounded shape.
 */
const createStyles = themed(({ colors }) => ({
  card: {
    overflow: 'hidden',
    padding: wp(5),
    borderRadius: 24,
    backgroundColor: colors.primary,
    ...raised(colors.primary),
  },
  circle: { position: 'absolute', borderRadius: 999, backgroundColor: ON_PRIMARY_PATTERN },
  large: { top: -wp(16), right: -wp(12), width: wp(48), height: wp(48) },
  small: { bottom: -wp(14), left: -wp(8), width: wp(34), height: wp(34) },
}));
