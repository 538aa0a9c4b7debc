import type { PendingCheckout } from '@/agent/core/data/records/agents';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { openAbove } from '@/core/navigation/navigationRef';

/** Tells how a deposit, or the payment for an agent, was set up, where its person has left the screen meanwhile. */
export const useDepositNews = () => {
  const tellAfterLeaving = useTellAfterLeaving();
  return {
    /** `goOn` leads to its payment. */
    tellSetUp: (goOn: () => void) =>
      tellAfterLeaving('Deposit set up', 'It waits for your payment.', [
        { text: 'Continue', onPress: goOn },
        { text: 'Later' },
      ]),
    tellCheckout: (vanityName: string, resume: PendingCheckout) => {
      const text = 'Your order is placed. Continue to pay for it, or to see how it stands.';
      tellAfterLeaving(`Payment for ${vanityName}`, text, [
        { text: 'Continue', onPress: () => openAbove('AgentCheckout', { resume }) },
        { text: 'Later' },
      ]);
    },
    tellNotStarted: (why: string) => tellAfterLeaving('Deposit not started', why),
  };
};
