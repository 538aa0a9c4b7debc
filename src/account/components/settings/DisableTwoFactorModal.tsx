/*
 * Switches off the second factor after the user has typed the current password. The button and the
 * form's submit share one handler, which refuses an empty password, sends the request through
 * runOnce and sorts out what comes back. Success tells the parent first, then closes the card and
 * shows an alert; a failure goes to reportFailure and leaves the card open with the password in
 * place.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import { statusOf } from '@/core/errors/failureFacts';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { isPendingFailure } from '@/core/flow/pendingFailure';
import { devConsole } from '@/core/logging/devConsole';
import { useScreen } from '@/core/navigation/useScreen';
import { Button } from '@/ui/Button';
import { CustomInput } from '@/ui/CustomInput';
import { useTwoFactor } from '../../data/securityHooks';
import { serverText, UNKNOWN_TROUBLE } from '../../rules/serverText';
import { useFailureAlert } from '../../useFailureAlert';
import { useLostAnswer } from '../../useLostAnswer';
import { SettingsModal, type ModalControl } from './SettingsModal';
import { useSettingsStyles } from './useSettingsStyles';

interface DisableTwoFactorModalProps extends ModalControl {
  /**
   * Called only after the request has succeeded, and before the card closes, so the parent can
   * bring its own state up to date.
   */
  onDisabled: () => void;
}

/**
 * onDisabled is taken out here so that the rest can be spread onto SettingsModal as it is.
 */
export const DisableTwoFactorModal = ({ onDisabled, ...modal }: DisableTwoFactorModalProps) => {
  const styles = useSettingsStyles();
  const runOnce = useOneAtATime();
  const { showAlert } = useScreen();
  const tellFailure = useFailureAlert('Disable Two-Factor Authentication');
  const lostAnswer = useLostAnswer(isPendingFailure);
  const { disableTwoFactorAuth, loadingDisable } = useTwoFactor();
  const [password, setPassword] = useState('');

  // Clears the password on each way out, be it the cross, the system's back action or success,
  // because the component's state would otherwise outlive the hidden card.
  const close = () => {
    modal.onClose();
    setPassword('');
  };

  // The lost answer is worked out first and outranks the status. A plain 422 is told as a wrong
  // password; anything else shows the lost-answer text, then the server's 'error' text, then
  // UNKNOWN_TROUBLE, whichever is there first.
  const reportFailure = (failure: unknown) => {
    const lost = lostAnswer(failure);
    devConsole.error('Error disabling two-factor authentication:', failure);
    if (!lost && statusOf(failure) === 422) {
      tellFailure('Error', 'Incorrect password. Unable to disable two-factor authentication.');
    } else {
      tellFailure('Oops!', lost ?? serverText(failure, 'error') ?? UNKNOWN_TROUBLE);
    }
  };

  const verifyPasswordAndDisableTwoFactor = () => {
    if (!password) {
      showAlert('Error', 'Please enter your current password');
      return;
    }
    void runOnce(async () => {
      try {
        await disableTwoFactorAuth(password);
      } catch (failure) {
        reportFailure(failure);
        // Without this return a failed request would go on to onDisabled and the success alert.
        return;
      }
      onDisabled();
      close();
      showAlert('Successful!', 'Two-Factor disabled');
    });
  };

  return (
    <SettingsModal
      {...modal}
      onClose={close}
      title="Disable Two-Factor Authentication"
      onSubmit={verifyPasswordAndDisableTwoFactor}
    >
      <Text style={styles.modalText}>
        Please enter your current password to disable two-factor authentication.
      </Text>
      <CustomInput
        password
        placeholder="Current Password"
        autoCapitalize="none"
        autoComplete="current-password"
        value={password}
        onChangeText={setPassword}
      />
      <Button
        placeholder="Disable Two Factor"
        width={70}
        loading={loadingDisable}
        buttonStyle={styles.modalButton}
        onPress={verifyPasswordAndDisableTwoFactor}
      />
    </SettingsModal>
  );
};
