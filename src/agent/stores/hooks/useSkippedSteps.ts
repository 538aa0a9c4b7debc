import { useState } from 'react';
import { useAgentUserId } from '@/agent/core/data/hooks';
import { readAgain } from '@/core/data/queryClient';
import type { NormalizedError } from '@/core/errors/NormalizedError';
import { useOneAtATime } from '@/core/flow/oneAtATime';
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
  const [error, setError] = useState<string>();
  const skipped = changed ?? onboardingSkipped;

  const setSkip = (key: string, skip: boolean) =>
    runOnce(async () => {
      if (!uid) return;
      const next = toggleSkip(skipped, key, skip);
      setSaving(key);
      setError(undefined);
      setChanged(next);
      try {
        await storeOpsRepository.setOnboardingSkipped(uid, id, next);
        readAgain(storeKeys.store(id));
      } catch (failure) {
        setChanged(skipped);
        setError((failure as NormalizedError).message || "Couldn't save that. Try again.");
      } finally {
        setSaving(undefined);
      }
    });

  return { skipped, saving, error, setSkip };
};
