/*
 * Cleans typed text by the kind of its field, and separately judges whether a finished email,
 * phone number or name is acceptable. Each kind has one cleaning rule and one set of keyboard
 * settings, both keyed by the same union, so a new kind doesn't compile until it has both.
 * Cleaning only removes or rewrites characters and never reports an error; a cleaned text can
 * still fail its check.
 */
import type { TextInputProps } from 'react-native';
import { digitsOf } from '@/core/data/digitsOf';

export type InputKind =
  | 'name'
  | 'email'
  | 'phone'
  | 'digits'
  | 'idNumber'
  | 'postal'
  | 'address'
  | 'text'
  | 'username'
  | 'hash'
  | 'account';

/**
 * These patterns carry the g flag and are meant for replace; with test they would remember their
 * position between calls and give changing answers.
 */
const CONTROL = /[\u0000-\u001f\u007f<>]/g;
/**
 * Apostrophe, hyphen and point are left out, since names have them. isName uses the same set, so a
 * sign added here is both stripped and refused.
 */
const NAME_SYMBOLS = /[0-9"`!#$%&()*+,/:;<=>?@[\\\]^_{|}~]/g;
const ADDRESS_SYMBOLS = /["`!$%*+:;<=>?@[\\\]^_{|}~]/g;

const MOST_PHONE_DIGITS = 15;

const collapse = (text: string) => text.replace(/\s{2,}/g, ' ');
/**
 * Spaces go too, so a pasted address with blanks around it comes out whole.
 */
const mailSigns = (text: string) => text.replace(/[^A-Za-z0-9._%+@-]/g, '').slice(0, 254);

/**
 * The cut comes last in each rule, so a limit counts the characters that are kept, not those that
 * were typed.
 */
const RULES: Record<InputKind, (text: string) => string> = {
  // Collapsing has to follow the removal, which can leave two spaces side by side: "A & B" becomes
  // "A  B" and then "A B".
  name: (text) => collapse(text.replace(CONTROL, '').replace(NAME_SYMBOLS, '')).slice(0, 50),
  email: mailSigns,
  // The plus is put back after the digits are taken out and doesn't count towards the 15. "+65+65
  // 8123 4567" loses its first +65 here; "+234+" keeps its code, as no digit follows the second
  // plus.
  phone: (text) => {
    // A whole number that is pasted behind a calling code brings its own.
    const phone = text.replace(/^\s*\+\d{1,4}\s*(?=\+\D*\d)/, '');
    const digits = digitsOf(phone);
    // A repeated code is dropped only from a number that is too long, because a shorter one may
    // rightly begin with repeated digits. "+225225 07 12 34 56 78" has 16 digits and loses one
    // 225.
    const isTooLong = digits.length > MOST_PHONE_DIGITS;
    return (
      (phone.trimStart().startsWith('+') ? '+' : '') +
      (isTooLong ? digits.replace(/^([17]|\d{2,4})(?:00)?(?=\1)/, '') : digits).slice(0, MOST_PHONE_DIGITS)
    );
  },
  digits: (text) => digitsOf(text).slice(0, 34),
  idNumber: (text) =>
    text
      .replace(/[^A-Za-z0-9-]/g, '')
      .toUpperCase()
      .slice(0, 30),
  postal: (text) =>
    text
      .replace(/[^A-Za-z0-9 -]/g, '')
      .toUpperCase()
      .slice(0, 12),
  address: (text) => collapse(text.replace(CONTROL, '').replace(ADDRESS_SYMBOLS, '')).slice(0, 100),
  text: (text) => text.replace(CONTROL, '').slice(0, 80),
  username: mailSigns,
  hash: (text) => text.replace(/[^A-Za-z0-9]/g, '').slice(0, 128),
  // A ledger account has points, for which some keypads have a comma.
  account: (text) =>
    text
      .replace(/[,،]/g, '.')
      .replace(/[^0-9.]/g, '')
      .slice(0, 30),
};

/** The part of a typed text that a field of a kind keeps. */
export const sanitize = (kind: InputKind, text: string): string => RULES[kind](text);

type KeyboardProps = Pick<TextInputProps, 'keyboardType' | 'autoCapitalize' | 'autoCorrect'>;

export const INPUT_PROPS: Record<InputKind, KeyboardProps> = {
  name: { autoCapitalize: 'words', autoCorrect: false },
  email: { keyboardType: 'email-address', autoCapitalize: 'none', autoCorrect: false },
  phone: { keyboardType: 'phone-pad', autoCorrect: false },
  digits: { keyboardType: 'number-pad', autoCorrect: false },
  idNumber: { autoCapitalize: 'characters', autoCorrect: false },
  postal: { autoCapitalize: 'characters', autoCorrect: false },
  address: { autoCapitalize: 'words', autoCorrect: false },
  text: { autoCapitalize: 'sentences' },
  username: { keyboardType: 'email-address', autoCapitalize: 'none', autoCorrect: false },
  hash: { autoCapitalize: 'none', autoCorrect: false },
  account: { keyboardType: 'decimal-pad', autoCapitalize: 'none', autoCorrect: false },
};

export const isEmail = (text: string) => /^[A-Za-z0-9._%+-]+@[A-Za-z0-9.-]+\.[A-Za-z]{2,}$/.test(text.trim());

export const isPhone = (text: string) => /^\+\d{7,15}$/.test(text.trim());

export const isName = (text: string) => {
  const name = text.trim();
  // The second test asks for one character besides spaces, apostrophes, points and hyphens, so
  // "O'" passes while "-" and the empty text don't.
  return name.replace(NAME_SYMBOLS, '') === name && /[^\s'.-]/.test(name);
};
