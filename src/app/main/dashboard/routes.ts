import type { NavigatorScreenParams } from '@react-navigation/native';
import type { RouteTable } from '@/core/navigation/types';
import { UnbuiltScreen } from '@/ui/UnbuiltScreen';

export type LegacyTabParams = {
  P2P: undefined;
  Cards: undefined;
  Dashboard: undefined;
  Crypto: undefined;
  Account: undefined;
};

export type DashboardRouteParams = {
  BottomNavigator: NavigatorScreenParams<LegacyTabParams> | undefined;
  NotificationSettings: undefined;
  NotificationList: undefined;
  AccountActivity: undefined;
  Dashboard: undefined;
};

export const dashboardScreens: RouteTable<DashboardRouteParams> = {
  BottomNavigator: () => UnbuiltScreen,
  NotificationSettings: () => UnbuiltScreen,
  NotificationList: () => UnbuiltScreen,
  AccountActivity: () => UnbuiltScreen,
  Dashboard: () => UnbuiltScreen,
};
