import { useQuery } from '@tanstack/react-query';
import { useEffect } from 'react';
import { JUST_READ_MS } from '@/core/data/queryClient';
import { logger } from '@/core/logging/logger';
import { failureOf, useAgentUserId } from '../data/hooks';
import type { AgentTransaction } from '../data/records/history';
import type { PaymentOrder } from '../data/records/payments';
import { agentsRepository } from '../data/repository';
import { agentQueries } from '../data/queries';
import { historyKeys } from '../data/keys';
import { buildHistory } from '../rules/history';
import { useTokenSymbol } from './useTokenSymbol';

const NONE: never[] = [];

const built = new WeakMap<object, { orders: object; rows: AgentTransaction[] }>();

/**
 * Several screens show the same history: its thousands of rows are sorted once for each answer, not for each
 * render.
 */
const historyOf = (ledger: AgentTransaction[], orders: PaymentOrder[]) => {
  const known = built.get(ledger);
  if (known?.orders === orders) return known.rows;
  const rows = buildHistory(ledger, orders);
  built.set(ledger, { orders, rows });
  return rows;
};

/** The user's movements: those on the ledger, and the orders of partners that bring money in or out. */
export const useAgentHistory = () => {
  const user = useAgentUserId();
  const userId = user.data;
  const ledger = useQuery(agentQueries.transactions(userId));
  const orders = useQuery({
    queryKey: historyKeys.orders(userId),
    queryFn: () => agentsRepository.getPaymentOrders(userId!),
    enabled: Boolean(userId),
    staleTime: JUST_READ_MS,
  });

  const ordersError = failureOf(orders);
  useEffect(() => {
    if (!ordersError) return;
    logger.warn('Payment orders unavailable; showing on-chain history only', { error: ordersError });
  }, [ordersError]);

  const transactions = historyOf(ledger.data ?? NONE, orders.data ?? NONE);

  return {
    userId,
    transactions,
    symbolFor: useTokenSymbol(),
    isLoading: user.isLoading || ledger.isLoading || (orders.isLoading && !orders.isFetched),
    isRefetching: ledger.isRefetching || (orders.isFetching && orders.isFetched),
    isOutdated: ledger.isRefetchError || orders.isRefetchError || (orders.isFetched && !orders.data),
    error: failureOf(ledger),
    refetch: async () => {
      // `refetch` also runs a read that waits for the user's id, and would ask without one.
      if (!userId) return;
      await Promise.all([ledger.refetch(), orders.refetch()]);
    },
  };
};
