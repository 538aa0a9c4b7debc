import type { Page } from '@playwright/test';
import { expect, test, type Journey } from './support/journey';
import { tapTwice } from './support/tapTwice';

const MEMBERS = '/store_users';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const sheet = (page: Page) => page.getByRole('dialog');
const copied = (page: Page) => page.evaluate(() => navigator.clipboard.readText());

const told = async (page: Page, title: string, text: string, answer = 'OK') => {
  const alert = page.getByRole('alertdialog');
  await expect(alert).toContainText(title);
  await expect(alert).toContainText(text);
  await alert.getByRole('button', { name: answer }).click();
  await expect(alert).toBeHidden();
};

const openStore = async (journey: Journey, fields: Record<string, unknown> = {}) => {
  const person = await journey.person({ business_stores: [fields] });
  await journey.openSignedIn(person, { mode: 'legacy' });
  return (await journey.businessStores(person))[0]!;
};

test('a member is invited, promoted and removed', async ({ page, journey }) => {
  const friend = await journey.person({ first_name: 'Esi', last_name: 'Owusu' });
  const store = await openStore(journey);
  await journey.detour({ path: MEMBERS, status: 422, body: { error: 'Back soon' } });
  await journey.openRoute('StoreMembers', { store });
  await expect(page.getByText('Back soon')).toBeVisible();
  await button(page, 'Try Again').click();
  await expect(page.getByText('owner')).toBeVisible();
  await expect(button(page, /^(Edit|Remove) /)).toHaveCount(0);

  await button(page, 'Add Member').click();
  await sheet(page).getByRole('button', { name: 'Add Member' }).click();
  await expect(sheet(page).getByRole('alert')).toHaveText(['Email is required', 'Role is required']);
  const address = page.getByRole('textbox', { name: 'Email Address' });
  await address.fill(`nobody-${friend.email}`);
  await page.getByRole('radio', { name: 'Staff' }).click();
  await sheet(page).getByRole('button', { name: 'Add Member' }).click();
  await told(page, 'Error', 'We found nobody with this email address');
  await page.keyboard.press('Escape');
  await expect(address).toBeHidden();
  await button(page, 'Add Member').click();
  await expect(address).toHaveValue(`nobody-${friend.email}`);
  await address.fill(friend.email);
  await journey.detour({ path: MEMBERS, method: 'POST', delayMs: 600 });
  await tapTwice(sheet(page).getByRole('button', { name: 'Add Member' }), 100);
  await told(page, 'Successful', 'New member added successfully.');
  await expect(address).toBeHidden();
  const [, sent, ...more] = await journey.calls(MEMBERS, 'POST');
  expect(more).toEqual([]);
  expect(sent!.body.store_user).toEqual({ store_id: store.id, invite_email: friend.email, role: 'Staff' });

  await button(page, 'Edit Esi Owusu').click();
  await expect(page.getByRole('radio', { name: 'Staff' })).toBeChecked();
  await page.getByRole('radio', { name: 'Manager' }).click();
  await journey.detour({ path: MEMBERS, method: 'PATCH', status: 403 });
  await button(page, 'Update Role').click();
  await told(page, 'Oops!', 'Failed to update member role.');
  await button(page, 'Update Role').click();
  await told(page, 'Success', 'Team member role updated successfully');
  await expect(button(page, 'Update Role')).toBeHidden();
  await expect(page.getByText('Manager', { exact: true })).toBeVisible();

  await button(page, 'Remove Esi Owusu').click();
  await told(page, 'Remove Team Member', 'Are you sure you want to remove Esi Owusu?', 'Cancel');
  await button(page, 'Remove Esi Owusu').click();
  await told(page, 'Remove Team Member', 'Esi Owusu', 'Remove');
  await expect(page.getByText('Esi Owusu')).toBeHidden();
});

test('how a store is paid can be copied, and a button that is held explains itself', async ({
  page,
  journey,
}) => {
  const store = await openStore(journey);
  await journey.openRoute('PaymentInfo', { storeId: store.id });
  await expect(page.getByRole('img', { name: 'QR code of the payment link' })).toBeVisible();
  await button(page, 'Copy Payment Link').click();
  await button(page, 'Copy Store Username').click();
  await expect(button(page, 'Copied Store POS Pay URL')).toBeVisible();
  await expect(button(page, 'Copied Store Username')).toBeVisible();
  expect(await copied(page)).toBe(store.store_username);

  // The explanations of the tapped buttons are still fading.
  await expect(page.getByRole('tooltip')).toHaveCount(0);
  await button(page, 'Copy Store Email').hover();
  await page.mouse.down();
  await expect(page.getByRole('tooltip')).toHaveText(/^Official business contact email/);
  await page.mouse.up();
  await expect(page.getByRole('tooltip')).toBeHidden();
  expect(await copied(page)).toBe(store.store_payment_email);
});

test('payment info that cannot be read is told once, and copies nothing', async ({ page, journey }) => {
  const store = await openStore(journey);
  await journey.detour({ path: '/pay_info', status: 500, times: 9 });
  await journey.openRoute('PaymentInfo', { storeId: store.id });
  await expect(page.getByRole('alertdialog')).toBeVisible({ timeout: 20_000 });
  await told(page, 'Error', 'Unable to fetch store payment information. Please try again later.');
  await expect(page.getByText('No payment link available')).toBeVisible();
  await button(page, 'Copy Payment Link').click();
  await expect(button(page, 'Copy Store POS Pay URL')).toBeVisible();
  await expect(page.getByRole('alertdialog')).toBeHidden();
});
