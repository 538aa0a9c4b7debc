import { useState } from 'react';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useScreen } from '@/core/navigation/useScreen';
import type { Id } from '../../../data/readers';

interface RemovalOptions {
  remove: (id: Id) => Promise<unknown>;
  /** Reads the list again after an entry was removed. */
  reload: () => Promise<unknown>;
  /** The title of the alert when an entry could not be removed. */
  failureTitle: string;
}

/**
 * Removes entries of a list, one at a time. The row of an entry is busy until the list has been read without
 * it.
 */
export const useRemoval = ({ remove, reload, failureTitle }: RemovalOptions) => {
  const { showAlert } = useScreen();
  const runOnce = useOneAtATime();
  const [removedId, setRemovedId] = useState<Id>();
  const handleDelete = (id: Id) =>
    void runOnce(async () => {
      setRemovedId(id);
      try {
        await remove(id);
      } catch {
        showAlert(failureTitle, 'Something went wrong, please try again later');
      }
      await reload();
      setRemovedId(undefined);
    });
  return { removedId, handleDelete };
};
