/*
 * Gives back a function that turns a report into CSV text and offers it to the share sheet, with
 * the range in the title.
 */
import { report as reportFailure } from '@/core/errors/reported';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useScreen } from '@/core/navigation/useScreen';
import { shareText } from '@/platform/share';
import type { StoreReportData, StoreReportRange } from '../data/storeRecords';
import { reportCsv } from '../rules/salesReport';

/** Hands a report to another app, as a table. */
export const useReportExport = () => {
  const { showAlert } = useScreen();
  const runOnce = useOneAtATime();

  return (report: StoreReportData, range: StoreReportRange) =>
    runOnce(async () => {
      try {
        // The table is built inside the try as well, so a report that cannot be converted is told
        // like a failed share.
        await shareText({ message: reportCsv(report), title: `Store Report - ${range}` });
      } catch (failure) {
        reportFailure('Error sharing CSV:', failure);
        showAlert('Error', 'Could not share the CSV file');
      }
    });
};
