/*
 * Lists the ranges and figures of a sales report and writes a report as comma-separated text.
 * reportCsv walks METRICS and asks figureOf for each value, so an entry added there becomes a row
 * as well. A figure that is null, empty or absent comes out as 0.
 */
import type { Amount } from '@/core/data/read';
import type { IconName } from '@/platform/Ionicons';
import type { StoreReportData, StoreReportRange } from '../data/storeRecords';

export const REPORT_RANGES: StoreReportRange[] = ['1D', '1W', '1M', '3M', '1Y'];

interface Metric {
  /**
   * The type allows only members of the report, so figureOf can look it up directly.
   */
  field: keyof StoreReportData;
  label: string;
  /** The name of the figure in the exported table. */
  exported: string;
  icon: IconName;
}

/**
 * The order here is the order of the exported rows. The exported names are written without quotes,
 * so they must not contain a comma.
 */
export const METRICS: Metric[] = [
  { field: 'gross_sales', label: 'Gross Sales', exported: 'Gross Sales', icon: 'cash-outline' },
  { field: 'net_sales', label: 'Net Sales', exported: 'Net Sales', icon: 'trending-up-outline' },
  { field: 'avg_sale', label: 'Avg Sales', exported: 'Average Sales', icon: 'wallet-outline' },
  { field: 'returns', label: 'Returns', exported: 'Returns', icon: 'refresh-outline' },
  { field: 'number_of_sales', label: 'No of Sales', exported: 'Number of Sales', icon: 'cart-outline' },
  {
    field: 'number_of_returns',
    label: 'No of Returns',
    exported: 'Number of Returns',
    icon: 'close-circle-outline',
  },
];

/** The figure as the back end gives it. */
export const figureOf = (report: StoreReportData | undefined, field: keyof StoreReportData): Amount =>
  report?.[field] || 0;

/** The report as a table that a spreadsheet reads. */
export const reportCsv = (report: StoreReportData): string =>
  ['Metric,Value', ...METRICS.map(({ field, exported }) => `${exported},${figureOf(report, field)}`)].join(
    '\n',
  );
