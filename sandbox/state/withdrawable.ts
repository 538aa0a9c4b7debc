import { fxTable, swapRate } from '@/agent/core/rules/swapRules';
import { round6, spendable, type LedgerWallet } from './ledger';
import { rateRows, SWAP_RATE, tokenById } from './tokens';

const table = fxTable(rateRows);

/** What a token's amount brings in dollars when a payout needs it; USDC is paid out as it is. */
export const realizableUsd = (tokenId: string, amount: number): number => {
  const symbol = tokenById(tokenId)?.symbol ?? '';
  if (['USDq', 'USDC'].includes(symbol)) return amount;
  return round6((amount / (1 + SWAP_RATE)) * (swapRate(symbol, 'USDq', table) ?? 0));
};

/** What of a wallet can be paid out, token by token. */
export const withdrawableOf = (wallet: LedgerWallet) =>
  [...wallet.balances.keys()].map((tokenId) => {
    const balance = spendable(wallet, tokenId);
    return {
      tokenId,
      symbol: tokenById(tokenId)?.symbol ?? '',
      balance,
      usd: realizableUsd(tokenId, balance),
    };
  });
