import { useMemo, useState } from 'react';
import { useMistakes } from './useMistakes';

type TextField<Form> = { [Name in keyof Form]: Form[Name] extends string ? Name : never }[keyof Form] &
  string;

/**
 * The values of a form, each with its message. `start` holds the values that nobody has changed, and may come
 * late. A message stays until its field is changed; `messageAfter` then gives the new one.
 */
export const useCheckedForm = <Form extends object, Field extends string = keyof Form & string>(
  start: Form,
  messageAfter?: (field: Field, form: Form, message: string | undefined) => string | undefined,
) => {
  const [changed, setChanged] = useState<Partial<Form>>({});
  const { setMistakes, ...mistakes } = useMistakes<Field>();
  // An effect may keep the form elsewhere, and must not run again for what it has kept.
  const form: Form = useMemo(() => ({ ...start, ...changed }), [start, changed]);

  const tellAnew = (fields: Field[], next: Form) =>
    setMistakes((shown) => ({
      ...shown,
      ...Object.fromEntries(fields.map((field) => [field, messageAfter?.(field, next, shown[field])])),
    }));

  /** Changes several values at once. */
  const fill = (values: Partial<Form>) => {
    setChanged((current) => ({ ...current, ...values }));
    tellAnew(Object.keys(values) as Field[], { ...form, ...values });
  };

  const set = <Name extends keyof Form>(name: Name, value: Form[Name]) =>
    fill({ [name]: value } as unknown as Partial<Form>);

  return {
    ...mistakes,
    form,
    set,
    fill,
    /** Looks again for a mistake in a field that was left, or whose value was changed elsewhere. */
    recheck: (field: Field) => tellAnew([field], form),
    /** The props of a text field. */
    field: <Name extends TextField<Form> & Field>(name: Name) => ({
      ...mistakes.mark(name),
      value: form[name],
      onChangeText: (text: string) => set(name, text as Form[Name]),
    }),
    reset: () => {
      setChanged({});
      setMistakes({});
    },
  };
};
