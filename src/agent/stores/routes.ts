/*
 * Ties the name of each store screen to its component and to the parameters that it is opened
 * with. The parameter type also types the table, so a new screen needs an entry in both.
 */
import type { RouteTable } from '@/core/navigation/types';
import { AgentStoreActivity } from './screens/AgentStoreActivity';
import { AgentStoreBalance } from './screens/AgentStoreBalance';
import { AgentStoreCreate } from './screens/AgentStoreCreate';
import { AgentStoreDetail } from './screens/AgentStoreDetail';
import { AgentStoreInvoices } from './screens/AgentStoreInvoices';
import { AgentStorePayLinkEdit } from './screens/AgentStorePayLinkEdit';
import { AgentStorePayLinks } from './screens/AgentStorePayLinks';
import { AgentStorePayment } from './screens/AgentStorePayment';
import { AgentStoreRefund } from './screens/AgentStoreRefund';
import { AgentStoreReports } from './screens/AgentStoreReports';
import { AgentStores } from './screens/AgentStores';
import { AgentStoreSettings } from './screens/AgentStoreSettings';
import { AgentStoreTeam } from './screens/AgentStoreTeam';
import { AgentStoreWithdraw } from './screens/AgentStoreWithdraw';

/**
 * Screens with `undefined` take no parameters, and the others cannot do without a `storeId`. An
 * optional `name` may really be missing: `useTellOfStore` and `useStoreWithdraw` open pages by
 * their key with the `storeId` alone. A key that is renamed here has to be renamed there as well.
 */
export type AgentStoreRouteParams = {
  AgentStores: undefined;
  AgentStoreDetail: { storeId: string; name?: string; created?: boolean };
  AgentStoreActivity: { storeId: string; name?: string };
  AgentStorePayment: { storeId: string; paymentId: string };
  AgentStoreBalance: { storeId: string; name?: string };
  AgentStoreWithdraw: { storeId: string };
  AgentStoreInvoices: { storeId: string; name?: string };
  AgentStorePayLinks: { storeId: string; name?: string };
  AgentStoreTeam: { storeId: string; name?: string };
  AgentStoreCreate: undefined;
  AgentStoreSettings: { storeId: string; name?: string };
  AgentStoreRefund: { storeId: string; paymentId: string };
  /**
   * Without an `integrationId` the screen has no existing link to go by, and must cope with that.
   */
  AgentStorePayLinkEdit: { storeId: string; integrationId?: string };
  AgentStoreReports: { storeId: string; name?: string };
};

/**
 * Each entry is a function, so the component is looked up when it is called and not while the
 * modules load, when an import that leads back here could still be unfinished.
 */
export const agentStoreScreens: RouteTable<AgentStoreRouteParams> = {
  AgentStores: () => AgentStores,
  AgentStoreDetail: () => AgentStoreDetail,
  AgentStoreActivity: () => AgentStoreActivity,
  AgentStorePayment: () => AgentStorePayment,
  AgentStoreBalance: () => AgentStoreBalance,
  AgentStoreWithdraw: () => AgentStoreWithdraw,
  AgentStoreInvoices: () => AgentStoreInvoices,
  AgentStorePayLinks: () => AgentStorePayLinks,
  AgentStoreTeam: () => AgentStoreTeam,
  AgentStoreCreate: () => AgentStoreCreate,
  AgentStoreSettings: () => AgentStoreSettings,
  AgentStoreRefund: () => AgentStoreRefund,
  AgentStorePayLinkEdit: () => AgentStorePayLinkEdit,
  AgentStoreReports: () => AgentStoreReports,
};
