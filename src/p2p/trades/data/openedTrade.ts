import p2pRepository from '../../data/P2PRepository';
import { isSameId, type Id } from '../../data/readers';
import type { P2PTrade } from '../../data/tradeRecords';
import { withExpiry } from '../rules/tradeTimes';

const LOOKS_EVERY_MS = 2500;

const newestTrades = async (): Promise<P2PTrade[]> => {
  try {
    return (await p2pRepository.getTradeList(1)).trades;
  } catch {
    return [];
  }
};

/**
 * The trade that a request may have opened although its answer was lost. With one user there is never more than
 * one that runs, so whatever runs on the offer is it.
 */
export const findOpenedTrade = async (offerId: Id, looks: number): Promise<P2PTrade | undefined> => {
  for (let look = 0; look < looks; look += 1) {
    if (look > 0) await new Promise((resolve) => setTimeout(resolve, LOOKS_EVERY_MS));
    const found = (await newestTrades()).find(
      (trade) => isSameId(trade.offer_id, offerId) && withExpiry(trade).external_status === 'pending_payment',
    );
    if (found) return found;
  }
  return undefined;
};
