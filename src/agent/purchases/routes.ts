/*
 * Ties the purchase screens to their route names and to the parameters each one takes. The type
 * and the table share the same keys, so a new screen needs an entry in both.
 */
import type { PendingCheckout } from '@/agent/core/data/records/agents';
import type { RouteTable } from '@/core/navigation/types';
import { AgentBonusSpin } from './screens/AgentBonusSpin';
import { AgentCheckout } from './screens/AgentCheckout';
import { AgentMyAgents } from './screens/AgentMyAgents';
import { AgentPurchaseHistory } from './screens/AgentPurchaseHistory';
import { AgentReferEarn } from './screens/AgentReferEarn';
import { AgentWalletDetail } from './screens/AgentWalletDetail';

export type PurchaseRouteParams = {
  AgentMyAgents: undefined;
  AgentWalletDetail: { name: string };
  AgentPurchaseHistory: undefined;
  /**
   * `checkoutId` or `resume`, the id or the record of a checkout in local currency, takes up its payment again.
   */
  AgentCheckout: { name?: string; checkoutId?: string; resume?: PendingCheckout } | undefined;
  /**
   * As with `AgentCheckout`, the whole object may be left out as well as each field, so the screen
   * has to cope with neither being given.
   */
  AgentBonusSpin: { name?: string; tier?: string } | undefined;
  AgentReferEarn: undefined;
};

/**
 * Each entry is a function that returns the component, not the component itself.
 */
export const purchaseScreens: RouteTable<PurchaseRouteParams> = {
  AgentMyAgents: () => AgentMyAgents,
  AgentWalletDetail: () => AgentWalletDetail,
  AgentPurchaseHistory: () => AgentPurchaseHistory,
  AgentCheckout: () => AgentCheckout,
  AgentBonusSpin: () => AgentBonusSpin,
  AgentReferEarn: () => AgentReferEarn,
};
