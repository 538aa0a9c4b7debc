/*
 * Follows a payment that an agent has asked for until its owner approves or rejects it. Approving
 * takes two steps, asking for a mailed code and then sending it, and the request can change,
 * expire or be closed between them. The tests therefore alter the request behind the open screen,
 * or lose an answer, and check that the app shows what the request says now. The helpers build on
 * each other: a request is opened first, then a code is asked for, then it is confirmed.
 */
import type { Page } from '@playwright/test';
import { expect, test, type Journey, type Person } from './support/journey';
import { answer, button, field, heading, mentioned, press, problem, typeMailedCode } from './support/page';

/**
 * Shown when the server may or may not have acted. It asks the person to look first, because a
 * blind second try could repeat something that was already done.
 */
const IN_DOUBT =
  "We can't tell yet whether this went through. Look at its status in a minute before you try again.";

/**
 * The given fields replace the default request, so a test with requests of its own must keep the
 * id, which the route opens. Waiting for the enabled button makes sure the request has loaded
 * before a test changes it.
 */
const openRequest = async (journey: Journey, fields: Record<string, unknown> = {}): Promise<Person> => {
  const person = await journey.person({ approvals: [{ id: 'lunch', amount: '12.5' }], ...fields });
  await journey.openSignedIn(person);
  await journey.openRoute('AgentApprovalDetail', { id: 'lunch' });
  await expect(button(journey.page, 'Approve')).toBeEnabled();
  return person;
};

const askForCode = async (page: Page) => {
  await press(page, 'Approve');
  await expect(heading(page, 'Check your email')).toBeVisible();
};

/**
 * Works only after a code was asked for, since it types the one that was mailed.
 */
const confirm = async (journey: Journey, person: Person) => {
  await typeMailedCode(journey, person);
  await press(journey.page, 'Approve payment');
};

test('an owner finds a request, approves it with a code, and the agent pays', async ({ page, journey }) => {
  // The recipient starts without movements, so the first one found at the end must be this
  // payment.
  const shop = await journey.person({ movements: 0 });
  const person = await journey.person({
    approvals: [
      { amount: '12.5', recipientEmail: shop.email, heldReason: 'not_trusted' },
      { amount: '7', status: 'rejected' },
    ],
  });
  await journey.openSignedIn(person);
  await press(page, 'Profile');
  await press(page, /Agent approvals.*1 waiting/);
  await expect(page.getByText('1 request is waiting for you.')).toBeVisible();
  await press(page, /12\.50 USDq.*Waiting for you/);
  await expect(page.getByText('Not on your trusted list')).toBeVisible();

  // A double click may send only one mail. The owner is named in the body of the request as a
  // string, and not in a header.
  await button(page, 'Approve').dblclick();
  await expect(page.getByText(`we sent to ${person.email} to send this payment.`)).toBeVisible();
  const asked = await journey.calls('/confirmation', 'POST');
  expect(asked).toHaveLength(1);
  expect(asked[0]!.body).toEqual({ ownerUserExtId: String(person.id) });
  expect(asked[0]!.headers['x-user-id']).toBeUndefined();

  const code = await journey.mailedCode(person.email);
  // Makes sure that the code is wrong: should the real one happen to be 111111, the other is used.
  await field(page, 'Verification code').fill(code === '111111' ? '222222' : '111111');
  await press(page, 'Approve payment');
  await expect(problem(page)).toHaveText('Invalid verification code');
  await expect(field(page, 'Verification code')).toHaveValue('');
  // Mails often show a code in two groups.
  await page.evaluate((text) => navigator.clipboard.writeText(text), `${code.slice(0, 3)} ${code.slice(3)}`);
  // Pasting a code such as 123 456 must give 123456, without the gap.
  await field(page, 'Verification code').press('Control+V');
  await expect(field(page, 'Verification code')).toHaveValue(code);
  await button(page, 'Approve payment').dblclick();
  await expect(page.getByRole('alertdialog', { name: 'Approved' })).toBeVisible();
  await press(page, 'OK');
  // One call carried the wrong code and one the right one, so the double click added none.
  expect(await journey.calls('/approve', 'POST')).toHaveLength(2);
  await expect(mentioned(page, 'This request is closed. Nothing more to do.')).toBeVisible();
  await expect(button(page, 'Approve')).toBeHidden();

  // Approving does not pay at once. The agent carries the payment out afterwards, so the status is
  // asked for until it changes.
  await expect.poll(async () => (await journey.approvals(person))[0]!.status).toBe('executed');
  expect((await journey.movements(shop))[0]).toMatchObject({ direction: 'incoming' });
  await press(page, 'Back');
  await expect(page.getByText('Nothing waiting for you.')).toBeVisible();
  await expect(button(page, /12\.50 USDq.*Paid/)).toBeVisible();
});

test('a request is rejected only after a second thought', async ({ page, journey }) => {
  const person = await openRequest(journey);
  await press(page, 'Reject');
  await press(page, 'Cancel');
  expect(await journey.calls('/reject')).toHaveLength(0);

  // A 500 with an unreadable body does not tell whether the rejection took effect, so the app may
  // claim neither.
  await journey.detour({ path: '/reject', status: 500, body: '<html>' });
  const reject = async () => {
    await press(page, 'Reject');
    await answer(page, 'Reject');
  };
  await reject();
  await expect(problem(page)).toHaveText(IN_DOUBT);
  // The answer is lost; the request itself tells what became of it.
  await journey.detour({ path: '/reject', drop: 'after' });
  await reject();
  await expect(mentioned(page, 'Rejected')).toBeVisible();
  await expect(problem(page)).toHaveCount(0);
  expect((await journey.approvals(person))[0]!.status).toBe('rejected');
});

test('a request that the agent changes is shown anew before it is approved', async ({ page, journey }) => {
  const person = await openRequest(journey, {
    approvals: [{ id: 'lunch', amount: '12.5', recipientEmail: 'a@b.co' }],
  });
  // The screen still shows 12.50 when the button is pressed. The app has to notice the new amount
  // before it asks for a code, which is why no mail may go out.
  await journey.changeApproval(person, 'lunch', { amount: '1250' });
  await press(page, 'Approve');
  await expect(problem(page)).toHaveText('This request has changed. Check it before you approve it.');
  await expect(page.getByText('1,250.00 USDq')).toBeVisible();
  expect(await journey.calls('/confirmation', 'POST')).toHaveLength(0);

  await askForCode(page);
  // The page with the code repeats amount and recipient, so the owner sees what the code is for.
  for (const fact of ['1,250.00 USDq', 'a@b.co']) await expect(mentioned(page, fact)).toBeVisible();
  // This time the change comes after the code was sent. A valid code must not approve a recipient
  // the owner has not seen, so the request stays pending.
  await journey.changeApproval(person, 'lunch', { recipientEmail: 'thief@b.co' });
  await confirm(journey, person);
  await expect(problem(page)).toHaveText(/^This request has changed/);
  await expect(mentioned(page, 'thief@b.co')).toBeVisible();
  expect((await journey.approvals(person))[0]!.status).toBe('pending');
});

test('a request that is closed meanwhile shows where it stands', async ({ page, journey }) => {
  const person = await openRequest(journey);
  await askForCode(page);
  // An expiry of this very moment has passed by the time the code is sent.
  await journey.changeApproval(person, 'lunch', { expiresAt: new Date().toISOString() });
  await confirm(journey, person);
  await expect(problem(page)).toHaveText('This request has expired');
  await expect(heading(page, 'Payment request')).toBeVisible();
  await expect(mentioned(page, 'This request is closed. Nothing more to do.')).toBeVisible();
});

test('an approval whose answer was lost reads as the request itself tells', async ({ page, journey }) => {
  const person = await openRequest(journey);
  await askForCode(page);
  // The app is told 504 although the approval is still to come. It is carried out only after the
  // message of doubt was seen, and the screen must then correct itself without a press.
  const carryOut = await journey.detour({
    path: '/approve',
    method: 'POST',
    status: 504,
    carriedOut: 'later',
  });
  await confirm(journey, person);
  await expect(problem(page)).toHaveText(IN_DOUBT);
  await expect(button(page, 'Approve')).toBeEnabled();
  await carryOut();
  // Both words are right, as the agent may already have paid when the screen is read.
  await expect(mentioned(page, /^(Approved|Paid)$/)).toBeVisible();
  await expect(problem(page)).toHaveCount(0);
});

test('a payment of an amount that cannot be read can only be rejected', async ({ page, journey }) => {
  // The comma makes the amount unreadable as a number. The screen shows a dash instead of
  // guessing, and rejecting stays possible because it needs no amount.
  const lunch = { id: 'lunch', status: 'pending', amount: '12,50', tokenSymbol: 'USDq' };
  await journey.openSignedIn(await journey.person());
  await journey.detour({ path: '/approvals/lunch', status: 200, body: lunch });
  await journey.openRoute('AgentApprovalDetail', { id: 'lunch' });
  await expect(mentioned(page, '—')).toBeVisible();
  await expect(problem(page)).toHaveText(/^We can't read the amount/);
  await expect(button(page, 'Approve')).toBeDisabled();
  await expect(button(page, 'Reject')).toBeEnabled();
});

test('a code that was not sent stays, and a refusal is told in its own words', async ({ page, journey }) => {
  const person = await openRequest(journey);
  await askForCode(page);
  // The app reads the request again before it sends the approval. When that read fails, nothing is
  // sent, so the code is unused and stays in the field for another try.
  await journey.detour({ path: '/approvals/lunch', method: 'GET', status: 403 });
  await confirm(journey, person);
  await expect(problem(page)).toHaveText("That didn't go through. Try again.");
  expect(await journey.calls('/approve', 'POST')).toHaveLength(0);
  await expect(field(page, 'Verification code')).toHaveValue(await journey.mailedCode(person.email));

  // A refusal can come with a success status, so the app has to look at the flag in the body and
  // pass on its message.
  const body = { success: false, message: 'Daily limit reached' };
  await journey.detour({ path: '/approve', method: 'POST', status: 200, body });
  await press(page, 'Approve payment');
  await expect(problem(page)).toHaveText('Daily limit reached');
});

test('a dead code cannot be sent, and a new one takes its place', async ({ page, journey }) => {
  // Codes of this person live for three seconds, so the test can wait for one to expire.
  await openRequest(journey, { otp_seconds: 3 });
  await askForCode(page);
  // Only digits are kept, and no more than six of them: 12a3 4567 becomes 123456.
  await field(page, 'Verification code').pressSequentially('12a3 4567');
  await expect(field(page, 'Verification code')).toHaveValue('123456');
  await expect(page.getByText('This code has expired.')).toBeVisible();
  await expect(button(page, 'Approve payment')).toBeDisabled();

  // The new code comes late, when the person has gone back: it must not lead to the code again.
  const letGo = await journey.hold('/confirmation');
  await press(page, 'Send a new code');
  await press(page, 'Back');
  await letGo();
  await expect(button(page, 'Approve')).toBeEnabled();
  await expect(heading(page, 'Payment request')).toBeVisible();
  // Asking again opens the page for the code once more, and this code too runs out after its three
  // seconds.
  await askForCode(page);
  await expect(page.getByText('This code has expired.')).toBeVisible();

  await journey.detour({ path: '/confirmation', status: 429, body: {} });
  await press(page, 'Send a new code');
  await expect(problem(page)).toHaveText(/^Too many code requests/);
  await journey.detour({
    path: '/confirmation',
    status: 200,
    body: { transactionRef: 'new', emailSentTo: '' },
  });
  await field(page, 'Verification code').fill('123456');
  await press(page, 'Send a new code');
  // The answer names no expiry, and the app then counts down from 20 minutes. The pattern also
  // accepts the first ten seconds after the start, as the clock is already running.
  await expect(page.getByText(/^Code expires in (20:00|19:5\d)$/)).toBeVisible();
  // What was typed belonged to the old code, so the field is emptied when the new one takes its
  // place.
  await expect(field(page, 'Verification code')).toHaveValue('');
  await expect(page.getByText('we sent to your email to send this payment.')).toBeVisible();
});

test('requests that cannot be read are no empty list', async ({ page, journey }) => {
  await page.clock.install();
  await journey.openSignedIn(await journey.person());
  await journey.passStart();
  // Covers the first read and the first retry. The second retry gets through and shows the list
  // that is really empty.
  await journey.detour({ path: '/api/mcp/approvals', status: 403, body: { message: 'No' }, times: 2 });
  await journey.openRoute('AgentApprovals');
  await expect(page.getByText("Couldn't load your approvals")).toBeVisible();
  await press(page, 'Retry');
  await press(page, 'Retry');
  await expect(page.getByText('No requests yet')).toBeVisible();
  await journey.openRoute('AgentApprovalDetail', { id: 'of-somebody-else' });
  await expect(heading(page, 'Request not found')).toBeVisible();
  // A 503 or a 429 says nothing about whether the request exists, so the app offers to try again.
  // Only when a read gets through may it say that there is no such request.
  await journey.detour({ path: '/one-more', status: 503 });
  await journey.openRoute('AgentApprovalDetail', { id: 'one-more' });
  await expect(page.getByText("Couldn't load this request")).toBeVisible();
  await journey.detour({ path: '/one-more', status: 429 });
  await press(page, 'Retry');
  await expect(page.getByText("Couldn't load this request")).toBeVisible();
  await press(page, 'Retry');
  await expect(heading(page, 'Request not found')).toBeVisible();
});
