/*
 * Keeps the offers that people make to buy or sell USD, prices them, and shapes them for lists and
 * detail views. The records live in one array per person, reached through `offersOf`, and the
 * other functions read or change those same objects. A search gathers the offers of all people,
 * filters them and ranks them by price; publishing and editing check the request first and answer
 * with a text when they refuse it. Trades hold a reference to their offer and lower or raise its
 * `available`, so an offer has to be changed in place, not replaced by a copy.
 */
import type { Amount } from '@/core/data/read';
import type {
  CreateOfferRequest,
  EditOfferRequest,
  OfferDetail,
  OfferHit,
  OfferTag,
  TradeSide,
} from '@/p2p/data/offerRecords';
import { paymentAccountsOf } from './p2pAccounts';
import { CURRENCIES, PAYMENT_METHODS } from './p2pMarket';
import { traderOf } from './p2pProfiles';
import { allPeople } from './people';
import { shareOfPerson, type Person } from './person';
import { walletOf } from './wallet';

/**
 * The share that a seller must hold on top of the amount. An offer to sell 500 USD needs 500 *
 * 1.0199 = 509.95 USDT in the wallet.
 */
const FEE_RATE = 0.0199;

export interface MarketOffer {
  id: number;
  owner: Person;
  /** Whether the owner buys or sells USD. */
  side: TradeSide;
  /**
   * Goes out as the custom label in a hit, but as the name of the profile in the details.
   */
  label: string;
  currency: string;
  /** The name of a payment method. */
  method: string;
  /**
   * A percentage added to the base price; a negative one lowers it.
   */
  margin: number;
  isFixedPrice: boolean;
  /**
   * Counts as the base price only while `isFixedPrice` is set, and the margin is still added to
   * it.
   */
  fixedPrice: number;
  /**
   * The size at the time of publishing. Trades and edits leave it alone; what shrinks is
   * `available`.
   */
  amount: number;
  /**
   * The USD that can still be traded. The money itself lies in the owner's wallet, until a trade moves it into
   * escrow.
   */
  available: number;
  /**
   * Both limits are in the offer's currency, not in USD, and apply to a single trade.
   */
  rangeMin: number;
  rangeMax: number;
  terms: string;
  tags: OfferTag[];
  /** JSON of a bank account, or "null". */
  bankAccounts: string;
  tradeDetails: string;
  isActive: boolean;
  isFeatured: boolean;
  isDelisting: boolean;
}

/**
 * Raised before use, so the first offer gets 8001. Higher ids are newer, which the search uses to
 * break ties.
 */
let lastId = 8000;

/**
 * An unknown code falls back to the first currency of the market, so callers get a currency
 * without checking.
 */
const currencyOf = (code: string) => CURRENCIES.find((currency) => currency.code === code) ?? CURRENCIES[0]!;

/**
 * Takes the rate for the owner's side, and the general rate to USD where the currency has none for
 * that side.
 */
const marketRate = (side: TradeSide, code: string) => {
  const { buyRate, sellRate, rateToUsd } = currencyOf(code);
  return Number((side === 'buy' ? buyRate : sellRate) ?? rateToUsd);
};

const groupOf = (method: string) =>
  PAYMENT_METHODS.find(({ name }) => name === method)?.paymentMethodGroup.slug;

/** A person's offers, newest first. `offers` may set the start, each with any of the fields above. */
export const offersOf = shareOfPerson<MarketOffer[]>((owner, given) =>
  ((given.offers as Partial<MarketOffer>[] | undefined) ?? []).map((start) => {
    // These four are read before the rest because other defaults follow from them. A start of only
    // `amount: 200` also gets 200 available and an upper limit worth 200 USD. With a rate of 1500,
    // the limits run from 15,000 to 300,000.
    const { side = 'sell', currency = 'NGN', method = 'Bank Transfer', amount = 500 } = start;
    const rate = marketRate(side, currency);
    const { bankAccounts, onlineWallets } = paymentAccountsOf(owner);
    // Only an owner who sells has to be paid in fiat, so only a sell offer gets payment details,
    // and only those that suit the group of its method.
    const isPaidTo = (group: string) => side === 'sell' && groupOf(method) === group;
    return {
      id: ++lastId,
      owner,
      side,
      label: `${owner.firstName} ${owner.lastName}`,
      currency,
      method,
      margin: 2,
      isFixedPrice: false,
      fixedPrice: rate,
      amount,
      available: amount,
      rangeMin: Math.round(rate * 10),
      rangeMax: Math.round(rate * amount),
      terms: 'Please pay from an account in your own name.',
      tags: [{ label: 'no verification needed', value: 'no-verification-needed' }],
      bankAccounts: JSON.stringify((isPaidTo('bank-transfers') && bankAccounts[0]) || null),
      tradeDetails: (isPaidTo('online-transfers') && onlineWallets[0]?.url) || '',
      isActive: true,
      isFeatured: false,
      isDelisting: false,
      ...start,
    };
  }),
);

/** The price of one USD, in units of the currency. */
export const priceOf = ({ side, currency, isFixedPrice, fixedPrice, margin }: MarketOffer) => {
  // With a base of 1500 and a margin of 2 the price is 1530. The margin applies to fixed and
  // market prices alike.
  const base = isFixedPrice ? fixedPrice : marketRate(side, currency);
  // Multiplying by 100 before rounding and dividing after it keeps two decimals.
  return Math.round(base * (1 + margin / 100) * 100) / 100;
};

/**
 * Compares ids as text, so an id from a URL or a JSON body matches whether it is a string or a
 * number.
 */
export const offerById = (id: unknown) =>
  allPeople()
    .flatMap(offersOf)
    .find((offer) => String(offer.id) === String(id));

export interface Search {
  /** Whether the person who searches wants to buy or to sell; in a list of own offers, whether these do. */
  tab?: string;
  currency?: string;
  country?: string;
  method?: string;
}

/**
 * A filter that is missing or empty lets every offer pass. The country is matched against the
 * start of the currency code, so "NG" keeps an offer in NGN.
 */
const fits = (offer: MarketOffer, { currency, country, method }: Search) =>
  (!currency || offer.currency === currency) &&
  (!country || offer.currency.startsWith(country)) &&
  (!method || offer.method === method);

/** How good the price of an offer is for the person who takes it, whatever its currency. */
const appeal = (offer: MarketOffer) => {
  // Dividing by the currency's own rate makes prices comparable across currencies. At a rate of
  // 1000, sell offers at 1020 and 1050 score -1.02 and -1.05, so the cheaper one ranks higher; for
  // buy offers the higher price wins.
  const ratio = priceOf(offer) / Number(currencyOf(offer.currency).rateToUsd);
  return offer.side === 'sell' ? -ratio : ratio;
};

/** The offers that other people find, with the best price first. */
export const listedOffers = (search: Search): MarketOffer[] =>
  allPeople()
    .flatMap(offersOf)
    .filter(({ side, isActive, available }) => isActive && available > 0 && side !== search.tab)
    .filter((offer) => fits(offer, search))
    .sort((one, other) => appeal(other) - appeal(one) || other.id - one.id);

/**
 * Here the tab must equal the offer's side, while `listedOffers` wants the opposite side. Paused
 * and used-up offers stay in this list, but without a tab it is empty.
 */
export const ownOffers = (person: Person, search: Search): MarketOffer[] =>
  offersOf(person).filter((offer) => offer.side === search.tab && fits(offer, search));

export const hitOf = (offer: MarketOffer): OfferHit => {
  const { profileId, totalTrades } = traderOf(offer.owner);
  return {
    id: offer.id,
    customOfferLabel: offer.label,
    profile: { id: profileId, userName: offer.owner.username, totalTrades },
    fiatCurrency: { code: offer.currency },
    tradeRate: String(priceOf(offer)),
    availableAmount: String(offer.available),
    rangeMin: offer.rangeMin,
    rangeMax: offer.rangeMax,
    paymentMethod: { name: offer.method },
  };
};

export const ownHitOf = (offer: MarketOffer): OfferHit => ({
  ...hitOf(offer),
  active: offer.isActive,
  isFeatured: offer.isFeatured,
  isDelisting: offer.isDelisting,
});

export const detailOf = (offer: MarketOffer): OfferDetail => ({
  id: offer.id,
  offerTypeField: offer.side,
  flowType: offer.side,
  paymentMethodLabel: offer.method,
  paymentMethod: { id: PAYMENT_METHODS.find(({ name }) => name === offer.method)?.id, name: offer.method },
  fiatCurrency: currencyOf(offer.currency),
  cryptoCurrency: { code: 'USDT' },
  profile: { id: traderOf(offer.owner).profileId, name: offer.label },
  offerTerms: offer.terms,
  tradeRate: String(priceOf(offer)),
  isFixedPrice: offer.isFixedPrice,
  fixedPrice: String(offer.fixedPrice),
  margin: String(offer.margin),
  amount: String(offer.amount),
  availableAmount: String(offer.available),
  rangeMin: offer.rangeMin,
  rangeMax: offer.rangeMax,
  tags: offer.tags,
  bankAccounts: offer.bankAccounts,
  tradeDetails: offer.tradeDetails,
});

/**
 * Written as "not above 0" so that a missing or unreadable limit, which becomes NaN, is refused
 * too. Equal limits are allowed.
 */
const limitsProblem = ({ range_min, range_max }: { range_min?: Amount; range_max?: Amount }) => {
  if (!(Number(range_min) > 0) || !(Number(range_max) > 0)) return 'Limits must be greater than 0';
  return Number(range_min) > Number(range_max) ? 'The minimum cannot be above the maximum' : undefined;
};

/**
 * Checks run in order and the first problem is the answer. The balance matters only for a sell
 * offer; somebody who buys needs no USDT.
 */
const refusal = (person: Person, request: CreateOfferRequest): string | undefined => {
  const { brokerStatus } = traderOf(person);
  if (['not_a_broker', 'pending', 'rejected', 'deactivated'].includes(brokerStatus)) {
    return 'Only brokers can create offers';
  }
  if (!(Number(request.amount) > 0)) return 'Amount must be greater than 0';
  if (!PAYMENT_METHODS.some(({ id }) => String(id) === String(request.payment_method_id))) {
    return 'Payment method is invalid';
  }
  const held = walletOf(person).available.USDT ?? 0;
  if (request.offer_type_field === 'sell' && request.amount * (1 + FEE_RATE) > held) {
    return 'Your balance does not cover this offer';
  }
  return limitsProblem(request);
};

/** Publishes an offer, or answers why it could not. */
export const publishOffer = (person: Person, request: CreateOfferRequest): string | undefined => {
  const problem = refusal(person, request);
  if (problem) return problem;
  // Goes to the front to keep the list newest first. This relies on `offersOf` returning the same
  // array for a person each time.
  offersOf(person).unshift({
    id: ++lastId,
    owner: person,
    side: request.offer_type_field,
    label: request.custom_offer_label,
    currency: request.fiat_currency_code,
    method: request.payment_method_label,
    margin: Number(request.margin),
    isFixedPrice: request.is_fixed_price,
    fixedPrice: Number(request.fixed_price),
    amount: request.amount,
    available: request.amount,
    rangeMin: request.range_min,
    rangeMax: request.range_max,
    terms: request.offer_terms,
    tags: JSON.parse(request.tags) as OfferTag[],
    bankAccounts: request.bank_accounts,
    tradeDetails: request.trade_details,
    isActive: request.active,
    isFeatured: request.is_featured,
    isDelisting: false,
  });
  return undefined;
};

export const editOffer = (offer: MarketOffer, changes: EditOfferRequest): string | undefined => {
  const problem = limitsProblem(changes);
  if (problem) return problem;
  // Changes the offer in place, so trades on it see the new terms, though each keeps the rate it
  // was opened at. Side, currency, method and amounts cannot be edited here.
  Object.assign(offer, {
    margin: Number(changes.margin),
    isFixedPrice: changes.is_fixed_price,
    fixedPrice: Number(changes.fixed_price),
    rangeMin: Number(changes.range_min),
    rangeMax: Number(changes.range_max),
    terms: changes.offer_terms,
  });
  return undefined;
};
