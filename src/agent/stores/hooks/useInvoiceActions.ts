/*
 * Gives a screen its actions on an invoice: sharing the pay link as text, sharing the PDF, and
 * canceling after a confirmation. The PDF and the cancel both run through `whileBusy`, which keeps
 * the invoice's id in `busyId` while the work is pending and hands a failure to a callback. A
 * cancel also reads the invoices again before `busyId` is cleared, whatever its outcome. Sharing
 * the text touches none of this state.
 */
import { useState } from 'react';
import type { NormalizedError } from '@/core/errors/NormalizedError';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { sendOnce } from '@/core/flow/sendOnce';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { useScreen } from '@/core/navigation/useScreen';
import { showAlert } from '@/platform/alerts';
import { shareText } from '@/platform/share';
import { useCopyMark } from '@/ui/useCopyMark';
import { agentStoresRepository } from '../data/AgentStoresRepository';
import { shareInvoicePdf } from '../data/invoicePdf';
import type { AgentStoreInvoice } from '../data/records';
import { payLinkOf } from '../rules/invoices';
import { moneyOrDash } from '../rules/storeMoney';
import { undoneInStore } from '../rules/undoneInStore';

const COPIED_FOR_MS = 1800;

interface InvoiceActionsOptions {
  storeId: string;
  userId?: string;
  refetch: () => Promise<unknown>;
}

/** What can be done with an invoice. */
export const useInvoiceActions = ({ storeId, userId, refetch }: InvoiceActionsOptions) => {
  const screen = useScreen();
  const tellAfterLeaving = useTellAfterLeaving();
  const openOnce = useOneAtATime();
  const marks = useCopyMark(COPIED_FOR_MS);
  const [busyId, setBusyId] = useState<string>();

  // A failure ends here: `tell` gets it and nothing is rethrown, so callers need no catch of their
  // own. The text falls back to "Try again." when the message is empty.
  const whileBusy = async (
    id: string,
    run: () => Promise<unknown>,
    tell: (why: string, failure: unknown) => void,
  ) => {
    setBusyId(id);
    try {
      await run();
    } catch (failure) {
      tell((failure as NormalizedError).message || 'Try again.', failure);
    } finally {
      setBusyId(undefined);
    }
  };

  const cancel = async ({ id, invoiceNumber }: AgentStoreInvoice) => {
    if (!userId) return;
    const isVoid = (invoice: AgentStoreInvoice) => invoice.id === id && invoice.status === 'void';
    const send = async () => {
      try {
        await sendOnce({
          // The answer is turned into `true` to match `find`, which gives a boolean: whether the
          // list now holds this id with status 'void'.
          send: () => agentStoresRepository.voidInvoice(userId, storeId, id).then(() => true),
          find: async () => (await agentStoresRepository.getInvoices(userId, storeId)).some(isVoid),
        });
      } finally {
        // Runs after a failure too, since the invoice may have changed although no success was
        // reported. Awaiting it keeps the invoice busy until the new list is there.
        await refetch();
      }
    };
    await whileBusy(id, send, (reason, failure) => {
      // Without a number the template leaves two spaces, "Invoice  not canceled", which become
      // one.
      const title = `Invoice ${invoiceNumber ?? ''} not canceled`.replace('  ', ' ');
      const told = undoneInStore(failure, { page: 'AgentStoreInvoices', storeId, title, reason });
      // The alert is shown only when `tellAfterLeaving` gives back something falsy, so the person
      // isn't told twice.
      if (!tellAfterLeaving(...told)) screen.showAlert("Couldn't cancel it", reason);
    });
  };

  return {
    busyId,
    marks,
    share: (invoice: AgentStoreInvoice) => {
      const { invoiceNumber = '', amount, currency } = invoice;
      const url = payLinkOf(invoice);
      const money = moneyOrDash(amount, currency);
      const message = `Invoice ${invoiceNumber} for ${money}. Pay here: ${url}`;
      // A share that fails or is rejected stays silent; nothing was changed that would have to be
      // undone.
      shareText({ message, url, title: `Invoice ${invoiceNumber}` }).catch(() => undefined);
    },
    openPdf: (invoice: AgentStoreInvoice) =>
      openOnce(async () => {
        if (!userId || busyId) return;
        await whileBusy(
          invoice.id,
          () => shareInvoicePdf(userId, storeId, invoice, () => !screen.isClosed()),
          (why) => screen.showAlert("Couldn't open the PDF", why),
        );
      }),
    askToCancel: (invoice: AgentStoreInvoice) =>
      showAlert(
        `Cancel ${invoice.invoiceNumber ?? 'this invoice'}?`,
        "The pay link stops working. This can't be undone.",
        [
          { text: 'Never mind', style: 'cancel' },
          { text: 'Cancel invoice', style: 'destructive', onPress: () => void cancel(invoice) },
        ],
      ),
  };
};

export type InvoiceActionsState = ReturnType<typeof useInvoiceActions>;
