/*
 * Draws one card in the broker's list of offers and passes presses up to the parent; it keeps no
 * state of its own. While `hit.isDelisting` is set, the card is just a waiting notice. Otherwise
 * the status text and the switch both follow `hit.active`, so they agree with each other and
 * change once the parent supplies a hit with the new value.
 */
import { memo } from 'react';
import { Text, View } from 'react-native';
import type { Id } from '@/core/data/read';
import { STATUS_COLORS } from '@/core/theme/statusColors';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { Capitals } from '@/platform/Capitals';
import { Switch } from '@/platform/Switch';
import { formatCurrency } from '@/ui/format';
import type { OfferHit, TradeSide } from '../../data/offerRecords';
import { OfferButton } from './listing/OfferButton';
import { useOfferListingStyles } from './listing/useOfferListingStyles';

interface MyOfferListItemProps {
  hit: OfferHit;
  /**
   * Affects nothing but the colour of the Edit button: warning on the buy tab, primary otherwise.
   */
  tab: TradeSide;
  /**
   * The item is wrapped in memo, which compares props by identity. Callbacks that are recreated on
   * each render of the list would make every card render again, and a hit that is mutated in place
   * would not show its change.
   */
  onEdit: (id: Id) => void;
  /**
   * Gets the whole hit and the wanted state, whereas `onEdit` gets the id alone.
   */
  onStatusChange: (hit: OfferHit, isActive: boolean) => void;
}

/** One of the broker's own offers. */
export const MyOfferListItem = memo(function MyOfferListItem({
  hit,
  tab,
  onEdit,
  onStatusChange,
}: MyOfferListItemProps) {
  // The hooks stay above the early return for delisting. An offer can enter that state between two
  // renders, and React needs the same hooks to run each time.
  const shared = useOfferListingStyles();
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  // An offer without the flag counts as offline. The first two characters of the label become the
  // initials, so "Quick pay" gives "QU".
  const { customOfferLabel: label, active = false, fiatCurrency } = hit;

  // Neither the switch nor the Edit button exists in this branch, so an offer on its way out
  // cannot be changed from here.
  if (hit.isDelisting) {
    return (
      <View style={[shared.card, styles.delisting]}>
        <ActivityIndicator size="small" color={colors.primary} />
        <Text style={styles.delistingText}>Delisting offer...</Text>
      </View>
    );
  }
  return (
    <View style={shared.card}>
      <View style={[shared.head, styles.head]}>
        <View style={shared.trader}>
          <View aria-hidden style={shared.avatar}>
            <Text allowFontScaling={false} style={shared.initials}>
              {label.slice(0, 2).toUpperCase()}
            </Text>
          </View>
          <Text numberOfLines={1} style={shared.name}>
            {label}
          </Text>
        </View>
        <Text style={[styles.status, active && styles.active]}>{active ? 'ACTIVE' : 'OFFLINE'}</Text>
        <Switch
          aria-label={`${label}, on the market`}
          value={active}
          trackColor={{ false: colors.lightGray, true: colors.success }}
          thumbColor={colors.white}
          onValueChange={(isActive) => onStatusChange(hit, isActive)}
        />
      </View>
      <View style={shared.priceBlock}>
        <View style={shared.prices}>
          <Capitals style={shared.priceLabel}>Price</Capitals>
          <Text style={shared.price}>{`${fiatCurrency.code} ${formatCurrency(hit.tradeRate)}`}</Text>
          <Text style={shared.available}>{`Available: ${formatCurrency(hit.availableAmount)} USD`}</Text>
        </View>
        <OfferButton
          placeholder="Edit"
          backgroundColor={tab === 'buy' ? colors.warning : colors.primary}
          onPress={() => onEdit(hit.id)}
        />
      </View>
      <View style={shared.foot}>
        <Text style={shared.limit}>
          {`Limit: ${formatCurrency(hit.rangeMin)} - ${formatCurrency(hit.rangeMax)} ${fiatCurrency.code}`}
        </Text>
        <Text style={shared.method}>{hit.paymentMethod.name}</Text>
      </View>
    </View>
  );
});

/**
 * The fixed height keeps the waiting card from shrinking to its spinner and one line of text.
 */
const createStyles = themed(({ colors, spacing, typography }) => ({
  delisting: { height: 150, alignItems: 'center', justifyContent: 'center', gap: spacing.md },
  delistingText: { color: colors.textMuted, fontSize: typography.sizes.base },
  head: { alignItems: 'center' },
  status: {
    color: colors.textMuted,
    fontSize: typography.sizes.xs,
    fontWeight: typography.weights.bold,
    letterSpacing: typography.letterSpacing.wide,
  },
  active: { color: STATUS_COLORS.success },
}));
