import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { useAgentUserId } from '@/agent/core/data/hooks';
import { followMoney } from '@/agent/core/data/queries';
import type { ClaimableAgentWallet } from '@/agent/core/data/records/agents';
import { agentsRepository } from '@/agent/core/data/repository';
import { mayHaveMoved } from '@/agent/core/rules/transfer';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { isPendingFailure } from '@/core/flow/pendingFailure';
import { myAgentsQueries } from '../data/myAgents';
import { claimableId, claimError as errorOf } from '../rules/agentRules';

const canBeClaimed = (wallet: ClaimableAgentWallet) => claimableId(wallet) !== undefined;

/** The user's agents, and those that others have sent to them. */
export const useMyAgents = () => {
  const { data: userId } = useAgentUserId();
  const agents = useQuery(myAgentsQueries.agents(userId));
  const claimable = useQuery(myAgentsQueries.claimable(userId));
  const [claiming, setClaiming] = useState<string>();
  const [claimError, setClaimError] = useState<string>();
  const runOnce = useOneAtATime();

  const refetch = async () => {
    // Asked for outright, a read would run without its user.
    if (userId) await Promise.all([agents.refetch(), claimable.refetch()]);
  };

  const claim = (walletId: string) =>
    runOnce(async () => {
      if (!userId) return;
      setClaiming(walletId);
      setClaimError(undefined);
      try {
        await agentsRepository.claimAgentWallet(userId, walletId);
        await refetch();
        followMoney();
      } catch (failure) {
        setClaimError(errorOf(failure));
        if (isPendingFailure(failure) || mayHaveMoved(failure)) followMoney();
      } finally {
        setClaiming(undefined);
      }
    });

  return {
    userId: userId ?? undefined,
    agents: agents.data ?? [],
    claimable: claimable.data?.filter(canBeClaimed) ?? [],
    /** Also while a list that could not be read again is tried once more. */
    isLoading: !userId || agents.isLoading || (agents.isRefetchError && agents.isFetching),
    error: agents.error ?? undefined,
    refetch,
    claim,
    claiming,
    claimError,
  };
};
