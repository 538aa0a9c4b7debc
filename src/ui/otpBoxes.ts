import { digitsOf } from '@/core/data/digitsOf';

/**
 * The boxes after digits were pasted into one of them: a whole code fills all, a part goes on from there and
 * empties the rest. Nothing when the text holds no digit.
 */
export const boxesFromPaste = (text: string, boxes: string[], place = 0): string[] | undefined => {
  const digits = digitsOf(text).slice(0, boxes.length);
  if (!digits) return undefined;
  const start = digits.length === boxes.length ? 0 : place;
  return boxes.map((box, index) => (index < start ? box : (digits[index - start] ?? '')));
};

/** The digits that came into a box beside those that were typed there. A whole code replaces these, too. */
export const addedToBox = (text: string, typed: string, length: number) => {
  const digits = digitsOf(text);
  if (digits.length === length) return digits;
  return digits.replace(digits.startsWith(typed) ? typed : typed.charAt(0), '');
};

/** Whether a text in the clipboard is a code: digits alone, more than one of them. */
export const isWaitingCode = (text: string) => /^[0-9]{2,}$/.test(text);
