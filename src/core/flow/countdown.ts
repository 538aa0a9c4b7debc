import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { followClock, serverNow } from '@/core/data/serverTime';

const TICK_MS = 1000;

const secondsUntil = (end: number, now: number) => Math.max(0, Math.ceil((end - now) / 1000));

/**
 * Whole seconds left until a moment by the servers' clock, in milliseconds since the epoch; 0 without one. It runs to
 * the end time and not tick by tick, so it is right again after the app was in the background.
 */
export const useSecondsUntil = (end: number | null): number => {
  const [now, setNow] = useState(serverNow);
  useEffect(() => {
    if (end === null) return undefined;
    const read = (mayHaveSlept = false) => {
      followClock(mayHaveSlept);
      const current = serverNow();
      // Over is over, unless the clock was wrong: it ticks on, and draws nothing.
      setNow((last) => (Math.min(last, current) >= end ? last : current));
    };
    const timer = setInterval(read, TICK_MS);
    read(true);
    const subscription = AppState.addEventListener('change', (state) => state === 'active' && read(true));
    return () => {
      clearInterval(timer);
      subscription.remove();
    };
  }, [end]);
  // The clock of the last tick may be older than an end that was set since.
  return end === null ? 0 : secondsUntil(end, now);
};
