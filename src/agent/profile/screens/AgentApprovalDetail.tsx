/*
 * Shows one payment request and lets the person reject it or approve it with an e-mailed code. One
 * useApproval result drives the whole screen and is handed down to the parts, which keep no state
 * themselves. The screen has two steps: the detail with its two answers and, once the hook holds a
 * challenge, the code entry. Approve asks for the code, which brings the challenge; confirming
 * sends the code, and going back returns to the detail.
 */
import { Text, View } from 'react-native';
import { Spinner } from '@/agent/core/components/Spinner';
import { StageMark } from '@/agent/core/components/StageMark';
import { useTexts } from '@/agent/core/components/texts';
import { ErrorText } from '@/agent/core/components/transfer/ErrorText';
import { FooterButton } from '@/agent/core/components/transfer/FooterButton';
import { OtpStep } from '@/agent/core/components/transfer/OtpStep';
import { Summary } from '@/agent/core/components/transfer/Summary';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { ErrorState } from '@/ui/ErrorState';
import { SecondaryButton } from '@/ui/SecondaryButton';
import { StillLooking } from '@/ui/StillLooking';
import { ApprovalCard } from '../components/ApprovalCard';
import { useApproval } from '../hooks/useApproval';
import { approvalAmount, approvalReceiver } from '../rules/approvals';

/**
 * Stands above the answers of a pending request without an amount, to explain why Approve is
 * disabled.
 */
const UNREAD_AMOUNT = "We can't read the amount of this payment, so it can't be approved.";

/**
 * Taken from the hook itself, so the parts below follow any change in what it returns.
 */
type Approval = ReturnType<typeof useApproval>;

/**
 * The order of the tests matters: loading, then a failed read, then a missing request. Each one
 * assumes that those before it were false.
 */
const Detail = ({ approval }: { approval: Approval }) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { request, isLoading } = approval;
  if (isLoading) return <Spinner />;
  // Tested before the missing request; otherwise a failed connection could be shown as "Request
  // not found".
  if (approval.isUnread) {
    return (
      <ErrorState
        title="Couldn't load this request"
        message="Check your connection and try again."
        onRetry={approval.readAgain}
      />
    );
  }
  // The read has succeeded but gave no request, so trying again isn't offered.
  if (!request) {
    return (
      <StageMark
        icon="document-text-outline"
        title="Request not found"
        text="It may belong to another account, or the link is wrong."
      />
    );
  }
  // A request that is no longer pending keeps its card, with a line that explains why there are no
  // buttons.
  return (
    <>
      <ApprovalCard request={request} />
      {request.status === 'pending' ? null : (
        <Text style={[texts.lead, styles.closed]}>This request is closed. Nothing more to do.</Text>
      )}
    </>
  );
};

/**
 * While any action runs, both buttons are disabled, but only the one that was pressed shows that
 * it is loading. A missing amount blocks Approve alone, so an unreadable request can still be
 * rejected.
 */
const Answers = ({ approval }: { approval: Approval }) => {
  const styles = useStyles(createStyles);
  const { request, action, requestCode, reject } = approval;
  return (
    <View style={styles.buttons}>
      <SecondaryButton
        title="Reject"
        loading={action === 'reject'}
        disabled={action !== undefined}
        buttonStyle={styles.reject}
        textStyle={styles.rejectText}
        onPress={reject}
      />
      <FooterButton
        title="Approve"
        loading={action === 'approve'}
        disabled={action !== undefined || request?.amount === undefined}
        buttonStyle={styles.approve}
        onPress={() => void requestCode()}
      />
    </View>
  );
};

/**
 * The amount and recipient come from the payment inside the challenge, not from the request on the
 * detail step, so the summary shows the payment that came with this code.
 */
const CodeStep = ({ approval }: { approval: Approval }) => {
  const { challenge, action, message, canConfirm } = approval;
  if (!challenge) return null;
  const { payment, emailSentTo } = challenge;
  const receiver = approvalReceiver(payment);
  return (
    <>
      <Summary
        rows={[
          ['Amount', approvalAmount(payment)],
          ['Recipient', receiver ?? 'No wallet given'],
        ]}
      />
      <View style={{ height: hp(2) }} />
      <OtpStep
        lead={`Enter the 6-digit code we sent to ${emailSentTo || 'your email'} to send this payment.`}
        {...approval.codeStep}
        busy={action !== undefined}
        error={message}
        onResend={() => void approval.requestCode()}
        onSubmit={() => {
          // The code field can submit without the footer button, so the condition that disables
          // the button is tested here as well.
          if (canConfirm) void approval.confirm();
        }}
      />
    </>
  );
};

/** One payment that an agent asks for, to be approved with an e-mailed code or rejected. */
export const AgentApprovalDetail = () => {
  const navigation = useAppNavigation();
  const approval = useApproval(useRouteParams<'AgentApprovalDetail'>().id);
  const { request, action, message, challenge } = approval;
  const isAnswerable = request?.status === 'pending';
  // The challenge alone decides the step; title, footer, back action and content all follow from
  // it and can't disagree.
  const isCodeStep = challenge !== undefined;
  // isAnswerable is true only when there is a request, which lets its amount be read here without
  // another test.
  const unread = isAnswerable && request.amount === undefined ? UNREAD_AMOUNT : undefined;

  // A message keeps the footer in place even when the request is no longer pending, so that a
  // failure is still told after the buttons have gone. It also takes precedence over the note
  // about the amount.
  const answers =
    isAnswerable || message ? (
      <>
        <ErrorText message={message ?? unread} />
        {isAnswerable ? <Answers approval={approval} /> : null}
      </>
    ) : null;

  // isMoving covers confirming and rejecting but not the request for a code. Back has two
  // meanings: from the code step it returns to the detail, and from the detail it leaves the
  // screen.
  return (
    <TransferScreen
      hasCardOnTop
      title={isCodeStep ? 'Approve payment' : 'Payment request'}
      readings={[approval.reading]}
      step={isCodeStep ? 'otp' : 'detail'}
      forward={isCodeStep}
      isMoving={action === 'confirm' || action === 'reject'}
      onBack={isCodeStep ? approval.backToDetail : () => navigation.goBack()}
      footer={
        isCodeStep ? (
          <>
            <StillLooking isBusy={action === 'confirm'} />
            <FooterButton
              title="Approve payment"
              loading={action === 'confirm'}
              disabled={!approval.canConfirm}
              onPress={() => void approval.confirm()}
            />
          </>
        ) : (
          answers
        )
      }
    >
      {isCodeStep ? <CodeStep approval={approval} /> : <Detail approval={approval} />}
    </TransferScreen>
  );
};

/**
 * Approve gets 1.4 of 2.4 shares of the row, about 58 percent of the width that is left after the
 * gap.
 */
const createStyles = themed(({ colors }) => ({
  closed: { marginTop: hp(1.2), textAlign: 'center' },
  buttons: { flexDirection: 'row', gap: wp(3) },
  reject: { flex: 1, marginVertical: hp(1), borderColor: colors.error },
  rejectText: { color: colors.error },
  approve: { flex: 1.4 },
}));
