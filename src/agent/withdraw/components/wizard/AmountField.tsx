/*
 * Draws the bordered input for a withdrawal amount with the token symbol beside it. The text lives
 * with the caller: value comes in, each change goes out through onChange, and the only state kept
 * here is whether the field began empty. That flag and the input's ref steer the late focus, and
 * the same ref registers the input with the surrounding form.
 */
import { useRef, useState } from 'react';
import { Text, View, type TextInput } from 'react-native';
import { useLateFocus } from '@/agent/core/components/useLateFocus';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { AmountLine } from '@/ui/AmountLine';
import { useFormField } from '@/ui/Form';

interface AmountFieldProps {
  /** The amount as plain text: digits and at most one point. */
  value: string;
  onChange: (value: string) => void;
  symbol: string;
  /**
   * Colours both the border and the typed text; the message that explains the problem is left to
   * the caller.
   */
  invalid: boolean;
}

/** The field for the amount that is withdrawn, in its token. */
export const AmountField = ({ value, onChange, symbol, invalid }: AmountFieldProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  // The state has no setter, so it keeps the answer from the first render. Typing or clearing the
  // field later does not change what useLateFocus is told.
  const [wasEmpty] = useState(value === '');
  const field = useRef<TextInput>(null);
  const line = useFormField({ ref: field });
  useLateFocus(field, wasEmpty);
  return (
    <View style={[styles.box, { borderColor: invalid ? colors.error : colors.primary }]}>
      <AmountLine
        {...line}
        aria-label={`Withdrawal amount in ${symbol}`}
        style={[styles.input, invalid && { color: colors.error }]}
        maxFontSizeMultiplier={1.3}
        placeholder="0.00"
        placeholderTextColor={colors.lightGray}
        isGrouped
        decimals={2}
        value={value}
        onChangeText={onChange}
      />
      <Text style={styles.unit}>{symbol}</Text>
    </View>
  );
};

const createStyles = themed(({ colors, borderRadius, typography }) => ({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 64,
    marginTop: hp(2),
    paddingHorizontal: wp(4),
    borderWidth: 1.5,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.surface,
  },
  input: {
    flex: 1,
    // Lets the field shrink: a browser gives every field a width of its own.
    minWidth: 0,
    height: 62,
    padding: 0,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xxl,
  },
  unit: { marginLeft: wp(2), color: colors.textMuted, fontSize: typography.sizes.md, fontWeight: '700' },
}));
