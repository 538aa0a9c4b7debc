/*
 * Reads the currencies that can be paid in and turns them, with the country list and the enabled
 * rails, into rows on each render. Rows are there in every state, also while loading, after a
 * failure or when nothing is asked for.
 */
import { useQuery } from '@tanstack/react-query';
import { agentsKeys } from '@/agent/core/data/keys';
import type { SupportedCurrency } from '@/agent/core/data/records/payments';
import { agentsRepository } from '@/agent/core/data/repository';
import { COUNTRIES } from '@/agent/core/rules/countries';
import { AGENTS_ENABLE_CASH, AGENTS_ENABLE_YELLOWCARD } from '@/core/config/appConfig';
import { buildFundRows } from '../rules/fundRows';

const MINUTE_MS = 60_000;
const HOUR_MS = 60 * MINUTE_MS;
const RAILS = { yellowCardEnabled: AGENTS_ENABLE_YELLOWCARD, cashEnabled: AGENTS_ENABLE_CASH };
/**
 * One shared array, so the fallback keeps its identity between renders.
 */
const NONE: SupportedCurrency[] = [];

/**
 * Every country and currency from which money can come. As long as no partner is known, only crypto wallets and
 * counters are offered.
 */
export const useFundRows = ({ isNeeded = true } = {}) => {
  const {
    data = NONE,
    isLoading,
    isError,
    refetch,
  } = useQuery({
    queryKey: [...agentsKeys.all, 'supported-currencies'],
    queryFn: () => agentsRepository.getSupportedOnrampCurrencies(),
    enabled: isNeeded,
    staleTime: HOUR_MS,
    // After a failure it asks again each minute; a success ends that, and the answer then stays
    // fresh for an hour.
    refetchInterval: ({ state }) => (state.status === 'error' ? MINUTE_MS : false),
  });
  return { rows: buildFundRows(data, COUNTRIES, RAILS), isLoading, hasFailed: isError, refetch };
};
