/** What is wrong with the fields of a form, in the order in which they stand there. */
export type Mistakes<Field extends string> = Partial<Record<Field, string>>;

/** Leaves out the fields that have none. */
export const mistakesOf = <Field extends string>(
  messages: Record<Field, string | false | undefined>,
): Mistakes<Field> =>
  Object.fromEntries(Object.entries(messages).filter(([, message]) => message)) as Mistakes<Field>;

export const firstMistake = <Field extends string>(mistakes: Mistakes<Field>): Field | undefined =>
  (Object.keys(mistakes) as Field[])[0];
