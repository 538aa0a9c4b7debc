/*
 * Reads a store's Pay Buttons and offers saving, switching on or off, and removing them. Each of
 * these goes through `run` under the button's id, or 'new' for one that has none yet, and `run`
 * supplies the shared `working`, `error` and `isUnanswered`. Creation relies on `addOnce` to
 * recognize the new row, while the other actions give `run` a `find` that tells from the list
 * whether the change is there. Edits and switches are also written into the cached list once the
 * server has answered.
 */
import { queryClient } from '@/core/data/queryClient';
import type { NormalizedError } from '@/core/errors/NormalizedError';
import { addOnce } from '@/core/flow/addOnce';
import { isPendingFailure } from '@/core/flow/pendingFailure';
import { useStoreIntegrations } from '../data/hooks';
import type { StoreIntegration } from '../data/records';
import { storeKeys } from '../data/storeKeys';
import { storeOpsRepository } from '../data/StoreOpsRepository';
import { hasEdit, isMadeFrom } from '../rules/payLinks';
import { STILL_LOOKING } from '../rules/storeErrors';
import { succeeded, useRunner } from './useRunner';

/**
 * One shared array, so `integrations` stays the same reference between renders while there is no
 * data; a new `[]` each time would look like a change to hooks that depend on it.
 */
const NONE: never[] = [];

const NOT_SAVED = 'Check your Pay Button';

const MAY_BE_SAVED =
  'We got no answer, so this Pay Button may have been saved. Check your Pay Buttons before you try again.';

/**
 * The pending case comes first, as nothing is known about its outcome. Status 409 gets its own
 * text, and other failures show their message or a general one.
 */
const whyNotSaved = (failure: NormalizedError) => {
  if (isPendingFailure(failure)) return MAY_BE_SAVED;
  return failure.status === 409
    ? 'This store is inactive. Turn it back on before adding Pay Buttons.'
    : failure.message || "Couldn't save this Pay Button. Try again.";
};

/** The Pay Buttons of a store and its links to web shops, and what can be done with them. */
export const usePayButtons = (storeId: string, options?: { staleTime: number }) => {
  const queryKey = storeKeys.integrations(storeId);
  const query = useStoreIntegrations(storeId, options);
  const userId = query.userId ?? '';
  const read = () => storeOpsRepository.getIntegrations(userId, storeId);
  const { run, working, error, setError, isUnanswered } = useRunner({
    storeId,
    page: 'AgentStorePayLinks',
    list: queryKey,
    readList: read,
    changes: [storeKeys.store(storeId), storeKeys.lists()],
  });

  const create = (body: Partial<StoreIntegration>) =>
    run('new', {
      send: () =>
        addOnce({
          list: { queryKey, queryFn: read },
          asked: body,
          // An inactive row with the same fields doesn't count, so a button that was switched off
          // earlier isn't taken for the one just asked for.
          isAskedFor: (row) => row.status !== 'inactive' && isMadeFrom(body, row),
          isWantedOnce: true,
          send: () => storeOpsRepository.createIntegration(userId, storeId, body),
          isRowAnswered: true,
          onSearch: () => setError(STILL_LOOKING),
        }),
      failed: NOT_SAVED,
      classify: whyNotSaved,
    });

  /** Changes a button, and shows it so before the list has been read again. */
  const change = async (id: string, fields: Partial<StoreIntegration>) => {
    // Awaited before the cache is touched, so a refused change leaves the shown list as it was.
    const changed = await storeOpsRepository.updateIntegration(userId, storeId, id, fields);
    // Merges just the sent fields into the matching row: switching off changes `status` and keeps
    // the rest. If no list is cached, the updater gives undefined and nothing is written.
    queryClient.setQueryData<StoreIntegration[]>(queryKey, (rows) =>
      rows?.map((row) => (row.id === id ? { ...row, ...fields } : row)),
    );
    return changed;
  };

  return {
    ...query,
    /** Reads them as they are now, for what is sent next. */
    read,
    integrations: query.data ?? NONE,
    working,
    actionError: error,
    setActionError: setError,
    isUnanswered,
    /** Gives the saved button; nothing when the change was refused. */
    save: (integrationId: string | undefined, body: Partial<StoreIntegration>) =>
      integrationId
        ? run(integrationId, {
            send: () => change(integrationId, body),
            // The id alone proves nothing here, since the row existed before the edit; `hasEdit`
            // must also find the sent fields in it.
            find: (rows) => rows.find((row) => row.id === integrationId && hasEdit(body, row)),
            failed: NOT_SAVED,
            classify: whyNotSaved,
          })
        : create(body),
    setActive: ({ id }: StoreIntegration, on: boolean) => {
      const status = on ? 'active' : 'inactive';
      return run(id, {
        send: () => change(id, { status }),
        // The row counts as switched only if it already has the wanted status.
        find: (rows) => rows.find((row) => row.id === id && row.status === status),
        failed: `Pay Button not switched ${on ? 'on' : 'off'}`,
      });
    },
    remove: ({ id }: StoreIntegration) =>
      run(id, {
        send: () => storeOpsRepository.deleteIntegration(userId, storeId, id).then(succeeded),
        // Removal shows as absence, so this gives a boolean instead of a row. An empty list gives
        // true: the last button is gone as well.
        find: (rows) => rows.every((row) => row.id !== id),
        failed: 'Pay Button not removed',
      }),
  };
};
