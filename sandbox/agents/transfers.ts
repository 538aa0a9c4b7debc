/*
 * Previews transfers, sends a code to confirm them and carries them out. A preview turns the total
 * that leaves the wallet into an amount and a fee, plus a payload for the next steps. The code is
 * bound to the facts of that payload, so the final request must repeat them. The final route
 * checks the code first, then the wallets and balance, and uses the code up just before money
 * moves. Recipients outside the ledger take the withdrawal path.
 */
import { Hono } from 'hono';
import type { TransferPayload, TransferPreview } from '@/agent/core/data/records/transfers';
import type { Signed } from '../session';
import {
  mainWalletOf,
  round6,
  shareOut,
  spendable,
  transfer,
  walletByAddress,
  walletById,
  type LedgerWallet,
} from '../state/ledger';
import { personByName } from '../state/people';
import { CHAIN_ID, tokenById } from '../state/tokens';
import { askForCode, refuseCode, useUpCode } from '../state/transferCodes';
import { withdraw, withdrawalProblem } from '../state/withdrawals';

interface Order {
  from?: LedgerWallet;
  to?: LedgerWallet;
  /** The amount that leaves the wallet, with the fee. */
  total: number;
  tokenId: string;
  memo: string;
}

/**
 * Gives the first reason against an order, or undefined when there is none. The wallets are tested
 * first because the later checks need them.
 */
const refusal = ({ from, to, total, tokenId }: Order): string | undefined => {
  if (!from || !to) return 'We found nobody with this email or username';
  // The comparison is by object, so two different wallets of one person are allowed.
  if (from === to) return 'You cannot send money to yourself';
  // Written as a negation so that NaN, from an amount that is not a number, is refused too.
  if (!(total > 0)) return 'The amount must be above 0';
  if (round6(total) > round6(spendable(from, tokenId))) {
    return `Insufficient ${tokenById(tokenId)?.symbol ?? 'token'} balance`;
  }
  return undefined;
};

const preview = (order: Order): TransferPreview => {
  const { from, to, total, tokenId, memo } = order;
  const error = refusal(order);
  // An error is present whenever this branch runs, since a missing wallet already yields one; the
  // wallet tests are there to narrow the types.
  if (error || !from || !to) return { isValid: false, errors: [error!] };
  const { amount, fee } = shareOut(total);
  const { owner } = to;
  return {
    isValid: true,
    errors: [],
    recipient: {
      fullName: `${owner.firstName} ${owner.lastName}`,
      username: owner.username,
      email: owner.email,
    },
    transfer: {
      amount: String(amount),
      platformFee: String(fee),
      totalDeduction: String(round6(total)),
    },
    executionPayload: {
      walletId: from.walletId,
      tokenId,
      recipientAccountId: to.address,
      chainId: CHAIN_ID,
      memo,
    },
  };
};

/** The facts of a transfer that its code confirms; with other facts the code is refused. */
const subjectOf = ({ walletId, tokenId, recipientAccountId, amount, fee }: TransferPayload) =>
  [walletId, tokenId, recipientAccountId, amount, fee].join('|');

export const transfers = new Hono<Signed>();

transfers.post('/hedera/transfer/preview', async (c) => {
  const { recipient, amount, tokenId } = await c.req.json();
  const person = c.get('person');
  const receiver = personByName(String(recipient));
  const order = {
    from: mainWalletOf(person),
    to: receiver && mainWalletOf(receiver),
    total: Number(amount),
    tokenId,
    memo: `To ${receiver?.username}`,
  };
  return c.json({ data: preview(order) });
});

transfers.post('/hedera/transfer/wallet-preview', async (c) => {
  const { sourceWalletId, destinationWalletId, amount, tokenId } = await c.req.json();
  // A wallet of somebody else is treated like an unknown one, so the preview refuses it in the
  // same way.
  const own = (id: string) => {
    const wallet = walletById(id);
    return wallet?.owner === c.get('person') ? wallet : undefined;
  };
  const [from, to] = [own(sourceWalletId), own(destinationWalletId)];
  return c.json({
    data: preview({ from, to, total: Number(amount), tokenId, memo: 'Between own wallets' }),
  });
});

transfers.post('/hedera-transactions/transfer-hedera-token/request-otp', async (c) => {
  const payload = await c.req.json<TransferPayload>();
  const told = `Use this code to send ${payload.amount} ${payload.tokenSymbol ?? ''}:`;
  return c.json({ data: askForCode(c.get('person'), subjectOf(payload), told) });
});

transfers.post('/hedera-transactions/transfer-hedera-token', async (c) => {
  const payload = await c.req.json<TransferPayload & { otpCode: string; transactionRef: string }>();
  const person = c.get('person');
  // The subject is built again from this request, so a changed amount, fee, wallet, token or
  // recipient no longer fits the code.
  const refused = refuseCode(person, payload.transactionRef, payload.otpCode, subjectOf(payload));
  if (refused) return c.json(refused, 403);
  const from = walletById(payload.walletId);
  const to = walletByAddress(payload.recipientAccountId);
  const [amount, fee] = [Number(payload.amount), Number(payload.fee)];
  // The sender's wallet is known but the recipient's address is not in the ledger, so the money
  // goes to an outside account.
  if (from?.owner === person && !to) {
    const withdrawal = { from, account: payload.recipientAccountId, tokenId: payload.tokenId, amount, fee };
    const problem = withdrawalProblem(withdrawal);
    if (problem) return c.json({ message: problem }, 400);
    // The code is used up only after the checks have passed, so a refused withdrawal can be tried
    // again with it.
    useUpCode(payload.transactionRef);
    const id = withdraw({ ...withdrawal, memo: payload.memo });
    return c.json({ data: { status: 'SUCCESS', transactionId: id } });
  }
  const error =
    from?.owner === person
      ? refusal({ from, to, total: amount + fee, tokenId: payload.tokenId, memo: '' })
      : 'This wallet does not belong to you';
  if (error || !from || !to) return c.json({ message: error }, 400);
  // Amount and fee are added and split again. If the split gives another amount than the payload,
  // the sender agreed to different terms and the transfer stops while the code is still unused.
  if (shareOut(amount + fee).amount !== amount) return c.json({ message: 'The fee has changed' }, 400);
  useUpCode(payload.transactionRef);
  const id = transfer({ from, to, tokenId: payload.tokenId, amount, fee, memo: payload.memo });
  return c.json({ data: { status: 'SUCCESS', transactionId: id } });
});
