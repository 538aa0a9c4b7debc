import { useQuery } from '@tanstack/react-query';
import { nameAssets, ownedAssets } from '../rules/pegging';
import { fundKeys } from './keys';
import { agentQueries } from './queries';
import { agentsRepository } from './repository';

const NO_RATES = {};

/**
 * The failure of a read, as long as there is no earlier answer to show; with one, that answer stays and
 * counts as outdated.
 */
export const failureOf = <Failure>({ data, error }: { data: unknown; error: Failure | null }) =>
  data === undefined ? error : null;

/** The id under which the agents back end knows the user. */
export const useAgentUserId = () => useQuery(agentQueries.userId());

export const useUsdRates = () => useQuery(agentQueries.rates());

/** What the user holds, the most valuable first, and its worth in dollars. */
export const useAgentAssets = () => {
  const user = useAgentUserId();
  const userId = user.data;
  const assets = useQuery(agentQueries.assets(userId));
  const ratesQuery = useUsdRates();
  const catalog = useQuery(agentQueries.catalog());
  const locked = useQuery(agentQueries.locked(userId));

  const rates = ratesQuery.data ?? NO_RATES;
  const named = nameAssets(assets.data ?? [], catalog.data ?? []);
  const { owned, totalUsd, isPartial, needsRates } = ownedAssets(named, rates);
  const isNaming = catalog.isLoading && !catalog.isFetched;
  const isHeldLoading = user.isLoading || assets.isLoading || isNaming;
  const heldError = user.error ?? failureOf(assets) ?? undefined;
  return {
    userId,
    ownedAssets: owned,
    totalUsd,
    /** Whether there is a holding whose balance or worth nobody knows. */
    isPartial,
    rates,
    usdq: named.find(({ symbol }) => symbol === 'USDq'),
    lockedFunds: locked.data ?? undefined,
    // Somebody who holds only dollar tokens needs no exchange rates: then neither their reading nor its failure counts.
    isLoading: isHeldLoading || (needsRates && ratesQuery.isLoading),
    /** The reading of what the user holds, for screens that don't need its worth. */
    held: { isLoading: isHeldLoading, error: heldError },
    isRefetching: assets.isRefetching || ratesQuery.isRefetching,
    isOutdated: assets.isRefetchError || ratesQuery.isRefetchError,
    error: heldError ?? ((needsRates && failureOf(ratesQuery)) || undefined),
    refetch: async () => {
      // `refetch` also runs a read that waits for the user's id, and would ask without one.
      const own = userId ? [assets.refetch(), locked.refetch()] : [];
      await Promise.all([ratesQuery.refetch(), ...own]);
    },
  };
};

/** The user's own wallet, and what a deposit into it needs. */
export const useAgentFund = ({
  prepareWallet = false,
  isSeen = true,
}: { prepareWallet?: boolean; isSeen?: boolean } = {}) => {
  const user = useAgentUserId();
  const userId = user.data;
  const walletQuery = useQuery(agentQueries.wallet(userId));
  const wallet = walletQuery.data ?? undefined;
  const usdc = useQuery({
    queryKey: fundKeys.usdcReady(wallet?.walletId),
    queryFn: async () => {
      await agentsRepository.ensureUsdcAssociated(userId!, wallet!);
      return true;
    },
    enabled: prepareWallet && Boolean(userId && wallet),
    staleTime: Infinity,
    retry: 1,
  });
  const fees = useQuery(agentQueries.fees());
  const schedule = fees.data?.fees;
  const deposits = useQuery({
    ...agentQueries.deposits(userId),
    // A tab stays mounted behind the others.
    ...(isSeen ? null : { refetchInterval: false }),
  });
  return {
    userId,
    wallet,
    walletMissing: walletQuery.data === null,
    walletError: failureOf(walletQuery) ?? undefined,
    usdcReady: usdc.data === true,
    usdcPreparing: usdc.isFetching,
    usdcError: failureOf(usdc) ?? undefined,
    retryUsdc: () => usdc.refetch(),
    depositFee: schedule?.deposit_fee,
    /** Null where the schedule names none, undefined without a schedule. */
    usdcDepositFee: schedule && (schedule.usdc_deposit_fee ?? null),
    deposits: deposits.data ?? [],
    depositsLoading: deposits.isLoading,
    depositsError: failureOf(deposits) ?? undefined,
    depositsReading: { ...deposits, isOutdated: deposits.isRefetchError },
    isLoading: user.isLoading || walletQuery.isLoading,
    isRefetching: walletQuery.isRefetching || deposits.isRefetching,
    refetch: async () => {
      const own = userId ? [walletQuery.refetch(), deposits.refetch()] : [];
      await Promise.all([fees.refetch(), ...own]);
    },
  };
};
