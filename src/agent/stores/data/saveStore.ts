import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { formFromStore, isSameForm, type StoreBody } from '../rules/form/bodies';
import type { AgentStore } from './records';
import { storeProfileRepository } from './StoreProfileRepository';

/**
 * Saves an owner's changes of a store. Where the answer was lost, the store is read to see whether it has them.
 */
export const saveStore = async (userId: string, store: AgentStore, body: StoreBody) => {
  try {
    await storeProfileRepository.updateStore(userId, store.id, body);
  } catch (failure) {
    if (!mayBeCarriedOut(failure)) throw failure;
    const stored = await storeProfileRepository.getStore(userId, store.id).catch(() => undefined);
    if (!stored || !isSameForm(formFromStore(stored), formFromStore({ ...store, ...body }))) throw failure;
  }
};
