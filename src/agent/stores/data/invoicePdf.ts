import { path } from '@/core/http/path';
import { shareFile } from '@/platform/files';
import { invoiceFileName } from '../rules/invoices';
import { downloadForStore } from './download';
import type { AgentStoreInvoice } from './records';

const PDF = 'application/pdf';

/** Hands an invoice on as a file, unless nobody waits for it any more once it is there. */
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
