/*
 * Gives components the store queries as hooks. Each hook takes its key and its read from
 * storeQueries, and those for a single store also hold the request back until the id is known.
 * Components that pass the same arguments share one cache entry.
 */
import { useQuery } from '@tanstack/react-query';
import { useGrowingList } from '@/core/data/growingList';
import type { Id } from '@/core/data/read';
import { storeQueries } from './storeQueries';
import type { StoreReportRange } from './storeRecords';

type MaybeId = Id | null | undefined;

export const useStoreList = () => useQuery(storeQueries.list());

export const useStoreDetails = (storeId: MaybeId) =>
  useQuery({ ...storeQueries.details(storeId), enabled: Boolean(storeId) });

export const useStorePayInfo = (storeId: MaybeId) =>
  useQuery({ ...storeQueries.payInfo(storeId), enabled: Boolean(storeId) });

/**
 * Needs both arguments. An id of 0 counts as missing, so `(0, '1M')` sends nothing, and neither
 * does `(7, undefined)`.
 */
export const useStoreReportData = (storeId: MaybeId, range: StoreReportRange | undefined) =>
  useQuery({ ...storeQueries.reportData(storeId, range), enabled: Boolean(storeId && range) });

export const useStoreBalances = (storeId: MaybeId) =>
  useQuery({ ...storeQueries.balances(storeId), enabled: Boolean(storeId) });

export const useStoreInvoices = (storeId: MaybeId) =>
  useQuery({ ...storeQueries.invoices(storeId), enabled: Boolean(storeId) });

export const useStoreRefunds = (storeId: MaybeId) =>
  useQuery({ ...storeQueries.refunds(storeId), enabled: Boolean(storeId) });

export const useStoreUsers = (storeId: MaybeId) =>
  useQuery({ ...storeQueries.users(storeId), enabled: Boolean(storeId) });

export const useStoreCryptoTransfers = (storeId: MaybeId, page = 1) =>
  useQuery({ ...storeQueries.cryptoTransfers(storeId, page), enabled: Boolean(storeId) });

/**
 * Has no `enabled` of its own: without an id the query carries no `readPage`, and that takes its
 * place.
 */
export const useStoreCryptoTransfersInfinite = (storeId: MaybeId) =>
  useGrowingList(storeQueries.infiniteCryptoTransfers(storeId));
