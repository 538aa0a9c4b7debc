import type { Amount } from './ledger';

/** The server's check of a transfer, and what it would carry out. */
export interface TransferPreview {
  isValid: boolean;
  errors?: string[];
  recipient?: { fullName?: string; username?: string; email?: string };
  transfer?: { amount: Amount; platformFee: Amount; totalDeduction: Amount };
  executionPayload?: {
    walletId: string;
    tokenId: string;
    recipientAccountId: string;
    chainId: number;
    memo?: string;
  };
}

/** The transfer that is confirmed with a code and then carried out. */
export interface TransferPayload {
  walletId: string;
  tokenId: string;
  recipientAccountId: string;
  amount: Amount;
  chainId: number;
  memo: string;
  fee: Amount;
  userExtId: string;
  tokenSymbol?: string;
  recipientName?: string;
}

export interface TransferRequest {
  recipient: string;
  amount: Amount;
  tokenId: string;
}

export interface WalletTransferRequest {
  sourceWalletId: string;
  destinationWalletId: string;
  amount: Amount;
  tokenId: string;
}

/** An e-mailed code that was asked for. */
export interface OtpChallenge {
  transactionRef: string;
  expiresInSeconds?: number;
  emailSentTo?: string;
}

export interface OtpConfirmation {
  otpCode: string;
  transactionRef: string;
}

export interface TransferResult {
  /** "PROCESSING", in any letter case, is still under way. */
  status?: string;
  transactionId?: string;
}

export interface SwapQuote {
  toAmount: Amount;
  priceImpact?: Amount;
}

export interface SwapRequest {
  userExtId: string;
  fromToken: string;
  toToken: string;
  fromAmount: string;
  chainId: number;
  memo: string;
}

export interface SwapResult {
  status?: string;
  fromAmount?: Amount;
  toAmount?: Amount;
  fee?: Amount;
  receiveTransactionId?: string;
}

export type SwapQuoteResult =
  { kind: 'ok'; quote: SwapQuote } | { kind: 'refused'; message: string } | { kind: 'unavailable' };
