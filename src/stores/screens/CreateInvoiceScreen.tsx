/*
 * Lets the owner fill in an invoice and sends it for the store named in the route. A submit passes
 * runOnce, then the check of the form, then the mutation, whose outcome is one of three: an
 * answer, SEARCHING when none came in time, or a failure. The first two tell the user and go back,
 * while a failure keeps the form open with its entries. The pending state of the mutation locks
 * the fields and the form's submit, and drives the guard around the page.
 */
import { Text, View } from 'react-native';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { answerOrSearch, SEARCHING } from '@/core/flow/sendOnce';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { undone } from '@/core/flow/undone';
import { logger } from '@/core/logging/logger';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { openAbove } from '@/core/navigation/navigationRef';
import { useScreen } from '@/core/navigation/useScreen';
import { showAlert } from '@/platform/alerts';
import { haptics } from '@/platform/haptics';
import { Container } from '@/ui/Container';
import { FlowGuard } from '@/ui/FlowStep';
import { Form } from '@/ui/Form';
import { EmailField, FormField } from '@/ui/FormField';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { ANSWERED_WITHIN_MS, StillLooking, useIsLate } from '@/ui/StillLooking';
import { useCheckedForm } from '@/ui/useCheckedForm';
import { useCreateInvoiceStyles } from '../components/invoices/useCreateInvoiceStyles';
import { useCreateStoreInvoice } from '../data/storeMutationHooks';
import { EMPTY_INVOICE, invoiceMistakes, newInvoice, type InvoiceForm } from '../rules/invoices/newInvoice';

const UNCONFIRMED =
  "We never got an answer to your invoice. Look at this store's invoices before you create it again.";

/** Writes an invoice of a store. */
export const CreateInvoiceScreen = () => {
  const navigation = useAppNavigation();
  const { storeId } = useRouteParams<'CreatestoreInvoice'>();
  const { whenInFront, showAlert: showAlertHere } = useScreen();
  const tellAfterLeaving = useTellAfterLeaving();
  const styles = useCreateInvoiceStyles();
  const { form, set, accept, field } = useCheckedForm(EMPTY_INVOICE);
  const createInvoice = useCreateStoreInvoice();
  // isPending changes only with a render, so a second quick tap could still see the old value. The
  // submit therefore goes through this as well.
  const runOnce = useOneAtATime();
  const { isPending } = createInvoice;
  // Once a pending request is late, isMoving below turns false while isBusy stays true until the
  // request ends.
  const isLate = useIsLate(isPending, ANSWERED_WITHIN_MS);

  // Adds a light tap to each keystroke. It is passed after the spread of field(name), since the
  // later of two equal props wins in JSX.
  const type = (name: keyof InvoiceForm) => (text: string) => {
    haptics.light();
    set(name, text);
  };

  // The alert and the step back go together inside whenInFront, so goBack isn't called on its own
  // for a screen that the user has already left.
  const leaveWith = (title: string, text: string) =>
    whenInFront(() => {
      showAlert(title, text);
      navigation.goBack();
    });

  // Each way out ends in its own haptic and message: refused entries stop before anything is sent,
  // and the success at the end is reached only with a real answer. The form is read as it stood at
  // the render in which submit was pressed.
  const handleSubmit = async () => {
    haptics.medium();
    if (!accept(invoiceMistakes(form))) {
      haptics.error();
      return;
    }
    haptics.success();
    try {
      // The mutation receives onSearch to report that it has begun to look for the invoice instead
      // of waiting for the answer. The second function tells a bad end of that search, with
      // UNCONFIRMED standing in when no reason is given.
      const answer = await answerOrSearch(
        (onSearch) => createInvoice.mutateAsync({ params: newInvoice(storeId, form), storeId, onSearch }),
        (reason = UNCONFIRMED) => tellAfterLeaving('Invoice Not Confirmed', reason),
      );
      // Not a failure, as the invoice may exist already. Leaving the form with a warning keeps the
      // user from sending the same invoice twice, and the return skips the success message.
      if (answer === SEARCHING) {
        leaveWith(
          'Processing',
          "This is taking longer than usual. Look at this store's invoices before you create it again.",
        );
        return;
      }
    } catch (failure) {
      haptics.error();
      logger.error('Error creating invoice:', failure);
      // An empty message also gets the general text, which ?? would let through.
      const reason = (failure as Error).message || 'Unable to create invoice';
      const told = undone(failure, {
        title: 'Invoice Not Created',
        reason: `Order ID ${form.order_id}: ${reason}`,
        place: "this store's invoices",
        // Opens the store's list of invoices, where the user can see whether this one is there.
        view: () => openAbove('StoreInvoice', { storeId }),
      });
      // Only one of the two messages is shown: the alert on this screen comes just when
      // tellAfterLeaving reports that it did not tell the failure itself.
      if (!tellAfterLeaving(...told)) showAlertHere('Error', reason);
      return;
    }
    haptics.success();
    leaveWith('Successful', 'Invoice created successfully');
  };
  const submit = () => void runOnce(handleSubmit);

  return (
    <FlowGuard step="invoice" isBusy={isPending} isMoving={isPending && !isLate}>
      <Container title="Create Invoice" navigation={navigation}>
        <View style={styles.card}>
          <Text role="heading" aria-level={2} style={styles.title}>
            Invoice Details
          </Text>
          <Form onSubmit={isPending ? undefined : submit}>
            <FormField
              label="Amount*"
              placeholder="Enter amount"
              isAmount
              editable={!isPending}
              {...field('amount')}
              onChangeText={type('amount')}
            />
            <FormField
              label="Order ID*"
              placeholder="Enter order ID"
              editable={!isPending}
              {...field('order_id')}
              onChangeText={type('order_id')}
            />
            <EmailField
              label="Buyer Email*"
              placeholder="Enter buyer email"
              autoComplete="off"
              editable={!isPending}
              {...field('buyer_email')}
              onChangeText={type('buyer_email')}
            />
            <FormField
              label="Item Description*"
              placeholder="Enter item description"
              multiline
              numberOfLines={4}
              editable={!isPending}
              {...field('item_description')}
              onChangeText={type('item_description')}
            />
            <PrimaryButton
              title="Create Invoice"
              loading={isPending}
              buttonStyle={styles.button}
              onPress={submit}
            />
            <StillLooking isBusy={isPending} />
          </Form>
        </View>
      </Container>
    </FlowGuard>
  );
};
