import { currencies } from '@/core/data/currencies';

const DEFAULT_DECIMALS = 2;

const knownNames = new Map(
  currencies
    .filter(({ alphabetic_code, currency }) => alphabetic_code && currency)
    .map(({ alphabetic_code, currency }) => [alphabetic_code, currency]),
);

let displayNames: Intl.DisplayNames | null | undefined;

/** Not every phone brings the names of currencies along. */
const displayName = (code: string) => {
  try {
    displayNames ??= new Intl.DisplayNames('en', { type: 'currency' });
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
  return name && name !== code ? name : (knownNames.get(code) ?? code);
};

const currencyFormat = (code: string) => {
  try {
    return new Intl.NumberFormat('en-US', {
      style: 'currency',
      currency: code,
      currencyDisplay: 'narrowSymbol',
    });
  } catch {
    return undefined;
  }
};

export const currencySymbol = (code: string): string | undefined => {
  if (code === 'USDC') return undefined;
  const symbol = currencyFormat(code)
    ?.formatToParts(0)
    .find(({ type }) => type === 'currency')?.value;
  return symbol === code ? undefined : symbol;
};

export const currencyDecimals = (code: string): number =>
  (code ? currencyFormat(code)?.resolvedOptions().maximumFractionDigits : undefined) ?? DEFAULT_DECIMALS;
