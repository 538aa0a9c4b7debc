import { getPendingCheckout } from '@/agent/core/data/pendingCheckoutStore';
import type { FiatCheckoutRequest, PendingCheckout } from '@/agent/core/data/records/agents';
import { agentsRepository } from '@/agent/core/data/repository';
import { unansweredOrders } from '@/agent/core/data/unansweredOrders';
import { toAmount } from '@/agent/core/rules/numbers';
import { statusOf } from '@/core/errors/failureFacts';
import { pause } from '@/core/flow/pause';
import { mayBePlaced } from './placeOnce';

const ENDED = ['completed', 'failed'];
const LOOKS = 4;
const LOOK_EVERY_MS = 2000;

/** The person's own open purchases of a name, in whatever way they are paid. */
const openPurchases = async (userId: string, vanityName: string) => {
  const purchases = await agentsRepository.getAgentCheckouts(userId).catch(() => []);
  return purchases.filter(
    (each) => each.vanityName === vanityName && !ENDED.includes((each.status ?? '').toLowerCase()),
  );
};

/** Where and how a purchase is paid. It stands in the order at the payment partner, not in the purchase. */
const orderBehind = async (userId: string, { partnerKey, fiatCurrency, fiatAmount }: FiatCheckoutRequest) => {
  const orders = await agentsRepository.getDepositOrders(userId).catch(() => []);
  const order = orders.find(
    (each) =>
      each.partnerKey === partnerKey &&
      each.fiatCurrency === fiatCurrency &&
      toAmount(each.fiatAmount) === toAmount(fiatAmount),
  );
  if (!order) return undefined;
  const { redirectUrl, paymentInstructions, referenceCode: externalRef } = order;
  return { order: { redirectUrl, paymentInstructions, externalRef }, amountLocal: fiatAmount };
};

/**
 * Starts the purchase of a name in local currency. An earlier start whose answer was lost may hold the name
 * already, and so may a checkout that this device has kept for the same way to pay: that one is gone on with,
 * since it could not be started again.
 */
export const startOrFindCheckout = async (
  userId: string,
  request: FiatCheckoutRequest,
): Promise<PendingCheckout> => {
  const { vanityName, fiatCurrency, railCode } = request;
  const key = `checkout:${userId}:${vanityName}`;
  const lost = (await unansweredOrders.of(userId)).find((order) => order.key === key);
  const known = (await openPurchases(userId, vanityName)).map(({ checkoutId }) => checkoutId);
  const before = Array.isArray(lost?.facts.before) ? (lost.facts.before as unknown[]) : known;
  await unansweredOrders.keep({ userId, key, facts: { before } });

  /** The purchase that this start, or the earlier one without an answer, has made: it may take a while. */
  const findOwn = async (looks: number) => {
    for (let look = 1; ; look += 1) {
      const open = await openPurchases(userId, vanityName);
      const own = open.find(({ checkoutId }) => !before.includes(checkoutId));
      if (own || look >= looks) return own;
      await pause(LOOK_EVERY_MS);
    }
  };

  try {
    const started = await agentsRepository.startFiatCheckout(userId, request);
    await unansweredOrders.forget(key);
    return { ...started, railCode };
  } catch (failure) {
    const isAnswered = !mayBePlaced(failure);
    const isHeld = statusOf(failure) === 409;
    if (isHeld) {
      const kept = (await Promise.all(known.map(getPendingCheckout))).find(Boolean);
      if (kept && kept.railCode === railCode) return kept;
    }
    const own = isAnswered ? lost && isHeld && (await findOwn(1)) : await findOwn(LOOKS);
    if (own) {
      return { ...own, currency: fiatCurrency, railCode, ...(await orderBehind(userId, request)) };
    }
    if (isAnswered && !lost) await unansweredOrders.forget(key);
    throw failure;
  }
};
