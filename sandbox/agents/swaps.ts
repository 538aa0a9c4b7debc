/*
 * Quotes and carries out swaps between two tokens of a person's main wallet. Both routes price
 * through priceSwap, and the swap prices again instead of relying on an earlier quote. All checks
 * come before the first credit, so a refused swap leaves the balances untouched; after the two
 * credits one movement is recorded.
 */
import { Hono } from 'hono';
import type { Signed } from '../session';
import { credit, mainWalletOf, record, round6, spendable, transactionId } from '../state/ledger';
import { priceSwap } from '../state/swapPrices';

export const swaps = new Hono<Signed>();

swaps.post('/hedera-transactions/smart-swap/quote', async (c) => {
  const { fromToken, toToken, fromAmount } = await c.req.json();
  const price = priceSwap(c.get('person'), fromToken, toToken, Number(fromAmount));
  if (price.refusal !== undefined) return c.json({ message: price.refusal }, 400);
  return c.json({ data: { toAmount: String(price.received), priceImpact: price.priceImpact } });
});

swaps.post('/hedera-transactions/smart-swap', async (c) => {
  const { fromToken, toToken, fromAmount, memo } = await c.req.json();
  const person = c.get('person');
  const wallet = mainWalletOf(person);
  const amount = Number(fromAmount);
  if (!wallet) return c.json({ message: 'This wallet does not belong to you' }, 403);
  const price = priceSwap(person, fromToken, toToken, amount);
  if (price.refusal !== undefined) return c.json({ message: price.refusal }, 400);
  const { received, fee } = price;
  // A token counts as associated when the balances have an entry for it, even one of 0.
  if (!wallet.balances.has(toToken)) return c.json({ message: 'TOKEN_NOT_ASSOCIATED_TO_ACCOUNT' }, 400);
  // The fee is paid in the token that is given: swapping 10 with a fee of 0.1 needs 10.1. Without
  // the rounding, 0.1 + 0.2 would come to 0.30000000000000004 and exceed a balance of 0.3.
  if (spendable(wallet, fromToken) < round6(amount + fee))
    return c.json({ message: 'INSUFFICIENT_TOKEN_BALANCE' }, 400);
  credit(wallet, fromToken, -(amount + fee));
  credit(wallet, toToken, received);
  const id = transactionId(wallet.address);
  record(person, {
    transactionId: id,
    type: 'swap',
    category: 'Token Swap',
    direction: 'incoming',
    tokenId: toToken,
    amount: String(received),
    fee: String(fee),
    status: 'completed',
    memo,
    fromAccountId: wallet.address,
    toAccountId: wallet.address,
    exchangeRate: `1 ${fromToken} = ${round6(received / amount)} ${toToken}`,
    metadata: {
      swapDetails: {
        fromTokenId: fromToken,
        fromAmount: String(amount),
        toTokenId: toToken,
        toAmount: String(received),
      },
    },
  });
  return c.json({
    data: {
      status: 'completed',
      fromAmount,
      toAmount: String(received),
      fee: String(fee),
      receiveTransactionId: id,
    },
  });
});
