import type { InfiniteData } from '@tanstack/react-query';
import { eachOnce } from '@/core/data/lists';
import { queryClient } from '@/core/data/queryClient';
import { withNewest } from '../rules/payments';
import type { StorePayment, StorePaymentPage } from './records';
import { storeKeys } from './storeKeys';

type PaymentPages = InfiniteData<StorePaymentPage, number>;

export const paymentsIn = (pages: StorePaymentPage[]) => eachOnce(pages.flatMap(({ payments }) => payments));

/** Begins a list of payments anew when more have come in since it was read than its newest page holds. */
export const keepWhole = (queryKey: readonly unknown[], newest: StorePaymentPage) =>
  queryClient.setQueryData<PaymentPages>(queryKey, (known) => {
    const isWhole = !known || withNewest(newest.payments, paymentsIn(known.pages));
    return isWhole ? undefined : { pages: [newest], pageParams: [0] };
  });

/** Puts a payment that was read again into the lists that have it. The lists count as old as before. */
export const showInLists = (storeId: string, payment: StorePayment) => {
  const shown = (page: StorePaymentPage) => ({
    ...page,
    payments: page.payments.map((each) => (each.id === payment.id ? { ...each, ...payment } : each)),
  });
  const lists = queryClient.getQueryCache().findAll({ queryKey: storeKeys.allPayments(storeId) });
  for (const { queryKey, state } of lists) {
    queryClient.setQueryData<PaymentPages | StorePaymentPage>(
      queryKey,
      (known) => {
        if (!known) return undefined;
        return 'pages' in known ? { ...known, pages: known.pages.map(shown) } : shown(known);
      },
      { updatedAt: state.dataUpdatedAt },
    );
  }
};
