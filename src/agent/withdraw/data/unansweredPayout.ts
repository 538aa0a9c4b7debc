import type { PayoutOrder } from '../rules/bankOrder';

/** By then Activity tells whether the order went through, and the same one again is another one. */
const KNOWN_WITHIN_MS = 10 * 60_000;

interface Unanswered {
  order: PayoutOrder;
  /** The recipients that were saved before it; unknown when they could not be read. */
  savedBefore?: string[];
  time: number;
}

let last: Unanswered | undefined;

const matterOf = ({ userId, cryptoAmount, fiatCurrency, paymentMethod, sourceTokenId }: PayoutOrder) =>
  JSON.stringify([userId, cryptoAmount, fiatCurrency, paymentMethod, sourceTokenId]);

const destinationOf = ({ partnerMetadata }: PayoutOrder) => JSON.stringify(partnerMetadata?.destination);

const isSameReceiver = (order: PayoutOrder, { order: lost, savedBefore }: Unanswered) => {
  const { recipientId } = order;
  if (recipientId === lost.recipientId) return destinationOf(order) === destinationOf(lost);
  // Its new recipient may have been saved with it, and be chosen from the list now.
  return Boolean(recipientId && lost.saveRecipient && savedBefore?.includes(recipientId) === false);
};

/** An order that got no answer may have been carried out, so the same one again goes under its key. */
export const noteUnanswered = (order: PayoutOrder, savedBefore?: string[]) => {
  last = { order, savedBefore, time: Date.now() };
};

export const forgetUnanswered = () => {
  last = undefined;
};

/** The key of the last order, if nobody knows how it ended and this is the same one. */
export const keyOfUnanswered = (order: PayoutOrder): string | undefined => {
  if (!last || Date.now() - last.time > KNOWN_WITHIN_MS) return undefined;
  const isSame = matterOf(order) === matterOf(last.order) && isSameReceiver(order, last);
  return isSame ? last.order.idempotencyKey : undefined;
};
