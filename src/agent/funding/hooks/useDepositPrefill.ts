import { useQuery } from '@tanstack/react-query';
import { useAgentUserId } from '@/agent/core/data/hooks';
import { agentsKeys } from '@/agent/core/data/keys';
import { agentQueries } from '@/agent/core/data/queries';
import { useStoredUser } from '@/agent/core/hooks/useStoredUser';
import { userRepository } from '@/core/data/UserRepository';
import { useIsLate } from '@/ui/StillLooking';
import { depositPrefill } from '../rules/depositPrefill';

/** A form waits no longer for the details that it could be filled with. What comes later still fills it. */
const LONGEST_WAIT_MS = 5000;

/**
 * The details that are known of the person, for the forms of the partners, and the wallet that a deposit goes
 * to.
 */
export const useDepositPrefill = () => {
  const { data: userId } = useAgentUserId();
  const user = useStoredUser();
  const details = useQuery({
    queryKey: [...agentsKeys.all, 'deposit-prefill'],
    queryFn: () => userRepository.kycStatus(),
    // Read only once, so that a form that is being filled in stays as it is.
    staleTime: 'static',
  });
  const isLate = useIsLate(details.isLoading, LONGEST_WAIT_MS);
  const wallet = useQuery(agentQueries.wallet(userId));
  return {
    userId,
    prefill: depositPrefill(user, details.data),
    prefillLoading: details.isLoading && !isLate,
    walletAddress: wallet.data?.address,
    walletLoading: wallet.isLoading,
    refetchWallet: () => void wallet.refetch(),
  };
};
