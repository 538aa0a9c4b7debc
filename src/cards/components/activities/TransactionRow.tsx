/*
 * Draws one line of the list of payments: the date, the reference above the description, and the
 * amount. `COLUMNS` sets the widths, which keeps the rows in line with each other. The row holds
 * no state, and a press hands the whole transaction back to the parent.
 */
import { memo } from 'react';
import { Text, View } from 'react-native';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import type { CardTransaction } from '../../data/cardRecords';
import { getTransactionDetails, transactionAmount, writtenDate } from '../../rules/cardTransactions';
import { useAmountStyles } from './useAmountStyles';
import { COLUMNS } from './columns';

interface TransactionRowProps {
  transaction: CardTransaction;
  /**
   * Should be the same function from one render to the next: `memo` compares props by identity, so
   * a new function each time would draw every row again.
   */
  onPress: (transaction: CardTransaction) => void;
}

/** One payment: when, for what, and how much. */
export const TransactionRow = memo(function TransactionRow({ transaction, onPress }: TransactionRowProps) {
  const styles = useStyles(createStyles);
  const amountStyles = useAmountStyles();
  // Its `styleClass` picks one of the credit, debit and declined styles, and the same view is
  // turned into the text of the amount.
  const view = getTransactionDetails(transaction);
  return (
    <TouchableOpacity role="button" style={styles.row} onPress={() => onPress(transaction)}>
      <Text style={[COLUMNS.date, styles.date]}>{writtenDate(transaction.executed_at, 'DD MMM YYYY')}</Text>
      <View style={COLUMNS.details}>
        <Text numberOfLines={1} style={styles.reference}>
          {transaction.trn_ref_number?.trim()}
        </Text>
        <Text numberOfLines={1} style={styles.description}>
          {transaction.description?.trim()}
        </Text>
      </View>
      <Text style={[COLUMNS.amount, styles.amount, amountStyles[view.styleClass]]}>
        {transactionAmount(view)}
      </Text>
    </TouchableOpacity>
  );
});

/**
 * `tabular-nums` gives all digits one width, so that amounts line up from row to row. The colour
 * of the amount is not set here but comes from `useAmountStyles`.
 */
const createStyles = themed(({ colors, spacing, typography }) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.px.xs,
    minHeight: 56,
    paddingVertical: spacing.sm,
    borderBottomWidth: 1,
    borderBottomColor: colors.divider,
  },
  date: { color: colors.textMuted, fontSize: typography.sizes.sm },
  reference: {
    color: colors.text,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.semibold,
  },
  description: { marginTop: 2, color: colors.textMuted, fontSize: typography.sizes.sm },
  amount: {
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.bold,
    fontVariant: ['tabular-nums'],
  },
}));
