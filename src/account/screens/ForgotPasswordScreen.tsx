import { useRef, useState } from 'react';
import { useAuth } from '@/core/auth/useAuth';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { useScreen } from '@/core/navigation/useScreen';
import type { FixedSheetHandle } from '@/ui/FixedBottomSheet';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { QSTextButton } from '@/ui/QSTextButton';
import { CheckYourEmailSheet } from '../components/CheckYourEmailSheet';
import { EmailField, FormField, PasswordField } from '@/ui/FormField';
import { FormPage } from '../components/FormPage';
import { goToLogin } from '../goToLogin';
import { accountEmailError } from '../rules/email';
import { confirmationError, newPasswordError, resetTokenError } from '../rules/resetPassword';
import { useFormRequest } from '../useFormRequest';
import { useMistake } from '@/ui/useMistake';

const RESET_LINK = 'quimbelsarnix://reset-password';

type Field = 'email' | 'token' | 'password' | 'confirmation';

export const ForgotPasswordScreen = () => {
  const navigation = useAppNavigation();
  const { resetToken } = useRouteParams<'Forgot'>() ?? {};
  const { resetPasswordRequest, resetPassword } = useAuth();
  const { isBusy, send } = useFormRequest();
  const { showAlert } = useScreen();
  const sheet = useRef<FixedSheetHandle>(null);

  const [fields, setFields] = useState<Record<Field, string>>({
    email: '',
    token: resetToken ?? '',
    password: '',
    confirmation: '',
  });
  const [errors, setErrors] = useState<Partial<Record<Field, string>>>({});
  const { showMistake, focusFor } = useMistake<Field>();
  const [isSent, setSent] = useState(false);
  const [isResetShown, setResetShown] = useState(Boolean(resetToken));

  const errorOf: Record<Field, (text: string) => string> = {
    email: accountEmailError,
    token: resetTokenError,
    password: newPasswordError,
    confirmation: (text) => confirmationError(fields.password, text),
  };

  const check = (name: Field, text = fields[name]) => {
    const error = errorOf[name](text);
    setErrors((current) => ({ ...current, [name]: error }));
    return !error;
  };

  const checkAll = (...names: Field[]) => {
    const wrong = names.filter((name) => !check(name));
    showMistake(wrong[0]);
    return wrong.length === 0;
  };

  const field = (name: Field) => ({
    value: fields[name],
    error: errors[name],
    focusFor: focusFor(name),
    editable: !isBusy,
    onChangeText: (text: string) => {
      setFields((current) => ({ ...current, [name]: text }));
      check(name, text);
    },
  });

  const handleResetPasswordRequest = () => {
    if (!checkAll('email')) return;
    void send(
      async () => {
        await resetPasswordRequest(fields.email.trim(), RESET_LINK);
        setSent(true);
        setResetShown(true);
        sheet.current?.open();
      },
      'Reset password request error:',
      'There was a problem sending the reset request. Please try again.',
    );
  };

  const handleResetPassword = () => {
    if (!checkAll('token', 'password', 'confirmation')) return;
    void send(
      async () => {
        const { token, password, confirmation, email } = fields;
        await resetPassword(token.trim(), password, confirmation, email.trim());
        showAlert(
          'Password Reset',
          'Your password has been successfully reset. You can now sign in with your new password.',
          [{ text: 'Sign In', onPress: () => goToLogin(navigation) }],
          { cancelable: false },
        );
      },
      'Reset password error:',
      'Something went wrong. Please try again.',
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
          email={fields.email}
          advice="Please check your inbox, copy the token, and enter it in the form to reset your password."
          backText="Back to Form"
          onBack={() => sheet.current?.close()}
          onEmailAppOpened={() => sheet.current?.close()}
        />
      }
    >
      {isSent ? null : <EmailField placeholder="Your email address" {...field('email')} />}
      {isResetShown ? (
        <>
          <FormField
            label="Reset Token"
            placeholder="Enter the token from your email"
            autoCapitalize="none"
            {...field('token')}
          />
          <PasswordField
            label="New Password"
            placeholder="Enter new password"
            autoComplete="new-password"
            {...field('password')}
          />
          <PasswordField
            label="Confirm Password"
            placeholder="Confirm new password"
            autoComplete="new-password"
            {...field('confirmation')}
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
