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
 * What sums are done with: a number holds every amount up to a billion with its six decimals, but not what
 * comes out of adding and dividing them.
 */
export const exact = (value: unknown): Big => (value instanceof Big ? value : new Big(parseAmount(value)));

/** Rounds down; the small addend keeps what a sum put a hair below 0.29 from becoming 0.28. */
const floorExact = (value: unknown, decimals: number): Big =>
  exact(value)
    .plus(`1e-${decimals + 9}`)
    .round(decimals, Big.roundDown);

export const floorTo = (value: unknown, decimals: number): number => floorExact(value, decimals).toNumber();

/** A number as plain digits, never more than it is: no exponent, no separators, no idle zeros. */
export const plainNumber = (value: unknown, decimals = 6): string => floorExact(value, decimals).toFixed();
