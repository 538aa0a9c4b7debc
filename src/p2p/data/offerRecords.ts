import type { Id } from '@/core/data/read';
import * as read from '@/core/data/read';
import { RATES, type P2PRates } from './marketRecords';
import { inner, optionalId } from './readers';

type Amount = read.Amount;

/** What a person does with USD. An offer names the side of its owner, a trade that of its taker. */
export type TradeSide = 'buy' | 'sell';

/** An offer as the searches list it. */
export interface OfferHit {
  id: Id;
  /** The broker's nickname. */
  customOfferLabel: string;
  profile: { id?: Id; userName?: string; totalTrades?: number };
  fiatCurrency: { code: string };
  /** The price of one USD, in units of the currency. */
  tradeRate?: Amount;
  /** The amount in USD. */
  availableAmount?: Amount;
  /** The smallest and the largest trade, in the currency. */
  rangeMin?: Amount;
  rangeMax?: Amount;
  paymentMethod: { name: string };
  /** The members from here on are only in the user's own offers. */
  active?: boolean;
  isFeatured?: boolean;
  isDelisting?: boolean;
}

export interface OfferHitPage {
  hits: OfferHit[];
  total_pages?: number;
}

export interface OfferTag {
  label: string;
  value: string;
}

export interface OfferDetail {
  id: Id;
  /** Whether the owner buys or sells USD. */
  offerTypeField?: TradeSide;
  flowType?: string;
  paymentMethodLabel?: string;
  paymentMethod: { id?: Id; name?: string };
  fiatCurrency: P2PRates & { code: string };
  cryptoCurrency: { code?: string };
  profile: { id?: Id; name?: string };
  offerTerms?: string;
  /** The price of one USD, in units of the currency. */
  tradeRate?: Amount;
  /** Whether the price is fixed; otherwise it is the market's rate with a margin. */
  isFixedPrice?: boolean;
  /** The rate that the price was made from. */
  fixedPrice?: Amount;
  /** The margin in percent. */
  margin?: Amount;
  /** The offered amount in USD; `availableAmount` is less once somebody has traded on the offer. */
  amount?: Amount;
  availableAmount?: Amount;
  /** The smallest and the largest trade, in the currency. */
  rangeMin?: Amount;
  rangeMax?: Amount;
  tags: OfferTag[];
  /** JSON of the bank account that was chosen for the offer, "null" without one. */
  bankAccounts?: string;
  /** The address of the online wallet that was chosen for the offer. */
  tradeDetails?: string;
}

export interface CreateOfferRequest {
  offer_type_field: TradeSide;
  /** The margin in percent, with three decimals. */
  margin: string;
  range_min: number;
  range_max: number;
  payment_window: 8;
  offer_terms: string;
  trade_details: string;
  /** JSON of a list of `OfferTag`. */
  tags: string;
  flow_type: TradeSide;
  offer_cap_status: true;
  offer_cap_amount: number;
  fixed_price: Amount | undefined;
  is_fixed_price: boolean;
  predefined_amount: number;
  payment_method_label: string;
  bank_reference_type: 'account';
  /** JSON of a `P2PBankAccount`, or "null". */
  bank_accounts: string;
  amount: number;
  show_only_trusted_user: boolean;
  country_limitation_list: 'null';
  country_limitation_type: string;
  require_min_past_trades: number;
  require_verified_email: false;
  require_verified_phone: false;
  require_verified_id: boolean;
  active: true;
  is_featured: false;
  duty_hours: unknown[];
  payment_method_id: Id;
  country_code: string;
  crypto_currency_code: 'USDT';
  fiat_currency_code: string;
  user_country_code: string;
  custom_offer_label: string;
}

export interface EditOfferRequest {
  offer_id: Id;
  margin: number;
  /** The smallest trade; a limit that was not changed is sent back as it came. */
  range_min: Amount | undefined;
  range_max: Amount | undefined;
  offer_terms: string;
  fixed_price: Amount | undefined;
  is_fixed_price: boolean;
  amount: Amount | undefined;
}

export interface ChangeOfferStatusRequest {
  active: boolean;
  is_featured: boolean;
  offer_id: Id;
}

export const readOfferHit = read.record<OfferHit>({
  id: read.requiredId,
  customOfferLabel: read.requiredText,
  profile: inner(
    read.record<OfferHit['profile']>({ id: optionalId, userName: read.text, totalTrades: read.number }),
  ),
  fiatCurrency: inner(read.record<OfferHit['fiatCurrency']>({ code: read.requiredText })),
  tradeRate: read.amount,
  availableAmount: read.amount,
  rangeMin: read.amount,
  rangeMax: read.amount,
  paymentMethod: inner(read.record<OfferHit['paymentMethod']>({ name: read.requiredText })),
  active: read.flag,
  isFeatured: read.flag,
  isDelisting: read.flag,
});

export const readOfferDetail = read.record<OfferDetail>({
  id: read.requiredId,
  offerTypeField: read.oneOf('buy', 'sell'),
  flowType: read.text,
  paymentMethodLabel: read.text,
  paymentMethod: inner(read.record<OfferDetail['paymentMethod']>({ id: optionalId, name: read.text })),
  fiatCurrency: inner(read.record<OfferDetail['fiatCurrency']>({ ...RATES, code: read.requiredText })),
  cryptoCurrency: inner(read.record<OfferDetail['cryptoCurrency']>({ code: read.text })),
  profile: inner(read.record<OfferDetail['profile']>({ id: optionalId, name: read.text })),
  offerTerms: read.text,
  tradeRate: read.amount,
  isFixedPrice: read.flag,
  fixedPrice: read.amount,
  margin: read.amount,
  amount: read.amount,
  availableAmount: read.amount,
  rangeMin: read.amount,
  rangeMax: read.amount,
  tags: read.list(read.record<OfferTag>({ label: read.requiredText, value: read.requiredText })),
  bankAccounts: read.text,
  tradeDetails: read.text,
});
