/*
 * Takes USDC deposits through the tab "Fund" on Polygon and Stellar, in two ways: to a lasting
 * address of the person's own, or as a deposit opened for a stated amount. In the second way
 * payDeposit sends the copied sum to the copied address and returns the hash with which the
 * deposit is confirmed. It reads both values from the page through the clipboard, so a deposit
 * must be open before it is called. Replaced answers for one path are used up in the order in
 * which they were set.
 */
import type { Page } from '@playwright/test';
import { expect, test, type Journey, type Person } from './support/journey';
import { button, copied, field, heading, press, radio, select, tab } from './support/page';

type Network = 'Polygon' | 'Stellar';

const CREATE = '/payments/onramp/usdc';
const CONFIRM = "I've sent it, confirm";

const amount = (page: Page) => field(page, 'Amount to deposit in USDC');
const hashField = (page: Page) => field(page, 'Transaction hash');
const received = (page: Page) => heading(page, 'Deposit received');

/** Opens the tab "Fund", and goes on to the deposit step of a network. */
const openDeposit = async (page: Page, network: Network) => {
  await tab(page, 'Fund').click();
  await select(page, 'Choose country and currency').click();
  await field(page, 'Search by country or currency').fill('Kenya');
  await page.getByRole('option', { name: /Kenya/ }).first().click();
  await radio(page, /Deposit from External Wallet/).click();
  await radio(page, new RegExp(network)).click();
  await expect(page.getByText(`Send USDC on ${network}`).first()).toBeVisible();
};

const copy = async (page: Page, name: string) => {
  await press(page, name);
  // The clipboard may be written a moment after the press, so an empty one is waited out. A text
  // copied earlier passes this check at once, so whoever copies a second value has to wait for the
  // change as well, as payDeposit does.
  await expect.poll(() => copied(page)).not.toBe('');
  return copied(page);
};

const balance = async (journey: Journey, person: Person) => {
  // Gives the amount of the newest movement, or undefined when there is none. It equals the whole
  // credit only for a person who began without movements.
  const [latest] = await journey.movements(person);
  return latest?.amount;
};

/** Makes a person without a lasting deposit address, and begins a deposit. */
const startDeposit = async (
  page: Page,
  journey: Journey,
  network: Network,
  { sum = '1250', ...fields }: { sum?: string; [field: string]: unknown } = {},
) => {
  // The caller's fields come last and so can override these defaults. Without an own address the
  // app asks for an amount, and without earlier movements a later count shows this deposit alone.
  const person = await journey.person({ own_usdc_address: false, movements: 0, ...fields });
  await journey.openSignedIn(person);
  await openDeposit(page, network);
  await amount(page).fill(sum);
  await press(page, `Get ${network} deposit address`);
  await expect(page.getByText('Send exactly')).toBeVisible();
  return person;
};

/** Copies the amount and the address of the open deposit, and sends the USDC there. */
const payDeposit = async (page: Page, journey: Journey) => {
  // The address may be read only once the clipboard no longer holds the sum. Otherwise the USDC
  // would be sent to an "address" such as 1250.000100.
  const sum = await copy(page, 'Copy amount');
  await press(page, 'Copy address');
  await expect.poll(() => copied(page)).not.toBe(sum);
  return journey.sendUsdc({ address: await copied(page), amount: sum });
};

test('USDC sent to the own Polygon address is told once it has arrived, and seen on other screens', async ({
  page,
  journey,
}) => {
  const person = await journey.person({ movements: 0 });
  await page.clock.install();
  await journey.openSignedIn(person);
  await openDeposit(page, 'Polygon');
  await expect(page.getByText('Minimum 1 USDC. Fee $0.5, taken from what arrives.')).toBeVisible();
  await expect(page.getByText(/^USDC contract 0x/)).toBeVisible();
  await expect(page.getByText('Your memo')).toBeHidden();
  const address = await copy(page, 'Copy address');
  await expect.poll(async () => (await journey.calls('/assets')).length).toBeGreaterThan(0);
  // With nothing sent yet, 16 seconds of the app's timers must report no deposit, which ties the
  // later message to the transfer.
  await page.clock.runFor(16_000);
  await expect(page.getByText('Deposit received')).toBeHidden();
  await journey.sendUsdc({ address, amount: '40' });
  // The fake clock fires the timers, but answers arrive in real time. So each round moves the
  // clock by 5 seconds and then gives the page half a second. 40 less the fee of 0.5 is 39.5.
  await expect(async () => {
    await page.clock.runFor(5000);
    await expect(page.getByText('39.5 USDq added to your balance.')).toBeVisible({ timeout: 500 });
  }).toPass();
  await tab(page, 'Activity').click();
  // The ledger has a row of its own for what the operator pays out.
  await expect(page.getByText(/^\+\d/).filter({ visible: true })).toHaveText(['+40.000 USDC']);

  await journey.passStart();
  await journey.sendUsdc({ address, amount: '20' });
  await expect(async () => {
    await page.clock.runFor(5000);
    await expect(page.getByText('+20.000 USDC').filter({ visible: true })).toBeVisible({ timeout: 500 });
  }).toPass();
});

test('a Stellar address comes with its memo, or not at all', async ({ page, journey }) => {
  const person = await journey.person({ movements: 0 });
  await journey.detour({
    path: '/usdc-stellar/address',
    status: 200,
    body: { data: { address: 'GA5Z', minAmount: '1' } },
  });
  await journey.openSignedIn(person);
  await openDeposit(page, 'Stellar');
  const failure = page.getByText("Couldn't load your Stellar deposit details.");
  await expect(failure).toBeVisible();
  await expect(page.getByText('GA5Z')).toBeHidden();
  // An empty memo, and one that no wallet could send.
  for (const memo of ['  ', false]) {
    const details = { address: 'GA5Z', memo };
    // One replaced answer serves one attempt, so it is set afresh before each "Try again". After
    // the loop the backend's own details come through.
    await journey.detour({ path: '/usdc-stellar/address', status: 200, body: { data: details } });
    await press(page, 'Try again');
    await expect(failure).toBeVisible();
  }
  await press(page, 'Try again');
  await expect(page.getByText("Include this memo or we can't match your deposit.")).toBeVisible();
  const address = await copy(page, 'Copy address');
  await press(page, 'Copy memo');
  // The address stays in the clipboard until the memo replaces it, so the wait is for a text of
  // digits alone.
  await expect.poll(() => copied(page)).toMatch(/^\d+$/);
  await journey.sendUsdc({ address, amount: '10', memo: await copied(page) });
  expect(await balance(journey, person)).toBe('9.5');
});

test('an address that fails to load can be asked for again; one that is off never is a failure', async ({
  page,
  journey,
}) => {
  // The visits use these up in turn: 500 shows the failure, 404 and 503 both lead to the form for
  // an amount, and the fourth read gets the own address with its copy button.
  for (const status of [500, 404, 503]) {
    await journey.detour({ path: '/usdc-polygon/address', status });
  }
  await journey.openSignedIn(await journey.person());
  await openDeposit(page, 'Polygon');
  await expect(page.getByText("Couldn't load your Polygon address.")).toBeVisible();
  await press(page, 'Try again');
  await expect(amount(page)).toBeVisible();
  await press(page, 'Back');
  await radio(page, /Polygon/).click();
  await expect(amount(page)).toBeVisible();
  await press(page, 'Back');
  await radio(page, /Polygon/).click();
  await expect(button(page, 'Copy address')).toBeVisible();
});

test('a deposit of a stated amount goes its whole way, past wrong hashes', async ({ page, journey }) => {
  const person = await journey.person({ own_usdc_address: false, movements: 0 });
  await journey.openSignedIn(person);
  await openDeposit(page, 'Polygon');
  const start = button(page, 'Get Polygon deposit address');
  // An empty sum, one a cent below 1 and one a cent above 100000 all keep the button disabled and
  // the credited sum away.
  for (const sum of ['', '0.99', '100000.01']) {
    await amount(page).fill(sum);
    await expect(start).toBeDisabled();
    await expect(page.getByText("You'll receive")).toBeHidden();
  }
  await amount(page).fill('1250');
  await expect(page.getByText('Fee (0.5%)')).toBeVisible();
  await expect(page.getByText('−6.25 USDC')).toBeVisible();
  await expect(page.getByText('1,243.75 USDq')).toBeVisible();
  // The double click must open one deposit, or the list of requests below would hold two.
  await start.dblclick();
  await expect(page.getByText('1,250.000100 USDC')).toBeVisible();
  expect((await journey.calls(CREATE, 'POST')).map(({ body }) => body)).toEqual([
    { chain: 'polygon', amount: '1250' },
  ]);

  // The copied sum keeps six decimals and drops the grouping comma. It lies 0.0001 above the typed
  // 1250, and payDeposit sends precisely this text.
  expect(await copy(page, 'Copy amount')).toBe('1250.000100');
  await expect(button(page, 'Copied amount')).toHaveText('Copied');
  const hash = await payDeposit(page, journey);
  await expect(button(page, CONFIRM)).toBeDisabled();
  await hashField(page).fill('0x12');
  await press(page, CONFIRM);
  await expect(page.getByRole('alert')).toHaveText("We couldn't find this transaction");
  await hashField(page).fill(` ${hash} `);
  await press(page, CONFIRM);
  // The network has not confirmed the transaction yet; the same hash is sent again later.
  await expect(page.getByRole('alert')).toHaveText(
    'Not confirmed yet. Wait a minute and confirm again with the same hash.',
  );
  await expect(button(page, CONFIRM)).toBeEnabled();
  await expect(hashField(page)).toHaveValue(hash);
  await button(page, CONFIRM).dblclick();
  await expect(received(page)).toBeVisible();
  await expect(page.getByText('1,243.75 USDq has been added to your balance.')).toBeVisible();
  await expect(heading(page, 'Send USDC on Polygon')).toBeHidden();
  // Three requests: the wrong hash, the early attempt with the right one, and a single one for the
  // double click.
  expect(await journey.calls('/confirm', 'POST')).toHaveLength(3);
  expect(await journey.movements(person)).toHaveLength(1);
});

test('without a fee schedule neither a fee nor a credited sum is named', async ({ page, journey }) => {
  await journey.detour({ path: '/payments/fees', status: 403, times: 9 });
  await journey.openSignedIn(await journey.person({ own_usdc_address: false }));
  await openDeposit(page, 'Stellar');
  await amount(page).fill('20');
  // The summary has to be there first, since toBeHidden also passes while nothing has been drawn.
  await expect(page.getByText('You send')).toBeVisible();
  for (const text of ['Fee', 'Free', "You'll receive"]) {
    await expect(page.getByText(text, { exact: true })).toBeHidden();
  }
  await press(page, 'Get Stellar deposit address');
  await hashField(page).fill('abc');
  // Lower case here and upper case in a later test both count as settled. Without fees the
  // credited sum is unknown, so the message names none.
  const body = { data: { status: 'settled' } };
  await journey.detour({ path: '/confirm', method: 'POST', status: 200, body });
  await press(page, CONFIRM);
  await expect(page.getByText('Your USDq has been added to your balance.')).toBeVisible();
});

test('a deposit that was paid while the app was closed can still be confirmed', async ({ page, journey }) => {
  const person = await startDeposit(page, journey, 'Stellar');
  const hash = await payDeposit(page, journey);
  await hashField(page).fill(hash);
  // By now the person has a lasting address, which must not hide the open deposit.
  const address = { address: 'GA5Z', memo: '7' };
  await journey.detour({ path: '/usdc-stellar/address', status: 200, body: { data: address } });
  // Going to a blank page first unloads the app, so the deposit and its hash must come back from
  // outside the page's memory.
  await page.goto('about:blank');
  await page.goto('/');
  await journey.arriveAt('AgentTabs');
  await openDeposit(page, 'Stellar');
  await expect(page.getByText('1,250.000100 USDC')).toBeVisible();
  await press(page, 'Start a new deposit');
  await expect(button(page, 'Copy memo')).toBeVisible();
  await press(page, 'Confirm an earlier deposit');
  await expect(hashField(page)).toHaveValue(hash);
  await press(page, CONFIRM);
  await expect(received(page)).toBeVisible();
  expect(await journey.movements(person)).toHaveLength(1);
  await press(page, 'Back');
  await radio(page, /Stellar/).click();
  await expect(amount(page)).toHaveValue('');
});

test('a lost confirmation is repeated under the same hash and pays once', async ({ page, journey }) => {
  const person = await startDeposit(page, journey, 'Stellar');
  await hashField(page).fill(await payDeposit(page, journey));
  const reads = (await journey.calls('/assets')).length;
  // Three answers that do not tell the outcome: none at all after the server has acted, a gateway
  // error, and a 200 whose body is not the expected data. Each must leave the deposit open for
  // another try and must not claim that it was received.
  for (const fault of [{ drop: 'after' }, { status: 502 }, { status: 200, body: '<html>' }] as const) {
    await journey.detour({ path: '/confirm', method: 'POST', ...fault });
    await press(page, CONFIRM);
    await expect(page.getByRole('alert')).toBeVisible();
    await expect(received(page)).toBeHidden();
  }
  // The deposit may have been credited although its answer was lost, so the balance is read again
  // even before a confirmation succeeds.
  await expect.poll(async () => (await journey.calls('/assets')).length).toBeGreaterThan(reads);
  await press(page, CONFIRM);
  await expect(received(page)).toBeVisible();
  expect(await journey.movements(person)).toHaveLength(1);
});

test('while a confirmation runs neither its fields nor the back button lead off', async ({
  page,
  journey,
}) => {
  await startDeposit(page, journey, 'Stellar');
  await hashField(page).fill(await payDeposit(page, journey));
  const settled = { status: 200, body: { data: { status: 'SETTLED' } } };
  await journey.detour({ path: '/confirm', method: 'POST', ...settled });
  const letGo = await journey.hold('/confirm');
  await press(page, CONFIRM);
  await expect(button(page, CONFIRM)).toHaveAttribute('aria-busy', 'true');
  await expect(hashField(page)).not.toBeEditable();
  await page.keyboard.press('Escape');
  // force skips Playwright's wait for a button that can be clicked, so the click is tried even if
  // Back is disabled.
  await button(page, 'Back').click({ force: true });
  await letGo();
  await expect(received(page)).toBeVisible();
});

test('a deposit that was paid in time can be confirmed after its end, and beside a new one', async ({
  page,
  journey,
}) => {
  await page.clock.install();
  const person = await startDeposit(page, journey, 'Polygon', { usdc_deposit_seconds: 300 });
  await expect(page.getByText(/^Expires \w{3} \d+, \d\d:\d\d$/)).toBeVisible();
  const hash = await payDeposit(page, journey);
  // 301 seconds is one past the deposit's 300. The end hides the copy buttons, while confirming
  // stays open for what was paid before it.
  await page.clock.fastForward(301_000);
  await hashField(page).fill(hash);
  await expect(page.getByText(/^Expired \w{3} \d+, \d\d:\d\d$/)).toBeVisible();
  for (const name of ['Copy amount', 'Copy address']) await expect(button(page, name)).toBeHidden();
  await press(page, CONFIRM);
  await expect(page.getByRole('alert')).toHaveText(/^Not confirmed yet/);

  await press(page, 'Start a new deposit');
  await expect(amount(page)).toHaveValue('1,250');
  await press(page, 'Get Polygon deposit address');
  await expect(hashField(page)).toHaveValue('');
  // Without a hash nobody knows of a transfer, so that the deposit goes.
  await press(page, 'Start a new deposit');
  // Cancel keeps the open deposit, which is why the same button can be pressed again, and "Start
  // new" drops it. The first deposit has a hash and outlasts both.
  await press(page, 'Cancel');
  await press(page, 'Start a new deposit');
  await press(page, 'Start new');
  await expect(amount(page)).toBeVisible();
  await press(page, 'Confirm an earlier deposit');
  await expect(hashField(page)).toHaveValue(hash);
  await press(page, CONFIRM);
  await expect(received(page)).toBeVisible();
  expect(await journey.movements(person)).toHaveLength(1);
});

test.describe('in Tokyo', () => {
  test.use({ timezoneId: 'Asia/Tokyo' });

  test('a new deposit is open, also where the server names no time zone', async ({ page, journey }) => {
    const soon = new Date(Date.now() + 30 * 60_000).toISOString();
    // Cutting after 19 characters removes the milliseconds and the Z. JavaScript reads such a text
    // as local time, and Tokyo is nine hours ahead of UTC: at 12:00 UTC an end of 12:30 would be
    // taken for 03:30 UTC, long past. The deposit stays open only if the text is read as UTC.
    const deposit = { id: 'd', usdcAmount: '1250.0001', depositAddress: '0x1', expiresAt: soon.slice(0, 19) };
    await journey.openSignedIn(await journey.person({ own_usdc_address: false }));
    await journey.detour({ path: CREATE, method: 'POST', status: 200, body: { data: deposit } });
    await openDeposit(page, 'Polygon');
    await amount(page).fill('1250');
    await press(page, 'Get Polygon deposit address');
    await expect(page.getByText(/^Expires /)).toBeVisible();
    await hashField(page).fill('0xabc');
    await expect(button(page, CONFIRM)).toBeEnabled();
  });
});

test('a start that fails says why and keeps the amount', async ({ page, journey }) => {
  await journey.openSignedIn(await journey.person({ own_usdc_address: false }));
  await openDeposit(page, 'Polygon');
  await amount(page).fill('25.5');
  const start = 'Get Polygon deposit address';
  // A message from the server is shown as it is, and a 200 with an unusable body falls back to the
  // general text. Neither may clear the amount.
  for (const [fault, told] of [
    [{ status: 422, body: { message: 'Deposits are paused' } }, 'Deposits are paused'],
    [{ status: 200, body: '<html>' }, "Couldn't start the deposit. Please try again."],
  ] as const) {
    await journey.detour({ path: CREATE, method: 'POST', ...fault });
    await press(page, start);
    await expect(page.getByRole('alert')).toHaveText(told);
    await expect(amount(page)).toHaveValue('25.5');
  }
});

test('a session that the server has ended leads from the deposit to the sign-in', async ({
  page,
  journey,
}) => {
  const person = await startDeposit(page, journey, 'Polygon');
  await hashField(page).fill('0xabc');
  // The session ends only now, because the deposit has to be opened and the hash filled in while
  // it still holds.
  await journey.endSessions(person);
  // A read in the background may have met the end already, and raised the alert over the button.
  await button(page, CONFIRM).dispatchEvent('click');
  await expect(page.getByRole('alertdialog', { name: 'Session expired' })).toBeVisible();
  await press(page, 'OK');
  await journey.arriveAt('Login');
});
