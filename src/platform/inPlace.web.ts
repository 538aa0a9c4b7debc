/** Changes the text of a field under the cursor. React would do so too, but put the cursor behind it. */
export const changeInPlace = (field: unknown, change: (text: string) => string) => {
  if (!(field instanceof HTMLInputElement || field instanceof HTMLTextAreaElement)) return;
  const { value, selectionStart } = field;
  const changed = change(value);
  if (changed === value) return;
  field.value = changed;
  // A field for an e-mail address tells nothing of its cursor.
  if (selectionStart === null) return;
  const cursor = change(value.slice(0, selectionStart)).length;
  field.setSelectionRange(cursor, cursor);
};
