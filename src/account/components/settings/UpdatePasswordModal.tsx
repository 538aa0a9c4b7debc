/*
 * Changes the password from three typed fields. The fields live in one PasswordChange object,
 * which is checked by passwordChangeError before anything is sent and then handed to
 * updatePassword whole. Success closes the card and empties the fields; a refusal or a plain
 * dismissal leaves them filled, since SettingsModal gets the caller's onClose unchanged here.
 */
import { useState } from 'react';
import { confirmSession } from '@/core/auth/confirmSession';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { devConsole } from '@/core/logging/devConsole';
import { showAlert } from '@/platform/alerts';
import { Button } from '@/ui/Button';
import { CustomInput } from '@/ui/CustomInput';
import type { PasswordChange } from '../../data/SecurityRepository';
import { useUpdatePassword } from '../../data/securityHooks';
import { passwordChangeError } from '../../rules/changePassword';
import { serverText, UNKNOWN_TROUBLE } from '../../rules/serverText';
import { useFailureAlert } from '../../useFailureAlert';
import { useLostAnswer } from '../../useLostAnswer';
import { SettingsModal, type ModalControl } from './SettingsModal';
import { useSettingsStyles } from './useSettingsStyles';

/**
 * Both the first state and the one that finish returns to. It can be shared because each change
 * makes a copy and leaves this object as it was.
 */
const EMPTY: PasswordChange = { current_password: '', password: '', password_confirmation: '' };

/** Keeps what was typed while the settings are open, until the new password holds. */
export const UpdatePasswordModal = (modal: ModalControl) => {
  const styles = useSettingsStyles();
  const runOnce = useOneAtATime();
  const tellFailure = useFailureAlert('Update Password');
  const lostAnswer = useLostAnswer();
  const { updatePassword, loading } = useUpdatePassword();
  const [change, setChange] = useState(EMPTY);

  // Makes the value and the change handler of one input, to be spread onto it.
  const field = (name: keyof PasswordChange) => ({
    value: change[name],
    // Builds on the latest state and not on that of the render, so when two fields change in one
    // go, as when a password manager fills them in, neither undoes the other.
    onChangeText: (text: string) => setChange((current) => ({ ...current, [name]: text })),
  });

  const finish = () => {
    modal.onClose();
    setChange(EMPTY);
  };

  const handlePasswordUpdate = () => {
    // Checked before runOnce, so a faulty entry costs no request and the user can correct it
    // straight away.
    const error = passwordChangeError(change);
    if (error) {
      showAlert('Error', error);
      return;
    }
    void runOnce(async () => {
      try {
        await updatePassword(change);
        finish();
      } catch (failure) {
        // If the answer was lost, its text is shown in place of the server's, and the session is
        // checked below, because the change may have gone through.
        const lost = lostAnswer(failure);
        devConsole.error('Error updating password:', failure);
        tellFailure('Oops!', lost ?? serverText(failure, 'error') ?? UNKNOWN_TROUBLE);
        // A new password ends the session, which is told now and not in answer to another try.
        if (lost) void confirmSession();
      }
    });
  };

  return (
    <SettingsModal {...modal} title="Update Password" onSubmit={handlePasswordUpdate}>
      <CustomInput
        password
        placeholder="Current Password"
        autoCapitalize="none"
        autoComplete="current-password"
        {...field('current_password')}
      />
      <CustomInput
        password
        placeholder="New Password"
        autoCapitalize="none"
        autoComplete="new-password"
        {...field('password')}
      />
      <CustomInput
        password
        placeholder="Confirm New Password"
        autoCapitalize="none"
        autoComplete="new-password"
        {...field('password_confirmation')}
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
