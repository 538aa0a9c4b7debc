export const CARD_DIGITS = 16;

/** A card number as it is typed, in groups of four digits. */
export const groupDigits = (text: string) => text.replace(/\D/g, '').replace(/(\d{4})(?=\d)/g, '$1 ');
