import type { P2PTrade } from '../../data/tradeRecords';

/**
 * What may end while a trade runs: an answer without it says so. The status comes with each answer, and all else is
 * settled once the trade is open.
 */
const PASSING: Partial<P2PTrade> = {
  disputed: undefined,
  system_cancelled: undefined,
  expired_at: undefined,
  paid_at: undefined,
  seller_last_seen_at: undefined,
  buyer_last_seen_at: undefined,
};

/** A trade as its newest answer tells it; what is settled and missing there stays as it was known. */
export const withSettledFacts = (answer: P2PTrade, known: P2PTrade | undefined): P2PTrade => {
  const told = Object.entries(answer).filter(([, value]) => value !== undefined);
  return { ...known, ...PASSING, ...(Object.fromEntries(told) as unknown as P2PTrade) };
};
