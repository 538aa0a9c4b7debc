import { useState } from 'react';
import { queryClient, readAgain } from '@/core/data/queryClient';
import type { NormalizedError } from '@/core/errors/NormalizedError';
import { findArrived } from '@/core/flow/lateArrival';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { isPendingFailure, mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { useCheckedForm } from '@/ui/useCheckedForm';
import { agentStoresRepository } from '../data/AgentStoresRepository';
import type { AgentStore, AgentStoreInvoice } from '../data/records';
import { storeKeys } from '../data/storeKeys';
import { amountIn, invoiceCurrencies } from '../rules/currencyChoice';
import { EMPTY_INVOICE, invoiceBody, invoiceProblems, isMadeFrom, type InvoiceForm } from '../rules/invoices';

const FAILED = "Couldn't create the invoice. Try again.";
const MAY_BE_THERE =
  'We got no answer, so the invoice may have been created. Check your invoices below before you try again.';

interface InvoiceFormOptions {
  storeId: string;
  userId?: string;
  store?: AgentStore;
  invoices?: AgentStoreInvoice[];
}

/** A request for an invoice that got no answer, and may have made the invoice. */
interface LostTry {
  /** The ids of the invoices before that request; missing where they were not known. */
  earlier?: (string | undefined)[];
  /** Settles when the invoice has been found, or the server has had the time to make it. */
  search: Promise<unknown>;
}

/** A new invoice: what is typed, what is wrong with it, and the last one that was made here. */
export const useInvoiceForm = ({ storeId, userId, store, invoices }: InvoiceFormOptions) => {
  const createOnce = useOneAtATime();
  const [isOpen, setOpen] = useState(false);
  const { form, set, reset, accept, mark } = useCheckedForm(EMPTY_INVOICE);
  const [picked, setPicked] = useState<string>();
  const [isCreating, setCreating] = useState(false);
  const [error, setError] = useState<string>();
  const [created, setCreated] = useState<AgentStoreInvoice>();
  const [lost, setLost] = useState<LostTry>();

  const currencies = invoiceCurrencies(store);
  const currency = picked ?? currencies[0]!;

  const body = invoiceBody(form, currency);

  const finish = (invoice: AgentStoreInvoice) => {
    setLost(undefined);
    setError(undefined);
    setCreated(invoice);
    setOpen(false);
    reset();
  };

  const findMade = (rows?: AgentStoreInvoice[], earlier = lost?.earlier) =>
    earlier && rows?.find((row) => !earlier.includes(row.id) && isMadeFrom(body, row));

  const arrived = lost && findMade(invoices);
  if (arrived) finish(arrived);

  const send = async (user: string) => {
    const earlier = lost ? lost.earlier : invoices && [created?.id, ...invoices.map(({ id }) => id)];
    const queryKey = storeKeys.invoices(storeId);
    const look = async () => {
      const queryFn = () => agentStoresRepository.getInvoices(user, storeId);
      return findMade(await queryClient.fetchQuery({ queryKey, queryFn }), earlier);
    };
    setCreating(true);
    try {
      // While the earlier request may still be carried out, a second one would bill the customer twice.
      await lost?.search;
      setError(undefined);
      const made = lost && (await look());
      finish(made ?? (await agentStoresRepository.createInvoice(user, storeId, body)));
    } catch (failure) {
      const isUnknown = isPendingFailure(failure);
      if (mayBeCarriedOut(failure)) {
        const search = isUnknown ? findArrived(look) : look().catch(() => undefined);
        setLost({ earlier, search });
        const found = !isUnknown && (await search);
        if (found) {
          finish(found);
          return;
        }
      }
      setError(isUnknown ? MAY_BE_THERE : (failure as NormalizedError).message || FAILED);
    } finally {
      setCreating(false);
      readAgain(queryKey);
    }
  };

  const create = () =>
    createOnce(async () => {
      if (!userId) return;
      if (accept(invoiceProblems(form))) await send(userId);
    });

  return {
    isOpen,
    open: () => setOpen(true),
    close: () => setOpen(false),
    form,
    change: (field: keyof InvoiceForm, value: string) => {
      // An amount stays in the currency that it was typed for, whichever one the store puts first later.
      if (field === 'amount') setPicked(currency);
      set(field, value);
    },
    currencies,
    currency,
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
