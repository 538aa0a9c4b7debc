/*
 * Reports the sales of a store over a range of time, as sums for each currency and as a CSV table.
 * Both start from paymentsIn, but the sums take only payments that were paid, while the table
 * lists failed and open ones too. Sums are grouped by the currency of the price, and refunds are
 * converted from dollars into it before they are subtracted.
 */
import type { StorePayment } from '@/agent/stores/data/records';
import { round6 } from './ledger';
import type { Store } from './stores';
import { worthIn } from './tokens';

const DAY_MS = 86_400_000;
const RANGE_DAYS: Record<string, number> = { '1d': 1, '1w': 7, '1m': 30, '3m': 91, '1y': 365 };

/** The payments to a store over a range of time, newest first. */
export const paymentsIn = ({ payments }: Store, range = '') => {
  // An unknown or missing range reaches back without limit. Payments without a readable date still
  // drop out, as NaN fails the comparison.
  const start = Date.now() - (RANGE_DAYS[range] ?? Infinity) * DAY_MS;
  return payments.filter(({ createdAt }) => Date.parse(createdAt ?? '') >= start);
};

const currencyOf = ({ displayCurrency, payCurrency }: StorePayment) =>
  displayCurrency ?? payCurrency ?? 'USDq';
const grossOf = ({ amount }: StorePayment) => Number(amount);
const returnedOf = (payment: StorePayment) =>
  worthIn(currencyOf(payment), Number(payment.refundedUsd ?? 0), 'USDq');

const sumsOf = (payments: StorePayment[], read: (payment: StorePayment) => number) => {
  const sums: Record<string, number> = {};
  for (const payment of payments) {
    const currency = currencyOf(payment);
    sums[currency] = round6((sums[currency] ?? 0) + read(payment));
  }
  // Sums become text only at the end, so the adding above stays numeric.
  return Object.fromEntries(Object.entries(sums).map(([currency, sum]) => [currency, String(sum)]));
};

/** The sales by the Pay Button that brought them. */
const byButton = (sold: StorePayment[]) => {
  const names = new Set(sold.flatMap((payment) => payment.integrationProductName ?? []));
  return [...names].map((description) => {
    const brought = sold.filter(({ integrationProductName }) => integrationProductName === description);
    return {
      integrationId: description,
      description,
      count: brought.length,
      grossByCurrency: sumsOf(brought, grossOf),
    };
  });
};

export const salesOf = (store: Store, range?: string) => {
  const asked = paymentsIn(store, range);
  const sold = asked.filter(({ status }) => status === 'settled' || status === 'refunded');
  // Partly refunded sales count as returns as well, whatever their status.
  const returned = sold.filter((payment) => returnedOf(payment) > 0);
  // Adding 1 for each sale counts them by currency, with the same keys as `gross`, so the average
  // below always finds a divisor above 0: 19790 KESq from two sales gives 9895.
  const counts = sumsOf(sold, () => 1);
  const gross = sumsOf(sold, grossOf);
  const net = sumsOf(sold, (payment) => grossOf(payment) - returnedOf(payment));
  return {
    totalCount: asked.length,
    settledCount: sold.length,
    grossByCurrency: gross,
    netByCurrency: net,
    byIntegration: byButton(sold),
    metrics: {
      grossSalesByCurrency: gross,
      netSalesByCurrency: net,
      avgSaleByCurrency: Object.fromEntries(
        Object.entries(gross).map(([currency, sum]) => [currency, Number(sum) / Number(counts[currency])]),
      ),
      returnsByCurrency: sumsOf(returned, returnedOf),
      noOfSales: sold.length,
      noOfReturns: returned.length,
    },
  };
};

/**
 * Quoting every cell keeps commas and line breaks of a note inside it; inner quotes are doubled,
 * and a missing value becomes an empty cell.
 */
const cell = (value: unknown) => `"${String(value ?? '').replace(/"/g, '""')}"`;

/** The payments of a range as a table, with times in the given zone. */
export const salesTable = (store: Store, range?: string, timeZone = 'UTC') => {
  // The Swedish locale writes year, month and day in sortable order. An unknown zone throws a
  // RangeError here.
  const time = new Intl.DateTimeFormat('sv-SE', { dateStyle: 'short', timeStyle: 'medium', timeZone });
  // The cells follow the order of `head`. Every payment has a date at this point, since paymentsIn
  // drops those without one.
  const rows = paymentsIn(store, range).map((payment) => [
    time.format(new Date(payment.createdAt!)),
    payment.id,
    payment.status,
    payment.payerName ?? payment.payerAccount,
    payment.amount,
    currencyOf(payment),
    payment.refundedUsd ?? 0,
    payment.memo,
  ]);
  const head = ['Date', 'Payment', 'Status', 'Payer', 'Amount', 'Currency', 'Refunded (USD)', 'Note'];
  return [head, ...rows].map((row) => `${row.map(cell).join(',')}\r\n`).join('');
};
