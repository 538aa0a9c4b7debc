import { fxTable, swapRate } from '@/agent/core/rules/swapRules';
import { round6, spendable, type LedgerWallet } from './ledger';
import { rateRows, SWAP_RATE, tokenById } from './tokens';

const table = fxTable(rateRows);

/** The dollars that an amount of a token brings in a payout; USDC is paid out as it is. */
export const realizableUsd = (tokenId: string, amount: number): number => {
  const symbol = tokenById(tokenId)?.symbol ?? '';
  if (['USDq', 'USDC'].includes(symbol)) return amount;
  return round6((amount / (1 + SWAP_RATE)) * (swapRate(symbol, 'USDq', table) ?? 0));
};

/** The tokens of a wallet that can be paid out, with their worth. */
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
