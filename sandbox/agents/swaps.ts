import { Hono } from 'hono';
import { fxTable, swapRate } from '@/agent/core/rules/swapRules';
import type { Signed } from '../session';
import { credit, mainWalletOf, record, round6, spendable, transactionId } from '../state/ledger';
import { rateRows, SWAP_RATE, tokenById } from '../state/tokens';

const table = fxTable(rateRows);

const quote = (fromToken: string, toToken: string, amount: number) => {
  const [from, to] = [tokenById(fromToken), tokenById(toToken)];
  const rate = from && to && swapRate(from.symbol, to.symbol, table);
  return rate && amount > 0 ? round6(amount * rate) : undefined;
};

export const swaps = new Hono<Signed>();

swaps.post('/hedera-transactions/smart-swap/quote', async (c) => {
  const { fromToken, toToken, fromAmount } = await c.req.json();
  const toAmount = quote(fromToken, toToken, Number(fromAmount));
  if (!toAmount) return c.json({ message: 'This pair cannot be swapped' }, 400);
  return c.json({ data: { toAmount: String(toAmount), priceImpact: 0.001 } });
});

swaps.post('/hedera-transactions/smart-swap', async (c) => {
  const { fromToken, toToken, fromAmount, memo } = await c.req.json();
  const person = c.get('person');
  const wallet = mainWalletOf(person);
  const amount = Number(fromAmount);
  const received = quote(fromToken, toToken, amount);
  const fee = round6(amount * SWAP_RATE);
  if (!wallet || !received) return c.json({ message: 'This pair cannot be swapped' }, 400);
  if (spendable(wallet, fromToken) < amount + fee)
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
