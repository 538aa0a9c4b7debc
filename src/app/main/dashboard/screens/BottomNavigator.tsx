/*
 * Builds the tab navigator of legacy mode from the legacyTabs table: each key becomes one screen,
 * in the table's own order, with its page obtained through getComponent and wrapped in guardTab.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { guardTab } from '@/ui/ErrorBoundary';
import { MyTabBar } from '../components/MyTabBar';
import { legacyTabs, type LegacyTabParams } from '../tabs';

const Tab = createBottomTabNavigator<LegacyTabParams>();

/** The home of legacy mode. */
export const BottomNavigator = () => (
  <Tab.Navigator
    initialRouteName="Dashboard"
    screenLayout={guardTab}
    screenOptions={{ headerShown: false }}
    tabBar={(props) => <MyTabBar {...props} />}
  >
    {(Object.keys(legacyTabs) as (keyof LegacyTabParams)[]).map((name) => (
      <Tab.Screen key={name} name={name} getComponent={legacyTabs[name]} />
    ))}
  </Tab.Navigator>
);
