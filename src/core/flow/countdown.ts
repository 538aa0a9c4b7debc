import { useEffect, useState } from 'react';
import { AppState } from 'react-native';

const TICK_MS = 1000;

const secondsUntil = (end: number, now: number) => Math.max(0, Math.ceil((end - now) / 1000));

/**
 * Whole seconds left until a moment, in milliseconds since the epoch; 0 without one. It runs to the end
 * time and not tick by tick, so it is right again after the app was in the background.
 */
export const useSecondsUntil = (end: number | null): number => {
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    if (end === null) return undefined;
    const read = () => {
      const current = Date.now();
      setNow(current);
      if (current >= end) clearInterval(timer);
    };
    const timer = setInterval(read, TICK_MS);
    read();
    const subscription = AppState.addEventListener('change', (state) => state === 'active' && read());
    return () => {
      clearInterval(timer);
      subscription.remove();
    };
  }, [end]);
  // The clock of the last tick may be older than an end that was set since.
  return end === null ? 0 : secondsUntil(end, now);
};
