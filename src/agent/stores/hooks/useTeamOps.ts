import { useAgentUserId } from '@/agent/core/data/hooks';
import type { NormalizedError } from '@/core/errors/NormalizedError';
import type { NewMember } from '../data/records';
import { storeKeys } from '../data/storeKeys';
import { storeOpsRepository } from '../data/StoreOpsRepository';
import { carriedOut, useRunner } from './useRunner';

/** What can be done with the team of a store. Each action gives yes, or nothing when it was refused. */
export const useTeamOps = (storeId: string) => {
  const userId = useAgentUserId().data ?? '';
  const { run, working, error, setError } = useRunner([storeKeys.members(storeId)]);
  return {
    userId,
    working,
    error,
    setError,
    add: (email: string, role: NewMember['role'], classify?: (failure: NormalizedError) => string) =>
      run(
        'add',
        () => storeOpsRepository.addMember(userId, storeId, { email: email.trim(), role }).then(carriedOut),
        { classify },
      ),
    setRole: (memberId: string, role: NewMember['role']) =>
      run(memberId, () =>
        storeOpsRepository.updateMemberRole(userId, storeId, memberId, role).then(carriedOut),
      ),
    remove: (memberId: string) =>
      run(memberId, () => storeOpsRepository.removeMember(userId, storeId, memberId).then(carriedOut)),
  };
};
