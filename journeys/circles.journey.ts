/*
 * Plays the demos of the savings circles and the Snapchat page in the browser. `play` signs a
 * person in, opens the circles and picks a demo through the `setScenario` function that the page
 * puts on its global object; `openCircle` then goes into one circle, so it comes after `play`.
 * Many steps are about timing: double taps, leaving during a send, and two buttons pressed at once
 * must each have a single, definite outcome. The last tests read the browser's list of running
 * animations to see how the chair turns.
 */
import type { Page } from '@playwright/test';
import { expect, test, type Journey } from './support/journey';
import { button, copied, field, heading, press, tab, texts } from './support/page';
import { tapTwice } from './support/tapTwice';

/** Opens the circles with one of their demos. */
const play = async ({ page, journey }: { page: Page; journey: Journey }, scenario = 'running') => {
  await journey.openSignedIn(await journey.person());
  await journey.openRoute('TovikCirclesHome');
  // The function appears on the global object at a time the test cannot know, and calling it too
  // early would throw.
  await page.waitForFunction(() => 'setScenario' in globalThis);
  // The callback runs in the browser and cannot see variables of the test, so the name is handed
  // over as an argument.
  await page.evaluate((name) => (globalThis as any).setScenario(name), scenario);
};

const openCircle = async (page: Page, journey: Journey, id = 'crew') => {
  await journey.openRoute('TovikCircleDemo', { circleId: id });
  // Either heading shows that the circle is on screen. Without this wait a following tap could
  // still meet the screen before it.
  await expect(heading(page, /^(Today|Members)$/)).toBeVisible();
};

test('a circle is set up, sealed and opened', async ({ page, journey }) => {
  await play({ page, journey }, 'empty');
  // Without any circle the steps are on the screen already, and the button that leads to them is
  // disabled.
  await expect(button(page, 'How it works')).toBeDisabled();
  await expect(texts(page, 'Everyone gets the pot once. Circle sends are free.')).toBeVisible();
  await press(page, 'Create a circle');

  await expect(button(page, 'Name your circle')).toBeDisabled();
  await page.getByLabel('Circle name').fill(`Ski trip ${'x'.repeat(40)}`);
  // Names are cut at 40 characters: "Ski trip " takes 9 of them, which leaves room for 31 of the
  // 40 x's.
  await expect(page.getByLabel('Circle name')).toHaveValue(`Ski trip ${'x'.repeat(31)}`);
  await page.getByLabel('Circle name').fill('Ski trip');
  await press(page, 'Car');
  // The disabled button says what is still missing, and its label moves on with each answer.
  // Finding it by name therefore checks the state of the form as well.
  await expect(button(page, 'Add what the pot is for')).toBeDisabled();
  await field(page, 'What the pot is for').fill('Cabin');
  await press(page, '$20');
  await press(page, 'Every week');
  await press(page, '9pm');
  await page.getByRole('switch', { name: 'Trusted only' }).click();

  await expect(button(page, 'Waiting for friends (1 of 3 minimum)')).toBeDisabled();
  // Two taps 50 ms apart must bring one friend, not two: the count goes from 1 to 2. The loop
  // below waits for each new count before it taps again for the same reason.
  await tapTwice(button(page, 'Invite on Snapchat'), 50);
  await expect(texts(page, 'Friends (2 of 10)')).toBeVisible();
  await expect(texts(page, /^On a phone with Snapchat, this opens the camera/)).toBeInViewport();
  // The pot is what the others send: with two people, one other sends $20, so the pot is $20. It
  // grows with each friend who joins.
  await expect(texts(page, 'Everyone sends $20 a week. Each person gets a $20 pot once.')).toBeVisible();
  for (const count of [3, 4, 5]) {
    await press(page, 'Invite on Snapchat');
    await expect(texts(page, `Friends (${count} of 10)`)).toBeVisible();
  }
  // Inviting ends at five friends here, although the list has room for ten.
  await expect(button(page, 'Invite on Snapchat')).toBeDisabled();
  await expect(texts(page, /One chair opens each week at 9pm\.$/)).toBeVisible();

  await tapTwice(button(page, 'Seal and start'), 100);
  await expect(heading(page, 'The order is sealed')).toBeVisible();
  await expect(
    texts(page, '5 seats, shuffled and locked. The first chair opens tonight at 9pm.'),
  ).toBeVisible();
  // The code is checked by its shape alone: three groups of four hexadecimal digits, such as "12ab
  // 34cd 56ef".
  await expect(texts(page, /^Seal code( [0-9a-f]{4}){3}$/)).toBeVisible();
  await press(page, 'Open the circle');
  await expect(texts(page, '· $20 weekly · 5 members')).toBeVisible();
  await expect(texts(page, '0 of 5 chairs opened')).toBeVisible();
  // The order is fixed but still secret: all five seats are there, and none of them tells who sits
  // on it.
  await expect(page.getByLabel(/^Seat \d, not revealed yet$/)).toHaveCount(5);
  await press(page, 'Back');
  await journey.arriveAt('TovikCirclesHome');
  // The count of one matters: the double tap on "Seal and start" must not have made a second
  // circle.
  await expect(button(page, /^Ski trip.*Sealed/)).toHaveCount(1);
  await expect(texts(page, '5 seats are locked. The first chair opens tonight.')).toBeVisible();
});

test('a friend who joins while the order is sealed has a seat', async ({ page, journey }) => {
  await play({ page, journey }, 'empty');
  await press(page, 'Create a circle');
  await page.getByLabel('Circle name').fill('Ski trip');
  await press(page, 'Car');
  await field(page, 'What the pot is for').fill('Cabin');
  // Brings the circle to the minimum of three, from which it can be sealed. The next invite is the
  // one that overlaps with the sealing.
  for (const count of [2, 3]) {
    await press(page, 'Invite on Snapchat');
    await expect(texts(page, `Friends (${count} of 10)`)).toBeVisible();
  }
  // Taps both buttons in the page itself, so that the invite is still under way at the second, however slow the
  // machine is.
  const taps = ['Invite on Snapchat', 'Seal and start'].map((name) => button(page, name).elementHandle());
  // The element handles arrive in the page as the elements themselves, and both clicks run in one
  // go, with no round trip to the test between them.
  await page.evaluate(
    (pressed) => {
      for (const each of pressed) (each as HTMLElement).click();
    },
    await Promise.all(taps),
  );
  // Three friends were listed, and the invite under way adds the fourth. Sealing with three would
  // have left that friend without a seat.
  await expect(texts(page, /^4 seats, shuffled and locked/)).toBeVisible();
});

test('who is late sends, and the streak goes on', async ({ page, journey }) => {
  await play({ page, journey }, 'late');
  await expect(texts(page, 'Late')).toBeVisible();
  await openCircle(page, journey);
  await expect(texts(page, /^You're late\./)).toBeVisible();
  // The filter passes over matches that are in the document but not shown, such as those of a
  // screen lying underneath.
  await expect(page.getByLabel('5 hours 12 minutes grace left').filter({ visible: true })).toBeVisible();
  await tapTwice(button(page, 'Send $5 to @theo'), 100);

  await expect(heading(page, '$5 sent to @theo')).toBeVisible();
  await expect(texts(page, 'Demo. No money moves.')).toBeVisible();
  await expect(texts(page, '13 day streak')).toBeVisible();
  await press(page, 'Share to Snapchat');
  await expect(texts(page, /^On a phone with Snapchat/)).toBeVisible();
  await press(page, 'Done');
  await expect(texts(page, 'Sent. Next chair opens tomorrow at 7pm.')).toBeVisible();
  await expect(texts(page, /^You're late\./)).toHaveCount(0);
  // `exact` keeps longer labels that merely contain the word out of the count.
  await expect(page.getByLabel('Sent', { exact: true })).toHaveCount(3);
  await expect(button(page, 'Share')).toBeVisible();

  // The note stands far above this button: the page does not scroll there, and a toast has the same text.
  await page.setViewportSize({ width: 360, height: 640 });
  const toast = page.getByRole('status');
  await press(page, 'Nudge @kai');
  await expect(toast.filter({ hasText: /^On a phone with Snapchat/ })).toBeVisible();
  await expect(button(page, 'Nudge @kai')).toBeInViewport();
  await press(page, 'Copy invite link');
  await expect(toast.filter({ hasText: /^Invite link copied: / })).toBeVisible();
  expect(await copied(page)).toMatch(/^[^/]+\/snap\/circles\/join\/ATX-7F3A$/);
});

test('who leaves while a send is under way has stopped it', async ({ page, journey }) => {
  await play({ page, journey });
  // Goes back in the page itself, within the 700 ms that a send takes, however slow the machine is.
  const pressThenBack = (name: string) =>
    page.evaluate((label) => {
      // Screens that were left can stay in the document, so one label may match several elements.
      // The last visible one is taken as that of the screen on top.
      const seen = (selector: string) =>
        [...document.querySelectorAll<HTMLElement>(selector)]
          .filter((each) => each.checkVisibility())
          .at(-1)!;
      seen(`[aria-label="${label}"]`).click();
      seen('[aria-label="Back"]').click();
    }, name);
  await openCircle(page, journey);
  // A click on a disabled button does nothing, and the test would then pass without a send having
  // begun.
  await expect(button(page, 'Send $5 to @theo')).toBeEnabled();
  await pressThenBack('Send $5 to @theo');
  await journey.arriveAt('TovikCirclesHome');
  // Waits well beyond the 700 ms of a send. One that was still running would be finished by now,
  // and could have changed the screen or the streak.
  await page.waitForTimeout(1200);
  await journey.arriveAt('TovikCirclesHome');
  // The streak still stands at 12 and the same send is offered again, so nothing was counted.
  await expect(page.getByLabel('12 day streak').filter({ visible: true })).toBeVisible();
  await expect(button(page, 'Send $5 to @theo')).toBeEnabled();
});

test('the own pot is opened, and a dollar of it offered again each time', async ({ page, journey }) => {
  await play({ page, journey }, 'payout');
  await expect(button(page, "Tonight's chair is you. $20 is yours.")).toBeVisible();
  await openCircle(page, journey);
  await expect(texts(page, '3 of 4 friends sent so far')).toBeVisible();
  // The second tap falls on "Done", which takes the place of this button.
  await tapTwice(button(page, 'See your $20 pot'), 250);
  await expect(texts(page, 'From 4 friends in Austin Crew · Spring Break')).toBeVisible();
  await press(page, /^Give \$1 to/);
  await expect(texts(page, /^Thanks\. \$1 went to/)).toBeVisible();
  // The offer is gone once the dollar is given. It belongs to one viewing of the pot, and opening
  // the pot again below brings it back.
  await expect(button(page, /^Give \$1 to/)).toHaveCount(0);
  await press(page, 'Done');
  await press(page, 'See your $20 pot');
  await expect(button(page, /^Give \$1 to/)).toBeVisible();
});

test('after its round a circle goes on in a new order, or is closed', async ({ page, journey }) => {
  await play({ page, journey }, 'complete');
  await openCircle(page, journey);
  await expect(texts(page, 'Day 5 of 5')).toBeVisible();
  // The second tap falls on "Share", which must not take it yet.
  await tapTwice(button(page, 'Reshuffle and go again'), 150);
  await expect(texts(page, 'Sealed and ready')).toBeVisible();
  // "Share" has to become enabled first. Looking for the note before that would prove little,
  // since the button could not yet have reacted to a tap.
  await expect(button(page, 'Share')).toBeEnabled();
  await expect(texts(page, /^On a phone with Snapchat/)).toHaveCount(0);

  // The reshuffle has started a new round, so the finished one is put back to get its "Close the
  // circle" button.
  await page.evaluate(() => (globalThis as any).setScenario('complete'));
  await tapTwice(button(page, 'Close the circle'), 100);
  await journey.arriveAt('TovikCirclesHome');
  // The other circle is awaited first. On a list that had not been drawn yet, the absence of the
  // closed one would mean nothing.
  await expect(button(page, /^Apt 4B/)).toBeVisible();
  await expect(button(page, /^Austin Crew/)).toHaveCount(0);
});

test('who asks how it works sees the steps', async ({ page, journey }) => {
  await play({ page, journey });
  await press(page, 'How it works');
  // Being in the viewport is asked for, not just being visible: the steps may already be on the
  // page further down, and the press has to bring them into view.
  await expect(texts(page, 'Everyone gets the pot once. Circle sends are free.')).toBeInViewport();
});

test('the games are there without the Snapchat kit', async ({ page, journey }) => {
  await journey.openSignedIn(await journey.person());
  await tab(page, 'Profile').click();
  await press(page, 'Snapchat (beta)');
  await expect(texts(page, 'Not set up in this build')).toBeVisible();
  await expect(button(page, 'Continue with Snapchat')).toHaveCount(0);
  // The circles do not depend on the kit, so the way to them stays open when linking an account is
  // not offered.
  await press(page, /^Musical Chairs/);
  await journey.arriveAt('TovikCirclesHome');
});

test('with the kit a Snapchat account is linked, tried out and let go', async ({ page, journey }) => {
  await page.addInitScript(() => {
    let token: string | null = null;
    let logins = 0;
    const shares: unknown[] = [];
    Object.assign(globalThis, {
      shares,
      snapKitModule: {
        isAvailable: () => true,
        isSnapchatInstalled: async () => false,
        login: async () => {
          logins += 1;
          // The first sign-in fails and later ones succeed, so one run covers both the error
          // message and the second attempt.
          if (logins === 1) throw new Error('The sign-in was cancelled.');
          token = 'token';
          return { accessToken: token };
        },
        logout: () => (token = null),
        getAccessToken: async () => token,
        fetchUserData: async () => ({ externalId: '1', displayName: '🦊 rosa', bitmojiAvatarUrl: null }),
        // Pushes into the same array that is exposed as `shares`, where the test later reads what
        // the app handed over.
        sharePhoto: async (share: unknown) => shares.push(share),
      },
    });
  });
  await journey.openSignedIn(await journey.person(), { settings: { SNAP_KIT_CLIENT_ID: 'client' } });
  await journey.openRoute('TovikSnapchatBeta');
  await expect(texts(page, "Snapchat isn't installed, so sign-in opens in the browser.")).toBeVisible();
  await press(page, 'Continue with Snapchat');
  await expect(page.getByRole('alert')).toHaveText('The sign-in was cancelled.');
  await press(page, 'Continue with Snapchat');
  await expect(heading(page, '🦊 rosa')).toBeVisible();
  // Without a picture the first character of the name stands alone as well. This one takes two
  // UTF-16 units, so cutting the name by units would show half a character.
  await expect(texts(page, '🦊')).toBeVisible();
  await expect(button(page, 'Continue with Snapchat')).toHaveCount(0);

  await press(page, 'Share to Snapchat');
  await expect(page.getByRole('alert')).toHaveText('Opened Snapchat with the test image.');
  await expect(page.getByRole('alert')).toBeInViewport();
  expect(await page.evaluate(() => (globalThis as any).shares)).toEqual([
    {
      uri: expect.stringMatching(/icon.*\.png/),
      caption: 'Testing Tovik by QuimbelSarnix',
      attachmentUrl: expect.stringMatching(/^http:\/\/[^/]+\/snap\?ref=test$/),
    },
  ]);
  // Leaving and returning shows that the account is still linked, as "Disconnect" is there without
  // a new sign-in.
  await press(page, 'Back');
  await journey.openRoute('TovikSnapchatBeta');
  await press(page, 'Disconnect');
  await expect(button(page, 'Continue with Snapchat')).toBeVisible();
});

/** Opens the next chair, and answers the lengths of the animations that the browser runs by itself. */
const revealNext = (page: Page) =>
  page.evaluate(async () => {
    (globalThis as any).setScenario('payout');
    // Gives the page a turn to draw the new scenario, as its animations do not exist before that.
    await new Promise((resolve) => setTimeout(resolve));
    // Only numbers are returned, because animation objects cannot be carried from the page to the
    // test.
    return document.getAnimations().map(({ effect }) => effect?.getTiming().duration);
  });

test('the chair turns beside the script, also on a slow phone', async ({ page, journey }) => {
  await play({ page, journey });
  // The earlier chair must be on screen first, so that the change to the next one has something to
  // turn from.
  await expect(button(page, "Tonight's chair: @theo, $20, Spring Break")).toBeVisible();
  const devtools = await page.context().newCDPSession(page);
  // Makes the processor four times slower. This goes through the DevTools protocol, which
  // Playwright offers for Chromium browsers only.
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  // The 900 ms turn has to be in the browser's own list. A turn moved step by step from a script
  // would be missing there, and could stutter when the script is busy.
  expect(await revealNext(page)).toContain(900);
  await expect(button(page, "Tonight's chair is you. $20 is yours.")).toBeVisible();
});

test.describe('for people who ask for less motion', () => {
  // Sets the `prefers-reduced-motion` media feature for the pages of this group.
  test.use({ contextOptions: { reducedMotion: 'reduce' } });

  test('the chair stands still', async ({ page, journey }) => {
    await play({ page, journey });
    await expect(button(page, "Tonight's chair: @theo, $20, Spring Break")).toBeVisible();
    // Other animations may still run; just the 900 ms turn must be absent. The next line checks
    // that the chair changes nevertheless.
    expect(await revealNext(page)).not.toContain(900);
    await expect(button(page, "Tonight's chair is you. $20 is yours.")).toBeVisible();
  });
});
