import { id, isRow, type Id, type Row } from '@/core/data/read';

export const optionalId = (value: unknown): Id | undefined => id(value) || undefined;

/** Whether two ids are the same, although one may have come as a number and the other as a text. */
export const isSameId = (one: Id | undefined, other: Id | undefined): boolean =>
  one !== undefined && one !== '' && String(one) === String(other);

/** Reads a record inside another one; a missing one is read like an empty one. */
export const inner =
  <Value>(read: (row: Row) => Value) =>
  (value: unknown): Value =>
    read(isRow(value) ? value : {});
