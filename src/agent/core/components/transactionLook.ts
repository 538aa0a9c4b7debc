import { theme } from '@/core/theme/theme';
import type { IconName } from '@/ui/QSTextButton';
import type { AgentTransaction } from '../data/records/history';
import { isInternalTransfer, isSettlement, statusTone, type StatusTone } from '../rules/history';

const { colors } = theme;

/** Green, dark enough to read on white. */
export const MONEY_IN = '#047857';

/** For small texts, which the lighter green and amber of the theme would leave hard to read. */
export const STATUS_COLORS: Record<StatusTone, string> = {
  success: MONEY_IN,
  pending: colors.warnignTextDark,
  failed: colors.error,
};

export const useStatusColors = () => STATUS_COLORS;

/** Money that came in is green; what is still on its way, or never came, is not. */
export const amountColor = (row: AgentTransaction, amount: string) =>
  amount.startsWith('+') && statusTone(row.status) === 'success' ? MONEY_IN : undefined;

interface Look {
  name: IconName;
  color: string;
}

const CATEGORY_LOOKS = new Map<string | undefined, Look>([
  ['Deposit', { name: 'add', color: colors.success }],
  ['Withdrawal', { name: 'remove', color: colors.error }],
  ['Token Swap', { name: 'swap-vertical', color: colors.secondary }],
  ['Currency Swap', { name: 'swap-vertical', color: colors.secondary }],
]);

/** The sign of a row: what kind of movement it is, at a glance. */
export const useTransactionIcon = (row: AgentTransaction): Look => {
  if (isInternalTransfer(row)) return { name: 'swap-vertical', color: colors.primary };
  if (isSettlement(row) || row.category === 'Settlement') {
    return { name: 'hammer-outline', color: row.direction === 'incoming' ? colors.success : colors.warning };
  }
  return CATEGORY_LOOKS.get(row.category) ?? { name: 'cash-outline', color: colors.gray };
};
