import { queryClient } from '@/core/data/queryClient';
import { NormalizedError } from '@/core/errors/NormalizedError';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { storeQueries } from './storeQueries';
import type { Id, Store, StoreApplication } from './storeRecords';

const isSame = (one: StoreApplication, other: StoreApplication) =>
  JSON.stringify(one) === JSON.stringify(other);

const storeList = { ...storeQueries.list(), retry: false };

interface CreatedStore {
  /** Whether the store may come from an earlier try, without what the merchant has changed since. */
  mayBeOutdated: boolean;
}

/**
 * Creates stores, each of them once. Where the answer was lost the store may exist all the same: the
 * merchant's stores are searched for it at once, and again before another try.
 */
export const createStoreMaker = () => {
  /** The ids of the stores from before the first try; undefined where they could not be read. */
  let earlier: Id[] | undefined;
  let unanswered: StoreApplication[] = [];

  const isMade = ({ id, store_username, name }: Store) =>
    earlier?.includes(id) === false &&
    // The server may have cut off the blanks that keyboards leave behind a name.
    unanswered.some((sent) => sent.store_username === store_username && sent.name.trim() === name?.trim());

  const findMade = async (application: StoreApplication): Promise<CreatedStore | undefined> => {
    if (unanswered.length === 0) return undefined;
    const stores = await queryClient.fetchQuery(storeList);
    if (!stores.some(isMade)) return undefined;
    return { mayBeOutdated: !unanswered.every((sent) => isSame(sent, application)) };
  };

  return async (
    application: StoreApplication,
    create: (application: StoreApplication) => Promise<Store>,
  ): Promise<CreatedStore> => {
    const made = await findMade(application);
    if (made) return made;
    earlier ??= await queryClient.ensureQueryData(storeList).then(
      (stores) => stores.map(({ id }) => id),
      () => undefined,
    );
    try {
      const { id } = await create(application);
      if (!id) throw new NormalizedError({ code: 'STORE_EXISTS', message: 'Store already exists' });
      return { mayBeOutdated: false };
    } catch (failure) {
      if (mayBeCarriedOut(failure)) unanswered = [...unanswered, application];
      const found = await findMade(application).catch(() => undefined);
      if (!found) throw failure;
      return found;
    }
  };
};
