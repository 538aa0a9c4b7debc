/*
 * Follows a store from the stored record into the form and from there into the bodies that create
 * or update it. `readStore` and `formFromStore` prepare the form, and a test then spreads a few
 * changes over the record or the form, so that only these can explain the result. The splitting of
 * addresses and the texts for a refused store are checked by tables.
 */
import { readStore } from '@/agent/stores/data/records';
import { splitAddress } from './address';
import { createStoreBody, createStoreError, formFromStore, isSameForm, updateStoreBody } from './bodies';
import { emptyStoreForm } from './storeForm';

/**
 * Several parts differ from what the form holds: the country is in small letters, the website has
 * its scheme, the industry is free text, and the address is there only as one line.
 */
const stored = {
  id: 's1',
  name: 'GameCrate',
  storeUsername: 'game-crate',
  agentWalletId: 'w1',
  settlementCurrencies: ['USDq', 'NGNq'],
  primaryCurrency: 'NGNq',
  businessName: 'GameCrate Ltd',
  industry: 'Board games',
  businessAddress: '12 Main Street, Lagos, 100001, Nigeria',
  country: 'ng',
  primaryContact: { name: 'Ada', email: 'pay@gamecrate.test', phone: '8123456789' },
  supportEmail: 'help@gamecrate.test',
  websiteUrl: 'https://gamecrate.test',
  howHeard: 'TikTok',
  cartSoftware: ['other'],
  cartSoftwareOther: 'Our own',
};

test('a stored store comes back into the form, whatever shape its parts have', () => {
  // The country is taken off the end of the address, which leaves three parts: street, city and
  // postal code. The state therefore stays empty, as in `emptyStoreForm`.
  expect(formFromStore(readStore(stored))).toEqual({
    ...emptyStoreForm(),
    name: 'GameCrate',
    handle: 'game-crate',
    walletId: 'w1',
    settlementCurrencies: ['USDq', 'NGNq'],
    primaryCurrency: 'NGNq',
    businessName: 'GameCrate Ltd',
    industry: 'Other',
    industryOther: 'Board games',
    addrStreet: '12 Main Street',
    addrCity: 'Lagos',
    addrPostal: '100001',
    country: 'NG',
    contactName: 'Ada',
    contactEmail: 'pay@gamecrate.test',
    supportEmail: 'help@gamecrate.test',
    phoneCountry: 'NG',
    phoneLocal: '8123456789',
    websiteUrl: 'gamecrate.test',
    howHeard: 'TikTok',
    cartSoftware: ['other'],
    cartSoftwareOther: 'Our own',
  });
  // A part of the address that is stored empty is not taken from the whole address.
  expect(formFromStore(readStore({ ...stored, addressCity: '' })).addrCity).toBe('');
});

test('a new store leaves out what is empty, a saved one clears it', () => {
  const store = readStore(stored);
  const form = { ...formFromStore(store), websiteUrl: '', howHeard: '', cartSoftware: [], logoUrl: '' };
  // What both bodies have in common. The calling code of NG, 234, is put before the local number,
  // and the one number fills both phone fields.
  const always = {
    name: 'GameCrate',
    agentWalletId: 'w1',
    settlementCurrencies: ['USDq', 'NGNq'],
    primaryCurrency: 'NGNq',
    businessName: 'GameCrate Ltd',
    industry: 'Board games',
    primaryContactEmail: 'pay@gamecrate.test',
    primaryContactPhone: '+2348123456789',
    businessPhone: '+2348123456789',
    supportEmail: 'help@gamecrate.test',
    addressStreet: '12 Main Street',
    addressCity: 'Lagos',
    addressState: '',
    addressPostal: '100001',
    country: 'NG',
    receivePartnerEmails: false,
  };
  expect(createStoreBody(form)).toEqual({
    ...always,
    storeUsername: 'game-crate',
    businessAddress: '12 Main Street, Lagos, 100001, Nigeria',
  });
  // `toEqual` would fail on an extra value, so this also shows that neither the handle nor the
  // one-line address is sent here. The next case changes both, passes true and gets them.
  expect(updateStoreBody(form, store, false)).toEqual({
    ...always,
    primaryContactName: 'Ada',
    howHeard: '',
    referralCode: '',
    websiteUrl: '',
    mobileAppUrl: '',
    productDescription: '',
    cartSoftware: [],
    cartSoftwareOther: '',
    specialInstructions: '',
  });
  expect(updateStoreBody({ ...form, handle: 'crates', addrCity: 'Abuja' }, store, true)).toMatchObject({
    storeUsername: 'crates',
    businessAddress: '12 Main Street, Abuja, 100001, Nigeria',
  });
});

test('a phone number that nobody has touched goes back as it came', () => {
  // The spaces in this number show whether it was kept or put together anew. It also goes out as
  // the contact's phone, in place of the one in `primaryContact`.
  const store = readStore({ ...stored, country: 'AT', businessPhone: '+43 4312 3456789' });
  const form = formFromStore(store);
  expect(updateStoreBody({ ...form, name: 'Crates' }, store, false)).toMatchObject({
    businessPhone: '+43 4312 3456789',
    primaryContactPhone: '+43 4312 3456789',
  });
  // A changed number is put together again: 0660 1234567 loses its spaces and its leading zero and
  // gets +43 in front.
  expect(updateStoreBody({ ...form, phoneLocal: '0660 1234567' }, store, false)).toMatchObject({
    businessPhone: '+436601234567',
    primaryContactPhone: '+436601234567',
  });
});

// The country is matched whatever its case. Of three parts the last is the postal code, not the
// state. In the third row only two parts are left without the country, so the whole text becomes
// the street, country included.
test.each([
  ['1 A St, Austin, TX, 73301, united states', ['1 A St', 'Austin', 'TX', '73301']],
  ['1 A St, Austin, 73301', ['1 A St', 'Austin', '', '73301']],
  ['1 A St, Austin, United States', ['1 A St, Austin, United States', '', '', '']],
  ['', ['', '', '', '']],
])('the address "%s"', (address, [street, city, state, postal]) => {
  expect(splitAddress(address, 'United States')).toEqual({ street, city, state, postal });
});

test('a space at the end of a text is no change to save', () => {
  const form = formFromStore(readStore(stored));
  // The space and the hyphen at the end do not count, as the texts are compared in their tidied
  // form.
  expect(isSameForm(form, { ...form, name: 'GameCrate ', handle: 'game-crate-' })).toBe(true);
  expect(isSameForm(form, { ...form, name: 'GameCrates' })).toBe(false);
  expect(isSameForm(form, { ...form, contactName: 'Eve' })).toBe(false);
});

test('a hidden text is no change to save, nor another country with the same calling code', () => {
  // The number begins with +1, which the US shares with other countries, so choosing the US leaves
  // it the same, while GB would make it +44. `industryOther` matters only while the industry is
  // 'Other'.
  const store = readStore({
    ...stored,
    country: 'GB',
    businessPhone: '+15550100200',
    industry: 'Tech Company',
  });
  const form = formFromStore(store);
  expect(isSameForm(form, { ...form, phoneCountry: 'US', industryOther: 'Board games' })).toBe(true);
  expect(isSameForm(form, { ...form, phoneCountry: 'GB' })).toBe(false);
});

// A 403 gets a text of its own even when the server sent one. A 400 is put down to the handle only
// if it has no message, and without a status the general text is left.
test.each([
  [{ status: 403, message: 'Forbidden' }, "You don't own that agent wallet. Pick one of yours."],
  [{ status: 400, message: '' }, 'That handle is already taken. Try another.'],
  [{ status: 400, message: 'No such currency' }, 'No such currency'],
  [{}, "Couldn't create the store. Please try again."],
])('a store that was refused with %j', (failure, expected) => {
  expect(createStoreError(failure)).toBe(expected);
});
