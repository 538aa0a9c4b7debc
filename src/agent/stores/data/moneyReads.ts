import { readAgainAndWait } from '@/core/data/queryClient';
import { storeKeys } from './storeKeys';

/** Reads again all that a refund of a payment changes. */
export const refreshRefunded = (storeId: string, paymentId: string) =>
  readAgainAndWait(
    storeKeys.refunds(storeId, paymentId),
    storeKeys.payment(storeId, paymentId),
    storeKeys.allPayments(storeId),
    storeKeys.store(storeId),
    storeKeys.lists(),
  );
