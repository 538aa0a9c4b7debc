import { parseAmount, toAmount } from '@/agent/core/rules/numbers';
import { hasTexts } from '@/core/data/hasTexts';
import { formatTime } from '@/core/data/serverTime';
import { mistakesOf } from '@/ui/mistakes';
import type { AgentStoreInvoice, NewInvoice } from '../data/records';
import { sentAmount } from './currencyChoice';
import { sanitizeText } from './form/fields';
import { isPersonsEmail } from './storeRules';

export interface InvoiceForm {
  /** The amount as digits and at most one point. */
  amount: string;
  note: string;
  buyerEmail: string;
  orderId: string;
}

export const EMPTY_INVOICE: InvoiceForm = { amount: '', note: '', buyerEmail: '', orderId: '' };

const MOST_OF_NOTE = 500;
const MOST_OF_EMAIL = 254;

export const cleanNote = (typed: string) => sanitizeText(typed, MOST_OF_NOTE);
export const cleanEmail = (typed: string) => typed.replace(/\s/g, '').slice(0, MOST_OF_EMAIL);

const amountProblem = (amount: string) => {
  if (!amount) return 'Enter an amount to bill.';
  return toAmount(amount) > 0 ? undefined : 'Enter a valid amount.';
};

/** The mistakes in a new invoice, by field. */
export const invoiceProblems = ({ amount, note, buyerEmail }: InvoiceForm) =>
  mistakesOf({
    amount: amountProblem(amount),
    note: !note.trim() && "Say what you're billing for.",
    buyerEmail:
      buyerEmail.trim() !== '' && !isPersonsEmail(buyerEmail) && "Doesn't look like an email address.",
  });

export const invoiceBody = (
  { amount, note, buyerEmail, orderId }: InvoiceForm,
  currency: string,
): NewInvoice => ({
  amount: sentAmount(amount),
  currency,
  ...(buyerEmail.trim() && { buyerEmail: buyerEmail.trim() }),
  ...(orderId && { orderId }),
  note: note.trim(),
});

/** Whether an invoice has the content of a request that was to make one. */
export const isMadeFrom = (
  { amount, currency, note, orderId, buyerEmail }: NewInvoice,
  invoice: AgentStoreInvoice,
): boolean =>
  parseAmount(amount) === parseAmount(invoice.amount) &&
  hasTexts(invoice, { currency, note, orderId, buyerEmail });

export const payLinkOf = ({ shortLink, payUrl }: AgentStoreInvoice): string | undefined =>
  shortLink || payUrl || undefined;

/** A line of facts by which one recognises an invoice. */
export const invoiceFacts = ({ invoiceNumber, buyerEmail, orderId, createdAt }: AgentStoreInvoice) => {
  const day = formatTime(createdAt, 'MMM D, YYYY');
  return [invoiceNumber, buyerEmail || 'No email', orderId, day].filter(Boolean).join(' · ');
};

/** The name of the file without slashes and other signs that an invoice's number may have. */
export const invoiceFileName = ({ id, invoiceNumber }: Pick<AgentStoreInvoice, 'id' | 'invoiceNumber'>) =>
  `invoice-${(invoiceNumber || id).replace(/[^A-Za-z0-9_-]/g, '')}.pdf`;
