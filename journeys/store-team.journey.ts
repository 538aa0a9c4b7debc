/*
 * Drives the store detail screen in a browser: team management, the setup checklist, unreadable or
 * inactive stores, and the sales report. Every test goes through openStore, which seeds an owner
 * with one store and lands on its screen. From there a test alternates between pressing what the
 * user sees and asking the journey which requests were made. Holds keep a request pending so that
 * the state before the answer can be checked, and detours replace its answer. Both have to be set
 * before the press that sends the request.
 */
import { readFile } from 'node:fs/promises';
import type { Browser } from '@playwright/test';
import { expect, Journey, test, type Person } from './support/journey';
import { answer, button, field, heading, press, shown } from './support/page';

/** Makes the owner of one store, signs them in and opens it. */
const openStore = async (journey: Journey, fields: Record<string, unknown> = {}, params: object = {}) => {
  // The caller's fields are spread after the default name and can replace it. The params on the
  // route work the same way: { created: true } is added to the id and name, while a name given
  // there would win.
  const owner = await journey.person({ stores: [{ name: 'Harbour Books', ...fields }] });
  const store = (await journey.stores(owner))[0]!;
  await journey.openSignedIn(owner);
  await journey.openRoute('AgentStoreDetail', { storeId: store.id, name: store.name, ...params });
  return { owner, store };
};

/**
 * Opens the same store as another person, next to the first page. A new browser context shares no
 * cookies or storage with the first, so both people stay signed in at once. Its id joins the first
 * journey's id and the person's, and is sent as a header with every request of that context. The
 * caller has to close the context.
 */
const ownPhone = async (browser: Browser, first: Journey, person: Person, storeId: string) => {
  const id = `${first.id}-${person.id}`;
  const context = await browser.newContext({ extraHTTPHeaders: { 'x-journey': id } });
  const journey = new Journey(await context.newPage(), id);
  await journey.openSignedIn(person);
  await journey.openRoute('AgentStoreDetail', { storeId });
  return journey;
};

test('an owner builds a team, and each member sees what they may do', async ({ page, journey, browser }) => {
  const manager = await journey.person({ first_name: 'Kofi' });
  const staff = await journey.person({ first_name: 'Lena' });
  const { owner, store } = await openStore(journey, { payments: 12 });
  await expect(button(page, /Store settings/)).toBeVisible();
  await press(page, /^Team/);

  await press(page, 'Add member');
  await expect(shown(page, 'Enter an email address.')).toBeVisible();
  await field(page, 'Email').fill('nobody@example.c');
  await press(page, 'Add member');
  await expect(shown(page, "That doesn't look like an email address.")).toBeVisible();
  // Neither the empty nor the malformed address may reach the server. The unknown but well-formed
  // one that follows does, and becomes the first recorded POST.
  expect(await journey.calls('/members', 'POST')).toHaveLength(0);
  await field(page, 'Email').fill('nobody@example.com');
  await press(page, 'Add member');
  await expect(shown(page, /needs a QuimbelSarnix account first/)).toBeVisible();

  await field(page, 'Email').fill(` ${manager.email} `);
  await press(page, 'Manager');
  // The double click must add the manager once. A second request would show up as an extra entry
  // in the list compared below.
  await button(page, 'Add member').dblclick();
  await expect(shown(page, `${manager.email} was added to the team.`)).toBeVisible();
  await expect(field(page, 'Email')).toHaveValue('');
  // After a successful add the form falls back to Staff, so the next member is added without
  // choosing a role.
  await expect(button(page, 'Staff')).toHaveAttribute('aria-pressed', 'true');
  await field(page, 'Email').fill(staff.email);
  await field(page, 'Email').press('Enter');
  await press(page, 'Add member');
  await expect(shown(page, `${staff.email} was added to the team.`)).toBeVisible();
  const added = await journey.calls('/members', 'POST');
  expect(added.map(({ body }) => body).slice(1)).toEqual([
    { email: manager.email, role: 'manager' },
    { email: staff.email, role: 'staff' },
  ]);
  await expect(shown(page, owner.email)).toBeVisible();
  await expect(shown(page, '(you)')).toHaveCount(1);
  // Three people are listed but two can be changed or removed: the owner's own row offers neither.
  await expect(button(page, /^Change role/)).toHaveCount(2);
  await expect(button(page, /^Remove /)).toHaveCount(2);

  const { page: theirs } = await ownPhone(browser, journey, manager, store.id);
  await expect(shown(theirs, 'Manager')).toBeVisible();
  await expect(button(theirs, /Store settings/)).toBeHidden();
  await press(theirs, /^Team/);
  await expect(button(theirs, `Remove ${staff.email}`)).toBeVisible();
  // The manager may remove the staff member, but neither the owner nor themselves, hence one
  // button. Waiting for that button first means the list has loaded before absent buttons are
  // counted.
  await expect(button(theirs, /^Remove /)).toHaveCount(1);
  await expect(button(theirs, /^Change role/)).toHaveCount(0);

  const { page: hers } = await ownPhone(browser, journey, staff, store.id);
  await expect(shown(hers, 'Staff')).toBeVisible();
  await press(hers, /^Team/);
  await expect(shown(hers, '(you)')).toBeVisible();
  await expect(button(hers, 'Add member')).toBeHidden();
  await expect(button(hers, /^Remove /)).toHaveCount(0);

  // The screen still offers this change, but by now the server refuses it to the manager.
  await press(page, 'Change role, now Manager');
  // The form for adding a member has a Staff button too, so last() picks the later one on the
  // page, which belongs to the role change.
  await button(page, 'Staff').last().click();
  await expect(button(page, 'Change role, now Staff')).toHaveCount(2);
  await press(theirs, `Remove ${staff.email}`);
  // The search is limited to the dialog because the buttons in the list behind it also start with
  // "Remove".
  await theirs.getByRole('alertdialog').getByRole('button', { name: 'Remove' }).click();
  await expect(shown(theirs, 'Only the owner and managers of this store can do this.')).toBeVisible();

  await press(page, `Remove ${staff.email}`);
  await press(page, 'Cancel');
  // Asking again works only if Cancel left the member in the list.
  await press(page, `Remove ${staff.email}`);
  await answer(page, 'Remove');
  await expect(button(page, `Remove ${staff.email}`)).toBeHidden();
  // The notice about adding this member must go as well, or it would contradict the list.
  await expect(shown(page, `${staff.email} was added to the team.`)).toBeHidden();
  // These contexts were made by ownPhone, not by the test's page fixture, so they are closed here.
  await theirs.context().close();
  await hers.context().close();
});

test('the setup checklist follows what is done, skipped and refused', async ({ page, journey }) => {
  const { store } = await openStore(journey);
  await press(page, /Set up your store/);
  await expect(shown(page, '0/4 done')).toBeVisible();
  await expect(shown(page, 'Start here')).toHaveCount(1);

  await press(page, 'Not now: Add your team');
  // A skipped step counts towards the total just like a finished one.
  await expect(shown(page, '1/4 done')).toBeVisible();
  // With the PATCH held back, 0/4 can only come from the screen itself: the undo shows before the
  // server has answered.
  const saveUndo = await journey.hold(`/stores/${store.id}`, 'PATCH');
  await press(page, 'Undo: Add your team');
  await expect(shown(page, '0/4 done')).toBeVisible();
  await saveUndo();

  // Set after the undo was let go, so that the failure meets the next save. The skip is then taken
  // back, and the count stays at 0/4 instead of 1/4.
  await journey.detour({ path: `/stores/${store.id}`, method: 'PATCH', status: 500, body: {} });
  await press(page, 'Not now: Send an invoice');
  await expect(shown(page, "Couldn't save that. Try again.")).toBeVisible();
  await expect(shown(page, '0/4 done')).toBeVisible();

  const mate = await journey.person();
  await press(page, /^Add your team/);
  await field(page, 'Email').fill(mate.email);
  await press(page, 'Add member');
  await expect(shown(page, `${mate.email} was added to the team.`)).toBeVisible();
  await press(page, 'Back');
  // This time the step counts because a member was really added, not because it was skipped.
  await expect(shown(page, '1/4 done')).toBeVisible();
});

test('a checklist that went with its last step comes back when that could not be saved', async ({
  page,
  journey,
}) => {
  // Three of the four steps are already skipped, so the count starts at 3/4 and skipping the team
  // step completes the list.
  const fields = { onboardingSkipped: ['setup', 'int', 'inv'] };
  const { store } = await openStore(journey, fields, { created: true });
  const asked = { path: `/stores/${store.id}`, method: 'PATCH' };
  await journey.detour({ ...asked, status: 500, body: { message: 'Not now, please' } });
  // The hold and the detour apply to the same request: the hold leaves time to see the checklist
  // vanish, then the 500 brings it back. The server's own message is shown here, whereas the empty
  // body in the test above led to the app's general text.
  const letGo = await journey.hold(asked.path, asked.method);
  await press(page, 'Not now: Add your team');
  await expect(button(page, /Set up your store/)).toBeHidden();
  await letGo();
  await expect(shown(page, 'Not now, please')).toBeVisible();
  await expect(shown(page, '3/4 done')).toBeVisible();
  // The save carries the whole list of skipped steps, not just the new one.
  expect((await journey.calls(asked.path, 'PATCH'))[0]!.body).toEqual({
    onboardingSkipped: ['setup', 'int', 'inv', 'team'],
  });
});

test('an inactive store says so, and one that cannot be read offers another try', async ({
  page,
  journey,
}) => {
  await openStore(journey, { status: 'inactive' });
  await expect(shown(page, 'This store is inactive')).toBeVisible();
  await expect(button(page, /Set up your store/)).toBeHidden();
  expect(await journey.calls('/members')).toHaveLength(0);

  // This id is not that of the seeded store. The heading can still be shown because the name comes
  // with the route.
  await journey.openRoute('AgentStoreDetail', { storeId: 'store-0', name: 'Old shop' });
  await expect(heading(page, 'Old shop')).toBeVisible();
  await expect(shown(page, "Couldn't load this store")).toBeVisible();
});

test('sales can be read by range, and taken into a spreadsheet', async ({ page, journey }) => {
  // By default the report counts 1200 + 20 = 1,220 from two sales, and 1,215 after the refund of
  // 5. The failed 9 is left out, and the 100 from 60 days ago is out of range. "All" adds that
  // one: 1,320.
  const { store } = await openStore(journey, {
    payments: [
      { amount: '1200', payerName: 'Zoë "Z" Adu', memo: 'Two, three', integrationProductName: 'Gift card' },
      { amount: '20', refundedUsd: '5', integrationProductName: 'Gift card' },
      { amount: '9', status: 'failed' },
      { amount: '100', createdAt: new Date(Date.now() - 60 * 86_400_000).toISOString() },
    ],
  });
  await press(page, /^Reports/);
  await expect(shown(page, '1,220.00 USDq')).toBeVisible();
  await expect(shown(page, '1,215.00 USDq')).toBeVisible();
  await expect(shown(page, '1 refund')).toBeVisible();
  await expect(shown(page, '2 sales')).toBeVisible();
  await press(page, 'All');
  await expect(shown(page, '1,320.00 USDq')).toBeVisible();
  // The first request belongs to the default range and is skipped. The second comes from "All",
  // which is expressed by sending no range.
  const [, all] = await journey.calls(`/stores/${store.id}/sales`);
  expect(all!.path).not.toContain('range');

  await journey.detour({ path: '/export.csv', status: 500, body: {} });
  await press(page, 'Export CSV');
  await expect(shown(page, "Couldn't download the report. Try again.")).toBeVisible();
  // The wait starts before the click, since a download that began earlier would be missed.
  const saved = page.waitForEvent('download');
  await button(page, 'Export CSV').dblclick();
  const file = await saved;
  expect(file.suggestedFilename()).toBe('store-sales-all.csv');
  const lines = (await readFile(await file.path(), 'utf8')).trim().split('\r\n');
  // A header and all four payments: unlike the totals, the export includes the failed one.
  expect(lines).toHaveLength(5);
  // Quotes inside a value are doubled, and the quoted memo keeps its comma without splitting the
  // column. The amount is the plain 1200, without the separator used on screen.
  expect(lines[1]).toContain('"Zoë ""Z"" Adu","1200","USDq","0","Two, three"');
  // One failed request and one for the double click.
  expect(await journey.calls('/export.csv')).toHaveLength(2);

  await journey.detour({ path: '/sales', status: 403, body: {} });
  await press(page, '7d');
  await expect(shown(page, "Couldn't load sales")).toBeVisible();
  await press(page, 'Retry');
  // Retry keeps the chosen range: with "All" still in force the total would be 1,320.00.
  await expect(shown(page, '1,220.00 USDq')).toBeVisible();
});
