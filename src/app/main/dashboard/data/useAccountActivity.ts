/*
 * Reads one numbered page of the account's transfers, each page cached under its own key.
 */
import { useQuery } from '@tanstack/react-query';
import { JUST_READ_MS } from '@/core/data/queryClient';
import { transactionQueryKeys } from '@/transfers/data/transactionQueryKeys';
import { transactionRepository } from './TransactionRepository';

/** One page of the history, from the cache. */
export const useAccountActivity = (page = 1) =>
  useQuery({
    queryKey: transactionQueryKeys.list(page),
    queryFn: () => transactionRepository.getAccountActivity(page),
    // The count starts at 0, so the first retry comes at once, the next ones after 2 and 4
    // seconds, and no wait exceeds 30 seconds.
    retryDelay: (retries) => Math.min(2000 * retries, 30_000),
    staleTime: JUST_READ_MS,
  });
