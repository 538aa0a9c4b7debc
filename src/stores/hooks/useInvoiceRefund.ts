/*
 * Sends a refund for one invoice and sorts the result into three ways out. A refund that is done
 * or may still be under way is told and the screen is left; a refused one is told on the screen,
 * which stays open for another try. When no clear answer comes, a search for the refund goes on,
 * and its failure can be told after the screen is gone.
 */
import type { Id } from '@/core/data/read';
import { serverWords } from '@/core/errors/errorPipeline';
import { whenMoneyRests } from '@/core/flow/moneyOnItsWay';
import { answerOrSearch, SEARCHING } from '@/core/flow/sendOnce';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { logger } from '@/core/logging/logger';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useScreen } from '@/core/navigation/useScreen';
import { showAlert } from '@/platform/alerts';
import { useRefundStoreInvoice } from '../data/storeMutationHooks';
import type { StoreInvoice } from '../data/storeRecords';
import { refundOutcome, type RefundForm } from '../rules/invoices/refund';

const MAY_BE_UNDER_WAY =
  "Your refund may still be on its way. Look at this invoice's refunds before you refund again.";
const UNCONFIRMED =
  "Your refund has not been confirmed yet. Look at this invoice's refunds before you refund again.";

/** Pays an invoice back, whole or in part, and goes back to it once that is done or may be. */
export const useInvoiceRefund = (storeId: Id, { id }: StoreInvoice) => {
  const navigation = useAppNavigation();
  const { whenInFront, showAlert: showAlertHere } = useScreen();
  const tellAfterLeaving = useTellAfterLeaving();
  const refundInvoice = useRefundStoreInvoice();

  // The alert and the step back run in one callback, so neither happens without the other.
  const leaveWith = (title: string, text: string) =>
    whenInFront(() => {
      showAlert(title, text, undefined, { cancelable: false });
      navigation.goBack();
    });

  // The default text also serves when serverWords finds nothing to quote and gives undefined.
  const tellFailure = (reason = 'Failed to create refund. Please try again.') =>
    // A refusal that ends the session is told as that alone. A hasty second tap must not close it unread.
    whenMoneyRests(() => showAlertHere('Oops!', reason, undefined, { cancelable: false }));

  const refund = async (form: RefundForm) => {
    const params = { store_invoice_id: id, ...form };
    try {
      // This ends either with the answer or with SEARCHING, so the screen need not wait for the
      // search to finish.
      const answer = await answerOrSearch(
        (onSearch) => refundInvoice.mutateAsync({ storeId, params, onSearch }),
        (reason = UNCONFIRMED) => tellAfterLeaving('Refund Not Confirmed', reason),
      );
      // A search still running is treated like a pending refund: the user is warned against paying
      // twice and is not invited to try again.
      const outcome = answer === SEARCHING ? 'pending' : refundOutcome(answer);
      if (outcome === 'pending') leaveWith('Processing', MAY_BE_UNDER_WAY);
      else if (outcome === 'failed') tellFailure();
      else leaveWith('Success', 'Refund processed successfully');
    } catch (failure) {
      logger.error('Error creating refund:', failure);
      tellFailure(serverWords(failure));
    }
  };

  return { refund, isRefunding: refundInvoice.isPending };
};
