import dayjs, { type Dayjs } from 'dayjs';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import type { Amount } from '@/core/data/read';
import { formatCurrency } from '@/ui/format';
import type { CardTransaction } from '../data/cardRecords';

dayjs.extend(customParseFormat);

/** The forms in which the day comes before the month; all others begin with the year. */
const DAY_FIRST = ['DD-MM-YYYY hh:mm A', 'DD-MMM-YYYY HH:mm:ss', 'DD-MMM-YYYY'];

/** When a transaction happened, in local time. A transaction without a time has only just been made. */
export const parseTransactionDate = (text?: string): Dayjs => {
  if (!text) return dayjs();
  const date = dayjs(text, DAY_FIRST, true);
  return date.isValid() ? date : dayjs(text);
};

/** A moment written out, or the server's own words where they are no date. */
export const writtenDate = (text: string | undefined, format: string): string => {
  const date = parseTransactionDate(text);
  return date.isValid() ? date.format(format) : (text ?? '');
};

export interface TransactionView {
  isCredit: boolean;
  isDeclined: boolean;
  amount: Amount | undefined;
  prefix: string;
  styleClass: 'credit' | 'debit' | 'declined';
  typeText: string;
}

export const getTransactionDetails = ({ status, cr_amount, dr_amount }: CardTransaction): TransactionView => {
  if (status === 'declined') {
    return {
      isCredit: false,
      isDeclined: true,
      amount: dr_amount ?? '0.00',
      prefix: '$',
      styleClass: 'declined',
      typeText: 'Declined',
    };
  }
  const isCredit = Number(cr_amount) > 0;
  return {
    isCredit,
    isDeclined: false,
    amount: isCredit ? cr_amount : dr_amount,
    prefix: isCredit ? '+$' : '-$',
    styleClass: isCredit ? 'credit' : 'debit',
    typeText: isCredit ? 'Credit' : 'Debit',
  };
};

export const transactionAmount = ({ prefix, amount }: TransactionView) =>
  `${prefix}${formatCurrency(amount)}`;
