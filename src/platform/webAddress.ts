/** An address that a browser may be sent to: whoever names it, it opens no other app and runs no script. */
export const webAddress = (value: unknown): string | undefined => {
  const address = typeof value === 'string' ? value.trim() : '';
  return /^https?:\/\//i.test(address) ? address : undefined;
};
