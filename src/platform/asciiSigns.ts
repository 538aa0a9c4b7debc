const DIGIT = /\p{Nd}/u;

/** Marks of direction come along with what is copied, and so do places at which a long address may be broken. */
const UNSEEN = /[\u061c\u200b\u200e\u200f\u202a-\u202e\u2066-\u2069\ufeff]/g;

/** In every script, the digits follow each other from 0 to 9. */
const toAsciiDigit = (digit: string) => {
  const code = digit.codePointAt(0)!;
  let zero = code;
  while (DIGIT.test(String.fromCodePoint(zero - 1))) zero -= 1;
  return String((code - zero) % 10);
};

/** A text with the digits of any script as 0 to 9, their point and comma as these, and no sign that nobody sees. */
export const toAsciiSigns = (text: string) =>
  text
    .replace(/[^\P{Nd}0-9]/gu, toAsciiDigit)
    .replace(/[٫．]/g, '.')
    .replace(/[٬，]/g, ',')
    .replace(UNSEEN, '');
