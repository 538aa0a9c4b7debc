/*
 * Shows by examples what the form keeps of typed text and how it treats phone numbers, currencies
 * and shop systems. Several cases come in pairs that go opposite ways, such as removing and adding
 * a scheme, or splitting and joining a phone number.
 */
import { sanitizeField, sanitizeHandleInput, stripScheme, toSlug, withScheme } from './fields';
import { toggleCart, toggleCurrency } from './options';
import { joinPhone, splitPhone } from './phone';
import type { StoreTextField } from './storeForm';

test('a handle keeps the dash that was just typed, and its slug does not', () => {
  // Spaces and the underscore become dashes and the exclamation marks go, which gives
  // "-my-shop-2-". Then the outer dashes are removed.
  expect(toSlug(' My_Shop!! 2 ')).toBe('my-shop-2');
  expect(sanitizeHandleInput('shop-')).toBe('shop-');
  expect(toSlug('shop-')).toBe('shop');
  expect(toSlug('---')).toBe('');
});

test('a web address is held without its scheme, and sent with one', () => {
  // The leading spaces, both schemes and the space inside the host all go.
  expect(stripScheme('  HTTPS://http://shop .test/a')).toBe('shop.test/a');
  expect(withScheme(' shop.test ')).toBe('https://shop.test');
  expect(withScheme('HTTP://shop.test')).toBe('HTTP://shop.test');
});

// The first row loses its angle brackets and is then cut to 60 characters, one "b" and 59 "a". The
// last row is unchanged because howHeard has no filter.
test.each<[StoreTextField, string, string]>([
  ['name', `<b>${'a'.repeat(70)}`, `b${'a'.repeat(59)}`],
  // An emoji that would be cut in two is left out.
  ['name', `${'a'.repeat(59)}😀`, 'a'.repeat(59)],
  ['contactEmail', ' me @shop.test ', 'me@shop.test'],
  ['phoneLocal', '(812) 345-6789', '8123456789'],
  ['phoneLocal', ' +65 8123 4567', '+6581234567'],
  ['phoneLocal', '00234 801 234 5678', '+2348012345678'],
  ['addrPostal', 'sw1a  1aa!', 'SW1A 1AA'],
  ['referralCode', 'Ab_c-1 !', 'Ab_c-1'],
  ['logoUrl', ' https://shop.test/a b.png', 'https://shop.test/ab.png'],
  ['howHeard', '<any>', '<any>'],
])('%s takes "%s" as "%s"', (field, typed, expected) => {
  expect(sanitizeField(field, typed)).toBe(expected);
});

// Several countries share a calling code. The given country decides when it fits, as US and IT do
// here. Without one, the digits that follow can decide, as 268 does for AG. A number without a
// plus keeps its leading zero.
test.each([
  ['+1 268 555 0100', undefined, { iso: 'AG', local: '5550100' }],
  ['+1 555 010 0200', 'US', { iso: 'US', local: '5550100200' }],
  ['+1 555 010 0200', undefined, { iso: 'CA', local: '5550100200' }],
  ['+39 06698 1234', undefined, { iso: 'VA', local: '1234' }],
  ['+39 06698 1234', 'IT', { iso: 'IT', local: '066981234' }],
  ['0812 345', 'NG', { iso: 'NG', local: '0812345' }],
  ['', '', { iso: undefined, local: '' }],
])('the phone number "%s" in %s', (phone, country, expected) => {
  expect(splitPhone(phone, country)).toEqual(expected);
});

// For KE, a leading zero is dropped and a calling code typed without its plus is not added twice.
// A number with a plus keeps its own code.
test('a phone number has its calling code once it has a number', () => {
  expect(joinPhone('NG', '812 345')).toBe('+234812345');
  expect(joinPhone('KE', '0712 345 678')).toBe('+254712345678');
  expect(joinPhone('KE', '254712345678')).toBe('+254712345678');
  expect(joinPhone('SG', '+6581234567')).toBe('+6581234567');
  expect(joinPhone('NG', '')).toBe('');
  expect(joinPhone('NG', '+')).toBe('');
  // Without a calling code, what was typed is no number yet.
  expect(joinPhone('', '0812')).toBe('+0812');
});

// Taking away the only currency changes nothing, and taking away the main one makes the first that
// is left the main one.
test('one currency always stays, and one of them is the main one', () => {
  expect(toggleCurrency(['USDq'], 'USDq', 'USDq')).toEqual({ selected: ['USDq'], primary: 'USDq' });
  expect(toggleCurrency(['USDq', 'NGNq'], 'USDq', 'USDq')).toEqual({ selected: ['NGNq'], primary: 'NGNq' });
  expect(toggleCurrency([], 'USDq', 'USDq')).toEqual({ selected: ['USDq'], primary: 'USDq' });
});

test('"None" stands alone among the shop systems', () => {
  expect(toggleCart(['shopify'], 'none')).toEqual(['none']);
  expect(toggleCart(['none'], 'wordpress')).toEqual(['wordpress']);
  expect(toggleCart(['none'], 'none')).toEqual([]);
  expect(toggleCart(['shopify', 'other'], 'shopify')).toEqual(['other']);
});
