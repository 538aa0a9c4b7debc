import { useSyncExternalStore } from 'react';

interface SwapInDoubt {
  userId: string;
  fromSymbol: string;
  toSymbol: string;
  amount: number;
}

/** By then Activity tells whether it went through. */
const KNOWN_WITHIN_MS = 10 * 60_000;

let inDoubt: SwapInDoubt[] = [];
const listeners = new Set<() => void>();

const change = (next: SwapInDoubt[]) => {
  inDoubt = next;
  listeners.forEach((tell) => tell());
};

const subscribe = (tell: () => void) => {
  listeners.add(tell);
  return () => void listeners.delete(tell);
};

/** Keeps in mind, also when its screen has closed, a swap that nobody knows the end of. Gives back how to forget it. */
export const noteSwapInDoubt = (swap: SwapInDoubt) => {
  const forget = () => change(inDoubt.filter((other) => other !== swap));
  change([...inDoubt, swap]);
  setTimeout(forget, KNOWN_WITHIN_MS);
  return forget;
};

/** The swaps of a person that may still go through, the latest first. */
export const useSwapsInDoubt = (userId: string | null | undefined) =>
  useSyncExternalStore(subscribe, () => inDoubt)
    .filter((swap) => swap.userId === userId)
    .reverse();
