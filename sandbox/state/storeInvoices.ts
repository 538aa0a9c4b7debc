/*
 * Issues the invoices of a store, each with a pay page that follows the invoice's current state.
 * Invoices given with the store and those created later pass through the same `issue` step, which
 * numbers them and opens the link. Paying changes the status on the object that the list holds, so
 * list and page stay in step.
 */
import type { AgentStoreInvoice, NewInvoice } from '@/agent/stores/data/records';
import { sendMail } from './mails';
import { openPayLink } from './storePayLinks';
import { shareOfStore, type Store } from './stores';

let lastNumber = 1040;

/**
 * A status without an entry here, such as `open`, gives no problem, so the invoice can be paid.
 */
const PROBLEMS: Record<string, string> = {
  paid: 'This invoice has been paid. Thank you!',
  void: 'This invoice was canceled.',
};

const issue = (store: Store, fields: Partial<AgentStoreInvoice>): AgentStoreInvoice => {
  const number = ++lastNumber;
  // The callback names `invoice` before it is assigned. That works only because openPayLink stores
  // the callback and runs it at a visit; calling it at once would throw.
  const invoice: AgentStoreInvoice = {
    id: `invoice-${number}`,
    invoiceNumber: `INV-${number}`,
    status: 'open',
    amount: '50',
    currency: store.profile.primaryCurrency,
    createdAt: new Date().toISOString(),
    shortLink: openPayLink(() => ({
      store,
      title: `Invoice ${invoice.invoiceNumber}`,
      note: invoice.note,
      amount: Number(invoice.amount),
      currency: invoice.currency ?? store.profile.primaryCurrency,
      problem: PROBLEMS[invoice.status ?? ''],
      source: { integrationDescription: `Invoice ${invoice.invoiceNumber}` },
      onPaid: () => {
        invoice.status = 'paid';
      },
    })),
    ...fields,
  };
  return invoice;
};

/** The invoices of a store, newest first. A store can be made with `invoices`, each with any fields. */
export const invoicesOf = shareOfStore((store) =>
  ((store.given.invoices ?? []) as Partial<AgentStoreInvoice>[]).map((fields) => issue(store, fields)),
);

/** Creates an invoice. If it has an e-mail address, the customer gets the link. */
export const createInvoice = (store: Store, fields: NewInvoice, origin: string): AgentStoreInvoice => {
  const invoice = issue(store, fields);
  // Goes to the front to keep the list newest first.
  invoicesOf(store).unshift(invoice);
  // The link is a bare path, so the mail joins it to `origin`.
  if (fields.buyerEmail)
    sendMail({
      to: fields.buyerEmail,
      subject: `Invoice ${invoice.invoiceNumber} from ${store.profile.name}`,
      text: `${fields.note}: ${fields.amount} ${fields.currency}. You can pay here:`,
      link: new URL(invoice.shortLink ?? '', origin).href,
    });
  return invoice;
};
