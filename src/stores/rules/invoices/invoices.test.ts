/*
 * Tables of cases check the invoice rules: which fields of an edit, a new invoice and a refund are
 * refused, what an edit saves after the invoice has changed meanwhile, and how failures and
 * answers to a refund are read. The form tests start from a form without mistakes and spread one
 * change over it, so a case fails through that change alone. Mistakes are compared as ordered
 * lists of field names, so the order of the fields in the rules counts too.
 */
import { NormalizedError } from '@/core/errors/NormalizedError';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { HttpFailure } from '@/core/http/HttpFailure';
import { editFormOf, editMistakes, editOf, type InvoiceEditForm } from './editInvoice';
import { invoiceMistakes, type InvoiceForm } from './newInvoice';
import { refundMistakes, refundOutcome, refundsOf, type RefundForm } from './refund';

/**
 * Shared by the edit, refund and ownership tests. It has no status and no email, so a test that
 * needs them adds them; its amount is the limit in the refund cases.
 */
const invoice = { id: 7, amount: '120.00', order_id: 'A-1', item_description: 'Atlas' };

// Choices are compared letter by letter: "Settled" fails because the list holds "settled", and
// "Paid Late" is a label whose value is "PaidLate".
test.each<[Partial<InvoiceEditForm>, object]>([
  [{}, {}],
  [{ status: 'Settled' }, { status: 'Invalid status' }],
  [
    { status: '', additional_status: '' },
    { status: /required/, additional_status: /required/ },
  ],
  [{ additional_status: 'Paid Late' }, { additional_status: 'Invalid additional status' }],
  [
    { order_id: ' ', amount: '  ', item_description: '' },
    { order_id: /./, amount: /./, item_description: /./ },
  ],
  [{ buyer_email: ' a@b.co' }, { buyer_email: 'Invalid email address' }],
  [{ buyer_email: 'a@b' }, { buyer_email: 'Invalid email address' }],
  [{ buyer_email: 'a@b@c.co' }, { buyer_email: 'Invalid email address' }],
  [{ id: '' }, { id: /missing/ }],
])('an invoice changed to %j has the mistakes %j', (change, mistakes) => {
  // The buyer's email falls back to customer_email and the additional status to "None", which is
  // why the unchanged form has no mistakes.
  const form = editFormOf(3, { ...invoice, status: 'settled', customer_email: 'ama@example.com' });
  const found = editMistakes({ ...form, ...change });
  expect(Object.keys(found)).toEqual(Object.keys(mistakes));
  for (const [field, text] of Object.entries(mistakes)) {
    // toMatch looks for a string anywhere in the message and tries a pattern against it, so both
    // kinds of expectation pass through here.
    expect(found[field as keyof InvoiceEditForm]).toMatch(text as string);
  }
});

// A save is dropped only if the invoice is now paid, its state differs from the start, and the
// edit would alter state or amount. "Marked" is no payment, so "Invalid" is saved over it; after
// "PaidLate", "Expired" is not.
test.each<[string, Partial<InvoiceEditForm>, Partial<InvoiceEditForm>, object | undefined]>([
  ['its description', { item_description: 'Two' }, { status: 'settled' }, { status: 'settled' }],
  ['its status', { status: 'Invalid' }, { additional_status: 'Marked' }, { status: 'Invalid' }],
  ['its status', { status: 'Expired' }, { additional_status: 'PaidLate' }, undefined],
  ['its order', { order_id: 'B-2' }, { amount: '90', item_description: 'Two' }, { amount: '90' }],
  ['its amount', { amount: '90' }, { status: 'settled' }, undefined],
  ['its amount', { amount: '90' }, { additional_status: 'PaidPartial' }, undefined],
  ['its amount', { amount: '90' }, { status: 'Expired' }, { status: 'Expired', amount: '90' }],
])('who changes %s to %j, after it became %j, saves %j', (_what, change, news, saved) => {
  const start = editFormOf(3, { ...invoice, status: 'New' });
  const edit = editOf({ ...start, ...change }, start, { ...start, ...news });
  // Later spreads win: the news replaces the start, the person's own change replaces the news, and
  // the last column settles the rest.
  if (saved) expect(edit).toEqual({ ...start, ...news, ...change, ...saved });
  else expect(edit).toBeUndefined();
});

// A comma is a forbidden character, so "12,50" fails. A single space counts as filled in, and the
// email only has to be present.
test.each<[Partial<InvoiceForm>, string[]]>([
  [{}, []],
  [{ amount: '12,50' }, ['amount']],
  [{ order_id: 'for QuimbelSarnix' }, ['order_id']],
  [{ item_description: 'Atlas: new?' }, ['item_description']],
  [{ item_description: "Ama's half-price atlas." }, []],
  [{ buyer_email: 'abc' }, []],
  [{ order_id: ' ', item_description: ' ' }, []],
  [{ amount: '', buyer_email: '' }, ['amount', 'buyer_email']],
])('a new invoice with %j has mistakes in %j', (change, fields) => {
  const form = {
    amount: '12.50',
    order_id: 'A-1',
    buyer_email: 'ama@example.com',
    item_description: 'Atlas',
  };
  expect(Object.keys(invoiceMistakes({ ...form, ...change }))).toEqual(fields);
});

// The limit itself may be paid back: 120 passes and 120.01 does not. "." parses to NaN, which is
// not greater than 120, so it raises no mistake.
test.each<[Partial<RefundForm>, string[]]>([
  [{ amount: '120' }, []],
  [{ amount: '120.01' }, ['amount']],
  [{ amount: '.' }, []],
  [{ amount: '', description: '' }, ['amount', 'description']],
])('a refund with %j has mistakes in %j', (change, fields) => {
  const form = { amount: '5', description: 'Damaged' };
  expect(Object.keys(refundMistakes({ ...form, ...change }, invoice))).toEqual(fields);
});

test('only refunds that name this very invoice belong to it', () => {
  // The ids are the positions 0, 1 and 2. The comparison is strict, so the text "7" does not match
  // the number 7.
  const refunds = [7, '7', 8].map((store_invoice_id, id) => ({ id, store_invoice_id }));
  expect(refundsOf(invoice, refunds)).toEqual([{ id: 0, store_invoice_id: 7 }]);
});

/**
 * An HttpFailure that carries a response, unlike the lost answer below, which has none.
 */
const refused = (status: number, data: unknown) =>
  new HttpFailure('', { response: { status, data, statusText: '', headers: {} } });

// Only the 422 settles that nothing was done; a 5xx leaves it open even when its body gives a
// reason.
test.each([
  ['a lost answer', new HttpFailure('Check your network'), true],
  ['a gateway that gave up', refused(504, { error: 'No answer' }), true],
  ['a server that broke down', refused(500, '<html>'), true],
  ['a page', new NormalizedError({ code: 'UNREADABLE_ANSWER', message: '', status: 200 }), true],
  ['a server that broke down with a reason', refused(500, { error: 'Internal Server Error' }), true],
  ['a refusal', refused(422, {}), false],
])('after %s the refund may have been made: %s', (_name, failure, mayBe) => {
  expect(mayBeCarriedOut(failure)).toBe(mayBe);
});

// null is not a row, and an answer without a status names no state, so both fall back to "done".
test.each([
  [{ message: 'Saved' }, 'done'],
  [null, 'done'],
  [{ id: 3, status: 'settled' }, 'done'],
  [{ status: 'Rejected' }, 'failed'],
  [{ id: 3, status: 'processing' }, 'pending'],
])('a refund answered with %j is %s', (answer, outcome) => {
  expect(refundOutcome(answer)).toBe(outcome);
});
