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

/** The signs of an amount in what was typed or pasted: the point of "Ksh. 5,000" is none. */
const amountSigns = (text: string) =>
  text
    .replace(/،/g, ',')
    .replace(/[a-z\u00c0-\u1fff]+\.?/gi, '')
    .replace(/[^\d.,]/g, '');

/** A change of a text: what stood from `start` to `end` gave way to what was typed or pasted. */
export interface TextChange {
  before: string;
  start: number;
  end: number;
  typed: string;
  /** How many signs went and came. */
  size: number;
}

export interface Selected {
  start: number;
  end: number;
}

/** The smallest change that makes a text of an earlier one. */
const smallestChange = (text: string, before: string): Selected => {
  const shorter = Math.min(text.length, before.length);
  let start = 0;
  while (start < shorter && text[start] === before[start]) start += 1;
  let kept = 0;
  while (kept < shorter - start && text.at(-1 - kept) === before.at(-1 - kept)) kept += 1;
  return { start, end: before.length - kept };
};

/** What was changed in a text, of which a part may have been selected. */
export const changeOf = (text: string, before: string, selected?: Selected): TextChange => {
  const { start, end } = selected ?? smallestChange(text, before);
  const typed = amountSigns(text.slice(start, text.length - before.length + end))
    // Where it is pasted, a comma with more than three digits behind it never parted thousands.
    .replace(/^(\d+),(\d{4,})$/, '$1.$2');
  return {
    before,
    start,
    end,
    // A pasted sentence has a full stop.
    typed: end < before.length ? typed : typed.replace(/(.)[.,]$/, '$1'),
    size: end - start + typed.length,
  };
};

export const changed = (signs: string, { start, end, typed }: TextChange) =>
  signs.slice(0, start) + typed + signs.slice(end);

/** 1.600,50 */
const COMMA_BEHIND_POINTS = /^([1-9]\d{0,2}(?:\.\d{3})+),(\d*)$/;
/** 1.234.600 */
const ONLY_POINTS = /^([1-9]\d{0,2}(?:\.\d{3}){2,})\.?$/;
/** 0,125 and 1500,00 */
const COMMA_BEHIND_NO_THOUSANDS = /^(0*|\d{4,}),([\d,]*)$/;
/** 12,5 and 1,600,5 */
const COMMA_BEFORE_TWO = /^([\d,]+?),((?:\d{0,2},)*\d{0,2})$/;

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
 *
 * A point is the decimal sign, unless several part groups of three. A comma is the decimal sign
 * - behind points between thousands, and where what stands before it can't end in thousands;
 * - with at most two digits behind it, if the currency has decimals: the third puts it between thousands.
 */
export const readAmount = (signs: string, decimals = Infinity): ReadAmount | undefined => {
  const typed = signs.replace(/[^\d.,]/g, '');
  const rules = [COMMA_BEHIND_POINTS, ONLY_POINTS, COMMA_BEHIND_NO_THOUSANDS];
  if (decimals > 0) rules.push(COMMA_BEFORE_TWO);
  const rule = rules.find((each) => each.test(typed));
  const [, whole = '', behind] = rule?.exec(typed) ?? [];
  const text = rule
    ? digitsOf(whole) + (behind === undefined ? '' : `.${digitsOf(behind)}`)
    : typed.replaceAll(',', '');
  const amount =
    decimals === Infinity ? text.replace(/(\.\d*)\..*/, '$1') : sanitizeAmountInput(text, decimals);
  if (Number(amount) >= TOO_MUCH) return undefined;
  return { amount, point: rule === COMMA_BEFORE_TWO ? ',' : '.' };
};

/** The signs without the last one that counts in their amount. */
export const takenBack = (signs: string, decimals?: number): string => {
  const amount = readAmount(signs, decimals)?.amount;
  let left = signs.slice(0, -1);
  while (left && readAmount(left, decimals)?.amount === amount) left = left.slice(0, -1);
  return left;
};

/** Whether a second point may still turn out to part thousands, as in 1.234.600. */
export const endsInThousands = (signs: string) => /^[1-9]\d{0,2}(?:\.\d{3})+$/.test(signs);
