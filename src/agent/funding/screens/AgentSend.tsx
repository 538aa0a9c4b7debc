/*
 * Sends a token to another user in three stages: a form, a review and a result. `useSendTransfer`
 * holds all of the state, and `TransferSteps` gets that object as its flow along with one element
 * for each stage. The form edits live values such as the amount and the recipient; the review and
 * the result read `send.transfer` instead, with its preview and the facts that go with it, and
 * draw nothing while there is none.
 */
import { useState } from 'react';
import { Spinner } from '@/agent/core/components/Spinner';
import { TokenIcon } from '@/agent/core/components/TokenIcon';
import { AmountEntry } from '@/agent/core/components/transfer/AmountEntry';
import { FieldRow, Group, SectionLabel } from '@/agent/core/components/transfer/Group';
import { PickerSheet } from '@/agent/core/components/transfer/PickerSheet';
import { PreviewAmount } from '@/agent/core/components/transfer/PreviewAmount';
import { SuccessStep } from '@/agent/core/components/transfer/SuccessStep';
import { Summary, type SummaryRow } from '@/agent/core/components/transfer/Summary';
import { useSendTransfer } from '@/agent/core/hooks/useSendTransfer';
import { formatSpendable } from '@/agent/core/rules/formats';
import { transferAmount } from '@/agent/core/rules/money';
import { spendableBalance } from '@/agent/core/rules/transfer';
import { useAppNavigation } from '@/core/navigation/hooks';
import { hp } from '@/core/theme/size';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { TransferSteps } from '../components/TransferSteps';

type Send = ReturnType<typeof useSendTransfer>;

/**
 * `popTo` goes back to the tabs already in the stack instead of opening them a second time on top.
 */
const NothingToSend = () => {
  const navigation = useAppNavigation();
  return (
    <EmptyState
      icon="paper-plane-outline"
      title="Nothing to send yet"
      subtitle="Add money to your wallet, then send it to anyone on QuimbelSarnix by email or username."
    >
      <PrimaryButton
        title="Fund your wallet"
        onPress={() => navigation.popTo('AgentTabs', { screen: 'AgentFundTab' })}
      />
    </EmptyState>
  );
};

/**
 * The order of the checks matters. A token at hand wins over all of them, so a reload that runs or
 * fails doesn't replace the form and what was typed into it. Without one, loading comes before the
 * error, and only when neither holds is the wallet taken to be empty.
 */
const SendForm = ({ send }: { send: Send }) => {
  const [isPicking, setPicking] = useState(false);
  const { token, tokens, amount } = send;
  if (!token && send.isLoading) return <Spinner />;
  if (!token && send.assetsError) {
    return (
      <ErrorState
        title="Couldn't load your balances"
        message="Check your connection and try again."
        onRetry={() => void send.refetch()}
      />
    );
  }
  if (!token) return <NothingToSend />;
  const { symbol } = token;
  // The token can be picked only when there is more than one, and the sheet is opened through
  // `send.edit` rather than directly. The available figure falls back to `balance` only if
  // `availableBalance` is null or undefined: with 0 available out of 5 it reads 0, not 5. Fee and
  // total appear once the amount is above zero.
  return (
    <>
      <AmountEntry
        value={send.amountText}
        onChange={send.setAmountText}
        decimals={6}
        symbol={symbol}
        onPickToken={tokens.length > 1 ? () => send.edit(() => setPicking(true)) : undefined}
        available={`${formatSpendable(token.availableBalance ?? token.balance)} ${symbol} available`}
        onMax={send.takeMax}
        invalid={send.isTooMuch}
      />
      <SectionLabel>To</SectionLabel>
      <Group>
        <FieldRow
          icon="person-outline"
          kind="username"
          placeholder="Email or username"
          value={send.recipient}
          onChangeText={send.setRecipient}
        />
        <FieldRow
          icon="create-outline"
          kind="text"
          placeholder="Add a note (optional)"
          maxLength={80}
          value={send.memo}
          onChangeText={send.setMemo}
        />
      </Group>
      {amount > 0 ? (
        <Summary
          rows={[
            ['Fee', `${transferAmount(send.fee)} ${symbol}`],
            ['Total', `${transferAmount(send.total)} ${symbol}`, true],
          ]}
        />
      ) : null}
      <PickerSheet
        visible={isPicking}
        title="Choose token"
        searchPlaceholder="Search currencies"
        selectedKey={token.tokenId}
        options={tokens.map((each) => ({
          key: each.tokenId,
          title: each.symbol,
          subtitle: each.name,
          badge: formatSpendable(spendableBalance(each)),
          leading: <TokenIcon symbol={each.symbol} size={hp(4)} />,
        }))}
        onSelect={send.setTokenId}
        onClose={() => setPicking(false)}
      />
    </>
  );
};

/**
 * Amounts come from the preview, not from the form, so the user confirms the figures that were
 * returned for this transfer.
 */
const SendReview = ({ send }: { send: Send }) => {
  if (!send.transfer) return null;
  const { preview, facts } = send.transfer;
  const { recipient, transfer } = preview;
  // A value missing from the preview is shown as zero in the token of the transfer.
  const inToken = (value: string | number | undefined) => `${transferAmount(value ?? 0)} ${facts.symbol}`;
  // `||` passes over empty names as well as missing ones: full name, then username, then what the
  // user typed. The rows for the email and the note are spread in from an empty list when there is
  // nothing to show, so no blank row is left behind.
  const rows: SummaryRow[] = [
    ['To', recipient?.fullName || recipient?.username || facts.recipient],
    ...(recipient?.email ? [['Email', recipient.email] as SummaryRow] : []),
    ...(facts.note ? [['Note', facts.note] as SummaryRow] : []),
    ['Recipient gets', inToken(transfer?.amount)],
    ['Fee', inToken(transfer?.platformFee)],
    ['Total deducted', inToken(transfer?.totalDeduction), true],
  ];
  return (
    <>
      <PreviewAmount
        caption="You're sending"
        amount={transferAmount(transfer?.amount ?? 0)}
        symbol={facts.symbol}
      />
      <Summary rows={rows} />
    </>
  );
};

/**
 * Falls back to the typed amount and recipient when the preview lacks them, so the result still
 * names a sum and a person. "Send another" resets the flow.
 */
const SendResult = ({ send }: { send: Send }) => {
  if (!send.transfer) return null;
  const { preview, facts } = send.transfer;
  return (
    <SuccessStep
      title="Sent"
      pending={send.pending}
      amount={`${transferAmount(preview.transfer?.amount ?? facts.amount)} ${facts.symbol}`}
      detail={`to ${preview.recipient?.fullName || facts.recipient}`}
      againLabel="Send another"
      onAgain={send.reset}
    />
  );
};

/** Sends a token to another user of QuimbelSarnix. */
export const AgentSend = () => {
  const send = useSendTransfer();
  // `isFormReady` has three outcomes: undefined without a token, when there is no form to fill in,
  // false while the amount or the recipient is missing, and true after that. A recipient of spaces
  // alone counts as missing.
  const { amount, recipient, token } = send;
  return (
    <TransferSteps
      title="Send to user"
      flow={send}
      isFormReady={token && amount > 0 && recipient.trim() !== ''}
      form={<SendForm send={send} />}
      confirm={<SendReview send={send} />}
      success={<SendResult send={send} />}
    />
  );
};
