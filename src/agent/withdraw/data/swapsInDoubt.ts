import { useEffect, useSyncExternalStore } from 'react';
import { KNOWN_WITHIN_MS, unansweredOrders, type UnansweredOrder } from '@/agent/core/data/unansweredOrders';
import { randomId } from '@/platform/randomId';

interface Swap {
  userId: string;
  fromSymbol: string;
  toSymbol: string;
  amount: number;
}

interface SwapInDoubt extends Swap {
  key: string;
  /** When it left. */
  time: number;
}

let inDoubt: SwapInDoubt[] = [];
const underWay = new Set<string>();
const listeners = new Set<() => void>();

const change = (next: SwapInDoubt[]) => {
  inDoubt = next;
  listeners.forEach((tell) => tell());
};

const subscribe = (tell: () => void) => {
  listeners.add(tell);
  return () => void listeners.delete(tell);
};

const isSwap = (facts: UnansweredOrder['facts']): facts is { swap: Swap } =>
  typeof facts.swap === 'object' && facts.swap !== null;

const without = (key: string) => change(inDoubt.filter((swap) => swap.key !== key));

/** By the end of its time Activity tells whether a swap went through. */
const show = (swaps: SwapInDoubt[], place: 'first' | 'last') => {
  if (swaps.length === 0) return;
  change(place === 'first' ? [...swaps, ...inDoubt] : [...inDoubt, ...swaps]);
  for (const { key, time } of swaps) setTimeout(() => without(key), time + KNOWN_WITHIN_MS - Date.now());
};

/** Those that the device remembers from before the app was closed, beside those of this run. */
const recall = async (userId: string) => {
  const orders = await unansweredOrders.of(userId);
  const isNews = ({ key }: UnansweredOrder) =>
    !underWay.has(key) && !inDoubt.some((swap) => swap.key === key);
  const earlier = orders
    .filter(isNews)
    .flatMap(({ key, facts, time }) => (isSwap(facts) ? [{ ...facts.swap, userId, key, time }] : []));
  show(earlier.reverse(), 'first');
};

/**
 * To be awaited before a swap leaves: it stays known until its end is, also when its screen or the app has
 * closed.
 */
export const noteSwap = async (swap: Swap) => {
  const key = randomId();
  const time = Date.now();
  underWay.add(key);
  const { userId, ...facts } = swap;
  await unansweredOrders.keep({ userId, key, facts: { swap: facts } });
  return {
    doubt: () => {
      underWay.delete(key);
      show([{ ...swap, key, time }], 'last');
    },
    forget: () => {
      underWay.delete(key);
      without(key);
      return unansweredOrders.forget(key);
    },
  };
};

/** The swaps of a person that may still go through, the latest first. */
export const useSwapsInDoubt = (userId: string | null | undefined) => {
  useEffect(() => {
    if (userId) void recall(userId);
  }, [userId]);
  return useSyncExternalStore(subscribe, () => inDoubt)
    .filter((swap) => swap.userId === userId)
    .reverse();
};
