import { path } from '@/core/http/path';
import { shareFile } from '@/platform/files';
import { invoiceFileName } from '../rules/invoices';
import { downloadForStore } from './download';
import type { AgentStoreInvoice } from './records';

const PDF = 'application/pdf';

/** Hands the PDF of an invoice to another app, unless the person has left by the time that it is made. */
export const shareInvoicePdf = async (
  userId: string,
  storeId: string,
  invoice: Pick<AgentStoreInvoice, 'id' | 'invoiceNumber'>,
  isWanted: () => boolean = () => true,
): Promise<void> => {
  const name = invoiceFileName(invoice);
  const uri = await downloadForStore({
    userId,
    path: path`/stores/${storeId}/invoices/${invoice.id}/pdf`,
    fileName: name,
    contentType: PDF,
    refusal: "Couldn't download the PDF. Try again.",
  });
  if (isWanted()) await shareFile({ uri, name, contentType: PDF });
};
