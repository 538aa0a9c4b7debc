import { Ionicons } from '@/platform/Ionicons';
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import type { Theme } from '@/core/theme/theme';
import { useStyles } from '@/core/theme/ThemeContext';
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
import { useStatusColors, useTransactionIcon } from './transactionLook';

interface TransactionRowProps {
  transaction: AgentTransaction;
  symbol: string;
  showBalance: boolean;
  onPress: (transaction: AgentTransaction) => void;
}

/** One row of the history. */
export const TransactionRow = memo(function TransactionRow({
  transaction,
  symbol,
  showBalance,
  onPress,
}: TransactionRowProps) {
  const styles = useStyles(createStyles);
  const symbolFor = useTokenSymbol();
  const statusColors = useStatusColors();
  const icon = useTransactionIcon(transaction);
  const spent = showBalance ? formatSwapSpent(transaction, symbolFor) : null;
  return (
    <TouchableOpacity role="button" style={styles.row} onPress={() => onPress(transaction)}>
      <View style={styles.icon}>
        <Ionicons name={icon.name} size={wp(5)} color={icon.color} />
      </View>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.title}>
          {transactionTitle(transaction)}
        </Text>
        <Text style={styles.muted}>{rowTime(transaction.createdAt)}</Text>
      </View>
      <View style={styles.amounts}>
        <Text style={styles.amount}>
          {showBalance ? formatTransactionAmount(transaction, symbol, symbolFor) : HIDDEN_BALANCE}
        </Text>
        {spent ? <Text style={styles.muted}>{spent}</Text> : null}
        <Text style={[styles.status, { color: statusColors[statusTone(transaction.status)] }]}>
          {statusLabel(transaction)}
        </Text>
      </View>
    </TouchableOpacity>
  );
});

const createStyles = ({ colors }: Theme) => ({
  row: {
    flexDirection: 'row' as const,
    alignItems: 'center' as const,
    paddingVertical: hp(1.5),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.border,
  },
  icon: {
    width: wp(10),
    height: wp(10),
    alignItems: 'center' as const,
    justifyContent: 'center' as const,
    borderRadius: wp(5),
    backgroundColor: colors.surfaceAlt,
  },
  texts: { flex: 1, marginHorizontal: wp(3) },
  title: { color: colors.text, fontSize: hp(1.7), fontWeight: '700' as const },
  muted: { marginTop: 2, color: colors.textMuted, fontSize: hp(1.4) },
  amounts: { alignItems: 'flex-end' as const },
  amount: {
    color: colors.text,
    fontSize: hp(1.7),
    fontWeight: '600' as const,
    fontVariant: ['tabular-nums' as const],
  },
  status: { marginTop: 2, fontSize: hp(1.4), fontWeight: '600' as const },
});
