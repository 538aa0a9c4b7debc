import { useState } from 'react';

interface Mark {
  attempt: object | undefined;
  field?: string;
}

/**
 * Which field is to be mended first after an attempt to go on, in the order of the screen. Gives the `focusFor`
 * of each field; it stays what it is while somebody mends one after the other.
 */
export const useFirstProblem = (
  attempt: object | undefined,
  problems: Partial<Record<string, string>>,
  order: readonly string[],
) => {
  const [mark, setMark] = useState<Mark>({ attempt });
  if (mark.attempt !== attempt) setMark({ attempt, field: order.find((name) => problems[name]) });
  return (name: string) => (mark.field === name ? mark : undefined);
};
