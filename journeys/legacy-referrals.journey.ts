/*
 * Checks the invites, the card referrals and the store referrals of the legacy mode, from the
 * forms and lists on screen to the requests and mails behind them. Most tests start with `open`,
 * which signs in a prepared person on the wanted route. The invite tests hold or divert the POST
 * to `INVITES`, act while it is under way, then count calls or mails to prove that nothing went
 * out twice. The referral tests feed in fixed records and compare the totals shown, and a closing
 * loop makes each of the three lists fail once and recover.
 */
import { expect, test, type Journey } from './support/journey';
import {
  answerAlert,
  button,
  copied,
  field,
  heading,
  leaveAtOnce,
  openedBy,
  press,
  tab,
} from './support/page';
import { tapTwice } from './support/tapTwice';

const INVITES = '/v1/invites';

/**
 * The person is created before sign-in, so that `fields` are in place when the route first reads
 * its data. The person is returned for tests that build addresses from the email.
 */
const open = async (journey: Journey, route: string, fields: Record<string, unknown> = {}) => {
  const person = await journey.person(fields);
  await journey.openSignedIn(person, { mode: 'legacy' });
  await journey.openRoute(route);
  return person;
};

test('an invite is refused, mended, sent once and listed', async ({ page, journey }) => {
  const friend = await journey.person();
  const person = await open(journey, 'MyInvites');
  const address = `new-${person.email}`;
  await expect(page.getByText('No invites found')).toBeVisible();
  await press(page, 'New invite');

  const window = page.viewportSize()!;
  // In a window this low the first field can lie out of view while Send is pressed. The refusal
  // must bring its label back whole, hence the ratio of 1; the old size is restored afterwards.
  await page.setViewportSize({ ...window, height: 500 });
  await tapTwice(button(page, 'Send'), 100);
  await answerAlert(page, 'OK', 'Error', 'Name and Email are required');
  await expect(page.getByText('Recipient Name', { exact: true })).toBeInViewport({ ratio: 1 });
  await page.setViewportSize(window);
  await field(page, 'Recipient Name').fill('Esi Owusu');
  await field(page, 'Recipient Email').fill('esi@example');
  await press(page, 'Send');
  await answerAlert(page, 'OK', 'Error', 'Please enter a valid email address');
  // An empty form and an address without a dot after the @ are both refused by the form itself, so
  // no request may have gone out yet.
  expect(await journey.calls(INVITES, 'POST')).toEqual([]);
  await field(page, 'Recipient Email').fill(friend.email);
  await press(page, 'Send');
  await answerAlert(page, 'OK', 'Error', `${friend.email} already has an account`);

  await field(page, 'Recipient Email').fill(address);
  // While the answer is held, the second tap falls into the time when the first request is still
  // open, which is when a double send could happen.
  const letGo = await journey.hold(INVITES);
  await tapTwice(button(page, 'Send'), 100);
  await letGo();
  await answerAlert(page, 'OK', 'Success', 'Invite sent successfully');
  await expect(field(page, 'Recipient Name')).toBeHidden();
  // The first POST is the one refused for the friend's address and is skipped. `sent` is the
  // second, and an entry in `more` would mean that the double tap sent two invites.
  const [, sent, ...more] = await journey.calls(INVITES, 'POST');
  expect(more).toEqual([]);
  expect(sent!.body.invite).toMatchObject({ name: 'Esi Owusu', email: address, include_referral_link: true });
  expect((await journey.mails(address))[0]?.link).toMatch(/\?ref=QS\d+$/);

  await press(page, 'View invite for Esi Owusu');
  await expect(heading(page, 'Invite for Esi Owusu')).toBeVisible();
  await expect(page.getByRole('dialog')).toContainText(/Include Referral Code in Links\?Yes.*pending/);
  await press(page, 'Close');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await press(page, 'New invite');
  await expect(field(page, 'Recipient Name')).toHaveValue('');
  await expect(field(page, 'Message')).toHaveValue(/^Hi, I would like to send you money/);
});

test('an invite goes out although its form was closed meanwhile', async ({ page, journey }) => {
  await open(journey, 'MyInvites');
  await press(page, 'New invite');
  await field(page, 'Recipient Name').fill('Esi Owusu');
  await field(page, 'Recipient Email').fill(`esi-${Date.now()}@example.com`);
  await field(page, 'Message').fill('');
  await page.getByRole('checkbox').click();
  const letGo = await journey.hold(`/api${INVITES}`);
  await press(page, 'Send');
  await expect(button(page, 'Close')).toBeDisabled();
  // A click goes to the middle of an element by default, where the sheet may cover the backdrop;
  // this point is 10 pixels from its top.
  await button(page, 'Bottom sheet backdrop').click({ position: { x: 200, y: 10 } });
  await expect(field(page, 'Recipient Name')).toBeHidden();
  await expect(button(page, 'New invite')).toBeDisabled();
  // Going back must not leave the screen while the invite is still on its way, so the route has to
  // remain in the list.
  await page.keyboard.press('Escape');
  expect(await journey.routes()).toContain('MyInvites');
  await letGo();
  await answerAlert(page, 'OK', 'Success', 'Invite sent successfully');
  await expect(button(page, 'View invite for Esi Owusu')).toBeVisible();
  const [call] = await journey.calls(INVITES, 'POST');
  // A message that was cleared goes out as an empty string and is not replaced by the default
  // text; the click on the checkbox turned the referral link off.
  expect(call!.body.invite).toMatchObject({ message: '', include_referral_link: false });
});

test('an invite that arrives late is sent once, and holds nobody who comes back', async ({
  page,
  journey,
}) => {
  await page.clock.install();
  const person = await open(journey, 'MyInvites');
  const address = `late-${person.email}`;
  await press(page, 'New invite');
  await field(page, 'Recipient Name').fill('Esi Owusu');
  await field(page, 'Recipient Email').fill(address);
  // The POST is answered with 502 but carried out when `carryOut` is called. The app therefore
  // cannot know whether the invite exists, and sending it again could produce a second mail.
  const carryOut = await journey.detour({
    path: INVITES,
    method: 'POST',
    status: 502,
    carriedOut: 'later',
  });
  await press(page, 'Send');
  await expect(page.getByText(/^This is taking longer than usual/)).toBeVisible();
  await button(page, 'Bottom sheet backdrop').click({ position: { x: 200, y: 10 } });
  await press(page, 'Go back');
  await expect(button(page, 'New invite')).toHaveCount(0);
  await journey.openRoute('MyInvites');
  // The open send outlives the screen: after a new visit the button is still blocked, yet the
  // person can leave again.
  await expect(button(page, 'New invite')).toBeDisabled();
  await leaveAtOnce(page);
  await journey.arriveAt('BottomNavigator');
  await carryOut();
  await journey.openRoute('MyInvites');
  await expect(button(page, 'View invite for Esi Owusu')).toBeVisible();
  expect(await journey.mails(address)).toHaveLength(1);
});

test('the card programme adds up over three levels', async ({ page, journey }) => {
  const paid = { created_at: '2025-02-01', status: 'paid' };
  await open(journey, 'CardRef', {
    card_referrals: [
      {
        id: 1,
        referee: 'Amina Yusuf',
        status: 'paid',
        sign_up_date: '2025-01-05',
        is_funded: true,
        reward: '$10.00',
        downlines: [
          { depth: 1, downline: [{ id: 2, downline: 'Mei Tanaka', amount: 10, ...paid }] },
          { depth: 2, downline: [{ id: 3, downline: 'Pablo Ortega', amount: '5.0', ...paid }] },
        ],
      },
      { id: 4, referee: 'Liam Byrne', status: 'pending', sign_up_date: '2025-01-09', reward: '$10.00' },
      { id: 5, referee: 'Noor Haddad', status: 'processing', sign_up_date: '2025-01-10', reward: '$10.00' },
    ],
  });
  // Three rewards of $10 and the downline amounts 10 and 5 make 45. Earned is what has the status
  // paid, 10 + 10 + 5 = 25. Of the two unpaid rewards, just one counts as due, so the figure is 10
  // and not 20.
  await expect(page.getByText('$45.00')).toBeVisible();
  await expect(page.getByText('EARNED$25.00')).toBeVisible();
  await expect(page.getByText('DUE$10.00')).toBeVisible();
  await expect(page.getByText('Joined Jan 5, 2025')).toBeVisible();

  await press(page, 'Earnings & Network of Amina Yusuf');
  const sheet = page.getByRole('dialog');
  await expect(sheet).toContainText(/Downlines2Total Paid\$15\.00Possible Downline Rewards\$15/);
  // The referee stands at level 1, so an entry of depth 2 is shown at level 3. Its amount keeps
  // the form in which it came, "5.0", while the total above adds it as a number.
  await expect(sheet).toContainText('Level 3 ReferralsPablo OrtegaFeb 1, 2025+$5.0paid');
  await press(page, 'Close');
  await expect(sheet).toBeHidden();

  await tab(page, 'My Network').click();
  await expect(page.getByText('3Level 1')).toBeVisible();
  await expect(page.getByText('1Level 3')).toBeVisible();
  // Paid entries are counted across the levels: Amina, Mei and Pablo.
  await expect(page.getByText('Paid3')).toBeVisible();
});

test('the code is copied, and the link shared and shown', async ({ page, journey }) => {
  await open(journey, 'CardRef');
  await expect(page.getByText('No referrals yet. Start sharing!')).toBeVisible();
  await press(page, 'Copy referral code');
  await expect(button(page, 'Copied referral code')).toBeVisible();
  const code = await copied(page);
  expect(code).toMatch(/^QS\d+$/);
  await press(page, 'Share Link');
  // The clipboard still holds the bare code from the first copy, so the longer text is polled for.
  await expect
    .poll(() => copied(page))
    .toMatch(
      new RegExp(`^Join me .* code: ${code}\\n\\nSign up here: http.*/users/sign_up/\\?ref=${code}&v=1$`),
    );
  await press(page, 'QR code');
  await expect(page.getByRole('img', { name: 'QR code of your referral link' })).toBeVisible();
  await press(page, 'Steps to Earn');
  await (await openedBy(page, 'About the referral')).waitForURL(/\/referral-program\/$/);
});

test('stores are listed newest first, with what is due for them', async ({ page, journey }) => {
  const store = (store_name: string, status: string, sign_up_date: string) => ({
    store_name,
    status,
    sign_up_date,
    reward: '$10.00',
  });
  // The older store comes first and its date is written with slashes. Compared as text,
  // "2025/01/05" would rank above "2025-03-01", because a slash sorts after a hyphen; the expected
  // order holds only if the values are compared as dates.
  await open(journey, 'BusinessRef', {
    store_referrals: [store('Old Books', 'Paid', '2025/01/05'), store('New Cafe', 'pending', '2025-03-01')],
  });
  await expect(page.getByRole('row')).toHaveText([
    'StoreRewardStatusDate',
    'New Cafe$10.00pending2025-03-01',
    'Old Books$10.00Paid2025/01/05',
  ]);
  await expect(page.getByText('RECENT0')).toBeVisible();
  // Of two rewards of $10 one is due, so "Paid" with a capital letter must count as paid.
  await expect(page.getByText('DUE$10.00')).toBeVisible();
});

for (const [route, path] of [
  ['MyInvites', INVITES],
  ['CardRef', '/v1/referrals/activities'],
  ['BusinessRef', '/v1/store_referrals/activities'],
] as const) {
  test(`without an answer ${route} offers to ask again`, async ({ page, journey }) => {
    // One person gets an entry for each of the three lists, so the same setup serves whichever
    // route the loop has reached.
    const person = await journey.person({
      store_referrals: 1,
      card_referrals: 1,
      invites: [{ name: 'Esi' }],
    });
    await journey.openSignedIn(person, { mode: 'legacy' });
    await journey.detour({ path, status: 422 });
    await journey.openRoute(route);
    await expect(page.getByRole('alert')).toContainText('Something went wrong');
    await press(page, 'Retry');
    // Playwright refuses a locator that matches several elements here, so copies that are not
    // visible are filtered out.
    await expect(page.getByText(/^(Esi|Amina Yusuf|Volta Books)$/).filter({ visible: true })).toBeVisible();
  });
}
