import { queryClient, readAgainAndWait } from '@/core/data/queryClient';
import { noAnswer } from '@/core/data/read';
import { notDone } from '@/core/flow/pendingFailure';
import { hasRefundFailed, isPaidBack } from '../rules/refunds';
import { useUnderWay } from './confirmations';
import { storeKeys } from './storeKeys';
import { storeOpsRepository } from './StoreOpsRepository';

export const REFUND_FAILED = "This refund didn't go through. Nothing was paid back.";

/** The refunds of a payment, for the screen that makes them: there a failed read is a failure. */
export const refundSummary = (userId: string, storeId: string, paymentId: string) => ({
  queryKey: [...storeKeys.refunds(storeId, paymentId), 'full'],
  queryFn: () => storeOpsRepository.getRefundSummary(userId, storeId, paymentId),
});

/** Reads again all that a refund of a payment changes. */
export const refreshRefunded = (storeId: string, paymentId: string) =>
  readAgainAndWait(
    storeKeys.refunds(storeId, paymentId),
    storeKeys.payment(storeId, paymentId),
    storeKeys.allPayments(storeId),
    storeKeys.store(storeId),
    storeKeys.lists(),
  );

/** When the money of a refund was seen to have gone, if it has. The payment's own screen then shows the same. */
export const findPaidBack = async (userId: string, storeId: string, paymentId: string, refundId: string) => {
  const summary = refundSummary(userId, storeId, paymentId);
  const known = await queryClient.fetchQuery({ ...summary, retry: false });
  if (known.refunds.length === 0) throw noAnswer();
  queryClient.setQueryData(storeKeys.refunds(storeId, paymentId), known);
  if (hasRefundFailed(known, refundId)) throw notDone(REFUND_FAILED);
  if (!isPaidBack(known, refundId)) return undefined;
  void refreshRefunded(storeId, paymentId);
  return queryClient.getQueryState(summary.queryKey)?.dataUpdatedAt;
};

/** Whether a refund of the payment was confirmed, and may still be carried out. */
export const useRefundUnderWay = (storeId: string, paymentId: string): boolean => {
  const subject = useUnderWay<{ refundId: string }>(
    storeKeys.refundConfirmation(storeId, paymentId),
    (userId, { refundId }) => findPaidBack(userId, storeId, paymentId, refundId),
  );
  return subject !== undefined;
};
