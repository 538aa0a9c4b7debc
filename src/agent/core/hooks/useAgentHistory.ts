import { useQuery } from '@tanstack/react-query';
import { useEffect, useMemo } from 'react';
import { logger } from '@/core/logging/logger';
import { useAgentUserId } from '../data/hooks';
import { agentsRepository } from '../data/repository';
import { agentQueries } from '../data/queries';
import { historyKeys } from '../data/keys';
import { buildHistory } from '../rules/history';
import { useTokenSymbol } from './useTokenSymbol';

/** The activity of the user: what moved on the ledger and what partners brought in or out. */
export const useAgentHistory = () => {
  const user = useAgentUserId();
  const userId = user.data;
  const ledger = useQuery(agentQueries.transactions(userId));
  const orders = useQuery({
    queryKey: historyKeys.orders(userId),
    queryFn: () => agentsRepository.getPaymentOrders(userId!),
    enabled: Boolean(userId),
    staleTime: 60_000,
  });

  useEffect(() => {
    if (!orders.error) return;
    logger.warn('Payment orders unavailable; showing on-chain history only', { error: orders.error });
  }, [orders.error]);

  const orderRows = orders.isError ? undefined : orders.data;
  // Sorting thousands of rows belongs to a new answer, not to every render.
  const transactions = useMemo(
    () => buildHistory(ledger.data ?? [], orderRows ?? []),
    [ledger.data, orderRows],
  );

  return {
    userId,
    transactions,
    symbolFor: useTokenSymbol(),
    isLoading: user.isLoading || ledger.isLoading || orders.isLoading,
    isRefetching: ledger.isRefetching || orders.isRefetching,
    error: ledger.error,
    refetch: async () => {
      await Promise.all([ledger.refetch(), orders.refetch()]);
    },
  };
};
