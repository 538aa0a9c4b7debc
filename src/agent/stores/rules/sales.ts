import { formatDecimals } from '@/agent/core/rules/numbers';
import type { AmountsByCurrency, StoreSales } from '../data/records';
import { DASH, formatAmount } from './storeMoney';

export const SALES_RANGES = [
  { label: '24h', value: '1d' },
  { label: '7d', value: '1w' },
  { label: '30d', value: '1m' },
  { label: '3m', value: '3m' },
  { label: '1y', value: '1y' },
  { label: 'All', value: null },
] as const;

export type SalesRange = (typeof SALES_RANGES)[number]['value'];

const BETWEEN = ' · ';

/** The sales in all currencies on one line; a zero if there are none. */
export const joinByCurrency = (amounts: AmountsByCurrency | undefined, fallback: string): string => {
  const sums = Object.entries(amounts ?? {}).flatMap(([currency, amount]) => {
    const sum = formatAmount(amount, currency);
    return sum ? `${sum} ${currency}` : [];
  });
  if (sums.length > 0) return sums.join(BETWEEN);
  const code = /^[A-Z]{3}q$/.test(fallback) ? fallback.slice(0, 3) : fallback;
  return `${formatAmount(0, code)} ${code}`;
};

/** The text of `joinByCurrency` on several lines, one for each currency. */
export const onOwnLines = (figure: string): string[] => figure.split(BETWEEN);

/** The text of `joinByCurrency` on two lines. */
export const onTwoLines = (figure: string): string[] => {
  const sums = onOwnLines(figure);
  if (sums.length === 1) return sums;
  const half = Math.ceil(sums.length / 2);
  return [`${sums.slice(0, half).join(BETWEEN)} ·`, sums.slice(half).join(BETWEEN)];
};

export const countOf = (count: number, one: string) =>
  `${formatDecimals(count, 0)} ${one}${count === 1 ? '' : 's'}`;

export const csvFileName = (range: SalesRange) => `store-sales-${range ?? 'all'}.csv`;

/** The figures at the top of a report; without `metrics` they are made from the totals. */
export const salesFigures = (sales: StoreSales, currency: string) => {
  const { metrics } = sales;
  const money = (amounts?: AmountsByCurrency) => joinByCurrency(amounts, currency);
  return [
    { label: 'Gross sales', figure: money(metrics ? metrics.grossSalesByCurrency : sales.grossByCurrency) },
    { label: 'Net sales', figure: money(metrics ? metrics.netSalesByCurrency : sales.netByCurrency) },
    // Older back ends do not tell it.
    { label: 'Average sale', figure: metrics ? money(metrics.avgSaleByCurrency) : DASH },
    { label: 'Sales', figure: formatDecimals(metrics ? metrics.noOfSales : sales.settledCount, 0) },
    {
      label: 'Returns',
      figure: metrics ? money(metrics.returnsByCurrency) : DASH,
      note: metrics && countOf(metrics.noOfReturns, 'refund'),
    },
  ];
};
