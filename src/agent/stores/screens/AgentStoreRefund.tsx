/*
 * Takes the store owner through a refund in three steps: the amount, the emailed code, and the
 * result. useRefund holds the step, the amounts, the errors and the calls, and the components here
 * draw what it reports. Before any step is drawn, inPlaceOfSteps() may replace the whole screen
 * with a refusal, a spinner, an error or an empty state. Otherwise the step picks a body and a
 * footer from two matching maps. Sending the code leads up to the second step, and confirming it
 * is what carries out the refund.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { Spinner } from '@/agent/core/components/Spinner';
import { useTexts } from '@/agent/core/components/texts';
import { ErrorText } from '@/agent/core/components/transfer/ErrorText';
import { FooterButton } from '@/agent/core/components/transfer/FooterButton';
import { OtpStep } from '@/agent/core/components/transfer/OtpStep';
import { SuccessStep } from '@/agent/core/components/transfer/SuccessStep';
import { Summary, type SummaryRow } from '@/agent/core/components/transfer/Summary';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import { useTransferStyles } from '@/agent/core/components/transfer/transferStyles';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { useScreen } from '@/core/navigation/useScreen';
import { hp } from '@/core/theme/size';
import { showAlert } from '@/platform/alerts';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import { OwnerNotice } from '../components/OwnerNotice';
import { RefundForm } from '../components/RefundForm';
import { useStore, useStorePayment } from '../data/hooks';
import { useRefund } from '../hooks/useRefund';
import { exactMoney, moneyOrDash } from '../rules/storeMoney';
import { payerLabel } from '../rules/storeRules';

/**
 * Taken from the hook itself, so the step components follow its shape without a second
 * declaration.
 */
type Refund = ReturnType<typeof useRefund>;

const CodeStep = ({ refund, payer, onReload }: { refund: Refund; payer: string; onReload: () => void }) => {
  const shared = useTransferStyles();
  const texts = useTexts();
  // isUnresolved locks the code entry as if it were busy, because a confirmation with an open
  // outcome must not simply be sent again. The way on is then the reload link, which appears in
  // that state alone.
  const { quote, isResumed, busy, isUnresolved, canConfirm } = refund;
  const rows: SummaryRow[] = [['Refunding', exactMoney(refund.amount, refund.currency)]];
  // The payer may receive another currency than the one refunded, so this row depends on the
  // quote. It is pushed before "Back to", which keeps the order: refunding, they get, back to.
  if (quote?.theyReceive) {
    rows.push(['They get', moneyOrDash(quote.theyReceive.amount, quote.theyReceive.currency)]);
  }
  rows.push(['Back to', payer]);
  return (
    <>
      <Summary rows={rows} />
      {isResumed ? (
        <Text style={[texts.lead, { marginTop: hp(1) }]}>
          This refund was already started. Use the code emailed to the store owner, or send a new one.
        </Text>
      ) : null}
      <View style={{ height: hp(1.5) }} />
      <OtpStep
        {...refund.codeStep}
        busy={busy || isUnresolved}
        error={refund.error}
        onResend={() => void refund.sendCode()}
        onSubmit={canConfirm ? () => void refund.confirm() : undefined}
      />
      {isUnresolved ? (
        <TouchableOpacity role="button" disabled={busy} style={shared.linkArea} onPress={onReload}>
          <Text style={texts.link}>Reload this payment</Text>
        </TouchableOpacity>
      ) : null}
    </>
  );
};

const SentStep = ({ refund, onBack }: { refund: Refund; onBack: () => void }) => {
  const { done } = refund;
  // done holds what is left after the refund. With an amount of 5 the detail names that sum as
  // still refundable; with 0, left is undefined and the payment is called fully refunded. Without
  // done, no detail is shown, since the remainder is unknown.
  const left = done && done.amount > 0 ? moneyOrDash(done.amount, done.currency) : undefined;
  return (
    <SuccessStep
      title="Refund sent"
      pending={refund.pending}
      amount={exactMoney(refund.amount, refund.currency)}
      detail={
        done &&
        (left ? `${left} is still refundable on this payment.` : 'This payment is now fully refunded.')
      }
      againLabel="Back to the payment"
      onAgain={onBack}
    />
  );
};

/** Pays a customer back, whole or in part. */
export const AgentStoreRefund = () => {
  const navigation = useAppNavigation();
  const shared = useTransferStyles();
  const texts = useTexts();
  const screen = useScreen();
  const { storeId, paymentId } = useRouteParams<'AgentStoreRefund'>();
  const store = useStore(storeId);
  const { payment } = useStorePayment(storeId, paymentId);
  const refund = useRefund(storeId, paymentId);
  const { step, busy, isUnresolved } = refund;
  // The payment is read separately from the refund and may not be there yet, so the text needs a
  // neutral payer.
  const payer = payment ? payerLabel(payment) : 'the original payer';
  const leave = () => navigation.goBack();

  const askToLeave = () =>
    showAlert(
      'Leave this refund?',
      'Nothing moves until the code is entered. You can finish it later from the payment.',
      [
        { text: 'Stay', style: 'cancel' },
        { text: 'Leave', style: 'destructive', onPress: leave },
      ],
    );

  // A reload that does not succeed keeps the user on the code step. After a successful one, leave
  // goes through whenInFront, because the user may have moved to another screen during the wait
  // and goBack should not act on that one.
  const reloadAndLeave = async () => {
    if (await refund.reload()) screen.whenInFront(leave);
  };

  // The order matters. A finished refund comes first, so that a later reload, error or change of
  // role cannot cover the success message. Ownership comes next, so others are refused without
  // waiting for the refund data.
  const inPlaceOfSteps = (): ReactNode => {
    if (step === 'done') return null;
    if (!store.isOwner)
      return <OwnerNotice reading={store} refusal="Only the store owner can refund payments." />;
    if (refund.loading) return <Spinner />;
    if (refund.loadError) {
      return (
        <ErrorState
          title="Couldn't load this payment"
          message="Check your connection and try again."
          onRetry={() => void refund.reload()}
        />
      );
    }
    // The strict 0 keeps an unknown maximum from being read as nothing left. The test is bound to
    // the amount step, so a refund that already has its code can still be confirmed when the
    // maximum is 0.
    if (step === 'amount' && refund.maxAmount === 0) {
      return (
        <EmptyState
          icon="receipt-outline"
          title="There's nothing left to refund on this payment"
          subtitle=""
        />
      );
    }
    return null;
  };

  // This early return comes after all hooks of the component, which keeps their order the same
  // from one render to the next.
  const instead = inPlaceOfSteps();
  if (instead) {
    return (
      <TransferScreen title="Refund" onBack={leave}>
        {instead}
      </TransferScreen>
    );
  }

  // All three elements are created on each render, but React mounts just the one picked by step.
  // Local state inside a step component is therefore lost when the step changes.
  const bodies = {
    amount: <RefundForm refund={refund} payment={payment} payer={payer} />,
    otp: <CodeStep refund={refund} payer={payer} onReload={() => void reloadAndLeave()} />,
    done: <SentStep refund={refund} onBack={leave} />,
  };

  // The keys must match those of bodies, since both maps are read with the same step. In the
  // amount step, an error about the amount goes before a general one; in the code step, the error
  // is shown by OtpStep instead. A refund that is waiting can be taken up again from the link
  // above the button.
  const footers = {
    amount: (
      <>
        <ErrorText message={refund.amountError ?? refund.error} />
        {refund.waiting ? (
          <TouchableOpacity role="button" style={shared.linkArea} onPress={refund.finishWaiting}>
            <Text style={texts.link}>
              {`Finish the refund of ${moneyOrDash(refund.waiting.amountPay, refund.waiting.currency)}`}
            </Text>
          </TouchableOpacity>
        ) : null}
        <FooterButton
          title="Send code"
          loading={busy}
          disabled={!refund.canSend}
          onPress={() => void refund.sendCode()}
        />
      </>
    ),
    otp: (
      <FooterButton
        title="Confirm refund"
        loading={busy}
        disabled={!refund.canConfirm}
        onPress={() => void refund.confirm()}
      />
    ),
    done: <FooterButton title="Done" onPress={leave} />,
  };

  // Going back asks first in the code step alone. When the outcome is unresolved the question is
  // skipped, because its promise that nothing has moved could then be untrue.
  return (
    <TransferScreen
      hasCardOnTop={step === 'otp'}
      title="Refund"
      step={step}
      forward={step !== 'amount'}
      busy={busy}
      isMoving={refund.isMoving}
      onBack={step === 'otp' && !isUnresolved ? askToLeave : leave}
      footer={footers[step]}
    >
      {bodies[step]}
    </TransferScreen>
  );
};
