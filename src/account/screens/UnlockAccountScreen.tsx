/*
 * Serves two steps of unlocking an account with one form, chosen by whether the route brings an
 * unlock token. Without one, the person enters an email address, and a sheet then tells them to
 * look in their inbox. With one, the token is confirmed and an alert leads to signing in. Both go
 * through `send`, which handles the busy state and the failures, so the two request functions hold
 * only the successful path.
 */
import { useEffect, useRef } from 'react';
import { useAuth } from '@/core/auth/useAuth';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { useScreen } from '@/core/navigation/useScreen';
import type { FixedSheetHandle } from '@/ui/FixedBottomSheet';
import { EmailField, FormField } from '@/ui/FormField';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { QSTextButton } from '@/ui/QSTextButton';
import { useCheckedForm } from '@/ui/useCheckedForm';
import { CheckYourEmailSheet } from '../components/CheckYourEmailSheet';
import { FormPage } from '../components/FormPage';
import { goToLogin } from '../goToLogin';
import { accountEmailError } from '../rules/email';
import { useFormRequest } from '../useFormRequest';

const CLOSE_AFTER_MS = 500;

/**
 * An empty string means no mistake. A token of spaces alone counts as missing, in line with the
 * trimming before it is sent.
 */
const unlockTokenError = (token: string) =>
  token.trim() === '' ? 'Please enter the unlock token from your email.' : '';

export const UnlockAccountScreen = () => {
  const navigation = useAppNavigation();
  const { unlockToken } = useRouteParams<'UnlockAccount'>() ?? {};
  const { unlockRequest, confirmUnlock } = useAuth();
  const { isBusy, send, tellDone } = useFormRequest('Unlock My Account');
  const { whenInFront } = useScreen();
  const sheet = useRef<FixedSheetHandle>(null);
  // Kept in a ref so that the cleanup on unmount can reach the timer without a render.
  const closing = useRef<ReturnType<typeof setTimeout>>(undefined);

  // Compared with undefined and not tested for truth: a route with an empty token still shows the
  // token form, where the check then asks for the token.
  const hasToken = unlockToken !== undefined;
  const mistakeIn = hasToken ? unlockTokenError : accountEmailError;
  // The single field `text` holds either the token or the email, and `mistakeIn` picks the
  // matching check. A token from the route is filled in already, so it only needs to be submitted.
  const { form, accept, field } = useCheckedForm({ text: unlockToken ?? '' }, (_name, typed) =>
    mistakeIn(typed.text),
  );
  const { text } = form;
  const entry = { ...field('text'), editable: !isBusy };

  // Stops a pending close when the screen goes away, so the timer does not fire after it.
  useEffect(() => () => clearTimeout(closing.current), []);

  const leave = () => goToLogin(navigation);

  const requestUnlock = () =>
    send(
      async () => {
        await unlockRequest(text.trim());
        // Reached only when the request went through: a rejection skips it and ends in the failure
        // alert of `send`.
        sheet.current?.open();
      },
      'Unlock request error:',
      'There was a problem sending the unlock request. Please try again.',
    );

  // Passes `worksOnce` because a mailed token is used up by success, so a failure with a lost
  // answer may need other words than a plain refusal.
  const unlockAccount = () =>
    send(
      async () => {
        await confirmUnlock(text.trim());
        tellDone('Account Unlocked', 'Your account has been successfully unlocked. You can now sign in.');
      },
      'Confirm unlock error:',
      'Invalid or expired unlock token. Please try again or request a new unlock link.',
      { worksOnce: true },
    );

  const submit = () => {
    // The check runs again on submit, which catches a form that was never touched. Only an
    // accepted entry is sent.
    if (accept({ text: mistakeIn(text) })) void (hasToken ? unlockAccount() : requestUnlock());
  };

  return (
    <FormPage
      title="Unlock My Account"
      subtitle={
        hasToken
          ? 'Enter the unlock token to unlock your account.'
          : "Enter your email address and we'll send you instructions to unlock your account."
      }
      onSubmit={submit}
      overlays={
        <CheckYourEmailSheet
          ref={sheet}
          sent="We've sent unlock instructions to"
          email={text}
          advice="Please check your inbox and follow the instructions to unlock your account."
          backText="Back to Sign In"
          onBack={() => sheet.current?.close()}
          onEmailAppOpened={() => {
            // The sheet closes half a second after the email app was opened, and its `onClose`
            // then leads to signing in if this screen is in front.
            closing.current = setTimeout(() => sheet.current?.close(), CLOSE_AFTER_MS);
          }}
          // However the sheet closes, the way on is signing in.
          onClose={() => whenInFront(leave)}
        />
      }
    >
      {hasToken ? (
        <FormField
          label="Unlock Token"
          placeholder="Enter the token from your email"
          autoCapitalize="none"
          {...entry}
        />
      ) : (
        <EmailField placeholder="Your email address" {...entry} />
      )}
      <PrimaryButton
        title={hasToken ? 'Unlock Account' : 'Request Unlock'}
        loading={isBusy}
        onPress={submit}
      />
      <QSTextButton title="Back to Sign In" icon="arrow-back" disabled={isBusy} onPress={leave} />
    </FormPage>
  );
};
