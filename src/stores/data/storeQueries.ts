/*
 * Defines how store data is cached and read. storeQueryKeys builds the keys, and storeQueries
 * joins each of them to a repository call, so hooks and mutations that use the same builder meet
 * at the same cache entry. Crypto transfers come in two forms, as single pages and as a growing
 * list, which are kept under separate keys.
 */
import { queryOptions } from '@tanstack/react-query';
import { pageAfter } from '@/core/data/growingList';
import type { Id } from '@/core/data/read';
import type { StoreReportRange } from './storeRecords';
import storeRepository, { type StoreTransferPage } from './StoreRepository';

type MaybeId = Id | null | undefined;

/**
 * Must not exceed the number of rows the server puts on a page. If it did, a full first page would
 * look short and the list would end there.
 */
const TRANSFERS_PER_PAGE = 10;

const transfersOf = ({ transfers }: StoreTransferPage) => transfers;

/**
 * Keys run from general to particular, because TanStack Query matches by prefix: `['store',
 * 'invoices', 7]` reaches the invoices of store 7 and leaves store 8 alone.
 */
export const storeQueryKeys = {
  all: ['store'] as const,
  list: () => ['store', 'list'] as const,
  details: (id: MaybeId) => ['store', 'details', id] as const,
  payInfo: (id: MaybeId) => ['store', 'payInfo', id] as const,
  // The range is part of the key, so '1D' and '1M' are cached side by side and do not overwrite
  // each other.
  reportData: (id: MaybeId, range: StoreReportRange | undefined) =>
    ['store', 'reportData', id, range] as const,
  balances: (id: MaybeId) => ['store', 'balances', id] as const,
  invoices: (id: MaybeId) => ['store', 'invoices', id] as const,
  refunds: (id: MaybeId) => ['store', 'refunds', id] as const,
  users: (id: MaybeId) => ['store', 'users', id] as const,
  cryptoTransfers: (id: MaybeId, page: number) => ['store', 'cryptoTransfers', id, page] as const,
  // 'infinite' stands where the paged key has the id. The two entries hold different shapes and
  // must not share a key.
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
    // Goes by `size` and not by the rows that could be read, since an unreadable row still fills a
    // place. After pages of 10 and 9 there is no next page; after a full one, pageAfter decides
    // from the rows so far. Needs at least one page.
    nextPage: (pages: StoreTransferPage[]) =>
      pages.at(-1)!.size < TRANSFERS_PER_PAGE ? undefined : pageAfter(pages.map(transfersOf)),
    rowsOf: transfersOf,
    gcTime: 0,
  }),
};
