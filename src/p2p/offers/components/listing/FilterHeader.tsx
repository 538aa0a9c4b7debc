/*
 * Draws a bar with two buttons, one with the chosen currency and one with the chosen payment
 * method. It keeps no choice of its own: both texts come in as props, and a press only calls the
 * parent's handler. The bar changes when the parent passes new props.
 */
import { Text, View } from 'react-native';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { pageHead } from '@/ui/pageFrame';

interface FilterHeaderProps {
  selectedCurrency: string;
  /**
   * An empty string draws no flag at all, so the chip's gap does not open up in front of the
   * currency.
   */
  currencyFlag: string;
  selectedPaymentMethod: string;
  /**
   * Without a handler the chip looks the same and a press does nothing.
   */
  onCurrencyPress?: () => void;
  onPaymentMethodPress?: () => void;
}

/** The filters above a list of offers. */
export const FilterHeader = ({
  selectedCurrency,
  currencyFlag,
  selectedPaymentMethod,
  onCurrencyPress,
  onPaymentMethodPress,
}: FilterHeaderProps) => {
  // `createStyles` is a const from further down, which works because it is read at render time,
  // after the whole module has run.
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  return (
    <View style={styles.bar}>
      <TouchableOpacity
        role="button"
        aria-label={`Currency, ${selectedCurrency}`}
        activeOpacity={0.7}
        style={styles.chip}
        onPress={onCurrencyPress}
      >
        {currencyFlag ? <Text style={styles.flag}>{currencyFlag}</Text> : null}
        <Text numberOfLines={1} style={styles.text}>
          {selectedCurrency}
        </Text>
        <Ionicons name="swap-vertical" size={16} color={colors.primary} />
      </TouchableOpacity>
      <TouchableOpacity
        role="button"
        aria-label={`Payment method, ${selectedPaymentMethod}`}
        activeOpacity={0.7}
        style={[styles.chip, styles.method]}
        onPress={onPaymentMethodPress}
      >
        <Ionicons name="card-outline" size={18} color={colors.primary} />
        <Text numberOfLines={1} style={styles.text}>
          {selectedPaymentMethod}
        </Text>
        <Ionicons name="swap-vertical" size={16} color={colors.primary} />
      </TouchableOpacity>
    </View>
  );
};

/**
 * The currency chip is as wide as its content, and `method` takes the rest of the bar. The text
 * grows to push the swap icon to the end of the chip, and shrinks so that a long name is cut to
 * one line instead of pushing the icon out.
 */
const createStyles = themed(({ colors, typography, borderRadius }) => ({
  bar: { ...pageHead, flexDirection: 'row', gap: 8 },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 44,
    paddingHorizontal: 14,
    borderRadius: borderRadius.full,
    backgroundColor: colors.surfaceAlt,
  },
  method: { flex: 1 },
  flag: { fontSize: typography.sizes.lg },
  text: {
    flexGrow: 1,
    flexShrink: 1,
    color: colors.text,
    fontSize: typography.sizes.base,
    fontWeight: '600',
  },
}));
