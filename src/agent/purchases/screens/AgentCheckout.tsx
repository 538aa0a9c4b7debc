import { useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import { getPendingCheckout } from '@/agent/core/data/pendingCheckoutStore';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { panelHeight } from '@/core/theme/size';
import { CheckoutWizard, type WizardPlace } from '../components/checkout/CheckoutWizard';
import { CodeView } from '../components/checkout/CodeView';
import { DoneView } from '../components/checkout/DoneView';
import { LocalPaymentView } from '../components/checkout/LocalPaymentView';
import { PlanView } from '../components/checkout/PlanView';
import { UnpaidView } from '../components/checkout/UnpaidView';
import { UsdcView } from '../components/checkout/UsdcView';
import { useBrand } from '../components/kit/colors';
import type { KeptUsdcOrder } from '../hooks/useAgentPayment';
import { useAgentCheckout } from '../hooks/useAgentCheckout';

const ResumeWait = () => {
  const navigation = useAppNavigation();
  return (
    <TransferScreen title="Finish paying" onBack={() => navigation.goBack()}>
      <ActivityIndicator color={useBrand()} style={styles.wait} aria-label="Loading" />
    </TransferScreen>
  );
};

/** Buys a payable name, which becomes an agent with a wallet of its own. */
export const AgentCheckout = () => {
  const { name, checkoutId, resume } = useRouteParams<'AgentCheckout'>() ?? {};
  const checkout = useAgentCheckout(name);
  const navigation = useAppNavigation();
  const leave = () => navigation.goBack();
  // Fixed at the start: the record of a payment that was begun here is later found in the parameters too, but
  // that one has a wizard to return to.
  const [isResumed] = useState(Boolean(checkoutId || resume));
  const [place, setPlace] = useState<WizardPlace>({ step: 0, forward: true, isExpanded: false });
  const { phase, plan, start, fiat } = checkout;

  const resumeById = useEffectEvent(async (id: string) => {
    const kept = await getPendingCheckout(id);
    if (kept?.usdcOrder) checkout.resumeUsdc(kept.usdcOrder as KeptUsdcOrder);
    else await fiat.resumeById(id);
  });
  useEffect(() => {
    if (checkoutId) void resumeById(checkoutId);
  }, [checkoutId]);
  const resumeRecord = useEffectEvent(() => fiat.resume(resume));
  const resumedId = resume?.checkoutId;
  // Runs before the first drawing, or the wizard would show for a moment.
  useLayoutEffect(() => {
    if (resumedId) resumeRecord();
  }, [resumedId]);

  if (phase === 'done') return <DoneView checkout={checkout} />;
  if (checkoutId && !fiat.checkout && phase === 'form') return <ResumeWait />;
  if (fiat.checkout && !fiat.checkout.currency && fiat.status?.status === 'pending') {
    return <UnpaidView name={fiat.status.vanityName} />;
  }
  if (fiat.checkout) return <LocalPaymentView fiat={fiat} isResumed={isResumed} />;
  if (phase === 'plan' && plan) return <PlanView checkout={checkout} plan={plan} />;
  if (phase === 'otp') return <CodeView checkout={checkout} />;
  if (phase === 'usdc' && start)
    return <UsdcView checkout={checkout} start={start} onBack={checkoutId ? leave : checkout.backToForm} />;
  return <CheckoutWizard checkout={checkout} place={place} onPlace={setPlace} />;
};

const styles = StyleSheet.create({ wait: { marginTop: panelHeight(12) } });
