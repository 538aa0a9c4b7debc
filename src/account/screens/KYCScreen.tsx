/*
 * Runs the identity check with the provider's own screens and reports a successful result to the
 * server. It waits until the session is restored, then `open` starts the run once: get a token,
 * wait until this screen is in front, launch, record, read the user's status again. What is drawn
 * here is only a waiting page with a way out. Every exit goes through `whenInFront`, so a late
 * answer does not send the person back from some other screen.
 */
import { useEffect, useEffectEvent, useRef } from 'react';
import { Text, View } from 'react-native';
import type { AuthTokens } from '@/core/auth/session';
import { useAuth } from '@/core/auth/useAuth';
import { readAgainAndWait } from '@/core/data/queryClient';
import { userQueryKeys } from '@/core/data/userQueryKeys';
import { logger } from '@/core/logging/logger';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { useScreen } from '@/core/navigation/useScreen';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { showAlert } from '@/platform/alerts';
import { launchIdentityCheck } from '@/platform/identityCheck';
import { QSTextButton } from '@/ui/QSTextButton';
import { recordVerification, requestCheckToken } from '../data/identityCheck';

/** The second step of the identity check: the provider's own screens open over this one. */
export const KYCScreen = () => {
  const navigation = useAppNavigation();
  const styles = useStyles(createStyles);
  // The id comes from the step before and may be missing; `open` turns that into an error alert.
  const { externalUserId } = useRouteParams<'KYCScreen'>() ?? {};
  const { tokens, user, isHydrating } = useAuth();
  const { whenInFront } = useScreen();
  // A ref, because it must change at once and needs no redraw.
  const isStarted = useRef(false);

  // Does nothing when there is no screen to return to.
  const goBack = () => {
    if (navigation.canGoBack()) navigation.goBack();
  };
  const leave = () => whenInFront(goBack);

  // Telling and leaving share one callback, so neither happens without the other.
  const leaveWithError = (text: string) =>
    whenInFront(() => {
      // An alert of `useScreen` would go with this screen.
      showAlert('Error', text);
      goBack();
    });

  const submitVerification = async (session: AuthTokens, id: string) => {
    try {
      // Recording comes first; reading the two queries earlier would fetch the state from before
      // the check. They are awaited one after the other, and a failure in any of the three calls
      // is logged and leaves the screen without an alert.
      await recordVerification(session, id);
      await readAgainAndWait(userQueryKeys.verification(user?.id));
      await readAgainAndWait(userQueryKeys.kycChannel(user?.id));
    } catch (failure) {
      logger.error('KYC Screen - Failed to submit verification:', failure);
      leave();
    }
  };

  const launchSumsubSDK = async (session: AuthTokens, userId: number, id: string) => {
    try {
      // The same function gets the first token and is handed to the launcher, so a later token is
      // requested for the same user and id.
      const renewToken = () => requestCheckToken(userId, id);
      const accessToken = await renewToken();
      // Someone who went back meanwhile does not want the camera to open.
      await new Promise<void>(whenInFront);
      // Reached only after `whenInFront` has called the promise's own resolve function. Until then
      // the run simply waits, with the token already fetched.
      const result = await launchIdentityCheck({
        accessToken,
        renewToken,
        onStatusChanged: (status) => logger.debug(`Status: ${status}`),
        onDismissed: leave,
        hasDebugLog: true,
      });
      // Only a successful result is recorded. Anything else is just logged here, since going back
      // is wired to `onDismissed`.
      if (result.success) await submitVerification(session, id);
      else logger.debug('SDK dismissed or failed', result);
    } catch (failure) {
      // Catches a failed token request or launch. `submitVerification` handles its own errors, so
      // a check that was completed but not recorded does not show this text.
      logger.error('SDK Launch Error:', failure);
      leaveWithError('Could not start verification.');
    }
  };

  const open = useEffectEvent(() => {
    if (isStarted.current) return;
    // Set before any asynchronous work, so a second run of the effect finds it and cannot launch a
    // second check.
    isStarted.current = true;
    if (!tokens || !user) leaveWithError('Session expired.');
    else if (externalUserId) void launchSumsubSDK(tokens, user.id, externalUserId);
    else leaveWithError('Could not start verification.');
  });

  // Before the session is restored, `tokens` and `user` may still be empty, and starting then
  // would report an expired session. As an effect event, `open` reads the values of the latest
  // render.
  useEffect(() => {
    if (!isHydrating) open();
  }, [isHydrating]);

  return (
    <View style={styles.page}>
      <ActivityIndicator size="large" color="#000" />
      <Text role="heading" style={styles.title}>
        Preparing Secure Environment...
      </Text>
      <Text style={styles.text}>We are setting up your identity verification session.</Text>
      <QSTextButton
        title="Cancel & Go Back"
        icon="arrow-back"
        iconColor="#000"
        textStyle={styles.cancel}
        buttonStyle={styles.button}
        onPress={leave}
      />
    </View>
  );
};

const createStyles = themed(({ colors, spacing, typography }) => ({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: spacing.px.xl,
    backgroundColor: colors.background,
  },
  title: {
    marginTop: spacing.xxxl,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.lg,
    textAlign: 'center',
  },
  text: {
    marginTop: spacing.sm,
    color: colors.textMuted,
    fontSize: typography.sizes.md,
    lineHeight: typography.lineHeights.normal,
    textAlign: 'center',
  },
  button: { marginTop: spacing.xxxl, paddingHorizontal: spacing.px.lg },
  cancel: { color: '#000', fontWeight: typography.weights.bold },
}));
