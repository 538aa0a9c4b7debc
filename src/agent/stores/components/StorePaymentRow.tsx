/*
 * Draws one payment as a pressable row: texts and status on the left, the amount on the right. The
 * rules turn the payment into title, detail, badge and amount, and the row only arranges them.
 * What a press does is left to the list.
 */
import { Text, useWindowDimensions, View } from 'react-native';
import { useCardStyle, type PlaceOnCard } from '@/agent/core/components/cardStyle';
import { StatusBadge } from '@/agent/core/components/StatusBadge';
import { useTexts } from '@/agent/core/components/texts';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import type { StorePayment } from '../data/records';
import { currencyOf, paymentLines } from '../rules/payments';
import { moneyOrDash } from '../rules/storeMoney';
import { paymentStatus } from '../rules/storeRules';

interface StorePaymentRowProps {
  payment: StorePayment;
  place: PlaceOnCard;
  onPress: () => void;
}

/** The least width for the texts: a longer amount stands below them. */
const LEAST_TEXTS = wp(30);

/** A payment in the list of a store's payments. */
export const StorePaymentRow = ({ payment, place, onPress }: StorePaymentRowProps) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  // The least width of the texts grows with the system's font scale, since larger letters need
  // more room: at a scale of 1.5 it is one and a half times `LEAST_TEXTS`.
  const { fontScale } = useWindowDimensions();
  const { title, detail } = paymentLines(payment);
  const badge = paymentStatus(payment);
  const amount = moneyOrDash(payment.amount, currencyOf(payment));
  // The label replaces the inner texts for a screen reader, so the amount and the status are
  // spoken but not the title. `useCardStyle` is a hook although it stands inside the style array,
  // so no early return may come before it.
  return (
    <TouchableOpacity
      role="button"
      aria-label={`${amount}, ${badge.label}`}
      style={[useCardStyle(place), styles.row]}
      onPress={onPress}
    >
      <View style={[styles.texts, { flexBasis: LEAST_TEXTS * fontScale }]}>
        <Text numberOfLines={1} style={texts.strong}>
          {title}
        </Text>
        {detail ? (
          <Text numberOfLines={1} style={texts.note}>
            {detail}
          </Text>
        ) : null}
        <View style={styles.badge}>
          <StatusBadge {...badge} />
        </View>
      </View>
      <Text style={[texts.strong, styles.amount]}>{amount}</Text>
    </TouchableOpacity>
  );
};

/**
 * The row wraps once the least width of the texts, the gap and the amount no longer fit side by
 * side. The amount then moves to a line of its own, where the automatic left margin keeps it at
 * the right edge. In the usual case the texts grow into the free space, and long ones are cut to
 * one line. Digits of equal width let the amounts of several rows line up.
 */
const createStyles = themed(() => ({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: wp(3),
    rowGap: hp(0.6),
    paddingHorizontal: wp(4),
    paddingVertical: hp(1.5),
  },
  texts: { flexGrow: 1, flexShrink: 1, rowGap: hp(0.4) },
  badge: { flexDirection: 'row', marginTop: hp(0.3) },
  // Shrinks, or a phone would take the texts to need no room.
  amount: {
    flexShrink: 1,
    maxWidth: '100%',
    marginLeft: 'auto',
    fontVariant: ['tabular-nums'],
    textAlign: 'right',
  },
}));
