import { rememberSession } from '@/core/auth/confirmSession';
import { findArrived, looksAfter } from './lateArrival';
import { mayBeCarriedOut } from './pendingFailure';

export interface Order<Result> {
  send: () => Promise<Result>;
  /** Looks once for what was asked for. What was there before `send` is not it: see `findNew`. */
  find: () => Promise<Result | undefined>;
  /** Called when the search begins, which may take as long as `ARRIVES_WITHIN_MS`. */
  onSearch?: () => void;
  /**
   * Whether a refusal may be the answer to a second copy, which the phone can send by itself: then one look tells
   * what became of the first.
   */
  isSecondCopy?: (refusal: unknown) => boolean;
}

/**
 * Sends what must not be done twice. Where the answer was lost, what was asked for is looked for until the server
 * has had the time to bring it about. A failure is thrown only after that: from then on it may be asked for again.
 */
export const sendOnce = async <Result>({
  send,
  find,
  onSearch,
  isSecondCopy,
}: Order<Result>): Promise<Result> => {
  const isStillSignedIn = await rememberSession();
  try {
    return await send();
  } catch (failure) {
    const mayArrive = mayBeCarriedOut(failure);
    if (!mayArrive && !isSecondCopy?.(failure)) throw failure;
    if (mayArrive) onSearch?.();
    // Once somebody else has signed in, the server would show that person's records.
    const look = async () => ((await isStillSignedIn()) ? find() : undefined);
    const found = await findArrived(look, mayArrive ? looksAfter(failure) : [0]);
    if (found === undefined) throw failure;
    return found;
  }
};

/**
 * The record that has come since `before` was read, and is what was asked for. Where it is not known what was
 * there before, nothing counts as found.
 */
export const findNew = <Row extends { id?: unknown }>(
  rows: Row[],
  before: readonly { id?: unknown }[] | undefined,
  isAskedFor: (row: Row) => boolean,
): Row | undefined =>
  before && rows.find((row) => !before.some(({ id }) => String(id) === String(row.id)) && isAskedFor(row));
