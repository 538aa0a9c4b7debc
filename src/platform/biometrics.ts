import * as LocalAuthentication from 'expo-local-authentication';

export const biometrics = {
  hasHardware: () => LocalAuthentication.hasHardwareAsync(),
  isEnrolled: () => LocalAuthentication.isEnrolledAsync(),
  /**
   * Shows the system's prompt; true when the person was recognised by finger or face. The phone's PIN, which
   * others may have seen, opens nothing.
   */
  confirm: async (promptMessage: string) => {
    const result = await LocalAuthentication.authenticateAsync({
      promptMessage,
      disableDeviceFallback: true,
    });
    return result.success;
  },
};
