import { NormalizedError } from '@/core/errors/NormalizedError';
import { refusalOf } from '@/core/http/HttpFailure';
import { serverTime } from './serverTime';

/** Amounts travel as decimal text or as numbers; as text they lose nothing. */
export type Amount = string | number;

export type Row = Record<string, unknown>;
type Reader<Value> = (value: unknown) => Value;

export const isRow = (value: unknown): value is Row =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

export const isGiven = (value: unknown) => value !== undefined && value !== null;

/** What a list holds, without its empty rows. */
export const rowsOf = (items: unknown[]): Row[] =>
  items.filter(isRow).filter((row) => Object.values(row).some(isGiven));

/** The code of an answer that is none. */
export const UNREADABLE = 'UNREADABLE_ANSWER';

/** An answer that is none: a proxy's page, or an empty body. It has no words, so that screens use their own. */
export const noAnswer = () => new NormalizedError({ code: UNREADABLE, message: '', status: 200 });

const namesError = ({ error, errors }: Row) =>
  [error, errors].some((told) => told === true || Object.keys(Object(told)).length > 0);

/** Only these states tell of a failure: another one, "cancelled" say, may be just what was asked for. */
const FAILED = /^(fail|error)/i;

/** Some refusals come with a 200, and only their body says so. An empty text, list or record is no error. */
export const isRefusal = (answer: unknown): boolean =>
  isRow(answer) &&
  (namesError(answer) || String(answer.success) === 'false' || FAILED.test(String(answer.status)));

/** Whether a proxy's page stands in the place of an answer. */
export const isPage = (answer: unknown) => typeof answer === 'string' && answer.trimStart().startsWith('<');

/** For a call whose answer says nothing more than that it was carried out: a page in its place says no such thing. */
export const assertNoPage = (answer: unknown) => {
  if (isPage(answer)) throw noAnswer();
};

export const text = (value: unknown): string | undefined =>
  typeof value === 'string' || typeof value === 'number' || typeof value === 'boolean'
    ? String(value)
    : undefined;

/** Ids come as numbers or as texts, and go back to the server as they came. */
export type Id = number | string;

export const id = (value: unknown): Id | undefined => (typeof value === 'number' ? value : text(value));

/** An empty id asks for nothing. */
export const requiredId = (value: unknown): Id => id(value) ?? '';

/** For a text that other code counts on, an id above all: empty where it is missing. */
export const requiredText = (value: unknown): string => text(value) ?? '';

export const texts = (value: unknown): string[] =>
  (Array.isArray(value) ? value : [value]).map(requiredText).filter((entry) => entry.trim() !== '');

/** One of the words that the app knows, in any letter case. */
export const oneOf =
  <Word extends string>(...words: Word[]): Reader<Word | undefined> =>
  (value) =>
    words.find((word) => word === text(value)?.toLowerCase());

/** What follows the number must not belong to it, or "12,50" and "12 500" would both be read as 12. */
const DECIMAL = /^\+?(-?(?:(?:\d{1,3}(?:,\d{3})+|\d+)(?:\.\d*)?|\.\d+)(?:e[+-]?\d+)?)(?!\s*[\d.,'’])/i;
/** No ledger holds as much, and from here on numbers are written with an exponent. */
const TOO_MUCH = 1e21;

/** The number that a value begins with, exactly as it came; a text may have commas between its thousands. */
export const amount = (value: unknown): Amount | undefined => {
  const plain = typeof value === 'string' ? DECIMAL.exec(value.trim())?.[1]?.replace(/,/g, '') : value;
  if (typeof plain !== 'string' && typeof plain !== 'number') return undefined;
  return Math.abs(Number(plain)) < TOO_MUCH ? plain : undefined;
};

export const requiredAmount = (value: unknown): Amount => amount(value) ?? 0;

export const number = (value: unknown): number | undefined => {
  const read = amount(value);
  return read === undefined ? undefined : Number(read);
};

const NO = ['', '0', 'false'];

/** A yes or no of the server: every value but a clear no is a yes, and a missing one is neither. */
export const flag = (value: unknown): boolean | undefined =>
  isGiven(value) ? !NO.includes(String(value).toLowerCase()) : undefined;

export const requiredFlag = (value: unknown): boolean => flag(value) ?? false;

const FIRST_MILLISECONDS = 1e11;

const DAY_ALONE = /^\d{4}-\d\d-\d\d$/;

/**
 * A time in ISO form, whatever zone it was told in; one that came as a number counts seconds or milliseconds. A
 * day alone stays a day, and a text that names no time stays as it is.
 */
export const time = (value: unknown): string | undefined => {
  const count = typeof value === 'string' && /^\d{9,}$/.test(value) ? Number(value) : value;
  if (typeof count !== 'number') {
    const told = text(value);
    return told && !DAY_ALONE.test(told) ? (serverTime(told)?.toISOString() ?? told) : told;
  }
  if (count <= 0) return undefined;
  const date = new Date(count < FIRST_MILLISECONDS ? count * 1000 : count);
  return Number.isNaN(date.getTime()) ? undefined : date.toISOString();
};

export const list =
  <Value>(read: (row: Row) => Value): Reader<Value[]> =>
  (value) =>
    Array.isArray(value) ? rowsOf(value).map(read) : [];

/** Reads a record inside another one. */
export const part =
  <Value>(read: (row: Row) => Value): Reader<Value | undefined> =>
  (value) =>
    isRow(value) ? read(value) : undefined;

/** Reads a record with one value for each currency code. */
export const byCode =
  <Value>(read: Reader<Value | undefined>): Reader<Record<string, Value | undefined> | undefined> =>
  (value) =>
    isRow(value)
      ? Object.fromEntries(Object.entries(value).map(([code, entry]) => [code, read(entry)]))
      : undefined;

/**
 * Reads each member of a record as the app needs it, whatever type it came as. Members that the app does not
 * know stay as they are.
 */
export const record = <Shape extends object>(readers: {
  [Name in keyof Shape]-?: Reader<Shape[Name]>;
}) => {
  const members = Object.entries(readers) as [string, Reader<unknown>][];
  return (row: Row): Shape => {
    const shape: Row = { ...row };
    for (const [name, read] of members) {
      const value = read(row[name]);
      if (value !== undefined || name in row) shape[name] = value;
    }
    return shape as Shape;
  };
};

/**
 * A record whose own `status` or `errors` may tell of a failure: there that is no refusal. Words beside an empty `data`
 * are no such record, but a refusal to be told in them.
 */
export const asTold = <Shape>(answer: unknown, read: (row: Row) => Shape): Shape => {
  if (!isRow(answer)) throw noAnswer();
  if ('data' in answer && isRefusal(answer)) throw refusalOf(answer);
  return read(answer);
};

/**
 * A record that the caller cannot do without, nor without the members named. Where none is named, only a refusal
 * tells that an answer is no record with nothing in it.
 */
export const answered = <Shape>(
  answer: unknown,
  read: (row: Row) => Shape,
  ...required: (keyof Shape)[]
): Shape => {
  if (!isRow(answer)) throw noAnswer();
  const shape = read(answer);
  const isNone = required.length > 0 ? required.some((name) => !shape[name]) : isRefusal(answer);
  if (isNone) throw noAnswer();
  return shape;
};
