/*
 * Holds what is typed into an invoice and sends it. A save checks the form first, then builds the
 * update from the typed and the starting values, and tells the result. How it is told depends on
 * whether the sheet is still open, because the answer may come after the user has moved on.
 */
import { useState } from 'react';
import { useFormBase } from '@/core/flow/formBase';
import { useLatestOnly } from '@/core/flow/latestOnly';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { undone } from '@/core/flow/undone';
import { logger } from '@/core/logging/logger';
import { openAbove } from '@/core/navigation/navigationRef';
import { useScreen } from '@/core/navigation/useScreen';
import { useMistakes } from '@/ui/useMistakes';
import { latestInvoiceEdit } from '../data/latestInvoice';
import { useUpdateStoreInvoice } from '../data/storeMutationHooks';
import { storeQueryKeys } from '../data/storeQueries';
import { editMistakes, type InvoiceEditForm } from '../rules/invoices/editInvoice';

/** An invoice while it is changed. It may be closed before its answer comes. */
export const useInvoiceEdit = (start: InvoiceEditForm, onSaved: () => void) => {
  const { storeId, id } = start;
  const { showAlert } = useScreen();
  const tellAfterLeaving = useTellAfterLeaving();
  const latestOnly = useLatestOnly();
  const [form, setForm] = useState(start);
  const { mark, accept } = useMistakes<keyof InvoiceEditForm>();
  const updateInvoice = useUpdateStoreInvoice();
  const { base, isSaving, save } = useFormBase([...storeQueryKeys.invoices(storeId), id], start);

  const send = async () => {
    if (!accept(editMistakes(form))) return;
    const isStillOpen = latestOnly.start();
    // Without the sheet nothing else tells which invoice is meant.
    const named = (message: string) => (isStillOpen() ? message : `Order ID ${id}: ${message}`);
    try {
      // The starting values go along with the typed ones, so the update can be built from what was
      // changed.
      await updateInvoice.mutateAsync(await latestInvoiceEdit(form, start, !base));
    } catch (failure) {
      logger.error('Error updating invoice:', failure);
      const reason = (failure as Error).message || 'Unable to update invoice';
      const told = undone(failure, {
        title: 'Invoice Not Changed',
        reason: `Order ID ${id}: ${reason}`,
        place: `Order ID ${id} in your invoices`,
        view: () => openAbove('StoreInvoice', { storeId }),
      });
      // The failure is told once: the plain alert is for the case where tellAfterLeaving has not
      // told it.
      if (!tellAfterLeaving(...told)) showAlert('Error', named(reason));
      // Thrown again so that the save of the form base sees a failed send and not a finished one.
      throw failure;
    }
    showAlert('Successful', named('Invoice updated successfully'));
    if (isStillOpen()) onSaved();
  };

  return {
    form,
    // Merges into the newest state, so two calls in a row, one for each of two fields, both count.
    set: (fields: Partial<InvoiceEditForm>) => setForm((typed) => ({ ...typed, ...fields })),
    mark,
    isSaving,
    // The failure was logged and told in send, so the rejection ends here.
    save: () => void save(send).catch(() => undefined),
  };
};
