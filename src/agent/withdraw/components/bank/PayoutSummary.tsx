/*
 * Lists the costs and the proceeds of a withdrawal from the quote option in use, and formats
 * payout amounts for other parts of the form too.
 */
import { Summary, type SummaryRow } from '@/agent/core/components/transfer/Summary';
import { formatMoney, formatUsdAmount } from '@/agent/core/rules/money';
import { toAmount } from '@/agent/core/rules/numbers';
import type { useWithdrawBank } from '../../hooks/useWithdrawBank';

/** The amount that the recipient gets, to the cent. */
export const payoutText = (netPayout: unknown, currency: string) =>
  `${formatMoney(netPayout, { decimals: 2, minDecimals: 2 })} ${currency}`;

interface PayoutSummaryProps {
  withdrawal: ReturnType<typeof useWithdrawBank>;
  currency: string;
  sourceLabel?: string;
}

/** What a withdrawal costs and brings, before it is confirmed. */
export const PayoutSummary = ({ withdrawal, currency, sourceLabel }: PayoutSummaryProps) => {
  const { option, amount, totalFee, oneTimeFee, netPayout } = withdrawal;
  // Without an option there are no figures to show, so the whole summary is left out.
  if (!option) return null;
  const dollars = (value: number) => `${formatUsdAmount(value)} USDq`;
  // The rate is left out if it reads as zero, and for USD.
  const hasRate = toAmount(option.exchangeRate) !== 0 && currency !== 'USD';
  const rate = formatMoney(option.exchangeRate, { decimals: 4 });
  // Rows that don't apply become false and are filtered out below. Fees come out of the amount,
  // not on top: withdrawing 100 with a fee of 2 shows 100 as the total deducted. An empty
  // `sourceLabel` still gets its row, as only undefined drops it.
  const rows: (SummaryRow | false)[] = [
    sourceLabel !== undefined && ['Pay from', sourceLabel],
    ['Withdraw', dollars(amount)],
    ['Fees', dollars(totalFee)],
    oneTimeFee > 0 && ['Includes one-time fee', dollars(oneTimeFee)],
    hasRate && ['Rate', `1 USDq = ${rate} ${currency}`],
    ['Total deducted', dollars(amount)],
    ["You'll receive", payoutText(netPayout, currency), true],
  ];
  return <Summary rows={rows.filter((row) => row !== false)} />;
};
