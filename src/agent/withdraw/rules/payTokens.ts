import type { FeeConfig } from '@/agent/core/data/records/ledger';
import type { OfframpAvailableBalance } from '@/agent/core/data/records/payments';
import { toAmount } from '@/agent/core/rules/numbers';
import type { WithdrawMethod } from './methods';
import { cashMaxUsd } from './withdrawFees';

/** A token that can pay for a withdrawal. */
export interface PaySource {
  symbol: string;
  /** Empty until the token's id has been read. */
  tokenId: string;
  /** The balance that can be spent, in units of the token. */
  balance: number;
  /** What this balance is worth when it is withdrawn, in dollars. */
  usd: number;
  /** Whether the token stands for a currency other than the dollar. */
  local: boolean;
}

export interface PaySources {
  usdq: PaySource;
  /** The balance of USDC in the wallet, … */
  usdcWallet?: PaySource;
  /** … and as the payout partner counts it. */
  usdcHolding?: PaySource;
  locals: PaySource[];
}

export interface WalletToken {
  tokenId: string;
  symbol: string;
  balance: number;
}

export const buildPaySources = (
  available: OfframpAvailableBalance | undefined,
  walletTokens: readonly WalletToken[],
): PaySources => {
  const walletToken = (symbol: string) => walletTokens.find((token) => token.symbol === symbol);
  const dollars = (symbol: string, tokenId: string, balance: number): PaySource => ({
    symbol,
    tokenId,
    balance,
    usd: balance,
    local: false,
  });
  const holdings = (available?.holdings ?? [])
    .filter(({ isUsdq, realizableUsdq }) => isUsdq !== true && toAmount(realizableUsdq) > 0)
    .map(({ symbol, tokenId, balance, realizableUsdq }) => ({
      symbol,
      tokenId,
      balance: toAmount(balance),
      usd: toAmount(realizableUsdq),
      local: symbol.toUpperCase() !== 'USDC',
    }));
  const usdc = walletToken('USDC');
  return {
    usdq: dollars('USDq', walletToken('USDq')?.tokenId ?? '', toAmount(available?.usdqAvailable)),
    usdcWallet: usdc && usdc.balance > 0 ? dollars('USDC', usdc.tokenId, usdc.balance) : undefined,
    usdcHolding: holdings.find(({ local }) => !local),
    locals: holdings.filter(({ local }) => local),
  };
};

/** The tokens that can pay for a withdrawal by this method. */
export const payOptionsFor = (
  method: WithdrawMethod | undefined,
  currency: string | undefined,
  { usdq, usdcWallet, usdcHolding, locals }: PaySources,
): PaySource[] => {
  if (method === 'wallet') return usdcWallet ? [usdq, usdcWallet] : [usdq];
  if (method === 'cash') return [usdq, ...locals];
  if (method !== 'bank' || !currency) return [];
  if (currency !== 'USD') return locals.filter(({ symbol }) => symbol.toUpperCase() === `${currency}Q`);
  return [usdq, usdcHolding].filter((source) => source !== undefined && source.balance > 0) as PaySource[];
};

export const usdPerUnit = (source: PaySource | undefined): number => {
  if (!source?.local) return 1;
  return source.balance > 0 ? source.usd / source.balance : 0;
};

export const toPayUnits = (usd: number, perUnit: number) => (perUnit > 0 ? usd / perUnit : 0);

/** The worth of an amount of a token in dollars, rounded down to cents if it is no dollar token. */
export const unitsToUsd = (units: number, source: PaySource | undefined): number => {
  if (!source?.local) return units;
  return units > 0 ? Math.floor(units * usdPerUnit(source) * 100) / 100 : 0;
};

/**
 * The most units that can be withdrawn. `cashFee` is given for cash only: its fee comes on top of the amount,
 * and both have to fit into the balance.
 */
export const capUnits = (
  source: PaySource | undefined,
  maxUsd: number | undefined,
  ...cashFee: [fee?: FeeConfig]
): number => {
  if (!source) return 0;
  const perUnit = usdPerUnit(source);
  const limits = [source.balance];
  if (maxUsd !== undefined) limits.push(toPayUnits(maxUsd, perUnit));
  if (cashFee.length > 0) limits.push(toPayUnits(cashMaxUsd(source.usd, cashFee[0]), perUnit));
  return Math.max(0, Math.min(...limits));
};
