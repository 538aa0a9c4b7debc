/*
 * Draws one transfer as a card that is pressable as a whole: date and amount on top, the two
 * parties, optional costs, and the status at the foot. Texts and colours come from the activity
 * rules; the card itself only decides which facts are worth a line.
 */
import { memo } from 'react';
import { Text, View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import type { CryptoTransfer } from '@/transfers/data/cryptoTransferRecords';
import { capitalizeWords } from '@/ui/format';
import { formatActivityAmount, formatActivityDate, getStatusColor, hasRate } from '../../rules/activityTexts';
import { useStoreActivityStyles } from './useStoreActivityStyles';

/**
 * Keeps to a single line, so a long description is cut off and does not stretch the card. A
 * missing value leaves the label alone.
 */
const Fact = ({ label, value }: { label: string; value: string | number | undefined }) => {
  const styles = useStoreActivityStyles();
  return (
    <Text numberOfLines={1} style={styles.fact}>
      <Text style={styles.factLabel}>{label}</Text> {value}
    </Text>
  );
};

interface StoreTransferCardProps {
  transfer: CryptoTransfer;
  /**
   * Gets the transfer back, so a list can pass one and the same function to every card. A new
   * function on each render would defeat the memo.
   */
  onPress: (transfer: CryptoTransfer) => void;
}

/** One transfer of the store's wallet. */
export const StoreTransferCard = memo(function StoreTransferCard({
  transfer,
  onPress,
}: StoreTransferCardProps) {
  const styles = useStoreActivityStyles();
  const { colors } = useTheme();
  const { fees, exchange_rate, external_status } = transfer;
  // Fees may come as text: '0.00' turns into 0 and hides the line, as does text that is no number.
  // The ternaries give null, since a bare 0 outside a Text would fail in React Native.
  return (
    <TouchableOpacity role="button" style={styles.card} onPress={() => onPress(transfer)}>
      <View style={styles.top}>
        <Text style={styles.date}>{formatActivityDate(transfer.created_at)}</Text>
        <Text style={styles.amount}>
          {formatActivityAmount(transfer.net_amount, transfer.source_currency)}
        </Text>
      </View>
      <Text style={styles.type}>{capitalizeWords(transfer.transfer_type)}</Text>
      <Fact label="From:" value={transfer.from_description} />
      <Fact label="To:" value={transfer.to_description} />
      <View style={styles.facts}>
        {Number(fees ?? 0) ? (
          <Fact label="Fees:" value={formatActivityAmount(fees, transfer.fees_currency)} />
        ) : null}
        {hasRate(exchange_rate) ? <Fact label="Rate:" value={exchange_rate} /> : null}
      </View>
      <View style={styles.foot}>
        <Text style={[styles.status, { color: getStatusColor(external_status) }]}>
          {external_status?.toUpperCase()}
        </Text>
        <View style={styles.more}>
          <Text style={styles.moreText}>View Details</Text>
          <Ionicons name="chevron-forward" size={16} color={colors.primary} />
        </View>
      </View>
    </TouchableOpacity>
  );
});
