/*
 * Simulates a partner that takes deposits in local currency, driven by one table of channels per
 * country. `refusal` checks a request and returns the reason against it, or undefined; `accept`
 * then returns the fields that the order takes on. Both find the channel again from the country
 * and channel id in `partnerMetadata`, and `accept` asserts that it exists, so `refusal` has to
 * pass first. Which people already have an account of their own is remembered in memory, for as
 * long as the process runs.
 */
import type { DepositChannel, OnrampOrderRequest, PaymentOrder } from '@/agent/core/data/records/payments';

/**
 * How a channel is paid: to an account that it names, with an approval on one's phone, on a page, with a code
 * that a banking app reads, or to an account that is opened on the first deposit.
 */
type Way = 'account' | 'prompt' | 'page' | 'code' | 'ownAccount';

interface Channel extends DepositChannel {
  channelId: string;
  currency: string;
  way: Way;
}

const QUARTER_HOUR_MS = 15 * 60_000;

/**
 * `fields` is spread last, so it overrides the defaults: `providers` turns `requiresNetwork` on
 * and fills `networks`. An undefined limit leaves that side open.
 */
const channel = (
  channelId: string,
  currency: string,
  way: Way,
  [min, max]: [number | undefined, number | undefined],
  fields: Partial<DepositChannel> = {},
): Channel => ({
  channelId,
  currency,
  way,
  min,
  max,
  channelType: way === 'prompt' ? 'momo' : 'bank',
  requiresNetwork: false,
  networks: [],
  ...fields,
});

/**
 * Derives each network's id from its name, so 'Airtel Money' becomes 'airtel-money'. `refusal`
 * compares `source.networkId` with these ids, so renaming a provider changes what requests must
 * send.
 */
const providers = (...names: string[]): Partial<DepositChannel> => ({
  requiresNetwork: true,
  networks: names.map((name) => ({ networkId: name.toLowerCase().replace(/\W/g, '-'), name })),
});

const CHANNELS: Record<string, Channel[] | undefined> = {
  KE: [
    channel('ke-bank', 'KES', 'account', [500, 150_000]),
    channel('ke-bank-2', 'KES', 'account', [undefined, 300_000]),
    channel('ke-momo', 'KES', 'prompt', [100, 250_000], providers('M-Pesa', 'Airtel Money')),
  ],
  NG: [channel('ng-bank', 'NGN', 'account', [2000, 5_000_000])],
  GH: [
    channel('gh-momo', 'GHS', 'prompt', [50, 40_000], providers('MTN', 'Telecel', 'AT Money')),
    channel('gh-bank', 'GHS', 'page', [50, 40_000]),
  ],
  ZA: [channel('za-eft', 'ZAR', 'page', [100, 50_000], { paymentMethod: 'Instant EFT' })],
  UG: [
    channel('ug-bank', 'UGX', 'ownAccount', [10_000, 5_000_000]),
    channel('ug-momo', 'UGX', 'prompt', [1000, 4_000_000], providers('MTN', 'Airtel Money')),
  ],
  BR: [channel('br-pix', 'BRL', 'code', [10, 20_000], { paymentMethod: 'Pix' })],
};

/**
 * Leaves out `way`, which just steers the code here; a country without channels gives an empty
 * list.
 */
export const channelsOf = (country: string) =>
  CHANNELS[country]?.map(({ way: _way, ...offered }) => offered) ?? [];

/** The fields that an order has in common with a checkout that is paid the same way. */
export type YellowCardRequest = Pick<
  OnrampOrderRequest,
  'userId' | 'fiatAmount' | 'fiatCurrency' | 'partnerMetadata'
>;

interface Details {
  kyc?: Record<string, string | undefined>;
  source?: { accountType?: string; accountNumber?: string; networkId?: string };
  yellowcard?: { channelId?: string; country?: string; redirectUrl?: string };
}

/**
 * The cast checks nothing at run time, so each field is optional and its readers supply defaults.
 */
const detailsOf = ({ partnerMetadata }: YellowCardRequest) => (partnerMetadata ?? {}) as Details;

const channelOf = (request: YellowCardRequest) => {
  const { country = '', channelId } = detailsOf(request).yellowcard ?? {};
  return CHANNELS[country]?.find((each) => each.channelId === channelId);
};

const NEEDED = ['name', 'country', 'address', 'city', 'email', 'idNumber', 'idType'];
const PHONE = /^\+\d{7,15}$/;

const refusal = (request: YellowCardRequest): string | undefined => {
  const { kyc = {}, source = {} } = detailsOf(request);
  const asked = channelOf(request);
  if (!asked) return 'YellowCard does not know this channel';
  // The amount has to fit any channel of the country that is paid the same way, not just the one
  // asked for: 200,000 KES on 'ke-bank' passes, because 'ke-bank-2' goes up to 300,000. An amount
  // that is not a number fails both comparisons and is refused.
  const limits = CHANNELS[detailsOf(request).yellowcard!.country!]!.filter(({ way }) => way === asked.way);
  const amount = Number(request.fiatAmount);
  if (request.fiatCurrency !== asked.currency) return 'YellowCard channel takes another currency';
  if (!limits.some(({ min = 0, max = Infinity }) => amount >= min && amount <= max)) {
    return 'The amount is beyond the limits of YellowCard';
  }
  // Names the first gap in the order of `NEEDED`; an empty string counts as missing.
  const missing = NEEDED.find((name) => !kyc[name]);
  if (missing) return `kyc.${missing} is missing`;
  if (!PHONE.test(kyc.phone ?? '')) return 'kyc.phone is no phone number';
  if (!/^\d\d\/\d\d\/\d{4}$/.test(kyc.dob ?? '')) return 'kyc.dob is no date';
  if (kyc.country === 'NG' && !(kyc.additionalIdType === 'BVN' && kyc.additionalIdNumber)) {
    return 'kyc.additionalIdNumber is missing';
  }
  if (!source.accountNumber) return 'source.accountNumber is missing';
  // For a prompt, the account number is the phone on which the payment is approved, so it must
  // have the international form.
  if (asked.way === 'prompt' && !PHONE.test(source.accountNumber)) return 'source.accountNumber is no phone';
  if (asked.requiresNetwork && !asked.networks.some(({ networkId }) => networkId === source.networkId)) {
    return 'source.networkId is unknown';
  }
  return undefined;
};

/** The ids of people who have an account of their own to pay to. */
const accountHolders = new Set<string>();

const accept = (request: YellowCardRequest, order: PaymentOrder, page: string): Partial<PaymentOrder> => {
  const asked = channelOf(request)!;
  const sum = {
    amountToPay: String(request.fiatAmount),
    currency: asked.currency,
    expiresAt: new Date(Date.now() + QUARTER_HOUR_MS).toISOString(),
  };
  const account = {
    ...sum,
    bankName: 'Harbour Bank',
    accountName: 'QuimbelSarnix Collections',
    accountNumber: '0112358132',
    reference: order.referenceCode,
  };
  switch (asked.way) {
    case 'account':
      return { paymentInstructions: account };
    case 'prompt':
      return { paymentInstructions: { ...sum, reference: order.referenceCode } };
    case 'page':
      return { redirectUrl: page };
    case 'code':
      return { paymentInstructions: { ...sum, pixCopiaECola: `00020126580014br.gov.bcb.pix${order.id}` } };
    // A person's first order gets no instructions, only the state of an account being opened. The
    // id is stored after the check, so the next order of the same person gets the account details
    // at once.
    case 'ownAccount': {
      if (accountHolders.has(request.userId)) return { paymentInstructions: account };
      accountHolders.add(request.userId);
      return { status: 'awaiting_user', substatus: 'account_provisioning' };
    }
  }
};

/** The partner that takes local currency by bank and by mobile money. */
export const yellowCard = { refusal, accept };
