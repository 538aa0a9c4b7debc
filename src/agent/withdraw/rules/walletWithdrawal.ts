/*
 * Works out the cost of a withdrawal to an external wallet, tells why an account cannot receive
 * it, and builds the transfer payload. Amounts come in as text; `walletCost` turns them into
 * numbers, while the payload passes the text on unchanged. Building the payload checks nothing, so
 * the account has to pass `accountProblem` beforehand.
 */
import type { FeeConfig, HederaWallet } from '@/agent/core/data/records/ledger';
import type { TransferPayload } from '@/agent/core/data/records/transfers';
import { exact, toAmount } from '@/agent/core/rules/numbers';
import { AGENTS_CHAIN_ID } from '@/core/config/appConfig';
import { isHederaAccount } from './methods';
import { walletWithdrawFee } from './withdrawFees';

const FEE_DECIMALS = 6;

export interface TokenAmount {
  amount: string;
  tokenId: string;
  symbol: string;
}

/** The amount that leaves the wallet, the fee in it, and the amount that arrives. */
export const walletCost = (text: string, rule: FeeConfig | undefined) => {
  const amount = toAmount(text);
  const fee = walletWithdrawFee(amount, rule);
  // A fee above the amount gives 0 here, not a negative sum.
  return { amount, fee, receive: Math.max(0, exact(amount).minus(exact(fee)).toNumber()) };
};

/** Why nothing can be sent to an account; nothing if it can. */
export const accountProblem = (account: string, ownAddress: string | undefined): string | undefined => {
  if (!isHederaAccount(account)) return 'Enter a valid Hedera account, like 0.0.19384.';
  // While the own address is undefined, this comparison cannot match, so a well-formed account is
  // accepted.
  if (account.trim() !== ownAddress) return undefined;
  return "That's your own QuimbelSarnix wallet. Enter the external wallet to send to.";
};

interface Withdrawal {
  userId: string;
  wallet: HederaWallet;
  token: TokenAmount;
  account: string;
  memo: string;
  fee: number;
}

/**
 * The chain comes from the app's config, not from `wallet.chainId`. A blank memo gets the default
 * text, and a fee of 0.3015 goes out as "0.301500".
 */
export const withdrawalPayload = ({
  userId,
  wallet,
  token: { amount, tokenId, symbol },
  account,
  memo,
  fee,
}: Withdrawal): TransferPayload => ({
  walletId: wallet.walletId,
  tokenId,
  recipientAccountId: account.trim(),
  amount,
  chainId: AGENTS_CHAIN_ID,
  memo: memo.trim() || 'Withdrawal to external wallet',
  fee: fee.toFixed(FEE_DECIMALS),
  userExtId: userId,
  tokenSymbol: symbol,
});
