import type { InfiniteData } from '@tanstack/react-query';
import { queryClient } from '@/core/data/queryClient';
import type { StorePayment, StorePaymentPage } from './records';
import { storeKeys } from './storeKeys';

type PaymentPages = InfiniteData<StorePaymentPage, number>;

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
