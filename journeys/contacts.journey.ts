/*
 * Drives the saved-address screens in a browser, from an empty list through adding, editing and
 * deleting to picking an address while sending. Each test makes a person, signs them in and opens
 * a screen through the journey fixture. That fixture also steps in between page and server: a
 * detour answers a request in the server's place, a hold keeps one back until it is let go, and
 * calls returns what was sent. Detours and holds have to be set before the press that sends the
 * request. Sent requests are checked along with the screen, so a double save behind a correct list
 * still fails.
 */
import type { Page, Route } from '@playwright/test';
import { expect, Journey, test } from './support/journey';
import { answerAlert, button, field, press, select } from './support/page';
import { tapTwice } from './support/tapTwice';

const ADDRESS = '0x8ba1f109551bD432803012645Ac136ddd64DBA72';
const BTC_ADDRESS = 'bc1qar0srrr7xfkvy5l643lydnw9re59gtzzwf5mdq';
const SAVED = '/contact_wallet_addresses';

const picker = (page: Page, name: string) => select(page, name);
/**
 * The name is anchored at the start only, because the button goes on with the coin, chain and
 * address. It enters the pattern unescaped, so a label with signs such as "(" or "." would be read
 * as part of the expression.
 */
const contact = (page: Page, name: string) => button(page, new RegExp(`^${name}`));

/**
 * The option is matched exactly, so a short name such as ETH cannot also hit a longer one that
 * contains it.
 */
const pick = async (page: Page, name: string, option: string) => {
  await picker(page, name).click();
  await page.getByRole('option', { name: option, exact: true }).click();
};

test('an address is saved, changed and deleted', async ({ page, journey }) => {
  await journey.openSignedIn(await journey.person(), { mode: 'legacy' });
  await journey.openRoute('MyContacts');
  await expect(page.getByText('No Contacts Found')).toBeVisible();
  await press(page, 'Add contact');
  await expect(picker(page, 'Coin, USDT')).toBeVisible();
  await expect(picker(page, 'Blockchain, POL')).toBeVisible();

  // The three refusals come in a fixed order: empty fields, then the unticked conditions, then an
  // address that does not fit the chain. Each press repairs just the fault told before it, so that
  // the next check is reached.
  await press(page, 'Add');
  await answerAlert(page, 'OK', 'Please fill all required fields');
  await field(page, 'Wallet Label').fill('Cold wallet');
  // The address goes in with a line break at its end. The edit form and the body of the deletion
  // further down hold it without one.
  await field(page, 'Wallet Address').fill(`${BTC_ADDRESS}\n`);
  await press(page, 'Add');
  await answerAlert(page, 'OK', 'Please accept the conditions');
  await page.getByRole('checkbox').click();
  await press(page, 'Add');
  await answerAlert(page, 'OK', 'Invalid wallet address for selected chain');
  // The refusals so far were decided in the page, so no save may have been sent.
  expect(await journey.calls(SAVED, 'POST')).toEqual([]);

  // Changing the chain has to change the coin as well: USDT on POL becomes BTC without the coin
  // picker being touched.
  await pick(page, 'Blockchain', 'BTC');
  await expect(picker(page, 'Coin, BTC')).toBeVisible();
  await journey.detour({ path: SAVED, method: 'POST', status: 422 });
  await press(page, 'Add');
  await answerAlert(page, 'OK', 'Failed to save wallet. Try again.');
  // The save is held so that the second tap falls while the first is still under way. Without the
  // hold, the form might already be gone by then.
  const letGo = await journey.hold(SAVED);
  await tapTwice(button(page, 'Add'), 100);
  await letGo();
  await journey.arriveAt('MyContacts');
  // One call is the save refused with 422, the other is what the two taps made together. A third
  // would mean that the second tap had saved again.
  expect(await journey.calls(SAVED, 'POST')).toHaveLength(2);
  await expect(contact(page, 'Cold wallet')).toContainText('BTC • BTC');

  await contact(page, 'Cold wallet').click();
  await press(page, 'Edit Wallet');
  await expect(field(page, 'Wallet Address')).toHaveValue(BTC_ADDRESS);
  await expect(picker(page, 'Coin, BTC')).toBeVisible();
  // The conditions are accepted when an address is added, and an edit does not ask for them again.
  await expect(page.getByRole('checkbox')).toBeHidden();
  await field(page, 'Wallet Label').fill('Vault');
  await journey.detour({ path: SAVED, method: 'PUT', status: 500 });
  await press(page, 'Update');
  await answerAlert(page, 'OK', 'Failed to save wallet. Try again.');
  // Nothing is typed again after the failure, so finding Vault in the list afterwards also shows
  // that the form kept the new label.
  await press(page, 'Update');
  await journey.arriveAt('MyContacts');

  await contact(page, 'Vault').click();
  await press(page, 'Delete Wallet');
  await expect(page.getByText('Are you sure you want to delete Vault?')).toBeVisible();
  await journey.detour({ path: SAVED, method: 'DELETE', status: 500 });
  await press(page, 'Yes, delete');
  // After a failed deletion the question stays open and its button has to become usable again, so
  // the second press needs no new start from the list.
  await expect(button(page, 'Yes, delete')).toBeEnabled();
  await press(page, 'Yes, delete');
  await expect(page.getByText('No Contacts Found')).toBeVisible();
  await expect(button(page, 'Yes, delete')).toBeHidden();
  // The first call is the one that was answered with 500, so the second is taken.
  const [, deleted] = await journey.calls(SAVED, 'DELETE');
  expect(deleted!.body).toEqual({
    contact_wallet_address: { wallet_label: 'Vault', address: BTC_ADDRESS, chain: 'BTC', coin: 'BTC' },
  });
});

test('two phones change one address, and neither undoes what the other has changed', async ({
  page,
  journey,
  browser,
}) => {
  // The clock has to be installed before the page sets its timers. The second phone lives in a
  // context of its own and keeps real time.
  await page.clock.install();
  const person = await journey.person({ saved_addresses: [{ wallet_label: 'Savings' }] });
  const id = `${journey.id}-2`;
  // A separate context shares no cookies or storage with the first, so it acts as a second device.
  // Its requests carry an id of their own, the same one its Journey is built with.
  const context = await browser.newContext({ extraHTTPHeaders: { 'x-journey': id } });
  const other = new Journey(await context.newPage(), id);
  // Both phones open the edit form before either saves, so each starts from the same old state.
  for (const phone of [journey, other]) {
    await phone.openSignedIn(person, { mode: 'legacy' });
    await phone.openRoute('MyContacts');
    await contact(phone.page, 'Savings').click();
    await press(phone.page, 'Edit Wallet');
  }
  await field(other.page, 'Wallet Address').fill(ADDRESS);
  await press(other.page, 'Update');
  await other.arriveAt('MyContacts');

  await field(page, 'Wallet Label').fill('Vault');
  // This form was opened before the other phone saved, and just the label is typed here. For the
  // update to carry the new address, the page has to read the list again before it writes. That
  // read is held while both taps fall.
  const letGo = await journey.hold(SAVED, 'GET');
  await tapTwice(button(page, 'Update'), 100);
  await letGo();
  await journey.arriveAt('MyContacts');
  await expect(contact(page, 'Vault')).toContainText(ADDRESS);
  const changes = await journey.calls(SAVED, 'PUT');
  // Matching an array also compares its length, so the two taps must have led to a single update.
  expect(changes.map(({ body }) => body.contact_wallet_address)).toMatchObject([
    { wallet_label: 'Vault', address: ADDRESS },
  ]);

  // Back in the app, a list that was read a moment ago shows what has become of it.
  await press(page, 'Go back');
  // The other phone still lists the old label, as its list was read before the rename. Its second
  // edit touches the address alone, and the label Vault must survive it.
  await contact(other.page, 'Savings').click();
  await press(other.page, 'Edit Wallet');
  // Lower case is enough to tell the new value from the old, since the text is compared with
  // regard to case.
  await field(other.page, 'Wallet Address').fill(ADDRESS.toLowerCase());
  await press(other.page, 'Update');
  await other.arriveAt('MyContacts');
  await journey.leaveAppFor(3000);
  await journey.openRoute('SendCryptoOne');
  await press(page, 'Saved addresses');
  await expect(contact(page, 'Vault')).toContainText(ADDRESS.toLowerCase());
  await context.close();
});

test('the coins offered are those of the chosen chain, whatever arrives late', async ({ page, journey }) => {
  const person = await journey.person({
    saved_addresses: [{ wallet_label: 'First' }, { wallet_label: 'Last', chain: 'AVAXC', coin: 'AVAX' }],
  });
  await journey.openSignedIn(person, { mode: 'legacy' });
  await journey.openRoute('MyContacts');
  // A list of expected texts checks number and order too: the address given last stands first.
  await expect(button(page, /^(First|Last)/)).toHaveText([/^Last/, /^First/]);
  await contact(page, 'Last').click();
  await press(page, 'Edit Wallet');
  await expect(picker(page, 'Coin, AVAX')).toBeVisible();

  // Just the first read is held, the one for ETH. XLM is chosen and answered meanwhile, so the ETH
  // coins arrive last and must not replace those of XLM.
  const letGoFirst = await journey.hold(`${SAVED}/new`, 'GET', 1);
  await pick(page, 'Blockchain', 'ETH');
  await pick(page, 'Blockchain', 'XLM');
  await expect(picker(page, 'Coin, XLM')).toBeVisible();
  await letGoFirst();
  await picker(page, 'Coin').click();
  await expect(page.getByRole('option')).toHaveText([/^XLM/, 'USDC']);
  await page.getByRole('option', { name: 'XLM' }).click();
  await field(page, 'Wallet Address').fill(ADDRESS);
  await press(page, 'Update');
  // A 0x address would not fit Stellar either, but the missing tag is what gets told.
  await answerAlert(page, 'OK', 'Please enter tag for XLM wallet');
});

test('addresses that cannot be read are never told as none', async ({ page, journey }) => {
  const person = await journey.person({ saved_addresses: [{ wallet_label: 'First' }] });
  await journey.openSignedIn(person, { mode: 'legacy' });
  await journey.detour({ path: SAVED, method: 'GET', status: 403 });
  await journey.openRoute('MyContacts');
  await press(page, 'Retry');
  await expect(contact(page, 'First')).toBeVisible();
  await expect(page.getByText('No Contacts Found')).toBeHidden();

  // Another device may have changed the address meanwhile.
  const fail = (route: Route) => route.fulfill({ json: { error: 'Try again later' } });
  // Fulfilling without a status answers 200, so the failure shows in the body alone. The route
  // stays in force until it is removed with the same pattern and handler.
  await page.route(`**${SAVED}**`, fail);
  await contact(page, 'First').click();
  await press(page, 'Delete Wallet');
  await press(page, 'Yes, delete');
  await answerAlert(page, 'OK', 'Try again later');
  await page.keyboard.press('Escape');
  await journey.openRoute('SendCryptoOne');
  await press(page, 'Saved addresses');
  const retry = button(page.getByRole('dialog'), "Couldn't refresh. Tap to retry.");
  await expect(retry).toBeVisible();
  // The route has to go before the retry is pressed, or the retry would meet the same error.
  await page.unroute(`**${SAVED}**`, fail);
  await retry.click();
  await expect(retry).toBeHidden();
  await expect(contact(page, 'First')).toBeVisible();
});

test('blockchains that are not there yet, or cannot be read, are never told as none', async ({
  page,
  journey,
}) => {
  await journey.openSignedIn(await journey.person(), { mode: 'legacy' });
  await journey.detour({ path: '/v1/coins', status: 403 });
  // The same read is first held and then refused. While it is held both pickers are disabled; once
  // it fails they open again, with Retry inside.
  const letGo = await journey.hold('/v1/coins', 'GET');
  await journey.openRoute('NewContact');
  await expect(picker(page, 'Blockchain')).toBeDisabled();
  await expect(picker(page, 'Coin')).toBeDisabled();
  await letGo();
  await picker(page, 'Coin').click();
  await press(page, 'Retry');
  await page.getByRole('option', { name: 'USDT' }).click();
  await expect(picker(page, 'Blockchain, POL')).toBeVisible();
});
