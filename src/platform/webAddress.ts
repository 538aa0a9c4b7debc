/**
 * The value if it is an address that a browser may be sent to: one that opens no other app and runs no script.
 */
export const webAddress = (value: unknown): string | undefined => {
  const address = typeof value === 'string' ? value.trim() : '';
  return /^https?:\/\//i.test(address) ? address : undefined;
};
