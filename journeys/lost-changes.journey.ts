/*
 * Checks that a change shows on the screen although the request that made it was answered with a
 * 504. A table holds, for each change, the data the person begins with, the screen to open, the
 * request to spoil, the taps that make the change and a locator for its result. One loop turns
 * each row into a test, which signs the person in, opens the screen, sets the detour, makes the
 * change and only then lets the server carry it out.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, test, type Journey, type Person } from './support/journey';
import { button, field, press, radio, shown } from './support/page';

interface Change {
  /** What the person has before. */
  fields: Record<string, unknown>;
  /**
   * Runs after the person was created and signed in, so it can look up ids that did not exist
   * before, as the checklist row does with its store.
   */
  route: (journey: Journey, person: Person) => Promise<[name: string, params?: object]>;
  /**
   * Spread into the detour next to the 504. The method narrows it to the request that changes
   * something.
   */
  request: { path: string; method: string };
  make: (page: Page, person: Person) => Promise<void>;
  /** What shows only once the change was made. */
  proof: (page: Page) => Locator;
}

const NIGERIAN = {
  referrals: 1,
  verification_status: 'accepted',
  referral_country: 'NG',
  referral_currency: { symbol: '₦', code: 'NGN' },
};

const CHANGES: Record<string, Change> = {
  'another currency': {
    fields: { alternate_currency: 'KES' },
    route: async () => ['Settings'],
    request: { path: '/v1/users/settings', method: 'PUT' },
    make: async (page) => {
      await press(page, 'Preferred Alternate Currency, KES');
      await page.getByRole('option', { name: 'USD - US Dollar' }).click();
      await press(page, 'OK');
    },
    // The option by itself is no proof, since it was there to be clicked before the change. Its
    // selected state is.
    proof: (page) => page.getByRole('option', { name: 'USD - US Dollar', selected: true }),
  },
  'no second factor': {
    fields: { otp_required_for_login: true },
    route: async () => ['Settings'],
    request: { path: '/v1/two_factor', method: 'DELETE' },
    make: async (page, { password }) => {
      await press(page, 'Disable Two Factor Authentication');
      await field(page, 'Current Password').fill(password);
      await press(page, 'Disable Two Factor');
      // The outcome is unknown at this point, and the person has to be told so before the message
      // and the form are closed.
      await expect(page.getByText(/This may have worked already/)).toBeVisible();
      await press(page, 'OK');
      await press(page, 'Close');
    },
    proof: (page) => button(page, 'Enable Two Factor Authentication'),
  },
  'a recipient who is removed': {
    fields: { movements: 0, recipients: [{ label: 'Ada', maskedAccount: '•••• 1234' }] },
    route: async () => ['AgentWithdrawBank', { amount: '20', country: 'US', currency: 'USD', min: 10 }],
    request: { path: '/payments/recipients', method: 'DELETE' },
    make: async (page) => {
      await press(page, 'Remove Ada');
      await press(page, 'Remove');
    },
    // Ada is the only saved recipient, so the field for a new account number shows once she is
    // gone.
    proof: (page) => field(page, 'Account number'),
  },
  'the currency of rewards': {
    fields: NIGERIAN,
    route: async () => ['AgentReferEarn'],
    request: { path: '/payout-preference', method: 'PUT' },
    make: (page) => radio(page, /^NGNq/).click(),
    // The same radio is there before the change, so it must be looked for as checked.
    proof: (page) => page.getByRole('radio', { name: /^NGNq/, checked: true }),
  },
  'a step of a checklist that is put off': {
    fields: { stores: [{ name: 'Harbour Books' }] },
    route: async (journey, person) => {
      const [store] = await journey.stores(person);
      return ['AgentStoreDetail', { storeId: store!.id, name: store!.name }];
    },
    request: { path: '/stores/', method: 'PATCH' },
    make: async (page) => {
      await press(page, /Set up your store/);
      await press(page, 'Not now: Add your team');
    },
    // A step that is put off counts as done, which makes it 1 of 4.
    proof: (page) => shown(page, '1/4 done'),
  },
};

for (const [name, { fields, route, request, make, proof }] of Object.entries(CHANGES)) {
  test(`${name} shows although the answer was lost`, async ({ page, journey }) => {
    const person = await journey.person(fields);
    await journey.openSignedIn(person);
    // The screen has to be open before the detour is set, so that the lost answer belongs to the
    // change and not to the way there.
    await journey.openRoute(...(await route(journey, person)));
    // The server carries it out only when the first look is over.
    const carryOut = await journey.detour({ ...request, status: 504, carriedOut: 'later' });
    await make(page, person);
    await carryOut();
    // The first look still finds the old state, so the screen needs time to look again.
    await expect(proof(page)).toBeVisible({ timeout: 15_000 });
    // Once the change shows, no message of a failure may be left beside it.
    await expect(page.getByRole('alert')).toHaveCount(0);
  });
}
