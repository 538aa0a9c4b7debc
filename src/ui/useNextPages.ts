import { useEffect, useEffectEvent, useRef } from 'react';

interface Pages {
  /** Whether the next page may be loaded unasked: not while a page loads, nor after one has failed. */
  mayGoOn: boolean;
  /** Loads the next page; does nothing where there is none. */
  loadMore: () => void;
  /** How many rows the list has. */
  shown: number;
}

/**
 * Loads on while the end of the list is in sight, and gives the list's `onEndReached`. The list calls that only
 * once for each length, and stays as long as it was when all rows of a page are filtered out. Rows must not
 * share the list with `flexGrow`: that makes a few of them as long as many.
 */
export const useNextPages = ({ mayGoOn, loadMore, shown }: Pages) => {
  const endedAt = useRef(0);
  const goOn = useEffectEvent(() => {
    if (shown === endedAt.current || shown === 0) loadMore();
  });
  useEffect(() => {
    if (shown === 0) endedAt.current = 0;
    if (mayGoOn) goOn();
  }, [mayGoOn, shown]);
  return () => {
    endedAt.current = shown;
    loadMore();
  };
};
