import type { FetchQueryOptions, QueryKey, SkipToken } from '@tanstack/react-query';
import { queryClient } from '@/core/data/queryClient';
import { noAnswer } from '@/core/data/read';
import { storedList } from '@/core/data/storedList';
import { digest } from '@/platform/digest';
import { ARRIVES_WITHIN_MS, findArrived, isKnownSoon, looksUntil } from './lateArrival';
import { mayBeCarriedOut } from './pendingFailure';
import { findNew, sendOnce, type Order } from './sendOnce';

/** How a list is read through the query cache. */
interface List<Row> {
  queryKey: QueryKey;
  queryFn?: ((context: never) => Row[] | Promise<Row[]>) | SkipToken;
}

/** Servers trim what was typed, and keep addresses in small letters. */
const plain = (text: unknown) =>
  String(text ?? '')
    .replace(/\s+/g, ' ')
    .trim()
    .toLowerCase();

/** Whether a record has all texts that were asked for. */
export const hasTexts = (row: object, asked: object): boolean =>
  Object.entries(asked).every(
    ([name, text]) => plain((row as Record<string, unknown>)[name]) === plain(text),
  );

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
/** What a server in trouble has not done by the end of the search may still follow for a moment. */
const ARRIVES_AFTER_TROUBLE_MS = 3000;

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
 * was there before is not it, however alike. As long as nobody can tell, the same is looked for and not sent again.
 */
export const addOnce = async <Row extends { id?: unknown }, Added = Row>({
  list,
  asked,
  isAskedFor = (row) => hasTexts(row, asked),
  ...order
}: Addition<Row, Added>): Promise<Added | Row> => {
  const read = (retry = 0) =>
    queryClient.fetchQuery({ ...list, retry, staleTime: 0 } as FetchQueryOptions<Row[]>);
  const key = await digest(JSON.stringify([list.queryKey, asked]));
  const lost = (await openAdditions.all()).find((each) => each.key === key && isOpen(each));
  const readIds = async () => (await read(1)).map(({ id }) => String(id));
  const before = lost ? lost.before : await readIds().catch(() => undefined);
  const find = async () => {
    const rows = await read();
    // Which of two equal records is the new one, nobody can tell without the list from before.
    if (lost && !before && rows.some(isAskedFor)) throw noAnswer();
    return findNew(
      rows,
      before?.map((id) => ({ id })),
      isAskedFor,
    );
  };
  const note = (arrivesMs?: number) =>
    openAdditions.change((all) => [
      ...all.filter((each) => each.key !== key && isOpen(each)),
      ...(arrivesMs ? [{ key, before, until: Date.now() + arrivesMs }] : []),
    ]);

  const arrived = lost && (await findArrived(find, looksUntil(lost.until)));
  if (!arrived) await note(ARRIVES_WITHIN_MS);
  try {
    const added = arrived ?? (await sendOnce<Added | Row>({ ...order, find, isRepeat: lost !== undefined }));
    await note();
    return added;
  } catch (failure) {
    if (!mayBeCarriedOut(failure)) await note();
    else await note(isKnownSoon(failure) ? ARRIVES_AFTER_TROUBLE_MS : ARRIVES_WITHIN_MS);
    throw failure;
  }
};
