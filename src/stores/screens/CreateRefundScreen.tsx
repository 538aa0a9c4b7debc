/*
 * Takes an amount and a reason and pays back the invoice handed over in the route. The entries are
 * checked against that invoice first, and only accepted ones reach refund from useInvoiceRefund.
 * This screen shows no outcome of its own: it follows isRefunding, which locks the fields, marks
 * the button as loading and holds the guard for as long as the refund runs.
 */
import { Text, View } from 'react-native';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { Container } from '@/ui/Container';
import { FlowGuard } from '@/ui/FlowStep';
import { Form } from '@/ui/Form';
import { FormField } from '@/ui/FormField';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { useCheckedForm } from '@/ui/useCheckedForm';
import { DetailRows } from '../components/invoices/DetailRows';
import { useCreateRefundStyles } from '../components/invoices/useCreateRefundStyles';
import { useInvoiceRefund } from '../hooks/useInvoiceRefund';
import { moneyText } from '../rules/invoices/moneyText';
import { refundMistakes, type RefundForm } from '../rules/invoices/refund';

/**
 * Kept outside the component, so the form gets the same starting object on each render.
 */
const EMPTY: RefundForm = { amount: '', description: '' };

/** Pays back an invoice, whole or in part. */
export const CreateRefundScreen = () => {
  const navigation = useAppNavigation();
  const { invoice, storeId } = useRouteParams<'CreateRefund'>();
  const styles = useCreateRefundStyles();
  const { form, accept, field } = useCheckedForm(EMPTY);
  // Bound to one store and one invoice, so the call below needs to hand over only the entries.
  const { refund, isRefunding } = useInvoiceRefund(storeId, invoice);
  const runOnce = useOneAtATime();

  // The check stands outside runOnce, so refused entries start no run and can be corrected and
  // sent at once. Passing the invoice lets the check weigh the amount against it. runOnce covers
  // the moment before isRefunding has reached a render, when a second tap would still find the
  // button active.
  const handleSubmit = () => {
    if (accept(refundMistakes(form, invoice))) void runOnce(() => refund(form));
  };

  // isBusy and isMoving go together here, without the late state that the invoice form has. The
  // form's own submit is taken away while refunding, because fields that can't be edited don't by
  // themselves stop a submit.
  return (
    <FlowGuard step="refund" isBusy={isRefunding} isMoving={isRefunding}>
      <Container title="Process Refund" navigation={navigation}>
        <View style={styles.content}>
          <View style={styles.card}>
            <Text role="heading" aria-level={2} style={styles.title}>
              Invoice Information
            </Text>
            <DetailRows
              rows={[
                ['Order ID', invoice.order_id],
                ['Original Amount', moneyText(invoice)],
              ]}
            />
          </View>
          <View style={styles.card}>
            <Text role="heading" aria-level={2} style={styles.title}>
              Refund Details
            </Text>
            <Form onSubmit={isRefunding ? undefined : handleSubmit}>
              <FormField
                label="Refund Amount"
                required
                placeholder={`Max: ${moneyText(invoice)}`}
                isAmount
                editable={!isRefunding}
                {...field('amount')}
              />
              <FormField
                label="Description"
                required
                placeholder="Enter refund reason"
                multiline
                numberOfLines={3}
                editable={!isRefunding}
                {...field('description')}
              />
              <PrimaryButton
                title="Process Refund"
                icon="checkmark-circle-outline"
                loading={isRefunding}
                buttonStyle={[styles.button, isRefunding && styles.running]}
                onPress={handleSubmit}
              />
            </Form>
          </View>
        </View>
      </Container>
    </FlowGuard>
  );
};
