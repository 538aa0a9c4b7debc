const toAscii = (letter: string) => String.fromCharCode(letter.charCodeAt(0) - 0xfee0);

/**
 * Many keypads have a comma where others have a point. With at most two digits behind it, it is the decimal sign,
 * unless it stood there before, between the thousands.
 */
export const withDecimalPoint = (text: string, shown = ''): string => {
  const folded = text.replace(/[０-９，．]/g, toAscii);
  const isNew = !folded.includes('.') && !shown.startsWith(folded.slice(0, folded.lastIndexOf(',') + 1));
  return isNew ? folded.replace(/,(\d{0,2}[^\d,]*)$/, '.$1') : folded;
};

/** No ledger holds as much, and with more digits yet a text is no number any more. */
const TOO_MUCH = 1e21;

/**
 * The next text of an amount field of legacy mode: digits and one point. Nothing when a second point was typed, or
 * more than there can be: such a keystroke changes nothing.
 */
export const typedAmount = (text: string, shown = ''): string | undefined => {
  const amount = withDecimalPoint(text, shown).replace(/[^\d.]/g, '');
  return amount.split('.').length > 2 || Number(amount) >= TOO_MUCH ? undefined : amount;
};
