import type { InfiniteData } from '@tanstack/react-query';
import { pageAfter, useGrowingList } from '@/core/data/growingList';
import { queryClient } from '@/core/data/queryClient';
import { transactionQueryKeys } from '@/transfers/data/transactionQueryKeys';
import { transactionRepository, type ListedTransfer } from '../data/TransactionRepository';

const queryKey = transactionQueryKeys.history();

const readPage = async (number: number) => {
  const rows = await transactionRepository.getAccountActivity(number);
  if (number > 1 || rows.length > 0) return rows;
  // A history does not become empty: what was there stays.
  return queryClient.getQueryData<InfiniteData<ListedTransfer[]>>(queryKey)?.pages[0] ?? rows;
};

/** The history of the legacy wallet, page after page; every screen that shows it begins with the first. */
export const useActivityPages = () =>
  useGrowingList({
    queryKey,
    readPage,
    firstPage: 1,
    nextPage: pageAfter,
    rowsOf: (rows) => rows,
    gcTime: 0,
    retry: false,
  });
