import type { RouteTable } from '@/core/navigation/types';
import { UnbuiltScreen } from '@/ui/UnbuiltScreen';

export type StoreRouteParams = {
  SendPaymenStore: { storeId: number };
  BusinessStore: undefined;
  StoreWithdrawal: { storeId: number };
  StoreRegistrationForm: undefined;
  StoreDashboard: { storeId: unknown } | undefined;
  StoreInvoice: { storeId: number };
  CreatestoreInvoice: { storeId: number };
  InvoiceDetail: { invoice: unknown; storeId: number };
  CreateRefund: { invoice: unknown; storeId: number };
  StoreMembers: { store: unknown };
  PaymentInfo: { storeId: number };
  StoreReport: { storeId: number };
  StoreSettings: { storeId: unknown };
  StoreActivity: { storeId: number };
  StoreActivityDetail: { transaction: unknown };
};

export const storeScreens: RouteTable<StoreRouteParams> = {
  SendPaymenStore: () => UnbuiltScreen,
  BusinessStore: () => UnbuiltScreen,
  StoreWithdrawal: () => UnbuiltScreen,
  StoreRegistrationForm: () => UnbuiltScreen,
  StoreDashboard: () => UnbuiltScreen,
  StoreInvoice: () => UnbuiltScreen,
  CreatestoreInvoice: () => UnbuiltScreen,
  InvoiceDetail: () => UnbuiltScreen,
  CreateRefund: () => UnbuiltScreen,
  StoreMembers: () => UnbuiltScreen,
  PaymentInfo: () => UnbuiltScreen,
  StoreReport: () => UnbuiltScreen,
  StoreSettings: () => UnbuiltScreen,
  StoreActivity: () => UnbuiltScreen,
  StoreActivityDetail: () => UnbuiltScreen,
};
