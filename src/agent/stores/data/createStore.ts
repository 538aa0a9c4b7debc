import { readAgain } from '@/core/data/queryClient';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import type { StoreBody } from '../rules/form/bodies';
import { isOwner } from '../rules/storeRules';
import { agentStoresRepository } from './AgentStoresRepository';
import type { AgentStore } from './records';
import { storeKeys } from './storeKeys';
import { storeProfileRepository } from './StoreProfileRepository';

/**
 * Creates stores, each of them once. Where the answer was lost the store may exist all the same, and a second
 * try would only be told that its handle is taken: so the user's stores are searched for that handle.
 */
export const createStoreMaker = () => {
  const unanswered = new Set<unknown>();

  return async (userId: string, body: StoreBody): Promise<Pick<AgentStore, 'id' | 'name'>> => {
    const { storeUsername } = body;
    try {
      return await storeProfileRepository.createStore(userId, body);
    } catch (failure) {
      if (mayBeCarriedOut(failure)) unanswered.add(storeUsername);
      if (!unanswered.has(storeUsername)) throw failure;
      const stores = await agentStoresRepository.getStores(userId).catch(() => []);
      const made = stores.find((store) => store.storeUsername === storeUsername && isOwner(store.myRole));
      if (!made) throw failure;
      return made;
    } finally {
      readAgain(storeKeys.lists());
    }
  };
};
