import { useQuery } from '@tanstack/react-query';
import { useAgentUserId } from '@/agent/core/data/hooks';
import { agentsKeys } from '@/agent/core/data/keys';
import { agentQueries } from '@/agent/core/data/queries';
import { userStorage } from '@/core/auth/userStorage';
import { userRepository } from '@/core/data/UserRepository';
import { pause } from '@/core/flow/pause';
import { depositPrefill } from '../rules/depositPrefill';

/** A form waits no longer for the details that it could be filled with. */
const LONGEST_WAIT_MS = 5000;

const readPrefill = async () => {
  let isWhole = false;
  const details = userRepository.kycStatus().then(
    (known) => {
      isWhole = true;
      return known;
    },
    () => undefined,
  );
  const [user, kyc] = await Promise.all([
    userStorage.getUser(),
    Promise.race([details, pause(LONGEST_WAIT_MS).then(() => undefined)]),
  ]);
  return { ...depositPrefill(user, kyc), isWhole };
};

/**
 * The details that are known of the person, for the forms of the partners, and the wallet that a deposit goes
 * to.
 */
export const useDepositPrefill = () => {
  const { data: userId } = useAgentUserId();
  const prefill = useQuery({
    queryKey: [...agentsKeys.all, 'deposit-prefill'],
    queryFn: readPrefill,
    // Read only once, so that a form that is being filled in stays as it is; a read in which something failed
    // is repeated.
    staleTime: ({ state }) => (state.data?.isWhole ? 'static' : 0),
  });
  const wallet = useQuery(agentQueries.wallet(userId));
  return {
    userId,
    prefill: prefill.data,
    prefillLoading: prefill.isLoading,
    walletAddress: wallet.data?.address,
    walletLoading: wallet.isLoading,
    refetchWallet: () => void wallet.refetch(),
  };
};
