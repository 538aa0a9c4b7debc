import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { useAgentUserId } from '@/agent/core/data/hooks';
import { agentsKeys } from '@/agent/core/data/keys';
import { agentQueries } from '@/agent/core/data/queries';
import { useStoredUser } from '@/agent/core/hooks/useStoredUser';
import { userRepository } from '@/core/data/UserRepository';
import { useIsLate } from '@/ui/StillLooking';
import { useCheckedForm } from '@/ui/useCheckedForm';
import { depositPrefill, lateDetails, type DepositPrefill } from '../rules/depositPrefill';

/** A form waits no longer for the details that it could be filled with. */
const LONGEST_WAIT_MS = 5000;

/**
 * The form of a partner, which `startOf` fills with what is known of the person, and the wallet that a deposit goes to.
 * What comes once the form is shown changes nothing that stands there.
 */
export const useDepositForm = <Form extends object, Place extends string>(
  startOf: (known: DepositPrefill) => Form,
) => {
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
  const wallet = useQuery(agentQueries.wallet(userId));
  const isReady = (!isAwaited || isLate) && !wallet.isLoading;

  const start = startOf(depositPrefill(user, details.data));
  const checked = useCheckedForm<Form, Place>(start);
  const [known, setKnown] = useState<Form>();
  if (isReady && JSON.stringify(known) !== JSON.stringify(start)) {
    setKnown(start);
    checked.fill(known ? lateDetails(checked.form, start) : start);
  }

  return {
    ...checked,
    userId,
    walletAddress: wallet.data?.address,
    refetchWallet: () => void wallet.refetch(),
    // Read again later, the details no longer hold the form back.
    isPreparing: !known || wallet.isLoading,
  };
};
