import { useRef } from 'react';
import { randomId } from '@/platform/randomId';
import { isKeyUsedUp } from '../rules/depositOrders';

/** Whether a failure leaves no order behind that its key would find again. */
const isRefusal = (failure: unknown) => {
  const { status = 0, message } = (failure ?? {}) as { status?: number; message?: string };
  return (status >= 400 && status < 500 && status !== 408) || isKeyUsedUp(message);
};

/**
 * Gives each order an idempotency key of its own. One whose answer was lost may have been placed: asked for
 * again with the same content, it goes out under the same key.
 */
export const useOrderKey = () => {
  const unanswered = useRef<{ content: string; key: string }>(undefined);
  return async <Order>(content: unknown, place: (key: string) => Promise<Order>): Promise<Order> => {
    const text = JSON.stringify(content);
    const key = unanswered.current?.content === text ? unanswered.current.key : randomId();
    unanswered.current = { content: text, key };
    try {
      const order = await place(key);
      unanswered.current = undefined;
      return order;
    } catch (failure) {
      if (isRefusal(failure)) unanswered.current = undefined;
      throw failure;
    }
  };
};
