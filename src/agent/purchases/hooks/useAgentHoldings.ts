import { useQuery } from '@tanstack/react-query';
import { failureOf, useUsdRates } from '@/agent/core/data/hooks';
import { agentQueries } from '@/agent/core/data/queries';
import type { GenesisWallet } from '@/agent/core/data/records/agents';
import { toAmount } from '@/agent/core/rules/numbers';
import { isUsdPegged, toUsd } from '@/agent/core/rules/pegging';
import { useAgentBalances } from '../data/myAgents';
import { agentBalanceRows, agentHoldings } from '../rules/agentRules';

const NO_RATES = {};

/** The tokens in an agent's wallet, and what they are worth. */
export const useAgentHoldings = (agent: GenesisWallet) => {
  const balances = useAgentBalances(agent);
  const rates = useUsdRates();
  // Without the catalog nobody knows which token an id stands for.
  const catalog = useQuery(agentQueries.catalog());
  const held = balances.data;
  const rows = agentBalanceRows(held, balances.knownSymbol);
  const priceOf = (symbol: string, amount: number) => toUsd(symbol, amount, rates.data ?? NO_RATES);
  const { holdings, totalUsd } = agentHoldings(rows, toAmount(held?.hbarBalance), priceOf);
  return {
    holdings,
    totalUsd,
    tokenCount: rows.length,
    /** Whether the worth of something is missing from the total because no rate could be read. */
    isPartial:
      (rows.length > 0 && catalog.data === undefined) ||
      (rates.data === undefined && rows.some(({ symbol }) => !isUsdPegged(symbol))),
    isLoading: balances.isLoading || [rates, catalog].some((query) => query.isLoading && !query.isFetched),
    isFetching: balances.isFetching,
    reading: { ...balances, isOutdated: balances.isRefetchError },
    error: failureOf(balances) ?? undefined,
    refetch: balances.refetch,
  };
};
