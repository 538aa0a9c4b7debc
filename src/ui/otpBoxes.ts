/** The boxes that a pasted text fills, from the left; nothing when it holds no digit. */
export const boxesFromPaste = (text: string, length: number): string[] | undefined => {
  const digits = text.replace(/[^0-9]/g, '').slice(0, length);
  if (!digits) return undefined;
  return Array.from({ length }, (_, place) => digits[place] ?? '');
};

/** A code waiting in the clipboard: digits alone, more than one of them. */
export const isWaitingCode = (text: string) => /^[0-9]{2,}$/.test(text);
