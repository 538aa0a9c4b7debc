import { skipToken, useQuery } from '@tanstack/react-query';
import { queryClient } from '@/core/data/queryClient';
import type { Id } from './storeRecords';

const keyOf = (invoiceId: Id) => ['store', 'openRefund', invoiceId] as const;

/**
 * Notes that a refund of an invoice got no clear answer. The note lies beside the refunds in the query cache,
 * and ends with the session.
 */
export const noteOpenRefund = (invoiceId: Id) =>
  queryClient.setQueryData<number>(keyOf(invoiceId), Date.now());

/** When the last such refund of an invoice was noted. */
export const useOpenRefund = (invoiceId: Id) =>
  useQuery<number>({ queryKey: keyOf(invoiceId), queryFn: skipToken, gcTime: Infinity }).data;
