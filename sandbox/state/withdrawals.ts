import { feeAmount } from '@/agent/withdraw/rules/withdrawFees';
import { credit, record, round6, spendable, transactionId, type LedgerWallet } from './ledger';
import { feeSchedule, tokenById } from './tokens';

interface Withdrawal {
  from: LedgerWallet;
  /** The account outside that gets the money. */
  account: string;
  tokenId: string;
  /** The amount that leaves the wallet, with the fee. */
  amount: number;
  fee: number;
}

/** The ledger's own accounts, which hold no tokens. */
const LAST_SYSTEM_ACCOUNT = 999;

export const withdrawalProblem = ({ from, account, tokenId, amount, fee }: Withdrawal) => {
  const symbol = tokenById(tokenId)?.symbol;
  const number = Number(/^0\.0\.(\d+)$/.exec(account)?.[1] ?? 0);
  if (number <= LAST_SYSTEM_ACCOUNT) return `This account does not accept ${symbol}`;
  if (amount > spendable(from, tokenId)) return `Insufficient ${symbol} balance`;
  if (round6(feeAmount(feeSchedule.fees?.withdraw_fee, amount)) !== fee) return 'The fee has changed';
  return amount > fee ? undefined : 'The amount does not cover the fee';
};

/** Sends money to an account outside; the fee is taken out of the amount. */
export const withdraw = ({ from, account, tokenId, amount, fee, memo }: Withdrawal & { memo: string }) => {
  credit(from, tokenId, -amount);
  const id = transactionId(from.address);
  record(from.owner, {
    transactionId: id,
    type: 'transfer',
    category: 'Withdrawal',
    direction: 'outgoing',
    tokenId,
    amount: String(amount),
    fee: String(fee),
    status: 'completed',
    memo,
    fromAccountId: from.address,
    toAccountId: account,
  });
  return id;
};
