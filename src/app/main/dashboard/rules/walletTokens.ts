import { Big } from 'big.js';
import { balanceOf, type DashboardRecord } from '@/core/data/DashboardRepository';
import type { Amount } from '@/core/data/read';
import { depositAddressOf } from '@/transfers/rules/depositAddress';

/** A token of the legacy wallet. */
export interface WalletToken {
  title: string;
  abb: string;
  address: string;
  /** Undefined while it is unknown. */
  balance: Amount | undefined;
  /** What the balance is worth in US dollars. */
  usdtValue: number;
  /** What one token is worth, in US dollars. */
  rate: Amount;
}

const TOKENS = [
  { title: 'Veltrane (VLTRN)', abb: 'VLTRN' },
  { title: 'Polygon (POL)', abb: 'POL' },
];

/** The address on which a token is received, or an empty text. Of several addresses for it the first counts. */
export const resolveWalletAddress = (dashboard: DashboardRecord | undefined, ticker: string): string => {
  const own = dashboard?.wallet_addresses?.find(({ currency }) => currency === ticker)?.address;
  return own || depositAddressOf(dashboard, ticker);
};

export const walletTokens = (dashboard: DashboardRecord | undefined): WalletToken[] =>
  TOKENS.map(({ title, abb }) => {
    const balance = balanceOf(dashboard?.wallet_balances?.balances, abb);
    const rate = dashboard?.crypto_exchange_rates?.[`${abb}USDT`]?.USDT || 0;
    const address = resolveWalletAddress(dashboard, abb);
    return { title, abb, address, balance, usdtValue: Number(rate) * Number(balance ?? 0), rate };
  });

/** A rate as it came, unrounded; a tiny number would otherwise be written with an exponent. */
export const writtenRate = (rate: Amount): string =>
  typeof rate === 'string' && !/e/i.test(rate) ? rate : new Big(rate).toFixed();
