import { ownPendingCheckouts } from '@/agent/core/data/pendingCheckoutStore';
import type { FiatCheckoutRequest, PendingCheckout } from '@/agent/core/data/records/agents';
import { noteRefusedName } from '@/agent/core/data/refusedNames';
import { agentsRepository } from '@/agent/core/data/repository';
import { unansweredOrders } from '@/agent/core/data/unansweredOrders';
import { toAmount } from '@/agent/core/rules/numbers';
import { statusOf } from '@/core/errors/failureFacts';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { findNew, idsBefore, sendOnce, waitToSend } from '@/core/flow/sendOnce';
import { digest } from '@/platform/digest';

/** The person's own purchases of a name, in whatever way they are paid: those that hold it, or have brought it. */
const ownPurchases = async (userId: string, vanityName: string) =>
  (await agentsRepository.getAgentCheckouts(userId))
    .filter((each) => each.vanityName === vanityName && (each.status ?? '').toLowerCase() !== 'failed')
    .map((purchase) => ({ ...purchase, id: purchase.checkoutId }));

/** What was there before a purchase was begun. */
interface Before {
  purchases?: { id: string }[];
  orders?: { id: string }[];
}

/** What the device keeps of the first try. */
interface Facts {
  fiatAmount?: FiatCheckoutRequest['fiatAmount'];
  before?: Before;
}

/** What has come since; where nobody knows what was there before, the only one that fits. */
const pickNew = <Row extends { id?: unknown }>(
  rows: Row[],
  before: { id: string }[] | undefined,
  isAskedFor: (row: Row) => boolean,
): Row | undefined => {
  const fitting = rows.filter(isAskedFor);
  return before ? findNew(fitting, before, () => true) : fitting.length === 1 ? fitting[0] : undefined;
};

/** All that was asked for, without the price of the moment. */
const subjectOf = (request: FiatCheckoutRequest) =>
  digest(JSON.stringify({ ...request, externalQuoteId: '', fiatAmount: '' }));

/**
 * Starts the purchase of a name in local currency. An earlier start whose answer was lost may hold the name
 * already, and so may a checkout that this device has kept for the same way to pay: that one is gone on with,
 * since it could not be started again.
 */
export const startOrFindCheckout = async (
  userId: string,
  request: FiatCheckoutRequest,
): Promise<PendingCheckout> => {
  const { vanityName, partnerKey, fiatCurrency, fiatAmount } = request;
  const subject = await subjectOf(request);
  const key = `checkout:${userId}:${subject}`;
  const lost = (await unansweredOrders.of(userId)).find((order) => order.key === key);
  const readNow = async (): Promise<Before> => {
    const [purchases, orders] = await Promise.all([
      idsBefore(() => ownPurchases(userId, vanityName)),
      idsBefore(() => agentsRepository.getDepositOrders(userId)),
    ]);
    return { purchases, orders };
  };
  const reading = readNow();
  const first = lost?.facts as Facts | undefined;
  await waitToSend(reading);
  await unansweredOrders.keep({ userId, key, facts: { fiatAmount, ...first } });
  // What is read before a further try may hold what the first one has begun.
  if (!lost) void reading.then((before) => unansweredOrders.add(key, { before }));

  const find = async (): Promise<PendingCheckout | undefined> => {
    const before = lost ? (first?.before ?? {}) : await reading;
    const own = pickNew(await ownPurchases(userId, vanityName), before.purchases, () => true);
    if (!own) return undefined;
    // Where and how a purchase is paid stands in the order at the payment partner, not in the purchase.
    const sums = [fiatAmount, first?.fiatAmount].map(toAmount);
    const order = pickNew(
      await agentsRepository.getDepositOrders(userId),
      before.orders,
      (each) =>
        each.partnerKey === partnerKey &&
        each.fiatCurrency === fiatCurrency &&
        sums.includes(toAmount(each.fiatAmount)),
    );
    // It may be paid in another way.
    if (!order && !before.purchases) return undefined;
    const { redirectUrl, paymentInstructions, referenceCode: externalRef } = order ?? {};
    return {
      ...own,
      subject,
      currency: fiatCurrency,
      amountLocal: fiatAmount,
      order: { redirectUrl, paymentInstructions, externalRef },
    };
  };

  const findHeld = async () => {
    const { purchases } = await reading;
    const held = (await ownPendingCheckouts()).find(
      (kept) => kept.subject === subject && purchases?.some(({ id }) => id === kept.checkoutId),
    );
    return held ?? (lost && (await find().catch(() => undefined)));
  };

  try {
    const checkout = await sendOnce({
      send: async () => ({ ...(await agentsRepository.startFiatCheckout(userId, request)), subject }),
      find,
    });
    await unansweredOrders.forget(key);
    return checkout;
  } catch (failure) {
    const held = statusOf(failure) === 409 ? await findHeld() : undefined;
    if (held || (!lost && !mayBeCarriedOut(failure))) await unansweredOrders.forget(key);
    if (held) return held;
    noteRefusedName(vanityName, failure);
    throw failure;
  }
};
