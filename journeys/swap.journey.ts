/*
 * Drives the swap screen from choosing a currency to the finished swap, and checks both what the
 * person reads and what the back end recorded. The journeys that need a plain swap share
 * `fillSwap`, which leaves 10 USDq for KESq priced and ready to press; the others fill the form
 * themselves. Failures are set up with `journey.detour` just before the action that should meet
 * them, so the order of these lines decides which request fails. `swaps` counts the swaps sent, to
 * show when a press sent none.
 */
import type { Page } from '@playwright/test';
import { expect, test, type Journey } from './support/journey';
import { findInTabs, survivesAllFaults, type MoneyWay } from './support/moneyFaults';
import { button, choose, field, mentioned, press, tab } from './support/page';

const SWAP = '/smart-swap';
const SWAP_BUTTON = 'Swap USDq for KESq';

const amount = (page: Page) => field(page, /^Amount of/);
/**
 * Prices are asked for at `/smart-swap/quote`, so only a path that ends in `/smart-swap` counts as
 * a swap.
 */
const swaps = async (journey: Journey) =>
  (await journey.calls(SWAP, 'POST')).filter(({ path }) => path.endsWith(SWAP));

const receive = async (page: Page, symbol: string) => {
  await press(page, 'Select a currency');
  await choose(page, symbol);
};

const fillSwap = async ({ page, journey }: Pick<MoneyWay, 'page' | 'journey'>) => {
  await journey.openRoute('AgentSwap');
  const amountField = amount(page);
  // `isVisible` below answers at once without waiting, so the form has to be there first.
  await expect(amountField).toBeVisible();
  // Once a currency is chosen, the button no longer has this name, and there is nothing left to
  // choose.
  if (await button(page, 'Select a currency').isVisible()) await receive(page, 'KESq');
  // Emptied first, so that the 10 is a change, and asks for a price, even where the field already
  // holds it.
  await amountField.fill('');
  // Waits for the price, so that the next call is the swap itself.
  const priced = page.waitForResponse(/smart-swap.quote/);
  await amountField.fill('10');
  await priced;
};

// The expected sum follows from `fillSwap`: 10 USDq at 129.2 KESq each make 1,292.00 KESq.
survivesAllFaults({
  name: 'a swap',
  fill: fillSwap,
  field: amount,
  sum: '1,292.00 KESq',
  steps: [{ button: SWAP_BUTTON, path: SWAP, leadsTo: 'Swap complete' }],
  pending: 'Swap processing',
  found: 'Swap complete',
  seesMovement: findInTabs(1, '239.95'),
  max: 'Maximum',
  // The fee comes on top of the amount swapped, so both together are what left the balance.
  // `Number` keeps the plus an addition if either arrives as text.
  spent: async ({ journey, person }) => {
    const [{ fee, metadata }] = (await journey.movements(person)) as [any];
    return Number(metadata.swapDetails.fromAmount) + Number(fee);
  },
});

test('a swap goes there and back', async ({ page, journey }) => {
  const person = await journey.person({ holdings: { USDq: 100 } });
  await journey.openSignedIn(person);
  await journey.openRoute('AgentSwap');
  await expect(button(page, 'Select currency first')).toBeDisabled();
  await expect(button(page, 'Swap direction')).toBeDisabled();
  await receive(page, 'EURq');
  // The share includes the 0.5% fee: 40 of the 100 USDq divided by 1.005 leave 39.800995 to swap.
  await page.getByRole('slider', { name: 'Share of your balance' }).fill('40');
  await expect(amount(page)).toHaveValue('39.800995');
  const percent = field(page, 'Percent of balance');
  // A share above 100 is brought down to 100 once Enter confirms it.
  await percent.fill('250');
  await page.keyboard.press('Enter');
  await expect(percent).toHaveValue('100');
  await percent.fill('50');
  await page.keyboard.press('Enter');
  // 50 / 1.005 is 49.7512437…, cut after six decimals rather than rounded up, so that amount and
  // fee stay within the 50.
  await expect(amount(page)).toHaveValue('49.751243');
  await expect(mentioned(page, '≈ 42.7861')).toBeVisible();
  await expect(mentioned(page, '0.5% · 0.2488 USDq')).toBeVisible();
  await press(page, 'Swap USDq for EURq');
  await expect(mentioned(page, '42.7861 EURq')).toBeVisible();
  await expect(mentioned(page, 'Paid 49.7512 USDq · Fee 0.2488 USDq')).toBeVisible();
  await press(page, 'Swap again');
  await press(page, 'Swap direction');
  await expect(mentioned(page, 'Balance: 42.786 EURq')).toBeVisible();
  await press(page, 'Maximum');
  await press(page, 'Swap EURq for USDq');
  await expect(mentioned(page, 'Swap complete')).toBeVisible();
  // The newest movement comes first. The eight empty objects match whatever was there before, but
  // fix the length at ten, so a swap recorded twice would fail here.
  expect(await journey.movements(person)).toMatchObject([
    { memo: 'EURq to USDq swap' },
    { memo: 'USDq to EURq swap' },
    ...Array(8).fill({}),
  ]);
});

test('USDC is traded for a wallet that never held a dollar, with a comma for the cents', async ({
  page,
  journey,
}) => {
  await journey.openSignedIn(await journey.person({ holdings: { USDC: 20 } }));
  await journey.openRoute('AgentSwap', { mode: 'trade' });
  await expect(tab(page, 'Trade USDC')).toHaveAttribute('aria-selected', 'true');
  await amount(page).fill('0.5');
  await expect(mentioned(page, 'The minimum between USDq and USDC is $1.')).toBeVisible();
  await amount(page).fill('');
  // Typed key by key, as the comma has to pass through the field's own handling, which turns it
  // into a point. Typing adds to what is there, hence the emptying before.
  await amount(page).pressSequentially('12,5');
  await expect(amount(page)).toHaveValue('12.5');
  await expect(mentioned(page, 'No fee')).toBeVisible();
  await press(page, 'Trade USDC for USDq');
  await expect(mentioned(page, '12.50 USDq')).toBeVisible();
  await expect(mentioned(page, 'Paid 12.50 USDC')).toBeVisible();
});

test('a price that moved is shown before anything is swapped', async ({ page, journey }) => {
  await page.clock.install();
  await journey.openSignedIn(await journey.person({ swap_price_seconds: 1 }));
  await fillSwap({ page, journey });
  await expect(mentioned(page, '≈ 1,292.00')).toBeVisible();
  // This second passes in real time, which the page's installed clock does not govern, and
  // outlasts the one second set by `swap_price_seconds`.
  await page.waitForTimeout(1000);
  await journey.leaveAppFor(61_000);
  await press(page, SWAP_BUTTON);
  await expect(mentioned(page, 'The price moved. Check the new amount and tap again to swap.')).toBeVisible();
  await expect(mentioned(page, '≈ 1,290.71')).toBeVisible();
  // The first press only brought the new price, so no swap may have been sent yet.
  expect(await swaps(journey)).toHaveLength(0);
  await press(page, SWAP_BUTTON);
  await expect(mentioned(page, 'Swap complete')).toBeVisible();
});

test('a refused price blocks the swap until the amount changes; without a price the rate serves', async ({
  page,
  journey,
}) => {
  // The balance covers the 600, so the refusal comes from the supply of UGXq and not from the
  // person's own money.
  await journey.openSignedIn(await journey.person({ holdings: { USDq: 2000 } }));
  await journey.openRoute('AgentSwap');
  await receive(page, 'UGXq');
  await amount(page).fill('600');
  await expect(
    mentioned(page, 'There is not enough UGXq for this amount. Try less than $500.'),
  ).toBeVisible();
  const swap = button(page, 'Swap USDq for UGXq');
  await expect(swap).toBeDisabled();
  // With the quote failing, the amount comes from the rate: 100 USDq at 3,560 make 356,000 UGXq.
  await journey.detour({ path: '/smart-swap/quote', status: 503 });
  await amount(page).fill('100');
  await expect(mentioned(page, '≈ 356,000.00')).toBeVisible();
  await swap.click();
  await expect(mentioned(page, '356,000.00 UGXq')).toBeVisible();
});

test('while the app looks for a lost swap the person may leave or close it, and is led to the activity later', async ({
  page,
  journey,
}) => {
  await journey.openSignedIn(await journey.person());
  await fillSwap({ page, journey });
  // A 504 leaves open whether the swap was carried out, so the app has to look for it.
  await journey.detour({ path: SWAP, method: 'POST', status: 504 });
  await press(page, SWAP_BUTTON);
  await expect(mentioned(page, 'Processing your swap. This can take up to 90 seconds.')).toBeVisible();
  await press(page, 'Back');
  await journey.arriveAt('AgentTabs');
  await page.reload();
  await journey.arriveAt('AgentTabs');

  await fillSwap({ page, journey });
  // The warning still appears after the reload, so the unconfirmed swap is remembered beyond the
  // page's memory.
  await expect(mentioned(page, /^Your swap of 10.00 USDq to KESq isn't confirmed yet/)).toBeVisible();
  await press(page, SWAP_BUTTON);
  await press(page, 'Cancel');
  // The one swap is the lost one: cancelling the warning sent nothing.
  expect(await swaps(journey)).toHaveLength(1);
  await journey.detour({ path: SWAP, method: 'POST', status: 200, body: { data: { status: 'pending' } } });
  await press(page, SWAP_BUTTON);
  await press(page, 'Swap anyway');
  await expect(mentioned(page, 'USDq → KESq')).toBeVisible();
  await press(page, 'View activity');
  await expect(tab(page, 'Activity')).toHaveAttribute('aria-selected', 'true');
});

test('a server error that is carried out late is found, also when the first looks fail', async ({
  page,
  journey,
}) => {
  // Starting without movements, the single one at the end proves that the late swap was carried
  // out just once.
  const person = await journey.person({ movements: 0 });
  await journey.openSignedIn(person);
  await fillSwap({ page, journey });
  const carryOut = await journey.detour({ path: SWAP, method: 'POST', status: 500, carriedOut: 'later' });
  await press(page, SWAP_BUTTON);
  await journey.detour({ path: '/assets', status: 503, times: 2 });
  const failedLooks = async () =>
    (await journey.calls('/assets')).filter(({ status }) => status === 503).length;
  // Both looks must have failed before the swap is carried out; otherwise an early look could find
  // it and the failures would go untested.
  await expect.poll(failedLooks).toBe(2);
  await carryOut();
  await expect(page.getByText('Swap complete')).toBeVisible({ timeout: 30_000 });
  expect(await journey.movements(person)).toHaveLength(1);
});

test('a share that was typed is shown and priced before it can be sent', async ({ page, journey }) => {
  await journey.openSignedIn(await journey.person({ holdings: { USDC: 200 } }));
  await journey.openRoute('AgentSwap', { mode: 'trade' });
  // An old amount that differs from the share: if it were sent instead, 5.00 would be paid and not
  // 100.00.
  await amount(page).fill('5');
  await field(page, 'Percent of balance').fill('50');
  await expect(amount(page)).toHaveValue('100');
  await press(page, 'Trade USDC for USDq');
  await expect(mentioned(page, 'Paid 100.00 USDC')).toBeVisible();
});

test('without a price nothing can be swapped', async ({ page, journey }) => {
  await journey.openSignedIn(await journey.person());
  // Both sources have to go, as the rate would serve if only the quote failed. The quote still
  // answers, with zero, so the wait in `fillSwap` ends.
  await journey.detour({ path: '/dynamic-fee/all', status: 200, body: { data: [] }, times: 99 });
  await journey.detour({
    path: '/smart-swap/quote',
    status: 200,
    body: { data: { toAmount: '0' } },
    times: 99,
  });
  await fillSwap({ page, journey });
  await expect(mentioned(page, 'There is no price for this swap right now. Try again later.')).toBeVisible();
  await expect(button(page, SWAP_BUTTON)).toBeDisabled();
});

test('rates and balances that cannot be read say so, with a retry', async ({ page, journey }) => {
  await journey.openSignedIn(await journey.person());
  // The home reads the same rates.
  await expect(mentioned(page, 'Across 3 tokens')).toBeVisible();
  // Set only after the home has its rates, so that its reading uses up neither failure.
  await journey.detour({ path: '/dynamic-fee/all', status: 400, times: 2 });
  await journey.openRoute('AgentSwap');
  await expect(mentioned(page, "Couldn't load rates")).toBeVisible();
  await press(page, 'Retry');
  await expect(amount(page)).toBeVisible();
});
