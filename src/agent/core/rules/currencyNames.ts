/*
 * Gives the English name, the symbol and the number of decimals of a currency code. Intl is asked
 * first; where it fails, a name comes from the app's own list or is the code itself, a symbol is
 * undefined, and the decimals are 2.
 */
import { currencies } from '@/core/data/currencies';

const DEFAULT_DECIMALS = 2;

const knownNames = new Map(
  currencies
    .filter(({ alphabetic_code, currency }) => alphabetic_code && currency)
    .map(({ alphabetic_code, currency }) => [alphabetic_code, currency]),
);

/**
 * Undefined before the first try, null once that has failed, so that a failing constructor is not
 * called for each name.
 */
let displayNames: Intl.DisplayNames | null | undefined;

/** The currency's name in English, or nothing: not every phone knows the names of currencies. */
const displayName = (code: string) => {
  try {
    if (displayNames === undefined) displayNames = new Intl.DisplayNames('en', { type: 'currency' });
  } catch {
    displayNames = null;
  }
  try {
    return displayNames?.of(code);
  } catch {
    return undefined;
  }
};

export const currencyName = (code: string): string => {
  if (code === 'USDC') return 'USD Coin, from a crypto wallet';
  const name = displayName(code);
  // Intl may answer with the code itself when it knows no name; the app's list is then asked.
  return name && name !== code ? name : (knownNames.get(code) ?? code);
};

const currencyFormat = (code: string, display: Intl.NumberFormatOptions = {}) =>
  new Intl.NumberFormat('en-US', { style: 'currency', currency: code, ...display });

const narrowSymbol = (code: string) => {
  try {
    const parts = currencyFormat(code, { currencyDisplay: 'narrowSymbol' }).formatToParts(0);
    return parts.find(({ type }) => type === 'currency')?.value;
  } catch {
    return undefined;
  }
};

/** Making a format is slow, and a list of countries asks for many of them again and again. */
const symbols = new Map<string, string | undefined>();

export const currencySymbol = (code: string): string | undefined => {
  if (code === 'USDC') return undefined;
  // A missing symbol is kept as undefined too, so has must decide here; get could not tell it from
  // a code not yet asked for.
  if (!symbols.has(code)) symbols.set(code, narrowSymbol(code));
  const symbol = symbols.get(code);
  // Without a symbol Intl writes the code, as for KWD, which is no symbol to show.
  return symbol === code ? undefined : symbol;
};

export const currencyDecimals = (code: string): number => {
  try {
    return currencyFormat(code).resolvedOptions().maximumFractionDigits ?? DEFAULT_DECIMALS;
  } catch {
    return DEFAULT_DECIMALS;
  }
};
