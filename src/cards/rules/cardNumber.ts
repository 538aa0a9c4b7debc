import { digitsOf } from '@/core/data/digitsOf';

export const CARD_DIGITS = 16;

/** A card number as it is typed, in groups of four digits. */
export const groupedCardNumber = (text: string) => digitsOf(text).replace(/(\d{4})(?=\d)/g, '$1 ');
