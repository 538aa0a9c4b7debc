import { Big } from 'big.js';
import { number } from '@/core/data/read';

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

/** Reads a number with commas between its thousands, or none. A text counts only if all of it is one. */
export const parseAmount = (value: unknown): number | undefined => {
  const amount = typeof value === 'string' && value.trim() ? Number(value.replace(/,/g, '')) : value;
  return typeof amount === 'number' && Number.isFinite(amount) ? amount : undefined;
};

/** The number that a value begins with; 0 where there is none. */
export const toAmount = (value: unknown): number => number(value) ?? 0;

/**
 * A decimal number for sums. A plain number holds every amount up to a billion with its six decimals, but not
 * the exact result of adding and dividing such amounts.
 */
export const exact = (value: unknown): Big => (value instanceof Big ? value : new Big(toAmount(value)));

/** Rounds down. A sum may come out a hair below 0.29: the small addend keeps it from becoming 0.28. */
const floorExact = (value: unknown, decimals: number): Big =>
  exact(value)
    .plus(`1e-${decimals + 9}`)
    .round(decimals, Big.roundDown);

export const floorTo = (value: unknown, decimals: number): number => floorExact(value, decimals).toNumber();

/** A number as plain digits, rounded down: no exponent, no separators, no zeros at the end. */
export const plainNumber = (value: unknown, decimals = 6): string => floorExact(value, decimals).toFixed();
