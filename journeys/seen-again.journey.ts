/*
 * Checks in a browser that a screen brings its data up to date when the person returns to the app.
 * Each entry of a table opens a screen, waits for its first state and hands back a function that
 * changes the data elsewhere. The shared loop calls that function, leaves the app for three
 * seconds and lets the entry check the new state. Two further tests cover a screen that lies
 * behind another one, and a price that changes while the buyer stays in the app.
 */
import { expect, test, type Journey, type Person } from './support/journey';
import { brokerWithOffer, changePrice } from './support/offers';
import { button, field, mentioned, press, problem } from './support/page';

interface Case {
  what: string;
  mode?: 'legacy';
  /**
   * Handed to journey.person as it stands, so each case names just the fields in which its person
   * differs.
   */
  person: Record<string, unknown>;
  /** Opens a screen that shows what is known now; what it gives changes that behind the person's back. */
  open: (journey: Journey, person: Person) => Promise<() => Promise<unknown>>;
  /**
   * Runs after the return to the app and has to wait for the new state by itself, as the expect
   * calls in the cases do.
   */
  isUpToDate: (journey: Journey) => Promise<unknown>;
}

/** Changes a text in all answers from now on. */
const inAnswers = (journey: Journey, path: string, text: RegExp, next: string) =>
  journey.page.route(path, async (route) => {
    // The request still goes out and only its answer is altered, so the stored data stays as it
    // was. A pattern without the g flag changes the first match alone.
    const response = await route.fetch();
    await route.fulfill({ response, body: (await response.text()).replace(text, next) });
  });

const CASES: Case[] = [
  {
    what: 'the price of an offer',
    mode: 'legacy',
    person: { scam_notice: 'closed' },
    open: async (journey) => {
      const { broker, offerId } = await brokerWithOffer(journey);
      await journey.openRoute('CreateTrade', { offerId, sellerUsername: broker.username });
      await field(journey.page, 'Buy').fill('20');
      // 20 at a price of 1500 make 30000. After the change to 1800 the same 20 make 36000, which
      // isUpToDate looks for.
      await expect(field(journey.page, 'You Pay')).toHaveValue('30000');
      // Returned and not run here: the loop has to let the first reads finish before the price
      // changes.
      return () => changePrice(journey, broker, offerId, 1800);
    },
    isUpToDate: async ({ page }) => {
      await expect(problem(page)).toContainText('This offer has changed.');
      await expect(field(page, 'Buy')).toHaveValue('20');
      await expect(field(page, 'You Pay')).toHaveValue('36000');
    },
  },
  {
    what: 'what can be spent in legacy mode',
    mode: 'legacy',
    person: { available_balances: { USDT: 3 } },
    open: async (journey, person) => {
      await journey.openRoute('SendPayment');
      await field(journey.page, 'Amount (USD)').fill('20');
      await expect(problem(journey.page)).toHaveText(/^Amount exceeds available balance/);
      // 20 is more than the 3 that the person starts with and less than 100, so the problem must
      // vanish while the typed amount stays.
      return () => journey.wallet(person, { USDT: 100 });
    },
    isUpToDate: async ({ page }) => {
      await expect(problem(page)).toBeHidden();
      await expect(field(page, 'Amount (USD)')).toHaveValue('20');
    },
  },
  {
    what: 'what can be sent in agent mode',
    person: { holdings: { USDq: 5 } },
    open: async (journey) => {
      await journey.openRoute('AgentSend');
      await field(journey.page, 'Amount').fill('20');
      await field(journey.page, 'Email or username').fill('grace');
      await press(journey.page, 'Continue');
      await expect(mentioned(journey.page, 'Not enough USDq')).toBeVisible();
      // There are only two groups, so $250 is read as $2 followed by 50: "balance":"5" becomes
      // "balance":"50" and a bare 5 becomes 50. The second group keeps the quote if there is one,
      // and \b leaves a number such as 55 alone. 50 then covers the 20 typed above.
      return () => inAnswers(journey, '**/assets*', /"(\w*balance)":("?)5\b/gi, '"$1":$250');
    },
    isUpToDate: async ({ page }) => {
      await expect(page.getByText('Not enough USDq')).toBeHidden();
      await expect(field(page, 'Amount')).toHaveValue('20');
    },
  },
  {
    what: 'a request of an agent',
    person: { approvals: [{ id: 'lunch', amount: '12.5' }] },
    open: async (journey, person) => {
      await journey.openRoute('AgentApprovals');
      await expect(button(journey.page, /Waiting for you/)).toBeVisible();
      return () => journey.changeApproval(person, 'lunch', { status: 'expired' });
    },
    isUpToDate: ({ page }) => expect(button(page, /Expired/)).toBeVisible(),
  },
  {
    what: 'a review of documents',
    mode: 'legacy',
    person: { verification_status: 'pending' },
    open: async (journey) => {
      await journey.openRoute('AccountVerification');
      await expect(button(journey.page, 'Go to My Account Verification')).toBeVisible();
      return () => inAnswers(journey, '**/v1/verifications*', /"pending"/, '"accepted"');
    },
    isUpToDate: ({ page }) => expect(mentioned(page, 'Your identity has been verified.')).toBeVisible(),
  },
];

for (const { what, mode, person: fields, open, isUpToDate } of CASES) {
  test(`who comes back to the app sees how it stands: ${what}`, async ({ page, journey }) => {
    // The clock has to be replaced before the app loads, or timers that the app starts early would
    // run on the real one.
    await page.clock.install();
    const person = await journey.person(fields);
    await journey.openSignedIn(person, { mode });
    const change = await open(journey, person);
    // A first read still under way could bring the changed data by itself, and the case would pass
    // without a new read on return.
    await page.waitForLoadState('networkidle');
    await change();
    await journey.leaveAppFor(3000);
    await isUpToDate(journey);
  });
}

test('a screen behind another one rests until it is seen again', async ({ page, journey }) => {
  await page.clock.install();
  const person = await journey.person({ approvals: [{ id: 'lunch', amount: '12.5' }] });
  await journey.openSignedIn(person);
  await journey.openRoute('AgentApprovals');
  await expect(button(page, /Waiting for you/)).toBeVisible();
  const reads = async () => (await journey.calls('/approvals')).length;
  await journey.openRoute('AgentSupport');
  await journey.passStart();
  // Counted once the second screen is open and before the change, so that a later read of the
  // approvals shows up as a difference.
  const before = await reads();
  await journey.changeApproval(person, 'lunch', { status: 'expired' });
  await journey.leaveAppFor(20_000);
  await page.waitForLoadState('networkidle');
  expect(await reads()).toBe(before);
  // Closes the screen on top. The one beneath must now catch up with the change it slept through.
  await page.keyboard.press('Escape');
  await expect(button(page, /Expired/)).toBeVisible();
});

test('a price that changes under the eyes of a buyer is told before anything is bought', async ({
  page,
  journey,
}) => {
  await page.clock.install();
  await journey.openSignedIn(await journey.person({ scam_notice: 'closed' }), { mode: 'legacy' });
  const { broker, offerId } = await brokerWithOffer(journey);
  await journey.openRoute('CreateTrade', { offerId, sellerUsername: broker.username });
  await field(page, 'Buy').fill('20');
  await changePrice(journey, broker, offerId, 1800);
  // Eleven seconds pass on the replaced clock without the app being left, so the return to the app
  // cannot be what brings the new price.
  await page.clock.runFor(11_000);
  await press(page, 'BUY NOW');
  await expect(problem(page)).toContainText('This offer has changed.');
  // Reads the recorded requests anew at each call, so the same function serves before and after
  // the purchase.
  const opened = async () =>
    (await journey.calls('/p2p_trades/trades', 'POST')).map(({ body }) => Number(body.fiat));
  // The first press must only tell of the change. The second one buys, at 20 times 1800, which is
  // 36000.
  expect(await opened()).toEqual([]);
  await press(page, 'BUY NOW');
  await journey.arriveAt('TradeDetail');
  expect(await opened()).toEqual([36_000]);
});
