/*
 * Draws two boxes with an arrow between them: the net amount in the source currency, and that same
 * amount, put through `converted` with the exchange rate, in the destination currency. Both boxes
 * are one component, which leaves the wording of the sum to `formatActivityAmount`.
 */
import { Text, View } from 'react-native';
import type { Amount } from '@/core/data/read';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import type { CryptoTransfer } from '@/transfers/data/cryptoTransferRecords';
import { converted, formatActivityAmount } from '../../rules/activityTexts';
import { useStoreActivityDetailStyles } from './useStoreActivityDetailStyles';

interface CurrencyBoxProps {
  label: string;
  /**
   * Without a currency the code line stays empty, and the formatter is handed the undefined value
   * as it is.
   */
  currency: string | undefined;
  amount: Amount | undefined;
}

/**
 * The label also names the group for screen readers, which tells the two alike boxes apart.
 */
const CurrencyBox = ({ label, currency, amount }: CurrencyBoxProps) => {
  const styles = useStoreActivityDetailStyles();
  return (
    <View role="group" aria-label={label} style={styles.currency}>
      <Text style={styles.label}>{label}</Text>
      <Text style={styles.code}>{currency}</Text>
      <Text style={styles.amount}>{formatActivityAmount(amount, currency)}</Text>
    </View>
  );
};

/** The amount that was changed, and what it came to in the other currency. */
export const CurrencyBoxes = ({ transfer }: { transfer: CryptoTransfer }) => {
  const styles = useStoreActivityDetailStyles();
  const { colors } = useTheme();
  const { source_currency, destination_currency, net_amount, exchange_rate } = transfer;
  return (
    <View style={styles.currencies}>
      <CurrencyBox label="From" currency={source_currency} amount={net_amount} />
      <Ionicons name="arrow-forward" size={20} color={colors.primary} />
      <CurrencyBox label="To" currency={destination_currency} amount={converted(net_amount, exchange_rate)} />
    </View>
  );
};
