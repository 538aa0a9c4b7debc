/*
 * Pages sideways through a fixed list of cards and marks the current one with a dot. One scroll
 * event feeds two things: the animated offset, from which each card's scale is derived on the
 * native side, and a listener that works out the page number for the dots. React therefore renders
 * again for a new page and not for each step of the scroll.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import {
  Animated,
  Image,
  Text,
  useWindowDimensions,
  View,
  type ImageSourcePropType,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
} from 'react-native';
import { edgeToEdge } from '@/ui/pageFrame';
import { useBusinessStoreStyles } from './useBusinessStoreStyles';

interface Offer {
  picture: ImageSourcePropType;
  /**
   * Also the key of the card and of its dot, so no two offers may share one.
   */
  title: string;
  description: string;
  colors: [string, string];
}

const OFFERS: Offer[] = [
  {
    picture: require('../../../../assets/images/stores/payments.png'),
    title: 'Global Payments',
    description: 'Accept payments from customers worldwide with secure payment processing.',
    colors: ['#5D4FA0', '#342A5E'],
  },
  {
    picture: require('../../../../assets/images/stores/integration.png'),
    title: 'Easy Integration',
    description: 'Simple API integration for businesses and freelancers.',
    colors: ['#4F46E5', '#312E81'],
  },
  {
    picture: require('../../../../assets/images/stores/analytics.png'),
    title: 'Analytics Dashboard',
    description: 'Track your business performance with detailed analytics.',
    colors: ['#6D4BA8', '#3B2468'],
  },
];

/**
 * The scale of a card that is a full page or more away from the middle.
 */
const ASIDE = 0.8;

/** What stores offer, one card a page. */
export const StoreCarousel = () => {
  const styles = useBusinessStoreStyles();
  const { width } = useWindowDimensions();
  const [scrollX] = useState(() => new Animated.Value(0));
  const [current, setCurrent] = useState(0);
  // Made once and kept, so that renders do not replace the handler that is tied to the native
  // scroll.
  const [follow] = useState(() =>
    Animated.event([{ nativeEvent: { contentOffset: { x: scrollX } } }], {
      useNativeDriver: true,
      // Rounding moves the dot at the half-way point: with pages of 390, an offset of 190 gives 0
      // and one of 200 gives 1.
      listener: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
        setCurrent(Math.round(nativeEvent.contentOffset.x / nativeEvent.layoutMeasurement.width)),
    }),
  );
  // With a width of 390, card 1 maps the offsets 0, 390 and 780 to 0.8, 1 and 0.8, so at 195 it
  // stands at 0.9. The clamp keeps farther cards from shrinking below 0.8.
  const scaleOf = (index: number) =>
    scrollX.interpolate({
      inputRange: [index - 1, index, index + 1].map((page) => page * width),
      outputRange: [ASIDE, 1, ASIDE],
      extrapolate: 'clamp',
    });

  // Paging steps by the list's own width while each slide is as wide as the window, so the list
  // has to span the window or the cards would drift. The dots are announced as one image, such as
  // "Card 2 of 3".
  return (
    <View style={edgeToEdge}>
      <Animated.FlatList
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        data={OFFERS}
        keyExtractor={({ title }) => title}
        getItemLayout={(_offers, index) => ({ length: width, offset: width * index, index })}
        onScroll={follow}
        renderItem={({ item, index }) => (
          <Animated.View style={[styles.slide, { width, transform: [{ scale: scaleOf(index) }] }]}>
            <LinearGradient
              colors={item.colors}
              start={{ x: 0, y: 0 }}
              end={{ x: 1, y: 1 }}
              style={styles.panel}
            >
              <Image source={item.picture} resizeMode="contain" style={styles.picture} aria-hidden />
              <Text style={styles.panelTitle}>{item.title}</Text>
              <Text style={styles.panelText}>{item.description}</Text>
            </LinearGradient>
          </Animated.View>
        )}
      />
      <View accessible role="img" aria-label={`Card ${current + 1} of ${OFFERS.length}`} style={styles.dots}>
        {OFFERS.map(({ title }, index) => (
          <View key={title} style={[styles.dot, index === current && styles.currentDot]} />
        ))}
      </View>
    </View>
  );
};
