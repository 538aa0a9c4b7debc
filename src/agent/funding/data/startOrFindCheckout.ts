import { ownPendingCheckouts } from '@/agent/core/data/pendingCheckoutStore';
import type { FiatCheckoutRequest, PendingCheckout } from '@/agent/core/data/records/agents';
import { noteRefusedName } from '@/agent/core/data/refusedNames';
import { agentsRepository } from '@/agent/core/data/repository';
import { unansweredOrders } from '@/agent/core/data/unansweredOrders';
import { orderOutcome } from '@/agent/core/rules/depositOrders';
import { toAmount } from '@/agent/core/rules/numbers';
import { checkoutProgress } from '@/agent/core/rules/paymentRailRules';
import { rememberSession } from '@/core/auth/confirmSession';
import { noAnswer } from '@/core/data/read';
import { statusOf } from '@/core/errors/failureFacts';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { findNew, idsBefore, sendOnce } from '@/core/flow/sendOnce';
import { refusalOf } from '@/core/http/HttpFailure';
import { digest } from '@/platform/digest';

/** The person's own purchases of a name, in whatever way they are paid: those that hold it, or have brought it. */
const ownPurchases = async (userId: string, vanityName: string) =>
  (await agentsRepository.getAgentCheckouts(userId))
    .filter((each) => each.vanityName === vanityName && (each.status ?? '').toLowerCase() !== 'failed')
    .map((purchase) => ({ ...purchase, id: purchase.checkoutId }));

/** What the device keeps of the tries that got no answer. */
interface Facts {
  /** What was there before the first of them; missing where it could not be read. */
  purchases?: { id: string }[];
  orders?: { id: string }[];
  /** What the name cost at each of them. */
  sums: number[];
}

const MAY_BE_STARTED =
  'We got no answer, so this payment may have been started. Look at your recent deposits before you try again.';

/** Whether a purchase still waits for its buyer to pay. */
const isUnpaid = (status: string | undefined) =>
  checkoutProgress(status?.toLowerCase(), { hasInstructions: true, sent: false }) === 'waiting';

/** A purchase and its order are made by one request. */
const MADE_WITHIN_MS = 30_000;

/** Whether an order belongs to a purchase, as far as their times tell. */
const areMadeTogether = (purchase: { createdAt?: string }, order: { createdAt?: string }) => {
  const apart = Math.abs(Date.parse(purchase.createdAt ?? '') - Date.parse(order.createdAt ?? ''));
  return Number.isNaN(apart) ? undefined : apart < MADE_WITHIN_MS;
};

/** All that was asked for, without the price of the moment. */
const subjectOf = (request: FiatCheckoutRequest) =>
  digest(JSON.stringify({ ...request, externalQuoteId: '', fiatAmount: '' }));

/**
 * Starts the purchase of a name in local currency. The name may be held already: by a checkout that this device has
 * kept for the same way to pay, or by an earlier start without an answer. That one is gone on with, since it could not
 * be started again. What has come since that start is it, with the order that was made together with it.
 */
export const startOrFindCheckout = async (
  userId: string,
  request: FiatCheckoutRequest,
): Promise<PendingCheckout> => {
  const { vanityName, partnerKey, fiatCurrency, fiatAmount } = request;
  const isStillSignedIn = await rememberSession();
  const subject = await subjectOf(request);
  const key = `checkout:${userId}:${subject}`;
  const readPurchases = () => ownPurchases(userId, vanityName);
  const readOrders = () => agentsRepository.getDepositOrders(userId);

  const unanswered = (await unansweredOrders.of(userId)).find((order) => order.key === key);
  const first = unanswered?.facts as Facts | undefined;
  const [purchases, orders] = first
    ? [first.purchases, first.orders]
    : await Promise.all([idsBefore(readPurchases), idsBefore(readOrders)]);
  const sums = [...(first?.sums ?? []), toAmount(fiatAmount)];
  await unansweredOrders.keep({ userId, key, facts: { purchases, orders, sums } });

  let isStarted = false as boolean;
  const find = async (): Promise<PendingCheckout | undefined> => {
    const own = findNew(await readPurchases(), purchases ?? [], () => true);
    isStarted = own !== undefined;
    if (!own) return undefined;
    // An order that is paid belongs to no purchase that is not.
    const outcomes = isUnpaid(own.status) ? ['pending'] : ['pending', 'settled'];
    // Where and how a purchase is paid stands in the order at the payment partner, not in the purchase.
    const order = findNew(
      await readOrders().catch(() => []),
      orders ?? [],
      (each) =>
        (areMadeTogether(own, each) ?? orders !== undefined) &&
        each.partnerKey === partnerKey &&
        each.fiatCurrency === fiatCurrency &&
        outcomes.includes(orderOutcome(each.status)) &&
        sums.includes(toAmount(each.fiatAmount)),
    );
    // Without its order nobody could pay it. A linked bank account is debited without its owner.
    const isDebited = request.linkedBankAccountId && purchases;
    if (!order && !isDebited && isUnpaid(own.status)) throw noAnswer();
    const { redirectUrl, paymentInstructions, referenceCode: externalRef } = order ?? {};
    return {
      ...own,
      subject,
      currency: fiatCurrency,
      amountLocal: order?.fiatAmount,
      order: { redirectUrl, paymentInstructions, externalRef },
    };
  };

  const findHeld = async () => {
    const [own, kept] = await Promise.all([readPurchases(), ownPendingCheckouts()]);
    const isHeld = ({ checkoutId }: PendingCheckout) => own.some(({ id }) => id === checkoutId);
    return kept.find((each) => each.subject === subject && isHeld(each)) ?? (unanswered && find());
  };

  try {
    const checkout = await sendOnce({
      send: async () => ({ ...(await agentsRepository.startFiatCheckout(userId, request)), subject }),
      find,
      isStillSignedIn,
    });
    await unansweredOrders.forget(key);
    return checkout;
  } catch (failure) {
    const held = statusOf(failure) === 409 ? await findHeld().catch(() => undefined) : undefined;
    if (held || (!unanswered && !mayBeCarriedOut(failure))) await unansweredOrders.forget(key);
    if (held) return held;
    if (isStarted || (mayBeCarriedOut(failure) && !(purchases && orders)))
      throw refusalOf({ message: MAY_BE_STARTED });
    noteRefusedName(vanityName, failure);
    throw failure;
  }
};
