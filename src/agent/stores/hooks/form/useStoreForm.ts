import { useState } from 'react';
import { useLatestOnly } from '@/core/flow/latestOnly';
import type { Mistakes } from '@/ui/mistakes';
import { useMistakes } from '@/ui/useMistakes';
import { problemSummary, stepProblems, type StoreProblemKey } from '../../rules/form/checks';
import { sanitizeField, toSlug } from '../../rules/form/fields';
import {
  emptyStoreForm,
  latestStoreForm,
  type StoreForm,
  type StoreTextField,
} from '../../rules/form/storeForm';
import { useHandleCheck } from './useHandleCheck';
import { useLogoUpload } from './useLogoUpload';
import { useStoreChoices } from './useStoreChoices';

interface StoreFormOptions {
  /** What it starts from; read again behind the form, a store changes nothing of what was typed. */
  initial?: StoreForm;
  storeId?: string;
  ownHandle?: string;
}

/** Above the fields stands one line for the whole form, and each attempt in vain leads there. */
type StorePlace = 'summary' | StoreProblemKey;

const without = (told: Mistakes<StorePlace>, key: StoreProblemKey): Mistakes<StorePlace> => {
  if (!told[key]) return told;
  const problems = { ...told, summary: undefined, [key]: undefined };
  return { ...problems, summary: problemSummary(problems) };
};

const problemKey = (field: StoreTextField) => (field === 'phoneLocal' ? 'phone' : field) as StoreProblemKey;

export const TAKEN = 'That handle is already taken. Try another.';

/** A store as it is typed, with what is wrong with it. */
export const useStoreForm = ({ initial, storeId, ownHandle }: StoreFormOptions = {}) => {
  const choices = useStoreChoices();
  const [form, setForm] = useState(initial ?? emptyStoreForm);
  const { mistakes, setMistakes, mark, accept, leadTo } = useMistakes<StorePlace>();
  const slug = toSlug(form.handle);
  const handle = useHandleCheck({ userId: choices.userId, slug, storeId, ownHandle });

  const confirmations = useLatestOnly();

  const patch = (values: Partial<StoreForm>, mended?: StoreProblemKey) => {
    if (values.handle !== undefined) confirmations.drop();
    setForm((current) => ({ ...current, ...values }));
    if (mended) setMistakes((told) => without(told, mended));
  };

  const setText = (field: StoreTextField) => (text: string) =>
    patch({ [field]: sanitizeField(field, text) }, problemKey(field));

  /** For what belongs to no field. */
  const setFormError = (summary?: string) => {
    setMistakes((told) => ({ ...told, summary }));
    leadTo(summary ? 'summary' : undefined);
  };

  /** Marks a field, and tells it for the whole form too. */
  const showProblem = (key: StoreProblemKey, message: string) => {
    setMistakes((told) => ({ ...told, [key]: message }));
    setFormError(message);
  };

  const logo = useLogoUpload({
    userId: choices.userId,
    onUploaded: (logoUrl) => patch({ logoUrl }, 'logoUrl'),
    onProblem: () => leadTo('logoUrl'),
  });

  return {
    ...choices,
    form,
    patch,
    /** Fills in a form that was saved, except for what was typed meanwhile. */
    follow: (sent: StoreForm, saved: StoreForm) =>
      setForm((current) => latestStoreForm(current, sent, saved)),
    setText,
    /** What a control to type in takes. */
    typed: (field: StoreTextField) => ({
      value: form[field],
      isWrong: Boolean(mistakes[problemKey(field)]),
      onChangeText: setText(field),
    }),
    /** A link that is typed, or none at all, counts in place of a picture that is on its way. */
    setLogoUrl: (text: string) => {
      logo.drop();
      setText('logoUrl')(text);
    },
    mark,
    problems: mistakes,
    summary: mistakes.summary,
    /** Marks what has to be mended in a step, counted from 1, and tells whether there is nothing. */
    check: (step: number): boolean => {
      const problems = stepProblems(form, step);
      return accept({ summary: problemSummary(problems), ...problems });
    },
    setFormError,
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
