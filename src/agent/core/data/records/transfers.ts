/*
 * Reads the server's answers for transfers and swaps, and types what is sent for them. A transfer
 * starts with a TransferRequest, whose preview brings the amounts and the wallets; an OtpChallenge
 * then gives the reference that goes back with the code in an OtpConfirmation, and a
 * TransferResult ends it. A swap has a quote and a result but no code among its types. Amounts
 * keep the loose Amount type, so convert them before any arithmetic.
 */
import { AGENTS_CHAIN_ID } from '@/core/config/appConfig';
import * as read from '@/core/data/read';
import type { Amount } from './ledger';

interface PreviewedAmounts {
  amount: Amount;
  platformFee?: Amount;
  totalDeduction?: Amount;
}

interface ExecutionPayload {
  walletId: string;
  tokenId: string;
  recipientAccountId: string;
  chainId: number;
  memo?: string;
}

/** The server's check of a transfer, and what it would carry out. */
export interface TransferPreview {
  /**
   * Does not vouch for the rest: transfer and executionPayload may be missing even when this is
   * true. That is why isComplete checks them separately.
   */
  isValid: boolean;
  errors?: string[];
  recipient?: { fullName?: string; username?: string; email?: string };
  transfer?: PreviewedAmounts;
  executionPayload?: ExecutionPayload;
}

export const readPreview = read.record<TransferPreview>({
  isValid: read.requiredFlag,
  errors: read.texts,
  recipient: read.part(
    read.record<NonNullable<TransferPreview['recipient']>>({
      fullName: read.text,
      username: read.text,
      email: read.text,
    }),
  ),
  transfer: read.part(
    read.record<PreviewedAmounts>({
      amount: read.requiredAmount,
      platformFee: read.amount,
      totalDeduction: read.amount,
    }),
  ),
  executionPayload: read.part(
    read.record<ExecutionPayload>({
      walletId: read.requiredText,
      tokenId: read.requiredText,
      recipientAccountId: read.requiredText,
      // A missing or unreadable chain counts as the agents' own. With ?? instead of ||, a 0 from
      // the server stays 0 and is not replaced.
      chainId: (value) => read.number(value) ?? AGENTS_CHAIN_ID,
      memo: read.text,
    }),
  ),
});

/** Whether a valid preview says all that its transfer needs: how much leaves which wallet for whom. */
export const isComplete = ({ transfer, executionPayload: to }: TransferPreview) =>
  Number(transfer?.amount) > 0 &&
  Number(transfer?.totalDeduction) > 0 &&
  transfer?.platformFee !== undefined &&
  Boolean(to?.walletId && to.tokenId && to.recipientAccountId);

/** The transfer that is confirmed with a code and then carried out. */
export interface TransferPayload {
  /**
   * The repository test expects executeTransfer to send these members with the confirmation laid
   * over them, so a stale otpCode in the payload loses to the fresh one.
   */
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

/** The server's answer to the request for an e-mailed code. */
export interface OtpChallenge {
  transactionRef: string;
  expiresInSeconds?: number;
  emailSentTo?: string;
}

export const readChallenge = read.record<OtpChallenge>({
  transactionRef: read.requiredText,
  expiresInSeconds: read.number,
  emailSentTo: read.text,
});

export interface OtpConfirmation {
  otpCode: string;
  transactionRef: string;
}

/**
 * Both members may be missing, so a result without a status says nothing about success.
 */
export interface TransferResult {
  /** The state of the transfer; "PROCESSING", in any letter case, means that it is still under way. */
  status?: string;
  transactionId?: string;
}

export const readTransferResult = read.record<TransferResult>({
  status: read.text,
  transactionId: read.text,
});

export interface SwapQuote {
  toAmount: Amount;
  priceImpact?: Amount;
}

export const readSwapQuote = read.record<SwapQuote>({
  toAmount: read.requiredAmount,
  priceImpact: read.amount,
});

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

export const readSwapResult = read.record<SwapResult>({
  status: read.text,
  fromAmount: read.amount,
  toAmount: read.amount,
  fee: read.amount,
  receiveTransactionId: read.text,
});

/**
 * Check kind before touching quote or message. The repository test expects a 400 to give "refused"
 * with the server's reasons, and a 500 to give "unavailable", which has no text to show.
 */
export type SwapQuoteResult =
  { kind: 'ok'; quote: SwapQuote } | { kind: 'refused'; message: string } | { kind: 'unavailable' };
