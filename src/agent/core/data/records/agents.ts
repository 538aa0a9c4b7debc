/*
 * Describes what agent mode exchanges with its back end about agent wallets: buying a name, paying
 * for it, spinning for one and giving a wallet away. Data that comes in has an interface paired
 * with a reader, which builds the record field by field from an untyped answer; requests that go
 * out have only an interface. A purchase runs from a quote to a checkout request, then to the
 * checkout's start and its state, with shapes for resuming it in between. When a field changes,
 * its interface and its reader have to change together.
 */
import * as read from '@/core/data/read';
import type { Amount } from './ledger';
import {
  conversionLegs,
  paymentInstructions,
  type ConversionLeg,
  type PaymentInstructions,
} from './payments';

/** An agent wallet, named "Agent-" and a name. */
export interface GenesisWallet {
  id: string;
  vanityName: string;
  status?: string;
  hederaAccountId?: string;
  address?: string;
  evmAddress?: string;
  type?: string;
  isPremium?: boolean;
  bountyAmountUsdc?: Amount;
  bountyTier?: string;
  payoutMethod?: string;
  claimedAt?: string;
}

/**
 * The two required readers match the two fields that are not optional in the interface; code that
 * uses a wallet relies on both being there.
 */
export const readGenesisWallet = read.record<GenesisWallet>({
  id: read.requiredText,
  vanityName: read.requiredText,
  status: read.text,
  hederaAccountId: read.text,
  address: read.text,
  evmAddress: read.text,
  type: read.text,
  isPremium: read.flag,
  bountyAmountUsdc: read.amount,
  bountyTier: read.text,
  payoutMethod: read.text,
  claimedAt: read.time,
});

/** An agent wallet that somebody gave to this user. */
export interface ClaimableAgentWallet {
  /**
   * Neither this nor `id` is filled from the other, and the same goes for the two account fields
   * below. A caller may find one, both or none of a pair.
   */
  walletId?: string;
  id?: string;
  vanityName?: string;
  hederaAccountId?: string;
  accountId?: string;
  address?: string;
}

export const readClaimable = read.record<ClaimableAgentWallet>({
  walletId: read.text,
  id: read.text,
  vanityName: read.text,
  hederaAccountId: read.text,
  accountId: read.text,
  address: read.text,
});

export interface AgentPurchase {
  /**
   * The one field a purchase is sure to have; the name, price and status can be absent and need a
   * fallback wherever they are shown.
   */
  checkoutId: string;
  vanityName?: string;
  type?: string;
  priceUsd?: Amount;
  createdAt?: string;
  status?: string;
}

export const readPurchase = read.record<AgentPurchase>({
  checkoutId: read.requiredText,
  vanityName: read.text,
  type: read.text,
  priceUsd: read.amount,
  createdAt: read.time,
  status: read.text,
});

export interface AgentNameCheck {
  /**
   * Undefined means that no answer was given, which differs from false; a plain negation would
   * treat the two alike.
   */
  available?: boolean;
  name?: string;
  heldForCheckout?: boolean;
  reason?: string;
  isTrademark?: boolean;
  matchedBrand?: string;
}

export const readNameCheck = read.record<AgentNameCheck>({
  available: read.flag,
  name: read.text,
  heldForCheckout: read.flag,
  reason: read.text,
  isTrademark: read.flag,
  matchedBrand: read.text,
});

/** A name that is ready to be bought; the server adds fields of its own. */
export interface PremiumAgentName {
  vanityName: string;
  [field: string]: unknown;
}

/**
 * Names only the field that buying depends on. Anything else on the record is typed unknown and
 * must be checked before use.
 */
export const readPremiumName = read.record<PremiumAgentName>({ vanityName: read.requiredText });

export interface AgentQuoteRequest {
  vanityName: string;
  fiatCurrency: string;
  country: string;
}

/** A way to pay in local currency. */
export interface CheckoutRail {
  paymentMethod?: string;
  paymentMethodLabel?: string;
  recommended?: boolean;
  externalQuoteId?: string;
  railCode?: string;
  totalUsd?: Amount;
  sourceAmount?: Amount;
  sourceCurrency?: string;
  harborFeeUsd?: Amount;
  platformFeeUsd?: Amount;
  /**
   * The bounds are bare amounts counted in `settlementTimeUnit`. That can be absent too, and then
   * they tell no duration.
   */
  settlementTimeMin?: Amount;
  settlementTimeMax?: Amount;
  settlementTimeUnit?: string;
}

interface BalanceOption {
  usdqBalance?: Amount;
  totalUsd?: Amount;
  sufficient?: boolean;
  available?: boolean;
}

interface UsdcOption {
  totalUsd?: Amount;
  feeUsd?: Amount;
}

export interface AgentQuote {
  vanityName?: string;
  priceUsd?: Amount;
  priceLocal?: Amount;
  currency?: string;
  partnerKey?: string;
  /**
   * The three ways to pay are separate and optional: from the balance, with USDC, and the
   * local-currency rails in `options`. A quote can lack any of them.
   */
  balanceOption?: BalanceOption;
  usdcOption?: UsdcOption;
  fiatUnavailableReason?: string;
  options?: CheckoutRail[];
}

/**
 * Nested objects get readers of their own, so a balance option or a rail is checked field by field
 * like the quote around it.
 */
export const readAgentQuote = read.record<AgentQuote>({
  vanityName: read.text,
  priceUsd: read.amount,
  priceLocal: read.amount,
  currency: read.text,
  partnerKey: read.text,
  balanceOption: read.part(
    read.record<BalanceOption>({
      usdqBalance: read.amount,
      totalUsd: read.amount,
      sufficient: read.flag,
      available: read.flag,
    }),
  ),
  usdcOption: read.part(read.record<UsdcOption>({ totalUsd: read.amount, feeUsd: read.amount })),
  fiatUnavailableReason: read.text,
  options: read.list(
    read.record<CheckoutRail>({
      paymentMethod: read.text,
      paymentMethodLabel: read.text,
      recommended: read.flag,
      externalQuoteId: read.text,
      railCode: read.text,
      totalUsd: read.amount,
      sourceAmount: read.amount,
      sourceCurrency: read.text,
      harborFeeUsd: read.amount,
      platformFeeUsd: read.amount,
      settlementTimeMin: read.amount,
      settlementTimeMax: read.amount,
      settlementTimeUnit: read.text,
    }),
  ),
});

export interface AgentCheckoutRequest {
  vanityName: string;
  /**
   * The literal values here and `'fiat'` in the next request share no member, so a union of the
   * two can be told apart by this field. The type allows `autoSwap` and `chain` with either
   * method; the caller picks what fits.
   */
  paymentMethod: 'balance' | 'usdc';
  autoSwap?: boolean;
  chain?: 'hedera' | 'polygon';
}

export interface FiatCheckoutRequest {
  vanityName: string;
  paymentMethod: 'fiat';
  partnerKey: string;
  externalQuoteId?: string;
  fiatCurrency: string;
  fiatAmount: Amount;
  country: string;
  railCode?: string;
  partnerMetadata?: Record<string, unknown>;
  linkedCardId?: string;
  linkedBankAccountId?: string;
}

/**
 * One shape serves the start of differing payments, so everything but the id is optional. Code
 * that asks for a transfer must first see that the address and amount are there.
 */
export interface AgentCheckoutStart {
  checkoutId: string;
  otpSentTo?: string;
  chain?: 'hedera' | 'polygon';
  usdcAmount?: Amount;
  depositAddress?: string;
  token?: { contractAddress?: string };
}

/**
 * The two chains accepted here must stay the same as in the interface and in the checkout request.
 */
export const readCheckoutStart = read.record<AgentCheckoutStart>({
  checkoutId: read.requiredText,
  otpSentTo: read.text,
  chain: read.oneOf('hedera', 'polygon'),
  usdcAmount: read.amount,
  depositAddress: read.text,
  token: read.part(read.record<{ contractAddress?: string }>({ contractAddress: read.text })),
});

export interface AgentBalancePlan {
  coverable?: boolean;
  needsSwap?: boolean;
  targetAmount?: Amount;
  usdqAvailable?: Amount;
  shortfall?: Amount;
  legs?: ConversionLeg[];
}

export const readBalancePlan = read.record<AgentBalancePlan>({
  coverable: read.flag,
  needsSwap: read.flag,
  targetAmount: read.amount,
  usdqAvailable: read.amount,
  shortfall: read.amount,
  legs: conversionLegs,
});

/** A token that the user lets a checkout convert, and how much of it in dollars. */
export interface SwapSelection {
  tokenId: string;
  usdqAmount: string;
}

export interface BalanceConfirmation {
  otp: string;
  /**
   * Can be true or left out, but not false: a confirmation without conversion omits the field.
   */
  autoSwap?: true;
  swapSelections?: SwapSelection[];
}

export interface AgentCheckoutState {
  status?: string;
  vanityName?: string;
  walletAddress?: string;
  error?: string;
  lastError?: string;
}

export const readCheckoutState = read.record<AgentCheckoutState>({
  status: read.text,
  vanityName: read.text,
  walletAddress: read.text,
  error: read.text,
  lastError: read.text,
});

interface PaymentStep {
  redirectUrl?: string;
  paymentInstructions?: PaymentInstructions;
}

interface PartnerOrder extends PaymentStep {
  /** The reference by which the partner knows the payment. */
  externalRef?: string;
}

/**
 * Shared by a resumable checkout and the partner's order within it, as both extend `PaymentStep`.
 * A field added to that interface belongs here too, and then reaches both readers.
 */
const paymentStep = { redirectUrl: read.text, paymentInstructions };

/** A name that is paid for with USDC from outside, confirmed by the hash of that transaction. */
export interface UsdcOrder {
  vanityName: string;
  /**
   * The whole answer is kept, so the deposit address and the amount it named stay with the order.
   */
  start: AgentCheckoutStart;
  /** The hash as typed so far. */
  txHash?: string;
  /** Whether a new order for the name was asked for, after this one had ended. USDC may have been sent for it. */
  isReplaced?: boolean;
}

/** A local-currency checkout that can be resumed. */
export interface PendingCheckout extends PaymentStep {
  checkoutId: string;
  currency: string;
  order?: PartnerOrder;
  amountLocal?: Amount;
  [field: string]: unknown;
}

/**
 * A redirect or instructions can stand on the checkout itself or on its `order`, and both places
 * are read. The partner's reference is read only inside the order.
 */
export const readPendingCheckout = read.record<PendingCheckout>({
  checkoutId: read.requiredText,
  currency: read.requiredText,
  order: read.part(read.record<PartnerOrder>({ ...paymentStep, externalRef: read.text })),
  amountLocal: read.amount,
  ...paymentStep,
});

export interface SpinCredits {
  credits: number;
  premiumSpinCredits: number;
  standardSpinCredits: number;
  nextSpin?: { name: string; tier: 'premium' | 'custom' };
}

/**
 * Anything but a number counts as none, even the text "3", so credits can be added and compared
 * without a check for undefined.
 */
const count = (value: unknown) => (typeof value === 'number' ? value : 0);

/**
 * A value that is no object, or a name that is absent or blank, gives no next spin. With a usable
 * name, a tier of "premium" is kept and any other value, or none, becomes "custom". The name
 * itself is returned untrimmed.
 */
const nextSpin = (value: unknown): SpinCredits['nextSpin'] => {
  const { name, tier } = read.isRow(value) ? value : {};
  if (typeof name !== 'string' || name.trim() === '') return undefined;
  return { name, tier: tier === 'premium' ? 'premium' : 'custom' };
};

/**
 * The total is taken as sent and not summed from the two kinds, so the three figures need not
 * agree.
 */
export const readCredits = read.record<SpinCredits>({
  credits: count,
  premiumSpinCredits: count,
  standardSpinCredits: count,
  nextSpin,
});

export interface SpinDraw {
  vanityName?: string;
  /**
   * Zero says that no reroll is left; undefined says only that the number is not known.
   */
  rerollsRemaining?: number;
  bountyAmountUsdc?: Amount;
  alreadyPending?: boolean;
}

export const readDraw = read.record<SpinDraw>({
  vanityName: read.text,
  rerollsRemaining: read.number,
  bountyAmountUsdc: read.amount,
  alreadyPending: read.flag,
});

export interface AgentWaveStatus {
  total: number;
  raffleClaimed?: number;
  raffleTotal?: number;
}

export const readWaveStatus = read.record<AgentWaveStatus>({
  // An absent total becomes 0, while the raffle figures stay undefined. Code that divides by the
  // total has to handle 0.
  total: (value) => read.number(value) ?? 0,
  raffleClaimed: read.number,
  raffleTotal: read.number,
});

export interface GiveAwayRequest {
  walletId: string;
  recipientEmail: string;
}
