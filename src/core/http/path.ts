import { noAnswer } from '@/core/data/read';

/** As a part of a path, encoded or not, these values lead to another path than the one that was meant. */
const NO_VALUE = ['', '.', '..'];

/** A path with each of its values encoded. */
export const path = (texts: TemplateStringsArray, ...values: (string | number)[]) => {
  if (values.some((value) => NO_VALUE.includes(String(value)))) throw noAnswer();
  return String.raw({ raw: texts }, ...values.map(encodeURIComponent));
};
