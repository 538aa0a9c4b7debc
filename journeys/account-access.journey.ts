/*
 * Walks through everything that leads into an account, in a real browser: signing up, confirming,
 * resetting a password, unlocking, and going back halfway. `journey` prepares people, reads their
 * mail, opens routes and disturbs requests, while the page helpers press and read what a user
 * would. Each test makes the people it needs, so none relies on another having run. Many steps
 * check what is left after a failure: the message, the typed text and the next try.
 */
import { expect, test } from './support/journey';
import { answer, answerAlert, button, field, heading, press, signIn } from './support/page';

test('a new user signs up, confirms the address and signs in', async ({ page, journey }) => {
  // This person's address is already in use, which the form has to report; the id also makes the
  // new address below a unique one.
  const taken = await journey.person();
  const email = `new${taken.id}@example.com`;
  await journey.open();
  await press(page, 'Sign Up');
  // The first press opens the form, the second sends it empty, which brings five messages and puts
  // the focus on the first field.
  await press(page, 'Sign Up');
  await expect(page.getByRole('alert')).toHaveCount(5);
  await expect(field(page, 'First Name')).toBeFocused();

  await page.getByRole('checkbox').click();
  await field(page, 'First Name').click();
  // Only the first field is clicked, so Enter has to carry the focus onward. No button is pressed
  // before the server's answer about the taken address, so Enter has to send the form as well.
  for (const text of ['Grace', 'Okafor', taken.email, 'Secret1!', 'Secret1!', '']) {
    await page.keyboard.type(text);
    await page.keyboard.press('Enter');
  }
  await expect(page.getByText('Email has already been taken')).toBeVisible();
  await press(page, 'OK');

  // A refusal with an empty body gives the app no words to show, so it has to fall back on its
  // own.
  await journey.detour({ path: '/api/auth', method: 'POST', status: 403, body: {} });
  await press(page, 'Sign Up');
  await expect(page.getByText('Something went wrong. Please try again.')).toBeVisible();
  await press(page, 'OK');

  // The app cannot tell whether a request without an answer was carried out, so the alert has to
  // say that it may have worked. This one was not: the same address is accepted on the next press.
  await journey.detour({ path: '/api/auth', method: 'POST', drop: 'before' });
  await field(page, 'Email').fill(email);
  await press(page, 'Sign Up');
  await answerAlert(page, 'OK', 'Connection Problem', /may have worked/);
  await expect(field(page, 'First Name')).toHaveValue('Grace');

  await press(page, 'Sign Up');
  await expect(page.getByText('Confirm Your Email')).toBeVisible();
  await field(page, 'Confirmation Token').fill('WRONG');
  await press(page, 'Confirm Account');
  await expect(page.getByText('The confirmation token is invalid or expired.')).toBeVisible();
  await press(page, 'OK');
  // The spaces around the code are deliberate: it has to be accepted with them.
  await field(page, 'Confirmation Token').fill(` ${await journey.mailedCode(email)} `);
  await press(page, 'Confirm Account');
  await expect(page.getByText('Account confirmed successfully!')).toBeVisible();
  await press(page, 'OK');
  await signIn(page, { email, password: 'Secret1!' });
  await journey.arriveAt('AgentTabs');
});

test('a forgotten password is replaced with the mailed token', async ({ page, journey }) => {
  const person = await journey.person();
  await journey.open();
  await press(page, 'Login');
  await page.getByRole('link', { name: 'Forgot password?' }).click();
  await field(page, 'Email').fill('nobody@example.com');
  await press(page, 'Request Reset');
  await expect(page.getByText('Unable to find user')).toBeVisible();
  await press(page, 'OK');
  await field(page, 'Email').fill(person.email);
  await press(page, 'Request Reset');
  const sheet = heading(page, 'Check Your Email');
  await expect(sheet).toBeInViewport({ ratio: 1 });
  // The heading can be in full view while the sheet is still settling, so it gets half a second
  // before it is closed.
  await page.waitForTimeout(500);
  await page.keyboard.press('Escape');
  await expect(sheet).toBeHidden();

  await field(page, 'Reset Token').fill(await journey.mailedCode(person.email));
  // Has no number, so the message appears while typing, before anything is sent; `letters 2`
  // satisfies it.
  await field(page, 'New Password').fill('letters');
  await expect(page.getByText('Password must include at least one letter and one number')).toBeVisible();
  await field(page, 'New Password').fill('letters 2');
  await field(page, 'Confirm Password').fill('letters 2');
  await press(page, 'Reset Password');
  await expect(page.getByText('Your password has been successfully reset.')).toBeVisible();
  await answer(page, 'Sign In');
  await signIn(page, { email: person.email, password: 'letters 2' });
  await journey.arriveAt('AgentTabs');
});

// Each of the two motion settings goes through three ways of closing, one after another on the
// same page, so a sheet that closes only the first time fails here.
test.describe('a sheet closes at every try', () => {
  for (const reducedMotion of ['no-preference', 'reduce'] as const) {
    test(`with animations: ${reducedMotion}`, async ({ page, journey }) => {
      const person = await journey.person();
      await page.emulateMedia({ reducedMotion });
      await journey.open();
      // Waits until the app has started before a route is opened from outside.
      await expect(button(page, 'Login')).toBeVisible();
      await journey.openRoute('Forgot');
      await field(page, 'Email').fill(person.email);
      const title = heading(page, 'Check Your Email');
      // Drags the sheet down by its heading. The ten steps make it a movement and not one jump,
      // and the position is read anew at each call.
      const pullDown = async () => {
        const { x, y } = (await title.boundingBox())!;
        await page.mouse.move(x, y);
        await page.mouse.down();
        await page.mouse.move(x, y + 400, { steps: 10 });
        await page.mouse.up();
      };
      for (const close of [
        () => page.keyboard.press('Escape'),
        () => press(page, 'Back to Form'),
        pullDown,
      ]) {
        await press(page, 'Request Reset');
        await expect(title).toBeInViewport({ ratio: 1 });
        await page.waitForTimeout(500);
        await close();
        await expect(title).toBeHidden();
        // Brings the form back for the next round. The address was typed once, before the loop,
        // and has to be still there.
        await press(page, 'Resend reset instructions');
      }
    });
  }
});

test('who goes back hears all the same how a sign-up, its confirmation or a new password ended', async ({
  page,
  journey,
}) => {
  const person = await journey.person();
  await journey.open();
  await press(page, 'Login');
  // Leaves a screen while its request is under way. The hold has to be set before the press, and
  // the disabled button shows that sending has begun. The answer is let go only after Login is in
  // front, so the alert that follows must appear on a screen that did not send the request.
  const leaveDuring = async (path: string, method: string, send: string) => {
    const letGo = await journey.hold(path, method);
    await press(page, send);
    await expect(button(page, send)).toBeDisabled();
    await page.keyboard.press('Escape');
    await journey.arriveAt('Login');
    await letGo();
  };

  // Opened above Login, which is why going back in `leaveDuring` arrives there.
  await journey.openRoute('Register');
  await field(page, 'First Name').fill('Grace');
  await field(page, 'Last Name').fill('Otieno');
  await field(page, 'Email').fill(`back${person.id}@example.com`);
  await field(page, 'Password').fill('Secret1!');
  await field(page, 'Confirm Password').fill('Secret1!');
  await page.getByRole('checkbox').click();
  await leaveDuring('/auth', 'POST', 'Sign Up');
  await answerAlert(page, 'Enter token', 'Confirm Your Email');
  await journey.arriveAt('ConfirmEmail');
  await field(page, 'Confirmation Token').fill(await journey.mailedCode(`back${person.id}@example.com`));
  await leaveDuring('/auth/confirmation', 'GET', 'Confirm Account');
  await answerAlert(page, 'OK', 'Success', 'Account confirmed successfully!');

  // With a wrong token the reset fails, and the failure has to be told after leaving just as the
  // two successes were.
  await journey.openRoute('Forgot', { resetToken: 'WRONG' });
  await field(page, 'New Password').fill('letters 2');
  await field(page, 'Confirm Password').fill('letters 2');
  await leaveDuring('/auth/reset_passwords', 'PUT', 'Reset Password');
  await answerAlert(page, 'OK', 'Forgot Password');
});

test('a locked account is unlocked, and every way out of the sheet leads to the sign-in', async ({
  page,
  journey,
}) => {
  const person = await journey.person({ locked: true });
  await journey.open();
  await press(page, 'Login');
  await signIn(page, person);
  await press(page, 'Continue');
  await field(page, 'Email').fill(person.email);
  await press(page, 'Request Unlock');
  // Looked for inside the dialog, so that a button of the same name on the screen behind cannot be
  // pressed instead.
  await press(page.getByRole('dialog'), 'Back to Sign In');
  await expect(page.getByText('Welcome back')).toBeVisible();

  // The token is what follows `token=` in the mailed link: one that ends in `token=abc` gives
  // `abc`. The mail has to be there already, which the sheet above has shown.
  const { link } = (await journey.mails(person.email))[0]!;
  await journey.openRoute('UnlockAccount', { unlockToken: link!.split('token=')[1] });
  await press(page, 'Unlock Account');
  await answer(page, 'Sign In');
  await signIn(page, person);
  await journey.arriveAt('AgentTabs');
});

test('asking for the confirmation once more keeps the address while nobody answers', async ({
  page,
  journey,
}) => {
  const person = await journey.person({ confirmed: false });
  await journey.open();
  await expect(button(page, 'Login')).toBeVisible();
  await journey.openRoute('ResendVerificationInstructions');
  const send = button(page, 'Send Verification Instructions');
  // Stops the first request only, so the second press sends the same address and gets through. The
  // field keeps its text after the failure and is emptied after the success.
  await journey.detour({ path: '/auth/confirmation', drop: 'before' });
  await field(page, 'Email').fill(person.email);
  await send.click();
  await expect(page.getByText('Please check your internet connection.')).toBeVisible();
  await press(page, 'OK');
  await expect(field(page, 'Email')).toHaveValue(person.email);
  await send.click();
  await expect(page.getByText('Confirmation Request Sent!')).toBeVisible();
  await press(page, 'OK');
  await expect(field(page, 'Email')).toHaveValue('');
});

test('moving between signing up and signing in loses nothing, and leaves no old message', async ({
  page,
  journey,
}) => {
  await journey.open();
  await press(page, 'Sign Up');
  await field(page, 'First Name').fill('Grace');
  await field(page, 'Password').fill('Secret1!');
  // Followed by keyboard, so the link has to react to Enter as well as to a tap.
  await page.getByRole('link', { name: 'Sign In' }).press('Enter');
  await expect(field(page, 'First Name')).toHaveCount(0);
  await field(page, 'Email').fill('grace');
  await expect(page.getByRole('alert')).toHaveText('Please enter a valid email address.');
  await page.getByRole('link', { name: 'Forgot password?' }).click();
  await journey.arriveAt('Forgot');
  // On a phone a field loses the focus only now.
  await page.getByLabel('Password', { exact: true }).last().dispatchEvent('focusout');
  await press(page, 'Back to Sign In');
  // Signing in starts afresh after the detour, and the late loss of focus must not have left a
  // message on it. The sign-up form one step further back still holds its text.
  await expect(field(page, 'Email')).toHaveValue('');
  await expect(page.getByRole('alert')).toHaveCount(0);
  await page.keyboard.press('Escape');
  await expect(field(page, 'First Name')).toHaveValue('Grace');
  await expect(field(page, 'Password')).toHaveValue('Secret1!');
});

test.describe('without an answer, or words in it, everything typed stays, and the next try goes through', () => {
  const email = { Email: 'nobody@example.com' };
  // `params` opens the route with a token, `mode` is pressed first to switch the form, and
  // `worksOnce` marks requests that cannot succeed twice. The typed `ABC1` differs from the
  // route's `ABC`, so a field that fell back to its parameter would be noticed.
  const cases = [
    { route: 'Forgot', typed: email, button: 'Request Reset' },
    {
      route: 'Forgot',
      params: { resetToken: 'ABC' },
      typed: { 'Reset Token': 'ABC1', 'New Password': 'letters 2', 'Confirm Password': 'letters 2' },
      button: 'Reset Password',
      worksOnce: true,
    },
    { route: 'UnlockAccount', typed: email, button: 'Request Unlock' },
    {
      route: 'UnlockAccount',
      params: { unlockToken: 'ABC' },
      typed: { 'Unlock Token': 'ABC1' },
      button: 'Unlock Account',
      worksOnce: true,
    },
    {
      route: 'ConfirmEmail',
      typed: { 'Confirmation Token': 'ABC1' },
      button: 'Confirm Account',
      worksOnce: true,
    },
    { route: 'ConfirmEmail', mode: 'Request New Code', typed: email, button: 'Send New Code' },
  ];
  for (const { route, params, mode, typed, button: name, worksOnce } of cases) {
    test(name, async ({ page, journey }) => {
      await journey.open();
      await expect(button(page, 'Login')).toBeVisible();
      await journey.openRoute(route, params);
      if (mode) await press(page, mode);
      for (const [label, text] of Object.entries(typed)) await field(page, label).fill(text);
      // The order counts: the first try gets no answer, the next two get a refusal without words,
      // and the fourth reaches the server.
      await journey.detour({ path: '/api/auth/', drop: 'before' });
      await journey.detour({ path: '/api/auth/', status: 403, body: {}, times: 2 });
      // The next refusal may come only because the lost request was carried out.
      const lost = worksOnce ? /no answer.*may have worked/ : /try again/;
      // Four tries, one alert each. For `Confirm Account` the first two must say that it may have
      // worked, the third only to try again. For `Request Reset` all three say to try again. The
      // last pattern matches a text with neither phrase, so the fourth alert has to carry the
      // server's own answer. After every one the typed text is still in place.
      for (const told of [lost, lost, /try again/, /^(?!.*(try again|no answer))/]) {
        await press(page, name);
        await expect(page.getByRole('alertdialog')).toHaveText(told);
        await press(page, 'OK');
        for (const [label, text] of Object.entries(typed)) await expect(field(page, label)).toHaveValue(text);
      }
    });
  }
});
