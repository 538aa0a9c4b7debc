/*
 * Drives the forms of a store in a browser: the wizard that creates one, and the settings that
 * change it. The wizard's tests call openWizard, fillBasics and fillBusiness in that order, with a
 * press on Next between the two fills, because each helper expects its own step on the screen.
 * What the page says is compared with what the server holds, read through the journey object.
 * Lost, refused or delayed answers are arranged before the press that they are meant to hit.
 */
import type { Page } from '@playwright/test';
import { expect, test, type Journey } from './support/journey';
import {
  answer,
  button,
  choose,
  copied,
  field,
  giveFile,
  heading,
  press,
  problem,
  select,
  shown,
  typeMailedCode,
} from './support/page';
import { payAt } from './support/payAt';

/**
 * The agent has to exist before the wizard opens, because fillBasics picks the wallet Agent-Nova
 * from the list. The person is returned so that a test can later ask for that person's stores or
 * mailed code.
 */
const openWizard = async (page: Page, journey: Journey) => {
  const person = await journey.person({ agents: ['Nova'] });
  await journey.openSignedIn(person);
  await journey.openRoute('AgentStores');
  await press(page, 'Create your first store');
  await journey.arriveAt('AgentStoreCreate');
  return person;
};

/**
 * Expects an untouched first step: the wallet select is found by its "not selected" label, and the
 * currency button by "Add a currency", which reads "Add another currency" once NGNq is there. Next
 * is left to the caller, who may still want to change or check this step.
 */
const fillBasics = async (page: Page, handle: string) => {
  await field(page, 'Store name').fill('GameCrate');
  await field(page, 'Store handle').fill(handle);
  await field(page, 'What does your store sell?').fill('Gift cards');
  await select(page, 'Agent wallet, not selected').click();
  await choose(page, /Agent-Nova/);
  await press(page, 'Add a currency');
  await choose(page, /^NGNq/);
};

/**
 * The phone number is typed without a country code. The first test expects +2348123456789 on the
 * server, so the prefix has to come from the chosen country. The street, city, postal code and
 * country are likewise expected as one line, in that order.
 */
const fillBusiness = async (page: Page) => {
  await field(page, 'Business name').fill('GameCrate Ltd');
  await field(page, 'Street address').fill('12 Main Street');
  await field(page, 'City').fill('Lagos');
  await field(page, 'Postal code').fill('100001');
  await select(page, 'Country, not selected').click();
  await field(page, 'Search country').fill('nigeria');
  await choose(page, 'Nigeria');
  await field(page, 'Payment email').fill('pay@example.com');
  await field(page, 'Support email').fill('help@example.com');
  await field(page, 'Business phone').fill('812 345 6789');
  await field(page, 'Website').fill('https://gamecrate.example.com');
};

const PNG = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
);

/**
 * The image comes from memory, so no file on disk is needed. Its name matters: the first test
 * expects the stored logo address to end in logo.png.
 */
const uploadLogo = async (page: Page) => {
  await giveFile(page, 'Upload logo', { name: 'logo.png', mimeType: 'image/png', buffer: PNG });
};

test('a merchant opens a store, and is told on the way what is missing', async ({ page, journey }) => {
  // Part of the journey's id goes into the handle, so that runs don't collide on a name that has
  // to be unique.
  const rival = await journey.person({ stores: [{ storeUsername: `taken-${journey.id.slice(-8)}` }] });
  const [{ storeUsername: taken = '' } = {}] = await journey.stores(rival);
  const merchant = await openWizard(page, journey);

  // Nothing is filled in yet, so the message has to count the five things that fillBasics
  // supplies: name, handle, description, wallet and currency.
  await press(page, 'Next');
  await expect(shown(page, "5 fields need attention. They're marked above.")).toBeInViewport();
  await fillBasics(page, taken);
  await expect(shown(page, 'That handle is already taken. Try another.')).toBeVisible();
  // The inline message is already there, but Next has to refuse the step as well and scroll the
  // alert into view.
  await press(page, 'Next');
  await expect(page.getByRole('alert').filter({ hasText: 'already taken' }).first()).toBeInViewport();
  const handle = `${taken}-2`;
  await field(page, 'Store handle').fill(handle);
  await expect(shown(page, `@${handle} is available.`)).toBeVisible();
  // NGNq can go only after a second currency is there. Removing it has to make USDq the main
  // currency, and the one that is left must have no Remove button, or a store could end up with no
  // currency.
  await press(page, 'Add another currency');
  await choose(page, /^USDq/);
  await press(page, 'Remove NGNq');
  await expect(button(page, 'USDq, main currency')).toBeVisible();
  await expect(button(page, /^Remove /)).toHaveCount(0);

  // The 503 is spent on the first upload. The link has to stay empty after it, and the second
  // upload goes through to the server.
  await journey.detour({ path: '/agents/api/upstream/stores/logo-upload', method: 'POST', status: 503 });
  await uploadLogo(page);
  await expect(shown(page, /^Image upload isn't available right now/)).toBeVisible();
  await expect(field(page, 'Image link')).toHaveValue('');
  // The hold has to be in place before the upload starts, or the answer could arrive before the
  // disabled button is seen.
  const letLogoGo = await journey.hold('/stores/logo-upload');
  await uploadLogo(page);
  await expect(button(page, 'Uploading logo…')).toBeDisabled();
  await letLogoGo();
  await press(page, 'Next');

  await fillBusiness(page);
  await letLogoGo();
  await field(page, 'Postal code').fill('10');
  await press(page, 'Next');
  await expect(shown(page, "That doesn't look like a postal code.")).toBeVisible();
  await field(page, 'Postal code').fill('100001');
  // Enter in a text field has to submit the step just as Next does; the Shopify checkbox below
  // belongs to the step after it.
  await field(page, 'Mobile app link').press('Enter');

  await page.getByRole('checkbox', { name: 'Shopify' }).click();
  // While the request is held, the second click of the double click falls into a running creation,
  // and the locked form can be observed.
  const letGo = await journey.hold('/upstream/stores');
  await button(page, 'Create store').dblclick();
  await expect(field(page, 'Referral code')).not.toBeEditable();
  await letGo();
  await journey.arriveAt('AgentStoreDetail');
  // Uploads of the logo are also posted below /stores, so only paths that end in /stores count as
  // creations. Anything in "others" would be a second store from the double click.
  const [call, ...others] = await journey
    .calls('/stores', 'POST')
    .then((calls) => calls.filter(({ path }) => path.endsWith('/stores')));
  expect(others).toEqual([]);
  // Shows how the input is converted: "812 345 6789" loses its spaces and gains +234, the address
  // fields are joined with commas, and the removed NGNq is gone from the currencies.
  expect(call!.body).toMatchObject({
    storeUsername: handle,
    logoUrl: expect.stringMatching(/^https:.*logo\.png$/),
    settlementCurrencies: ['USDq'],
    primaryCurrency: 'USDq',
    businessPhone: '+2348123456789',
    businessAddress: '12 Main Street, Lagos, 100001, Nigeria',
    websiteUrl: 'https://gamecrate.example.com',
    cartSoftware: ['shopify'],
  });
  expect(await journey.stores(merchant)).toMatchObject([
    { name: 'GameCrate', agentWalletName: 'Agent-Nova' },
  ]);
  await press(page, 'Back');
  await expect(button(page, 'GameCrate, Active')).toBeVisible();
});

test('a new merchant comes to the first sale, and pays a part of it back', async ({ page, journey }) => {
  test.slow();
  // The customer starts without movements, so the list compared at the end holds nothing but this
  // sale and its refund.
  const customer = await journey.person({ holdings: { USDq: 50 }, movements: 0 });
  const merchant = await openWizard(page, journey);
  await fillBasics(page, `first-${journey.id.slice(-8)}`);
  await press(page, 'Add another currency');
  await choose(page, /^USDq/);
  await press(page, 'Next');
  await fillBusiness(page);
  await press(page, 'Next');
  await press(page, 'Create store');
  await journey.arriveAt('AgentStoreDetail');
  // Asks the server afresh on each call, and finds USDq by its symbol because the store also has
  // NGNq.
  const balance = async () =>
    (await journey.stores(merchant))[0]!.balances.find(({ symbol }) => symbol === 'USDq')!.balance;

  await press(page, /^Invoices/);
  await press(page, 'New invoice');
  await press(page, 'USDq');
  await field(page, 'Amount').fill('20');
  await field(page, "What you're billing for").fill('A gift card');
  await press(page, 'Create invoice');
  await expect(heading(page, /^Invoice INV-\d+ created$/)).toBeVisible();
  await page.getByRole('listitem').getByRole('button', { name: 'Copy link' }).click();
  await payAt(journey, await copied(page), customer);
  expect(Number(await balance())).toBe(20);

  await press(page, 'Back');
  await press(page, /^Activity/);
  await press(page, '20.00 USDq, Settled');
  await press(page, 'Refund payment');
  await field(page, 'Amount').fill('5');
  await field(page, 'Reason').fill('A voucher');
  await press(page, 'Send code');
  await typeMailedCode(journey, merchant);
  await press(page, 'Confirm refund');
  await expect(shown(page, '15.00 USDq is still refundable on this payment.')).toBeVisible();
  // 20 came in and 5 went back, so 15 is left both as the balance and as the refundable rest. The
  // movements below are listed newest first.
  expect(Number(await balance())).toBe(15);
  const sums = (await journey.movements(customer)).map(({ direction, amount }) => [direction, amount]);
  expect(sums).toEqual([
    ['incoming', '5'],
    ['outgoing', '20'],
  ]);
  await press(page, 'Done');
  await press(page, 'Back');
  await press(page, 'Back');
  await press(page, /^Balance/);
  await expect(shown(page, '15.00 USDq')).toBeVisible();
});

test('a store whose creation was not answered is found, and none is lost by leaving', async ({
  page,
  journey,
}) => {
  const merchant = await openWizard(page, journey);
  await fillBasics(page, `lost-${merchant.id}`);
  // Leaving a filled form has to ask first. Since Next works straight after "Keep editing", the
  // input must have survived the question.
  await press(page, 'Back');
  await expect(shown(page, 'Discard this store?')).toBeVisible();
  await press(page, 'Keep editing');
  await press(page, 'Next');
  await fillBusiness(page);
  await press(page, 'Next');
  // The server creates the store but its answer is lost. The page has to find that store by
  // itself; sending the form again would show up as a second store below.
  await journey.detour({ path: '/agents/api/upstream/stores', method: 'POST', drop: 'after' });
  await press(page, 'Create store');
  await journey.arriveAt('AgentStoreDetail');
  expect(await journey.stores(merchant)).toHaveLength(1);
});

/**
 * Shared by the two settings tests. The single integration is the one pay button that is counted
 * when the store is reactivated.
 */
const PROFILE = {
  name: 'Harbour Books',
  productDescription: 'Books',
  businessName: 'Harbour Books Ltd',
  businessAddress: '1 Quay Street, Accra, GA-107, Ghana',
  country: 'GH',
  primaryContact: { email: 'pay@example.com', phone: '+233201234567' },
  supportEmail: 'help@example.com',
  websiteUrl: 'https://harbour.example.com',
  integrations: [{ description: 'Gift card' }],
};

test('an owner changes a store, switches it off and on again', async ({ page, journey }) => {
  const owner = await journey.person({ stores: [PROFILE] });
  const [{ id: storeId = '' } = {}] = await journey.stores(owner);
  await journey.openSignedIn(owner);
  await journey.openRoute('AgentStores');
  await press(page, 'Harbour Books, Active');
  await journey.arriveAt('AgentStoreDetail');
  await press(page, /Store settings/);

  await expect(button(page, 'Save changes')).toBeDisabled();
  await select(page, /^Agent wallet, /).click();
  await choose(page, /Primary Account Wallet/);
  await field(page, 'Store name').fill('Harbour & Sons ');
  await press(page, 'Business');
  await field(page, 'Website').fill('');
  // The empty website is on the Business tab, while Save is pressed from More. Save therefore has
  // to switch back to the tab with the error, or the field filled next would not be found.
  await press(page, 'More');
  await press(page, 'Save changes');
  await expect(shown(page, 'Enter your website.')).toBeVisible();
  await field(page, 'Website').fill('sons.example.com');
  await journey.detour({ path: `/agents/api/upstream/stores/${storeId}`, method: 'PATCH', status: 500 });
  await press(page, 'Save changes');
  await expect(problem(page).first()).toBeInViewport();
  await button(page, 'Save changes').dblclick();
  await expect(button(page, 'Saved')).toBeVisible();
  await expect(button(page, 'Save changes')).toBeDisabled();
  expect(await journey.stores(owner)).toMatchObject([
    { name: 'Harbour & Sons', websiteUrl: 'https://sons.example.com' },
  ]);

  await press(page, 'More');
  // The deactivation happens but its answer is lost, and the page must still treat it as done and
  // return to the list.
  await journey.detour({
    path: `/agents/api/upstream/stores/${storeId}`,
    method: 'DELETE',
    drop: 'after',
  });
  await press(page, 'Deactivate');
  await answer(page, 'Deactivate');
  await journey.arriveAt('AgentStores');
  await press(page, 'Inactive 1');
  await press(page, 'Harbour & Sons, Inactive');
  await press(page, /^Pay links/);
  await expect(shown(page, 'No active Pay Buttons yet')).toBeVisible();
  await press(page, 'Back');
  await press(page, /Store settings/);
  await press(page, 'More');
  await press(page, 'Reactivate');
  await expect(shown(page, /^1 pay button switched back on/)).toBeVisible();
  expect(await journey.stores(owner)).toMatchObject([{ status: 'active' }]);
  await journey.openRoute('AgentStorePayLinks', { storeId });
  await expect(shown(page, 'Gift card')).toBeVisible();
});

test('only the owner changes a store', async ({ page, journey }) => {
  const manager = await journey.person({ stores: [{ ...PROFILE, role: 'manager' }] });
  const [{ id: storeId = '' } = {}] = await journey.stores(manager);
  await journey.openSignedIn(manager);
  await journey.openRoute('AgentStoreSettings', { storeId });
  // Waiting for this text first matters: a hidden button proves nothing while the page is still
  // loading.
  await expect(shown(page, 'Only the store owner can change these settings.')).toBeVisible();
  await expect(button(page, 'Save changes')).toBeHidden();
});
