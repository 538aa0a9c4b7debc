import type { RouteTable } from '@/core/navigation/types';
import type { CryptoTransfer } from '@/transfers/data/cryptoTransferRecords';
import { UnbuiltScreen } from '@/ui/UnbuiltScreen';
import type { Id, Store } from './data/storeRecords';
import { StoreActivity } from './screens/StoreActivity';
import { StoreActivityDetail } from './screens/StoreActivityDetail';
import { StoreDashboard } from './screens/StoreDashboard';
import { StoreReport } from './screens/StoreReport';

export type StoreRouteParams = {
  SendPaymenStore: { storeId: Id };
  BusinessStore: undefined;
  StoreWithdrawal: { storeId: Id };
  StoreRegistrationForm: undefined;
  StoreDashboard: { storeId: Id | Store } | undefined;
  StoreInvoice: { storeId: Id };
  CreatestoreInvoice: { storeId: number };
  InvoiceDetail: { invoice: unknown; storeId: number };
  CreateRefund: { invoice: unknown; storeId: number };
  StoreMembers: { store: Store };
  PaymentInfo: { storeId: Id };
  StoreReport: { storeId: Id };
  StoreSettings: { storeId: Id | Store };
  StoreActivity: { storeId: Id };
  StoreActivityDetail: { transaction: CryptoTransfer };
};

export const storeScreens: RouteTable<StoreRouteParams> = {
  SendPaymenStore: () => UnbuiltScreen,
  BusinessStore: () => UnbuiltScreen,
  StoreWithdrawal: () => UnbuiltScreen,
  StoreRegistrationForm: () => UnbuiltScreen,
  StoreDashboard: () => StoreDashboard,
  StoreInvoice: () => UnbuiltScreen,
  CreatestoreInvoice: () => UnbuiltScreen,
  InvoiceDetail: () => UnbuiltScreen,
  CreateRefund: () => UnbuiltScreen,
  StoreMembers: () => UnbuiltScreen,
  PaymentInfo: () => UnbuiltScreen,
  StoreReport: () => StoreReport,
  StoreSettings: () => UnbuiltScreen,
  StoreActivity: () => StoreActivity,
  StoreActivityDetail: () => StoreActivityDetail,
};
