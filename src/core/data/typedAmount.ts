import { digitsOf } from './digitsOf';

const MOST_DIGITS = 15;

/** The part of a typed text that makes an amount: digits, one point, and so many decimals after it. */
export const sanitizeAmountInput = (text: string, decimals = 2): string => {
  const [whole = '', ...rest] = text.replace(/[^\d.]/g, '').split('.');
  const digits = whole.replace(/^0+(?=\d)/, '').slice(0, MOST_DIGITS);
  if (rest.length === 0) return digits;
  return `${digits || '0'}.${rest.join('').slice(0, decimals)}`;
};

/** A typed amount with a comma between the thousands. */
export const groupAmountInput = (text: string): string => {
  const [whole = '', ...rest] = text.split('.');
  return [whole.replace(/\B(?=(\d{3})+(?!\d))/g, ','), ...rest].join('.');
};

/** What the app has written into a field, sign by sign as if it was typed: its commas only part the thousands. */
export const writtenSigns = (shown: string, point = '.') => shown.replaceAll(',', ' ').replace('.', point);

/** The signs of a text that was changed: those of before where it is the same, and what was typed in between. */
export const typedSigns = (text: string, shown: string, signs = writtenSigns(shown)): string => {
  const shorter = Math.min(text.length, shown.length);
  let start = 0;
  while (start < shorter && text[start] === shown[start]) start += 1;
  let end = 0;
  while (end < shorter - start && text.at(-1 - end) === shown.at(-1 - end)) end += 1;
  const kept = signs.slice(shown.length - end, shown.length);
  return signs.slice(0, start) + text.slice(start, text.length - end) + kept;
};

/** Digits and signs as wide as a letter are typed on some keyboards. */
export const toAsciiSigns = (text: string) =>
  text.replace(/[０-９，．]/g, (sign) => String.fromCharCode(sign.charCodeAt(0) - 0xfee0));

/** 1.600,50: a comma behind points is the decimal sign. */
const BEHIND_POINTS = /^([1-9]\d{0,2}(?:\.\d{3})+),(\d*)$/;
/** 0,125: so is one behind nothing but zeros. */
const BEHIND_ZERO = /^(0*),([\d,]*)$/;
/** 12,5 and 1,600,5: so is any other with at most two digits behind it, but a third one puts it between thousands. */
const BEFORE_TWO = /^([\d,]+?),((?:\d{0,2},)*\d{0,2})$/;

/** No ledger holds as much, and with more digits yet a text is no number any more. */
const TOO_MUCH = 1e21;

export interface ReadAmount {
  /** Digits and at most one point. */
  amount: string;
  /** A comma, if one was typed for this point and may still turn out to stand between thousands. */
  point: ',' | '.';
}

/**
 * The amount that typed signs mean, in a currency with so many decimals. Without these, all that was typed is kept, also
 * zeros at its start. Nothing where there can't be as much.
 */
export const readAmount = (signs: string, decimals?: number): ReadAmount | undefined => {
  const typed = toAsciiSigns(signs).replace(/[^\d.,]/g, '');
  const rules = decimals === 0 ? [BEHIND_POINTS] : [BEHIND_POINTS, BEHIND_ZERO, BEFORE_TWO];
  const rule = rules.find((each) => each.test(typed));
  const text = rule
    ? typed.replace(rule, (_, before: string, behind: string) => `${digitsOf(before)}.${digitsOf(behind)}`)
    : typed.replaceAll(',', '');
  const amount =
    decimals === undefined ? text.replace(/(\.\d*)\..*/, '$1') : sanitizeAmountInput(text, decimals);
  if (Number(amount) >= TOO_MUCH) return undefined;
  return { amount, point: rule === BEFORE_TWO ? ',' : '.' };
};
