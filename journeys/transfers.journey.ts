/*
 * Drives sends to another person and moves between one person's wallets, and compares the screen
 * with the requests and movements on record. The usual path is to create people, sign one in, fill
 * the form, and pass the preview, the mailed code and the confirmation. Faults and holds are set
 * before the press whose request they are meant for. Unless a test replaces the fees, a transfer
 * costs 0.3%, so the sender pays 1.003 times what arrives.
 */
import type { Page } from '@playwright/test';
import { expect, test, type Journey, type Person } from './support/journey';
import { button, choose, field, heading, press, problem, typeMailedCode } from './support/page';

const EXECUTE = '/transfer-hedera-token';

/**
 * The path must also end in EXECUTE, so that a longer path which merely contains it is not
 * counted. The tests use the count to tell a repeated confirmation from a single one.
 */
const executions = async (journey: Journey) =>
  (await journey.calls(EXECUTE, 'POST')).filter(({ path }) => path.endsWith(EXECUTE));

/**
 * Needs a signed-in page, and leaves the form unsubmitted, so that a test can still add a note,
 * change the token or press Max. The default of 10 costs the sender 10.03.
 */
const fillSend = async (page: Page, journey: Journey, to: Person, text = '10') => {
  await journey.openRoute('AgentSend');
  await field(page, 'Amount').fill(text);
  await field(page, 'Email or username').fill(to.email);
};

const toCodeStep = async (page: Page) => {
  await press(page, 'Continue');
  await press(page, 'Send verification code');
  await expect(heading(page, 'Check your email')).toBeVisible();
};

test('a send goes its whole way, past a wrong code, and both sides see it', async ({ page, journey }) => {
  const [sender, receiver] = [await journey.person(), await journey.person({ first_name: 'Grace' })];
  await journey.openSignedIn(sender);
  await fillSend(page, journey, receiver);
  await field(page, 'Add a note (optional)').fill('Swap for tickets');
  await expect(page.getByText('10.03 USDq')).toBeVisible();
  await press(page, 'Continue');
  await expect(page.getByText('Grace Moreno')).toBeVisible();
  // Exact matching matters: "10.03 USDq" contains "0.03 USDq", so a loose match would be satisfied
  // by the total alone.
  await expect(page.getByText('0.03 USDq', { exact: true })).toBeVisible();
  await press(page, 'Send verification code');

  await field(page, 'Verification code').fill('000000');
  await press(page, 'Confirm transfer');
  await expect(page.getByText('Invalid verification code. 2 attempts remaining.')).toBeVisible();
  await typeMailedCode(journey, sender);
  await button(page, 'Confirm transfer').dblclick();
  await expect(heading(page, 'Sent')).toBeVisible();
  await expect(page.getByText('10 USDq')).toBeVisible();
  // One request for the wrong code and one for the double click, whose second click must not
  // confirm again.
  expect(await executions(journey)).toHaveLength(2);

  for (const [person, direction, moved] of [
    [sender, 'outgoing', '10.03'],
    [receiver, 'incoming', '10'],
  ] as const) {
    const [latest] = await journey.movements(person);
    expect(latest).toMatchObject({ direction, amount: moved, memo: 'Internal Transfer - Swap for tickets' });
  }
});

test('what cannot be sent says why, and stays in the form', async ({ page, journey }) => {
  const holdings = { USDq: 20, USDC: 15 };
  const [sender, receiver] = [await journey.person({ holdings }), await journey.person()];
  await journey.openSignedIn(sender);
  await fillSend(page, journey, receiver, '20');
  await press(page, 'Continue');
  await expect(page.getByText(/^Not enough USDq\./)).toBeVisible();
  await press(page, 'Max');
  // Max leaves room for the fee and cuts after six decimals: 20 / 1.003 = 19.9401794…, and
  // 19.940179 costs 19.9999995. Rounded up to 19.940180, it would cost just over 20 and exceed the
  // balance.
  await expect(field(page, 'Amount')).toHaveValue('19.940179');
  // The 15 USDC do not cover 19.940179, yet the amount stays: choosing a token does not cut it
  // down to the new balance.
  for (const token of ['USDC', 'USDq']) {
    await press(page, /^Token .*, change$/);
    await choose(page, token);
    await expect(button(page, new RegExp(`^Token ${token}`))).toBeVisible();
    await expect(field(page, 'Amount')).toHaveValue('19.940179');
  }
  await field(page, 'Email or username').fill('nobody');
  await press(page, 'Continue');
  await expect(page.getByText('We found nobody with this email or username')).toBeVisible();
});

test('the whole balance can be sent with a flat fee', async ({ page, journey }) => {
  const [sender, receiver] = [await journey.person({ holdings: { USDq: 1.22 } }), await journey.person()];
  const fees = { transfer_fee: { unit: 'flat', value: 0.1 } };
  await journey.detour({ path: '/payments/fees', status: 200, body: { data: { fees } }, times: 9 });
  await journey.openSignedIn(sender);
  await fillSend(page, journey, receiver);
  await expect(page.getByText('0.1 USDq', { exact: true })).toBeVisible();
  await press(page, 'Max');
  await press(page, 'Continue');
  await expect(button(page, 'Send verification code')).toBeVisible();
  const [preview] = await journey.calls('/transfer/preview', 'POST');
  // The preview is asked for the amount with its fee: Max takes 1.22 − 0.1 = 1.12, and the fee is
  // added back. toBe compares exactly, and a plain floating-point sum of 1.12 and 0.1 gives
  // 1.2200000000000002, which would fail here.
  expect(preview?.body.amount).toBe(1.22);
});

test('an edit while the preview is on its way keeps the form', async ({ page, journey }) => {
  const [sender, receiver] = [await journey.person(), await journey.person()];
  await journey.openSignedIn(sender);
  await fillSend(page, journey, receiver);
  // The hold has to stand before Continue is pressed, or the preview could be answered before the
  // edit. Calling the returned function lets the answer through, which must then neither open the
  // review nor put the old 10 back.
  const letGo = await journey.hold('/transfer/preview');
  await press(page, 'Continue');
  await field(page, 'Amount').fill('25');
  await letGo();
  await expect(field(page, 'Amount')).toHaveValue('25');
  const letSecondGo = await journey.hold('/transfer/preview');
  await press(page, 'Continue');
  await press(page, /^Token .*, change$/);
  await letSecondGo();
  await choose(page, 'USDq');
  await field(page, 'Amount').fill('25');
  await press(page, 'Continue');
  await expect(page.getByText("You're sending")).toBeVisible();
  await expect(page.getByText('25.075 USDq')).toBeVisible();
});

test('a send whose answer never arrives is found, and the balance is read again', async ({
  page,
  journey,
}) => {
  const [sender, receiver] = [await journey.person(), await journey.person()];
  await journey.openSignedIn(sender);
  await fillSend(page, journey, receiver);
  await toCodeStep(page);
  const readsBefore = (await journey.calls('/assets')).length;
  // The transfer is carried out and just its answer is lost. The single execution below shows that
  // the app learns the result without posting again, which could pay twice.
  await journey.detour({ path: EXECUTE, method: 'POST', drop: 'after' });
  await typeMailedCode(journey, sender);
  await press(page, 'Confirm transfer');
  await expect(heading(page, 'Sent')).toBeVisible();
  expect(await executions(journey)).toHaveLength(1);
  await expect.poll(async () => (await journey.calls('/assets')).length).toBeGreaterThan(readsBefore);
  expect((await journey.movements(receiver))[0]).toMatchObject({ direction: 'incoming', amount: '10' });
});

test('a code that died while the mail app was open can be replaced', async ({ page, journey }) => {
  const [sender, receiver] = [await journey.person({ otp_seconds: 60 }), await journey.person()];
  // The fake clock goes in before the app loads, so that the countdown runs on it from the start.
  // The 61 seconds away then exceed the code's 60 by one.
  await page.clock.install();
  await journey.openSignedIn(sender);
  await fillSend(page, journey, receiver);
  await toCodeStep(page);
  await expect(page.getByText(/Code expires in (1:00|0:5\d)/)).toBeVisible();
  await journey.leaveAppFor(61_000);
  await expect(button(page, 'Confirm transfer')).toBeDisabled();
  await expect(page.getByText('This code has expired.')).toBeVisible();
  await press(page, 'Send a new code');
  await expect(page.getByText(/Code expires in/)).toBeVisible();
  await typeMailedCode(journey, sender);
  await press(page, 'Confirm transfer');
  await expect(heading(page, 'Sent')).toBeVisible();
});

test('a move into an agent wallet takes its fee out of the amount', async ({ page, journey }) => {
  const person = await journey.person({ agents: ['Zoe'] });
  await journey.openSignedIn(person);
  await journey.openRoute('AgentWalletTransfer');
  await expect(button(page, 'To: Agent-Zoe')).toBeVisible();
  await field(page, 'Amount').fill('100.3');
  await expect(page.getByText('Agent-Zoe receives')).toBeVisible();
  await toCodeStep(page);
  await press(page, 'Back');
  await expect(page.getByText("You're moving")).toBeVisible();
  await press(page, 'Send verification code');
  await typeMailedCode(journey, person);
  await press(page, 'Confirm transfer');
  await expect(heading(page, 'Moved')).toBeVisible();
  await expect(page.getByText('to Agent-Zoe')).toBeVisible();
  // Both wallets are the person's own, so one list holds both sides, the outgoing one first: 100.3
  // leaves, and 100.3 / 1.003 = 100 arrives.
  const [out, into] = await journey.movements(person);
  expect([out, into]).toMatchObject([
    { direction: 'outgoing', amount: '100.3' },
    { direction: 'incoming', amount: '100' },
  ]);

  await press(page, 'Make another transfer');
  await field(page, 'Amount').fill('50');
  await expect(page.getByText('49.850449 KESq')).toBeVisible();
  // The incoming movement names the agent wallet's account, whose balance the form needs once that
  // wallet is the source. While this read is held, Continue stays disabled, and the typed 50 must
  // outlast the wait.
  const letGo = await journey.hold(`/wallet-balances/${String(into!.toAccountId)}`, 'GET');
  await press(page, 'Swap wallets');
  await expect(button(page, 'Continue')).toBeDisabled();
  await letGo();
  await expect(field(page, 'Amount')).toHaveValue('50');
  await press(page, 'Continue');
  await expect(page.getByText('49.850449 KESq')).toBeVisible();
  await expect(page.getByText("You're moving")).toBeVisible();
});

test('wallets that change places begin with their largest token, and keep the amount', async ({
  page,
  journey,
}) => {
  await journey.openSignedIn(await journey.person({ agents: ['Zoe'] }));
  await journey.openRoute('AgentWalletTransfer');
  // The wallet begins with KESq, so another token has to be chosen first. Without that, finding
  // KESq after two swaps would not show that the choice is dropped.
  await button(page, 'Token KESq, change').click();
  await page.getByRole('option', { name: /USDq/ }).click();
  await expect(button(page, 'Token USDq, change')).toBeVisible();
  await field(page, 'Amount').fill('50');
  await press(page, 'Swap wallets');
  await expect(page.getByText('20 USDq available')).toBeVisible();
  await press(page, 'Swap wallets');
  await expect(button(page, 'Token KESq, change')).toBeVisible();
  await expect(field(page, 'Amount')).toHaveValue('50');
});

test('with one wallet there is nothing to move between', async ({ page, journey }) => {
  await journey.openSignedIn(await journey.person());
  await journey.openRoute('AgentWalletTransfer');
  await expect(page.getByText('One wallet so far')).toBeVisible();
  await expect(button(page, /^Continue/)).toBeHidden();
});

test('a long amount stands whole in its field on a small phone', async ({ page, journey }) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await journey.openSignedIn(await journey.person());
  await journey.openRoute('AgentSend');
  await field(page, 'Amount').fill('444444444.444444');
  await expect(field(page, 'Amount')).toHaveValue('444,444,444.444444');
  // The difference is zero when no text runs past the visible width. evaluate does not retry, so
  // the grouped value is awaited first.
  expect(await field(page, 'Amount').evaluate((field) => field.scrollWidth - field.clientWidth)).toBe(0);
  await expect(field(page, 'Amount')).toBeInViewport({ ratio: 1 });
});

test('what one owns and nobody can read is a failure with a retry, not an empty wallet', async ({
  page,
  journey,
}) => {
  const person = await journey.person({ agents: ['Zoe'] });
  await journey.detour({ path: '/assets', status: 400, times: 2 });
  await journey.detour({ path: '/wallet-balances', status: 400 });
  await journey.openSignedIn(person);
  await journey.openRoute('AgentSend');
  await expect(page.getByText("Couldn't load your balances").last()).toBeVisible();
  await expect(page.getByText('Nothing to send yet')).toBeHidden();
  // The home and this screen may share the read that has failed; then one more failure is left for the next.
  await expect(async () => {
    const retry = button(page, 'Retry').last();
    // The button can vanish between the check and the click. The short timeout then fails just
    // this round, and toPass starts another.
    if (await retry.isVisible()) await retry.click({ timeout: 500 });
    await expect(field(page, 'Amount')).toBeVisible({ timeout: 2000 });
  }).toPass();
  await page.keyboard.press('Escape');
  await journey.openRoute('AgentWalletTransfer');
  await expect(page.getByText("Couldn't load this wallet's balance")).toBeVisible();
  await press(page, 'Retry');
  await expect(field(page, 'Amount')).toBeVisible();
});

test('Enter confirms a full code', async ({ page, journey }) => {
  const [sender, receiver] = [await journey.person(), await journey.person()];
  await journey.openSignedIn(sender);
  await fillSend(page, journey, receiver);
  await toCodeStep(page);
  await expect(field(page, 'Verification code')).toBeFocused();
  await page.keyboard.type('12');
  // Two digits are no full code, so this Enter must send nothing. If it did, the count at the end
  // would be two.
  await page.keyboard.press('Enter');
  await typeMailedCode(journey, sender);
  await expect(button(page, 'Confirm transfer')).toBeEnabled();
  await page.keyboard.press('Enter');
  await expect(heading(page, 'Sent')).toBeVisible();
  expect(await executions(journey)).toHaveLength(1);
});

test('who sends all of a token reads its name in the result', async ({ page, journey }) => {
  const [sender, receiver] = [await journey.person(), await journey.person()];
  await journey.openSignedIn(sender);
  await fillSend(page, journey, receiver);
  await press(page, 'Token USDq, change');
  await page.getByRole('option', { name: /KESq/ }).click();
  await press(page, 'Max');
  await toCodeStep(page);
  await typeMailedCode(journey, sender);
  await press(page, 'Confirm transfer');
  await expect(page.getByText('12,362.911266 KESq')).toBeVisible();
  // The result has to keep the token's name when the balance is read again. The look above may
  // come before that, so the test waits for another read, gives the page half a second to redraw,
  // and looks once more.
  await expect.poll(async () => (await journey.calls('/assets')).length).toBeGreaterThan(1);
  await page.waitForTimeout(500);
  await expect(page.getByText('12,362.911266 KESq')).toBeVisible();
});

test('who sends the same again, after the app was closed too, reads what became of the first', async ({
  page,
  journey,
}) => {
  const [sender, receiver] = [await journey.person({ movements: 0 }), await journey.person()];
  await journey.openSignedIn(sender);
  await fillSend(page, journey, receiver);
  await toCodeStep(page);
  await typeMailedCode(journey, sender);
  // The 504 leaves the outcome open, and the transfer happens only when carryOut is called. The
  // warning then has to change from "may have gone through" to "went through" without another
  // press. In between the app is loaded anew, so its memory of the first send must outlast the
  // page.
  const carryOut = await journey.detour({ path: EXECUTE, status: 504, carriedOut: 'later' });
  await press(page, 'Confirm transfer');
  await expect(heading(page, 'Processing')).toBeVisible();
  await page.goto('/');
  await journey.arriveAt('AgentTabs');
  await fillSend(page, journey, receiver);
  await press(page, 'Continue');
  await expect(problem(page)).toHaveText(/it may have gone through/);
  await carryOut();
  await expect(problem(page)).toHaveText(/it went through/);
  expect(await journey.movements(sender)).toHaveLength(1);
});
