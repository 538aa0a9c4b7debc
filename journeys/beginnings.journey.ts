/*
 * Opens routes of the app with answers that hold nothing, and tells two cases apart by what was
 * known before. In the first table the read fails or is empty from the start, so the route has to
 * offer the way to begin and no Retry. In the second the real values are seen first, then a
 * refresh brings null data, and the old values have to stay beside a button that asks again.
 */
import { expect, test } from './support/journey';
import { button, press, shown } from './support/page';

const CHECK = /\/v1\/(verifications|kyc_user_details)$/;

for (const { route, asks, told, reply, way, mode = 'agent' } of [
  {
    route: 'AgentVerification',
    asks: CHECK,
    told: 'a 422',
    reply: { status: 422 },
    way: 'Start verification',
  },
  {
    route: 'KYCForm',
    mode: 'legacy',
    asks: CHECK,
    told: 'an empty list',
    reply: { json: [] },
    way: 'Submit',
  },
  {
    route: 'AgentDepositAccount',
    asks: /\/(deposit-account\/status|kyc-status)$/,
    told: 'a 404',
    reply: { status: 404, json: { message: 'Not found' } },
    way: 'Start setup',
  },
  { route: 'AgentBonusSpin', asks: /\/credits$/, told: 'nothing', reply: { body: '' }, way: 'Get an agent' },
  {
    route: 'AgentReferEarn',
    asks: /\/referrals\/activities/,
    told: 'null',
    reply: { json: { data: null } },
    way: 'Share link',
  },
] as const) {
  test(`${told} in place of what somebody does not have yet shows the way to begin: ${route}`, async ({
    page,
    journey,
  }) => {
    await page.route(asks, (request) => request.fulfill(reply));
    const person = await journey.person();
    await journey.openSignedIn(person, { mode });
    // The wait starts before the route opens, or an answer that came quickly would be missed and
    // the test would hang. Without it, the check for Retry could pass before the answer is there.
    const answer = page.waitForResponse(asks);
    await journey.openRoute(route);
    await answer;
    await expect(button(page, way)).toBeEnabled();
    await expect(button(page, 'Retry')).toHaveCount(0);
  });
}

for (const { route, asks, first, known } of [
  { route: 'AgentStoreActivity', asks: /\/payments\?/, known: '12 of 12 payments' },
  { route: 'AgentStoreReports', asks: /\/sales/, first: 'All', known: /^[1-9]\d+\.\d\d USDq$/ },
  { route: 'AgentReferEarn', asks: /\/referrals\/activities/, known: 'Your referrals 3' },
]) {
  test(`nothing in place of what somebody is known to have leaves it as it is: ${route}`, async ({
    page,
    journey,
  }) => {
    await page.clock.install();
    const person = await journey.person({ referrals: 3, stores: [{ payments: 12 }] });
    await journey.openSignedIn(person);
    await journey.openRoute(route, { storeId: (await journey.stores(person))[0]!.id });
    if (first) await press(page, first);
    await expect(shown(page, known)).toBeVisible();
    // Reads still under way must end first: the route added next answers what is asked from then
    // on.
    await page.waitForLoadState('networkidle');
    await page.route(asks, (request) => request.fulfill({ json: { data: null } }));
    await journey.leaveAppFor(60_000);
    await expect(button(page, "Couldn't refresh. Tap to retry.")).toBeVisible();
    await expect(shown(page, known)).toBeVisible();
  });
}
