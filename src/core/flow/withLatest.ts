import { rememberSession } from '@/core/auth/confirmSession';
import { readSteadily } from '@/core/data/queryClient';
import { HttpFailure, NOT_SENT } from '@/core/http/HttpFailure';
import { waitToSend } from './sendOnce';

/**
 * What is sent of a form that rests on `base` (see `useFormBase`): what nobody has changed in it stands as it does by
 * `now`. Members that only make sense `together`, such as a price and its currency, go out as the person saw them once
 * one of them was changed. On an unknown base all of the form counts as changed.
 */
export const withLatest = <Form extends object>(
  form: Form,
  base: Form | undefined,
  now: Form,
  together: readonly (readonly (keyof Form)[])[] = [],
): Form => {
  if (!base) return form;
  const isChanged = (name: keyof Form) => JSON.stringify(form[name]) !== JSON.stringify(base[name]);
  const partners = (name: keyof Form) => together.find((names) => names.includes(name)) ?? [name];
  const names = (Object.keys(form) as (keyof Form)[]).filter((name) => partners(name).some(isChanged));
  return { ...now, ...Object.fromEntries(names.map((name) => [name, form[name]])) };
};

/** A record as it is by now, for `withLatest`; nothing where it cannot be read in time: then the form goes out alone. */
export const readLatest = async <Result>(
  read: () => Promise<Result>,
  withinMs?: number,
): Promise<Result | undefined> => {
  const isStillSignedIn = await rememberSession({ orNone: true });
  const reading = readSteadily(read).catch(() => undefined);
  const latest = await waitToSend(reading, withinMs);
  // Somebody else may have signed in: the form would go out in that person's name.
  if (!(await isStillSignedIn())) throw new HttpFailure('', { code: NOT_SENT });
  return latest;
};
