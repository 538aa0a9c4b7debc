/*
 * Draws the form that bills a customer: amount and currency, what it is for, and optionally a
 * buyer's email and an order ID. Values, marks, busy flag and error all come from the invoice
 * object passed in, and nothing is kept here. The note, the email and the order ID pass through a
 * cleaning function on their way to change, so the form holds the cleaned text, not the typed one.
 * Submitting the form and pressing the button lead to the same create.
 */
import { Text, View } from 'react-native';
import { LabeledInput } from '@/agent/core/components/LabeledInput';
import { useTexts } from '@/agent/core/components/texts';
import { ErrorText } from '@/agent/core/components/transfer/ErrorText';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { Form } from '@/ui/Form';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { SecondaryButton } from '@/ui/SecondaryButton';
import type { NewInvoiceForm } from '../../hooks/useInvoiceForm';
import { cleanEmail, cleanNote } from '../../rules/invoices';
import { currencyDecimals } from '../../rules/storeMoney';
import { sanitizeOrderId } from '../../rules/storeRules';
import { AmountCurrency } from '../AmountCurrency';
import { useStoreStyles } from '../useStoreStyles';

/** What a customer is billed for. */
export const InvoiceForm = ({ invoice }: { invoice: NewInvoiceForm }) => {
  const styles = useStyles(createStyles);
  const shared = useStoreStyles();
  const texts = useTexts();
  // isCreating locks the boxes, the currency choice and Cancel, so the values on screen stay put
  // while the invoice is being made. The currency also sets how many decimals the amount box is
  // given, so picking another one can change that limit. mark is spread before onChangeText, so
  // the handlers written here win over any that it returns. The order ID is the one box without a
  // mark; its text goes through sanitizeOrderId at each change.
  const { form, change, mark, currencies, currency, isCreating } = invoice;
  // The promise is dropped because neither onSubmit nor onPress waits for it; how it went is read
  // from isCreating and error.
  const create = () => void invoice.create();
  return (
    <View style={[shared.card, styles.form]}>
      <Text role="heading" style={texts.title}>
        New invoice
      </Text>
      <Form onSubmit={create}>
        <View>
          <LabeledInput
            label="Amount"
            placeholder="50.00"
            decimals={currencyDecimals(currency)}
            editable={!isCreating}
            value={form.amount}
            {...mark('amount')}
            onChangeText={(amount) => change('amount', amount)}
          />
          <AmountCurrency
            verb="Billed in"
            currencies={currencies}
            value={currency}
            disabled={isCreating}
            onChange={invoice.pickCurrency}
          />
        </View>
        <LabeledInput
          label="What you're billing for"
          placeholder="500 diamonds top-up"
          editable={!isCreating}
          value={form.note}
          {...mark('note')}
          onChangeText={(text) => change('note', cleanNote(text))}
        />
        <LabeledInput
          label="Buyer email"
          optional
          placeholder="customer@example.com"
          keyboardType="email-address"
          autoCapitalize="none"
          autoCorrect={false}
          autoComplete="email"
          editable={!isCreating}
          value={form.buyerEmail}
          help="We'll email the invoice and a pay link to this address."
          {...mark('buyerEmail')}
          onChangeText={(text) => change('buyerEmail', cleanEmail(text))}
        />
        <LabeledInput
          label="Order ID"
          optional
          placeholder="ORDER-1042"
          autoCapitalize="characters"
          autoCorrect={false}
          editable={!isCreating}
          value={form.orderId}
          help="Letters, numbers and - _ # / only. Spaces become dashes."
          onChangeText={(text) => change('orderId', sanitizeOrderId(text))}
        />
      </Form>
      <ErrorText message={invoice.error} />
      <View style={styles.buttons}>
        <SecondaryButton
          title="Cancel"
          disabled={isCreating}
          buttonStyle={styles.button}
          onPress={invoice.close}
        />
        <PrimaryButton
          title="Create invoice"
          loading={isCreating}
          buttonStyle={[styles.button, styles.main]}
          onPress={create}
        />
      </View>
    </View>
  );
};

/**
 * main stands after button in the style list, so its flex of 1.5 replaces the 1. Cancel and Create
 * invoice then share the width 1 to 1.5: of 300 points left after the gap, about 120 and 180.
 */
const createStyles = themed(() => ({
  // The currencies scroll to the edges of the card.
  form: { gap: hp(1.6), overflow: 'hidden' },
  buttons: { flexDirection: 'row', gap: wp(2.5) },
  button: { flex: 1, marginVertical: 0, paddingHorizontal: wp(2) },
  main: { flex: 1.5 },
}));
