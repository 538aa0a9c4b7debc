import type { NormalizedError } from '@/core/errors/NormalizedError';
import { useStoreIntegrations } from '../data/hooks';
import type { StoreIntegration } from '../data/records';
import { storeKeys } from '../data/storeKeys';
import { storeOpsRepository } from '../data/StoreOpsRepository';
import { carriedOut, useRunner } from './useRunner';

const NONE: never[] = [];

const whyNotSaved = ({ status, message }: NormalizedError) =>
  status === 409
    ? 'This store is inactive. Turn it back on before adding Pay Buttons.'
    : message || "Couldn't save this Pay Button. Try again.";

/** The Pay Buttons of a store and its links to web shops, and what can be done with them. */
export const usePayButtons = (storeId: string) => {
  const query = useStoreIntegrations(storeId);
  const { run, working, error, setError } = useRunner([
    storeKeys.integrations(storeId),
    storeKeys.store(storeId),
    storeKeys.lists(),
  ]);
  const userId = query.userId ?? '';
  return {
    ...query,
    integrations: query.data ?? NONE,
    working,
    actionError: error,
    setActionError: setError,
    /** Gives the saved one; nothing when it was refused. */
    save: (integrationId: string | undefined, body: object) =>
      run(
        integrationId ?? 'new',
        () =>
          integrationId
            ? storeOpsRepository.updateIntegration(userId, storeId, integrationId, body)
            : storeOpsRepository.createIntegration(userId, storeId, body),
        { classify: whyNotSaved },
      ),
    setActive: ({ id }: StoreIntegration, on: boolean) =>
      run(id, () =>
        storeOpsRepository.updateIntegration(userId, storeId, id, { status: on ? 'active' : 'inactive' }),
      ),
    remove: ({ id }: StoreIntegration) =>
      run(id, () => storeOpsRepository.deleteIntegration(userId, storeId, id).then(carriedOut)),
  };
};
