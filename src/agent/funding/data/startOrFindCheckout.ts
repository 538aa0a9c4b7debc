import type { FiatCheckoutRequest, PendingCheckout } from '@/agent/core/data/records/agents';
import { agentsRepository } from '@/agent/core/data/repository';
import { getPendingCheckout } from './pendingCheckoutStore';
import { isRefusal } from './placeOnce';

const ENDED = ['completed', 'failed'];

/** The person's own open checkout of a name: as it was kept here, else what the back end tells of it. */
const findCheckout = async (
  userId: string,
  { vanityName, fiatCurrency }: FiatCheckoutRequest,
): Promise<PendingCheckout | undefined> => {
  const purchases = await agentsRepository.getAgentCheckouts(userId).catch(() => []);
  const open = purchases.find(
    (each) => each.vanityName === vanityName && !ENDED.includes((each.status ?? '').toLowerCase()),
  );
  return open && ((await getPendingCheckout(open.checkoutId)) ?? { ...open, currency: fiatCurrency });
};

/**
 * Starts a checkout in local currency. One whose answer was lost may hold the name already, and is then gone on
 * with: it could not be started again.
 */
export const startOrFindCheckout = async (
  userId: string,
  request: FiatCheckoutRequest,
): Promise<PendingCheckout> => {
  try {
    return await agentsRepository.startFiatCheckout(userId, request);
  } catch (failure) {
    const mayExist = !isRefusal(failure) || (failure as { status?: number }).status === 409;
    const found = mayExist ? await findCheckout(userId, request) : undefined;
    if (found) return found;
    throw failure;
  }
};
