import { logger } from '@/core/logging/logger';
import { plainStore } from '@/platform/plainStore';
import { rowsOf, type Row } from './read';

// One change after the other: each builds on what the one before it has stored.
let changes: Promise<void> = Promise.resolve();

const entriesIn = (text: string): unknown[] => {
  try {
    const stored: unknown = JSON.parse(text);
    return Array.isArray(stored) ? stored : [stored];
  } catch {
    return [];
  }
};

const inTurn = (change: () => Promise<unknown>): Promise<void> => {
  changes = changes
    .then(change)
    .then(() => undefined)
    .catch((failure: unknown) => logger.warn('A list cannot be kept on the device', failure));
  return changes;
};

/** The lists as text, by their names, as they were first read or last changed since the app was opened. */
const texts = new Map<string, string>();

/** Those that a full phone has not taken: until the app is closed they count all the same. */
const unstored = new Set<string>();

/** What is new in lists that could never be read: it counts all the same, and is stored once they can. */
const added = new Map<string, unknown[]>();

const store = async (name: string, entries: unknown[]) => {
  const text = JSON.stringify(entries);
  texts.set(name, text);
  unstored.add(name);
  added.delete(name);
  await (entries.length > 0 ? plainStore.set(name, text) : plainStore.remove(name));
  unstored.delete(name);
};

/** Lists whose name begins with this go with the session. */
const WITH_SESSION = 'session.';

export const forgetSessionLists = () =>
  inTurn(async () => {
    const stored = await plainStore.names().catch(() => []);
    const names = [...new Set([...stored, ...texts.keys(), ...added.keys()])];
    await Promise.all(names.filter((name) => name.startsWith(WITH_SESSION)).map((name) => store(name, [])));
  });

/**
 * A list that the device keeps under a name. `read` reads an entry as it was stored, or drops it. A store that
 * fails keeps nobody from going on.
 */
export const storedList = <Entry extends object>(name: string, read: (row: Row) => Entry | undefined) => {
  const additions = () => (added.get(name) ?? []) as Entry[];

  const readText = async () => (unstored.has(name) ? texts.get(name) : plainStore.get(name));

  /** Fails when nobody can tell what the store holds: that must not be written over then. */
  const load = async (): Promise<Entry[]> => {
    const latest = additions();
    // One that fails for a while must not hide what is in there.
    const text =
      (await readText()
        .catch(readText)
        .catch((failure: Error) => texts.get(name) ?? Promise.reject(failure))) ?? '[]';
    if (!texts.has(name)) texts.set(name, text);
    const entries = rowsOf(entriesIn(text)).map(read);
    return [...entries.filter((entry) => entry !== undefined), ...latest];
  };

  const change = (edit: (entries: Entry[]) => Entry[]): Promise<void> =>
    inTurn(async () => {
      const entries = await load().catch((failure: unknown) => {
        added.set(name, edit(additions()));
        throw failure;
      });
      await store(name, edit(entries));
    });

  return {
    /** The entries, with all changes that were asked for by now. */
    all: async (): Promise<Entry[]> => {
      await changes;
      if (added.has(name)) await change((entries) => entries);
      return load().catch(additions);
    },
    change,
  };
};
