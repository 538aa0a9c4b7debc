/*
 * Builds the list of ways to put money in, one row for each pairing of a country with a currency
 * it can use. Supported currencies are first narrowed to those with a bank partner; then each
 * country joins its own currencies with those that serve it, and cash is added by country. A
 * country left with no currency still gets a USDC row, so none drops out. Rows are sorted by
 * country name, then by currency code.
 */
import type { SupportedCurrency } from '@/agent/core/data/records/payments';
import { COUNTRY_CURRENCIES } from '@/agent/core/rules/countryCurrencies';
import { currencyName, currencySymbol } from '@/agent/core/rules/currencyNames';

/**
 * The partner that takes deposits from a bank or a mobile-money account; "choice" lets the person choose
 * between two.
 */
export type BankRoute = 'owlpay' | 'yellowcard' | 'choice';

/** One way to put money in: a country and one of its currencies. */
export interface FundRow {
  key: string;
  iso2: string;
  name: string;
  currency: string;
  currencyName: string;
  symbol?: string;
  /** Whether the country has no currency here, so that only USDC can be sent. */
  isUsdc: boolean;
  /** Whether neither a bank nor a counter takes this money: then only a crypto wallet is left. */
  walletOnly: boolean;
  bankRoute?: BankRoute;
  cashIn: boolean;
  min?: number;
  max?: number;
}

export interface MoneygramCountry {
  name: string;
  iso2: string;
  currency?: string;
}

export const MONEYGRAM_CASH_IN_COUNTRIES: readonly MoneygramCountry[] = [
  { name: 'Angola', iso2: 'AO', currency: 'AOA' },
  { name: 'Argentina', iso2: 'AR', currency: 'ARS' },
  { name: 'Australia', iso2: 'AU', currency: 'AUD' },
  { name: 'Bahrain', iso2: 'BH', currency: 'BHD' },
  { name: 'Burkina Faso', iso2: 'BF', currency: 'XOF' },
  { name: 'Cambodia', iso2: 'KH', currency: 'KHR' },
  { name: 'Canada', iso2: 'CA', currency: 'CAD' },
  { name: 'Cape Verde', iso2: 'CV', currency: 'CVE' },
  { name: "Cote d'Ivoire", iso2: 'CI', currency: 'XOF' },
  { name: 'Denmark', iso2: 'DK', currency: 'DKK' },
  { name: 'Gambia', iso2: 'GM', currency: 'GMD' },
  { name: 'Germany', iso2: 'DE', currency: 'EUR' },
  { name: 'Guinea-Bissau', iso2: 'GW' },
  { name: 'Hungary', iso2: 'HU', currency: 'HUF' },
  { name: 'Ireland', iso2: 'IE', currency: 'EUR' },
  { name: 'Kenya', iso2: 'KE', currency: 'KES' },
  { name: 'Malawi', iso2: 'MW', currency: 'MWK' },
  { name: 'Norway', iso2: 'NO', currency: 'NOK' },
  { name: 'Oman', iso2: 'OM', currency: 'OMR' },
  { name: 'Poland', iso2: 'PL', currency: 'PLN' },
  { name: 'Saudi Arabia', iso2: 'SA', currency: 'SAR' },
  { name: 'Senegal', iso2: 'SN', currency: 'XOF' },
  { name: 'South Africa', iso2: 'ZA', currency: 'ZAR' },
  { name: 'Tanzania, United Republic of', iso2: 'TZ', currency: 'TZS' },
  { name: 'Uganda', iso2: 'UG', currency: 'UGX' },
  { name: 'United States', iso2: 'US', currency: 'USD' },
  { name: 'Zambia', iso2: 'ZM', currency: 'ZMW' },
];

/**
 * Only the country code is kept: the currency in the list above has no say in which rows offer
 * cash.
 */
const CASH_COUNTRIES = new Set(MONEYGRAM_CASH_IN_COUNTRIES.map(({ iso2 }) => iso2));

export const routeFor = (partners: readonly string[], yellowCardEnabled: boolean): BankRoute | undefined => {
  // The switch governs yellowcard alone: with both partners and the switch off, the route is
  // 'owlpay', not 'choice'.
  const yellowcard = yellowCardEnabled && partners.includes('yellowcard');
  const owlpay = partners.includes('owlpay');
  if (yellowcard) return owlpay ? 'choice' : 'yellowcard';
  return owlpay ? 'owlpay' : undefined;
};

/** The country of a currency, where the server names none. */
const homeOf = (currency: string) => (currency === 'USD' ? 'US' : currency.slice(0, 2));

/**
 * An empty or missing country list falls back to the start of the currency code: NGN serves NG,
 * while EUR gives EU and so reaches neither FR nor DE.
 */
const serves = ({ currency, countries }: SupportedCurrency, iso2: string) =>
  countries?.length ? countries.includes(iso2) : homeOf(currency) === iso2;

interface Rails {
  yellowCardEnabled: boolean;
  cashEnabled: boolean;
}

/** All rows of the Fund tab, by country and currency. */
export const buildFundRows = (
  supported: readonly SupportedCurrency[],
  countries: Readonly<Record<string, { name: string }>>,
  { yellowCardEnabled, cashEnabled }: Rails,
  countryCurrencies: Readonly<Record<string, readonly string[] | undefined>> = COUNTRY_CURRENCIES,
): FundRow[] => {
  // Entries without a route are dropped before the map is built, so they cannot replace an earlier
  // entry of the same currency that has one.
  const routed = supported.flatMap((entry) => {
    const bankRoute =
      entry.currency === 'USDC' ? undefined : routeFor(entry.partners ?? [], yellowCardEnabled);
    return bankRoute ? [{ ...entry, bankRoute }] : [];
  });

  const rowsOf = ([iso2, { name }]: [string, { name: string }]): FundRow[] => {
    // A later entry for the same currency replaces an earlier one, its limits included.
    const served = new Map(
      routed.filter((entry) => serves(entry, iso2)).map((entry) => [entry.currency, entry]),
    );
    // The set removes doubles, as a country's own currency may also be served; without it two rows
    // would share one key.
    const codes = [...new Set([...(countryCurrencies[iso2] ?? []), ...served.keys()])];
    const row = (currency: string, cashIn: boolean): FundRow => {
      // A currency that no partner serves here has no entry, so its bankRoute and limits stay
      // undefined. Limits that are zero or not numbers become undefined too.
      const { bankRoute, min, max } = served.get(currency) ?? {};
      return {
        key: `${iso2}-${currency}`,
        iso2,
        name,
        currency,
        currencyName: currencyName(currency),
        symbol: currencySymbol(currency),
        isUsdc: currency === 'USDC',
        walletOnly: !bankRoute && !cashIn,
        bankRoute,
        cashIn,
        min: Number(min) || undefined,
        max: Number(max) || undefined,
      };
    };
    // Cash is false even in a cash country, so Guinea-Bissau without a currency is left with the
    // wallet alone.
    if (codes.length === 0) return [row('USDC', false)];
    return codes.map((currency) => row(currency, cashEnabled && CASH_COUNTRIES.has(iso2)));
  };

  return Object.entries(countries)
    .flatMap(rowsOf)
    .sort((a, b) => a.name.localeCompare(b.name) || a.currency.localeCompare(b.currency));
};
