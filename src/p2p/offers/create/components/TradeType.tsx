/*
 * Draws a two-way switch between buying and selling USD, with an explanation of the chosen side
 * beneath it. It holds no state: the parent passes the chosen side in, a press hands the new one
 * to onChoose, and the switch moves only when the parent renders it again with that side. The same
 * comparison with chosen decides the checked state, the fill and the label style, so these cannot
 * disagree.
 */
import { Text, View } from 'react-native';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import type { TradeSide } from '../../../data/offerRecords';

/**
 * The const assertion keeps each side a literal, 'buy' or 'sell', which lets it index the fill
 * colours and be passed to onChoose without a cast.
 */
const SIDES = [
  {
    side: 'buy',
    label: 'Buy',
    heading: 'Buy (Add funds)',
    text: 'Your offer will be listed on the Sell tab, so you can buy from others that are selling USD.',
  },
  {
    side: 'sell',
    label: 'Sell',
    heading: 'Sell (Withdraw)',
    text: 'Your offer will be listed on the Buy tab, so you can sell to others that are buying USD.',
  },
] as const;

interface TradeTypeProps {
  chosen: TradeSide;
  onChoose: (side: TradeSide) => void;
}

/** Whether the broker buys or sells USD, and where that leads. */
export const TradeType = ({ chosen, onChoose }: TradeTypeProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  // Keyed by side, so that the chosen part and the bar beside the explanation share one colour:
  // for 'sell' both take colors.warning.
  const fill = { buy: colors.primary, sell: colors.warning };
  // The assertion holds as long as SIDES has an entry for each TradeSide; a side without one would
  // fail here on destructuring undefined.
  const { heading, text } = SIDES.find(({ side }) => side === chosen)!;
  return (
    <View style={styles.block}>
      <Text role="heading" style={styles.title}>
        I want to
      </Text>
      <View role="radiogroup" aria-label="I want to" style={styles.control}>
        {SIDES.map(({ side, label }) => (
          <TouchableOpacity
            key={side}
            role="radio"
            aria-checked={side === chosen}
            style={[styles.part, side === chosen && { backgroundColor: fill[side] }]}
            onPress={() => onChoose(side)}
          >
            <Text style={[styles.label, side === chosen && styles.chosenLabel]}>{label}</Text>
          </TouchableOpacity>
        ))}
      </View>
      <View style={[styles.explanation, { borderLeftColor: fill[chosen] }]}>
        <Text style={styles.heading}>{heading}</Text>
        <Text style={styles.text}>{text}</Text>
      </View>
    </View>
  );
};

/**
 * May stand below the component, since it is read only at render, when the module has been
 * evaluated.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  block: { gap: spacing.md, marginBottom: spacing.xl },
  title: { color: colors.text, fontFamily: 'MontserratBold', fontSize: typography.sizes.xl },
  control: {
    flexDirection: 'row',
    padding: 4,
    borderRadius: borderRadius.full,
    backgroundColor: colors.surfaceAlt,
  },
  part: {
    flex: 1,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: borderRadius.full,
  },
  label: { color: colors.textMuted, fontSize: typography.sizes.md, fontWeight: typography.weights.medium },
  chosenLabel: { color: colors.white, fontWeight: typography.weights.bold },
  explanation: {
    gap: spacing.xs,
    padding: spacing.px.lg,
    borderLeftWidth: 4,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.hoverBg,
  },
  heading: { color: colors.text, fontSize: typography.sizes.md, fontWeight: typography.weights.semibold },
  text: {
    color: colors.textMuted,
    fontSize: typography.sizes.base,
    lineHeight: typography.lineHeights.normal,
  },
}));
