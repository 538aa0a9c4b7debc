/** A browser always loads the newest version. */
export const updates = {
  fetch: async () => false,
  reload: async () => globalThis.location.reload(),
};
