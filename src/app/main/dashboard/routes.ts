/*
 * Ties the names of the dashboard's screens to their components and to the parameters each one
 * takes.
 */
import type { NavigatorScreenParams } from '@react-navigation/native';
import type { RouteTable } from '@/core/navigation/types';
import { AccountActivity } from './screens/AccountActivity';
import { BottomNavigator } from './screens/BottomNavigator';
import { Dashboard } from './screens/Dashboard';
import { NotificationList } from './screens/NotificationList';
import { NotificationSettings } from './screens/NotificationSettings';
import type { LegacyTabParams } from './tabs';

export type DashboardRouteParams = {
  /**
   * Can be opened without parameters, or with the name of a tab to land on.
   */
  BottomNavigator: NavigatorScreenParams<LegacyTabParams> | undefined;
  NotificationSettings: undefined;
  NotificationList: undefined;
  AccountActivity: undefined;
  Dashboard: undefined;
};

/**
 * Each entry is a function, so a component is looked up when the function is called and not while
 * this table is being built. A new screen needs an entry here and in the type above.
 */
export const dashboardScreens: RouteTable<DashboardRouteParams> = {
  BottomNavigator: () => BottomNavigator,
  NotificationSettings: () => NotificationSettings,
  NotificationList: () => NotificationList,
  AccountActivity: () => AccountActivity,
  Dashboard: () => Dashboard,
};
