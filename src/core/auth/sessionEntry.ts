import { logger } from '@/core/logging/logger';

interface Store {
  get(name: string): Promise<string | null>;
  set(name: string, value: string): Promise<void>;
  remove(name: string): Promise<void>;
}

/**
 * An entry that a store keeps of the session. A full phone stores nothing: until the app is closed it counts all the
 * same, or nobody could sign in.
 */
export const sessionEntry = (store: Store, name: string) => {
  /** What the store has not taken so far; without a value it still has to remove the entry. */
  let unstored: { value: string | null } | undefined;

  const change = async (value: string | null): Promise<void> => {
    const latest = { value };
    unstored = latest;
    try {
      await (value === null ? store.remove(name) : store.set(name, value));
      if (unstored === latest) unstored = undefined;
    } catch (failure) {
      logger.warn('The device cannot store the session', failure);
    }
  };

  return {
    get: async (): Promise<string | null> => (unstored ? unstored.value : store.get(name)),
    set: (value: string) => change(value),
    remove: () => change(null),
  };
};
