/*
 * Lists the stores of a person and finds payments within one store. Store rows go through storeFor
 * together with the person who asks, while payments come straight from the store in the request
 * context, filtered and then cut into pages.
 */
import { Hono } from 'hono';
import type { StorePayment } from '@/agent/stores/data/records';
import { storeFor, storesOf } from '../state/stores';
import { forRole, type StoreCall } from './storeAccess';
import { paymentOf, unknownPayment } from './storeMoney';

const SEARCHED = [
  'id',
  'payerName',
  'payerAccount',
  'payerUserExtId',
  'memo',
  'integrationProductName',
  'amount',
] as const;

/**
 * A payment must pass both filters, and an empty filter passes everything. The search ignores case
 * and accepts a part of a field: 'AN' finds 'Jane'. A missing field counts as empty text, as
 * otherwise 'und' would match the word undefined.
 */
const matches = (payment: StorePayment, { status = '', q = '' }: Record<string, string>) =>
  (!status || payment.status === status) &&
  (!q ||
    SEARCHED.some((name) =>
      String(payment[name] ?? '')
        .toLowerCase()
        .includes(q.toLowerCase()),
    ));

/** The stores of a person, with the payments to them. */
export const stores = new Hono<StoreCall>();

stores.get('/stores', (c) => {
  const person = c.get('person');
  const { status = 'all' } = c.req.query();
  const rows = storesOf(person).map((store) => storeFor(person, store));
  return c.json({ data: rows.filter((store) => status === 'all' || store.status === status) });
});

// Only ids of stores match: other paths have a word in this place.
stores.get('/stores/:storeId{store-[0-9]+}', forRole('staff'), (c) =>
  c.json({ data: storeFor(c.get('person'), c.get('store')) }),
);

stores.get('/stores/:storeId/payments', forRole('staff'), (c) => {
  const query = c.req.query();
  const found = c.get('store').payments.filter((payment) => matches(payment, query));
  const offset = Number(query.offset ?? 0);
  // The total counts all matches, not the page: with 60 matches and offset 50, the default limit
  // of 25 gives the last 10 and a total of 60.
  const payments = found.slice(offset, offset + Number(query.limit ?? 25));
  return c.json({ data: { total: found.length, payments } });
});

stores.get('/stores/:storeId/payments/:paymentId', forRole('staff'), (c) => {
  const payment = paymentOf(c);
  return payment ? c.json({ data: payment }) : unknownPayment(c);
});
