import { pause } from './pause';

/** How long the server may still take to carry out a request that it has not answered. */
export const ARRIVES_WITHIN_MS = 30_000;
const READS_AFTER_MS = [5000, 15_000, ARRIVES_WITHIN_MS];

/**
 * After a request whose answer was lost: reads what the request changes at once, and again until the server
 * must have carried it out.
 */
export const readUntilArrived = (read: () => void) => {
  read();
  for (const ms of READS_AFTER_MS) setTimeout(read, ms);
};

/**
 * After a request whose answer was lost: looks for the record that the request makes. Gives nothing when it
 * is not there although the server has had the time to make it.
 */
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
