/*
 * Converts an amount between dollars and one other currency as it is typed, and can turn the
 * direction around. The typed text and the direction are the only state; the result is worked out
 * anew from them and `rate` on each render. The upper row is the field for the source currency,
 * the lower row shows the result in the other one. Turning the direction carries the result up
 * into the field, so the person goes on from the figure just seen.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { Flag } from '@/agent/core/components/Flag';
import { useTexts } from '@/agent/core/components/texts';
import { useTransferStyles } from '@/agent/core/components/transfer/transferStyles';
import { groupAmountInput } from '@/agent/core/rules/money';
import { toAmount, plainNumber } from '@/agent/core/rules/numbers';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { AmountLine } from '@/ui/AmountLine';
import { useFittingSize } from '@/ui/figures';
import { LargeSum } from '@/ui/LargeSum';
import { convertFx, formatRate } from '../../rules/fxChart';

/**
 * Limits the typed decimals and also the rounding of a result that is moved into the field, so
 * that the field never receives more places than it accepts.
 */
const DECIMALS = 6;
const SIZE = hp(2.8);
const WIDTH = wp(50);

/** The country whose flag stands for a currency: that of the code's first two letters. */
export const flagOf = (currency: string) => currency.slice(0, 2);

/** Converts dollars into a currency and back, at its latest rate. */
export const FxConverter = ({ currency, rate }: { currency: string; rate?: number }) => {
  // Held as text, not as a number, and parsed only for the conversion. With '1' and dollars as the
  // source, the first result is the worth of one dollar.
  const [text, setText] = useState('1');
  const [isFromUsd, setFromUsd] = useState(true);
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const shared = useTransferStyles();
  const { colors } = useTheme();
  const result = convertFx(toAmount(text), rate, isFromUsd);
  // Flags, codes and the field's label all follow this pair, so turning `isFromUsd` is enough to
  // swap both rows.
  const [from, to] = isFromUsd ? ['USD', currency] : [currency, 'USD'];
  const exchange = () => {
    setFromUsd(!isFromUsd);
    // `result` still belongs to the old direction here, as setting state does not change the
    // running render. It is rounded to six places: 0.12345678 becomes 123456.78, then 123457, then
    // 0.123457. A result of 0 is not carried over; the typed text stays and only the direction
    // turns.
    if (result !== 0) setText(plainNumber(Math.round(result * 10 ** DECIMALS) / 10 ** DECIMALS, DECIMALS));
  };
  // `useFittingSize` is called within this markup and is a hook, so the amount row must not become
  // conditional. It measures the grouped text, or '0' for an empty field, which matches the
  // placeholder.
  return (
    <View style={[shared.card, styles.card]}>
      <Text role="heading" style={texts.section}>
        Converter
      </Text>
      <View style={styles.row}>
        <Flag iso2={flagOf(from)} />
        <AmountLine
          aria-label={`Amount in ${from}`}
          allowFontScaling={false}
          style={[styles.amount, { fontSize: useFittingSize(groupAmountInput(text) || '0', SIZE, WIDTH) }]}
          returnKeyType="done"
          placeholder="0"
          placeholderTextColor={colors.lightGray}
          isGrouped
          decimals={DECIMALS}
          value={text}
          onChangeText={setText}
        />
        <Text style={styles.code}>{from}</Text>
      </View>
      <View style={styles.between}>
        <View style={[shared.divider, styles.line]} />
        <TouchableOpacity
          role="button"
          aria-label="Swap currencies"
          style={styles.exchange}
          onPress={exchange}
        >
          <Ionicons name="swap-vertical" size={hp(2.4)} color={colors.primary} />
        </TouchableOpacity>
        <View style={[shared.divider, styles.line]} />
      </View>
      <View style={styles.row}>
        <Flag iso2={flagOf(to)} />
        <View style={styles.result}>
          <LargeSum text={rate === undefined ? '-' : formatRate(result)} size={SIZE} width={WIDTH} />
        </View>
        <Text style={styles.code}>{to}</Text>
      </View>
    </View>
  );
};

const createStyles = themed(({ colors, typography }) => ({
  card: { paddingHorizontal: wp(4), paddingVertical: hp(1.6) },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 52 },
  amount: {
    flex: 1,
    minWidth: 0,
    height: 48,
    marginHorizontal: wp(3),
    padding: 0,
    color: colors.text,
    fontFamily: 'MontserratBold',
  },
  result: { flex: 1, marginHorizontal: wp(3) },
  code: { color: colors.textMuted, fontSize: typography.sizes.md, fontWeight: '700' },
  between: { flexDirection: 'row', alignItems: 'center' },
  line: { flex: 1 },
  exchange: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    backgroundColor: colors.primaryLight,
  },
}));
