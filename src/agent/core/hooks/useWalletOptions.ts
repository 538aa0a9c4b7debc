import { useQuery } from '@tanstack/react-query';
import { logger } from '@/core/logging/logger';
import { failureOf, useAgentUserId } from '../data/hooks';
import { agentsRepository } from '../data/repository';
import { buildWalletOptions, type WalletOption } from '../rules/walletTransfer';

export const walletTransferKeys = {
  wallets: (userId?: string | null) => ['agents', 'wallet-options', userId ?? '__anon__'] as const,
  balances: (address?: string) => ['agents', 'wallet-balances', address ?? '__none__'] as const,
};

/**
 * The agents' wallets, which give the list its names. A failure leaves the list without names, or with those
 * that were read before.
 */
const readAgents = async (userId: string, areKnown: boolean) => {
  try {
    return await agentsRepository.getGenesisWallets(userId);
  } catch (error) {
    if (areKnown) throw error;
    logger.warn('Agent wallets unavailable', { error });
    return [];
  }
};

/** The wallets between which the user can move money. */
export const useWalletOptions = () => {
  const { data: userId } = useAgentUserId();
  const wallets = useQuery({
    queryKey: walletTransferKeys.wallets(userId),
    queryFn: async ({ client, queryKey }) => {
      const known = client.getQueryData<WalletOption[]>(queryKey);
      const [wallets, agents] = await Promise.all([
        agentsRepository.getWallets(userId!, known?.length),
        readAgents(userId!, known !== undefined),
      ]);
      return buildWalletOptions(wallets, agents);
    },
    enabled: Boolean(userId),
    staleTime: 60_000,
  });
  return {
    data: wallets.data,
    isLoading: wallets.isLoading,
    isRefetching: wallets.isFetching,
    /** True also when the wallets could never be read: the empty list would look like no wallets at all. */
    isOutdated: wallets.isError,
    error: failureOf(wallets),
    refetch: wallets.refetch,
  };
};
