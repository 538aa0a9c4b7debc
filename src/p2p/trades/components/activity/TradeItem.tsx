import { memo } from 'react';
import { Text, View } from 'react-native';
import { useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { formatCurrency } from '@/ui/format';
import { useCopyMark } from '@/ui/useCopyMark';
import type { P2PTrade } from '../../../data/tradeRecords';
import { OfferButton } from '../../../offers/components/listing/OfferButton';
import { tradeFacts } from '../../rules/tradeActivity';
import { tradeItemThemedStyles } from './tradeItemStyles';

const MARK_MS = 2000;

const TradeId = ({ id, shortId }: { id: string; shortId: string }) => {
  const styles = useStyles(tradeItemThemedStyles);
  const { colors } = useTheme();
  const { isCopied, copy } = useCopyMark(MARK_MS);
  return (
    <View style={styles.copy}>
      <Text style={styles.id}>{`ID: ${shortId}`}</Text>
      <TouchableOpacity
        role="button"
        aria-label={isCopied ? 'Copied trade ID' : 'Copy trade ID'}
        hitSlop={14}
        onPress={() => void copy(id)}
      >
        <Ionicons
          name={isCopied ? 'checkmark' : 'copy-outline'}
          size={16}
          color={isCopied ? colors.success : colors.textMuted}
        />
      </TouchableOpacity>
    </View>
  );
};

interface TradeItemProps {
  trade: P2PTrade;
  onView: (id: string) => void;
}

/** One of the user's trades. */
export const TradeItem = memo(function TradeItem({ trade, onView }: TradeItemProps) {
  const styles = useStyles(tradeItemThemedStyles);
  const { colors } = useTheme();
  const { isSale, counterparty, date, status, fee, shortId } = tradeFacts(trade);
  const accent = isSale ? colors.warning : colors.primary;
  const statusColor = trade.disputed ? colors.error : colors.secondary;
  const tinted = (color: string) => [styles.badge, { backgroundColor: `${color}15`, color }];
  return (
    <View style={styles.card}>
      <View style={styles.band}>
        <Text style={tinted(accent)}>{trade.trade_type?.toUpperCase()}</Text>
        <View style={styles.right}>
          <Text numberOfLines={1} style={styles.name}>
            {counterparty}
          </Text>
          <Text style={styles.muted}>{date}</Text>
        </View>
      </View>
      <View style={[styles.band, styles.price]}>
        <View style={styles.left}>
          <Text style={styles.label}>{`${isSale ? 'Selling' : 'Buying'} Amount`}</Text>
          <Text
            style={styles.amount}
          >{`${trade.fiat_currency_code ?? ''} ${formatCurrency(trade.fiat)}`}</Text>
          <Text style={styles.detail}>
            {`Qty: ${formatCurrency(trade.crypto_amount)} ${trade.crypto_currency_code ?? ''}`}
          </Text>
          <Text style={styles.detail}>{`Rate: ${formatCurrency(trade.trade_rate)}`}</Text>
        </View>
        <OfferButton placeholder="View" backgroundColor={accent} onPress={() => onView(trade.id)} />
      </View>
      <View style={[styles.band, styles.footer]}>
        <View style={styles.left}>
          <Text style={tinted(statusColor)}>{status}</Text>
        </View>
        <View style={styles.right}>
          <Text style={styles.muted}>{`Fee: ${formatCurrency(fee)} USD`}</Text>
          <TradeId id={trade.id} shortId={shortId} />
        </View>
      </View>
    </View>
  );
});
