/*
 * Draws one offer as a card, with the trader on top, then the price beside the button, then the
 * limits and the payment method. The offer itself comes from the hit, while online state,
 * last-seen time and reviews come from lookup maps passed beside it. The first two are keyed by
 * the trader's user name and the third by the profile's id, so the keys must not be mixed up. A
 * press on the button hands the offer's id and the user name to the parent.
 */
import { memo } from 'react';
import { Text, View } from 'react-native';
import type { Id } from '@/core/data/read';
import { useTheme } from '@/core/theme/ThemeContext';
import type { OfferHit } from '@/p2p/data/offerRecords';
import { Capitals } from '@/platform/Capitals';
import { Ionicons } from '@/platform/Ionicons';
import { formatCurrency } from '@/ui/format';
import type { LastSeen, OnlineStatuses } from '../../hooks/useOnlineStatuses';
import { lastSeenText } from '../../rules/lastSeen';
import { ratingOf, type ReviewCounts } from '../../rules/reviews';
import { OfferButton } from './OfferButton';
import { useOfferListingStyles } from './useOfferListingStyles';

interface OfferListItemProps {
  hit: OfferHit;
  /**
   * This map and the two below come in whole, not as one trader's entry. The card is memoized by
   * shallow comparison, so a new map object redraws it even when its own trader's entry is the
   * same; a new `onPress` function does so too.
   */
  statuses: OnlineStatuses;
  lastSeen: LastSeen;
  reviewCounts: ReviewCounts;
  onPress: (id: Id, userName: string | undefined) => void;
  buttonLabel?: string;
  /**
   * When it is missing or empty the theme's primary colour is used, so the button's own purple
   * does not come into play here.
   */
  buttonColor?: string;
}

/** An offer as others see it: who makes it, at what price, and within which limits. */
export const OfferListItem = memo(function OfferListItem({
  hit,
  statuses,
  lastSeen,
  reviewCounts,
  onPress,
  buttonLabel = 'Buy',
  buttonColor,
}: OfferListItemProps) {
  const styles = useOfferListingStyles();
  const { colors } = useTheme();
  // The label is both the shown name and the source of the initials: "market" gives "MA". The user
  // name is not shown; it serves for the lookups and for `onPress`.
  const { profile, fiatCurrency, customOfferLabel } = hit;
  // A trader with no entry yet gives undefined, which is not true, so the card shows the grey dot
  // and the last-seen text.
  const isOnline = statuses[profile.userName ?? ''] === true;
  // Undefined for a trader without an entry, and `ratingOf` gets it as it is. That is why the
  // reviews line below reads it with `?.`.
  const tally = reviewCounts[profile.id ?? ''];
  // Undefined means that there is no rating, which differs from a rating of 0: that one still
  // shows as "Rating: 0%" with its count of reviews.
  const rating = ratingOf(tally);
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <View style={styles.trader}>
          <View aria-hidden>
            <View style={styles.avatar}>
              <Text allowFontScaling={false} style={styles.initials}>
                {customOfferLabel.slice(0, 2).toUpperCase()}
              </Text>
            </View>
            <View style={[styles.dot, { backgroundColor: isOnline ? colors.success : colors.gray }]} />
          </View>
          <Text numberOfLines={1} style={styles.name}>
            {customOfferLabel}
          </Text>
        </View>
        <View style={styles.standing}>
          <Text style={[styles.standingText, isOnline && styles.online]}>
            {isOnline ? 'Online' : lastSeenText(lastSeen[profile.userName ?? ''])}
          </Text>
          <View style={styles.trades}>
            <Text style={styles.standingText}>{`${profile.totalTrades ?? ''} trades`}</Text>
            <Ionicons name="star" size={11} color={colors.warning} />
          </View>
          {rating === undefined ? (
            <Text style={styles.standingText}>No rating</Text>
          ) : (
            <>
              <Text style={styles.standingText}>{`Rating: ${rating}%`}</Text>
              <Text style={styles.standingText}>{`Reviews: ${tally?.totalVotes}`}</Text>
            </>
          )}
        </View>
      </View>
      <View style={styles.priceBlock}>
        <View style={styles.prices}>
          <Capitals style={styles.priceLabel}>Price</Capitals>
          <Text style={styles.price}>
            <Text style={styles.code}>{`${fiatCurrency.code} `}</Text>
            {formatCurrency(hit.tradeRate)}
          </Text>
          <Text style={styles.available}>{`Available: ${formatCurrency(hit.availableAmount)} USD`}</Text>
        </View>
        <OfferButton
          placeholder={buttonLabel}
          backgroundColor={buttonColor || colors.primary}
          onPress={() => onPress(hit.id, profile.userName)}
        />
      </View>
      <View style={styles.foot}>
        <Text style={styles.limit}>
          {`Limit: ${formatCurrency(hit.rangeMin)} - ${formatCurrency(hit.rangeMax)} ${fiatCurrency.code}`}
        </Text>
        <Text style={styles.method}>{hit.paymentMethod.name}</Text>
      </View>
    </View>
  );
});
