/*
 * Turns one transaction into a pressable ledger row. The rules for history supply the title,
 * amounts and status, the look helpers supply the icon and the amount's colour, and LedgerRow lays
 * them out on the row's part of the card. What was spent in a swap and the status follow as
 * children of that row.
 */
import { memo } from 'react';
import { Text, View } from 'react-native';
import { hp, legible, wp } from '@/core/theme/size';
import { STATUS_COLORS } from '@/core/theme/statusColors';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import type { AgentTransaction } from '../data/records/history';
import { useTokenSymbol } from '../hooks/useTokenSymbol';
import { HIDDEN_BALANCE, rowTime } from '../rules/formats';
import {
  formatSwapSpent,
  formatTransactionAmount,
  statusLabel,
  statusTone,
  transactionTitle,
} from '../rules/history';
import type { PlaceOnCard } from './cardStyle';
import { LedgerRow } from './LedgerRow';
import { amountColor, useTransactionIcon } from './transactionLook';
import { useTexts } from './texts';

/**
 * Worked out once, when the module loads. With a size of 12 the width below comes to 115.2.
 */
const TIME_SIZE = legible(hp(1.45));
/** As wide as the longest date with its time, so that these stay on one line. */
const TIME_WIDTH = TIME_SIZE * 9.6;

interface TransactionRowProps extends PlaceOnCard {
  transaction: AgentTransaction;
  symbol: string;
  /**
   * False replaces the amount by a fixed text and drops the spent line; title, time and status
   * still show.
   */
  showBalance: boolean;
  /**
   * Gets the transaction back, so a list can hand the same function to all its rows. A new
   * function on each render would defeat the memo, which compares props shallowly.
   */
  onPress: (transaction: AgentTransaction) => void;
}

/** One row of the history. */
export const TransactionRow = memo(function TransactionRow({
  transaction,
  symbol,
  showBalance,
  onPress,
  ...place
}: TransactionRowProps) {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const symbolFor = useTokenSymbol();
  const icon = useTransactionIcon(transaction);
  // The colour below is chosen from this finished text and not from the transaction's number: a
  // leading plus sign with a status of tone "success" gives the colour for money in, and anything
  // else gives none.
  const amount = showBalance ? formatTransactionAmount(transaction, symbol, symbolFor) : HIDDEN_BALANCE;
  // Null, or an empty text, leaves out the line above the status.
  const spent = showBalance ? formatSwapSpent(transaction, symbolFor) : null;
  return (
    <TouchableOpacity role="button" onPress={() => onPress(transaction)}>
      <LedgerRow
        {...place}
        icon={
          <View style={styles.icon}>
            <Ionicons name={icon.name} size={wp(5)} color={icon.color} />
          </View>
        }
        title={transactionTitle(transaction)}
        subtitle={rowTime(transaction.createdAt)}
        wraps
        leastNames={TIME_WIDTH}
        amount={amount}
        amountColor={amountColor(transaction, amount)}
      >
        {spent ? <Text style={[texts.small, styles.spent]}>{spent}</Text> : null}
        <Text style={[styles.status, { color: STATUS_COLORS[statusTone(transaction.status)] }]}>
          {statusLabel(transaction)}
        </Text>
      </LedgerRow>
    </TouchableOpacity>
  );
});

/**
 * The icon's radius is half its width, which makes the box a circle.
 */
const createStyles = themed(({ colors, typography }) => ({
  icon: {
    width: wp(10),
    height: wp(10),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: wp(5),
    backgroundColor: colors.surfaceAlt,
  },
  spent: { marginTop: 2 },
  status: { marginTop: 2, fontSize: typography.sizes.sm, fontWeight: '600' },
}));
