import { useQuery } from '@tanstack/react-query';
import { failureOf, useAgentAssets } from '@/agent/core/data/hooks';
import { agentQueries } from '@/agent/core/data/queries';
import { agentsRepository } from '@/agent/core/data/repository';
import { toAmount } from '@/agent/core/rules/numbers';
import { JUST_READ_MS } from '@/core/data/queryClient';
import { noAnswer } from '@/core/data/read';
import type { WalletToken } from '../rules/payTokens';
import { withdrawKeys } from './keys';

const MINUTE_MS = 60_000;
const DOLLAR_TOKENS = ['USDq', 'USDC'];

/** The balances, fees and rates that a withdrawal needs; the payout countries only when asked for. */
export const useWithdraw = ({ loadCoverage = false }: { loadCoverage?: boolean } = {}) => {
  const assets = useAgentAssets();
  const userId = assets.userId;
  const wallet = useQuery(agentQueries.wallet(userId));
  const address = wallet.data?.address;
  const availableQuery = useQuery({
    queryKey: withdrawKeys.available(address),
    queryFn: () => agentsRepository.getOfframpAvailableBalance(userId!, address!),
    enabled: Boolean(userId && address),
    staleTime: JUST_READ_MS,
  });
  const fees = useQuery(agentQueries.fees());
  const coverage = useQuery({
    queryKey: withdrawKeys.coverage(),
    queryFn: () => agentsRepository.getOfframpCoverage(userId!),
    enabled: loadCoverage && Boolean(userId),
    staleTime: 30 * MINUTE_MS,
  });
  const catalog = useQuery(agentQueries.catalog());

  const walletTokens = DOLLAR_TOKENS.flatMap((symbol): WalletToken[] => {
    const owned = assets.ownedAssets.find((asset) => asset.symbol === symbol);
    const tokenId = owned?.tokenId ?? catalog.data?.find((token) => token.symbol === symbol)?.tokenId;
    if (!tokenId) return [];
    const spendable = symbol === 'USDq' ? (owned?.availableBalance ?? owned?.balance) : owned?.balance;
    return [{ tokenId, symbol, balance: toAmount(spendable) }];
  });

  const available = availableQuery.data ?? undefined;
  // Nothing to withdraw beside money in the wallet: one of the two is wrong, and nobody may read "you have none".
  const isContradicted = availableQuery.data === null && assets.ownedAssets.length > 0;
  const usdqAvailable = toAmount(available?.usdqAvailable);
  const totalWithdrawable = toAmount(available?.totalWithdrawableUsd);
  const usdcUsd = toAmount(available?.holdings?.find(({ symbol }) => symbol === 'USDC')?.realizableUsdq);

  const isLoading = assets.held.isLoading || wallet.isLoading || availableQuery.isLoading;

  return {
    userId,
    wallet: wallet.data ?? undefined,
    walletMissing: wallet.data === null,
    usdqAvailable,
    totalWithdrawable,
    usdcUsd,
    otherTokensUsd: Math.max(0, totalWithdrawable - usdqAvailable - usdcUsd),
    walletTokens,
    available,
    withdrawFee: fees.data?.fees?.withdraw_fee,
    /** False while the fee schedule has not been read: nobody knows then whether there is a fee. */
    feesKnown: fees.data !== undefined,
    feesError: failureOf(fees) ?? undefined,
    cashFee: fees.data?.fees?.moneygram_offramp_fee,
    coverage: coverage.data ?? [],
    coverageLoading: coverage.isLoading,
    coverageError: failureOf(coverage) ?? undefined,
    isLoading,
    /** For who has a wallet and can do without the rest: only the first read of the balance is waited for. */
    isOpening: wallet.data ? availableQuery.isLoading && !availableQuery.isFetched : isLoading,
    error:
      failureOf(wallet) ??
      failureOf(availableQuery) ??
      assets.held.error ??
      (isContradicted ? noAnswer() : undefined),
    /** The reads of what is in the wallet, and of what can be withdrawn. */
    readings: [
      assets,
      {
        isOutdated: availableQuery.isRefetchError,
        isRefetching: availableQuery.isRefetching,
        refetch: availableQuery.refetch,
      },
    ],
    refetch: async () => {
      const own = userId ? [wallet.refetch(), ...(assets.held.error ? [assets.refetch()] : [])] : [];
      const balance = userId && address ? [availableQuery.refetch()] : [];
      await Promise.all([fees.refetch(), ...own, ...balance]);
    },
    refetchFees: () => fees.refetch(),
    refetchWallet: async () => (userId ? ((await wallet.refetch()).data ?? undefined) : undefined),
    refetchCoverage: () => coverage.refetch(),
  };
};
