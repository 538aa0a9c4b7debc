/*
 * Drives the account page and the ways a session can end: logging out, being refused, and expiring
 * elsewhere. A test signs a new person in, bends the server's answers with detour, hold or
 * endSessions, and then looks at three things: the screen, the stack of routes, and what was
 * stored or called. A fault has to be in place before the step that runs into it. Checks that
 * nothing appears come after a wait or a released answer, since they would pass at once otherwise.
 */
import type { Page } from '@playwright/test';
import { expect, test, type Journey, type Person } from './support/journey';
import { answer, button, field, press, tab } from './support/page';

/**
 * Fixes the legacy mode, where the account is reached by a button. The account page starts to load
 * in here, so detours for its reads have to be set before this is called.
 */
const openAccount = async (page: Page, journey: Journey, person: Person) => {
  await journey.openSignedIn(person, { mode: 'legacy' });
  await press(page, 'Account');
};

test('the account page leads on, and logging out asks first', async ({ page, journey }) => {
  // Only the first name is overridden. The surname Moreno comes with the default person, who is
  // Ada Moreno in the tests below.
  const person = await journey.person({ first_name: 'Kofi', verification_status: 'accepted' });
  await openAccount(page, journey, person);
  await expect(page.getByText('Kofi Moreno')).toBeVisible();
  await expect(page.getByRole('img', { name: 'Verified' })).toBeVisible();
  await expect(button(page, 'Verify Account')).toBeHidden();

  await press(page, 'Refer & Earn');
  // A tap on the dialog's own hint closes it without a choice, so it has to be opened again for
  // Business Referral.
  await page.getByText('Select an option below').click();
  await expect(page.getByRole('dialog', { name: 'Refer & Earn' })).toBeHidden();
  await press(page, 'Refer & Earn');
  await press(page, 'Business Referral');
  await journey.arriveAt('BusinessRef');
  // In a browser the dialog takes the Escape key until it has faded out.
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // Escape now belongs to the screen and leads back from BusinessRef. The count after it shows
  // that the dialog has not come back with the page below.
  await page.keyboard.press('Escape');
  await journey.arriveAt('BottomNavigator');
  await expect(page.getByRole('dialog')).toHaveCount(0);

  await press(page, 'Logout');
  // Logout alone only opens the question. No call to sign out after Cancel proves that nothing was
  // sent ahead of the answer.
  await press(page, 'Cancel');
  expect(await journey.calls('/auth/sign_out')).toHaveLength(0);
  await press(page, 'Logout');
  await answer(page, 'Logout');
  await expect(page.getByText('Keep your funds in a secure USD Digital Account')).toBeVisible();
  // A single route means that no signed-in screen is left beneath Splash to go back to.
  expect(await journey.routes()).toEqual(['Splash']);
  expect(await journey.stored('secure:auth_tokens')).toBeNull();
  // Logging out removes the tokens but not the whole store: the chosen app is still there for the
  // next sign-in.
  expect(JSON.parse((await journey.stored('core-store')) ?? '').state.currentApp).toBe('dashboard');
});

test('while the verification cannot be read, nobody is asked to verify, and logging out works', async ({
  page,
  journey,
}) => {
  // Accepted on the server, so a read that fails must not be shown as a missing verification.
  const person = await journey.person({ verification_status: 'accepted' });
  // The first read, and its three repetitions.
  await journey.detour({ path: '/v1/verifications', status: 500, times: 4 });
  await openAccount(page, journey, person);
  await expect(page.getByText('Ada Moreno')).toBeVisible();
  await expect(page.getByText("We couldn't check whether your account is verified.")).toBeVisible();
  await expect(button(page, 'Verify Account')).toBeHidden();
  // The four faults are used up by now, so this read gets the real answer and the badge appears.
  await press(page, 'Retry');
  await expect(page.getByRole('img', { name: 'Verified' })).toBeVisible();
  await press(page, 'Logout');
  await answer(page, 'Logout');
  await expect(page.getByText('Keep your funds in a secure USD Digital Account')).toBeVisible();
});

test('a profile that does not come can be asked for again', async ({ page, journey }) => {
  // Four failures again, so that the automatic repetitions cannot hide the fault before the
  // message shows.
  await journey.detour({ path: '/v1/users/settings', status: 500, times: 4 });
  await openAccount(page, journey, await journey.person());
  // The message comes only after the repetitions have failed too, hence the longer timeout.
  await expect(page.getByText('Unable to load profile')).toBeVisible({ timeout: 15_000 });
  await press(page, 'Retry');
  await expect(page.getByText('Ada Moreno')).toBeVisible();
});

test('a refused profile ends the session', async ({ page, journey }) => {
  const person = await journey.person();
  // A 403 is treated differently from the 500 above: it offers no Retry, but ends the session and
  // leads to Splash.
  await journey.detour({ path: '/v1/users/settings', status: 403, times: 4 });
  await openAccount(page, journey, person);
  await expect(page.getByText('Session Timed Out')).toBeVisible({ timeout: 15_000 });
  await press(page, 'OK');
  await expect(page.getByText('Keep your funds in a secure USD Digital Account')).toBeVisible();
  expect(await journey.routes()).toEqual(['Splash']);
});

test.describe('logging out waits for no server, and no late refusal of the old session is told', () => {
  // The const assertion keeps the literal types, so that mode and role are accepted as such and
  // not widened to plain strings.
  for (const [mode, role, name] of [
    ['agent', 'tab', /Profile$/],
    ['legacy', 'button', 'Account'],
  ] as const) {
    test(`in ${mode} mode`, async ({ page, journey }) => {
      const person = await journey.person();
      await journey.openSignedIn(person, { mode });
      await page.getByRole(role, { name }).click();
      // This hold is never let go. Logging out has to reach Splash although the server does not
      // answer the call.
      await journey.hold('/auth/sign_out', 'DELETE');
      const answerRead = await journey.hold('/api/v1/configurations/notifications', 'GET');
      // Opening this screen starts the read that is held, and going back leaves it unanswered
      // while the person logs out.
      await journey.openRoute('NotificationSettings');
      await press(page, 'Go back');
      await press(page, 'Logout');
      await answer(page, 'Logout');
      await expect(page.getByText('Keep your funds in a secure USD Digital Account')).toBeVisible();
      // The order matters: the session ends first, and then the held read is let go, so its
      // refusal arrives when Splash is already showing. It must bring up no alert.
      await journey.endSessions(person);
      await answerRead();
      await expect(page.getByRole('alertdialog')).toHaveCount(0);
      expect(await journey.routes()).toEqual(['Splash']);
      expect(await journey.stored('secure:auth_tokens')).toBeNull();
    });
  }
});

test('in agent mode a dead session is told once, and leads to the sign-in', async ({ page, journey }) => {
  const [person, receiver] = [await journey.person(), await journey.person()];
  await journey.openSignedIn(person);
  await journey.openRoute('AgentSend');
  await field(page, 'Email or username').fill(receiver.email);
  // The session ends while the form is half filled, so the refusal comes in the middle of a task
  // and not when a screen opens.
  await journey.endSessions(person);
  await field(page, 'Amount').fill('10');
  await press(page, 'Continue');
  await expect(page.getByText('Session expired')).toBeVisible();
  await press(page, 'OK');
  await journey.arriveAt('Login');
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  expect(await journey.routes()).toEqual(['Login']);
  // Counted over the whole journey. More than two would mean that the dead session is checked
  // again and again.
  expect(await journey.calls('/auth/validate_token')).toHaveLength(2);
});

test('a session that ended elsewhere is told once', async ({ page, journey }) => {
  const person = await journey.person();
  await journey.openSignedIn(person, { mode: 'legacy' });
  await journey.endSessions(person);
  const expired = page.getByText('Session expired');
  const account = button(page, 'Account');
  // A read of the home may find out that the session has ended before this tap.
  await account.click({ timeout: 3000 }).catch(() => expect(expired).toBeVisible());
  // Both outcomes of the tap lead here. If the alert covered the button, the failed tap has
  // already seen it; if the tap went through, the alert may still be on its way.
  await expect(expired).toBeVisible();
  await press(page, 'OK');
  await journey.arriveAt('Login');
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
});

test('a dead session takes nothing from the screen until it is told', async ({ page, journey }) => {
  const person = await journey.person();
  await journey.openSignedIn(person);
  await journey.openRoute('Settings');
  await expect(page.getByText(person.email)).toBeVisible();
  // Privacy lies above Settings, so the Escape below returns to a screen that already shows
  // personal data while the session is dead.
  await journey.openRoute('Privacy');
  await journey.endSessions(person);
  await page.keyboard.press('Escape');
  await expect(page.getByText('Session expired')).toBeVisible();
  // Gives a premature clearing of the screen time to happen. Without the wait the next check could
  // pass just before the address vanished.
  await page.waitForTimeout(500);
  await expect(page.getByText(person.email)).toBeVisible();
  await press(page, 'OK');
  await journey.arriveAt('Login');
  await expect(page.getByText(person.email)).toBeHidden();
});

test('who is logging out does not hear that the session expired', async ({ page, journey }) => {
  const person = await journey.person();
  await journey.openSignedIn(person);
  await tab(page, /Profile$/).click();
  // The question stays open and unanswered while the session ends behind it.
  await press(page, 'Logout');
  await journey.endSessions(person);
  // Waiting begins before Settings is opened, or a quick 401 could pass unnoticed and the test
  // would hang.
  const refusal = page.waitForResponse((response) => response.status() === 401);
  await journey.openRoute('Settings');
  await refusal;
  await answer(page, 'Logout');
  await journey.arriveAt('Splash');
  // An alert that comes late would show within this time. A count of zero holds immediately, so it
  // proves nothing without the wait.
  await page.waitForTimeout(500);
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  expect(await journey.routes()).toEqual(['Splash']);
});

test('the mode is switched, kept over a restart, and switched back', async ({ page, journey }) => {
  await openAccount(page, journey, await journey.person());
  await press(page, 'Switch to QuimbelSarnix Agent');
  await journey.arriveAt('AgentTabs');
  // A reload drops everything held in memory, so the agent mode can only come back from what was
  // stored.
  await page.reload();
  await journey.arriveAt('AgentTabs');
  await tab(page, /Profile$/).click();
  await press(page, 'Switch to QuimbelSarnix Legacy');
  await journey.arriveAt('BottomNavigator');
  expect(await journey.routes()).toEqual(['BottomNavigator']);
  // Switching in either direction keeps the session and sends no sign-out.
  expect(await journey.calls('/auth/sign_out')).toHaveLength(0);
});
