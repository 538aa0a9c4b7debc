import { Text } from 'react-native';
import { useDashboardData } from '@/core/data/useDashboardData';
import { useAppNavigation } from '@/core/navigation/hooks';
import { FormField } from '@/ui/FormField';
import { formatCurrency } from '@/ui/format';
import { SecondaryInput } from '@/ui/SecondaryInput';
import { PercentageSlider } from '../components/send/PercentageSlider';
import { RecipientField } from '../components/send/RecipientInput';
import { SendPage } from '../components/send/SendPage';
import { useSendPaymentStyles } from '../components/send/sendStyles';
import { SummaryRows } from '../components/send/SummaryRows';
import { usePreviewTransferUSD, useResendConfirmation } from '../data/cryptoHooks';
import { useRecipientSearch } from '../hooks/useRecipientSearch';
import { useSendActions } from '../hooks/useSendActions';
import { useSendPaymentFlow } from '../hooks/useSendFlow';
import { useSendUSDForm } from '../hooks/useSendForms';
import { usdTransferStrategy } from '../rules/transferStrategies';

const FIELD_ERRORS: Record<string, string> = {
  INVALID_AMOUNT: 'Please enter a valid amount',
  INSUFFICIENT_BALANCE: 'Amount exceeds available balance (including 1.99% fee)',
};

const dollars = (amount: number) => `$${formatCurrency(amount)}`;

/** Dollars to another user, who is found by e-mail address or username. */
export const SendPayment = () => {
  const styles = useSendPaymentStyles();
  const { dashboard } = useDashboardData({ navigation: useAppNavigation() });
  const form = useSendUSDForm(dashboard);
  const recipient = useRecipientSearch({ countBlanks: true });
  const previewMutation = usePreviewTransferUSD();
  const resendMutation = useResendConfirmation();
  const flow = useSendPaymentFlow({
    dashboard,
    form: { ...form, memo: form.note },
    meta: { destinationId: recipient.chosen },
    strategy: usdTransferStrategy,
    previewMutation,
    resendMutation,
  });
  const actions = useSendActions({
    flow,
    previewMutation,
    resendMutation,
    onReset: () => {
      form.reset();
      recipient.clear();
    },
  });

  const isLocked = flow.preview || flow.isPreviewing;
  const currency = dashboard?.alternate_currency || 'EUR';
  const hasOwnCurrency = currency !== 'USD';
  const most = form.maxAmount.toLocaleString();
  const mostInCurrency = (form.maxAmount * form.exchangeRate).toLocaleString();

  return (
    <SendPage
      title="Send Payments"
      lead="Send money instantly to other QuimbelSarnix users"
      amount={form.amount}
      isPreviewed={flow.preview}
      actions={actions}
    >
      <FormField
        label="Amount (USD)"
        placeholder="0.00"
        keyboardType="decimal-pad"
        editable={!isLocked}
        value={form.amount}
        error={FIELD_ERRORS[form.error]}
        focusFor={actions.focusFor('amount')}
        rightIcon={<Text style={styles.currency}>USD</Text>}
        onChangeText={form.handleAmountChange}
      />
      {hasOwnCurrency ? (
        <FormField
          label={`Amount (${currency})`}
          placeholder="0.00"
          keyboardType="decimal-pad"
          editable={!isLocked}
          value={form.alternateAmount}
          rightIcon={<Text style={styles.currency}>{currency}</Text>}
          onChangeText={form.handleAlternateChange}
        />
      ) : null}
      <Text style={styles.most}>
        {`Maximum amount: $${most}${hasOwnCurrency ? ` / ${currency} ${mostInCurrency}` : ''}`}
      </Text>
      <PercentageSlider value={form.sliderValue} disabled={isLocked} onChange={form.handleSliderChange} />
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
