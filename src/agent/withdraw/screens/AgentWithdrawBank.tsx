/*
 * Draws the closing steps of a withdrawal to a bank: the quote, the verification code and the
 * success message. The screen calls useWithdrawBank once and hands its result down as
 * `withdrawal`, so the parts below read and change one shared state instead of keeping their own.
 * The current step picks one body and one footer from two maps with the same keys. Country,
 * currency and source label don't travel through `withdrawal`; the parts that show them read the
 * route parameters themselves.
 */
import { Text, View } from 'react-native';
import { Flag } from '@/agent/core/components/Flag';
import { LinkLine } from '@/agent/core/components/LinkLine';
import { Spinner } from '@/agent/core/components/Spinner';
import { useTexts } from '@/agent/core/components/texts';
import { ErrorText } from '@/agent/core/components/transfer/ErrorText';
import { FooterButton } from '@/agent/core/components/transfer/FooterButton';
import { OtpStep } from '@/agent/core/components/transfer/OtpStep';
import { SuccessStep } from '@/agent/core/components/transfer/SuccessStep';
import { Summary } from '@/agent/core/components/transfer/Summary';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import { countryName } from '@/agent/core/rules/countries';
import { formatUsdAmount } from '@/agent/core/rules/money';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { openInAppBrowser } from '@/platform/links';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import { Form } from '@/ui/Form';
import { LargeSum } from '@/ui/LargeSum';
import { SecondaryButton } from '@/ui/SecondaryButton';
import { StillLooking } from '@/ui/StillLooking';
import { BankDetailsFields } from '../components/bank/BankDetailsFields';
import { ConversionPanel } from '../components/bank/ConversionPanel';
import { PayoutOptions } from '../components/bank/PayoutOptions';
import { PayoutSummary, payoutText } from '../components/bank/PayoutSummary';
import { SavedRecipients } from '../components/bank/SavedRecipients';
import { useWithdrawBank } from '../hooks/useWithdrawBank';

/**
 * Taken from the hook's return type, so a field renamed or removed there fails to compile here.
 */
type Withdrawal = ReturnType<typeof useWithdrawBank>;

/**
 * Draws nothing without a link. The catch turns a failed opening into a no-op, so no unhandled
 * rejection is left and the button stays there for another press.
 */
const PartnerButton = ({ link }: { link: string | undefined }) =>
  link ? (
    <SecondaryButton
      title="Continue with the payout partner"
      onPress={() => void openInAppBrowser(link).catch(() => undefined)}
    />
  ) : null;

/**
 * The source label wins over the dollar amount. Because of `??`, only a null or undefined label
 * falls back to formatUsdAmount; an empty one would be shown as it is.
 */
const WithdrawHeader = ({ amount }: { amount: number }) => {
  const { country, currency, sourceLabel } = useRouteParams<'AgentWithdrawBank'>();
  const styles = useStyles(createStyles);
  const texts = useTexts();
  return (
    <View style={styles.header}>
      <Text style={texts.lead}>{"You're withdrawing"}</Text>
      <LargeSum text={sourceLabel ?? formatUsdAmount(amount)} size={hp(4.6)} />
      <View style={styles.place}>
        <Flag iso2={country} width={24} />
        <Text style={[texts.lead, styles.placeText]}>
          {`to a bank in ${countryName(country)} · ${currency}`}
        </Text>
      </View>
    </View>
  );
};

/**
 * Shows either the form for new bank details or the list of saved recipients, and `usingNew`
 * decides which. Both links go through chooseNewDetails, so the choice lives in the hook and the
 * screen's readiness check sees the same value. The way back to the saved list is offered only
 * while canUseSaved holds.
 */
const Receiver = ({ withdrawal }: { withdrawal: Withdrawal }) => {
  const { usingNew, canUseSaved, chooseNewDetails } = withdrawal;
  if (withdrawal.option && usingNew) {
    return (
      <>
        {canUseSaved ? (
          <LinkLine title="Use saved bank details" onPress={() => chooseNewDetails(false)} />
        ) : null}
        <BankDetailsFields form={withdrawal.form} />
      </>
    );
  }
  // The link to other details waits until the list has loaded, but it stays when loading has
  // failed, so a broken list doesn't keep anyone from typing in new details.
  return (
    <>
      <SavedRecipients
        recipients={withdrawal.recipients}
        isLoading={withdrawal.recipientsLoading}
        hasFailed={withdrawal.recipientsFailed}
        onRetry={() => void withdrawal.refetchRecipients()}
        selected={withdrawal.recipientId}
        onSelect={withdrawal.setRecipientId}
        onRemove={(id) => void withdrawal.removeRecipient(id)}
      />
      {withdrawal.recipientsLoading ? null : (
        <LinkLine title="Use different bank details" onPress={() => chooseNewDetails(true)} />
      )}
    </>
  );
};

interface QuoteStepProps {
  withdrawal: Withdrawal;
  /**
   * Undefined as long as the withdrawal isn't ready to be confirmed.
   */
  onSubmit?: () => void;
}

/**
 * Loading is asked before the error, so the spinner wins when both are set, and neither the form
 * nor its fields are mounted in those two states. The footer of this step checks the same two
 * flags and stays empty then.
 */
const QuoteStep = ({ withdrawal, onSubmit }: QuoteStepProps) => {
  const { currency, sourceLabel } = useRouteParams<'AgentWithdrawBank'>();
  if (withdrawal.loading) return <Spinner text="Getting the best rate…" />;
  if (withdrawal.quoteError) {
    return (
      <ErrorState
        title="Couldn't get a quote"
        message="Check your connection and try again."
        onRetry={() => void withdrawal.refetchQuote()}
      />
    );
  }
  // Without a payout option the reason in `blocked` is shown here as the subtitle, and the footer
  // then leaves its error line out, so the reason isn't shown twice. PayoutOptions is drawn in
  // both cases, while the receiver's details wait for an option.
  return (
    <Form onSubmit={onSubmit}>
      <WithdrawHeader amount={withdrawal.amount} />
      {withdrawal.option ? null : (
        <EmptyState icon="business-outline" title="" subtitle={withdrawal.blocked ?? ''} />
      )}
      {withdrawal.needsSwap ? (
        <ConversionPanel
          plan={withdrawal.plan}
          isLoading={withdrawal.planLoading}
          hasFailed={withdrawal.planFailed}
          onRetry={() => void withdrawal.refetchPlan()}
          approved={withdrawal.swapApproved}
          onApprove={withdrawal.setSwapApproved}
        />
      ) : null}
      <PayoutOptions
        options={withdrawal.options}
        selected={withdrawal.option}
        currency={currency}
        onSelect={withdrawal.selectMethod}
      />
      {withdrawal.option ? <Receiver withdrawal={withdrawal} /> : null}
      <PayoutSummary withdrawal={withdrawal} currency={currency} sourceLabel={sourceLabel} />
      <PartnerButton link={withdrawal.actionLink} />
    </Form>
  );
};

/**
 * Repeats the receiver and the net sum above the code field. The order of the props on OtpStep
 * matters: busy, error and the handlers come after the spread and override fields of the same name
 * in codeStep, whereas `lead` comes before it and would be overridden.
 */
const CodeStep = ({ withdrawal }: { withdrawal: Withdrawal }) => {
  const { currency } = useRouteParams<'AgentWithdrawBank'>();
  const { payout, emailSentTo, canSubmit } = withdrawal;
  return (
    <>
      <Summary
        rows={[
          ['To', payout?.receiver ?? ''],
          ["You'll receive", payoutText(payout?.netPayout ?? 0, currency)],
        ]}
      />
      <View style={{ height: hp(2) }} />
      <OtpStep
        lead={emailSentTo ? `We sent a code to ${emailSentTo}.` : undefined}
        {...withdrawal.codeStep}
        busy={withdrawal.busy}
        error={withdrawal.error}
        onResend={() => void withdrawal.resend()}
        onSubmit={() => {
          // The code field can submit without the footer button, so the condition that disables
          // that button has to be checked here too.
          if (canSubmit) void withdrawal.submit();
        }}
      />
      <PartnerButton link={withdrawal.actionLink} />
    </>
  );
};

/**
 * Ends with a space because the next sentence of the success text is joined directly to it.
 */
const PAID_ONCE =
  'You sent the same earlier. It is paid only once: to pay it a second time, start a new withdrawal. ';

/**
 * Builds the detail from up to three sentences: the repeat notice, the reference and the arrival
 * time. With no repeat and a reference of A1 it reads "Reference: A1. Funds arrive in…". When the
 * sum is marked as unknown the amount is left blank, since the fallback of 0 would read as a real
 * payout.
 */
const SuccessBody = ({ withdrawal }: { withdrawal: Withdrawal }) => {
  const { currency } = useRouteParams<'AgentWithdrawBank'>();
  const navigation = useAppNavigation();
  const { order, payout } = withdrawal;
  // `||` rather than `??`, so an empty externalRef also gives way to referenceCode. If both are
  // empty, the reference sentence is dropped.
  const reference = order?.externalRef || order?.referenceCode;
  return (
    <SuccessStep
      title="Withdrawal submitted"
      amount={payout?.noted.isSumUnknown ? '' : payoutText(payout?.netPayout ?? 0, currency)}
      detail={`${payout?.noted.isRepeat ? PAID_ONCE : ''}${reference ? `Reference: ${reference}. ` : ''}Funds arrive in your bank account within 1-3 business days.`}
      againLabel="View activity"
      onAgain={() => navigation.popTo('AgentTabs', { screen: 'AgentHistoryTab' })}
    />
  );
};

/** The last steps of a withdrawal to a bank, to mobile money or to a card. */
export const AgentWithdrawBank = () => {
  const params = useRouteParams<'AgentWithdrawBank'>();
  const navigation = useAppNavigation();
  const withdrawal = useWithdrawBank(params);
  const { step, busy, blocked, usingNew, recipientId, canSubmit } = withdrawal;
  // Three conditions must hold together: nothing blocks the payout, the receiver is settled, and a
  // needed swap is approved. New details count as settled once their form has loaded; what was
  // typed isn't checked here. Saved ones need a recipientId. For example, a chosen recipient with
  // needsSwap true and swapApproved false is not ready, but with needsSwap false the approval
  // doesn't matter.
  const isReady =
    !blocked &&
    (usingNew ? !withdrawal.form.isLoading : recipientId !== undefined) &&
    (!withdrawal.needsSwap || withdrawal.swapApproved);
  // Shared by the footer button and the form's own submit, so both start the same action.
  const confirm = () => void withdrawal.confirm();

  // Each step needs a key here and in `bodies`, because both maps are indexed by `step`. All
  // footers are created on each render, but only the chosen one is mounted. In the quote footer
  // `blocked` takes precedence over `error`, and without an option the button leads back instead
  // of asking for a code.
  const footers = {
    quote:
      withdrawal.loading || withdrawal.quoteError ? null : (
        <>
          <ErrorText message={withdrawal.option ? (blocked ?? withdrawal.error) : undefined} />
          {withdrawal.option ? (
            <FooterButton
              title="Send verification code"
              loading={busy}
              disabled={!isReady}
              onPress={confirm}
            />
          ) : (
            <FooterButton title="Choose another way" onPress={() => navigation.goBack()} />
          )}
        </>
      ),
    otp: (
      <>
        <StillLooking isBusy={withdrawal.isMoving} />
        <FooterButton
          title="Confirm withdrawal"
          loading={busy}
          disabled={!canSubmit}
          onPress={() => void withdrawal.submit()}
        />
      </>
    ),
    success: (
      <FooterButton title="Done" onPress={() => navigation.popTo('AgentTabs', { screen: 'AgentHome' })} />
    ),
  };
  // The form gets its submit handler under the same isReady condition that enables the footer
  // button, so submitting from a field can't skip the swap approval or the choice of a receiver.
  const bodies = {
    quote: <QuoteStep withdrawal={withdrawal} onSubmit={isReady ? confirm : undefined} />,
    otp: <CodeStep withdrawal={withdrawal} />,
    success: <SuccessBody withdrawal={withdrawal} />,
  };

  // Back on the code step returns to the quote inside this screen; on the other steps it leaves
  // the screen.
  return (
    <TransferScreen
      hasCardOnTop
      title="Withdraw to bank"
      step={step}
      forward={withdrawal.forward}
      busy={busy}
      isMoving={withdrawal.isMoving}
      onBack={step === 'otp' ? withdrawal.backToQuote : () => navigation.goBack()}
      footer={footers[step]}
    >
      {bodies[step]}
    </TransferScreen>
  );
};

/**
 * The row is limited to the full width and its text may shrink, so a long country name wraps
 * beside the flag instead of running off the screen.
 */
const createStyles = themed(() => ({
  header: { alignItems: 'center', paddingVertical: hp(2) },
  place: { flexDirection: 'row', alignItems: 'center', marginTop: hp(0.5), maxWidth: '100%' },
  placeText: { flexShrink: 1, marginLeft: wp(2) },
}));
