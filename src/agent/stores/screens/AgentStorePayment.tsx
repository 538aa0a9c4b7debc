/*
 * Shows a single payment: the sum with its status, the facts about it, and its refunds. The
 * payment and its refund summary come from one reading, and the role from another, joined so that
 * a refresh covers both. The screen itself moves no money; it works out whether a refund action
 * may be offered and opens the refund screen with the same store and payment ids.
 */
import { Text, View } from 'react-native';
import { CopyRow, InfoRow } from '@/agent/core/components/DetailRows';
import { Spinner } from '@/agent/core/components/Spinner';
import { StatusBadge } from '@/agent/core/components/StatusBadge';
import { useTexts } from '@/agent/core/components/texts';
import { formatTime } from '@/core/data/serverTime';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { hp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { ErrorState } from '@/ui/ErrorState';
import { LargeSum } from '@/ui/LargeSum';
import { HashScanLink } from '../components/HashScanLink';
import { PaymentRefunds } from '../components/PaymentRefunds';
import { StoreScreen } from '../components/StoreScreen';
import { useStoreStyles } from '../components/useStoreStyles';
import { useStore, useStorePayment, withRole } from '../data/hooks';
import type { StorePayment } from '../data/records';
import { useRefundUnderWay } from '../data/refundReads';
import { currencyOf, productOf, refundAction, shortId } from '../rules/payments';
import { moneyOrDash } from '../rules/storeMoney';
import { payerLabel, paymentStatus } from '../rules/storeRules';

/**
 * The large sum is in the currency that currencyOf gives. A line for the paying currency is added
 * if one is known and differs, so a payment priced and paid in the same currency does not name it
 * twice.
 */
const Sum = ({ payment }: { payment: StorePayment }) => {
  const shared = useStoreStyles();
  const texts = useTexts();
  const styles = useStyles(createStyles);
  const currency = currencyOf(payment);
  return (
    <View style={[shared.card, styles.sum]}>
      <Text style={[texts.lead, styles.centred]}>{productOf(payment) || 'Payment'}</Text>
      <LargeSum text={moneyOrDash(payment.amount, currency)} size={hp(3.6)} />
      {payment.payCurrency && payment.payCurrency !== currency ? (
        <Text style={texts.note}>{`Paid in ${payment.payCurrency}`}</Text>
      ) : null}
      <StatusBadge {...paymentStatus(payment)} />
    </View>
  );
};

/**
 * Optional facts are left out when empty, while the date falls back to a dash and the payment id
 * stays in place. The ids are shortened for display, but the copy rows are given the full value.
 */
const Facts = ({ payment }: { payment: StorePayment }) => {
  const shared = useStoreStyles();
  const { id, txId, memo } = payment;
  // The resolved payee is preferred, and the raw one stands in when it is missing or empty. If
  // both are empty, the "To" row is dropped.
  const payee = payment.payeeResolved || payment.payee;
  return (
    <View style={[shared.card, { paddingVertical: hp(0.8) }]}>
      <InfoRow label="Date" value={formatTime(payment.createdAt, 'MMM D, YYYY, h:mm A') || '—'} />
      <InfoRow isWhole label="From" value={payerLabel(payment)} />
      {payee ? <InfoRow label="To" value={payee} /> : null}
      {memo ? <InfoRow isWhole label="Note" value={memo} /> : null}
      {txId ? <CopyRow label="Transaction" value={txId} display={shortId(txId)} /> : null}
      <CopyRow label="Payment ID" value={id} display={shortId(id)} />
      <HashScanLink txId={txId} />
    </View>
  );
};

/** One payment to a store, with its refunds. */
export const AgentStorePayment = () => {
  const navigation = useAppNavigation();
  const { storeId, paymentId } = useRouteParams<'AgentStorePayment'>();
  const { isOwner, roleReading } = useStore(storeId);
  const reading = useStorePayment(storeId, paymentId);
  const { payment, refunds, isLoading } = reading;
  const { readings, refetch } = withRole(roleReading, reading);
  // While this is set, no further refund is offered below, so a second one is not started on top
  // of one whose outcome is open.
  const isUnclear = useRefundUnderWay(storeId, paymentId);

  const content = () => {
    if (isLoading) return <Spinner />;
    if (!payment) {
      return (
        <ErrorState
          title="Couldn't load this payment"
          message="Check your connection and try again."
          onRetry={() => void refetch()}
        />
      );
    }
    // An action needs the refund summary, an owner and no refund under way; otherwise refundAction
    // is not even asked. For a manager it is undefined: with 1 past refund the section appears
    // without an action, and with 0 it is left out. For an owner with 0 past refunds, the section
    // appears if refundAction returns something.
    const action = refunds && isOwner && !isUnclear ? refundAction(payment, refunds) : undefined;
    return (
      <>
        <Sum payment={payment} />
        <Facts payment={payment} />
        {refunds && (refunds.refunds.length > 0 || action) ? (
          <PaymentRefunds
            summary={refunds}
            isUnclear={isUnclear}
            action={action}
            onAct={() => navigation.navigate('AgentStoreRefund', { storeId, paymentId })}
          />
        ) : null}
      </>
    );
  };

  // The title and the back button belong to the frame, so they work during loading and after a
  // failure too.
  return (
    <StoreScreen title="Payment" readings={readings} onBack={() => navigation.goBack()} onRefresh={refetch}>
      {content()}
    </StoreScreen>
  );
};

const createStyles = themed(() => ({
  sum: { alignItems: 'center', rowGap: hp(0.8) },
  centred: { textAlign: 'center' },
}));
