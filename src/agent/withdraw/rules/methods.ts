import type { OfframpCoverage } from '@/agent/core/data/records/payments';
import { formatDecimals, toAmount } from '@/agent/core/rules/numbers';
import { floor2, fmt2, TOLERANCE } from './cents';

export type WithdrawMethod = 'wallet' | 'bank' | 'cash';

export const WITHDRAW_METHOD_LABEL: Record<WithdrawMethod, string> = {
  wallet: 'External wallet',
  bank: 'Bank or mobile money',
  cash: 'Cash pickup',
};

/** The least that can be withdrawn to a wallet, in dollars. */
export const WALLET_MIN = 1;
export const CASH_WITHDRAW_MIN = 16;
export const cashWithdrawMax = (isProduction: boolean) => (isProduction ? 2500 : 20);

/** The limits of a withdrawal in dollars; without `max` there is no upper one. */
export interface WithdrawLimits {
  min: number;
  max?: number;
}

const currenciesOf = (coverage: readonly OfframpCoverage[], country: string) =>
  coverage.find((entry) => entry.country === country)?.currencies ?? [];

/** The currencies in which banks of a country are paid. */
export const currenciesFor = (coverage: readonly OfframpCoverage[], country: string): string[] =>
  currenciesOf(coverage, country)
    .map(({ currency }) => currency)
    .sort();

export const corridorLimits = (
  coverage: readonly OfframpCoverage[],
  country: string,
  currency: string,
): WithdrawLimits | undefined => {
  const entry = currenciesOf(coverage, country).find((each) => each.currency === currency);
  return entry && { min: toAmount(entry.minAmount), max: toAmount(entry.maxAmount) || undefined };
};

export const methodLimits = (
  method: WithdrawMethod | undefined,
  corridor: WithdrawLimits | undefined,
  cashMax = cashWithdrawMax(true),
): WithdrawLimits => {
  if (method === 'wallet') return { min: WALLET_MIN };
  if (method === 'cash') return { min: CASH_WITHDRAW_MIN, max: cashMax };
  return (method === 'bank' && corridor) || { min: 0 };
};

/** The token that a payout in a currency is paid from. */
export const tokenForCcy = (currency: string) => (currency === 'USD' ? 'USDq' : `${currency}q`);

/** The smallest bank payout, in the bank's own currency if its rate is known. */
export const bankMinimumText = (
  minUsd: number | undefined,
  currency: string | undefined,
  perUsd: number,
): string | undefined => {
  if (!currency || !minUsd || minUsd <= 0) return undefined;
  const whole = (value: number) => formatDecimals(Math.ceil(value - TOLERANCE), 0);
  if (currency === 'USD' || !(perUsd > 0)) return `Minimum ${whole(minUsd)} USD`;
  return `Minimum ${whole(minUsd * perUsd)} ${currency}`;
};

/** Why a method cannot be chosen at all, if it cannot. */
export const methodBlockedText = (
  method: WithdrawMethod,
  eligibleUsd: number,
  minUsd: number,
): string | undefined => {
  if (method === 'bank' || eligibleUsd + TOLERANCE >= minUsd) return undefined;
  const tokens = method === 'cash' ? 'USDq and local tokens' : 'USDq and USDC';
  return `Not available: you have $${fmt2(floor2(eligibleUsd))} in ${tokens}, the minimum is $${fmt2(minUsd)}.`;
};

/** Whether a text is an account on the ledger, such as 0.0.19384. */
export const isHederaAccount = (text: string) => /^0\.0\.\d+$/.test(text.trim());
