import { useState } from 'react';
import { queryClient } from '@/core/data/queryClient';
import type { Id } from '@/core/data/read';
import { failureBody, refusalWords } from '@/core/errors/errorPipeline';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { undone } from '@/core/flow/undone';
import { useReadLatest, withLatest } from '@/core/flow/withLatest';
import { logger } from '@/core/logging/logger';
import { useScreen } from '@/core/navigation/useScreen';
import type { LocalFile } from '@/platform/filePicker';
import { appendFile } from '@/platform/forms';
import { haptics } from '@/platform/haptics';
import { useCheckedForm } from '@/ui/useCheckedForm';
import { useStoreDetails } from '../data/storeHooks';
import { useUpdateStoreSettings } from '../data/storeMutationHooks';
import { readDetails } from '../data/storeMutations';
import { storeQueries } from '../data/storeQueries';
import type { Store } from '../data/storeRecords';
import {
  fillIn,
  hasSettings,
  settingsMistakes,
  settingsOf,
  settingsParts,
  type SettingsField,
  type StoreSettingsForm,
} from '../rules/storeSettings';
import { openAbove } from './openAbove';
import { useLogoPick } from './useLogoPick';

interface Entries {
  /** The newest record that the form knows of. */
  record?: Store;
  /** What the form held before any change that is not saved yet. */
  start: StoreSettingsForm;
  logo?: LocalFile;
  isLogoNew: boolean;
  isEdited: boolean;
}

const UNTOUCHED = { isLogoNew: false, isEdited: false };
const EMPTY = settingsOf();

const entriesFrom = (record: Store) => ({ record, start: settingsOf(record) });

/** The public details of a store, as its merchant changes them. */
export const useStoreSettings = (storeId: Id) => {
  const screen = useScreen();
  const tellAfterLeaving = useTellAfterLeaving();
  const runOnce = useOneAtATime();
  const details = useStoreDetails(storeId);
  const { mutateAsync } = useUpdateStoreSettings();
  const { readLatest, noteLost } = useReadLatest();
  const { form, set, fill, accept, field } = useCheckedForm(EMPTY);
  const [entries, setEntries] = useState<Entries>({ start: EMPTY, ...UNTOUCHED });
  const [isSaving, setSaving] = useState(false);
  const [isSaved, setSaved] = useState(false);
  const { record, start, logo, isLogoNew, isEdited } = entries;

  const handlePickLogo = useLogoPick((picked) =>
    setEntries((current) => ({ ...current, logo: picked, isLogoNew: true, isEdited: true })),
  );

  // The record carries the balance too, and comes anew with each payment: it must not replace what was typed.
  const news = details.data !== record && !isSaving ? details.data : undefined;
  if (news && !record) {
    setEntries({ ...entries, ...entriesFrom(news) });
    fill(fillIn(form, news));
  } else if (news && !isEdited) {
    setEntries({ ...entriesFrom(news), ...UNTOUCHED });
    fill(settingsOf(news));
  }

  const save = async () => {
    setSaving(true);
    try {
      // Without a record nothing is undone: what is empty is left out.
      const read = record && (await readLatest(() => readDetails(storeId)));
      const latest = read ? withLatest(form, start, settingsOf(read)) : form;
      const now = read ?? record;
      const params = new FormData();
      const texts = settingsParts(latest, now);
      for (const [member, text] of texts) params.append(`store[${member}]`, text);
      if (logo && isLogoNew) await appendFile(params, 'store[logo]', logo);
      const isMade = (store: Store) =>
        hasSettings(store, texts, now) && !(isLogoNew && store.store_logo === now?.store_logo);
      await mutateAsync({ params, storeId, isMade });
      // Until the saved record has been read, the cache holds the old one, which is no newer record.
      const old = record && queryClient.getQueryData(storeQueries.details(storeId).queryKey);
      setEntries((current) => ({ ...current, record: old, start: latest, ...UNTOUCHED }));
      fill(latest);
      noteLost(false);
      setSaved(true);
    } catch (failure) {
      if (mayBeCarriedOut(failure)) noteLost();
      logger.error('Error updating store settings:', failure);
      haptics.medium();
      const told = failureBody(failure)?.error;
      const message = typeof told === 'string' && told ? told : refusalWords(failure);
      const reason = message ?? 'Failed to update store settings. Please try again.';
      const outcome = undone(failure, {
        title: 'Store Settings Not Saved',
        reason,
        place: 'the settings of your store',
        view: () => openAbove('StoreSettings', { storeId }),
      });
      if (!tellAfterLeaving(...outcome)) screen.showAlert('Upload Error', reason);
    } finally {
      setSaving(false);
    }
  };

  return {
    form,
    field,
    logoUri: logo?.uri ?? record?.store_logo,
    isLoading: details.isLoading && !details.isFetchedAfterMount,
    /** Whether the stored details could not be read; the form works without them. */
    isIncomplete: details.isFetchedAfterMount && !record,
    loadAgain: () => void details.refetch(),
    isSaving,
    isSaved,
    closeSuccess: () => setSaved(false),
    update: (name: SettingsField, text: string) => {
      setEntries((current) => ({ ...current, isEdited: true }));
      set(name, text);
    },
    handlePickLogo,
    handleUpdateSettings: () => {
      if (accept(settingsMistakes(form))) void runOnce(save);
    },
  };
};
