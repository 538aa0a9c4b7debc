import { MONEY_IN } from '@/core/theme/statusColors';
import { theme } from '@/core/theme/theme';
import type { IconName } from '@/platform/Ionicons';
import type { AgentTransaction } from '../data/records/history';
import { isInternalTransfer, isSettlement, statusTone } from '../rules/history';

const { colors } = theme;

/** Green for money that has come in; no colour for money that is still on its way, or never came. */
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

/** The icon of a row, which tells the kind of movement at a glance. */
export const useTransactionIcon = (row: AgentTransaction): Look => {
  if (isInternalTransfer(row)) return { name: 'swap-vertical', color: colors.primary };
  if (isSettlement(row) || row.category === 'Settlement') {
    return { name: 'hammer-outline', color: row.direction === 'incoming' ? colors.success : colors.warning };
  }
  return CATEGORY_LOOKS.get(row.category) ?? { name: 'cash-outline', color: colors.gray };
};
