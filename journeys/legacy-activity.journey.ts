/*
 * Checks the transfer list of the legacy mode, the details of one transfer and the short list on
 * the home. Most tests go through a shared opener that makes a person with given transfers, signs
 * in and opens the activity. From there they scroll, search, or make requests fail or arrive late,
 * and check both the page and the requests recorded by the journey. Where a failure must hit a
 * later request, it is set up after the earlier content is visible.
 */
import type { Page, Route } from '@playwright/test';
import { expect, test, type Journey, type Person } from './support/journey';
import { button, copied, field, heading, press } from './support/page';

const HISTORY = '/v1/crypto_transfers';

/**
 * Cards are recognised by the token symbol in their text.
 */
const cards = (page: Page) => button(page, /USDT|VLTRN/);

/**
 * The transfers may be a number of them or a list of records with chosen members. The person is
 * returned because a test may need the e-mail address later.
 */
const openActivity = async (journey: Journey, transfers: unknown): Promise<Person> => {
  const money = { available_balances: { USDT: 100 }, alternate_currency: 'KES' };
  const person = await journey.person({ transfers, ...money });
  await journey.openSignedIn(person, { mode: 'legacy' });
  await journey.openRoute('AccountActivity');
  return person;
};

/** The numbers of the pages that the app has asked for; the home reads the first one too. */
const pagesAsked = async (journey: Journey) =>
  (await journey.calls(`${HISTORY}?page=`, 'GET')).map(({ path }) => Number(path.split('=')[1]));

/** The list grows while one scrolls. */
const scrollDownTo = async (page: Page, text: string) => {
  // Wheel events go to whatever lies under the pointer, so it is first put over the list.
  await page.mouse.move(200, 600);
  // Each new page of transfers pushes the end further down, so one scroll may not do. Wheel and
  // check repeat together, and the short wait of 500 ms keeps the rounds quick.
  await expect(async () => {
    await page.mouse.wheel(0, 4000);
    await expect(page.getByText(text)).toBeInViewport({ timeout: 500 });
  }).toPass();
};

test('the activity loads as one scrolls, up to its end', async ({ page, journey }) => {
  await openActivity(journey, 45);
  await expect(heading(page, 'Transaction Volume (USDT)')).toBeVisible();
  // Before any scrolling, no page beyond the first may have been asked for.
  expect(Math.max(...(await pagesAsked(journey)))).toBe(1);
  await scrollDownTo(page, 'All transactions loaded');
  // The first page is left out because the home reads it as well. The exact list proves that the
  // later pages were asked for in order and once each.
  expect((await pagesAsked(journey)).filter((asked) => asked > 1)).toEqual([2, 3, 4]);
});

test('a search finds what lies on pages that nobody scrolled to', async ({ page, journey }) => {
  // The one match is the last of 50, far beyond the first page.
  const transfers = Array.from({ length: 50 }, (_, place) => ({
    to_description: place === 49 ? 'Zoe Laurent' : 'Grace Okafor',
    external_status: place === 49 ? 'unconfirmed' : 'completed',
  }));
  await openActivity(journey, transfers);
  await expect(cards(page).first()).toBeVisible();
  await field(page, 'Search transactions').fill('zoe');
  // Given a single pattern, toHaveText fails if the locator finds several elements. This line thus
  // also proves that one card is left. Its unconfirmed status is shown as Expired.
  await expect(cards(page)).toHaveText(/Expired.*Zoe Laurent/);
  await press(page, 'Filters');
  await press(page, 'Completed');
  // The filter and the search apply together: the one match is not completed, so nothing remains.
  await expect(page.getByText('No transactions found')).toBeVisible();
  await press(page, 'Reset Filters');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // Resetting the filters leaves the search in place, so the list still holds the one match.
  await expect(cards(page)).toHaveText(/Zoe Laurent/);
});

test('a page that fails is told, and the activity begins anew', async ({ page, journey }) => {
  await openActivity(journey, 30);
  await expect(cards(page).first()).toBeVisible();
  // Set after the first cards are visible, so that the failure meets a later page and not the
  // opening of the list.
  await journey.detour({ path: HISTORY, method: 'GET', status: 500 });
  await scrollDownTo(page, 'Failed to load transactions. Please try again.');
  await press(page, 'Try Again');
  await expect(cards(page).first()).toBeVisible();
});

test('an activity that could not be refreshed on return says so', async ({ page, journey }) => {
  await openActivity(journey, 3);
  await expect(cards(page)).toHaveCount(3);
  // Kept in a constant because unroute removes a handler by the same address and the same
  // function.
  const fail = (route: Route) => route.fulfill({ status: 422 });
  await page.route(`**${HISTORY}?page=1`, fail);
  await journey.leaveAppFor(1000);
  const retry = button(page, "Couldn't refresh. Tap to retry.");
  await expect(retry).toBeVisible();
  await page.unroute(`**${HISTORY}?page=1`, fail);
  await retry.click();
  // The refresh warning goes away once the list has been read again, and the three cards are still
  // three.
  await expect(retry).toBeHidden();
  await expect(cards(page)).toHaveCount(3);
});

test('a transfer is shown as it stands, whatever answer comes late', async ({ page, journey }) => {
  await page.clock.install();
  const person = await openActivity(journey, 0);
  await expect(page.getByText('No transactions found')).toBeVisible();
  const receiver = await journey.person();
  await journey.openRoute('SendPayment');
  await field(page, 'Amount (USD)').fill('10');
  await field(page, 'Recipient Address').fill(receiver.email);
  await press(page, new RegExp(`^${receiver.firstName}`));
  await press(page, 'Preview');
  await press(page, 'Submit');
  await journey.arriveAt('AccountActivityDetails');
  await expect(page.getByText('Confirmation Required')).toBeVisible();

  // Two quick taps must count as one. The two mails expected below are one from the submit and one
  // from this double tap.
  await button(page, ' Resend Email Confirmation').dblclick();
  await expect(page.getByRole('alertdialog')).toContainText('Email confirmation has been sent');
  await page.getByRole('alertdialog').getByRole('button').click();
  const mails = await journey.mails(person.email);
  expect(mails.map(({ subject }) => subject)).toEqual(Array(2).fill('Confirm your transfer'));

  // An answer from before the link was opened arrives after the newer one.
  const id = (await journey.calls('/resend_confirmation'))[0]!.path.split('/').at(-2);
  // A promise that is settled from outside: the handler below waits for it until the test calls
  // letGo.
  let letGo = () => undefined as void;
  const held = new Promise<void>((resolve) => (letGo = resolve));
  const answerLate = async (route: Route) => {
    await held;
    await route.fulfill({ json: { id, external_status: 'needs_confirmation' } });
  };
  // One request is held and the following ones pass. The first return to the app therefore hangs
  // with a progress bar, while the second gets the current state.
  await page.route(`**${HISTORY}/${id}`, answerLate, { times: 1 });
  await journey.leaveAppFor(1000);
  await expect(page.getByRole('progressbar')).toBeVisible();
  // The link is opened through a request of its own, so the app's page stays where it is and knows
  // nothing of the confirmation yet.
  await page.request.get(mails[0]!.link!);
  await journey.leaveAppFor(1000);
  await expect(page.getByText('COMPLETED')).toBeVisible();
  // The wait begins before the answer is let go, or the response could slip by unseen.
  const isLate = page.waitForResponse(`**${HISTORY}/${id}`);
  letGo();
  await isLate;
  // Copying and its feedback take place after the late answer has arrived. This gives the app the
  // chance to apply it before the last line checks that the old state has not come back.
  await press(page, 'Copy transaction ID');
  await expect(button(page, 'Copied transaction ID')).toBeVisible();
  await expect(page.getByText('10.20 USD')).toBeVisible();
  await expect(page.getByText('Confirmation Required')).toBeHidden();
});

test('without any transfer to show there is a way on and a way back', async ({ page, journey }) => {
  // The id contains a slash, so it has to be encoded to remain one part of the address.
  await openActivity(journey, [{ id: '7/8', to_description: 'Zoe Laurent' }]);
  // With its closing slash the path means a single transfer and leaves the list alone. The answer
  // reports success but carries no JSON, and must still lead to the error message.
  await journey.detour({ path: `${HISTORY}/`, status: 200, body: '<html>' });
  await journey.openRoute('AccountActivityDetails', { transferId: '7/8' });
  await expect(page.getByText("Couldn't load this transaction")).toBeVisible();
  await press(page, 'Retry');
  await expect(page.getByText('Zoe Laurent').last()).toBeVisible();
  await press(page, 'Copy transaction ID');
  expect(await copied(page)).toBe('7/8');
  await button(page, 'Go back').last().click();
  await journey.arriveAt('AccountActivity');
});

test('the home shows the five latest transfers, after a failure too', async ({ page, journey }) => {
  const transfers = Array.from({ length: 7 }, (_, place) => ({
    transfer_type: place === 0 ? 'sent withdrawal' : 'received transfer',
    net_amount: String(1250 + place),
    gross_amount_currency: 'USDT',
  }));
  const person = await journey.person({ transfers });
  // Stands before sign-in, because the home reads the transfers as soon as it opens.
  await journey.detour({ path: HISTORY, method: 'GET', status: 422, body: { error: 'Closed for a minute' } });
  await journey.openSignedIn(person, { mode: 'legacy' });
  await expect(page.getByText('Closed for a minute')).toBeVisible();
  await press(page, 'Try Again');
  const rows = button(page, /[-+] USD/);
  await expect(rows).toHaveCount(5);
  // The texts of the row run together without spaces. The last hyphen before USD is the minus sign
  // of the amount, not part of the date.
  await expect(rows.first()).toHaveText(/Sent Withdrawal\d{4}-\d\d-\d\d- USD 1250\.00/);
  // The second row is a received transfer, since just the first of the seven was made a
  // withdrawal.
  await rows.nth(1).click();
  await expect(page.getByText('You received')).toBeVisible();
});
