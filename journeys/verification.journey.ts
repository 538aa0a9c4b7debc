/*
 * Plays identity verification in a browser, from the address form over the document check to the
 * verdict. The tests share one pattern: create a person with a given server state, sign in, open a
 * screen by its route name, then bend single answers with detours or holds. What is asserted is
 * both what the person reads and what went over the network, so a right-looking screen with a
 * wrong request still fails. Detours and holds have to be set before the press that sends the
 * request they are meant for.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './support/journey';
import { handInDocuments } from './support/kyc';
import { button, choose, field, press, select } from './support/page';

/**
 * Gives a valid value to the seven fields that an empty submit complains about. The country is
 * found by typing part of its name into the list's search. The phone number is written with its
 * code and spaces on purpose, as the first test checks how it is taken apart.
 */
const fillIn = async (page: Page) => {
  await field(page, 'Address').fill('12 Harbour Road');
  await field(page, 'City').fill('Lagos');
  await field(page, 'State').fill('Lagos');
  await select(page, 'Country').click();
  await choose(page, 'Nigeria', 'niger');
  await field(page, 'Zip Code').fill('100001');
  await field(page, 'National Identification Number (NIN)').fill('12345678901');
  await field(page, 'Phone Number').fill('+234 801 234 5678');
};

test('a new user is verified, from the form to the review', async ({ page, journey }) => {
  const person = await journey.person();
  await journey.openSignedIn(person, { mode: 'legacy' });
  await journey.openRoute('Verification');
  await press(page, 'Continue to Verification');
  await press(page, 'Go to My Account Verification');

  await press(page, 'Submit');
  // One alert for each of the seven inputs that fillIn fills. A new required field has to be added
  // in both places.
  await expect(page.getByRole('alert')).toHaveCount(7);
  // The first faulty field must be scrolled fully into view, since the press on Submit may have
  // left the page at its lower end.
  await expect(page.getByText('Address', { exact: true })).toBeInViewport({ ratio: 1 });
  await fillIn(page);
  // The alerts have to go while the fields are being filled, without another submit.
  await expect(page.getByRole('alert')).toHaveCount(0);

  // The first submission is lost before it is carried out. What was typed has to survive that,
  // because the second submit sends it without filling the form again.
  await journey.detour({ path: '/v1/kyc_user_details', method: 'POST', drop: 'before' });
  await press(page, 'Submit');
  await expect(page.getByText('Failed to submit KYC. Please try again.')).toBeVisible();
  await press(page, 'OK');
  await expect(field(page, 'Address')).toHaveValue('12 Harbour Road');

  await press(page, 'Submit');
  await expect(page.getByText('KYC Details Submitted Successfully')).toBeVisible();
  expect(await journey.routes()).toContain('KYCForm');
  await press(page, 'OK');
  await handInDocuments(page);
  await journey.arriveAt('AccountVerification');

  // The path was posted to more than once, so the last call is taken: it is the one that
  // succeeded. '+234 801 234 5678' is split into the code '+234' and '8012345678', without spaces.
  const [details] = (await journey.calls('/v1/kyc_user_details', 'POST')).slice(-1);
  expect(details?.body.kyc_user_detail).toMatchObject({ phone: '8012345678', phone_code: '+234' });
  // Reaching the screen does not prove that the record has been sent, hence the poll. Exactly one
  // record is allowed.
  await expect.poll(() => journey.calls('/v1/verifications.json', 'POST')).toHaveLength(1);
  const [record] = await journey.calls('/v1/verifications.json', 'POST');
  expect(record?.status).toBe(201);
  expect(record?.headers['access-token']).toBeTruthy();

  // This is real waiting, as no fake clock is installed here. The reload then drops what the page
  // held in memory, so the verdict below has to be found anew.
  await page.waitForTimeout(5500);
  await page.reload();
  await journey.arriveAt('BottomNavigator');
  await journey.openRoute('AccountVerification');
  await expect(page.getByText('Congratulations! Your identity has been verified.')).toBeVisible();
  await journey.openRoute('Verification');
  await press(page, 'Add Funds');
  await journey.arriveAt('SelectSource');
});

for (const [route, verdict] of [
  ['Verification', 'Verification Complete'],
  ['AccountVerification', 'Congratulations! Your identity has been verified.'],
] as const) {
  test(`a failed read asks nobody to verify again: ${route}`, async ({ page, journey }) => {
    await journey.openSignedIn(await journey.person({ verification_status: 'accepted' }));
    // Both reads are refused once. The Retry below gets the real answers, and the accepted status
    // must then show instead of an invitation to verify.
    for (const path of ['/v1/verifications', '/v1/kyc_user_details']) {
      await journey.detour({ path, status: 403, body: {} });
    }
    await journey.openRoute(route);
    await expect(page.getByText("Couldn't load your verification")).toBeVisible();
    await press(page, 'Retry');
    await expect(page.getByText(verdict)).toBeVisible();
  });
}

test('details that cannot be read can be handed in', async ({ page, journey }) => {
  await journey.openSignedIn(await journey.person());
  // The form's own read uses up this refusal, so the later submit reaches the server.
  await journey.detour({ path: '/v1/kyc_user_details', status: 403, body: {} });
  await journey.openRoute('KYCForm');
  await fillIn(page);
  await press(page, 'Submit');
  await expect(page.getByText('KYC Details Submitted Successfully')).toBeVisible();
  await press(page, 'OK');
  await journey.arriveAt('KYCScreen');
});

test('a check that is closed, or cannot start, leads back', async ({ page, journey }) => {
  const person = await journey.person({ verification_status: 'started' });
  await journey.openSignedIn(person, { mode: 'legacy' });
  await journey.openRoute('AccountVerification');
  await press(page, 'Go to My Account Verification');
  await press(page, 'Close identity check');
  await journey.arriveAt('AccountVerification');
  // Closing the check must not record a verification, whatever the method of the call.
  expect(await journey.calls('/v1/verifications.json')).toHaveLength(0);

  await journey.detour({ path: '/sumsub/access_token', status: 500, body: {} });
  await press(page, 'Go to My Account Verification');
  await expect(page.getByText('Could not start verification.')).toBeVisible();
  await press(page, 'OK');
  await journey.arriveAt('AccountVerification');

  // The form leads on at once if the details have been handed in.
  await journey.openRoute('KYCForm');
  // Closing leads to the account screen and not back to the form, which would lead into the check
  // again at once.
  await press(page, 'Close identity check');
  await journey.arriveAt('AccountVerification');
});

test('who was verified on another phone meanwhile is not led into the check again', async ({
  page,
  journey,
}) => {
  await journey.openSignedIn(await journey.person(), { mode: 'legacy' });
  await journey.openRoute('AccountVerification');
  // The button shows that the old status has been read. Were the answer below replaced earlier,
  // the screen would open as verified and the press could not be tried.
  await expect(button(page, 'Go to My Account Verification')).toBeVisible();
  await page.route('**/v1/verifications*', (route) => route.fulfill({ json: { status: 'accepted' } }));
  await press(page, 'Go to My Account Verification');
  await expect(page.getByText('Congratulations! Your identity has been verified.')).toBeVisible();
  // Nothing was put on top of the account screen, and no token for the check was asked for.
  expect(await journey.routes()).toEqual(['BottomNavigator', 'AccountVerification']);
  expect(await journey.calls('/sumsub/access_token')).toEqual([]);
});

test('details that are accepted after the person has left the form lead nowhere', async ({
  page,
  journey,
}) => {
  await journey.openSignedIn(await journey.person(), { mode: 'legacy' });
  await journey.openRoute('KYCForm');
  await fillIn(page);
  // The answer is held back until the person has left. Enter in the last field sends the form in
  // place of the Submit button.
  const letGo = await journey.hold('/v1/kyc_user_details');
  await field(page, 'Phone Number').press('Enter');
  await press(page, 'Go back');
  await journey.arriveAt('BottomNavigator');
  await letGo();
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  expect(await journey.routes()).toEqual(['BottomNavigator']);
  // The server did accept the details, so the missing dialog is not due to a failed request.
  expect((await journey.calls('/v1/kyc_user_details', 'POST'))[0]?.status).toBe(201);
});

test('a refused user is led to support', async ({ page, journey }) => {
  // The capital letter is part of the case: the other statuses here are in lower case, and this
  // one must still count as a refusal.
  const person = await journey.person({ verification_status: 'Denied' });
  await journey.openSignedIn(person, { mode: 'legacy' });
  await journey.openRoute('AccountVerification');
  await expect(page.getByText('Verification was not successful.')).toBeVisible();
  await press(page, 'Contact Support');
  await journey.arriveAt('Support');
});
