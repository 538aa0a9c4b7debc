/*
 * Shows how far the user's identity check has come. `Verification` reads the state from one hook
 * and picks one of four views: a spinner, an error with a retry, the page for an accepted user or
 * the page that asks for the check. The last two take no props; they fetch their own navigation
 * and styles and lead on to adding funds or to the verification itself. The three components share
 * the style sheet at the end.
 */
import { Image, Text, View } from 'react-native';
import { WEB_SITE_URL } from '@/core/config/appConfig';
import { useUserVerification } from '@/core/data/userHooks';
import { useAppNavigation } from '@/core/navigation/hooks';
import { hp, wp } from '@/core/theme/size';
import { STATUS_COLORS } from '@/core/theme/statusColors';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { Ionicons } from '@/platform/Ionicons';
import { Container } from '@/ui/Container';
import { InfoLink } from '@/ui/InfoLink';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { VerificationError } from '../components/verification/VerificationError';

/**
 * Rendered only once the user counts as verified, so it makes no check of its own before offering
 * to add funds.
 */
const Verified = () => {
  const navigation = useAppNavigation();
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  // Joins `centred` to the page style: the page grows to the full height, and the short content
  // then sits in the middle of it.
  return (
    <View style={[styles.page, styles.centred]}>
      <View style={styles.circle}>
        <Ionicons name="checkmark-circle" size={48} color={colors.success} />
      </View>
      <Text role="heading" style={styles.title}>
        Verification Complete
      </Text>
      <Text style={styles.text}>
        Your verification application has been accepted and your account is now fully active.
      </Text>
      <Text style={styles.text}>You can now start using all features of your USD Digital Account.</Text>
      <PrimaryButton
        title="Add Funds"
        buttonStyle={styles.button}
        onPress={() => navigation.navigate('SelectSource')}
      />
      <InfoLink
        info="How To Verify Your Account"
        color={colors.primary}
        url={`${WEB_SITE_URL}/docs/how-to-verify-your-account/`}
      />
    </View>
  );
};

/**
 * Also stands for every state that is neither loading, failed nor accepted, so its wording has to
 * suit someone who has not begun as well as someone who is waiting. The pictures are decoration
 * and are hidden from screen readers. Their sizes come from the screen width, so they keep their
 * proportions on narrow and wide phones alike.
 */
const NotVerified = () => {
  const navigation = useAppNavigation();
  const styles = useStyles(createStyles);
  return (
    <View style={styles.page}>
      <Text role="heading" style={styles.call}>
        Continue your account verification now to start using your USD Digital Dollars...
      </Text>
      <View style={styles.bar} />
      <PrimaryButton
        title="Continue to Verification"
        buttonStyle={styles.button}
        onPress={() => navigation.navigate('AccountVerification')}
      />
      <Text style={styles.text}>
        QuimbelSarnix makes every effort to comply with Know Your Customers (KYC) and with international
        anti-money laundering (AML) regulations.
      </Text>
      <Text style={styles.text}>
        Specific documents are required in order to verify your account by our verification partner.
      </Text>
      <Text style={styles.text}>
        We use Sumsub to perform your identity verification instantly and securely.
      </Text>
      <Image
        source={require('../../../assets/images/verification/shield.png')}
        aria-hidden
        resizeMode="contain"
        style={{ width: wp(25), height: wp(25), marginTop: hp(3) }}
      />
      <Image
        source={require('../../../assets/images/verification/documents.png')}
        aria-hidden
        resizeMode="contain"
        style={{ width: wp(40), height: wp(15), marginTop: hp(2) }}
      />
      <Image
        source={require('../../../assets/images/verification/face-check.png')}
        aria-hidden
        resizeMode="cover"
        style={styles.widePicture}
      />
    </View>
  );
};

/** Tells whether the user's identity has been accepted, and leads on in either case. */
export const Verification = () => {
  const navigation = useAppNavigation();
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  // The order of the cases below matters. Loading comes first, so that a user whose state is not
  // yet known is not told they are unverified. The error comes before `isVerified` for the same
  // reason: without an answer, a false value there says nothing. `isLoadingError` is set when the
  // first load fails; a failed refresh with earlier data in hand leaves the known state on show.
  const { loading, isVerified, verificationQuery } = useUserVerification();
  return (
    <Container title="Account Verification" navigation={navigation}>
      {loading ? (
        <View style={[styles.page, styles.centred]}>
          <ActivityIndicator size="large" color={colors.primary} />
          <Text style={styles.text}>Checking status...</Text>
        </View>
      ) : verificationQuery.isLoadingError ? (
        <VerificationError onRetry={() => void verificationQuery.refetch()} />
      ) : isVerified ? (
        <Verified />
      ) : (
        <NotVerified />
      )}
    </Container>
  );
};

/**
 * The circle is round because its radius, `wp(10)`, is half of its width, `wp(20)`. Its background
 * adds two hex digits of opacity to the success colour: 20 in hex is 32 of 255, about 13 percent.
 * That works only while the theme gives this colour as six hex digits; a named or `rgb` colour
 * would become invalid.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  page: { flexGrow: 1, alignItems: 'center' },
  centred: { justifyContent: 'center' },
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    width: wp(20),
    height: wp(20),
    borderRadius: wp(10),
    backgroundColor: `${colors.success}20`,
  },
  title: {
    marginTop: spacing.xxl,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xxl,
    textAlign: 'center',
  },
  call: {
    color: STATUS_COLORS.pending,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xl,
    lineHeight: typography.lineHeights.relaxed,
    textAlign: 'center',
  },
  bar: {
    width: wp(15),
    height: 3,
    marginTop: spacing.md,
    borderRadius: 2,
    backgroundColor: colors.warning,
  },
  button: { alignSelf: 'stretch' },
  text: {
    marginTop: spacing.md,
    color: colors.textMuted,
    fontSize: typography.sizes.md,
    lineHeight: typography.lineHeights.normal,
    textAlign: 'center',
  },
  widePicture: {
    width: wp(80),
    height: wp(40),
    marginTop: spacing.xxl,
    borderRadius: borderRadius.md,
  },
}));
