/*
 * Lays out a send of dollars: amount, slider, recipient, note and costs, inside the same
 * `SendPage` frame that crypto sends use. All state comes from `send`; the caller supplies the
 * wording, the error messages and its own part of the readiness check. When the user's currency is
 * not USD, a second amount field appears, and each of the two has its own handler in `form`. After
 * the preview, the fee and the total are taken from `flow`.
 */
import { Text } from 'react-native';
import { formatCurrency } from '@/ui/format';
import { FormField } from '@/ui/FormField';
import { SecondaryInput } from '@/ui/SecondaryInput';
import type { USDSend } from '../../hooks/useUSDSend';
import { PercentageSlider } from './PercentageSlider';
import { RecipientField } from './RecipientInput';
import { SendPage } from './SendPage';
import { useSendPaymentStyles } from './sendStyles';
import { SummaryRows } from './SummaryRows';

/**
 * For numbers only. The typed amount is a string and gets its dollar sign in the summary rows
 * below.
 */
const dollars = (amount: number) => `$${formatCurrency(amount)}`;

interface USDSendPageProps {
  send: USDSend;
  lead: string;
  /** Whether enough was entered to ask for a price. */
  isReady: boolean;
  /** The messages under the amount, by `TransferErrorCode`. */
  fieldErrors: Record<string, string>;
  /** The words before the most that can be sent. */
  mostLabel: string;
  /**
   * Disables the slider alone; the amount can still be typed.
   */
  hasNothing?: boolean;
}

/** The form of a send of dollars, which can be typed in the user's own currency too. */
export const USDSendPage = ({
  send,
  lead,
  isReady,
  fieldErrors,
  mostLabel,
  hasNothing = false,
}: USDSendPageProps) => {
  const styles = useSendPaymentStyles();
  const { readings, form, recipient, flow, actions, isLocked, currency } = send;
  // For a user whose own currency is USD, the second field and the converted maximum would only
  // repeat the first.
  const hasOwnCurrency = currency !== 'USD';
  // With a maximum of 1234.5, a rate of 2 and the currency EUR, the line under the amount ends in
  // "$1,234.5 / EUR 2,469". The dash stands for a balance that is not known yet.
  const most = form.isBalanceKnown ? `$${form.maxAmount.toLocaleString('en-US')}` : '—';
  const mostInCurrency = (form.maxAmount * form.exchangeRate).toLocaleString('en-US');

  // The caller's `isReady` is not enough for a preview, as the balance must be known too.
  // `form.error` is a code that `fieldErrors` turns into words, so a code without an entry shows
  // no message. The percentage in the fee's label is fixed text, while the sum beside it comes
  // from `flow.fee`.
  return (
    <SendPage
      title="Send Payments"
      readings={readings}
      lead={lead}
      isReady={isReady && form.isBalanceKnown}
      isPreviewed={flow.preview}
      actions={actions}
    >
      <FormField
        label="Amount (USD)"
        placeholder="0.00"
        isAmount
        editable={!isLocked}
        value={form.amount}
        error={flow.preview ? undefined : fieldErrors[form.error]}
        focusFor={actions.focusFor('amount')}
        rightIcon={<Text style={styles.currency}>USD</Text>}
        onChangeText={form.handleAmountChange}
      />
      {hasOwnCurrency ? (
        <FormField
          label={`Amount (${currency})`}
          placeholder="0.00"
          isAmount
          editable={!isLocked}
          value={form.alternateAmount}
          rightIcon={<Text style={styles.currency}>{currency}</Text>}
          onChangeText={form.handleAlternateChange}
        />
      ) : null}
      <Text style={styles.most}>
        {`${mostLabel}: ${most}${hasOwnCurrency ? ` / ${currency} ${mostInCurrency}` : ''}`}
      </Text>
      <PercentageSlider
        value={form.sliderValue}
        disabled={isLocked || hasNothing || !form.isBalanceKnown}
        onChange={form.handleSliderChange}
      />
      <RecipientField recipient={recipient} disabled={isLocked} focusFor={actions.focusFor('destination')} />
      <SecondaryInput
        label="Description (Optional)"
        placeholder="Add a message for your recipient"
        numberOfLines={4}
        editable={!isLocked}
        value={form.note}
        onChangeText={form.setNote}
      />
      <SummaryRows
        rows={[
          ['Amount', `$${form.amount || '0.00'}`],
          ['Fee (1.99%)', dollars(flow.fee)],
          ['Total', dollars(flow.netAmount)],
        ]}
      />
    </SendPage>
  );
};
