import type { FetchQueryOptions, QueryKey, SkipToken } from '@tanstack/react-query';
import { rememberSession } from '@/core/auth/confirmSession';
import { addToList, queryClient } from '@/core/data/queryClient';
import { hasTexts } from '@/core/data/hasTexts';
import { noAnswer } from '@/core/data/read';
import { storedList } from '@/core/data/storedList';
import { pause } from '@/core/flow/pause';
import { digest } from '@/platform/digest';
import { ARRIVES_WITHIN_MS, findArrived, looksUntil } from './lateArrival';
import { mayBeCarriedOut } from './pendingFailure';
import { findNew, sendOnce, type Order } from './sendOnce';

/** How a list is read through the query cache. */
export interface List<Row> {
  queryKey: QueryKey;
  queryFn?: ((context: never) => Row[] | Promise<Row[]>) | SkipToken;
}

/** Reads a list as it is now. */
export const readList = <Row>(list: List<Row>, retry = 0): Promise<Row[]> =>
  queryClient.fetchQuery({ ...list, retry, staleTime: 0 } as FetchQueryOptions<Row[]>);

/** A list that takes longer to read keeps nobody from ordering. */
const READ_WITHIN_MS = 1500;

/** An addition that was sent, and got no answer so far. The device keeps it, since the app may be closed meanwhile. */
interface OpenAddition {
  /** A digest of all that was asked for. */
  key: string;
  /** The ids that the list had before; missing where it could not be read. */
  before?: string[];
  /** Until this time it may still arrive, in milliseconds since the epoch. */
  until: number;
}

const openAdditions = storedList('session.open-additions', (row) => row as unknown as OpenAddition);

/** Some time later people have seen for themselves what became of it, and the same is another one. */
const isOpen = ({ until }: OpenAddition) => Date.now() < until + ARRIVES_WITHIN_MS;

/** A list that some screen has just read need not be read again. */
const JUST_NOW_MS = 10_000;

const readJustNow = <Row>(queryKey: QueryKey): Row[] | undefined => {
  const state = queryClient.getQueryState<Row[]>(queryKey);
  const isNew = state && !state.isInvalidated && Date.now() - state.dataUpdatedAt < JUST_NOW_MS;
  return isNew ? state.data : undefined;
};

const idsOf = (rows: { id?: unknown }[] | undefined) => rows?.map(({ id }) => String(id));

const noteAdded = <Row extends { id?: unknown }>(queryKey: QueryKey, row?: Row) => {
  if (row) addToList(queryKey, row);
  // A list that was empty would go on saying that there is none.
  if (queryClient.getQueryData<unknown[]>(queryKey)?.length === 0) {
    void queryClient.resetQueries({ queryKey, exact: true });
  }
  // What was read before this addition tells nothing of the time before the next one.
  else void queryClient.invalidateQueries({ queryKey, refetchType: 'none' });
};

interface Addition<Row, Added> extends Omit<Order<Added>, 'find' | 'isRepeat' | 'isStillSignedIn'> {
  /** The list to which the record is added. */
  list: List<Row>;
  /** All that is asked for. */
  asked: object;
  /** Whether a record is what was asked for; without it, one that has all of its texts. */
  isAskedFor?: (row: Row) => boolean;
  /** Whether the server answers with the record as the list has it: then it stands there at once. */
  isRowAnswered?: boolean;
}

/**
 * Adds a record to one of the person's lists. Where the answer was lost, the list tells whether it has arrived: what
 * was there before is not it, however alike. As long as nobody can tell, the same is looked for and not sent again.
 */
export const addOnce = async <Row extends { id?: unknown }, Added = Row>({
  list,
  asked,
  isAskedFor = (row) => hasTexts(row, asked),
  isRowAnswered = false,
  ...order
}: Addition<Row, Added>): Promise<Added | Row> => {
  const isStillSignedIn = await rememberSession();
  const key = await digest(JSON.stringify([list.queryKey, asked]));
  const lost = (await openAdditions.all()).find((each) => each.key === key && isOpen(each));

  let before = lost?.before ?? idsOf(readJustNow<Row>(list.queryKey));
  const readBefore = async () => {
    before = idsOf(await readList(list, 1).catch(() => undefined));
  };
  // What was asked for before the order tells of the time before it, however late it comes.
  const reading = lost || before ? undefined : readBefore();
  await Promise.race([reading, pause(READ_WITHIN_MS)]);

  const find = async () => {
    await reading;
    const rows = await readList(list);
    if (lost && !before) {
      // Which of two equal records is the new one, nobody can tell without the list from before.
      if (rows.some(isAskedFor)) throw noAnswer();
      before = idsOf(rows);
    }
    return findNew(
      rows,
      before?.map((id) => ({ id })),
      isAskedFor,
    );
  };
  /** Keeps the order on the device until it can no longer arrive, and for some time after that. */
  const note = async (until?: number) => {
    if (!(await isStillSignedIn())) return;
    await openAdditions.change((all) => [
      ...all.filter((each) => each.key !== key && isOpen(each)),
      ...(until ? [{ key, before, until }] : []),
    ]);
  };

  // Once somebody else has signed in, the list would be that person's.
  const look = async () => ((await isStillSignedIn()) ? find() : undefined);
  const arrived = lost && (await findArrived(look, looksUntil(lost.until)));
  if (!arrived) await note(Date.now() + ARRIVES_WITHIN_MS);
  try {
    const added =
      arrived ??
      (await sendOnce<Added | Row>({ ...order, find, isRepeat: lost !== undefined, isStillSignedIn }));
    await note();
    noteAdded(list.queryKey, isRowAnswered ? (added as Row) : undefined);
    return added;
  } catch (failure) {
    // By now it has been looked for. The next try does so once more, and sends it then.
    await note(mayBeCarriedOut(failure) ? Date.now() : undefined);
    throw failure;
  }
};
