import { agentQueries } from '@/agent/core/data/queries';
import type { PendingCheckout } from '@/agent/core/data/records/agents';
import { queryClient } from '@/core/data/queryClient';
import { isRow } from '@/core/data/read';
import { logger } from '@/core/logging/logger';
import { plainStore } from '@/platform/plainStore';

const KEY = 'agents.pendingCheckouts.v1';
const MOST = 10;

const readAll = async (): Promise<PendingCheckout[]> => {
  try {
    const stored: unknown = JSON.parse((await plainStore.get(KEY)) ?? '[]');
    return Array.isArray(stored) ? (stored.filter(isRow) as PendingCheckout[]) : [];
  } catch {
    return [];
  }
};

const write = (checkouts: PendingCheckout[]) =>
  plainStore
    .set(KEY, JSON.stringify(checkouts))
    .catch((failure: unknown) => logger.warn('Pending checkouts cannot be kept', { failure }));

const allBut = async (checkoutId: string) =>
  (await readAll()).filter((checkout) => checkout.checkoutId !== checkoutId);

/** The id of the person who is signed in, if it is known. */
const ownId = async () =>
  (await queryClient.fetchQuery(agentQueries.userId()).catch(() => undefined)) ?? undefined;

/**
 * Keeps a checkout that may not be paid yet, so that its owner can resume it; the newest comes first. The owner
 * is the person who is signed in, unless the caller names another in `userId`.
 */
export const savePendingCheckout = async (checkout: PendingCheckout): Promise<void> =>
  write([{ userId: await ownId(), ...checkout }, ...(await allBut(checkout.checkoutId))].slice(0, MOST));

/** A kept checkout, if it belongs to the person who is signed in. */
export const getPendingCheckout = async (checkoutId: string): Promise<PendingCheckout | undefined> => {
  const own = await ownId();
  return (await readAll()).find(({ checkoutId: id, userId }) => id === checkoutId && (userId ?? own) === own);
};

export const clearPendingCheckout = async (checkoutId: string): Promise<void> =>
  write(await allBut(checkoutId));
