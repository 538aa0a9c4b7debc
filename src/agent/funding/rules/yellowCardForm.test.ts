/*
 * Tests the path of a deposit form from its first values, through the choice of channel and the
 * checks, to the data for the partner. One valid form and two channels, a bank with limits and
 * mobile money without them, serve most cases, which change single fields. Paying by phone matters
 * throughout: the account number then stands in for the phone number, both in the checks and in
 * the data sent.
 */
import type { DepositChannel } from '@/agent/core/data/records/payments';
import { depositPrefill } from './depositPrefill';
import {
  channelLabel,
  channelLimits,
  dedupeChannels,
  offeredChannels,
  toInternationalPhone,
  toUsDate,
  validateYellowCard,
  yellowCardMetadata,
  yellowCardMistakes,
  yellowCardStart,
  type YellowCardForm,
} from './yellowCardForm';

const channel = (fields: Partial<DepositChannel> = {}): DepositChannel => ({
  channelId: 'c1',
  channelType: 'bank',
  currency: 'GHS',
  requiresNetwork: false,
  networks: [],
  ...fields,
});

const BANK = channel({ min: 1000, max: 50_000 });
/**
 * The type counts as mobile money by its wording, whatever its case. It has no limits, so a sum
 * above 0 is enough.
 */
const PHONE = channel({ channelType: 'Mobile Money', requiresNetwork: true });

/**
 * The spaces are there to be trimmed, and the account number is in local form, with a leading
 * zero, to be made international when it is a phone.
 */
const FORM: YellowCardForm = {
  firstName: ' Ama ',
  lastName: 'Mensah',
  email: 'ama@example.com',
  phone: '+233241234567',
  dob: '1990-05-01',
  addressLine1: '12 Harbour Road',
  addressLine2: ' ',
  city: 'Accra',
  state: '',
  postalCode: 'GA184',
  idType: 'passport',
  idNumber: 'G123',
  bvn: '',
  accountNumber: '0241112222',
};

/**
 * Both numbers have the 11 digits that are asked for when the country is NG.
 */
const NIGERIAN = { idNumber: '12345678901', bvn: '22345678901' };

// Just the first mistake is told, so rows with two mistakes pin the order: channel, provider and
// sum come before the account number, and that before the other fields. The maximum itself,
// 50,000, still passes.
test.each<
  [string | undefined, Partial<YellowCardForm>, DepositChannel | undefined, string?, number?, string?]
>([
  ["Choose how you'll pay.", { firstName: '' }, undefined],
  ['Choose your provider.', {}, PHONE, undefined, 0],
  ['Enter an amount.', {}, BANK, undefined, 0],
  ['Enter an amount.', {}, BANK, undefined, NaN],
  ['Minimum is 1,000 GHS.', {}, BANK, undefined, 999.99],
  ['Maximum is 50,000 GHS.', { accountNumber: '' }, BANK, undefined, 50_000.01],
  [undefined, {}, BANK, undefined, 50_000],
  ['Enter your account number.', { accountNumber: ' ', firstName: '' }, BANK],
  ['Enter your mobile money number.', { accountNumber: '' }, PHONE, 'mtn'],
  ['Last name is required.', { lastName: ' ', city: '' }, BANK],
  ['Address is required.', { addressLine1: '' }, BANK],
  ['ID number is required.', { idNumber: '' }, BANK],
  ['Enter your name as it appears on your ID.', { lastName: 'M3nsah' }, BANK],
  ['Enter a valid email.', { email: 'ama@example' }, BANK],
  ['Enter a valid date of birth.', { dob: '1990-02-30' }, BANK],
  ['You must be at least 18.', { dob: `${new Date().getFullYear() - 10}-01-01` }, BANK],
  ['Enter a valid phone number.', { phone: '+233' }, BANK],
  ['Enter a valid mobile money number.', { accountNumber: '12' }, PHONE, 'mtn'],
  [
    'Enter your 11-digit NIN as the ID number.',
    { ...NIGERIAN, idNumber: '1234567890' },
    BANK,
    '',
    2000,
    'NG',
  ],
  ['Enter your 11-digit BVN.', { ...NIGERIAN, bvn: '' }, BANK, '', 2000, 'NG'],
  [undefined, NIGERIAN, BANK, '', 2000, 'NG'],
])('%s: %j', (problem, fields, chosen, ...rest) => {
  // The default of 2000 lies within the bank's limits. Defaults replace undefined alone, so 0 and
  // NaN reach the check as they are.
  const [network, amount = 2000, country = 'GH'] = rest;
  expect(validateYellowCard({ ...FORM, ...fields }, country, chosen, network, amount)).toBe(problem);
});

test('who pays by phone is asked for that number alone', () => {
  // A bare calling code is what an untouched phone field holds, and it is not a valid phone.
  const form = { ...FORM, phone: '+233' };
  // The account number takes the place of the phone before the check, so the unfilled phone field
  // does no harm.
  expect(yellowCardMistakes(form, 'GH', PHONE, 'mtn', 20)).toEqual({});
  // The copied number fails as the phone, and the mistake is moved to the field that the person
  // can see.
  expect(yellowCardMistakes({ ...form, accountNumber: '12' }, 'GH', PHONE, 'mtn', 20)).toEqual({
    accountNumber: 'Enter a valid mobile money number.',
  });
  expect(yellowCardMistakes(form, 'GH', BANK, undefined, 2000)).toEqual({
    phone: 'Enter a valid phone number.',
  });
});

// The country's code is cut off once before the rest is converted. So +2540712345678 leaves
// 0712345678, whose zero goes, and a code pasted twice ends up there once. A number with another
// country's code stays as it is.
test.each([
  ['0801 000 0000', 'NG', '+2348010000000'],
  [' +44 (20) 7946-0000', 'NG', '+442079460000'],
  ['0123', 'XX', '+123'],
  ['+442079460000', 'XX', '+442079460000'],
  ['+2540712345678', 'KE', '+254712345678'],
  ['+254254712345678', 'KE', '+254712345678'],
  ['+254712345678', 'KE', '+254712345678'],
])('%s in %s is dialled %s', (text, country, phone) => {
  expect(toInternationalPhone(text, country)).toBe(phone);
});

test('channels of one method become one, with the widest limits', () => {
  const first = channel({ currency: 'NGN', min: 100, max: 5000 });
  const other = channel({ currency: 'NGN', channelId: 'c2', max: 10_000 });
  // The first channel keeps its id and its place, and takes the larger maximum. The other has no
  // minimum, which leaves the 100 standing.
  expect(dedupeChannels([first, PHONE, other])).toEqual([{ ...first, max: 10_000 }, PHONE]);
});

test('another currency is offered only where the sum is open', () => {
  const channels = [BANK, channel({ currency: 'USD' })];
  expect(offeredChannels(channels, 'USD', { isSumFixed: true })).toEqual([channels[1]]);
  expect(offeredChannels(channels, 'NGN', { isSumFixed: false })).toEqual(channels);
  // With a fixed sum, an empty list is right: falling back to GHS or USD would change what the sum
  // is worth.
  expect(offeredChannels(channels, 'NGN', { isSumFixed: true })).toEqual([]);
});

test('channels have a name and tell their limits', () => {
  // A named payment method goes before the name derived from the type.
  expect([BANK, PHONE, channel({ paymentMethod: 'EFT' })].map(channelLabel)).toEqual([
    'Bank Transfer',
    'Mobile Money',
    'EFT',
  ]);
  expect([BANK, channel({ max: 20 }), channel({ min: 0.5 }), PHONE].map(channelLimits)).toEqual([
    'Min 1,000, max 50,000 GHS',
    'max 20 GHS',
    'Min 0.5 GHS',
    undefined,
  ]);
});

test('the form starts with what is known, and with the code of the country for a phone', () => {
  expect(yellowCardStart(undefined, 'GH')).toMatchObject({ phone: '+233', firstName: '', idType: 'license' });
  const known = depositPrefill({ email: 'ama@example.com' }, { phone: '+233241234567', dob: '1990-05-01' });
  // A known phone replaces the bare calling code instead of being added to it.
  expect(yellowCardStart(known, 'GH')).toMatchObject({ phone: '+233241234567', dob: '1990-05-01' });
});

test('the partner is told who pays, and by which phone or account', () => {
  const byPhone = yellowCardMetadata(FORM, 'GH', PHONE, 'mtn', 'https://x.example/trade/fund');
  // The phone is the paying one, 0241112222 made international, not the one in the form. The blank
  // second address line and state are left out, also from the joined address.
  expect(byPhone).toEqual({
    kyc: {
      name: 'Ama Mensah',
      firstName: 'Ama',
      lastName: 'Mensah',
      country: 'GH',
      phone: '+233241112222',
      address: '12 Harbour Road, Accra, GA184',
      addressLine1: '12 Harbour Road',
      city: 'Accra',
      postalCode: 'GA184',
      dob: '05/01/1990',
      email: 'ama@example.com',
      idNumber: 'G123',
      idType: 'passport',
    },
    source: { accountType: 'momo', accountNumber: '+233241112222', networkId: 'mtn' },
    yellowcard: {
      channelId: 'c1',
      recipientName: 'Ama Mensah',
      country: 'GH',
      customerType: 'retail',
      redirectUrl: 'https://x.example/trade/fund',
    },
  });
  // The bank channel needs no network, so the one passed here must not appear in the source.
  const byBank = yellowCardMetadata({ ...FORM, ...NIGERIAN }, 'NG', BANK, 'mtn', '');
  expect(byBank.kyc).toMatchObject({
    phone: '+233241234567',
    additionalIdType: 'BVN',
    additionalIdNumber: NIGERIAN.bvn,
  });
  // A bank account number keeps its leading zero, as it is not treated as a phone.
  expect(byBank.source).toEqual({ accountType: 'bank', accountNumber: '0241112222' });
  // A date without all three parts is returned untouched.
  expect(toUsDate('1990-05')).toBe('1990-05');
});
