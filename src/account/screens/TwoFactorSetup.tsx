/*
 * Asks the server for a setup key, lets the person copy it into an authenticator app and then
 * checks a first code in a bottom sheet. `useSetupKey` makes the request on arrival and the page
 * waits behind a spinner until it settles. Continue opens the sheet, and a verified code runs
 * `finish`, which clears the copied key, notes the change in the profile and leads back to the
 * settings.
 */
import { useEffect, useRef, useState } from 'react';
import { Text } from 'react-native';
import { useAuth } from '@/core/auth/useAuth';
import { noteSavedProfile } from '@/core/data/userHooks';
import { refusalWords } from '@/core/errors/errorPipeline';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useScreen } from '@/core/navigation/useScreen';
import { Colors } from '@/core/theme/Colors';
import { hp, panelHeight } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { clipboard } from '@/platform/clipboard';
import type { BottomSheetHandle } from '@/ui/AppBottomSheet';
import { Container } from '@/ui/Container';
import { CopyButton } from '@/ui/CopyButton';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { useCopyMark } from '@/ui/useCopyMark';
import { AuthenticatorCodeSheet } from '../components/AuthenticatorCodeSheet';
import { useTwoFactor } from '../data/securityHooks';

/**
 * The texts double as React keys, so they have to differ from one another.
 */
const LINES = [
  '• Tap to copy the setup key above.',
  '• On Google Authenticator, add a new setup key with the account "QuimbelSarnix"',
  '• Paste the code above in the "Key" field or scan QR code.',
  '• Enter the token generated on the next screen.',
];

const TALL = 1;

/** A new setup key for each visit: undefined while it is being read, empty when it could not be. */
const useSetupKey = () => {
  const { enableTwoFactorAuth } = useTwoFactor();
  const { showAlert } = useScreen();
  const [setupKey, setSetupKey] = useState<string>();
  // A ref and not state: it changes at once and causes no render, so a second run of the effect
  // already sees it set.
  const isAsked = useRef(false);
  useEffect(() => {
    // Effects run twice in development, and every request makes another key.
    if (isAsked.current) return;
    // Set before the request and not in its answer. The effect has no dependency list and runs
    // again after each render, so any run during the wait would otherwise ask for another key.
    isAsked.current = true;
    enableTwoFactorAuth().then(
      (answer) => setSetupKey(answer.otp_secret),
      (failure: unknown) => {
        // Empty and undefined mean different things to the page: undefined keeps the spinner
        // turning, while an empty string ends the wait after a failure.
        setSetupKey('');
        showAlert(
          'Error',
          refusalWords(failure) ?? 'Failed to enable two-factor authentication. Please try again.',
        );
      },
    );
  });
  return setupKey;
};

/** Brings the user's authenticator app and the account together. */
export const TwoFactorSetup = () => {
  const navigation = useAppNavigation();
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const { showAlert } = useScreen();
  const { user } = useAuth();
  const setupKey = useSetupKey();
  // The key is a secret of the account, so the copy is flagged as one; `finish` clears it from the
  // clipboard once it has served.
  const marks = useCopyMark(undefined, { isSecret: true, isSilent: true });
  const sheet = useRef<BottomSheetHandle>(null);

  const finish = () => {
    // A clipboard that cannot be cleared must not stop the rest: the verification has already
    // succeeded, so the failure is swallowed.
    void clipboard.clearSecret().catch(() => undefined);
    // Hands on just the changed field, so that the app's profile agrees with the server about the
    // second factor.
    noteSavedProfile(user?.id, { otp_required_for_login: true });
    sheet.current?.close();
    // The alert cannot be dismissed by tapping beside it or going back, so OK is the one way on.
    // `popTo` returns to the settings and takes the setup screens off the stack, so going back
    // does not lead to a used key.
    showAlert(
      'Success',
      'Two-factor authentication has been successfully verified.',
      [{ text: 'OK', onPress: () => navigation.popTo('Settings') }],
      { cancelable: false },
    );
  };

  // The sheet stands outside the condition, so it stays mounted and its ref is set whichever part
  // of the page is shown.
  return (
    <Container title="Two-Factor Authentication" navigation={navigation}>
      {setupKey === undefined ? (
        <ActivityIndicator size="large" color={colors.primary} aria-label="Loading" style={styles.spinner} />
      ) : (
        <>
          <Text role="heading" style={styles.subtitle}>
            Copy setup key
          </Text>
          <CopyButton
            what={`setup key ${setupKey}`}
            text={setupKey}
            marks={marks}
            style={styles.keyBox}
            icon={(isCopied) => ({ size: 24, color: isCopied ? Colors.purple : colors.gray })}
          >
            <Text style={styles.key}>{setupKey}</Text>
          </CopyButton>
          <Text role="heading" style={styles.title}>
            Add key to Google Authenticator
          </Text>
          {LINES.map((line) => (
            <Text key={line} style={styles.line}>
              {line}
            </Text>
          ))}
          <PrimaryButton title="Continue" onPress={() => sheet.current?.open(TALL)} />
        </>
      )}
      <AuthenticatorCodeSheet ref={sheet} onVerified={finish} />
    </Container>
  );
};

/**
 * The spinner's minimum height keeps it well down the page even where the container gives `flex`
 * no room to fill.
 */
const createStyles = themed(({ colors, borderRadius }) => ({
  spinner: { flex: 1, minHeight: panelHeight(60) },
  subtitle: { color: colors.textMuted, fontSize: 15, fontWeight: '600' },
  keyBox: {
    minHeight: 60,
    marginTop: 10,
    padding: 16,
    borderWidth: 1.5,
    borderColor: colors.border,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.surfaceAlt,
  },
  key: {
    color: colors.text,
    fontSize: 16,
    fontWeight: '600',
    lineHeight: 24,
  },
  title: {
    marginTop: hp(4),
    marginBottom: 12,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: 19,
  },
  line: {
    marginBottom: 8,
    color: colors.textMuted,
    fontSize: 15,
    lineHeight: 22,
  },
}));
