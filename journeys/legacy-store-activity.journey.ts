/*
 * Checks the dashboard of a merchant's stores in the legacy mode, together with the reports and
 * the activity list reached from it. `openStores` creates an owner with the given stores, signs in
 * and returns the API path of each store; the tests use these paths to hold, refuse or count the
 * reads of one store. The common thread is honesty about data: late answers must not land on
 * another store, failed reads must not look like zero or none, and older figures must be marked as
 * such. Amounts are chosen so that the number on screen tells which store or range it came from.
 */
import type { Page, Route } from '@playwright/test';
import { expect, test, type Journey } from './support/journey';
import { answerAlert, button, copied, field, heading, press, select } from './support/page';

/** Opens the dashboard of a merchant's stores. */
const openStores = async (journey: Journey, business_stores: object[]) => {
  const owner = await journey.person({ business_stores, alternate_currency: 'KES' });
  const stores = await journey.businessStores(owner);
  await journey.openSignedIn(owner, { mode: 'legacy' });
  await journey.openRoute('StoreDashboard');
  await expect(heading(journey.page, 'Transaction Volume')).toBeVisible();
  // The paths begin with "/api", four characters long. Where a test uses `slice(4)`, what remains
  // starts at "/v1/stores/".
  return { owner, paths: stores.map(({ id }) => `/api/v1/stores/${id}`) };
};

/**
 * A name given as a string matches any option that contains it, so stores used in one test need
 * names that are not part of one another.
 */
const pick = async (page: Page, name: string) => {
  await select(page, 'Store').click();
  await page.getByRole('option', { name }).click();
};

/**
 * Balance and sales are the same number, so the balance and the chart can both be traced to one
 * store: 20 shows as 20.00 in the chart and, at 129.2, as KES 2,584.00.
 */
const withSales = (name: string, gross_amount: number) => ({
  name,
  balances: { USDT: gross_amount },
  transfers: [{ gross_amount }],
});

test('the dashboard shows the chosen store, whatever answer comes late', async ({ page, journey }) => {
  // One read that was cut is told nowhere.
  for (const path of ['/v1/stores', '/balances', '/crypto_transfers']) {
    await journey.detour({ path, drop: 'before' });
  }
  const { paths } = await openStores(journey, [
    withSales('Ann Books', 10),
    withSales('Bee Books', 20),
    withSales('Cat Books', 30),
  ]);
  const second = paths[1]!;
  const chart = (sales: string) => page.getByRole('img', { name: new RegExp(`${sales}$`) });
  await expect(chart('10.00')).toBeVisible();
  await expect(page.getByText('KES 1,292.00')).toBeVisible();

  // Both reads of the second store are held, so that it can be chosen and left again before its
  // figures arrive.
  const letTransfersGo = await journey.hold(`${second}/crypto_transfers`, 'GET');
  const letBalanceGo = await journey.hold(`${second}/balances`, 'GET');
  await pick(page, 'Bee Books');
  // The figures of the first store must go as soon as another is chosen, even though nothing can
  // replace them yet.
  await expect(chart('10.00')).toBeHidden();
  await expect(page.getByText('$10.00')).toBeHidden();
  await pick(page, 'Cat Books');
  await expect(chart('30.00')).toBeVisible();
  // The waits are set up before the answers are let go; a response that came earlier than its wait
  // would not be noticed.
  const late = [
    page.waitForResponse(`**${second}/crypto_transfers*`),
    page.waitForResponse(`**${second}/balances`),
  ];
  letTransfersGo();
  letBalanceGo();
  // `finished` waits for the body as well, so the late data has fully reached the page before the
  // figures are checked.
  for (const response of late) await (await response).finished();
  // Leaves time in which a late answer could replace the figures.
  await page.waitForTimeout(300);
  await expect(chart('30.00')).toBeVisible();
  await expect(page.getByText('KES 3,876.00')).toBeVisible();

  // The late answers were kept for the store that they belong to.
  await pick(page, 'Bee Books');
  await expect(chart('20.00')).toBeVisible();
  await expect(page.getByText('KES 2,584.00')).toBeVisible();
  // A single balance read shows that the late answer was used when the store was chosen again,
  // without asking a second time.
  expect(await journey.calls(`${second.slice(4)}/balances`)).toHaveLength(1);
});

test('what was sent from a store is gone from its dashboard, and stands in its activity', async ({
  page,
  journey,
}) => {
  const { owner } = await openStores(journey, [{ balances: { USDT: 80 } }]);
  const receiver = await journey.person();
  await expect(page.getByText('$80.00')).toBeVisible();
  await press(page, 'Send');
  await field(page, 'Amount (USD)').fill('60');
  await field(page, 'Recipient Address').fill(receiver.email);
  await press(page, new RegExp(`^${receiver.firstName}`));
  await press(page, 'Preview');
  await press(page, 'Submit');
  await journey.arriveAt('AccountActivityDetails');
  // Opening the link from the owner's mail confirms the send. It is requested outside the page, so
  // the app stays where it is and has to learn of the change by itself.
  await page.request.get((await journey.mails(owner.email))[0]!.link!);
  await page.keyboard.press('Escape');
  await journey.arriveAt('SendPaymenStore');
  await page.keyboard.press('Escape');
  // The fee of 1.99% comes on top of the 60, so 61.194 leaves the store: 80 - 61.194 = 18.806,
  // rounded to 18.81. The sales chart counts the 60 without the fee.
  await expect(page.getByText('$18.81')).toBeVisible();
  await expect(page.getByRole('img', { name: /60\.00$/ })).toBeVisible();
  await press(page, 'Activity');
  await expect(button(page, /View Details/)).toHaveText(/60\.000 USDT.*COMPLETED/);
});

test('without a store nothing opens', async ({ page, journey }) => {
  await openStores(journey, []);
  await expect(page.getByText('Select Store')).toBeVisible();
  await expect(page.getByText('$0.00')).toBeVisible();
  await expect(page.getByText('No transaction data available')).toBeVisible();
  for (const name of ['Send', 'Withdraw', 'Team Members', 'Settings']) await press(page, name);
  await page.getByRole('combobox').click();
  await expect(page.getByRole('dialog', { name: 'Select Store' })).toContainText('No stores yet');
  await button(page, 'Close').click({ position: { x: 5, y: 5 } });
  await press(page, 'Integration');
  await answerAlert(page, 'OK', 'Unavailable on mobile. Please visit the web');
  // The route is compared after the four buttons and the Integration alert, so a screen opened by
  // one of them would show up here.
  expect((await journey.routes()).at(-1)).toBe('StoreDashboard');

  await page.keyboard.press('Escape');
  await journey.detour({ path: '/v1/stores', status: 422 });
  await journey.openRoute('StoreDashboard');
  await answerAlert(page, 'OK', 'Unable to load store data. Please try again later.');
  await press(page, 'Retry');
  await expect(page.getByText('Select Store').last()).toBeVisible();
});

test('balances and transfers that cannot be read are not told as none', async ({ page, journey }) => {
  await journey.detour({ path: '/balances', status: 422 });
  const { paths } = await openStores(journey, [withSales('Ann Books', 10), withSales('Bee Books', 20)]);
  // A balance that could not be read is shown as a dash, since a zero would claim that the store
  // is empty.
  await expect(page.getByText('KES —')).toBeVisible();
  await expect(page.getByText('—', { exact: true })).toBeVisible();

  // This 500 is set for two answers, unlike the 422 cases, which give no count. The error appears
  // while they last, and the reading after Retry gets through.
  await journey.detour({ path: `${paths[1]}/crypto_transfers`, status: 500, times: 2 });
  await pick(page, 'Bee Books');
  await expect(page.getByText("Couldn't load the transactions")).toBeVisible();
  await press(page, 'Retry');
  await expect(page.getByRole('img', { name: /20\.00$/ })).toBeVisible();

  // What was read before stays after a failure, and is told as old.
  const notice = button(page, "Couldn't refresh. Tap to retry.");
  for (const what of ['balances', 'crypto_transfers']) {
    await press(page, 'Reports');
    // The failure is prepared while Reports covers the dashboard, so it meets the refresh that
    // follows the return. Each of the two reads fails in its own round, and both figures must stay
    // on screen in either case.
    await journey.detour({ path: `${paths[1]!.slice(4)}/${what}`, status: 422 });
    await page.keyboard.press('Escape');
    await expect(notice).toBeVisible();
    await expect(page.getByText('KES 2,584.00')).toBeVisible();
    await expect(page.getByRole('img', { name: /20\.00$/ })).toBeVisible();
    await notice.click();
    await expect(notice).toBeHidden();
  }
});

test('a report is shown for each range, and exported as a table', async ({ page, journey }) => {
  const DAY_MS = 86_400_000;
  const sale = (daysAgo: number, gross_amount: number, transfer_type = 'payment') => ({
    transfer_type,
    gross_amount,
    created_at: new Date(Date.now() - daysAgo * DAY_MS).toISOString(),
  });
  // Without a choice the report covers the two recent entries but not the one from 200 days ago:
  // 40 - 10 = 30. Over a year it becomes 40 + 100 - 10 = 130.
  const transfers = [sale(2, 40), sale(3, 10, 'refund'), sale(200, 100)];
  const { paths } = await openStores(journey, [{ transfers }]);
  const store = paths[0]!;
  const figure = (name: string) => page.getByRole('group', { name, exact: true });
  await press(page, 'Reports');
  await expect(figure('Net Sales 30.00')).toBeVisible();

  const letGo = await journey.hold(`${store}/reports.json`, 'GET');
  await press(page, '1Y');
  // While the new range is on its way the old 30 must not stand under it, and the export stays
  // blocked so that the placeholder zero cannot be copied as a result.
  await expect(figure('Net Sales 0')).toBeVisible();
  await expect(button(page, 'Export Report')).toBeDisabled();
  await letGo();
  await expect(figure('Net Sales 130.00')).toBeVisible();
  await press(page, 'Export Report');
  await expect(page.getByText('Copied')).toBeVisible();
  // Gross sales are 40 + 100 = 140 over two sales, hence an average of 70; the refund is left out
  // of both and counted as one return of 10.
  expect(await copied(page)).toBe(
    'Metric,Value\nGross Sales,140.00\nNet Sales,130.00\nAverage Sales,70.00\nReturns,10.00\n' +
      'Number of Sales,2\nNumber of Returns,1',
  );

  await journey.detour({ path: `${store.slice(4)}/reports.json`, status: 422 });
  await press(page, '1W');
  await expect(page.getByText("Couldn't load this report")).toBeVisible();
  await press(page, 'Retry');
  await expect(figure('Net Sales 30.00')).toBeVisible();
});

test('the activity finds what lies on later pages, and shows it in full', async ({ page, journey }) => {
  // Places 3, 13, 23 and 33 are paid by card, which gives the four cards expected after filtering.
  // The last of them lies at the very end, so later pages have to be read to find it.
  const transfers = Array.from({ length: 34 }, (_, place) => ({
    external_status: 'completed',
    source_type: place % 10 === 3 ? 'card' : 'wallet',
    note: place === 33 ? 'Atlas' : undefined,
  }));
  const last = {
    id: 'a-1',
    transfer_type: 'exchange',
    external_status: 'pending',
    source_currency: 'VLTRN',
    net_amount: 20,
    exchange_rate: 0.98,
    blockchain_tx: { networkTxId: `0x${'ab'.repeat(32)}` },
    note: 'Atlas',
  };
  // The fields of `last` are laid over the 34th entry, which keeps its card source and so still
  // passes the filter.
  await openStores(journey, [{ transfers: [...transfers.slice(0, 33), { ...transfers[33], ...last }] }]);
  await press(page, 'Activity');
  const cards = button(page, /View Details/);
  await expect(cards.first()).toBeVisible();
  await press(page, 'Filters');
  await press(page, 'card');
  await press(page, 'Apply Filters');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(cards).toHaveCount(4);

  await field(page, 'Search transactions').fill('atlas');
  // The search works on top of the card filter and ignores case: "atlas" finds the note "Atlas".
  await expect(cards).toHaveCount(1);
  await expect(cards).toHaveText(/20\.000 VLTRNExchange.*Rate: 0\.98PENDING/);
  await cards.click();
  await journey.arriveAt('StoreActivityDetail');
  // The received amount is worked out from the rate: 20 * 0.98 = 19.6.
  await expect(page.getByRole('group', { name: 'To', exact: true })).toHaveText(/19\.600 USDT/);
  await expect(page.getByText('1 VLTRN = 0.98 USDT')).toBeVisible();
  await press(page, 'Copy Transaction Hash');
  await expect(page.getByText('Copied!')).toBeVisible();
  expect(await copied(page)).toBe(last.blockchain_tx.networkTxId);
  await expect(page.getByText('Copied!')).toBeHidden();

  await page.keyboard.press('Escape');
  await press(page, 'Filters');
  await press(page, 'Clear Filters');
  await press(page, 'Apply Filters');
  // Clearing the filters empties the search as well. A fifth card, one more than the filter let
  // through, then proves that the full list is back.
  await expect(field(page, 'Search transactions')).toHaveValue('');
  await expect(cards.nth(4)).toBeAttached();
});

test('an activity that stops at a later page says so there, and goes on', async ({ page, journey }) => {
  const transfers = Array.from({ length: 15 }, (_, place) => ({ note: place === 14 ? 'Atlas' : undefined }));
  const { paths } = await openStores(journey, [{ transfers }]);
  const refuse = (route: Route) => route.fulfill({ status: 422, json: {} });
  // This route refuses page 2 as often as it is asked, until it is removed below, so repeated
  // scrolling cannot get past the failure by chance.
  await page.route(`**${paths[0]}/crypto_transfers?page=2`, refuse);
  await press(page, 'Activity');
  // The wheel acts on what lies under the pointer, so the pointer is first placed over the list.
  await button(page, /View Details/)
    .first()
    .hover();
  const retry = button(page, 'Retry');
  // One turn of the wheel may come before the list has its full height, so scrolling is repeated
  // until the button is in view.
  await expect(async () => {
    await page.mouse.wheel(0, 4000);
    await expect(retry).toBeInViewport({ timeout: 500 });
  }).toPass();
  // A failure further down is told at that place alone; the notice for stale figures must not
  // appear for it.
  await expect(page.getByText("Couldn't refresh. Tap to retry.")).toHaveCount(0);
  await page.unroute(`**${paths[0]}/crypto_transfers?page=2`);
  await retry.click();
  await expect(retry).toBeHidden();
  // The entry named "Atlas" is the last of 15 and belongs to the page that was refused, so finding
  // it shows that the reading went on.
  await field(page, 'Search transactions').fill('atlas');
  await expect(button(page, /View Details/)).toHaveCount(1);
});

test('an activity that cannot be read is not told as none', async ({ page, journey }) => {
  // A missing rate and a fee of zero are the edge cases: the card names neither, while the details
  // still list the fee and leave out the rate.
  const { paths } = await openStores(journey, [{ transfers: [{ exchange_rate: null, fees: 0 }] }]);
  await journey.detour({ path: `${paths[0]!.slice(4)}/crypto_transfers`, status: 422 });
  await press(page, 'Activity');
  await expect(page.getByText("Couldn't load the transactions")).toBeVisible();
  await press(page, 'Retry');
  const card = button(page, /View Details/);
  await expect(card).toBeVisible();
  await expect(card).not.toHaveText(/Rate:|Fees:/);
  await card.click();
  await expect(page.getByText('Transaction Fee')).toBeVisible();
  await expect(page.getByText('Exchange Rate')).toBeHidden();
});
