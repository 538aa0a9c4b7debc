/** What is wrong with the fields of a form, in the order in which they stand there. */
export type Mistakes<Field extends string> = Partial<Record<Field, string>>;

/**
 * What a field takes to show its mistake: the message, and a new object each time that the field has to be
 * seen.
 */
export interface FieldMark {
  error?: string;
  focusFor?: object;
}

/** Leaves out the fields that have no mistake. */
export const mistakesOf = <Field extends string>(
  messages: Record<Field, string | false | undefined>,
): Mistakes<Field> =>
  Object.fromEntries(Object.entries(messages).filter(([, message]) => message)) as Mistakes<Field>;

/** The fields that have to be mended. */
export const fieldsToMend = <Field extends string>(mistakes: Mistakes<Field>): Field[] =>
  (Object.keys(mistakes) as Field[]).filter((field) => mistakes[field]);
