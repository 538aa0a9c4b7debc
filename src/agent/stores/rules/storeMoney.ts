import { exact, formatDecimals, parseAmount, plainNumber, toAmount } from '@/agent/core/rules/numbers';
import type { Amount } from '@/core/data/read';

/** Stands in the place of an amount that is missing. */
export const DASH = '—';

type MaybeAmount = Amount | null | undefined;

const WITHOUT_FRACTION = 'IDR JPY VND KRW CLP ISK UGX XOF XAF PYG RWF KMF GNF'.split(' ');
const WITH_THOUSANDTHS = 'BHD KWD OMR JOD TND LYD IQD'.split(' ');

/** The code of a currency, or of the one that a local token stands for. */
export const toFiatCode = (currency?: string): string => {
  const code = (currency ?? '').trim().toUpperCase();
  return (code.length === 4 && code.endsWith('Q') ? code.slice(0, 3) : code) || 'USD';
};

export const currencyDecimals = (currency?: string): number => {
  const code = toFiatCode(currency);
  if (WITHOUT_FRACTION.includes(code)) return 0;
  return WITH_THOUSANDTHS.includes(code) ? 3 : 2;
};

/**
 * An amount for the screen. Halves are rounded away from zero, on which the number formats of JavaScript
 * engines do not agree.
 */
export const formatAmount = (value: MaybeAmount, currency?: string): string | undefined => {
  const amount = parseAmount(value);
  if (amount === undefined) return undefined;
  const decimals = currencyDecimals(currency);
  return formatDecimals(exact(amount).round(decimals).toNumber(), decimals);
};

/** An amount with its currency; the currency is spelt as it came. */
export const formatStoreMoney = (value: MaybeAmount, currency = ''): string | undefined => {
  const amount = formatAmount(value, currency);
  return amount && `${amount} ${currency.trim()}`.trim();
};

export const moneyOrDash = (value: MaybeAmount, currency?: string): string =>
  formatStoreMoney(value, currency) ?? DASH;

/** An amount with its currency and with all of its decimals. */
export const exactMoney = (value: MaybeAmount, currency?: string): string => {
  const amount = parseAmount(value);
  const decimals = amount === undefined ? 0 : (plainNumber(amount).split('.')[1]?.length ?? 0);
  if (amount === undefined || decimals <= currencyDecimals(currency)) return moneyOrDash(value, currency);
  return `${formatDecimals(amount, decimals)} ${currency ?? ''}`.trim();
};

/** An amount, cut to the decimals that can be typed in its currency; nothing if it is 0. */
export const floorToCurrency = (value: MaybeAmount, currency?: string): string => {
  const amount = toAmount(value);
  return amount > 0 ? plainNumber(amount, currencyDecimals(currency)) : '';
};
