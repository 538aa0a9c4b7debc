import * as LocalAuthentication from 'expo-local-authentication';

export const biometrics = {
  hasHardware: () => LocalAuthentication.hasHardwareAsync(),
  isEnrolled: () => LocalAuthentication.isEnrolledAsync(),
  /** Shows the system's prompt; true when the person was recognised. */
  confirm: async (promptMessage: string) => {
    const result = await LocalAuthentication.authenticateAsync({ promptMessage });
    return result.success;
  },
};
