import { Big } from 'big.js';

const formats = new Map<string, Intl.NumberFormat>();

/** Making a number format is slow, and long lists need the same one for every row. */
const formatOf = (least: number, most: number) => {
  const key = `${least}-${most}`;
  let format = formats.get(key);
  if (!format) {
    format = new Intl.NumberFormat('en-US', { minimumFractionDigits: least, maximumFractionDigits: most });
    formats.set(key, format);
  }
  return format;
};

/** A number with thousands separators and so many decimals; zeros beyond the least are dropped. */
export const formatDecimals = (value: number, least: number, most = least) =>
  formatOf(least, most).format(value);

/** The number at the start of a text, if there is one. */
export const readNumber = (value: unknown): number | undefined => {
  const number = typeof value === 'number' ? value : parseFloat(String(value ?? ''));
  return Number.isFinite(number) ? number : undefined;
};

/** The number at the start of a text; 0 when there is none. */
export const parseAmount = (value: unknown): number => readNumber(value) ?? 0;

/**
 * A decimal number for sums. A plain number holds every amount up to a billion with its six decimals, but not
 * the exact result of adding and dividing such amounts.
 */
export const exact = (value: unknown): Big => (value instanceof Big ? value : new Big(parseAmount(value)));

/** Rounds down. A sum may come out a hair below 0.29: the small addend keeps it from becoming 0.28. */
const floorExact = (value: unknown, decimals: number): Big =>
  exact(value)
    .plus(`1e-${decimals + 9}`)
    .round(decimals, Big.roundDown);

export const floorTo = (value: unknown, decimals: number): number => floorExact(value, decimals).toNumber();

/** A number as plain digits, rounded down: no exponent, no separators, no zeros at the end. */
export const plainNumber = (value: unknown, decimals = 6): string => floorExact(value, decimals).toFixed();
