import type { DepositChannel } from '@/agent/core/data/records/payments';
import { dobError } from '@/agent/core/rules/birthDate';
import { dialCode } from '@/agent/core/rules/countries';
import { isEmail, isName, isPhone } from '@/agent/core/rules/textInput';

export const YC_ID_TYPES = [
  { value: 'license', label: "Driver's license" },
  { value: 'passport', label: 'Passport' },
  { value: 'nationalId', label: 'National ID' },
  { value: 'votersCard', label: "Voter's card" },
] as const;

export interface YellowCardForm {
  firstName: string;
  lastName: string;
  email: string;
  phone: string;
  /** YYYY-MM-DD. */
  dob: string;
  addressLine1: string;
  addressLine2: string;
  city: string;
  state: string;
  postalCode: string;
  idType: string;
  idNumber: string;
  /** The number with which Nigerian banks know a person. */
  bvn: string;
  /** Of the bank account, or of the phone that pays by mobile money. */
  accountNumber: string;
}

export const isMobileMoney = ({ channelType = '' }: DepositChannel) =>
  /momo|mobile ?money/i.test(channelType);

export const channelLabel = (channel: DepositChannel): string =>
  channel.paymentMethod || (isMobileMoney(channel) ? 'Mobile Money' : 'Bank Transfer');

const bound = (pick: (...values: number[]) => number, a: number | undefined, b: number | undefined) =>
  a === undefined || b === undefined ? (a ?? b) : pick(a, b);

/** One channel for each currency and method, with the widest limits. */
export const dedupeChannels = (channels: readonly DepositChannel[]): DepositChannel[] => {
  const merged = new Map<string, DepositChannel>();
  for (const channel of channels) {
    const key = `${channel.currency}·${channel.paymentMethod ?? channel.channelType}`;
    const first = merged.get(key);
    const limits = first && {
      min: bound(Math.min, first.min, channel.min),
      max: bound(Math.max, first.max, channel.max),
    };
    merged.set(key, first ? { ...first, ...limits } : channel);
  }
  return [...merged.values()];
};

/** A phone number as one dials it from abroad. */
export const toInternationalPhone = (text: string, country: string): string => {
  const digits = text.trim().replace(/[\s()-]/g, '');
  return digits.startsWith('+') ? digits : `+${dialCode(country)}${digits.replace(/^0+/, '')}`;
};

const REQUIRED: [field: keyof YellowCardForm, label: string][] = [
  ['firstName', 'First name'],
  ['lastName', 'Last name'],
  ['phone', 'Phone number'],
  ['addressLine1', 'Address'],
  ['city', 'City'],
  ['dob', 'Date of birth'],
  ['email', 'Email'],
  ['idNumber', 'ID number'],
  ['idType', 'ID type'],
];

const hasElevenDigits = (text: string) => /^\d{11}$/.test(text.trim());

/** The first thing that has to be mended before the order can be sent. */
export const validateYellowCard = (
  form: YellowCardForm,
  country: string,
  channel: DepositChannel | undefined,
  networkId: string | undefined,
  amount: number,
): string | undefined => {
  if (!channel) return "Choose how you'll pay.";
  if (channel.requiresNetwork && !networkId) return 'Choose your provider.';
  if (!(amount > 0)) return 'Enter an amount.';
  const limit = (value: number) => `${value.toLocaleString('en-US')} ${channel.currency}.`;
  if (channel.min && amount < channel.min) return `Minimum is ${limit(channel.min)}`;
  if (channel.max && amount > channel.max) return `Maximum is ${limit(channel.max)}`;
  const byPhone = isMobileMoney(channel);
  if (!form.accountNumber.trim()) {
    return byPhone ? 'Enter your mobile money number.' : 'Enter your account number.';
  }
  const missing = REQUIRED.find(([field]) => !form[field].trim());
  if (missing) return `${missing[1]} is required.`;
  if (!isName(form.firstName) || !isName(form.lastName)) return 'Enter your name as it appears on your ID.';
  if (!isEmail(form.email)) return 'Enter a valid email.';
  const ageProblem = dobError(form.dob);
  if (ageProblem) return ageProblem;
  if (!isPhone(toInternationalPhone(form.phone, country))) return 'Enter a valid phone number.';
  if (byPhone && !isPhone(toInternationalPhone(form.accountNumber, country))) {
    return 'Enter a valid mobile money number.';
  }
  if (country !== 'NG') return undefined;
  if (!hasElevenDigits(form.idNumber)) return 'Enter your 11-digit NIN as the ID number.';
  return hasElevenDigits(form.bvn) ? undefined : 'Enter your 11-digit BVN.';
};

/** From YYYY-MM-DD to MM/DD/YYYY. */
export const toUsDate = (text: string): string => {
  const [year, month, day] = text.split('-');
  return year && month && day ? `${month}/${day}/${year}` : text;
};

const given = (fields: Record<string, string>) =>
  Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== ''));

/** Who pays and how, as the partner wants it. */
export const yellowCardMetadata = (
  form: YellowCardForm,
  country: string,
  channel: DepositChannel,
  networkId: string | undefined,
  redirectUrl: string,
) => {
  const byPhone = isMobileMoney(channel);
  const clean = (field: keyof YellowCardForm) => form[field].trim();
  const name = `${clean('firstName')} ${clean('lastName')}`;
  const accountPhone = toInternationalPhone(form.accountNumber, country);
  const [addressLine1, addressLine2, city, state, postalCode] = (
    ['addressLine1', 'addressLine2', 'city', 'state', 'postalCode'] as const
  ).map(clean) as [string, string, string, string, string];
  return {
    kyc: {
      name,
      firstName: clean('firstName'),
      lastName: clean('lastName'),
      country,
      phone: byPhone ? accountPhone : toInternationalPhone(form.phone, country),
      address: [addressLine1, addressLine2, city, state, postalCode].filter(Boolean).join(', '),
      addressLine1,
      city,
      ...given({ addressLine2, state, postalCode }),
      dob: toUsDate(form.dob),
      email: clean('email'),
      idNumber: clean('idNumber'),
      idType: form.idType,
      ...(country === 'NG' && { additionalIdType: 'BVN', additionalIdNumber: clean('bvn') }),
    },
    source: {
      accountType: byPhone ? 'momo' : 'bank',
      accountNumber: byPhone ? accountPhone : clean('accountNumber'),
      ...(channel.requiresNetwork && networkId && { networkId }),
    },
    yellowcard: {
      channelId: channel.channelId,
      recipientName: name,
      country,
      customerType: 'retail',
      redirectUrl,
    },
  };
};
