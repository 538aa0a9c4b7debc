/*
 * Draws the bottom bar of the legacy tabs, with a round button above it that opens the dashboard.
 * The navigator's routes become the tabs in their given order, except that the dashboard's route
 * becomes an empty gap, and the round button is laid over it separately. Both kinds of button take
 * their selected state from the navigator, so the bar keeps no selection of its own; its only
 * state is the value that drives the button's spin.
 */
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { useState, type ComponentProps } from 'react';
import { Animated, Easing, Image, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { legible, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Pressable } from '@/platform/Pressable';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { CENTRE_BOTTOM, CENTRE_SIZE } from '@/ui/tabBarSpace';

type IconName = ComponentProps<typeof MaterialCommunityIcons>['name'];

/**
 * Without the bottom inset, which is added when drawing: an inset of 34 makes the bar 98 high.
 */
const BAR_HEIGHT = 64;
/**
 * Applies where the inset is smaller than this: an inset of 0 gives a padding of 8, one of 34
 * gives 34.
 */
const LEAST_PADDING = 8;
/** The bar keeps its height whatever the system's font size. */
const LARGEST_LABEL = 1.5;
/**
 * The time for one full turn of the round button's image.
 */
const SPIN_MS = 1000;
/**
 * Must match the route's name in the navigator: it is the target of the round button, the route
 * replaced by the gap, and the button's accessible name.
 */
const CENTRE_ROUTE = 'Dashboard';

/**
 * Keyed by the visible label and not by the route name, so changing a tab's label also changes its
 * icon. Labels not listed here get the credit card.
 */
const ICONS: Record<string, IconName> = {
  P2P: 'swap-horizontal',
  Crypto: 'circle-multiple-outline',
  Account: 'account-circle',
};

/**
 * Takes the first of tabBarLabel and title that is a string, then the route's name. The type check
 * is needed because React Navigation also allows a function as tabBarLabel, which can't be used as
 * text or as a key for the icons.
 */
const labelOf = ({ tabBarLabel, title }: { tabBarLabel?: unknown; title?: string }, name: string): string =>
  [tabBarLabel, title].find((label): label is string => typeof label === 'string') ?? name;

/** Marks the button of the page that is open: a phone tells what is selected, a browser what is current. */
const currentWhen = (isOpen: boolean) => ({
  'aria-selected': isOpen,
  'aria-current': isOpen ? 'page' : undefined,
});

/** The bar of the legacy tabs: two on each side of the round button that leads to the dashboard. */
export const MyTabBar = ({ state, descriptors, navigation }: BottomTabBarProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const { bottom } = useSafeAreaInsets();
  // The initialiser runs once, so the same animated value survives re-renders and a running spin
  // isn't lost.
  const [spin] = useState(() => new Animated.Value(0));
  const rotate = spin.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] });

  // Navigates first, so the page doesn't wait for the animation. Afterwards the value returns to 0
  // for the next press; this can't be seen, because 360 degrees looks the same as 0.
  const openDashboard = () => {
    navigation.navigate(CENTRE_ROUTE);
    Animated.timing(spin, {
      toValue: 1,
      duration: SPIN_MS,
      easing: Easing.inOut(Easing.ease),
      useNativeDriver: true,
    }).start(() => spin.setValue(0));
  };

  const tabs = state.routes.map((route, index) => {
    // The gap takes the place of this route in the row, so the route has to sit in the middle of
    // the order for the gap to lie under the centred button.
    if (route.name === CENTRE_ROUTE) return <View key={route.key} style={styles.gap} />;
    const options = descriptors[route.key]!.options;
    const isFocused = index === state.index;
    const label = labelOf(options, route.name);
    const color = isFocused ? colors.primary : colors.gray;
    const open = () => {
      // A custom tab bar has to emit tabPress itself, or listeners on the screens would not hear
      // of it. It is emitted for the open tab too, but navigation follows only for another tab and
      // only if no listener prevented it.
      const event = navigation.emit({ type: 'tabPress', target: route.key, canPreventDefault: true });
      if (!isFocused && !event.defaultPrevented) navigation.navigate(route.name, route.params);
    };
    return (
      <Pressable
        key={route.key}
        role="button"
        aria-label={options.tabBarAccessibilityLabel ?? label}
        {...currentWhen(isFocused)}
        testID={options.tabBarButtonTestID}
        style={styles.tab}
        onPress={open}
      >
        <View style={styles.icon}>
          <MaterialCommunityIcons
            aria-hidden
            name={ICONS[label] ?? 'credit-card-outline'}
            size={wp(label === 'Account' ? 6 : 5)}
            color={color}
          />
        </View>
        <Text numberOfLines={1} maxFontSizeMultiplier={LARGEST_LABEL} style={[styles.label, { color }]}>
          {label}
        </Text>
      </Pressable>
    );
  });

  // With box-none the holder itself takes no touches, so the page stays usable beside the round
  // button. The holder must reach up to the button's top edge, because Android doesn't deliver
  // touches outside a parent's bounds.
  return (
    <View pointerEvents="box-none" style={[styles.holder, { height: CENTRE_BOTTOM + CENTRE_SIZE + bottom }]}>
      <View
        style={[styles.bar, { height: BAR_HEIGHT + bottom, paddingBottom: Math.max(bottom, LEAST_PADDING) }]}
      >
        {tabs}
      </View>
      <TouchableOpacity
        role="button"
        aria-label={CENTRE_ROUTE}
        {...currentWhen(state.routes[state.index]?.name === CENTRE_ROUTE)}
        activeOpacity={0.9}
        style={[styles.centre, { bottom: CENTRE_BOTTOM + bottom }]}
        onPress={openDashboard}
      >
        <Animated.View style={{ transform: [{ rotate }] }}>
          <Image
            source={require('../../../../../assets/images/icons/qs_icon.png')}
            style={styles.brand}
            aria-hidden
          />
        </Animated.View>
      </TouchableOpacity>
    </View>
  );
};

/**
 * The gap is as wide as the round button, so the tabs beside it stay clear of it. The icon box has
 * a fixed height that fits the larger Account icon, which keeps the labels on one line.
 */
const createStyles = themed(({ colors }) => ({
  holder: { position: 'absolute', right: 0, bottom: 0, left: 0 },
  bar: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    flexDirection: 'row',
    borderTopWidth: 1,
    borderTopColor: colors.divider,
    backgroundColor: colors.white,
    elevation: 4,
  },
  gap: { width: CENTRE_SIZE },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  icon: { height: wp(6), justifyContent: 'center' },
  label: { marginVertical: wp(1), fontSize: legible(wp(2.5)), fontWeight: '500' },
  centre: {
    position: 'absolute',
    alignSelf: 'center',
    zIndex: 10,
    width: CENTRE_SIZE,
    height: CENTRE_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 4,
    borderColor: colors.primary,
    borderRadius: CENTRE_SIZE / 2,
    backgroundColor: colors.white,
    elevation: 4,
  },
  brand: { width: wp(8), height: wp(8), resizeMode: 'contain' },
}));
