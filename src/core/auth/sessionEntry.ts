import { logger } from '@/core/logging/logger';

interface Store {
  get(name: string): Promise<string | null>;
  set(name: string, value: string): Promise<void>;
  remove(name: string): Promise<void>;
}

/** The entries whose last change a store has refused. */
const refused = new Set<string>();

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
    // Something of the last session may still be stored: with a part of this one it would be a session of two people.
    if (value !== null && [...refused].some((other) => other !== name)) return;
    try {
      await (value === null ? store.remove(name) : store.set(name, value));
      if (unstored !== latest) return;
      unstored = undefined;
      refused.delete(name);
    } catch (failure) {
      if (unstored === latest) refused.add(name);
      logger.warn('The device cannot store the session', failure);
    }
  };

  return {
    get: async (): Promise<string | null> => {
      // There may be room by now.
      if (unstored?.value === null && refused.has(name)) await change(null);
      return unstored ? unstored.value : store.get(name);
    },
    set: (value: string) => change(value),
    remove: () => change(null),
  };
};
