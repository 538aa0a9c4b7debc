/*
 * Explains how to install an authenticator app and leads on to the key setup. One button opens the
 * store page that fits the system, the other goes straight to `SetupOTP`. Nothing here checks
 * whether the app is installed: the person's own word is enough to go on.
 */
import { Text, View } from 'react-native';
import { AUTHENTICATOR_ANDROID_URL, AUTHENTICATOR_IOS_URL } from '@/core/config/appConfig';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useScreen } from '@/core/navigation/useScreen';
import { Colors } from '@/core/theme/Colors';
import { hp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { forSystem } from '@/platform/forSystem';
import { Ionicons } from '@/platform/Ionicons';
import { openUrl } from '@/platform/links';
import { Container } from '@/ui/Container';
import { whiteCard } from '@/ui/pageFrame';
import { PrimaryButton } from '@/ui/PrimaryButton';

/**
 * Chosen once, when the module loads, since the system cannot change while the app runs.
 * Everything that is not iOS gets the Android page.
 */
const STORE_PAGE = forSystem({ ios: AUTHENTICATOR_IOS_URL, other: AUTHENTICATOR_ANDROID_URL });

/**
 * Each text also serves as its React key, so no two steps may read the same.
 */
const STEPS = [
  '1. Install Google Authenticator: Android or iOS.',
  '2. In the app, select "Set up account" or the Plus (+) icon.',
  '3. Then, Enter a setup key"',
];

/** How to get the app that makes the codes of a two-factor sign-in. */
export const TwoFactorHome = () => {
  const navigation = useAppNavigation();
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const { showAlert } = useScreen();

  // A failed opening is caught here and turned into advice to search by hand. The button drops the
  // promise with `void`, so without this catch the rejection would go unhandled.
  const openStorePage = () =>
    openUrl(STORE_PAGE).catch(() =>
      showAlert('Error', 'The store could not be opened. Please search for Google Authenticator there.'),
    );

  return (
    <Container title="Two-Factor Authentication" navigation={navigation}>
      <View style={styles.badge}>
        <Ionicons name="shield-checkmark" size={56} color={Colors.purple} />
      </View>
      <Text role="heading" style={styles.title}>
        Install and setup
      </Text>
      <View style={styles.steps}>
        {STEPS.map((step) => (
          <Text key={step} style={styles.step}>
            {step}
          </Text>
        ))}
      </View>
      <PrimaryButton
        title="Download Google Authenticator"
        buttonStyle={styles.button}
        onPress={() => void openStorePage()}
      />
      <PrimaryButton
        title="I have it installed"
        buttonStyle={[styles.button, { backgroundColor: colors.secondary }]}
        textStyle={{ color: colors.white }}
        onPress={() => navigation.navigate('SetupOTP')}
      />
    </Container>
  );
};

/**
 * The card's fields are spread last in `steps`, so they win over the gap, margin and padding above
 * wherever they set the same property. The badge is a circle because its radius, 56, is half of
 * its 112 width.
 */
const createStyles = themed(({ colors }) => ({
  badge: {
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    width: 112,
    height: 112,
    borderRadius: 56,
    backgroundColor: colors.primaryLight,
  },
  title: {
    marginTop: hp(3),
    marginBottom: hp(2),
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: 22,
    textAlign: 'center',
  },
  steps: {
    gap: 14,
    marginBottom: hp(3),
    padding: 16,
    ...whiteCard,
  },
  step: { color: colors.text, fontSize: 15, lineHeight: 22 },
  button: { marginTop: 0, marginBottom: 12 },
}));
