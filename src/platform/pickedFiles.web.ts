/** A browser copies nothing. */
export const pickedFiles = {
  forget: (_uri: string) => undefined,
  forgetAll: async () => undefined,
};
