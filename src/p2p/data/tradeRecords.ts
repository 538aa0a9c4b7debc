import type { Id } from '@/core/data/read';
import * as read from '@/core/data/read';
import type { TradeSide } from './offerRecords';
import { optionalId } from './readers';

type Amount = read.Amount;

/** A trade of the market. */
export interface P2PTrade {
  id: string;
  /** The id by which reviews name the trade. */
  external_id?: string;
  /**
   * "pending_payment", "payment_paid", "payment_accepted", "payment_completed", "completed", "cancelled" or
   * "expired".
   */
  external_status?: string;
  disputed?: boolean;
  /** Whether the back end has cancelled the trade, and not one of its two sides. */
  system_cancelled?: boolean;
  /** Whether the signed-in user buys the USD. */
  is_buyer?: boolean;
  /** Whether the signed-in user owns the offer. */
  is_offer_user?: boolean;
  current_user_profile_id?: Id;
  offer_id?: Id;
  /** Whether the taker of the offer buys or sells. */
  trade_type?: string;
  /** The price of one USD, in units of the currency. */
  trade_rate?: Amount;
  crypto_amount?: Amount;
  crypto_currency_code?: string;
  fiat?: Amount;
  fiat_currency_code?: string;
  payment_method_name?: string;
  seller_username?: string;
  buyer_username?: string;
  buyer_name?: string;
  /** Where the buyer has to pay, if the taker of the offer sells; otherwise the offer tells it. */
  seller_payment_method_detail?: string;
  reference_message?: string;
  created_at?: string;
  expired_at?: string;
  paid_at?: string;
  buyer_profile_id?: Id;
  seller_profile_id?: Id;
  /** The seller's profile as reviews name it. */
  seller_external_profile_id?: Id;
  seller_last_seen_at?: string;
  buyer_last_seen_at?: string;
}

export interface P2PTradePage {
  p2p_trades: P2PTrade[];
  meta?: unknown;
}

export interface CreateTradeRequest {
  payment_method_id: Id | undefined;
  payment_method_name: string | undefined;
  offer_id: Id;
  offer_user_external_profile_id: Id | undefined;
  /** Of the two amounts the typed one is sent as a text, the other one as a number. */
  fiat: Amount;
  crypto_amount: Amount;
  fiat_currency_code: string;
  crypto_currency_code: string | undefined;
  trade_type: TradeSide;
  offer_terms: string | undefined;
  trade_rate: Amount | undefined;
  is_fixed_price: boolean | undefined;
  seller_payment_method_detail?: string | null;
}

/** What a side can tell the server about a trade: "accept" releases the USD. */
export type P2PTradeAction = 'paid' | 'accept' | 'cancel' | 'reopen';

export interface TradeDispute {
  id?: Id;
  status?: string;
  user_note?: string;
  /** The name of the side that opened the dispute. */
  claimant_name?: string;
  respondent_name?: string;
}

export interface P2PChatMessage {
  id: Id;
  created_at?: string;
  profile_id?: Id;
  /** The id of the author. */
  user_id?: Id;
  is_read?: boolean;
  /** The text of the message, as HTML. */
  message?: string;
  /** The path of a picture on the web app. */
  attachment_url?: string;
}

export const readTrade = read.record<P2PTrade>({
  id: read.requiredText,
  external_id: read.text,
  external_status: read.text,
  disputed: read.flag,
  system_cancelled: read.flag,
  is_buyer: read.flag,
  is_offer_user: read.flag,
  current_user_profile_id: optionalId,
  offer_id: optionalId,
  trade_type: read.text,
  trade_rate: read.amount,
  crypto_amount: read.amount,
  crypto_currency_code: read.text,
  fiat: read.amount,
  fiat_currency_code: read.text,
  payment_method_name: read.text,
  seller_username: read.text,
  buyer_username: read.text,
  buyer_name: read.text,
  seller_payment_method_detail: read.text,
  reference_message: read.text,
  created_at: read.time,
  expired_at: read.time,
  paid_at: read.time,
  buyer_profile_id: optionalId,
  seller_profile_id: optionalId,
  seller_external_profile_id: optionalId,
  seller_last_seen_at: read.time,
  buyer_last_seen_at: read.time,
});

export const readDispute = read.record<TradeDispute>({
  id: optionalId,
  status: read.text,
  user_note: read.text,
  claimant_name: read.text,
  respondent_name: read.text,
});

export const readChatMessage = read.record<P2PChatMessage>({
  id: read.requiredId,
  created_at: read.time,
  profile_id: optionalId,
  user_id: optionalId,
  is_read: read.flag,
  message: read.text,
  attachment_url: read.text,
});
