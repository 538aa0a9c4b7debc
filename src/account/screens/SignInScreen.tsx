/*
 * Signs a person in by email and password or by biometrics, and leads on to the second factor or
 * to the home screen. Both ways run through the same one-at-a-time gate and hand their result to
 * goOn, which navigates only while this screen is in front. The login flow owns the loading,
 * locked, blocked and biometric state; the form holds what was typed. Each focus sets the remember
 * tick and refreshes the biometric flag, and each blur empties the form.
 */
import { useFocusEffect, useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { useLoginFlow, type LoginFlowResult } from '@/core/auth/useLoginFlow';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useScreen } from '@/core/navigation/useScreen';
import { resolveHomeRoute } from '@/core/state/appMode';
import { useCoreStore } from '@/core/state/coreStore';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { HOLD_AFTER_WAIT_MS, holdTapsBriefly } from '@/platform/heldTaps';
import { useTap } from '@/platform/taps';
import { EmailField, PasswordField } from '@/ui/FormField';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { useCheckedForm } from '@/ui/useCheckedForm';
import { BlockedAccountModal } from '../components/BlockedAccountModal';
import { CheckLine } from '../components/CheckLine';
import { FormPage } from '../components/FormPage';
import { LockedAccountModal } from '../components/LockedAccountModal';
import { SpringButton } from '../components/SpringButton';
import { TextLink } from '../components/TextLink';
import { signInFailure, signInMistakes } from '../rules/signIn';

/**
 * Text and route of each link at the foot of the page. The const assertion keeps the route names
 * as literals, so that navigate can check them; the routes are also the React keys.
 */
const HELP_LINKS = [
  ['Unlock my account', 'UnlockAccount'],
  ['Contact support', 'Support'],
  ['Confirm email', 'ConfirmEmail'],
] as const;

export const SignInScreen = () => {
  const navigation = useAppNavigation();
  const isFocused = useIsFocused();
  const { showAlert, isInFront, whenInFront } = useScreen();
  const styles = useStyles(useLoginStyles);
  const { state, handlers } = useLoginFlow();
  const runOnce = useOneAtATime();
  // The selector picks one value, so other changes in the store do not redraw the form.
  const lastUsedEmail = useCoreStore(({ rememberMe }) => rememberMe.lastUsedEmail);

  // Starts with the remembered email, or empty without one. A recheck judges the whole typed form
  // and takes the message of the one field.
  const { form, accept, field, recheck, reset } = useCheckedForm(
    { email: lastUsedEmail ?? '', password: '' },
    (name, typed) => signInMistakes(typed)[name],
  );
  // Only a starting value: the focus effect below sets the tick from the remembered email.
  const [remember, setRemember] = useState(false);

  // True once a request runs, a password is typed or the email differs from the remembered one. A
  // prefilled, untouched email with an empty password does not count.
  const isInUse = state.loading || form.password !== '' || form.email !== (lastUsedEmail ?? '');
  useEffect(() => {
    // Set only when true and never taken back. Splash counts a Login route without params as still
    // waiting, so passing even a false value here would stop it from taking a restored session
    // home.
    if (isInUse) navigation.setParams({ isInUse });
  }, [isInUse, navigation]);

  // The state keeps the function of the first render, which gives the focus effect a stable
  // dependency. The outer arrow is needed because useState calls a function it is given and stores
  // the result.
  const [refreshBiometricFlag] = useState(() => handlers.refreshBiometricFlag);
  const [empty] = useState(() => reset);
  useFocusEffect(
    // The navigator would run this again for each new function.
    useCallback(() => {
      // A remembered email ticks the box at each focus, which also discards a tick changed before
      // the screen was left.
      setRemember(Boolean(lastUsedEmail));
      void refreshBiometricFlag();
      // The typed password does not stay behind the screens that follow.
      return empty;
    }, [lastUsedEmail, refreshBiometricFlag, empty]),
  );

  /** On a phone a field loses the focus only after the form was left and emptied. */
  const check = (name: keyof typeof form) => {
    // The check is skipped once another screen is in front; otherwise the emptied form would be
    // judged and show mistakes nobody made.
    if (isInFront()) recheck(name);
  };

  const goOn = async ({ requiresTwoFa, userData, tokens, email: usedEmail }: LoginFlowResult) => {
    // The home is resolved before whenInFront, so that the check for the front screen comes after
    // this wait and directly before the navigation.
    const home = await resolveHomeRoute();
    whenInFront(() => {
      // The second factor needs the tokens and the user data as route params, because that screen
      // goes on from them.
      if (requiresTwoFa && tokens && userData) {
        navigation.navigate('TwoFactor', { email: usedEmail, tokens, userData });
      } else {
        // The home appears after a wait, so a tap meant for this form could land on it; the hold
        // has to start before the navigation.
        holdTapsBriefly(HOLD_AFTER_WAIT_MS);
        navigation.navigate(home);
      }
    });
  };

  const handleSignIn = () =>
    runOnce(async () => {
      // With any mistake the attempt ends here, before a request is sent.
      if (!accept(signInMistakes(form))) return;
      try {
        const result = await handlers.handleSignIn(form.email, form.password, remember);
        // Without a result there is nowhere to go, and the screen stays. The wait for goOn keeps
        // the gate closed until the navigation is settled, and brings its failures to the catch
        // below.
        if (result) await goOn(result);
      } catch (failure) {
        // signInFailure gives the arguments of the alert as a list, title first.
        showAlert(...signInFailure(failure));
      }
    });

  // Used by the keyboard's submit key in the password field; the buttons call their handlers
  // directly.
  const submit = useTap(() => void handleSignIn());

  const handleBiometricLogin = () =>
    runOnce(async () => {
      try {
        const result = await handlers.handleManualBiometricLogin();
        // This flow can report a failure in its result as well as by throwing. A result with
        // neither a message nor tokens changes nothing.
        if (result?.errorMessage) showAlert('Auto-login Failed', result.errorMessage);
        else if (result?.tokens) await goOn(result);
      } catch (failure) {
        // False for a thrown value that is no Error, and empty for an Error without text; both
        // fall back to the general advice below.
        const message = failure instanceof Error && failure.message;
        showAlert('Biometric Login Failed', message || 'Please try again.');
      }
    });

  // The overlays also depend on focus, so they do not cover a screen opened from here. In both
  // fields onBlur follows the spread, so it replaces one that field() may supply.
  return (
    <FormPage
      title="Welcome back"
      subtitle="Sign in to continue"
      overlays={
        <>
          <LockedAccountModal visible={state.isLocked && isFocused} onClose={handlers.clearLockedFlag} />
          <BlockedAccountModal visible={state.isBlocked && isFocused} />
        </>
      }
    >
      <EmailField
        placeholder="Your email address"
        editable={!state.loading}
        {...field('email')}
        onBlur={() => check('email')}
      />
      <View style={styles.remember}>
        <CheckLine
          label="Remember My Email"
          checked={remember}
          onChange={setRemember}
          disabled={state.loading}
        >
          <Text style={styles.rememberText}>Remember My Email</Text>
        </CheckLine>
      </View>
      <PasswordField
        label="Password"
        placeholder="Your password"
        autoComplete="current-password"
        editable={!state.loading}
        {...field('password')}
        onBlur={() => check('password')}
        onSubmitEditing={submit}
      />
      <View style={styles.forgot}>
        <TextLink
          text="Forgot password?"
          disabled={state.loading}
          onPress={() => navigation.navigate('Forgot')}
        />
      </View>
      <SpringButton
        title="Sign In"
        loading={state.loading}
        buttonStyle={styles.button}
        onPress={() => void handleSignIn()}
      />
      {state.biometricEnabled ? (
        <PrimaryButton
          title="Sign In with Biometrics"
          disabled={state.loading}
          icon="finger-print"
          buttonStyle={[styles.button, styles.biometric]}
          onPress={() => void handleBiometricLogin()}
        />
      ) : null}
      <View style={styles.signUp}>
        <Text style={styles.text}>{"Don't have an account? "}</Text>
        <TextLink text="Sign Up" disabled={state.loading} onPress={() => navigation.navigate('Register')} />
      </View>
      <View style={styles.help}>
        {HELP_LINKS.map(([text, route]) => (
          <TextLink
            key={route}
            text={text}
            disabled={state.loading}
            onPress={() => navigation.navigate(route)}
          />
        ))}
      </View>
    </FormPage>
  );
};

/**
 * The negative margins pull the remember line and the forgot link towards the field above. The
 * automatic top margin pushes the help links to the bottom when the page has height to spare.
 */
const useLoginStyles = themed(({ colors, spacing, typography }) => ({
  remember: { alignSelf: 'flex-start', marginTop: -spacing.sm, marginBottom: spacing.sm },
  rememberText: { color: colors.text, fontSize: typography.sizes.base },
  forgot: { alignItems: 'flex-end', marginTop: -spacing.sm },
  button: { marginVertical: spacing.sm },
  biometric: { backgroundColor: colors.secondary },
  signUp: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: spacing.md,
  },
  text: { color: colors.textMuted, fontSize: typography.sizes.base },
  help: { alignItems: 'center', marginTop: 'auto', paddingTop: spacing.lg },
}));
