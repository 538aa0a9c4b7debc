/*
 * Keeps the invoices and refunds of each store in memory and moves the money when an invoice is
 * paid or refunded. Both lists are made on first use and then changed in place, so later calls see
 * the same records. Paying and refunding share one booking step, which changes the store's balance
 * and puts a transfer at the head of its activity. Functions that can refuse return the reason as
 * text, and undefined on success.
 */
import { createHash } from 'node:crypto';
import type { Id } from '@/core/data/read';
import type {
  NewStoreInvoice,
  NewStoreRefund,
  StoreInvoice,
  StoreInvoiceEdit,
  StoreRefund,
} from '@/stores/data/storeRecords';
import type { CryptoTransfer } from '@/transfers/data/cryptoTransferRecords';
import { activityOfStore, sentDollars } from './businessStoreActivity';
import { shareOfBusinessStore, type BusinessStore } from './businessStores';
import { addressOfName } from './names';
import { personByEmail } from './people';
import { walletOf } from './wallet';

/**
 * Invoices and refunds draw from this one counter, so the ids it gives never coincide; the first
 * is 41001.
 */
let lastId = 41_000;

/** The address on Polygon on which a store receives dollars. */
export const addressOf = ({ wallet }: BusinessStore) =>
  `0x${createHash('sha256').update(`store ${wallet.id}`).digest('hex').slice(0, 40)}`;

/** What an invoice asked for, by the payment that settled it. */
const billOf = ({ net_amount, from_description = '', note }: CryptoTransfer): Partial<StoreInvoice> => ({
  amount: Number(net_amount).toFixed(2),
  buyer_email: addressOfName(from_description),
  item_description: note,
});

/**
 * The invoices of a store, newest first. The store's field `invoices` sets the start, each with any fields. Those
 * that are settled belong to the latest payments.
 */
export const invoicesOf = shareOfBusinessStore<StoreInvoice[]>((store) => {
  // A filtered copy, so taking payments from it below leaves the store's activity whole. Payments
  // without a note are left out because the note becomes the item description.
  const payments = activityOfStore(store).filter(
    ({ transfer_type, external_status, note }) =>
      transfer_type === 'payment' && external_status === 'completed' && note,
  );
  return ((store.given.invoices ?? []) as Partial<StoreInvoice>[]).map(
    ({ status = 'settled', ...fields }) => {
      // Settled invoices take payments in turn: for settled, New, settled, the first and third
      // invoice get the two latest payments. Once none is left, the sample values below stay.
      const payment = status === 'settled' ? payments.shift() : undefined;
      // Later spreads win: given fields over the payment, the payment over the samples.
      return {
        id: ++lastId,
        order_id: `ORDER-${lastId}`,
        amount: '120.00',
        currency: 'USD',
        status,
        additional_status: 'None',
        buyer_email: 'amara@example.com',
        item_description: 'Two hardback atlases',
        invoice_type: 'Standard',
        ...(payment && billOf(payment)),
        ...fields,
      };
    },
  );
});

/** The refunds of a store, newest first. */
export const refundsOf = shareOfBusinessStore<StoreRefund[]>(() => []);

export const findInvoice = (store: BusinessStore, id: Id) =>
  invoicesOf(store).find((invoice) => String(invoice.id) === String(id));

const round = (amount: number) => Math.round(amount * 100) / 100;
const isAddress = (text = '') => /^\S+@\S+\.\S+$/.test(text);

const refusalOf = ({ amount, buyer_email }: Pick<StoreInvoiceEdit, 'amount' | 'buyer_email'>) => {
  // Negated so that text that is no number is refused too: it gives NaN, and NaN > 0 is false.
  if (!(Number(amount) > 0)) return 'Amount must be a number greater than 0';
  return isAddress(buyer_email) ? undefined : 'Buyer email is invalid';
};

/** Creates an invoice, or answers why it could not. */
export const writeInvoice = (store: BusinessStore, request: NewStoreInvoice): string | undefined => {
  // The request's id is the store's. Left among the fields, which are spread last, it would
  // replace the new invoice's id.
  const { id: _storeId, amount, ...fields } = request;
  const refusal = refusalOf(request);
  if (refusal) return refusal;
  invoicesOf(store).unshift({ id: ++lastId, status: 'New', amount: Number(amount).toFixed(2), ...fields });
  return undefined;
};

export const changeInvoice = (invoice: StoreInvoice, edit: StoreInvoiceEdit): string | undefined => {
  const { storeId: _storeId, id: _id, ...fields } = edit;
  const refusal = refusalOf(edit);
  if (!refusal) Object.assign(invoice, fields);
  return refusal;
};

/** Notes a payment for an invoice in the store's wallet; an amount below 0 is a refund. */
const book = (store: BusinessStore, invoice: StoreInvoice, amount: number, note?: string) => {
  const { available } = store.wallet;
  // Rounding to cents stops float errors from piling up: 0.1 + 0.2 is stored as 0.3.
  available.USDT = round((available.USDT ?? 0) + amount);
  const [seller = '', buyer = ''] = [store.profile.name, invoice.buyer_email];
  const [from_description, to_description] = amount > 0 ? [buyer, seller] : [seller, buyer];
  activityOfStore(store).unshift({
    ...sentDollars(Math.abs(amount).toFixed(2)),
    transfer_type: amount > 0 ? 'payment' : 'refund',
    created_at: new Date().toISOString(),
    from_description,
    to_description,
    note,
  });
};

/** Pays an invoice in full, as its buyer would. */
export const payInvoice = (store: BusinessStore, invoice: StoreInvoice) => {
  // Books the full amount on each call, whatever the status, so call it once per invoice.
  book(store, invoice, Number(invoice.amount), invoice.item_description);
  invoice.status = 'settled';
};

/** Refunds a buyer from the store's wallet, or answers why it could not. */
export const refundInvoice = (store: BusinessStore, request: NewStoreRefund): string | undefined => {
  const invoice = findInvoice(store, request.store_invoice_id);
  if (!invoice) return 'Invoice not found';
  const amount = round(Number(request.amount));
  // Earlier refunds count against the invoice: with 120.00 asked and 90 paid back, 30 more passes
  // and 30.01 is refused.
  const paidBack = refundsOf(store)
    .filter((refund) => refund.store_invoice_id === invoice.id)
    .reduce((sum, refund) => sum + Number(refund.amount), 0);
  if (!(amount > 0)) return 'Amount must be greater than 0';
  if (invoice.status?.toLowerCase() !== 'settled') return 'This invoice has not been paid yet';
  if (round(paidBack + amount) > Number(invoice.amount)) return 'This is more than is left of the invoice';
  if (amount > (store.wallet.available.USDT ?? 0)) return "The store's balance does not cover this refund";

  // All checks come before this step, so a refused refund changes nothing.
  book(store, invoice, -amount, request.description);
  const buyer = personByEmail(invoice.buyer_email ?? '');
  if (buyer) {
    const wallet = walletOf(buyer).available;
    wallet.USDT = round((wallet.USDT ?? 0) + amount);
  }
  // The invoice stays settled, so further partial refunds can follow; this record is what limits
  // them.
  refundsOf(store).unshift({
    id: ++lastId,
    store_invoice_id: invoice.id,
    amount: amount.toFixed(2),
    currency: 'USD',
    status: 'settled',
    description: request.description,
  });
  return undefined;
};
