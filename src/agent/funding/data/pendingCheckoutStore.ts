/*
 * Keeps unfinished checkouts on the device as one JSON list under a single key. Each change reads
 * the whole list and writes it back, so await one change before starting the next.
 */
import type { PendingCheckout } from '@/agent/core/data/records/agents';
import { isRow } from '@/core/data/read';
import { logger } from '@/core/logging/logger';
import { plainStore } from '@/platform/plainStore';

const KEY = 'agents.pendingCheckouts.v1';
const MOST = 10;

/**
 * A missing entry, unreadable JSON and a value that is not a list all give an empty list. Entries
 * are checked for being rows, not for their fields.
 */
const readAll = async (): Promise<PendingCheckout[]> => {
  try {
    const stored: unknown = JSON.parse((await plainStore.get(KEY)) ?? '[]');
    return Array.isArray(stored) ? (stored.filter(isRow) as PendingCheckout[]) : [];
  } catch {
    return [];
  }
};

/**
 * A failed write is logged and not thrown, so saving and clearing resolve even then.
 */
const write = (checkouts: PendingCheckout[]) =>
  plainStore
    .set(KEY, JSON.stringify(checkouts))
    .catch((failure: unknown) => logger.warn('Pending checkouts cannot be kept', { failure }));

/**
 * Saving goes through this too, so a checkout that is saved again moves to the front instead of
 * appearing twice.
 */
const allBut = async (checkoutId: string) =>
  (await readAll()).filter((checkout) => checkout.checkoutId !== checkoutId);

/** Keeps a checkout that may not be paid yet, so that it can be resumed; the newest comes first. */
export const savePendingCheckout = async (checkout: PendingCheckout): Promise<void> =>
  write([checkout, ...(await allBut(checkout.checkoutId))].slice(0, MOST));

export const getPendingCheckout = async (checkoutId: string): Promise<PendingCheckout | undefined> =>
  (await readAll()).find((checkout) => checkout.checkoutId === checkoutId);

export const clearPendingCheckout = async (checkoutId: string): Promise<void> =>
  write(await allBut(checkoutId));
