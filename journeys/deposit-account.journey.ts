/*
 * Walks through opening a deposit account: the form, the partner's pages for terms and documents,
 * the review, the setup and the finished details. The helpers open the screen for a new person,
 * fill the form and visit the partner, and the tests join them in that order, since each stage is
 * reached through the one before. Detours put failures or odd answers in the server's place and
 * are used up in the order they were set, so the press after the last one meets the ordinary
 * server again.
 */
import type { Page } from '@playwright/test';
import { expect, test, type Journey } from './support/journey';
import {
  button,
  copied,
  field,
  finishAtPartner,
  heading,
  partnerOpenedBy,
  press,
  problem,
  select,
  setDate,
} from './support/page';

const ONBOARDING = '/deposit-account/onboarding';
const START = 'Start setup';

/**
 * The fields shape the person before the sign-in, for example how long a review lasts. The person
 * is returned so that tests can compare the form and the sent body with it.
 */
const open = async (journey: Journey, fields: Record<string, unknown> = {}) => {
  const person = await journey.person(fields);
  await journey.openSignedIn(person);
  await journey.openRoute('AgentDepositAccount');
  return person;
};

/**
 * Types just what the form cannot know. Names, email and country are sent as well without being
 * typed here.
 */
const fill = async (page: Page) => {
  await select(page, 'Date of birth').click();
  // February 29 exists in leap years only, so a date that is shifted or rebuilt wrongly on its way
  // shows up at once.
  await setDate(page, 'Date of birth', '1988-02-29');
  await expect(select(page, 'Date of birth, Feb 29, 1988')).toBeVisible();
  // The document number is typed untidily on purpose of comparison: "c-12 345" has to be sent as
  // "C-12345", in capitals and without the space, but with its hyphen.
  for (const [name, text] of [
    ['ID document number', 'c-12 345'],
    ['Street address', '12 Harbor Road'],
    ['City', 'Austin'],
    ['State / Province', 'TX'],
    ['Postal code', '73301'],
  ] as const) {
    await field(page, name).fill(text);
  }
};

/** Opens the partner's page, presses the given button there, and closes the page. */
const visitPartner = async (page: Page, action?: string) => {
  const partner = await partnerOpenedBy(page, 'Continue');
  await expect(heading(page, 'Finish verifying with our partner')).toBeVisible();
  // With no action the page is closed with its step undone, and the app has to offer that step
  // again.
  if (action) await finishAtPartner(partner, action);
  else await partner.close();
};

test('an account is set up once, from the form to its details', async ({ page, journey }) => {
  // Review and setup take five seconds each, long enough for either stage to be seen before the
  // next replaces it.
  const person = await open(journey, { deposit_review_ms: 5000, deposit_setup_ms: 5000 });
  await expect(field(page, 'First name')).toHaveValue(person.firstName);
  await fill(page);
  await button(page, START).dblclick();
  // Waiting for the next step first means that the save has been answered before the calls are
  // counted. The double click must have sent one.
  await expect(page.getByText(/review and accept the account terms\.$/)).toBeVisible();
  const sent = await journey.calls(ONBOARDING, 'POST');
  expect(sent).toHaveLength(1);
  expect(sent[0]!.body).toEqual({
    firstName: person.firstName,
    lastName: person.lastName,
    email: person.email,
    birthDate: '1988-02-29',
    idDocNumber: 'C-12345',
    street: '12 Harbor Road',
    city: 'Austin',
    stateProvince: 'TX',
    postalCode: '73301',
    country: 'US',
  });

  // A page that was closed too early is asked for again.
  await visitPartner(page);
  await expect(page.getByText(/review and accept the account terms\.$/)).toBeVisible();
  await visitPartner(page, 'Accept the terms');
  await expect(page.getByText(/confirm your identity\. It's a quick one-time check\.$/)).toBeVisible();
  await visitPartner(page, 'Hand in documents');
  await expect(heading(page, 'Your account is under review')).toBeVisible();
  // The review may end by itself or after a press, so the button can vanish between the look and
  // the press. Such a round fails and is run again. The inner wait of 1.5 seconds keeps rounds
  // short, so the setup message, which lasts about 5 seconds, is not missed.
  await expect(async () => {
    if (await button(page, 'Check status').isVisible()) await press(page, 'Check status');
    await expect(page.getByText('Setting up your deposit account…')).toBeVisible({ timeout: 1500 });
  }).toPass();
  // The setup alone takes five seconds, so this wait is given fifteen.
  await expect(heading(page, 'Your permanent deposit account')).toBeVisible({ timeout: 15_000 });

  await expect(button(page, 'Copy Reference')).toBeHidden();
  await press(page, 'Copy Routing number');
  // Writing to the clipboard ends some time after the press, hence the polling.
  await expect.poll(() => copied(page)).toBe('021000089');
  await press(page, 'Done');
  await journey.arriveAt('AgentTabs');
  // Opened a second time, the screen leads straight to the details instead of the form.
  await journey.openRoute('AgentDepositAccount');
  await expect(page.getByText('Lakeside National Bank')).toBeVisible();
});

test('what is missing or refused is said on the form, and nothing typed is lost', async ({
  page,
  journey,
}) => {
  await open(journey);
  await press(page, START);
  await expect(problem(page)).toHaveText('Date of birth is required.');
  expect(await journey.calls(ONBOARDING)).toHaveLength(0);
  // The form is filled once, ahead of the three answers. Had one of them cleared a field, the next
  // press would bring a message about that field instead of the expected one.
  await fill(page);
  for (const [fault, told] of [
    [{ status: 422, body: { message: 'We need another document' } }, 'We need another document'],
    [{ status: 200, body: '<html>' }, "Couldn't continue onboarding. Please try again."],
    // An address that is no web page counts as no link.
    [
      { status: 200, body: { data: { agreementLink: 'javascript:alert(1)' } } },
      /^Verification with our payment partner is still being completed/,
    ],
  ] as const) {
    await journey.detour({ path: ONBOARDING, ...fault });
    await press(page, START);
    await expect(problem(page)).toHaveText(told);
  }
  // The detours are used up by now, so this press gets a proper link from the server and the way
  // to the partner opens.
  await press(page, "I've completed it, continue");
  await expect(button(page, 'Continue')).toBeVisible();
});

test('a review is still known after the app was closed', async ({ page, journey }) => {
  // Ten minutes keep the review from ending while the test runs.
  await open(journey, { deposit_review_ms: 600_000 });
  await fill(page);
  await press(page, START);
  await visitPartner(page, 'Accept the terms');
  await visitPartner(page, 'Hand in documents');
  await expect(heading(page, 'Your account is under review')).toBeVisible();
  await press(page, 'Close');
  await journey.arriveAt('AgentTabs');
  // After the restart the account status comes back empty and the identity check fails, so neither
  // answer tells of the review. The screen has to know of it in another way.
  await journey.detour({ path: '/deposit-account/status', status: 200, body: { data: {} } });
  await journey.detour({ path: '/kyc-status', status: 500 });
  // Loading the page anew drops what the app held in memory.
  await page.goto('/');
  await journey.arriveAt('AgentTabs');
  await journey.openRoute('AgentDepositAccount');
  await expect(heading(page, 'Your account is under review')).toBeVisible();
});

test('an account that cannot be opened yet says what it waits for', async ({ page, journey }) => {
  const path = '/deposit-account/status';
  // Both answers are set before the screen is opened, because it reads the status on opening. The
  // first carries a message that is shown as it is; the second is no JSON, so the app uses words
  // of its own.
  await journey.detour({ path, status: 500, body: { message: 'Try later' } });
  await journey.detour({ path, status: 502, body: '<html>' });
  await open(journey);
  for (const told of ['Try later', 'Could not load deposit account status.']) {
    await expect(page.getByText(told)).toBeVisible();
    await press(page, 'Try again');
  }
  await fill(page);
  // Approval comes at once here, so the app goes on to create the account, and the answer to that
  // second request is what varies. The button is passed in because its label changes after the
  // 422.
  const create = async (status: number, body: object, go: string) => {
    await journey.detour({ path: ONBOARDING, status: 200, body: { data: { status: 'approved' } } });
    // The path of the onboarding contains that of the account, so its detour has to come first.
    await journey.detour({ path: '/onramp/deposit-account', method: 'POST', status, body });
    await press(page, go);
  };
  // A 400 keeps the form and shows the server's words. The 422 about an inactive wallet is turned
  // into a text on pending verification, and the 409 leaves the form for a screen of its own.
  await create(400, { error: 'This state is not served' }, START);
  await expect(problem(page)).toHaveText('This state is not served');
  await create(422, { error: 'wallet not_active' }, START);
  await expect(problem(page)).toHaveText(/^Verification with our payment partner is still being completed/);
  await create(409, { message: 'The bank needs an hour' }, "I've completed it, continue");
  await expect(heading(page, 'Your identity is verified')).toBeVisible();
  await expect(page.getByText('The bank needs an hour')).toBeVisible();
  // With no account to show, the check leads back to the form, and the city typed before must
  // still be there.
  await press(page, 'Check status');
  await expect(field(page, 'City')).toHaveValue('Austin');
});

test('a session that the server has ended leads from the form to the sign-in', async ({ page, journey }) => {
  const person = await open(journey);
  await fill(page);
  // The session ends on the server alone, so the app still believes it is signed in until a
  // request is refused.
  await journey.endSessions(person);
  // A read in the background may have met the end already, and raised the alert over the button.
  await button(page, START).dispatchEvent('click');
  // Whether the press or a background read met the end first, the same alert has to appear.
  await expect(page.getByRole('alertdialog', { name: 'Session expired' })).toBeVisible();
  await press(page, 'OK');
  await journey.arriveAt('Login');
});
