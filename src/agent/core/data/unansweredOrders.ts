import { serverNow } from '@/core/data/serverTime';
import { storedList } from '@/core/data/storedList';

/** After this time Activity tells how an order ended. */
export const TOLD_WITHIN_MS = 10 * 60_000;

/**
 * What would be paid twice is recognised for longer: a bank takes up to three business days, and people ask for it again
 * only after these.
 */
const KEPT_FOR_MS = 7 * 24 * 60 * 60_000;

export interface UnansweredOrder {
  userId: string;
  /** The idempotency key under which the order was sent. */
  key: string;
  /**
   * What the order is recognised by when it is sent again. The device keeps it in the clear: of accounts and
   * persons only digests.
   */
  facts: Record<string, unknown>;
  /** When it was sent, by `serverNow`. */
  time: number;
}

const isYounger = ({ time }: UnansweredOrder, ms: number) => serverNow() - Number(time) < ms;

const kept = storedList('unanswered-orders', (row) => row as unknown as UnansweredOrder);

const change = (edit: (orders: UnansweredOrder[]) => UnansweredOrder[]) =>
  kept.change((orders) => edit(orders.filter((order) => isYounger(order, KEPT_FOR_MS))));

const without = (orders: UnansweredOrder[], key: string) => orders.filter((order) => order.key !== key);

/**
 * Orders that were sent and whose outcome nobody knows. They may have been carried out, so the same order
 * goes out again under the same key, also after the app was closed.
 */
export const unansweredOrders = {
  /** Keeps an order; to be awaited before the order is sent. One that was kept before comes back with its own time. */
  keep: (order: Omit<UnansweredOrder, 'time'> & { time?: number }) =>
    change((orders) => [{ time: serverNow(), ...order }, ...without(orders, order.key)]),
  /** Adds facts that have come after the order was kept; nothing where its end is known by now. */
  add: (key: string, facts: UnansweredOrder['facts']) =>
    change((orders) =>
      orders.map((order) => (order.key === key ? { ...order, facts: { ...order.facts, ...facts } } : order)),
    ),
  /** To be called once an answer has told how the order with this key ended. */
  forget: (key: string) => change((orders) => without(orders, key)),
  /** The kept orders of a user that were sent within so many milliseconds, the latest first. */
  of: async (userId: string, withinMs = KEPT_FOR_MS): Promise<UnansweredOrder[]> =>
    (await kept.all()).filter((order) => order.userId === userId && isYounger(order, withinMs)),
};
