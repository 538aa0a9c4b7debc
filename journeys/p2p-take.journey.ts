/*
 * Browser tests of taking an offer, as seller and as buyer, from its form to the trade that
 * starts. A person signs in first; then `take` seeds an offer and opens its form, the test types
 * an amount, and `requests` shows what reached the back end, to be compared with the page and the
 * wallet. The expected sums rest on a rate of 1500 NGN for one USD.
 */
import type { Page, Route } from '@playwright/test';
import { expect, test, type Journey } from './support/journey';
import { survivesAllFaults } from './support/moneyFaults';
import { brokerWithOffer } from './support/offers';
import { answerAlert, button, field, leaveAtOnce, mentioned, press, tab } from './support/page';

const TRADES = '/p2p_trades/trades';
const ACCOUNT = { accountHolderName: 'Ada Obi', bankName: 'First Harbour Bank', accountNumber: '0123456789' };
const BUYER = { scam_notice: 'closed' };
const SELLER = { ...BUYER, available_balances: { USDT: 100 }, bank_accounts: [ACCOUNT] };

/** Opens an offer in front of a person who is signed in. */
const take = async (journey: Journey, offer: Record<string, unknown> = {}) => {
  const { broker, offerId } = await brokerWithOffer(journey, offer);
  await journey.openRoute('CreateTrade', { offerId, sellerUsername: broker.username });
  // An offer with side `buy` makes the person in front of it the seller; without that side the
  // form is the buyer's. Waiting for the field makes sure the offer has been read before a test
  // types.
  await expect(field(journey.page, offer.side === 'buy' ? 'Sell' : 'Buy')).toBeVisible();
  return broker;
};

const chooseAccount = async (page: Page) => {
  await press(page, /Choose Payment Method/);
  await press(page, /First Harbour Bank/);
  await expect(page.getByRole('dialog')).toHaveCount(0);
};

/**
 * The bodies of the posts that open a trade, leaving out posts to longer paths below it. An empty
 * list shows that nothing was sent.
 */
const requests = async (journey: Journey) =>
  (await journey.calls(TRADES, 'POST')).filter(({ path }) => path.endsWith(TRADES)).map(({ body }) => body);

// The shared suite gets the sale as data: `fill` leaves the form one press short of sending,
// `steps` names that press and its path, and `moved` and `seesMovement` tell from the wallet and
// from the list whether a trade was made.
survivesAllFaults({
  name: 'selling on an offer',
  mode: 'legacy',
  isOrder: true,
  person: SELLER,
  fill: async ({ page, journey }) => {
    await take(journey, { side: 'buy' });
    await field(page, 'Sell').fill('20');
    await chooseAccount(page);
  },
  sum: 'Sell 20.00 USD for 30000.00 NGN - Bank Transfer',
  steps: [{ button: 'SELL NOW', path: TRADES, leadsTo: 'Trade Started' }],
  pending: 'This is taking longer than usual. Look at your trades before you try again.',
  found: 'Trade Started',
  // Each trade takes 20 USD out of the wallet, so the balance tells how many there are.
  moved: async ({ journey, person }) => {
    // With 80 USDT left the length is (100 - 80) / 20 = 1, with 60 it is 2, and an untouched
    // wallet gives an empty list. The entries themselves are undefined.
    const { USDT = 0 } = await journey.wallet(person);
    return Array.from({ length: (100 - USDT) / 20 });
  },
  seesMovement: async ({ page, journey }) => {
    await journey.openRoute('P2PNavigation');
    await press(page, /^My Trades/);
    await expect(page.getByText('NGN 30,000.00').filter({ visible: true })).toBeVisible();
  },
});

test('an old balance that decides is told as such, and read again', async ({ page, journey }) => {
  const person = await journey.person({ ...SELLER, available_balances: { USDT: 3 } });
  await journey.openSignedIn(person, { mode: 'legacy' });
  await expect(page.getByText('$ 3.00')).toBeVisible();
  // The wallet changes behind the page, which goes on showing 3 while the back end holds 100.
  await journey.wallet(person, { USDT: 100 });
  const fail = (route: Route) => route.fulfill({ status: 422 });
  await page.route('**/v1/dashboard', fail);
  const retry = button(page, "Couldn't refresh. Tap to retry.");
  for (const route of ['CardOptions', 'SendPayment', 'VirtualCardForm']) {
    await journey.openRoute(route);
    await expect(retry).toBeVisible();
  }
  await expect(mentioned(page, 'Your current balance is $3.00')).toBeVisible();
  await take(journey, { side: 'buy' });
  // 60 lies between the two balances: too much for the 3 the page knows, fine for the 100 in the
  // wallet. The new balance alone has to clear the form, with the amount left as it is.
  await field(page, 'Sell').fill('60');
  await expect(page.getByText('Available: 3.00 USD')).toBeVisible();
  await page.unroute('**/v1/dashboard', fail);
  await retry.click();
  await expect(page.getByText('Available: 100.00 USD')).toBeVisible();
  await expect(retry).toBeHidden();
  await expect(page.getByRole('alert')).toBeHidden();
});

test('who sells types either side, and is held to the balance and the limits', async ({ page, journey }) => {
  const person = await journey.person(SELLER);
  await journey.openSignedIn(person, { mode: 'legacy' });
  await take(journey, { side: 'buy', rangeMin: 15_000, rangeMax: 600_000 });
  await expect(page.getByText('Available: 100.00 USD')).toBeVisible();
  await expect(page.getByText('Limit: 15,000.00 - 600,000.00')).toBeVisible();

  // A comma counts as the decimal sign: 30000.5 / 1500 gives 20.000333333333334, shown without
  // rounding.
  await field(page, 'You Receive').fill('30000,5');
  await expect(field(page, 'Sell')).toHaveValue('20.000333333333334');
  await field(page, 'Sell').fill('101');
  await expect(page.getByRole('alert')).toContainText('greater than available balance');
  await expect(button(page, 'SELL NOW')).toBeDisabled();
  // 2 USD is within the balance but worth 3000 NGN, below the minimum of 15000. The missing
  // account is told first, and the limit once an account is chosen.
  await field(page, 'Sell').fill('2');
  await expect(page.getByRole('alert')).toBeHidden();
  await press(page, 'SELL NOW');
  await expect(page.getByRole('alert')).toContainText('Select a bank account');
  await chooseAccount(page);
  await press(page, 'SELL NOW');
  await expect(page.getByRole('alert')).toContainText(
    'Trade limit is 15000 NGN ($10.00) — 600000 NGN ($400.00)',
  );
  expect(await requests(journey)).toEqual([]);

  await field(page, 'Sell').fill('20,5');
  await press(page, 'SELL NOW');
  await journey.arriveAt('TradeDetail');
  // Going back from the new trade must not lead to the form that was just sent.
  expect(await journey.routes()).not.toContain('CreateTrade');
  // The side that was typed goes out as text, its comma turned into a point; the other is reckoned
  // as a number, 20.5 * 1500 = 30750. The array has to match in length too, so a second post would
  // fail here.
  expect(await requests(journey)).toMatchObject([
    {
      crypto_amount: '20.5',
      fiat: 30_750,
      trade_type: 'sell',
      seller_payment_method_detail: 'Ada Obi, NGN, First Harbour Bank, 0123456789',
    },
  ]);
  expect((await journey.wallet(person)).USDT).toBe(79.5);
});

test('who buys is asked for nothing but an amount, and learns of a trade that still runs', async ({
  page,
  journey,
}) => {
  await journey.openSignedIn(await journey.person(BUYER), { mode: 'legacy' });
  const broker = await take(journey);
  await field(page, 'You Pay').fill('45000');
  await press(page, 'BUY NOW');
  await expect(page.getByText('Buy 30.00 USD for 45000.00 NGN - Bank Transfer')).toBeVisible();
  // This time NGN was typed, so `fiat` is the text and 45000 / 1500 = 30 the number.
  expect(await requests(journey)).toMatchObject([
    { fiat: '45000', crypto_amount: 30, trade_type: 'buy', seller_payment_method_detail: null },
  ]);

  const { offer_id: offerId } = (await requests(journey))[0];
  await journey.openRoute('CreateTrade', { offerId, sellerUsername: broker.username });
  // Although the sum is the same, the first trade is not the one that is asked for.
  await field(page, 'You Pay').fill('45000');
  await press(page, 'BUY NOW');
  await expect(page.getByRole('alertdialog', { name: 'Active Trade Found' })).toBeVisible();
  await press(page, 'View Active Trades');
  await journey.arriveAt('MyTrade');
  await expect(page.getByText('NGN 45,000.00')).toBeVisible();
  await tab(page, 'Completed').click();
  await expect(page.getByText('You do not have any Completed trade')).toBeVisible();
  await tab(page, 'Pending').click();
  await press(page, 'View');
  await journey.arriveAt('TradeDetail');
});

test('who has left before the trade was open is told of it, and held by no other form', async ({
  page,
  journey,
}) => {
  // The clock has to be in place before the app sets its timers, or the jumps below would not move
  // them.
  await page.clock.install();
  await journey.openSignedIn(await journey.person(BUYER), { mode: 'legacy' });
  const { broker, offerId } = await brokerWithOffer(journey);
  const open = () => journey.openRoute('CreateTrade', { offerId, sellerUsername: broker.username });
  await open();
  await field(page, 'Buy').fill('20');
  const carryOut = await journey.detour({ path: TRADES, method: 'POST', status: 504, carriedOut: 'later' });
  await press(page, 'BUY NOW');
  // The post has to be on its way before the clock jumps, or the twelve seconds would not count
  // towards its wait.
  await expect.poll(() => requests(journey)).toHaveLength(1);
  // By then nobody has to wait on the page any more.
  await page.clock.fastForward(12_000);
  await press(page, 'Go back');
  await expect(field(page, 'Buy')).toHaveCount(0);
  await open();
  await expect(button(page, 'BUY NOW')).toBeDisabled();
  // The second form has sent nothing, so it must let the person go although the first request is
  // still open.
  await leaveAtOnce(page);
  await journey.arriveAt('BottomNavigator');
  await carryOut();
  await page.clock.fastForward(10_000);
  await answerAlert(page, 'View Trade', 'Trade Started');
  await journey.arriveAt('TradeDetail');
  await expect(page.getByText('Buy 20.00 USD for 30000.00 NGN - Bank Transfer')).toBeVisible();
});

test('an offer paid by another method asks for its details', async ({ page, journey }) => {
  await journey.openSignedIn(await journey.person(SELLER), { mode: 'legacy' });
  await take(journey, { side: 'buy', method: 'Mobile Money' });
  await field(page, 'Sell').fill('20');
  await field(page, 'Enter Mobile Money details').fill('  ');
  await press(page, 'SELL NOW');
  await expect(page.getByRole('alert')).toContainText('Enter your Mobile Money address');
  await field(page, 'Enter Mobile Money details').fill('0244 123 456');
  await press(page, 'SELL NOW');
  await journey.arriveAt('TradeDetail');
  expect(await requests(journey)).toMatchObject([{ seller_payment_method_detail: '0244 123 456' }]);
});

test('an offer and the trades that cannot be read can be asked for again', async ({ page, journey }) => {
  await journey.openSignedIn(await journey.person(BUYER), { mode: 'legacy' });
  const { offerId } = await brokerWithOffer(journey);
  // The detour is spent on the first read, which is why Retry gets through without any clean-up.
  await journey.detour({ path: `/offers/${offerId}`, status: 404, body: {} });
  await journey.openRoute('CreateTrade', { offerId });
  await press(page, 'Retry');
  await expect(field(page, 'Buy')).toBeVisible();
  // HTML with status 200 has to count as a failed read, not as an empty list: "No trades yet" may
  // show only after a proper answer.
  await journey.detour({ path: TRADES, method: 'GET', status: 200, body: '<html>' });
  await journey.openRoute('MyTrade');
  await expect(page.getByText('No trades yet')).toBeHidden();
  await press(page, 'Retry');
  await expect(page.getByText('No trades yet')).toBeVisible();
});
