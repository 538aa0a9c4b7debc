import type { RouteTable } from '@/core/navigation/types';
import type { CryptoTransfer } from '@/transfers/data/cryptoTransferRecords';
import { UnbuiltScreen } from '@/ui/UnbuiltScreen';
import type { Id, Store, StoreInvoice } from './data/storeRecords';
import { CreateInvoiceScreen } from './screens/CreateInvoiceScreen';
import { CreateRefundScreen } from './screens/CreateRefundScreen';
import { InvoiceDetailScreen } from './screens/InvoiceDetailScreen';
import { InvoiceRefundsList } from './screens/InvoiceRefundsList';
import { PaymentInfoScreen } from './screens/PaymentInfoScreen';
import { StoreMembersScreen } from './screens/StoreMembersScreen';

/** Some screens are handed the whole store, others its id; the settings take either. */
export type StoreRouteParams = {
  SendPaymenStore: { storeId: Id };
  BusinessStore: undefined;
  StoreWithdrawal: { storeId: Id };
  StoreRegistrationForm: undefined;
  StoreDashboard: { storeId: Store } | undefined;
  StoreInvoice: { storeId: Id };
  CreatestoreInvoice: { storeId: Id };
  InvoiceDetail: { invoice: StoreInvoice; storeId: Id };
  CreateRefund: { invoice: StoreInvoice; storeId: Id };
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
  StoreDashboard: () => UnbuiltScreen,
  StoreInvoice: () => InvoiceRefundsList,
  CreatestoreInvoice: () => CreateInvoiceScreen,
  InvoiceDetail: () => InvoiceDetailScreen,
  CreateRefund: () => CreateRefundScreen,
  StoreMembers: () => StoreMembersScreen,
  PaymentInfo: () => PaymentInfoScreen,
  StoreReport: () => UnbuiltScreen,
  StoreSettings: () => UnbuiltScreen,
  StoreActivity: () => UnbuiltScreen,
  StoreActivityDetail: () => UnbuiltScreen,
};
