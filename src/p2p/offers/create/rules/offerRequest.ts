/*
 * Translates a finished draft, with the broker's chosen account, into the flat record that the
 * back end takes. It is pure and checks nothing: a missing choice becomes an empty text or 0, so
 * the steps' rules have to accept the draft first. The typed custom rate is not sent; it reaches
 * the market only through the margin that was worked out from it.
 */
import type { P2PBankAccount } from '../../../data/accountRecords';
import type { P2PRates } from '../../../data/marketRecords';
import type { CreateOfferRequest } from '../../../data/offerRecords';
import { calcfixedPrice } from '../../rules/brokerRate';
import type { OfferDraft } from './offerDraft';

/** Where the broker is paid, when the payment method asks for it. */
export interface OfferAccount {
  selectedBankAccount: P2PBankAccount | null;
  selectedOnlineUrl: string | null;
}

const TAGS = JSON.stringify([
  {
    label: 'no verification needed',
    value: "You don't need to be a verified user to complete this trade.",
  },
]);

export const createOfferRequest = (draft: OfferDraft, account: OfferAccount): CreateOfferRequest => {
  const { tradeType, selectedCurrency, selectedPaymentMethod } = draft;
  const currency: P2PRates & { code: string } = selectedCurrency ?? { code: '' };
  // May be 0 when the side has no rate; Number(rate) is then falsy and fixed_price takes rateToUsd
  // instead.
  const rate = calcfixedPrice(tradeType, currency);
  // Limits go out as whole units, cut and not rounded: 1500.75 becomes 1500. Each is sent twice,
  // the lower also as predefined_amount, the upper as offer_cap_amount.
  const least = Math.trunc(draft.rangeMin ?? 0);
  const most = Math.trunc(draft.rangeMax ?? 0);
  // The currency code without its last letter: NGN gives NG.
  const country = currency.code.slice(0, -1);
  return {
    offer_type_field: tradeType,
    margin: draft.margin.toFixed(3),
    range_min: least,
    range_max: most,
    payment_window: 8,
    offer_terms: draft.offerTerms,
    trade_details: account.selectedOnlineUrl ?? '',
    tags: TAGS,
    flow_type: tradeType,
    offer_cap_status: true,
    offer_cap_amount: most,
    fixed_price: Number(rate) ? rate : currency.rateToUsd,
    is_fixed_price: draft.isFixedPrice,
    predefined_amount: least,
    payment_method_label: selectedPaymentMethod?.name ?? '',
    bank_reference_type: 'account',
    bank_accounts: JSON.stringify(account.selectedBankAccount),
    amount: draft.amount,
    show_only_trusted_user: false,
    country_limitation_list: 'null',
    country_limitation_type: 'none',
    require_min_past_trades: 0,
    require_verified_email: false,
    require_verified_phone: false,
    require_verified_id: false,
    active: true,
    is_featured: false,
    duty_hours: [],
    payment_method_id: selectedPaymentMethod?.id ?? '',
    country_code: country,
    crypto_currency_code: 'USDT',
    fiat_currency_code: currency.code,
    user_country_code: country,
    custom_offer_label: draft.customOfferLabel,
  };
};
