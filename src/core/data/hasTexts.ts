/** Servers trim what was typed, and keep addresses in small letters. */
const plain = (text: unknown) =>
  String(text ?? '')
    .replace(/\s+/g, ' ')
    .trim()
    .toLowerCase();

/** Whether a record has all texts that were asked for. */
export const hasTexts = (row: object, asked: object): boolean =>
  Object.entries(asked).every(
    ([name, text]) => plain((row as Record<string, unknown>)[name]) === plain(text),
  );
