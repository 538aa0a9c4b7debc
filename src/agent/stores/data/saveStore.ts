import { sendOnce } from '@/core/flow/sendOnce';
import { formFromStore, isSameForm, type StoreBody } from '../rules/form/bodies';
import type { AgentStore } from './records';
import { storeProfileRepository } from './StoreProfileRepository';

interface StoreChange {
  userId: string;
  store: AgentStore;
  body: StoreBody;
  /** Called when nobody has answered: from then on the store is read to see whether it has the changes. */
  onSearch: () => void;
}

/** Saves an owner's changes of a store. */
export const saveStore = ({ userId, store, body, onSearch }: StoreChange) => {
  const changed = formFromStore({ ...store, ...body });
  return sendOnce({
    send: async () => {
      await storeProfileRepository.updateStore(userId, store.id, body);
      return true;
    },
    find: async () =>
      isSameForm(formFromStore(await storeProfileRepository.getStore(userId, store.id)), changed),
    onSearch,
  });
};
