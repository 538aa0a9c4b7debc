/*
 * Covers the hub of a legacy merchant: registering a store in three steps, choosing one of
 * several, and saving its settings. The helpers sign in, open a screen and fill forms by their
 * labels, and the tests then break single requests to see what is kept, retried or told. Reads of
 * the list, reads of a single store and writes are diverted apart from each other by path and
 * method. Usernames carry the current time, so that a store made by one run does not stand in the
 * way of the next.
 */
import type { Page } from '@playwright/test';
import { expect, test, type Journey } from './support/journey';
import { answerAlert, button, choose, field, giveFile, heading, press, select } from './support/page';
import { tapTwice } from './support/tapTwice';

/**
 * Both the list and the creation use this path. With a slash at the end it singles out requests
 * for one store.
 */
const STORES = '/v1/stores';

/**
 * Signs in before the route is opened. A test that needs a detour in between does these steps
 * itself.
 */
const open = async (journey: Journey, route: string, fields: Record<string, unknown> = {}) => {
  await journey.openSignedIn(await journey.person(fields), { mode: 'legacy' });
  await journey.openRoute(route);
};

/**
 * The keys are the labels of the fields, so `fill` can go through them one after the other. The
 * username is missing here because it has to differ for each application.
 */
const BUSINESS = {
  'How did you hear about us?': 'A friend',
  'Business Name': 'Tide Pools Ltd',
  'Store Name': 'Tide Pools',
  'Industry or Section': 'Books',
};
const CONTACT = {
  'Payment Email': 'pay@tidepools.shop',
  'Support Email': 'help@tidepools.shop',
  Address: '3 Pier Road, Cork',
  Telephone: '+353 21 555 0101',
  'Website or Mobile Application': 'https://tidepools.shop',
};

const fill = async (page: Page, texts: Record<string, string>) => {
  for (const [name, text] of Object.entries(texts)) await field(page, name).fill(text);
};

/** Fills the application up to its last step, on which "Submit" is pressed. */
const fillApplication = async (page: Page, username: string) => {
  await fill(page, { ...BUSINESS, Username: username });
  await press(page, 'Next');
  // The heading is awaited before filling, so that the texts do not go to a step that is still on
  // its way out.
  await expect(heading(page, 'Contact Information')).toBeVisible();
  await fill(page, CONTACT);
  await press(page, 'Next');
  await expect(heading(page, 'Additional Information')).toBeVisible();
  await page.getByRole('checkbox', { name: 'Shopify' }).click();
};

const CREATED = 'Your store was successfully created and is ready to use.';

test('a merchant without a store registers one, mending mistakes of earlier steps', async ({
  page,
  journey,
}) => {
  await open(journey, 'BusinessStore');
  await press(page, 'Dashboard');
  await answerAlert(page, 'Register Store', 'No Store Registered');

  // Nothing is filled in yet, so the step must not change, and the focus goes to the first field
  // that is missing.
  await press(page, 'Next');
  await answerAlert(page, 'OK', 'Please complete the required fields before proceeding.');
  await expect(field(page, 'How did you hear about us?')).toBeFocused();
  const username = `tide-${Date.now()}`;
  await fillApplication(page, username);
  await page.getByRole('checkbox', { name: 'Other' }).click();
  await field(page, 'Specify your shopping cart software').fill('Own shop');

  await press(page, 'Back');
  // Going back works with an empty telephone, since just 'Next' checks a step. The form may
  // therefore hold mistakes in two steps at once.
  await field(page, 'Telephone').fill('');
  await press(page, 'Back');
  await field(page, 'Business Name').fill('Tide & Pools');
  await press(page, 'Next');
  await answerAlert(page, 'OK', 'Validation Error');
  await expect(page.getByText(/^Business name cannot contain special characters/)).toBeVisible();
  await field(page, 'Business Name').fill('Tide Pools Ltd');
  await press(page, 'Next');
  // The contact step kept its other texts while the first step was mended.
  await expect(field(page, 'Payment Email')).toHaveValue('pay@tidepools.shop');
  await field(page, 'Telephone').fill('555');
  await press(page, 'Next');
  // Two taps with no pause. The list of calls below is matched against a single entry, so a second
  // store would make it fail.
  await tapTwice(button(page, 'Submit'), 0);

  await expect(heading(page, CREATED)).toBeVisible();
  await expect(page.getByText('• Add your staff to manage your Tide Pools Ltd store')).toBeVisible();
  const sent = await journey.calls(STORES, 'POST');
  expect(sent.map(({ body }) => body.store)).toMatchObject([
    {
      store_username: username,
      phone: '555',
      enable_pay_button: false,
      data: { shopping_cart_softwares: 'Shopify, Other', other_software: 'Own shop' },
    },
  ]);
  await press(page, 'Close');
  await press(page, 'Settings');
  await expect(field(page, 'Store Username')).toHaveValue(username);
});

test('a store whose creation was not answered is found, and not made twice', async ({ page, journey }) => {
  await open(journey, 'BusinessStore');
  await press(page, 'Register a New Store');
  await fillApplication(page, `lost-${Date.now()}`);
  await journey.detour({ path: STORES, method: 'POST', drop: 'after' });
  // The creation succeeds but its answer is lost, and the first look for the store is refused as
  // well. The app has to look again and not send the application a second time.
  await journey.detour({ path: STORES, method: 'GET', status: 422 });
  await press(page, 'Submit');
  await expect(heading(page, CREATED)).toBeVisible();
  expect(await journey.calls(STORES, 'POST')).toHaveLength(1);
});

test('a session that ends with the application is told alone', async ({ page, journey }) => {
  await open(journey, 'StoreRegistrationForm');
  await fillApplication(page, `late-${Date.now()}`);
  await journey.detour({ path: STORES, method: 'POST', status: 401, body: { errors: ['Please sign in'] } });
  await press(page, 'Submit');
  // The locator must match one dialog, or Playwright reports an error. A second message about the
  // failed application would therefore be noticed.
  await expect(page.getByRole('alertdialog')).toContainText('Session expired');
});

test('a refused application keeps its draft, and a closed form forgets it', async ({ page, journey }) => {
  const username = `taken-${Date.now()}`;
  // Another merchant already holds the username, so the refusal comes from the server after all
  // steps were filled.
  await journey.person({ business_stores: [{ store_username: username }] });
  await open(journey, 'BusinessStore', { business_stores: [{}] });
  await press(page, 'Register a New Store');
  await fillApplication(page, username);
  await press(page, 'Submit');
  await answerAlert(page, 'OK', 'Store already exists');
  await press(page, 'Back');
  await expect(field(page, 'Telephone')).toHaveValue(CONTACT.Telephone);
  // 'Back' moved within the form and kept the draft; 'Go back' leaves the form, and what was typed
  // is dropped.
  await button(page, 'Go back').last().click();
  await press(page, 'Register a New Store');
  await expect(field(page, 'Business Name')).toHaveValue('');
});

test('the hub opens the store that was chosen, and lives without a list', async ({ page, journey }) => {
  const username = `coffee-${Date.now()}`;
  // This store has no name of its own, so the list has to show its business name.
  const second = { name: '', business_name: 'Quay Coffee', store_username: username };
  await open(journey, 'BusinessStore', { business_stores: [{ name: 'Harbour Books' }, second] });
  await select(page, /Harbour Books/).click();
  await choose(page, 'Quay Coffee');
  await press(page, 'Settings');
  await expect(field(page, 'Store Username')).toHaveValue(username);
  // The read on coming back fails. The list from before stays in use, together with the store that
  // was chosen.
  await journey.detour({ path: STORES, method: 'GET', status: 422 });
  await button(page, 'Go back').last().click();
  await answerAlert(page, 'OK', 'Unable to load stores. Please try again later.');
  await expect(select(page, /Quay Coffee/)).toBeVisible();
});

test('stores that could not be read are not told as missing', async ({ page, journey }) => {
  const person = await journey.person({ business_stores: [{ name: 'Quay Coffee' }, {}] });
  await journey.openSignedIn(person, { mode: 'legacy' });
  await journey.detour({ path: STORES, method: 'GET', status: 422 });
  await journey.openRoute('BusinessStore');
  await answerAlert(page, 'OK', 'Unable to load stores. Please try again later.');
  await press(page, 'Dashboard');
  // After a failed read the app cannot know that there is no store, so it offers 'Retry' here
  // instead of 'Register Store'. The detour is used up by then and the stores appear.
  await answerAlert(page, 'Retry', 'Unable to load stores. Please try again later.');
  await expect(select(page, /Quay Coffee/)).toBeVisible();
});

test('stores that were refused are asked for again by who comes back', async ({ page, journey }) => {
  const person = await journey.person({ business_stores: [{ name: 'Quay Coffee' }, {}] });
  await journey.openSignedIn(person, { mode: 'legacy' });
  await journey.detour({ path: STORES, method: 'GET', status: 403 });
  await journey.openRoute('BusinessStore');
  await answerAlert(page, 'OK', 'Unable to load stores. Please try again later.');
  await press(page, 'Register a New Store');
  // Coming back to the hub is enough to read the stores again; nobody has to press 'Retry'.
  await button(page, 'Go back').last().click();
  await expect(select(page, /Quay Coffee/)).toBeVisible();
});

test('saved settings hold every detail and the new logo, and a refusal keeps what was typed', async ({
  page,
  journey,
}) => {
  await open(journey, 'BusinessStore', { business_stores: [{ store_username: `books-${Date.now()}` }] });
  await press(page, 'Settings');
  await field(page, 'Support Email').fill('');
  // The address with a blank is refused in the form, so it leaves no PUT among the calls. The one
  // used later passes without a scheme in front.
  await field(page, 'Store URL').fill('my shop');
  const save = button(page, 'Update Store Settings');
  await save.click();
  await expect(page.getByText('Invalid store URL')).toBeVisible();
  await field(page, 'Store URL').fill('books.example/shop');
  await giveFile(page, 'Update Logo', 'assets/images/cards/hold_card.jpg');
  await expect(page.getByRole('img', { name: 'Store logo' })).toBeVisible();

  await journey.detour({
    path: STORES,
    method: 'PUT',
    status: 422,
    body: { error: 'This logo is too large' },
  });
  await save.click();
  await answerAlert(page, 'OK', 'This logo is too large');
  // Pressed again with nothing changed: the refusal kept both the texts and the chosen picture.
  await save.click();
  await expect(page.getByText('Store settings updated successfully')).toBeVisible();
  // The first PUT is the refused one and is skipped. The saved one carries the details that were
  // not touched as well, and the support email as an empty text, which is how it gets deleted.
  const [, saved] = await journey.calls(STORES, 'PUT');
  expect(saved!.body).toMatchObject({
    'store[store_payment_email]': 'pay@harbour-books.example',
    'store[store_support_email]': '',
    'store[store_url]': 'books.example/shop',
    'store[store_address]': '12 Quay Street, Galway',
    'store[logo]': { name: 'store_logo.jpeg', type: 'image/jpeg' },
  });
  await press(page, 'Continue');
  await expect(field(page, 'Support Email')).toHaveValue('');
});

test('without the stored details a save sends only what was typed', async ({ page, journey }) => {
  await open(journey, 'BusinessStore', { business_stores: [{}] });
  // Waits until the hub has its list, then diverts the read of the single store, so that the
  // settings open without the stored details.
  await expect(button(page, 'Settings')).toBeVisible();
  await journey.detour({ path: `${STORES}/`, method: 'GET', status: 422 });
  await press(page, 'Settings');
  await expect(page.getByText('What you leave empty stays as it is.', { exact: false })).toBeVisible();
  const typed = { username: `new-${Date.now()}`, address: '1 New Street' };
  await field(page, 'Store Username').fill(typed.username);
  await field(page, 'Store Address').fill(typed.address);
  await press(page, 'Update Store Settings');
  await expect(page.getByText('Store settings updated successfully')).toBeVisible();
  const [saved] = await journey.calls(STORES, 'PUT');
  // Compared as a whole: fields left empty must not be sent at all. Sent as empty texts they would
  // wipe the stored details, which the form could not show.
  expect(saved!.body).toEqual({
    'store[store_username]': typed.username,
    'store[store_address]': typed.address,
  });
  await press(page, 'Continue');
  // The support email was not typed and has kept its stored value, unlike in the test before,
  // where it was emptied on purpose.
  await expect(field(page, 'Support Email')).toHaveValue('help@harbour-books.example');
});
