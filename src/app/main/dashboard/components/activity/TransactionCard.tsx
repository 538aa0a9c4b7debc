/*
 * Shows one transfer as a card with its date and status on top, then the amount, the other party
 * and the type. The texts come from the activityCard rules, so this component holds layout and no
 * logic about transfers. A press hands the whole transfer back to the parent.
 */
import { memo } from 'react';
import { Text, View } from 'react-native';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { capitalizeWords } from '@/ui/format';
import { whiteCard } from '@/ui/pageFrame';
import type { ListedTransfer } from '../../data/TransactionRepository';
import { cardAmount, counterparty, localDate, statusLook } from '../../rules/activityCard';

interface TransactionCardProps {
  transfer: ListedTransfer;
  /**
   * Takes the transfer as an argument so that one function can serve a whole list of cards. Keep
   * that function stable, for instance with useCallback: memo compares props by identity, and a
   * new function on each render of the parent would draw the card again each time.
   */
  onPress: (transfer: ListedTransfer) => void;
}

/** One transfer of the whole history. */
export const TransactionCard = memo(function TransactionCard({ transfer, onPress }: TransactionCardProps) {
  const styles = useStyles(createStyles);
  // The look may come without a colour; the status then keeps the text colour of its base style. A
  // given colour wins because it stands later in the style array.
  const status = statusLook(transfer.external_status);
  return (
    <TouchableOpacity role="button" style={styles.card} onPress={() => onPress(transfer)}>
      <View style={styles.top}>
        <Text style={styles.date}>{localDate(transfer.created_at)}</Text>
        <Text style={[styles.status, status.color ? { color: status.color } : null]}>{status.text}</Text>
      </View>
      <Text style={styles.amount}>{cardAmount(transfer)}</Text>
      <Text numberOfLines={2} style={styles.counterparty}>
        {counterparty(transfer)}
      </Text>
      <Text style={styles.type}>{capitalizeWords(transfer.transfer_type)}</Text>
    </TouchableOpacity>
  );
});

/**
 * The top row may wrap, so a long status moves below the date when the two do not fit side by
 * side.
 */
const createStyles = themed(({ colors, spacing, typography }) => ({
  card: {
    ...whiteCard,
    marginBottom: spacing.lg,
    paddingHorizontal: spacing.px.lg,
    paddingVertical: spacing.lg,
  },
  top: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: spacing.px.md,
  },
  date: { color: colors.textMuted, fontSize: typography.sizes.base },
  status: {
    color: colors.text,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.bold,
  },
  amount: {
    marginTop: spacing.sm,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xl,
  },
  counterparty: { marginTop: spacing.xs, color: colors.textMuted, fontSize: typography.sizes.base },
  type: {
    marginTop: spacing.sm,
    color: colors.primary,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.semibold,
  },
}));
