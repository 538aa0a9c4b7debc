/** A browser behaves like a phone without a fingerprint reader. */
export const biometrics = {
  hasHardware: async () => false,
  isEnrolled: async () => false,
  confirm: async (_promptMessage: string) => false,
};
