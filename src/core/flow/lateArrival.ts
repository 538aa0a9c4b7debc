const ARRIVES_WITHIN_MS = [5000, 15_000, 30_000];

/** For a request whose answer was lost: what it changes is read until it has had the time to arrive. */
export const readUntilArrived = (read: () => void) => {
  read();
  for (const ms of ARRIVES_WITHIN_MS) setTimeout(read, ms);
};
