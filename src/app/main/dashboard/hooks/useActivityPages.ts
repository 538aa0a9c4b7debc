import { useEffect, useState } from 'react';
import { logFailure } from '@/core/data/userHooks';
import { transactionRepository, type ListedTransfer } from '../data/TransactionRepository';

interface Load {
  /** The first page in place of all rows, the same while they stay in sight, or the next page after them. */
  kind: 'reset' | 'refresh' | 'more';
  page: number;
}

interface Pages {
  transfers: ListedTransfer[];
  /** The last one that brought rows. */
  page: number;
  hasMore: boolean;
  hasFailed: boolean;
  /** What this came of. */
  load?: Load;
}

const NO_PAGES: Pages = { transfers: [], page: 1, hasMore: true, hasFailed: false };

/** New transfers push older ones onto the next page, which then brings them once more. */
const eachOnce = (transfers: ListedTransfer[]) => {
  const seen = new Set<string>();
  return transfers.filter(({ id }) => {
    if (!id) return true;
    if (seen.has(id)) return false;
    seen.add(id);
    return true;
  });
};

const withRows = (known: Pages, load: Load, rows: ListedTransfer[]): Pages => {
  if (rows.length === 0) return { ...known, load, hasMore: false, hasFailed: false };
  const transfers = eachOnce(load.kind === 'more' ? [...known.transfers, ...rows] : rows);
  return { load, transfers, page: load.page, hasMore: true, hasFailed: false };
};

/** The history of the legacy wallet, page after page; every screen that shows it begins with the first. */
export const useActivityPages = () => {
  const [pages, setPages] = useState(NO_PAGES);
  const [load, setLoad] = useState<Load>({ kind: 'reset', page: 1 });

  useEffect(() => {
    // A refresh makes the page void that was still to come after the old rows.
    let isWanted = true;
    transactionRepository.getAccountActivity(load.page).then(
      (rows) => isWanted && setPages((known) => withRows(known, load, rows)),
      (failure: Error) => {
        logFailure('Error fetching activity:')(failure);
        if (isWanted) setPages((known) => ({ ...known, load, hasMore: true, hasFailed: true }));
      },
    );
    return () => {
      isWanted = false;
    };
  }, [load]);

  const running = pages.load === load ? undefined : load.kind;
  const { transfers, page, hasMore, hasFailed } = pages;
  return {
    transfers,
    running,
    hasMore: hasMore || Boolean(running),
    hasFailed: hasFailed && !running,
    retry: () => setLoad({ kind: 'reset', page: 1 }),
    refresh: () => setLoad({ kind: 'refresh', page: 1 }),
    loadMore: () => {
      if (!running && hasMore && !hasFailed) setLoad({ kind: 'more', page: page + 1 });
    },
  };
};
