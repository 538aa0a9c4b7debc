import { logger } from '@/core/logging/logger';
import { plainStore } from '@/platform/plainStore';
import { rowsOf, type Row } from './read';

// One change after the other: each builds on what the one before it has stored.
let changes: Promise<void> = Promise.resolve();

/**
 * A list that the device keeps under a name. `read` reads an entry as it was stored, or drops it. A store that
 * fails keeps nobody from going on.
 */
export const storedList = <Entry extends object>(name: string, read: (row: Row) => Entry | undefined) => {
  const load = async (): Promise<Entry[]> => {
    try {
      const stored: unknown = JSON.parse((await plainStore.get(name)) ?? '[]');
      return rowsOf(Array.isArray(stored) ? stored : [stored])
        .map(read)
        .filter((entry) => entry !== undefined);
    } catch {
      return [];
    }
  };

  return {
    /** The entries, with all changes that were asked for by now. */
    all: async (): Promise<Entry[]> => {
      await changes;
      return load();
    },
    change: (edit: (entries: Entry[]) => Entry[]): Promise<void> => {
      changes = changes
        .then(async () => {
          const entries = edit(await load());
          await (entries.length > 0
            ? plainStore.set(name, JSON.stringify(entries))
            : plainStore.remove(name));
        })
        .catch((failure: unknown) => logger.warn('A list cannot be kept on the device', { name, failure }));
      return changes;
    },
  };
};
