/*
 * Confirms an account with a token from an email, and can ask for a new one. One component draws
 * two forms, and `wantsNewCode` picks which is shown; the token, the address and the busy flag
 * live above both, so switching keeps what was typed. Both submit handlers check their input
 * first, then go through `send`, which admits one request at a time and hands the outcome to a
 * success or failure callback. Results are told as alerts, and a confirmed account leads to the
 * login.
 */
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useAuth } from '@/core/auth/useAuth';
import { WEB_APP_URL } from '@/core/config/appConfig';
import { firstServerError, refusalWords } from '@/core/errors/errorPipeline';
import { statusOf } from '@/core/errors/failureFacts';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useScreen } from '@/core/navigation/useScreen';
import { theme } from '@/core/theme/theme';
import type { AlertButton } from '@/platform/alerts';
import { clipboard } from '@/platform/clipboard';
import { EmailField, FormField } from '@/ui/FormField';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { QSTextButton } from '@/ui/QSTextButton';
import { useMistakes } from '@/ui/useMistakes';
import { FormPage } from '../components/FormPage';
import { goToLogin } from '../goToLogin';
import { newCodeEmailError } from '../rules/email';
import { serverText } from '../rules/serverText';
import { useFailureAlert } from '../useFailureAlert';
import { useLostAnswer } from '../useLostAnswer';

/**
 * Takes the first wording that exists: a server error entry, then the `message` text, then the
 * `error` text, and last the fixed sentence. `??` passes over null and undefined only, so an empty
 * string would be shown as it is.
 */
const newCodeFailure = (failure: unknown): string =>
  firstServerError(failure) ??
  serverText(failure, 'message') ??
  serverText(failure, 'error') ??
  'Failed to send confirmation code. Please try again.';

export const ConfirmEmailScreen = () => {
  const navigation = useAppNavigation();
  const { confirmAccount, confirmationRequest } = useAuth();
  const runOnce = useOneAtATime();
  const { showAlert } = useScreen();
  const tellAfterLeaving = useTellAfterLeaving();
  const tellFailure = useFailureAlert('Confirm Your Email');
  const lostAnswer = useLostAnswer();
  const [token, setToken] = useState('');
  const [email, setEmail] = useState('');
  const { leadTo, focusFor } = useMistakes<'token' | 'email'>();
  const [wantsNewCode, setWantsNewCode] = useState(false);
  const [isBusy, setBusy] = useState(false);

  // `tellAfterLeaving` gets the first chance to tell the news; the alert of this screen follows
  // only if it returns a falsy value. With `buttons` the alert is not cancelable, so the person
  // has to press OK and its `onPress` runs. Without them it may be dismissed, as nothing depends
  // on it.
  const tellSuccess = (text: string, buttons?: AlertButton[]) => {
    if (!tellAfterLeaving('Success', text)) showAlert('Success', text, buttons, { cancelable: !buttons });
  };

  const paste = async () => {
    try {
      setToken(await clipboard.read());
    } catch {
      showAlert('Error', 'Failed to paste from clipboard');
    }
  };

  // Both requests share this path, so confirming and asking for a code exclude each other.
  // `onSuccess` runs inside the `try`, which means that an error thrown there also ends in
  // `onFailure`.
  const send = (run: () => Promise<unknown>, onSuccess: () => void, onFailure: (failure: unknown) => void) =>
    runOnce(async () => {
      setBusy(true);
      try {
        await run();
        onSuccess();
      } catch (failure) {
        onFailure(failure);
      } finally {
        // Runs after success and failure alike; otherwise the fields and buttons would stay locked
        // after a refused token.
        setBusy(false);
      }
    });

  const confirm = () => {
    // Pasted text often brings spaces or a line break along. A token of nothing but spaces becomes
    // empty here and is stopped before any request.
    const wanted = token.trim();
    if (!wanted) {
      showAlert('Error', 'Please enter the confirmation token from your email', [
        { text: 'OK', onPress: () => leadTo('token') },
      ]);
      return;
    }
    void send(
      () => confirmAccount(wanted, WEB_APP_URL),
      () =>
        tellSuccess('Account confirmed successfully!', [
          { text: 'OK', onPress: () => goToLogin(navigation) },
        ]),
      (failure) => {
        // A lost answer is looked for first, because its text takes precedence over both other
        // explanations. Only when there is none does a 404 count as an invalid token; any other
        // status, such as 500, shows the server's words or the general sentence.
        const lost = lostAnswer(failure);
        if (!lost && statusOf(failure) === 404) {
          tellFailure('Invalid Token', 'The confirmation token is invalid or expired.');
        } else {
          tellFailure(
            'Error',
            lost ?? refusalWords(failure) ?? 'Failed to confirm account. Please try again.',
          );
        }
      },
    );
  };

  const sendNewCode = () => {
    const error = newCodeEmailError(email);
    if (error) {
      showAlert('Error', error, [{ text: 'OK', onPress: () => leadTo('email') }]);
      return;
    }
    void send(
      () => confirmationRequest(email.trim(), WEB_APP_URL),
      () => {
        // Goes back to the token form before the alert appears, so the person finds the field for
        // the new code behind it. A failure leaves `wantsNewCode` set, and the address can be
        // corrected and sent again.
        setWantsNewCode(false);
        tellSuccess('A new confirmation code has been sent to your email address.');
      },
      (failure) => tellFailure('Error', newCodeFailure(failure)),
    );
  };

  // This return must stay below all the hooks, since React needs the same hooks in the same order
  // on each render.
  if (wantsNewCode) {
    return (
      <FormPage
        title="Request New Code"
        subtitle="Enter your email address to receive a new confirmation code."
        onSubmit={sendNewCode}
      >
        <EmailField
          placeholder="Enter your email address"
          editable={!isBusy}
          value={email}
          focusFor={focusFor('email')}
          onChangeText={setEmail}
        />
        <PrimaryButton title="Send New Code" loading={isBusy} onPress={sendNewCode} />
        <QSTextButton
          title="Back to Confirmation"
          icon="arrow-back"
          disabled={isBusy}
          onPress={() => setWantsNewCode(false)}
        />
      </FormPage>
    );
  }

  return (
    <FormPage
      title="Confirm Your Email"
      subtitle="Enter the confirmation token you received in your email to activate your account."
      onSubmit={confirm}
    >
      <FormField
        label="Confirmation Token"
        placeholder="Enter confirmation token"
        autoCapitalize="characters"
        editable={!isBusy}
        value={token}
        focusFor={focusFor('token')}
        onChangeText={setToken}
        rightIcon={<Text style={styles.paste}>Paste</Text>}
        rightIconLabel="Paste"
        onRightIconPress={() => void paste()}
      />
      <PrimaryButton
        title="Confirm Account"
        loading={isBusy}
        buttonStyle={styles.confirm}
        onPress={confirm}
      />
      <PrimaryButton
        title="Request New Code"
        disabled={isBusy}
        buttonStyle={styles.newCode}
        onPress={() => setWantsNewCode(true)}
      />
      <QSTextButton
        title="Back to Login"
        icon="arrow-back"
        disabled={isBusy}
        onPress={() => goToLogin(navigation)}
      />
    </FormPage>
  );
};

const styles = StyleSheet.create({
  paste: {
    overflow: 'hidden',
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderRadius: 8,
    backgroundColor: theme.colors.primary,
    color: theme.colors.white,
    fontSize: theme.typography.sizes.sm,
    fontWeight: theme.typography.weights.semibold,
  },
  confirm: { marginBottom: 0 },
  newCode: { marginTop: theme.spacing.md, marginBottom: 0, backgroundColor: theme.colors.secondary },
});
