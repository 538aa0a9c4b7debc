/** Servers trim what was typed, and keep addresses in small letters. */
export const plainText = (text: unknown) =>
  String(text ?? '')
    .replace(/\s+/g, ' ')
    .trim()
    .toLowerCase();

/** Whether a record has all texts that were asked for. */
export const hasTexts = (row: object, asked: object): boolean =>
  Object.entries(asked).every(
    ([name, text]) => plainText((row as Record<string, unknown>)[name]) === plainText(text),
  );
