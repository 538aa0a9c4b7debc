import { useCallback, useEffect, useRef, useState } from 'react';
import { eachOnce } from '@/core/data/lists';
import { logFailure } from '@/core/data/userHooks';
import { useLatestOnly } from '@/core/flow/latestOnly';
import { transactionRepository, type ListedTransfer } from '../data/TransactionRepository';

interface Load {
  /**
   * "reset" reads the first page in place of all rows, "refresh" does so too but keeps the rows until then, and
   * "more" reads the next page.
   */
  kind: 'reset' | 'refresh' | 'more';
  page: number;
}

interface Pages {
  transfers: ListedTransfer[];
  /** The number of the last page that brought rows. */
  page: number;
  hasMore: boolean;
  hasFailed: boolean;
  /** The load whose outcome this is. */
  load?: Load;
}

const NO_PAGES: Pages = { transfers: [], page: 1, hasMore: true, hasFailed: false };

const withRows = (known: Pages, load: Load, rows: ListedTransfer[]): Pages => {
  const transfers = eachOnce(load.kind === 'more' ? [...known.transfers, ...rows] : rows);
  // A server may repeat its last page for ever: nothing new is the end as well.
  const isEnd = load.kind === 'more' ? transfers.length === known.transfers.length : rows.length === 0;
  if (isEnd) return { ...known, load, hasMore: false, hasFailed: false };
  return { load, transfers, page: load.page, hasMore: true, hasFailed: false };
};

/** The history of the legacy wallet, page after page; every screen that shows it begins with the first. */
export const useActivityPages = () => {
  const [pages, setPages] = useState(NO_PAGES);
  const [load, setLoad] = useState<Load>({ kind: 'reset', page: 1 });

  const latestRenewal = useLatestOnly();
  /** When the screen is first seen, the first page is being read anyway. */
  const isFirstSight = useRef(true);

  useEffect(() => {
    latestRenewal.drop();
    // A page that was to follow the old rows is of no use after a refresh.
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
  }, [load, latestRenewal]);

  const renew = useCallback(() => {
    if (isFirstSight.current) {
      isFirstSight.current = false;
      return;
    }
    const isWanted = latestRenewal.start();
    transactionRepository.getAccountActivity(1).then((rows) => {
      if (!isWanted()) return;
      setPages((known) => ({ ...known, transfers: eachOnce([...rows, ...known.transfers]) }));
    }, logFailure('Error fetching activity:'));
  }, [latestRenewal]);

  const running = pages.load === load ? undefined : load.kind;
  const { transfers, page, hasMore, hasFailed } = pages;
  return {
    transfers,
    running,
    hasMore: hasMore || Boolean(running),
    hasFailed: hasFailed && !running,
    retry: () => setLoad({ kind: 'reset', page: 1 }),
    refresh: () => setLoad({ kind: 'refresh', page: 1 }),
    /** Brings the newest rows up to date; rows from later pages stay. */
    renew,
    loadMore: () => {
      if (!running && hasMore && !hasFailed) setLoad({ kind: 'more', page: page + 1 });
    },
  };
};
