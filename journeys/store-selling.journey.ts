/*
 * Checks how a store asks for money: single invoices, and Pay Buttons that can be shared or
 * embedded. openStore gives each test a person with one store and lands on the screen under test;
 * its extra fields set up roles, balances, invoices or buttons. The usual path is to fill the
 * form, compare the request that was sent with what was typed, and then let a customer pay through
 * the copied link. Other tests lose, refuse or delay an answer, or take away the right to change
 * things.
 */
import { readFile } from 'node:fs/promises';
import type { Page } from '@playwright/test';
import { expect, test, type Journey } from './support/journey';
import { answer, button, copied, field, heading, press } from './support/page';
import { payAt } from './support/payAt';

/**
 * For boxes that report a failure and are closed with OK. Questions to confirm go through answer
 * instead.
 */
const alertBox = (page: Page, name: string) => page.getByRole('alertdialog', { name });
/**
 * The name has to match as a whole, so that a card is not confused with another whose name merely
 * contains it.
 */
const card = (page: Page, name: string) => page.getByRole('group', { name, exact: true });
/** Patterns for the texts of buttons, each of which has an icon before it. */
const buttons = (...names: string[]) => names.map((name) => new RegExp(`${name}$`));

type Screen = 'AgentStoreInvoices' | 'AgentStorePayLinks';

/** Makes a person with one store, and opens a screen of that store. */
const openStore = async (journey: Journey, screen: Screen, fields: object = {}) => {
  // The extra fields are spread last, so a test may also replace the name.
  const person = await journey.person({ stores: [{ name: 'Harbour Books', ...fields }] });
  const [store] = await journey.stores(person);
  await journey.openSignedIn(person);
  await journey.openRoute(screen, { storeId: store!.id });
  return { person, storeId: store!.id };
};

test('a customer is billed once, gets the link, and pays', async ({ page, journey }) => {
  const customer = await journey.person();
  // The order of the holdings counts: USDq comes first and is read back as balances[0] at the end,
  // where 20 and the paid 12.5 make 32.5.
  const { person, storeId } = await openStore(journey, 'AgentStoreInvoices', {
    holdings: { USDq: 20, NGNq: 500 },
  });
  await expect(page.getByText('No invoices yet')).toBeVisible();
  await press(page, 'New invoice');
  // An empty form has to report both missing fields at once and put the cursor in the first of
  // them.
  await press(page, 'Create invoice');
  await expect(page.getByText('Enter an amount to bill.')).toBeVisible();
  await expect(page.getByText("Say what you're billing for.")).toBeVisible();
  await expect(field(page, 'Amount')).toBeFocused();

  // Typed key by key, so that the comma passes through the field's own input handling, which turns
  // it into a point.
  await field(page, 'Amount').pressSequentially('12,5');
  await expect(field(page, 'Amount')).toHaveValue('12.5');
  // The next three values are cleaned before they are sent: the angle brackets are dropped, the
  // spaces around the address are trimmed, and "order 42 x!" becomes "order-42-x".
  await field(page, "What you're billing for").fill('Two <paperbacks>');
  await field(page, 'Buyer email (optional)').fill(` ${customer.email} `);
  await field(page, 'Order ID (optional)').fill('order 42 x!');
  await button(page, 'Create invoice').dblclick();
  await expect(heading(page, /^Invoice INV-\d+ created$/)).toBeVisible();
  await expect(page.getByText(`We emailed the pay link to ${customer.email}.`)).toBeVisible();
  // Comparing the whole list also shows that the double click sent one request: a second invoice
  // would be a second element.
  const made = await journey.calls(`/${storeId}/invoices`, 'POST');
  expect(made.map(({ body }) => body)).toEqual([
    {
      amount: '12.5',
      currency: 'USDq',
      buyerEmail: customer.email,
      orderId: 'order-42-x',
      note: 'Two paperbacks',
    },
  ]);

  // The locator is resolved anew at each use, so it still works after the reload. It also relies
  // on there being one invoice: with two, these checks would fail as ambiguous.
  const row = page.getByRole('listitem');
  await expect(row).toContainText('12.50 USDqOpen');
  await row.getByRole('button', { name: 'Copy link' }).click();
  await expect(button(row, 'Copied link')).toBeVisible();
  const link = await copied(page);
  await payAt(journey, link, customer);
  // The mailed link must be the same as the copied one, so that the customer can't be billed
  // through two different links.
  expect((await journey.mails(customer.email))[0]!.link).toBe(link);
  await page.reload();
  await expect(button(page, 'Profile')).toBeVisible();
  await journey.openRoute('AgentStoreInvoices', { storeId });
  await expect(row).toContainText('12.50 USDqPaid');
  // A list of patterns has to match in number and order, so this also proves that Cancel and the
  // link buttons are gone once the invoice is paid.
  await expect(row.getByRole('button')).toHaveText(buttons('PDF'));
  expect((await journey.stores(person))[0]!.balances[0]).toMatchObject({ symbol: 'USDq', balance: '32.5' });
});

test('an invoice whose answer was lost counts, and a refused one stays in the form', async ({
  page,
  journey,
}) => {
  await openStore(journey, 'AgentStoreInvoices');
  // Opens the form as well as filling it, so it can be used again after an invoice has been made.
  const fill = async () => {
    await press(page, 'New invoice');
    await field(page, 'Amount').fill('40');
    await field(page, "What you're billing for").fill('Repairs');
  };
  await fill();
  // The invoice is made but the answer is lost. The page has to recognise it as created, and
  // exactly one may be in the list.
  await journey.detour({ path: '/invoices', method: 'POST', drop: 'after' });
  await press(page, 'Create invoice');
  await expect(heading(page, /^Invoice .+ created$/)).toBeVisible();
  await expect(page.getByRole('listitem')).toHaveCount(1);

  await fill();
  // The server may send several messages in a list; the page is expected to join them with a point
  // and a space.
  await journey.detour({
    path: '/invoices',
    method: 'POST',
    status: 400,
    body: { message: ['Too much', 'Too late'] },
  });
  await press(page, 'Create invoice');
  await expect(page.getByRole('alert')).toHaveText('Too much. Too late');
  // The first "Cancel" on the page cancels the invoice above the form.
  await button(page, 'Cancel').nth(1).click();
  // Canceling closes the form but keeps the input, so a refused invoice doesn't have to be typed
  // again.
  await press(page, 'New invoice');
  await expect(field(page, "What you're billing for")).toHaveValue('Repairs');
});

test('an invoice that is made late is billed once, also by who leaves meanwhile', async ({
  page,
  journey,
}) => {
  const { storeId } = await openStore(journey, 'AgentStoreInvoices');
  await press(page, 'New invoice');
  await field(page, 'Amount').fill('40');
  await field(page, "What you're billing for").fill('Repairs');
  // The server does nothing until carryOut is called, so for a while it is open whether the
  // invoice will exist.
  const carryOut = await journey.detour({
    path: '/invoices',
    method: 'POST',
    status: 504,
    carriedOut: 'later',
  });
  await press(page, 'Create invoice');
  await expect(page.getByRole('alert')).toHaveText(/^We got no answer yet/);
  await press(page, 'Back');
  await journey.openRoute('AgentStoreInvoices', { storeId });
  // The doubt has to outlast leaving the screen. If the button were enabled here, the customer
  // could be billed twice.
  await expect(button(page, 'New invoice')).toBeDisabled();
  await carryOut();
  // Nobody presses anything after carryOut: the screen has to notice the late invoice itself and
  // only then allow a new one.
  await expect(page.getByRole('listitem')).toHaveCount(1);
  await expect(button(page, 'New invoice')).toBeEnabled();
});

test('an invoice is saved as a file, and canceled after a second thought', async ({ page, journey }) => {
  const invoices = [{ invoiceNumber: 'INV/24/001', amount: '1250', note: 'Shelves (oak)' }];
  const { storeId } = await openStore(journey, 'AgentStoreInvoices', { invoices });
  const row = page.getByRole('listitem');
  // The body is a piece of HTML, which must not reach the user; the box has to show the app's own
  // sentence.
  await journey.detour({ path: '/pdf', status: 500, body: '<html>' });
  await press(page, 'PDF');
  await expect(alertBox(page, "Couldn't open the PDF")).toContainText(
    "Couldn't download the PDF. Try again.",
  );
  await press(page, 'OK');
  // The wait is set up before the press and awaited after it. Started later, it could miss a quick
  // download.
  const saving = page.waitForEvent('download');
  await press(page, 'PDF');
  const file = await saving;
  // Slashes can't be part of a file name, so INV/24/001 becomes INV24001.
  expect(file.suggestedFilename()).toBe('invoice-INV24001.pdf');
  // latin1 turns each byte into one character, so binary content can't spoil the text. The class
  // [^] also matches line breaks, which lets the pattern span the file from its header to its end
  // mark.
  expect(await readFile(await file.path(), 'latin1')).toMatch(/^%PDF-1\.4[^]*Total: 1250 USDq[^]*%%EOF\n$/);

  await row.getByRole('button', { name: 'Cancel' }).click();
  await answer(page, 'Never mind');
  // Declining the question must send nothing. The detour after it therefore meets the first real
  // attempt.
  expect(await journey.calls(`/${storeId}/invoices`, 'DELETE')).toHaveLength(0);
  await journey.detour({
    path: '/invoices',
    method: 'DELETE',
    status: 403,
    body: { message: 'Managers only' },
  });
  // Refused with the server's own words in the box. The invoice stays open, so the same button
  // works on the next try.
  await row.getByRole('button', { name: 'Cancel' }).click();
  await answer(page, 'Cancel invoice');
  await expect(alertBox(page, "Couldn't cancel it")).toContainText('Managers only');
  await press(page, 'OK');
  await row.getByRole('button', { name: 'Cancel' }).click();
  await answer(page, 'Cancel invoice');
  await expect(row).toContainText('Canceled');
  await expect(row.getByRole('button')).toHaveText(buttons('PDF'));
});

test('a Pay Button is made, shown, paid through, changed, switched off and removed', async ({
  page,
  journey,
}) => {
  const payer = await journey.person();
  const { person, storeId } = await openStore(journey, 'AgentStorePayLinks', {
    holdings: { USDq: 0, JPYq: 0 },
  });
  await press(page, 'Create a Pay Button');
  await press(page, 'Create Pay Button');
  await expect(page.getByText('Enter the product name shown at checkout.')).toBeVisible();
  await field(page, 'Product name').fill('Pro plan');
  await field(page, 'Amount').pressSequentially('12,5');
  await field(page, 'Custom button text').fill('Buy "now"');
  await field(page, 'Return URL (optional)').fill('HTTPS://shop.example/thanks');
  await expect(field(page, 'Return URL (optional)')).toHaveValue('shop.example/thanks');
  await button(page, 'Create Pay Button').dblclick();
  await journey.arriveAt('AgentStorePayLinks');
  const made = await journey.calls('/integrations', 'POST');
  expect(made.map(({ body }) => body)).toEqual([
    {
      integrationType: 'pay_button',
      description: 'Pro plan',
      ctaHeading: 'PAY',
      currency: 'USDq',
      ctaText: 'Buy "now"',
      amount: '12.5',
      returnUrl: 'https://shop.example/thanks',
    },
  ]);

  // Found by the product name, which the test does not change, so the same locator serves after
  // the edit and the switch-off.
  const pro = card(page, 'Pro plan');
  await expect(pro).toContainText('12.50 USDq');
  await pro.getByRole('button', { name: 'QR' }).click();
  await expect(page.getByRole('img', { name: 'QR code to pay Pro plan' })).toBeVisible();
  await pro.getByRole('button', { name: 'Hide' }).click();
  await pro.getByRole('button', { name: 'Copy link' }).click();
  // The store began with 0 USDq, so the 12.5 in the next check can only come from this payment.
  await payAt(journey, await copied(page), payer);
  expect((await journey.stores(person))[0]!.balances[0]).toMatchObject({ balance: '12.5' });
  await pro.getByRole('button', { name: /Add it to your website/ }).click();
  await pro.getByRole('button', { name: 'Copy embed code' }).click();
  await expect(pro.getByText('Copied')).toBeVisible();
  // The button text contains quotes. They have to be written as &quot; or they would end the
  // data-label attribute early.
  expect(await copied(page)).toMatch(
    /^<script src="http[^"]+\/qspay\.js" data-pk="pk_\w+" data-label="Buy &quot;now&quot;"><\/script>$/,
  );

  await pro.getByRole('button', { name: 'Edit' }).click();
  await expect(field(page, 'Amount')).toHaveValue('12.5');
  // Clearing a text has to send it as an empty string. Left out of the change, the old text could
  // stay on the server.
  await field(page, 'Custom button text').fill('');
  await press(page, 'Tip');
  await press(page, 'Save changes');
  await journey.arriveAt('AgentStorePayLinks');
  const [edit] = await journey.calls('/integrations', 'PATCH');
  expect(edit!.body).toMatchObject({ ctaHeading: 'TIP', ctaText: '', note: '', amount: '12.5' });

  // Switching off only hides the button behind the "switched off" list. Removing is offered there,
  // and the single DELETE counted at the end shows that switching off did not send one.
  await pro.getByRole('button', { name: 'Switch off' }).click();
  await answer(page, 'Switch off');
  await expect(page.getByText('No Pay Buttons yet')).toBeVisible();
  await press(page, 'Show switched off (1)');
  await expect(pro.getByRole('button')).toHaveText(buttons('Switch on', 'Remove'));
  await pro.getByRole('button', { name: 'Remove' }).click();
  await answer(page, 'Remove permanently');
  await expect(pro).toBeHidden();
  expect((await journey.calls(`/${storeId}/integrations`, 'DELETE')).length).toBe(1);
});

test('a web shop is connected once all of its addresses are there', async ({ page, journey }) => {
  await openStore(journey, 'AgentStorePayLinks');
  await press(page, 'New Pay Button');
  await press(page, 'WooCommerce');
  await field(page, 'Order completion / thank-you URL').fill('shop.example/done');
  // Two faults at once: "shop" is not a web address, and the third field is empty. Both have to be
  // named in one go.
  await field(page, 'Order pay / return URL').fill('shop');
  await press(page, 'Connect WooCommerce');
  await expect(page.getByText("That doesn't look like a web address.")).toBeVisible();
  await expect(page.getByText('Fill in all three WooCommerce URLs.')).toBeVisible();
  await field(page, 'Order pay / return URL').fill('shop.example/pay');
  await field(page, 'Payment notifications URL').fill('shop.example/told');
  // The 409 is shown as an inactive store. It is used up by one press, and the next press sends
  // the same input without typing it again.
  await journey.detour({ path: '/integrations', method: 'POST', status: 409 });
  await press(page, 'Connect WooCommerce');
  await expect(page.getByRole('alert')).toHaveText(
    'This store is inactive. Turn it back on before adding Pay Buttons.',
  );
  await press(page, 'Connect WooCommerce');
  await expect(card(page, 'WooCommerce')).toContainText('WooCommerce checkout');
});

test('staff see and share what they cannot change', async ({ page, journey }) => {
  const integrations = [{ description: 'Tea' }, { description: 'Cake', status: 'inactive' }];
  const invoices = [{}, { status: 'paid' }];
  // As staff, the open invoice keeps Share, Copy link and PDF but lacks Cancel, and new ones can't
  // be made.
  const { storeId } = await openStore(journey, 'AgentStoreInvoices', {
    role: 'staff',
    integrations,
    invoices,
  });
  const rows = page.getByRole('listitem');
  await expect(rows.first().getByRole('button')).toHaveText(buttons('Share', 'Copy link', 'PDF'));
  await expect(button(page, 'New invoice')).toBeHidden();
  await journey.openRoute('AgentStorePayLinks', { storeId });
  await expect(card(page, 'Tea').getByRole('button', { name: 'Share' })).toBeVisible();
  await expect(card(page, 'Tea').getByRole('button', { name: 'Switch off' })).toBeHidden();
  await expect(button(page, 'New Pay Button')).toBeHidden();
  // Opened directly by its route, because staff have no button that leads there. The form has to
  // refuse by itself.
  await journey.openRoute('AgentStorePayLinkEdit', { storeId });
  await expect(page.getByText('Only owners and managers can change Pay Buttons.')).toBeVisible();
});

test('an inactive store takes its Pay Buttons away, and still bills its customers', async ({
  page,
  journey,
}) => {
  const integrations = [
    { id: 'tea', description: 'Tea' },
    { description: 'Cake', status: 'inactive' },
  ];
  // Tea is active itself and off only because its store is, while Cake was switched off on its
  // own. That is why the count below is 1 and not 2.
  const { storeId } = await openStore(journey, 'AgentStorePayLinks', { status: 'inactive', integrations });
  await expect(page.getByText(/^This store is inactive, so its Pay Buttons are off/)).toBeVisible();
  await expect(button(page, 'New Pay Button')).toBeHidden();
  await expect(card(page, 'Tea').getByRole('button', { name: 'Edit' })).toBeHidden();
  await press(page, 'Show switched off (1)');
  await expect(card(page, 'Cake').getByRole('button')).toHaveText(buttons('Remove'));
  // Still allowed in an inactive store. Afterwards Tea is switched off itself, so no active button
  // is left.
  await card(page, 'Tea').getByRole('button', { name: 'Switch off' }).click();
  await answer(page, 'Switch off');
  await expect(page.getByText('No active Pay Buttons yet')).toBeVisible();
  // The id belongs to neither button, so the form has to say so instead of opening empty.
  await journey.openRoute('AgentStorePayLinkEdit', { storeId, integrationId: 'gone' });
  await expect(page.getByText('This Pay Button no longer exists.')).toBeVisible();
  await journey.openRoute('AgentStoreInvoices', { storeId });
  // Invoices don't depend on the store being active, so the whole form has to work as usual.
  await press(page, 'New invoice');
  await field(page, 'Amount').fill('40');
  await field(page, "What you're billing for").fill('Repairs');
  await press(page, 'Create invoice');
  await expect(heading(page, /^Invoice .+ created$/)).toBeVisible();
});
