/*
 * Walks the menus of the app's legacy mode in a browser and checks where their rows lead and how
 * the way back behaves. A table of menu, row, route and sheet button drives one long test, and a
 * loop makes two more for rows that open a partner's page in a popup and change the wallet. The
 * rest cover a row that waits for the verification status, and the copying of names, links and
 * addresses. The tests sign in new persons through `journey` and steer by its list of routes,
 * whose last entry is the screen on top.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './support/journey';
import { button, copied, heading, press } from './support/page';

/**
 * The title needs to match just the start of the button's name, so further text in the row does
 * not matter. It goes into the pattern unescaped, so a title with a parenthesis or question mark
 * would no longer match itself.
 */
const pressRow = (page: Page, title: string) => press(page, new RegExp(`^${title}`));

/** The route to which each row leads, and the button in the row's sheet if it opens one. */
const WAYS: [menu: string, row: string, route: string, button?: string][] = [
  ['SendCrypto', 'QuimbelSarnix Wallet', 'SendCryptoTwo'],
  ['SendCrypto', 'External Wallet', 'SendCryptoOne'],
  ['SendCrypto', 'Saved Addresses', 'MyContacts'],
  ['SendPaymentSource', 'Send to QuimbelSarnix Account', 'SendPayment'],
  ['ReceivePayment', 'Receive from Polygon', 'PaymentNetwork'],
  ['Withdraw', 'USD Debit Card', 'ActiveCardDetails', 'I Have a Card'],
  ['Withdraw', 'USD Debit Card', 'CardOptions', 'Apply for a Card'],
  ['Withdraw', 'Peer-to-Peer network', 'SellOffersListing', 'Continue'],
  ['Withdraw', 'Blockchain Wallet', 'SendCryptoOne', 'Continue'],
  ['SelectSource', 'Peer-to-Peer network', 'AddFundsP2P', 'Continue'],
  ['SelectSource', 'Fund via payment network', 'PaymentNetwork', 'Continue'],
];

test('every row of the menus leads where it says, and back to its menu', async ({ page, journey }) => {
  await journey.openSignedIn(await journey.person({ scam_notice: 'closed' }), { mode: 'legacy' });
  for (const [menu, row, route, way] of WAYS) {
    // Consecutive rows of one menu reuse the screen to which the last row returned; a menu is
    // opened afresh where the table moves on to another.
    if ((await journey.routes()).at(-1) !== menu) await journey.openRoute(menu);
    await pressRow(page, row);
    if (way) await press(page, way);
    await journey.arriveAt(route);
    await expect(page.getByRole('dialog')).toHaveCount(0);
    // A screen heeds the back button only once it has come to rest.
    await expect(async () => {
      // Escape is pressed only while the row's route is still on top. Without this check a
      // repeated attempt could press it on the menu itself and leave that too.
      if ((await journey.routes()).at(-1) === route) await page.keyboard.press('Escape');
      await expect.poll(async () => (await journey.routes()).at(-1), { timeout: 5000 }).toBe(menu);
    }).toPass();
    // A menu takes no tap in its first moments, and no person is as fast as this test.
    await page.waitForTimeout(1000);
  }
});

// Both persons start with 50 USDT and enter 20 at the partner: selling leaves 50 - 20 = 30, buying
// leaves 50 + 20 = 70.
for (const { menu, row, path, title, left } of [
  {
    menu: 'Withdraw',
    row: 'Withdraw by Selling Crypto',
    path: '/payouts/withdrawals',
    title: 'Sell',
    left: 30,
  },
  { menu: 'SelectSource', row: 'Fund with crypto', path: '/trades/add_funds', title: 'Buy', left: 70 },
]) {
  test(`"${row}" opens the partner's page over the sheet`, async ({ page, journey }) => {
    const person = await journey.person({ available_balances: { USDT: 50 } });
    await journey.openSignedIn(person, { mode: 'legacy' });
    await journey.detour({ path, status: 500 });
    await journey.openRoute(menu);
    await pressRow(page, row);
    // The withdrawal sheet asks for its link as it opens, so one call is there before Continue;
    // the other sheet has asked for nothing yet.
    await expect.poll(async () => (await journey.calls(path)).length).toBe(menu === 'Withdraw' ? 1 : 0);
    await press(page, 'Continue');
    await expect(page.getByRole('alertdialog')).toHaveCount(0);
    if (menu === 'Withdraw') {
      // The link of this menu is read once for each visit.
      await press(page, 'Close');
      await expect(page.getByRole('dialog')).toHaveCount(0);
      await page.keyboard.press('Escape');
      await journey.arriveAt('BottomNavigator');
      await journey.openRoute(menu);
      await pressRow(page, row);
    }
    await expect.poll(async () => (await journey.calls(path)).length).toBeGreaterThan(0);
    // The wait for the popup starts before the press, because a popup that opened at once could
    // otherwise be missed.
    const [popup] = await Promise.all([page.waitForEvent('popup'), press(page, 'Continue')]);
    await expect(popup.getByRole('heading')).toContainText(title);
    await popup.getByRole('textbox').fill('20');
    await popup.getByRole('button').click();
    await expect(popup.getByText('Done.')).toBeVisible();
    await popup.close();
    await expect(button(page, 'Continue')).toBeVisible();
    expect((await journey.wallet(person)).USDT).toBe(left);
  });
}

const POLYGON = 'Send via Polygon Network';

test('a verified person sends over Polygon once that is known', async ({ page, journey }) => {
  // The answer is held before sign-in, so that no early read can tell the app the status. The row
  // is then pressed while the status is unknown: no alert may appear, and the release alone must
  // lead on, without a second tap.
  const letGo = await journey.hold('/api/v1/verifications', 'GET');
  await journey.openSignedIn(await journey.person({ verification_status: 'accepted' }), { mode: 'legacy' });
  await journey.openRoute('SendPaymentSource');
  await pressRow(page, POLYGON);
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  await letGo();
  await journey.arriveAt('SendCryptoOne');
});

test('others are led to the verification', async ({ page, journey }) => {
  await journey.openSignedIn(await journey.person(), { mode: 'legacy' });
  await journey.openRoute('SendPaymentSource');
  await pressRow(page, POLYGON);
  await press(page, 'Get Verified');
  await journey.arriveAt('Verification');
});

test('names and the referral link are copied, and one mark tells which', async ({ page, journey }) => {
  const person = await journey.person();
  await journey.openSignedIn(person, { mode: 'legacy' });
  await journey.openRoute('ReceivePayment');
  await pressRow(page, 'From QuimbelSarnix User');
  await press(page, 'Copy QuimbelSarnix Username');
  await expect(button(page, 'Copied QuimbelSarnix Username')).toBeVisible();
  expect(await copied(page)).toBe(person.username);
  await press(page, 'Copy QuimbelSarnix Email');
  // The name of the first button falls back from "Copied" to "Copy" once the email is taken, so
  // the mark fits what the clipboard holds now.
  await expect(button(page, 'Copy QuimbelSarnix Username')).toBeVisible();
  expect(await copied(page)).toBe(person.email);
  await press(page, 'Close');
  await pressRow(page, 'Invite sender to join');
  await press(page, 'Copy Referral Link');
  await expect(button(page, 'Copied Referral Link')).toBeVisible();
  expect(await copied(page)).toContain('/web/register?referral=');
});

test('an address that has not come yet cannot be copied; each coin has its own', async ({
  page,
  journey,
}) => {
  await journey.openSignedIn(await journey.person(), { mode: 'legacy' });
  const wallet_deposit_addresses = { USDT: '0xUSDT', VLTRN: '0xVLTRN' };
  await page.route('**/api/v1/dashboard', (route) =>
    route.fulfill({ json: { wallet_balances: {}, wallet_deposit_addresses: {} } }),
  );
  await journey.openRoute('PaymentNetwork');
  await expect(page.getByText('Loading address...')).toBeVisible();
  await expect(button(page, 'Copy Your Polygon USDT Address')).toBeDisabled();
  await expect(page.getByRole('img', { name: 'QR code of the address' })).toBeHidden();

  // Playwright asks the handler registered last first, so from here on this one answers in place
  // of the empty one above.
  await page.route('**/api/v1/dashboard', (route) =>
    route.fulfill({ json: { wallet_balances: {}, wallet_deposit_addresses } }),
  );
  await journey.openRoute('CryptoWalletAddresses');
  await press(page, 'VLTRN Address Details');
  await expect(heading(page, 'Receive VLTRN')).toBeVisible();
  await expect(page.getByRole('img', { name: 'QR code of the address' })).toBeVisible();
  await press(page, 'Copy Your VLTRN Wallet Address');
  await expect(button(page, 'Copied Your VLTRN Wallet Address')).toBeVisible();
  expect(await copied(page)).toBe('0xVLTRN');
  await page.keyboard.press('Escape');
  await page.keyboard.press('Escape');
  await journey.arriveAt('PaymentNetwork');
  await press(page, 'Copy Your Polygon USDT Address');
  // The clipboard still holds the VLTRN address from the earlier copy, so the new value is polled
  // for, not read once.
  await expect.poll(() => copied(page)).toBe('0xUSDT');
});
