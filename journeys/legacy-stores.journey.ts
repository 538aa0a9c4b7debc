import type { Page } from '@playwright/test';
import { expect, test, type Journey } from './support/journey';
import { tapTwice } from './support/tapTwice';

const STORES = '/v1/stores';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
const heading = (page: Page, name: string) => page.getByRole('heading', { name });

/** Reads an alert and answers it. */
const answer = async (page: Page, text: string, name = 'OK') => {
  const alert = page.getByRole('alertdialog');
  await expect(alert).toContainText(text);
  await alert.getByRole('button', { name }).click();
  await expect(alert).toBeHidden();
};

const open = async (journey: Journey, route: string, fields: Record<string, unknown> = {}) => {
  await journey.openSignedIn(await journey.person(fields), { mode: 'legacy' });
  await journey.openRoute(route);
};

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

/** Up to the last step, where "Submit" is the next thing to do. */
const fillApplication = async (page: Page, username: string) => {
  await fill(page, { ...BUSINESS, Username: username });
  await button(page, 'Next').click();
  await expect(heading(page, 'Contact Information')).toBeVisible();
  await fill(page, CONTACT);
  await button(page, 'Next').click();
  await expect(heading(page, 'Additional Information')).toBeVisible();
  await page.getByRole('checkbox', { name: 'Shopify' }).click();
};

const CREATED = 'Your store was successfully created and is ready to use.';

test('a merchant without a store registers one, mending mistakes of earlier steps', async ({
  page,
  journey,
}) => {
  await open(journey, 'BusinessStore');
  await button(page, 'Dashboard').click();
  await answer(page, 'No Store Registered', 'Register Store');

  await button(page, 'Next').click();
  await answer(page, 'Please complete the required fields before proceeding.');
  await expect(field(page, 'How did you hear about us?')).toBeFocused();
  const username = `tide-${Date.now()}`;
  await fillApplication(page, username);
  await page.getByRole('checkbox', { name: 'Other' }).click();
  await field(page, 'Specify your shopping cart software').fill('Own shop');

  await button(page, 'Back').click();
  await field(page, 'Telephone').fill('');
  await button(page, 'Back').click();
  await field(page, 'Business Name').fill('Tide & Pools');
  await button(page, 'Next').click();
  await answer(page, 'Validation Error');
  await expect(page.getByText(/^Business name cannot contain special characters/)).toBeVisible();
  await field(page, 'Business Name').fill('Tide Pools Ltd');
  await button(page, 'Next').click();
  await expect(field(page, 'Payment Email')).toHaveValue('pay@tidepools.shop');
  await field(page, 'Telephone').fill('555');
  await button(page, 'Next').click();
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
  await button(page, 'Close').click();
  await button(page, 'Settings').click();
  await expect(field(page, 'Store Username')).toHaveValue(username);
});

test('a store whose creation was not answered is found, and not made twice', async ({ page, journey }) => {
  await open(journey, 'BusinessStore');
  await button(page, 'Register a New Store').click();
  await fillApplication(page, `lost-${Date.now()}`);
  await journey.detour({ path: STORES, method: 'POST', drop: 'after' });
  await journey.detour({ path: STORES, method: 'GET', status: 422 });
  await button(page, 'Submit').click();
  await answer(page, 'The server cannot be reached');
  await button(page, 'Submit').click();
  await expect(heading(page, CREATED)).toBeVisible();
  expect(await journey.calls(STORES, 'POST')).toHaveLength(1);
});

test('a session that ends with the application is told alone', async ({ page, journey }) => {
  await open(journey, 'StoreRegistrationForm');
  await fillApplication(page, `late-${Date.now()}`);
  await journey.detour({ path: STORES, method: 'POST', status: 401, body: { errors: ['Please sign in'] } });
  await button(page, 'Submit').click();
  await expect(page.getByRole('alertdialog')).toContainText('Session expired');
});

test('a refused application keeps its draft, and a closed form forgets it', async ({ page, journey }) => {
  const username = `taken-${Date.now()}`;
  await journey.person({ business_stores: [{ store_username: username }] });
  await open(journey, 'BusinessStore', { business_stores: [{}] });
  await button(page, 'Register a New Store').click();
  await fillApplication(page, username);
  await button(page, 'Submit').click();
  await answer(page, 'Store already exists');
  await button(page, 'Back').click();
  await expect(field(page, 'Telephone')).toHaveValue(CONTACT.Telephone);
  await button(page, 'Go back').last().click();
  await button(page, 'Register a New Store').click();
  await expect(field(page, 'Business Name')).toHaveValue('');
});

test('the hub opens the store that was chosen, and lives without a list', async ({ page, journey }) => {
  const username = `coffee-${Date.now()}`;
  const second = { name: '', business_name: 'Quay Coffee', store_username: username };
  await open(journey, 'BusinessStore', { business_stores: [{ name: 'Harbour Books' }, second] });
  await page.getByRole('combobox', { name: 'Harbour Books' }).click();
  await page.getByRole('option', { name: 'Quay Coffee' }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await button(page, 'Settings').click();
  await expect(field(page, 'Store Username')).toHaveValue(username);
  await journey.detour({ path: STORES, method: 'GET', status: 422 });
  await button(page, 'Go back').last().click();
  await answer(page, 'Unable to load stores. Please try again later.');
  await expect(page.getByRole('combobox', { name: 'Quay Coffee' })).toBeVisible();
});

test('saved settings hold every detail and the new logo, and a refusal keeps what was typed', async ({
  page,
  journey,
}) => {
  await open(journey, 'BusinessStore', { business_stores: [{ store_username: `books-${Date.now()}` }] });
  await button(page, 'Settings').click();
  await field(page, 'Support Email').fill('');
  await field(page, 'Store URL').fill('my shop');
  const save = button(page, 'Update Store Settings');
  await save.click();
  await expect(page.getByText('Invalid store URL')).toBeVisible();
  await field(page, 'Store URL').fill('books.example/shop');
  const opening = page.waitForEvent('filechooser');
  await button(page, 'Update Logo').click();
  await (await opening).setFiles('assets/images/cards/hold_card.jpg');
  await expect(page.getByRole('img', { name: 'Store logo' })).toBeVisible();

  await journey.detour({
    path: STORES,
    method: 'PUT',
    status: 422,
    body: { error: 'This logo is too large' },
  });
  await save.click();
  await answer(page, 'This logo is too large');
  await save.click();
  await expect(page.getByText('Store settings updated successfully')).toBeVisible();
  const [, saved] = await journey.calls(STORES, 'PUT');
  expect(saved!.body).toMatchObject({
    'store[store_payment_email]': 'pay@harbour-books.example',
    'store[store_support_email]': '',
    'store[store_url]': 'books.example/shop',
    'store[store_address]': '12 Quay Street, Galway',
    'store[logo]': { name: 'store_logo.jpeg', type: 'image/jpeg' },
  });
  await button(page, 'Continue').click();
  await expect(field(page, 'Support Email')).toHaveValue('');
});

test('without the stored details a save sends only what was typed', async ({ page, journey }) => {
  await open(journey, 'BusinessStore', { business_stores: [{}] });
  await expect(button(page, 'Settings')).toBeVisible();
  await journey.detour({ path: `${STORES}/`, method: 'GET', status: 422 });
  await button(page, 'Settings').click();
  await expect(page.getByText('What you leave empty stays as it is.', { exact: false })).toBeVisible();
  const typed = { username: `new-${Date.now()}`, address: '1 New Street' };
  await field(page, 'Store Username').fill(typed.username);
  await field(page, 'Store Address').fill(typed.address);
  await button(page, 'Update Store Settings').click();
  await expect(page.getByText('Store settings updated successfully')).toBeVisible();
  const [saved] = await journey.calls(STORES, 'PUT');
  expect(saved!.body).toEqual({
    'store[store_username]': typed.username,
    'store[store_address]': typed.address,
  });
  await button(page, 'Continue').click();
  await expect(field(page, 'Support Email')).toHaveValue('help@harbour-books.example');
});
