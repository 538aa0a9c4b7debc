/*
 * Walks through the team of a legacy store and the page that tells how the store is paid. Members
 * are invited, promoted and removed, first with refusals on the way and then with answers that are
 * lost after the server has done the work. The detours are set just before the press whose request
 * they are meant for, and the recorded calls show that nothing was sent twice. The payment page is
 * checked through the clipboard, the tooltips and the single message that appears when its details
 * cannot be read.
 */
import type { Page } from '@playwright/test';
import { expect, test, type Journey } from './support/journey';
import { answerAlert, button, copied, field, press, problem, radio, shown } from './support/page';
import { tapTwice } from './support/tapTwice';

const MEMBERS = '/store_users';

/**
 * The page and the sheet both have a button 'Add Member', so presses meant for the form are looked
 * up inside the dialog.
 */
const sheet = (page: Page) => page.getByRole('dialog');

/**
 * Signs in without opening a screen, so that a test can set its detours before the first read. The
 * store is returned because the routes need it or its id.
 */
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
  await press(page, 'Try Again');
  await expect(page.getByText('owner')).toBeVisible();
  // The owner is the sole member so far and may be neither changed nor removed.
  await expect(button(page, /^(Edit|Remove) /)).toHaveCount(0);

  await press(page, 'Add Member');
  await press(sheet(page), 'Add Member');
  await expect(sheet(page).getByRole('alert')).toHaveText(['Email is required', 'Role is required']);
  const address = field(page, 'Email Address');
  // The prefix turns the friend's address into one that belongs to nobody.
  await address.fill(`nobody-${friend.email}`);
  await radio(page, 'Staff').click();
  await press(sheet(page), 'Add Member');
  await answerAlert(page, 'OK', 'Error', 'We found nobody with this email address');
  // Closing the sheet keeps what was typed, so the mistaken address is there when it opens again.
  await page.keyboard.press('Escape');
  await expect(address).toBeHidden();
  await press(page, 'Add Member');
  await expect(address).toHaveValue(`nobody-${friend.email}`);
  await address.fill(friend.email);
  // The invitation is held so that the second tap falls while the first is still under way.
  const letGo = await journey.hold(MEMBERS);
  await tapTwice(button(sheet(page), 'Add Member'), 100);
  await letGo();
  await answerAlert(page, 'OK', 'Successful', 'New member added successfully.');
  await expect(address).toBeHidden();
  // The first POST was the one to the unknown address and is skipped. The second is the
  // invitation, and a third would mean that the double tap got through.
  const [, sent, ...more] = await journey.calls(MEMBERS, 'POST');
  expect(more).toEqual([]);
  expect(sent!.body.store_user).toEqual({ store_id: store.id, invite_email: friend.email, role: 'Staff' });

  await press(page, 'Edit Esi Owusu');
  await expect(radio(page, 'Staff')).toBeChecked();
  await radio(page, 'Manager').click();
  await journey.detour({ path: MEMBERS, method: 'PATCH', status: 403 });
  await press(page, 'Update Role');
  await answerAlert(page, 'OK', 'Oops!', 'Failed to update member role.');
  // The refusal leaves the sheet open with 'Manager' still chosen, so the same press is simply
  // repeated.
  await press(page, 'Update Role');
  await answerAlert(page, 'OK', 'Success', 'Team member role updated successfully');
  await expect(button(page, 'Update Role')).toBeHidden();
  await expect(page.getByText('Manager', { exact: true })).toBeVisible();

  await press(page, 'Remove Esi Owusu');
  // Cancelling must leave the member in the team; otherwise the next press would find no button.
  await answerAlert(page, 'Cancel', 'Remove Team Member', 'Are you sure you want to remove Esi Owusu?');
  await press(page, 'Remove Esi Owusu');
  await answerAlert(page, 'Remove', 'Remove Team Member', 'Esi Owusu');
  await expect(page.getByText('Esi Owusu')).toBeHidden();
});

test('a change of the team whose answer was lost is told as done once the team shows it', async ({
  page,
  journey,
}) => {
  const friend = await journey.person({ first_name: 'Esi', last_name: 'Owusu' });
  const store = await openStore(journey);
  await journey.openRoute('StoreMembers', { store });
  await press(page, 'Add Member');
  await field(page, 'Email Address').fill(friend.email);
  await radio(page, 'Staff').click();
  // The member is added but the answer is lost. The app has to find the friend in the team and
  // report success, without a second POST.
  await journey.detour({ path: MEMBERS, method: 'POST', drop: 'after' });
  await press(sheet(page), 'Add Member');
  await answerAlert(page, 'OK', 'Successful', 'New member added successfully.');
  await expect(page.getByText('Esi Owusu')).toBeVisible();
  expect(await journey.calls(MEMBERS, 'POST')).toHaveLength(1);

  await press(page, 'Edit Esi Owusu');
  await radio(page, 'Manager').click();
  await journey.detour({ path: MEMBERS, method: 'PATCH', drop: 'after' });
  await press(page, 'Update Role');
  await answerAlert(page, 'OK', 'Success', 'Team member role updated successfully');
  await expect(button(page, 'Update Role')).toBeHidden();
  await press(page, 'Remove Esi Owusu');
  // Set after the press on 'Remove', because the request goes out when the question is confirmed.
  // The member then disappears, and no message about a failure may be left open.
  await journey.detour({ path: MEMBERS, method: 'DELETE', drop: 'after' });
  await answerAlert(page, 'Remove', 'Remove Team Member', 'Esi Owusu');
  await expect(page.getByText('Esi Owusu')).toBeHidden();
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
});

test('how a store is paid can be copied, and a button that is held explains itself', async ({
  page,
  journey,
}) => {
  const store = await openStore(journey);
  await journey.openRoute('PaymentInfo', { storeId: store.id });
  await expect(page.getByRole('img', { name: 'QR code of the payment link' })).toBeVisible();
  await press(page, 'Copy Payment Link');
  await press(page, 'Copy Store Username');
  await expect(button(page, 'Copied Store POS Pay URL')).toBeVisible();
  await expect(button(page, 'Copied Store Username')).toBeVisible();
  // The username was copied last, so it has replaced the payment link on the clipboard.
  expect(await copied(page)).toBe(store.store_username);

  const tooltip = page.getByRole('tooltip');
  // The tooltips of the buttons that were tapped before may still be fading.
  await expect(tooltip).toHaveCount(0);
  await button(page, 'Copy Store Email').hover();
  // The mouse button stays down, which makes this a hold and not a tap. The tooltip shows until
  // the release, and the email is copied all the same.
  await page.mouse.down();
  await expect(tooltip).toHaveText(/^Official business contact email/);
  await page.mouse.up();
  await expect(tooltip).toBeHidden();
  expect(await copied(page)).toBe(store.store_payment_email);
});

test('payment info that cannot be read is told once, and leaves its rows empty', async ({
  page,
  journey,
}) => {
  const store = await openStore(journey);
  await journey.detour({ path: '/pay_info', status: 422 });
  await journey.openRoute('PaymentInfo', { storeId: store.id });
  await answerAlert(
    page,
    'OK',
    'Error',
    'Unable to fetch store payment information. Please try again later.',
  );
  await expect(shown(page, 'Store POS Pay URL')).toBeVisible();
  // The message was closed above and must not appear a second time within the page, whose row
  // labels stay visible.
  await expect(problem(page)).toHaveCount(0);
});
