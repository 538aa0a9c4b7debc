/*
 * Decides what is wrong with a store's form, one step at a time. Each step has an ordered list of
 * checks, and stepProblems runs them and keeps the first message for each field, which
 * problemSummary then reduces to one line. The smaller tests for web addresses, phone numbers,
 * postal codes and logos are exported too, and can be used without a form.
 */
import type { Mistakes } from '@/ui/mistakes';
import { sanitizePostal, toSlug, withScheme } from './fields';
import { containsProfanity } from './offensiveLanguage';
import { OTHER } from './options';
import { phoneOf } from './phone';
import type { StoreForm } from './storeForm';

/**
 * The keys mostly match form fields, but "wallet", "currencies" and "phone" stand for walletId,
 * settlementCurrencies and the whole phone number.
 */
export type StoreProblemKey =
  | 'name'
  | 'handle'
  | 'productDescription'
  | 'wallet'
  | 'currencies'
  | 'logoUrl'
  | 'businessName'
  | 'industryOther'
  | 'addrStreet'
  | 'addrCity'
  | 'addrPostal'
  | 'country'
  | 'contactEmail'
  | 'supportEmail'
  | 'phone'
  | 'websiteUrl'
  | 'mobileAppUrl';

export type StoreProblems = Mistakes<StoreProblemKey>;

export const isContactEmail = (text: string) => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(text.trim());

const WEB_SCHEME = /^https?:\/\//i;
/**
 * Dots are allowed in a scheme, so a bare host with a port, like "shop.test:8080", matches as
 * well.
 */
const ANY_SCHEME = /^[a-z][a-z0-9+.-]*:/i;
/**
 * At least two parts joined by dots are needed, so "localhost" fails, and so do "shop..test" and
 * "shop.test." with their empty parts.
 */
const HOST = /^(?!-)[a-z0-9-]+(\.[a-z0-9-]+)+$/i;

/** Whether a text is a web address whose host has a name and a domain. */
export const isUrl = (text: string) => {
  const address = text.trim();
  if (address === '' || (ANY_SCHEME.test(address) && !WEB_SCHEME.test(address))) return false;
  const [host = ''] = withScheme(address)
    .replace(WEB_SCHEME, '')
    .split(/[/?#:]/);
  return HOST.test(host);
};

/**
 * Spaces, brackets and dashes are dropped first. After the plus come 7 to 15 digits: "+1 (555)
 * 010-2000" has 11 and passes.
 */
export const isPhone = (text: string) => /^\+[1-9]\d{6,14}$/.test(text.replace(/[\s()-]/g, ''));

/**
 * The patterns expect what sanitizePostal returns: capitals and single spaces. Country codes are
 * separated by exactly one space, because the list is split there.
 */
const POSTAL_PATTERNS: [pattern: RegExp, countries: string][] = [
  [/^\d{5}$/, 'ID MY TH KR DE FR ES IT FI MX KE EG TR UA AE PK LK NP'],
  [/^\d{5}(-\d{4})?$/, 'US SA'],
  [/^\d{4}$/, 'AU NZ PH BE CH AT NO DK ZA BD'],
  [/^\d{6}$/, 'SG VN IN CN NG RU'],
  [/^[A-Z]{1,2}\d[A-Z\d]? ?\d[A-Z]{2}$/, 'GB'],
  [/^[A-Z]\d[A-Z] ?\d[A-Z]\d$/, 'CA'],
  [/^\d{3}-?\d{4}$/, 'JP'],
  [/^\d{4} ?[A-Z]{2}$/, 'NL'],
  [/^\d{3} ?\d{2}$/, 'SE'],
  [/^\d{2}-?\d{3}$/, 'PL'],
  [/^\d{4}-?\d{3}$/, 'PT'],
  [/^\d{5}-?\d{3}$/, 'BR'],
];

/**
 * A country named in two rows would get the pattern of the later one.
 */
const POSTAL_BY_COUNTRY = new Map(
  POSTAL_PATTERNS.flatMap(([pattern, countries]) =>
    countries.split(' ').map((country): [string, RegExp] => [country, pattern]),
  ),
);

const SHORTEST_POSTAL = 3;

/**
 * The text is brought into the same shape as the field keeps, so "sw1a 1aa" is tested as "SW1A
 * 1AA".
 */
export const isPostal = (text: string, country: string) => {
  const code = sanitizePostal(text).trim();
  if (code.length < SHORTEST_POSTAL) return false;
  const pattern = POSTAL_BY_COUNTRY.get(country.trim().toUpperCase());
  // A country without a pattern gets a loose rule: "AB-123" passes, "ABC" lacks a digit, and
  // "ABCDE1" has four letters in a row.
  return pattern ? pattern.test(code) : /\d/.test(code) && !/[A-Z]{4}/.test(code);
};

const LOGO_TYPES = ['image/png', 'image/jpeg', 'image/jpg', 'image/webp'];
const LOGO_MAX_BYTES = 5 * 1024 * 1024;

/** Why a picture cannot be used as a logo. */
export const logoProblem = (type: string | undefined, size = 0): string | undefined => {
  // A missing type is refused, while a missing size counts as 0 and passes.
  if (!type || !LOGO_TYPES.includes(type.toLowerCase())) return 'Use a PNG, JPG, or WebP image.';
  return size > LOGO_MAX_BYTES ? 'Image must be 5 MB or smaller.' : undefined;
};

/**
 * The test returns true when the form is wrong, not when it is right.
 */
type Check = [key: StoreProblemKey, isWrong: (form: StoreForm) => boolean, message: string];

const isBlank = (text: string) => text.trim() === '';

const SHORTEST_HANDLE = 2;
/**
 * Expects the slug and not the typed text: "--" has two characters, but its slug is empty.
 */
export const isHandleLongEnough = (slug: string) => slug.length >= SHORTEST_HANDLE;

const NO_EMAIL = "Doesn't look like an email address.";

/**
 * Order matters among checks with the same key, because the first that fails gives the message.
 * The test for a blank field therefore comes first.
 */
const BASICS: Check[] = [
  ['name', ({ name }) => isBlank(name), 'Give your store a name.'],
  ['name', ({ name }) => /[<>]/.test(name), "Store names can't contain < or >."],
  ['name', ({ name }) => containsProfanity(name), 'Please choose a name without offensive language.'],
  ['handle', ({ handle }) => !isHandleLongEnough(toSlug(handle)), 'Needs at least 2 letters or numbers.'],
  [
    'handle',
    ({ handle }) => containsProfanity(toSlug(handle)),
    'Please choose a handle without offensive language.',
  ],
  ['productDescription', (form) => isBlank(form.productDescription), 'Say what your store sells.'],
  ['productDescription', (form) => containsProfanity(form.productDescription), 'Please reword this.'],
  ['wallet', ({ walletId }) => walletId === '', 'Pick the agent wallet that receives payments.'],
  ['currencies', (form) => form.settlementCurrencies.length === 0, 'Pick at least one currency.'],
  [
    'logoUrl',
    ({ logoUrl }) => !isBlank(logoUrl) && !/^https:\/\//i.test(logoUrl.trim()),
    'Use an https:// image link.',
  ],
];

/**
 * Blank texts also fail the tests of form, such as isPostal and isUrl, so the "Enter your" checks
 * must stay above them. The mobile app link may be blank and is tested only when filled in.
 */
const BUSINESS: Check[] = [
  ['businessName', ({ businessName }) => isBlank(businessName), 'Enter your business name.'],
  ['businessName', (form) => containsProfanity(form.businessName), 'Please remove offensive language.'],
  [
    'industryOther',
    ({ industry, industryOther }) => industry === OTHER && isBlank(industryOther),
    'Say which industry.',
  ],
  ['addrStreet', ({ addrStreet }) => isBlank(addrStreet), 'Enter your street address.'],
  ['addrCity', ({ addrCity }) => isBlank(addrCity), 'Enter your city.'],
  ['addrPostal', ({ addrPostal }) => isBlank(addrPostal), 'Enter your postal / ZIP code.'],
  [
    'addrPostal',
    ({ addrPostal, country }) => !isPostal(addrPostal, country),
    "That doesn't look like a postal code.",
  ],
  ['country', ({ country }) => country === '', 'Pick your country.'],
  ['contactEmail', ({ contactEmail }) => isBlank(contactEmail), 'Enter your payment email.'],
  ['contactEmail', ({ contactEmail }) => !isContactEmail(contactEmail), NO_EMAIL],
  ['supportEmail', ({ supportEmail }) => isBlank(supportEmail), 'Enter your support email.'],
  ['supportEmail', ({ supportEmail }) => !isContactEmail(supportEmail), NO_EMAIL],
  ['phone', ({ phoneLocal }) => isBlank(phoneLocal), 'Enter your business phone.'],
  ['phone', (form) => !isPhone(phoneOf(form)), 'Check the number and its country code.'],
  ['websiteUrl', ({ websiteUrl }) => isBlank(websiteUrl), 'Enter your website.'],
  ['websiteUrl', ({ websiteUrl }) => !isUrl(websiteUrl), "Doesn't look like a web address."],
  [
    'mobileAppUrl',
    ({ mobileAppUrl }) => !isBlank(mobileAppUrl) && !isUrl(mobileAppUrl),
    "Doesn't look like a web address, or leave it blank.",
  ],
];

/** The checks of each step. The third step has none, because all its fields may stay empty. */
const CHECKS: Partial<Record<number, Check[]>> = { 1: BASICS, 2: BUSINESS };

/** The mistakes in a step, counted from 1: the first one of each field. */
export const stepProblems = (form: StoreForm, step: number): StoreProblems => {
  const problems: StoreProblems = {};
  // A step without checks yields an empty result. Once a key has its message, its later checks are
  // not even run.
  for (const [key, isWrong, message] of CHECKS[step] ?? [])
    if (!problems[key] && isWrong(form)) problems[key] = message;
  return problems;
};

/** One line that sums up the mistakes of a step. */
export const problemSummary = (problems: StoreProblems): string | undefined => {
  const messages = Object.values(problems).filter(Boolean);
  // Each field has at most one message, so the number of messages is the number of fields. With no
  // mistakes the result is undefined.
  return messages.length > 1
    ? `${messages.length} fields need attention. They're marked above.`
    : messages[0];
};
