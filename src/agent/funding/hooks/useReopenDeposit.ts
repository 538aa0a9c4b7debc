import { useState } from 'react';
import type { PaymentOrder } from '@/agent/core/data/records/payments';
import { agentsRepository } from '@/agent/core/data/repository';
import { orderRedirectUrl } from '@/agent/core/rules/depositOrders';
import { messageOf } from '@/core/errors/failureFacts';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useScreen } from '@/core/navigation/useScreen';
import { openInAppBrowser } from '@/platform/links';

/** Why a deposit could not be taken up again. */
export interface ReopenProblem {
  orderId: string;
  text: string;
}

interface ReopenOptions {
  userId: string | null | undefined;
  /** Reads the deposits again: the person may have paid. */
  refetch: () => Promise<unknown>;
  onProblem: (problem: ReopenProblem | undefined) => void;
}

/** Leads back to the partner's page of a deposit that waits for its payment. */
export const useReopenDeposit = ({ userId, refetch, onProblem }: ReopenOptions) => {
  const [reopeningId, setReopeningId] = useState<string>();
  const runOnce = useOneAtATime();
  const { isInFront } = useScreen();

  const reopen = (order: PaymentOrder) =>
    runOnce(async () => {
      if (!userId) return;
      setReopeningId(order.id);
      const tell = (text: string) => onProblem({ orderId: order.id, text });
      onProblem(undefined);
      try {
        const page = orderRedirectUrl(await agentsRepository.getOrderLiveStatus(userId, order.id));
        if (!page) tell('This payment session has expired. Start a new deposit.');
        // Whoever has left the screen meanwhile is not taken to the partner's page.
        else if (isInFront()) await openInAppBrowser(page);
        await refetch();
      } catch (failure) {
        tell(messageOf(failure) || "Couldn't reopen this deposit.");
      } finally {
        setReopeningId(undefined);
      }
    });

  return { reopeningId, reopen };
};
