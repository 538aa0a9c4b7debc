/*
 * Decides whether to offer the fingerprint sign-in and carries it out. A check on mount opens the
 * offer, and handleEnableBiometrics turns the sign-in on for the current user's email. Each
 * outcome ends in `close`, either directly or through the button of an alert.
 */
import { useEffect, useState } from 'react';
import { enableBiometricLogin, isBiometricLoginEnabled } from '@/core/auth/biometricLogin';
import { useAuth } from '@/core/auth/useAuth';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { devConsole } from '@/core/logging/devConsole';
import { useScreen } from '@/core/navigation/useScreen';
import { biometrics } from '@/platform/biometrics';

/**
 * Offers the sign-in by fingerprint to those whose phone can do it and who have not turned it on, once for each
 * opening of the home.
 */
export const useBiometricPrompt = () => {
  const [isVisible, setVisible] = useState(false);
  const runOnce = useOneAtATime();
  const { showAlert } = useScreen();
  const { user } = useAuth();

  useEffect(() => {
    const checkBiometricAvailability = async () => {
      if ((await biometrics.hasHardware()) && !(await isBiometricLoginEnabled())) setVisible(true);
    };
    // A check that fails leaves the offer hidden, as if there were no reader.
    checkBiometricAvailability().catch(() => undefined);
  }, []);

  const close = () => setVisible(false);
  // The offer closes only through this button. If the alert could be dismissed in another way,
  // `close` would not run and the offer would stay open.
  const tell = (title: string, message: string) =>
    showAlert(title, message, [{ text: 'OK', onPress: close }], { cancelable: false });

  const handleEnableBiometrics = () =>
    runOnce(async () => {
      try {
        // Three outcomes: an obstacle is explained, success is confirmed, and neither of the two,
        // as when the person declines the reader, closes the offer without a word.
        const { isEnabled, obstacle } = await enableBiometricLogin(user?.email);
        if (obstacle) tell('Biometrics Unavailable', obstacle);
        else if (isEnabled) tell('Success', 'Biometric authentication enabled.');
        else close();
      } catch (failure) {
        devConsole.error('Biometric setup error:', failure);
        tell('Error', 'An error occurred while enabling biometrics.');
      }
    });

  return { isVisible, close, handleEnableBiometrics };
};
