/*
 * Draws one way to pay as a radio row with its icon, label, timing, fee and total. The row keeps
 * no state: the parent says whether it is chosen and reacts to the press. The timing and the fee
 * are joined by a dot, and an empty timing is dropped, so no stray dot is left.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { AgentQuote, CheckoutRail } from '@/agent/core/data/records/agents';
import { formatUsdAmount } from '@/agent/core/rules/money';
import {
  RAIL_ICON,
  railFeeUsd,
  railKind,
  railLabel,
  railTiming,
  railTotal,
} from '@/agent/core/rules/paymentRailRules';
import { hp, wp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { CK } from '../kit/colors';
import { Radio } from './Radio';

const { typography } = theme;

/**
 * Half a cent in dollars. A fee of 0.004 reads "No extra fee", while 0.005 and above is shown as
 * an amount.
 */
const LEAST_FEE = 0.005;

/**
 * Never returns an empty string, so the second line of a row has at least this text.
 */
const feeText = (rail: CheckoutRail) => {
  const fee = railFeeUsd(rail);
  return fee >= LEAST_FEE ? `${formatUsdAmount(fee)} fee` : 'No extra fee';
};

interface RailRowProps {
  rail: CheckoutRail;
  /**
   * Needed beside the rail because the icon depends on the quote's partnerKey and the total is
   * worked out from both.
   */
  quote: AgentQuote;
  isChosen: boolean;
  brand: string;
  onPress: () => void;
}

/** A way to pay in local currency, with its time and its cost. */
export const RailRow = ({ rail, quote, isChosen, brand, onPress }: RailRowProps) => (
  <Pressable
    role="radio"
    aria-checked={isChosen}
    style={[styles.row, isChosen && { borderColor: brand, backgroundColor: CK.brandTintSoft }]}
    onPress={onPress}
  >
    <Ionicons
      name={RAIL_ICON[railKind(rail, quote.partnerKey)]}
      size={22}
      color={isChosen ? brand : CK.textMuted}
    />
    <View style={styles.texts}>
      <Text style={styles.title}>
        {railLabel(rail)}
        {rail.recommended ? <Text style={styles.tag}>{'  · Recommended'}</Text> : null}
      </Text>
      <Text style={styles.text}>{[railTiming(rail), feeText(rail)].filter(Boolean).join(' · ')}</Text>
    </View>
    <Text style={styles.price}>{railTotal(rail, quote)}</Text>
    <Radio on={isChosen} brand={brand} />
  </Pressable>
);

/**
 * The border is 1.5 wide whether chosen or not, and only its colour changes, so a choice does not
 * shift the layout. The price is held to 34 percent of the width to leave room for the texts, and
 * its digits are equally wide, so totals line up from row to row.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wp(2.8),
    minHeight: 64,
    paddingHorizontal: wp(3.5),
    paddingVertical: hp(1.2),
    borderWidth: 1.5,
    borderColor: CK.border,
    borderRadius: 14,
    backgroundColor: '#FFFFFF',
  },
  texts: { flex: 1, gap: 2 },
  title: { color: CK.text, fontSize: typography.sizes.md, fontWeight: '600' },
  tag: { color: CK.accentText, fontSize: typography.sizes.base, fontWeight: '700' },
  text: { color: CK.textMuted, fontSize: typography.sizes.base, lineHeight: hp(2.1) },
  price: {
    maxWidth: '34%',
    color: CK.text,
    fontSize: typography.sizes.md,
    fontWeight: '700',
    fontVariant: ['tabular-nums'],
    textAlign: 'right',
  },
});
