/*
 * Takes a new store from its first field to the back end's answer, in three steps. The fields,
 * their problems and the summary line live in the shared form state, while this hook keeps the
 * place in the steps and whether it is busy. `next` checks the current step before it moves on,
 * and `create` checks the first two again before it sends; both go through the same `runOnce`. The
 * place counts from 0 but the checks count from 1, so one is added or taken off wherever they
 * meet.
 */
import { useState } from 'react';
import { readAgain } from '@/core/data/queryClient';
import type { NormalizedError } from '@/core/errors/NormalizedError';
import { useAddition } from '@/core/flow/addition';
import { addOnce } from '@/core/flow/addOnce';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { navigationRef } from '@/core/navigation/navigationRef';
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
/**
 * Three steps make this 2, the index at which `isLast` turns true.
 */
const LAST = STORE_STEPS.length - 1;

const WAYS_ON = [
  { text: 'View stores', onPress: () => navigationRef.navigate('AgentStores') },
  { text: 'OK' },
];

/** A new store, from its name to the answer of the back end. */
export const useStoreCreation = (onCreated: (store: Pick<AgentStore, 'id' | 'name'>) => void) => {
  const state = useStoreForm();
  const runOnce = useOneAtATime();
  const tellAfterLeaving = useTellAfterLeaving();
  const { mutateAsync, isPending } = useAddition({
    mutationKey: [...storeKeys.lists(), 'new'],
    mutationFn: ({ user, body }: { user: string; body: ReturnType<typeof createStoreBody> }) =>
      addOnce<AgentStore, Pick<AgentStore, 'id' | 'name'>>({
        list: { queryKey: storeKeys.list(user), queryFn: () => agentStoresRepository.getStores(user) },
        asked: { storeUsername: body.storeUsername },
        // The handle alone is not enough: a row with the same handle in which the user has another
        // role is not taken for the new store.
        isAskedFor: (row) => row.storeUsername === body.storeUsername && isOwner(row.myRole),
        isWantedOnce: true,
        send: () => storeProfileRepository.createStore(user, body),
        // Stands in the summary while the list is searched; when that ends in a failure, `create`
        // puts the reason in its place.
        onSearch: () => state.setFormError(STILL_LOOKING),
      }),
  });
  const [place, setPlace] = useState({ index: 0, forward: true });
  const [isBusy, setBusy] = useState(false);
  const { form, userId } = state;
  const { index } = place;

  // The direction comes from the index of this render: from 0 to 1 is forward, from 2 to 0 is not.
  const goTo = (next: number) => setPlace({ index: next, forward: next > index });

  const next = () =>
    runOnce(async () => {
      if (!state.check(index + 1)) return;
      // The handle is confirmed on leaving the first step. The answer is also false when the
      // handle was changed while it was being asked for; then nothing is marked and the user stays
      // here.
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
      // `find` stops at the first step that fails, so its problems are the last ones marked. If
      // step 2 fails, the user is led to index 1. As steps count from 1, a step that was found is
      // never mistaken for none.
      const unfinished = [1, 2].find((step) => !state.check(step));
      if (unfinished) {
        goTo(unfinished - 1);
        return;
      }
      if (!userId) return;
      setBusy(true);
      try {
        const store = await mutateAsync({ user: userId, body: createStoreBody(form) });
        // Who has come back to an empty form would fill it in again.
        tellAfterLeaving('Store created', `${form.name} is ready.`, WAYS_ON);
        onCreated(store);
      } catch (failure) {
        const why = createStoreError(failure as NormalizedError);
        state.setFormError(why);
        tellAfterLeaving(`Check your new store ${form.name}`, why, WAYS_ON);
        askForHandlesAgain();
      }
      // Runs after a failure too, because a request without an answer may still have made the
      // store.
      readAgain(storeKeys.lists());
      setBusy(false);
    });

  return {
    state,
    ...place,
    isLast: index === LAST,
    isBusy: isBusy || (index === LAST && isPending),
    hasTyped: Boolean(form.name || form.handle || form.productDescription || form.businessName),
    goTo,
    next,
    create,
  };
};
