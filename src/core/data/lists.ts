import { isGiven, isRefusal, isRow, noAnswer, rowsOf, type Row } from './read';

/**
 * The answer when it is a list, else the first of the named members that is one, else nothing to list. What
 * stands in the place of a list, a proxy's page or null say, is no answer: it must not read as "you have none".
 */
export const itemsIn = (answer: unknown, ...members: string[]): unknown[] => {
  if (Array.isArray(answer)) return answer;
  if (!isRow(answer)) throw noAnswer();
  const list = members.map((member) => answer[member]).find(Array.isArray);
  if (list) return list;
  const inItsPlace = members.length > 0 ? members : Object.keys(answer);
  if (isRefusal(answer) || inItsPlace.some((member) => isGiven(answer[member]))) throw noAnswer();
  return [];
};

/** Rows of which none can be used are no answer either. */
const orNoAnswer = <Item>(rows: Item[], all: unknown[]): Item[] => {
  if (rows.length === 0 && all.length > 0) throw noAnswer();
  return rows;
};

/** Like `itemsIn`, for a list of records. */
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

/** The rows that a reader can use. Where there are rows but none can be used, the list is no answer. */
export const usable = <Item>(rows: Item[], isUsable: (row: Item) => boolean): Item[] =>
  orNoAnswer(rows.filter(isUsable), rows);

/** The records of a list, without those that nobody could choose or ask for. */
export const recordsIn = <Item>(
  answer: unknown,
  read: (row: Row) => Item,
  id: keyof Item,
  ...members: string[]
): Item[] => usable(listIn(answer, ...members).map(read), (item) => Boolean(item[id]));

/** The rows of several pages: what is new pushes older rows onto the next page, which then brings them once more. */
export const eachOnce = <Item extends { id?: string | number }>(rows: Item[]): Item[] => {
  const seen = new Set<string | number>();
  return rows.filter(({ id }) => {
    if (!id) return true;
    if (seen.has(id)) return false;
    seen.add(id);
    return true;
  });
};
