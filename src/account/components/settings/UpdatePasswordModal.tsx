import { useState } from 'react';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { devConsole } from '@/core/logging/devConsole';
import { useScreen } from '@/core/navigation/useScreen';
import { showAlert } from '@/platform/alerts';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { PasswordField } from '@/ui/FormField';
import type { PasswordChange } from '../../data/SecurityRepository';
import { useUpdatePassword } from '../../data/securityHooks';
import { passwordChangeError } from '../../rules/changePassword';
import { serverText, UNKNOWN_TROUBLE } from '../../rules/serverText';
import { SettingsModal, type ModalControl } from './SettingsModal';
import { useSettingsStyles } from './useSettingsStyles';

const EMPTY: PasswordChange = { current_password: '', password: '', password_confirmation: '' };

/** Keeps what was typed while the settings are open, until the new password holds. */
export const UpdatePasswordModal = (modal: ModalControl) => {
  const styles = useSettingsStyles();
  const runOnce = useOneAtATime();
  const screen = useScreen();
  const { updatePassword, loading } = useUpdatePassword();
  const [change, setChange] = useState(EMPTY);

  const field = (name: keyof PasswordChange) => ({
    value: change[name],
    onChangeText: (text: string) => setChange((current) => ({ ...current, [name]: text })),
  });

  const finish = () => {
    modal.onClose();
    setChange(EMPTY);
  };

  const handlePasswordUpdate = () => {
    const error = passwordChangeError(change);
    if (error) {
      showAlert('Error', error);
      return;
    }
    void runOnce(
      () =>
        new Promise<void>((onSettled) =>
          updatePassword(change, {
            onSuccess: finish,
            onError: (failure) => {
              const told = serverText(failure, 'error') ?? UNKNOWN_TROUBLE;
              devConsole.error('Error updating password:', failure);
              screen.showAlert('Oops!', told);
            },
            onSettled,
          }),
        ),
    );
  };

  return (
    <SettingsModal {...modal} title="Update Password" onSubmit={handlePasswordUpdate}>
      <PasswordField
        aria-label="Current Password"
        placeholder="Current Password"
        autoComplete="current-password"
        {...field('current_password')}
      />
      <PasswordField
        aria-label="New Password"
        placeholder="New Password"
        autoComplete="new-password"
        {...field('password')}
      />
      <PasswordField
        aria-label="Confirm New Password"
        placeholder="Confirm New Password"
        autoComplete="new-password"
        {...field('password_confirmation')}
      />
      <PrimaryButton
        title="Update Password"
        loading={loading}
        buttonStyle={styles.modalButton}
        onPress={handlePasswordUpdate}
      />
    </SettingsModal>
  );
};
