import { chromium } from '@playwright/test';
import { findChromium } from '../scripts/chromium.mjs';

const SLOWDOWN = 4;

/** Counts the modules that the bundle evaluates, by wrapping the function that defines them. */
const countModules = () => {
  let define;
  globalThis.evaluatedModules = 0;
  Object.defineProperty(globalThis, '__d', {
    get:
      () =>
      (factory, ...rest) =>
        define(
          (...given) => {
            globalThis.evaluatedModules++;
            return factory(...given);
          },
          ...rest,
        ),
    set: (given) => {
      define = given;
    },
  });
};

/** Opens a fresh phone-sized page, with the processor slowed down. */
const openPage = async (browser, prepare) => {
  const context = await browser.newContext({ viewport: { width: 412, height: 915 }, hasTouch: true });
  const page = await context.newPage();
  if (prepare) await page.addInitScript(prepare);
  const devTools = await context.newCDPSession(page);
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  return page;
};

/** The moment in the page's own time at which a text can be read. */
const timeOf = (page, text) =>
  page.waitForFunction(
    (wanted) => (document.body?.innerText.includes(wanted) ? performance.now() : false),
    text,
    { polling: 'raf' },
  );

const measureStart = async (browser, { url, text }, prepare) => {
  const page = await openPage(browser, prepare);
  await page.goto(url, { waitUntil: 'commit' });
  const ms = await (await timeOf(page, text)).jsonValue();
  const modules = await page.evaluate(() => globalThis.evaluatedModules);
  await page.context().close();
  return { ms, modules };
};

/** The fastest start of each, taken in turns so that the machine's moods meet both. */
export const compareStarts = async (targets, rounds) => {
  const browser = await chromium.launch({ executablePath: findChromium() });
  const fastest = targets.map(() => Infinity);
  for (let round = 0; round < rounds; round++) {
    for (const [place, target] of targets.entries()) {
      const { ms } = await measureStart(browser, target);
      fastest[place] = Math.min(fastest[place], ms);
    }
  }
  const modules = [];
  for (const target of targets) modules.push((await measureStart(browser, target, countModules)).modules);
  await browser.close();
  return targets.map((_target, place) => ({ ms: fastest[place], modules: modules[place] }));
};

const signIn = async (page, base, movements) => {
  const person = await (await page.request.post(`${base}/steering/people`, { data: { movements } })).json();
  await page.goto(base);
  await page.getByRole('button', { name: 'Login' }).click();
  await page.getByRole('textbox', { name: 'Email' }).fill(person.email);
  await page.getByRole('textbox', { name: 'Password' }).fill(person.password);
  await page.getByRole('button', { name: 'Sign In', exact: true }).click();
  await page.getByText('Recent activity').first().waitFor();
  // The home has to be at rest before the tap is timed.
  await page.waitForLoadState('networkidle');
  // After signing in, taps are held for a moment.
  await page.getByRole('tab', { name: 'Activity' }).click({ trial: true });
};

/** The rows of the tab in front; those of other tabs are not laid out. */
const listRows = () => {
  globalThis.shownRows = () =>
    [...document.querySelectorAll('[role="button"]')].filter(
      (button) => button.offsetParent && / · \d\d:\d\d/.test(button.textContent),
    );
};

const measureActivity = async (browser, base, movements) => {
  const page = await openPage(browser, listRows);
  await signIn(page, base, movements);
  const ms = await page.evaluate(
    () =>
      new Promise((resolve) => {
        const from = performance.now();
        const before = new Set(globalThis.shownRows());
        const look = () => {
          if (globalThis.shownRows().some((row) => !before.has(row))) resolve(performance.now() - from);
          else requestAnimationFrame(look);
        };
        document.querySelector('[role="tab"][aria-label="Activity"]').click();
        look();
      }),
  );
  await page.waitForTimeout(1500);
  const rows = await page.evaluate(() => globalThis.shownRows().length);
  await page.context().close();
  return { ms, rows };
};

/** How long the activity tab takes to show its first rows, and how many it keeps mounted. */
export const compareActivity = async (base, sizes, rounds) => {
  const browser = await chromium.launch({ executablePath: findChromium() });
  const results = sizes.map(() => ({ ms: Infinity, rows: 0 }));
  for (let round = 0; round < rounds; round++) {
    for (const [place, size] of sizes.entries()) {
      const { ms, rows } = await measureActivity(browser, base, size);
      results[place] = { ms: Math.min(results[place].ms, ms), rows };
    }
  }
  await browser.close();
  return results;
};
