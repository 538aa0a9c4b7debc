/*
 * Checks the ways in which money leaves a store: refunds to a payer and withdrawals by the owner.
 * Both go through the same stages: fill the form, send a code, type the mailed code, confirm.
 * typeCode therefore serves the tests directly and also the fault runs of survivesAllFaults.
 * Several tests cut a request off or delay its effect, and then check that the page neither offers
 * the same money twice nor forgets it after a reload. Sign-in has to come before openPaid, which
 * opens a screen of the store.
 */
import type { Page } from '@playwright/test';
import { expect, test, type Journey, type Person } from './support/journey';
import { findInTabs, SETTLES_WITHIN_MS, survivesAllFaults, type MoneyWay } from './support/moneyFaults';
import { button, field, press, problem, shown, typeMailedCode } from './support/page';

/** The code is mailed by the time that the page asks for it. */
const typeCode = async ({ page, journey, person }: MoneyWay) => {
  await expect(field(page, 'Verification code')).toBeVisible();
  await typeMailedCode(journey, person);
};

/**
 * Takes the first store, which is enough because each person here is made with exactly one. With
 * none, reading its id would throw.
 */
const storeOf = async (journey: Journey, person: Person) => (await journey.stores(person))[0]!;

/** A customer pays 20 dollars, and the owner looks at the payment. */
const openPaid = async ({ page, journey, person }: MoneyWay) => {
  const { id: storeId } = await storeOf(journey, person);
  // The payer starts without movements, so tests can compare the full list: one outgoing payment,
  // and one incoming entry for each refund.
  const payer = await journey.person({ movements: 0 });
  const { id: paymentId } = await journey.payStore(storeId, { payer, amount: '20', memo: 'Two books' });
  await journey.openRoute('AgentStorePayment', { storeId, paymentId });
  // Waits until the payment is loaded, so that callers can press Refund at once.
  await expect(button(page, 'Refund payment')).toBeVisible();
  return { payer, storeId, paymentId };
};

/**
 * Stops before "Send code", which is the press that starts a refund on the server. Callers use
 * that gap to place a detour.
 */
const fillRefund = async (page: Page, sum: string) => {
  await press(page, 'Refund payment');
  await field(page, 'Amount').fill(sum);
  await field(page, 'Reason').fill('Out of stock');
  await expect(button(page, 'Send code')).toBeEnabled();
};

test('a payment is found, looked at and paid back in two parts', async ({ page, journey }) => {
  // The 60 seeded payments and the one made by openPaid give the 61 in the counters below. The
  // list grows by 25 at a time.
  const person = await journey.person({ movements: 0, stores: [{ payments: 60 }] });
  await journey.openSignedIn(person);
  const { payer, storeId } = await openPaid({ page, journey, person });
  await press(page, 'Back');

  await journey.openRoute('AgentStoreActivity', { storeId, name: 'Harbour Books' });
  await expect(shown(page, '25 of 61 payments')).toBeVisible();
  await press(page, 'Show more');
  await expect(shown(page, '50 of 61 payments')).toBeVisible();
  // A filter has to count its own matches, so the total drops from 61 to the 6 that failed.
  await press(page, 'Failed');
  await expect(shown(page, '6 of 6 payments')).toBeVisible();
  await press(page, 'All');
  const search = field(page, 'Search payments');
  await search.fill('nobody');
  await expect(shown(page, 'No payments match these filters')).toBeVisible();
  // The memo was written as "Two books", so this finds the payment only if the search ignores
  // case.
  await search.fill('two books');
  await press(page, '20.00 USDq, Settled');

  await press(page, 'Refund payment');
  // One payment of 20.00 can't give back 25, and the form has to say so before a code is sent.
  await field(page, 'Amount').fill('25');
  await expect(page.getByText('You can refund up to 20.00 USDq on this payment.')).toBeVisible();
  await press(page, 'Back');
  await fillRefund(page, '5');
  await press(page, 'Send code');
  await expect(shown(page, 'Check your email')).toBeVisible();
  // The refund exists on the server from the moment the code was sent. Leaving must not lose it,
  // so the payment offers to finish it instead of starting another one.
  await press(page, 'Back');
  await press(page, 'Leave');
  await press(page, 'Finish refund');
  await expect(page.getByText(/^This refund was already started\./)).toBeVisible();
  await typeCode({ page, journey, person });
  await press(page, 'Confirm refund');
  await expect(shown(page, '15.00 USDq is still refundable on this payment.')).toBeVisible();
  await press(page, 'Done');
  await expect(shown(page, 'Refunded 5.00 USDq of 20.00 USDq')).toBeVisible();
  await expect(shown(page, 'Partly refunded')).toBeVisible();

  // No amount is typed here: the form has to propose the remaining 15.00 itself, or the payment
  // would not end up fully refunded.
  await press(page, 'Refund more');
  await field(page, 'Reason').fill('The rest');
  await press(page, 'Send code');
  await typeCode({ page, journey, person });
  await press(page, 'Confirm refund');
  await expect(shown(page, 'This payment is now fully refunded.')).toBeVisible();
  await press(page, 'Back to the payment');
  // The pattern covers both "Refund payment" and "Refund more", so neither may be left once
  // nothing is refundable.
  await expect(button(page, /^Refund/)).toBeHidden();
  // Newest first: 15 and 5 came back, together the 20 that went out. A refund carried out twice
  // would add an entry.
  const received = await journey.movements(payer);
  expect(received.map(({ direction, amount: sum }) => [direction, sum])).toEqual([
    ['incoming', '15'],
    ['incoming', '5'],
    ['outgoing', '20'],
  ]);
});

test('of hundreds of payments only the rows near the screen are mounted', async ({ page, journey }) => {
  const person = await journey.person({ movements: 0, stores: [{ payments: 500 }] });
  await journey.openSignedIn(person);
  await journey.openRoute('AgentStoreActivity', { storeId: (await storeOf(journey, person)).id });
  const rows = button(page, /USDq, /);
  // Wheel events go to whatever is under the mouse, so the pointer has to rest on the list before
  // the scrolling starts.
  await rows.first().hover();
  // Runs for 25, 50, 75, 100 and 125 loaded payments, and each round loads 25 more, so the list
  // ends at 150.
  for (let loaded = 25; loaded < 150; loaded += 25) {
    // One turn of the wheel may not reach the end, since the list can grow while rows are mounted.
    // The short timeout makes each failed look cheap, and toPass scrolls again.
    await expect(async () => {
      await page.mouse.wheel(0, 20_000);
      await expect(button(page, 'Show more')).toBeInViewport({ timeout: 300 });
    }).toPass();
    await press(page, 'Show more');
    await expect(page.getByText(`${loaded + 25} of 500 payments`)).toHaveCount(1);
  }
  // 150 payments are loaded by now, so a count below 100 shows that rows far from the screen are
  // not in the page.
  expect(await rows.count()).toBeLessThan(100);
});

test('a balance shows what there is, and its owner alone can take it out', async ({ page, journey }) => {
  const stores = [{ holdings: { USDq: 80.129, KESq: 5000 }, payouts: [{ amount: '40' }] }];
  const person = await journey.person({ movements: 0, stores });
  await journey.openSignedIn(person);
  const { id: storeId } = await storeOf(journey, person);
  await journey.openRoute('AgentStoreBalance', { storeId });
  await expect(shown(page, 'Estimated total balance')).toBeVisible();
  await press(page, 'Withdraw to my wallet');
  // Max rounds down to two decimals: 80.129 becomes 80.12. Rounding up would give 80.13, which is
  // more than the store has and is refused just below.
  await press(page, 'Max');
  await expect(field(page, 'Amount')).toHaveValue('80.12');
  await field(page, 'Amount').fill('80.13');
  await expect(page.getByText("That's more than this store has.")).toBeVisible();
  // An amount belongs to its currency, so switching has to clear it; otherwise 80.13 would carry
  // over to KESq.
  await press(page, 'KESq');
  await expect(field(page, 'Amount')).toHaveValue('');
  await field(page, 'Amount').fill('1000');
  await press(page, 'Send code');
  await typeCode({ page, journey, person });
  await press(page, 'Confirm withdrawal');
  await expect(shown(page, '1,000.00 KESq')).toBeVisible();
  await press(page, 'Back to the store');
  // 5,000 less the 1,000 just withdrawn. The two wallet lines checked next are the seeded payout
  // of 40 and this withdrawal.
  await expect(shown(page, '4,000.00 KESq')).toBeVisible();
  await expect(page.getByText(/^Primary wallet · /)).toHaveCount(2);
});

for (const role of ['manager', 'staff']) {
  test(`a member of the ${role} sees payments and the balance, and moves no money`, async ({
    page,
    journey,
  }) => {
    const person = await journey.person({ stores: [{ role, payments: 1 }] });
    await journey.openSignedIn(person);
    const { id: storeId } = await storeOf(journey, person);
    await journey.openRoute('AgentStoreBalance', { storeId });
    await expect(shown(page, 'Only the store owner can withdraw funds.')).toBeVisible();
    // One assertion covers both roles: for a manager the list of withdrawals must be visible, for
    // staff it must not. The line before it waits for the screen to load, so that the absence
    // means something.
    await expect(shown(page, 'Withdrawals')).toBeVisible({ visible: role === 'manager' });
    await journey.openRoute('AgentStoreActivity', { storeId });
    await press(page, '24.50 USDq, Settled');
    await expect(shown(page, 'Joana Prah (0.0.810021)')).toBeVisible();
    await expect(button(page, 'Refund payment')).toBeHidden();
  });
}

test('a withdrawal without an answer is not offered again while it may still go through, nor after a restart', async ({
  page,
  journey,
}) => {
  const person = await journey.person({ movements: 0, stores: [{ holdings: { USDq: 80 } }] });
  await journey.openSignedIn(person);
  const { id: storeId } = await storeOf(journey, person);
  await journey.openRoute('AgentStoreBalance', { storeId });
  await press(page, 'Withdraw to my wallet');
  await field(page, 'Amount').fill('12.5');
  await press(page, 'Send code');
  await typeCode({ page, journey, person });
  // The page gets a 504 while the withdrawal stays undone until carryOut is called. In between,
  // the outcome is open, and the page may claim neither success nor failure.
  const carryOut = await journey.detour({ path: '/withdraw/confirm', status: 504, carriedOut: 'later' });
  await press(page, 'Confirm withdrawal');
  await expect(shown(page, 'Processing')).toBeVisible();
  // A reload drops everything held in the page's memory, so what is shown afterwards has to come
  // from storage or from the server.
  await page.reload();
  await journey.arriveAt('AgentTabs');
  await journey.openRoute('AgentStoreBalance', { storeId });
  await expect(shown(page, 'Pending')).toBeVisible();
  await expect(page.getByText(/code has been entered/)).toBeHidden();
  // Opening the form again must lead to the running withdrawal and not to an empty form, from
  // which the same money could be requested twice.
  await press(page, 'Withdraw to my wallet');
  await expect(shown(page, 'Processing')).toBeVisible();
  await carryOut();
  await expect(shown(page, 'Funds sent')).toBeVisible({ timeout: SETTLES_WITHIN_MS });
  await expect(shown(page, '12.50 USDq')).toBeVisible();
  // One request for the code and one confirmation, whose path contains the same piece. A repeated
  // attempt would make it three.
  expect(await journey.calls('/balance/withdraw', 'POST')).toHaveLength(2);
});

test('who cannot read the store is not told that somebody else owns it', async ({ page, journey }) => {
  const person = await journey.person({ movements: 0, stores: [{ holdings: { USDq: 80 } }] });
  await journey.openSignedIn(person);
  const { id: storeId } = await storeOf(journey, person);
  // The role can't be known when the store can't be read. The page has to report the failed load,
  // not say that only the owner may withdraw. The detour is used up by then, so Retry succeeds.
  await journey.detour({ path: `/stores/${storeId}`, method: 'GET', status: 404 });
  await journey.openRoute('AgentStoreWithdraw', { storeId });
  await expect(shown(page, "Couldn't load this store")).toBeVisible();
  await press(page, 'Retry');
  await expect(field(page, 'Amount')).toBeVisible();

  await page.reload();
  await journey.arriveAt('AgentTabs');
  // Here just one read fails, so the team is on the screen and a small notice to refresh is
  // enough.
  await journey.detour({ path: `/stores/${storeId}`, method: 'GET', status: 404 });
  await journey.openRoute('AgentStoreTeam', { storeId });
  await press(page, "Couldn't refresh. Tap to retry.");
  await expect(button(page, 'Add member')).toBeVisible();

  // Without the members too, one retry reads both.
  await page.reload();
  await journey.arriveAt('AgentTabs');
  // Both the store and its members are read below this path, so two failures leave nothing to
  // show. The page then gives one full error, without the small notice beside it.
  await journey.detour({ path: `/stores/${storeId}`, method: 'GET', status: 404, times: 2 });
  await journey.openRoute('AgentStoreTeam', { storeId });
  await expect(shown(page, "Couldn't load the team")).toBeVisible();
  await expect(button(page, "Couldn't refresh. Tap to retry.")).toBeHidden();
  await press(page, 'Retry');
  await expect(button(page, 'Add member')).toBeVisible();
});

survivesAllFaults({
  name: 'a withdrawal from a store',
  person: { stores: [{ holdings: { USDq: 80 } }] },
  // Ends with the form filled, because pressing "Send code" is the first of the steps listed
  // below. The typed 12.5 is looked for as "12.50 USDq".
  fill: async ({ page, journey, person }) => {
    const { id: storeId } = await storeOf(journey, person);
    await journey.openRoute('AgentStoreWithdraw', { storeId });
    await field(page, 'Amount').fill('12.5');
  },
  sum: '12.50 USDq',
  steps: [
    { button: 'Send code', path: '/balance/withdraw', leadsTo: 'Check your email' },
    { button: 'Confirm withdrawal', path: '/withdraw/confirm', prepare: typeCode, leadsTo: 'Funds sent' },
  ],
  isUnread: true,
  isOrder: true,
  movements: 2,
  renew: 'Send a new code',
  found: 'Funds sent',
  seesMovement: findInTabs(2, '262.5'),
});

/**
 * Serves as the expected text for a pending refund and for a refused one: in both cases the
 * payment itself has to be reloaded to learn the outcome.
 */
const UNRESOLVED =
  "We couldn't confirm this refund finished. Reload the payment to see whether it went through before trying again.";
test('a refund that may still be carried out is not offered anew, nor after a restart', async ({
  page,
  journey,
}) => {
  const person = await journey.person({ movements: 0, stores: [{}] });
  await journey.openSignedIn(person);
  const way = { page, journey, person };
  const { payer, storeId, paymentId } = await openPaid(way);
  await fillRefund(page, '5');
  await press(page, 'Send code');
  await typeCode(way);
  const carryOut = await journey.detour({ path: '/refund/confirm', status: 504, carriedOut: 'later' });
  await press(page, 'Confirm refund');
  await press(page, 'Reload this payment');
  // The same checks run twice: first on the reloaded payment, then after a restart of the whole
  // page, when the payment has to be opened again by its ids.
  for (const isAgain of [false, true]) {
    if (isAgain) {
      await page.reload();
      await journey.arriveAt('AgentTabs');
      await journey.openRoute('AgentStorePayment', { storeId, paymentId });
    }
    // This has to come first. Before the payment has loaded, the two checks for hidden texts would
    // pass without proving anything.
    await expect(shown(page, 'In progress')).toBeVisible();
    await expect(button(page, 'Finish refund')).toBeHidden();
    await expect(page.getByText(/hasn't gone back yet/)).toBeHidden();
  }
  await carryOut();
  await expect(shown(page, 'Refunded 5.00 USDq of 20.00 USDq')).toBeVisible({ timeout: SETTLES_WITHIN_MS });
  await expect(button(page, 'Refund more')).toBeVisible();
  // The payment of 20 and a single refund of 5. A third entry would mean that the refund was
  // carried out twice.
  expect(await journey.movements(payer)).toHaveLength(2);
});

test('a refund that was started without an answer is found, and one that is in the way can be finished', async ({
  page,
  journey,
}) => {
  const person = await journey.person({ movements: 0, stores: [{}] });
  await journey.openSignedIn(person);
  await openPaid({ page, journey, person });
  await fillRefund(page, '7');
  const carryOut = await journey.detour({
    path: '/refund',
    method: 'POST',
    status: 504,
    carriedOut: 'later',
  });
  await press(page, 'Send code');
  await expect(problem(page)).toHaveText(/^We got no answer yet/);
  // From here on the refund exists on the server. Nothing is pressed, so the page has to keep
  // looking and move on to the code by itself.
  await carryOut();
  const resumed = page.getByText(/^This refund was already started\./);
  await expect(resumed).toBeVisible();
  await press(page, 'Back');
  await press(page, 'Leave');

  // As if it had been started elsewhere after the form was opened.
  const before = { refunds: [], refundablePay: '20', settledCurrency: 'USDq' };
  // These made-up answers hide the open refund of 7 from the page, so the form accepts a new one
  // of 5. The server still knows the first, and the page has to offer to finish that one.
  await journey.detour({ path: '/refunds', method: 'GET', status: 200, body: { data: before }, times: 2 });
  await press(page, 'Finish refund');
  await field(page, 'Amount').fill('5');
  await field(page, 'Reason').fill('Out of stock');
  await press(page, 'Send code');
  await press(page, 'Finish the refund of 7.00 USDq');
  await expect(resumed).toBeVisible();
  // 7.00 and not 5.00 shows that the earlier refund was resumed and that the new sum was dropped.
  await expect(shown(page, '7.00 USDq')).toBeVisible();
});

/** The latest refunded payment of each owner, by the owner's id. */
const paidBack = new Map<number, object>();

survivesAllFaults({
  name: 'a refund',
  person: { stores: [{}] },
  fill: async (way) => {
    const { storeId, paymentId } = await openPaid(way);
    // Remembered because seesMovement is handed the person but not the payment. A later fill for
    // the same owner replaces the entry.
    paidBack.set(way.person.id, { storeId, paymentId });
    await fillRefund(way.page, '5');
  },
  sum: '5.00 USDq',
  steps: [
    { button: 'Send code', path: '/refund', leadsTo: 'Check your email' },
    { button: 'Confirm refund', path: '/refund/confirm', prepare: typeCode, leadsTo: 'Refund sent' },
  ],
  pending: UNRESOLVED,
  refusal: UNRESOLVED,
  found: 'Refund sent',
  isUnread: true,
  isOrder: true,
  renew: 'Send a new code',
  // Counts only what goes out, so that the payment made in fill, which comes in, is not taken for
  // the refund.
  moved: async ({ journey, person }) =>
    (await journey.movements(person)).filter(({ direction }) => direction === 'outgoing'),
  seesMovement: async ({ page, journey, person }) => {
    await journey.openRoute('AgentStorePayment', paidBack.get(person.id));
    await expect(shown(page, 'Refunded 5.00 USDq of 20.00 USDq')).toBeVisible({ timeout: SETTLES_WITHIN_MS });
  },
});
