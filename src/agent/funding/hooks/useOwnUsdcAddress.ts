import { useQuery } from '@tanstack/react-query';
import { agentsKeys } from '@/agent/core/data/keys';
import type { UsdcChain, UsdcDepositAddress } from '@/agent/core/data/records/payments';
import { agentsRepository } from '@/agent/core/data/repository';

type AddressStatus = 'loading' | 'ready' | 'legacy' | 'error';

const readAddress = (userId: string, chain: UsdcChain) =>
  chain === 'polygon'
    ? agentsRepository.getUsdcPolygonAddress(userId)
    : agentsRepository.getUsdcStellarAddress(userId);

/**
 * Whether an address can be used. On Stellar all users share one: without a memo nobody could tell whose the
 * money is.
 */
const isWhole = ({ address, memo }: UsdcDepositAddress, chain: UsdcChain) =>
  address.trim() !== '' && (chain !== 'stellar' || Boolean(memo));

/** The user's lasting deposit address on a network; "legacy" where the back end has none to give. */
export const useOwnUsdcAddress = (userId: string, chain: UsdcChain) => {
  const { data, isFetching, refetch } = useQuery({
    queryKey: [...agentsKeys.all, 'usdc-address', chain, userId],
    queryFn: async () => (await readAddress(userId, chain)) ?? null,
    // An address that somebody copies from stays in sight while everything else is read again.
    staleTime: 'static',
    gcTime: 0,
    retry: false,
  });
  const statusOf = (): AddressStatus => {
    if (isFetching) return 'loading';
    if (data === null) return 'legacy';
    return data && isWhole(data, chain) ? 'ready' : 'error';
  };
  const status = statusOf();
  return { status, address: status === 'ready' ? data : undefined, reload: () => void refetch() };
};
