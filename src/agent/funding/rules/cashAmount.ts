import { isKeyUsedUp, PLACED_ALREADY } from '@/agent/core/rules/depositOrders';
import { formatUsdAmount } from '@/agent/core/rules/money';
import { toAmount } from '@/agent/core/rules/numbers';
import { messageOf, statusOf } from '@/core/errors/failureFacts';
import { cashLocalLimits, cashLocalToUsd, formatLocalCash } from './localCash';
import { MONEYGRAM_MIN } from './moneygramForm';

/** The currency in which cash is counted, and its units for one dollar. */
export interface LocalCash {
  currency: string;
  perUsd: number;
  decimals: number;
}

/** The smallest and the largest sum of cash, with their texts, in dollars or in the money of the country. */
export const cashLimits = (maxUsd: number, local?: LocalCash) => {
  if (!local) {
    return { min: MONEYGRAM_MIN, max: maxUsd, shown: [MONEYGRAM_MIN, maxUsd].map(formatUsdAmount) };
  }
  const { min, max } = cashLocalLimits(MONEYGRAM_MIN, maxUsd, local.perUsd, local.decimals);
  return {
    min,
    max,
    shown: [min, max].map((limit) => formatLocalCash(limit, local.currency, local.decimals)),
  };
};

export const cashInUsd = (text: string, local?: LocalCash): number =>
  local ? cashLocalToUsd(toAmount(text), local.perUsd) : toAmount(text);

/** The dollars of an order as its partner reads them: with cents where they were worked out from local money. */
export const cashOrderAmount = (usd: number, local?: LocalCash): string =>
  local ? usd.toFixed(2) : String(usd);

/** The message when an order could not be placed. */
export const cashFailure = (failure: unknown): string => {
  const message = messageOf(failure);
  if (statusOf(failure) === 401 || /auth|signing/i.test(message)) {
    return 'Cash deposits are being switched on. Please try again later.';
  }
  if (isKeyUsedUp(message)) return PLACED_ALREADY;
  return message || 'Something went wrong. Please try again.';
};
