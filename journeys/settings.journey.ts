/*
 * Drives the settings through a browser: two-factor sign-in, e-mail opt-in, currency, password,
 * the end of an account and the biometric switch. A test makes a person, opens the app signed in
 * and works through dialogs, checking what is said and often which requests went out or which
 * routes remain. Failures are staged with detours, which replace or drop an answer, and with
 * holds, which keep a request waiting until the returned function is called. Both must be in place
 * before the step that sends the request.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './support/journey';
import {
  answer,
  answerAlert,
  button,
  copied,
  field,
  heading,
  press,
  signIn,
  tab,
  told,
} from './support/page';

/**
 * Clicks the first box before typing, so that a code goes in from its first digit even when an
 * earlier attempt has left the focus elsewhere.
 */
const enterDigits = async (page: Page, code: string) => {
  await page.getByLabel('Digit 1 of 6').click();
  await page.keyboard.type(code);
};

test('two-factor sign-in is set up, asked for at the next sign-in, and switched off', async ({
  page,
  journey,
}) => {
  const person = await journey.person();
  await journey.openSignedIn(person);
  await journey.openRoute('Settings');
  await press(page, 'Enable Two Factor Authentication');
  await press(page, 'I have it installed');
  await press(page, /^Copy setup key/);
  await expect(button(page, /^Copied setup key/)).toBeVisible();
  // The setup key is 32 characters of the Base32 alphabet, which has the letters A to Z and the
  // digits 2 to 7.
  expect(await copied(page)).toMatch(/^[A-Z2-7]{32}$/);
  // Copying must not fetch another key: a second POST could leave the person with a key that
  // differs from the one shown.
  expect(await journey.calls('/v1/two_factor', 'POST')).toHaveLength(1);

  await press(page, 'Continue');
  await expect(page.getByLabel('Digit 1 of 6')).toBeFocused();
  // Five digits are one too few, so Verify has to stay disabled. Typing without a click also
  // relies on the focus checked above.
  await page.keyboard.type('12345');
  await expect(button(page, 'Verify')).toBeDisabled();
  await enterDigits(page, '000000');
  await press(page, 'Verify');
  await expect(page.getByText('Invalid verification code. Please try again.')).toBeVisible();
  await press(page, 'OK');
  await enterDigits(page, await journey.authenticatorCode(person));
  await page.keyboard.press('Enter');
  await expect(page.getByText('Two-factor authentication has been successfully verified.')).toBeVisible();
  // The setup key must not stay on the clipboard once it has served. The poll allows for the
  // clearing to come a little after the message.
  await expect.poll(() => copied(page)).toBe('');
  await press(page, 'OK');
  await expect(button(page, 'Disable Two Factor Authentication')).toBeVisible();
  // The setup has to be gone from the stack, so that going back from the settings leads home and
  // not into it again.
  expect(await journey.routes()).toEqual(['AgentTabs', 'Settings']);

  // Without a session on the server the reload ends at the sign-in, which now has to ask for the
  // second factor.
  await journey.endSessions(person);
  await page.reload();
  await signIn(page, person);
  const code = await journey.authenticatorCode(person);
  await expect(heading(page, 'Two-Factor Authentication')).toBeVisible();
  // Typed with no field clicked first, so the code step must take key presses as soon as it is
  // shown.
  await page.keyboard.type(code);
  await journey.arriveAt('AgentTabs');

  await journey.openRoute('Settings');
  await press(page, 'Disable Two Factor Authentication');
  // Pressed with no password entered yet: the person is asked for it, and the dialog stays for
  // another try.
  await press(page, 'Disable Two Factor');
  await expect(page.getByText('Please enter your current password', { exact: true })).toBeVisible();
  await press(page, 'OK');
  await field(page, 'Current Password').fill('wrong');
  await press(page, 'Disable Two Factor');
  await expect(
    page.getByText('Incorrect password. Unable to disable two-factor authentication.'),
  ).toBeVisible();
  await press(page, 'OK');
  // A refused password stays in the field, so that a slip can be corrected. The fill that follows
  // replaces it.
  await expect(field(page, 'Current Password')).toHaveValue('wrong');
  await field(page, 'Current Password').fill(person.password);
  await press(page, 'Disable Two Factor');
  await expect(page.getByText('Two-Factor disabled')).toBeVisible();
  await press(page, 'OK');
  await expect(button(page, 'Enable Two Factor Authentication')).toBeVisible();
});

test('without a setup key the person is told, and can go on', async ({ page, journey }) => {
  await journey.openSignedIn(await journey.person());
  // Set before the route opens, because the screen asks for the key by itself, without a press.
  await journey.detour({ path: '/v1/two_factor', status: 500 });
  await journey.openRoute('SetupOTP');
  await expect(page.getByText('Failed to enable two-factor authentication. Please try again.')).toBeVisible();
  // The alert has to take the focus, so that a keyboard or a screen reader lands on it and not on
  // the screen beneath.
  await expect(page.getByRole('alertdialog')).toBeFocused();
  await press(page, 'OK');
  await press(page, 'Continue');
  await expect(page.getByText('Provide Authenticator Token')).toBeVisible();
});

test('the e-mail opt-in and the currency are changed, and a failure leaves the choice', async ({
  page,
  journey,
}) => {
  const person = await journey.person({ alternate_currency: 'KES' });
  await journey.openSignedIn(person);
  await journey.openRoute('Settings');
  await press(page, 'Email Notifications');
  await page.getByRole('checkbox').click();
  await expect(page.getByText('Uncheck the box to unsubscribe.')).toBeVisible();
  // Drops the request, so the first Update fails. The next one meets no detour and goes through.
  await journey.detour({ path: '/v1/users/settings', method: 'PUT', drop: 'before' });
  await press(page, 'Update');
  await expect(page.getByText('An error occurred')).toBeVisible();
  await press(page, 'OK');
  // The failure must not reset the box to the stored setting, or the second Update would send the
  // opposite of what was chosen.
  await expect(page.getByRole('checkbox')).toBeChecked();
  // A double click must count as one. The list below has two entries, one for the dropped attempt
  // and one for this; a third would mean that both clicks were sent.
  await button(page, 'Update').dblclick();
  await expect(page.getByText('Updated Successfully')).toBeVisible();
  await press(page, 'OK');
  const changes = await journey.calls('/v1/users/settings', 'PUT');
  expect(changes.map(({ body }) => body.settings)).toEqual([
    { receive_customer_emails: true },
    { receive_customer_emails: true },
  ]);

  // The name of the button carries the current currency, so finding it also checks the value: KES
  // here, and USD after the change further down.
  await press(page, 'Preferred Alternate Currency, KES');
  // The list has to open with the chosen currency scrolled fully into view, even if it stands far
  // down.
  await expect(page.getByRole('option', { selected: true })).toBeInViewport({ ratio: 1 });
  await page.keyboard.press('Tab');
  // Tab must keep the focus inside the open dialog and not let it slip to the settings behind.
  await expect(page.getByRole('dialog').locator(':focus')).toBeVisible();
  // A 400 is a clear refusal and is told as a failure. The dropped request after it leaves the
  // outcome open, so its message says that the currency may have been updated.
  await journey.detour({ path: '/v1/users/settings', method: 'PUT', status: 400 });
  await page.getByRole('option', { name: 'USD - US Dollar' }).click();
  await expect(page.getByText('Failed to update currency. Please try again.')).toBeVisible();
  await press(page, 'OK');
  await journey.detour({ path: '/v1/users/settings', method: 'PUT', drop: 'before' });
  await page.getByRole('option', { name: 'USD - US Dollar' }).click();
  await expect(page.getByText(/the currency may have been updated/)).toBeVisible();
  await press(page, 'OK');
  await page.getByRole('option', { name: 'USD - US Dollar' }).click();
  await expect(page.getByText('Currency updated successfully')).toBeVisible();
  await press(page, 'OK');
  await press(page, 'Preferred Alternate Currency, USD');
  const letGo = await journey.hold('/v1/users/settings', 'PUT');
  // The wait starts before the click, since a request sent earlier than the wait would be missed.
  const sent = page.waitForRequest((request) => request.method() === 'PUT');
  await page.getByRole('option', { name: 'KES - Kenyan Shilling' }).click();
  await sent;
  // The sessions end while the change is under way, so its answer comes back to a person who is no
  // longer signed in.
  await journey.endSessions(person);
  await letGo();
  await expect(page.getByText('Session expired')).toBeVisible();
  await press(page, 'OK');
  await journey.arriveAt('Login');
  // One OK has to be enough: the failed change must not add an alert of its own to the one about
  // the session.
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
});

test('a new password ends the session, and the next sign-in needs it', async ({ page, journey }) => {
  const person = await journey.person();
  await journey.openSignedIn(person);
  await journey.openRoute('Settings');
  await press(page, 'Update Password');
  const change = async (current: string, next: string) => {
    await field(page, 'Current Password').fill(current);
    await field(page, 'New Password').fill(next);
    await field(page, 'Confirm New Password').fill(next);
    // Pressed within the dialog, because the settings behind it have a button of the same name.
    await press(page.getByRole('dialog'), 'Update Password');
  };
  // short-1 has seven characters, one below the limit. Longer-1 has exactly eight and is accepted
  // further down.
  await change(person.password, 'short-1');
  await expect(page.getByText('New password must be at least 8 characters long.')).toBeVisible();
  await press(page, 'OK');
  await change('wrong', 'Longer-1');
  await expect(page.getByText('Current password is invalid')).toBeVisible();
  await press(page, 'OK');
  await change(person.password, 'Longer-1');
  await expect(page.getByText('Password updated successfully!')).toBeVisible();
  await expect(page.getByRole('dialog', { name: 'Update Password' })).toBeHidden();
  // Escape must not get rid of the success message: its Okay button still has to be there for the
  // next step.
  await page.keyboard.press('Escape');
  await press(page, 'Okay');
  await expect(page.getByText('Keep your funds in a secure USD Digital Account')).toBeVisible();
  // Nothing but the welcome may remain, or going back would lead into screens of the ended
  // session.
  expect(await journey.routes()).toEqual(['Splash']);

  await press(page, 'Login');
  // The person object still holds the old password, which must now be refused. The sign-in after
  // it uses the new one.
  await signIn(page, person);
  await expect(page.getByText('Invalid login credentials. Please try again.')).toBeVisible();
  await press(page, 'OK');
  await signIn(page, { email: person.email, password: 'Longer-1' });
  await journey.arriveAt('AgentTabs');
});

test('an answer waits until the person is back on its screen, and is dropped when that has closed', async ({
  page,
  journey,
}) => {
  await journey.openSignedIn(await journey.person());
  await journey.openRoute('Settings');
  const alert = page.getByRole('alertdialog');
  // Sends the opt-in and hands back the function that lets its answer through, so that each half
  // of the test can choose where the person is by then.
  const updateSlowly = async () => {
    const letGo = await journey.hold('/v1/users/settings', 'PUT');
    await press(page, 'Email Notifications');
    await press(page, 'Update');
    return letGo;
  };
  const answerFirst = await updateSlowly();
  // This link opens another screen on top of the settings, which stay open beneath it.
  await page.getByText('Receive Important Product Updates from QuimbelSarnix.').click();
  await journey.arriveAt('Privacy');
  await answerFirst();
  // The answer has arrived but belongs to the covered screen, so nothing may be shown over this
  // one. It appears after Escape leads back.
  await expect(alert).toBeHidden();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await page.keyboard.press('Escape');
  await expect(alert).toContainText('Updated Successfully');
  await press(page, 'OK');

  const answerSecond = await updateSlowly();
  // This time the settings themselves are closed, not just covered, so the answer has no screen
  // left to return to.
  await press(page, 'Close');
  await press(page, 'Go back');
  await journey.arriveAt('AgentTabs');
  await answerSecond();
  await expect(alert).toBeHidden();
});

test('a new password is told wherever the person is', async ({ page, journey }) => {
  const person = await journey.person();
  await journey.openSignedIn(person);
  await journey.openRoute('Settings');
  await press(page, 'Update Password');
  const letGo = await journey.hold('/update_password', 'PATCH');
  await field(page, 'Current Password').click();
  // Works by keyboard alone after one click: Enter moves from field to field, and after the third
  // text it sends the form.
  for (const text of [person.password, 'Longer-1', 'Longer-1']) {
    await page.keyboard.type(text);
    await page.keyboard.press('Enter');
  }
  await press(page, 'Close');
  await press(page, 'Go back');
  await journey.arriveAt('AgentTabs');
  // Unlike the answer about the opt-in, this one must be told although the settings have closed,
  // because the password change has ended the session.
  await letGo();
  await expect(page.getByText('Password updated successfully!')).toBeVisible();
  await press(page, 'Okay');
  await journey.arriveAt('Splash');
  expect(await journey.routes()).toEqual(['Splash']);
});

test.describe('a change without an answer may have been made, and the next sign-in tells', () => {
  // Matches the wording for an unknown outcome. Calling it a plain failure would mislead a person
  // whose change did go through.
  const mayHaveWorked = /no answer.*may have worked/;

  test('a new password', async ({ page, journey }) => {
    const person = await journey.person();
    await journey.openSignedIn(person);
    await journey.openRoute('Settings');
    await press(page, 'Update Password');
    await field(page, 'Current Password').fill(person.password);
    await field(page, 'New Password').fill('Longer-1');
    await field(page, 'Confirm New Password').fill('Longer-1');
    // The answer is lost after the server has done the work, so the new password already counts
    // and is the one used to sign in below.
    await journey.detour({ path: '/update_password', drop: 'after' });
    await press(page.getByRole('dialog'), 'Update Password');
    // Two alerts follow in this order: first that the change may have worked, then that a new
    // sign-in is needed.
    await answerAlert(page, 'OK', mayHaveWorked);
    await answerAlert(page, 'OK', 'Please log in again');
    await signIn(page, { email: person.email, password: 'Longer-1' });
    await journey.arriveAt('AgentTabs');
  });

  test('the end of the account, whose password leaves the phone', async ({ page, journey }) => {
    const person = await journey.person();
    // Puts a password on the phone before the app opens, so that finding nothing at the end shows
    // it was removed.
    await journey.remember({ 'secure:userCredentials': JSON.stringify(person) });
    await journey.openSignedIn(person);
    await journey.openRoute('Settings');
    await press(page, 'Delete Account');
    await field(page, 'Enter your password').fill(person.password);
    await journey.detour({ path: '/v1/users/settings', method: 'DELETE', drop: 'after' });
    await press(page.getByRole('dialog'), 'Delete Account');
    await answerAlert(page, 'OK', mayHaveWorked);
    await answerAlert(page, 'OK', 'Please log in again');
    // The account may be gone, so its password must go as well, even though no answer confirmed
    // the deletion.
    expect(await journey.stored('secure:userCredentials')).toBeNull();
  });

  test('the second factor, also when the next code is refused', async ({ page, journey }) => {
    const person = await journey.person();
    await journey.openSignedIn(person);
    await journey.openRoute('SetupOTP');
    await press(page, 'Continue');
    // The server carries out the verification but the answer is a 504, so the second factor is on
    // while the app cannot know it.
    await journey.detour({ path: '/two_factor/verify', status: 504, carriedOut: 'now' });
    // A refusal right after the lost answer still has to say that the earlier code may have
    // worked. Only the next refusal is told as a plain wrong code. The as const keeps each row a
    // pair of a text and a pattern.
    for (const [code, text] of [
      [await journey.authenticatorCode(person), mayHaveWorked],
      ['000000', mayHaveWorked],
      ['000000', /Invalid verification code/],
    ] as const) {
      await enterDigits(page, code);
      await press(page, 'Verify');
      expect(await told(page)).toMatch(text);
    }
  });
});

test('a late end of one account leaves the next person alone', async ({ page, journey }) => {
  const [ada, bob] = [await journey.person(), await journey.person()];
  await journey.openSignedIn(ada);
  await journey.openRoute('SetupOTP');
  // Fills the clipboard, so that the check for an empty one after the logout has something to
  // prove.
  await press(page, /^Copy setup key/);
  await expect(button(page, /^Copied setup key/)).toBeVisible();
  await press(page, 'Go back');
  await journey.openRoute('Settings');
  await press(page, 'Delete Account');
  await field(page, 'Enter your password').fill(ada.password);
  // Does nothing until the DELETE arrives; then it becomes the function that lets the answer go.
  let tellLate: () => void = () => undefined;
  await page.route('**/v1/users/settings', async (route) => {
    // Other methods use the same path for reads and changes, and they must pass on as usual.
    if (route.request().method() !== 'DELETE') return route.fallback();
    await new Promise<void>((resolve) => (tellLate = resolve));
    // The deletion never reaches the server. The app is merely told, much later, that it
    // succeeded.
    return route.fulfill({ json: { success: true } });
  });
  await press(page.getByRole('dialog'), 'Delete Account');
  await press(page, 'Close');
  await press(page, 'Go back');
  await tab(page, /Profile$/).click();
  await press(page, 'Logout');
  await answer(page, 'Logout');
  await journey.arriveAt('Splash');
  await expect.poll(() => copied(page)).toBe('');
  await press(page, 'Login');
  await signIn(page, bob);
  await journey.arriveAt('AgentTabs');
  tellLate();
  // An alert could come a moment after the answer, and a count of zero would pass at once without
  // this wait.
  await page.waitForTimeout(500);
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  // Handling the end of Ada's account clears stored credentials, and by now these are Bob's.
  expect(await journey.stored('secure:userCredentials')).toContain(bob.email);
});

test('an account is deleted with its password only, and nothing else is said', async ({ page, journey }) => {
  const person = await journey.person();
  await journey.openSignedIn(person);
  await journey.openRoute('Settings');
  await press(page, 'Update Password');
  await field(page, 'Current Password').fill(person.password);
  await press(page, 'Close');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await press(page, 'Update Password');
  // Closing the dialog by mistake keeps what was typed in it. The dialog for deleting starts empty
  // all the same, so the password has to be entered there on purpose.
  await expect(field(page, 'Current Password')).toHaveValue(person.password);
  await press(page, 'Close');
  await press(page, 'Delete Account');
  await expect(field(page, 'Enter your password')).toHaveValue('');
  const confirm = () => press(page.getByRole('dialog'), 'Delete Account');
  await field(page, 'Enter your password').fill('wrong');
  await confirm();
  // A wrong password gives two alerts, one with the outcome and then one with the reason, and each
  // needs its own OK.
  await expect(page.getByText('Your account was not deleted.')).toBeVisible();
  await press(page, 'OK');
  await expect(page.getByText('Invalid password!')).toBeVisible();
  await press(page, 'OK');

  await field(page, 'Enter your password').fill(person.password);
  // Sent with status 200, so the app has to look at success in the body. Going by the status alone
  // would report a deletion that did not happen.
  const refusal = { success: false, errors: ['Move your funds first.'] };
  await journey.detour({ path: '/v1/users/settings', method: 'DELETE', status: 200, body: refusal });
  await confirm();
  await expect(page.getByText('Move your funds first.')).toBeVisible();
  await press(page, 'OK');
  // Sent again without typing, so the password must have stayed in the field after the refusal.
  await confirm();
  await expect(page.getByText('Account deleted successfully!')).toBeVisible();
  // Long enough for the answers to reads that were sent with the ended session.
  await page.waitForTimeout(500);
  await press(page, 'Okay');
  await expect(page.getByText('Keep your funds in a secure USD Digital Account')).toBeVisible();
  await expect(page.getByText('Session expired')).toBeHidden();
  expect(await journey.routes()).toEqual(['Splash']);
  await press(page, 'Login');
  await signIn(page, person);
  await expect(page.getByText('Invalid login credentials. Please try again.')).toBeVisible();
});

test('a phone without a fingerprint reader says so, and a profile that cannot be read is asked for again', async ({
  page,
  journey,
}) => {
  const person = await journey.person();
  await journey.openSignedIn(person);
  // Four failures in a row are meant to outlast the app's own attempts, so that the screen has to
  // open without the profile.
  await journey.detour({ path: '/v1/users/settings', status: 500, times: 4 });
  await journey.openRoute('Settings');
  await expect(page.getByRole('progressbar', { name: 'Loading' })).toBeVisible();
  // The screen shows up only after the repeated reads have failed, which takes longer than the
  // usual wait.
  await expect(page.getByText('Account Information')).toBeVisible({ timeout: 15_000 });
  await press(page, 'Biometric Authentication, Disabled');
  await expect(page.getByText('Your device does not support biometric authentication.')).toBeVisible();
  await press(page, 'OK');
  // By now the detour is used up, so this read succeeds and the e-mail address appears.
  await press(page, 'Retry');
  await expect(page.getByText(person.email)).toBeVisible();
});

test('on a small phone the settings scroll to their end', async ({ page, journey }) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await journey.openSignedIn(await journey.person());
  await journey.openRoute('Settings');
  const last = button(page, 'Delete Account');
  await expect(last).not.toBeInViewport();
  // The wheel acts on what lies under the pointer, so the pointer has to be over the list before
  // it turns.
  await page.getByText('Account Information').hover();
  await page.mouse.wheel(0, 2000);
  // The whole button must be in view. A ratio below 1 would accept a last entry that is cut off by
  // the edge.
  await expect(last).toBeInViewport({ ratio: 1 });
});
