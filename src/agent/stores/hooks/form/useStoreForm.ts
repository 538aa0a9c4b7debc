import { useState } from 'react';
import { useLatestOnly } from '@/core/flow/latestOnly';
import {
  problemSummary,
  stepProblems,
  type StoreProblemKey,
  type StoreProblems,
} from '../../rules/form/checks';
import { sanitizeField, toSlug } from '../../rules/form/fields';
import { emptyStoreForm, type StoreForm, type StoreTextField } from '../../rules/form/storeForm';
import { useHandleCheck } from './useHandleCheck';
import { useLogoUpload } from './useLogoUpload';
import { useStoreChoices } from './useStoreChoices';

interface StoreFormOptions {
  /** What it starts from; read again behind the form, a store changes nothing of what was typed. */
  initial?: StoreForm;
  storeId?: string;
  ownHandle?: string;
}

interface Told {
  problems: StoreProblems;
  /** One line for the whole form. */
  summary?: string;
  /** Another one each time that the summary has to be seen. */
  attempt?: object;
}

const without = (told: Told, key: StoreProblemKey): Told => {
  if (!told.problems[key]) return told;
  const problems = { ...told.problems, [key]: undefined };
  return { ...told, problems, summary: problemSummary(problems) };
};

export const TAKEN = 'That handle is already taken. Try another.';

/** A store as it is typed, with what is wrong with it. */
export const useStoreForm = ({ initial, storeId, ownHandle }: StoreFormOptions = {}) => {
  const choices = useStoreChoices();
  const [form, setForm] = useState(initial ?? emptyStoreForm);
  const [told, setTold] = useState<Told>({ problems: {} });
  const slug = toSlug(form.handle);
  const handle = useHandleCheck({ userId: choices.userId, slug, storeId, ownHandle });

  const confirmations = useLatestOnly();

  const patch = (values: Partial<StoreForm>, mended?: StoreProblemKey) => {
    if (values.handle !== undefined) confirmations.drop();
    setForm((current) => ({ ...current, ...values }));
    if (mended) setTold((current) => without(current, mended));
  };

  const setText = (field: StoreTextField) => (text: string) => {
    const key = field === 'phoneLocal' ? 'phone' : field;
    patch({ [field]: sanitizeField(field, text) }, key as StoreProblemKey);
  };

  /** Marks a field, and tells it for the whole form too. */
  const showProblem = (key: StoreProblemKey, message: string) =>
    setTold(({ problems }) => ({
      problems: { ...problems, [key]: message },
      summary: message,
      attempt: {},
    }));

  const logo = useLogoUpload({
    userId: choices.userId,
    onUploaded: (logoUrl) => patch({ logoUrl }, 'logoUrl'),
    onProblem: (problem) => (problem ? showProblem('logoUrl', problem) : patch({}, 'logoUrl')),
  });

  return {
    ...choices,
    form,
    patch,
    setText,
    /** A link that is typed, or none at all, counts in place of a picture that is on its way. */
    setLogoUrl: (text: string) => {
      logo.drop();
      setText('logoUrl')(text);
    },
    problems: told.problems,
    summary: told.summary,
    attempt: told.attempt,
    /** Marks what has to be mended in a step, counted from 1, and tells whether there is nothing. */
    check: (step: number): boolean => {
      const problems = stepProblems(form, step);
      const summary = problemSummary(problems);
      setTold({ problems, summary, attempt: {} });
      return summary === undefined;
    },
    /** For what belongs to no field. */
    setFormError: (summary?: string) => setTold((current) => ({ ...current, summary, attempt: {} })),
    slug,
    handleChecking: handle.isChecking,
    handleResult: handle.result,
    /** The last word on the handle, unless it is changed meanwhile; one that is taken is marked. */
    confirmHandle: async (): Promise<boolean> => {
      const isLatest = confirmations.start();
      const { available, reason } = await handle.confirm();
      if (available || !isLatest()) return isLatest();
      showProblem('handle', reason || TAKEN);
      return false;
    },
    logo,
  };
};

export type StoreFormState = ReturnType<typeof useStoreForm>;
