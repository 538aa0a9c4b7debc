import { isRow, requiredText, type Row } from '@/core/data/read';

/** Ids come as numbers or as texts, and go back as they came. */
export type Id = number | string;

export const id = (value: unknown): Id => (typeof value === 'number' ? value : requiredText(value));

export const optionalId = (value: unknown): Id | undefined => id(value) || undefined;

/** The same id may come as a number here and as a text there. */
export const isSameId = (one: Id | undefined, other: Id | undefined): boolean =>
  one !== undefined && one !== '' && String(one) === String(other);

/** A record inside another one that is there in any case, if need be without anything in it. */
export const inner =
  <Value>(read: (row: Row) => Value) =>
  (value: unknown): Value =>
    read(isRow(value) ? value : {});
