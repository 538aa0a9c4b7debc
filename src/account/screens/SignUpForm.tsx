/*
 * Collects the data of a new account, checks it and sends the registration. A submit passes the
 * one-at-a-time gate, then the form rules, then the request; only a created account leads on to
 * ConfirmEmail, with a message told after the form is left. A failure keeps the form and its
 * contents and raises an alert. While the request runs, one busy flag locks the fields, the terms
 * and the links.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { singularService } from '@/core/analytics/singularService';
import { useAuth } from '@/core/auth/useAuth';
import { WEB_APP_URL, WEB_SITE_URL } from '@/core/config/appConfig';
import { NormalizedError } from '@/core/errors/NormalizedError';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { useAppNavigation } from '@/core/navigation/hooks';
import { navigationRef } from '@/core/navigation/navigationRef';
import { useScreen } from '@/core/navigation/useScreen';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { canOpenUrl, openUrl } from '@/platform/links';
import { ALERT } from '@/platform/toldAtOnce';
import { EmailField, FormField, PasswordField } from '@/ui/FormField';
import { Seen } from '@/ui/Seen';
import { useCheckedForm } from '@/ui/useCheckedForm';
import { CheckLine } from '../components/CheckLine';
import { FormPage } from '../components/FormPage';
import { SpringButton } from '../components/SpringButton';
import { TextLink } from '../components/TextLink';
import { goToLogin } from '../goToLogin';
import { signUpFailureText, signUpMistakes } from '../rules/signUp';
import { useFailureAlert } from '../useFailureAlert';
import { useLostAnswer } from '../useLostAnswer';

/**
 * The keys are the field names for the form, the rules and text(). All values are strings except
 * terms, which is why text() excludes it.
 */
const EMPTY = {
  firstName: '',
  lastName: '',
  email: '',
  password: '',
  confirmPassword: '',
  referralCode: '',
  terms: false,
};

const CREATED = 'Your account has been created. Activate it with the token that we have sent you by email.';
/**
 * The button may be pressed when this form is no longer shown, so it navigates through the global
 * ref and not through the navigation of the screen.
 */
const TO_TOKEN = [
  { text: 'Enter token', onPress: () => navigationRef.navigate('ConfirmEmail') },
  { text: 'OK' },
];

/** Opens the terms in the browser; answers whether this worked. */
const openTerms = (): Promise<boolean> => {
  const url = `${WEB_SITE_URL}/terms/`;
  // True only after the browser call has succeeded. An address that cannot be opened gives false,
  // and a rejection in either step ends as false too, so callers need no catch.
  return canOpenUrl(url)
    .then((canOpen) => canOpen && openUrl(url).then(() => true))
    .catch(() => false);
};

export const SignUpForm = () => {
  const navigation = useAppNavigation();
  const styles = useStyles(useRegisterStyles);
  const { signup } = useAuth();
  const runOnce = useOneAtATime();
  const { showAlert, whenInFront } = useScreen();
  const tellAfterLeaving = useTellAfterLeaving();
  const tellFailure = useFailureAlert('Sign Up');
  // The message at a field stays until the form is sent again.
  const { form, set, accept, mark, field } = useCheckedForm(EMPTY, (_name, _form, message) => message);
  // Asked first when a sign-up fails; it may supply a text of its own for that failure.
  const lostAnswer = useLostAnswer();
  const [isBusy, setBusy] = useState(false);
  // Holds the message for the terms and the reason passed to Seen. The checkbox is no text field,
  // so it cannot take the props of field().
  const terms = mark('terms');

  // Props for one text input. Editable comes after the spread, so the busy state decides whatever
  // field() returns.
  const text = (name: Exclude<keyof typeof EMPTY, 'terms'>) => ({ ...field(name), editable: !isBusy });

  const showTerms = async () => {
    // The outcome arrives as a boolean, so the alert depends on false and not on a thrown error.
    if (!(await openTerms())) showAlert('Error', "Don't know how to open this URL");
  };

  const showFailure = (failure: unknown) => {
    // The cast only tells the compiler what to expect; it converts nothing and checks nothing at
    // run time.
    const { code, message } = failure as NormalizedError;
    // A failure with the code NETWORK_ERROR is titled 'Connection Problem'; every other code, or
    // none, gives 'Error'.
    const title = code === 'NETWORK_ERROR' ? 'Connection Problem' : 'Error';
    // Only null or undefined from lostAnswer falls through to the text made from the failure's
    // message.
    tellFailure(title, lostAnswer(failure) ?? signUpFailureText(message));
  };

  // Expects a form that has passed the rules; handleSignUp is the one caller and checks it first.
  const submit = async () => {
    setBusy(true);
    try {
      // Names, email and referral code lose outer spaces, so ' Ann ' is sent as 'Ann', and the
      // email is also put in lower case. The password goes out exactly as typed, since spaces may
      // belong to it. The repeated password is not sent; an omitted referral code is sent as an
      // empty string.
      await signup({
        email: form.email.trim().toLowerCase(),
        password: form.password,
        terms_of_service: form.terms,
        first_name: form.firstName.trim(),
        last_name: form.lastName.trim(),
        referred_by_code: form.referralCode.trim(),
        receive_customer_emails: 1,
        confirm_success_url: WEB_APP_URL,
      });
    } catch (failure) {
      // The form is unlocked before the alert, so it can be corrected and sent again. The return
      // keeps the steps for a created account from running.
      setBusy(false);
      showFailure(failure);
      return;
    }
    setBusy(false);
    // Handed over before the navigation, because the message is meant for the moment after
    // leaving. It is not tied to whenInFront, unlike the navigation below.
    tellAfterLeaving('Confirm Your Email', CREATED, TO_TOKEN);
    // If the person has moved to another screen during the request, they are not pulled away from
    // it.
    whenInFront(() => navigation.navigate('ConfirmEmail'));
    // Not awaited: the event is sent after the navigation was requested and does not delay the end
    // of the submit.
    void singularService.fireSingularEvent('Signup', {
      key: 'New signup',
      email: form.email,
      first_name: form.firstName,
      last_name: form.lastName,
      referral_code: form.referralCode,
    });
  };

  const handleSignUp = () =>
    runOnce(async () => {
      // accept shows the mistakes at their fields and answers false if there are any; then no
      // request starts and the busy flag is never set.
      if (accept(signUpMistakes(form))) await submit();
    });

  // The page's own submit and the button both call handleSignUp, so they share its gate. The terms
  // link sits inside the check line but has its own press handler, and the message below appears
  // only while there is one.
  return (
    <FormPage
      title="Let's get started 🎉"
      subtitle="Create an account and start trading with QuimbelSarnix"
      onSubmit={() => void handleSignUp()}
    >
      <FormField label="First Name" placeholder="Your first name" {...text('firstName')} />
      <FormField label="Last Name" placeholder="Your last name" {...text('lastName')} />
      <EmailField placeholder="Your email address" {...text('email')} />
      <PasswordField
        label="Password"
        placeholder="Your password"
        autoComplete="new-password"
        {...text('password')}
      />
      <PasswordField
        label="Confirm Password"
        placeholder="Confirm your password"
        autoComplete="new-password"
        {...text('confirmPassword')}
      />
      <FormField
        label="Referral Code (Optional)"
        placeholder="Enter referral code if you have one"
        {...text('referralCode')}
      />
      <Seen reason={terms.focusFor}>
        <CheckLine
          label="I accept QuimbelSarnix's Terms of service"
          checked={form.terms}
          onChange={(isChecked) => set('terms', isChecked)}
          disabled={isBusy}
        >
          <View style={styles.terms}>
            <Text style={styles.termsText}>{"I accept QuimbelSarnix's "}</Text>
            <TextLink underlined text="Terms of service" disabled={isBusy} onPress={() => void showTerms()} />
          </View>
        </CheckLine>
        {terms.error ? (
          <Text {...ALERT} style={styles.error}>
            {terms.error}
          </Text>
        ) : null}
      </Seen>
      <SpringButton
        title="Sign Up"
        loading={isBusy}
        buttonStyle={styles.button}
        onPress={() => void handleSignUp()}
      />
      <View style={styles.signIn}>
        <Text style={styles.text}>{'Already have an account? '}</Text>
        <TextLink text="Sign In" disabled={isBusy} onPress={() => goToLogin(navigation)} />
      </View>
    </FormPage>
  );
};

/**
 * The terms text and its link are separate elements in a row; wrapping lets the link move to the
 * next line on a narrow screen or with a large font.
 */
const useRegisterStyles = themed(({ colors, spacing, typography }) => ({
  terms: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
  },
  termsText: { color: colors.text, fontSize: typography.sizes.base },
  error: {
    marginLeft: spacing.xs,
    color: colors.error,
    fontSize: typography.sizes.sm,
    fontWeight: typography.weights.medium,
  },
  button: { marginTop: spacing.lg, marginBottom: spacing.sm },
  signIn: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  text: { color: colors.textMuted, fontSize: typography.sizes.base },
}));
