/*
 * Downloads one invoice as a PDF and hands it to the share sheet, and keeps the id of that invoice
 * as state while this runs. A failure of either step is logged and told in one alert.
 */
import { useState } from 'react';
import type { Id } from '@/core/data/read';
import { logger } from '@/core/logging/logger';
import { useScreen } from '@/core/navigation/useScreen';
import { shareFile } from '@/platform/files';
import { downloadInvoicePdf } from '../data/invoicePdf';
import type { StoreInvoice } from '../data/storeRecords';

/** Fetches the PDF of an invoice and hands it on. */
export const useInvoiceDownload = (storeId: Id) => {
  const { showAlert, isClosed } = useScreen();
  const [downloadingId, setDownloadingId] = useState<Id>();

  const handleDownloadInvoice = async ({ id }: StoreInvoice) => {
    setDownloadingId(id);
    try {
      const file = await downloadInvoicePdf(storeId, id);
      // The download may outlast the screen, and a share sheet must not open over whatever came
      // after it.
      if (!isClosed()) await shareFile({ ...file, title: 'Save Invoice PDF' });
    } catch (failure) {
      logger.error('Error downloading invoice', failure);
      // A thrown value without a message, such as a plain string, is shown as its own text.
      const message = (failure as Error).message || String(failure);
      showAlert('Download Failed', `There was an error downloading the invoice: ${message}`);
    }
    setDownloadingId(undefined);
  };

  return { downloadingId, handleDownloadInvoice };
};
