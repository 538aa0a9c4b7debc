import { queryOptions, skipToken, useQuery } from '@tanstack/react-query';
import { useAgentUserId } from '@/agent/core/data/hooks';
import { agentsKeys } from '@/agent/core/data/keys';
import type { GenesisWallet } from '@/agent/core/data/records/agents';
import { agentsRepository } from '@/agent/core/data/repository';
import { useTokenSymbol } from '@/agent/core/hooks/useTokenSymbol';
import { JUST_READ_MS } from '@/core/data/queryClient';
import { agentAccountId, sortAgents } from '../rules/agentRules';
import { usdcOrders } from './usdcOrders';

type UserId = string | null | undefined;

const [ROOT] = agentsKeys.all;
const userPart = (userId: UserId) => userId ?? '__anon__';

export const myAgentsKeys = {
  agents: (userId: UserId) => [ROOT, 'my-agents', userPart(userId)] as const,
  claimable: (userId: UserId) => [ROOT, 'claimable-agents', userPart(userId)] as const,
  checkouts: (userId: UserId) => [ROOT, 'agent-checkouts', userPart(userId)] as const,
  balances: (accountId?: string) => [ROOT, 'agent-balances', accountId ?? '__none__'] as const,
};

export const myAgentsQueries = {
  agents: (userId: UserId) =>
    queryOptions({
      queryKey: myAgentsKeys.agents(userId),
      queryFn: userId ? async () => sortAgents(await agentsRepository.getGenesisWallets(userId)) : skipToken,
      staleTime: JUST_READ_MS,
    }),
  /**
   * The agents that others have sent to the user. A failure counts as none: the user's own agents matter more.
   */
  claimable: (userId: UserId) =>
    queryOptions({
      queryKey: myAgentsKeys.claimable(userId),
      queryFn: userId ? () => agentsRepository.getClaimableAgentWallets(userId).catch(() => []) : skipToken,
      staleTime: JUST_READ_MS,
    }),
};

/** The balances of an agent's wallet, with the names of its tokens. */
export const useAgentBalances = (agent?: GenesisWallet) => {
  const { data: userId } = useAgentUserId();
  const accountId = agent && agentAccountId(agent);
  const symbolFor = useTokenSymbol();
  const balances = useQuery({
    queryKey: myAgentsKeys.balances(accountId),
    queryFn: userId && accountId ? () => agentsRepository.getWalletBalances(userId, accountId) : skipToken,
    staleTime: JUST_READ_MS,
  });
  return {
    ...balances,
    knownSymbol: (tokenId: string) => {
      const symbol = symbolFor(tokenId);
      return symbol === tokenId ? undefined : symbol || undefined;
    },
  };
};

const readPurchases = async (userId: string) => {
  const [purchases, orders] = await Promise.all([
    agentsRepository.getAgentCheckouts(userId),
    usdcOrders.all(),
  ]);
  return purchases.map((purchase) => ({
    ...purchase,
    /** Whether USDC may have been sent for it, which can be confirmed even after the order has ended. */
    hasUsdcOrder: orders.some(({ start }) => start.checkoutId === purchase.checkoutId),
  }));
};

/** The agents that the user has bought or begun to buy. */
export const useAgentCheckouts = () => {
  const { data: userId } = useAgentUserId();
  return useQuery({
    queryKey: myAgentsKeys.checkouts(userId),
    queryFn: userId ? () => readPurchases(userId) : skipToken,
    staleTime: JUST_READ_MS,
  });
};
