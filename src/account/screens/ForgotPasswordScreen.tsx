/*
 * Requests a password reset by email and sets the new password with the token from it. Two
 * separate checked forms hold the input: `request` has the address, `reset` has the token and both
 * passwords. `isSent` and `isResetShown` decide which of them is visible, and a token in the route
 * parameters opens the second at once. Both handlers validate first and then pass their work to
 * the shared `send`, along with the texts for a failure.
 */
import { useRef, useState } from 'react';
import { useAuth } from '@/core/auth/useAuth';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import type { FixedSheetHandle } from '@/ui/FixedBottomSheet';
import { EmailField, FormField, PasswordField } from '@/ui/FormField';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { QSTextButton } from '@/ui/QSTextButton';
import { useCheckedForm } from '@/ui/useCheckedForm';
import { CheckYourEmailSheet } from '../components/CheckYourEmailSheet';
import { FormPage } from '../components/FormPage';
import { goToLogin } from '../goToLogin';
import { accountEmailError } from '../rules/email';
import { resetMistakes } from '../rules/resetPassword';
import { useFormRequest } from '../useFormRequest';

/**
 * Passed along with the reset request as the address of the app's own reset page.
 */
const RESET_LINK = 'quimbelsarnix://reset-password';

export const ForgotPasswordScreen = () => {
  const navigation = useAppNavigation();
  // The fallback to an empty object lets the screen open without any route parameters.
  const { resetToken } = useRouteParams<'Forgot'>() ?? {};
  const { resetPasswordRequest, resetPassword } = useAuth();
  const { isBusy, send, tellDone } = useFormRequest('Forgot Password');
  const sheet = useRef<FixedSheetHandle>(null);

  const request = useCheckedForm({ email: '' }, (_name, { email }) => accountEmailError(email));
  // The parameter only fills the first value of the token field; after that the field is free to
  // be edited. `resetMistakes` looks at the whole form, so one field can be judged against
  // another, and `[name]` picks the message for the field asked about.
  const reset = useCheckedForm(
    { token: resetToken ?? '', password: '', confirmation: '' },
    (name, typed) => resetMistakes(typed)[name],
  );
  // The two flags give three layouts. Neither set: the address form alone. Only `isResetShown`, as
  // when a token came with the route: both forms together. Both set, after a sent request: the
  // token and passwords alone.
  const [isSent, setSent] = useState(false);
  const [isResetShown, setResetShown] = useState(Boolean(resetToken));

  // Read from the form rather than from a field, so the address is still at hand for the sheet and
  // the reset call once its field is hidden.
  const { email } = request.form;
  const editable = !isBusy;

  // An address that fails the check ends here, before `send` is called, and no request is made.
  const handleResetPasswordRequest = () => {
    if (!request.accept({ email: accountEmailError(email) })) return;
    void send(
      async () => {
        // Everything below waits for this call. If it throws, both flags keep their values, the
        // sheet stays closed and the address remains in its field.
        await resetPasswordRequest(email.trim(), RESET_LINK);
        setSent(true);
        setResetShown(true);
        sheet.current?.open();
      },
      'Reset password request error:',
      'There was a problem sending the reset request. Please try again.',
    );
  };

  // While the token fields are visible, the keyboard's submit leads here instead of to the email
  // request, even if the address field is also on the page.
  const handleResetPassword = () => {
    if (!reset.accept(resetMistakes(reset.form))) return;
    void send(
      async () => {
        const { token, password, confirmation } = reset.form;
        // Token and address are trimmed, but the passwords go out exactly as typed, because a
        // space can be part of a password.
        await resetPassword(token.trim(), password, confirmation, email.trim());
        // The secrets leave the form only after the server has accepted them; a refusal keeps them
        // for another try.
        reset.reset();
        tellDone(
          'Password Reset',
          'Your password has been successfully reset. You can now sign in with your new password.',
        );
      },
      'Reset password error:',
      'Something went wrong. Please try again.',
      { worksOnce: true },
    );
  };

  return (
    <FormPage
      title="Forgot Password"
      subtitle={
        isSent
          ? 'Check your email for reset instructions or enter the reset token and new password below.'
          : "Enter your email address and we'll send you a link to reset your password"
      }
      onSubmit={isResetShown ? handleResetPassword : handleResetPasswordRequest}
      overlays={
        <CheckYourEmailSheet
          ref={sheet}
          sent="We've sent a reset token to"
          email={email}
          advice="Please check your inbox, copy the token, and enter it in the form to reset your password."
          backText="Back to Form"
          onBack={() => sheet.current?.close()}
          onEmailAppOpened={() => sheet.current?.close()}
        />
      }
    >
      {isSent ? null : (
        <EmailField placeholder="Your email address" editable={editable} {...request.field('email')} />
      )}
      {isResetShown ? (
        <>
          <FormField
            label="Reset Token"
            placeholder="Enter the token from your email"
            autoCapitalize="none"
            editable={editable}
            {...reset.field('token')}
          />
          <PasswordField
            label="New Password"
            placeholder="Enter new password"
            autoComplete="new-password"
            editable={editable}
            {...reset.field('password')}
          />
          <PasswordField
            label="Confirm Password"
            placeholder="Confirm new password"
            autoComplete="new-password"
            editable={editable}
            {...reset.field('confirmation')}
          />
        </>
      ) : null}
      {isSent ? null : (
        <PrimaryButton
          title="Request Reset"
          loading={isBusy}
          buttonStyle={isResetShown && { marginBottom: 0 }}
          onPress={handleResetPasswordRequest}
        />
      )}
      {isResetShown ? (
        <PrimaryButton title="Reset Password" loading={isBusy} onPress={handleResetPassword} />
      ) : null}
      {isSent ? (
        <QSTextButton
          title="Resend reset instructions"
          disabled={isBusy}
          onPress={() => {
            // Both flags must go back together. Clearing `isSent` alone would bring the address
            // field back but leave the token fields beside it. The address in `request` is
            // untouched, so it need not be typed again.
            setSent(false);
            setResetShown(false);
          }}
        />
      ) : null}
      <QSTextButton
        title="Back to Sign In"
        icon="arrow-back"
        disabled={isBusy}
        onPress={() => goToLogin(navigation)}
      />
    </FormPage>
  );
};
