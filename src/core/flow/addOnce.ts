import type { FetchQueryOptions, QueryKey, SkipToken } from '@tanstack/react-query';
import { rememberSession } from '@/core/auth/confirmSession';
import { userStorage } from '@/core/auth/userStorage';
import { addToList, queryClient } from '@/core/data/queryClient';
import { hasTexts, plainText } from '@/core/data/hasTexts';
import { noAnswer } from '@/core/data/read';
import { storedList } from '@/core/data/storedList';
import { getErrorPipeline } from '@/core/errors/errorPipeline';
import { statusOf } from '@/core/errors/failureFacts';
import { refusalOf } from '@/core/http/HttpFailure';
import { digest } from '@/platform/digest';
import { ARRIVES_WITHIN_MS, findArrived, isKnownSoon, looksUntil } from './lateArrival';
import { isInDoubt, isUnreached, mayBeCarriedOut } from './pendingFailure';
import { findNew, readBefore, sendOnce, waitToSend, type Order } from './sendOnce';

/** How a list is read through the query cache. */
export interface List<Row> {
  queryKey: QueryKey;
  queryFn?: ((context: never) => Row[] | Promise<Row[]>) | SkipToken;
}

/** Reads a list as it is now: a read that is under way may have begun, or begin again, at another time. */
export const readList = <Row>(list: List<Row>): Promise<Row[]> => {
  // Silently: who waits for that read gets what this one reads, and not what was known before.
  void queryClient.cancelQueries({ queryKey: list.queryKey, exact: true }, { silent: true });
  return queryClient.fetchQuery({ ...list, retry: 0, staleTime: 0 } as FetchQueryOptions<Row[]>);
};

/** An addition that was sent, and got no answer so far. The device keeps it, since the app may be closed meanwhile. */
interface OpenAddition {
  /** A digest of all that was asked for. */
  key: string;
  /** The ids that the list had before; missing where it could not be read. */
  before?: string[];
  /** Until this time it may still arrive, in milliseconds since the epoch. */
  until: number;
  /** When the list was last read after that; missing as long as nobody could tell what became of it. */
  seenAt?: number;
  /** Whether it most likely never left the phone, which is what its person was told. */
  isCut?: boolean;
}

const openAdditions = storedList('open-additions', (row) => row as unknown as OpenAddition);

/** Who asks for the same after that may well want another one. */
const REPEATED_WITHIN_MS = 10 * 60_000;
const WENT_THROUGH =
  'You asked for the same earlier, and it went through. Try again if you want another one.';

/** A list that can never be read locks nobody out for good. */
const LONGEST_UNSEEN_MS = 24 * 60 * 60_000;

/** Some time after a look people have seen for themselves what became of it, and the same is another one. */
const isOpen = ({ until, seenAt = until + LONGEST_UNSEEN_MS }: OpenAddition) =>
  Date.now() < seenAt + ARRIVES_WITHIN_MS;

/** Names what a person asks for. It goes out only once also after a new sign-in, and typed a little differently. */
const keyOf = async (queryKey: QueryKey, asked: object) => {
  const user = await userStorage.getUser().catch(() => null);
  return digest(
    JSON.stringify([user?.id, queryKey, asked], (_name, value: unknown) =>
      typeof value === 'string' ? plainText(value) : value,
    ),
  );
};

/** A list that some screen has just read need not be read again. */
const JUST_NOW_MS = 10_000;

const idsOf = (rows: { id?: unknown }[] | undefined) => rows?.map(({ id }) => String(id));

/** What the list held when it was last read, unless it has changed since then. */
const lastRead = (queryKey: QueryKey) => {
  const state = queryClient.getQueryState<{ id?: unknown }[]>(queryKey);
  if (!state || state.isInvalidated) return {};
  return { ids: idsOf(state.data), isNew: Date.now() - state.dataUpdatedAt < JUST_NOW_MS };
};

const noteAdded = <Row extends { id?: unknown }>(queryKey: QueryKey, row?: Row) => {
  if (row) addToList(queryKey, row);
  // A list that was empty would go on saying that there is none.
  if (queryClient.getQueryData<unknown[]>(queryKey)?.length === 0) {
    void queryClient.resetQueries({ queryKey, exact: true });
  }
  // What was read before this addition tells nothing of the time before the next one.
  else void queryClient.invalidateQueries({ queryKey, refetchType: 'none' });
};

interface Addition<Row, Added> extends Omit<
  Order<Added>,
  'find' | 'isRepeat' | 'isStillSignedIn' | 'wasReached'
> {
  /** The list to which the record is added. */
  list: List<Row>;
  /** All that is asked for. */
  asked: object;
  /** Whether a record is what was asked for; without it, one that has all of its texts. */
  isAskedFor?: (row: Row) => boolean;
  /** Whether the server answers with the record as the list has it: then it stands there at once. */
  isRowAnswered?: boolean;
}

const add = async <Row extends { id?: unknown }, Added>(
  key: string,
  isStillSignedIn: () => Promise<boolean>,
  {
    list,
    asked,
    isAskedFor = (row) => hasTexts(row, asked),
    isRowAnswered = false,
    ...order
  }: Addition<Row, Added>,
): Promise<Added | Row> => {
  const lost = (await openAdditions.all()).find((each) => each.key === key && isOpen(each));

  const known = lastRead(list.queryKey);
  let before = lost ? lost.before : known.ids;
  /** Whether the server was reached on this try: if not, an order that was cut off has never left the phone. */
  let isReached = known.isNew === true;
  const readNow = async () => {
    try {
      const rows = await readList(list);
      isReached = true;
      return rows;
    } catch (failure) {
      isReached ||= statusOf(failure) > 0;
      throw failure;
    }
  };
  const readFirst = async () => {
    before = idsOf(await readBefore(readNow)) ?? known.ids;
  };
  const reading = lost || (before && known.isNew) ? undefined : readFirst();
  await waitToSend(reading);

  /** When the last look was answered; missing after one that was not. */
  let seenAt: number | undefined;
  const find = async () => {
    await reading;
    seenAt = undefined;
    const rows = await readNow();
    // Which of two equal records is the new one, nobody can tell without the list from before.
    const isUnclear = !before && rows.some(isAskedFor);
    if (!isUnclear || lost) seenAt = Date.now();
    if (isUnclear) throw noAnswer();
    before ??= idsOf(rows);
    return findNew(
      rows,
      before?.map((id) => ({ id })),
      isAskedFor,
    );
  };
  // Once somebody else has signed in, the list would be that person's.
  const look = async () => ((await isStillSignedIn()) ? find() : undefined);

  /** Keeps the order on the device until a look has told what became of it, and for some time after that. */
  const note = async (until?: number, isCut = false) => {
    if (!(await isStillSignedIn())) return;
    const addition = until && { key, before, until, isCut, ...(seenAt && seenAt >= until && { seenAt }) };
    await openAdditions.change((all) => [
      ...all.filter((each) => each.key !== key && isOpen(each)),
      ...(addition ? [addition] : []),
    ]);
  };

  /** What an earlier try has brought about. Fails as long as nobody can tell, or it may still arrive. */
  const findLost = async ({ until, seenAt: wasSeenAt, isCut }: OpenAddition) => {
    const isOld = Date.now() > until + REPEATED_WITHIN_MS;
    let arrived: Row | undefined;
    try {
      arrived = (await findArrived(look, looksUntil(until))) ?? (await look());
      // Without a connection the search has ended early.
      if (!arrived && Date.now() < until) throw noAnswer();
    } catch (failure) {
      // Told once that nobody can tell, people look for themselves: further tries prolong nothing.
      if (seenAt && !wasSeenAt) await note(until);
      // That the list is refused says nothing of what was asked for.
      throw isInDoubt(failure) || (isCut && isUnreached(failure)) ? failure : noAnswer();
    }
    if (!arrived || !isOld) return arrived;
    await note();
    throw getErrorPipeline().normalize(refusalOf({ message: WENT_THROUGH }));
  };

  const sendNew = async () => {
    let until = Date.now() + ARRIVES_WITHIN_MS;
    seenAt = undefined;
    await note(until);
    const addBefore = () =>
      openAdditions.change((all) => all.map((each) => (each.key === key ? { before, ...each } : each)));
    if (!before) void reading?.then(addBefore);
    const send = () =>
      order.send().catch((failure: unknown) => {
        // Only a server that may be slow can be at work on it for that long.
        until = Date.now() + (isKnownSoon(failure) || isUnreached(failure) ? 0 : ARRIVES_WITHIN_MS);
        throw failure;
      });
    try {
      const wasReached = () => isReached;
      return await sendOnce<Added | Row>({ ...order, send, find, wasReached, isStillSignedIn });
    } catch (failure) {
      // Noted without the list from before, an order that never left the phone could not be told from an older one.
      const isCut = isUnreached(failure) && !isReached;
      await note(mayBeCarriedOut(failure) && (before || !isCut) ? until : undefined, isCut);
      // Nobody could look for what has left the phone.
      throw isUnreached(failure) && isReached && !seenAt ? noAnswer() : failure;
    }
  };

  const added = (lost && (await findLost(lost))) ?? (await sendNew());
  await note();
  noteAdded(list.queryKey, isRowAnswered ? (added as Row) : undefined);
  return added;
};

/** By their keys. */
const underWay = new Map<string, Promise<unknown>>();

/**
 * Adds a record to one of the person's lists. Where the answer was lost, the list tells whether it has arrived: what
 * was there before is not it, however alike. As long as nobody can tell, the same is looked for and not sent again.
 * Who leaves the form and asks for the same meanwhile waits for the first.
 */
export const addOnce = async <Row extends { id?: unknown }, Added = Row>(
  addition: Addition<Row, Added>,
): Promise<Added | Row> => {
  const isStillSignedIn = await rememberSession();
  const key = await keyOf(addition.list.queryKey, addition.asked);
  const earlier = underWay.get(key) as Promise<Added | Row> | undefined;
  if (earlier) {
    addition.onSearch?.(noAnswer());
    return earlier;
  }
  const adding = add(key, isStillSignedIn, addition).finally(() => underWay.delete(key));
  underWay.set(key, adding);
  return adding;
};
