import type { CatalogToken, FeeSchedule } from '@/agent/core/data/records/ledger';
import { unitsPerDollar } from './wallet';

export const CHAIN_ID = 295;

const LOCAL_CURRENCIES = ['KES', 'NGN', 'GHS', 'ZAR', 'UGX', 'EUR', 'GBP', 'INR'];

/** The tokens of the ledger. The token of a currency has the currency's code and a "q" as its symbol. */
export const catalog: CatalogToken[] = [
  { tokenId: '0.0.5001', symbol: 'USDq', name: 'QuimbelSarnix Dollar' },
  { tokenId: '0.0.5002', symbol: 'USDC', name: 'USD Coin' },
  ...LOCAL_CURRENCIES.map((code, place) => ({
    tokenId: `0.0.${5010 + place}`,
    symbol: `${code}q`,
    name: `QuimbelSarnix ${code}`,
  })),
];

export const tokenBySymbol = (symbol: string) => catalog.find((token) => token.symbol === symbol);
export const tokenById = (id: string) => catalog.find((token) => token.tokenId === id);

/** What an amount of one token is worth in another. */
export const worthIn = (target: string, amount: number, symbol: string) => {
  const units = (token: string) => unitsPerDollar(token.replace(/q$/, ''));
  return target === symbol ? amount : (amount / units(symbol)) * units(target);
};

export const SPREAD = 0.01;

/** Two rates for each currency: a dollar buys a little less than it takes to buy one back. */
export const rateRows = LOCAL_CURRENCIES.map((currency) => ({
  currency,
  buyRate: unitsPerDollar(currency),
  sellRate: Number((unitsPerDollar(currency) * (1 + SPREAD)).toFixed(4)),
}));

export const TRANSFER_RATE = 0.003;
export const SWAP_RATE = 0.005;

export const feeSchedule: FeeSchedule = {
  fees: {
    transfer_fee: { unit: 'percent', value: 0.3, rate: TRANSFER_RATE },
    deposit_fee: { unit: 'percent', value: 1, rate: 0.01 },
    usdc_deposit_fee: { unit: 'percent', value: 0.5, rate: 0.005 },
    withdraw_fee: { unit: 'flat', value: 1 },
    moneygram_offramp_fee: { unit: 'percent', value: 2, rate: 0.02 },
  },
};
