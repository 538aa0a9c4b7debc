/*
 * Shows the cards of the catalogue in a snapping carousel and begins the application for the one
 * in the middle. The index of the current card is the shared state: scrolling or tapping a dot
 * changes it, and the features, the coupon and the fee all follow from it. The scroll offset also
 * lives in an animated value that each card receives. Choosing a card checks the balance against
 * the fee, stores the card and its fee in AppContext, and only then opens the form.
 */
import { use, useRef, useState } from 'react';
import {
  Animated,
  useWindowDimensions,
  View,
  type FlatList,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
} from 'react-native';
import { useDashboardData } from '@/core/data/useDashboardData';
import { useAppNavigation } from '@/core/navigation/hooks';
import { AppContext } from '@/core/state/AppContext';
import { useTheme } from '@/core/theme/ThemeContext';
import { showAlert } from '@/platform/alerts';
import { chosenWhen } from '@/platform/chosen';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import type { BottomSheetHandle } from '@/ui/AppBottomSheet';
import { Container } from '@/ui/Container';
import { formatCurrency, roundedDown, transformCardType } from '@/ui/format';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { RefreshNotice } from '@/ui/RefreshNotice';
import { SecondaryButton } from '@/ui/SecondaryButton';
import { ApplyForCardDisplayItem } from '../components/catalogue/ApplyForCardDisplayItem';
import { CardFeatures } from '../components/catalogue/CardFeatures';
import { CouponSheet } from '../components/catalogue/CouponSheet';
import { FULL_SIZE, useCardOptionStyles } from '../components/catalogue/useCardOptionStyles';
import { useCoupon } from '../hooks/useCoupon';
import { BALANCE_UNREAD, cards, feeOf, type CardProduct } from '../rules/catalogue';

/**
 * Lets the list work out positions without measuring, which holds only while each card takes
 * exactly FULL_SIZE. Card 2 starts at 2 * FULL_SIZE, the same sum that the dots and the scroll
 * listener use, so all three have to change together.
 */
const placeCard = (_cards: unknown, index: number) => ({
  length: FULL_SIZE,
  offset: FULL_SIZE * index,
  index,
});

/** The physical cards side by side: compare them, redeem a coupon, choose one. */
export const CardOptions = () => {
  const navigation = useAppNavigation();
  const styles = useCardOptionStyles();
  const { width } = useWindowDimensions();
  const { colors } = useTheme();
  const { availableBalance, reading } = useDashboardData({ navigation });
  const { couponDiscounts, setActiveDebCard, setActiveDebCardFee } = use(AppContext);
  const list = useRef<FlatList<CardProduct>>(null);
  const couponSheet = useRef<Pick<BottomSheetHandle, 'open'>>(null);
  // While a tapped dot scrolls to its card, the cards that glide past are not chosen.
  const [{ current }, setPlace] = useState<{ current: number; isLed?: boolean }>({ current: 0 });
  // State is used here without its setter, to keep one Animated.Value for the life of the screen.
  // A new value on a later render would cut the cards off from the scrolling.
  const [scrollX] = useState(() => new Animated.Value(0));
  // Also created once, so the handler keeps its identity. Its listener may not read render
  // variables such as current, because it would see those of the first render; it uses the updater
  // form of setPlace instead.
  const [follow] = useState(() =>
    Animated.event([{ nativeEvent: { contentOffset: { x: scrollX } } }], {
      useNativeDriver: true,
      // The native driver moves scrollX without waiting for JavaScript, while this listener runs
      // in JavaScript to work out which card is current.
      listener: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
        const place = Math.round(nativeEvent.contentOffset.x / FULL_SIZE);
        // The nearest card wins: an offset of 1.4 cards gives 1, and 1.6 gives 2. The clamp keeps
        // an offset beyond either end, such as -0.7 cards, from giving an index outside the
        // catalogue.
        const seen = Math.min(Math.max(place, 0), cards.length - 1);
        // After a tap that leads from card 0 to card 3, positions 1 and 2 leave the state as it
        // is. Arriving at 3 stores a place without isLed, and from then on scrolling chooses cards
        // again.
        setPlace((now) => (now.isLed && now.current !== seen ? now : { current: seen }));
      },
    }),
  );
  // The assertion rests on current staying within the catalogue, which the clamp and the dots' own
  // indexes ensure, and on the catalogue not being empty.
  const card = cards[current]!;
  const coupon = useCoupon(transformCardType(card.title));

  const handleGetYourCard = () => {
    const fee = feeOf(card, couponDiscounts);
    // This has to come before the comparison: Number(undefined) is NaN, and NaN < fee is false, so
    // an unread balance would pass as sufficient.
    if (availableBalance === undefined) {
      void reading.refetch();
      showAlert('Error', BALANCE_UNREAD);
      return;
    }
    // Converting both sides makes the comparison numeric; as strings, "9" would count as more than
    // "25". A balance equal to the fee is enough. The message rounds the balance down, so that one
    // just short of the fee does not look equal to it.
    if (Number(availableBalance) < Number(fee)) {
      showAlert(
        'Insufficient Balance',
        `You need at least $${fee} to apply for this card. Current balance: $${formatCurrency(roundedDown(Number(availableBalance)))}`,
      );
      return;
    }
    // DebitCardForm gets no route parameters and looks for the card in AppContext, so the choice
    // is stored before the navigation.
    setActiveDebCard(card.title);
    setActiveDebCardFee(fee);
    navigation.navigate('DebitCardForm');
  };

  // Beginning a drag stores the place without isLed, so a finger that interrupts a led scroll
  // takes over the choice at once.
  return (
    <Container title="Cards" navigation={navigation}>
      <RefreshNotice isOnPage readings={[reading]} />
      <Animated.FlatList
        ref={list}
        horizontal
        bounces={false}
        snapToInterval={FULL_SIZE}
        decelerationRate="fast"
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        style={styles.carousel}
        // Room at both ends, so that the first and the last card can stand in the middle too.
        contentContainerStyle={[styles.carouselContent, { paddingHorizontal: (width - FULL_SIZE) / 2 }]}
        data={cards}
        keyExtractor={({ title }) => title}
        getItemLayout={placeCard}
        onScroll={follow}
        onScrollBeginDrag={() => setPlace({ current })}
        renderItem={({ item, index }) => (
          <ApplyForCardDisplayItem
            item={item}
            index={index}
            scrollX={scrollX}
            couponDiscounts={couponDiscounts}
          />
        )}
      />
      <View style={styles.dots}>
        {cards.map(({ title }, index) => (
          <Pressable
            key={title}
            role="button"
            aria-label={title}
            {...chosenWhen(index === current)}
            style={styles.dotArea}
            onPress={() => {
              // Set before the scroll starts, so that its first events already find isLed. The dot
              // and the features change at once, without waiting for the carousel to arrive.
              setPlace({ current: index, isLed: true });
              list.current?.scrollToOffset({ offset: index * FULL_SIZE, animated: true });
            }}
          >
            <View style={[styles.dot, index === current && styles.currentDot]} />
          </Pressable>
        ))}
      </View>
      <CardFeatures card={card} couponDiscounts={couponDiscounts} />
      <View style={styles.actions}>
        <SecondaryButton
          title={coupon.isRedeemed ? '✓ Redeemed Coupon' : 'Redeem Coupon'}
          disabled={coupon.isRedeemed}
          icon={
            <Ionicons
              name={coupon.isRedeemed ? 'checkmark-circle' : 'pricetag'}
              size={20}
              color={colors.primary}
            />
          }
          buttonStyle={[styles.action, coupon.isRedeemed && styles.redeemed]}
          textStyle={coupon.isRedeemed && styles.redeemedText}
          onPress={() => couponSheet.current?.open()}
        />
        <PrimaryButton
          title="Get Your Card →"
          icon="card"
          loading={availableBalance === undefined && reading.isRefetching}
          buttonStyle={styles.action}
          onPress={handleGetYourCard}
        />
      </View>
      <CouponSheet ref={couponSheet} isChecking={coupon.isChecking} onRedeem={coupon.redeem} />
    </Container>
  );
};
