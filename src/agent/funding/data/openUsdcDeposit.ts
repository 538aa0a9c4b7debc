import { readUsdcDeposit, type UsdcChain, type UsdcDeposit } from '@/agent/core/data/records/payments';
import { isRow } from '@/core/data/read';
import { logger } from '@/core/logging/logger';
import { plainStore } from '@/platform/plainStore';

const nameFor = (userId: string, chain: UsdcChain) => `agents.usdcDeposit.v1:${userId}:${chain}`;

const noteFailure = (failure: unknown) => logger.warn('An open deposit cannot be kept', { failure });

/**
 * The deposit that waits for its transfer. While it is sent another app is in front, and this one may be closed;
 * without its deposit a transfer can no longer be confirmed.
 */
export const openUsdcDeposit = {
  read: async (userId: string, chain: UsdcChain): Promise<UsdcDeposit | null> => {
    try {
      const stored: unknown = JSON.parse((await plainStore.get(nameFor(userId, chain))) ?? 'null');
      const deposit = isRow(stored) ? readUsdcDeposit(stored) : null;
      return deposit?.id ? deposit : null;
    } catch {
      return null;
    }
  },
  keep: (userId: string, chain: UsdcChain, deposit: UsdcDeposit) =>
    void plainStore.set(nameFor(userId, chain), JSON.stringify(deposit)).catch(noteFailure),
  /** Another one may have been opened since. */
  forget: async (userId: string, chain: UsdcChain, id: string) => {
    if ((await openUsdcDeposit.read(userId, chain))?.id !== id) return;
    await plainStore.remove(nameFor(userId, chain)).catch(noteFailure);
  },
};
