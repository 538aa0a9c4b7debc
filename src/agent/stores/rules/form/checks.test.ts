/*
 * Checks the form's rules through tables of inputs and expected answers, first the single tests
 * for addresses, numbers, codes, words and logos, then whole steps. The step tests start from a
 * form that passes and change one thing, so each expected mistake comes from that change alone.
 */
import {
  isPhone,
  isPostal,
  isUrl,
  logoProblem,
  problemSummary,
  stepProblems,
  type StoreProblems,
} from './checks';
import { containsProfanity } from './offensiveLanguage';
import { emptyStoreForm, type StoreForm } from './storeForm';

/**
 * This form has no mistakes in steps 1 and 2. The changes are spread last, so they replace its
 * values.
 */
const shop = (changes: Partial<StoreForm> = {}): StoreForm => ({
  ...emptyStoreForm(),
  name: 'GameCrate',
  handle: 'game-crate',
  productDescription: 'Gift cards',
  walletId: 'w1',
  settlementCurrencies: ['USDq'],
  primaryCurrency: 'USDq',
  businessName: 'GameCrate Ltd',
  addrStreet: '12 Main Street',
  addrCity: 'Lagos',
  addrPostal: '100001',
  country: 'NG',
  contactEmail: 'pay@gamecrate.test',
  supportEmail: 'help@gamecrate.test',
  phoneLocal: '8123456789',
  websiteUrl: 'gamecrate.test',
  ...changes,
});

test.each([
  ['gamecrate.test', true],
  ['HTTPS://shop.gamecrate.test:8080/a?b#c', true],
  ['localhost', false],
  ['-shop.test', false],
  ['shop..test', false],
  ['shop.test.', false],
  ['mailto:me@shop.test', false],
  ['shop.test:8080', false],
  [' ', false],
])('"%s" is a web address: %s', (address, expected) => {
  expect(isUrl(address)).toBe(expected);
});

// "+123456" has six digits, one fewer than the least. A calling code cannot begin with 0, and the
// plus is required.
test.each([
  ['+1 (555) 010-2000', true],
  ['+123456', false],
  ['+0123456789', false],
  ['5550102000', false],
])('"%s" is a phone number: %s', (phone, expected) => {
  expect(isPhone(phone)).toBe(expected);
});

// GH has no pattern of its own, so its rows test the general rule: at least three characters, a
// digit, and no four capitals in a row.
test.each([
  ['sw1a 1aa', 'GB', true],
  ['1234', 'US', false],
  ['12345-6789', 'us', true],
  ['100001', 'NG', true],
  ['10000', 'NG', false],
  ['AB-123', 'GH', true],
  ['ABCDE1', 'GH', false],
  ['ABC', 'GH', false],
  ['12', 'GH', false],
])('"%s" is a postal code of %s: %s', (code, country, expected) => {
  expect(isPostal(code, country)).toBe(expected);
});

// One sign between letters is seen through, two are not. A letter directly before or after the
// word makes it part of another word, but a digit after it does not.
test.each([
  ['SHIT happens', true],
  ['sh.it', true],
  ['s*h1t2', true],
  ['sh..it', false],
  ['shitake mushrooms', false],
  ['Matsushit', false],
  ['$hit', true],
  ['', false],
])('"%s" offends: %s', (text, expected) => {
  expect(containsProfanity(text)).toBe(expected);
});

// Exactly 5 MB still passes and one byte more does not. The type is judged before the size, so an
// unknown size does not matter in the last row.
test.each([
  ['IMAGE/PNG', 5 * 1024 * 1024, undefined],
  ['image/png', 5 * 1024 * 1024 + 1, 'Image must be 5 MB or smaller.'],
  ['', 10, 'Use a PNG, JPG, or WebP image.'],
  ['image/heic', undefined, 'Use a PNG, JPG, or WebP image.'],
])('a logo of type "%s" and %s bytes: %s', (type, size, expected) => {
  expect(logoProblem(type, size)).toBe(expected);
});

test('an empty form lacks five things in its first step, and nothing in its last', () => {
  const problems = stepProblems(emptyStoreForm(), 1);
  // The keys come in the order of the checks, so moving a check to another place can break this
  // line.
  expect(Object.keys(problems)).toEqual(['name', 'handle', 'productDescription', 'wallet', 'currencies']);
  expect(problemSummary(problems)).toBe("5 fields need attention. They're marked above.");
  expect(stepProblems(emptyStoreForm(), 3)).toEqual({});
});

test.each<[number, Partial<StoreForm>, StoreProblems]>([
  [1, {}, {}],
  [2, {}, {}],
  [1, { name: 'a < b' }, { name: "Store names can't contain < or >." }],
  [1, { handle: '--' }, { handle: 'Needs at least 2 letters or numbers.' }],
  [1, { handle: 'holy-shit' }, { handle: 'Please choose a handle without offensive language.' }],
  [1, { logoUrl: 'http://shop.test/a.png' }, { logoUrl: 'Use an https:// image link.' }],
  [2, { industry: 'Other', industryOther: ' ' }, { industryOther: 'Say which industry.' }],
  [2, { addrPostal: '1' }, { addrPostal: "That doesn't look like a postal code." }],
  [2, { supportEmail: 'help@shop' }, { supportEmail: "Doesn't look like an email address." }],
  [2, { phoneLocal: '12' }, { phone: 'Check the number and its country code.' }],
  [2, { mobileAppUrl: 'app' }, { mobileAppUrl: "Doesn't look like a web address, or leave it blank." }],
])('step %i with %j', (step, changes, expected) => {
  const problems = stepProblems(shop(changes), step);
  expect(problems).toEqual(expected);
  // A single mistake is summed up by its own message. In the rows without mistakes both sides are
  // undefined.
  expect(problemSummary(problems)).toBe(Object.values(expected)[0]);
});
