import { useRef } from 'react';
import { rememberSession } from '@/core/auth/confirmSession';
import { readSteadily } from '@/core/data/queryClient';
import { HttpFailure, NOT_SENT } from '@/core/http/HttpFailure';
import { waitToSend } from './sendOnce';

/**
 * What is sent of a form that has been open since it was `start`: what nobody has changed in it stands as it does by
 * `now`. Members that only make sense `together`, such as a price and its currency, go out as the person saw them once
 * one of them was changed.
 */
export const withLatest = <Form extends object>(
  form: Form,
  start: Form,
  now: Form,
  together: readonly (readonly (keyof Form)[])[] = [],
): Form => {
  const isChanged = (name: keyof Form) => JSON.stringify(form[name]) !== JSON.stringify(start[name]);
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

/**
 * `readLatest` for a form that may be saved again. A save without an answer can have changed the record: what is put back
 * in the form then looks as if nobody had touched it. So after one the form goes out alone.
 */
export const useReadLatest = () => {
  const lost = useRef(false);
  return {
    readLatest: <Result>(read: () => Promise<Result>) =>
      readLatest<Result | undefined>(lost.current ? async () => undefined : read),
    isLost: () => lost.current,
    noteLost: (isLost = true) => {
      lost.current = isLost;
    },
  };
};
