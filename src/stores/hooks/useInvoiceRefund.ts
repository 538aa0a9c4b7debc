import { logFailure } from '@/core/data/userHooks';
import { serverWords } from '@/core/errors/errorPipeline';
import { whenMoneyRests } from '@/core/flow/moneyOnItsWay';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useScreen } from '@/core/navigation/useScreen';
import { showAlert } from '@/platform/alerts';
import { noteOpenRefund } from '../data/openRefund';
import { useRefundStoreInvoice } from '../data/storeMutationHooks';
import type { Id, StoreInvoice } from '../data/storeRecords';
import { refundOutcome, type RefundForm } from '../rules/invoices/refund';

/** Pays an invoice back, whole or in part, and goes back to it once that is done or may be. */
export const useInvoiceRefund = (storeId: Id, { id }: StoreInvoice) => {
  const navigation = useAppNavigation();
  const { whenInFront, showAlert: showAlertHere } = useScreen();
  const refundInvoice = useRefundStoreInvoice();

  const leaveWith = (title: string, text: string) =>
    whenInFront(() => {
      showAlert(title, text, undefined, { cancelable: false });
      navigation.goBack();
    });

  const leaveOpen = (text: string) => {
    noteOpenRefund(id);
    leaveWith('Processing', text);
  };

  const tellFailure = (reason = 'Failed to create refund. Please try again.') =>
    // A refusal that ends the session is told as that alone. A hasty second tap must not close it unread.
    whenMoneyRests(() => showAlertHere('Oops!', reason, undefined, { cancelable: false }));

  const refund = async (form: RefundForm) => {
    try {
      const answer = await refundInvoice.mutateAsync({ storeId, params: { store_invoice_id: id, ...form } });
      const outcome = refundOutcome(answer);
      if (outcome === 'failed') tellFailure();
      else if (outcome === 'done') leaveWith('Success', 'Refund processed successfully');
      else leaveOpen("Your refund is on its way. Look at this invoice's refunds before you refund again.");
    } catch (failure) {
      logFailure('Error creating refund:')(failure as Error);
      if (!mayBeCarriedOut(failure)) tellFailure(serverWords(failure));
      else {
        leaveOpen(
          "This is taking longer than usual. Look at this invoice's refunds before you refund again.",
        );
      }
    }
  };

  return { refund, isRefunding: refundInvoice.isPending };
};
