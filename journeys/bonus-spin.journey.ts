/*
 * Plays the bonus spin through the page: a person is created with a list of bought names to spin
 * for and, where it matters, the wallets that will be drawn. The draws are used up in their order,
 * by first spins and re-spins alike, so a test can say which wallet must show next. Faults are set
 * just before the step that meets them. The last two tests look at how the wheel moves, by its
 * style updates and by the lengths of its animations.
 */
import { expect, test, type Journey } from './support/journey';
import { button, press, texts } from './support/page';
import { tapTwice } from './support/tapTwice';

const ATLAS = { name: 'Agent-Atlas', tier: 'premium' };
const MINE = { name: 'Agent-Mine', tier: 'custom' };

/** The wheel turns for some seconds, and for longer on a busy machine. */
const LANDED = { timeout: 30_000 };

/**
 * The fields decide what the server holds, so they are given before anybody signs in. A test that
 * has to set a detour between signing in and opening the route does these steps itself.
 */
const open = async (journey: Journey, fields: Record<string, unknown>, params?: object) => {
  const person = await journey.person(fields);
  await journey.openSignedIn(person);
  await journey.openRoute('AgentBonusSpin', params);
  return person;
};

test('a wallet is drawn, replaced and kept, and then the next spin', async ({ page, journey }) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await open(journey, {
    spins: [ATLAS, MINE],
    draws: [
      { name: 'Agent-FernOne', bounty: 0 },
      { name: 'Agent-FernTwo', bounty: 12.5 },
      { name: 'Agent-FernThree', bounty: 0 },
    ],
  });
  await press(page, 'Back');
  await journey.openRoute('AgentMyAgents');
  await press(page, /^You have 2 bonus spins/);
  await expect(texts(page, 'Premium name claimed · Agent-Atlas')).toBeVisible();
  await expect(texts(page, 'You have 2 spins, one for each name you bought.')).toBeVisible();
  // Two taps in a row must count as one spin, which the single POST counted below shows.
  await tapTwice(button(page, 'Spin'), 100);
  await expect(texts(page, 'Agent-FernOne')).toBeVisible(LANDED);
  await expect(texts(page, 'No bounty on this one. Keep it or re-spin.')).toBeVisible();
  expect(await journey.calls('/genesis/spin', 'POST')).toHaveLength(1);

  await press(page, 'Re-spin, 2 left');
  // The old wallet has to be gone once the wheel turns again, before the new one shows: it can no
  // longer be kept.
  await expect(texts(page, 'Agent-FernOne')).toHaveCount(0);
  await expect(texts(page, 'Agent-FernTwo')).toBeVisible(LANDED);
  await expect(texts(page, 'Holds a $12.50 bounty')).toBeVisible();
  await expect(texts(page, '1 re-spin left. A re-spin replaces this wallet.')).toBeVisible();
  await tapTwice(button(page, 'Keep this wallet'), 200);
  await expect(
    texts(
      page,
      'Agent-Atlas is your payable name. Agent-FernTwo is your free bonus wallet. Both are in My agents.',
    ),
  ).toBeVisible();

  await press(page, 'Next spin');
  // In the viewport, not merely visible: on a page of 360 by 640 the new name could otherwise be
  // scrolled out of sight.
  await expect(texts(page, 'Custom name claimed · Agent-Mine')).toBeInViewport();
  await press(page, 'Spin');
  await expect(texts(page, 'Agent-FernThree')).toBeVisible(LANDED);
  await press(page, 'Keep this wallet');
  await press(page, 'See my agents');
  await journey.arriveAt('AgentMyAgents');
  // Neither the first visit nor the one through My agents may leave a spin route behind in the
  // stack.
  expect(await journey.routes()).toEqual(['AgentTabs', 'AgentMyAgents']);
});

test('a draw that was left is there again, and who leaves is asked first', async ({ page, journey }) => {
  await open(journey, { spins: [MINE], draws: [{ name: 'Agent-FernFour', bounty: 5 }] });
  await press(page, 'Spin');
  // Back is pressed while the wheel may still turn, so the question names no wallet yet. Once the
  // draw has landed, the same press names Agent-FernFour.
  await press(page, 'Back');
  await expect(page.getByText('Your spin is saved.')).toBeVisible();
  await press(page, 'Stay');
  await expect(texts(page, 'Agent-FernFour')).toBeVisible(LANDED);
  await press(page, 'Back');
  await expect(page.getByText(/^Agent-FernFour stays reserved/)).toBeVisible();
  await press(page, 'Leave');
  await journey.arriveAt('AgentTabs');
  await journey.openRoute('AgentBonusSpin');
  await press(page, 'Spin');
  await expect(texts(page, 'YOU DREW THIS EARLIER')).toBeVisible(LANDED);
});

test('a re-spin that arrives late is waited for, also by who leaves and comes back', async ({
  page,
  journey,
}) => {
  await open(journey, {
    spins: [MINE],
    draws: [
      { name: 'Agent-FernFive', bounty: 5 },
      { name: 'Agent-FernSix', bounty: 0 },
      { name: 'Agent-FernSeven', bounty: 0 },
    ],
  });
  await press(page, 'Spin');
  await expect(texts(page, 'Agent-FernFive')).toBeVisible(LANDED);
  // The app gets a 504, while the re-spin itself is carried out when the returned function is
  // called, so the test chooses the moment at which the new wallet becomes true.
  const lateRespin = { path: '/spin/reroll', status: 504, carriedOut: 'later' } as const;
  const carryOutFirst = await journey.detour(lateRespin);
  await press(page, 'Re-spin, 2 left');
  await expect(texts(page, /still checking which wallet is yours/)).toBeVisible(LANDED);
  await carryOutFirst();
  await expect(texts(page, /^Agent-Fern/)).toHaveText('Agent-FernSix', LANDED);

  const carryOutSecond = await journey.detour(lateRespin);
  await press(page, 'Re-spin, 1 left');
  await press(page, 'Back');
  await press(page, 'Leave');
  // The person left while the re-spin was open, so the route has to begin with waiting: a Spin
  // button here could land on Agent-FernSix, which is about to be replaced.
  await journey.openRoute('AgentBonusSpin');
  await expect(texts(page, 'Picking your wallet…')).toBeVisible();
  await carryOutSecond();
  await expect(button(page, 'Spin')).toBeEnabled(LANDED);
  await press(page, 'Spin');
  await expect(texts(page, 'Agent-FernSeven')).toBeVisible(LANDED);
});

test('spins run out, and refusals say what is left', async ({ page, journey }) => {
  await open(journey, { spins: [MINE] });
  await journey.detour({ path: '/genesis/spin', method: 'POST', status: 422, body: { message: 'It rests' } });
  await press(page, 'Spin');
  await expect(texts(page, 'It rests')).toBeVisible();
  await press(page, 'Spin');
  await expect(texts(page, 'YOU LANDED ON')).toBeVisible(LANDED);
  // The button still offers 2 re-spins when the 409 comes. The app has to believe the server
  // rather than its own count, and take the button away.
  await journey.detour({ path: '/spin/reroll', status: 409 });
  await press(page, 'Re-spin, 2 left');
  await expect(texts(page, 'No re-spins left. Keep this wallet to finish.')).toBeVisible();
  await expect(button(page, /^Re-spin/)).toHaveCount(0);

  // Only the answer is lost: the wallet is the person's own all the same.
  await journey.detour({ path: '/spin/done', drop: 'after' });
  await press(page, 'Keep this wallet');
  await expect(texts(page, 'LOCKED IN')).toBeVisible();
});

test('spins that cannot be read are not told as none', async ({ page, journey }) => {
  const person = await journey.person({ spins: [MINE] });
  await journey.openSignedIn(person);
  await journey.detour({ path: '/spin/credits', status: 400 });
  await journey.openRoute('AgentBonusSpin');
  await press(page, 'Retry');
  await expect(button(page, 'Spin')).toBeEnabled();
});

test('who is refused a spin has none left, and is shown the way to one', async ({ page, journey }) => {
  await open(journey, { spins: [MINE] });
  await journey.detour({ path: '/genesis/spin', method: 'POST', status: 403 });
  await press(page, 'Spin');
  await expect(texts(page, 'No spins right now')).toBeVisible();
  await press(page, 'Get an agent');
  await journey.arriveAt('AgentCheckout');
});

test('the wheel turns by itself, and leaves a slow phone free', async ({ page, journey }) => {
  await open(journey, { spins: [MINE] });
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Performance.enable');
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  // The answer is held back so that the wheel is still turning during the whole measurement.
  await journey.hold('/genesis/spin');
  await press(page, 'Spin');
  await expect(texts(page, 'Picking your wallet…')).toBeVisible();
  // The first second is left out, since starting the wheel changes the page too. The counter read
  // below only grows, so it is read twice and subtracted.
  await page.waitForTimeout(1000);
  const updates = async () => {
    const { metrics } = await devtools.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === 'RecalcStyleCount')!.value;
  };
  const before = await updates();
  await page.waitForTimeout(2000);
  // If a script turned the wheel, it would change the page for each of some 120 frames.
  expect((await updates()) - before).toBeLessThan(30);
});

test.describe('for people who ask for less motion', () => {
  test.use({ contextOptions: { reducedMotion: 'reduce' } });

  test('the wheel turns slowly, and lands after one short turn', async ({ page, journey }) => {
    await open(journey, { spins: [MINE] });
    // Not awaited here, because the promise ends after two animations and those start with the
    // press below. The replaced function still calls the real one, so the wheel moves as usual.
    const motions = page.evaluate(
      () =>
        new Promise<unknown[]>((resolve) => {
          const seen: unknown[] = [];
          const animate = Element.prototype.animate;
          Element.prototype.animate = function (frames, timing) {
            const { duration } = timing as KeyframeAnimationOptions;
            seen.push(duration);
            if (seen.length === 2) resolve(seen);
            return animate.call(this, frames, timing);
          };
        }),
    );
    await press(page, 'Spin');
    // The slow turn lasts 1600 ms and the landing 700 ms, in this order.
    expect(await motions).toEqual([1600, 700]);
    await expect(texts(page, 'YOU LANDED ON')).toBeVisible(LANDED);
  });
});
