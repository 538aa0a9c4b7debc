/*
 * Draws the form for refunding a payment, with its state held by the `useRefund` object that the
 * parent passes in. Each field writes back through that object's setters, and the limit, the
 * error, the quote and the right to send are read from it again. Submitting does not refund yet:
 * it asks for the code that confirms the refund.
 */
import { Text, View } from 'react-native';
import { LabeledInput } from '@/agent/core/components/LabeledInput';
import { useTexts } from '@/agent/core/components/texts';
import { AmountEntry } from '@/agent/core/components/transfer/AmountEntry';
import { Summary, type SummaryRow } from '@/agent/core/components/transfer/Summary';
import { plainNumber } from '@/agent/core/rules/numbers';
import { hp } from '@/core/theme/size';
import { Form } from '@/ui/Form';
import type { StorePayment } from '../data/records';
import type { useRefund } from '../hooks/useRefund';
import { currencyOf, hasRefunded } from '../rules/payments';
import { positive } from '../rules/refunds';
import { currencyDecimals, moneyOrDash } from '../rules/storeMoney';

interface RefundFormProps {
  refund: ReturnType<typeof useRefund>;
  payment?: StorePayment;
  /** The name of the person who gets the money. */
  payer: string;
}

/** The amount that the payer gets, if it is in another currency than the payment. */
const exchangeLine = ({ quote, quoting }: RefundFormProps['refund']) => {
  // This check comes before the quote is looked at, so a quote from an earlier amount is not shown
  // while a new one is being worked out.
  if (quoting) return 'Working out the exchange…';
  if (!quote?.theyReceive || quote.sameCurrency) return undefined;
  const { amount, currency } = quote.theyReceive;
  // The fee is named only when it is above zero; otherwise the line ends after the amount.
  const fee = positive(quote.feeUsd) ? ` after a ${moneyOrDash(quote.feeUsd, 'USDq')} fee` : '';
  return `They get ${moneyOrDash(amount, currency)}${fee}`;
};

/** The form with the amount of a refund and its reason. */
export const RefundForm = ({ refund, payment, payer }: RefundFormProps) => {
  const texts = useTexts();
  const { summary, maxAmount, currency, canSend } = refund;
  const exchange = exchangeLine(refund);
  // The payment may still be missing. `currencyOf` is then skipped, and the row gets whatever
  // `moneyOrDash` makes of two undefined values.
  const paid = moneyOrDash(payment?.amount, payment && currencyOf(payment));
  const rows: SummaryRow[] = [['They paid', paid]];
  // The rows keep their order: what was paid, what has gone back, then the payer. The middle one
  // appears only after an earlier refund and is in the settled currency, which may differ from
  // that of the row above.
  if (summary && hasRefunded(summary)) {
    rows.push(['Already refunded', moneyOrDash(summary.refundedPay, summary.settledCurrency)]);
  }
  rows.push(['Back to', payer]);
  // Without `canSend` the form gets no submit handler at all, so submitting cannot ask for a code.
  // The limit is shown as the ready-made `maxText`, but the button for the maximum fills in
  // `maxAmount` through `plainNumber`, because the field needs a bare number. While that limit is
  // unknown, no "Up to" text is passed.
  return (
    <Form onSubmit={canSend ? () => void refund.sendCode() : undefined}>
      <Text style={[texts.lead, { marginBottom: hp(0.6) }]}>This returns the payment to the customer.</Text>
      <Summary rows={rows} />
      <AmountEntry
        value={refund.amount}
        onChange={refund.setAmount}
        symbol={currency}
        decimals={currencyDecimals(currency)}
        invalid={refund.amountError !== undefined}
        available={maxAmount === undefined ? undefined : `Up to ${refund.maxText}`}
        onMax={() => refund.setAmount(plainNumber(maxAmount))}
      />
      {exchange ? <Text style={[texts.lead, { textAlign: 'center' }]}>{exchange}</Text> : null}
      <View style={{ gap: hp(2), marginTop: hp(1.4) }}>
        <LabeledInput
          label="Reason"
          placeholder="Item out of stock"
          help="Your own note, or a message to the customer. We email it to them."
          value={refund.reason}
          onChangeText={refund.setReason}
        />
        <LabeledInput
          label="Reference"
          placeholder="INV-1042"
          autoCapitalize="characters"
          autoCorrect={false}
          help="Prefilled with the payment id. Use your own order or invoice number if you have one."
          value={refund.reference}
          onChangeText={refund.setReference}
        />
        <Text style={texts.note}>{"We'll email a 6-digit code to the store owner to confirm."}</Text>
      </View>
    </Form>
  );
};
