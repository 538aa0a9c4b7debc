/*
 * Lays out one side of a swap: a caption with the balance, the amount beside a button for the
 * token, and whatever children the caller puts below. It holds no state and does not know whether
 * it is the paying or the receiving side; `SwapForm` uses it for both and passes a field or a
 * plain figure as `amount`. Picking a token is only announced through `onPickToken`, and the
 * caller opens the list.
 */
import type { PropsWithChildren, ReactNode } from 'react';
import { Text, View } from 'react-native';
import { useTexts } from '@/agent/core/components/texts';
import { TokenIcon } from '@/agent/core/components/TokenIcon';
import { useTransferStyles } from '@/agent/core/components/transfer/transferStyles';
import { UNKNOWN_AMOUNT } from '@/agent/core/rules/formats';
import { formatSwapBalance } from '@/agent/core/rules/money';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';

/** The width that an amount has beside its token. */
export const AMOUNT_WIDTH = wp(46);

interface SwapBoxProps {
  label: string;
  /**
   * Undefined until a token is chosen. The balance is then left out, and the button turns into a
   * 'Select' prompt in the primary colour.
   */
  symbol?: string;
  /** The balance of the token; undefined if it is unknown. */
  balance?: number;
  /** The field in which the amount is typed, or the amount that comes of the swap. */
  amount: ReactNode;
  /**
   * Called for a first choice as well as for a change of token.
   */
  onPickToken: () => void;
}

/** One side of a swap: an amount and its token. */
export const SwapBox = ({
  label,
  symbol,
  balance,
  amount,
  onPickToken,
  children,
}: PropsWithChildren<SwapBoxProps>) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const shared = useTransferStyles();
  const { colors } = useTheme();
  // An undefined balance is compared explicitly, so a balance of 0 is formatted as a number and
  // only an unknown one shows the placeholder.
  return (
    <View style={[shared.card, styles.box]}>
      <View style={styles.captions}>
        <Text style={texts.note}>{label}</Text>
        {symbol ? (
          <Text style={texts.note}>
            {`Balance: ${balance === undefined ? UNKNOWN_AMOUNT : formatSwapBalance(balance)} ${symbol}`}
          </Text>
        ) : null}
      </View>
      <View style={styles.line}>
        <View style={styles.amount}>{amount}</View>
        <TouchableOpacity
          role="button"
          aria-label={symbol ? `${symbol}. Change token` : 'Select a currency'}
          style={[styles.token, !symbol && styles.select]}
          onPress={onPickToken}
        >
          {symbol ? <TokenIcon symbol={symbol} size={hp(2.8)} /> : null}
          <Text maxFontSizeMultiplier={1.3} style={[texts.strong, !symbol && styles.selectText]}>
            {symbol ?? 'Select'}
          </Text>
          <Ionicons name="chevron-down" size={hp(1.9)} color={symbol ? colors.textMuted : colors.onPrimary} />
        </TouchableOpacity>
      </View>
      {children}
    </View>
  );
};

/**
 * `box` is listed after the shared card style, so its margins and padding win. `SwapForm` pulls
 * its two boxes together with negative margins around the button between them, which relies on a
 * vertical margin of 0 here. In the same way, `select` replaces the background of `token`.
 */
const createStyles = themed(({ colors }) => ({
  box: { marginVertical: 0, paddingHorizontal: wp(4), paddingVertical: hp(1.6) },
  captions: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: wp(3) },
  line: { flexDirection: 'row', alignItems: 'center', minHeight: 56 },
  amount: { flex: 1, marginRight: wp(2) },
  token: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wp(1.5),
    minHeight: 44,
    paddingHorizontal: wp(3),
    borderRadius: 999,
    backgroundColor: colors.surfaceAlt,
  },
  select: { backgroundColor: colors.primary },
  selectText: { color: colors.onPrimary },
}));
