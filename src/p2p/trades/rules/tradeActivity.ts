/*
 * Sorts trades under the tabs of a list and prepares the texts of each card. The tabs overlap: a
 * disputed trade that is completed stands under both "Completed" and "Disputed".
 */
import { formatTime, serverNow } from '@/core/data/serverTime';
import type { P2PTrade } from '../../data/tradeRecords';
import { isSeller } from '../../offers/rules/recentTrade';
import { withExpiry } from './tradeTimes';

export const TRADE_TABS = ['All', 'Completed', 'Pending', 'Cancelled', 'Disputed'] as const;
export type TradeTab = (typeof TRADE_TABS)[number];

/**
 * "All" and "Disputed" have no entry, because `tradesUnder` answers them before it looks here.
 */
const STATUSES: Partial<Record<TradeTab, (string | undefined)[]>> = {
  Completed: ['completed', 'payment_completed'],
  Pending: ['pending_payment', 'payment_accepted', 'payment_paid'],
  Cancelled: ['cancelled', 'expired'],
};

export const tradesUnder = (tab: TradeTab, trades: P2PTrade[], now = serverNow()): P2PTrade[] => {
  if (tab === 'All') return trades;
  if (tab === 'Disputed') return trades.filter(({ disputed }) => disputed);
  // The expiry is applied before the status is looked up, so an unpaid trade whose time is over
  // moves from "Pending" to "Cancelled". A dispute takes a trade out of "Pending" only.
  return trades.filter(
    (trade) =>
      STATUSES[tab]?.includes(withExpiry(trade, now).external_status) &&
      !(tab === 'Pending' && trade.disputed),
  );
};

const FEE_RATE = 0.0199;

const LONGEST_WHOLE_ID = 12;

/**
 * An id of 12 characters stays whole; a longer one keeps its first 8 and last 4.
 */
const shortened = (id: string) => (id.length > LONGEST_WHOLE_ID ? `${id.slice(0, 8)}...${id.slice(-4)}` : id);

/** The texts on the card of a trade. */
export const tradeFacts = (trade: P2PTrade) => {
  const isSale = isSeller(trade);
  const status = (trade.external_status ?? '').replaceAll('_', ' ').toUpperCase();
  return {
    isSale,
    counterparty: isSale ? trade.buyer_username : trade.seller_username,
    date: formatTime(trade.created_at, 'MMM DD, YYYY'),
    status: trade.disputed ? `${status} (DISPUTED)` : status,
    fee: Number(trade.crypto_amount ?? 0) * FEE_RATE,
    shortId: shortened(trade.id),
  };
};
