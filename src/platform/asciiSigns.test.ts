/*
 * Checks the conversion row by row: a label, the text as typed, and the text that must come out.
 */
import { toAsciiSigns } from './asciiSigns';

// In the last row, joiners shape the words and № and ½ are no decimal digits, so all stay.
test.each([
  ['Arabic digits', '١٠٤٨٥٧', '104857'],
  ['Persian digits', '۱۲۳۴۵۶۷۸۹۰', '1234567890'],
  ['Bengali and Devanagari digits', '৭৮৯ ०१२', '789 012'],
  ['digits outside the first plane', '𞥐𞥙', '09'],
  ['wide digits and signs', '１，６００．５', '1,600.5'],
  ['the Arabic point and comma', '١٬٦٠٠٫٥٠', '1,600.50'],
  ['a copied phone number', '\u202a+254 712 345 678\u202c', '+254 712 345 678'],
  ['a copied address', '\ufeffada@\u200bexample.com\u200f', 'ada@example.com'],
  ['words and their joiners', 'می\u200cروم क्\u200dष №½', 'می\u200cروم क्\u200dष №½'],
])('%s', (_what, typed, given) => expect(toAsciiSigns(typed)).toBe(given));
