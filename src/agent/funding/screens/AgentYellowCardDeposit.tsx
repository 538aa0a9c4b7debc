/*
 * Shows a deposit or a checkout payment as a screen whose body and footer both follow the phase
 * held by useYellowCardDeposit. The hook is called once, in the screen, and its result is handed
 * down whole, so the form, the payment panel and the buttons read the same order, channel and
 * amount. Pressing the form's button calls submit, and the phase then decides what is drawn next.
 * The presence of checkout in the route params switches the wording from a deposit to a payment.
 */
import { LinkLine } from '@/agent/core/components/LinkLine';
import { Spinner } from '@/agent/core/components/Spinner';
import { StageMark } from '@/agent/core/components/StageMark';
import { ErrorText } from '@/agent/core/components/transfer/ErrorText';
import { FooterButton } from '@/agent/core/components/transfer/FooterButton';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import { countryName } from '@/agent/core/rules/countries';
import { orderRedirectUrl, paymentView } from '@/agent/core/rules/depositOrders';
import { formatMoney } from '@/agent/core/rules/money';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import { ANSWERED_WITHIN_MS, useIsLate } from '@/ui/StillLooking';
import { SettingUp } from '../components/SettingUp';
import { DepositForm } from '../components/yellowCard/DepositForm';
import { PaymentPanel } from '../components/yellowCard/PaymentPanel';
import { useYellowCardDeposit, type YellowCardDepositParams } from '../hooks/useYellowCardDeposit';

/**
 * Taken from the hook's return type, so a field added or renamed there reaches the parts below
 * without a second declaration.
 */
type Deposit = ReturnType<typeof useYellowCardDeposit>;

/**
 * Picks what the form phase shows, and the order of the checks matters: a failed load comes first
 * and offers a retry, then loading, then a missing channel. The form itself is drawn only once a
 * channel exists, so it receives that channel as a definite value.
 */
const FormBody = ({ deposit, params }: { deposit: Deposit; params: YellowCardDepositParams }) => {
  const { country, checkout } = params;
  if (deposit.channelsError) {
    return (
      <ErrorState
        title="Couldn't load payment options"
        message="Check your connection and try again."
        onRetry={() => void deposit.refetchChannels()}
      />
    );
  }
  // Must stay ahead of the channel check; otherwise a country would be called unavailable while
  // its channels are still being loaded.
  if (deposit.isLoading) return <Spinner />;
  if (!deposit.channel) {
    return (
      <EmptyState
        icon="business-outline"
        title=""
        subtitle={`Bank deposits aren't available for ${countryName(country)} right now.`}
      />
    );
  }
  return (
    <DepositForm deposit={deposit} channel={deposit.channel} country={country} payee={checkout?.vanityName} />
  );
};

const DepositBody = ({ deposit, params }: { deposit: Deposit; params: YellowCardDepositParams }) => {
  const { phase, order, channel } = deposit;
  switch (phase) {
    case 'form':
      return <FormBody deposit={deposit} params={params} />;
    case 'submitting':
      return <SettingUp subject={params.checkout ? 'payment' : 'deposit'} />;
    case 'payment':
      // The payment panel needs both records, so nothing is drawn in the body if either is absent
      // in this phase.
      return order && channel ? (
        <PaymentPanel order={order} channel={channel} amount={deposit.amount} />
      ) : null;
    case 'completed':
      return (
        <StageMark
          icon="checkmark"
          tone="success"
          title="Deposit received"
          text="Your wallet has been credited."
        />
      );
    case 'error':
      return (
        <StageMark
          icon="alert"
          tone="error"
          title="Deposit not completed"
          text={deposit.message || 'Something went wrong.'}
        />
      );
  }
};

/**
 * The buttons under the payment panel depend on the view that paymentView derives from the order.
 * Without an order, view is falsy, and only the link to the activity tab remains.
 */
const PaymentFooter = ({ deposit }: { deposit: Deposit }) => {
  const navigation = useAppNavigation();
  const { order } = deposit;
  const view = order && paymentView(order);
  // In this view the button calls submit again from the payment phase, and the link to the
  // activity tab is not offered.
  if (view === 'provisioning')
    return <FooterButton title="Try again" onPress={() => void deposit.submit()} />;
  // Only a redirect order can give a page, and the reopen button appears only if an address was
  // found for it.
  const page = order && view === 'redirect' ? orderRedirectUrl(order) : undefined;
  return (
    <>
      {page ? <FooterButton title="Reopen payment page" onPress={() => deposit.openPage(page)} /> : null}
      <LinkLine
        title="Done, track in Activity"
        onPress={() => navigation.popTo('AgentTabs', { screen: 'AgentHistoryTab' })}
      />
    </>
  );
};

/**
 * A payment in local currency, by bank or mobile money: into the wallet, or for an agent that is being bought.
 */
export const AgentYellowCardDeposit = () => {
  const navigation = useAppNavigation();
  const params = useRouteParams<'AgentYellowCardDeposit'>();
  const deposit = useYellowCardDeposit(params);
  const { phase, amount, currency } = deposit;
  const leave = () => navigation.goBack();
  const sum = `${formatMoney(amount, { decimals: 2, minDecimals: 2 })} ${currency}`;
  // An entry for the present phase is picked below, and only that one is mounted, so the hooks in
  // PaymentFooter run in the payment phase alone. In the form, the test !(amount > 0) blocks zero
  // and negative sums and also NaN, which a plain amount <= 0 would let through.
  const footers = {
    form: (
      <>
        <ErrorText message={deposit.message} />
        <FooterButton
          title={params.checkout ? `Pay ${sum}` : 'Continue'}
          disabled={!deposit.channel || !(amount > 0)}
          onPress={() => void deposit.submit()}
        />
      </>
    ),
    submitting: null,
    payment: <PaymentFooter deposit={deposit} />,
    completed: <FooterButton title="Done" onPress={leave} />,
    error: <FooterButton title="Try again" onPress={deposit.tryAgain} />,
  };
  // Once submitting has lasted past the limit, isMoving turns false while busy stays true: the
  // wait goes on, but is no longer shown as moving.
  const isLate = useIsLate(phase === 'submitting', ANSWERED_WITHIN_MS);
  return (
    <TransferScreen
      hasCardOnTop
      title={params.checkout ? 'Your payment details' : `Deposit from ${countryName(params.country)}`}
      step={phase}
      busy={phase === 'submitting'}
      isMoving={phase === 'submitting' && !isLate}
      onBack={leave}
      footer={footers[phase]}
    >
      <DepositBody deposit={deposit} params={params} />
    </TransferScreen>
  );
};
