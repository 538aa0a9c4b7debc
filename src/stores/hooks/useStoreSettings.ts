/*
 * Keeps an editable copy of a store's public details beside the cached record, and saves it
 * together with a new logo. Arriving records refill the form during render as long as nothing is
 * edited; after an edit they are held off, and the differences are settled when saving. For that,
 * send reads the store once more, merges, uploads and marks the form untouched, while submit turns
 * a failure into one message. A record counts as new by object identity, so `record` has to be the
 * very object from the cache.
 */
import { useState } from 'react';
import { queryClient } from '@/core/data/queryClient';
import type { Id } from '@/core/data/read';
import { failureBody, refusalWords } from '@/core/errors/errorPipeline';
import { useFormBase } from '@/core/flow/formBase';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { undone } from '@/core/flow/undone';
import { readLatest, withLatest } from '@/core/flow/withLatest';
import { logger } from '@/core/logging/logger';
import { openAbove } from '@/core/navigation/navigationRef';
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
} from '../rules/storeSettings';
import { useLogoPick } from './useLogoPick';

interface Entries {
  /** The newest record that the form knows of. */
  record?: Store;
  /**
   * The picked file. It stays on show after a save until the next record comes; isLogoNew alone
   * decides whether it is uploaded.
   */
  logo?: LocalFile;
  isLogoNew: boolean;
  isEdited: boolean;
}

/**
 * Names neither record nor logo: spread over the current entries it keeps both, spread into a
 * fresh object it leaves the logo out.
 */
const UNTOUCHED = { isLogoNew: false, isEdited: false };
const EMPTY = settingsOf();

/** The public details of a store, as its merchant changes them. */
export const useStoreSettings = (storeId: Id) => {
  const screen = useScreen();
  const tellAfterLeaving = useTellAfterLeaving();
  const details = useStoreDetails(storeId);
  const { queryKey } = storeQueries.details(storeId);
  const { base, setBase, isSaving, isSending, save } = useFormBase(queryKey, EMPTY);
  const { mutateAsync } = useUpdateStoreSettings();
  const { form, set, fill, accept, field } = useCheckedForm(EMPTY);
  const [entries, setEntries] = useState<Entries>(UNTOUCHED);
  const [isSaved, setSaved] = useState(false);
  const { record, logo, isLogoNew, isEdited } = entries;

  const handlePickLogo = useLogoPick((picked) =>
    setEntries((current) => ({ ...current, logo: picked, isLogoNew: true, isEdited: true })),
  );

  // The record carries the balance too, and comes anew with each payment: it must not replace what was typed.
  const news = details.data !== record && !isSending ? details.data : undefined;
  if (news && (!record || !isEdited)) {
    // Setting state during render ends only because `record` becomes `news`, so the repeated
    // render finds nothing new. The first record keeps a logo or an edit made before it came; a
    // later one drops the picked logo, and its own store_logo is shown.
    setEntries(record ? { record: news, ...UNTOUCHED } : { ...entries, record: news });
    fill(record ? settingsOf(news) : fillIn(form, news));
    // The base has to move along with the form, or the next merge would take stored values for
    // typed ones. If typing began before the first record came and there is no base, none is set.
    if (base || !isEdited) setBase(settingsOf(news));
  }

  const send = async () => {
    // Without a record nothing is undone: what is empty is left out.
    const read = record && (await readLatest(() => readDetails(storeId)));
    // Merges three versions. With 'Quay 1' in base and store and 'Quay 2' typed, 'Quay 2' stays; a
    // payment email left alone in the form takes the value just read, so a colleague's change is
    // not overwritten.
    const latest = read ? withLatest(form, base, settingsOf(read)) : form;
    const now = read ?? record;
    const params = new FormData();
    const texts = settingsParts(latest, now);
    for (const [member, text] of texts) params.append(`store[${member}]`, text);
    if (logo && isLogoNew) await appendFile(params, 'store[logo]', logo);
    // Tells from a record of the store whether this save took effect. A picked file cannot be
    // compared with a stored logo, so a new logo counts as saved once store_logo differs from the
    // one before.
    const isMade = (store: Store) =>
      hasSettings(store, texts, now) && !(isLogoNew && store.store_logo === now?.store_logo);
    await mutateAsync({ params, storeId, texts, isMade });
    // Until the saved record has been read, the cache holds what was sent, which is no newer record.
    const sent = record && queryClient.getQueryData(queryKey);
    setEntries((current) => ({ ...current, record: sent, ...UNTOUCHED }));
    // Shows the merged values, not just the typed ones, so a colleague's changes appear even if
    // the store cannot be read again.
    fill(latest);
    setSaved(true);
    return latest;
  };

  const submit = async () => {
    try {
      await save(send);
    } catch (failure) {
      logger.error('Error updating store settings:', failure);
      haptics.medium();
      // The error text in the answer goes first if it is a filled string, then refusalWords; the
      // fixed sentence is used only when that gives null or undefined.
      const told = failureBody(failure)?.error;
      const message = typeof told === 'string' && told ? told : refusalWords(failure);
      const reason = message ?? 'Failed to update store settings. Please try again.';
      const outcome = undone(failure, {
        title: 'Store Settings Not Saved',
        reason,
        place: 'the settings of your store',
        view: () => openAbove('StoreSettings', { storeId }),
      });
      // The alert is the fallback for when tellAfterLeaving has not told the failure, so it is
      // told once.
      if (!tellAfterLeaving(...outcome)) screen.showAlert('Upload Error', reason);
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
    isSending,
    isSaved,
    closeSuccess: () => setSaved(false),
    update: (name: SettingsField, text: string) => {
      // Holds off new records from the first letter on. Typing the old text back does not lift
      // this; a completed save does.
      setEntries((current) => ({ ...current, isEdited: true }));
      set(name, text);
    },
    handlePickLogo,
    handleUpdateSettings: () => {
      if (accept(settingsMistakes(form))) void submit();
    },
  };
};
