import type { Amount } from '@/core/data/read';
import { formatCurrency } from '@/ui/format';

interface Money {
  amount?: Amount;
  currency?: string;
}

/** An amount with its currency, such as "1,250.00 USD". */
export const moneyText = ({ amount, currency }: Money): string =>
  [formatCurrency(amount), currency].filter(Boolean).join(' ');
