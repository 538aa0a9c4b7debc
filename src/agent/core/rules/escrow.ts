import type { AgentAsset, Amount, LockedFunds } from '../data/records/ledger';
import { parseAmount } from './numbers';

/** The first source that has a figure; a 0 counts as one. */
const firstGiven = (...sources: (Amount | null | undefined)[]) =>
  parseAmount(sources.find((source) => source !== undefined && source !== null));

/** The part of the balance that is held back; unknown while neither source has been read. */
export const escrowed = (usdq: AgentAsset | undefined, locked: LockedFunds | undefined): number | undefined =>
  firstGiven(usdq?.lockedInEscrow, locked && (locked.locked ?? 0));

export const available = (
  usdq: AgentAsset | undefined,
  locked: LockedFunds | undefined,
): number | undefined => firstGiven(usdq?.availableBalance, usdq?.balance, locked?.available);
