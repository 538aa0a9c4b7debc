/*
 * Checks the rules of the two store forms: the registration with its steps and cart choice, and
 * the settings with the parts that a save sends. Each case puts one text into an otherwise empty
 * form and reads the message of that field alone, because the empty fields beside it have mistakes
 * of their own.
 */
import { EMPTY_STORE_REGISTRATION } from '@/core/state/AppContext';
import { allErrors, stepErrors, toggleShoppingCart, type RegistrationField } from './registration';
import { settingsMistakes, settingsOf, settingsParts, type SettingsField } from './storeSettings';

/**
 * The message that most free text fields of a registration share, apart from the name of the
 * field.
 */
const SPECIAL = (what: string) =>
  `${what} cannot contain special characters or any form of the word 'quimbelsarnix'`;
const EMAIL = 'Please enter a valid email address';

// Only an empty text is missing, so two spaces pass as a business name. The last part of an
// email's domain may have two to six letters: one in "shop.c" is too few, seven in "shop.example"
// too many.
test.each<[step: number, field: RegistrationField, text: string, message: string | undefined]>([
  [0, 'businessName', '', 'Business name is required'],
  [0, 'businessName', '  ', undefined],
  [0, 'name', "Harbour #1 (Books), O'Neil-Smith / Co.", undefined],
  [0, 'name', 'Café', SPECIAL('Name')],
  [0, 'industry', 'Books & tea', SPECIAL('Industry')],
  [0, 'hearAboutUs', 'From Quimbel Sarnix', SPECIAL('This field')],
  [0, 'username', 'QUIMBEL_shop', 'Username contains forbidden keywords'],
  [
    0,
    'username',
    'my shop',
    'Username only allows letters, numbers, dashes and underscores. No spaces allowed.',
  ],
  [1, 'address', '1 quimbel-sarnix Street', 'Address contains invalid special characters'],
  [1, 'paymentEmail', 'pay@shop.c', EMAIL],
  [1, 'paymentEmail', 'pay@shop.example', EMAIL],
  [1, 'supportEmail', 'pay_1@mail.shop.co.uk', undefined],
  [1, 'telephone', 'any', undefined],
])('step %i of a registration, %s "%s"', (step, field, text, message) => {
  expect(stepErrors({ ...EMPTY_STORE_REGISTRATION, [field]: text }, step)[field]).toBe(message);
});

test('a whole form with mistakes leads to the earliest of them', () => {
  // The name is still empty, so the first step is the earliest with a mistake; the telephone, from
  // the second step, is reported all the same.
  const { errors, step } = allErrors({ ...EMPTY_STORE_REGISTRATION, businessName: 'Books' });
  expect([step, errors.businessName, errors.telephone]).toEqual([0, undefined, 'Telephone is required']);
});

test('carts keep the order in which they were chosen', () => {
  // The text grows from "Shopify" to "Shopify, Other", shrinks to "Other" at the second tap on
  // Shopify, and ends as "Other, None".
  const taps = ['Shopify', 'Other', 'Shopify', 'None'];
  expect(taps.reduce(toggleShoppingCart, '')).toBe('Other, None');
  expect(toggleShoppingCart('None', 'None')).toBe('');
});

// Unlike in a registration, a username of spaces counts as missing here. "help@.example" fails
// because the dot must lie inside the domain, not at its start. The very long address goes wrong
// only at its last character.
test.each<[field: SettingsField, text: string, message: string | undefined]>([
  ['storeUrl', '', undefined],
  ['storeUrl', 'shop_1.example:8080/a b', undefined],
  ['storeUrl', 'my shop.example', 'Invalid store URL'],
  ['storeUrl', 'ftp://shop.example', 'Invalid store URL'],
  ['storeUrl', 'https://shop.example/a\nb', 'Invalid store URL'],
  ['storeUrl', `${'a'.repeat(100_000)}!`, 'Invalid store URL'],
  ['storeUsername', 'my shop.1', undefined],
  ['storeUsername', ' ', 'Store username is required'],
  ['storeUsername', 'shop#1', 'Store username cannot contain special characters (except periods)'],
  ['storeAddress', ' \n', 'Store address is required'],
  ['supportEmail', 'help+me@shop.example', undefined],
  ['supportEmail', 'help@me@shop.example', 'Invalid support email address'],
  ['supportEmail', 'help@.example', 'Invalid support email address'],
  ['paymentEmail', 'pay!@shop.example', 'Payment email cannot contain special characters (except periods)'],
])('in the settings, %s "%.30s"', (field, text, message) => {
  expect(settingsMistakes({ ...settingsOf(), [field]: text })[field]).toBe(message);
});

test('an emptied detail is sent, one that never arrived is not', () => {
  // The address of the site arrived and is now empty, so it is sent as an empty text. The emails
  // and the username are empty and never arrived, so they are left out.
  const form = { ...settingsOf(), storeAddress: '1 New Street' };
  const arrived = { id: 7, store_url: 'books.example', store_address: '12 Quay Street' };
  expect(settingsParts(form, arrived)).toEqual([
    ['store_url', ''],
    ['store_address', '1 New Street'],
  ]);
});
