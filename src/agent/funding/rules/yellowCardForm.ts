import type { AgentQuote, CheckoutRail } from '@/agent/core/data/records/agents';
import type { DepositChannel } from '@/agent/core/data/records/payments';
import { dobError } from '@/agent/core/rules/birthDate';
import { dialCode, phoneFromAbroad } from '@/agent/core/rules/countries';
import { formatMoney } from '@/agent/core/rules/money';
import { toAmount } from '@/agent/core/rules/numbers';
import { checkoutRails } from '@/agent/core/rules/paymentRailRules';
import { isEmail, isName, isPhone } from '@/agent/core/rules/textInput';
import type { Mistakes } from '@/ui/mistakes';
import type { DepositPrefill } from './depositPrefill';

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
  /** The date as YYYY-MM-DD. */
  dob: string;
  addressLine1: string;
  addressLine2: string;
  city: string;
  state: string;
  postalCode: string;
  idType: string;
  idNumber: string;
  /** The number by which all Nigerian banks know a person. */
  bvn: string;
  /** The number of the bank account, or of the phone that pays by mobile money. */
  accountNumber: string;
}

/**
 * The form with the details that are known of the person. A phone number starts with the calling code of the
 * country.
 */
export const yellowCardStart = (prefill: DepositPrefill | undefined, country: string): YellowCardForm => ({
  firstName: prefill?.firstName ?? '',
  lastName: prefill?.lastName ?? '',
  email: prefill?.email ?? '',
  phone: prefill?.phone || `+${dialCode(country)}`,
  dob: prefill?.birthDate ?? '',
  addressLine1: prefill?.address ?? '',
  addressLine2: '',
  city: prefill?.city ?? '',
  state: prefill?.state ?? '',
  postalCode: prefill?.postalCode ?? '',
  idType: YC_ID_TYPES[0].value,
  idNumber: '',
  bvn: '',
  accountNumber: '',
});

/** The parameters for the payment of an agent: its checkout has set the sum. */
export interface YellowCardCheckoutParams {
  vanityName: string;
  partnerKey: string;
  externalQuoteId?: string;
  fiatAmount: string;
  railCode?: string;
  amountLabel?: string;
}

interface PricedName {
  name: string;
  quote: AgentQuote;
  rail: CheckoutRail;
}

export const yellowCardParams = ({ name, quote, rail }: PricedName): YellowCardCheckoutParams => ({
  vanityName: quote.vanityName ?? name,
  partnerKey: quote.partnerKey ?? '',
  externalQuoteId: rail.externalQuoteId,
  fiatAmount: String(rail.sourceAmount ?? quote.priceLocal ?? ''),
  railCode: rail.railCode || rail.paymentMethod,
});

/** A checkout at the price of another moment; nothing where its way to pay is no longer offered. */
export const repriced = (
  { vanityName, railCode }: YellowCardCheckoutParams,
  quote: AgentQuote,
): YellowCardCheckoutParams | undefined =>
  checkoutRails(quote)
    .map((rail) => yellowCardParams({ name: vanityName, quote, rail }))
    .find((each) => each.railCode === railCode && toAmount(each.fiatAmount) > 0);

export const isMobileMoney = ({ channelType = '' }: DepositChannel) =>
  /momo|mobile ?money/i.test(channelType);

export const channelLabel = (channel: DepositChannel): string =>
  channel.paymentMethod || (isMobileMoney(channel) ? 'Mobile Money' : 'Bank Transfer');

/** A key that is different for each channel that is offered. */
export const channelKey = ({ currency, paymentMethod, channelType }: DepositChannel) =>
  `${currency}·${paymentMethod ?? channelType}`;

const bound = (pick: (...values: number[]) => number, a: number | undefined, b: number | undefined) =>
  a === undefined || b === undefined ? (a ?? b) : pick(a, b);

/** One channel for each currency and method, with the widest limits of all that share these. */
export const dedupeChannels = (channels: readonly DepositChannel[]): DepositChannel[] => {
  const merged = new Map<string, DepositChannel>();
  for (const channel of channels) {
    const key = channelKey(channel);
    const first = merged.get(key);
    const limits = first && {
      min: bound(Math.min, first.min, channel.min),
      max: bound(Math.max, first.max, channel.max),
    };
    merged.set(key, first ? { ...first, ...limits } : channel);
  }
  return [...merged.values()];
};

/**
 * The channels in the wanted currency, or all where none has it. For a fixed sum there are no others: it would
 * be worth something else in another currency.
 */
export const offeredChannels = (
  channels: readonly DepositChannel[],
  currency: string,
  { isSumFixed }: { isSumFixed: boolean },
): DepositChannel[] => {
  const all = dedupeChannels(channels);
  const wanted = all.filter((channel) => channel.currency === currency);
  return wanted.length > 0 || isSumFixed ? wanted : all;
};

/** The limits of a channel, such as "Min 500, max 300,000 KES". */
export const channelLimits = ({ min, max, currency }: DepositChannel): string | undefined => {
  const limits = [min && `Min ${formatMoney(min)}`, max && `max ${formatMoney(max)}`].filter(Boolean);
  return limits.length > 0 ? `${limits.join(', ')} ${currency}` : undefined;
};

/**
 * A phone number as it is dialled from abroad. The field begins with the calling code of the country, and what is typed
 * or pasted after it may bring a zero or the same code along.
 */
export const toInternationalPhone = (text: string, country: string): string => {
  const digits = text.trim().replace(/[\s()-]/g, '');
  const code = dialCode(country);
  const typed = code && digits.startsWith(`+${code}`) ? digits.slice(code.length + 1) : digits;
  return phoneFromAbroad(typed, code);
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

const NO_PHONE = 'Enter a valid phone number.';
const NO_MOBILE_MONEY = 'Enter a valid mobile money number.';

const hasElevenDigits = (text: string) => /^\d{11}$/.test(text.trim());

/** The places of a mistake: a field of the form, or "order" for the sum and the way to pay. */
export type YellowCardPlace = keyof YellowCardForm | 'order';

type Order = [channel: DepositChannel | undefined, networkId: string | undefined, amount: number];

const orderProblem = (...[channel, networkId, amount]: Order): string | undefined => {
  if (!channel) return "Choose how you'll pay.";
  if (channel.requiresNetwork && !networkId) return 'Choose your provider.';
  if (!(amount > 0)) return 'Enter an amount.';
  const limit = (value: number) => `${value.toLocaleString('en-US')} ${channel.currency}.`;
  if (channel.min && amount < channel.min) return `Minimum is ${limit(channel.min)}`;
  if (channel.max && amount > channel.max) return `Maximum is ${limit(channel.max)}`;
  return undefined;
};

const fieldProblem = (
  form: YellowCardForm,
  country: string,
  byPhone: boolean,
): [YellowCardPlace, string] | undefined => {
  if (!form.accountNumber.trim()) {
    return ['accountNumber', byPhone ? 'Enter your mobile money number.' : 'Enter your account number.'];
  }
  const missing = REQUIRED.find(([field]) => !form[field].trim());
  if (missing) return [missing[0], `${missing[1]} is required.`];
  const notAName = (['firstName', 'lastName'] as const).find((field) => !isName(form[field]));
  if (notAName) return [notAName, 'Enter your name as it appears on your ID.'];
  if (!isEmail(form.email)) return ['email', 'Enter a valid email.'];
  const ageProblem = dobError(form.dob);
  if (ageProblem) return ['dob', ageProblem];
  if (!isPhone(toInternationalPhone(form.phone, country))) return ['phone', NO_PHONE];
  if (byPhone && !isPhone(toInternationalPhone(form.accountNumber, country))) {
    return ['accountNumber', NO_MOBILE_MONEY];
  }
  if (country !== 'NG') return undefined;
  if (!hasElevenDigits(form.idNumber)) return ['idNumber', 'Enter your 11-digit NIN as the ID number.'];
  return hasElevenDigits(form.bvn) ? undefined : ['bvn', 'Enter your 11-digit BVN.'];
};

const firstMistake = (form: YellowCardForm, country: string, ...order: Order): Mistakes<YellowCardPlace> => {
  const message = orderProblem(...order);
  if (message) return { order: message };
  const found = fieldProblem(form, country, isMobileMoney(order[0]!));
  return found ? { [found[0]]: found[1] } : {};
};

/** The first mistake that has to be mended before the order can be sent. */
export const validateYellowCard = (form: YellowCardForm, country: string, ...order: Order) =>
  Object.values(firstMistake(form, country, ...order))[0];

/**
 * The mistakes in the fields that are shown: for mobile money, the number of the paying phone is the only one.
 */
export const yellowCardMistakes = (
  form: YellowCardForm,
  country: string,
  ...order: Order
): Mistakes<YellowCardPlace> => {
  const [channel] = order;
  if (!channel || !isMobileMoney(channel)) return firstMistake(form, country, ...order);
  const found = firstMistake({ ...form, phone: form.accountNumber }, country, ...order);
  return found.phone ? { accountNumber: NO_MOBILE_MONEY } : found;
};

/** Turns YYYY-MM-DD into MM/DD/YYYY. */
export const toUsDate = (text: string): string => {
  const [year, month, day] = text.split('-');
  return year && month && day ? `${month}/${day}/${year}` : text;
};

const given = (fields: Record<string, string>) =>
  Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== ''));

/** The details about the payment and the person, in the form that the partner wants. */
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
