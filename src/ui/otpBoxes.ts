/** The boxes that a pasted text fills, from the left; nothing when it holds no digit. */
export const boxesFromPaste = (text: string, length: number): string[] | undefined => {
  const digits = text.replace(/[^0-9]/g, '').slice(0, length);
  if (!digits) return undefined;
  return Array.from({ length }, (_, place) => digits[place] ?? '');
};

/** Whether a text in the clipboard is a code: digits alone, more than one of them. */
export const isWaitingCode = (text: string) => /^[0-9]{2,}$/.test(text);
