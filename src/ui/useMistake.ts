import { useState } from 'react';

/** Puts the focus on the first field that has to be mended, each time that a form is sent in vain. */
export const useMistake = <Field extends string>() => {
  const [mistake, setMistake] = useState<{ field?: Field }>({});
  return {
    showMistake: (field: Field | undefined) => setMistake({ field }),
    /** For the `focusFor` of a field. */
    focusFor: (field: Field) => (mistake.field === field ? mistake : undefined),
  };
};
