import { unansweredOrders } from '@/agent/core/data/unansweredOrders';
import { serverNow } from '@/core/data/serverTime';
import { ARRIVES_WITHIN_MS } from '@/core/flow/lateArrival';
import { hasNotLeft, isKnownSoon, mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { sendOnce } from '@/core/flow/sendOnce';
import { type OrderState, readOrderState } from './orderState';

/** An order for a name that is paid from the balance. */
interface BalanceOrder {
  userId: string;
  vanityName: string;
  checkoutId: string;
}

type Name = Omit<BalanceOrder, 'checkoutId'>;

const keyOf = ({ userId, vanityName }: Name) => `agent:${userId}:${vanityName}`;

const noteOf = async (name: Name) =>
  (await unansweredOrders.of(name.userId)).find(({ key }) => key === keyOf(name));

const note = ({ checkoutId, ...name }: BalanceOrder) =>
  unansweredOrders.keep({ userId: name.userId, key: keyOf(name), facts: { checkoutId } });

/**
 * Payments from the balance, each confirmed by a code that pays once. The device keeps them, since one that got no
 * answer may still be carried out after its screen or the app was closed: its name is not paid for again before that.
 */
export const balancePayments = {
  /** Confirms an order, and looks what became of it where the answer was lost. */
  confirm: async (
    order: BalanceOrder,
    send: () => Promise<OrderState>,
    onSearch: () => void,
  ): Promise<OrderState> => {
    const earlier = await noteOf(order);
    await note(order);
    const forget = () => unansweredOrders.forget(keyOf(order));
    try {
      const state = await sendOnce({
        send,
        withCode: true,
        find: async () => {
          const found = await readOrderState(order.userId, order.checkoutId);
          return found.outcome === 'pending' ? undefined : found;
        },
        onSearch: () => {
          void note(order);
          onSearch();
        },
      });
      if (state.outcome === 'failed') await forget();
      return state;
    } catch (failure) {
      if (earlier && hasNotLeft(failure)) await unansweredOrders.keep(earlier);
      else if (isKnownSoon(failure) || !mayBeCarriedOut(failure, { withCode: true })) await forget();
      throw failure;
    }
  },

  /** How an earlier payment for a name stands, if it has paid or may still do so. */
  earlier: async (name: Name): Promise<OrderState | undefined> => {
    const sent = await noteOf(name);
    if (!sent) return undefined;
    const state = await readOrderState(name.userId, String(sent.facts.checkoutId));
    const mayArrive = state.outcome === 'pending' && serverNow() < sent.time + ARRIVES_WITHIN_MS;
    if (state.outcome === 'done' || mayArrive) return state;
    await unansweredOrders.forget(sent.key);
    return undefined;
  },
};
