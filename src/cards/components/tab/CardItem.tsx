/*
 * Draws one page of the card carousel: the picture, with the owner's name and the balance laid
 * over it. The page fades and shrinks as it leaves the middle, driven straight by the shared
 * scroll position. The balance, and whether it is loading or shown, come from the parent, so all
 * pages agree and one press on the eye changes them together.
 */
import { Animated, Image, Text, useWindowDimensions, View } from 'react-native';
import { useAuth } from '@/core/auth/useAuth';
import { hp, wp } from '@/core/theme/size';
import { BalanceEye } from '@/ui/BalanceEye';
import { LargeSum } from '@/ui/LargeSum';
import type { CardFace } from './cardTabContent';
import { useCardPageStyles } from './useCardPageStyles';

/**
 * Has the same length for every balance, so it does not hint at the size of the sum.
 */
const HIDDEN = '••••';
/** With larger texts the balance would reach up to the card's chip. */
const LARGEST = 1.3;

export interface CardBalance {
  /**
   * Ready to show, as it goes on the card unchanged.
   */
  text: string;
  isLoading: boolean;
  isShown: boolean;
  toggle: () => void;
}

interface CardItemProps {
  item: CardFace;
  /**
   * The page's place in the list; it must match the order of the pages, as the scroll offsets are
   * worked out from it.
   */
  index: number;
  /** How far the cards have been swiped. */
  scrollX: Animated.Value;
  balance: CardBalance;
}

/** One page of the carousel: a card with its owner's name and its balance. */
export const CardItem = ({ item, index, scrollX, balance }: CardItemProps) => {
  const styles = useCardPageStyles();
  const { user } = useAuth();
  const { width, fontScale } = useWindowDimensions();
  // Gives 1 when this page is in front and aside when it is a page or more away. For index 1 at a
  // width of 400 the range is 0, 400, 800, so with an aside of 0.8 an offset of 200 gives 0.9.
  // Without the clamp, pages further off would go on fading and shrinking.
  const follow = (aside: number) =>
    scrollX.interpolate({
      inputRange: [index - 1, index, index + 1].map((page) => page * width),
      outputRange: [aside, 1, aside],
      extrapolate: 'clamp',
    });
  // LargeSum gets its limit on text size through the size itself: at a font scale of 2 the factor
  // is 1.3 / 2 = 0.65, which comes to 1.3 once the text is scaled by 2. Up to a scale of 1.3 the
  // factor stays 1. A missing user leaves the name blank rather than printing "undefined".
  return (
    <Animated.View
      style={[styles.page, { width, opacity: follow(0.8), transform: [{ scale: follow(0.9) }] }]}
    >
      <View style={styles.card}>
        <Image source={item.image} resizeMode="cover" style={styles.picture} aria-hidden />
        <View style={styles.face}>
          <Text numberOfLines={1} style={styles.name}>
            {`${user?.first_name ?? ''} ${user?.last_name ?? ''}`.toUpperCase()}
          </Text>
          <View>
            <View style={styles.balanceHead}>
              <Text maxFontSizeMultiplier={LARGEST} style={styles.balanceLabel}>
                BALANCE
              </Text>
              <BalanceEye isShown={balance.isShown} what="balance" onPress={balance.toggle} />
            </View>
            {balance.isLoading ? (
              <View role="progressbar" aria-label="Loading balance" style={styles.bone} />
            ) : (
              <LargeSum
                text={balance.isShown ? balance.text : HIDDEN}
                size={hp(3.2) * Math.min(1, LARGEST / fontScale)}
                width={wp(60)}
                style={styles.balance}
              />
            )}
          </View>
        </View>
      </View>
    </Animated.View>
  );
};
