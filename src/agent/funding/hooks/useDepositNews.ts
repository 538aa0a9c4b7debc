import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';

/** Tells how a deposit was set up, where its person has left the screen meanwhile. */
export const useDepositNews = () => {
  const tellAfterLeaving = useTellAfterLeaving();
  return {
    /** `goOn` leads to its payment. */
    tellSetUp: (goOn: () => void) =>
      tellAfterLeaving('Deposit set up', 'It waits for your payment.', [
        { text: 'Continue', onPress: goOn },
        { text: 'Later' },
      ]),
    tellNotStarted: (why: string) => tellAfterLeaving('Deposit not started', why),
  };
};
