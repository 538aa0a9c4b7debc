/*
 * Shows the identity check as three steps and opens the screen that is due next. Two facts from
 * `useUserKYC` drive the page: whether a status record has an id, and the channel's status in
 * lower case. `getStepStatus` turns them into the state of each step, and the same status picks
 * the refusal, success and support parts. The button goes to the details form if none were handed
 * in; otherwise it reads the channel again before opening the check, so an outdated status does
 * not start it needlessly.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useState } from 'react';
import { Animated, Text, View } from 'react-native';
import { useUserKYC } from '@/core/data/userHooks';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { waitToSend } from '@/core/flow/sendOnce';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useScreen } from '@/core/navigation/useScreen';
import { Colors } from '@/core/theme/Colors';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { ALERT } from '@/platform/toldAtOnce';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { Container } from '@/ui/Container';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { KycStep } from '../components/verification/KycStep';
import { VerificationError } from '../components/verification/VerificationError';
import { getStepStatus } from '../rules/kycSteps';

/**
 * The position in this list has meaning: it is passed to `getStepStatus`, and the button and the
 * refusal are tied to index 1, the document step. Moving or inserting an entry means changing
 * those tests too. The titles serve as React keys, so they must differ.
 */
const STEPS = [
  {
    title: 'Start My Account Verification',
    description:
      'Begin the verification process by providing your basic information. This step ensures we have the correct details to proceed with your document submission.',
  },
  {
    title: 'Submit Document',
    description:
      'Upload the required documents for verification. This may include government-issued ID, proof of address, or other relevant paperwork. Ensure all documents are clear and legible.',
  },
  {
    title: 'Documents Submitted',
    description:
      "Your documents have been successfully submitted for review. Our team will verify the information provided. You'll be notified once the verification process is complete.",
  },
];

/**
 * The gradient runs from x 0 to x 1 at the same height, so its first colour is at the left edge
 * and its second at the right.
 */
const FROM_LEFT = { start: { x: 0, y: 0 }, end: { x: 1, y: 0 } };

/**
 * Returns an opacity that starts at 0 and rises to 1 over 800 milliseconds once `isReady` is true.
 * It only animates the value; the caller has to put it on an `Animated.View`.
 */
const useFadeIn = (isReady: boolean) => {
  // The initializer function makes one `Animated.Value` for the life of the component. A new one
  // on each render would start again at 0 and hide the content.
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    // Opacity is among the properties that the native driver can animate, so the fade does not
    // depend on a free JavaScript thread.
    if (isReady) Animated.timing(opacity, { toValue: 1, duration: 800, useNativeDriver: true }).start();
  }, [isReady, opacity]);
  return opacity;
};

/** Shows how far the user's identity check has come, and leads on. */
export const KYCStepTracker = () => {
  const navigation = useAppNavigation();
  const styles = useStyles(createStyles);
  const { kycStatusQuery, kycChannelQuery, isLoading, isUnknown, retry } = useUserKYC();
  // The fade begins when loading ends, which is also when the animated content can first be drawn.
  const opacity = useFadeIn(!isLoading);
  // The id alone is the sign that details were handed in; a record without one still leads to the
  // form.
  const isDetailsDone = Boolean(kycStatusQuery.data?.id);
  // Lower case makes "Accepted" and "accepted" alike for the comparisons below. With no channel or
  // no status it is an empty string, which matches neither "accepted" nor "denied", so only the
  // steps and the button appear.
  const status = kycChannelQuery.data?.status?.toLowerCase() ?? '';
  const { isInFront } = useScreen();
  const runOnce = useOneAtATime();
  // Covers only the fresh read after a press. `isLoading` would replace the whole page, whereas
  // this flag just puts the button in its loading state.
  const [isLooking, setLooking] = useState(false);

  // Called through `runOnce`, so repeated presses during the read do not open the next screen
  // twice.
  const handleContinueVerification = async () => {
    // Without details there is nothing to look up, so the form opens at once and the channel is
    // not read.
    if (!isDetailsDone) {
      navigation.navigate('KYCForm');
      return;
    }
    setLooking(true);
    // The check may have ended on another phone.
    const latest = await waitToSend(kycChannelQuery.refetch());
    // The fresh record is preferred, then the one already held, then an empty object. If the read
    // brings nothing but the held record says "pending", the person can still go on with that one.
    const check = latest?.data ?? kycChannelQuery.data ?? {};
    setLooking(false);
    // Someone accepted in the meantime stays on this page, as there is no check left to open. The
    // test lowers the case again because it looks at the raw record, not at `status`.
    if (check.status?.toLowerCase() === 'accepted') return;
    const externalUserId = check.external_user_id;
    // The read takes time, so the person may have moved on; navigating then would pull them away
    // from another screen. Without an id the parameters are left out, and `KYCScreen` answers that
    // with an error alert.
    if (isInFront()) navigation.navigate('KYCScreen', externalUserId ? { externalUserId } : undefined);
  };

  return (
    <Container title="Identity Verification" navigation={navigation}>
      {isLoading ? (
        <View style={styles.loading}>
          <ActivityIndicator size="large" color={Colors.purple} />
          <Text style={styles.lead}>Loading verification status...</Text>
        </View>
      ) : isUnknown ? (
        <VerificationError onRetry={retry} />
      ) : (
        <Animated.View style={{ opacity }}>
          <Text role="heading" style={styles.heading}>
            Identity Verification
          </Text>
          <Text style={styles.lead}>Complete the steps below to verify your account</Text>
          <View role="list" style={styles.steps}>
            {STEPS.map((step, place) => (
              <KycStep
                key={step.title}
                {...step}
                state={getStepStatus(place, isDetailsDone, status)}
                isLast={place === STEPS.length - 1}
              >
                {place === 1 && status === 'denied' ? (
                  <View {...ALERT} style={styles.refusal}>
                    <Text style={styles.refusalTitle}>Verification was not successful.</Text>
                    <Text style={styles.refusalText}>If you believe this is an error, please contact us</Text>
                  </View>
                ) : null}
                {place === 1 && status !== 'accepted' ? (
                  <PrimaryButton
                    title="Go to My Account Verification"
                    loading={isLooking}
                    buttonStyle={styles.button}
                    onPress={() => void runOnce(handleContinueVerification)}
                  />
                ) : null}
              </KycStep>
            ))}
          </View>
          {status === 'accepted' ? (
            <View style={styles.success}>
              <Text style={styles.party}>🎉</Text>
              <Text style={styles.successText}>Congratulations! Your identity has been verified.</Text>
              <LinearGradient colors={['#059669', '#10B981']} {...FROM_LEFT} style={styles.badge}>
                <Text style={styles.badgeText}>Verified</Text>
              </LinearGradient>
            </View>
          ) : null}
          {status === 'denied' ? (
            <TouchableOpacity role="button" onPress={() => navigation.navigate('Support')}>
              <LinearGradient colors={[Colors.purple, '#7c3aed']} {...FROM_LEFT} style={styles.support}>
                <Text style={styles.supportText}>Contact Support</Text>
              </LinearGradient>
            </TouchableOpacity>
          ) : null}
        </Animated.View>
      )}
    </Container>
  );
};

/**
 * The refusal and success panels have fixed red and green tones for both background and text, so
 * each pair keeps its contrast whatever the theme. The remaining texts take their colours from the
 * theme.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  loading: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  heading: { color: colors.text, fontFamily: 'MontserratBold', fontSize: typography.sizes.xxl },
  lead: { marginTop: spacing.sm, color: colors.textMuted, fontSize: typography.sizes.md },
  steps: { marginTop: spacing.xxxl },
  refusal: {
    marginTop: spacing.lg,
    padding: spacing.px.md,
    borderLeftWidth: 4,
    borderLeftColor: colors.error,
    borderRadius: borderRadius.md,
    backgroundColor: '#fee2e2',
  },
  refusalTitle: {
    color: '#991b1b',
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.bold,
  },
  refusalText: { marginTop: spacing.xs, color: '#991b1b', fontSize: typography.sizes.base },
  button: { marginTop: spacing.lg, marginBottom: 0 },
  success: {
    alignItems: 'center',
    padding: spacing.px.xl,
    borderRadius: borderRadius.xl,
    backgroundColor: '#ecfdf5',
  },
  party: { fontSize: 36 },
  successText: {
    marginTop: spacing.sm,
    color: '#065f46',
    fontSize: typography.sizes.lg,
    fontWeight: typography.weights.semibold,
    textAlign: 'center',
  },
  badge: {
    marginTop: spacing.lg,
    paddingHorizontal: spacing.px.lg,
    paddingVertical: spacing.sm,
    borderRadius: borderRadius.full,
  },
  badgeText: {
    color: colors.white,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.bold,
  },
  support: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 52,
    borderRadius: borderRadius.lg,
  },
  supportText: { color: colors.white, fontSize: typography.sizes.lg, fontWeight: typography.weights.bold },
}));
