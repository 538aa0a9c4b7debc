import { useEffect, useState } from 'react';

/**
 * Tells whether an answer still belongs to what is on the screen. `start` before a request gives a test
 * for its answer; the next `start`, or `drop` on an edit, a reset or a change of subject, makes it false.
 */
export const createLatestOnly = () => {
  let latest = 0;
  return {
    start: () => {
      const mine = ++latest;
      return () => mine === latest;
    },
    drop: () => {
      latest += 1;
    },
  };
};

/** Answers that come after the screen has gone are stale too. */
export const useLatestOnly = () => {
  const [latestOnly] = useState(createLatestOnly);
  useEffect(() => latestOnly.drop, [latestOnly]);
  return latestOnly;
};
