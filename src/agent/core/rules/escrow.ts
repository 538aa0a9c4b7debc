import type { AgentAsset, Amount, LockedFunds } from '../data/records/ledger';
import { parseAmount } from './numbers';

/** The first figure that is there; 0 is a figure, a missing one is not. */
const firstGiven = (...sources: (Amount | null | undefined)[]) =>
  parseAmount(sources.find((source) => source !== undefined && source !== null));

export const escrowed = (usdq: AgentAsset | undefined, locked: LockedFunds | undefined): number =>
  firstGiven(usdq?.lockedInEscrow, locked?.locked);

export const available = (usdq: AgentAsset | undefined, locked: LockedFunds | undefined): number =>
  firstGiven(usdq?.availableBalance, usdq?.balance, locked?.available);
