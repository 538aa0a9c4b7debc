/*
 * Walks the user through giving an agent away in three steps: entering the recipient's email,
 * entering a code, and seeing the result. All progress lives in the `giveaway` object handed in by
 * the parent. The step is derived from it on each render and then picks the back action, the
 * footer button and the body from three tables with the same keys. A code is requested only after
 * the address passes its checks and the user confirms an alert, and the transfer itself starts
 * from the code step.
 */
import { Text, View } from 'react-native';
import { useTexts } from '@/agent/core/components/texts';
import { ErrorText } from '@/agent/core/components/transfer/ErrorText';
import { FooterButton } from '@/agent/core/components/transfer/FooterButton';
import { FieldRow, Group } from '@/agent/core/components/transfer/Group';
import { OtpStep } from '@/agent/core/components/transfer/OtpStep';
import { SuccessStep } from '@/agent/core/components/transfer/SuccessStep';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import { useTransferStyles } from '@/agent/core/components/transfer/transferStyles';
import { INPUT_PROPS, isEmail } from '@/agent/core/rules/textInput';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useAppNavigation } from '@/core/navigation/hooks';
import { hp } from '@/core/theme/size';
import { showAlert } from '@/platform/alerts';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { Form } from '@/ui/Form';
import type { useAgentGiveaway } from '../../hooks/useAgentGiveaway';

interface AgentGiveawayProps {
  /** The name of the agent, kept from before: once the agent is given away, it is in no list any more. */
  vanityName: string;
  /**
   * The state and the actions of the hook, which the parent holds. This component keeps no copy of
   * it, so a change of step shows up once the hook has changed its state.
   */
  giveaway: ReturnType<typeof useAgentGiveaway>;
  /** Goes back to the wallet of an agent that was not given away. */
  onLeave: () => void;
}

/** Gives an agent away: the recipient's address, the code, the result. */
export const AgentGiveaway = ({ vanityName, giveaway, onLeave }: AgentGiveawayProps) => {
  const navigation = useAppNavigation();
  const shared = useTransferStyles();
  const texts = useTexts();
  const askOnce = useOneAtATime();
  const { recipient, code, busy, error } = giveaway;

  // The result is tested first because `isSent` may still be true when the transfer ends. With
  // `pending` and `isSent` both true the step is 'result', not 'code'. A transfer that is merely
  // pending also counts as a result, shown with its own note.
  const stepOf = () => {
    if (giveaway.done || giveaway.pending) return 'result';
    return code.isSent ? 'code' : 'address';
  };
  const step = stepOf();

  // Turns the alert into a promise: Cancel resolves it with false, Continue with true.
  // `cancelable: false` matters here, because an alert dismissed without pressing a button would
  // leave the promise unsettled, and `sendCode` would wait for it for good.
  const confirmRecipient = () =>
    new Promise<boolean>((resolve) =>
      showAlert(
        'Transfer this agent wallet?',
        `${vanityName} goes to ${recipient}. They claim it by signing in with that email. This can't be undone.`,
        [
          { text: 'Cancel', style: 'cancel', onPress: () => resolve(false) },
          { text: 'Continue', style: 'destructive', onPress: () => resolve(true) },
        ],
        { cancelable: false },
      ),
    );

  // Runs from the footer button and also when the form is submitted from the keyboard, so it
  // repeats the checks that the button expresses by being disabled. The order gives the fitting
  // message: an empty address asks for one, while "anna@" reaches the email check. An earlier
  // error is cleared before the alert opens.
  const sendCode = () => {
    if (busy) return undefined;
    if (!recipient) return giveaway.setError("Enter the recipient's email address.");
    if (!isEmail(recipient)) return giveaway.setError('Enter a valid email address.');
    giveaway.setError(undefined);
    // The question goes through `askOnce`, and a code is requested only when the answer is true.
    // After Cancel nothing else happens and the user stays at the address step.
    void askOnce(confirmRecipient).then((isSure) => isSure && giveaway.requestCode());
    return undefined;
  };

  // Leaving means something different at each step. From the address, the flow is cancelled and
  // the parent is told to show the wallet again. From the code, the flow is cancelled but
  // `onLeave` is not called, so this component stays. From the result, the whole page is left, as
  // the wallet behind it may no longer belong to the user.
  const back = {
    address: () => {
      giveaway.cancel();
      onLeave();
    },
    code: giveaway.cancel,
    result: () => navigation.goBack(),
  };

  // The address button is disabled only while the field is empty. A malformed address can still be
  // sent off, so that `sendCode` can explain what is wrong with it.
  const buttons = {
    address: <FooterButton title="Send code" loading={busy} disabled={!recipient} onPress={sendCode} />,
    code: (
      <FooterButton
        title="Verify & transfer"
        loading={busy}
        disabled={!code.canConfirm}
        onPress={() => void giveaway.confirm()}
      />
    ),
    result: <FooterButton title="Done" onPress={() => navigation.goBack()} />,
  };

  // The three bodies are created on each render, but only the one for the current step is mounted.
  // In the code body, `onSubmit` is withheld until the code can be confirmed, which keeps the
  // input from starting a transfer too early. The "Resend code" link needs both a countdown at 0
  // and a code that has not expired.
  const bodies = {
    address: (
      <Form onSubmit={sendCode}>
        <Text role="heading" style={texts.heading}>{`Who gets ${vanityName}?`}</Text>
        <Text style={[texts.lead, { marginVertical: hp(1) }]}>
          {
            "The whole agent wallet moves to their account, balance included. We'll email you a code to confirm."
          }
        </Text>
        <Group>
          <FieldRow
            {...INPUT_PROPS.email}
            autoFocus
            autoComplete="email"
            textContentType="emailAddress"
            icon="mail-outline"
            placeholder="Recipient's email"
            value={giveaway.email}
            onChangeText={giveaway.setEmail}
          />
        </Group>
      </Form>
    ),
    code: (
      <>
        <Text style={[texts.lead, { marginBottom: hp(2.5) }]}>
          {`Transferring ${vanityName} to ${recipient}. We emailed a code to ${giveaway.sentTo || 'your email'}.`}
        </Text>
        <OtpStep
          {...code.step}
          busy={busy}
          onResend={() => void giveaway.requestCode()}
          onSubmit={code.canConfirm ? () => void giveaway.confirm() : undefined}
        />
        {code.nextIn === 0 && !code.step.expired ? (
          <TouchableOpacity
            role="button"
            disabled={busy}
            style={shared.linkArea}
            onPress={() => void giveaway.requestCode()}
          >
            <Text style={texts.link}>Resend code</Text>
          </TouchableOpacity>
        ) : null}
      </>
    ),
    result: (
      <SuccessStep
        title="Transfer started"
        pending={giveaway.pending}
        pendingNote="This is taking longer than usual. Check My agents in a minute before you try again."
        amount={vanityName}
        detail={
          giveaway.pending
            ? `to ${recipient}`
            : `${recipient} has been notified. They can claim it by signing in.`
        }
        againLabel="Back to my agents"
        onAgain={() => navigation.popTo('AgentMyAgents')}
      />
    ),
  };

  // Errors are hidden at the result step, so a message left from an earlier step does not stand
  // beside the outcome.
  return (
    <TransferScreen
      title="Transfer agent"
      step={step}
      forward={step !== 'address'}
      busy={busy}
      isMoving={giveaway.isMoving}
      onBack={back[step]}
      footer={
        <View>
          <ErrorText message={step === 'result' ? undefined : error} />
          {buttons[step]}
        </View>
      }
    >
      {bodies[step]}
    </TransferScreen>
  );
};
