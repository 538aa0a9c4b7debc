import * as read from '@/core/data/read';
import type { Amount } from './ledger';
import type { ConversionLeg, PaymentInstructions } from './payments';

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
  walletId?: string;
  id?: string;
  vanityName?: string;
  hederaAccountId?: string;
  accountId?: string;
  address?: string;
}

export interface AgentPurchase {
  checkoutId: string;
  vanityName?: string;
  type?: string;
  priceUsd?: Amount;
  createdAt?: string;
  status?: string;
}

export interface AgentNameCheck {
  available?: boolean;
  name?: string;
  heldForCheckout?: boolean;
  reason?: string;
  isTrademark?: boolean;
  matchedBrand?: string;
}

export type PremiumAgentName = Record<string, unknown>;

export interface AgentQuoteRequest {
  vanityName: string;
  fiatCurrency: string;
  country: string;
}

export interface AgentQuote {
  priceUsd?: Amount;
  priceLocal?: Amount;
  partnerKey?: string;
  balanceOption?: { usdqBalance?: Amount; totalUsd?: Amount; sufficient?: boolean; available?: boolean };
  usdcOption?: { totalUsd?: Amount; feeUsd?: Amount };
  fiatUnavailableReason?: string;
  options?: unknown[];
}

export interface AgentCheckoutRequest {
  vanityName: string;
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

export interface AgentCheckoutStart {
  checkoutId: string;
  otpSentTo?: string;
  chain?: string;
  usdcAmount?: Amount;
  depositAddress?: string;
  token?: { contractAddress?: string };
}

export interface AgentBalancePlan {
  coverable?: boolean;
  needsSwap?: boolean;
  targetAmount?: Amount;
  usdqAvailable?: Amount;
  shortfall?: Amount;
  legs?: ConversionLeg[];
}

/** A token that the user lets a checkout convert, and how much of it in dollars. */
export interface SwapSelection {
  tokenId: string;
  usdqAmount: string;
}

export interface BalanceConfirmation {
  otp: string;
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

/** A local-currency checkout that can be resumed. */
export interface PendingCheckout {
  checkoutId?: string;
  redirectUrl?: string;
  paymentInstructions?: PaymentInstructions;
  currency: string;
  order?: { redirectUrl?: string; paymentInstructions?: PaymentInstructions };
  amountLocal?: Amount;
  [field: string]: unknown;
}

export interface SpinCredits {
  credits: number;
  premiumSpinCredits: number;
  standardSpinCredits: number;
  nextSpin?: { name: string; tier: 'premium' | 'custom' };
}

export interface SpinDraw {
  vanityName?: string;
  rerollsRemaining?: number;
  bountyAmountUsdc?: Amount;
  alreadyPending?: boolean;
}

export interface AgentWaveStatus {
  total: number;
  raffleClaimed?: number;
  raffleTotal?: number;
}

export interface GiveAwayRequest {
  walletId: string;
  recipientEmail: string;
}
