import { useRef } from 'react';
import type { NormalizedError } from '@/core/errors/NormalizedError';
import { useStoreIntegrations } from '../data/hooks';
import type { StoreIntegration } from '../data/records';
import { storeKeys } from '../data/storeKeys';
import { storeOpsRepository } from '../data/StoreOpsRepository';
import { isMadeFrom } from '../rules/payLinks';
import { carriedOut, useRunner } from './useRunner';

const NONE: never[] = [];

const whyNotSaved = ({ status, message }: NormalizedError) =>
  status === 409
    ? 'This store is inactive. Turn it back on before adding Pay Buttons.'
    : message || "Couldn't save this Pay Button. Try again.";

/** The Pay Buttons of a store and its links to web shops, and what can be done with them. */
export const usePayButtons = (storeId: string, options?: { staleTime: number }) => {
  const query = useStoreIntegrations(storeId, options);
  const userId = query.userId ?? '';
  const { run, working, error, setError } = useRunner({
    readList: () => storeOpsRepository.getIntegrations(userId, storeId),
    changes: [storeKeys.integrations(storeId), storeKeys.store(storeId), storeKeys.lists()],
  });
  const integrations = query.data ?? NONE;
  /** The buttons that the store had before the first try to make this one. */
  const earlier = useRef<StoreIntegration[]>(undefined);

  const create = (body: Partial<StoreIntegration>) => {
    const known = (earlier.current ??= integrations).map(({ id }) => id);
    return run('new', {
      send: () => storeOpsRepository.createIntegration(userId, storeId, body),
      find: (rows) => rows.find((row) => !known.includes(row.id) && isMadeFrom(body, row)),
      classify: whyNotSaved,
    });
  };

  return {
    ...query,
    integrations,
    working,
    actionError: error,
    setActionError: setError,
    /** Gives the saved button; nothing when the change was refused. */
    save: (integrationId: string | undefined, body: Partial<StoreIntegration>) =>
      integrationId
        ? run(integrationId, {
            send: () => storeOpsRepository.updateIntegration(userId, storeId, integrationId, body),
            classify: whyNotSaved,
          })
        : create(body),
    setActive: ({ id }: StoreIntegration, on: boolean) => {
      const status = on ? 'active' : 'inactive';
      return run(id, {
        send: () => storeOpsRepository.updateIntegration(userId, storeId, id, { status }),
        find: (rows) => rows.find((row) => row.id === id && row.status === status),
      });
    },
    remove: ({ id }: StoreIntegration) =>
      run(id, {
        send: () => storeOpsRepository.deleteIntegration(userId, storeId, id).then(carriedOut),
        find: (rows) => rows.every((row) => row.id !== id),
      }),
  };
};
