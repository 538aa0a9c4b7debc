import { useEffect, useEffectEvent, useRef } from 'react';

interface Pages {
  /** Not while a page loads, nor by itself after one has failed. */
  mayGoOn: boolean;
  /** Does nothing where no page is to be had. */
  loadMore: () => void;
  /** How many rows the list has. */
  shown: number;
}

/**
 * Loads on while the end of the list is in sight, and gives its `onEndReached`. The list itself tells of its end only
 * once for each length, and a page whose rows are all filtered out leaves it as long as it was. Rows must not share
 * the list with `flexGrow`: that makes a few of them as long as many.
 */
export const useNextPages = ({ mayGoOn, loadMore, shown }: Pages) => {
  const endedAt = useRef(0);
  const goOn = useEffectEvent(() => {
    if (shown === endedAt.current || shown === 0) loadMore();
  });
  useEffect(() => {
    if (mayGoOn) goOn();
  }, [mayGoOn, shown]);
  return () => {
    endedAt.current = shown;
    loadMore();
  };
};
