import { useWindowDimensions } from 'react-native';

/** The widths of Montserrat Bold, in parts of the font size. */
const DIGITS = [0.68, 0.4, 0.59, 0.6, 0.69, 0.6, 0.64, 0.62, 0.66, 0.64];
const SIGN = 0.29;
const LETTER = 0.82;

export const widthInEms = (text: string) =>
  [...text].reduce(
    (sum, sign) => sum + (/[\p{L}\p{Sc}]/u.test(sign) ? LETTER : (DIGITS[Number(sign)] ?? SIGN)),
    0,
  );

export const widest = (texts: string[]) =>
  texts.reduce((wide, text) => (widthInEms(text) > widthInEms(wide) ? text : wide), '0');

/** The font size at which a text fits into a width, at most `largest`. */
export const fittingSize = (text: string, largest: number, width: number) =>
  Math.min(largest, width / widthInEms(text));

/** The style of a large sum on one line: as large as the person's font setting asks for, but never cut off. */
export const useFittingSize = (text: string, size: number, width: number) => {
  const { fontScale } = useWindowDimensions();
  return fittingSize(text, size * fontScale, width);
};
