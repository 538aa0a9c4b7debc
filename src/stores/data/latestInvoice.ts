import { getErrorPipeline, serverWords } from '@/core/errors/errorPipeline';
import { readList } from '@/core/flow/addOnce';
import { readLatest } from '@/core/flow/withLatest';
import { refusalOf } from '@/core/http/HttpFailure';
import { editFormOf, editOf, type InvoiceEditForm } from '../rules/invoices/editInvoice';
import { storeQueries } from './storeQueries';

const NOT_READ =
  "This invoice was not changed, since we couldn't check whether it has been paid. Please try again.";
const PAID_BY_NOW =
  'This invoice is paid or settled by now, so nothing was changed. Close it and look at it before you change its amount or status.';

/** Unread, an invoice is not changed: one that was paid meanwhile would be open again. So its reading may take long. */
const READ_WITHIN_MS = 60_000;

const notChanged = (message: string) => getErrorPipeline().normalize(refusalOf({ message }));

/** What is saved of a form that has been open since `start`; fails where a payment came in between. */
export const latestInvoiceEdit = async (
  form: InvoiceEditForm,
  start: InvoiceEditForm,
  isAlone = false,
): Promise<InvoiceEditForm> => {
  const { storeId, id } = form;
  let reason: string | undefined;
  const read = () => readList(storeQueries.invoices(storeId));
  const noteReason = (failure: unknown) => {
    reason = serverWords(failure);
    throw failure;
  };
  const invoices = await readLatest(() => read().catch(noteReason), READ_WITHIN_MS);
  if (!invoices) throw notChanged(reason ?? NOT_READ);
  const invoice = invoices.find((each) => each.id === id);
  const edit = editOf(form, start, invoice ? editFormOf(storeId, invoice) : start, isAlone);
  if (!edit) throw notChanged(PAID_BY_NOW);
  return edit;
};
