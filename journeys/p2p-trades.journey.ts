/*
 * Browser tests of a running trade: payment, release, cancelling, expiry, dispute, review and
 * chat. `openTrade` sets up a broker who sells 25 USD to a taker, `openAs` shows that trade to one
 * of the two, and `trade.step` moves it in the back end without the page knowing. Most checks then
 * compare the badge on the page with the wallets read by `dollars`. The table `STEPS` runs the two
 * presses that matter most, marking as paid and releasing, through the same double taps, lost
 * answers and ended sessions.
 */
import type { Browser, Page, WebSocketRoute } from '@playwright/test';
import type { Detour } from '../sandbox/steering/detours';
import { expect, Journey, test, type Person } from './support/journey';
import { answerAlert, button, field, giveFile, mentioned, press, problem, radio } from './support/page';
import { tapTwice } from './support/tapTwice';
import { openTrade, type OpenTrade } from './support/trades';

const HOUR_MS = 3_600_000;

/**
 * A message announced in the chat has the role `status` too, so the tests leave the chat before
 * they read the badge; two matches would make the check fail.
 */
const badge = (page: Page) => page.getByRole('status');

/**
 * The badge appears once the trade has been read, so a test that expects this read to fail has to
 * open the page by itself.
 */
const openAs = async (journey: Journey, person: Person, { id }: OpenTrade) => {
  await journey.openSignedIn(person, { mode: 'legacy' });
  await journey.openRoute('TradeDetail', { tradeId: id });
  await expect(badge(journey.page)).toBeVisible();
};

/** Another phone, for the other side of the trade. */
const secondPhone = async (browser: Browser, first: Journey) => {
  // A new context shares no storage with the first page, so both sides can be signed in at the
  // same time. Its own journey id keeps the two phones apart.
  const context = await browser.newContext({ extraHTTPHeaders: { 'x-journey': `${first.id}-2` } });
  return new Journey(await context.newPage(), `${first.id}-2`);
};

/**
 * The order is broker, then taker. An open trade reads [75, 100], because the 25 USD have already
 * left the broker's wallet; a release makes it [75, 125] and a cancelled trade [100, 100].
 */
const dollars = async (journey: Journey, { broker, taker }: OpenTrade) => [
  (await journey.wallet(broker)).USDT,
  (await journey.wallet(taker)).USDT,
];

const tickAll = async (page: Page) => {
  // `all()` does not wait: it lists the boxes that are there at that moment. The dialog has to be
  // open by then, or nothing would be ticked.
  for (const row of await page.getByRole('dialog').getByRole('checkbox').all()) await row.click();
};

const release = async (page: Page) => {
  await page.getByRole('checkbox', { name: 'I have received payment' }).click();
  await press(page, 'Release USD');
  // This check also waits for the dialog to open, so that `tickAll` finds its boxes.
  await expect(button(page, 'Confirm Release')).toBeDisabled();
  await tickAll(page);
  await press(page, 'Confirm Release');
};

const cancel = async (page: Page) => {
  await press(page, 'Cancel Trade');
  await expect(button(page, 'Yes, Cancel Trade')).toBeDisabled();
  await tickAll(page);
  await press(page, 'Yes, Cancel Trade');
};

const openChat = async (page: Page) => {
  await press(page, /^Trade Chat/);
  await expect(field(page, 'Message')).toBeVisible();
};

const write = async (page: Page, text: string) => {
  await field(page, 'Message').fill(text);
  await press(page, 'Send');
  // The field is emptied when the message has gone out and keeps its text when sending fails, so
  // an empty field is the sign of success.
  await expect(field(page, 'Message')).toHaveValue('');
};

test('both sides bring a trade to its end, each on their own phone', async ({ page, journey, browser }) => {
  test.slow();
  const trade = await openTrade(journey);
  expect(await dollars(journey, trade)).toEqual([75, 100]);
  const other = await secondPhone(browser, journey);
  await Promise.all([openAs(journey, trade.taker, trade), openAs(other, trade.broker, trade)]);

  await expect(page.getByText('Buy 25.00 USD for 37500.00 NGN - Bank Transfer')).toBeVisible();
  await expect(page.getByText('First Harbour Bank')).toBeVisible();
  await expect(other.page.getByText('The buyer has not paid yet.')).toBeVisible();

  await openChat(other.page);
  await openChat(page);
  await write(page, 'I pay from Second Bank');
  await expect(other.page.getByText('I pay from Second Bank')).toBeVisible();
  await write(other.page, 'Fine, thank you');
  // It is read out as soon as it comes, with the name of who wrote it.
  await expect(page.getByRole('status', { name: trade.broker.username })).toContainText('Fine, thank you');
  await expect(page.getByLabel('Seen')).toBeVisible();
  // The chat lies over the trade page, which has a "Go back" of its own; the last one belongs to
  // the chat.
  await button(page, 'Go back').last().click();
  await button(other.page, 'Go back').last().click();

  await press(page, 'Mark as Paid');
  await expect(badge(page)).toHaveText('Trade Paid');
  // The open page of the seller does not follow the trade at once, so it is opened anew.
  await press(other.page, 'Go back');
  await other.openRoute('MyTrade');
  await expect(other.page.getByText('SELL', { exact: true })).toBeVisible();
  await press(other.page, 'View');
  await expect(badge(other.page)).toHaveText('Trade Paid');
  await release(other.page);
  await expect(badge(other.page)).toHaveText('Trade Accepted');
  await expect(other.page.getByText('You sold 25.00 USD')).toBeVisible();
  expect(await dollars(journey, trade)).toEqual([75, 125]);

  await press(page, 'Go back');
  await expect(page.getByText('$ 125.00')).toBeVisible();
  await journey.openRoute('TradeDetail', { tradeId: trade.id });
  await radio(page, '2 stars').click();
  await field(page, 'Comment').fill('Slow');
  await press(page, 'Submit Review');
  await expect(page.getByRole('alertdialog', { name: 'Review Submitted' })).toBeVisible();
  await press(page, 'OK');
  const [review] = await journey.calls('/reviews', 'POST');
  // Two stars go out as a `downvote`.
  expect(review!.body).toMatchObject({ resourceType: 'Trade', vote: 'downvote', comment: 'Slow' });
  // After a review the same button shows what was submitted instead of a new form.
  await press(page, 'Review Trade');
  await expect(page.getByRole('dialog', { name: 'Review Submitted' })).toBeVisible();
});

test('the buyer cancels: the back end is asked twice, and the seller has the money back', async ({
  page,
  journey,
}) => {
  const trade = await openTrade(journey);
  await openAs(journey, trade.taker, trade);
  await cancel(page);
  await expect(badge(page)).toHaveText('Trade Cancelled');
  await expect(page.getByRole('link', { name: /before this trade got cancelled\?/ })).toBeVisible();
  // The second request finds the trade already cancelled and gets 422. The person must not see
  // that as a problem, and the 25 USD must come back once, not twice.
  expect((await journey.calls('/cancel', 'PATCH')).map(({ status }) => status)).toEqual([200, 422]);
  await expect(problem(page)).toBeHidden();
  expect(await dollars(journey, trade)).toEqual([100, 100]);
});

test('who was overtaken by the other side reads so, and sees how the trade stands', async ({
  page,
  journey,
}) => {
  const trade = await openTrade(journey);
  await trade.step({ action: 'paid' }, trade.taker);
  await openAs(journey, trade.taker, trade);
  // The seller accepts after the page was read, so the buyer still has a "Cancel Trade" to press.
  // The back end refuses it, and the money stays with the buyer.
  await trade.step({ action: 'accept' }, trade.broker);
  await cancel(page);
  await expect(page.getByRole('dialog', { name: 'Rate your Experience' })).toBeVisible();
  // The request for a review comes first and has to be closed before the refusal is read.
  await press(page, 'Maybe Later');
  await expect(problem(page)).toContainText('This trade cannot be changed any more');
  await expect(badge(page)).toHaveText('Trade Accepted');
  expect(await dollars(journey, trade)).toEqual([75, 125]);
});

test('a trade that cannot be read says so, and is read again', async ({ page, journey }) => {
  const trade = await openTrade(journey);
  await journey.openSignedIn(trade.taker, { mode: 'legacy' });
  // `openAs` would wait here for a badge that cannot come, so sign-in and route are done one by
  // one.
  await journey.detour({ path: `/trades/${trade.id}`, status: 200, body: '<html>' });
  await journey.openRoute('TradeDetail', { tradeId: trade.id });
  await expect(problem(page)).toContainText("Couldn't load this trade");
  // The chat has to open even though the trade itself could not be read.
  await openChat(page);
  await button(page, 'Go back').last().click();
  await expect(badge(page)).toHaveText('Trade Started');
});

// The taker buys and so has to know where to pay; the broker receives the money and misses
// nothing. `as const` keeps the sides as literal keys, so that `trade[side]` has a type.
for (const [side, isTold] of [
  ['taker', true],
  ['broker', false],
] as const) {
  test(`where to pay is ${isTold ? '' : 'not '}missed by the ${side} of an offer to sell`, async ({
    page,
    journey,
  }) => {
    const trade = await openTrade(journey);
    await journey.detour({ path: '/p2p_trades/offers/', status: 403 });
    await openAs(journey, trade[side], trade);
    await expect(page.getByText("Couldn't load where to pay")).toBeVisible({ visible: isTold });
  });
}

test('a trade that the back end ends shows it within a minute', async ({ page, journey }) => {
  // Installed before the app starts, so that its regular reading of the trade runs on this clock
  // and a minute can pass at once.
  await page.clock.install();
  const trade = await openTrade(journey);
  await openAs(journey, trade.taker, trade);
  await trade.step({ system: 'cancel' });
  await page.clock.fastForward(60_000);
  await expect(badge(page)).toHaveText('Trade Cancelled');
  expect(await dollars(journey, trade)).toEqual([100, 100]);
});

test('who is in the chat when the money comes is asked for a review afterwards', async ({
  page,
  journey,
}) => {
  await page.clock.install();
  const trade = await openTrade(journey);
  await trade.step({ action: 'paid' }, trade.taker);
  await openAs(journey, trade.taker, trade);
  await openChat(page);
  await trade.step({ action: 'accept' }, trade.broker);
  const seeNewState = async () => {
    // The wait is set up before the clock moves, since an answer that came earlier than the wait
    // would be missed.
    const reading = page.waitForResponse((answer) => answer.url().endsWith(`/trades/${trade.id}`));
    await page.clock.fastForward(60_000);
    await reading;
  };
  await seeNewState();
  await write(page, 'Thank you');
  await trade.step({ system: 'complete' });
  await seeNewState();
  // The trade is complete by now, but the request for a review must not cover the chat; it comes
  // when the person goes back.
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await button(page, 'Go back').last().click();
  await expect(page.getByRole('dialog', { name: 'Rate your Experience' })).toBeVisible();
});

test('the time to pay runs on while the buyer is in another app', async ({ page, journey }) => {
  await page.clock.install();
  const trade = await openTrade(journey);
  await openAs(journey, trade.taker, trade);
  const left = page.getByRole('timer');
  // The buyer has 30 minutes, and a few seconds of them are gone when the page is read. The
  // pattern therefore leaves the seconds open.
  await expect(left).toHaveAccessibleName(/^00:29:/);
  await journey.leaveAppFor(28 * 60_000);
  await expect(left).toHaveAccessibleName(/^00:01:/);
  // Less than two minutes are left after the 28 away, so two more go past the end. `runFor` fires
  // the timers tick by tick, as if the page had stayed open.
  await page.clock.runFor(2 * 60_000);
  await expect(badge(page)).toHaveText('Trade Expired');
  await expect(button(page, 'Mark as Paid')).toBeHidden();
  await expect(button(page, 'Cancel Trade')).toBeHidden();
});

for (const [clock, hours] of [
  ['ahead', 3],
  ['behind', -3],
] as const) {
  test(`a phone whose clock is three hours ${clock} shows the time that is left to pay`, async ({
    page,
    journey,
  }) => {
    await page.clock.install();
    // Reckoned from the phone's own clock, a deadline 30 minutes off would look two and a half
    // hours past with the clock ahead, and three and a half hours away with it behind. The timer
    // has to show the same 29 minutes in both cases.
    await journey.setClockAhead(hours * HOUR_MS);
    const trade = await openTrade(journey);
    await openAs(journey, trade.taker, trade);
    await expect(badge(page)).toHaveText('Trade Started');
    const left = page.getByRole('timer');
    await expect(left).toHaveAccessibleName(/^00:29:/);
    // The network tells the phone the time.
    await journey.setClockAhead(0);
    // One second lets the timer tick with the corrected clock; a difference measured earlier and
    // kept would now put it three hours off.
    await page.clock.runFor(1000);
    await expect(left).toHaveAccessibleName(/^00:29:/);
    await press(page, 'Mark as Paid');
    await expect(badge(page)).toHaveText('Trade Paid');
    await expect(left).toHaveAccessibleName(/^02:59:/);
  });
}

test('a dispute waits three hours, and tells the other side in the chat', async ({ page, journey }) => {
  const trade = await openTrade(journey);
  await trade.step({ action: 'paid' }, trade.taker);
  await openAs(journey, trade.taker, trade);
  await press(page, 'Dispute Request');
  await expect(page.getByText(/^Please wait 3 hours/)).toBeVisible();
  expect(await journey.calls('/trade_disputes', 'POST')).toHaveLength(0);

  // The payment is moved back by exactly three hours in the back end. The open page still holds
  // the old time, so the trade is opened anew below.
  await trade.step({ fields: { paidAt: Date.now() - 3 * HOUR_MS } });
  await press(page, 'Go back');
  await journey.openRoute('TradeDetail', { tradeId: trade.id });
  await press(page, 'Dispute Request');
  await press(page, 'Confirm');
  await expect(badge(page)).toHaveText('Trade Disputed');
  await expect(page.getByText('Under Review')).toBeVisible();
  await expect(button(page, 'Cancel Trade')).toBeVisible();
  expect(await journey.calls('/trade_disputes', 'POST')).toHaveLength(1);

  await openChat(page);
  // The count of one matters: the letter must not appear twice. `\s+` lets the greeting end in a
  // space or a line break.
  await expect(page.getByText(/^Hi Kofi Mensah,\s+Ada Moreno has filed a dispute/)).toHaveCount(1);
  // The letter asks both sides to answer in this chat.
  await write(page, 'Here is my receipt');
});

interface Step {
  name: string;
  path: string;
  side: 'taker' | 'broker';
  /**
   * Brings the trade into the state in which the step is allowed, before the page is opened.
   */
  start: (trade: OpenTrade) => Promise<unknown>;
  /** Brings the page to where only `button` is left to press. */
  prepare: (page: Page) => Promise<unknown>;
  button: string;
  done: string;
  /**
   * Broker first, then taker, as `dollars` returns them.
   */
  dollars: number[];
}

const STEPS: Step[] = [
  {
    name: 'Mark as Paid',
    path: '/paid',
    side: 'taker',
    // A new trade is already waiting for payment.
    start: async () => undefined,
    prepare: (page) => button(page, 'Mark as Paid').scrollIntoViewIfNeeded(),
    button: 'Mark as Paid',
    done: 'Trade Paid',
    dollars: [75, 100],
  },
  {
    name: 'the release',
    path: '/accept',
    side: 'broker',
    start: (trade) => trade.step({ action: 'paid' }, trade.taker),
    prepare: async (page) => {
      // `prepare` runs a second time after a failed attempt. `setChecked` leaves a ticked box
      // alone, where a click would take the tick away.
      await page.getByRole('checkbox', { name: 'I have received payment' }).setChecked(true);
      await press(page, 'Release USD');
      await tickAll(page);
    },
    button: 'Confirm Release',
    done: 'Trade Accepted',
    dollars: [75, 125],
  },
];

for (const step of STEPS) {
  test.describe(step.name, () => {
    const start = async (journey: Journey) => {
      const trade = await openTrade(journey);
      await step.start(trade);
      await openAs(journey, trade[step.side], trade);
      await step.prepare(journey.page);
      return trade;
    };

    for (const apartMs of [0, 150, 300]) {
      test(`tapped twice, ${apartMs} ms apart, is sent once`, async ({ page, journey }) => {
        const trade = await start(journey);
        // The request is held so that the second tap falls while the first is still unanswered.
        // With a quick answer the button could be gone before the 150 or 300 ms are over.
        const letGo = await journey.hold(step.path, 'PATCH');
        await tapTwice(button(page, step.button), apartMs);
        await letGo();
        await expect(badge(page)).toHaveText(step.done);
        expect(await journey.calls(step.path, 'PATCH')).toHaveLength(1);
        expect(await dollars(journey, trade)).toEqual(step.dollars);
      });
    }

    // In all four cases the back end carries out the order, but the page gets no usable answer. It
    // must not report a failure or send again, but find out from the trade how things stand; with
    // `later` the order is carried out when `carryOut` is called.
    for (const [name, fault] of Object.entries<Omit<Detour, 'path'>>({
      'whose answer is lost': { drop: 'after' },
      'that a gateway gave up on': { status: 504, carriedOut: 'later' },
      'answered by a page': { status: 200, body: '<html>', carriedOut: 'now' },
      'answered 500': { status: 500, carriedOut: 'now' },
    })) {
      test(`${name} is seen as carried out`, async ({ page, journey }) => {
        const trade = await start(journey);
        const carryOut = await journey.detour({ path: step.path, method: 'PATCH', ...fault });
        await press(page, step.button);
        if (fault.carriedOut === 'later') await carryOut();
        // The page needs time to read the trade again, so the wait is longer than for a plain
        // answer.
        await expect(badge(page)).toHaveText(step.done, { timeout: 20_000 });
        await expect(problem(page)).toBeHidden();
        expect(await dollars(journey, trade)).toEqual(step.dollars);
      });
    }

    test('cut on its way out can be asked for again once it can no longer arrive', async ({
      page,
      journey,
    }) => {
      test.slow();
      const trade = await start(journey);
      // This request does not reach the back end, but the page cannot tell that from a lost
      // answer. It has to keep the person waiting until the request can no longer arrive, with the
      // chat open to them; a second try allowed too early could carry out the order twice.
      await journey.detour({ path: step.path, method: 'PATCH', drop: 'before' });
      await press(page, step.button);
      await expect(mentioned(page, /You can go on in the chat meanwhile/)).toBeVisible();
      await openChat(page);
      await write(page, 'One moment');
      await button(page, 'Go back').last().click();
      await expect(problem(page)).toContainText('Something went wrong. Please try again.', {
        timeout: 35_000,
      });
      await step.prepare(page);
      await press(page, step.button);
      await expect(badge(page)).toHaveText(step.done);
      expect(await dollars(journey, trade)).toEqual(step.dollars);
    });

    test('without a session leads to the sign-in', async ({ page, journey }) => {
      const trade = await start(journey);
      // The session ends after the page is ready, so the press itself is the first to find out.
      await journey.endSessions(trade[step.side]);
      await press(page, step.button);
      await expect(page.getByRole('alertdialog', { name: 'Session expired' })).toBeVisible();
      await press(page, 'OK');
      await journey.arriveAt('Login');
    });
  });
}

test('a chat loses nothing while its socket is down', async ({ page, journey }) => {
  const sockets: WebSocketRoute[] = [];
  // The route has to be set before the app connects, because it does not catch sockets that are
  // already open.
  await page.routeWebSocket(/\/cable$/, (socket) => {
    socket.connectToServer();
    sockets.push(socket);
  });
  const trade = await openTrade(journey);
  await openAs(journey, trade.taker, trade);
  await openChat(page);
  await expect.poll(() => sockets.length).toBe(1);
  await trade.step({ message: 'one' }, trade.broker);
  // A message from before the channel was open comes with the next regular read.
  await expect(page.getByText('one', { exact: true })).toBeVisible({ timeout: 15_000 });
  // From here on "two" arrives with no socket to announce it, and has to be picked up by reading
  // the chat.
  await sockets[0]!.close();
  await trade.step({ message: 'two' }, trade.broker);
  await write(page, 'three');
  await trade.step({ message: 'four' }, trade.broker);
  await expect(page.getByText('four', { exact: true })).toBeVisible({ timeout: 15_000 });
  // A list of texts has to match in number and order, so a message that is lost, doubled or out of
  // turn fails here.
  await expect(page.getByText(/^(one|two|three|four)$/)).toHaveText(['one', 'two', 'three', 'four']);
});

test('a chat stays where its person reads while a long answer is typed', async ({ page, journey }) => {
  const trade = await openTrade(journey);
  for (let line = 1; line <= 20; line += 1) await trade.step({ message: `Line ${line}` }, trade.broker);
  await openAs(journey, trade.taker, trade);
  await openChat(page);
  const newest = page.getByText('Line 20', { exact: true });
  const earlier = page.getByText('Line 8', { exact: true });
  const typing = page.getByText('typing...');
  const typeLongAnswer = async () => {
    await field(page, 'Message').fill('A long answer that needs several lines. '.repeat(5));
    await expect(typing).toBeVisible();
  };
  // The long text makes the field taller and takes room from the list. Whoever is at the end must
  // still see the newest message in full.
  await expect(newest).toBeInViewport({ ratio: 1 });
  await typeLongAnswer();
  await expect(newest).toBeInViewport({ ratio: 1 });

  await field(page, 'Message').fill('');
  await expect(typing).toBeHidden();
  // Away from the end the opposite holds: the list must not jump down. "typing..." is gone before
  // both measurements, so that its own line plays no part in them.
  await earlier.scrollIntoViewIfNeeded();
  const place = await earlier.boundingBox();
  await typeLongAnswer();
  await expect(typing).toBeHidden();
  expect(await earlier.boundingBox()).toEqual(place);
});

test('a slow picture stays in its place, and comes once', async ({ page, journey }) => {
  const trade = await openTrade(journey);
  await openAs(journey, trade.taker, trade);
  await openChat(page);
  // While the upload is held, another message arrives and the list is drawn anew; the waiting
  // picture has to survive that.
  const letGo = await journey.hold('/upload_attachment');
  await giveFile(page, 'Send a picture', 'assets/images/app/icon.png');
  await expect(page.getByLabel('Sending the picture')).toBeVisible();
  await trade.step({ message: 'Did you pay?' }, trade.broker);
  await expect(page.getByText('Did you pay?')).toBeVisible();
  await expect(page.getByLabel('Sending the picture')).toBeVisible();
  await letGo();
  await expect(button(page, 'Open picture')).toHaveCount(1);
  await expect(page.getByLabel('Sending the picture')).toBeHidden();
  await write(page, 'Yes');
  // Writing again brings the chat up to date, which must not add the picture a second time.
  await expect(button(page, 'Open picture')).toHaveCount(1);
  await press(page, 'Open picture');
  await expect(page.getByRole('dialog', { name: 'Picture' })).toBeVisible();
});

test('a message that does not go out stays in its field', async ({ page, journey }) => {
  const trade = await openTrade(journey);
  await openAs(journey, trade.taker, trade);
  await openChat(page);
  await journey.detour({ path: '/chats', method: 'POST', status: 500 });
  await field(page, 'Message').fill('Hello');
  await press(page, 'Send');
  await expect(page.getByRole('alertdialog')).toContainText('Failed to send message. Please try again.');
  await press(page, 'OK');
  await expect(field(page, 'Message')).toHaveValue('Hello');

  // Only the answer to this message is lost: the person must not have to write it again.
  await journey.detour({ path: '/chats', method: 'POST', drop: 'after' });
  await press(page, 'Send');
  await expect(field(page, 'Message')).toHaveValue('');
  // The back end has the message although its answer was lost. One copy in the chat shows that it
  // was neither dropped nor sent twice.
  await expect(page.getByText('Hello', { exact: true })).toHaveCount(1);
  await expect(page.getByRole('alertdialog')).toHaveCount(0);

  // The hold keeps the answer back until the person has left the chat, so the failure has to reach
  // them on the trade page and bring the text back to the field.
  const letGo = await journey.hold('/chats');
  await journey.detour({ path: '/chats', method: 'POST', status: 500 });
  await field(page, 'Message').fill('I have paid');
  await press(page, 'Send');
  await button(page, 'Go back').last().click();
  await journey.arriveAt('TradeDetail');
  await letGo();
  await answerAlert(page, 'Open chat', 'Failed to send message. Please try again.', 'I have paid');
  await expect(field(page, 'Message')).toHaveValue('I have paid');
});
