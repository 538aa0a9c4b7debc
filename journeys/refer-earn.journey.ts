/*
 * Browser tests of the referral page: the list with its totals, the code and link to share, the
 * currency of the payout, and a page that gets no proper answer. `open` signs a person in and goes
 * to the page; the fields given to it decide what there is to see, and without any there are no
 * referrals.
 */
import type { Page } from '@playwright/test';
import { expect, test, type Journey } from './support/journey';
import { button, copied, heading, press, radio } from './support/page';
import { tapTwice } from './support/tapTwice';

const NIGERIAN = {
  referrals: 23,
  referral_country: 'NG',
  referral_currency: { symbol: '₦', code: 'NGN' },
  verification_status: 'accepted',
};

const open = async (journey: Journey, fields: Record<string, unknown> = {}) => {
  await journey.openSignedIn(await journey.person(fields));
  await journey.openRoute('AgentReferEarn');
};

/**
 * Counts the rows of the list by the line that starts with "Joined", leaving out hidden ones.
 */
const joined = (page: Page) => page.getByText(/^Joined /).filter({ visible: true });

test('referrals are listed page by page and by their state, and the totals stay', async ({
  page,
  journey,
}) => {
  await open(journey, NIGERIAN);
  await expect(heading(page, 'Your referrals 23')).toBeVisible();
  await expect(joined(page)).toHaveCount(10);
  // One request for more fails. The ten rows stay, and the next press has to bring the page that
  // failed: 20 rows, then the last 3 of 23.
  await journey.detour({ path: '/referrals/activities', status: 422 });
  await press(page, 'Show more');
  await expect(page.getByText("Couldn't load more. Try again.")).toBeVisible();
  await press(page, 'Show more');
  await expect(joined(page)).toHaveCount(20);
  await press(page, 'Show more');
  await expect(joined(page)).toHaveCount(23);
  await expect(button(page, 'Show more')).toHaveCount(0);

  // A list that can't be read takes nothing else with it.
  await page.route(/referrals\/activities/, (route) => route.fulfill({ status: 422, json: {} }));
  await press(page, 'Paid');
  await expect(page.getByText("Couldn't load your referrals")).toBeVisible();
  await expect(page.getByText('₦30,648.00')).toBeVisible();
  await page.unrouteAll();
  await press(page, 'Rejected');
  await expect(heading(page, 'Your referrals 3')).toBeVisible();
  await expect(joined(page)).toHaveCount(3);
  await expect(page.getByText('₦30,648.00')).toBeVisible();
});

test('the code and the link are copied, shared and shown as a QR code', async ({ page, journey }) => {
  await open(journey);
  await expect(page.getByText('No referrals yet.')).toBeVisible();
  await press(page, 'Copy referral code');
  // Copying takes a moment, so the clipboard is polled until it matches. The code is letters and
  // digits and can go into the next pattern as it is.
  await expect.poll(() => copied(page)).toMatch(/^QS\d+$/);
  const code = await copied(page);
  await press(page, 'Copy referral link');
  await expect.poll(() => copied(page)).toMatch(new RegExp(`^http://[^/]+/auth/signup\\?ref=${code}$`));
  const link = await copied(page);
  await press(page, 'Share link');
  await expect.poll(() => copied(page)).toBe(`Join me on QuimbelSarnix. Sign up with my link: ${link}`);
  await press(page, 'QR code');
  await expect(page.getByRole('img', { name: 'QR code of your referral link' })).toBeVisible();
  await press(page, 'Hide QR');
  await press(page, /^Verify your identity to get paid/);
  await journey.arriveAt('AgentVerification');
});

test('rewards are paid in the currency that was saved last', async ({ page, journey }) => {
  await open(journey, NIGERIAN);
  const choice = (name: string) => radio(page, new RegExp(`^${name}`));
  await expect(choice('USDq')).toBeChecked();
  await journey.detour({
    path: '/payout-preference',
    method: 'PUT',
    status: 500,
    body: { message: 'Later' },
  });
  await choice('NGNq').click();
  await expect(page.getByRole('alert').filter({ hasText: 'Later' })).toBeVisible();
  await expect(choice('USDq')).toBeChecked();
  // The two taps may send one request between them; with the failed one before, that makes two.
  await tapTwice(choice('NGNq'), 100);
  await expect(choice('NGNq')).toBeChecked();
  expect(await journey.calls('/payout-preference', 'PUT')).toHaveLength(2);
});

test('without an answer the page offers to ask again', async ({ page, journey }) => {
  const person = await journey.person({ referrals: 2 });
  await journey.openSignedIn(person);
  // Several answers in a row are spoilt, so that asking again once does not help. The cast lets a
  // text stand in for the body.
  await journey.detour({ path: '/referrals/activities', status: 200, body: '<html>' as never, times: 4 });
  await journey.openRoute('AgentReferEarn');
  await expect(page.getByText("Couldn't load Refer & Earn")).toBeVisible({ timeout: 30_000 });
  // Some spoilt answers may be left, so Retry is pressed whenever it shows until both rows are
  // there. The short timeout leaves room for another round.
  await expect(async () => {
    const retry = button(page, 'Retry');
    if (await retry.isVisible()) await retry.click();
    await expect(joined(page)).toHaveCount(2, { timeout: 3000 });
  }).toPass();
});
