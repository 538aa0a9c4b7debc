import {
  useMutation,
  useMutationState,
  type MutationState,
  type UseMutationOptions,
} from '@tanstack/react-query';
import type { Id } from '@/core/data/read';
import { useAddition } from '@/core/flow/addition';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { refundOutcome } from '../rules/invoices/refund';
import { REFUNDS, storeMutations } from './storeMutations';
import type { NewStoreRefund, Store } from './storeRecords';

interface Handlers<Answer> {
  onSuccess?: (answer: Answer) => unknown;
  onError?: (failure: Error) => unknown;
}

/**
 * The caller's handlers run after those of the change itself; until they have settled, the change counts as
 * running.
 */
const withHandlers = <Answer, Variables>(
  change: UseMutationOptions<Answer, Error, Variables>,
  { onSuccess, onError }: Handlers<Answer> = {},
): UseMutationOptions<Answer, Error, Variables> => ({
  ...change,
  onSuccess: async (...given) => {
    await change.onSuccess?.(...given);
    await onSuccess?.(given[0]);
  },
  onError: async (...given) => {
    await change.onError?.(...given);
    await onError?.(given[0]);
  },
});

const useStoreChange = <Answer, Variables>(
  change: UseMutationOptions<Answer, Error, Variables>,
  handlers?: Handlers<Answer>,
) => useMutation(withHandlers(change, handlers));

export const useCreateStore = (handlers?: Handlers<Store>) =>
  useAddition({ ...withHandlers(storeMutations.createStore(), handlers), mutationKey: ['store', 'create'] });
export const useUpdateStoreSettings = (handlers?: Handlers<unknown>) =>
  useStoreChange(storeMutations.updateStoreSettings(), handlers);
export const useCreateStoreInvoice = (handlers?: Handlers<unknown>) =>
  useStoreChange(storeMutations.createStoreInvoice(), handlers);
export const useUpdateStoreInvoice = (handlers?: Handlers<unknown>) =>
  useStoreChange(storeMutations.updateStoreInvoice(), handlers);
export const useRefundStoreInvoice = (handlers?: Handlers<unknown>) =>
  useStoreChange(storeMutations.refundStoreInvoice(), handlers);
export const useCreateStoreUser = (handlers?: Handlers<unknown>) =>
  useStoreChange(storeMutations.createUser(), handlers);
export const useUpdateUserRole = (handlers?: Handlers<unknown>) =>
  useStoreChange(storeMutations.updateUserRole(), handlers);
export const useDeleteStoreUser = (handlers?: Handlers<unknown>) =>
  useStoreChange(storeMutations.deleteStoreUser(), handlers);
export const useCreatePayment = (handlers?: Handlers<unknown>) =>
  useStoreChange(storeMutations.createPayment(), handlers);

/** What became of the refunds of an invoice that this app has asked for. */
export const useAskedRefunds = (invoiceId: Id) => {
  const refunds = useMutationState({
    filters: { mutationKey: REFUNDS },
    select: ({ state }) => state as MutationState<unknown, Error, { params: NewStoreRefund }>,
  }).filter(({ variables }) => variables?.params.store_invoice_id === invoiceId);
  const last = refunds.at(-1);
  return {
    /** Whether one is being made, or looked for after its answer was lost. */
    isUnderWay: refunds.some(({ status }) => status === 'pending'),
    /** Whether the last one may still be on its way: the server says so, or it was not found and nobody refused it. */
    isUnknown:
      mayBeCarriedOut(last?.error) || (last?.status === 'success' && refundOutcome(last.data) === 'pending'),
  };
};
