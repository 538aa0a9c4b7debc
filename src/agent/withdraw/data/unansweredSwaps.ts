import { useEffect, useSyncExternalStore } from 'react';
import { TOLD_WITHIN_MS, unansweredOrders, type UnansweredOrder } from '@/agent/core/data/unansweredOrders';
import { serverNow } from '@/core/data/serverTime';
import { randomId } from '@/platform/randomId';

interface Swap {
  userId: string;
  fromSymbol: string;
  toSymbol: string;
  amount: number;
}

interface UnansweredSwap extends Swap {
  key: string;
  /** When the swap was sent. */
  time: number;
}

let unanswered: UnansweredSwap[] = [];
const underWay = new Set<string>();
const listeners = new Set<() => void>();

const change = (next: UnansweredSwap[]) => {
  unanswered = next;
  listeners.forEach((tell) => tell());
};

const subscribe = (tell: () => void) => {
  listeners.add(tell);
  return () => void listeners.delete(tell);
};

const isSwap = (facts: UnansweredOrder['facts']): facts is { swap: Swap } =>
  typeof facts.swap === 'object' && facts.swap !== null;

const without = (key: string) => change(unanswered.filter((swap) => swap.key !== key));

/**
 * Shows swaps whose outcome nobody knows. After `TOLD_WITHIN_MS` Activity tells whether a swap went through,
 * and it is shown no more.
 */
const show = (swaps: UnansweredSwap[], place: 'first' | 'last') => {
  if (swaps.length === 0) return;
  change(place === 'first' ? [...swaps, ...unanswered] : [...unanswered, ...swaps]);
  for (const { key, time } of swaps) setTimeout(() => without(key), time + TOLD_WITHIN_MS - serverNow());
};

/** Adds the unanswered swaps that the device has noted before the app was closed to those of this run. */
const recall = async (userId: string) => {
  const orders = await unansweredOrders.of(userId, TOLD_WITHIN_MS);
  const isNews = ({ key }: UnansweredOrder) =>
    !underWay.has(key) && !unanswered.some((swap) => swap.key === key);
  const earlier = orders
    .filter(isNews)
    .flatMap(({ key, facts, time }) => (isSwap(facts) ? [{ ...facts.swap, userId, key, time }] : []));
  show(earlier.reverse(), 'first');
};

/**
 * Notes a swap, to be awaited before it is sent. It stays noted until somebody knows how it ended, also when
 * its screen or the app has closed.
 */
export const noteSwap = async (swap: Swap) => {
  const key = randomId();
  const time = serverNow();
  underWay.add(key);
  const { userId, ...facts } = swap;
  await unansweredOrders.keep({ userId, key, facts: { swap: facts } });
  return {
    unanswered: () => {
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
export const useUnansweredSwaps = (userId: string | null | undefined) => {
  useEffect(() => {
    if (userId) void recall(userId);
  }, [userId]);
  return useSyncExternalStore(subscribe, () => unanswered)
    .filter((swap) => swap.userId === userId)
    .reverse();
};
