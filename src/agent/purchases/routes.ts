import type { RouteTable } from '@/core/navigation/types';
import { UnbuiltScreen } from '@/ui/UnbuiltScreen';

export type PurchaseRouteParams = {
  AgentMyAgents: undefined;
  AgentWalletDetail: { name: string };
  AgentPurchaseHistory: undefined;
  AgentCheckout: { name?: string; checkoutId?: string; resume?: unknown } | undefined;
  AgentBonusSpin: undefined;
  AgentReferEarn: undefined;
};

export const purchaseScreens: RouteTable<PurchaseRouteParams> = {
  AgentMyAgents: () => UnbuiltScreen,
  AgentWalletDetail: () => UnbuiltScreen,
  AgentPurchaseHistory: () => UnbuiltScreen,
  AgentCheckout: () => UnbuiltScreen,
  AgentBonusSpin: () => UnbuiltScreen,
  AgentReferEarn: () => UnbuiltScreen,
};
