import { useState } from 'react';
import { useMistake } from '@/ui/useMistake';
import { firstMistake, type Mistakes } from './mistakes';

/** The texts of a form, each with its message until it is typed in again. */
export const useCheckedForm = <Form extends Record<string, string>>(empty: Form) => {
  type Field = keyof Form & string;
  const [form, setForm] = useState(empty);
  const [mistakes, setMistakes] = useState<Mistakes<Field>>({});
  const { showMistake, focusFor } = useMistake<Field>();
  return {
    form,
    set: (field: Field, text: string) => {
      setForm((typed) => ({ ...typed, [field]: text }));
      setMistakes((shown) => ({ ...shown, [field]: undefined }));
    },
    /** Shows what is wrong, and leads to the first of it; tells whether all is well. */
    accept: (found: Mistakes<Field>): boolean => {
      setMistakes(found);
      showMistake(firstMistake(found));
      return !firstMistake(found);
    },
    /** What a field of the form takes. */
    field: (name: Field) => ({ value: form[name], error: mistakes[name], focusFor: focusFor(name) }),
  };
};
