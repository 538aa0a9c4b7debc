/*
 * Drives the exchange rate screen in a browser: the chart, its ranges, the currency picker and the
 * converter. Each test signs in a fresh person through the journey fixture and then compares what
 * the page shows with fixed rates. Where a test needs a slow or failing chart request, it arranges
 * that before the tap or the navigation that sends it. The tests share the chart locator but no
 * state, and the buy rate of 0.86 also underlies the sums of the converter.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './support/journey';
import { button, field, press, shown, tab } from './support/page';

/**
 * The chart is found as a slider, so its reading can be checked through aria-valuetext and its
 * position through aria-valuenow.
 */
const chart = (page: Page) => page.getByRole('slider', { name: /^Rate chart/ });

test('the chart is read with a finger, and with the arrow keys', async ({ page, journey }) => {
  await journey.openSignedIn(await journey.person());
  await tab(page, 'Profile').click();
  await press(page, 'Exchange rates');
  await expect(shown(page, 'Buy rate · 1 USD in EUR')).toBeVisible();
  await expect(shown(page, '0.86')).toBeVisible();
  const box = (await chart(page).boundingBox())!;
  const middle = box.y + box.height / 2;
  await page.mouse.move(box.x + 5, middle);
  await page.mouse.down();
  // Matches the time of one point, in a form such as "Mar 4, 09:30".
  const pointTime = page.getByText(/^\w{3} \d+, \d\d:\d\d$/);
  await expect(pointTime).toBeVisible();
  const first = await pointTime.textContent();
  await page.mouse.move(box.x + box.width / 2, middle);
  await expect(pointTime).not.toHaveText(first!);
  // The finger ends 30 pixels beyond the right edge. The reading has to stay on the last point, at
  // 0.86, instead of vanishing.
  await page.mouse.move(box.x + box.width + 30, middle);
  await expect(chart(page)).toHaveAttribute('aria-valuetext', /^0.86, /);
  await expect(pointTime).toBeVisible();
  await page.mouse.up();
  await expect(shown(page, 'Buy rate · 1 USD in EUR')).toBeVisible();

  // The reading at rest is the yardstick for the keys: one step left must change it, one step
  // right must restore it, and End must return to it from position 0.
  const now = (await chart(page).getAttribute('aria-valuetext'))!;
  await chart(page).focus();
  await page.keyboard.press('ArrowLeft');
  await expect(chart(page)).not.toHaveAttribute('aria-valuetext', now);
  await expect(pointTime).toBeVisible();
  await page.keyboard.press('ArrowRight');
  await expect(chart(page)).toHaveAttribute('aria-valuetext', now);
  await page.keyboard.press('Home');
  await expect(chart(page)).toHaveAttribute('aria-valuenow', '0');
  await page.keyboard.press('End');
  await expect(chart(page)).toHaveAttribute('aria-valuetext', now);
});

test('every range, both sides and other currencies have their rates', async ({ page, journey }) => {
  await journey.openSignedIn(await journey.person());
  await journey.openRoute('AgentFxRates');
  await expect(chart(page)).toBeVisible();
  const placeOf = () => button(page, '3M').boundingBox();
  // Bounding boxes are relative to the viewport, so the scrolling has to be over before the button
  // is measured. Otherwise the tap could scroll the page and change the position by itself.
  await page.getByText('Converter').scrollIntoViewIfNeeded();
  const place = await placeOf();
  // The hold must stand before the tap that sends the request. While it lasts, the loading state
  // stays on screen and the range buttons can be checked for not having moved.
  const letGo = await journey.hold('/api/fx/chart-data', 'GET');
  await press(page, '3M');
  await expect(page.getByLabel('Loading the chart')).toBeVisible();
  expect(await placeOf()).toEqual(place);
  await letGo();
  for (const range of ['1D', '1M', '3M', '1Y']) {
    await press(page, range);
    // The text ends with the name of the range, as in "+1.25% · 3M", so a figure left over from
    // the range before does not satisfy it.
    await expect(page.getByText(new RegExp(`^[+-]\\d+\\.\\d\\d% · ${range}$`))).toBeVisible();
    await expect(chart(page)).toBeVisible();
  }
  await tab(page, 'Sell').click();
  await expect(shown(page, '0.8686')).toBeVisible();
  await press(page, 'Change currency');
  await field(page, 'Search currencies').fill('naira');
  await page.getByRole('option', { name: /NGN/ }).click();
  await expect(shown(page, 'Sell rate · 1 USD in NGN')).toBeVisible();
  await expect(shown(page, '1,547.72')).toBeVisible();
  // The rates of this currency have been collected for less than an hour.
  await press(page, 'Change currency');
  await page.getByRole('option', { name: /ZMW/ }).click();
  await press(page, '1W');
  await expect(shown(page, 'No rate history for this period yet.')).toBeVisible();
  // The current rate is still shown where the chart has no history to draw.
  await expect(shown(page, '23.432')).toBeVisible();
});

test('the converter counts both ways, with a comma for the decimals', async ({ page, journey }) => {
  await journey.openSignedIn(await journey.person());
  await journey.openRoute('AgentFxRates');
  const amount = field(page, /^Amount in/);
  await amount.fill('');
  // Typing key by key sends the comma through the field as a person would enter it. It becomes a
  // point, and 12.5 × 0.86 gives 10.75.
  await amount.pressSequentially('12,5');
  await expect(amount).toHaveValue('12.5');
  await expect(shown(page, '10.75')).toBeVisible();
  await press(page, 'Swap currencies');
  // The result becomes the new amount, and the same rate is used backwards: 10.75 / 0.86 = 12.50.
  // The sell rate of 0.8686 would give about 12.38.
  await expect(field(page, 'Amount in EUR')).toHaveValue('10.75');
  await expect(shown(page, '12.50')).toBeVisible();
});

test('rates that cannot be read are asked for again with a tap', async ({ page, journey }) => {
  await journey.openSignedIn(await journey.person());
  await journey.detour({ path: '/api/fx/chart-data', status: 503, times: 8 });
  await journey.openRoute('AgentFxRates');
  await expect(shown(page, "Couldn't load the chart")).toBeVisible({ timeout: 20_000 });
  await expect(shown(page, '-')).toBeVisible();
  await press(page, 'Change currency');
  const picker = page.getByRole('dialog', { name: 'Currency' });
  await expect(picker.getByText("Couldn't load the currency list")).toBeVisible();
  // Clicks near the top left corner of Close, not in its middle, where Playwright clicks by
  // default.
  await button(page, 'Close').click({ position: { x: 9, y: 9 } });
  await expect(picker).toBeHidden();
  // One button mends both.
  await press(page, 'Retry');
  await expect(shown(page, '0.86')).toBeVisible();
  await press(page, 'Change currency');
  await expect(page.getByRole('option', { name: /NGN/ })).toBeVisible();
});
