import { useRef, useState } from 'react';

/** Runs one thing at a time for each record, and tells which records are busy. Others need not wait for them. */
export const useOneForEach = <Id>() => {
  // State comes a frame too late to stop a double tap.
  const running = useRef<readonly Id[]>([]);
  const [busy, setBusy] = useState<readonly Id[]>([]);
  const note = (ids: readonly Id[]) => {
    running.current = ids;
    setBusy(ids);
  };
  const runOnce = async (id: Id, run: () => Promise<unknown>) => {
    if (running.current.includes(id)) return;
    note([...running.current, id]);
    await run().finally(() => note(running.current.filter((other) => other !== id)));
  };
  return { isBusy: (id: Id | undefined) => id !== undefined && busy.includes(id), runOnce };
};
