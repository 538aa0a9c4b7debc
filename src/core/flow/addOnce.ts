import type { FetchQueryOptions, QueryKey, SkipToken } from '@tanstack/react-query';
import { queryClient } from '@/core/data/queryClient';
import { pause } from './pause';
import { mayBeCarriedOut } from './pendingFailure';
import { findNew, sendOnce, type Order } from './sendOnce';

/** How a list is read through the query cache. */
interface List<Row> {
  queryKey: QueryKey;
  queryFn?: ((context: never) => Row[] | Promise<Row[]>) | SkipToken;
}

/** Where the list takes longer to read, the app goes by what it has read of it before. */
const READ_WITHIN_MS = 3000;

/** Whether a record has all texts that were asked for. Servers cut off the blanks around them. */
export const hasTexts = (row: object, asked: object): boolean => {
  const trimmed = (text: unknown) => String(text ?? '').trim();
  return Object.entries(asked).every(
    ([name, text]) => trimmed((row as Record<string, unknown>)[name]) === trimmed(text),
  );
};

/**
 * Remembers what a list holds before something is added to it. The function that it gives is the `find` of
 * `sendOnce`: it reads the list again, and finds what has come since and is what was asked for.
 */
export const watchList = async <Row extends { id?: unknown }>(
  list: List<Row>,
  isAskedFor: (row: Row) => boolean,
) => {
  const options = { ...list, retry: false, staleTime: 0 } as FetchQueryOptions<Row[]>;
  const read = () => queryClient.fetchQuery(options);
  const soon = await Promise.race([read().catch(() => undefined), pause(READ_WITHIN_MS)]);
  const before = soon ?? queryClient.getQueryData<Row[]>(list.queryKey);
  return async () => findNew(await read(), before, isAskedFor);
};

interface Addition<Row, Added> extends Omit<Order<Added>, 'find' | 'isRepeat'> {
  /** The list to which the record is added. */
  list: List<Row>;
  /** All that is asked for. */
  asked: object;
  /** Whether a record is what was asked for; without it, one that has all of its texts. */
  isAskedFor?: (row: Row) => boolean;
}

/**
 * Adds a record to one of the person's lists. Where the answer was lost, the list tells whether it has arrived: what
 * was there before is not it, however alike. When nobody could tell, the next try looks for the first one again.
 */
export const addOnce = async <Row extends { id?: unknown }, Added = Row>({
  list,
  asked,
  isAskedFor = (row) => hasTexts(row, asked),
  ...order
}: Addition<Row, Added>): Promise<Added | Row> => {
  const queryKey = ['lost-addition', ...list.queryKey, asked];
  const lost = queryClient.getQueryData<{ find: () => Promise<Row | undefined> }>(queryKey);
  const find = lost?.find ?? (await watchList(list, isAskedFor));
  try {
    const added = await sendOnce<Added | Row>({ ...order, find, isRepeat: lost !== undefined });
    queryClient.removeQueries({ queryKey });
    return added;
  } catch (failure) {
    if (mayBeCarriedOut(failure)) queryClient.setQueryData(queryKey, { find });
    throw failure;
  }
};
