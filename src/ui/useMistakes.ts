import { useState } from 'react';
import { fieldsToMend, type FieldMark, type Mistakes } from './mistakes';

/** The mistakes in a form, each with its message at its field, and the way to the first of them. */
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
     * Shows the given mistakes, and leads to the first field that has one; answers whether there is none. Where
     * an alert is to come before that, `tell` shows it, and leads on once it was answered.
     */
    accept: (found: Mistakes<Field>, tell?: (lead: () => void) => void): boolean => {
      const [first] = fieldsToMend(found);
      setMistakes(found);
      // A field that was led to before would take the focus again when its part of the form returns.
      leadTo(undefined);
      if (!first) return true;
      if (tell) tell(() => leadTo(first));
      else leadTo(first);
      return false;
    },
  };
};
