import { pause } from './pause';

/** How long a request without an answer may take to be carried out. */
export const ARRIVES_WITHIN_MS = 30_000;
const READS_AFTER_MS = [5000, 15_000, ARRIVES_WITHIN_MS];

/** For a request whose answer was lost: what it changes is read until it has had the time to arrive. */
export const readUntilArrived = (read: () => void) => {
  read();
  for (const ms of READS_AFTER_MS) setTimeout(read, ms);
};

/** The same for what it makes: gives what `look` finds, or nothing once it would have been there. */
export const findArrived = async <Found>(
  look: () => Promise<Found | undefined>,
): Promise<Found | undefined> => {
  const start = Date.now();
  for (const ms of [0, ...READS_AFTER_MS]) {
    await pause(start + ms - Date.now());
    const found = await look().catch(() => undefined);
    if (found) return found;
  }
  return undefined;
};
