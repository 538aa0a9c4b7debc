import {
  skipToken,
  useInfiniteQuery,
  useQuery,
  type InfiniteData,
  type QueryKey,
} from '@tanstack/react-query';
import { useState } from 'react';
import { eachOnce } from './lists';
import { JUST_READ_MS, queryClient } from './queryClient';

interface Row {
  id?: string | number;
}

export interface GrowingList<Page, Item extends Row> {
  queryKey: QueryKey;
  /** Reads the page of a number; missing while it is not known whose list it is. */
  readPage: ((number: number) => Promise<Page>) | undefined;
  firstPage: number;
  /** The number of the page that follows; nothing at the end of the list. */
  nextPage: (pages: Page[]) => number | undefined;
  rowsOf: (page: Page) => Item[];
  /** How long the pages are kept when nobody shows them. */
  gcTime?: number;
  retry?: boolean;
}

/** Tells rows apart, also those without an id. */
const nameOf = (row: Row) => row.id || JSON.stringify(row);
const namesOf = (rows: Row[]) => rows.map(nameOf).join();

/**
 * The number of the next page, counted from 1, of a list that does not tell its length. A server may repeat its
 * last page for ever. A page that came only twice is not the last one: as many new rows have pushed it down.
 */
export const pageAfter = (pages: Row[][]): number | undefined => {
  const [last = [], ...before] = pages.slice(-3).reverse();
  const isRepeated = before.length === 2 && before.every((page) => namesOf(page) === namesOf(last));
  return last.length === 0 || isRepeated ? undefined : pages.length + 1;
};

/** The newest rows, followed by those that were loaded before; nothing if there is a gap between the two. */
const withNewest = <Item extends Row>(newest: Item[], known: Item[]): Item[] | undefined => {
  const oldest = newest.at(-1);
  if (!oldest) return known.length === 0 ? known : undefined;
  const place = known.findIndex((row) => nameOf(row) === nameOf(oldest));
  return place < 0 ? undefined : eachOnce([...newest, ...known.slice(place + 1)]);
};

/**
 * A list that loads page by page and grows at its top. Hundreds of pages are not read again by themselves: the
 * newest one is, and goes on top of them. Where more rows have come than it holds, the list begins anew.
 */
export const useGrowingList = <Page, Item extends Row>({
  queryKey,
  readPage,
  firstPage,
  nextPage,
  rowsOf,
  ...options
}: GrowingList<Page, Item>) => {
  type Pages = InfiniteData<Page, number>;
  const newestKey = [...queryKey, 'newest'];
  const rowsIn = (pages: Page[]) => eachOnce(pages.flatMap(rowsOf));
  const [isRestarting, setRestarting] = useState(false);
  const [restartError, setRestartError] = useState<Error | null>(null);

  const list = useInfiniteQuery<Page, Error, Pages, QueryKey, number>({
    ...options,
    queryKey,
    queryFn: readPage
      ? async ({ pageParam }) => {
          const page = await readPage(pageParam);
          if (pageParam === firstPage) queryClient.setQueryData(newestKey, page);
          return page;
        }
      : skipToken,
    initialPageParam: firstPage,
    getNextPageParam: (_last, pages) => nextPage(pages),
    staleTime: ({ state }) => (state.data ? 'static' : 0),
  });
  const beginWith = async (page: Page) => {
    // A page that is under way would be added to the old ones.
    await queryClient.cancelQueries({ queryKey, exact: true });
    queryClient.setQueryData<Pages>(queryKey, { pages: [page], pageParams: [firstPage] });
  };
  const newest = useQuery<Page>({
    ...options,
    queryKey: newestKey,
    queryFn:
      readPage && list.data
        ? async () => {
            const page = await readPage(firstPage);
            const known = queryClient.getQueryData<Pages>(queryKey);
            if (known && !withNewest(rowsOf(page), rowsIn(known.pages))) await beginWith(page);
            return page;
          }
        : skipToken,
    staleTime: JUST_READ_MS,
  });

  // Whatever reads the newest page later ends that failure.
  const error = list.error ?? (restartError === newest.error ? restartError : null);
  const loaded = rowsIn(list.data?.pages ?? []);
  const refetch = async () => {
    if (readPage) await list.refetch();
  };
  /** The newest page, which alone is read again by itself. */
  const newestReading = {
    isOutdated: newest.isRefetchError,
    isRefetching: newest.isRefetching,
    refetch: () => newest.refetch(),
  };
  return {
    rows: (newest.data && withNewest(rowsOf(newest.data), loaded)) ?? loaded,
    newestPage: newest.data,
    newest: newestReading,
    /** The newest page, and all of them: what is shown stays after a failed refresh. */
    readings: [
      newestReading,
      { isOutdated: list.isRefetchError && loaded.length > 0, isRefetching: list.isFetching, refetch },
    ],
    error,
    /** Whether it was a later page that could not be read. */
    hasStopped: list.isFetchNextPageError,
    /** Whether the first page is being read and there is nothing to show. */
    isLoading: list.isLoading,
    isFetching: list.isFetching,
    isLoadingMore: list.isFetchingNextPage,
    isReloading: list.isRefetching || isRestarting,
    hasMore: list.hasNextPage,
    /** Whether the next page may be loaded without being asked for. */
    mayGoOn: !list.isFetching && !error && !isRestarting,
    loadMore: () => {
      if (list.hasNextPage && !list.isFetching) void list.fetchNextPage({ cancelRefetch: false });
    },
    /** Reads all loaded pages again, one after the other. */
    refetch,
    /** Reads the first page again, and forgets those after it once that is done. */
    restart: async () => {
      if (!readPage || !list.data) return refetch();
      setRestarting(true);
      const { data: page, isSuccess, error: failure } = await newest.refetch();
      if (isSuccess) await beginWith(page);
      setRestartError(failure);
      setRestarting(false);
    },
  };
};
