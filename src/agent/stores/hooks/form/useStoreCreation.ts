import { useState } from 'react';
import { readAgain } from '@/core/data/queryClient';
import type { NormalizedError } from '@/core/errors/NormalizedError';
import { addOnce } from '@/core/flow/addOnce';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { agentStoresRepository } from '../../data/AgentStoresRepository';
import type { AgentStore } from '../../data/records';
import { storeKeys } from '../../data/storeKeys';
import { storeProfileRepository } from '../../data/StoreProfileRepository';
import { createStoreBody, createStoreError } from '../../rules/form/bodies';
import { STILL_LOOKING } from '../../rules/storeErrors';
import { isOwner } from '../../rules/storeRules';
import { askForHandlesAgain } from './useHandleCheck';
import { useStoreForm } from './useStoreForm';

export const STORE_STEPS = ['Basics', 'Business', 'Finish up'];
const LAST = STORE_STEPS.length - 1;

/** A new store, from its name to the answer of the back end. */
export const useStoreCreation = (onCreated: (store: Pick<AgentStore, 'id' | 'name'>) => void) => {
  const state = useStoreForm();
  const runOnce = useOneAtATime();
  const [place, setPlace] = useState({ index: 0, forward: true });
  const [isBusy, setBusy] = useState(false);
  const { form, userId } = state;
  const { index } = place;

  const goTo = (next: number) => setPlace({ index: next, forward: next > index });

  const next = () =>
    runOnce(async () => {
      if (!state.check(index + 1)) return;
      if (index === 0) {
        setBusy(true);
        const isFree = await state.confirmHandle();
        setBusy(false);
        if (!isFree) return;
      }
      goTo(index + 1);
    });

  const create = () =>
    runOnce(async () => {
      const unfinished = [1, 2].find((step) => !state.check(step));
      if (unfinished) {
        goTo(unfinished - 1);
        return;
      }
      if (!userId) return;
      setBusy(true);
      try {
        const body = createStoreBody(form);
        const { storeUsername } = body;
        const store = await addOnce<AgentStore, Pick<AgentStore, 'id' | 'name'>>({
          list: { queryKey: storeKeys.list(userId), queryFn: () => agentStoresRepository.getStores(userId) },
          asked: { storeUsername },
          isAskedFor: (row) => row.storeUsername === storeUsername && isOwner(row.myRole),
          isWantedOnce: true,
          send: () => storeProfileRepository.createStore(userId, body),
          onSearch: () => state.setFormError(STILL_LOOKING),
        });
        onCreated(store);
      } catch (failure) {
        state.setFormError(createStoreError(failure as NormalizedError));
        askForHandlesAgain();
      }
      readAgain(storeKeys.lists());
      setBusy(false);
    });

  return {
    state,
    ...place,
    isLast: index === LAST,
    isBusy,
    hasTyped: Boolean(form.name || form.handle || form.productDescription || form.businessName),
    goTo,
    next,
    create,
  };
};
