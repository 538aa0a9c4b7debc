import { mutationOptions, queryOptions } from '@tanstack/react-query';
import { pageAfter } from '@/core/data/growingList';
import { readAgain, readAgainUnlessReading } from '@/core/data/queryClient';
import { logFailure } from '@/core/data/userHooks';
import { readUntilArrived } from '@/core/flow/lateArrival';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import type {
  Id,
  NewStoreInvoice,
  NewStoreRefund,
  NewStoreUser,
  StoreApplication,
  StoreInvoiceEdit,
  StoreReportRange,
  StoreRoleChange,
} from './storeRecords';
import storeRepository, { type StoreTransferPage } from './StoreRepository';

type MaybeId = Id | null | undefined;

const TRANSFERS_PER_PAGE = 10;

const transfersOf = ({ transfers }: StoreTransferPage) => transfers;

export const storeQueryKeys = {
  all: ['store'] as const,
  list: () => ['store', 'list'] as const,
  details: (id: MaybeId) => ['store', 'details', id] as const,
  payInfo: (id: MaybeId) => ['store', 'payInfo', id] as const,
  reportData: (id: MaybeId, range: StoreReportRange | undefined) =>
    ['store', 'reportData', id, range] as const,
  balances: (id: MaybeId) => ['store', 'balances', id] as const,
  invoices: (id: MaybeId) => ['store', 'invoices', id] as const,
  refunds: (id: MaybeId) => ['store', 'refunds', id] as const,
  users: (id: MaybeId) => ['store', 'users', id] as const,
  cryptoTransfers: (id: MaybeId, page: number) => ['store', 'cryptoTransfers', id, page] as const,
  infiniteCryptoTransfers: (id: MaybeId) => ['store', 'cryptoTransfers', 'infinite', id] as const,
};

/** The hooks run these queries only once the ids are known, so the reads may count on them. */
export const storeQueries = {
  list: () => queryOptions({ queryKey: storeQueryKeys.list(), queryFn: () => storeRepository.storeList() }),
  details: (id: MaybeId) =>
    queryOptions({
      queryKey: storeQueryKeys.details(id),
      queryFn: () => storeRepository.getStoreDetails(id!),
    }),
  payInfo: (id: MaybeId) =>
    queryOptions({ queryKey: storeQueryKeys.payInfo(id), queryFn: () => storeRepository.storePayInfo(id!) }),
  reportData: (id: MaybeId, range: StoreReportRange | undefined) =>
    queryOptions({
      queryKey: storeQueryKeys.reportData(id, range),
      queryFn: () => storeRepository.storeReportData(id!, range!),
    }),
  balances: (id: MaybeId) =>
    queryOptions({
      queryKey: storeQueryKeys.balances(id),
      queryFn: () => storeRepository.storeBalances(id!),
    }),
  invoices: (id: MaybeId) =>
    queryOptions({
      queryKey: storeQueryKeys.invoices(id),
      queryFn: () => storeRepository.storeInvoices(id!),
    }),
  refunds: (id: MaybeId) =>
    queryOptions({ queryKey: storeQueryKeys.refunds(id), queryFn: () => storeRepository.storeRefunds(id!) }),
  users: (id: MaybeId) =>
    queryOptions({
      queryKey: storeQueryKeys.users(id),
      queryFn: () => storeRepository.activeStoreUsers(id!),
    }),
  cryptoTransfers: (id: MaybeId, page: number) =>
    queryOptions({
      queryKey: storeQueryKeys.cryptoTransfers(id, page),
      queryFn: () => storeRepository.storeCryptoTransfers(id!, page),
    }),
  infiniteCryptoTransfers: (id: MaybeId) => ({
    queryKey: storeQueryKeys.infiniteCryptoTransfers(id),
    readPage: id ? (page: number) => storeRepository.storeTransferPage(id, page) : undefined,
    firstPage: 1,
    nextPage: (pages: StoreTransferPage[]) =>
      pages.at(-1)!.size < TRANSFERS_PER_PAGE ? undefined : pageAfter(pages.map(transfersOf)),
    rowsOf: transfersOf,
    freshForMs: 2000,
  }),
};

/**
 * Reads again after a change. A refusal may mean that what is shown is old, and a change without an answer
 * may still be made.
 */
const readAfter = (failure: Error | null, ...keys: (readonly unknown[])[]) => {
  const read = () => readAgain(...keys);
  if (mayBeCarriedOut(failure)) readUntilArrived(read);
  else read();
};

interface Change<Params> {
  params: Params;
  storeId: Id;
}

export const storeMutations = {
  createStore: () =>
    mutationOptions({
      mutationFn: (application: StoreApplication) => storeRepository.createStore(application),
      onSuccess: () => readAgain(storeQueryKeys.list()),
      onError: logFailure('Store creation failed'),
    }),
  updateStoreSettings: () =>
    mutationOptions({
      mutationFn: ({ params, storeId }: Change<FormData>) =>
        storeRepository.updateStoreSettings(params, storeId),
      onSuccess: (_answer, { storeId }) => readAgain(storeQueryKeys.details(storeId)),
      onError: logFailure('Store settings update failed'),
    }),
  createStoreInvoice: () =>
    mutationOptions({
      mutationFn: ({ params }: Change<NewStoreInvoice>) => storeRepository.createStoreInvoice(params),
      onSettled: (_answer, failure, { storeId }) => readAfter(failure, storeQueryKeys.invoices(storeId)),
      onError: logFailure('Store invoice creation failed'),
    }),
  updateStoreInvoice: () =>
    mutationOptions({
      mutationFn: (edit: StoreInvoiceEdit) => storeRepository.updateStoreInvoice(edit),
      onSettled: (_answer, failure, { storeId }) => readAfter(failure, storeQueryKeys.invoices(storeId)),
      onError: logFailure('Store invoice update failed'),
    }),
  refundStoreInvoice: () =>
    mutationOptions({
      mutationFn: ({ params, storeId }: Change<NewStoreRefund>) =>
        storeRepository.refundStoreInvoice(params, storeId),
      onSettled: (_answer, failure, { storeId }) =>
        readAfter(failure, storeQueryKeys.invoices(storeId), storeQueryKeys.refunds(storeId)),
      onError: logFailure('Store refund creation failed'),
    }),
  createUser: () =>
    mutationOptions({
      mutationFn: ({ params }: Change<NewStoreUser>) => storeRepository.createUser(params),
      onSettled: (_answer, failure, { storeId }) => readAfter(failure, storeQueryKeys.users(storeId)),
      onError: logFailure('Store user creation failed'),
    }),
  updateUserRole: () =>
    mutationOptions({
      mutationFn: ({ params }: Change<StoreRoleChange>) => storeRepository.updateUserRole(params),
      onSettled: (_answer, failure, { storeId }) => readAfter(failure, storeQueryKeys.users(storeId)),
      onError: logFailure('User role update failed'),
    }),
  deleteStoreUser: () =>
    mutationOptions({
      mutationFn: ({ storeId, userId }: { storeId: Id; userId: Id }) =>
        storeRepository.deleteStoreUser(storeId, userId),
      onSettled: (_answer, failure, { storeId }) => readAfter(failure, storeQueryKeys.users(storeId)),
      onError: logFailure('Store user deletion failed'),
    }),
  createPayment: () =>
    mutationOptions({
      mutationFn: ({ params, storeId }: Change<object>) => storeRepository.createPayment(storeId, params),
      onSuccess: () => readAgain(storeQueryKeys.all),
      onError: logFailure('Payment creation failed'),
    }),
};

export const readStoresAgain = () => readAgainUnlessReading({ queryKey: storeQueryKeys.list() });
