/*
 * Covers what brokers do with offers they already have, the application to become one, and the
 * screens around them. `openOwnOffers` sets up a broker with one offer and opens the list; the
 * tests then edit, filter or switch off that offer and compare the price or state on the page with
 * the calls sent. Later tests sign in a plain person instead. Failures are staged for single calls
 * with `journey.detour`, or for the whole API with a page route that has to be taken away again.
 */
import type { Route } from '@playwright/test';
import { expect, test, type Journey } from './support/journey';
import { brokerWithOffer } from './support/offers';
import { button, choose, field, giveFile, mentioned, press, radio, select, tab } from './support/page';

const MY_OFFERS = '/p2p_trades/my_offers';

/** Signs in a broker with one offer to buy USD, and opens the list of own offers. */
const openOwnOffers = async (journey: Journey, offer: Record<string, unknown> = {}) => {
  // The given fields are spread last, so a test can override even the side.
  const { broker, offerId } = await brokerWithOffer(journey, { side: 'buy', ...offer });
  await journey.openSignedIn(broker, { mode: 'legacy' });
  await journey.openRoute('MyOffers');
  return { broker, offerId };
};

test('an offer goes off the market only after a question, and back without one', async ({
  page,
  journey,
}) => {
  const { offerId } = await openOwnOffers(journey);
  const changes = async () => (await journey.calls('/change_status', 'PATCH')).map(({ body }) => body);
  const onMarket = page.getByRole('switch');
  await expect(onMarket).toBeChecked();
  await onMarket.click();
  await press(page, 'Cancel');
  await expect(onMarket).toBeChecked();
  // A cancelled question must not reach the server at all; the switch looking unchanged would not
  // prove that.
  expect(await changes()).toEqual([]);
  await onMarket.click();
  await press(page, 'Ok');
  await expect(mentioned(page, 'OFFLINE')).toBeVisible();
  await onMarket.click();
  await expect(mentioned(page, 'ACTIVE')).toBeVisible();
  expect(await changes()).toEqual([
    { active: false, is_featured: false, offer_id: offerId },
    { active: true, is_featured: false, offer_id: offerId },
  ]);
  // The change is carried out, but only after the gateway has given up waiting.
  const carryOut = await journey.detour({ path: '/change_status', status: 504, carriedOut: 'later' });
  await onMarket.click();
  await press(page, 'Ok');
  // Ok confirmed the question; this OK closes the message about the missing answer. Once the
  // change is carried out, the list must turn to OFFLINE without being opened again.
  await press(page, 'OK');
  await carryOut();
  await expect(mentioned(page, 'OFFLINE')).toBeVisible();
});

test('own offers are narrowed by the server, and a failed read is no empty list', async ({
  page,
  journey,
}) => {
  await openOwnOffers(journey);
  await press(page, /^Currency/);
  await field(page, 'Search Currencies...').fill('cedi');
  await page.getByRole('option', { name: /GHS/ }).click();
  await expect(mentioned(page, 'No offers found')).toBeVisible();
  // A 404 here must lead to Retry, not to the text for an empty list, which appears after the
  // second read.
  await journey.detour({ path: MY_OFFERS, status: 404, body: {} });
  await tab(page, 'Sell').click();
  await press(page, 'Retry');
  await expect(mentioned(page, 'No offers found')).toBeVisible();
  const searches = (await journey.calls(MY_OFFERS)).map(({ path }) => path.split('?')[1]);
  // The set drops repeated reads, such as the retry, and keeps the order of first use. The
  // currency stays in the query when the tab changes, and each change starts again at page 1.
  expect([...new Set(searches)]).toEqual([
    'is_active_tab=buy&page=1',
    'is_active_tab=buy&currency=GHS&page=1',
    'is_active_tab=sell&currency=GHS&page=1',
  ]);
});

test('a margin that was just typed is the one that is published', async ({ page, journey }) => {
  await openOwnOffers(journey, { rangeMin: 15_000, rangeMax: 600_000 });
  await press(page, 'Edit');
  await expect(field(page, 'Custom Rate')).toHaveValue('1500.00');
  await field(page, 'Margin (%)').fill('7,5');
  // The margin is added to the custom rate: 1500 × 1.075 = 1612.50. This must follow the typing,
  // before the field is left.
  await expect(mentioned(page, '1 USD = 1,612.50 NGN')).toBeVisible();
  await journey.detour({
    path: '/p2p_trades/offers',
    method: 'PUT',
    status: 422,
    body: { errors: [{ error: 'Paused' }] },
  });
  await press(page, 'Update Offer');
  // After the refusal the form must still hold the new margin, because the second press sends it
  // without any more typing.
  await page.getByRole('alertdialog', { name: 'Error' }).getByRole('button').click();
  await press(page, 'Update Offer');
  await press(page, 'Continue');
  await journey.arriveAt('MyOffers');
  // Saving must lead back to the list that was already open, not put a second one on top of it.
  expect((await journey.routes()).filter((route) => route === 'MyOffers')).toHaveLength(1);
  await expect(mentioned(page, 'NGN 1,612.50')).toBeVisible();
  const { body } = (await journey.calls('/p2p_trades/offers', 'PUT')).at(-1)!;
  expect(body).toMatchObject({ margin: 7.5, range_min: 15_000, range_max: 600_000, fixed_price: 1500 });
});

test('a fixed price that is given up leaves the market price that is then published', async ({
  page,
  journey,
}) => {
  await openOwnOffers(journey, { isFixedPrice: true, fixedPrice: 1000, margin: 2 });
  await press(page, 'Edit');
  // The fixed price with its margin: 1000 × 1.02 = 1020.
  await expect(mentioned(page, '1 USD = 1,020.00 NGN')).toBeVisible();
  await radio(page, /^Market Price/).click();
  const price = page.getByText(/^1 USD = /);
  // Waits until the market price has replaced the fixed one. Read too early, the text would still
  // give 1,020.00, and the comparison with the list would fail.
  await expect(price).not.toContainText('1,020.00');
  const [, shown] = /= (.+) NGN/.exec((await price.textContent())!)!;
  await press(page, 'Update Offer');
  await press(page, 'Continue');
  await expect(mentioned(page, `NGN ${shown}`)).toBeVisible();
});

test('an offer that somebody trades on keeps its price and limits', async ({ page, journey }) => {
  // With 60 of 100 still available, part of the offer is taken, which is what locks the fields
  // below.
  const { offerId } = await openOwnOffers(journey, { amount: 100, available: 60 });
  await journey.openRoute('EditOffer', { offerId });
  for (const name of ['Min (NGN)', 'Max (NGN)', 'Margin (%)', 'Custom Rate', 'Total Amount (USD)']) {
    await expect(field(page, name)).not.toBeEditable();
  }
  await press(page, 'About Min (NGN)');
  await expect(mentioned(page, 'Cannot edit limits once an offer is engaged.')).toBeVisible();
  await press(page, 'Close');
  await field(page, 'Offer Terms').fill('Be kind');
  // Terms and the kind of price can still be changed, unlike the numbers; the update then goes out
  // with a margin of 0.
  await radio(page, /^Market Price/).click();
  await press(page, 'Update Offer');
  await press(page, 'Continue');
  const { body } = (await journey.calls('/p2p_trades/offers', 'PUT')).at(-1)!;
  expect(body).toMatchObject({ offer_terms: 'Be kind', is_fixed_price: false, margin: 0 });
});

test('who applies to become a broker is told what is missing, and waits for the answer', async ({
  page,
  journey,
}) => {
  await journey.openSignedIn(await journey.person(), { mode: 'legacy' });
  await journey.openRoute('BrokerForm');
  await press(page, 'Submit Request');
  await expect(mentioned(page, 'Please upload a proof of address')).toBeVisible();
  // The focus goes to the first field in need of an answer, although the message checked above is
  // about a file.
  await expect(field(page, 'First Name')).toBeFocused();
  for (const [name, text] of Object.entries({
    'First Name': 'Ada',
    'Last Name': 'Obi',
    'Business Name': 'north star trading',
    Email: 'ada@example.com',
    'Phone Number': '000-13612',
    'Min Deposit': '100',
    'Max Deposit': '900',
  })) {
    await field(page, name).fill(text);
  }
  // The patterns are tied to the start of the name alone, because the button's name also contains
  // the file name once a file is given.
  for (const name of [/^Proof of Address/, /^Recent Bank Statement/]) {
    const file = { name: 'paper.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') };
    await giveFile(page, name, file);
    await expect(button(page, name)).toHaveAccessibleName(/paper\.pdf/);
  }
  await press(page, 'Submit Request');
  const refusal = page.getByRole('alertdialog', { name: 'Validation Error' });
  await expect(refusal).toContainText('Phone number is invalid');
  await refusal.getByRole('button').click();
  await expect(mentioned(page, 'is invalid')).toBeVisible();

  await select(page, 'Country code').click();
  await choose(page, 'Nigeria', 'nigeria');
  // The spaces are dropped and the code of the chosen country is put in front, which gives the
  // +2347013612010 expected below.
  await field(page, 'Phone Number').fill('701 361 2010');
  // The application arrives but its answer is lost. The person must be told that it is under
  // review, not that it failed.
  await journey.detour({ path: '/v1/brokers', method: 'POST', drop: 'after' });
  await press(page, 'Submit Request');
  await expect(
    mentioned(page, 'Your application has been submitted and is currently under review'),
  ).toBeVisible();
  await press(page, 'Continue');
  await journey.arriveAt('BottomNavigator');
  const { body } = (await journey.calls('/v1/brokers', 'POST')).at(-1)!;
  // Compares values alone, so the names of the fields in the body are left open. The business name
  // was typed in small letters and is sent in capitals.
  expect(Object.values(body)).toEqual(expect.arrayContaining(['NORTH STAR TRADING', '+2347013612010']));
});

test('the menu, the guide and the pickers lead on', async ({ page, journey }) => {
  const person = await journey.person({ scam_notice: 'closed' });
  await journey.openSignedIn(person, { mode: 'legacy' });
  await journey.openRoute('OtherUserProfile', { username: person.username });
  await expect(mentioned(page, 'Rating: N/A')).toBeVisible();
  await journey.openRoute('P2PNavigation');
  await press(page, /^My Offers/);
  await journey.arriveAt('MyOffers');
  await journey.openRoute('AddFundsP2P');
  await press(page, 'Next');
  await journey.arriveAt('BuyOffersListing');

  // `navigateTo` names the route that the Filter button leads to.
  await journey.openRoute('OfferFilters', { navigateTo: 'MyTrade' });
  // A key is lost on a field whose options are still being read.
  await expect(select(page, /^Currencies/)).toBeEnabled();
  await select(page, /^Currencies/).press('Space');
  await page.getByRole('listbox').getByRole('option', { name: /NGN/ }).click();
  await expect(mentioned(page, /^Avg\. USD Market Price: \d/)).toBeVisible();
  await press(page, 'Filter');
  await journey.arriveAt('MyTrade');

  await journey.openRoute('TagList');
  await field(page, 'Search').fill('RECEIPT');
  // The locator allows just one match, so this also shows that the search, whatever its case, has
  // narrowed the tags to one.
  await page.getByRole('checkbox').press('Space');
  await expect(page.getByRole('checkbox')).toBeChecked();
  await press(page, 'Save Tags');
  await journey.arriveAt('CreateOffer');
  // Submit belongs to the last step of the form, so saving tags must lead there and not to the
  // first step.
  await expect(button(page, 'Submit')).toBeVisible();
});

test('a list that could not be refreshed says so', async ({ page, journey }) => {
  await journey.openSignedIn(await journey.person(), { mode: 'legacy' });
  await journey.openRoute('MyTrade');
  await expect(mentioned(page, 'No trades yet')).toBeVisible();
  const retry = button(page, "Couldn't refresh. Tap to retry.");
  // The first round reads both lists and expects no notice. The second finds the API failing, so
  // the same texts must come from what was read before, now with the notice. Escape leads back to
  // the trades each time.
  const visitOthers = async (isOutdated: boolean) => {
    for (const [route, empty] of [
      ['MyOffers', 'No offers found'],
      ['BankAccountList', 'No Bank Account added here yet'],
    ] as const) {
      await journey.openRoute(route);
      await expect(mentioned(page, empty)).toBeVisible();
      await expect(retry).toBeVisible({ visible: isOutdated });
      await page.keyboard.press('Escape');
      await journey.arriveAt('MyTrade');
    }
  };
  await visitOthers(false);
  // Kept in a variable because `unroute` needs the very same function to remove it.
  const fail = (route: Route) => route.fulfill({ status: 422 });
  await page.route('**/api/**', fail);
  await visitOthers(true);
  // The trades were open underneath all the time, yet coming back to them must read them again and
  // show that this failed too.
  await expect(retry).toBeVisible();
  await page.unroute('**/api/**', fail);
  await retry.click();
  await expect(mentioned(page, 'No trades yet')).toBeVisible();
  await expect(retry).toBeHidden();
});

// Each entry gives the route, the call that fails first, and a text that appears only after a
// successful read.
for (const [what, route, path, found] of [
  ['tags', 'TagList', '/p2p_trades/tags', 'receipt required'],
  ['a profile', 'OtherUserProfile', '/v1/profile', 'Rating: N/A'],
] as const) {
  test(`${what} that could not be read can be read again`, async ({ page, journey }) => {
    const person = await journey.person();
    await journey.openSignedIn(person, { mode: 'legacy' });
    await journey.detour({ path, status: 500, body: {} });
    await journey.openRoute(route, { username: person.username });
    await expect(mentioned(page, found)).toBeHidden();
    await press(page, 'Retry');
    await expect(mentioned(page, found)).toBeVisible();
  });
}
