/*
 * Draws one card of the swiped catalogue, with title, badge and the price that feeOf gives for the
 * current coupons. Size and opacity are derived from the shared scroll position, so swiping
 * animates the card without new props.
 */
import { memo } from 'react';
import { Animated, Image, Text, View } from 'react-native';
import { feeOf, type CardProduct, type CouponDiscounts } from '../../rules/catalogue';
import { FULL_SIZE, useCardOptionStyles } from './useCardOptionStyles';

interface ApplyForCardDisplayItemProps {
  item: CardProduct;
  /**
   * The card's place in the row, from 0. It is multiplied by FULL_SIZE, so it must match where the
   * card really lies.
   */
  index: number;
  /** How far the cards have been swiped. */
  scrollX: Animated.Value;
  couponDiscounts: CouponDiscounts;
}

/** One card of the catalogue, with its price. */
export const ApplyForCardDisplayItem = memo(function ApplyForCardDisplayItem({
  item,
  index,
  scrollX,
  couponDiscounts,
}: ApplyForCardDisplayItemProps) {
  const styles = useCardOptionStyles();
  // Gives 1 when this card is in the middle and the value of aside when it is one card away. For
  // index 2 and aside 0.6, a scroll of 2 * FULL_SIZE gives 1, and 2.5 * FULL_SIZE gives 0.8. The
  // clamp holds 0.6 further out; without it the value would go on falling, to 0.2 at two cards
  // away.
  const follow = (aside: number) =>
    scrollX.interpolate({
      inputRange: [index - 1, index, index + 1].map((place) => place * FULL_SIZE),
      outputRange: [aside, 1, aside],
      extrapolate: 'clamp',
    });
  return (
    <Animated.View style={[styles.card, { opacity: follow(0.6), transform: [{ scale: follow(0.9) }] }]}>
      <Image
        source={item.image}
        resizeMode={item.isUpright ? 'contain' : 'cover'}
        style={[styles.picture, item.isUpright && styles.uprightPicture]}
        aria-hidden
      />
      <View style={[styles.veil, item.isUpright && styles.uprightText]}>
        <View style={styles.cardHead}>
          <Text maxFontSizeMultiplier={1.1} style={styles.cardTitle}>
            {item.title}
          </Text>
          {item.recommended ? (
            <Text maxFontSizeMultiplier={1} style={styles.badge}>
              Recommended
            </Text>
          ) : null}
        </View>
        <Text style={styles.cardPrice}>{`$${feeOf(item, couponDiscounts)}`}</Text>
      </View>
    </Animated.View>
  );
});
