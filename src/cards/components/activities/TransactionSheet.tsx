/*
 * Shows the facts of one payment in a bottom sheet, one row for each. The sheet itself is always
 * mounted, so its ref works before a payment has been chosen, and it is empty until then. The
 * facts come from the same rules that the rows of the list use, so date and amount read alike in
 * both places.
 */
import type { Ref } from 'react';
import { Text } from 'react-native';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { FactRow } from '@/ui/FactRow';
import { FixedBottomSheet, type FixedSheetHandle } from '@/ui/FixedBottomSheet';
import { SheetScrollView } from '@/ui/Sheet';
import type { CardTransaction } from '../../data/cardRecords';
import {
  getTransactionDetails,
  parseTransactionDate,
  transactionAmount,
  writtenDate,
} from '../../rules/cardTransactions';
import { useAmountStyles } from './useAmountStyles';

interface TransactionSheetProps {
  transaction: CardTransaction | undefined;
  ref: Ref<FixedSheetHandle>;
}

/**
 * Kept apart from the sheet so that its code can count on having a transaction.
 */
const TransactionFacts = ({ transaction }: { transaction: CardTransaction }) => {
  const styles = useStyles(createStyles);
  const amountStyles = useAmountStyles();
  const { executed_at, trn_ref_number, description } = transaction;
  const view = getTransactionDetails(transaction);
  // Used for both the type and the amount: for a declined payment the two are muted and struck
  // through.
  const amountStyle = amountStyles[view.styleClass];
  // Parsed here for the time alone, as `writtenDate` does the date. A date that cannot be parsed
  // gives an empty time instead of the "Invalid Date" that dayjs would write. A valid 14:05 reads
  // "2:05 PM".
  const time = parseTransactionDate(executed_at);
  return (
    <SheetScrollView contentContainerStyle={styles.content}>
      <Text role="heading" style={styles.title}>
        Transaction Details
      </Text>
      <FactRow line="below" label="Date" value={writtenDate(executed_at, 'DD MMM YYYY')} />
      <FactRow line="below" label="Time" value={time.isValid() ? time.format('h:mm A') : ''} />
      <FactRow line="below" label="Reference" value={trn_ref_number} />
      <FactRow line="below" label="Description" value={description?.trim()} />
      <FactRow line="below" label="Type" value={view.typeText} valueStyle={amountStyle} />
      <FactRow line="below" label="Amount" value={transactionAmount(view)} valueStyle={amountStyle} />
    </SheetScrollView>
  );
};

/** One payment in full. */
export const TransactionSheet = ({ transaction, ref }: TransactionSheetProps) => (
  <FixedBottomSheet ref={ref} height={400} openDuration={250}>
    {transaction ? <TransactionFacts transaction={transaction} /> : null}
  </FixedBottomSheet>
);

const createStyles = themed(({ colors, spacing, typography }) => ({
  content: { paddingHorizontal: spacing.px.xl, paddingBottom: spacing.xl },
  title: {
    marginBottom: spacing.sm,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xl,
  },
}));
