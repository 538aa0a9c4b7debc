import type { Amount } from '@/core/data/read';
import { formatTime } from '@/core/data/serverTime';
import { STATUS_COLORS } from '@/core/theme/statusColors';
import { theme } from '@/core/theme/theme';

/** A date such as "Mar 4, 2026, 09:15 PM"; one that cannot be read is shown as it was sent. */
export const formatActivityDate = (date: string | undefined): string =>
  formatTime(date, 'MMM D, YYYY, hh:mm A') || date?.trim() || 'N/A';

/** An amount with three decimals and its currency; a plain "0.00" without one. */
export const formatActivityAmount = (amount: Amount | undefined, currency: string | undefined): string => {
  const value = parseFloat(String(amount));
  if (amount === 0 || Number.isNaN(value)) return '0.00';
  return [value.toFixed(3), currency].filter(Boolean).join(' ');
};

/** An amount in the currency that it was changed into; NaN without a rate. */
export const converted = (amount: Amount | undefined, rate: Amount | undefined): number =>
  Number(amount ?? NaN) * Number(rate ?? NaN);

/** Whether a transfer changed money into another currency, as far as its rate tells. */
export const hasRate = (rate: Amount | undefined): rate is Amount => rate !== undefined && rate !== 1;

const { primary, secondary, textMuted } = theme.colors;

const COLORS = new Map<string | undefined, string>([
  ['completed', STATUS_COLORS.success],
  ['pending', STATUS_COLORS.pending],
  ['unconfirmed', primary],
  ['failed', STATUS_COLORS.failed],
  ['cancelled', secondary],
  ['expired', textMuted],
]);

export const getStatusColor = (status: string | undefined): string =>
  COLORS.get(status?.toLowerCase()) ?? primary;
