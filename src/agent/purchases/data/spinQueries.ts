import { skipToken, useQuery } from '@tanstack/react-query';
import { useAgentUserId } from '@/agent/core/data/hooks';
import type { SpinCredits } from '@/agent/core/data/records/agents';
import { agentsRepository } from '@/agent/core/data/repository';

const NO_CREDITS: SpinCredits = { credits: 0, premiumSpinCredits: 0, standardSpinCredits: 0 };

/** The user's free spins; when these could not be read, none is offered. */
export const useSpinCredits = () => {
  const { data: userId } = useAgentUserId();
  const query = useQuery({
    queryKey: ['agents', 'spin-credits', userId ?? '__anon__'],
    queryFn: userId ? () => agentsRepository.getSpinCredits(userId) : skipToken,
    staleTime: 30_000,
  });
  return { ...query, data: query.data ?? (query.isError ? NO_CREDITS : undefined) };
};
