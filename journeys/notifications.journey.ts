/*
 * Checks that the list of notifications, the count on the bell and the settings stay in step with
 * what the person taps, also while the server is slow, refuses or cannot be reached. Each test
 * seeds notifications or settings, signs the person in and compares the screen with the requests
 * that were sent. Requests are held to see what the screen shows before an answer, then let go to
 * see whether it keeps or takes back the change.
 */
import type { Page, Route } from '@playwright/test';
import { expect, test } from './support/journey';
import { button, press, radio } from './support/page';

/**
 * Also the beginning of the paths that end in /read and /count.
 */
const LIST = '/v1/users/notifications';
const SETTINGS = '/v1/users/notification_settings';

/**
 * The title becomes an unanchored pattern and the first match wins. "News 1 " therefore needs its
 * trailing space, or "News 16" would match as well.
 */
const row = (page: Page, title: string) => button(page, new RegExp(title)).first();
/**
 * Found with or without a count, so that one locator serves before and after reading.
 */
const bell = (page: Page) => button(page, /^Notifications/).last();
const show = (page: Page, name: RegExp) => radio(page, name).click();

/**
 * The params go into the notification's text and target, while fields are laid over the
 * notification itself, as with read_at.
 */
const told = (title: string, type: string, params: object = {}, fields: object = {}) => ({
  type,
  params: { title, ...params },
  ...fields,
});

test('a notification is read by a tap, and opens what it is about', async ({ page, journey }) => {
  const person = await journey.person({
    notifications: [
      told('Money received', 'CryptoTransfers::Received', { resource_id: '81' }),
      told('Trade paid', 'TradeStatusNotifier::Paid', { resource_id: 7 }),
      told('Trade lost', 'P2pTrades::Lost'),
      told('Card ready', 'Cards::Ready'),
      { type: 'Verifications::Accepted' },
    ],
  });
  await journey.openSignedIn(person, { mode: 'legacy' });
  await press(page, 'Account');
  await journey.openRoute('NotificationList');
  await expect(bell(page)).toHaveAccessibleName('Notifications, 5 unread');

  // These two name no resource. A tap marks them as read and stays on the list.
  for (const title of ['Trade lost', 'Card ready']) {
    await row(page, title).click();
    await expect(row(page, title).getByLabel('Unread')).toBeHidden();
  }
  expect((await journey.routes()).at(-1)).toBe('NotificationList');
  // Two of the five have been read, which leaves three.
  await expect(bell(page)).toHaveAccessibleName('Notifications, 3 unread');

  // The last one was seeded without a title, so the name of its row comes from its type.
  for (const [title, screen] of [
    ['Money received', 'AccountActivityDetails'],
    ['Trade paid', 'TradeDetail'],
    ['Identity Verification', 'AccountVerification'],
  ] as const) {
    await row(page, title).click();
    await journey.arriveAt(screen);
    await page.keyboard.press('Escape');
    await journey.arriveAt('NotificationList');
  }
  // The whole name is compared, so no count may follow once everything is read.
  await expect(bell(page)).toHaveAccessibleName('Notifications');
  await expect(button(page, 'Mark all read')).toBeHidden();
  const reads = await journey.calls(`${LIST}/read`, 'PATCH');
  // Five taps sent five requests with one id each, so nothing was gathered up or sent twice.
  expect(reads.map(({ body }) => body.notification_ids.length)).toEqual([1, 1, 1, 1, 1]);
});

test('the bell agrees with the list while the server has not been told of a tap', async ({
  page,
  journey,
}) => {
  const notifications = [
    told('Trade paid', 'TradeStatusNotifier::Paid', { resource_id: 7 }),
    told('Hello', 'Other'),
  ];
  await journey.openSignedIn(await journey.person({ notifications }), { mode: 'legacy' });
  await journey.openRoute('NotificationList');
  await expect(bell(page)).toHaveAccessibleName('Notifications, 2 unread');

  // One visit to the trade and back. It is run twice: first while the request that marks the row
  // as read is held, then after that request was lost.
  const openAndReturn = async () => {
    await row(page, 'Trade paid').click();
    await journey.arriveAt('TradeDetail');
    // Counted before going back, so that the poll below waits for a fresh read of the list. Such a
    // read still has the row as unread, and the phone must not believe it.
    const reads = (await journey.calls(LIST, 'GET')).length;
    await page.keyboard.press('Escape');
    await journey.arriveAt('NotificationList');
    await expect.poll(async () => (await journey.calls(LIST, 'GET')).length).toBeGreaterThan(reads);
    // Leaves time in which an old count could replace that of the phone.
    await page.waitForTimeout(300);
    await expect(row(page, 'Trade paid').getByLabel('Unread')).toBeHidden();
    await expect(bell(page)).toHaveAccessibleName('Notifications, 1 unread');
  };
  const letGo = await journey.hold(`/api${LIST}/read`, 'PATCH');
  await journey.detour({ path: `${LIST}/read`, drop: 'before' });
  await openAndReturn();
  await letGo();
  // The connection is cut, and the server told again at the next visit.
  await expect.poll(() => journey.calls(`${LIST}/read`, 'PATCH')).toHaveLength(1);
  // The row is already read on the phone, yet this visit has to send the request again, which
  // makes two.
  await openAndReturn();
  await expect.poll(() => journey.calls(`${LIST}/read`, 'PATCH')).toHaveLength(2);
});

test('all are read at once, on every page, and a refusal is told', async ({ page, journey }) => {
  // News 1 to 16 are unread and News 17 to 47 are read.
  const notifications = Array.from({ length: 47 }, (_, place) =>
    told(`News ${place + 1}`, 'Other', {}, place < 16 ? {} : { read_at: '2025-03-05T12:00:00Z' }),
  );
  await journey.openSignedIn(await journey.person({ notifications }), { mode: 'legacy' });
  await journey.openRoute('NotificationList');
  // With 15 rows to a page, 47 rows fill three pages and leave News 46 and 47 for the fourth.
  await press(page, 'Page 4');
  await expect(row(page, 'News 47')).toBeInViewport();
  await show(page, /Unread, 16/);
  await expect(row(page, 'News 1 ')).toBeInViewport();

  // The only row of the last page disappears, and with it the page.
  await press(page, 'Page 2');
  // News 16 is alone on the second page of unread ones. Once it is read, 15 are left, which fit
  // one page, so the page buttons go too.
  await row(page, 'News 16').click();
  await expect(row(page, 'News 1 ')).toBeVisible();
  await expect(button(page, /^Page/)).toHaveCount(0);

  await journey.detour({ path: `${LIST}/read`, status: 500 });
  const letGo = await journey.hold(`${LIST}/read`, 'PATCH');
  // Cuts off only reads. Other methods fall back to the handlers set before, so the request to
  // mark as read still meets its 500.
  const fail = (route: Route) => (route.request().method() === 'GET' ? route.abort() : route.fallback());
  await page.route(`**${LIST}{,/count}`, fail);
  await press(page, 'Mark all read');
  // The list empties at the tap, while the request is still held.
  await expect(page.getByText('No unread notifications')).toBeVisible();
  await letGo();
  await expect(page.getByText('Failed to mark notifications as read. Please try again.')).toBeVisible();
  await press(page, 'OK');
  const reads = await journey.calls(`${LIST}/read`, 'PATCH');
  // The request names all 15 that were left unread, not just some of them.
  expect(reads.at(-1)!.body.notification_ids).toHaveLength(15);

  // The list and the bell are as before, although they cannot be read again.
  await expect(bell(page)).toHaveAccessibleName('Notifications, 15 unread');
  const retry = button(page, "Couldn't refresh. Tap to retry.");
  await expect(retry).toBeVisible();
  await expect(radio(page, 'Unread, 15')).toBeVisible();
  // A handler is taken off by the same pattern and the same function, which is why it has a name.
  await page.unroute(`**${LIST}{,/count}`, fail);
  await retry.click();
  await expect(retry).toBeHidden();
  await press(page, 'Mark all read');
  await expect(radio(page, 'Unread')).toBeVisible();
  // Leaving for another screen and coming back must keep the choice of unread ones.
  await journey.openRoute('NotificationSettings');
  await page.keyboard.press('Escape');
  await expect(page.getByText('No unread notifications')).toBeVisible();
  await show(page, /All/);
  await expect(row(page, 'News 1 ')).toBeVisible();
});

test('a list that cannot be read is not told as none', async ({ page, journey }) => {
  await journey.openSignedIn(await journey.person({ notifications: [told('Hello', 'Other')] }), {
    mode: 'legacy',
  });
  // The answer has status 200 but is no list, so the status alone must not decide. Comparing the
  // end of the path leaves /count alone and ignores a query.
  await page.route(
    ({ pathname }) => pathname.endsWith(LIST),
    (route) => route.fulfill({ contentType: 'text/html', body: '<html>Busy</html>' }),
    { times: 1 },
  );
  // Both screens read the settings.
  await journey.detour({ path: SETTINGS, method: 'GET', status: 422, times: 2 });
  await journey.openRoute('NotificationList');
  await expect(page.getByText("Couldn't load your notifications")).toBeVisible();
  await press(page, 'Retry');
  await expect(row(page, 'Hello')).toBeVisible();

  await journey.openRoute('NotificationSettings');
  await expect(page.getByText("Couldn't load your settings")).toBeVisible();
  await press(page, 'Retry');
  await expect(page.getByRole('switch').first()).toBeVisible();
});

test('each kind of news is switched for each way it comes', async ({ page, journey }) => {
  // Here kind and channel share one slug, while the request sent by a tap names them apart.
  const person = await journey.person({ notification_settings: [{ slug: 'cards_email', active: true }] });
  await journey.openSignedIn(person, { mode: 'legacy' });
  await press(page, 'Account');
  await press(page, 'Notification Settings');
  const channel = (name: string) => page.getByRole('switch', { name, exact: true });
  await expect(channel('Cards, Email Address')).toBeChecked();
  await expect(channel('Cards, App')).not.toBeChecked();

  await channel('Cards, App').click();
  await expect(channel('Cards, App')).toBeChecked();
  await expect.poll(() => journey.calls(SETTINGS, 'POST')).toHaveLength(1);
  expect((await journey.calls(SETTINGS, 'POST'))[0]!.body).toEqual({
    notification_setting_slug: 'cards',
    notification_channel_platform: 'app',
    active: true,
  });
  // Switching on one kind must leave the same channel of another kind as it was.
  await expect(channel('Transfers, App')).not.toBeChecked();

  await journey.detour({ path: SETTINGS, method: 'POST', status: 500 });
  const letGo = await journey.hold(SETTINGS);
  await channel('Cards, Email Address').click();
  // The switch moves at the tap, before the held request is answered, and goes back once the 500
  // arrives.
  await expect(channel('Cards, Email Address')).not.toBeChecked();
  await letGo();
  await expect(channel('Cards, Email Address')).toBeChecked();
});
