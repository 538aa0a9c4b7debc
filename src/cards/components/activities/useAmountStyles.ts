import { themed, useStyles } from '@/core/theme/ThemeContext';

const createStyles = themed(({ colors }) => ({
  credit: { color: colors.success },
  debit: { color: colors.error },
  declined: { color: colors.textMuted, textDecorationLine: 'line-through' },
}));

/** How the amount of each kind of payment looks. */
export const useAmountStyles = () => useStyles(createStyles);
