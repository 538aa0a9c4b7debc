/*
 * Feeds the app damaged answers and checks that its screens still draw, that good data survives
 * beside bad, and that an unreadable balance is not shown as zero. A route handler fetches the
 * real answer, passes its data through a spoiling function and hands the result to the page. That
 * handler and the console listener have to be in place before sign-in, since the first reads
 * follow it. The tour of the screens then gives each one a chance to fail, and the collected log
 * lines are compared with an empty list at the end.
 */
import type { Page } from '@playwright/test';
import { pastDeposits } from '../sandbox/state/pastDeposits';
import { expect, test, type Journey } from './support/journey';
import { button, movementRows, press, tab } from './support/page';

/**
 * Gets a plain value and the name of the member that holds it, and returns the replacement. For
 * values that stand directly in a list, the name is empty.
 */
type Change = (value: any, name: string) => unknown;

/**
 * Both null and arrays have the type "object" in JavaScript, so they are ruled out by hand.
 */
const isRecord = (value: unknown): value is object =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** The data of an answer, with each plain value and each list in it changed. */
const changed = (data: unknown, value: Change, list: (rows: any[]) => unknown, name = ''): unknown => {
  // The items are changed first and the list afterwards, so rows that the list function adds are
  // not changed themselves.
  if (Array.isArray(data)) return list(data.map((item) => changed(item, value, list)));
  if (!isRecord(data)) return value(data, name);
  // A member whose value becomes undefined disappears when the answer is turned into JSON. That is
  // how rows lose their members.
  return Object.fromEntries(
    Object.entries(data).map(([member, inner]) => [member, changed(inner, value, list, member)]),
  );
};

const same = (value: unknown) => value;

/**
 * Swaps numbers and text: "12.50" becomes 12.5, and 1250.5 becomes "1250.5". Falsy values such as
 * null, 0 and false pass through unchanged, because turning null into "null" would make it look
 * like content.
 */
const otherType: Change = (value) =>
  typeof value === 'string' && /^-?\d+(\.\d+)?$/.test(value) ? Number(value) : value && String(value);

/**
 * Chooses by the length of the name, which looks arbitrary but gives the same choice on each run.
 * With four values, "balance" has 7 letters and gets index 3, while "symbol" has 6 and gets index
 * 2.
 */
const oneOf = (values: unknown[], name: string) => values[name.length % values.length];

/** What takes the place of each answer's data. The path is there to vary it. */
const NOTHING_GOOD: Record<string, (data: unknown, path: string) => unknown> = {
  'rows without members': (data) =>
    changed(
      data,
      () => undefined,
      (rows) => [{}, ...rows],
    ),
  'members of any other kind': (data) =>
    changed(data, (_value, name) => oneOf([{ some: ['thing'] }, -7, null, [null]], name), same),
  'records for lists and lists for records': (data) =>
    Array.isArray(data) ? { ...data } : [changed(data, same, (rows) => ({ ...rows }))],
  'no answer at all': (_data, path) =>
    oneOf(['<!doctype html><title>Sign in to this network</title>', '', 7], path),
};

/** Changes the answers to all reads but those of the session itself. */
const spoilReads = (page: Page, spoil: (data: unknown, path: string) => unknown) =>
  page.route(
    ({ pathname }) => /^\/(api|agents)\//.test(pathname) && !pathname.includes('/auth/'),
    async (route) => {
      // The two_factor address counts as a read whatever its method. Other requests that are not
      // GET go on untouched, so actions still work.
      const isRead = route.request().method() === 'GET' || route.request().url().endsWith('/two_factor');
      if (!isRead) return route.fallback();
      const response = await route.fetch();
      const body = await response.json();
      // Data inside an envelope is taken out before it is spoiled, and it is sent on without the
      // envelope. The path comes without its query.
      const spoiled = spoil(body.data ?? body, new URL(route.request().url()).pathname);
      // Status and headers remain those of the real answer. A string goes out as it is, without
      // JSON quotes, which lets a spoiler send a web page where the app expects JSON.
      return route.fulfill({
        response,
        body: typeof spoiled === 'string' ? spoiled : JSON.stringify(spoiled),
      });
    },
  );

/** The parts that could not be drawn, by the lines that the app logs for them. */
const brokenScreens = (page: Page) => {
  const told: string[] = [];
  page.on('console', (line) => {
    if (line.text().includes('could not be drawn')) told.push(line.text().slice(0, 300));
  });
  // The caller gets the live array, which keeps filling as the page logs. It is therefore checked
  // at the end of a test.
  return told;
};

const SCREENS = [
  'AgentSend',
  'AgentWalletTransfer',
  'Settings',
  'AccountVerification',
  'KYCForm',
  'Verification',
  'TwoFactorHome',
  'More',
  'ReceivePayment',
  'PaymentNetwork',
  'MyContacts',
  'NewContact',
  'P2PDashboard',
  'BuyOffersListing',
  'SellOffersListing',
  'BottomNavigator',
];

/** Opens all screens that read something, and gives each the time to draw the answer. */
const lookAround = async (page: Page, journey: Journey) => {
  // The tabs come first, while the tab bar is in reach. BottomNavigator closes the list of screens
  // for a like reason: the Account button is pressed from there.
  for (const name of ['Assets', 'Fund', 'Activity', 'Profile', 'Home']) await tab(page, name).click();
  for (const name of SCREENS) {
    await journey.openRoute(name);
    await journey.arriveAt(name);
    await page.waitForTimeout(200);
    // A white screen has an empty body. The name is given as the message, so a failure tells which
    // screen it was.
    expect((await page.locator('body').innerText()).trim(), name).not.toBe('');
  }
  await press(page, 'Account');
  await expect(button(page, 'Logout')).toBeVisible();
  await journey.openRoute('SetupOTP');
  await journey.arriveAt('SetupOTP');
  await page.waitForTimeout(200);
};

test('bad rows hide no good one, and a value counts whatever type it came as', async ({ page, journey }) => {
  const broken = brokenScreens(page);
  // Each list gains four bad entries: null in front, then an empty record, a string and a copy of
  // the first row with its values set to null. For an empty list that copy is simply null.
  await spoilReads(page, (data) =>
    changed(data, otherType, (list) => [null, ...list, {}, 'row', changed(list[0], () => null, same)]),
  );
  await journey.openSignedIn(
    await journey.person({ agents: ['Zoe'], holdings: { USDq: 1250.5, USDC: 20 }, scam_notice: 'closed' }),
  );
  // 1250.5 and 20 add up to 1,270.50, although the balances arrive as text.
  await expect(page.getByText('$1,270.50').first()).toBeVisible();
  await expect(page.getByText('Zoe')).toBeVisible();
  await tab(page, 'Activity').click();
  // The count stays at 8, so none of the added entries shows up as a row.
  await expect(movementRows(page)).toHaveCount(8);
  await lookAround(page, journey);
  expect(broken).toEqual([]);
});

for (const [answers, spoil] of Object.entries(NOTHING_GOOD)) {
  test(`${answers}: no screen goes white`, async ({ page, journey }) => {
    const broken = brokenScreens(page);
    await spoilReads(page, spoil);
    await journey.openSignedIn(
      await journey.person({ agents: ['Zoe'], orders: pastDeposits(), scam_notice: 'closed' }),
    );
    // A total of "$0.00" would look as if the money were lost.
    await expect(page.getByText("Couldn't load your balance. Tap to retry.")).toBeVisible();
    await lookAround(page, journey);
    expect(broken).toEqual([]);
    // Handlers may still be waiting for a fetch when the test ends. Their errors are ignored here
    // so that they do not fail it.
    await page.unrouteAll({ behavior: 'ignoreErrors' });
  });
}

test('a balance that cannot be read is never nothing, and hides no other', async ({ page, journey }) => {
  // The handler looks this function up on each request, so assigning a new one changes the next
  // answer without a new route.
  let assets: (rows: any) => unknown = () => null;
  await spoilReads(page, (data, path) => (path.endsWith('/assets') ? assets(data) : data));
  await journey.openSignedIn(await journey.person({ holdings: { USDq: 1250, USDC: 20 } }));
  const retry = button(page, 'Retry loading balance');
  await expect(retry).toBeVisible();
  // "12,50" is no plain number, so this balance cannot be read. The total then covers just the
  // other holding, 20.00, with a note beside it and a dash for the unreadable one.
  assets = (rows) => rows.map((row: any) => (row.symbol === 'USDq' ? { ...row, balance: '12,50' } : row));
  await retry.click();
  await expect(page.getByText('$20.00')).toBeVisible();
  await expect(page.getByText("Some balances couldn't be read")).toBeVisible();
  await expect(page.getByText('—', { exact: true })).toBeVisible();
});

test('a screen that cannot be drawn says so, and leaves the rest of the app alone', async ({
  page,
  journey,
}) => {
  await journey.openSignedIn(await journey.person());
  // Opened without its movement, this screen has nothing to show.
  await journey.openRoute('AgentTransactionDetail');
  // Drawing again fails in the same way, so the message must still be there after the retry.
  await press(page, 'Retry');
  await expect(page.getByText('Something went wrong')).toBeVisible();
  await press(page, 'Go Back');
  await expect(page.getByText('Total balance').first()).toBeVisible();
  await tab(page, 'Activity').click();
  await expect(movementRows(page)).toHaveCount(8);
});
