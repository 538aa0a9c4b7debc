/*
 * Pages through the card pictures, by swipe, by dot or by timer. The index in current is the
 * meeting point: each of the three sets it, and one effect scrolls the list to it and starts the
 * wait afresh. The scroll position runs apart from this in scrollX, which the pages use to fade
 * and shrink without a render.
 */
import { useEffect, useRef, useState } from 'react';
import { Animated, useWindowDimensions, View, type FlatList } from 'react-native';
import { Pressable } from '@/platform/Pressable';
import { CardItem, type CardBalance } from './CardItem';
import { CARD_TYPES, type CardFace } from './cardTabContent';
import { useCardPageStyles } from './useCardPageStyles';

const ADVANCES_EVERY_MS = 4000;

/** The cards, one a page; the pages turn by themselves. */
export const CardCarousel = ({ balance }: { balance: CardBalance }) => {
  const styles = useCardPageStyles();
  const { width } = useWindowDimensions();
  const list = useRef<FlatList<CardFace>>(null);
  // Made once and kept for the life of the component; a new value on each render would cut the
  // pages off from the scrolling.
  const [scrollX] = useState(() => new Animated.Value(0));
  // Writes the scroll offset into scrollX on the native side. The native driver works only with an
  // Animated list, and only for properties such as opacity and transform, not for layout.
  const [follow] = useState(() =>
    Animated.event([{ nativeEvent: { contentOffset: { x: scrollX } } }], { useNativeDriver: true }),
  );
  // The page in front, from 0. After a swipe it is the offset divided by the window's width and
  // rounded: 780 at a width of 390 gives page 2.
  const [current, setCurrent] = useState(0);

  useEffect(() => {
    // Can reach a page that is not drawn yet because getItemLayout tells the list where each one
    // lies.
    list.current?.scrollToIndex({ index: current, animated: true, viewPosition: 0.5 });
    // The remainder leads from the last page back to the first: with three cards, 0, 1, 2, then 0.
    // With a single card the next index is 0 again, so the state does not change and nothing
    // moves.
    const timer = setInterval(() => setCurrent((current + 1) % CARD_TYPES.length), ADVANCES_EVERY_MS);
    // Clearing the timer when the page changes gives the new page its full four seconds, also
    // after a swipe or a press on a dot, and stops the timer on unmount.
    return () => clearInterval(timer);
  }, [current]);

  return (
    <View style={styles.carousel}>
      <Animated.FlatList
        ref={list}
        horizontal
        pagingEnabled
        snapToInterval={width}
        decelerationRate="fast"
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        data={CARD_TYPES}
        keyExtractor={({ id }) => id}
        getItemLayout={(_cards, index) => ({ length: width, offset: width * index, index })}
        onScroll={follow}
        onMomentumScrollEnd={({ nativeEvent }) => setCurrent(Math.round(nativeEvent.contentOffset.x / width))}
        renderItem={({ item, index }) => (
          <CardItem item={item} index={index} scrollX={scrollX} balance={balance} />
        )}
      />
      <View style={styles.dots}>
        {CARD_TYPES.map(({ id }, index) => (
          <Pressable
            key={id}
            role="button"
            aria-label={`Card ${index + 1} of ${CARD_TYPES.length}`}
            hitSlop={10}
            style={styles.dotArea}
            onPress={() => setCurrent(index)}
          >
            <View style={[styles.dot, index === current && styles.currentDot]} />
          </Pressable>
        ))}
      </View>
    </View>
  );
};
