/*
 * Asks the server to send the confirmation email again. A press or a keyboard submit goes through
 * `send`, which checks the address and then lets `request` make the call. A failure is sorted by
 * `troubleAlert`: an unclear one keeps the address for another try, while any other is told as an
 * account that is already confirmed. The form is cleared after a success and after that second
 * kind of failure.
 */
import { useState } from 'react';
import { Image, Text } from 'react-native';
import { useAuth } from '@/core/auth/useAuth';
import { WEB_APP_URL } from '@/core/config/appConfig';
import { refusalWords } from '@/core/errors/errorPipeline';
import { statusOf } from '@/core/errors/failureFacts';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useScreen } from '@/core/navigation/useScreen';
import { wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { Container } from '@/ui/Container';
import { Form } from '@/ui/Form';
import { EmailField } from '@/ui/FormField';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { useCheckedForm } from '@/ui/useCheckedForm';
import { resendEmailError } from '../rules/email';

/**
 * The alert where there was no answer or the server is in trouble. Nobody knows then whether the address is
 * right, so it stays for another try.
 */
const troubleAlert = (failure: unknown): [title: string, message: string] | undefined => {
  const status = statusOf(failure);
  // Status 0 has to be tested by itself, as it would fail both tests below and be taken for a
  // clear answer from the server.
  if (status === 0) return ['Connection Problem', 'Please check your internet connection.'];
  // A failure with status 200 counts as unclear too, like those from 500 up. So 200 and 503 give
  // an alert here, while 400 or 404 give undefined and leave the wording to the caller.
  const isUnclear = status === 200 || status >= 500;
  if (!isUnclear) return undefined;
  return ['Error', refusalWords(failure) ?? 'Failed to send confirmation code. Please try again.'];
};

/**
 * Kept outside the component, so each render passes the same object to `useCheckedForm`.
 */
const EMPTY = { email: '' };

/** Sends the confirmation instructions once more. */
export const Forgot = () => {
  const styles = useStyles(createStyles);
  const { confirmationRequest } = useAuth();
  const runOnce = useOneAtATime();
  const { showAlert } = useScreen();
  // Its message stays until the next try.
  const { form, reset, accept, field } = useCheckedForm(EMPTY, (_name, _form, message) => message);
  const [isBusy, setBusy] = useState(false);

  const request = async () => {
    setBusy(true);
    try {
      await confirmationRequest(form.email.trim().toLowerCase(), WEB_APP_URL);
      showAlert('Confirmation Request Sent!');
      // Comes after the awaited call, so a failed request never reaches it and the typed address
      // survives.
      reset();
    } catch (failure) {
      const trouble = troubleAlert(failure);
      if (trouble) {
        // The pair is spread into the title and the message of the alert.
        showAlert(...trouble);
      } else {
        showAlert('Email was already confirmed, please try signing in');
        reset();
      }
    } finally {
      setBusy(false);
    }
  };

  // The check sits inside `runOnce` as well, so a press during a running request neither validates
  // again nor sends twice. `request` is awaited to hold that lock until the answer has been dealt
  // with.
  const send = () =>
    runOnce(async () => {
      if (accept({ email: resendEmailError(form.email) })) await request();
    });

  return (
    <Container hasBack>
      <Image source={require('../../../assets/images/icons/qs_icon.png')} style={styles.mark} aria-hidden />
      <Text role="heading" style={styles.heading}>
        Resend Verification Instructions
      </Text>
      <Text style={styles.text}>
        {"Enter your account email and we'll send an email with instructions to verify your account."}
      </Text>
      <Form onSubmit={() => void send()}>
        <EmailField
          label={undefined}
          aria-label="Email"
          placeholder="Email"
          editable={!isBusy}
          {...field('email')}
        />
      </Form>
      <PrimaryButton title="Send Verification Instructions" loading={isBusy} onPress={() => void send()} />
    </Container>
  );
};

/**
 * Width and height both come from `wp(20)`, which keeps the image square.
 */
const createStyles = themed(({ colors, spacing, typography }) => ({
  mark: { alignSelf: 'center', width: wp(20), height: wp(20), marginTop: spacing.xxxl },
  heading: {
    marginTop: spacing.xxl,
    color: colors.primary,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xl,
    textAlign: 'center',
  },
  text: {
    marginTop: spacing.sm,
    marginBottom: spacing.xxxl,
    color: colors.textMuted,
    fontSize: typography.sizes.md,
    lineHeight: typography.lineHeights.normal,
    textAlign: 'center',
  },
}));
