import * as read from '@/core/data/read';
import type { Amount, FeeConfig } from './ledger';
import type { OtpConfirmation } from './transfers';

/** How to pay an order; partners add plain fields of their own. */
export interface PaymentInstructions {
  interactiveUrl?: string;
  url?: string;
  amountToPay?: Amount;
  currency?: string;
  expiresAt?: string;
  accountNumber?: string;
  bankName?: string;
  accountName?: string;
  narrative?: string;
  transactionHashes?: string[];
  pixCopiaECola?: string;
  creditedUsdq?: Amount;
  [field: string]: unknown;
}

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
  paymentInstructions: read.part((row) => row as PaymentInstructions),
  createdAt: (value) => read.time(value) ?? '',
  updatedAt: read.time,
});

export interface SupportedCurrency {
  currency: string;
  countries: string[];
  partners: string[];
  min?: number;
  max?: number;
}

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

export interface OnrampQuoteOption {
  externalQuoteId?: string;
  destinationAmount?: Amount;
  exchangeRate?: Amount;
  netPayout?: Amount;
  fees?: { type?: string; percent?: Amount; amount?: Amount }[];
}

export interface OnrampQuote {
  externalQuoteId?: string;
  options: OnrampQuoteOption[];
}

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
  idempotencyKey: string;
  partnerMetadata?: Record<string, unknown>;
}

export interface OnrampKycStatus {
  state?: string;
}

export interface DepositProfile {
  firstName: string;
  lastName: string;
  email: string;
  /** YYYY-MM-DD. */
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
  bankDetails?: DepositBankDetails;
  agreementLink?: string;
}

export type UsdcChain = 'polygon' | 'stellar';

export interface UsdcDepositAddress {
  address: string;
  memo?: string;
  minAmount?: Amount;
  fee?: FeeConfig;
  token?: { contractAddress?: string; issuer?: string };
}

export interface UsdcDeposit {
  id: string;
  chain: UsdcChain;
  usdcAmount: Amount;
  depositAddress: string;
  expiresAt?: string;
  status?: string;
  token?: { contractAddress?: string; issuer?: string };
}

export interface DepositChannel {
  channelId?: string;
  channelType?: string;
  paymentMethod?: string;
  currency?: string;
  min?: number;
  max?: number;
  requiresNetwork: boolean;
  networks: unknown[];
}

export interface LinkedCard {
  uuid: string;
  last4_digits?: string;
  card_company?: string;
  pull_enabled?: boolean;
  enabled?: boolean;
  restricted?: boolean;
}

export interface LinkedBankAccount {
  id: string;
  name?: string;
  mask?: string;
  connection?: { institution_name?: string };
}

export interface OfframpAvailableBalance {
  usdqAvailable?: string;
  totalWithdrawableUsd?: string;
  holdings?: {
    symbol: string;
    tokenId: string;
    balance: string;
    realizableUsdq: string;
    isUsdq?: boolean;
  }[];
}

export interface OfframpCoverage {
  country: string;
  currencies: { currency: string; minAmount?: Amount; maxAmount?: Amount }[];
}

export interface ConversionLeg {
  fromTokenId: string;
  fromToken: string;
  fromAmount: Amount;
  toUsdq: Amount;
  swapFeePercent?: Amount;
}

export interface WithdrawalPlan {
  coverable?: boolean;
  shortfall?: Amount;
  legs?: ConversionLeg[];
}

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
  settlementTimeMin?: Amount;
  settlementTimeMax?: Amount;
  settlementTimeUnit?: string;
}

export interface OfframpQuote {
  options?: OfframpQuoteOption[];
  oneTimeFee?: { amount?: Amount };
}

/** A JSON Schema of the fields that a payout asks for. */
export type OfframpRequirements = Record<string, unknown>;

export interface PayoutRecipient {
  id: string;
  label?: string;
  beneficiaryName?: string;
  maskedAccount?: string;
  lastUsedAt?: string;
}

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

export interface OfframpOrder {
  externalRef?: string;
  referenceCode?: string;
}
