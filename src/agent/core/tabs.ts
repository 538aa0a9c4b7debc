import type { BottomTabNavigationProp } from '@react-navigation/bottom-tabs';
import { useNavigation, type CompositeNavigationProp } from '@react-navigation/native';
import type { AppNavigation } from '@/core/navigation/hooks';

export type AgentTabParams = {
  AgentHome: undefined;
  AgentAssetsTab: undefined;
  AgentFundTab: undefined;
  AgentHistoryTab: undefined;
  AgentProfile: undefined;
};

/** From a tab one reaches the other tabs, and every route of the stack above them. */
export const useTabNavigation = () =>
  useNavigation<CompositeNavigationProp<BottomTabNavigationProp<AgentTabParams>, AppNavigation>>();
