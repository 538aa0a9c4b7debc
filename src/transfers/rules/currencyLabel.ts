import { balanceOf } from '@/core/data/DashboardRepository';
import type { DashboardBalances } from './transferInput';

const OFFERED = ['USDT', 'VLTRN'];
const DECIMALS: Record<string, number> = { USDT: 2, MATIC: 2 };
const MOST_DECIMALS = 8;

/** The currency code in a label such as "12.34 (USDT)". */
export const getCurrencySubstring = (label: string | undefined): string =>
  /^[^(]*\(([^)]*)\)/.exec(label ?? '')?.[1] ?? '';

/** What a wallet can spend of a currency. */
export const availableIn = (wallet: DashboardBalances | undefined, code: string): number =>
  Number(wallet?.wallet_balances?.available_balances?.[code]) || 0;

/** Whether it is known what there is of a currency; one that the wallet does not name is not there. */
export const isBalanceKnown = (wallet: DashboardBalances | undefined, code: string): boolean =>
  wallet !== undefined && balanceOf(wallet.wallet_balances?.available_balances, code) !== undefined;

/** Names each currency that can be sent, with what there is of it, as far as that is known. */
export const currencyLabels = (wallet: DashboardBalances | undefined, codes = OFFERED): string[] =>
  codes.map((code) => {
    const decimals = DECIMALS[code] ?? MOST_DECIMALS;
    const balance = isBalanceKnown(wallet, code) ? availableIn(wallet, code).toFixed(decimals) : '—';
    return `${balance} (${code})`;
  });
