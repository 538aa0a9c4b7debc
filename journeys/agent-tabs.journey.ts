/*
 * Checks the main tabs of the app: the balances on the home, the list of movements with its
 * filter, and how both behave when a read fails or the person returns after a while. People are
 * created with known holdings and numbers of movements, so each screen has an exact expected
 * content. The last tests count requests or replace answers, which only works if the detours come
 * before the step that reads.
 */
import { expect, test } from './support/journey';
import { button, mentioned, movementRows, press, tab } from './support/page';

test('the home tells what one owns, and keeps it from other eyes', async ({ page, journey }) => {
  await journey.openSignedIn(await journey.person({ holdings: { USDq: 1250.5 }, agents: ['Zoe'] }));
  await expect(page.getByText('$1,250.50').first()).toBeVisible();
  await expect(page.getByText('Zoe')).toBeVisible();
  await press(page, 'Hide balances');
  // Counts every match in the page, so the amount may not linger anywhere, not even in an element
  // that is merely out of sight.
  await expect(page.getByText(/1,250/)).toHaveCount(0);
  await press(page, 'Show balances');
  await press(page, 'View all assets');
  await expect(tab(page, 'Assets')).toHaveAttribute('aria-selected', 'true');
  await expect(mentioned(page, /1,250\.5/)).toBeVisible();
});

test('who has no agent yet can still look for a gift or an order', async ({ page, journey }) => {
  await journey.openSignedIn(await journey.person({ agents: [] }));
  await press(page, 'See all, Your agents');
  await journey.arriveAt('AgentMyAgents');
});

test('the activity is narrowed, and keeps its filter while another tab is open', async ({
  page,
  journey,
}) => {
  await journey.openSignedIn(await journey.person({ movements: 10 }));
  await tab(page, 'Activity').click();
  await expect(movementRows(page)).toHaveCount(10);
  await press(page, 'All types');
  // The exact match shuts out longer texts that contain the word, and the last match is taken in
  // case it occurs more than once in the page.
  await page.getByText('Withdrawal', { exact: true }).last().click();
  await expect(movementRows(page)).toHaveCount(2);
  await tab(page, 'Home').click();
  await tab(page, 'Activity').click();
  await expect(movementRows(page)).toHaveCount(2);
  await press(page, 'Clear');
  await expect(movementRows(page)).toHaveCount(10);
  await movementRows(page).first().click();
  await journey.arriveAt('AgentTransactionDetail');
  await expect(page.getByText('Transaction ID')).toBeVisible();
});

test('of 5,000 movements only the rows near the screen are mounted', async ({ page, journey }) => {
  await journey.openSignedIn(await journey.person({ movements: 5000 }));
  await tab(page, 'Activity').click();
  await expect(movementRows(page).first()).toBeVisible();
  await expect(button(page, 'All types')).toBeInViewport({ ratio: 0.99 });
  // The wheel scrolls whatever lies under the pointer, so the pointer has to be over the list
  // first. Ten turns of 3,000 pixels then pass far more rows than may stay mounted.
  await page.mouse.move(200, 500);
  for (let turn = 0; turn < 10; turn++) await page.mouse.wheel(0, 3000);
  await page.waitForTimeout(500);
  // A plain count taken once, after a pause for the list to settle. If rows were kept after
  // scrolling past, the number would grow beyond 120.
  expect(await movementRows(page).count()).toBeLessThan(120);
});

test('what cannot be read says so, and can be read again', async ({ page, journey }) => {
  const person = await journey.person();
  // Answers the first request and its three repetitions.
  await journey.detour({ path: '/user-transactions', status: 500, body: {}, times: 4 });
  await journey.openSignedIn(person);
  await tab(page, 'Activity').click();
  // The error appears only after the repetitions have failed too, so the usual limit would be too
  // short.
  await expect(page.getByText("Couldn't load your activity")).toBeVisible({ timeout: 20_000 });
  await press(page, 'Retry');
  await expect(movementRows(page)).toHaveCount(8);
});

test('what one owns is read again when one comes back, and stays when that fails', async ({
  page,
  journey,
}) => {
  // The clock has to be installed before the app loads, so that the app's timers run on it and an
  // absence of 20 seconds can be played.
  await page.clock.install();
  await journey.openSignedIn(await journey.person({ holdings: { USDq: 1250.5 } }));
  const balance = page.getByText('$1,250.50').filter({ visible: true });
  const notice = button(page, "Couldn't refresh. Tap to retry.");
  const reads = async () => (await journey.calls('/assets')).length;
  await expect(balance).toBeVisible();
  await expect(movementRows(page)).toHaveCount(3);
  await journey.passStart();
  const before = await reads();

  await tab(page, 'Assets').click();
  await tab(page, 'Home').click();
  // Changing tabs right after a read must not cause another one; only coming back after an absence
  // does.
  expect(await reads()).toBe(before);
  await journey.leaveAppFor(20_000);
  await expect.poll(reads).toBe(before + 1);

  // The profile does not show the balance, so returning there reads nothing. The read follows when
  // the home is opened, and there it fails.
  await tab(page, 'Profile').click();
  await journey.leaveAppFor(20_000);
  expect(await reads()).toBe(before + 1);
  await journey.detour({ path: '/assets', status: 400 });
  await journey.detour({ path: '/user-transactions', status: 400 });
  await tab(page, 'Home').click();
  await expect(notice).toBeVisible();
  await expect(balance).toBeVisible();
  await expect(movementRows(page)).toHaveCount(3);
  await notice.click();
  await expect(notice).toBeHidden();
  // One read came with the first return, one failed on the home and one followed the tap. The 400
  // is thus not repeated by itself, unlike the 500 in the test above.
  expect(await reads()).toBe(before + 3);
});
