import { queryClient } from '@/core/data/queryClient';
import { logFailure } from '@/core/data/userHooks';
import { readUntilArrived } from '@/core/flow/lateArrival';
import { whenMoneyRests } from '@/core/flow/moneyOnItsWay';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useScreen } from '@/core/navigation/useScreen';
import { showAlert } from '@/platform/alerts';
import { useRefundStoreInvoice } from '../data/storeMutationHooks';
import { storeQueryKeys } from '../data/storeQueries';
import type { Id, StoreInvoice } from '../data/storeRecords';
import { mayBeRefunded, refundRefusal, type RefundForm } from '../rules/invoices/refund';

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

  const readAgain = () => {
    for (const key of [storeQueryKeys.invoices(storeId), storeQueryKeys.refunds(storeId)]) {
      void queryClient.invalidateQueries({ queryKey: key });
    }
  };

  const refund = async (form: RefundForm) => {
    try {
      await refundInvoice.mutateAsync({ storeId, params: { store_invoice_id: id, ...form } });
    } catch (failure) {
      logFailure('Error creating refund:')(failure as Error);
      if (mayBeRefunded(failure)) {
        readUntilArrived(readAgain);
        leaveWith(
          'Processing',
          "This is taking longer than usual. Look at this invoice's refunds before you refund again.",
        );
        return;
      }
      const text = refundRefusal(failure) ?? 'Failed to create refund. Please try again.';
      // That the session has ended is told first, and alone. A hasty second tap must not close it unread.
      whenMoneyRests(() => showAlertHere('Oops!', text, undefined, { cancelable: false }));
      return;
    }
    leaveWith('Success', 'Refund processed successfully');
  };

  return { refund, isRefunding: refundInvoice.isPending };
};
