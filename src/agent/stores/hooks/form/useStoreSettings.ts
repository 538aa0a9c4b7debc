import { skipToken, useQuery } from '@tanstack/react-query';
import { useEffect, useRef, useState } from 'react';
import { useAgentUserId } from '@/agent/core/data/hooks';
import { queryClient, readAgain } from '@/core/data/queryClient';
import type { NormalizedError } from '@/core/errors/NormalizedError';
import { useFormBase } from '@/core/flow/formBase';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { readLatest } from '@/core/flow/withLatest';
import type { AgentStore, RestoredStore } from '../../data/records';
import { saveStore } from '../../data/saveStore';
import { storeKeys } from '../../data/storeKeys';
import { storeProfileRepository } from '../../data/StoreProfileRepository';
import {
  deactivateStoreError,
  formFromStore,
  isSameAddress,
  isSameForm,
  reactivateStoreError,
  saveStoreError,
  updateStoreBody,
} from '../../rules/form/bodies';
import { latestStoreForm } from '../../rules/form/storeForm';
import { STILL_LOOKING } from '../../rules/storeErrors';
import { isInactive } from '../../rules/storeRules';
import { undoneInStore } from '../../rules/undoneInStore';
import { succeeded, useRunner } from '../useRunner';
import { askForHandlesAgain } from './useHandleCheck';
import { useStoreForm } from './useStoreForm';

const SAVED_FOR_MS = 2500;

const profileKey = (storeId: string) => [...storeKeys.store(storeId), 'profile'];

/** The store as it is now. A form filled from an older record would undo what was changed since. */
export const useStoreProfile = (storeId: string) => {
  const { data: userId } = useAgentUserId();
  return useQuery({
    queryKey: profileKey(storeId),
    queryFn: userId ? () => storeProfileRepository.getStore(userId, storeId) : skipToken,
    gcTime: 0,
    // The form compares with it: what somebody else changed meanwhile would count as undone in the form.
    refetchOnWindowFocus: false,
  });
};

const refresh = (storeId: string) => readAgain(storeKeys.store(storeId), storeKeys.lists());

export type SettingsTab = 'basics' | 'business' | 'more';

const CHECKED: [step: number, tab: SettingsTab][] = [
  [1, 'basics'],
  [2, 'business'],
];

/** What the owner changes of a store, whose record was read at `readAt`. */
export const useStoreSettings = (store: AgentStore, readAt: number) => {
  const baseline = formFromStore(store);
  const { base, setBase, isSaving, save } = useFormBase(storeKeys.store(store.id), baseline);
  const state = useStoreForm({ initial: baseline, storeId: store.id, ownHandle: store.storeUsername });
  const tellAfterLeaving = useTellAfterLeaving();
  const tellNotSaved = (reason: string, failure?: unknown) =>
    tellAfterLeaving(
      ...undoneInStore(failure, {
        page: 'AgentStoreSettings',
        storeId: store.id,
        title: `${store.name}: settings not saved`,
        reason,
      }),
    );
  const [tab, setTab] = useState<SettingsTab>('basics');
  const [wasSaved, setWasSaved] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  const { form, userId } = state;
  const isDirty = !isSameForm(form, baseline);
  const isUploading = state.logo.isBusy;

  /** When the record had been read that was there as a save failed. */
  const [failedOn, setFailedOn] = useState<number>();
  // What was sent without an answer may have arrived all the same: a newer record tells.
  if (failedOn !== undefined && !isDirty && (base || readAt !== failedOn)) {
    setFailedOn(undefined);
    setBase(baseline);
    state.setFormError();
  }

  const send = async () => {
    if (!(await state.confirmHandle())) {
      setTab('basics');
      tellNotSaved('Its handle could not be confirmed. Please make your changes again.');
      return undefined;
    }
    if (!userId) return undefined;
    const read = await readLatest(() => storeProfileRepository.getStore(userId, store.id));
    const now = read ?? store;
    const stored = formFromStore(now);
    const latest = read ? latestStoreForm(form, base, stored) : form;
    // After a save without an answer, a handle that was put back may no longer be the store's.
    const known = read || base ? now : { ...now, storeUsername: undefined };
    const body = updateStoreBody(latest, known, !isSameAddress(latest, stored));
    await saveStore({ userId, store: now, body, onSearch: () => state.setFormError(STILL_LOOKING) });
    state.setFormError();
    state.follow(form, latest);
    // Shown at once; what the back end has made of it follows. A read of before the save would undo it.
    await queryClient.cancelQueries({ queryKey: profileKey(store.id) });
    queryClient.setQueryData<AgentStore>(profileKey(store.id), (current) => current && { ...now, ...body });
    refresh(store.id);
    setWasSaved(true);
    clearTimeout(timer.current);
    timer.current = setTimeout(() => setWasSaved(false), SAVED_FOR_MS);
    return latest;
  };

  const submit = async () => {
    setWasSaved(false);
    const unfinished = CHECKED.find(([step]) => !state.check(step));
    if (unfinished) {
      setTab(unfinished[1]);
      return;
    }
    try {
      await save(send);
    } catch (failure) {
      const why = saveStoreError(failure as NormalizedError);
      state.setFormError(why);
      tellNotSaved(why, failure);
      setFailedOn(queryClient.getQueryState(profileKey(store.id))?.dataUpdatedAt);
      askForHandlesAgain();
      refresh(store.id);
    }
  };

  return {
    state,
    tab,
    setTab,
    hasContactName: baseline.contactName !== '',
    isSaving,
    isUploading,
    canSave: (isDirty || !base) && !isUploading,
    isSaved: wasSaved && !isDirty && !isUploading,
    save: submit,
  };
};

/** Switches a store off, and on again. Each resolves to nothing when it was refused. */
export const useStoreSwitch = (storeId: string) => {
  const userId = useAgentUserId().data ?? '';
  const { run, working, error } = useRunner({
    storeId,
    page: 'AgentStoreSettings',
    list: storeKeys.store(storeId),
    readList: async () => [await storeProfileRepository.getStore(userId, storeId)],
    // The Pay Buttons go off and on with their store.
    changes: [storeKeys.lists(), storeKeys.integrations(storeId), storeKeys.setupCounts(storeId)],
  });
  return {
    isBusy: Boolean(working),
    error,
    deactivate: () =>
      run('off', {
        send: () => storeProfileRepository.deactivate(userId, storeId).then(succeeded),
        find: ([store]) => isInactive(store),
        failed: 'Store not deactivated',
        classify: deactivateStoreError,
      }),
    reactivate: () =>
      run<RestoredStore>('on', {
        send: () => storeProfileRepository.restore(userId, storeId),
        find: ([store]) => (isInactive(store) ? undefined : {}),
        failed: 'Store not reactivated',
        classify: reactivateStoreError,
      }),
  };
};
