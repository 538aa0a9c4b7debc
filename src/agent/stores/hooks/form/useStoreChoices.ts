import { skipToken, useQuery } from '@tanstack/react-query';
import { useAgentUserId } from '@/agent/core/data/hooks';
import { agentQueries } from '@/agent/core/data/queries';
import { myAgentsQueries } from '@/agent/purchases/data/myAgents';
import { agentAccountId } from '@/agent/purchases/rules/agentRules';
import type { SettlementCurrency } from '../../data/records';
import { storeKeys } from '../../data/storeKeys';
import { storeProfileRepository } from '../../data/StoreProfileRepository';

const CURRENCIES_LIVE_MS = 10 * 60_000;
const NONE: SettlementCurrency[] = [];

/** A wallet that a store may settle into. */
export interface StoreWalletChoice {
  id: string;
  title: string;
  /** Its account on the ledger. */
  subtitle: string;
  /** Whether it is the user's own one, and no agent's. */
  primary: boolean;
}

/** What the store form offers to choose from. */
export const useStoreChoices = () => {
  const userId = useAgentUserId().data ?? undefined;
  const own = useQuery(agentQueries.wallet(userId));
  const agents = useQuery(myAgentsQueries.agents(userId));
  const currencies = useQuery({
    queryKey: [...storeKeys.all, 'settlement-currencies'],
    queryFn: userId ? () => storeProfileRepository.settlementCurrencies(userId) : skipToken,
    staleTime: CURRENCIES_LIVE_MS,
  });

  const wallets: StoreWalletChoice[] = (agents.data ?? []).flatMap((agent) => {
    const account = agentAccountId(agent);
    return account ? [{ id: agent.id, title: agent.vanityName, subtitle: account, primary: false }] : [];
  });
  if (own.data) {
    const { walletId, address = '' } = own.data;
    wallets.unshift({ id: walletId, title: 'Primary Account Wallet', subtitle: address, primary: true });
  }

  return {
    userId,
    wallets,
    walletsLoading: !userId || own.isLoading || agents.isLoading,
    walletsError: wallets.length === 0 && (own.isError || agents.isError),
    /** For who opens the list after a part of it could not be read, or all of it. */
    readMissingWallets: () => {
      for (const query of [own, agents]) if (query.isError) void query.refetch();
    },
    currencies: currencies.data ?? NONE,
    currenciesLoading: currencies.isLoading,
    currenciesError: currencies.isError && !currencies.data,
    retryCurrencies: () => void currencies.refetch(),
  };
};
