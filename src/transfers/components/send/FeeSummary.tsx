/*
 * Turns the figures of a crypto send into four labelled rows, with the total last because
 * `SummaryRows` highlights the last row.
 */
import { formatCurrency } from '@/ui/format';
import { getCurrencySubstring } from '../../rules/currencyLabel';
import { SummaryRows } from './SummaryRows';

interface FeeSummaryProps {
  /** A label that `getCurrencySubstring` reads. */
  currency: string;
  amount: string;
  fee: number;
  oneTimeFee: number;
  netAmount: number;
}

export const FeeSummary = ({ currency, amount, fee, oneTimeFee, netAmount }: FeeSummaryProps) => {
  // The amount arrives as the typed string and the fees as numbers, so both types are taken.
  const told = (value: number | string) => `${getCurrencySubstring(currency)} ${formatCurrency(value)}`;
  return (
    <SummaryRows
      rows={[
        ['Amount', told(amount)],
        ['Network Fee', told(fee)],
        ['One-Time Setup Fee', told(oneTimeFee)],
        ['Total', told(netAmount)],
      ]}
    />
  );
};
