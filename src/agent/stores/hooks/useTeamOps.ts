/*
 * Adds members to a store's team, changes their roles and removes them, all through one runner.
 * Each action gives `run` a request to send and a test, `find`, that tells from the list of
 * members whether the change has been made; `readList` supplies that list.
 */
import { useAgentUserId } from '@/agent/core/data/hooks';
import type { NormalizedError } from '@/core/errors/NormalizedError';
import { agentStoresRepository } from '../data/AgentStoresRepository';
import type { NewMember } from '../data/records';
import { storeKeys } from '../data/storeKeys';
import { storeOpsRepository } from '../data/StoreOpsRepository';
import { isInTeam } from '../rules/team';
import { succeeded, useRunner } from './useRunner';

/**
 * The ways to change the team of a store. Each action resolves to true, or to undefined when it was refused.
 */
export const useTeamOps = (storeId: string) => {
  const userId = useAgentUserId().data ?? '';
  const { run, working, error, setError } = useRunner({
    storeId,
    page: 'AgentStoreTeam',
    list: storeKeys.members(storeId),
    readList: () => agentStoresRepository.getMembers(userId, storeId),
  });
  return {
    userId,
    working,
    error,
    setError,
    add: (typed: string, role: NewMember['role'], classify?: (failure: NormalizedError) => string) => {
      // The request, the search and the message share the trimmed text, so a stray space cannot
      // keep a new member from being found.
      const email = typed.trim();
      // A new member has no id yet, hence the fixed key; the other actions run under the member's
      // id.
      return run('add', {
        send: () => storeOpsRepository.addMember(userId, storeId, { email, role }).then(succeeded),
        find: (members) => isInTeam(members, email, role),
        failed: `${email} not added`,
        classify,
      });
    },
    setRole: (memberId: string, role: NewMember['role']) =>
      run(memberId, {
        send: () => storeOpsRepository.updateMemberRole(userId, storeId, memberId, role).then(succeeded),
        // The member is in the list before the change too, so the id alone would prove nothing.
        find: (members) => members.some((member) => member.id === memberId && member.role === role),
        failed: 'Role not changed',
      }),
    remove: (memberId: string) =>
      run(memberId, {
        send: () => storeOpsRepository.removeMember(userId, storeId, memberId).then(succeeded),
        find: (members) => members.every(({ id }) => id !== memberId),
        failed: 'Member not removed',
      }),
  };
};
