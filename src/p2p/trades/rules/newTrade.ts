import { Big } from 'big.js';
import { typedAmount } from '@/core/data/typedAmount';
import type { P2PBankAccount } from '../../data/accountRecords';
import type { OfferDetail } from '../../data/offerRecords';
import type { CreateTradeRequest } from '../../data/tradeRecords';
import { bankName } from '../../offers/accounts/rules/accountTexts';
import { baseRate, calculateBrokerRate } from '../../offers/rules/brokerRate';

export const SOMETHING_WRONG = 'Something went wrong. Please try again.';
const TOO_MUCH = "You can't enter an amount greater than available balance or trade limits.";

/** The owner of such an offer buys USD, so the user sells. */
export const isSelling = ({ offerTypeField }: OfferDetail) => offerTypeField === 'buy';

const isBankTransfer = ({ paymentMethodLabel }: OfferDetail) => paymentMethodLabel === 'Bank Transfer';

/** How a user who sells says where the money should be paid; a buyer is asked nothing. */
export const payoutQuestion = (offer: OfferDetail): 'account' | 'details' | undefined => {
  if (!isSelling(offer)) return undefined;
  return isBankTransfer(offer) ? 'account' : 'details';
};

/** Units of the currency for one USD, by which the two sides of the form follow each other. */
export const workingRate = (offer: OfferDetail): number => {
  if (offer.isFixedPrice) return Number(offer.tradeRate) || 0;
  const base = baseRate(offer.offerTypeField ?? 'buy', offer.fiatCurrency);
  return calculateBrokerRate(base, Number(offer.margin) || 0);
};

type Side = 'usd' | 'fiat';

/** The side that somebody typed into last; the other one follows from it. */
export interface TypedAmount {
  side: Side;
  text: string;
}

/** A typed side is held as text, the other one as a number that is not rounded. */
export type TradeAmounts = Record<Side, string | number>;

/** What is no number, or beyond all numbers, counts as nothing. */
const amountOf = (amount: string | number): number => {
  const number = Number(amount);
  return Number.isFinite(number) ? number : 0;
};

export const amountsAt = (rate: number, { side, text }: TypedAmount): TradeAmounts => {
  const number = amountOf(text);
  if (side === 'usd') return { usd: text, fiat: new Big(number).times(rate).toNumber() };
  return { usd: rate > 0 ? number / rate : 0, fiat: text };
};

/** What the field of a side shows: plain digits, however small the number, so that one can type on. */
export const shownAmount = (amount: string | number): string => {
  if (typeof amount === 'string') return amount;
  return amount === 0 ? '' : new Big(amount).toFixed();
};

/** Nothing when a second point was typed: such a keystroke changes nothing. */
export const typeAmount = (side: Side, text: string, shown: string): TypedAmount | undefined => {
  const typed = typedAmount(text, shown);
  if (typed === undefined) return undefined;
  return { side, text: typed.length > 1 ? typed.replace(/^0+/, '') : typed };
};

/** What is told while a user who sells types; the balance counts once it is known. */
export const mistakeWhileTyping = (
  offer: OfferDetail,
  { usd, fiat }: TradeAmounts,
  balance: number | undefined,
): string | undefined => {
  if (!isSelling(offer)) return undefined;
  const isAboveBalance = balance !== undefined && amountOf(usd) > balance;
  return amountOf(fiat) > Number(offer.rangeMax) || isAboveBalance ? TOO_MUCH : undefined;
};

/** Where a user who sells wants to be paid. */
export interface Payout {
  /** A bank account, as one text. */
  account?: string;
  /** An address or other details, as typed. */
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

/** Why a trade cannot be opened yet. */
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

/** Always four parts, also where one is missing: the other side reads them by their place. */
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
