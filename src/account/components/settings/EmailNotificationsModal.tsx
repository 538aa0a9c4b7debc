/*
 * Lets the user choose whether to receive product e-mails and saves that choice to the profile.
 * useOptIn keeps the tick as local state that starts from the profile, so ticking changes nothing
 * on the server until Update is pressed. handleEmailUpdate then sends the tick and closes the card
 * only on success. After a failure the card stays open with the choice as the user left it.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import { WEB_SITE_URL } from '@/core/config/appConfig';
import { useUpdateUser, useUser } from '@/core/data/userHooks';
import { statusOf } from '@/core/errors/failureFacts';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useScreen } from '@/core/navigation/useScreen';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { openInAppBrowser } from '@/platform/links';
import { Pressable } from '@/platform/Pressable';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { SimpleCheckbox } from '@/ui/SimpleCheckbox';
import { serverText, UNKNOWN_TROUBLE } from '../../rules/serverText';
import { SettingsModal, type ModalControl } from './SettingsModal';
import { useSettingsStyles } from './useSettingsStyles';

const PRIVACY_PAGE = `${WEB_SITE_URL}/privacy/`;

/**
 * Whether the box is ticked: as the profile says, until the user toggles it. A newly read profile sets it
 * again.
 */
const useOptIn = () => {
  const { data: profile } = useUser().profileQuery;
  // The profile that isOn was last taken from. It starts undefined, as the profile does before it
  // is read, so the first renders leave the box unticked and set nothing.
  const [readFrom, setReadFrom] = useState<typeof profile>();
  const [isOn, setOn] = useState(false);
  // State is set during rendering, which React allows for a component's own state and answers by
  // rendering again at once. Storing the profile in readFrom makes the next comparison equal;
  // without it the renders would never end. Example: the profile says false, the user ticks the
  // box, then a new profile object with false arrives, and the box is unticked again.
  if (profile !== readFrom) {
    setReadFrom(profile);
    // Only a real true ticks the box; null, a missing field or a missing profile leaves it empty.
    setOn(profile?.receive_customer_emails === true);
  }
  // Toggles from the value of this render, so two calls before the next render count as one.
  return [isOn, () => setOn(!isOn)] as const;
};

interface EmailNotificationsModalProps extends ModalControl {
  /**
   * Called by the text at the top of the card. The privacy link at the foot opens PRIVACY_PAGE by
   * itself and does not come here.
   */
  onPrivacy: () => void;
}

export const EmailNotificationsModal = ({ onPrivacy, ...modal }: EmailNotificationsModalProps) => {
  const common = useSettingsStyles();
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const runOnce = useOneAtATime();
  const { showAlert } = useScreen();
  const { updateProfile, loading } = useUpdateUser();
  const [isOn, toggle] = useOptIn();
  const advice = isOn ? 'Uncheck the box to unsubscribe. ' : 'Check the box to subscribe.';

  // updateProfile reports through callbacks, so it is wrapped in a promise that resolves in
  // onSettled. That way the task given to runOnce lasts until the request has ended, in success or
  // failure, and it does not reject when the server refuses.
  const handleEmailUpdate = () =>
    runOnce(
      () =>
        new Promise<void>((onSettled) =>
          updateProfile(
            { receive_customer_emails: isOn },
            {
              onSuccess: () => {
                showAlert('Success', 'Updated Successfully');
                modal.onClose();
              },
              onError: (failure) =>
                showAlert(
                  'Error',
                  statusOf(failure) === 422
                    ? 'Please enter the current password to save changes.'
                    : (serverText(failure, 'error') ?? UNKNOWN_TROUBLE),
                ),
              onSettled,
            },
          ),
        ),
    );

  return (
    <SettingsModal {...modal} title="Email Notifications">
      <TouchableOpacity role="link" style={styles.about} onPress={onPrivacy}>
        <Text style={[common.modalText, styles.aboutText]}>
          Receive Important Product Updates from QuimbelSarnix.
        </Text>
      </TouchableOpacity>
      <Pressable accessible={false} tabIndex={-1} style={styles.choice} onPress={toggle}>
        <SimpleCheckbox aria-label="Receive product updates" checked={isOn} onChange={toggle} />
        <Text style={styles.advice}>{advice}</Text>
      </Pressable>
      <PrimaryButton
        title="Update"
        loading={loading}
        buttonStyle={common.modalButton}
        onPress={() => void handleEmailUpdate()}
      />
      <TouchableOpacity
        role="link"
        aria-label="We respect your privacy"
        style={styles.privacy}
        onPress={() => void openInAppBrowser(PRIVACY_PAGE).catch(() => undefined)}
      >
        <Ionicons name="shield-checkmark-outline" size={18} color={colors.primary} />
        <Text style={styles.privacyText}>We respect your privacy</Text>
      </TouchableOpacity>
    </SettingsModal>
  );
};

const createStyles = themed(({ colors }) => ({
  about: { minHeight: 44, justifyContent: 'center' },
  aboutText: { marginBottom: 0 },
  choice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 48,
    cursor: 'auto',
  },
  advice: { flex: 1, color: colors.text, fontSize: 15, lineHeight: 21 },
  privacy: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 44,
    marginTop: 12,
  },
  privacyText: { color: colors.primary, fontSize: 15, fontWeight: '600' },
}));
