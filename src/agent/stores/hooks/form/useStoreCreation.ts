import { useState } from 'react';
import type { NormalizedError } from '@/core/errors/NormalizedError';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { createStoreMaker } from '../../data/createStore';
import type { AgentStore } from '../../data/records';
import { createStoreBody, createStoreError } from '../../rules/form/bodies';
import { askForHandlesAgain } from './useHandleCheck';
import { useStoreForm } from './useStoreForm';

export const STORE_STEPS = ['Basics', 'Business', 'Finish up'];
const LAST = STORE_STEPS.length - 1;

/** A new store, from its name to the answer of the back end. */
export const useStoreCreation = (onCreated: (store: Pick<AgentStore, 'id' | 'name'>) => void) => {
  const state = useStoreForm();
  const runOnce = useOneAtATime();
  const [createStore] = useState(createStoreMaker);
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
        onCreated(await createStore(userId, createStoreBody(form)));
      } catch (failure) {
        state.setFormError(createStoreError(failure as NormalizedError));
        askForHandlesAgain();
      }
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
