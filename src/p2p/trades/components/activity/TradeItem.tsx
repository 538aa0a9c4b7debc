/*
 * Draws the card of a single trade in three bands: direction and counterparty, amounts with the
 * button that opens the trade, and state with fee and ID. What has to be worked out comes from
 * tradeFacts, while the amounts and the rate are formatted straight from the record. The component
 * is memoized, so it skips a render only if the parent passes the same trade object and the same
 * onView function again.
 */
import { memo } from 'react';
import { Text, View } from 'react-native';
import { STATUS_COLORS } from '@/core/theme/statusColors';
import { useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Capitals } from '@/platform/Capitals';
import { CopyButton } from '@/ui/CopyButton';
import { formatCurrency } from '@/ui/format';
import type { P2PTrade } from '../../../data/tradeRecords';
import { OfferButton } from '../../../offers/components/listing/OfferButton';
import { tradeFacts } from '../../rules/tradeActivity';
import { ID_ICON, tradeItemThemedStyles } from './tradeItemStyles';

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
  // A dispute decides the colour alone; the wording of the badge still comes from tradeFacts.
  const statusColor = trade.disputed ? colors.error : colors.secondary;
  // Appends two hex digits of opacity, so ground has to be a six-digit hex colour: "#FF0000"
  // becomes "#FF000015", about 8% opaque (21 of 255). The text takes the full ground colour unless
  // another is given, as the SELL badge does.
  const tinted = (ground: string, color = ground) => [
    styles.badge,
    { backgroundColor: `${ground}15`, color },
  ];
  // The ID is shown shortened, but the copy button hands over the whole trade.id.
  return (
    <View style={styles.card}>
      <View style={styles.band}>
        <Text style={tinted(accent, isSale ? STATUS_COLORS.pending : accent)}>{isSale ? 'SELL' : 'BUY'}</Text>
        <View style={styles.right}>
          <Text numberOfLines={1} style={styles.name}>
            {counterparty}
          </Text>
          <Text style={styles.muted}>{date}</Text>
        </View>
      </View>
      <View style={[styles.band, styles.price]}>
        <View style={styles.left}>
          <Capitals style={styles.label}>{`${isSale ? 'Selling' : 'Buying'} Amount`}</Capitals>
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
        <View style={styles.state}>
          <Text style={tinted(statusColor)}>{status}</Text>
        </View>
        <View style={styles.right}>
          <Text style={styles.muted}>{`Fee: ${formatCurrency(fee)} USD`}</Text>
          <View style={styles.idLine}>
            <Text style={styles.id}>{`ID: ${shortId}`}</Text>
            <CopyButton
              what="trade ID"
              text={trade.id}
              hitSlop={14}
              style={styles.copy}
              icon={() => ({ size: ID_ICON })}
            />
          </View>
        </View>
      </View>
    </View>
  );
});
