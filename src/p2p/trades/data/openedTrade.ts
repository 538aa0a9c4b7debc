import { pause } from '@/core/flow/pause';
import p2pRepository from '../../data/P2PRepository';
import { isSameId } from '../../data/readers';
import type { CreateTradeRequest, P2PTrade } from '../../data/tradeRecords';
import { withExpiry } from '../rules/tradeTimes';

const LOOKS_EVERY_MS = 2500;

const newestTrades = async (): Promise<P2PTrade[]> => {
  try {
    return (await p2pRepository.getTradeList(1)).trades;
  } catch {
    return [];
  }
};

const isNear = (sum: unknown, asked: unknown) => Math.abs(Number(sum) - Number(asked)) < 0.01;

/**
 * Whether a trade is the one that a request asks for. Of its two amounts only the typed one is exact, the
 * other may come back rounded.
 */
const isAskedFor = (trade: P2PTrade, { offer_id, crypto_amount, fiat }: CreateTradeRequest) =>
  isSameId(trade.offer_id, offer_id) &&
  withExpiry(trade).external_status === 'pending_payment' &&
  (isNear(trade.crypto_amount, crypto_amount) || isNear(trade.fiat, fiat));

/**
 * Looks for the trade that a request may have opened although its answer was lost. With one user only one runs at
 * a time.
 */
export const findOpenedTrade = async (
  request: CreateTradeRequest,
  looks: number,
): Promise<P2PTrade | undefined> => {
  for (let look = 0; look < looks; look += 1) {
    if (look > 0) await pause(LOOKS_EVERY_MS);
    const found = (await newestTrades()).find((trade) => isAskedFor(trade, request));
    if (found) return found;
  }
  return undefined;
};
