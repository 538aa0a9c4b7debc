/*
 * Takes people through signing in, the second factor, starts with a stored session and the ways a
 * session ends. Most tests check three things together: what the screen says, which routes remain,
 * and which tokens or credentials are still stored. Races are staged by holding a request, moving
 * on, and then releasing it, so that a late answer meets a later state of the app. Holds and
 * detours are set before the reload or press whose request they are to catch.
 */
import type { Page } from '@playwright/test';
import { expect, test, type Journey } from './support/journey';
import { answer, button, press, signIn, tab } from './support/page';

/**
 * Presses the digit buttons on the screen, one after the other. Each press is awaited, so that the
 * digits arrive in order.
 */
const enterCode = async (page: Page, code: string) => {
  for (const digit of code) await press(page, digit);
};

test('a first start welcomes, a sign-in leads home, and a reload comes back there', async ({
  page,
  journey,
}) => {
  const person = await journey.person();
  await journey.open();
  await expect(page.getByText('Keep your funds in a secure USD Digital Account')).toBeVisible();
  await press(page, 'Login');
  // Ticked before signing in, since the stored address checked at the end depends on it.
  await page.getByRole('checkbox', { name: 'Remember My Email' }).click();
  await signIn(page, person);
  await journey.arriveAt('AgentTabs');
  // The screen stays beneath the home, without the password.
  await expect(page.getByLabel('Password', { exact: true })).toHaveValue('');

  // Going back from the home must only warn, and not uncover the sign-in that lies beneath it.
  await page.keyboard.press('Escape');
  await expect(page.getByText('Press back again to exit')).toBeVisible();
  await journey.arriveAt('AgentTabs');

  await page.reload();
  await journey.arriveAt('AgentTabs');
  expect(await journey.routes()).toEqual(['AgentTabs']);
  // The first start had no session to ask about, so the single call belongs to the reload.
  expect(await journey.calls('/auth/validate_token')).toHaveLength(1);
  // If nothing is stored, the empty text makes JSON.parse throw, and the test fails here.
  expect(JSON.parse((await journey.stored('core-store')) ?? '').state.rememberMe.lastUsedEmail).toBe(
    person.email,
  );
});

test.describe('a sign-in that is refused says why, and the person can go on', () => {
  const cases = [
    {
      name: 'a wrong password',
      fields: {},
      password: 'wrong',
      told: 'Invalid login credentials. Please try again.',
    },
    { name: 'a locked account', fields: { locked: true }, told: 'Account Locked' },
    { name: 'no connection', fields: {}, detour: { drop: 'before' as const }, told: 'Connection Problem' },
    {
      name: 'a server in trouble',
      fields: {},
      detour: { status: 500 },
      told: 'Please check your credentials and try again.',
    },
  ];
  for (const { name, fields, password, detour, told } of cases) {
    test(name, async ({ page, journey }) => {
      const person = await journey.person(fields);
      await journey.open();
      await press(page, 'Login');
      // Set only after the app has opened, just ahead of the sign-in it is meant for.
      if (detour) await journey.detour({ path: '/auth/sign_in', ...detour });
      // Uses the wrong password where a case names one, and the person's own otherwise, so the
      // other cases fail for their own reason alone.
      await signIn(page, { ...person, password: password ?? person.password });
      await expect(page.getByText(told, { exact: true })).toBeVisible();
      await press(page, /^(OK|Close)$/);
      await expect(page.getByText(told, { exact: true })).toBeHidden();
      await expect(page.getByLabel('Email', { exact: true })).toHaveValue(person.email);
      // When the trouble was on the way or at the server, a second press with the same input has
      // to succeed, so the password must still be in its field. The other two cases would be
      // refused again.
      if (detour) {
        await press(page, 'Sign In');
        await journey.arriveAt('AgentTabs');
      }
    });
  }
});

test.describe('a start with a stored session asks the server, and only a clear no ends it', () => {
  // A 403 is a clear no and ends the session. A 500 says nothing about the session, so the person
  // stays signed in.
  for (const [status, home] of [
    [403, 'Login'],
    [500, 'AgentTabs'],
  ] as const) {
    test(`${status} leads to ${home}`, async ({ page, journey }) => {
      await journey.openSignedIn(await journey.person());
      await journey.detour({ path: '/auth/validate_token', status });
      await page.reload();
      await expect.poll(() => journey.routes()).toEqual([home]);
      // Holds in both directions: with 403 the tokens must be gone, and with 500 they must still
      // be there.
      expect((await journey.stored('secure:auth_tokens')) === null).toBe(home === 'Login');
    });
  }

  test('an expired one is not even asked for: it is signed out, and nothing of it is left', async ({
    page,
    journey,
  }) => {
    await journey.openSignedIn(await journey.person());
    // Opening the app signed in may have asked already, so the later count is compared with this
    // one and not with zero.
    const asked = (await journey.calls('/auth/validate_token')).length;
    await page.evaluate(() => {
      const tokens = JSON.parse(localStorage.getItem('secure:auth_tokens')!);
      // Changes nothing but the expiry, which now lies far in the past; the tokens themselves are
      // still good on the server.
      localStorage.setItem('secure:auth_tokens', JSON.stringify({ ...tokens, expiry: 1 }));
    });
    await page.reload();
    await expect.poll(() => journey.routes()).toEqual(['Login']);
    // The phone's clock may be wrong, and the session still stand.
    await expect.poll(() => journey.calls('/auth/sign_out', 'DELETE')).toHaveLength(1);
    expect(await journey.calls('/auth/validate_token')).toHaveLength(asked);
    expect([await journey.stored('secure:auth_tokens'), await journey.stored('user_data')]).toEqual([
      null,
      null,
    ]);
  });
});

test('a sign-out without a connection holds, also when the app is closed at once', async ({
  page,
  journey,
}) => {
  await journey.openSignedIn(await journey.person());
  // The hold is never released, so the sign-out gets no answer. The phone has to forget the
  // session without waiting for one.
  await journey.hold('/auth/sign_out', 'DELETE');
  await tab(page, /Profile$/).click();
  await press(page, 'Logout');
  await answer(page, 'Logout');
  await journey.arriveAt('Splash');
  // Starts the app afresh while the sign-out is still unanswered. Tokens left in storage would
  // bring the person back in.
  await page.reload();
  await expect(page.getByText('Keep your funds in a secure USD Digital Account')).toBeVisible();
  expect(await journey.routes()).toEqual(['Splash']);
  expect(await journey.stored('secure:auth_tokens')).toBeNull();
});

for (const typed of ['', 'zoe@']) {
  test(`the sign-in that was opened too early ${typed ? 'stays with what was typed' : 'gives way to the home'}`, async ({
    page,
    journey,
  }) => {
    await journey.openSignedIn(await journey.person());
    // Held before the reload, so that the start is still waiting for its answer when the person
    // opens the sign-in.
    const letGo = await journey.hold('/auth/validate_token', 'GET');
    await page.reload();
    await press(page, 'Login');
    const email = page.getByLabel('Email', { exact: true });
    await email.fill(typed);
    // The session turns out to be good. With zoe@ in the field the form stays, as leaving it would
    // throw away what was typed; an untouched form makes room for the home.
    await letGo();
    if (typed) await expect(email).toHaveValue(typed);
    await journey.arriveAt(typed ? 'Login' : 'AgentTabs');
  });
}

test('a sign-in is not undone by the late refusal of the session before it', async ({ page, journey }) => {
  const person = await journey.person();
  await journey.openSignedIn(person);
  // Works together with the hold below: the check of the old session will be refused, but not
  // before the person has signed in again.
  await journey.detour({ path: '/auth/validate_token', status: 401 });
  const letGo = await journey.hold('/auth/validate_token', 'GET');
  await page.reload();
  await press(page, 'Login');
  await signIn(page, person);
  await journey.arriveAt('AgentTabs');
  // The refusal concerns the old tokens. If it were taken for the new ones, it would sign the
  // person out again.
  await letGo();
  await journey.arriveAt('AgentTabs');
  expect(await journey.stored('secure:auth_tokens')).not.toBeNull();
});

test('a sign-in that the person has left signs nobody in', async ({ page, journey }) => {
  const [ada, bob] = [await journey.person(), await journey.person()];
  await journey.open();
  await press(page, 'Login');
  // The count of 1 limits the hold to Ada's sign-in. Bob's goes to the same path and has to pass
  // while hers still waits.
  const letGoFirst = await journey.hold('/auth/sign_in', 'POST', 1);
  await signIn(page, ada);
  await page.keyboard.press('Escape');
  await journey.arriveAt('Splash');
  await press(page, 'Login');
  await signIn(page, bob);
  await journey.arriveAt('AgentTabs');
  // Ada's sign-in now succeeds, although she has left the form and Bob is in. Nothing of her
  // answer may be stored.
  await letGoFirst();
  const stored = await Promise.all(
    ['secure:auth_tokens', 'secure:userCredentials', 'user_data'].map((name) => journey.stored(name)),
  );
  // Every one of the three entries must be Bob's. A mixture would pair the tokens of one person
  // with the data of another.
  for (const text of stored) expect(text).toContain(bob.email);
  // A new start reads those entries back, which shows that they still make a working session.
  await page.reload();
  await journey.arriveAt('AgentTabs');
});

test('a back end that never answers ends in a connection problem', async ({ page, journey }) => {
  const person = await journey.person();
  await page.clock.install();
  await journey.open();
  await press(page, 'Login');
  // Never released: the app has to give up by a time limit of its own.
  await journey.hold('/auth/sign_in');
  await signIn(page, person);
  await expect(button(page, 'Sign In')).toBeDisabled();
  // An installed clock keeps running at normal speed, so the limit passes in real time and needs a
  // longer wait than usual.
  await expect(page.getByText('Connection Problem')).toBeVisible({ timeout: 15_000 });
});

test('a blocked account is signed out and ends at the welcome', async ({ page, journey }) => {
  const person = await journey.person({ blocked: true });
  await journey.open();
  await press(page, 'Login');
  await signIn(page, person);
  await expect(page.getByText('Account Blocked')).toBeVisible();
  const alert = page.getByRole('alertdialog', { name: 'Login Failed' });
  // Pressed within the alert of this name, because the message about the block has an OK button
  // too.
  await press(alert, 'OK');
  // Waits until the first alert has gone, so that the next OK cannot land on it while it closes.
  await expect(alert).toBeHidden();
  await press(page, 'OK');
  await expect(page.getByText('Keep your funds in a secure USD Digital Account')).toBeVisible();
  await expect(page.getByText('Account Blocked')).toBeHidden();
  expect(await journey.routes()).toEqual(['Splash']);
  expect(await journey.stored('secure:auth_tokens')).toBeNull();
});

test('the second factor is asked for, and a reload does not skip it', async ({ page, journey }) => {
  const person = await journey.person({ otp_required_for_login: true });
  await journey.open();
  await press(page, 'Login');
  await signIn(page, person);
  await expect(page.getByText('Enter the 6-digit code from your authenticator app')).toBeVisible();

  // The password was right but the code is still due. A new start must give up this half-finished
  // session and sign it out.
  await page.reload();
  await expect(page.getByText('Welcome back')).toBeVisible();
  await expect.poll(() => journey.calls('/auth/sign_out', 'DELETE')).toHaveLength(1);
  // Not even asked about: a yes from the server here would let the person in without the code.
  expect(await journey.calls('/auth/validate_token')).toHaveLength(0);

  await signIn(page, person);
  await enterCode(page, '000000');
  await expect(page.getByText('The code you entered is incorrect. Please try again.')).toBeVisible();
  // After the refusal a full new code is entered with no clearing in between, so the wrong digits
  // must be gone by then.
  await press(page, 'OK');
  await enterCode(page, await journey.authenticatorCode(person));
  await journey.arriveAt('AgentTabs');
  // Going back must warn as on any home, and not return to the code step.
  await page.keyboard.press('Escape');
  await expect(page.getByText('Press back again to exit')).toBeVisible();

  // With the second step done the session is complete, so this reload keeps it, unlike the one
  // before.
  await page.reload();
  await journey.arriveAt('AgentTabs');
});

test.describe('leaving the second step ends the session, whether or not the server answers', () => {
  const open = async (page: Page, journey: Journey) => {
    await journey.open();
    await press(page, 'Login');
    await signIn(page, await journey.person({ otp_required_for_login: true }));
    await expect(page.getByText('Enter the 6-digit code from your authenticator app')).toBeVisible();
    // Placed after the sign-in, so that only the sign-out to come is held. It is never released,
    // so both tests must end without an answer to it.
    await journey.hold('/auth/sign_out', 'DELETE');
  };
  const expectEnd = async (journey: Journey, route: string) => {
    await journey.arriveAt(route);
    expect(await journey.routes()).toEqual([route]);
    // A check of the token would mean that the half-finished session was treated as a stored one.
    expect(await journey.calls('/auth/validate_token')).toHaveLength(0);
    expect(await journey.stored('secure:auth_tokens')).toBeNull();
  };

  test('with a locked account', async ({ page, journey }) => {
    await open(page, journey);
    // The server's answer is replaced, so the code entered next does not matter; the account
    // counts as locked whatever is typed.
    await journey.detour({ path: '/two_factor/verify', status: 423, body: { type: 'account_locked' } });
    await enterCode(page, '123456');
    await expect(page.getByText('Account Locked')).toBeVisible();
    await press(page, 'OK');
    await expectEnd(journey, 'Splash');
  });

  test('of one’s own accord', async ({ page, journey }) => {
    await open(page, journey);
    await page.keyboard.press('Escape');
    // Escape does not leave at once but asks first, and this confirms it. The way out ends at the
    // sign-in, while a locked account ends at the welcome.
    await press(page, 'Go Back');
    await expectEnd(journey, 'Login');
  });
});

test('a session that died during the second step is told as that', async ({ page, journey }) => {
  const person = await journey.person({ otp_required_for_login: true });
  await journey.open();
  await press(page, 'Login');
  await signIn(page, person);
  await expect(page.getByText('Enter the 6-digit code from your authenticator app')).toBeVisible();
  // The session ends while the code is being asked for, so the answer to the code is about the
  // session and must not be told as a wrong code.
  await journey.endSessions(person);
  await enterCode(page, '123456');
  await expect(page.getByText('Session expired')).toBeVisible();
  await press(page, 'OK');
  await journey.arriveAt('Login');
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  // The code step must not remain beneath, as it could do nothing without a session.
  expect(await journey.routes()).toEqual(['Login']);
});

test('half an hour without a touch signs out, says so in place of any alert, and leaves nothing to go back to', async ({
  page,
  journey,
}) => {
  const person = await journey.person();
  // Installed before the app opens, so that the time of inactivity is measured on the clock that
  // is moved later.
  await page.clock.install();
  await journey.open();
  await press(page, 'Login');
  await signIn(page, person);
  await journey.arriveAt('AgentTabs');
  await tab(page, 'Profile').click();
  // Leaves the question about logging out open on purpose, so that there is an alert for the
  // message about inactivity to replace.
  await press(page, 'Logout');
  await expect(page.getByRole('alertdialog', { name: 'Logout' })).toBeVisible();
  // 31 times 60,000 milliseconds is one minute more than the half hour allowed.
  await journey.leaveAppFor(31 * 60_000);
  await expect(page.getByText('You were logged out due to inactivity.')).toBeVisible();
  await press(page, 'OK');
  // A single OK has to clear everything. The question about logging out must not come back from
  // behind, as there is no session left to end.
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  expect(await journey.routes()).toEqual(['Login']);
});
