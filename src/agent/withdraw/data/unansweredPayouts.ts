import { unansweredOrders, type UnansweredOrder } from '@/agent/core/data/unansweredOrders';
import { parseAmount } from '@/agent/core/rules/numbers';
import { digest } from '@/platform/digest';
import type { PayoutOrder } from '../rules/bankOrder';

/** An order as it is noted before it leaves. */
export type NotedPayout = Omit<UnansweredOrder, 'time'>;

/** A saved recipient, or the details of somebody new. */
const receiverOf = ({ recipientId, partnerMetadata }: PayoutOrder) =>
  recipientId ?? JSON.stringify(partnerMetadata?.destination);

const matterOf = ({ cryptoAmount, fiatCurrency, paymentMethod, sourceTokenId }: PayoutOrder) =>
  JSON.stringify([parseAmount(cryptoAmount), fiatCurrency, paymentMethod, sourceTokenId]);

/**
 * What an order is to be noted as: the same one as an earlier one that nobody knows the end of, or a new one.
 * Who was saved before it is unknown when the recipients could not be read.
 */
export const notedPayout = async (order: PayoutOrder, savedBefore?: string[]): Promise<NotedPayout> => {
  const { userId, recipientId, saveRecipient } = order;
  const matter = matterOf(order);
  const receiver = await digest(receiverOf(order));

  const isSame = ({ facts }: UnansweredOrder) => {
    if (facts.matter !== matter) return false;
    if (facts.receiver === receiver) return true;
    // Its new recipient may have been saved with it, and be chosen from the list now.
    const wasSaved = Array.isArray(facts.savedBefore) && facts.savedBefore.includes(receiver);
    return Boolean(recipientId && facts.savesReceiver) && !wasSaved;
  };

  const earlier = (await unansweredOrders.of(userId)).find(isSame);
  if (earlier) return { userId, key: earlier.key, facts: earlier.facts };
  const facts = {
    matter,
    receiver,
    ...(saveRecipient && {
      savesReceiver: true,
      savedBefore: savedBefore && (await Promise.all(savedBefore.map(digest))),
    }),
  };
  return { userId, key: order.idempotencyKey, facts };
};
