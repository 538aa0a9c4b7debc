import type { NavigatorScreenParams } from '@react-navigation/native';
import type { RouteTable } from '@/core/navigation/types';
import { UnbuiltScreen } from '@/ui/UnbuiltScreen';

export type AgentTabParams = {
  AgentHome: undefined;
  AgentAssetsTab: undefined;
  AgentFundTab: undefined;
  AgentHistoryTab: undefined;
  AgentProfile: undefined;
};

export type AgentCoreRouteParams = {
  AgenticPaymentInterstitial: undefined;
  AgentTabs: NavigatorScreenParams<AgentTabParams> | undefined;
  AgentTransactionDetail: { transaction: unknown; symbol?: string };
};

export const agentCoreScreens: RouteTable<AgentCoreRouteParams> = {
  AgenticPaymentInterstitial: () => UnbuiltScreen,
  AgentTabs: () => UnbuiltScreen,
  AgentTransactionDetail: () => UnbuiltScreen,
};
