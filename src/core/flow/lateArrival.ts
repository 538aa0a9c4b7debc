/** How long a request without an answer may take to be carried out. */
export const ARRIVES_WITHIN_MS = 30_000;
const READS_AFTER_MS = [5000, 15_000, ARRIVES_WITHIN_MS];

/** For a request whose answer was lost: what it changes is read until it has had the time to arrive. */
export const readUntilArrived = (read: () => void) => {
  read();
  for (const ms of READS_AFTER_MS) setTimeout(read, ms);
};
