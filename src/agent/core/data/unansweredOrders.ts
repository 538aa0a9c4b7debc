import { logger } from '@/core/logging/logger';
import { plainStore } from '@/platform/plainStore';

const NAME = 'unanswered-orders';
/** By then Activity tells whether an order went through, and the same one again is another one. */
export const KNOWN_WITHIN_MS = 10 * 60_000;

export interface UnansweredOrder {
  userId: string;
  /** The idempotency key that it went out under. */
  key: string;
  /** What it is known by. The device keeps it in the clear: of accounts and persons only digests. */
  facts: Record<string, unknown>;
  time: number;
}

const readAll = async (): Promise<UnansweredOrder[]> => {
  try {
    const stored: unknown = JSON.parse((await plainStore.get(NAME)) ?? '[]');
    const orders = Array.isArray(stored) ? (stored as UnansweredOrder[]) : [];
    return orders.filter((order) => Date.now() - Number(order?.time) < KNOWN_WITHIN_MS);
  } catch {
    return [];
  }
};

// One change after the other, or two would write over each other.
let lastChange: Promise<void> = Promise.resolve();

const change = (edit: (orders: UnansweredOrder[]) => UnansweredOrder[]): Promise<void> => {
  lastChange = lastChange
    .then(async () => plainStore.set(NAME, JSON.stringify(edit(await readAll()))))
    .catch((failure: unknown) => logger.warn('Unanswered orders cannot be noted', { failure }));
  return lastChange;
};

const without = (orders: UnansweredOrder[], key: string) => orders.filter((order) => order.key !== key);

/**
 * Orders that have left and whose end nobody knows. They may have been carried out, so the same one again goes
 * under the same key, also after the app was closed.
 */
export const unansweredOrders = {
  /** To be awaited before the order leaves. */
  keep: (order: Omit<UnansweredOrder, 'time'>) =>
    change((orders) => [{ ...order, time: Date.now() }, ...without(orders, order.key)]),
  /** Once an answer has told how this very order ended. */
  forget: (key: string) => change((orders) => without(orders, key)),
  /** The latest first. */
  of: async (userId: string): Promise<UnansweredOrder[]> => {
    await lastChange;
    return (await readAll()).filter((order) => order.userId === userId);
  },
};
