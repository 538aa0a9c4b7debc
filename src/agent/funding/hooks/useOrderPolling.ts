import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { AppState } from 'react-native';
import { refreshAgents } from '@/agent/core/data/queries';
import type { PaymentOrder } from '@/agent/core/data/records/payments';
import { agentsRepository } from '@/agent/core/data/repository';
import {
  orderOutcome,
  POLL_INTERVAL_MS,
  POLL_MAX_TRIES,
  type OrderOutcome,
} from '@/agent/core/rules/depositOrders';
import { pause } from '@/core/flow/pause';

interface Progress {
  orderId?: string;
  outcome: OrderOutcome;
  status?: string;
  order?: PaymentOrder;
}

/** Looks at an order until it has ended, the time is up or the caller no longer cares. */
const watchOrder = async (
  userId: string,
  orderId: string,
  isWanted: () => boolean,
  tell: (order: PaymentOrder) => void,
) => {
  for (let tries = 0; tries < POLL_MAX_TRIES && isWanted(); tries += 1) {
    const order = await agentsRepository.getPaymentOrder(userId, orderId).catch(() => undefined);
    if (!isWanted()) return;
    if (order) tell(order);
    if (orderOutcome(order?.status) !== 'pending') return;
    await pause(POLL_INTERVAL_MS);
  }
};

/**
 * Follows an order at a partner to its end: from the moment its id is known, and anew whenever the person
 * comes back to the app or from the partner's page. Only the latest round of looks changes anything.
 */
export const useOrderPolling = (userId: string | null | undefined, orderId: string | undefined) => {
  const [progress, setProgress] = useState<Progress>({ outcome: 'pending' });
  const [nudges, setNudges] = useState(0);
  const round = useRef(0);
  /** The order whose money has arrived: an older state that comes late does not take that back. */
  const settledId = useRef<string>(undefined);
  // Another order begins from nothing: the end of the one before it is not its own.
  if (progress.orderId !== orderId) setProgress({ orderId, outcome: 'pending' });

  const poll = () => {
    if (!userId || !orderId || settledId.current === orderId) return;
    const mine = ++round.current;
    const isWanted = () => mine === round.current;
    void watchOrder(userId, orderId, isWanted, (order) => {
      const { status } = order;
      const outcome = orderOutcome(status);
      setProgress({ orderId, outcome, status, order });
      if (outcome !== 'settled') return;
      settledId.current = orderId;
      void refreshAgents();
    });
  };

  const start = useEffectEvent(poll);
  useEffect(() => {
    start();
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'active') start();
    });
    return () => {
      subscription.remove();
      round.current += 1;
    };
  }, [userId, orderId, nudges]);

  const { outcome, status, order } = progress;
  return { outcome, status, order, nudge: () => setNudges((count) => count + 1) };
};
