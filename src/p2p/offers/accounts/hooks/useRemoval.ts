import { useState } from 'react';
import type { Id } from '@/core/data/read';
import { refusalWords } from '@/core/errors/errorPipeline';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { hasNotLeft, isPendingFailure, notDone } from '@/core/flow/pendingFailure';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { undone } from '@/core/flow/undone';
import { useScreen } from '@/core/navigation/useScreen';
import { HOLD_AFTER_WAIT_MS, holdTapsBriefly } from '@/platform/heldTaps';

const UNANSWERED = 'This is taking longer than usual. Look at the list again before you try once more.';

interface RemovalOptions {
  remove: (id: Id) => Promise<unknown>;
  /** Reads the list again after an entry was removed. */
  reload: () => Promise<{ data?: { id: Id }[] }>;
  /** The title of the alert when an entry could not be removed. */
  failureTitle: string;
  /** The list, for somebody who has left it. */
  place: string;
  view: () => void;
}

/**
 * Removes entries of a list, one at a time. The row of an entry is busy until the list has been read without
 * it.
 */
export const useRemoval = ({ remove, reload, failureTitle, place, view }: RemovalOptions) => {
  const { showAlert } = useScreen();
  const tellAfterLeaving = useTellAfterLeaving();
  const runOnce = useOneAtATime();
  const [removedId, setRemovedId] = useState<Id>();
  const handleDelete = (id: Id) =>
    void runOnce(async () => {
      setRemovedId(id);
      const failure = await remove(id).then(
        () => undefined,
        (thrown: unknown) => thrown,
      );
      // Without a connection the reads would keep its person waiting for nothing.
      const { data } = hasNotLeft(failure) ? {} : await reload();
      // The list moves up, and the next entry comes under the finger of whoever has waited.
      holdTapsBriefly(HOLD_AFTER_WAIT_MS);
      setRemovedId(undefined);
      // Where only the answer was lost, the list no longer has the entry.
      if (!failure || data?.every((entry) => entry.id !== id)) return;
      const reason = refusalWords(failure) ?? 'Something went wrong, please try again later';
      const isUnknown = isPendingFailure(failure);
      const outcome = isUnknown ? failure : notDone(reason);
      // Others may still pay there.
      if (tellAfterLeaving(...undone(outcome, { title: failureTitle, reason, place, view }))) return;
      if (isUnknown) showAlert('Processing', UNANSWERED);
      else showAlert(failureTitle, reason);
    });
  return { removedId, handleDelete };
};
