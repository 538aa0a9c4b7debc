import type { RouteTable } from '@/core/navigation/types';
import { UnbuiltScreen } from '@/ui/UnbuiltScreen';
import { AgentStoreInvoices } from './screens/AgentStoreInvoices';
import { AgentStorePayLinkEdit } from './screens/AgentStorePayLinkEdit';
import { AgentStorePayLinks } from './screens/AgentStorePayLinks';

export type AgentStoreRouteParams = {
  AgentStores: undefined;
  AgentStoreDetail: { storeId: string; name?: string; created?: boolean };
  AgentStoreActivity: { storeId: string; name?: string };
  AgentStorePayment: { storeId: string; paymentId: string };
  AgentStoreBalance: { storeId: string; name?: string };
  AgentStoreWithdraw: { storeId: string };
  AgentStoreInvoices: { storeId: string; name?: string };
  AgentStorePayLinks: { storeId: string; name?: string };
  AgentStoreTeam: { storeId: string };
  AgentStoreCreate: undefined;
  AgentStoreSettings: { storeId: string };
  AgentStoreRefund: { storeId: string; paymentId: string };
  AgentStorePayLinkEdit: { storeId: string; integrationId?: string };
  AgentStoreReports: { storeId: string };
};

export const agentStoreScreens: RouteTable<AgentStoreRouteParams> = {
  AgentStores: () => UnbuiltScreen,
  AgentStoreDetail: () => UnbuiltScreen,
  AgentStoreActivity: () => UnbuiltScreen,
  AgentStorePayment: () => UnbuiltScreen,
  AgentStoreBalance: () => UnbuiltScreen,
  AgentStoreWithdraw: () => UnbuiltScreen,
  AgentStoreInvoices: () => AgentStoreInvoices,
  AgentStorePayLinks: () => AgentStorePayLinks,
  AgentStoreTeam: () => UnbuiltScreen,
  AgentStoreCreate: () => UnbuiltScreen,
  AgentStoreSettings: () => UnbuiltScreen,
  AgentStoreRefund: () => UnbuiltScreen,
  AgentStorePayLinkEdit: () => AgentStorePayLinkEdit,
  AgentStoreReports: () => UnbuiltScreen,
};
