import type { FiatCheckoutRequest, PendingCheckout } from '@/agent/core/data/records/agents';
import { agentsRepository } from '@/agent/core/data/repository';
import { unansweredOrders } from '@/agent/core/data/unansweredOrders';
import { getPendingCheckout } from './pendingCheckoutStore';
import { isRefusal } from './placeOnce';

const ENDED = ['completed', 'failed'];
const LOOKS = 4;
const LOOK_EVERY_MS = 2000;

const pause = () => new Promise((resolve) => setTimeout(resolve, LOOK_EVERY_MS));

/** The person's own open purchase of a name. */
const openPurchase = async (userId: string, vanityName: string) => {
  const purchases = await agentsRepository.getAgentCheckouts(userId).catch(() => []);
  return purchases.find(
    (each) => each.vanityName === vanityName && !ENDED.includes((each.status ?? '').toLowerCase()),
  );
};

/** A server that gave no answer may still be at work. */
const lookFor = async (userId: string, vanityName: string) => {
  for (let look = 1; look < LOOKS; look += 1) {
    const found = await openPurchase(userId, vanityName);
    if (found) return found;
    await pause();
  }
  return openPurchase(userId, vanityName);
};

/**
 * Starts a checkout in local currency. One whose answer was lost may hold the name already, and is then gone on
 * with: it could not be started again. So is one that was kept here; any other that holds the name may be paid
 * in another way.
 */
export const startOrFindCheckout = async (
  userId: string,
  request: FiatCheckoutRequest,
): Promise<PendingCheckout> => {
  const { vanityName, fiatCurrency } = request;
  const key = `checkout:${vanityName}`;
  const wasLost = (await unansweredOrders.of(userId)).some((order) => order.key === key);
  await unansweredOrders.keep({ userId, key, facts: {} });
  try {
    const started = await agentsRepository.startFiatCheckout(userId, request);
    await unansweredOrders.forget(key);
    return started;
  } catch (failure) {
    const isAnswered = isRefusal(failure);
    const isHeld = (failure as { status?: number }).status === 409;
    const open = isAnswered
      ? isHeld && (await openPurchase(userId, vanityName))
      : await lookFor(userId, vanityName);
    const kept = open ? await getPendingCheckout(open.checkoutId) : undefined;
    if (isAnswered && !wasLost) await unansweredOrders.forget(key);
    if (kept) return kept;
    if (open && (wasLost || !isAnswered)) return { ...open, currency: fiatCurrency };
    throw failure;
  }
};
