import type { FeeConfig } from '@/agent/core/data/records/ledger';
import { ceil2, floor2, fmt2, TOLERANCE } from './cents';
import type { WithdrawLimits, WithdrawMethod } from './methods';
import { toPayUnits, type PaySource } from './payTokens';
import { feeAmount, formatFeeRate } from './withdrawFees';

export type AmountIssue = 'over_balance' | 'above_max' | 'below_min' | 'cash_fee_short' | 'eaten_up';

export const EATEN_UP = 'This amount is too small to cover the fees.';

interface CheckedAmount {
  method: WithdrawMethod;
  token: PaySource;
  /** The amount in units of the token that pays. */
  units: number;
  usd: number;
  limits: WithdrawLimits;
  cashFeeUsd: number;
}

/** The first reason why an amount above 0 cannot be withdrawn. */
export const amountIssue = ({
  method,
  token,
  units,
  usd,
  limits: { min, max },
  cashFeeUsd,
}: CheckedAmount): AmountIssue | undefined => {
  if (units > token.balance + TOLERANCE) return 'over_balance';
  if (max !== undefined && usd > max + TOLERANCE) return 'above_max';
  if (usd > 0 && usd + TOLERANCE < min) return 'below_min';
  const isShort = method === 'cash' && usd > 0 && usd + cashFeeUsd > token.usd + TOLERANCE;
  return isShort ? 'cash_fee_short' : undefined;
};

interface IssueWords {
  method: WithdrawMethod;
  symbol: string;
  country: string;
  maxText: string;
  minText: string;
  feeText: string;
}

const BELOW_MIN: Record<WithdrawMethod, string> = {
  bank: 'minimum.',
  wallet: 'minimum for an external wallet.',
  cash: 'minimum for cash pickup.',
};

export const amountIssueText = (
  issue: AmountIssue | undefined,
  { method, symbol, country, maxText, minText, feeText }: IssueWords,
): string | undefined => {
  switch (issue) {
    case 'over_balance':
      return `More than your ${symbol} balance.`;
    case 'above_max':
      return method === 'cash'
        ? `Cash pickup is up to ${maxText} per withdrawal.`
        : `The maximum for ${country} is ${maxText}.`;
    case 'below_min':
      return `Below the ${minText} ${BELOW_MIN[method]}`;
    case 'cash_fee_short':
      return `Not enough ${symbol} for this amount plus the ${feeText} platform fee.`;
    case 'eaten_up':
      return EATEN_UP;
    default:
      return undefined;
  }
};

export interface AmountChip {
  key: 'min' | '25' | '50' | '75' | 'max';
  label: string;
  /** The amount that the chip puts into the field. */
  units: number;
}

const SHARES = ['25', '50', '75'] as const;

/** The chips that set an amount with one tap: the limits, and shares of what can be withdrawn. */
export const amountChips = (cap: number, min: number): AmountChip[] => [
  { key: 'min', label: 'Min', units: ceil2(min) },
  ...SHARES.map((key) => ({ key, label: `${key}%`, units: floor2((cap * Number(key)) / 100) })),
  { key: 'max', label: 'Max', units: floor2(cap) },
];

/** The costs of a withdrawal and the amount that arrives, as texts. */
export interface WithdrawBreakdown {
  deducted: string;
  feeLabel: string;
  fee: string;
  receive: string;
  note?: string;
}

interface Withdrawal {
  method: WithdrawMethod;
  symbol: string;
  units: number;
  usd: number;
  /** The worth of one unit of the token that pays, in dollars. */
  perUnit: number;
  currency?: string;
  walletFee?: FeeConfig;
  cashFeeUsd: number;
  /** False while the fees have not been read: an unknown one is not none. */
  feesKnown?: boolean;
}

export const withdrawBreakdown = ({
  method,
  symbol,
  units,
  usd,
  perUnit,
  currency,
  walletFee,
  cashFeeUsd,
  feesKnown = true,
}: Withdrawal): WithdrawBreakdown => {
  const told = (text: string) => (feesKnown ? text : '…');
  if (method === 'wallet') {
    const fee = feeAmount(walletFee, usd);
    const rate = formatFeeRate(walletFee);
    return {
      deducted: `${fmt2(units)} ${symbol}`,
      feeLabel: rate ? `Platform fee (${rate})` : 'Platform fee',
      fee: told(`-${fmt2(fee)} ${symbol}`),
      receive: told(`${fmt2(Math.max(0, usd - fee))} ${symbol}`),
    };
  }
  if (method === 'cash') {
    const fee = ceil2(toPayUnits(cashFeeUsd, perUnit));
    return {
      deducted: told(`${fmt2(units + fee)} ${symbol}`),
      feeLabel: 'Platform fee',
      fee: told(`-${fmt2(fee)} ${symbol}`),
      receive: `${fmt2(units)} ${symbol} in cash`,
      note: "It's converted to the pickup country's currency at the partner's own rate.",
    };
  }
  return {
    deducted: `${fmt2(units)} ${symbol}`,
    feeLabel: 'Partner fee',
    fee: 'In the quote',
    receive: `${fmt2(units)} ${currency ?? ''}`.trim(),
    note: 'The partner fee and final amount come with the quote.',
  };
};
