import { readUsdcDeposit, type UsdcChain, type UsdcDeposit } from '@/agent/core/data/records/payments';
import { rowsOf, text } from '@/core/data/read';
import { logger } from '@/core/logging/logger';
import { plainStore } from '@/platform/plainStore';

/** A deposit and the transaction hash that was typed for it. */
export interface OpenUsdcDeposit extends UsdcDeposit {
  hash?: string;
}

const nameFor = (userId: string, chain: UsdcChain) => `agents.usdcDeposit.v1:${userId}:${chain}`;

const readAll = async (name: string): Promise<OpenUsdcDeposit[]> => {
  const stored: unknown = JSON.parse((await plainStore.get(name)) ?? '[]');
  return rowsOf(Array.isArray(stored) ? stored : [stored])
    .map((row) => ({ ...readUsdcDeposit(row), hash: text(row.hash) }))
    .filter(({ id }) => id !== '');
};

// One change of the stored deposits after the other: each builds on what the one before it has stored.
let changes: Promise<unknown> = Promise.resolve();

const change = (name: string, edit: (deposits: OpenUsdcDeposit[]) => OpenUsdcDeposit[]) => {
  changes = changes
    .then(async () => {
      const deposits = edit(await readAll(name).catch(() => []));
      await (deposits.length > 0 ? plainStore.set(name, JSON.stringify(deposits)) : plainStore.remove(name));
    })
    .catch((failure: unknown) => logger.warn('An open deposit cannot be kept', { failure }));
};

/**
 * The USDC deposits that are not confirmed yet, the latest first. While the person sends the USDC from
 * another app this one may be closed, and without its deposit no transfer can be confirmed.
 */
export const openUsdcDeposit = {
  read: async (userId: string, chain: UsdcChain): Promise<OpenUsdcDeposit[]> => {
    await changes;
    return readAll(nameFor(userId, chain)).catch(() => []);
  },
  keep: (userId: string, chain: UsdcChain, deposit: UsdcDeposit) =>
    change(nameFor(userId, chain), (deposits) => [deposit, ...deposits]),
  noteHash: (userId: string, chain: UsdcChain, id: string, hash: string) =>
    change(nameFor(userId, chain), (deposits) =>
      deposits.map((deposit) => (deposit.id === id ? { ...deposit, hash } : deposit)),
    ),
  forget: (userId: string, chain: UsdcChain, id: string) =>
    change(nameFor(userId, chain), (deposits) => deposits.filter((deposit) => deposit.id !== id)),
};
