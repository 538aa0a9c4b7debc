/*
 * Walks through the home of the legacy mode: balances in two currencies, the ways to other
 * screens, the currency picker, withdrawals, the crypto tab and the one-time installation report.
 * The tests create a person, sign in and compare the page, the open routes and the recorded
 * requests. One wealthy set of balances serves several of them, so its amounts return as converted
 * figures in their checks. Failing routes are laid before sign-in, because the home reads its data
 * at once.
 */
import type { Page, Route } from '@playwright/test';
import { expect, test } from './support/journey';
import { answerAlert, button, field, heading, press, select } from './support/page';

const picker = (page: Page) => select(page, 'Currency');

/**
 * Changing these amounts changes the expected figures below. At 10.9 GHS to the dollar, 1,250.50
 * gives 13,630.45. At 87.6 INR it gives 109,543.80, and 300 VLTRN at 0.042 are worth 12.60.
 */
const WEALTHY = {
  first_name: 'Kofi',
  alternate_currency: 'GHS',
  available_balances: { USDT: 1250.5, VLTRN: 300 },
  token_balances: { POL: 12.5 },
  transfers: 7,
};

test('the home shows what one can spend, and leads on', async ({ page, journey }) => {
  await journey.openSignedIn(await journey.person(WEALTHY), { mode: 'legacy' });
  await expect(heading(page, 'Kofi')).toBeVisible();
  await expect(page.getByText('$ 1,250.50')).toBeVisible();
  await expect(page.getByText('GHS 13,630.45')).toBeVisible();
  await press(page, 'Hide amounts');
  await expect(page.getByText('$ ****')).toBeVisible();
  // The first amount is masked with stars, while the second currency disappears altogether.
  await expect(page.getByText('GHS 13,630.45')).toBeHidden();

  for (const [name, route] of [
    ['Send Payment', 'SendPaymentSource'],
    ['Receive Payment', 'ReceivePayment'],
    ['Store', 'BusinessStore'],
    ['Add Funds', 'SelectSource'],
    ['More', 'More'],
    ['Notifications', 'NotificationList'],
  ] as const) {
    await press(page, name);
    await journey.arriveAt(route);
    // Each round has to end on the home, since the next button is pressed there.
    await page.keyboard.press('Escape');
    await journey.arriveAt('BottomNavigator');
  }
  await page.getByRole('link', { name: 'View All' }).click();
  await journey.arriveAt('AccountActivity');
});

test('a special offer opens its page', async ({ page, journey }) => {
  await journey.openSignedIn(await journey.person(), { mode: 'legacy' });
  // The wait for the popup starts before the click. Started afterwards, it could miss a window
  // that opens quickly.
  const offer = page.waitForEvent('popup');
  await button(page, 'Open special offer').first().click();
  await expect(await offer).toHaveURL(/\/referral-program\/$/);
});

test('the second currency is chosen by country, and stays', async ({ page, journey }) => {
  await journey.openSignedIn(await journey.person(WEALTHY), { mode: 'legacy' });
  await picker(page).click();
  await field(page, 'Search').fill('india');
  await press(page, 'INDIA');
  await expect(page.getByText('INR 109,543.80')).toBeVisible();
  await expect(picker(page)).toHaveText(/INR - Indian Rupee/);
  // The saved settings carry the first name along with the new currency, so the choice does not
  // drop the rest of the profile.
  const [saved] = await journey.calls('/v1/users/settings', 'PUT');
  expect(saved?.body.settings).toMatchObject({ first_name: 'Kofi', alternate_currency: 'INR' });

  await picker(page).click();
  // The search from the last visit must be gone, or the picker would open with its list already
  // narrowed.
  await expect(field(page, 'Search')).toHaveValue('');
  const rupee = page.getByRole('dialog').getByRole('button', { name: /INR.*Indian Rupee/ });
  await expect(rupee).toHaveAttribute('aria-expanded', 'false');
  // A currency used by several countries unfolds to show them. Here the rupee also leads to a
  // second country.
  await rupee.click();
  await expect(button(page, 'BHUTAN')).toBeVisible();
});

test('only a verified person withdraws', async ({ page, journey }) => {
  await journey.openSignedIn(await journey.person(), { mode: 'legacy' });
  await press(page, 'Withdraw');
  await press(page, 'Cancel');
  // Cancelling leaves the home as the one open route.
  expect(await journey.routes()).toEqual(['BottomNavigator']);
  await press(page, 'Withdraw');
  await press(page, 'Get Verified');
  await journey.arriveAt('Verification');
});

test('a verified person does', async ({ page, journey }) => {
  await journey.openSignedIn(await journey.person({ verification_status: 'accepted' }), { mode: 'legacy' });
  await press(page, 'Account');
  await expect(page.getByRole('img', { name: 'Verified' })).toBeVisible();
  await press(page, 'Dashboard');
  await press(page, 'Withdraw');
  await journey.arriveAt('Withdraw');
});

test('an installation is counted once', async ({ page, journey }) => {
  await journey.openSignedIn(await journey.person(), { mode: 'legacy' });
  // The mark is written some time after the start, so it is polled. Reloading sooner could make
  // the app count the installation again.
  await expect.poll(() => journey.stored('APP_VERSION_TRACKED')).toBe('true');
  await page.reload();
  // Waits until the second start has drawn the home, so that the requests are counted after it.
  await expect(page.getByText('$ 0.00')).toBeVisible();
  const reports = await journey.calls('mobile_app_downloads');
  expect(reports.map(({ body }) => body)).toEqual([{ app: { android_count: 1 } }]);
});

test('what cannot be read is not told as nothing, and is read again', async ({ page, journey }) => {
  const person = await journey.person({ ...WEALTHY, verification_status: 'accepted' });
  const fail = (route: Route) => route.fulfill({ status: 400 });
  // Both reads fail: the balances and the state of the verification. The handler has a name so
  // that the same one can be removed later.
  await page.route('**/v1/{dashboard,verifications}', fail);
  await journey.openSignedIn(person, { mode: 'legacy' });
  await expect(button(page, 'Retry loading balance')).toHaveText(/^—Couldn't load your balance/);
  await press(page, 'Withdraw');
  // This person is verified, but the app could not find that out. It must say so instead of asking
  // for a verification.
  await answerAlert(page, 'Cancel', 'Unable to check your verification');

  await press(page, 'Crypto');
  await expect(page.getByText('1 VLTRN = —')).toBeVisible();
  await journey.openRoute('SendPayment');
  await expect(page.getByText('Maximum amount: —')).toBeVisible();
  await field(page, 'Amount (USD)').fill('5');
  // An amount of 5 would be covered by the balance, but the maximum is unknown. Preview stays
  // disabled, and no alert may claim that the amount is wrong.
  await expect(button(page, 'Preview')).toBeDisabled();
  await expect(page.getByRole('alert')).toBeHidden();
  await page.unroute('**/v1/{dashboard,verifications}', fail);
  await press(page, "Couldn't load. Tap to retry.");
  await expect(page.getByText('Maximum amount: $1,250.5 / GHS 13,630.45')).toBeVisible();
  // The 5 typed earlier is still in the field, so the button becomes usable without further input
  // once the balance is there.
  await expect(button(page, 'Preview')).toBeEnabled();
  await page.keyboard.press('Escape');
  // One retry on the send screen is enough for the crypto tab as well: its balance is there on
  // return.
  await expect(page.getByText('300.00 VLTRN')).toBeVisible();
});

test('the crypto tab shows one token at a time', async ({ page, journey }) => {
  await journey.openSignedIn(await journey.person(WEALTHY), { mode: 'legacy' });
  await press(page, 'View All Assets');
  await expect(page.getByText('300.00 VLTRN')).toBeVisible();
  await expect(page.getByText('$ 12.60')).toBeVisible();
  await press(page, 'Hide amounts');
  await select(page, 'Token').click();
  await page.getByRole('option', { name: 'Polygon (POL)' }).click();
  // The amounts were hidden before the token changed and stay hidden after it. The two masks stand
  // for the quantity and its worth.
  await expect(page.getByText('****')).toHaveCount(2);
  await press(page, 'Show amounts');
  await expect(page.getByText('12.50 POL')).toBeVisible();
  await expect(page.getByText('1 POL = $ 0.51')).toBeVisible();

  await press(page, 'Copy address');
  await expect(page.getByText('Address copied to clipboard!')).toBeVisible();
  // The clipboard is compared with the page: the copied text must appear there in full, not
  // shortened.
  const copied = await page.evaluate(() => navigator.clipboard.readText());
  await expect(page.getByText(copied, { exact: true })).toBeVisible();
  await expect(page.getByText('Address copied to clipboard!')).toBeHidden();

  await press(page, 'Dashboard');
  await press(page, 'More');
  await journey.openRoute('Dashboard');
  await journey.arriveAt('Dashboard');
  await press(page, 'View All Assets');
  await press(page, 'Send Token');
  // Neither More nor Dashboard remains in the list of routes. Opening the dashboard by name
  // therefore went to the tab inside BottomNavigator instead of stacking a second home.
  expect(await journey.routes()).toEqual(['BottomNavigator', 'SendCrypto']);
});
