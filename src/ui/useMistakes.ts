import { useState } from 'react';
import { fieldsToMend, type FieldMark, type Mistakes } from './mistakes';

/** What is wrong in a form, each message at its field, and the way to the first of them. */
export const useMistakes = <Field extends string>() => {
  const [mistakes, setMistakes] = useState<Mistakes<Field>>({});
  const [goal, setGoal] = useState<{ field?: Field }>({});
  /** Brings a field into sight and puts the focus there, each time anew. */
  const leadTo = (field: Field | undefined) => setGoal({ field });
  const focusFor = (field: Field) => (goal.field === field ? goal : undefined);
  return {
    mistakes,
    setMistakes,
    leadTo,
    focusFor,
    mark: (field: Field): FieldMark => ({ error: mistakes[field], focusFor: focusFor(field) }),
    /**
     * Shows what is wrong, and leads to the first of it; tells whether all is well. Where an alert comes before
     * that, `tell` shows it, and its answer leads on.
     */
    accept: (found: Mistakes<Field>, tell?: (lead: () => void) => void): boolean => {
      const [first] = fieldsToMend(found);
      setMistakes(found);
      // An earlier one would take the focus again when its part of the form returns.
      leadTo(undefined);
      if (!first) return true;
      if (tell) tell(() => leadTo(first));
      else leadTo(first);
      return false;
    },
  };
};
