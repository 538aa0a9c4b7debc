/*
 * Pins the exported table exactly: rows in the order of METRICS, figures unchanged, and 0 for
 * counts that are absent.
 */
import { reportCsv } from './salesReport';

test('a report is exported with its figures as they came, and 0 for what is missing', () => {
  expect(reportCsv({ gross_sales: 1500.5, net_sales: '12.50', avg_sale: 75.03, returns: 0 })).toBe(
    'Metric,Value\nGross Sales,1500.5\nNet Sales,12.50\nAverage Sales,75.03\nReturns,0\n' +
      'Number of Sales,0\nNumber of Returns,0',
  );
});
