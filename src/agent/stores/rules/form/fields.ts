import { digitsOf } from '@/core/data/digitsOf';
import { MAX, type StoreTextField } from './storeForm';

/** Cuts a text, but not in the middle of a character that takes two places. */
export const cut = (text: string, limit: number) => text.slice(0, limit).replace(/[\uD800-\uDBFF]$/, '');

const SCHEME = /^https?:\/\//i;

const withoutSpaces = (text: string) => text.replace(/\s/g, '');

/** The handle while it is being typed: a dash at its end may be followed by more letters. */
export const sanitizeHandleInput = (text: string) =>
  text
    .toLowerCase()
    .replace(/[\s_]+/g, '-')
    .replace(/[^a-z0-9-]+/g, '')
    .replace(/-+/g, '-')
    .replace(/^-/, '')
    .slice(0, MAX.handle);

/** The handle as it is sent and stored. */
export const toSlug = (text: string) => sanitizeHandleInput(text).replace(/-$/, '');

export const sanitizeText = (text: string, limit: number) => cut(text.replace(/[<>]/g, ''), limit);

export const sanitizeEmail = (text: string) => cut(withoutSpaces(text), MAX.email);

/** An address without its scheme, which a pasted one may have twice. */
export const stripScheme = (text: string) =>
  cut(withoutSpaces(text.trimStart().replace(/^(?:https?:\/\/)+/i, '')), MAX.url);

export const withScheme = (text: string) => {
  const address = text.trim();
  return SCHEME.test(address) ? address : `https://${address}`;
};

const MOST_PHONE_DIGITS = 14;

/** The digits, and the plus of a number that was typed with its calling code. */
export const sanitizePhoneLocal = (text: string) => {
  const phone = text.trim().replace(/^00/, '+');
  return (phone.startsWith('+') ? '+' : '') + digitsOf(phone).slice(0, MOST_PHONE_DIGITS);
};

export const sanitizePostal = (text: string) =>
  text
    .toUpperCase()
    .replace(/[^A-Z0-9 -]/g, '')
    .replace(/ {2,}/g, ' ')
    .slice(0, MAX.postal);

const upTo = (limit: number) => (text: string) => sanitizeText(text, limit);

const LONGEST_ANSWER = 100;
const LONGEST_LOGO_LINK = 500;

const FILTERS: Partial<Record<StoreTextField, (text: string) => string>> = {
  name: upTo(MAX.name),
  handle: sanitizeHandleInput,
  productDescription: upTo(MAX.productDescription),
  businessName: upTo(MAX.businessName),
  industryOther: upTo(MAX.industry),
  addrStreet: upTo(MAX.address),
  addrCity: upTo(MAX.city),
  addrState: upTo(MAX.state),
  addrPostal: sanitizePostal,
  contactName: upTo(MAX.contactName),
  contactEmail: sanitizeEmail,
  supportEmail: sanitizeEmail,
  phoneLocal: sanitizePhoneLocal,
  websiteUrl: stripScheme,
  mobileAppUrl: stripScheme,
  referralCode: (text) => text.replace(/[^A-Za-z0-9_-]/g, '').slice(0, MAX.referralCode),
  howHeardOther: upTo(LONGEST_ANSWER),
  cartSoftwareOther: upTo(LONGEST_ANSWER),
  specialInstructions: upTo(MAX.specialInstructions),
  logoUrl: (text) => cut(withoutSpaces(text), LONGEST_LOGO_LINK),
};

/** The part of a typed text that a field keeps. */
export const sanitizeField = (field: StoreTextField, text: string) => FILTERS[field]?.(text) ?? text;
