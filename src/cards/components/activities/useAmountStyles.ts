import { MONEY_IN } from '@/core/theme/statusColors';
import { themed, useStyles } from '@/core/theme/ThemeContext';

const createStyles = themed(({ colors }) => ({
  credit: { color: MONEY_IN },
  debit: { color: colors.error },
  declined: { color: colors.textMuted, textDecorationLine: 'line-through' },
}));

/** How the amount of each kind of payment looks. */
export const useAmountStyles = () => useStyles(createStyles);
