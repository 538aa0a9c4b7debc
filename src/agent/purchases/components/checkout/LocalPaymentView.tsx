/*
 * Frames a local currency payment with the title, step and footer that fit its state, while
 * FiatPaymentStep draws the payment itself. A failure outranks all else; otherwise the view is
 * either asking for the payment or waiting for it.
 */
import { FooterButton } from '@/agent/core/components/transfer/FooterButton';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import { useAppNavigation } from '@/core/navigation/hooks';
import type { FiatCheckout } from '../../hooks/useFiatCheckout';
import { useBrand } from '../kit/colors';
import { isPaid } from '../../rules/localPayment';
import { FiatPaymentStep } from '../local/FiatPaymentStep';

interface LocalPaymentViewProps {
  fiat: FiatCheckout;
  /** Whether the screen was opened for this payment, and has no wizard to go back to. */
  isResumed: boolean;
}

/** A payment in local currency that is under way. */
export const LocalPaymentView = ({ fiat, isResumed }: LocalPaymentViewProps) => {
  const navigation = useAppNavigation();
  const brand = useBrand();
  const { checkout, status, sent } = fiat;
  const hasFailed = status?.status === 'failed';
  // The instructions may sit on the checkout itself or on its order; the former win.
  const instructions = checkout?.paymentInstructions ?? checkout?.order?.paymentInstructions;
  // Leaving the payment is enough inside the wizard. A resumed screen has no form behind it, so it
  // must close as well.
  const tryAnother = () => {
    fiat.leave();
    if (isResumed) navigation.goBack();
  };
  // Without instructions there is nothing the buyer could pay by, so that counts as waiting too,
  // just like a payment marked as sent or already paid.
  const isWaitedFor = !instructions || sent || isPaid(status?.status);
  const later = isWaitedFor ? (
    <FooterButton
      title="Done, I'll check back later"
      onPress={() => navigation.popTo('AgentPurchaseHistory')}
    />
  ) : (
    <FooterButton title="I've sent the payment" onPress={fiat.markSent} />
  );
  return (
    <TransferScreen
      title={hasFailed ? 'Payment failed' : 'Finish paying'}
      step={hasFailed ? 'failed' : isWaitedFor ? 'waiting' : 'paying'}
      onBack={() => navigation.goBack()}
      footer={hasFailed ? <FooterButton title="Try another way to pay" onPress={tryAnother} /> : later}
    >
      <FiatPaymentStep fiat={fiat} brand={brand} />
    </TransferScreen>
  );
};
