/*
 * Chooses the view for the present stage of buying an agent name, from the route's parameters and
 * from the step and fiat payment that useAgentCheckout holds. A new purchase starts in the wizard;
 * an earlier one is taken up by its id, which needs a lookup, or by a record that came with the
 * route. The views get the checkout object and move it on, and the next render chooses again.
 */
import { useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { Spinner } from '@/agent/core/components/Spinner';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import { getPendingCheckout } from '@/agent/core/data/pendingCheckoutStore';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { ErrorState } from '@/ui/ErrorState';
import { CheckoutWizard, type WizardPlace } from '../components/checkout/CheckoutWizard';
import { CodeView } from '../components/checkout/CodeView';
import { DoneView } from '../components/checkout/DoneView';
import { LocalPaymentView } from '../components/checkout/LocalPaymentView';
import { PlanView } from '../components/checkout/PlanView';
import { UnpaidView } from '../components/checkout/UnpaidView';
import { UsdcView } from '../components/checkout/UsdcView';
import { useAgentCheckout } from '../hooks/useAgentCheckout';

interface ResumeWaitProps {
  hasFailed: boolean;
  onRetry: () => void;
}

/**
 * Stands in for the wizard while a purchase opened by its id is looked up, so that nobody starts a
 * second one meanwhile.
 */
const ResumeWait = ({ hasFailed, onRetry }: ResumeWaitProps) => {
  const navigation = useAppNavigation();
  return (
    <TransferScreen title="Finish paying" onBack={() => navigation.goBack()}>
      {hasFailed ? (
        <ErrorState
          title="Couldn't check this purchase"
          message="Check your connection and try again before you pay."
          onRetry={onRetry}
        />
      ) : (
        <Spinner />
      )}
    </TransferScreen>
  );
};

/** Buys a payable name, which becomes an agent with a wallet of its own. */
export const AgentCheckout = () => {
  const { name, checkoutId, resume } = useRouteParams<'AgentCheckout'>() ?? {};
  const checkout = useAgentCheckout(name);
  const navigation = useAppNavigation();
  // Fixed at the start: the record of a payment that was begun here is later found in the parameters too, but
  // that one has a wizard to return to.
  const [isResumed] = useState(Boolean(checkoutId || resume));
  // Held here and not in the wizard, which is unmounted while a plan, code or payment is shown:
  // coming back, the user finds the same place.
  const [place, setPlace] = useState<WizardPlace>({ step: 0, forward: true, isExpanded: false });
  // Its value is not shown anywhere. Raising it runs the lookup effect again.
  const [tries, setTries] = useState(1);
  const { userId, step, fiat } = checkout;

  // A stored USDC order decides the way: with one the USDC payment is resumed, without one the id
  // goes to fiat. As an effect event it sees the latest checkout without being a dependency of the
  // effect.
  const resumeById = useEffectEvent(async (id: string) => {
    const usdcOrder = (await getPendingCheckout(id))?.usdcOrder;
    await (usdcOrder ? checkout.resumeUsdc(usdcOrder) : fiat.resumeById(id));
  });
  // Waits for the user's id; the effect runs again once that is known.
  useEffect(() => {
    if (checkoutId && userId) void resumeById(checkoutId);
  }, [checkoutId, userId, tries]);
  const resumeRecord = useEffectEvent(() => fiat.resume(resume));
  // The effect hangs on the id and not on the record, so a new object for the same checkout does
  // not resume it twice.
  const resumedId = resume?.checkoutId;
  // Runs before the first drawing, or the wizard would show for a moment.
  useLayoutEffect(() => {
    if (resumedId) resumeRecord();
  }, [resumedId]);

  // A screen opened by an id is replaced, since its parameters would still point to the old
  // purchase. Otherwise the form opens again in place.
  const startAnew = (vanityName: string) => {
    checkout.replaceOrder();
    if (checkoutId) navigation.replace('AgentCheckout', { name: vanityName });
    else checkout.backToForm();
  };

  // The order of these checks is part of the logic: a finished purchase comes before everything
  // else, and a fiat checkout before the steps of the switch.
  if (step.phase === 'done') return <DoneView tier={checkout.tier} result={step.result} />;
  if (checkoutId && !fiat.checkout && step.phase === 'form') {
    return <ResumeWait hasFailed={checkout.error !== undefined} onRetry={() => setTries(tries + 1)} />;
  }
  // A pending checkout without a currency has to be caught here, or the next line would send it to
  // the local payment view.
  if (fiat.checkout && !fiat.checkout.currency && fiat.status?.status === 'pending') {
    return <UnpaidView name={fiat.status.vanityName} />;
  }
  if (fiat.checkout) return <LocalPaymentView fiat={fiat} isResumed={isResumed} />;
  switch (step.phase) {
    case 'plan':
      return <PlanView checkout={checkout} plan={step.plan} />;
    case 'otp':
      return <CodeView checkout={checkout} start={step.start} />;
    case 'usdc':
      return (
        <UsdcView
          checkout={checkout}
          order={step.order}
          hasEnded={step.hasEnded}
          onBack={checkoutId ? () => navigation.goBack() : checkout.backToForm}
          onStartAnew={() => startAnew(step.order.vanityName)}
        />
      );
    case 'form':
      return <CheckoutWizard checkout={checkout} place={place} onPlace={setPlace} />;
  }
};
