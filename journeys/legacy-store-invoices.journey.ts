/*
 * Drives the invoice and refund screens of a legacy store in a browser, and checks what a person
 * is told when an answer is refused, late or lost. A test prepares a person with a store, signs in
 * and opens the invoice list, then works through the labels on the page while `journey` diverts or
 * holds requests. A detour or hold has to be in place before the press that sends the request.
 * Results are read from the page and, where money or exact fields matter, from the recorded calls
 * and the stored balances. The last block hands the same refund to a shared set of money faults.
 */
import { readFile } from 'node:fs/promises';
import type { Page, Route } from '@playwright/test';
import { expect, test, type Journey, type Person } from './support/journey';
import { SETTLES_WITHIN_MS, survivesAllFaults, type MoneyWay } from './support/moneyFaults';
import { answerAlert, button, field, heading, mentioned, press, select, tab } from './support/page';
import { tapTwice } from './support/tapTwice';

const INVOICES = '/invoices';
const REFUNDS = '/refunds';

/**
 * Asks for the stores again on each call, so a test that calls it after a payment gets the new
 * balance and not the one from the start. The person must have a store, since the first entry is
 * taken unchecked.
 */
const storeOf = async (journey: Journey, person: Person) => (await journey.businessStores(person))[0]!;

/**
 * `fields` is spread last, so a test that passes its own `balances` replaces the 500 USDT, while
 * one that passes `invoices` keeps them.
 */
const openStore = async (journey: Journey, fields: Record<string, unknown> = {}) => {
  const person = await journey.person({ business_stores: [{ balances: { USDT: 500 }, ...fields }] });
  await journey.openSignedIn(person, { mode: 'legacy' });
  const store = await storeOf(journey, person);
  await journey.openRoute('StoreInvoice', { storeId: store.id });
  return { person, store };
};

test('an invoice is written, paid, saved as a file and paid back in part', async ({ page, journey }) => {
  const { person, store } = await openStore(journey);
  const buyer = await journey.person();
  await expect(mentioned(page, 'No invoices found')).toBeVisible();

  await press(page, 'Create Invoice');
  // The first press opened the form; this one, on the button of the same name in it, submits it
  // empty to bring up all four messages.
  await press(page, 'Create Invoice');
  await expect(page.getByRole('alert')).toHaveText([
    'Amount is required',
    'Order ID is required',
    'Email is required',
    'Item description is required',
  ]);
  await expect(field(page, 'Amount*')).toBeFocused();
  // Typed key by key with a decimal comma. The request further down carries '64.50', so the field
  // has to turn the comma into a point.
  await field(page, 'Amount*').pressSequentially('64,50');
  await field(page, 'Order ID*').fill('QuimbelSarnix 7');
  await field(page, 'Buyer Email*').fill(buyer.email);
  await field(page, 'Item Description*').fill('Six school readers');
  await press(page, 'Create Invoice');
  await expect(page.getByRole('alert')).toHaveText(/^Order ID cannot contain special characters/);
  // Both submits so far were stopped by the form itself, so no request may have gone out.
  expect(await journey.calls(INVOICES, 'POST')).toEqual([]);
  await field(page, 'Order ID*').fill('A-7');
  // The held answer keeps the first request open while the second tap lands. Without the hold the
  // form could be gone before that tap, and the test would prove nothing about double sending.
  const letGo = await journey.hold(INVOICES);
  await tapTwice(button(page, 'Create Invoice'), 100);
  await expect(field(page, 'Amount*')).not.toBeEditable();
  await letGo();
  await answerAlert(page, 'OK', 'Successful', 'Invoice created successfully');
  // `more` catches a second request from the double tap, so it has to be empty.
  const [sent, ...more] = await journey.calls(INVOICES, 'POST');
  expect(more).toEqual([]);
  expect(sent!.body.store_invoice).toEqual({
    id: store.id,
    amount: '64.50',
    order_id: 'A-7',
    buyer_email: buyer.email,
    item_description: 'Six school readers',
    currency: 'USD',
    invoice_type: 'Standard',
  });

  const card = button(page, /^Order ID/);
  await expect(card).toContainText(/NEW64\.50 USD/i);
  // The payment goes straight to the server, past the app. The card is expected to read settled
  // only after the change of tabs below.
  await page.request.post(`/pay-store/${store.store_username}/${await invoiceId(page)}`);
  await tab(page, 'Refunds').click();
  await expect(mentioned(page, 'No refunds found')).toBeVisible();
  await tab(page, 'Invoices').click();
  await expect(card).toContainText('settled');

  // Three downloads follow: an error status, a good status whose body is no PDF, and a real file.
  // Each detour is used up by one press, which is why the third press gets through.
  await journey.detour({ path: '/download_pdf', status: 404, body: { error: 'Gone' } });
  await press(page, /^Download invoice/);
  await answerAlert(page, 'OK', 'Download Failed', 'Server returned status code: 404');
  await journey.detour({ path: '/download_pdf', status: 200, body: '<html>' });
  await press(page, /^Download invoice/);
  await answerAlert(page, 'OK', 'Download Failed', 'There was an error downloading the invoice: ');
  // Waiting starts before the press and is not awaited yet, because a download that begins earlier
  // than the wait would be missed.
  const saving = page.waitForEvent('download');
  await press(page, /^Download invoice/);
  const file = await saving;
  expect(file.suggestedFilename()).toMatch(/^invoice-\d+\.pdf$/);
  // latin1 turns each byte into one character, so binary parts of the PDF cannot break the
  // reading. `[^]*` also runs across line breaks, which a plain dot would not.
  expect(await readFile(await file.path(), 'latin1')).toMatch(/^%PDF-1\.4[^]*Total: 64\.50 USD[^]*%%EOF\n$/);

  await card.click();
  await press(page, 'Process Refund');
  // One cent more than the invoice of 64.50, the smallest amount that has to be refused.
  await field(page, 'Refund Amount').fill('64.51');
  await press(page, 'Process Refund');
  await expect(page.getByRole('alert')).toHaveText([
    'Refund amount cannot exceed invoice amount',
    'Description is required',
  ]);
  await field(page, 'Refund Amount').fill('12');
  // The caret is put behind the 12 before the comma is typed, so that ',5' ends up as 12.5 and not
  // in front of the number.
  await field(page, 'Refund Amount').press('End');
  await field(page, 'Refund Amount').pressSequentially(',5');
  await expect(field(page, 'Refund Amount')).toHaveValue('12.5');
  await field(page, 'Description').fill('One came torn');
  await journey.detour({ path: REFUNDS, method: 'POST', status: 422, body: { error: 'Paused for today' } });
  await press(page, 'Process Refund');
  await answerAlert(page, 'OK', 'Oops!', 'Paused for today');
  // Pressed again without filling anything in, which shows that the refusal left the amount and
  // the description in the form.
  await press(page, 'Process Refund');
  await answerAlert(page, 'OK', 'Success', 'Refund processed successfully');
  await expect(mentioned(page, '12.50 USD')).toBeVisible();
  await expect(mentioned(page, 'One came torn')).toBeVisible();
  // 500 at the start, plus 64.50 paid, less 12.50 refunded, makes 552. The buyer's wallet holds
  // just the refund, as the payment was not taken from it.
  expect((await storeOf(journey, person)).usd_wallet_balance).toBe('552');
  expect((await journey.wallet(buyer)).USDT).toBe(12.5);
});

/**
 * Keeps the digits of the button's label, so the label may hold no number but the id. The page
 * must show a single invoice, because Playwright refuses to read an attribute when several
 * elements match.
 */
const invoiceId = async (page: Page) =>
  (await button(page, /^Edit invoice/).getAttribute('aria-label'))!.replace(/\D/g, '');

test('an invoice is changed; what is wrong with it is told first', async ({ page, journey }) => {
  // Stored values that the form has to mend: there is no buyer email, so the customer's is shown
  // in its place, and the empty `additional_status` is sent as 'None'.
  const invoice = {
    status: 'Settled',
    buyer_email: '',
    customer_email: 'ama@example.com',
    additional_status: '',
  };
  const { store } = await openStore(journey, { invoices: [invoice, { amount: '8.00' }] });
  await expect(mentioned(page, 'ama@example.com')).toBeVisible();
  await button(page, /^Edit invoice/)
    .first()
    .click();
  await expect(field(page, 'Buyer Email')).toHaveValue('ama@example.com');
  // A blank counts as no order ID.
  await field(page, 'Order ID').fill(' ');
  await field(page, 'Amount(USD)').fill('99,5');
  await press(page, 'Save Changes');
  await expect(page.getByRole('alert')).toHaveText(['Order ID is required', 'Invalid status']);
  await field(page, 'Order ID').fill('B-8');
  // The stored 'Settled' is refused as a status until the option is picked anew; after that the
  // request carries 'settled' in small letters.
  await select(page, 'Status, Settled').click();
  await page.getByRole('option', { name: 'Settled' }).click();
  await journey.detour({ path: INVOICES, method: 'PUT', status: 422, body: { error: 'Closed' } });
  await press(page, 'Save Changes');
  await answerAlert(page, 'OK', 'Error', 'Closed');
  // The change reaches the server but its answer is lost. The person must still hear of success,
  // and the list must show the new amount.
  await journey.detour({ path: INVOICES, method: 'PUT', drop: 'after' });
  await press(page, 'Save Changes');
  await answerAlert(page, 'OK', 'Successful', 'Invoice updated successfully');
  await expect(field(page, 'Order ID')).toBeHidden();
  await expect(mentioned(page, '99.50 USD')).toBeVisible();
  // The last call is taken because the refused save was a PUT too. The item description was not
  // touched in the form and is sent along from the stored invoice.
  expect((await journey.calls(INVOICES, 'PUT')).at(-1)!.body.store_invoice).toEqual({
    storeId: store.id,
    id: expect.any(Number),
    order_id: 'B-8',
    status: 'settled',
    additional_status: 'None',
    buyer_email: 'ama@example.com',
    item_description: 'Two hardback atlases',
    amount: '99.5',
  });
});

test('while one invoice is still being saved another one can be changed', async ({ page, journey }) => {
  // The clock is installed before the app opens, so that the app's timers run on it and the test
  // can move them on.
  await page.clock.install();
  const { store } = await openStore(journey, { invoices: [{ amount: '8.00' }, { amount: '9.00' }] });
  const edits = button(page, /^Edit invoice/);
  const id = (await edits.first().getAttribute('aria-label'))!.replace(/\D/g, '');
  // Holds the save of this one invoice by its full path, so that the save of the other one can
  // pass.
  const letGo = await journey.hold(`/api/v1/stores/${store.id}/invoices/${id}`, 'PUT');
  await edits.first().click();
  await press(page, 'Save Changes');
  await expect(field(page, 'Order ID')).not.toBeEditable();
  await page.clock.fastForward(6000);
  await expect(mentioned(page, /This is taking longer than usual/)).toBeInViewport();
  // Closing the form does not end the save. The invoice's edit button stays disabled until the
  // answer is in, which keeps a second change from overtaking the first.
  await page.keyboard.press('Escape');
  await expect(field(page, 'Order ID')).toBeHidden();
  await expect(edits.first()).toBeDisabled();

  await edits.last().click();
  await field(page, 'Order ID').fill('B-8');
  await press(page, 'Save Changes');
  // Anchored at both ends, because this message must come without an order ID. The late one below
  // names its invoice, since its form is no longer open to show which one is meant.
  await answerAlert(page, 'OK', 'Successful', /^Invoice updated successfully$/);
  await expect(field(page, 'Order ID')).toBeHidden();
  await letGo();
  await answerAlert(page, 'OK', 'Successful', `Order ID ${id}: Invoice updated successfully`);
  await expect(edits.first()).toBeEnabled();
});

// Both statuses must read as a missing right to see refunds. The 401 may not be taken here for a
// session that has ended, or the invoices would be gone as well.
for (const [status, error] of [
  [403, 'No'],
  [401, 'You are not authorized to perform this action'],
] as const) {
  test(`who may not see refunds, by a ${status}, still sees the invoices`, async ({ page, journey }) => {
    // Refunds can be read more than once, by the list and by the invoice's own page, so the
    // refusal is set for nine requests instead of one.
    await journey.detour({ path: REFUNDS, method: 'GET', status, body: { error }, times: 9 });
    await openStore(journey, { invoices: [{}] });
    await expect(mentioned(page, '120.00 USD')).toBeVisible();
    await tab(page, 'Refunds').click();
    await expect(mentioned(page, 'You are not authorized to view refunds.')).toBeVisible();
    await tab(page, 'Invoices').click();
    await mentioned(page, '120.00 USD').click();
    await expect(button(page, 'Process Refund')).toBeVisible();
    await expect(heading(page, 'Refund Information')).toBeHidden();
  });
}

/**
 * Opens the form and fills it without sending, so that a test can still set up its detours. The
 * next press on 'Create Invoice' sends it.
 */
const fillInvoice = async (page: Page) => {
  await press(page, 'Create Invoice');
  await field(page, 'Amount*').fill('64.5');
  await field(page, 'Order ID*').fill('A-7');
  await field(page, 'Buyer Email*').fill('ama@example.com');
  await field(page, 'Item Description*').fill('Six school readers');
};

test('an invoice that may have been written is looked for, not offered again', async ({ page, journey }) => {
  await openStore(journey);
  await fillInvoice(page);
  // The app gets a 504 while the server has not written the invoice yet. `carryOut` makes that
  // happen later, so the invoice can turn up after the warning was read.
  const carryOut = await journey.detour({
    path: INVOICES,
    method: 'POST',
    status: 504,
    carriedOut: 'later',
  });
  await press(page, 'Create Invoice');
  await answerAlert(page, 'OK', 'Processing', "Look at this store's invoices before you create it again.");
  await carryOut();
  await journey.arriveAt('StoreInvoice');
  await expect(mentioned(page, '64.50 USD')).toBeVisible();
});

test('who has left an invoice that took long hears that it was refused', async ({ page, journey }) => {
  await page.clock.install();
  await openStore(journey);
  await fillInvoice(page);
  await journey.detour({ path: INVOICES, method: 'POST', status: 422, body: { error: 'Not today' } });
  // The list is read before the invoice goes out, and neither takes the 10 seconds after which it would be cut.
  const letRead = await journey.hold(INVOICES, 'GET');
  const letGo = await journey.hold(INVOICES);
  await press(page, 'Create Invoice');
  // The read takes 8 seconds and the write is then given 5, so 13 pass in all without either being
  // cut.
  await page.clock.runFor(8000);
  await letRead();
  await page.clock.runFor(5000);
  await button(page, 'Go back').last().click();
  await journey.arriveAt('StoreInvoice');
  await letGo();
  // The form has been left, so the message has to name the order and offers a way back to it.
  await answerAlert(page, 'View', 'Invoice Not Created', 'Order ID A-7: Not today');
});

test('a lost refund is not offered again while the refunds cannot be seen', async ({ page, journey }) => {
  const { store } = await openStore(journey, { invoices: [{}] });
  // Refuses reading alone. A POST falls through to the other handlers, so the refund itself can
  // still be sent and meet the detour below.
  const refuse = (route: Route) =>
    route.request().method() === 'GET' ? route.fulfill({ status: 403, json: {} }) : route.fallback();
  await page.route(`**/stores/${store.id}/refunds`, refuse);
  await press(page, /^Order ID/);

  await press(page, 'Process Refund');
  await field(page, 'Refund Amount').fill('30');
  await field(page, 'Description').fill('One came torn');
  await journey.detour({ path: REFUNDS, method: 'POST', drop: 'after' });
  await press(page, 'Process Refund');
  await answerAlert(page, 'OK', 'Processing', "Look at this invoice's refunds before you refund again.");
  await expect(mentioned(page, /Look at them before you refund again/)).toBeVisible();
  await expect(button(page, 'Process Refund')).toBeHidden();

  // Must be the same pattern as in `page.route`, or the refusal would stay and the retry could not
  // show the refund.
  await page.unroute(`**/stores/${store.id}/refunds`);
  await press(page, 'Retry');
  await expect(mentioned(page, '30.00 USD')).toBeVisible();
  // What was there before is not known, so the refund stays open for as long as it may take.
  await expect(button(page, 'Process Refund')).toBeVisible({ timeout: 40_000 });
});

test('a refund that may still arrive is not offered again, also after a visit elsewhere', async ({
  page,
  journey,
}) => {
  await openStore(journey, { invoices: [{}] });
  await press(page, /^Order ID/);
  await press(page, 'Process Refund');
  await field(page, 'Refund Amount').fill('30');
  await field(page, 'Description').fill('One came torn');
  const carryOut = await journey.detour({
    path: REFUNDS,
    method: 'POST',
    status: 504,
    carriedOut: 'later',
  });
  await press(page, 'Process Refund');
  await answerAlert(page, 'OK', 'Processing');
  await journey.arriveAt('InvoiceDetail');
  await expect(mentioned(page, 'A refund of this invoice may still be on its way.')).toBeVisible();
  // The invoice is closed and opened again to show that the warning outlives the screen it first
  // appeared on.
  await page.keyboard.press('Escape');
  await press(page, /^Order ID/);
  await expect(mentioned(page, 'A refund of this invoice may still be on its way.')).toBeVisible();
  await expect(button(page, 'Process Refund')).toBeHidden();
  await carryOut();
  await expect(mentioned(page, '30.00 USD')).toBeVisible({ timeout: SETTLES_WITHIN_MS });
  await expect(button(page, 'Process Refund')).toBeVisible();
});

/**
 * Goes to the first invoice of the first store from wherever the app stands. Hidden matches are
 * filtered out, because a list on a covered screen may still be in the page.
 */
const paidInvoice = async ({ page, journey, person }: MoneyWay) => {
  const store = await storeOf(journey, person);
  await journey.openRoute('StoreInvoice', { storeId: store.id });
  await button(page, /^Order ID/)
    .filter({ visible: true })
    .first()
    .click();
  await journey.arriveAt('InvoiceDetail');
};

survivesAllFaults({
  name: 'a refund of a legacy store',
  mode: 'legacy',
  person: { business_stores: [{ balances: { USDT: 900 }, invoices: [{}] }] },
  fill: async (way) => {
    const { page } = way;
    await paidInvoice(way);
    await press(page, 'Process Refund');
    await field(page, 'Refund Amount').fill('30');
    await field(page, 'Description').fill('One came torn');
  },
  sum: '30.00 USD',
  steps: [{ button: 'Process Refund', path: REFUNDS, leadsTo: 'Refund processed successfully' }],
  isOrder: true,
  hasNoKey: true,
  isSoughtAtOnce: true,
  isUnread: true,
  // The store starts with 900, so after a refund of 30 it holds 870 and ['refund'] is returned; at
  // 900 the list is empty. The balance is stored as text, hence `Number`.
  moved: async ({ journey, person }) =>
    Number((await storeOf(journey, person)).usd_wallet_balance) < 900 ? ['refund'] : [],
  seesMovement: async (way) => {
    const { page, journey } = way;
    // `isVisible` answers at once without waiting, so this closes a message that is already there
    // and goes on if there is none.
    if (await page.getByRole('alertdialog').isVisible()) await press(page, 'OK');
    const refund = mentioned(page, '30.00 USD');
    if ((await journey.routes()).at(-1) === 'InvoiceDetail') {
      await expect(refund).toBeVisible({ timeout: SETTLES_WITHIN_MS });
      return;
    }
    // After a new start the app does not know that a refund is on its way, so the person has to look again.
    await expect(async () => {
      // Each try opens the invoice anew, as an open page may not learn of the refund. The short
      // wait of 3 seconds leaves room for several tries.
      await paidInvoice(way);
      await expect(refund).toBeVisible({ timeout: 3000 });
    }).toPass({ timeout: SETTLES_WITHIN_MS });
  },
});
