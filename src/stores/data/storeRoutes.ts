/*
 * Holds the server paths of the store calls, so that a path is written in one place. Fixed paths
 * are strings, the others functions that fill in ids. Several entries share a path and differ only
 * in the HTTP method that the caller uses.
 */
import type { Id } from '@/core/data/read';
import { path } from '@/core/http/path';
import type { StoreReportRange } from './storeRecords';

export const StoreRoutes = {
  createStore: '/v1/stores',
  storeList: '/v1/stores',
  getStoreDetails: (storeId: Id) => path`/v1/stores/${storeId}`,
  updateStoreSettings: (storeId: Id) => path`/v1/stores/${storeId}`,
  storePayInfo: (storeId: Id) => path`/v1/stores/${storeId}/pay_info`,
  // Carries its query string itself: store 7 and '1M' give `/v1/stores/7/reports.json?range=1M`.
  storeReportData: (storeId: Id, range: StoreReportRange) =>
    path`/v1/stores/${storeId}/reports.json?range=${range}`,
  storeBalances: (storeId: Id) => path`/v1/stores/${storeId}/balances`,
  createStoreInvoice: (storeId: Id) => path`/v1/stores/${storeId}/invoices`,
  storeInvoices: (storeId: Id) => path`/v1/stores/${storeId}/invoices`,
  updateStoreInvoice: (storeId: Id, invoiceId: Id) => path`/v1/stores/${storeId}/invoices/${invoiceId}`,
  downloadStoreInvoice: (storeId: Id, invoiceId: Id) =>
    path`/v1/stores/${storeId}/invoices/${invoiceId}/download_pdf`,
  // The same path as `storeRefunds`; a POST makes a refund and a GET lists them.
  refundStoreInvoice: (storeId: Id) => path`/v1/stores/${storeId}/refunds`,
  storeRefunds: (storeId: Id) => path`/v1/stores/${storeId}/refunds`,
  activeStoreUsers: (storeId: Id) => path`/v1/stores/${storeId}/store_users`,
  createUser: (storeId: Id) => path`/v1/stores/${storeId}/store_users`,
  updateUserRole: (storeId: Id, userId: Id) => path`/v1/stores/${storeId}/store_users/${userId}`,
  deleteStoreUser: (storeId: Id, userId: Id) => path`/v1/stores/${storeId}/store_users/${userId}`,
  // Has no page in it; the legacy client adds `?page=` itself.
  storeCryptoTransfers: (storeId: Id) => path`/v1/stores/${storeId}/crypto_transfers`,
  createPayment: (storeId: Id) => path`/v1/stores/${storeId}/payments`,
} as const;
