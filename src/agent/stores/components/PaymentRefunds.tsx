/*
 * Lists the refunds of one payment on a card, under a line with the refunded sum and over an
 * optional button. The whole content comes from the summary that the parent hands in, and a press
 * goes back to the parent through `onAct`; no state is kept here. Each row turns its refund into a
 * status badge, a line of facts, notes and a ledger link.
 */
import { Text, View } from 'react-native';
import { StatusBadge } from '@/agent/core/components/StatusBadge';
import { useTexts } from '@/agent/core/components/texts';
import { formatTime } from '@/core/data/serverTime';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { CardButton } from '@/ui/CardButton';
import type { PaymentRefund, PaymentRefundSummary } from '../data/records';
import { hasRefunded, refundNote } from '../rules/payments';
import { moneyOrDash } from '../rules/storeMoney';
import { refundStatus } from '../rules/storeRules';
import { HashScanLink } from './HashScanLink';
import { SectionTitle } from './SectionTitle';
import { useStoreStyles } from './useStoreStyles';

interface RefundRowProps {
  refund: PaymentRefund;
  /**
   * The same flag goes to each row; `refundNote` weighs it together with the refund itself, so it
   * does not have to mean that this very refund is unclear.
   */
  isUnclear: boolean;
  isFirst: boolean;
}

const RefundRow = ({ refund, isUnclear, isFirst }: RefundRowProps) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const note = refundNote(refund, isUnclear);
  // The dash stands in for a time that formats to nothing, so the line is never empty. A missing
  // reference is dropped together with its separator: no time with the reference INV-1042 gives "—
  // · INV-1042", no time and no reference just "—".
  const facts = [formatTime(refund.createdAt, 'MMM D, YYYY, h:mm A') || '—', refund.reference]
    .filter(Boolean)
    .join(' · ');
  return (
    <View style={[styles.refund, !isFirst && styles.divided]}>
      <View style={styles.head}>
        <Text style={[texts.strong, styles.amount]}>{moneyOrDash(refund.amountPay, refund.currency)}</Text>
        <StatusBadge {...refundStatus(refund.status)} />
      </View>
      <Text style={texts.note}>{facts}</Text>
      {refund.description ? <Text style={texts.note}>{`Reason: ${refund.description}`}</Text> : null}
      {note ? <Text style={texts.note}>{note}</Text> : null}
      <HashScanLink txId={refund.refundTxId} />
    </View>
  );
};

interface PaymentRefundsProps {
  summary: PaymentRefundSummary;
  /** Whether a refund was confirmed, and may still be carried out. */
  isUnclear: boolean;
  /** The title of the button that refunds the payment or finishes a refund; without it there is no button. */
  action?: string;
  onAct: () => void;
}

/** The refunds of a payment, and the way to another one. */
export const PaymentRefunds = ({ summary, isUnclear, action, onAct }: PaymentRefundsProps) => {
  const shared = useStoreStyles();
  const texts = useTexts();
  const styles = useStyles(createStyles);
  // Both sums of the headline are in the currency of the settlement, whereas each row below shows
  // its refund in that refund's own currency. The two need not look alike.
  const inSettled = (amount: PaymentRefundSummary['settledPay']) =>
    moneyOrDash(amount, summary.settledCurrency);
  // A row draws the line above itself, so the topmost entry must go without. With the refunded sum
  // on top, even the first refund needs one: two refunds then draw two lines, but just one if the
  // sum is absent.
  return (
    <>
      <SectionTitle>Refunds</SectionTitle>
      <View style={[shared.card, styles.list]}>
        {hasRefunded(summary) ? (
          <Text style={[texts.strong, styles.sum]}>
            {`Refunded ${inSettled(summary.refundedPay)} of ${inSettled(summary.settledPay)}`}
          </Text>
        ) : null}
        {summary.refunds.map((refund, place) => (
          <RefundRow
            key={refund.id}
            refund={refund}
            isUnclear={isUnclear}
            isFirst={place === 0 && !hasRefunded(summary)}
          />
        ))}
        {action ? (
          <CardButton title={action} icon="return-up-back" buttonStyle={styles.button} onPress={onAct} />
        ) : null}
      </View>
    </>
  );
};

const createStyles = themed(({ colors }) => ({
  list: { paddingVertical: hp(0.4) },
  sum: { paddingVertical: hp(1.5) },
  refund: { rowGap: hp(0.5), paddingVertical: hp(1.5) },
  divided: { borderTopWidth: 1, borderTopColor: colors.border },
  head: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: wp(2),
    rowGap: hp(0.4),
  },
  amount: { flexShrink: 1 },
  button: { marginVertical: hp(1) },
}));
