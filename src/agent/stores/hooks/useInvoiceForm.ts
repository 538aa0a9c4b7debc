import { useState } from 'react';
import { queryClient } from '@/core/data/queryClient';
import { isNoAnswer } from '@/core/data/read';
import type { NormalizedError } from '@/core/errors/NormalizedError';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { isPendingFailure } from '@/core/flow/pendingFailure';
import { storeKeys } from '../data/storeKeys';
import type { AgentStore, AgentStoreInvoice } from '../data/records';
import { agentStoresRepository } from '../data/AgentStoresRepository';
import { amountIn, invoiceCurrencies } from '../rules/currencyChoice';
import {
  EMPTY_INVOICE,
  invoiceBody,
  invoiceProblems,
  type InvoiceForm,
  type InvoiceProblems,
} from '../rules/invoices';

const FAILED = "Couldn't create the invoice. Try again.";
const MAY_BE_THERE =
  'We got no answer, so the invoice may have been created. Check your invoices below before you try again.';

interface InvoiceFormOptions {
  storeId: string;
  userId?: string;
  store?: AgentStore;
}

/** A new invoice: what is typed, what is wrong with it, and the last one that was made here. */
export const useInvoiceForm = ({ storeId, userId, store }: InvoiceFormOptions) => {
  const createOnce = useOneAtATime();
  const [isOpen, setOpen] = useState(false);
  const [form, setForm] = useState(EMPTY_INVOICE);
  const [picked, setPicked] = useState<string>();
  const [problems, setProblems] = useState<InvoiceProblems>({});
  const [attempt, setAttempt] = useState<object>();
  const [isCreating, setCreating] = useState(false);
  const [error, setError] = useState<string>();
  const [created, setCreated] = useState<AgentStoreInvoice>();

  const currencies = invoiceCurrencies(store);
  const currency = picked ?? currencies[0]!;

  const send = async (user: string) => {
    setCreating(true);
    setError(undefined);
    try {
      const invoice = await agentStoresRepository.createInvoice(user, storeId, invoiceBody(form, currency));
      setCreated(invoice);
      setOpen(false);
      setForm(EMPTY_INVOICE);
    } catch (failure) {
      const isUnknown = isPendingFailure(failure) || isNoAnswer(failure);
      setError(isUnknown ? MAY_BE_THERE : (failure as NormalizedError).message || FAILED);
    } finally {
      setCreating(false);
      // Also after a failure: it may have been made all the same.
      void queryClient.invalidateQueries({ queryKey: storeKeys.invoices(storeId) });
    }
  };

  const create = () =>
    createOnce(async () => {
      if (!userId) return;
      const found = invoiceProblems(form);
      setProblems(found);
      setAttempt({});
      if (Object.keys(found).length === 0) await send(userId);
    });

  return {
    isOpen,
    open: () => setOpen(true),
    close: () => setOpen(false),
    form,
    change: (field: keyof InvoiceForm, value: string) => {
      // An amount keeps the currency that it was typed under, in whatever order the store names them later.
      if (field === 'amount') setPicked(currency);
      setForm((current) => ({ ...current, [field]: value }));
      setProblems((current) => ({ ...current, [field]: undefined }));
    },
    currencies,
    currency,
    pickCurrency: (code: string) => {
      setPicked(code);
      setForm((current) => ({ ...current, amount: amountIn(code, current.amount) }));
    },
    problems,
    attempt,
    error,
    isCreating,
    create,
    created,
  };
};

export type NewInvoiceForm = ReturnType<typeof useInvoiceForm>;
