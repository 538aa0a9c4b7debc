/*
 * Draws the withdrawal of a token to a Hedera account in three steps: details, code and success.
 * useWalletWithdrawal holds the fields, the fees and the progress, while the screen derives from
 * them when a button may be pressed and which message is shown. Requesting a code takes the
 * account and amount from the details step, and confirming follows on the code step. From then on
 * the recipient and the sum are read from `coded`, not from the input fields.
 */
import { Text, View } from 'react-native';
import { useTexts } from '@/agent/core/components/texts';
import { ErrorText } from '@/agent/core/components/transfer/ErrorText';
import { FooterButton } from '@/agent/core/components/transfer/FooterButton';
import { FieldRow, Group, SectionLabel } from '@/agent/core/components/transfer/Group';
import { OtpStep } from '@/agent/core/components/transfer/OtpStep';
import { PreviewAmount } from '@/agent/core/components/transfer/PreviewAmount';
import { SuccessStep } from '@/agent/core/components/transfer/SuccessStep';
import { Summary, type SummaryRow } from '@/agent/core/components/transfer/Summary';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import { fmtAmount } from '@/agent/core/rules/money';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { hp } from '@/core/theme/size';
import { ErrorState } from '@/ui/ErrorState';
import { Form } from '@/ui/Form';
import { StillLooking } from '@/ui/StillLooking';
import { useWalletWithdrawal } from '../hooks/useWalletWithdrawal';
import { EATEN_UP } from '../rules/withdrawAmount';

const NOTE = {
  marginTop: hp(0.6),
  marginBottom: hp(1.4),
};

interface DetailsProps {
  withdrawal: ReturnType<typeof useWalletWithdrawal>;
  symbol: string;
  /**
   * Left undefined while a code can't be requested or a request is running.
   */
  onSubmit?: () => void;
}

/**
 * Shows the amount, the recipient's fields and the cost. Until the fees are known, the fee and the
 * received sum are drawn as "…", so a provisional number is never taken for the final one. If the
 * fees fail to load, an error with a retry replaces the whole summary, but the fields above keep
 * what was typed.
 */
const Details = ({ withdrawal, symbol, onSubmit }: DetailsProps) => {
  const texts = useTexts();
  const { cost } = withdrawal;
  const inToken = (value: number) => `${fmtAmount(value)} ${symbol}`;
  return (
    <Form onSubmit={onSubmit}>
      <PreviewAmount caption="You're withdrawing" amount={fmtAmount(cost.amount)} symbol={symbol} />
      <SectionLabel>To</SectionLabel>
      <Group>
        <FieldRow
          icon="wallet-outline"
          kind="account"
          placeholder="Hedera account, e.g. 0.0.19384"
          value={withdrawal.account}
          onChangeText={withdrawal.setAccount}
        />
        <FieldRow
          icon="create-outline"
          kind="text"
          placeholder="Memo (optional, some exchanges need it)"
          maxLength={100}
          autoCapitalize="none"
          autoCorrect={false}
          value={withdrawal.memo}
          onChangeText={withdrawal.setMemo}
        />
      </Group>
      <Text
        style={[texts.note, NOTE]}
      >{`Sent on the Hedera network. The account must accept ${symbol}.`}</Text>
      {withdrawal.feesFailed ? (
        <ErrorState
          isPart
          isNeeded
          title="Couldn't work out the fee"
          message="Check your connection and try again."
          onRetry={() => void withdrawal.refetchFees()}
        />
      ) : (
        <Summary
          rows={[
            ['Network', 'Hedera'],
            ['Amount', inToken(cost.amount)],
            ['Platform fee', withdrawal.feesKnown ? inToken(cost.fee) : '…'],
            ["You'll receive", withdrawal.feesKnown ? inToken(cost.receive) : '…', true],
          ]}
        />
      )}
    </Form>
  );
};

/** Sends a token from the wallet to an account outside. */
export const AgentWithdrawWallet = () => {
  const navigation = useAppNavigation();
  const token = useRouteParams<'AgentWithdrawWallet'>();
  const withdrawal = useWalletWithdrawal(token);
  const { step, cost, coded, isBusy, message, canConfirm } = withdrawal;
  // A code can be requested only with known fees, an account that isn't just spaces, and something
  // left to receive. The form of the account isn't checked here. An amount of 5 with 4 to receive
  // passes; the same amount with 0 to receive doesn't.
  const canRequest =
    withdrawal.feesKnown && withdrawal.account.trim() !== '' && cost.amount > 0 && cost.receive > 0;
  // Tells a fee that swallows the sum from an amount that is simply missing: 5 with 0 to receive
  // is eaten up, while an amount of 0 only keeps the button disabled without a message. It waits
  // for the fees, as the received sum means nothing before that.
  const isEatenUp = withdrawal.feesKnown && cost.amount > 0 && cost.receive <= 0;
  // Serves the first request as well as the resend on the code step.
  const requestCode = () => void withdrawal.requestCode();
  const confirm = () => void withdrawal.confirm();

  // A message from the hook goes before the hint about the fee, so only one of them is visible at
  // a time.
  const footers = {
    details: (
      <>
        <ErrorText message={message ?? (isEatenUp ? EATEN_UP : undefined)} />
        <FooterButton
          title="Send verification code"
          loading={isBusy}
          disabled={!canRequest}
          onPress={requestCode}
        />
      </>
    ),
    otp: (
      <>
        <StillLooking isBusy={withdrawal.isMoving} />
        <FooterButton title="Confirm withdrawal" loading={isBusy} disabled={!canConfirm} onPress={confirm} />
      </>
    ),
    success: (
      <FooterButton title="Done" onPress={() => navigation.popTo('AgentTabs', { screen: 'AgentHome' })} />
    ),
  };

  // The form's submit also checks isBusy, because it doesn't pass through the footer button and
  // could otherwise start a second request. On the code step the memo row appears only if
  // something remains after trimming; the cast keeps that row a SummaryRow, since the spread array
  // would otherwise widen to plain string arrays. Once `coded` is set, the success step shows the
  // same recipient and sum as the code step did.
  const bodies = {
    details: (
      <Details
        withdrawal={withdrawal}
        symbol={token.symbol}
        onSubmit={canRequest && !isBusy ? requestCode : undefined}
      />
    ),
    otp: (
      <>
        {coded ? (
          <Summary
            rows={[
              ['To', coded.payload.recipientAccountId],
              ...(withdrawal.memo.trim() ? [['Memo', withdrawal.memo.trim()] as SummaryRow] : []),
              ["You'll receive", `${fmtAmount(coded.receive)} ${token.symbol}`],
            ]}
          />
        ) : null}
        <View style={{ height: hp(2) }} />
        <OtpStep
          {...withdrawal.codeStep}
          busy={isBusy}
          error={message}
          onResend={requestCode}
          onSubmit={canConfirm ? confirm : undefined}
        />
      </>
    ),
    success: (
      <SuccessStep
        title="Withdrawal sent"
        pending={withdrawal.pending}
        amount={`${fmtAmount(coded?.receive ?? 0)} ${token.symbol}`}
        detail={`to ${coded?.payload.recipientAccountId}. It usually lands in 5-15 minutes.`}
        againLabel="View activity"
        onAgain={() => navigation.popTo('AgentTabs', { screen: 'AgentHistoryTab' })}
      />
    ),
  };

  // `forward` is false on the details step alone. Back on the code step goes to the details within
  // this screen; elsewhere it leaves the screen.
  return (
    <TransferScreen
      hasCardOnTop
      title="Withdraw to wallet"
      step={step}
      forward={step !== 'details'}
      busy={isBusy}
      isMoving={withdrawal.isMoving}
      onBack={step === 'otp' ? withdrawal.backToDetails : () => navigation.goBack()}
      footer={footers[step]}
    >
      {bodies[step]}
    </TransferScreen>
  );
};
