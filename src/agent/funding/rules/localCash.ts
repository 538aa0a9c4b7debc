import { Big } from 'big.js';
import { formatMoney } from '@/agent/core/rules/money';
import { exact } from '@/agent/core/rules/numbers';

const DOLLARS = ['USD', 'USDC', 'USDQ'];

/** The currency in which cash is counted at the counter; nothing if that is the dollar. */
export const cashLocalCurrency = (code: string | undefined): string | undefined => {
  const currency = (code ?? '').toUpperCase();
  return currency && !DOLLARS.includes(currency) ? currency : undefined;
};

/** Limits in dollars as limits of the local currency, rounded so that what lies within them lies within both. */
export const cashLocalLimits = (minUsd: number, maxUsd: number, perUsd: number, decimals: number) => ({
  min: exact(minUsd).times(perUsd).round(decimals, Big.roundUp).toNumber(),
  max: exact(maxUsd).times(perUsd).round(decimals, Big.roundDown).toNumber(),
});

export const cashLocalToUsd = (amount: number, perUsd: number): number =>
  exact(amount).div(perUsd).round(2, Big.roundHalfUp).toNumber();

export const formatLocalCash = (amount: number, currency: string, decimals: number): string =>
  `${formatMoney(amount, { decimals, minDecimals: decimals })} ${currency}`;
