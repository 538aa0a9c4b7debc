/*
 * Downloads the sales table of a range and then opens the share sheet with it, one export at a
 * time, while keeping the progress and the error for the page.
 */
import { useState } from 'react';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useScreen } from '@/core/navigation/useScreen';
import { shareFile } from '@/platform/files';
import { deviceTimeZone } from '@/platform/timeZone';
import { storeOpsRepository } from '../data/StoreOpsRepository';
import { csvFileName, type SalesRange } from '../rules/sales';

/** Hands the payments of a range to another app, as the table that the back end makes of them. */
export const useSalesExport = (storeId: string, userId: string | null | undefined) => {
  const runOnce = useOneAtATime();
  const screen = useScreen();
  const [isExporting, setExporting] = useState(false);
  const [error, setError] = useState<string>();

  const exportSales = (range: SalesRange) =>
    runOnce(async () => {
      // Without a user nothing is asked, and an earlier error stays.
      if (!userId) return;
      setExporting(true);
      setError(undefined);
      try {
        const name = csvFileName(range);
        const uri = await storeOpsRepository.downloadSalesCsv(
          userId,
          storeId,
          range ?? undefined,
          deviceTimeZone(),
          name,
        );
        // The download may outlast the screen; then the file is not offered over whatever the
        // person has moved on to.
        if (!screen.isClosed()) await shareFile({ uri, name, contentType: 'text/csv' });
      } catch (failure) {
        // Failures of the download and of the sharing both end here.
        setError((failure instanceof Error && failure.message) || "Couldn't export the report. Try again.");
      } finally {
        setExporting(false);
      }
    });

  return { isExporting, error, exportSales };
};
