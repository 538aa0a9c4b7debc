const toAscii = (letter: string) => String.fromCharCode(letter.charCodeAt(0) - 0xfee0);
const commasIn = (text: string) => text.split(',').length - 1;

/**
 * Many keypads have a comma where others have a point: one that the field did not hold before is the decimal
 * sign, all others stand between thousands.
 */
export const withDecimalPoint = (text: string, shown = ''): string => {
  const folded = text.replace(/[０-９，．]/g, toAscii);
  const hasNewComma = !folded.includes('.') && commasIn(folded) > commasIn(shown);
  return hasNewComma ? folded.replace(/,(\d{0,2}[^\d,]*)$/, '.$1') : folded;
};

/**
 * The next text of an amount field of legacy mode: digits and one point. Nothing when a second point was
 * typed: such a keystroke changes nothing.
 */
export const typedAmount = (text: string, shown = ''): string | undefined => {
  const amount = withDecimalPoint(text, shown).replace(/[^\d.]/g, '');
  return amount.split('.').length > 2 ? undefined : amount;
};
