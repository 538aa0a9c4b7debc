/*
 * Turns the unchecked bodies of the market's answers into typed records, using the record readers
 * of the neighbouring modules. A body that is one record goes through `answered`, a list through
 * one of the list helpers, and a wrapping object is opened with `anyRecord` before its member is
 * read. Nothing is kept between calls.
 */
import { listIn, possessionsIn, recordsIn } from '@/core/data/lists';
import { answered, number, type Row } from '@/core/data/read';
import { readBankAccount, readOnlineWallet } from './accountRecords';
import {
  readCountry,
  readCountryBanks,
  readCurrency,
  readPaymentMethod,
  readTag,
  type P2PPaymentMethod,
} from './marketRecords';
import { readOfferDetail, readOfferHit, type OfferHitPage } from './offerRecords';
import { readBrokerStatus, readProfile, readReview, readScamAlertStatus } from './profileRecords';
import { readChatMessage, readDispute, readTrade, type P2PTrade, type P2PTradePage } from './tradeRecords';

/** The body of an answer of the market. The functions below read one kind each, for both clients. */
type Body = unknown;

/**
 * Only the wrapper itself is read here and its members stay raw, so each caller has to read those
 * it passes on.
 */
const anyRecord = (body: Body) => answered(body, (row: Row) => row);

export const offerPageIn = (body: Body): OfferHitPage => {
  const page = anyRecord(body);
  return { hits: recordsIn(page, readOfferHit, 'id', 'hits'), total_pages: number(page.total_pages) };
};

export const offerIn = (body: Body) => answered(body, readOfferDetail, 'id');

/**
 * `meta` is handed on as it came, unlike the trades, so its users cannot rely on its shape.
 */
export const tradePageIn = (body: Body): P2PTradePage => {
  const page = anyRecord(body);
  return { p2p_trades: recordsIn(page, readTrade, 'id', 'p2p_trades'), meta: page.meta };
};

export const tradeIn = (body: Body) => answered(body, readTrade, 'id', 'external_status');

/**
 * The trade lies one level down, as in `{ trade: { id: 5 } }`, so the wrapper and the trade are
 * read in two steps. The result is wrapped again because `openTrade` takes `.trade` from it.
 */
export const newTradeIn = (body: Body): { trade: P2PTrade } => ({
  trade: answered(anyRecord(body).trade, readTrade, 'id'),
});

export const disputeIn = (body: Body) => answered(body, readDispute);
export const disputesIn = (body: Body) => listIn(body).map(readDispute);

export const messageIn = (body: Body) => answered(body, readChatMessage);
export const messagesIn = (body: Body) => possessionsIn(body).map(readChatMessage);

export const reviewsIn = (body: Body) => listIn(body, 'data', 'reviews').map(readReview);

export const paymentMethodsIn = (body: Body): { all_payment_methods: P2PPaymentMethod[] } => ({
  all_payment_methods: recordsIn(anyRecord(body), readPaymentMethod, 'slug', 'all_payment_methods'),
});

/**
 * Currencies and countries have no `id` member, so `code` is named as their key; tags and payment
 * methods use `slug`.
 */
export const currenciesIn = (body: Body) => recordsIn(body, readCurrency, 'code');
export const countriesIn = (body: Body) => recordsIn(body, readCountry, 'code');
export const banksIn = (body: Body) => listIn(body).map(readCountryBanks);
export const tagsIn = (body: Body) => recordsIn(body, readTag, 'slug');

export const bankAccountIn = (body: Body) => answered(body, readBankAccount);
/**
 * An offer is refused when the list of accounts comes back empty, so a body that is no list must
 * not end up as an empty one.
 */
export const bankAccountsIn = (body: Body) => possessionsIn(body).map(readBankAccount);
export const onlineWalletsIn = (body: Body) => possessionsIn(body).map(readOnlineWallet);

export const profileIn = (body: Body) => answered(body, readProfile);
export const brokerStatusIn = (body: Body) => answered(body, readBrokerStatus);
export const scamAlertIn = (body: Body) => answered(body, readScamAlertStatus);
