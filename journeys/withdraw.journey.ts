/*
 * Drives the app's withdrawal screens in a browser and checks both what the person reads and what
 * reaches the sandbox. Each journey first makes a person, signs in, and then goes through the home
 * screen, the method wizard, or straight to the wallet step with the amount given as a route
 * parameter. Failures are staged with detours, which have to be in place before the tap or opening
 * that sends the request they answer. The holdings, the minimums and the flat fee of 1 USDq tie
 * the sums together, so a change to one of them moves several expected texts.
 */
import type { Page } from '@playwright/test';
import { tokenBySymbol } from '../sandbox/state/tokens';
import { expect, test, type Journey } from './support/journey';
import { findInTabs, survivesAllFaults } from './support/moneyFaults';
import { button, field, press, problem, radio, select, typeMailedCode } from './support/page';

/**
 * The expected sums follow from these. Half of 160,000 NGNq is the 80,000.00 in the bank journey,
 * and the lack of KESq there is what forces a swap before a payout to Kenya.
 */
const HOLDINGS = { USDq: 250, USDC: 75.5, NGNq: 160_000 };
const OUTSIDE = '0.0.19384';

const method = (page: Page, name: RegExp) => radio(page, name);
const amount = (page: Page) => field(page, /^Withdrawal amount in/);
const account = (page: Page) => field(page, /^Hedera account/);

/**
 * The select is found by its current label, so once a country is chosen the caller has to pass the
 * new one, such as 'Brazil, BRL. Change'. An option's name matches on a part of its text, and
 * `first` keeps a second match from failing the click.
 */
const chooseCountry = async (page: Page, name: string, shown = 'Choose your country') => {
  await select(page, shown).click();
  await field(page, 'Search by country or currency').fill(name);
  await page.getByRole('option', { name }).first().click();
};

/**
 * `fields` is spread after the default, so a `holdings` given by the caller replaces the whole set
 * and isn't merged with it. Tokens that the caller leaves out are then not held.
 */
const openWizard = async (journey: Journey, fields: Record<string, unknown> = {}, settings = {}) => {
  const person = await journey.person({ holdings: HOLDINGS, ...fields });
  await journey.openSignedIn(person, { settings });
  await journey.openRoute('AgentWithdraw');
  return person;
};

test('a balance that could not be read again says so', async ({ page, journey }) => {
  // The clock has to be replaced before the app loads, so that the app's timers run on the one
  // that the journey moves.
  await page.clock.install();
  await openWizard(journey);
  await expect(method(page, /External wallet/)).toBeVisible();
  await journey.passStart();
  const notice = button(page, "Couldn't refresh. Tap to retry.");
  // Comes after the start, so that there is a balance on show which a later read fails to renew.
  // The tap on the notice then needs the ordinary answer, so this refusal has to be used up by the
  // first read.
  await journey.detour({ path: '/available-balance', status: 400 });
  await journey.leaveAppFor(20_000);
  await expect(notice).toBeVisible();
  await notice.click();
  await expect(notice).toBeHidden();
});

test('money goes from the home to a wallet outside, past what is not taken', async ({ page, journey }) => {
  const person = await journey.person();
  await journey.openSignedIn(person);
  await press(page, 'Withdraw to a bank or wallet');
  await expect(button(page, 'Choose a method')).toBeDisabled();
  await method(page, /External wallet/).click();
  await press(page, 'Continue');
  await amount(page).fill('0.5');
  await expect(page.getByText('Below the 1.00 USDq minimum for an external wallet.')).toBeVisible();
  // The minimum and the fee are separate rules. 1.00 satisfies the minimum, but the fee of 1 USDq
  // leaves 0 to send, so the review stays closed.
  await press(page, 'Use minimum');
  await expect(amount(page)).toHaveValue('1.00');
  await expect(problem(page)).toHaveText('This amount is too small to cover the fees.');
  await expect(button(page, 'Review withdrawal')).toBeDisabled();
  await amount(page).fill('12');
  // Typed key by key after the '12', as a person would, to show that a comma is taken as the
  // decimal point: '12' and ',5' give '12.5'.
  await amount(page).pressSequentially(',5');
  await expect(amount(page)).toHaveValue('12.5');
  await amount(page).fill('250.01');
  await expect(page.getByText('More than your USDq balance.')).toBeVisible();
  await expect(button(page, 'Review withdrawal')).toBeDisabled();
  // A trailing point is allowed and Enter submits like the button. 50 less the fee of 1 gives the
  // 49.00 shown, and the request further down carries '50' without the point.
  await amount(page).fill('50.');
  await page.keyboard.press('Enter');
  await expect(page.getByText('49.00 USDq')).toBeVisible();
  await press(page, 'Withdraw 50.00 USDq');

  // Reads the person's own account out of the balance request. It takes all that follows
  // `walletAddress=`, so that has to stay the last parameter in the path.
  const own = (await journey.calls('/available-balance'))[0]!.path.split('walletAddress=')[1]!;
  for (const [typed, told] of [
    ['0.0.', 'Enter a valid Hedera account, like 0.0.19384.'],
    [own, "That's your own QuimbelSarnix wallet. Enter the external wallet to send to."],
  ] as const) {
    await account(page).fill(typed);
    await press(page, 'Send verification code');
    await expect(page.getByText(told)).toBeVisible();
  }
  await account(page).fill(OUTSIDE);
  await press(page, 'Send verification code');
  // A wrong code costs one attempt and not the withdrawal: the same step then takes the mailed
  // code.
  await field(page, 'Verification code').fill('000000');
  await press(page, 'Confirm withdrawal');
  await expect(page.getByText('Invalid verification code. 2 attempts remaining.')).toBeVisible();
  await typeMailedCode(journey, person);
  await press(page, 'Confirm withdrawal');
  await expect(page.getByText('Withdrawal sent')).toBeVisible();
  await expect(page.getByText(`to ${OUTSIDE}. It usually lands in 5-15 minutes.`)).toBeVisible();
  // Takes the first code request that was posted. Had one of the two refused accounts been sent to
  // the server, it would stand here in place of `OUTSIDE`.
  const [sent] = await journey.calls('/request-otp', 'POST');
  expect(sent?.body).toMatchObject({
    amount: '50',
    fee: '1.000000',
    recipientAccountId: OUTSIDE,
    memo: 'Withdrawal to external wallet',
  });
  // The movement carries the full 50 that was asked for, not the 49 left after the fee.
  expect((await journey.movements(person))[0]).toMatchObject({ direction: 'outgoing', amount: '50' });
  await press(page, 'View activity');
  await expect(page.getByRole('tab', { name: 'Activity', exact: true, selected: true })).toBeVisible();
});

test('a payout to a bank is limited by its country and paid from its money', async ({ page, journey }) => {
  await openWizard(journey);
  await method(page, /Bank or mobile money/).click();
  await chooseCountry(page, 'Brazil');
  await expect(page.getByText("Bank payout isn't available in Brazil yet.")).toBeVisible();
  await expect(button(page, 'Choose another method')).toBeDisabled();
  await press(page, 'Use External Wallet →');
  await expect(method(page, /External wallet/)).toBeChecked();
  await method(page, /Bank or mobile money/).click();

  // The label shows that Brazil was kept while the method was switched to the wallet and back. In
  // the same way, Kenya is still chosen below after the visit to the swap screen.
  await chooseCountry(page, 'Kenya', 'Brazil, BRL. Change');
  await expect(page.getByText(/^Minimum \d+ KES$/)).toBeVisible();
  await expect(button(page, 'Swap first to continue')).toBeDisabled();
  await press(page, 'Swap to KESq →');
  await journey.arriveAt('AgentSwap');
  await press(page, 'Back');
  await journey.arriveAt('AgentWithdraw');

  await chooseCountry(page, 'Nigeria', 'Kenya, KES. Change');
  await press(page, 'Continue');
  await amount(page).fill('10');
  await expect(page.getByText(/^Below the [\d,.]+ NGNq minimum\.$/)).toBeVisible();
  await press(page, 'Use minimum');
  await expect(page.getByText(/^Below the/)).toBeHidden();
  await press(page, '50% of your balance');
  await expect(amount(page)).toHaveValue('80,000.00');
  await press(page, 'Review withdrawal');
  await expect(page.getByText('Nigeria · NGN')).toBeVisible();
  await press(page, 'Get bank payout quote');
  await journey.arriveAt('AgentWithdrawBank');
});

test('what cannot be loaded can be tried again, and the choice stays', async ({ page, journey }) => {
  // Both refusals are set before the wizard opens, since its first reads are the ones that have to
  // fail. Each part has its own retry, and the balance is mended before the countries are asked
  // for.
  await journey.detour({ path: '/available-balance', status: 400 });
  await journey.detour({ path: '/offramp/coverage', status: 400 });
  await openWizard(journey);
  await expect(page.getByText("Couldn't load your balance")).toBeVisible();
  await press(page, 'Retry');
  await method(page, /Bank or mobile money/).click();
  await expect(page.getByText("Couldn't load countries")).toBeVisible();
  // A ratio of 1 demands that the whole button is in view; a button that is cut off at the edge
  // fails.
  await expect(button(page, 'Retry')).toBeInViewport({ ratio: 1 });
  await press(page, 'Retry');
  await chooseCountry(page, 'United States');
  await press(page, 'Hide balance');
  await expect(page.getByText('••••••')).toBeVisible();
  await expect(button(page, 'Continue')).toBeEnabled();
});

test('who has too little reads why, and cash ends before it starts', async ({ page, journey }) => {
  const settings = { AGENTS_ENABLE_CASH_WITHDRAW: 'true' };
  // These holdings leave out USDC, so the dollar tokens add up to 0.50 + 0 = $0.50, below the
  // $1.00 that a wallet needs. Cash pickup can still be chosen, and is gone through with NGNq.
  await openWizard(journey, { holdings: { USDq: 0.5, NGNq: 160_000 } }, settings);
  await expect(
    page.getByText('Not available: you have $0.50 in USDq and USDC, the minimum is $1.00.'),
  ).toBeVisible();
  await expect(method(page, /External wallet/)).toBeDisabled();
  await expect(page.getByText('$16 to $20 per withdrawal')).toBeVisible();
  await method(page, /Cash pickup/).click();
  await press(page, 'Continue');
  await radio(page, /NGNq/).click();
  await press(page, 'Minimum amount');
  await press(page, 'Review withdrawal');
  await press(page, 'Continue to cash pickup');
  await expect(page.getByText("Cash pickup isn't available in the app yet.")).toBeVisible();
  await expect(button(page, 'Continue to cash pickup')).toBeEnabled();
});

test('a wallet withdrawal waits for its fee and its wallet, and shows a fee that has changed', async ({
  page,
  journey,
}) => {
  const person = await journey.person({ movements: 0 });
  const { tokenId, symbol } = tokenBySymbol('USDq')!;
  // Refuses both reads until the routes are removed, however often the app repeats them. Without a
  // fee the code can't be asked for, even with a valid account filled in.
  await page.route(/payments\/fees|hedera\/wallets/, (route) => route.fulfill({ status: 400, json: {} }));
  await journey.openSignedIn(person);
  await journey.openRoute('AgentWithdrawWallet', { amount: '50', tokenId, symbol });
  await account(page).fill(OUTSIDE);
  await expect(page.getByText("Couldn't work out the fee")).toBeVisible();
  await expect(button(page, 'Send verification code')).toBeDisabled();
  await page.unrouteAll();
  // With this fee 50 - 0.5 = 49.5 is shown. The two answers serve the retry and the read after the
  // busy network; the next read gets the sandbox's fee of 1, which gives 49 and stops the second
  // confirmation.
  const old = { data: { fees: { withdraw_fee: { unit: 'flat', value: '0.5' } } } };
  // The fee is read again after the first refusal, and is still the same.
  await journey.detour({ path: '/payments/fees', status: 200, body: old, times: 2 });
  await press(page, 'Retry');
  await expect(page.getByText('49.5 USDq')).toBeVisible();
  await press(page, 'Send verification code');
  await expect(field(page, 'Verification code')).toBeVisible();
  await typeMailedCode(journey, person);
  const busy = { message: 'The network is busy' };
  await journey.detour({ path: '/transfer-hedera-token', status: 400, body: busy });
  await press(page, 'Confirm withdrawal');
  await expect(page.getByText(busy.message)).toBeVisible();
  // A refusal at an unchanged fee keeps the typed code for another try. After a changed fee the
  // person goes back a step, and the code field starts empty.
  await expect(field(page, 'Verification code')).not.toHaveValue('');
  await press(page, 'Confirm withdrawal');
  await expect(page.getByText('The fee has changed')).toBeVisible();
  await expect(page.getByText('49 USDq')).toBeVisible();
  await press(page, 'Send verification code');
  await expect(field(page, 'Verification code')).toHaveValue('');
  await typeMailedCode(journey, person);
  await press(page, 'Confirm withdrawal');
  await expect(page.getByText('Withdrawal sent')).toBeVisible();
});

test('after a failure of the server, the step before still says that the money may have gone', async ({
  page,
  journey,
}) => {
  // Starts without movements, so that the single one counted at the end can only be this
  // withdrawal.
  const person = await journey.person({ movements: 0 });
  const { tokenId, symbol } = tokenBySymbol('USDq')!;
  await journey.openSignedIn(person);
  await journey.openRoute('AgentWithdrawWallet', { amount: '50', tokenId, symbol });
  await account(page).fill(OUTSIDE);
  await press(page, 'Send verification code');
  await typeMailedCode(journey, person);
  // The money moves only after the app has given up looking for it.
  const carryOut = await journey.detour({
    path: '/transfer-hedera-token',
    status: 500,
    carriedOut: 'later',
  });
  await press(page, 'Confirm withdrawal');
  await expect(problem(page)).toHaveText(/may have gone through/);
  await press(page, 'Back');
  await expect(problem(page)).toHaveText(/it may have gone through/);
  // The warning belongs to the withdrawal as filled in: it goes when the recipient differs and
  // returns with the first one. Once the money has moved, the same place says so.
  await account(page).fill('0.0.20000');
  await expect(problem(page)).toBeHidden();
  await account(page).fill(OUTSIDE);
  await carryOut();
  await expect(problem(page)).toHaveText(/it went through/);
  expect(await journey.movements(person)).toHaveLength(1);
});

// Hands the wallet withdrawal to the shared fault checks. The sums follow from 50.25: less the fee
// of 1 it is 49.25, and 250 - 50.25 leaves the 199.75 looked for in the tabs.
survivesAllFaults({
  name: 'a withdrawal to a wallet',
  fill: async ({ page, journey }) => {
    const { tokenId, symbol } = tokenBySymbol('USDq')!;
    await journey.openRoute('AgentWithdrawWallet', { amount: '50.25', tokenId, symbol });
    await account(page).fill(OUTSIDE);
  },
  field: account,
  otherValue: '0.0.20000',
  chooseOther: (page) => field(page, /^Memo/).fill('104'),
  sum: '49.25 USDq',
  found: 'Withdrawal sent',
  steps: [
    { button: 'Send verification code', path: '/request-otp', leadsTo: 'Check your email' },
    {
      button: 'Confirm withdrawal',
      path: '/transfer-hedera-token',
      // The second step can't be confirmed without the mailed code, so it is typed before the
      // button is pressed.
      prepare: ({ journey, person }) => typeMailedCode(journey, person),
      leadsTo: 'Withdrawal sent',
    },
  ],
  renew: 'Send a new code',
  seesMovement: findInTabs(1, '199.75'),
});
