/** A browser copies nothing. */
export const pickedFiles = {
  has: (_uri: string) => true,
  forget: (_uri: string) => undefined,
  forgetAll: async () => undefined,
};
