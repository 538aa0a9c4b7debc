/** Has a message read out in one go, beginning with who wrote it: Android reads the label in place of all texts in it. */
export const readAsOne = (writer: string, ...texts: (string | undefined)[]) => ({
  accessible: true,
  'aria-label': `${writer}: ${texts.filter(Boolean).join(', ')}`,
});
