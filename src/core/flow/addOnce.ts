import type { FetchQueryOptions, QueryKey, SkipToken } from '@tanstack/react-query';
import { rememberSession } from '@/core/auth/confirmSession';
import { userStorage } from '@/core/auth/userStorage';
import { addToList, queryClient, readNow, readSteadily } from '@/core/data/queryClient';
import { hasTexts, plainText } from '@/core/data/hasTexts';
import { noAnswer } from '@/core/data/read';
import { serverNow } from '@/core/data/serverTime';
import { storedList } from '@/core/data/storedList';
import { getErrorPipeline } from '@/core/errors/errorPipeline';
import { HttpFailure, NO_CONNECTION, NOT_SENT, refusalOf, UNREACHABLE } from '@/core/http/HttpFailure';
import { digest } from '@/platform/digest';
import { ARRIVES_WITHIN_MS, findArrived, looksUntil } from './lateArrival';
import { isNotDone, isUnreached, mayBeCarriedOut, notDone } from './pendingFailure';
import { sendOnce, waitToSend, type Order } from './sendOnce';
import { stateOf } from './settling';

/** How a list is read through the query cache. */
export interface List<Row> {
  queryKey: QueryKey;
  queryFn?: ((context: never) => Row[] | Promise<Row[]>) | SkipToken;
}

export const readList = <Row>(list: List<Row>) => readNow(list as FetchQueryOptions<Row[]>);

/** An addition that was sent, and got no answer so far. The device keeps it, since the app may be closed meanwhile. */
interface Unanswered {
  /** A digest of all that was asked for. */
  key: string;
  /** The ids that the list had before; missing where it could not be read. */
  before?: string[];
  /** Until this time by `serverNow` it may still arrive. */
  until: number;
}

const unanswered = storedList('open-additions', (row) => row as unknown as Unanswered);

const forget = (key: string) => unanswered.change((all) => all.filter((each) => each.key !== key));

/** Names what a person asks for. It goes out only once also after a new sign-in, and typed a little differently. */
const keyOf = async (queryKey: QueryKey, asked: object) => {
  const user = await readSteadily(userStorage.getUser).catch(() => null);
  return digest(
    JSON.stringify([user?.id, queryKey, asked], (_name, value: unknown) =>
      typeof value === 'string' ? plainText(value) : value,
    ),
  );
};

const WENT_THROUGH =
  'This was not sent, since you asked for the same earlier and it was received. Try again if you want another one.';
const wentThrough = () => getErrorPipeline().normalize(refusalOf({ message: WENT_THROUGH }));

const unreachable = () => getErrorPipeline().normalize(new HttpFailure(UNREACHABLE, { code: NO_CONNECTION }));

interface Addition<Row, Added> extends Omit<Order<Added>, 'find' | 'isRepeat' | 'isStillSignedIn'> {
  /** The list to which the record is added. */
  list: List<Row>;
  /** All that is asked for. */
  asked: object;
  /** Whether a record is what was asked for; without it, one that has all of its texts. */
  isAskedFor?: (row: Row) => boolean;
  /**
   * Whether nobody wants it twice, and the list names all of it: then what an earlier try has brought about is the answer
   * to the next.
   */
  isWantedOnce?: boolean;
  /** Whether the server answers with the record as the list has it: then it stands there at once. */
  isRowAnswered?: boolean;
}

const add = async <Row extends { id?: unknown; status?: unknown }, Added>(
  key: string,
  isStillSignedIn: () => Promise<boolean>,
  { list, asked, isAskedFor = (row) => hasTexts(row, asked), isWantedOnce, ...order }: Addition<Row, Added>,
): Promise<Added | Row> => {
  /** Whether its person went on while it was looked for, and has not heard of its end. */
  let isUnheard = false;
  const onSearch = (failure: unknown) => {
    isUnheard = order.onSearch?.(failure) === true;
  };

  /**
   * What has come since `before`, and is what was asked for: an equal record of before proves nothing. Where nobody knows
   * what was there, only that counts of which there is never a second one.
   */
  const find = async (before: string[] | undefined) => {
    const rows = (await readList(list)).filter(isAskedFor);
    if (!before && isWantedOnce) return rows[0];
    if (!before && rows.length > 0) throw noAnswer();
    const found = rows.find(({ id }) => !before?.includes(String(id)));
    if (stateOf(found?.status) === 'failed') throw notDone('');
    return found;
  };

  /** What an earlier try has brought about, once it is there or can no longer arrive. */
  const findEarlier = async ({ before, until }: Unanswered) => {
    const look = async () => ((await isStillSignedIn()) ? find(before) : undefined);
    const mayArrive = serverNow() < until;
    const tell = () => onSearch(noAnswer());
    try {
      return (mayArrive && (await findArrived(look, looksUntil(until), tell))) || (await readSteadily(look));
    } catch (failure) {
      if (isNotDone(failure)) return undefined;
      if (isUnreached(failure)) throw unreachable();
      // Nobody can tell what became of it. People who were told look for themselves, and the next try goes out.
      await forget(key);
      throw noAnswer();
    }
  };

  /** The ids that the list has now; nothing where the server does not tell. */
  const readIds = async () => {
    try {
      return (await readSteadily(() => readList(list))).map(({ id }) => String(id));
    } catch (failure) {
      if (isUnreached(failure)) throw unreachable();
      return undefined;
    }
  };

  const earlier = (await unanswered.all()).find((each) => each.key === key);
  const arrived = earlier && (await findEarlier(earlier));
  if (arrived) {
    await forget(key);
    if (isWantedOnce) return arrived;
    throw wentThrough();
  }

  const reading = readIds();
  // Nobody wants a second one, so that a slow list keeps them waiting for less: a trade runs out of time.
  const before = await (isWantedOnce ? waitToSend(reading) : reading);
  // Somebody else may have signed in: it would go out, and be kept, in that person's name.
  if (!(await isStillSignedIn())) throw new HttpFailure('', { code: NOT_SENT });
  const keep = (until: number) =>
    unanswered.change((all) => [...all.filter((each) => each.key !== key), { key, before, until }]);
  await keep(serverNow() + ARRIVES_WITHIN_MS);
  try {
    const added = await sendOnce<Added | Row>({
      ...order,
      onSearch,
      find: () => find(before),
      isStillSignedIn,
    });
    // Who has not heard of it is told with the next try.
    if (!isUnheard && (await isStillSignedIn())) await forget(key);
    return added;
  } catch (failure) {
    // It was looked for as long as it could arrive.
    await (mayBeCarriedOut(failure) ? keep(0) : forget(key));
    throw failure;
  }
};

const noteAdded = <Row extends { id?: unknown }>(queryKey: QueryKey, row?: Row) => {
  if (row) addToList(queryKey, row);
  // A list that was empty would go on saying that there is none.
  if (queryClient.getQueryData<unknown[]>(queryKey)?.length === 0) {
    void queryClient.resetQueries({ queryKey, exact: true });
  }
};

/** By their keys. */
const underWay = new Map<string, Promise<unknown>>();

/**
 * Adds a record to one of the person's lists. Where there is no answer, the list tells whether it has arrived: what has
 * come since the order went out is it. Who asks for the same meanwhile shares its end. Who asks again later has a look
 * first: it goes out only when the earlier one is not there and can no longer arrive, or once its person was told of it.
 */
export const addOnce = async <Row extends { id?: unknown; status?: unknown }, Added = Row>(
  addition: Addition<Row, Added>,
): Promise<Added | Row> => {
  const { list, asked, isWantedOnce, isRowAnswered, onSearch } = addition;
  const isStillSignedIn = await rememberSession();
  const key = await keyOf(list.queryKey, asked);
  const first = underWay.get(key) as Promise<Added | Row> | undefined;
  if (first) {
    onSearch?.(noAnswer());
    const added = await first;
    if (isWantedOnce) return added;
    if (await isStillSignedIn()) await forget(key);
    throw wentThrough();
  }
  const adding = add(key, isStillSignedIn, addition).finally(() => underWay.delete(key));
  underWay.set(key, adding);
  const added = await adding;
  noteAdded(list.queryKey, isRowAnswered ? (added as Row) : undefined);
  return added;
};
