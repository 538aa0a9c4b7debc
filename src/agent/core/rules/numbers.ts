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

/** The number at the start of a text; 0 when there is none. */
export const parseAmount = (value: unknown): number => {
  const number = typeof value === 'number' ? value : parseFloat(String(value ?? ''));
  return Number.isFinite(number) ? number : 0;
};

/** Rounds down; the small addend keeps 0.29 from becoming 0.28. */
export const floorTo = (value: number, decimals: number) =>
  Math.floor(value * 10 ** decimals + 1e-9) / 10 ** decimals;

/** A number as plain digits, never more than it is: no exponent, no separators, no idle zeros. */
export const plainNumber = (value: number, decimals = 6): string =>
  floorTo(value, decimals)
    .toFixed(decimals)
    .replace(/\.?0+$/, '');
