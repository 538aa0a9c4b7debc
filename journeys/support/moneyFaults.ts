import type { Locator, Page } from '@playwright/test';
import type { Detour } from '../../sandbox/steering/detours';
import { expect, test, type Journey, type Person } from './journey';
import { button, mentioned, movementRows, press, problem, shown, tab, UNREACHABLE } from './page';
import { tapTwice } from './tapTwice';

export interface MoneyWay {
  page: Page;
  journey: Journey;
  person: Person;
}

/** One step of a flow: its button, the call that this makes, and the step after it. */
export interface MoneyStep {
  /** The name of the step's main button. */
  button: string;
  /** The button to press in a dialog that comes before the call, if there is one. */
  asks?: string;
  /** The end of the path that the button calls. */
  path: string;
  /** Fills in what the step needs, such as an e-mailed code. */
  prepare?: (way: MoneyWay) => Promise<void>;
  /** A text that stands only on the next step. */
  leadsTo: string;
}

/**
 * A flow that moves money, described so that the tests below can run it. The call of its last step moves the
 * money.
 */
export interface MoneyFlow {
  name: string;
  /** The mode in which the app starts, "agent" unless given. */
  mode?: 'agent' | 'legacy';
  /** Fields of the person who pays. */
  person?: Record<string, unknown>;
  /** Opens the form in the signed-in app and fills it. */
  fill: (way: MoneyWay) => Promise<void>;
  /**
   * A field of the form, which gets another value while a check is under way. Missing where the form cannot be
   * changed then.
   */
  field?: (page: Page) => Locator;
  otherValue?: string;
  /** Changes another choice in the form, such as the token that pays or the receiver. */
  chooseOther?: (page: Page) => Promise<unknown>;
  /** The amount in the result. */
  sum: string;
  steps: MoneyStep[];
  /** The text of the result when the server has not said how the flow ended. */
  pending?: string | RegExp;
  /** The text instead, if the app looks for the money itself and has found it. */
  found?: string;
  /** The button that asks for a new code or price, when the old one has expired on the last step. */
  renew?: string;
  /** The movements that the sandbox has made for this person, newest first. */
  moved?: (way: MoneyWay) => Promise<unknown[]>;
  /** How many movements the flow makes when it is carried out once. */
  movements?: number;
  /** Goes from the result to the place where the person sees the movement, and checks that it is there. */
  seesMovement: (way: MoneyWay) => Promise<void>;
  /** The text of the last button while the money is on its way, if that differs. */
  working?: string;
  /** The message when the last step is refused, if it is not the server's own. */
  refusal?: string;
  /** Whether the app needs nothing from the answer to the last step, so that an empty one is as good as any. */
  isUnread?: boolean;
  /**
   * Whether the last step places an order: it is done once the server has taken it, and can be repeated under
   * its key.
   */
  isOrder?: boolean;
  /** Whether this order has no idempotency key: if it may have been taken, it is never offered again. */
  hasNoKey?: boolean;
  /** Whether the app looks for this order at once, and tells it as done where it is there already. */
  isSoughtAtOnce?: boolean;
  /** For a form with a "Max" button: the amount that has left the wallet in the end. */
  spent?: (way: MoneyWay) => Promise<number>;
  /** The name of the "Max" button, if it has another one. */
  max?: string;
}

/**
 * When the answer did not tell how the flow ended, the person sees the money move within this time, without
 * pulling the page down.
 */
export const SETTLES_WITHIN_MS = 20_000;
/** How long the lists take on a slow network. */
const SLOW_READ_MS = 2000;
/** How long the app looks for the money itself before it gives up. */
const SEARCHES_FOR_MS = 60_000;

/** Presses the button of a step, and agrees if a dialog asks. */
const take = async (page: Page, { button: name, asks }: MoneyStep) => {
  await press(page, name);
  if (asks) await press(page, asks);
};

/** Leaves the flow, and looks for its movements and for the balance in the tabs of agent mode. */
export const findInTabs =
  (movements: number, left: string) =>
  async ({ page }: MoneyWay) => {
    while (!(await tab(page, 'Activity').isVisible())) {
      await press(page, (await button(page, 'Done').isVisible()) ? 'Done' : 'Back');
      await page.waitForTimeout(500);
    }
    const timeout = SETTLES_WITHIN_MS;
    await tab(page, 'Activity').click();
    await expect(movementRows(page)).toHaveCount(movements, { timeout });
    await tab(page, 'Assets').click();
    await expect(mentioned(page, left)).toBeVisible({ timeout });
  };

/** Runs a flow with each fault that can happen on the way of its money. */
export const survivesAllFaults = (flow: MoneyFlow) => {
  const { steps, mode = 'agent', pending = 'Processing', found, movements = 1 } = flow;
  const last = steps.at(-1)!;
  const moved = async (way: MoneyWay) =>
    (await (flow.moved?.(way) ?? way.journey.movements(way.person))).length;
  const callsOf = async ({ journey }: MoneyWay, { path }: MoneyStep) =>
    (await journey.calls(path, 'POST')).filter((call) => call.path.endsWith(path)).length;

  const start = async (
    page: Page,
    journey: Journey,
    fields: Record<string, unknown> = {},
  ): Promise<MoneyWay> => {
    const person = await journey.person({ movements: 0, ...flow.person, ...fields });
    await journey.openSignedIn(person, { mode });
    return { page, journey, person };
  };

  /** Goes on until a step is in front and ready for its button. */
  const goTo = async (way: MoneyWay, target: MoneyStep) => {
    await flow.fill(way);
    for (const step of steps) {
      await step.prepare?.(way);
      if (step === target) return;
      await take(way.page, step);
      await expect(shown(way.page, step.leadsTo)).toBeVisible();
    }
  };

  const startAt = async (page: Page, journey: Journey, step: MoneyStep) => {
    const way = await start(page, journey);
    await goTo(way, step);
    return way;
  };

  const detour = ({ journey }: MoneyWay, { path }: MoneyStep, other: Omit<Detour, 'path'>) =>
    journey.detour({ path, method: 'POST', ...other });

  const takeTwice = async (page: Page, { button: name, asks }: MoneyStep, apartMs: number) => {
    await tapTwice(button(page, name), apartMs);
    if (asks) await press(page, asks);
  };

  test.describe(flow.name, () => {
    for (const apartMs of [0, 150, 300]) {
      test(`each button tapped twice, ${apartMs} ms apart, acts once`, async ({ page, journey }) => {
        const way = await start(page, journey);
        await flow.fill(way);
        for (const step of steps) {
          await step.prepare?.(way);
          await takeTwice(page, step, apartMs);
          await expect(shown(page, step.leadsTo)).toBeVisible();
          await page.waitForTimeout(500);
          await expect(shown(page, step.leadsTo)).toBeVisible();
          expect(await callsOf(way, step)).toBe(1);
        }
        await expect(shown(page, flow.sum)).toBeVisible();
        expect(await moved(way)).toBe(movements);
      });
    }

    test('a refused button tapped twice asks once', async ({ page, journey }) => {
      const way = await start(page, journey);
      await flow.fill(way);
      for (const step of steps) {
        await step.prepare?.(way);
        await detour(way, step, { status: 400, body: { message: 'Paused' } });
        await takeTwice(page, step, 200);
        const told = (step === last && flow.refusal) || 'Paused';
        await expect(shown(page, told)).toBeVisible();
        await page.waitForTimeout(300);
        expect(await callsOf(way, step)).toBe(1);
        if (step !== last) await take(page, step);
      }
    });

    test('an answer that comes after an edit or a step back changes nothing', async ({ page, journey }) => {
      test.skip(!flow.field || steps.length === 1, 'nothing can be changed before the answer');
      const way = await start(page, journey);
      const changes = [
        { step: steps[0]!, change: () => flow.field!(page).fill(flow.otherValue ?? ''), endsAt: steps[0]! },
        { step: steps[0]!, change: () => flow.chooseOther?.(page), endsAt: steps[0]! },
        ...steps.slice(1, -1).map((step, place) => ({
          step,
          change: () => press(page, 'Back'),
          endsAt: steps[place]!,
        })),
      ];
      for (const { step, change, endsAt } of changes) {
        await goTo(way, step);
        const letGo = await journey.hold(step.path);
        const isAsked = page.waitForRequest((request) => new URL(request.url()).pathname.endsWith(step.path));
        await take(page, step);
        await isAsked;
        await change();
        await letGo();
        await expect(shown(page, step.leadsTo)).toBeHidden();
        await expect(button(page, endsAt.button)).toBeVisible();
      }
      expect(await moved(way)).toBe(0);
    });

    test('while the money is on its way nothing leads off, and its end is told', async ({
      page,
      journey,
    }) => {
      const way = await startAt(page, journey, last);
      const letGo = await journey.hold(last.path);
      await take(page, last);
      const working = button(page, flow.working ?? last.button);
      await expect(working).toHaveAttribute('aria-busy', 'true');
      await page.keyboard.press('Escape');
      await button(page, /^(Go b|B)ack$/)
        .first()
        .click({ force: true });
      const fields = await page.getByRole('textbox').filter({ visible: true }).all();
      await Promise.all(
        fields.map(async (field) => {
          const before = await field.inputValue();
          await field.fill('1', { timeout: 300 }).catch(() => undefined);
          await expect(field).toHaveValue(before);
        }),
      );
      await expect(working).toHaveAttribute('aria-busy', 'true');
      await letGo();
      await expect(shown(page, last.leadsTo)).toBeVisible();
      expect(await moved(way)).toBe(movements);
    });

    test('a check or a code that cannot be had leaves all as it is, and can be asked for again', async ({
      page,
      journey,
    }) => {
      test.skip(steps.length === 1, 'nothing is checked before');
      // The app may look for what was asked for before it offers that again.
      if (found) test.slow();
      const way = await start(page, journey);
      await flow.fill(way);
      const typed = await flow.field?.(page).inputValue();
      for (const step of steps.slice(0, -1)) {
        await step.prepare?.(way);
        for (const fault of [{ drop: 'before' }, { status: 200, body: '<html>' }, { status: 403 }] as const) {
          await detour(way, step, fault);
          await take(page, step);
          await expect(problem(page)).toHaveText(/\w{3}/);
          if (step === steps[0] && flow.field) await expect(flow.field(page)).toHaveValue(typed!);
        }
        await take(page, step);
        await expect(shown(page, step.leadsTo)).toBeVisible();
      }
    });

    test('without a connection each step says so, and the same button goes on once it is back', async ({
      page,
      journey,
    }) => {
      const way = await start(page, journey);
      await flow.fill(way);
      for (const step of steps) {
        await step.prepare?.(way);
        await expect(button(page, step.button)).toBeEnabled();
        await page.context().setOffline(true);
        await take(page, step);
        await expect(shown(page, UNREACHABLE)).toBeVisible();
        await page.context().setOffline(false);
        const alert = page.getByRole('alertdialog');
        if (await alert.isVisible()) await press(alert, 'OK');
        expect(await callsOf(way, step)).toBe(0);
        await take(page, step);
        await expect(shown(page, step.leadsTo)).toBeVisible();
      }
      expect(await moved(way)).toBe(movements);
    });

    test('a confirmation cut on its way out is pending, and moves nothing', async ({ page, journey }) => {
      if (found) test.slow();
      const way = await startAt(page, journey, last);
      await detour(way, last, { drop: 'before' });
      await take(page, last);
      await expect(shown(page, pending)).toBeVisible(found ? { timeout: SEARCHES_FOR_MS } : undefined);
      expect(await moved(way)).toBe(0);
    });

    for (const [name, fault] of Object.entries<Omit<Detour, 'path'>>({
      'whose answer is lost': { drop: 'after' },
      'that a gateway gave up on': { status: 504, carriedOut: 'later' },
      'answered by a page': { status: 200, body: '<html>', carriedOut: 'now' },
      'answered by nothing': { status: 200, body: null, carriedOut: 'now' },
      'answered 500 by a server that took it': { status: 500, carriedOut: 'now' },
    })) {
      test(`a confirmation ${name} is pending, and is seen soon`, async ({ page, journey }) => {
        test.skip(flow.isUnread === true && fault.body === null, 'it says all that there is to say');
        test.skip(fault.status === 500 && !flow.hasNoKey, 'it is repeated below');
        const way = await start(page, journey);
        await journey.detour({ path: '', method: 'GET', times: 999, lateMs: SLOW_READ_MS });
        await goTo(way, last);
        const carryOut = await detour(way, last, fault);
        await take(page, last);
        const isSought = flow.isSoughtAtOnce === true && fault.carriedOut !== 'later';
        const isPending = shown(page, pending);
        if (!isSought && !found) await expect(isPending).toBeVisible();
        if (fault.carriedOut === 'later') await carryOut();
        // With such lists it may take too long to stay for it.
        if (isSought) await expect(shown(page, last.leadsTo).or(isPending).first()).toBeVisible();
        else if (found) await expect(shown(page, found)).toBeVisible();
        else await expect(shown(page, last.leadsTo)).toBeHidden();
        await flow.seesMovement(way);
        expect(await moved(way)).toBe(movements);
      });
    }

    test('carried out but answered 500, the same confirmation moves nothing again', async ({
      page,
      journey,
    }) => {
      test.skip(flow.isOrder === true && !found, 'it ends well the second time, or there is none');
      const way = await startAt(page, journey, last);
      await detour(way, last, { status: 500, carriedOut: 'now' });
      await take(page, last);
      if (found) await expect(shown(page, found)).toBeVisible();
      else {
        const told = problem(page);
        await expect(told).toHaveText(/may have gone through/);
        await take(page, last);
        await expect.poll(() => callsOf(way, last)).toBe(2);
        // The button may stay disabled, because a used code is not taken again.
        await expect(button(page, last.button)).toHaveAttribute('aria-busy', 'false');
      }
      expect(await moved(way)).toBe(movements);
      await flow.seesMovement(way);
    });

    test('a confirmation is done only when the ledger says so', async ({ page, journey }) => {
      test.skip(flow.isOrder === true, 'an order is done when it was taken');
      const way = await start(page, journey);
      for (const status of ['Failed', 'CANCELLED', 'initiated']) {
        await goTo(way, last);
        await detour(way, last, { status: 200, body: { data: { status, transactionId: 'x' } } });
        await take(page, last);
        const told = problem(page);
        await expect(status === 'initiated' ? shown(page, pending) : told).toHaveText(
          /fail|didn't go through|Processing/i,
        );
        await expect(shown(page, last.leadsTo)).toBeHidden();
      }
    });

    for (const step of steps) {
      test(`a session that ended before ${step.path} leads to the sign-in`, async ({ page, journey }) => {
        const way = await startAt(page, journey, step);
        await journey.endSessions(way.person);
        await take(page, step);
        await expect(page.getByRole('alertdialog', { name: 'Session expired' })).toBeVisible();
        await press(page, 'OK');
        await expect(page.getByRole('alertdialog')).toHaveCount(0);
        await journey.arriveAt('Login');
        expect(await moved(way)).toBe(0);
      });
    }

    test('20 minutes in another app change no figure, and there is a way on', async ({ page, journey }) => {
      await page.clock.install();
      const way = await startAt(page, journey, last);
      await journey.leaveAppFor(20 * 60_000);
      if (flow.renew) {
        await expect(button(page, last.button)).toBeDisabled();
        await press(page, flow.renew);
        await expect.poll(() => callsOf(way, steps.at(-2)!)).toBe(2);
        await last.prepare?.(way);
      }
      await take(page, last);
      await expect(shown(page, last.leadsTo)).toBeVisible();
      expect(await moved(way)).toBe(movements);
    });

    test('the app closed at any step has moved nothing, or shows what it moved', async ({
      page,
      journey,
    }) => {
      const way = await start(page, journey);
      for (const step of steps) {
        await goTo(way, step);
        const callsBefore = await callsOf(way, step);
        const carryOut = await detour(way, step, { status: 504, carriedOut: 'later' });
        await take(page, step);
        await expect.poll(() => callsOf(way, step)).toBe(callsBefore + 1);
        await page.goto('about:blank');
        await page.goto('/');
        await journey.arriveAt(mode === 'agent' ? 'AgentTabs' : 'BottomNavigator');
        await carryOut();
        if (step !== last) expect(await moved(way)).toBe(0);
      }
      await flow.seesMovement(way);
    });

    for (const balance of flow.spent ? ['0.500001', '86.13', '999999999.999999'] : []) {
      test(`"Max" lets all of ${balance} go`, async ({ page, journey }) => {
        const way = await start(page, journey, { holdings: { USDq: Number(balance) } });
        // Servers send the values of fees as numbers or as texts.
        const fees = { transfer_fee: { unit: 'percent', value: '0.3', rate: '0.003' } };
        await journey.detour({ path: '/payments/fees', status: 200, body: { data: { fees } }, times: 99 });
        await flow.fill(way);
        await press(page, flow.max ?? 'Max');
        for (const step of steps) {
          await step.prepare?.(way);
          await take(page, step);
          await expect(shown(page, step.leadsTo)).toBeVisible();
        }
        const left = Number(balance) - (await flow.spent!(way));
        expect(left).toBeGreaterThanOrEqual(0);
        expect(left).toBeLessThan(0.0000011);
      });
    }
  });
};
