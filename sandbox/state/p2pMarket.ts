/*
 * Supplies the fixed choices of the market: payment methods, countries, currencies with their
 * rates, tags and banks. The lists are built once, when the module loads, so the rates are those
 * that unitsPerDollar gives at that moment. Only the banks are looked up on request, by country.
 */
import { allCurrencyCodes } from '@/ui/currencyCodes';
import type {
  P2PCountry,
  P2PCountryBanks,
  P2PCurrency,
  P2PPaymentMethod,
  P2PTag,
} from '@/p2p/data/marketRecords';
import { unitsPerDollar } from './wallet';

/**
 * The slug comes from the name, so renaming a method changes it too: 'Mobile Money' gives
 * 'mobile-money'.
 */
const method = (id: number, name: string, group: string): P2PPaymentMethod => ({
  id,
  name,
  slug: name.toLowerCase().replaceAll(' ', '-'),
  paymentMethodGroup: { slug: group },
});

export const PAYMENT_METHODS = [
  method(1, 'Bank Transfer', 'bank-transfers'),
  method(2, 'Domestic Wire Transfer', 'bank-transfers'),
  method(3, 'Online Wallet', 'online-transfers'),
  method(4, 'Mobile Money', 'mobile-money'),
  method(5, 'Cash Deposit', 'cash-deposits'),
  method(6, 'Gift Card', 'gift-cards'),
];

const COUNTRY_NAMES: Record<string, string> = {
  BR: 'Brazil',
  CA: 'Canada',
  DE: 'Germany',
  GB: 'United Kingdom',
  GH: 'Ghana',
  IN: 'India',
  KE: 'Kenya',
  MX: 'Mexico',
  NG: 'Nigeria',
  PH: 'Philippines',
  UG: 'Uganda',
  US: 'United States',
  ZA: 'South Africa',
};

export const COUNTRIES: P2PCountry[] = Object.entries(COUNTRY_NAMES).map(([code, name]) => ({ name, code }));

/**
 * Each code must also be in `allCurrencyCodes`; otherwise reading its label throws while the
 * module loads.
 */
const CURRENCY_CODES = [
  ...['NGN', 'GHS', 'KES', 'ZAR', 'UGX', 'USD', 'EUR', 'GBP'],
  ...['CAD', 'INR', 'PHP', 'BRL', 'MXN'],
];

/** The part by which the price to buy USD is above the price to sell them. */
const SPREAD = 0.004;

/**
 * Small rates keep four decimals so that they stay precise: 0.92 gives '0.9200' and 1540 gives
 * '1540.00'.
 */
const rateText = (rate: number) => rate.toFixed(rate < 10 ? 4 : 2);

/** Rates are texts, and some currencies lack one, so that the app can count on neither numbers nor rates. */
export const CURRENCIES: P2PCurrency[] = CURRENCY_CODES.map((code) => {
  const rate = unitsPerDollar(code);
  const hasBoth = !['EUR', 'GBP', 'USD'].includes(code);
  // The spread is applied to both sides of the middle rate. At 1500, buyRate is '1494.00',
  // sellRate '1506.00', and the override for NGN '1545.00'.
  return {
    name: allCurrencyCodes.find(({ value }) => value === code)!.label,
    code,
    rateToUsd: rateText(rate),
    buyRate: hasBoth ? rateText(rate * (1 - SPREAD)) : undefined,
    sellRate: hasBoth ? rateText(rate * (1 + SPREAD)) : undefined,
    externalRates: code === 'NGN' ? [{ overrideRate: rateText(rate * 1.03) }] : [],
  };
});

export const TAGS: P2PTag[] = [
  { name: 'no verification needed', slug: 'no-verification-needed' },
  { name: 'online transfers', slug: 'online-transfers' },
  { name: 'receipt required', slug: 'receipt-required' },
  { name: 'same bank only', slug: 'same-bank-only' },
  { name: 'no third parties', slug: 'no-third-parties' },
];

const BANKS: Record<string, string[]> = {
  CA: ['Lakeshore Bank', 'Maple Savings', 'Northern Credit Union'],
  GH: ['Accra Commercial Bank', 'Coastal Savings', 'Volta Bank'],
  KE: ['Highland Bank', 'Nairobi Savings'],
  US: ['First Harbor Bank', 'Prairie Credit Union', 'Union Savings'],
};

/**
 * An unlisted country still gets one entry, with no banks in it, so callers can read the first
 * entry in any case. Codes must be in capitals.
 */
export const banksOf = (country: string): P2PCountryBanks[] => [{ banks: BANKS[country] ?? [] }];
