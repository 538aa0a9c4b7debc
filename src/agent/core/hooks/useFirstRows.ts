import { useDeferredValue } from 'react';

const AT_ONCE = 20;

/** The rows of a list that are drawn at once, and right after them all: nobody waits for hundreds. */
export const useFirstRows = <Row>(rows: Row[]): Row[] =>
  useDeferredValue(rows.length > AT_ONCE, false) ? rows : rows.slice(0, AT_ONCE);
