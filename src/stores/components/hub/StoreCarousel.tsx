import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { LinearGradient } from 'expo-linear-gradient';
import { useState, type ComponentProps } from 'react';
import { Animated, Text, View, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';
import { wp } from '@/core/theme/size';
import { useTheme } from '@/core/theme/ThemeContext';
import { useBusinessStoreStyles } from './useBusinessStoreStyles';

interface Offer {
  icon: ComponentProps<typeof MaterialIcons>['name'];
  title: string;
  description: string;
  colors: [string, string];
}

const OFFERS: Offer[] = [
  {
    icon: 'payment',
    title: 'Global Payments',
    description: 'Accept payments from customers worldwide with secure payment processing.',
    colors: ['#4F46E5', '#312E81'],
  },
  {
    icon: 'settings-ethernet',
    title: 'Easy Integration',
    description: 'Simple API integration for businesses and freelancers.',
    colors: ['#047857', '#064E3B'],
  },
  {
    icon: 'analytics',
    title: 'Analytics Dashboard',
    description: 'Track your business performance with detailed analytics.',
    colors: ['#BE185D', '#701A75'],
  },
];

const PAGE = wp(100);
const ASIDE = 0.8;

const placePage = (_offers: unknown, index: number) => ({ length: PAGE, offset: PAGE * index, index });

/** What stores offer, one card a page. */
export const StoreCarousel = () => {
  const styles = useBusinessStoreStyles();
  const { colors } = useTheme();
  const [scrollX] = useState(() => new Animated.Value(0));
  const [current, setCurrent] = useState(0);
  const [follow] = useState(() =>
    Animated.event([{ nativeEvent: { contentOffset: { x: scrollX } } }], {
      useNativeDriver: true,
      listener: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
        setCurrent(Math.round(nativeEvent.contentOffset.x / PAGE)),
    }),
  );
  const scaleOf = (index: number) =>
    scrollX.interpolate({
      inputRange: [index - 1, index, index + 1].map((page) => page * PAGE),
      outputRange: [ASIDE, 1, ASIDE],
      extrapolate: 'clamp',
    });

  return (
    <View>
      <Animated.FlatList
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        data={OFFERS}
        keyExtractor={({ title }) => title}
        getItemLayout={placePage}
        onScroll={follow}
        renderItem={({ item, index }) => (
          <Animated.View style={[styles.slide, { transform: [{ scale: scaleOf(index) }] }]}>
            <LinearGradient
              colors={item.colors}
              start={{ x: 0, y: 0 }}
              end={{ x: 1, y: 1 }}
              style={styles.panel}
            >
              <MaterialIcons aria-hidden name={item.icon} size={120} color={colors.white} />
              <Text style={styles.panelTitle}>{item.title}</Text>
              <Text style={styles.panelText}>{item.description}</Text>
            </LinearGradient>
          </Animated.View>
        )}
      />
      <View role="img" aria-label={`Card ${current + 1} of ${OFFERS.length}`} style={styles.dots}>
        {OFFERS.map(({ title }, index) => (
          <View key={title} style={[styles.dot, index === current && styles.currentDot]} />
        ))}
      </View>
    </View>
  );
};
