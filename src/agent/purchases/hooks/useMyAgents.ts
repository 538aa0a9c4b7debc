/*
 * Reads the user's agents and the wallets waiting for them, and claims one of those. A claim goes
 * to the server first, then both lists are read again. After a failure, the kind of failure
 * decides what is read, and the message is kept with its wallet's id so that it can be withdrawn
 * once that wallet is gone.
 */
import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { failureOf, useAgentUserId } from '@/agent/core/data/hooks';
import { followMoney } from '@/agent/core/data/queries';
import type { ClaimableAgentWallet } from '@/agent/core/data/records/agents';
import { agentsRepository } from '@/agent/core/data/repository';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { navigationRef } from '@/core/navigation/navigationRef';
import { myAgentsQueries } from '../data/myAgents';
import { claimableId, claimError as errorOf } from '../rules/agentRules';

/**
 * A wallet without a usable id is left out, as `claim` would have nothing to send.
 */
const canBeClaimed = (wallet: ClaimableAgentWallet) => claimableId(wallet) !== undefined;

const WAYS_ON = [
  { text: 'View my agents', onPress: () => navigationRef.navigate('AgentMyAgents') },
  { text: 'OK' },
];

/** The user's agents, and those that others have sent to them. */
export const useMyAgents = () => {
  const { data: userId } = useAgentUserId();
  const agents = useQuery(myAgentsQueries.agents(userId));
  const claimable = useQuery(myAgentsQueries.claimable(userId));
  const [claiming, setClaiming] = useState<string>();
  // The id is kept with the message because the lists can change after the failure.
  const [failedClaim, setFailedClaim] = useState<{ walletId: string; message: string }>();
  const runOnce = useOneAtATime();
  const tellAfterLeaving = useTellAfterLeaving();

  const refetch = async () => {
    // `refetch` also runs a read that waits for the user's id, and would ask without one.
    if (userId) await Promise.all([agents.refetch(), claimable.refetch()]);
  };

  const claim = (walletId: string) =>
    runOnce(async () => {
      if (!userId) return;
      setClaiming(walletId);
      setFailedClaim(undefined);
      try {
        await agentsRepository.claimAgentWallet(userId, walletId);
        // Waiting here keeps `claiming` set until the lists are read. By default a query's
        // `refetch` doesn't throw when the read fails, so a failed read isn't taken for a failed
        // claim.
        await refetch();
        followMoney();
      } catch (failure) {
        const message = errorOf(failure);
        setFailedClaim({ walletId, message });
        tellAfterLeaving('Agent wallet to claim', message, WAYS_ON);
        // A claim that may have gone through is followed like a successful one. Otherwise the
        // lists are read again without waiting, so `claiming` is cleared at once.
        if (mayBeCarriedOut(failure, { withCode: true })) followMoney();
        else void refetch();
      } finally {
        setClaiming(undefined);
      }
    });

  // Until the first read has succeeded this is empty, and so no claim error is shown either.
  const waiting = claimable.data?.filter(canBeClaimed) ?? [];
  return {
    userId: userId ?? undefined,
    agents: agents.data ?? [],
    claimable: waiting,
    isLoading: !userId || agents.isLoading,
    error: failureOf(agents) ?? undefined,
    reading: { ...agents, isOutdated: agents.isRefetchError },
    refetch,
    claim,
    claiming,
    /**
     * The error of a failed claim is shown only while its wallet still waits: the claim may have been carried
     * out all the same.
     */
    claimError: waiting.some((wallet) => claimableId(wallet) === failedClaim?.walletId)
      ? failedClaim?.message
      : undefined,
  };
};
