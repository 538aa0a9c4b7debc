/*
 * Declares what each store screen must be handed when it is opened, and which component shows it.
 * Both lists use the same route names, and code elsewhere opens a screen by that name, as the
 * settings hook does with 'StoreSettings', so a name has to change in all places together.
 */
import type { Id } from '@/core/data/read';
import type { RouteTable } from '@/core/navigation/types';
import type { CryptoTransfer } from '@/transfers/data/cryptoTransferRecords';
import type { Store, StoreInvoice } from './data/storeRecords';
import { BusinessStoreScreen } from './screens/BusinessStoreScreen';
import { CreateInvoiceScreen } from './screens/CreateInvoiceScreen';
import { CreateRefundScreen } from './screens/CreateRefundScreen';
import { InvoiceDetailScreen } from './screens/InvoiceDetailScreen';
import { InvoiceRefundsList } from './screens/InvoiceRefundsList';
import { PaymentInfoScreen } from './screens/PaymentInfoScreen';
import { StoreActivity } from './screens/StoreActivity';
import { StoreActivityDetail } from './screens/StoreActivityDetail';
import { StoreDashboard } from './screens/StoreDashboard';
import { StoreMembersScreen } from './screens/StoreMembersScreen';
import { StoreRegistrationForm } from './screens/StoreRegistrationForm';
import { StoreReport } from './screens/StoreReport';
import { StoreSendPayment } from './screens/StoreSendPayment';
import { StoreSettings } from './screens/StoreSettings';
import { StoreWithdrawFunds } from './screens/StoreWithdrawFunds';

/** Some screens are handed the whole store, others its id; the settings take either. */
export type StoreRouteParams = {
  SendPaymenStore: { storeId: Id };
  BusinessStore: undefined;
  StoreWithdrawal: { storeId: Id };
  StoreRegistrationForm: undefined;
  /**
   * Here storeId holds the whole store, not its id, and the screen can also be opened with nothing
   * at all.
   */
  StoreDashboard: { storeId: Store } | undefined;
  StoreInvoice: { storeId: Id };
  CreatestoreInvoice: { storeId: Id };
  InvoiceDetail: { invoice: StoreInvoice; storeId: Id };
  CreateRefund: { invoice: StoreInvoice; storeId: Id };
  StoreMembers: { store: Store };
  PaymentInfo: { storeId: Id };
  StoreReport: { storeId: Id };
  /**
   * useStoreSettings takes only an id, so a store handed in has to be reduced to its id first.
   */
  StoreSettings: { storeId: Id | Store };
  StoreActivity: { storeId: Id };
  StoreActivityDetail: { transaction: CryptoTransfer };
};

/**
 * Each entry is a function, so an imported screen is looked up when the route asks for it and not
 * while this table is built. That matters if modules import each other in a circle.
 */
export const storeScreens: RouteTable<StoreRouteParams> = {
  SendPaymenStore: () => StoreSendPayment,
  BusinessStore: () => BusinessStoreScreen,
  StoreWithdrawal: () => StoreWithdrawFunds,
  StoreRegistrationForm: () => StoreRegistrationForm,
  StoreDashboard: () => StoreDashboard,
  // The name does not match the component: this route shows the list, while a single invoice has
  // InvoiceDetail.
  StoreInvoice: () => InvoiceRefundsList,
  CreatestoreInvoice: () => CreateInvoiceScreen,
  InvoiceDetail: () => InvoiceDetailScreen,
  CreateRefund: () => CreateRefundScreen,
  StoreMembers: () => StoreMembersScreen,
  PaymentInfo: () => PaymentInfoScreen,
  StoreReport: () => StoreReport,
  StoreSettings: () => StoreSettings,
  StoreActivity: () => StoreActivity,
  StoreActivityDetail: () => StoreActivityDetail,
};
