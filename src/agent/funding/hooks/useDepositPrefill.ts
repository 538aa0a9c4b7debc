import { useQuery } from '@tanstack/react-query';
import { useAgentUserId } from '@/agent/core/data/hooks';
import { agentsKeys } from '@/agent/core/data/keys';
import { agentQueries } from '@/agent/core/data/queries';
import { useStoredUser } from '@/agent/core/hooks/useStoredUser';
import { userRepository } from '@/core/data/UserRepository';
import { useIsLate } from '@/ui/StillLooking';
import { depositPrefill } from '../rules/depositPrefill';

/** A form waits no longer for the details that it could be filled with. */
const LONGEST_WAIT_MS = 5000;

/** What is known of the person for the form of a partner, and the wallet that a deposit goes to. */
export const useDepositPrefill = () => {
  const { data: userId } = useAgentUserId();
  const user = useStoredUser();
  const details = useQuery({
    queryKey: [...agentsKeys.all, 'deposit-prefill'],
    queryFn: () => userRepository.kycStatus(),
    // Read only once.
    staleTime: ({ state }) => (state.data ? 'static' : 0),
  });
  // After a first failure the next try may still fill the form whole.
  const isAwaited = details.isLoading && details.failureCount < 2;
  const isLate = useIsLate(isAwaited, LONGEST_WAIT_MS);
  const prefillLoading = isAwaited && !isLate;
  const wallet = useQuery(agentQueries.wallet(userId));

  return {
    userId,
    prefill: prefillLoading ? undefined : depositPrefill(user, details.data),
    prefillLoading,
    walletAddress: wallet.data?.address,
    walletLoading: wallet.isLoading,
    refetchWallet: () => void wallet.refetch(),
  };
};
