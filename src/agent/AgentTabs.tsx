/*
 * Builds the bottom tab bar of agent mode from one table, `TABS`, which holds the title, icon and
 * screen of each tab. `AgentTabs` turns the table's keys into `Tab.Screen` entries, has `guardTab`
 * lay out each screen, and draws the bar's buttons with `TabButton`. The bar's height is worked
 * out from the screen and the safe area, not left to the navigator. Mounting the tabs also starts
 * `followEarlierMoney` once.
 */
import { createBottomTabNavigator, type BottomTabBarButtonProps } from '@react-navigation/bottom-tabs';
import { useEffect, type ComponentType } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { hp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { guardTab } from '@/ui/ErrorBoundary';
import { AgentFund } from './funding/screens/AgentFund';
import { AgentProfile } from './profile/screens/AgentProfile';
import { followEarlierMoney } from './core/data/queries';
import type { AgentTabParams } from './core/tabs';
import { AgentAssets } from './core/screens/AgentAssets';
import { AgentHistory } from './core/screens/AgentHistory';
import { AgentHome } from './core/screens/AgentHome';

const { typography } = theme;

/**
 * Created once, at module level: a navigator made during render would be a new component type each
 * time, and its screens would lose their state.
 */
const Tab = createBottomTabNavigator<AgentTabParams>();

interface TabLook {
  title: string;
  /**
   * Names the filled icon. The idle look is the same name with `-outline` added, so a new glyph
   * needs both forms in Ionicons.
   */
  glyph: 'home' | 'wallet' | 'add-circle' | 'receipt' | 'person-circle';
  /** A function, so that the tab's module runs only on the first visit. */
  screen: () => ComponentType;
}

/**
 * The order of the keys is the order of the tabs in the bar, and the `Record` type makes a route
 * without an entry a type error.
 */
const TABS: Record<keyof AgentTabParams, TabLook> = {
  AgentHome: { title: 'Home', glyph: 'home', screen: () => AgentHome },
  AgentAssetsTab: { title: 'Assets', glyph: 'wallet', screen: () => AgentAssets },
  AgentFundTab: { title: 'Fund', glyph: 'add-circle', screen: () => AgentFund },
  AgentHistoryTab: { title: 'Activity', glyph: 'receipt', screen: () => AgentHistory },
  AgentProfile: { title: 'Profile', glyph: 'person-circle', screen: () => AgentProfile },
};

// The titles grow with the screen.
const BAR_HEIGHT = 50 + Math.ceil(hp(2));
const BAR_PADDING = 6;

/** The button takes no tap while taps are held, like everything under a screen that has just closed. */
const TabButton = ({ children, style, onPress, ...props }: BottomTabBarButtonProps) => (
  <Pressable
    role="tab"
    aria-label={props['aria-label']}
    aria-selected={props['aria-selected']}
    android_ripple={props.android_ripple}
    testID={props.testID}
    style={style}
    onPress={onPress}
  >
    {children}
  </Pressable>
);

/** The home of agent mode, with its tabs. */
export const AgentTabs = () => {
  // The inset is added to the bar's height and to its bottom padding alike, so the room for icon
  // and label stays the same. With an inset of 34 the bar grows by 34 and the padding goes from 6
  // to 40.
  const { bottom } = useSafeAreaInsets();
  // Passed as it is, so whatever it returns is taken by React as the cleanup for unmounting.
  useEffect(followEarlierMoney, []);
  return (
    <Tab.Navigator
      screenLayout={guardTab}
      screenOptions={{
        tabBarStyle: {
          height: BAR_HEIGHT + bottom,
          paddingTop: BAR_PADDING,
          paddingBottom: BAR_PADDING + bottom,
        },
        headerShown: false,
        tabBarButton: TabButton,
        tabBarActiveTintColor: theme.colors.primary,
        tabBarInactiveTintColor: theme.colors.gray,
        // The bar keeps its height whatever the system's font size.
        tabBarAllowFontScaling: false,
        tabBarLabelStyle: {
          fontFamily: theme.typography.fontFamilyBody,
          fontSize: typography.sizes.sm,
          fontWeight: '600',
        },
      }}
    >
      {(Object.keys(TABS) as (keyof AgentTabParams)[]).map((name) => {
        const { title, glyph, screen } = TABS[name];
        return (
          <Tab.Screen
            key={name}
            name={name}
            getComponent={screen}
            options={{
              title,
              tabBarAccessibilityLabel: title,
              // For the Home tab this gives `home` while focused and `home-outline` otherwise.
              tabBarIcon: ({ focused, color, size }) => (
                <Ionicons name={focused ? glyph : `${glyph}-outline`} color={color} size={size} />
              ),
            }}
          />
        );
      })}
    </Tab.Navigator>
  );
};
