/*
 * Shows the form for an invoice's order id, amount, two statuses, buyer email and description. The
 * component holds no values itself: `useInvoiceEdit` starts from the given ones, and supplies the
 * current form, the setter, the marks for each field and the save. Every field reads from that
 * form and writes back only its own key.
 */
import { Text } from 'react-native';
import { Form } from '@/ui/Form';
import { EmailField, FormField } from '@/ui/FormField';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { PrimaryDropdown } from '@/ui/PrimaryDropdown';
import { SheetScrollView } from '@/ui/Sheet';
import { StillLooking } from '@/ui/StillLooking';
import { useInvoiceEdit } from '../../hooks/useInvoiceEdit';
import type { InvoiceEditForm } from '../../rules/invoices/editInvoice';
import { ADDITIONAL_STATUS_CHOICES, STATUS_CHOICES } from '../../rules/invoices/invoiceStatus';
import { useInvoiceListStyles } from './useInvoiceListStyles';

/**
 * Used twice, as the dropdown's placeholder and as the label of its empty choice, so both read the
 * same.
 */
const NO_STATUS = 'Select Status...';
const NO_ADDITIONAL_STATUS = 'Select Additional Status...';

/**
 * The leading entry with an empty value lets a status be taken back to none.
 */
const statuses = [{ label: NO_STATUS, value: '' }, ...STATUS_CHOICES];
const additionalStatuses = [{ label: NO_ADDITIONAL_STATUS, value: '' }, ...ADDITIONAL_STATUS_CHOICES];

/**
 * Finds the text to show for a stored value. An empty value comes back as it is, without the label
 * of the empty choice, and a value that is not among the choices is shown raw, so an unfamiliar
 * status stays visible.
 */
const labelIn = (choices: typeof statuses, value: string) =>
  value && (choices.find((choice) => choice.value === value)?.label ?? value);

interface EditInvoiceProps {
  /** The values of the invoice before any change. */
  start: InvoiceEditForm;
  /**
   * Handed to the hook and not called here.
   */
  onSaved: () => void;
}

/** The form that changes an invoice. */
export const EditInvoice = ({ start, onSaved }: EditInvoiceProps) => {
  const styles = useInvoiceListStyles();
  // `set` gets a partial form such as `{ amount: '5' }`. The result of `mark` is spread before the
  // change handler, so it cannot replace that handler.
  const { form, set, mark, isSaving, save } = useInvoiceEdit(start, onSaved);
  // While a save runs, the form has no submit handler and its fields and dropdowns are locked, so
  // the values on screen stay those being saved. The button and the submit of the form lead to the
  // same `save`.
  return (
    <SheetScrollView contentContainerStyle={styles.sheet}>
      <Text role="heading" style={styles.sheetTitle}>
        Edit Invoice
      </Text>
      <Form onSubmit={isSaving ? undefined : save}>
        <FormField
          label="Order ID"
          placeholder="Enter Order ID"
          editable={!isSaving}
          value={form.order_id}
          {...mark('order_id')}
          onChangeText={(order_id) => set({ order_id })}
        />
        <FormField
          label="Amount(USD)"
          placeholder="Enter Amount"
          isAmount
          editable={!isSaving}
          value={form.amount}
          {...mark('amount')}
          onChangeText={(amount) => set({ amount })}
        />
        <PrimaryDropdown
          label="Status"
          placeholder={NO_STATUS}
          searchable={false}
          disabled={isSaving}
          value={form.status}
          text={labelIn(statuses, form.status)}
          options={statuses}
          {...mark('status')}
          onSelect={({ value }) => set({ status: value })}
        />
        <PrimaryDropdown
          label="Additional Status"
          placeholder={NO_ADDITIONAL_STATUS}
          searchable={false}
          disabled={isSaving}
          value={form.additional_status}
          text={labelIn(additionalStatuses, form.additional_status)}
          options={additionalStatuses}
          {...mark('additional_status')}
          onSelect={({ value }) => set({ additional_status: value })}
        />
        <EmailField
          label="Buyer Email"
          placeholder="Enter Buyer Email"
          autoComplete="off"
          editable={!isSaving}
          value={form.buyer_email}
          {...mark('buyer_email')}
          onChangeText={(buyer_email) => set({ buyer_email })}
        />
        <FormField
          label="Item Description"
          placeholder="Enter Item Description"
          multiline
          numberOfLines={4}
          editable={!isSaving}
          value={form.item_description}
          {...mark('item_description')}
          onChangeText={(item_description) => set({ item_description })}
        />
        <PrimaryButton title="Save Changes" loading={isSaving} buttonStyle={styles.save} onPress={save} />
        <StillLooking isBusy={isSaving} />
      </Form>
    </SheetScrollView>
  );
};
