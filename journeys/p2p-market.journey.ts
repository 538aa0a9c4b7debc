/*
 * Goes through the market where people trade with each other: its home with balances and latest
 * trades, the way to creating an offer, the two listings and the scam notice. Two helpers sign in
 * a trader whom nothing holds up, one ending at the market's home and the other at a listing.
 * Tests override single fields of that trader to bring a hurdle back. Detours, routes and waits
 * for answers are set before these helpers run, since signing in may already send the requests
 * they are meant for.
 */
import type { Page, Route } from '@playwright/test';
import { expect, test, type Journey } from './support/journey';
import { button, heading, mentioned, press } from './support/page';

/**
 * Verified and with the notice closed, so neither gets in the way. It is spread first wherever it
 * is used, so a test can override either field.
 */
const TRADER = { verification_status: 'accepted', scam_notice: 'closed' };

/**
 * Returns once the heading shows, which does not mean that the balances or the broker status have
 * arrived. A test that depends on those waits for them itself.
 */
const openMarket = async (page: Page, journey: Journey, fields: Record<string, unknown> = {}) => {
  const person = await journey.person({ ...TRADER, ...fields });
  await journey.openSignedIn(person, { mode: 'legacy' });
  await press(page, 'P2P');
  await expect(heading(page, 'P2P Trades')).toBeVisible();
  return person;
};

/**
 * Goes straight to the screen without passing the market's home, and does not wait for the offers.
 */
const openListing = async (journey: Journey, route: string, fields: Record<string, unknown> = {}) => {
  await journey.openSignedIn(await journey.person({ ...TRADER, ...fields }), { mode: 'legacy' });
  await journey.openRoute(route);
};

test('what is held is no 0 while it cannot be read, and is read again', async ({ page, journey }) => {
  // Kept in a constant because the same function is needed to take the route off again.
  const fail = (route: Route) => route.fulfill({ status: 403 });
  await page.route('**/v1/dashboard', fail);
  await openMarket(page, journey, { available_balances: { USDT: 12 } });
  // A balance that is not known shows as a dash, since a 0 would tell the person that the money is
  // gone.
  await expect(page.getByText('Available to Trade —')).toBeVisible();
  await page.unroute('**/v1/dashboard', fail);
  await press(page, "Couldn't load. Tap to retry.");
  await expect(page.getByText('Available to Trade $ 12.00')).toBeVisible();
});

test('the home of the market shows what is held, and the latest trades', async ({ page, journey }) => {
  const trade = {
    trade_type: 'sell',
    created_at: '2025-03-05 10:00:00',
    payment_method_name: 'Mobile Money',
    crypto_amount: 10,
    crypto_currency_code: 'USDT',
    fiat: '15000',
    fiat_currency_code: 'NGN',
  };
  // Eight trades, of which the home shows five.
  const p2p_trades = Array.from({ length: 8 }, (_, id) => ({ ...trade, id: `t${id}` }));
  await journey.detour({ path: '/p2p_trades/trades', times: 99, status: 200, body: { p2p_trades } });
  await openMarket(page, journey, {
    available_balances: { USDT: 1250.5 },
    escrow_balances: { USDT: 1234.5 },
  });
  await expect(page.getByText('$ 1,234.50', { exact: true })).toBeVisible();
  await expect(page.getByText('Available to Trade $ 1,250.50')).toBeVisible();
  await press(page, 'Hide balances');
  // Without exact this would also match the line "Available to Trade $ ****".
  await expect(page.getByText('$ ****', { exact: true })).toBeVisible();
  await expect(page.getByText('Available to Trade $ ****')).toBeVisible();

  // USDT is shown as USD, and the fiat amount gets two decimals but no separator for thousands.
  const rows = button(page, /SELL 10.00 USD for 15000.00 NGN/);
  await expect(rows).toHaveCount(5);
  await expect(rows.first()).toContainText('Mar 05, 2025');
  await rows.first().click();
  await journey.arriveAt('TradeDetail');
  await page.keyboard.press('Escape');

  for (const [name, route] of [
    ['Buy USD', 'BuyOffersListing'],
    ['Sell USD', 'SellOffersListing'],
    ['More', 'P2PNavigation'],
  ] as const) {
    await press(page, name);
    await journey.arriveAt(route);
    await page.keyboard.press('Escape');
    await journey.arriveAt('BottomNavigator');
  }
});

// A row without way and route expects a message that is closed with OK and leaves the person where
// they were. A row without a title expects no message at all. What is left over in fields
// describes the person.
for (const { who, title, way = 'OK', route = 'BottomNavigator', ...fields } of [
  {
    who: 'nobody checked',
    verification_status: 'pending',
    title: 'Your account is not verified',
    way: 'Get Verified',
    route: 'Verification',
  },
  {
    who: 'no broker',
    broker_status: 'not_a_broker',
    title: 'You are not a Broker',
    way: 'Become a Broker',
    route: 'BrokerForm',
  },
  {
    who: 'a broker to be',
    broker_status: 'pending',
    title: 'Your request to become a broker is currently pending',
  },
  { who: 'a broker', broker_status: 'approved', route: 'CreateOffer' },
]) {
  test(`creating offers is for brokers: ${who}`, async ({ page, journey }) => {
    // The waits begin before the market is opened, or an answer could arrive unnoticed and the
    // test would hang.
    const answers = [/verifications/, /check_broker/].map((path) => page.waitForResponse(path));
    await openMarket(page, journey, fields);
    // The tap comes only when both answers are in, so that the screen decides by what it knows and
    // not by what it still lacks.
    await Promise.all(answers);
    await press(page, 'Create Offer');
    if (title) {
      await expect(page.getByRole('alertdialog', { name: title })).toBeVisible();
      await press(page, way);
    }
    await journey.arriveAt(route);
  });
}

test('who has become a broker since the last look is let in', async ({ page, journey }) => {
  const answer = page.waitForResponse(/check_broker/);
  // The first look says pending although the person is approved. The tap has to ask again instead
  // of trusting that answer.
  await journey.detour({ path: '/brokers/check_broker', status: 200, body: { status: 'pending' } });
  await openMarket(page, journey, { broker_status: 'approved' });
  await answer;
  await press(page, 'Create Offer');
  await journey.arriveAt('CreateOffer');
});

for (const status of [204, 404]) {
  test(`a ${status} keeps no broker from creating offers`, async ({ page, journey }) => {
    // Stays in place for the whole test, so asking again at the tap brings no status either. The
    // person must still be let in.
    await page.route(/check_broker/, (request) => request.fulfill({ status }));
    const answer = page.waitForResponse(/check_broker/);
    await openMarket(page, journey, { broker_status: 'approved' });
    await answer;
    await press(page, 'Create Offer');
    await journey.arriveAt('CreateOffer');
  });
}

test('an offer is found by currency and payment method, with what is known of its owner', async ({
  page,
  journey,
}) => {
  // Part of the journey's id sets this offer apart from those of other runs.
  const label = `Rupee Desk ${journey.id.slice(0, 6)}`;
  // This person only owns the offer. The one who looks for it is created by openListing.
  await journey.person({
    online: true,
    total_trades: 12,
    upvotes: 3,
    downvotes: 1,
    offers: [
      {
        label,
        currency: 'INR',
        method: 'Gift Card',
        isFixedPrice: true,
        fixedPrice: 100,
        margin: -90,
        amount: 12.5,
        rangeMin: 100,
        rangeMax: 500,
      },
    ],
  });
  await openListing(journey, 'BuyOffersListing', { alternate_currency: 'GHS' });
  // The listing begins with the person's alternate currency.
  await expect(button(page, 'Currency, GHS')).toBeVisible();
  await expect(page.getByText('Accra Cash Desk').first()).toBeVisible();

  await press(page, 'Currency, GHS');
  await page.getByPlaceholder('Search Currencies...').fill('rupee');
  await page.getByRole('option', { name: 'Indian Rupee (INR)' }).click();
  await expect(page.getByText(label)).toBeVisible();
  await press(page, 'Payment method, All Payment Methods');
  await page.getByRole('option', { name: 'Gift Card' }).click();
  await expect(button(page, 'Payment method, Gift Card')).toBeVisible();
  // The price is the fixed 100 lowered by the margin of 90 percent, which gives 10.00. Three of
  // four votes are up, so the rating is 75% with 4 reviews.
  for (const text of [
    'INR 10.00',
    'Available: 12.50 USD',
    'Limit: 100.00 - 500.00 INR',
    'Online',
    '12 trades',
    'Rating: 75%',
    'Reviews: 4',
  ]) {
    await expect(page.getByText(text, { exact: true }).first()).toBeVisible();
  }
  const searches = await journey.calls('/v2/p2p_trades/offers');
  // Only the currency leads to a new search. Choosing the payment method sends nothing, so it
  // sifts the offers already read.
  expect(searches.map(({ path }) => path.split('?')[1])).toEqual([
    'is_active_tab=buy&currency=GHS&page=1',
    'is_active_tab=buy&currency=INR&page=1',
  ]);

  await button(page, 'Buy').first().click();
  await journey.arriveAt('CreateTrade');
});

test('another filter begins at the first page, and back leads to the market', async ({ page, journey }) => {
  // Buy offers are what a seller sees. All but the first take bank transfers, so 11 of the 12 pass
  // the filter.
  const offers = Array.from({ length: 12 }, (_, place) => ({
    side: 'buy',
    currency: 'BRL',
    method: place === 0 ? 'Cash Deposit' : 'Bank Transfer',
    margin: 50 - place,
  }));
  await journey.person({ offers });
  await openListing(journey, 'SellOffersListing', { alternate_currency: 'BRL' });
  await press(page, 'Page 2');
  await expect(button(page, 'Page 2')).toHaveAttribute('aria-pressed', 'true');
  await press(page, 'Payment method, All Payment Methods');
  await page.getByPlaceholder('Search Payment Methods...').fill('zzz');
  await expect(page.getByText('Payment method not found')).toBeVisible();
  await page.getByPlaceholder('Search Payment Methods...').fill('bank');
  await page.getByRole('option', { name: 'Bank Transfer' }).click();
  // Staying on page 2 of the old list could leave the person past the end of the shorter one.
  await expect(button(page, 'Page 1')).toHaveAttribute('aria-pressed', 'true');
  // The listing was opened directly, so there is no visit to the market to return to, and yet this
  // must lead there.
  await press(page, 'Go back');
  await expect(heading(page, 'P2P Trades')).toBeVisible();
});

test('offers that cannot be read are asked for again', async ({ page, journey }) => {
  await journey.detour({
    path: '/v2/p2p_trades/offers',
    status: 422,
    body: { message: 'The market is closed' },
  });
  await openListing(journey, 'SellOffersListing', { alternate_currency: 'NGN' });
  // The server's own words are shown, and Retry then gets a real answer.
  await expect(page.getByText('The market is closed')).toBeVisible();
  await press(page, 'Retry');
  await expect(page.getByText('Lagos Express').first()).toBeVisible();
});

test('who has not agreed to the scam notice goes no further', async ({ page, journey }) => {
  await openListing(journey, 'BuyOffersListing', { scam_notice: 'open', alternate_currency: 'NGN' });
  const notice = page.getByRole('alertdialog', { name: 'Notice' });
  const agreed = notice.getByRole('checkbox', { name: 'I have read and agree to the above content' });
  const confirm = notice.getByRole('button', { name: 'Confirm' });
  await notice.getByRole('checkbox', { name: "Don't show me again" }).click();
  // The words beside the box tick it as well as the box does.
  await notice.getByText('I have read and agree to the above content').click();
  // In a browser the notice takes the Escape key only once it has faded in.
  await expect(page.getByRole('dialog')).toBeVisible();
  await page.keyboard.press('Escape');
  // Escape does not close the notice. It only takes back the agreement, and without that nothing
  // can be confirmed.
  await expect(agreed).not.toBeChecked();
  await expect(confirm).toBeDisabled();

  // Without "Don't show me again" the notice comes back on the next visit.
  await notice.getByRole('checkbox', { name: "Don't show me again" }).click();
  await agreed.click();
  await confirm.click();
  await expect(notice).toBeHidden();
  await journey.openRoute('SellOffersListing');
  await agreed.click();
  await notice.getByRole('checkbox', { name: "Don't show me again" }).click();
  await confirm.click();
  await expect(notice).toBeHidden();
  // Two notices were confirmed, but only the second with "Don't show me again", so the server is
  // told once.
  await expect.poll(async () => (await journey.calls('/v1/scam_alert', 'PATCH')).length).toBe(1);
  const [closed] = await journey.calls('/v1/scam_alert', 'PATCH');
  expect(closed?.body).toEqual({ scam_alert: 'closed' });

  // That no notice shows means something only after the answer about it has arrived, so the wait
  // is set up before the screen opens.
  const checked = page.waitForResponse(/scam_alert/);
  await journey.openRoute('BuyOffersListing');
  await checked;
  await expect(mentioned(page, 'Lagos Express')).toBeVisible();
  await expect(notice).toBeHidden();
});
