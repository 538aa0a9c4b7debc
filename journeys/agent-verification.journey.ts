/*
 * Takes a person through the identity check: personal details, then documents and a selfie, then
 * the verdict. The first test walks the whole way and counts the requests, so that double clicks
 * and a closed scan cannot send anything twice. The others start at a given stage, set by the
 * person's verification status, and look at refusals, failed reads and an answer that comes late.
 * The form helper expects an empty form, because it looks for a country that is not selected yet.
 */
import type { Page } from '@playwright/test';
import { expect, test, type Journey } from './support/journey';
import { handInDocuments } from './support/kyc';
import { button, choose, field, heading, press, problem, select } from './support/page';

const open = async (journey: Journey, fields: Record<string, unknown> = {}) => {
  const person = await journey.person(fields);
  await journey.openSignedIn(person);
  await journey.openRoute('AgentVerification');
  return person;
};

/**
 * The helper for choosing takes the option before the search text, the other way round from this
 * one. The search narrows the list, and the option then picks the row.
 */
const pick = async (page: Page, row: string | RegExp, search: string, option: string | RegExp) => {
  await select(page, row).click();
  await choose(page, option, search);
};

const fillIn = async (page: Page) => {
  await field(page, 'Street address').fill('12 Harbour Road');
  await field(page, 'City').fill('Lagos');
  await field(page, 'State / province').fill('Lagos');
  await field(page, 'Postal code').fill('100001');
  await pick(page, 'Country, not selected', 'nigeria', /^Nigeria/);
  // Typed with the country code in front on purpose. The app splits it, so 2348012345678 is sent
  // as code 234 and number 8012345678.
  await field(page, 'Phone number').fill('2348012345678');
  await field(page, 'National Identification Number (NIN)').fill('12345678901');
};

test('a person is verified, from the details to the verdict', async ({ page, journey }) => {
  const person = await journey.person();
  await journey.openSignedIn(person);
  await press(page, 'Profile');
  await press(page, /Identity verification.*Not verified/);
  await press(page, 'Start verification');

  await press(page, 'Continue');
  // One mistake for each of seven rows (the phone number and its code share one), and the line above the
  // button.
  await expect(problem(page)).toHaveCount(8);
  await expect(page.getByText("A few fields need attention. They're marked above.")).toBeVisible();
  await fillIn(page);
  await expect(select(page, 'Country code, +234')).toBeVisible();
  await expect(problem(page)).toHaveCount(0);
  // Letters and signs are dropped as they are typed, which leaves 12. Two digits are too few, so
  // going on is refused before anything is sent.
  await field(page, 'Phone number').fill('12a-b!');
  await expect(field(page, 'Phone number')).toHaveValue('12');
  await press(page, 'Continue');
  await expect(problem(page)).toHaveText('Phone numbers are 7 to 15 digits.');
  await field(page, 'Phone number').fill('2348012345678');

  // Refuses the first save only. The server's own words must reach the person, and the filled form
  // must stay so that it can be sent again.
  await journey.detour({
    path: '/kyc_user_details',
    method: 'POST',
    status: 422,
    body: { message: 'This number is taken' },
  });
  await press(page, 'Continue');
  await expect(problem(page)).toHaveText('This number is taken');
  // A double click may save only once. Together with the refused try that makes the two requests
  // expected below.
  await button(page, 'Continue').dblclick();
  await expect(heading(page, 'Next: your ID and a selfie')).toBeVisible();
  const sent = await journey.calls('/kyc_user_details', 'POST');
  expect(sent).toHaveLength(2);
  // Compares the whole body, so an additional field would fail the test as well as a missing one.
  expect(sent[1]!.body).toEqual({
    kyc_user_detail: {
      address: '12 Harbour Road',
      city: 'Lagos',
      state: 'Lagos',
      zip_code: '100001',
      country: 'Nigeria',
      national_id_number: '12345678901',
      phone: '8012345678',
      phone_code: '234',
      idType: 'national_id',
    },
  });

  await press(page, 'Scan my ID');
  // Closing the scan must bring the button back and may not record a verification, since no
  // documents were handed in.
  await press(page, 'Close identity check');
  await expect(button(page, 'Scan my ID')).toBeEnabled();
  expect(await journey.calls('/verifications.json')).toHaveLength(0);
  await button(page, 'Scan my ID').dblclick();
  await handInDocuments(page);
  await expect(heading(page, "We're checking your documents")).toBeVisible();
  await expect(page.getByText("Documents sent. We'll let you know once they're reviewed.")).toBeVisible();
  // One token was fetched for the closed scan and one for the second, despite the double click.
  // Only the finished scan led to a verification.
  expect(await journey.calls('/sumsub/access_token')).toHaveLength(2);
  expect(await journey.calls('/verifications.json')).toHaveLength(1);

  // The verdict comes some time after the documents, so the screen is left and opened again until
  // it shows. Each turn begins and ends on that screen, which lets the next one start with the way
  // back.
  await expect(async () => {
    await press(page, 'Back');
    await journey.arriveAt('AgentTabs');
    await press(page, /^Identity verification/);
    await expect(heading(page, "You're verified")).toBeVisible({ timeout: 1500 });
  }).toPass();
  await press(page, 'Back');
  await expect(button(page, /Identity verification.*Verified/)).toBeVisible();
});

test('a refused person can try again, and is told why a scan cannot start', async ({ page, journey }) => {
  await open(journey, { verification_status: 'Denied' });
  await expect(heading(page, "We couldn't verify you")).toBeVisible();
  await expect(page.getByRole('link', { name: /Contact support/ })).toBeVisible();
  // Each answer spoils one try at a different request, and each has a message of its own. The
  // person stays on the same screen in between, so the same button serves for the next try.
  for (const [detour, told] of [
    [{ path: '/sumsub', status: 403 }, "Verification isn't available in this version of the app."],
    [{ path: '/sumsub', status: 200, body: {} }, /^We couldn't open verification\./],
    [{ path: '/v1/verifications', status: 404, body: {} }, /^We couldn't start verification yet\./],
  ] as const) {
    await journey.detour(detour);
    await press(page, 'Try again');
    await expect(problem(page)).toHaveText(told);
  }
  await press(page, 'Try again');
  await handInDocuments(page);
  await expect(heading(page, "We're checking your documents")).toBeVisible();
  await expect(problem(page)).toHaveCount(0);
});

test('a stage that cannot be read is told, and read again', async ({ page, journey }) => {
  // The status is a success but the body says otherwise. Taking it for missing details would send
  // a person who had already begun back to the form.
  await journey.detour({ path: '/v1/kyc_user_details', status: 200, body: { success: false } });
  await open(journey, { verification_status: 'started' });
  await expect(page.getByText("Couldn't load your verification")).toBeVisible();
  await press(page, 'Retry');
  await press(page, 'Scan my ID');
  await expect(heading(page, 'Your identity document')).toBeVisible();
});

test('details that are saved after the person has gone on lead nowhere', async ({ page, journey }) => {
  await open(journey);
  await press(page, 'Start verification');
  await fillIn(page);
  // Keeps the save unanswered while the person goes back, so that its success arrives when the
  // form is no longer open.
  const letGo = await journey.hold('/kyc_user_details');
  await press(page, 'Continue');
  await press(page, 'Back');
  await letGo();
  await expect(heading(page, 'Next: your ID and a selfie')).toBeVisible();
  // The late success may change the stage shown on the screen, but it must not open a further
  // screen on top of it.
  expect((await journey.routes()).at(-1)).toBe('AgentVerification');
});
