import { useDeferredValue } from 'react';

const AT_ONCE = 20;

/** The rows of a list that are drawn at once, and right after them all: nobody waits for hundreds. */
export const useFirstRows = <Row>(rows: Row[]): Row[] =>
  rows.slice(0, Math.max(AT_ONCE, useDeferredValue(rows.length, 0)));
