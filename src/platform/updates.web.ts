/** A browser always loads the newest version. */
export const updates = {
  isAvailable: async () => false,
  fetch: async () => undefined,
  reload: async () => globalThis.location.reload(),
};
