import type { QueryKey } from '@tanstack/react-query';
import { readAgain, readAgainUnlessReading } from '@/core/data/queryClient';
import { serverNow } from '@/core/data/serverTime';
import { pause } from './pause';
import { isKnownSoon, isNotDone } from './pendingFailure';

/** How long the server may still take to carry out a request that it has not answered. */
export const ARRIVES_WITHIN_MS = 30_000;
const LOOKS_MS = [0, 2000, 5000, 10_000, 15_000, 22_000, ARRIVES_WITHIN_MS];
/** A server that failed by itself has most likely done what was asked within 5 seconds, or never will. */
const LOOKS_AFTER_TROUBLE_MS = LOOKS_MS.slice(0, 3);

/** When to look for what a failed request may have done, in milliseconds after its failure. */
export const looksAfter = (failure: unknown): number[] =>
  isKnownSoon(failure) ? LOOKS_AFTER_TROUBLE_MS : LOOKS_MS;

/** A request that is noted before it goes out waits for its answer first. No clock makes it longer than that. */
const NOTED_FOR_MS = 2 * ARRIVES_WITHIN_MS;

/** The looks that are left until a moment by `serverNow`, with one at its end; both are told in milliseconds. */
export const looksUntil = (end: number): number[] => {
  const left = Math.min(Math.max(0, end - serverNow()), NOTED_FOR_MS);
  return [...LOOKS_MS.filter((ms) => ms < left), left];
};

/**
 * After a request whose answer was lost: reads what the request changes at once, and again until the server
 * must have carried it out.
 */
export const readUntilArrived = (...keys: QueryKey[]) => {
  readAgain(...keys);
  // Begun anew each time, a slow read would never end.
  const look = () => keys.forEach((queryKey) => readAgainUnlessReading({ queryKey }));
  for (const ms of LOOKS_MS.slice(1, -1)) setTimeout(look, ms);
  setTimeout(() => readAgain(...keys), ARRIVES_WITHIN_MS);
};

/**
 * Looks for what a request was to bring about until it is there. Gives nothing when it is not there although the
 * server has had the time for it. `onMiss` is called after each look in vain.
 */
export const findArrived = async <Found>(
  look: () => Promise<Found | undefined>,
  looks = LOOKS_MS,
  onMiss?: () => void,
): Promise<Found | undefined> => {
  // The phone's clock may be set meanwhile.
  const start = performance.now();
  for (const [index, ms] of looks.entries()) {
    const passed = performance.now() - start;
    const next = looks[index + 1];
    // A look that took long stands for those that were due meanwhile.
    if (next !== undefined && passed >= next) continue;
    await pause(ms - passed);
    const found = await look().catch((failure: unknown) => {
      if (isNotDone(failure)) throw failure;
      return undefined;
    });
    if (found) return found;
    onMiss?.();
  }
  return undefined;
};
