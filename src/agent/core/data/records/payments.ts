/*
 * Turns what the server says about payments in and out into typed records, and gives the shapes of
 * the requests that go the other way. A reader is a table that names, for a member, the function
 * that takes its raw value; nested readers handle lists and inner records. The tables are built
 * while the module loads, so a shared piece such as limit, memo or usdcToken has to stand above
 * the readers that use it. Request types have no reader, as nothing comes back in their shape.
 */
import * as read from '@/core/data/read';
import { fee, type Amount, type FeeConfig } from './ledger';
import type { OtpConfirmation } from './transfers';

/** How to pay an order; partners add plain fields of their own. */
export interface PaymentInstructions {
  interactiveUrl?: string;
  url?: string;
  amountToPay?: Amount;
  currency?: string;
  expiresAt?: string;
  /**
   * Kept as text, as a number would lose leading zeros: "0012" would become 12.
   */
  accountNumber?: string;
  bankName?: string;
  accountName?: string;
  narrative?: string;
  transactionHashes?: string[];
  pixCopiaECola?: string;
  receivedUsdc?: Amount;
  creditedUsdq?: Amount;
  /**
   * Partner fields outside the list reach the caller as they came, so narrow their type before
   * use. The repository test expects an iban of 1 to stay a number, while accountNumber 2, which
   * has a reader, becomes "2".
   */
  [field: string]: unknown;
}

/**
 * Both the list of readers and the type must be extended for a new known field. Without a reader,
 * the field would still pass the type check through the index signature, but its value would not
 * be brought into the declared type.
 */
export const paymentInstructions = read.part(
  read.record<PaymentInstructions>({
    interactiveUrl: read.text,
    url: read.text,
    amountToPay: read.amount,
    currency: read.text,
    expiresAt: read.time,
    accountNumber: read.text,
    bankName: read.text,
    accountName: read.text,
    narrative: read.text,
    transactionHashes: read.texts,
    pixCopiaECola: read.text,
    receivedUsdc: read.amount,
    creditedUsdq: read.amount,
  }),
);

/** An order at a partner that brings money in or out. */
export interface PaymentOrder {
  id: string;
  direction: 'on_ramp' | 'off_ramp';
  status: string;
  substatus?: string;
  partnerKey?: string;
  referenceCode?: string;
  transactionHash?: string;
  cryptoToken?: string;
  cryptoAmount?: Amount;
  cryptoChain?: string;
  fiatAmount?: Amount;
  fiatCurrency?: string;
  redirectUrl?: string;
  paymentInstructions?: PaymentInstructions;
  createdAt: string;
  updatedAt?: string;
}

export const readOrder = read.record<PaymentOrder>({
  id: read.requiredText,
  // The comparison is exact: a missing direction, or one in other letters such as "ON_RAMP", is
  // read as "off_ramp".
  direction: (value) => (value === 'on_ramp' ? 'on_ramp' : 'off_ramp'),
  status: read.requiredText,
  substatus: read.text,
  partnerKey: read.text,
  referenceCode: read.text,
  transactionHash: read.text,
  cryptoToken: read.text,
  cryptoAmount: read.amount,
  cryptoChain: read.text,
  fiatAmount: read.amount,
  fiatCurrency: read.text,
  redirectUrl: read.text,
  paymentInstructions,
  // The type promises a string, so a time that is missing or cannot be read becomes "". Test for
  // that before formatting, as new Date('') is an invalid date.
  createdAt: (value) => read.time(value) ?? '',
  updatedAt: read.time,
});

/** Reads a limit; a 0 means that there is none. */
const limit = (value: unknown) => read.number(value) || undefined;

export interface SupportedCurrency {
  currency: string;
  countries: string[];
  partners: string[];
  /**
   * Undefined stands for "no limit" here, because limit turns 0 into it: "500" gives 500, while 0
   * and a missing value both give undefined. Compare with it after checking that it is there.
   */
  min?: number;
  max?: number;
}

export const readCurrency = read.record<SupportedCurrency>({
  currency: read.requiredText,
  countries: read.texts,
  partners: read.texts,
  min: limit,
  max: limit,
});

/**
 * The literal types tie the request to one token and one chain. Offering another one starts with
 * widening them here and in OnrampOrderRequest, which repeats them.
 */
export interface OnrampQuoteRequest {
  direction: 'on_ramp';
  fiatCurrency: string;
  sourceAmount: Amount;
  cryptoToken: 'USDC';
  cryptoChain: 'hedera';
  partnerKey?: string;
  userId?: string;
  fiatAmount?: Amount;
  preferredPartner?: string;
}

interface OnrampFee {
  type?: string;
  percent?: Amount;
  amount?: Amount;
}

export interface OnrampQuoteOption {
  externalQuoteId?: string;
  destinationAmount?: Amount;
  exchangeRate?: Amount;
  netPayout?: Amount;
  fees?: OnrampFee[];
}

export interface OnrampQuote {
  externalQuoteId?: string;
  options: OnrampQuoteOption[];
}

/**
 * The quote and its options may each carry an id. They are read separately and neither fills in
 * for the other, so code that orders an option has to choose which of the two it sends.
 */
export const readOnrampQuote = read.record<OnrampQuote>({
  externalQuoteId: read.text,
  options: read.list(
    read.record<OnrampQuoteOption>({
      externalQuoteId: read.text,
      destinationAmount: read.amount,
      exchangeRate: read.amount,
      netPayout: read.amount,
      fees: read.list(read.record<OnrampFee>({ type: read.text, percent: read.amount, amount: read.amount })),
    }),
  ),
});

export interface OnrampOrderRequest {
  userId: string;
  partnerKey: string;
  externalQuoteId?: string;
  destinationWalletAddress: string;
  fiatCurrency: string;
  fiatAmount: Amount;
  cryptoToken: 'USDC';
  cryptoAmount?: Amount;
  cryptoChain: 'hedera';
  /**
   * The repository test expects this value in the Idempotency-Key header. A retry of the same
   * order needs the same key, or it counts as a new order; a different order needs a key of its
   * own.
   */
  idempotencyKey: string;
  partnerMetadata?: Record<string, unknown>;
}

export interface OnrampKycStatus {
  state?: string;
}

export const readKycStatus = read.record<OnrampKycStatus>({ state: read.text });

export interface DepositProfile {
  firstName: string;
  lastName: string;
  email: string;
  /** The date as YYYY-MM-DD. */
  birthDate: string;
  idDocNumber: string;
  street: string;
  city: string;
  stateProvince: string;
  postalCode: string;
  country: string;
}

export interface DepositOnboarding {
  agreementLink?: string;
  kycLink?: string;
  hasSignedAgreement: boolean;
  status?: string;
}

/**
 * The flag is required, so it is there even if the server says nothing of it: the repository test
 * expects an empty answer to give hasSignedAgreement false. The links and the status may be
 * missing, which leaves the caller to decide which step comes next.
 */
export const readOnboarding = read.record<DepositOnboarding>({
  agreementLink: read.text,
  kycLink: read.text,
  hasSignedAgreement: read.requiredFlag,
  status: read.text,
});

export interface DepositBankDetails {
  bankName?: string;
  accountName?: string;
  accountNumber?: string;
  routingNumber?: string;
  bankAddress?: string;
  reference?: string;
}

export interface DepositAccountStatus {
  status?: string;
  /**
   * Missing as long as the server sends none. The repository test reads a status of "failed" with
   * bankDetails null as the status alone, so look at the status before waiting for details.
   */
  bankDetails?: DepositBankDetails;
  agreementLink?: string;
}

export const readDepositAccount = read.record<DepositAccountStatus>({
  status: read.text,
  bankDetails: read.part(
    read.record<DepositBankDetails>({
      bankName: read.text,
      accountName: read.text,
      accountNumber: read.text,
      routingNumber: read.text,
      bankAddress: read.text,
      reference: read.text,
    }),
  ),
  agreementLink: read.text,
});

/**
 * Hedera is not among these. A deposit whose chain is neither of the two has no chain after
 * reading, and code that picks between contractAddress and issuer needs a branch for that.
 */
export type UsdcChain = 'polygon' | 'stellar';

interface UsdcToken {
  /** The token's contract on Polygon. */
  contractAddress?: string;
  /** The token's issuer on Stellar. */
  issuer?: string;
}

const usdcToken = read.part(read.record<UsdcToken>({ contractAddress: read.text, issuer: read.text }));

export interface UsdcDepositAddress {
  address: string;
  memo?: string;
  minAmount?: Amount;
  fee?: FeeConfig;
  token?: UsdcToken;
}

/**
 * Reads a memo that a wallet can send along unchanged. With any other memo, nobody could tell whose the money
 * is.
 */
const memo = (value: unknown): string | undefined => {
  // JSON numbers above 9007199254740991 may have been rounded when they were parsed, so such a
  // memo is dropped instead of being passed on changed. 12345 gives "12345", and 0 gives "0",
  // because this line returns before the test for emptiness below.
  if (Number.isSafeInteger(value)) return String(value);
  // Digits that come as text stay whole whatever their length. " 42 " gives "42"; blank text gives
  // undefined, as do fractions and unsafe integers, which fall through from the line above.
  return typeof value === 'string' ? value.trim() || undefined : undefined;
};

export const readUsdcAddress = read.record<UsdcDepositAddress>({
  address: read.requiredText,
  memo,
  minAmount: read.amount,
  fee,
  token: usdcToken,
});

export interface UsdcDeposit {
  id: string;
  chain?: UsdcChain;
  usdcAmount: Amount;
  depositAddress: string;
  expiresAt?: string;
  status?: string;
  token?: UsdcToken;
}

/**
 * The amount and the address are required here, whereas UsdcConfirmation may leave the amount out.
 * Code that applies a confirmation has to keep the old amount in that case.
 */
export const readUsdcDeposit = read.record<UsdcDeposit>({
  id: read.requiredText,
  chain: read.oneOf('polygon', 'stellar'),
  usdcAmount: read.requiredAmount,
  depositAddress: read.requiredText,
  expiresAt: read.time,
  status: read.text,
  token: usdcToken,
});

/** The members of a deposit that its confirmation changes; all but the status may be left out. */
export interface UsdcConfirmation {
  status: string;
  usdcAmount?: Amount;
  expiresAt?: string;
}

export const readUsdcConfirmation = read.record<UsdcConfirmation>({
  status: read.requiredText,
  usdcAmount: read.amount,
  expiresAt: read.time,
});

/** A provider of mobile money, or a bank. */
interface ChannelNetwork {
  networkId: string;
  name?: string;
}

export interface DepositChannel {
  channelId?: string;
  channelType?: string;
  paymentMethod?: string;
  currency?: string;
  min?: number;
  max?: number;
  requiresNetwork: boolean;
  networks: ChannelNetwork[];
}

/**
 * A channel that says nothing of networks is read as needing none, with an empty list: the
 * repository test expects requiresNetwork false and networks []. Its limits follow the same rule
 * as those of a currency, where 0 means none.
 */
export const readChannel = read.record<DepositChannel>({
  channelId: read.text,
  channelType: read.text,
  paymentMethod: read.text,
  currency: read.text,
  min: limit,
  max: limit,
  requiresNetwork: read.requiredFlag,
  networks: read.list(read.record<ChannelNetwork>({ networkId: read.requiredText, name: read.text })),
});

/**
 * The three flags have a third state, missing. A test such as !card.enabled treats "not said" like
 * "no", so compare with false where the difference matters.
 */
export interface LinkedCard {
  uuid: string;
  last4_digits?: string;
  card_company?: string;
  pull_enabled?: boolean;
  enabled?: boolean;
  restricted?: boolean;
}

export const readCard = read.record<LinkedCard>({
  uuid: read.requiredText,
  last4_digits: read.text,
  card_company: read.text,
  pull_enabled: read.flag,
  enabled: read.flag,
  restricted: read.flag,
});

export interface LinkedBankAccount {
  id: string;
  name?: string;
  mask?: string;
  /**
   * Two levels may be missing, the connection and the name within it. The reader takes NonNullable
   * of this type because a record is built for the object itself, while read.part covers its
   * absence.
   */
  connection?: { institution_name?: string };
}

export const readBankAccount = read.record<LinkedBankAccount>({
  id: read.requiredText,
  name: read.text,
  mask: read.text,
  connection: read.part(
    read.record<NonNullable<LinkedBankAccount['connection']>>({ institution_name: read.text }),
  ),
});

/**
 * The members that a choice of holding rests on are read as required; isUsdq may be missing, which
 * differs from false.
 */
interface WithdrawableHolding {
  symbol: string;
  tokenId: string;
  balance: Amount;
  realizableUsdq: Amount;
  isUsdq?: boolean;
}

export interface OfframpAvailableBalance {
  usdqAvailable?: Amount;
  totalWithdrawableUsd?: Amount;
  holdings?: WithdrawableHolding[];
}

export const readAvailableBalance = read.record<OfframpAvailableBalance>({
  usdqAvailable: read.amount,
  totalWithdrawableUsd: read.amount,
  holdings: read.list(
    read.record<WithdrawableHolding>({
      symbol: read.requiredText,
      tokenId: read.requiredText,
      balance: read.requiredAmount,
      realizableUsdq: read.requiredAmount,
      isUsdq: read.flag,
    }),
  ),
});

interface CoveredCurrency {
  currency: string;
  /**
   * These limits do not go through limit, unlike those of SupportedCurrency and DepositChannel, so
   * a 0 is not turned into "no limit" here.
   */
  minAmount?: Amount;
  maxAmount?: Amount;
}

export interface OfframpCoverage {
  country: string;
  currencies: CoveredCurrency[];
}

export const readCoverage = read.record<OfframpCoverage>({
  country: read.requiredText,
  currencies: read.list(
    read.record<CoveredCurrency>({
      currency: read.requiredText,
      minAmount: read.amount,
      maxAmount: read.amount,
    }),
  ),
});

export interface ConversionLeg {
  fromTokenId: string;
  fromToken: string;
  fromAmount: Amount;
  toUsdq: Amount;
  swapFeePercent?: Amount;
}

export const conversionLegs = read.list(
  read.record<ConversionLeg>({
    fromTokenId: read.requiredText,
    fromToken: read.requiredText,
    fromAmount: read.requiredAmount,
    toUsdq: read.requiredAmount,
    swapFeePercent: read.amount,
  }),
);

export interface WithdrawalPlan {
  coverable?: boolean;
  shortfall?: Amount;
  legs?: ConversionLeg[];
}

export const readWithdrawalPlan = read.record<WithdrawalPlan>({
  coverable: read.flag,
  shortfall: read.amount,
  legs: conversionLegs,
});

/**
 * The chain is "polygon" here but "hedera" in OfframpOrderRequest. An order can therefore not be
 * made by spreading a quote request; the chain has to be set anew.
 */
export interface OfframpQuoteRequest {
  direction: 'off_ramp';
  fiatCurrency: string;
  cryptoToken: 'USDC';
  cryptoChain: 'polygon';
  sourceAmount: Amount;
  sourceCountry: 'US';
  destinationCountry: string;
  preferredPartner: 'owlpay';
}

export interface OfframpQuoteOption {
  paymentMethod?: string;
  paymentMethodLabel?: string;
  externalQuoteId?: string;
  netPayout?: Amount;
  withdrawFee?: Amount;
  exchangeRate?: Amount;
  destinationAmount?: Amount;
  /**
   * A bare amount that means nothing without settlementTimeUnit. All three may be missing
   * independently, so show a time once the unit is known too.
   */
  settlementTimeMin?: Amount;
  settlementTimeMax?: Amount;
  settlementTimeUnit?: string;
}

export interface OfframpQuote {
  options?: OfframpQuoteOption[];
  /**
   * Belongs to the quote as a whole and not to one of its options. Its amount may be missing even
   * where the fee itself is there.
   */
  oneTimeFee?: { amount?: Amount };
}

export const readOfframpQuote = read.record<OfframpQuote>({
  options: read.list(
    read.record<OfframpQuoteOption>({
      paymentMethod: read.text,
      paymentMethodLabel: read.text,
      externalQuoteId: read.text,
      netPayout: read.amount,
      withdrawFee: read.amount,
      exchangeRate: read.amount,
      destinationAmount: read.amount,
      settlementTimeMin: read.amount,
      settlementTimeMax: read.amount,
      settlementTimeUnit: read.text,
    }),
  ),
  oneTimeFee: read.part(read.record<{ amount?: Amount }>({ amount: read.amount })),
});

/** A JSON Schema of the fields that a payout asks for. */
export type OfframpRequirements = Record<string, unknown>;

export interface PayoutRecipient {
  id: string;
  label?: string;
  beneficiaryName?: string;
  maskedAccount?: string;
  /**
   * The repository test expects the recipients with the latest use first, and one that was never
   * used at the end: 2 January, 1 January, then the one without a date.
   */
  lastUsedAt?: string;
}

export const readRecipient = read.record<PayoutRecipient>({
  id: read.requiredText,
  label: read.text,
  beneficiaryName: read.text,
  maskedAccount: read.text,
  lastUsedAt: read.time,
});

export interface RecipientFilter {
  country: string;
  currency: string;
  method: string;
}

export interface OfframpOtpRequest {
  cryptoAmount: Amount;
  destinationAccountRef: string;
  sourceWalletAddress: string;
  recipientId?: string;
}

/**
 * The code and its reference come from OtpConfirmation, so a code must be requested first: the
 * transactionRef to send is the one that the challenge brought.
 */
export interface OfframpOrderRequest extends OtpConfirmation {
  userId: string;
  partnerKey: 'owlpay';
  externalQuoteId?: string;
  paymentMethod?: string;
  fiatCurrency: string;
  fiatAmount: Amount;
  cryptoToken: 'USDC';
  cryptoAmount: Amount;
  cryptoChain: 'hedera';
  sourceWalletAddress: string;
  destinationAccountRef: string;
  autoSwap?: boolean;
  sourceTokenId?: string;
  saveRecipient?: boolean;
  recipientLabel?: string;
  recipientId?: string;
  partnerMetadata?: Record<string, unknown>;
  idempotencyKey: string;
}

/**
 * Either reference may be missing. The repository test lists createOfframpOrder among the calls
 * that resolve even when a page comes as the answer, so a caller must cope with an order that has
 * neither.
 */
export interface OfframpOrder {
  externalRef?: string;
  referenceCode?: string;
}

export const readOfframpOrder = read.record<OfframpOrder>({
  externalRef: read.text,
  referenceCode: read.text,
});
