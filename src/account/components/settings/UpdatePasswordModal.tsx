import { useState } from 'react';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { devConsole } from '@/core/logging/devConsole';
import { useScreen } from '@/core/navigation/useScreen';
import { showAlert } from '@/platform/alerts';
import { Button } from '@/ui/Button';
import { CustomInput } from '@/ui/CustomInput';
import { useUpdatePassword } from '../../data/securityHooks';
import { passwordChangeError } from '../../rules/changePassword';
import { serverText, UNKNOWN_TROUBLE } from '../../rules/serverText';
import { SettingsModal, type ModalControl } from './SettingsModal';
import { useSettingsStyles } from './useSettingsStyles';

interface UpdatePasswordModalProps extends ModalControl {
  currentPassword: string;
  onCurrentPassword: (text: string) => void;
}

export const UpdatePasswordModal = ({
  currentPassword,
  onCurrentPassword,
  ...modal
}: UpdatePasswordModalProps) => {
  const styles = useSettingsStyles();
  const runOnce = useOneAtATime();
  const screen = useScreen();
  const { updatePassword, loading } = useUpdatePassword();
  const [password, setPassword] = useState('');
  const [confirmation, setConfirmation] = useState('');

  const close = () => {
    modal.onClose();
    setPassword('');
    setConfirmation('');
  };

  const handlePasswordUpdate = () => {
    const change = { password, current_password: currentPassword, password_confirmation: confirmation };
    const error = passwordChangeError(change);
    if (error) {
      showAlert('Error', error);
      return;
    }
    void runOnce(
      () =>
        new Promise<void>((onSettled) =>
          updatePassword(change, {
            onSuccess: close,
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
    <SettingsModal {...modal} onClose={close} title="Update Password" onSubmit={handlePasswordUpdate}>
      <CustomInput
        password
        placeholder="Current Password"
        autoCapitalize="none"
        autoComplete="current-password"
        value={currentPassword}
        onChangeText={onCurrentPassword}
      />
      <CustomInput
        password
        placeholder="New Password"
        autoCapitalize="none"
        autoComplete="new-password"
        value={password}
        onChangeText={setPassword}
      />
      <CustomInput
        password
        placeholder="Confirm New Password"
        autoCapitalize="none"
        autoComplete="new-password"
        value={confirmation}
        onChangeText={setConfirmation}
      />
      <Button
        placeholder="Update Password"
        width={70}
        loading={loading}
        buttonStyle={styles.modalButton}
        onPress={handlePasswordUpdate}
      />
    </SettingsModal>
  );
};
