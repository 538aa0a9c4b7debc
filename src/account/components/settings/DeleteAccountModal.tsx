/*
 * Deletes the account of the signed-in user once the current password has been typed. The button
 * and the form's submit both run handleDelete, which takes note of the session, sends the request
 * and then goes one of two ways. On success the card closes, the login kept for the address is
 * forgotten and the user is led out. On failure the card stays open with the password still in it,
 * and a lost answer is followed by a look at the session.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import { forgetAccount } from '@/core/auth/biometricLogin';
import { confirmSession, rememberSession } from '@/core/auth/confirmSession';
import { leaveAfterAlert } from '@/core/auth/leaveAccount';
import { useAuth } from '@/core/auth/useAuth';
import { useUser } from '@/core/data/userHooks';
import { statusOf } from '@/core/errors/failureFacts';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useTheme } from '@/core/theme/ThemeContext';
import { showAlert } from '@/platform/alerts';
import { Ionicons } from '@/platform/Ionicons';
import { Button } from '@/ui/Button';
import { CustomInput } from '@/ui/CustomInput';
import { serverText, UNKNOWN_TROUBLE } from '../../rules/serverText';
import { useFailureAlert } from '../../useFailureAlert';
import { useLostAnswer } from '../../useLostAnswer';
import { SettingsModal, type ModalControl } from './SettingsModal';
import { useSettingsStyles } from './useSettingsStyles';

/** Forgets the password that was typed when it closes: next time the last step is not half taken. */
export const DeleteAccountModal = (modal: ModalControl) => {
  const styles = useSettingsStyles();
  const { colors } = useTheme();
  const runOnce = useOneAtATime();
  const tellFailure = useFailureAlert('Delete Account');
  const lostAnswer = useLostAnswer();
  const { user } = useAuth();
  const { deleteAccountMutation } = useUser();
  const [password, setPassword] = useState('');

  // Handed to SettingsModal after the spread of modal, so it replaces the plain onClose there.
  // With the order turned round, the cross would hide the card but leave the password in the
  // state.
  const close = () => {
    modal.onClose();
    setPassword('');
  };

  const handleDelete = () => {
    if (!password) {
      showAlert('Error', 'Please enter your current password');
      return;
    }
    void runOnce(async () => {
      // Taken before the request, since the function it returns is asked afterwards whether this
      // same session is still held.
      const isStillHeld = await rememberSession();
      try {
        await deleteAccountMutation.mutateAsync(password);
      } catch (failure) {
        // A text here means that the outcome is unknown; it goes before the server's own words and
        // keeps the status check below from running.
        const lost = lostAnswer(failure);
        tellFailure('Error', lost ?? serverText(failure, 'message') ?? UNKNOWN_TROUBLE);
        if (lost) {
          // The account may be gone, and its session with it.
          void confirmSession().then(async () => {
            // The kept login goes only if the session did not survive the check. While it is held
            // the account may well exist, and the login stays.
            if (user && !(await isStillHeld())) void forgetAccount(user.email);
          });
        } else if (statusOf(failure) === 404) {
          tellFailure('Error', 'Invalid password!');
        }
        return;
      }
      close();
      if (user) void forgetAccount(user.email);
      // Asked again after the wait: if the session has changed in the meantime, nobody is signed
      // out and no alert is shown.
      if (await isStillHeld()) leaveAfterAlert('Deleted', 'Account deleted successfully!');
    });
  };

  return (
    <SettingsModal
      {...modal}
      onClose={close}
      title="Warning: You cannot undo this."
      titleColor={colors.error}
      icon={<Ionicons name="warning" size={24} color={colors.error} />}
      onSubmit={handleDelete}
    >
      <Text style={styles.modalText}>
        Before you proceed, please ensure that you do not have funds on QuimbelSarnix.
      </Text>
      <CustomInput
        password
        placeholder="Enter your password"
        autoCapitalize="none"
        autoComplete="current-password"
        value={password}
        onChangeText={setPassword}
      />
      <Text style={styles.modalText}>
        Note: When we delete your account, we may retain certain information to comply with legal or
        regulatory obligations.
      </Text>
      <Button
        placeholder="Delete Account"
        width={70}
        loading={deleteAccountMutation.isPending}
        buttonStyle={[styles.modalButton, { backgroundColor: colors.error }]}
        onPress={handleDelete}
      />
    </SettingsModal>
  );
};
