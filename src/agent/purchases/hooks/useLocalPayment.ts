/*
 * Follows one checkout by polling its status until it completes or fails. `resume` and
 * `resumeById` both end in `hold`, which sets the checkout; its id then switches the query on. A
 * completed status clears the stored record and calls `onCompleted`. `leave` holds nothing, which
 * stops the polling.
 */
import { useQuery } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useState } from 'react';
import { agentsKeys } from '@/agent/core/data/keys';
import { clearPendingCheckout, getPendingCheckout } from '@/agent/core/data/pendingCheckoutStore';
import type { AgentCheckoutState, PendingCheckout } from '@/agent/core/data/records/agents';
import { agentsRepository } from '@/agent/core/data/repository';
import { CHECKOUT_POLL_MS } from '@/agent/core/rules/paymentRailRules';
import { useLatestOnly } from '@/core/flow/latestOnly';

export type CompletedCheckout = Pick<AgentCheckoutState, 'vanityName' | 'walletAddress'> & {
  status: 'completed';
};

interface LocalPaymentOptions {
  userId: string | null | undefined;
  onCompleted: (checkout: CompletedCheckout) => void;
}

const hasEnded = (status: string | undefined) => status === 'completed' || status === 'failed';

/** A checkout that was started, now or before the app was closed, and how far its payment is. */
export const useLocalPayment = ({ userId, onCompleted }: LocalPaymentOptions) => {
  const [checkout, setCheckout] = useState<PendingCheckout>();
  const [sent, setSent] = useState(false);
  const resumptions = useLatestOnly();
  const checkoutId = checkout?.checkoutId;

  const { data: status, errorUpdateCount } = useQuery({
    queryKey: [...agentsKeys.all, 'agent-checkout-status', checkoutId ?? '__none__'],
    // Both assertions rest on `enabled`, which keeps the poll from running until both ids are
    // there.
    queryFn: () => agentsRepository.getAgentCheckoutStatus(userId!, checkoutId!),
    enabled: Boolean(userId && checkoutId),
    retry: false,
    // A failed read leaves no ended status behind, so the next poll takes the place of a retry.
    refetchInterval: ({ state }) => (hasEnded(state.data?.status) ? false : CHECKOUT_POLL_MS),
  });

  // An effect event sees the latest `status` and `onCompleted` without being a dependency, so a
  // new callback from the caller doesn't report the same completion again.
  const complete = useEffectEvent((id: string) => {
    void clearPendingCheckout(id);
    const { vanityName, walletAddress } = status ?? {};
    onCompleted({ status: 'completed', vanityName, walletAddress });
  });
  const isCompleted = status?.status === 'completed';
  useEffect(() => {
    if (isCompleted && checkoutId) complete(checkoutId);
  }, [isCompleted, checkoutId]);

  const hold = (next: PendingCheckout | undefined) => {
    resumptions.drop();
    // The mark belongs to the checkout that was held before.
    setSent(false);
    setCheckout(next);
  };

  return {
    checkout,
    status,
    /**
     * Whether reading the payment's state has failed and none was read before. The error itself is forgotten
     * when the next read begins, the count of errors is not.
     */
    statusError: status === undefined && errorUpdateCount > 0,
    sent,
    markSent: () => setSent(true),
    resume: hold,
    resumeById: async (id: string) => {
      const isLatest = resumptions.start();
      const kept = await getPendingCheckout(id);
      // Storage may answer after another checkout was taken up, and must not replace it. Without a
      // stored record the id is enough to go on polling.
      if (isLatest()) hold(kept ?? { checkoutId: id, currency: '' });
    },
    leave: () => hold(undefined),
  };
};
