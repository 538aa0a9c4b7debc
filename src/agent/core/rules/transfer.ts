import { Big } from 'big.js';
import { failureBody } from '@/core/errors/errorPipeline';
import { messageOf, statusOf } from '@/core/errors/failureFacts';
import type { AgentTransaction } from '../data/records/history';
import type { AgentAsset, FeeConfig } from '../data/records/ledger';
import type { TransferPayload, TransferPreview } from '../data/records/transfers';
import { exact, toAmount } from './numbers';

/** A holding below this is not offered for a transfer. */
export const DUST_BALANCE = 0.0005;

const DEFAULT_RATE = 0.003;

export const feeRate = (fee: FeeConfig | undefined) => fee?.rate ?? DEFAULT_RATE;
export const flatFee = (fee: FeeConfig | undefined) => (fee?.unit === 'flat' ? fee.value : undefined);

/** The fee of a send; it comes on top of the amount. */
export const transferFee = (amount: number, fee?: FeeConfig): number =>
  amount > 0 ? (flatFee(fee) ?? exact(amount).times(feeRate(fee)).toNumber()) : 0;

export const feeInclusiveTotal = (amount: number, fee?: FeeConfig): number =>
  exact(amount).plus(transferFee(amount, fee)).toNumber();

/** The largest amount that fits in a balance together with its fee. */
export const maxSendable = (balance: number, fee?: FeeConfig): number => {
  const flat = flatFee(fee);
  const most =
    flat === undefined ? exact(balance).div(exact(feeRate(fee)).plus(1)) : exact(balance).minus(flat);
  return Math.max(0, most.round(6, Big.roundDown).toNumber());
};

export const spendableBalance = ({ availableBalance, balance }: AgentAsset): number =>
  toAmount(availableBalance ?? balance);

/** Why the server will not carry a transfer out; nothing when it will. */
export const previewRefusal = ({ isValid, errors }: TransferPreview): string | undefined =>
  isValid ? undefined : errors?.[0] || 'Invalid transfer request';

export const buildTransferPayload = (
  { executionPayload, transfer }: TransferPreview,
  note: string,
  userExtId: string,
  tokenSymbol: string,
): TransferPayload | undefined =>
  executionPayload && {
    walletId: executionPayload.walletId,
    tokenId: executionPayload.tokenId,
    recipientAccountId: executionPayload.recipientAccountId,
    amount: transfer?.amount ?? 0,
    chainId: executionPayload.chainId,
    memo: `Internal Transfer - ${note.trim() || (executionPayload.memo ?? '')}`,
    fee: transfer?.platformFee ?? 0,
    userExtId,
    tokenSymbol,
  };

/** The smallest unit of the ledger. */
const UNIT = 0.000001;

/** Whether a row of the history can be what a transfer has moved; its amount is told with or without the fee. */
export const isMovementOf = (
  { tokenId, recipientAccountId, amount, fee }: TransferPayload,
  row: AgentTransaction,
): boolean => {
  const moved = exact(row.amount).abs();
  return (
    row.direction !== 'incoming' &&
    row.tokenId === tokenId &&
    row.toAccountId === recipientAccountId &&
    [exact(amount), exact(amount).plus(exact(fee))].some((sum) => moved.minus(sum).abs().lte(UNIT))
  );
};

const MAY_HAVE_MOVED = 'Your transfer may have gone through, so check Activity before sending again.';

const REFUSALS: [sign: string, message: string, canRetry: boolean][] = [
  ['expired', 'Verification code has expired. Please request a new code.', true],
  ['locked', 'Account temporarily locked due to too many failed attempts. Please try again later.', false],
  ['already been used', 'This code has already been used.', true],
  ['tampered', 'Transfer details have changed. Please start over.', false],
];

const verdictOf = (failure: unknown): { message: string; canRetry: boolean } => {
  const [status, message] = [statusOf(failure), messageOf(failure)];
  const remaining = failureBody(failure)?.remainingAttempts;
  const attempts = typeof remaining === 'number' ? ` ${remaining} attempts remaining.` : '';
  // Only a 403 with words is a verdict on the code; anything else comes from a gateway or another fault.
  if (status !== 403 || !(message || attempts)) {
    return {
      message:
        message ||
        (status === 200
          ? "This transfer didn't go through. Nothing was sent."
          : 'Transfer verification failed'),
      // A 200 that says no has used up the code.
      canRetry: status !== 200,
    };
  }
  const refusal = REFUSALS.find(([sign]) => message.toLowerCase().includes(sign));
  if (refusal) return { message: refusal[1], canRetry: refusal[2] };
  return { message: `Invalid verification code.${attempts}`, canRetry: true };
};

/**
 * Why a confirmation was refused, and whether another code can still help. `mayHaveGone` tells whether this try of it, or
 * one before, may have moved the money.
 */
export const otpFailure = (failure: unknown, mayHaveGone: boolean) => {
  const { message, canRetry } = verdictOf(failure);
  return { message: mayHaveGone ? `${message.replace(/\.?$/, '.')} ${MAY_HAVE_MOVED}` : message, canRetry };
};

const NOT_ABOUT_THE_TRANSFER = [401, 403, 408, 429];

/** Whether the server has refused the transfer itself, and not its code. */
export const isOutdated = (failure: unknown): boolean => {
  const status = statusOf(failure);
  return status >= 400 && status < 500 && !NOT_ABOUT_THE_TRANSFER.includes(status);
};

/** Whether the refused code has expired, so that only a new one can help. */
export const isDeadCode = (failure: unknown): boolean => /expired/i.test(messageOf(failure));
