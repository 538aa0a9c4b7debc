/*
 * Keeps a switch in step with the stored setting for sign-in by fingerprint and offers one handler
 * that turns it either way. The state starts as off and is read from storage once, on mount. A tap
 * goes to switchOver, which enables at once but only asks when the switch is on; the disabling
 * itself runs later, from the alert's button. Both ways change the state after the stored setting,
 * so a failed write leaves the switch as it was.
 */
import { useEffect, useState } from 'react';
import {
  enableBiometricLogin,
  isBiometricLoginEnabled,
  NO_BIOMETRICS,
  setBiometricLogin,
} from '@/core/auth/biometricLogin';
import { useAuth } from '@/core/auth/useAuth';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { devConsole } from '@/core/logging/devConsole';
import { useScreen } from '@/core/navigation/useScreen';
import { biometrics } from '@/platform/biometrics';

/** Whether a fingerprint may repeat the sign-in, and the way to change it. */
export const useBiometricSwitch = () => {
  const [isEnabled, setEnabled] = useState(false);
  const runOnce = useOneAtATime();
  const { showAlert } = useScreen();
  const { user } = useAuth();

  useEffect(() => {
    isBiometricLoginEnabled().then(setEnabled, () => undefined);
  }, []);

  // Needs its own catch: it starts from the alert's button, when the handler that opened the alert
  // has already finished.
  const disable = async () => {
    try {
      await setBiometricLogin(false);
      setEnabled(false);
      showAlert('Disabled', 'Biometric authentication disabled.');
    } catch (failure) {
      devConsole.error('Biometric setup error:', failure);
    }
  };

  const switchOver = async () => {
    if (isEnabled) {
      if (!(await biometrics.hasHardware()) || !(await biometrics.isEnrolled())) {
        showAlert('Biometrics Unavailable', NO_BIOMETRICS);
        return;
      }
      showAlert('Disable Biometrics', 'Are you sure you want to disable biometric authentication?', [
        { text: 'Cancel', style: 'cancel' },
        { text: 'Disable', onPress: () => void disable() },
      ]);
      return;
    }
    const result = await enableBiometricLogin(user?.email);
    if (result.obstacle) showAlert('Biometrics Unavailable', result.obstacle);
    // A refused fingerprint can end here without an obstacle, and then the person sees no alert.
    if (!result.isEnabled) return;
    setEnabled(true);
    showAlert('Success', 'Biometric authentication enabled.');
  };

  const handleBiometricSetup = () =>
    runOnce(async () => {
      try {
        await switchOver();
      } catch (failure) {
        devConsole.error('Biometric setup error:', failure);
        showAlert('Error', 'An error occurred while setting up biometrics.');
      }
    });

  return { isEnabled, handleBiometricSetup };
};
