import { rememberSession } from '@/core/auth/confirmSession';
import { noAnswer } from '@/core/data/read';
import { serverNow } from '@/core/data/serverTime';
import { getErrorPipeline, serverWords } from '@/core/errors/errorPipeline';
import { HttpFailure, NOT_SENT } from '@/core/http/HttpFailure';
import { ARRIVES_WITHIN_MS, findArrived, looksAfter, looksUntil } from './lateArrival';
import { pause } from './pause';
import { isKnownSoon, mayBeCarriedOut, notDone } from './pendingFailure';
import { ACCEPTED } from './settling';

export interface Order<Result> {
  send: () => Promise<Result>;
  /**
   * Looks once for what was asked for, and fails where nobody can tell. What was there before `send` is not it: see
   * `findNew`.
   */
  find: () => Promise<Result | undefined>;
  /**
   * Called once a first look has found nothing: the search may take as long as `ARRIVES_WITHIN_MS`. Gives `true` where
   * its person goes on meanwhile, and does not hear when it is found.
   */
  onSearch?: (failure: unknown) => unknown;
  /** Whether it is confirmed with an e-mailed code, which works once. */
  withCode?: boolean;
  /**
   * Whether a refusal may be the answer to a second copy, which a browser or a proxy can send by itself: then one look
   * tells what became of the first.
   */
  isSecondCopy?: (refusal: unknown) => boolean;
  /** Whether an earlier try got no answer: then it is looked for first, and not sent as long as nobody can tell. */
  isRepeat?: boolean;
  /**
   * When an earlier try without an answer was sent, for an order whose key makes a further try safe: a refusal of
   * this one says nothing of the first, which is looked for until it can no longer arrive.
   */
  firstSentAt?: number;
  /** For an order that was asked for some time ago: whether that person is still signed in. */
  isStillSignedIn?: () => Promise<boolean>;
}

/** A first look that takes longer keeps nobody from going on. */
const FIRST_LOOK_MS = 3000;

/**
 * Sends what must not be done twice. Where the answer was lost, what was asked for is looked for until the server
 * has had the time to bring it about. A failure is thrown only after that: from then on it may be asked for again.
 */
export const sendOnce = async <Result>(order: Order<Result>): Promise<Result> => {
  const { send, find, onSearch, withCode, isSecondCopy, isRepeat, firstSentAt } = order;
  const isStillSignedIn = order.isStillSignedIn ?? (await rememberSession());
  const isKeyed = firstSentAt !== undefined;
  const earlier = isKeyed ? await find().catch(() => undefined) : isRepeat && (await find());
  if (earlier) return earlier;
  // While it was looked for, somebody else may have signed in: it would go out in that person's name.
  if (!(await isStillSignedIn())) throw new HttpFailure('', { code: NOT_SENT });
  try {
    return await send();
  } catch (failure) {
    const mayArrive = mayBeCarriedOut(failure, { withCode });
    if (!mayArrive && !isKeyed && !isSecondCopy?.(failure)) throw failure;
    let isTold = !mayArrive;
    const tell = () => {
      if (!isTold) onSearch?.(failure);
      isTold = true;
    };
    /** Whether the last look has shown that nothing was done. */
    let isAbsent = false;
    const look = async () => {
      isAbsent = false;
      // Once somebody else has signed in, the server would show that person's records.
      if (!(await isStillSignedIn())) return undefined;
      const found = await find();
      isAbsent = !found;
      return found;
    };
    const looks = mayArrive ? looksAfter(failure) : looksUntil((firstSentAt ?? 0) + ARRIVES_WITHIN_MS);
    const slowLook = setTimeout(tell, FIRST_LOOK_MS);
    const found = await findArrived(look, looks, tell).finally(() => clearTimeout(slowLook));
    if (found) return found;
    // An earlier try may still arrive, and what a code confirms may be listed only once it has settled.
    const mayFirstArrive = isKeyed && serverNow() < firstSentAt + ARRIVES_WITHIN_MS;
    if (!isAbsent || mayFirstArrive || withCode || !isKnownSoon(failure)) throw failure;
    const known = getErrorPipeline().normalize(failure);
    throw notDone(known.message, known);
  }
};

/**
 * The record that has come since `before` was read, and is what was asked for. Fails where it is not known what was
 * there before: then nobody can tell.
 */
export const findNew = <Row extends { id?: unknown }>(
  rows: Row[],
  before: readonly { id?: unknown }[] | undefined,
  isAskedFor: (row: Row) => boolean,
): Row | undefined => {
  if (!before) throw noAnswer();
  return rows.find((row) => !before.some(({ id }) => String(id) === String(row.id)) && isAskedFor(row));
};

/**
 * A list that takes longer to read keeps nobody from sending. On a slow network one that was waited for less could
 * reach the server after the order, and already hold it.
 */
const READ_WITHIN_MS = 5000;

/** A second try that begins later could reach the server after the order. */
const READ_AGAIN_WITHIN_MS = 2500;

/** Reads a list before something is sent, once more if an answer is cut; nothing where it cannot be read. */
const readBefore = async <Rows>(read: () => Promise<Rows>): Promise<Rows | undefined> => {
  const start = performance.now();
  const readAgain = () => (performance.now() - start < READ_AGAIN_WITHIN_MS ? read() : undefined);
  return read()
    .catch(readAgain)
    .catch(() => undefined);
};

/** What a list holds before something is sent, for `findNew`. */
export const idsBefore = async (
  read: () => Promise<{ id: string }[]>,
): Promise<{ id: string }[] | undefined> => (await readBefore(read))?.map(({ id }) => ({ id }));

/**
 * Waits for what is read before something is sent, but not for ever: a look for what was sent awaits the reading
 * itself.
 */
export const waitToSend = <Result>(reading: Promise<Result> | undefined, withinMs = READ_WITHIN_MS) =>
  Promise.race([reading, pause(withinMs).then(() => undefined)]);

export const SEARCHING = Symbol('searching');

/** What nobody has to hear again: who asks for the same meanwhile shares the failure of the first. */
const told = new WeakSet<Error>([ACCEPTED]);

/**
 * The answer to what `sendOnce` sends, or `SEARCHING` as soon as it has to be looked for: a screen can tell that
 * then, and need not stay. Only what a server in trouble has done is known so soon that it waits. `onMissing` is called
 * when that search ends, and nothing had arrived after all; with the server's words, where it had some.
 */
export const answerOrSearch = <Result>(
  order: (onSearch: (failure: unknown) => boolean) => Promise<Result>,
  onMissing: (reason?: string) => void,
) =>
  new Promise<Result | typeof SEARCHING>((resolve, reject) => {
    let isSearching = false;
    const tellSearch = (failure: unknown) => {
      if (!isSearching && isKnownSoon(failure)) return false;
      isSearching = true;
      resolve(SEARCHING);
      return true;
    };
    order(tellSearch).then(resolve, (failure: Error) => {
      if (isSearching) {
        if (!told.has(failure)) onMissing(serverWords(failure));
        told.add(failure);
      }
      // Unknown without a search: an earlier try of the same could not be looked for.
      else if (mayBeCarriedOut(failure)) resolve(SEARCHING);
      else reject(failure);
    });
  });
