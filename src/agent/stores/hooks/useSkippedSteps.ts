/*
 * Puts off a setup step of a store, or takes it up again. The new list lies over the stored one in
 * local state while a single save runs; the save toggles the same step in a newly read list,
 * writes that and puts it into the query cache. Either way the local list is dropped at the end,
 * so the hook shows the store's own list again.
 */
import { useState } from 'react';
import { useAgentUserId } from '@/agent/core/data/hooks';
import { queryClient, readAgain } from '@/core/data/queryClient';
import type { NormalizedError } from '@/core/errors/NormalizedError';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { readAfter } from '@/core/flow/readAfter';
import { readLatest } from '@/core/flow/withLatest';
import { agentStoresRepository } from '../data/AgentStoresRepository';
import type { AgentStore } from '../data/records';
import { storeKeys } from '../data/storeKeys';
import { storeOpsRepository } from '../data/StoreOpsRepository';
import { toggleSkip } from '../rules/setupChecklist';

/**
 * The setup steps that the owner has put off. A change shows at once, and is undone when it could not be saved.
 */
export const useSkippedSteps = ({ id, onboardingSkipped }: AgentStore) => {
  const uid = useAgentUserId().data;
  const runOnce = useOneAtATime();
  const [changed, setChanged] = useState<string[]>();
  const [saving, setSaving] = useState<string>();
  const [failed, setFailed] = useState<{ key: string; skip: boolean; text: string }>();
  const skipped = changed ?? onboardingSkipped;

  const setSkip = (key: string, skip: boolean) =>
    runOnce(async () => {
      if (!uid) return;
      setSaving(key);
      setFailed(undefined);
      setChanged(toggleSkip(skipped, key, skip));
      try {
        // The whole list is written, so the toggle is repeated on the newest one: a step put off
        // elsewhere since this page was read would be lost otherwise.
        const now = await readLatest(() => agentStoresRepository.getStore(uid, id));
        const next = toggleSkip(now?.onboardingSkipped ?? skipped, key, skip);
        await storeOpsRepository.setOnboardingSkipped(uid, id, next);
        // This has to come before `changed` is dropped, or the old list would show until the store
        // is read again. With no cached store the updater returns undefined.
        queryClient.setQueryData<AgentStore>(
          storeKeys.store(id),
          (store) => store && { ...store, onboardingSkipped: next },
        );
        readAgain(storeKeys.store(id));
      } catch (failure) {
        const text = (failure as NormalizedError).message || "Couldn't save that. Try again.";
        setFailed({ key, skip, text });
        readAfter(failure, storeKeys.store(id));
      } finally {
        setChanged(undefined);
        setSaving(undefined);
      }
    });

  // The change may have been saved all the same.
  const error = failed && skipped.includes(failed.key) !== failed.skip ? failed.text : undefined;
  return { skipped, saving, error, setSkip };
};
