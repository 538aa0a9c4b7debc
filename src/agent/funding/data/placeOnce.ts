import { unansweredOrders } from '@/agent/core/data/unansweredOrders';
import { isKeyUsedUp } from '@/agent/core/rules/depositOrders';
import { messageOf, statusOf } from '@/core/errors/failureFacts';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { digest } from '@/platform/digest';
import { randomId } from '@/platform/randomId';

/** Whether an order may have been placed, and could be found again under its key, although its request failed. */
export const mayBePlaced = (failure: unknown): boolean =>
  mayBeCarriedOut(failure) && !isKeyUsedUp(messageOf(failure));

/**
 * After a lost answer the order is sent again. Such a refusal of the second try does not tell whether the
 * first one was placed: the server still works on the first, or refuses whoever asks.
 */
const tellsNothingOfTheFirst = (failure: unknown) => [401, 403, 409, 425, 429].includes(statusOf(failure));

/**
 * Places an order under an idempotency key of its own. An order whose answer was lost may have been placed:
 * asked for again with the same content, by whichever screen, it goes out under the same key.
 */
export const placeOnce = async <Order>(
  userId: string,
  content: unknown,
  place: (key: string) => Promise<Order>,
): Promise<Order> => {
  const facts = { deposit: await digest(JSON.stringify(content)) };
  const lost = (await unansweredOrders.of(userId)).find((order) => order.facts.deposit === facts.deposit);
  const key = lost?.key ?? randomId();
  await unansweredOrders.keep({ userId, key, facts });
  try {
    const order = await place(key);
    await unansweredOrders.forget(key);
    return order;
  } catch (failure) {
    if (!mayBePlaced(failure) && !(lost && tellsNothingOfTheFirst(failure)))
      await unansweredOrders.forget(key);
    throw failure;
  }
};
