import type { FeeConfig } from '@/agent/core/data/records/ledger';
import { formatDecimals } from '@/agent/core/rules/numbers';

/** The fee of a withdrawal; without a rule there is none. */
export const feeAmount = (fee: FeeConfig | undefined, usd: number): number => {
  if (!fee || !(usd > 0)) return 0;
  return fee.unit === 'flat' ? (fee.value ?? 0) : usd * (fee.rate ?? 0);
};

export const walletWithdrawFee = (usd: number, fee: FeeConfig | undefined) => feeAmount(fee, usd);

export const formatFeeRate = (fee: FeeConfig | undefined): string | undefined => {
  if (!fee) return undefined;
  if (fee.unit === 'flat') return `$${(fee.value ?? 0).toFixed(2)}`;
  return `${formatDecimals((fee.rate ?? 0) * 100, 0, 3)}%`;
};

const ROOM_WITHOUT_RULE = 1.003;

/** The most cash that can be withdrawn from a balance together with its fee. */
export const cashMaxUsd = (usd: number, fee: FeeConfig | undefined): number => {
  if (!fee) return usd / ROOM_WITHOUT_RULE;
  return fee.unit === 'flat' ? Math.max(0, usd - (fee.value ?? 0)) : usd / (1 + (fee.rate ?? 0));
};
