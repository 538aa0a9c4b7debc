import { queryClient } from '@/core/data/queryClient';
import { isNoAnswer } from '@/core/data/read';
import { isPendingFailure } from '@/core/flow/pendingFailure';
import { storeQueries } from './storeQueries';
import type { Store, StoreApplication } from './storeRecords';

const mayBeThere = (failure: unknown) => {
  const { status = 0 } = failure as { status?: number };
  return isPendingFailure(failure) || isNoAnswer(failure) || status >= 500;
};

const findStore = async ({ store_username, name }: StoreApplication): Promise<Store | undefined> => {
  const stores = await queryClient.fetchQuery({ ...storeQueries.list(), retry: false });
  return stores.find((store) => store.store_username === store_username && store.name === name);
};

/**
 * Creates stores, each of them once. Where the answer was lost, the store may be there all the same: it is looked
 * for at once, and again before another try.
 */
export const createStoreMaker = () => {
  const unanswered = new Set<string>();

  return async (
    application: StoreApplication,
    create: (application: StoreApplication) => Promise<Store>,
  ): Promise<Store> => {
    const { store_username: username } = application;
    const made = unanswered.has(username) ? await findStore(application) : undefined;
    if (made) return made;
    try {
      return await create(application);
    } catch (failure) {
      if (!mayBeThere(failure)) throw failure;
      unanswered.add(username);
      const found = await findStore(application).catch(() => undefined);
      if (!found) throw failure;
      return found;
    }
  };
};
