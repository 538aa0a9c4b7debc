import { Big } from 'big.js';
import type { P2PBankAccount } from '../../data/accountRecords';
import type { OfferDetail } from '../../data/offerRecords';
import type { CreateTradeRequest } from '../../data/tradeRecords';
import { bankName } from '../../offers/accounts/rules/accountTexts';
import { baseRate, calculateBrokerRate, toCents } from '../../offers/rules/brokerRate';

export const SOMETHING_WRONG = 'Something went wrong. Please try again.';
const TOO_MUCH = "You can't enter an amount greater than available balance or trade limits.";

/** Whether the user who takes the offer sells USD: then its owner buys. */
export const isSelling = ({ offerTypeField }: OfferDetail) => offerTypeField === 'buy';

const isBankTransfer = ({ paymentMethodLabel }: OfferDetail) => paymentMethodLabel === 'Bank Transfer';

/** The question where a user who sells wants to be paid; a buyer is asked nothing. */
export const payoutQuestion = (offer: OfferDetail): 'account' | 'details' | undefined => {
  if (!isSelling(offer)) return undefined;
  return isBankTransfer(offer) ? 'account' : 'details';
};

/** The price of one USD in units of the currency, by which each amount of the form follows the other. */
export const workingRate = (offer: OfferDetail): number => {
  if (offer.isFixedPrice) return Number(offer.tradeRate) || 0;
  const base = baseRate(offer.offerTypeField ?? 'buy', offer.fiatCurrency);
  return calculateBrokerRate(base, Number(offer.margin) || 0);
};

const pricesOf = (offer: OfferDetail) => [workingRate(offer), Number(offer.tradeRate) || 0].map(toCents);

const termsOf = ({ paymentMethod, offerTerms }: OfferDetail) => [paymentMethod.id, offerTerms].join();

/** The market never rests. A price that follows it has changed once it has moved by as much. */
const MOVE = 0.01;

/** Whether an offer that was read again asks for the same, as far as its form shows it. */
export const isSameDeal = (offer: OfferDetail, before: OfferDetail) => {
  const move = offer.isFixedPrice || before.isFixedPrice ? 0 : MOVE;
  const prices = pricesOf(offer);
  return (
    termsOf(offer) === termsOf(before) &&
    pricesOf(before).every((price, place) => {
      const difference = Math.abs(prices[place]! - price);
      return difference === 0 || difference < price * move;
    })
  );
};

type Side = 'usd' | 'fiat';

/** The amount that was typed last; the other one is worked out from it. */
export interface TypedAmount {
  side: Side;
  text: string;
}

/** Both amounts of the form: the typed one as its text, the other as a number that is not rounded. */
export type TradeAmounts = Record<Side, string | number>;

/** An amount as a number. A text that is none counts as 0, and so does an infinite number. */
const amountOf = (amount: string | number): number => {
  const number = Number(amount);
  return Number.isFinite(number) ? number : 0;
};

export const amountsAt = (rate: number, { side, text }: TypedAmount): TradeAmounts => {
  const number = amountOf(text);
  if (side === 'usd') return { usd: text, fiat: new Big(number).times(rate).toNumber() };
  // In decimals: as floats, the local sum of all of a balance can come to a little more than the balance.
  return { usd: rate > 0 ? new Big(number).div(rate).toNumber() : 0, fiat: text };
};

/** The text in an amount's field: plain digits, however small the number, so that one can go on typing. */
export const shownAmount = (amount: string | number): string => {
  if (typeof amount === 'string') return amount;
  return amount === 0 ? '' : new Big(amount).toFixed();
};

/** The amount after a keystroke, without the zeros before it. */
export const typeAmount = (side: Side, text: string): TypedAmount => ({
  side,
  text: text.replace(/^0+(?=.)/, ''),
});

/** The mistake to show while a user who sells is typing; the balance counts once it is known. */
export const mistakeWhileTyping = (
  offer: OfferDetail,
  { usd, fiat }: TradeAmounts,
  balance: number | undefined,
): string | undefined => {
  if (!isSelling(offer)) return undefined;
  const isAboveBalance = balance !== undefined && amountOf(usd) > balance;
  return amountOf(fiat) > Number(offer.rangeMax) || isAboveBalance ? TOO_MUCH : undefined;
};

/** Where a user who sells wants to be paid, in one of two ways. */
export interface Payout {
  /** A bank account as one text. */
  account?: string;
  /** An address or other details as they were typed. */
  details?: string;
}

const payoutMistake = (offer: OfferDetail, { account, details }: Payout): string | undefined => {
  const question = payoutQuestion(offer);
  if (question === 'account' && !account) return 'Select a bank account';
  if (question === 'details' && !details?.trim())
    return `Enter your ${offer.paymentMethodLabel ?? ''} address`;
  return undefined;
};

const limitInUsd = (limit: unknown, rate: unknown) => {
  const usd = Number(limit) / Number(rate);
  return `($${(Number.isFinite(usd) ? usd : 0).toFixed(2)})`;
};

const limitsText = ({ rangeMin, rangeMax, tradeRate, fiatCurrency: { code } }: OfferDetail) => {
  const [least, most] = [rangeMin, rangeMax].map(
    (limit) => `${limit ?? 0} ${code} ${limitInUsd(limit, tradeRate)}`,
  );
  return `Trade limit is ${least} — ${most}`;
};

/** Why a trade cannot be opened yet; nothing if it can. */
export const mistakeInTrade = (
  offer: OfferDetail,
  amounts: TradeAmounts,
  payout: Payout,
): { text: string; isLimit?: boolean } | undefined => {
  const missing = payoutMistake(offer, payout);
  if (missing) return { text: missing };
  if (workingRate(offer) <= 0) return { text: SOMETHING_WRONG };
  const fiat = amountOf(amounts.fiat);
  const isOutside = fiat <= 0 || fiat < Number(offer.rangeMin) || fiat > Number(offer.rangeMax);
  return isOutside ? { text: limitsText(offer), isLimit: true } : undefined;
};

/**
 * A bank account as a text of four parts. A missing part stays as an empty one, because the other side reads
 * them by their places.
 */
export const accountText = (account: P2PBankAccount): string =>
  [account.accountHolderName, account.fiatCurrency.code, bankName(account), account.accountNumber]
    .map((part) => (part ?? '').replaceAll(',', ' '))
    .join(', ');

export const tradeRequest = (
  offer: OfferDetail,
  { usd, fiat }: TradeAmounts,
  { account, details }: Payout,
): CreateTradeRequest => ({
  payment_method_id: offer.paymentMethod.id,
  payment_method_name: offer.paymentMethod.name,
  offer_id: offer.id,
  offer_user_external_profile_id: offer.profile.id,
  fiat,
  crypto_amount: usd,
  fiat_currency_code: offer.fiatCurrency.code,
  crypto_currency_code: offer.cryptoCurrency.code,
  trade_type: isSelling(offer) ? 'sell' : 'buy',
  offer_terms: offer.offerTerms,
  trade_rate: offer.tradeRate,
  is_fixed_price: offer.isFixedPrice,
  seller_payment_method_detail: isBankTransfer(offer) ? (account ?? null) : details || undefined,
});
