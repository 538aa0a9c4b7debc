/*
 * Sets up a user's bank account for deposits and then shows where to pay. `useDepositAccount` owns
 * the phase, the error and the calls; `Body` and `Footer` each switch on that phase, one for what
 * is shown and one for what can be done next. A button calls the hook, and the screen moves on
 * when the hook reports another phase. An error during the form, the agreement or the review
 * stands in the footer above the button, so the body stays as it was.
 */
import { Text } from 'react-native';
import { LinkLine } from '@/agent/core/components/LinkLine';
import { Spinner } from '@/agent/core/components/Spinner';
import { StageMark } from '@/agent/core/components/StageMark';
import { useTexts } from '@/agent/core/components/texts';
import { ErrorText } from '@/agent/core/components/transfer/ErrorText';
import { FooterButton } from '@/agent/core/components/transfer/FooterButton';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import { useAppNavigation } from '@/core/navigation/hooks';
import { hp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { ErrorState } from '@/ui/ErrorState';
import { AccountDetails } from '../components/depositAccount/AccountDetails';
import { HandoffNotice, PartnerWait } from '../components/depositAccount/PartnerStages';
import { ProfileForm } from '../components/depositAccount/ProfileForm';
import { noteDeposit } from '../data/depositsBegun';
import { useDepositAccount } from '../hooks/useDepositAccount';

type Account = ReturnType<typeof useDepositAccount>;

/**
 * `error` has more than one use here: in 'provisioning' it is the text under the success mark, and
 * in 'error' it is the message of the failure.
 */
const Body = ({ account }: { account: Account }) => {
  const { phase, error, handoff, bankDetails } = account;
  switch (phase) {
    case 'loading':
      return <Spinner title="Checking your deposit account…" />;
    case 'verifying':
      return <Spinner title="Verifying your identity…" text="This only takes a moment." />;
    case 'creating':
      return <Spinner title="Setting up your deposit account…" text="This can take up to a minute." />;
    case 'form':
      return <ProfileForm account={account} />;
    // The phase can be 'handoff' with no `handoff` at hand; the body is then empty, while the
    // footer still offers to continue.
    case 'handoff':
      return handoff ? <HandoffNotice step={handoff.step} /> : null;
    case 'agreement':
      return <PartnerWait />;
    case 'under_review':
      return (
        <StageMark
          icon="time-outline"
          tone="warning"
          title="Your account is under review"
          text="We've received your details. Verification usually finishes within 24 hours, and we'll email you when your deposit account is ready."
        />
      );
    case 'provisioning':
      return (
        <StageMark
          icon="checkmark-circle-outline"
          tone="success"
          title="Your identity is verified"
          text={error}
        />
      );
    case 'active':
      return <AccountDetails details={bankDetails} />;
    // Brings its own retry button, so this phase needs no footer. Retrying asks for the status
    // again, and the answer decides which phase comes next.
    case 'error':
      return (
        <ErrorState
          title="Couldn't load your deposit account"
          message={error}
          retryTitle="Try again"
          onRetry={() => void account.checkStatus()}
        />
      );
  }
};

/**
 * Each phase calls its own method of the hook, so a button can't be moved to another phase by its
 * title alone: "Check status" means `checkReview` under review but `checkStatus` while the account
 * is being provisioned.
 */
const Footer = ({ account, onLeave }: { account: Account; onLeave: () => void }) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { phase, error, busy } = account;
  // Shared by the two phases that wait on someone else, where the user may leave before there is
  // an outcome.
  const closeLink = <LinkLine title="Close" onPress={onLeave} />;
  switch (phase) {
    case 'form':
      return (
        <>
          <ErrorText message={error} />
          <FooterButton title="Start setup" loading={busy} onPress={() => void account.start()} />
          <Text style={[texts.lead, styles.footnote]}>US bank accounts, USD deposits only.</Text>
        </>
      );
    case 'handoff':
      return <FooterButton title="Continue" loading={busy} onPress={() => void account.openHandoff()} />;
    case 'agreement':
      return (
        <>
          <ErrorText message={error} />
          <FooterButton
            title="I've completed it, continue"
            loading={busy}
            onPress={() => void account.continueOnboarding()}
          />
        </>
      );
    case 'under_review':
      return (
        <>
          <ErrorText message={error} />
          <FooterButton title="Check status" loading={busy} onPress={() => void account.checkReview()} />
          {closeLink}
        </>
      );
    case 'provisioning':
      return (
        <>
          <FooterButton title="Check status" onPress={() => void account.checkStatus()} />
          {closeLink}
        </>
      );
    case 'active':
      return <FooterButton title="Done" onPress={onLeave} />;
    default:
      return null;
  }
};

/**
 * `<Footer>` is an element even when it draws nothing, so the screen couldn't tell from the prop
 * that there is no footer. For these phases it gets null itself. Keep the list in step with the
 * phases that fall to the default in `Footer`.
 */
const WITHOUT_FOOTER = ['loading', 'verifying', 'creating', 'error'];

/**
 * The user's own bank account in the United States: once it is set up, money can be sent there again and again.
 */
export const AgentDepositAccount = () => {
  const navigation = useAppNavigation();
  const account = useDepositAccount();
  // The back button, "Close" and "Done" all end here, so the deposit is noted whichever of them is
  // used. In phases other than 'active' this only goes back.
  const leave = () => {
    // Who has seen where to pay needs no review that invites them to.
    if (account.phase === 'active') noteDeposit();
    navigation.goBack();
  };
  return (
    <TransferScreen
      title="Bank transfer"
      step={account.phase}
      busy={account.busy}
      onBack={leave}
      footer={WITHOUT_FOOTER.includes(account.phase) ? null : <Footer account={account} onLeave={leave} />}
    >
      <Body account={account} />
    </TransferScreen>
  );
};

const createStyles = themed(() => ({ footnote: { paddingBottom: hp(1), textAlign: 'center' } }));
