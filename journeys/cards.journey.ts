/*
 * Takes a person from the catalogue of cards to an activated one, along two forms: the long
 * application with pictures, and the short request of NewDebitCardForm, which goes to another
 * endpoint. The helpers that fill a step leave the press on Next to their caller, so a test can
 * stop between steps and try what is missing. The fee is taken when the server carries an
 * application out. That is why late and lost answers are checked together with the wallet: one
 * application may be paid once.
 */
import type { Page, Route } from '@playwright/test';
import { expect, test, type Journey, type Person } from './support/journey';
import { SETTLES_WITHIN_MS, survivesAllFaults } from './support/moneyFaults';
import {
  answerAlert,
  button,
  choose,
  field,
  giveFile,
  heading,
  passTime,
  press,
  select,
  setDate,
  texts,
} from './support/page';

const APPLICATION = '/v1/cards/users';
const COUPON = '/v1/cards/coupon_claimabilities';

/** A picture of one transparent dot. */
const PICTURE = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNkYPhfDwAChwGA60e6kgAAAABJRU5ErkJggg==',
  'base64',
);

/**
 * Opens the list by its label and takes the option. The label is compared by its start, so Country
 * of Birth gets the search as well as Country.
 */
const pick = async (page: Page, name: string, option: string) => {
  await select(page, name).click();
  // The list of countries draws only the first ones, so the others have to be searched for.
  await choose(page, option, name.startsWith('Country') ? option : undefined);
};

/**
 * The parameter hides the imported field helper inside this function, as button does in the next
 * one.
 */
const pickDate = async (page: Page, field: string, date: string) => {
  await select(page, field).click();
  await setDate(page, field, date);
};

/**
 * The bytes stay the same whatever the name, so a test can tell the pictures apart by name and
 * check their size against PICTURE.
 */
const pickPicture = (page: Page, button: string, name = 'photo.png') =>
  giveFile(page, button, { name, mimeType: 'image/png', buffer: PICTURE });

/**
 * First and last name are not filled in here: they come from the account, as the body that is sent
 * later shows with Ada and Moreno.
 */
const fillPersonalDetails = async (page: Page) => {
  await expect(heading(page, 'Personal Details')).toBeVisible();
  await pick(page, 'Title', 'Ms.');
  await field(page, 'Phone Number').fill('712345678');
  await field(page, 'Occupation').fill('Teacher');
  await pick(page, 'Gender', 'Female');
  await pick(page, 'Marital Status', 'Single');
  await field(page, 'Name on Card').fill('ADA MORENO');
};

/**
 * Leaves out the digital signature, so that a caller can add it or see what happens without it.
 * The birthday is a leap day, and the passport runs until 2040 so that it counts as valid.
 */
const fillIdentification = async (page: Page) => {
  await expect(heading(page, 'Identification')).toBeVisible();
  await pick(page, 'Country of Birth', 'Kenya');
  await pickDate(page, 'Date of Birth', '1988-02-29');
  await pickDate(page, 'Issue Date', '2020-05-04');
  await pickDate(page, 'Expiry Date', '2040-05-03');
  await field(page, 'Passport Number').fill('AK0123456');
  // The keyboard's own key does not send the step: the pictures are still to come.
  await field(page, 'Passport Number').press('Enter');
  await pickPicture(page, 'Upload Passport Bio Page', 'passport.png');
  await pickPicture(page, 'Upload Selfie with Passport');
};

const fillAddress = async (page: Page) => {
  await expect(heading(page, 'Mailing Address')).toBeVisible();
  await pick(page, 'Country', 'Kenya');
  await pick(page, 'State/Province', 'Nairobi');
  await field(page, 'Address').fill('1 Moi Avenue');
  await field(page, 'City').fill('Nairobi');
  await field(page, 'Postal Code').fill('GA 184');
};

/** From the catalogue to the preview of an application for the plastic card. */
const fillApplication = async (page: Page, journey: Journey) => {
  // Needs a person whose wallet covers the $400, or the press on Get Your Card ends in an alert
  // instead of the form.
  await journey.openRoute('CardOptions');
  await press(page, 'Plastic');
  await expect(page.getByText('20,000')).toBeVisible();
  await press(page, 'Get Your Card →');
  await fillPersonalDetails(page);
  await press(page, 'Next');
  await fillIdentification(page);
  await pickPicture(page, 'Upload Digital Signature');
  await press(page, 'Next');
  await fillAddress(page);
  await press(page, 'Next');
  await expect(heading(page, 'Preview')).toBeVisible();
};

/**
 * Fields given by the caller win over the balance of 5000, because they are spread last.
 */
const begin = async (journey: Journey, fields: object = {}): Promise<Person> => {
  const person = await journey.person({ available_balances: { USDT: 5000 }, ...fields });
  await journey.openSignedIn(person, { mode: 'legacy' });
  return person;
};

test('a card is chosen, paid with a coupon, applied for, delivered and activated', async ({
  page,
  journey,
}) => {
  // Triples the time allowed, since this test walks from the empty list of cards to a loaded card.
  test.slow();
  // The card costs $400 at first and $320 with the coupon, so 320 is too little before it and
  // exactly enough after it. With a delivery time of 0 the card can be activated within the same
  // test.
  const person = await begin(journey, { card_delivery_ms: 0, available_balances: { USDT: 320 } });
  await press(page, 'Cards');
  await press(page, 'Activate Card');
  await answerAlert(page, 'OK', 'No Card Available', "You don't have any cards ready for activation");
  await press(page, 'Apply for a Card');
  await press(page, /^Physical Card/);

  await press(page, 'Plastic');
  await expect(page.getByText('20,000')).toBeVisible();
  await press(page, 'Get Your Card →');
  await answerAlert(
    page,
    'OK',
    'Insufficient Balance',
    'at least $400 to apply for this card. Current balance: $320.00',
  );
  await press(page, 'Redeem Coupon');
  await page.getByPlaceholder('Enter Coupon Code').fill('first-card');
  await press(page, 'Redeem');
  await answerAlert(page, 'OK', 'Coupon Redeemed', 'Your new application fee is $320.00');
  await expect(button(page, '✓ Redeemed Coupon')).toBeDisabled();
  await press(page, 'Get Your Card →');

  await expect(page.getByText('Card Selected: Plastic ($320.00)')).toBeVisible();
  await press(page, 'Next');
  await answerAlert(
    page,
    'OK',
    'Incomplete Form',
    /fields: Title, Phone Number, Occupation, Gender, Marital Status, Name On Card$/,
  );
  await select(page, 'Title').click();
  await page.mouse.click(200, 40);
  await press(page, 'Close');
  await fillPersonalDetails(page);
  await press(page, 'Next');
  await press(page, 'Next');
  // The dates are not among the missing fields although none was picked. Neither is the signature,
  // which is asked for at the very end.
  await answerAlert(
    page,
    'OK',
    'Incomplete Identification',
    /fields: Country of Birth, Passport Number, Passport Bio Page, Selfie with Passport$/,
  );
  await fillIdentification(page);
  await pickDate(page, 'Expiry Date', '2020-05-04');
  await press(page, 'Next');
  await answerAlert(page, 'OK', 'Invalid Date', 'Passport has expired');
  await pickDate(page, 'Expiry Date', '2040-05-03');
  await press(page, 'Next');
  await press(page, 'Next');
  await answerAlert(
    page,
    'OK',
    'Incomplete Address',
    /fields: Country, State\/Province, Address, City, Postal Code$/,
  );
  await fillAddress(page);
  await press(page, 'Next');
  // The signature is missed only when the application is submitted. Editing goes back to the
  // second step, so Next has to be pressed twice to come back to the preview, and the address must
  // still be filled in by then.
  await press(page, 'Submit Application');
  await answerAlert(page, 'OK', 'Incomplete Form', /fields: Digital Signature$/);
  await press(page, 'Edit Identification');
  await pickPicture(page, 'Upload Digital Signature');
  await press(page, 'Next');
  await press(page, 'Next');
  await press(page, 'Submit Application');
  await answerAlert(page, 'OK', 'Success', 'Card application was successful');

  const [sent] = await journey.calls(APPLICATION, 'POST');
  const account = (name: string) => `card_account[${name}]`;
  // The entries are compared as a list, so the order of the fields counts too. The place of birth
  // goes out as the code KE, while the country goes out both by name and by code.
  expect(Object.entries(sent!.body)).toEqual([
    ['coupon_code', 'FIRST-CARD'],
    [account('first_name'), 'Ada'],
    [account('last_name'), 'Moreno'],
    [account('middle_name'), ''],
    [account('name_on_card'), 'ADA MORENO'],
    [account('phone_number'), '712345678'],
    [account('phone_code'), 'US'],
    [account('passport_number'), 'AK0123456'],
    [account('address'), '1 Moi Avenue'],
    [account('salutation'), 'Ms.'],
    [account('state'), 'Nairobi'],
    [account('passport_issued_date'), '2020-05-04'],
    [account('passport_expiry_date'), '2040-05-03'],
    [account('date_of_birth'), '1988-02-29'],
    [account('card_type'), 'plastic'],
    [account('place_of_birth'), 'KE'],
    [account('occupation'), 'Teacher'],
    [account('city'), 'Nairobi'],
    [account('postal_code'), 'GA 184'],
    [account('gender'), 'Female'],
    [account('country'), 'Kenya'],
    [account('country_code'), 'KE'],
    [account('passport_bio_page'), { name: 'passport.png', type: 'image/png', size: PICTURE.length }],
    [account('passport_with_selfie'), { name: 'photo.png', type: 'image/png', size: PICTURE.length }],
    [account('digital_signature'), { name: 'photo.png', type: 'image/png', size: PICTURE.length }],
  ]);
  expect((await journey.wallet(person)).USDT).toBe(0);

  await journey.arriveAt('CardReqDetails');
  await press(page, /ADA MORENO.*Plastic Card/);
  await press(page, 'Activate Card');
  await journey.arriveAt('ActivateCard');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await press(page, 'Activate Card');
  await answerAlert(page, 'OK', 'Incomplete Form', 'Please provide both card number and selfie image');
  await pickPicture(page, 'Choose File');
  // Three numbers are tried: one of 8 digits is stopped as too short, one of 16 wrong digits is
  // refused as not matching the card, and the one from the mail is taken.
  await field(page, 'Provide card number').fill('4532-1400');
  await press(page, 'Activate Card');
  await answerAlert(page, 'OK', 'Invalid Card Number', 'Please enter a valid 16-digit card number.');
  await field(page, 'Provide card number').fill('4532140000000000');
  await expect(field(page, 'Provide card number')).toHaveValue('4532 1400 0000 0000');
  await press(page, 'Activate Card');
  await answerAlert(page, 'OK', 'Activation Failed', 'The card number does not match your card');
  await field(page, 'Provide card number').fill(await journey.mailedCode(person.email));
  await press(page, 'Activate Card');
  await answerAlert(page, 'OK', 'Success', 'Card activated successfully');
  await journey.arriveAt('BottomNavigator');
  // The last call is the one that succeeded. The picture keeps its size but goes out under another
  // name and type, though photo.png was picked.
  expect((await journey.calls('/activations', 'POST')).at(-1)!.body).toEqual({
    'card_detail[card_number]': await journey.mailedCode(person.email),
    'card_detail[attachment_attributes][file]': {
      name: 'card_selfie.jpg',
      type: 'image/jpeg',
      size: PICTURE.length,
    },
    'card_detail[attachment_attributes][attachment_type]': 'card_selfie',
  });
  // A card that has been activated is not offered again.
  await press(page, 'Activate Card');
  await answerAlert(page, 'OK', 'No Card Available', 'ready for activation');

  // The fee has emptied the wallet, so it is filled again before a load can be tried.
  await journey.wallet(person, { USDT: 100 });
  await press(page, 'Load/Fund Card');
  await heading(page, 'PLASTIC').waitFor();
  await press(page, 'Load/Fund Card');
  await field(page, 'Amount').fill('50');
  await press(page, 'Preview');
  await press(page, 'Submit');
  await answerAlert(page, 'OK', 'Request Submitted', 'Please check your email');
  expect(await journey.cardLoads(person)).toMatchObject([{ amount: '50.00' }]);
});

test('a coupon that fails says why, and changes no fee', async ({ page, journey }) => {
  await begin(journey);
  await journey.openRoute('CardOptions');
  await press(page, 'Plastic');
  await expect(page.getByText('20,000')).toBeVisible();
  await press(page, 'Redeem Coupon');
  const field = page.getByPlaceholder('Enter Coupon Code');
  // Two codes are refused as not fitting this card and one as not found. The text must stay in the
  // box, so that it can be corrected.
  for (const [code, title, text] of [
    ['FREE-CARD', 'Coupon Error', 'Invalid coupon or not applicable to this card type'],
    ['GOLD-START', 'Coupon Error', 'Invalid coupon or not applicable to this card type'],
    ['NOTHING', 'Error', 'Coupon not found'],
  ] as const) {
    await field.fill(code);
    await press(page, 'Redeem');
    await answerAlert(page, 'OK', title, text);
    await expect(field).toHaveValue(code);
  }
  await journey.detour({ path: COUPON, drop: 'before' });
  await press(page, 'Redeem');
  await answerAlert(
    page,
    'OK',
    'Network Error',
    'No response from server. Please check your internet connection.',
  );
  await press(page, 'Cancel');
  await expect(texts(page, '$400')).toHaveCount(2);
});

test('no card is chosen before the balance is known', async ({ page, journey }) => {
  const person = await journey.person({ available_balances: { USDT: 5 } });
  // Kept in a constant because unroute finds the handler to take off by its being the same
  // function.
  const fail = (route: Route) => route.fulfill({ status: 422 });
  await page.route('**/v1/dashboard', fail);
  await journey.openSignedIn(person, { mode: 'legacy' });
  await journey.openRoute('CardOptions');
  await press(page, 'Get Your Card →');
  await answerAlert(page, 'OK', 'Error', "Your balance couldn't be loaded.");
  await page.unroute('**/v1/dashboard', fail);
  await press(page, "Couldn't load. Tap to retry.");
  await press(page, 'Get Your Card →');
  await answerAlert(page, 'OK', 'Insufficient Balance', 'Current balance: $5.00');
});

test('a state always belongs to the country that was chosen last', async ({ page, journey }) => {
  await begin(journey);
  await journey.openRoute('NewDebitCardForm', { cardType: 'metal_gold', discountedFee: 1120 });
  await select(page, 'State/Province').click();
  await answerAlert(page, 'OK', 'Wait', 'Select country first');
  // Holds one request, that for Canada; the one for Kenya passes. Canada's answer is let go when
  // Mombasa is already chosen, and must replace neither the choice nor the list.
  const letGoFirst = await journey.hold('/countries/states/q', 'GET', 1);
  await pick(page, 'Country', 'Canada');
  await pick(page, 'Country', 'Kenya');
  await pick(page, 'State/Province', 'Mombasa');
  await letGoFirst();
  await select(page, 'State/Province, Mombasa').click();
  await expect(page.getByRole('option', { name: 'Nairobi' })).toBeVisible();
  await press(page, 'Close');
  // A new country has to clear the state, which is why the label now says not selected. Monaco has
  // no states, and the sheet has to say so instead of staying empty.
  await pick(page, 'Country', 'Monaco');
  await select(page, 'State/Province, not selected').click();
  await expect(page.getByText('No states available for selected country')).toBeVisible();
  await press(page, 'Close');

  await journey.detour({ path: '/countries/states/q', status: 500 });
  // The failure is held until the country has been picked, so its alert cannot come up in the
  // middle of the choice.
  const letGo = await journey.hold('/countries/states/q', 'GET');
  await pick(page, 'Country', 'Kenya');
  await letGo();
  await answerAlert(page, 'OK', 'Error', 'Failed to fetch states for selected country');
  await select(page, 'State/Province, not selected').click();
  await press(page, 'Retry');
  await expect(page.getByRole('option', { name: 'Nairobi' })).toBeVisible();
});

/**
 * The type of the card, its fee and the coupon are not filled in here; they come as parameters of
 * the route.
 */
const fillShortRequest = async (page: Page) => {
  await pick(page, 'Country', 'Kenya');
  await pick(page, 'State/Province', 'Nairobi');
  await field(page, 'Address').fill('1 Moi Avenue');
  await field(page, 'City').fill('Nairobi');
  await field(page, 'Postal Code').fill('00100');
  await field(page, 'Name On Card').fill('ADA MORENO');
};

test('the short request is paid once, also when its answer is lost', async ({ page, journey }) => {
  const person = await begin(journey);
  await journey.openRoute('NewDebitCardForm', {
    cardType: 'metal_gold',
    discountedFee: 896,
    couponCode: 'GOLD-START',
  });
  await press(page, 'Submit Application');
  await answerAlert(
    page,
    'OK',
    'Incomplete Form',
    /fields: Name On Card, Country, State\/Province, Address, City, Postal Code$/,
  );
  await fillShortRequest(page);
  await journey.detour({ path: '/cards/requests', method: 'POST', status: 422, body: { error: 'Too soon' } });
  await press(page, 'Submit Application');
  await answerAlert(page, 'OK', 'Error', 'Too soon');
  const refusal = { success: false, error: 'Verify your address first' };
  // A 200 can still be a refusal: the app has to look at success in the body and show the error
  // beside it.
  await journey.detour({ path: '/cards/requests', method: 'POST', status: 200, body: refusal });
  await press(page, 'Submit Application');
  await answerAlert(page, 'OK', 'Error', 'Verify your address first');

  await page.context().setOffline(true);
  await press(page, 'Submit Application');
  await answerAlert(page, 'OK', 'Error', 'The server cannot be reached.');
  await page.context().setOffline(false);
  await expect(field(page, 'Name On Card')).toHaveValue('ADA MORENO');
  // From here the app has no proper answer though the server will still carry the request out, so
  // applying once more could pay twice.
  const carryOut = await journey.detour({
    path: '/cards/requests',
    method: 'POST',
    status: 504,
    carriedOut: 'later',
  });
  await press(page, 'Submit Application');
  await expect(page.getByText('This is taking longer than usual.')).toBeVisible();
  await expect(field(page, 'City')).toHaveValue('Nairobi');
  // Nobody has to wait there until it is found.
  await expect(async () => {
    await page.keyboard.press('Escape');
    expect((await journey.routes()).at(-1)).toBe('BottomNavigator');
  }).toPass();
  // While the request is open the list must say that it is looking. Saying that there are none
  // would invite a second application.
  await journey.openRoute('CardReqDetails');
  await expect(page.getByText('Looking for your new application...')).toBeVisible();
  await expect(page.getByText('No Card Requests Yet')).toBeHidden();
  await carryOut();
  await answerAlert(page, 'OK', 'Success', 'Card application was successful');
  await expect(button(page, /ADA MORENO.*Metal Gold Card/)).toBeVisible();
  await page.keyboard.press('Escape');
  await journey.arriveAt('BottomNavigator');
  // Submit Application was pressed four times and one payment was made: 5000 - 896 = 4104.
  expect((await journey.wallet(person)).USDT).toBe(5000 - 896);
  expect((await journey.calls('/cards/requests', 'POST')).at(-1)!.body).toEqual({
    card_request: {
      name_on_card: 'ADA MORENO',
      country: 'Kenya',
      state: 'Nairobi',
      address: '1 Moi Avenue',
      city: 'Nairobi',
      postal_code: '00100',
      card_type: 'metal_gold',
    },
    coupon_code: 'GOLD-START',
  });
});

test('who has left hears that the answer was lost, and does not pay again unasked', async ({
  page,
  journey,
}) => {
  // Puts the timers of the page in the hands of the test, so that passTime can run through the
  // waiting quickly.
  await page.clock.install();
  const person = await begin(journey);
  // One list is read properly before the application; the handler below refuses the reads that
  // follow it. The wait begins before the press so that the answer is not missed.
  const read = page.waitForResponse(/cards.requests/);
  await press(page, 'Cards');
  await read;
  const apply = async () => {
    await journey.openRoute('NewDebitCardForm', { cardType: 'metal_gold', discountedFee: 1120 });
    await fillShortRequest(page);
    await press(page, 'Submit Application');
  };
  let isHidden = false;
  // From the POST on, reads of the list fail, so the app cannot learn from it whether the
  // application arrived. The rest falls back to the other handlers.
  await page.route('**/v1/cards/requests', (route) => {
    if (route.request().method() === 'POST') isHidden = true;
    return isHidden && route.request().method() === 'GET' ? route.fulfill({ status: 403 }) : route.fallback();
  });
  await journey.detour({ path: '/cards/requests', method: 'POST', drop: 'after' });
  await apply();
  await passTime(page, 15);
  await page.keyboard.press('Escape');
  await journey.arriveAt('BottomNavigator');
  await passTime(page, 30);
  // The alert has to reach the person on another page, and claims neither success nor failure,
  // since the app knows of neither.
  await answerAlert(page, 'OK', 'Processing', 'Look at your card requests before you apply again.');
  expect((await journey.routes()).at(-1)).toBe('BottomNavigator');

  await passTime(page, 60);
  // Reads work again, yet the same application is stopped before it is sent: the error shows, one
  // POST was made in all, and 5000 - 1120 = 3880 is left in the wallet.
  isHidden = false;
  await apply();
  await answerAlert(page, 'OK', 'Error', 'you asked for the same earlier');
  expect((await journey.wallet(person)).USDT).toBe(5000 - 1120);
  expect(await journey.calls('/cards/requests', 'POST')).toHaveLength(1);
});

test('the list of requests tells when it cannot be had, and can be asked again', async ({
  page,
  journey,
}) => {
  await begin(journey, { card_requests: [{ card_type: 'metal_black', status: 'needs_verification' }] });
  // The refused read has to show the reason that came with it, Paused, and not a list without
  // requests.
  await journey.detour({ path: '/v1/cards/requests', status: 403, body: { error: 'Paused' } });
  await journey.openRoute('CardReqDetails');
  await expect(page.getByText('Paused')).toBeVisible();
  await press(page, 'Try Again');
  await expect(page.getByText('Needs Verification')).toBeVisible();
  await page.keyboard.press('Escape');
  await journey.arriveAt('BottomNavigator');
  await expect(page.getByText('$0.00')).toBeVisible();
});

test.describe('east of UTC', () => {
  // Tokyo is nine hours ahead, so midnight of 1988-02-29 there is still 15:00 on February 28 in
  // UTC. A date turned into text by way of UTC would go out one day early.
  test.use({ timezoneId: 'Asia/Tokyo' });

  test('dates go out as the days that were picked', async ({ page, journey }) => {
    await begin(journey);
    await fillApplication(page, journey);
    await press(page, 'Submit Application');
    await answerAlert(page, 'OK', 'Success', 'Card application was successful');
    expect((await journey.calls(APPLICATION, 'POST'))[0]!.body).toMatchObject({
      'card_account[date_of_birth]': '1988-02-29',
      'card_account[passport_issued_date]': '2020-05-04',
      'card_account[passport_expiry_date]': '2040-05-03',
    });
  });
});

survivesAllFaults({
  name: 'an application for a physical card',
  mode: 'legacy',
  person: { available_balances: { USDT: 5000 } },
  // The form is filled as far as the preview, so the single step that follows is the one that
  // pays.
  fill: ({ page, journey }) => fillApplication(page, journey),
  sum: '$400',
  steps: [{ button: 'Submit Application', path: APPLICATION, leadsTo: 'Card application was successful' }],
  found: 'Card application was successful',
  isOrder: true,
  hasNoKey: true,
  isSoughtAtOnce: true,
  moved: ({ journey, person }) => journey.cards(person),
  seesMovement: async ({ page, journey }) => {
    const row = button(page, /ADA MORENO.*Plastic Card/);
    const timeout = SETTLES_WITHIN_MS;
    // With an alert open, OK is expected to lead to the list by itself, so the route is not opened
    // again.
    if (await page.getByRole('alertdialog').isVisible()) {
      await press(page, 'OK');
      await expect(row).toBeVisible({ timeout });
      return;
    }
    // After a new start the app no longer waits for the application, but the person finds it in the list.
    await expect(async () => {
      // Escape leaves the route that is open, so that the list is opened anew. One attempt gives
      // up after 2000 ms, and all of them together after SETTLES_WITHIN_MS.
      await page.keyboard.press('Escape');
      await journey.openRoute('CardReqDetails');
      await expect(row).toBeVisible({ timeout: 2000 });
    }).toPass({ timeout });
  },
});
