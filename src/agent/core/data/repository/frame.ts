import { answered, isGiven, isRow, noAnswer, rowsOf, type Row } from '@/core/data/read';
import { getErrorPipeline } from '@/core/errors/errorPipeline';
import type { NormalizedError } from '@/core/errors/NormalizedError';
import { report, reported } from '@/core/errors/reported';
import type { ApiClient } from '@/core/http/ApiClient';
import { agentsClient } from '../clients';
import { readChallenge, type OtpChallenge } from '../records/transfers';

/** Calls that answer only after the ledger has settled a movement. */
export const SETTLING = { timeout: 120_000 };

export const forUser = (userId: string) => ({ headers: { 'x-user-id': userId } });

/** An order carries its user and its key in the body; the server wants both in the headers as well. */
export const forOrder = ({ userId, idempotencyKey }: { userId: string; idempotencyKey: string }) => ({
  headers: { 'x-user-id': userId, 'Idempotency-Key': idempotencyKey },
});

/** Encoded or not, these lead to another path than the one that was meant. */
const NO_VALUE = ['', '.', '..'];

/** A path with each of its values encoded. */
export const path = (texts: TemplateStringsArray, ...values: string[]) => {
  if (values.some((value) => NO_VALUE.includes(value))) throw noAnswer();
  return String.raw({ raw: texts }, ...values.map(encodeURIComponent));
};

/**
 * The answer when it is a list, else the first of the named members that is one, else nothing to list. What
 * stands in the place of a list, a proxy's page say, is no answer: it must not read as "you have none".
 */
export const itemsIn = (answer: unknown, ...members: string[]): unknown[] => {
  if (Array.isArray(answer)) return answer;
  const record = answer ?? {};
  if (!isRow(record)) throw noAnswer();
  const list = members.map((member) => record[member]).find(Array.isArray);
  if (list) return list;
  const inItsPlace = members.length > 0 ? members : Object.keys(record);
  if (inItsPlace.some((member) => isGiven(record[member]))) throw noAnswer();
  return [];
};

/** Rows of which none can be used are no answer either. */
const orNoAnswer = <Item>(rows: Item[], all: unknown[]): Item[] => {
  if (rows.length === 0 && all.length > 0) throw noAnswer();
  return rows;
};

/** The same for a list of records. */
export const listIn = (answer: unknown, ...members: string[]): Row[] => {
  const items = itemsIn(answer, ...members);
  return orNoAnswer(rowsOf(items), items);
};

/**
 * What the user owns: the answer itself, or its member. Only a list can say that this is nothing, never an
 * empty answer or a missing member.
 */
export const possessionsIn = (answer: unknown, member?: string): Row[] => {
  const list = member !== undefined && isRow(answer) ? answer[member] : answer;
  if (!Array.isArray(list)) throw noAnswer();
  return orNoAnswer(rowsOf(list), list);
};

/** The rows that say what matters about them. */
export const usable = <Item>(rows: Item[], isUsable: (row: Item) => boolean): Item[] =>
  orNoAnswer(rows.filter(isUsable), rows);

/** The records of a list, without those that nobody could choose or ask for. */
export const recordsIn = <Item>(
  answer: unknown,
  read: (row: Row) => Item,
  id: keyof Item,
  ...members: string[]
): Item[] => usable(listIn(answer, ...members).map(read), (item) => Boolean(item[id]));

/** A code without its reference confirms nothing. */
export const challengeIn = (answer: unknown): OtpChallenge =>
  answered(answer, readChallenge, 'transactionRef');

/**
 * What is said of something that has been carried out. Said unreadably, it is done all the same: a failure
 * would invite a second try.
 */
export const resultIn = <Result>(answer: unknown, read: (row: Row) => Result): Result =>
  read(isRow(answer) ? answer : {});

/** What all operations of the agents back end share. */
export class AgentsFrame {
  constructor(protected readonly client: ApiClient = agentsClient) {}

  protected guarded<Result>(text: string, run: () => Promise<Result>): Promise<Result> {
    return reported(text, run);
  }

  /** Nothing when the back end has switched the feature off. */
  protected async unlessOff<Result>(text: string, run: () => Promise<Result>): Promise<Result | undefined> {
    try {
      return await run();
    } catch (failure) {
      const { status } = getErrorPipeline().normalize(failure);
      if (status === 404 || status === 503) return undefined;
      throw this.normalize(text, failure);
    }
  }

  normalize(text: string, failure: unknown): NormalizedError {
    return report(text, failure);
  }
}
