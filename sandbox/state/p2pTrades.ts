/*
 * Runs trades from opening to their end and moves the seller's USDT along with them. Opening takes
 * USD out of the seller's wallet and the offer into escrow; a release passes it to the buyer,
 * while a cancelled or expired trade gives it back. Steps by people go through `changeTrade`,
 * those of the back end through `moveBySystem`. Nothing watches the clock for expiry or
 * completion: `moveOn` catches up whenever trades are looked up through `tradesOf` or `findTrade`.
 * Traders whom nobody plays are the exception and act on timers.
 */
import { randomUUID } from 'node:crypto';
import type { P2PReviewForm } from '@/p2p/data/profileRecords';
import type { CreateTradeRequest, P2PTrade, P2PTradeAction, TradeDispute } from '@/p2p/data/tradeRecords';
import { notify } from './notifications';
import { offerById, priceOf, type MarketOffer } from './p2pOffers';
import { lastSeenText, personOfProfile, traderOf } from './p2pProfiles';
import type { Person } from './person';
import { walletOf } from './wallet';

const MINUTE_MS = 60_000;
const HOUR_MS = 60 * MINUTE_MS;
const DISPUTE_AFTER_MS = 3 * HOUR_MS;
/** The time from the release of the USD until a trade is completed. */
const COMPLETES_AFTER_MS = 2 * MINUTE_MS;

/** The time that a trader whom nobody plays takes for each step. */
const ACTS_AFTER_MS = 15_000;

/** The time that the buyer has to pay. */
const windowOf = (currency: string) => (currency === 'NGN' ? 30 * MINUTE_MS : 8 * HOUR_MS);

/**
 * The usual path is pending, paid, accepted, completed. Expiry by time hits only pending trades,
 * and an expired trade can be reopened by its seller.
 */
type Status = 'pending_payment' | 'payment_paid' | 'payment_accepted' | 'completed' | 'cancelled' | 'expired';

export interface Trade {
  id: string;
  externalId: string;
  /**
   * The live offer, not a copy, since escrow moves change its `available`.
   */
  offer: MarketOffer;
  /**
   * The price at the time of opening; later edits of the offer or market changes do not touch it.
   */
  rate: number;
  buyer: Person;
  seller: Person;
  usd: number;
  fiat: number;
  paymentDetail: string;
  status: Status;
  /**
   * A flag beside the status, not a status of its own: a disputed trade stays `payment_paid` until
   * some step moves it on.
   */
  isDisputed: boolean;
  isCancelledBySystem: boolean;
  createdAt: number;
  expiresAt: number;
  paidAt?: number;
  releasedAt?: number;
  dispute?: TradeDispute;
}

/** All trades, newest first. */
const trades: Trade[] = [];
let lastId = 60_000;

/**
 * An accepted trade no longer counts as running, so it can be reviewed and does not block a new
 * trade between the same two people.
 */
const RUNNING: Status[] = ['pending_payment', 'payment_paid'];
const isRunning = ({ status }: Trade) => RUNNING.includes(status);

const fullName = ({ firstName, lastName }: Person) => `${firstName} ${lastName}`;
/**
 * Keeps eight decimals and drops the noise of binary fractions: 0.1 + 0.2 becomes 0.3 again.
 * Without it, repeated moves would let balances drift.
 */
const round = (amount: number) => Math.round(amount * 1e8) / 1e8;

/**
 * A negative `usd` takes away, and a missing balance counts as 0. Nothing here stops a balance
 * from going below zero, so callers check for cover before they hold USD.
 */
const move = (amounts: Record<string, number>, usd: number) => {
  amounts.USDT = round((amounts.USDT ?? 0) + usd);
};

/**
 * Wallet and offer change together. A trade of 120 on an offer of 500 leaves 380 for others, also
 * on a buy offer, where the seller is the taker.
 */
const holdInEscrow = ({ seller, usd, offer }: Trade) => {
  const { available, escrow } = walletOf(seller);
  move(available, -usd);
  move(escrow, usd);
  offer.available = round(offer.available - usd);
};

/** Gives the USD in escrow back to the seller; the offer can be taken again. */
const giveBack = ({ seller, usd, offer }: Trade) => {
  const { available, escrow } = walletOf(seller);
  move(escrow, -usd);
  move(available, usd);
  offer.available = round(offer.available + usd);
};

/**
 * Expects the USD to be in escrow still. Calling it after a release, or twice, would pay the
 * seller money that escrow no longer holds.
 */
const end = (trade: Trade, status: Status) => {
  trade.status = status;
  giveBack(trade);
};

const countTrade = ({ buyer, seller }: Trade) => {
  for (const person of [buyer, seller]) traderOf(person).totalTrades += 1;
};

/**
 * Moves no USD; the buyer is paid in `release`. It raises the count of both sides, so it must run
 * once per trade.
 */
const complete = (trade: Trade) => {
  trade.status = 'completed';
  countTrade(trade);
};

const moveOn = () => {
  const now = Date.now();
  for (const trade of trades) {
    // A trade marked as paid is left alone however late it is, because the buyer may have sent the
    // money.
    if (trade.status === 'pending_payment' && trade.expiresAt <= now) end(trade, 'expired');
    // Without a release time the sum lies two minutes after `now`, so such a trade is never
    // completed here.
    if (trade.status === 'payment_accepted' && (trade.releasedAt ?? now) + COMPLETES_AFTER_MS <= now) {
      complete(trade);
    }
  }
};

const time = (moment: number | undefined) =>
  moment === undefined ? undefined : new Date(moment).toISOString();

/**
 * Compares people by identity, so both sides must be the same objects that the rest of the state
 * uses.
 */
const isSideOf = (person: Person) => (trade: Trade) => trade.buyer === person || trade.seller === person;
/**
 * Expects one of the two sides; for anybody else it answers the buyer.
 */
export const otherSide = (trade: Trade, person: Person) =>
  trade.buyer === person ? trade.seller : trade.buyer;

/** A person's trades as they stand now, newest first. */
export const tradesOf = (person: Person): Trade[] => {
  moveOn();
  return trades.filter(isSideOf(person));
};

/**
 * With a person, only their own trades can be found, so somebody else's id gives nothing. Both
 * branches bring the trades up to date first.
 */
export const findTrade = (id: string, person?: Person): Trade | undefined =>
  (person ? tradesOf(person) : (moveOn(), trades)).find((trade) => trade.id === id);

/**
 * The keys double as the ending of the notification's type, such as `TradeStatusNotifier::Paid`,
 * so renaming one changes what clients receive.
 */
const NEWS = {
  Opened: 'New trade on your offer',
  Paid: 'The buyer has paid',
  Accepted: 'USD released to your wallet',
  Cancelled: 'Trade cancelled',
  Disputed: 'Your trade is disputed',
};

/** Tells one side of a trade what has happened to it, now or at an earlier time. */
const tell = (trade: Trade, person: Person, event: keyof typeof NEWS, at = Date.now()) =>
  notify(person, {
    type: `TradeStatusNotifier::${event}`,
    created_at: time(at),
    params: {
      title: NEWS[event],
      message: `Trade ${trade.id}: ${trade.usd} USD`,
      slug: event === 'Cancelled' ? 'trade_cancelled' : undefined,
      resource_id: trade.id,
    },
  });

const refusalOf = (taker: Person, offer: MarketOffer, usd: number, fiat: number) => {
  const { owner } = offer;
  if (taker === owner) return 'You cannot trade on your own offer';
  const isOpenBetween = (trade: Trade) => isRunning(trade) && otherSide(trade, taker) === owner;
  // Looking up the taker's trades also expires overdue ones. That has to come before the amounts
  // below are compared, since it can return USD to the offer and to the seller's wallet.
  if (tradesOf(taker).some(isOpenBetween)) return 'You have an existing active trade with this user';
  // Also refuses NaN from unreadable amounts, because no comparison with NaN is true.
  if (!(usd > 0 && fiat > 0)) return 'Amount must be greater than 0';
  if (fiat < offer.rangeMin || fiat > offer.rangeMax) {
    return 'The amount is outside the limits of this offer';
  }
  if (usd > offer.available) return 'The offer has not that much left';
  // On a buy offer the taker is the one who sells, so it is the taker's wallet that must cover the
  // trade.
  const seller = offer.side === 'sell' ? owner : taker;
  return usd > (walletOf(seller).available.USDT ?? 0) ? 'Insufficient balance' : undefined;
};

/**
 * Only builds the record; the callers add it to the list and deal with the money.
 */
const newTrade = (taker: Person, offer: MarketOffer, usd: number, fiat: number): Trade => {
  const isSale = offer.side === 'sell';
  const id = String(++lastId);
  const now = Date.now();
  return {
    id,
    externalId: randomUUID(),
    offer,
    rate: priceOf(offer),
    buyer: isSale ? taker : offer.owner,
    seller: isSale ? offer.owner : taker,
    usd,
    fiat: Math.round(fiat * 100) / 100,
    paymentDetail: '',
    status: 'pending_payment',
    isDisputed: false,
    isCancelledBySystem: false,
    createdAt: now,
    expiresAt: now + windowOf(offer.currency),
  };
};

/** Opens a trade on somebody's offer, and holds the seller's USD. */
export const openTrade = (
  taker: Person,
  request: Pick<CreateTradeRequest, 'offer_id' | 'fiat' | 'crypto_amount' | 'seller_payment_method_detail'>,
): Trade | string => {
  const offer = offerById(request.offer_id);
  if (!offer?.isActive) return 'This offer is no longer available';
  // Rounded before the checks, so the amount that is compared is exactly the one that goes into
  // escrow.
  const usd = round(Number(request.crypto_amount));
  const fiat = Number(request.fiat);
  const refusal = refusalOf(taker, offer, usd, fiat);
  if (refusal) return refusal;
  const trade = newTrade(taker, offer, usd, fiat);
  trade.paymentDetail = request.seller_payment_method_detail ?? '';
  trades.unshift(trade);
  // Safe for the balance only because `refusalOf` has just compared it with the wallet and the
  // offer.
  holdInEscrow(trade);
  tell(trade, offer.owner, 'Opened');
  actAlone(trade);
  return trade;
};

/**
 * Adds a trade from before the start, whose money has moved already, and tells its sides. The newest comes first.
 */
export const rememberTrade = (taker: Person, offer: MarketOffer, usd: number, fields: Partial<Trade>) => {
  // The given fields come last and win over the fresh ones, so a past trade can bring its own id,
  // status and times.
  const trade = { ...newTrade(taker, offer, usd, usd * priceOf(offer)), ...fields };
  const { buyer, seller, status, paidAt, releasedAt, expiresAt } = trade;
  // Appends, where `openTrade` puts a trade in front. Past trades arrive newest first, so this
  // keeps the whole list in order.
  trades.push(trade);
  if (paidAt) tell(trade, seller, 'Paid', paidAt);
  if (releasedAt) tell(trade, buyer, 'Accepted', releasedAt);
  // A trade has no field for the time of its cancellation, so the news carries the time of expiry.
  if (status === 'cancelled') tell(trade, seller, 'Cancelled', expiresAt);
  if (status === 'completed') countTrade(trade);
  return trade;
};

const ended = (trade: Trade) =>
  trade.status === 'cancelled' ? 'This trade is already cancelled' : 'This trade cannot be changed any more';

/**
 * Answers the reason for a refusal, or nothing once the step is done.
 */
type Step = (trade: Trade, person: Person) => string | undefined;

const STEPS: Record<P2PTradeAction, Step> = {
  paid: (trade, person) => {
    if (person !== trade.buyer) return 'Only the buyer can mark a trade as paid';
    if (trade.status !== 'pending_payment') return ended(trade);
    trade.status = 'payment_paid';
    trade.paidAt = Date.now();
    tell(trade, trade.seller, 'Paid');
    return undefined;
  },
  accept: (trade, person) => {
    if (person !== trade.seller) return 'Only the seller can release the funds';
    if (trade.status !== 'payment_paid') return ended(trade);
    release(trade);
    return undefined;
  },
  cancel: (trade, person) => {
    if (person !== trade.buyer) return 'Only the buyer can cancel a trade';
    // The buyer can cancel before and after marking the trade as paid, but not once the USD is
    // released.
    if (!isRunning(trade)) return ended(trade);
    end(trade, 'cancelled');
    tell(trade, trade.seller, 'Cancelled');
    return undefined;
  },
  reopen: (trade, person) => {
    if (person !== trade.seller || trade.status !== 'expired') return 'This trade cannot be reopened';
    // Expiry gave the USD back and the seller may have spent it since, so the cover is checked
    // again before it is held anew.
    if (trade.usd > (walletOf(trade.seller).available.USDT ?? 0)) return 'Insufficient balance';
    trade.status = 'pending_payment';
    // Starts a full new window. With the old time in place, the next lookup would expire the trade
    // again.
    trade.expiresAt = Date.now() + windowOf(trade.offer.currency);
    holdInEscrow(trade);
    return undefined;
  },
};

/**
 * Pays the buyer out of the seller's escrow. The offer's `available` stays lowered, because this
 * part of it is now sold. The trade is completed later, two minutes after `releasedAt`.
 */
const release = (trade: Trade) => {
  trade.status = 'payment_accepted';
  trade.releasedAt = Date.now();
  move(walletOf(trade.seller).escrow, -trade.usd);
  move(walletOf(trade.buyer).available, trade.usd);
  tell(trade, trade.buyer, 'Accepted');
};

/** Carries out the step that a side asks for, or answers why it could not. */
export const changeTrade = (trade: Trade, person: Person, action: P2PTradeAction) => {
  const refusal = STEPS[action](trade, person);
  // A refused step sets no new timers. This is what ends the chain: once a trade is over, the last
  // timers are refused and nothing follows.
  if (!refusal) actAlone(trade);
  return refusal;
};

/** Takes the next step for a trader whom nobody plays (`acts_alone`): pays, or releases the USD. */
const actAlone = (trade: Trade) => {
  for (const person of [trade.buyer, trade.seller]) {
    if (person.given.acts_alone !== true) continue;
    const action = person === trade.buyer ? 'paid' : 'accept';
    // The action may come out of turn. A seller's `accept` is refused while payment is pending,
    // and gets its chance again when the buyer's `paid` succeeds and sets new timers. `unref`
    // keeps a waiting timer from holding the Node process open.
    setTimeout(() => changeTrade(trade, person, action), ACTS_AFTER_MS).unref();
  }
};

export const openDispute = (trade: Trade, person: Person): TradeDispute | string => {
  if (trade.isDisputed) return 'This trade is disputed already';
  if (trade.status !== 'payment_paid') return ended(trade);
  // Exactly three hours after payment is late enough: paid at 9:00, the dispute can be opened from
  // 12:00.
  if ((trade.paidAt ?? 0) + DISPUTE_AFTER_MS > Date.now())
    return 'A dispute can be opened 3 hours after the payment';
  trade.isDisputed = true;
  trade.dispute = {
    id: `D-${trade.id}`,
    status: 'Under Review',
    user_note: `${fullName(person)} asks for help with this trade.`,
    claimant_name: fullName(person),
    respondent_name: fullName(otherSide(trade, person)),
  };
  tell(trade, otherSide(trade, person), 'Disputed');
  return trade.dispute;
};

/** Adds a review of the other side, or answers why it could not. */
export const reviewTrade = (person: Person, review: P2PReviewForm): string | undefined => {
  const trade = tradesOf(person).find(({ externalId }) => externalId === review.trade_external_id);
  const reviewed = personOfProfile(review.reviewed_profile_id);
  // The lookup covers only the person's own trades, and the reviewed profile must belong to the
  // other side, so nobody can review themselves or a stranger.
  if (!trade || !reviewed || reviewed !== otherSide(trade, person)) return 'This trade cannot be reviewed';
  if (isRunning(trade)) return 'The trade is still running';
  // Lands in the votes that `profileOf` counts, so the rating changes at once.
  traderOf(reviewed).votes.push({
    reviewedProfileId: review.reviewed_profile_id,
    profileId: review.profile_id,
    resourceId: trade.externalId,
    vote: review.vote,
  });
  return undefined;
};

/** The steps that the back end takes by itself, or its moderators do. */
export type SystemStep = 'cancel' | 'expire' | 'complete' | 'award buyer' | 'award seller';

/**
 * Checks neither the status nor who asks, unlike the steps of people, so the caller must pick a
 * step that suits the trade.
 */
export const moveBySystem = (trade: Trade, step: SystemStep) => {
  if (step === 'complete') complete(trade);
  // Pays and completes in one go, without the two minutes that a normal release waits.
  if (step === 'award buyer') {
    release(trade);
    complete(trade);
  }
  if (step === 'expire') end(trade, 'expired');
  // For the money both are the same: the USD goes back to the seller and to the offer.
  if (step === 'cancel' || step === 'award seller') {
    end(trade, 'cancelled');
    trade.isCancelledBySystem = true;
  }
};

/** A trade in the form that one of its sides gets. */
export const tradeFor = (person: Person, trade: Trade): P2PTrade => {
  const { offer, buyer, seller } = trade;
  // The flags and the current profile depend on who asks, but `trade_type` does not: it names the
  // side of the taker for both. Times that have not come yet are left undefined.
  return {
    id: trade.id,
    external_id: trade.externalId,
    external_status: trade.status,
    disputed: trade.isDisputed,
    system_cancelled: trade.isCancelledBySystem,
    is_buyer: person === buyer,
    is_offer_user: person === offer.owner,
    current_user_profile_id: traderOf(person).profileId,
    offer_id: offer.id,
    trade_type: offer.side === 'sell' ? 'buy' : 'sell',
    trade_rate: String(trade.rate),
    crypto_amount: String(trade.usd),
    crypto_currency_code: 'USDT',
    fiat: trade.fiat.toFixed(2),
    fiat_currency_code: offer.currency,
    payment_method_name: offer.method,
    seller_username: seller.username,
    buyer_username: buyer.username,
    buyer_name: fullName(buyer),
    seller_payment_method_detail: trade.paymentDetail,
    reference_message: `QS-${trade.id}`,
    created_at: time(trade.createdAt),
    expired_at: time(trade.expiresAt),
    paid_at: time(trade.paidAt),
    buyer_profile_id: traderOf(buyer).profileId,
    seller_profile_id: traderOf(seller).profileId,
    seller_external_profile_id: traderOf(seller).profileId,
    seller_last_seen_at: lastSeenText(seller),
    buyer_last_seen_at: lastSeenText(buyer),
  };
};
