/*
 * Reads the spin credits of the signed-in user, waits through skipToken while there is no user id,
 * and counts an answer as fresh for 30 seconds.
 */
import { skipToken, useQuery } from '@tanstack/react-query';
import { useAgentUserId } from '@/agent/core/data/hooks';
import { agentsRepository } from '@/agent/core/data/repository';

/** The user's free spins. */
export const useSpinCredits = () => {
  const { data: userId } = useAgentUserId();
  return useQuery({
    queryKey: ['agents', 'spin-credits', userId ?? '__anon__'],
    queryFn: userId ? () => agentsRepository.getSpinCredits(userId) : skipToken,
    staleTime: 30_000,
  });
};
