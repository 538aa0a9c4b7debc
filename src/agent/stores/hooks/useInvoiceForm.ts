/*
 * Holds the form for a new invoice of one store and creates the invoice from it. `create` checks
 * the fields, `send` builds the body and passes it to the mutation, and `addOnce` sends it with a
 * way to recognize the invoice in the store's list. Success stores the invoice in `created`,
 * closes the form and empties it; failure keeps the form open with its fields and an error. Either
 * way the list is read again afterwards.
 */
import { useIsMutating, useMutation } from '@tanstack/react-query';
import { useState } from 'react';
import { readAgain } from '@/core/data/queryClient';
import type { NormalizedError } from '@/core/errors/NormalizedError';
import { addOnce } from '@/core/flow/addOnce';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { isPendingFailure } from '@/core/flow/pendingFailure';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { useCheckedForm } from '@/ui/useCheckedForm';
import { agentStoresRepository } from '../data/AgentStoresRepository';
import type { AgentStore, AgentStoreInvoice, NewInvoice } from '../data/records';
import { storeKeys } from '../data/storeKeys';
import { amountIn, invoiceCurrencies } from '../rules/currencyChoice';
import { EMPTY_INVOICE, invoiceBody, invoiceProblems, isMadeFrom, type InvoiceForm } from '../rules/invoices';
import { STILL_LOOKING } from '../rules/storeErrors';
import { undoneInStore } from '../rules/undoneInStore';

const FAILED = "Couldn't create the invoice. Try again.";
const MAY_BE_THERE =
  'We got no answer, so the invoice may have been created. Check the invoices of this store before you try again.';

interface InvoiceFormOptions {
  storeId: string;
  userId?: string;
  store?: AgentStore;
}

/** A new invoice: what is typed, what is wrong with it, and the last one that was made here. */
export const useInvoiceForm = ({ storeId, userId, store }: InvoiceFormOptions) => {
  const createOnce = useOneAtATime();
  const tellAfterLeaving = useTellAfterLeaving();
  const [isOpen, setOpen] = useState(false);
  const { form, set, reset, accept, mark } = useCheckedForm(EMPTY_INVOICE);
  // Undefined until a currency is picked or an amount is typed; until then `currency` follows the
  // first one of the store. `reset` doesn't touch it, so the next invoice starts in the currency
  // used last.
  const [picked, setPicked] = useState<string>();
  const [error, setError] = useState<string>();
  const [created, setCreated] = useState<AgentStoreInvoice>();

  const currencies = invoiceCurrencies(store);
  const currency = picked ?? currencies[0]!;

  const queryKey = storeKeys.invoices(storeId);
  const mutationKey = [...queryKey, 'new'];
  // An invoice of an earlier visit counts too: a second one could bill the customer twice.
  const isCreating = useIsMutating({ mutationKey }) > 0;
  const { mutateAsync } = useMutation({
    mutationKey,
    // User and body come in as arguments, so the body that is sent is also the one that
    // `isMadeFrom` compares with, even if the form is edited meanwhile.
    mutationFn: ({ user, body }: { user: string; body: NewInvoice }) =>
      addOnce({
        list: { queryKey, queryFn: () => agentStoresRepository.getInvoices(user, storeId) },
        asked: body,
        isAskedFor: (invoice) => isMadeFrom(body, invoice),
        send: () => agentStoresRepository.createInvoice(user, storeId, body),
        isRowAnswered: true,
        // Uses the error field for a progress message, which is replaced or cleared once the
        // mutation settles.
        onSearch: () => setError(STILL_LOOKING),
      }),
  });

  const send = async (user: string) => {
    setError(undefined);
    try {
      const invoice = await mutateAsync({ user, body: invoiceBody(form, currency) });
      setCreated(invoice);
      // Cleared a second time because `onSearch` may have put its message there since the first.
      setError(undefined);
      setOpen(false);
      reset();
    } catch (failure) {
      // A pending failure leaves open whether the invoice exists, so its text asks to check the
      // list first. Other failures show their own message, or `FAILED` if that is empty.
      const text = isPendingFailure(failure) ? MAY_BE_THERE : (failure as NormalizedError).message || FAILED;
      setError(text);
      const title = 'Invoice not created';
      tellAfterLeaving(
        ...undoneInStore(failure, { page: 'AgentStoreInvoices', storeId, title, reason: text }),
      );
    }
    // Reached after success and failure alike: an unanswered request may still have added an
    // invoice.
    readAgain(queryKey);
  };

  const create = () =>
    createOnce(async () => {
      if (!userId) return;
      if (accept(invoiceProblems(form))) await send(userId);
    });

  return {
    isOpen,
    open: () => setOpen(true),
    // Closing keeps what was typed, so opening the form again shows it; only a successful creation
    // empties it.
    close: () => setOpen(false),
    form,
    change: (field: keyof InvoiceForm, value: string) => {
      // An amount stays in the currency that it was typed for, whichever one the store puts first later.
      if (field === 'amount') setPicked(currency);
      set(field, value);
    },
    currencies,
    currency,
    // The amount is passed through `amountIn` together with the new code, so both change in one
    // step.
    pickCurrency: (code: string) => {
      setPicked(code);
      set('amount', amountIn(code, form.amount));
    },
    mark,
    error,
    isCreating,
    create,
    created,
  };
};

export type NewInvoiceForm = ReturnType<typeof useInvoiceForm>;
