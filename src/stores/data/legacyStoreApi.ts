/*
 * Sends store requests through the legacy HTTP client and gives back what the server answered. A
 * call takes its path from StoreRoutes, and bodyOf strips most responses down to their data. Store
 * lists, balances and crypto transfers are then read into typed records; the other answers stay
 * untyped for the caller to check. No failure is caught here, so a rejected request or an
 * unreadable answer reaches the caller as a rejection.
 */
import { possessionsIn } from '@/core/data/lists';
import { answered, type Id } from '@/core/data/read';
import { legacyApiClient } from '@/core/http/legacyApiClient';
import { readCryptoTransfer } from '@/transfers/data/cryptoTransferRecords';
import {
  readStore,
  readStoreBalances,
  type NewStoreInvoice,
  type NewStoreRefund,
  type NewStoreUser,
  type StoreApplication,
  type StoreInvoiceEdit,
  type StoreReportRange,
  type StoreRoleChange,
} from './storeRecords';
import { StoreRoutes } from './storeRoutes';

/**
 * Takes the promise itself, so that a rejected request rejects here as well and no body is looked
 * for.
 */
const bodyOf = async (response: Promise<{ data: unknown }>): Promise<unknown> => (await response).data;

/**
 * The older calls about stores, without envelopes, logs or normalised failures. The dashboard uses the three
 * whose answers are read.
 */
export const legacyStoreApi = {
  createStore: async (store: StoreApplication) =>
    bodyOf(legacyApiClient.post(StoreRoutes.createStore, { store })),
  // Expects the bare list as the body. An answer such as `{ data: [...] }` is not unwrapped and
  // makes this reject.
  storeList: async () =>
    possessionsIn(await bodyOf(legacyApiClient.get(StoreRoutes.storeList))).map(readStore),
  getStoreDetails: async (id: Id) => bodyOf(legacyApiClient.get(StoreRoutes.getStoreDetails(id))),
  // Resolves to the whole HTTP response, since bodyOf is not applied; the body is under `data`.
  updateStoreSettings: async (settings: FormData, id: Id) =>
    legacyApiClient.put(StoreRoutes.updateStoreSettings(id), settings, {
      headers: { 'Content-Type': 'multipart/form-data' },
    }),
  storePayInfo: async (id: Id) => bodyOf(legacyApiClient.get(StoreRoutes.storePayInfo(id))),
  storeReportData: async (id: Id, range: StoreReportRange) =>
    bodyOf(legacyApiClient.get(StoreRoutes.storeReportData(id, range))),
  // The reader throws when `available_balances` is missing altogether, so `{}` rejects instead of
  // passing for a store without money.
  storeBalances: async (id: Id) =>
    answered(await bodyOf(legacyApiClient.get(StoreRoutes.storeBalances(id))), readStoreBalances),
  // The `id` in here is the store's. It picks the path and also stays in the body.
  createStoreInvoice: async (store_invoice: NewStoreInvoice) =>
    bodyOf(legacyApiClient.post(StoreRoutes.createStoreInvoice(store_invoice.id), { store_invoice })),
  storeInvoices: async (storeId: Id) => bodyOf(legacyApiClient.get(StoreRoutes.storeInvoices(storeId))),
  updateStoreInvoice: async (store_invoice: StoreInvoiceEdit) =>
    bodyOf(
      legacyApiClient.put(StoreRoutes.updateStoreInvoice(store_invoice.storeId, store_invoice.id), {
        store_invoice,
      }),
    ),
  downloadStoreInvoice: async (storeId: Id, invoiceId: Id) =>
    bodyOf(
      legacyApiClient.get(StoreRoutes.downloadStoreInvoice(storeId, invoiceId), {
        headers: { Accept: 'application/pdf' },
      }),
    ),
  refundStoreInvoice: async (store_refund: NewStoreRefund, storeId: Id) =>
    bodyOf(legacyApiClient.post(StoreRoutes.refundStoreInvoice(storeId), { store_refund })),
  storeRefunds: async (storeId: Id) => bodyOf(legacyApiClient.get(StoreRoutes.storeRefunds(storeId))),
  activeStoreUsers: async (storeId: Id) => bodyOf(legacyApiClient.get(StoreRoutes.activeStoreUsers(storeId))),
  createUser: async (store_user: NewStoreUser) =>
    bodyOf(legacyApiClient.post(StoreRoutes.createUser(store_user.store_id), { store_user })),
  // Store 7 and member 12 give the path `/v1/stores/7/store_users/12`; both ids stay in the body
  // too.
  updateUserRole: async (store_user: StoreRoleChange) =>
    bodyOf(
      legacyApiClient.patch(StoreRoutes.updateUserRole(store_user.storeId, store_user.id), { store_user }),
    ),
  deleteStoreUser: async (storeId: Id, userId: Id) =>
    bodyOf(legacyApiClient.delete(StoreRoutes.deleteStoreUser(storeId, userId))),
  storeCryptoTransfers: async (storeId: Id, page: number) => {
    // The route knows only the store, so the page is added here: store 7 and page 2 end in
    // `/7/crypto_transfers?page=2`.
    const route = `${StoreRoutes.storeCryptoTransfers(storeId)}?page=${page}`;
    return possessionsIn(await bodyOf(legacyApiClient.get(route))).map(readCryptoTransfer);
  },
  createPayment: async (storeId: Id, params: object) =>
    legacyApiClient.post(StoreRoutes.createPayment(storeId), { params }),
};
