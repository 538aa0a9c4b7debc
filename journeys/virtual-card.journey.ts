/*
 * Plays the application for a virtual card: the form and its price of 10 dollars, the identity
 * check in a page of its own, the terms, and the finished card. The screen follows the
 * application's record on the server, which it reads again as time passes, so many tests change
 * that record or spoil its reads and then move a fake clock on. Balances and recorded calls prove
 * that nobody pays twice or is told of a failure that did not happen. A fake clock has to be
 * installed before the app is opened, and holds and detours before the request they concern.
 */
import type { Page, Route } from '@playwright/test';
import type { Detour } from '../sandbox/steering/detours';
import { expect, test, type Journey, type Person } from './support/journey';
import { SETTLES_WITHIN_MS, survivesAllFaults } from './support/moneyFaults';
import {
  button,
  choose,
  field,
  giveFile,
  openedBy,
  passTime,
  press,
  problem,
  radio,
  select,
  told,
} from './support/page';
import { tapTwice } from './support/tapTwice';

const APPLICATION = '/create_rain_account';
const SUBMIT = 'Submit Application →';
/**
 * Anchored at the start only, so the rest of the sentence may change.
 */
const AGREEMENT = /^I authorize my wallet/;
/**
 * The keys are the labels of the text fields and the values what is typed. The first test expects
 * the same values in the request, so both have to be changed together.
 */
const FIELDS = {
  'Phone Number': '20 123 4567',
  'Annual Salary': '42000',
  'Account Purpose': 'Personal',
  'Expected Monthly Volume': '1500',
  'Street Address': '12 Harbour Road',
  City: 'Nairobi',
  'Postal Code': 'GPO 00100',
};

/**
 * Searches a list and takes the entry that ends with the given text, so a flag or another prefix
 * does not matter. The option becomes part of a regular expression, which is why brackets and plus
 * signs have to be escaped by the caller, as in 'Kenya \(\+254\)'.
 */
const pick = async (page: Page, name: string, search: string, option: string) => {
  await select(page, name).click();
  await choose(page, new RegExp(`${option}$`), search);
};

/**
 * The same label names the row that opens the calendar and the text field inside it. The date
 * counts only after OK.
 */
const pickBirthDate = async (page: Page, date: string) => {
  await select(page, 'Date of Birth').click();
  await field(page, 'Date of Birth').fill(date);
  await press(page, 'OK');
};

const uploadPassport = async (page: Page) => {
  await giveFile(page, 'Upload Passport', 'assets/images/cards/hold_card.jpg');
  // The tick with the file name shows that the file has been taken. Without this wait a submit
  // could come too early.
  await expect(page.getByText('✓ hold_card.jpg')).toBeVisible();
};

/**
 * Completes the whole form with an address in the United States. The country comes before the
 * state, since the states belong to the chosen country. The agreement is clicked and not set, so a
 * box that is ticked already would be cleared: a test that ticked it earlier has to clear it
 * before calling this.
 */
const fillIn = async (page: Page) => {
  for (const [name, text] of Object.entries(FIELDS)) await field(page, name).fill(text);
  await pickBirthDate(page, '1990-05-17');
  await pick(page, 'Occupation', 'tax prep', 'Tax Preparers');
  await pick(page, 'Country', 'united st', 'United States');
  await radio(page, 'Delaware').click();
  await uploadPassport(page);
  await page.getByRole('checkbox', { name: AGREEMENT }).click();
};

/**
 * Cards of other types are left out, so the counts in the tests concern virtual cards alone.
 */
const virtualCards = async (journey: Journey, person: Person) =>
  (await journey.cards(person)).filter(({ card_type }) => card_type === 'virtual');

/**
 * Opens the form for a person with 50 USDT, enough for the price of 10. The given fields are
 * spread last and replace whole entries: a test that passes available_balances sets the entire
 * balance and adds nothing to the 50.
 */
const open = async (journey: Journey, fields: Record<string, unknown> = {}): Promise<Person> => {
  const person = await journey.person({ available_balances: { USDT: 50 }, ...fields });
  await journey.openSignedIn(person, { mode: 'legacy' });
  await journey.openRoute('VirtualCardForm');
  return person;
};

test('from the form over the identity check and the terms to the card', async ({ page, journey }) => {
  // Collecting starts before the app is opened, so that the check for personal data near the end
  // covers the whole journey.
  const log: string[] = [];
  page.on('console', (line) => log.push(line.text()));
  const person = await open(journey);
  // The phone code is chosen before fillIn picks the United States. The request must still carry
  // '+254', so a change of country may not touch the code.
  await pick(page, 'Country code', '254', String.raw`Kenya \(\+254\)`);
  await fillIn(page);
  // Replaces the country and state that fillIn chose. The request must hold the last choice and no
  // remains of the first.
  await pick(page, 'Country', 'ken', 'Kenya');
  await pick(page, 'State/Province', 'nai', 'Nairobi');
  await press(page, SUBMIT);
  await expect(page.getByText('Application Submitted')).toBeVisible();
  // 50 less the price of 10. The money is taken with the application, before the identity check.
  expect((await journey.wallet(person)).USDT).toBe(40);
  const [sent] = await journey.calls(APPLICATION, 'POST');
  // Comparing lists of pairs also fixes the order of the fields and forbids extra ones, which
  // comparing objects would do less strictly. Every name is wrapped, so first_name is expected as
  // card_account[first_name]. The occupation is picked as 'Tax Preparers' but sent as the code
  // 13-2082, and the country goes out both as a name and as 'KE'.
  expect(Object.entries(sent!.body)).toEqual(
    Object.entries({
      first_name: person.firstName,
      middle_name: '',
      last_name: person.lastName,
      name_on_card: `${person.firstName} ${person.lastName}`,
      card_type: 'virtual',
      phone_number: '20 123 4567',
      phone_code: '+254',
      date_of_birth: '1990-05-17',
      occupation: '13-2082',
      annual_salary: '42000',
      account_purpose: 'Personal',
      expected_monthly_volume: '1500',
      address: '12 Harbour Road',
      city: 'Nairobi',
      state: 'Nairobi',
      postal_code: 'GPO 00100',
      country: 'Kenya',
      country_code: 'KE',
      country_of_issue: 'KE',
      passport_bio_page: { name: 'hold_card.jpg', type: 'image/jpg', size: expect.any(Number) },
    }).map(([name, value]) => [`card_account[${name}]`, value]),
  );

  // The check opens as a page of its own, so the steps below act on that page until its link leads
  // back to the app.
  const check = await openedBy(page, 'Continue');
  await press(check, 'Hand in my documents');
  await check.getByRole('link', { name: 'Back to the app' }).click();
  await journey.arriveAt('TermsAndConditionsApproval');
  const getCard = button(page, 'Get my card');
  // all() takes what is there at this moment and does not wait, so the arrival above has to come
  // first. The filter leaves out boxes that are in the document but hidden.
  const consents = await page.getByRole('checkbox').filter({ visible: true }).all();
  expect(consents).toHaveLength(4);
  for (const consent of consents) {
    // Asserted before each of the four clicks: even with three consents given the button stays
    // disabled.
    await expect(getCard).toBeDisabled();
    await consent.click();
  }
  await expect(page.getByText('Required', { exact: true })).toBeHidden();
  await journey.detour({ path: '/create_rain_card', status: 422, body: { error: 'The issuer is closed' } });
  // Two taps in quick succession must count as one. The refusal stands for one request, so a
  // second one would get the real answer and could make the card behind the message.
  await tapTwice(getCard, 300);
  expect(await told(page)).toContain('The issuer is closed');
  // Pressed without ticking anything again: the consents must outlast a refusal.
  await getCard.click();
  await journey.arriveAt('VirtualCardForm');
  await expect(page.getByText('Card Active')).toBeVisible();
  // Matching against a list also compares its length, so there is exactly one virtual card. Its
  // record holds just four digits of the number.
  expect(await virtualCards(journey, person)).toMatchObject([
    { status: 'active', card_detail: { card_number: expect.stringMatching(/^\d{4}$/) } },
  ]);
  // The console must show neither the address of the check nor what the person entered: street,
  // phone number, file name and date of birth.
  expect(log.join('\n')).not.toMatch(/card-issuer|12 Harbour|123 4567|hold_card|1990-05-17/);

  const [card] = await virtualCards(journey, person);
  await journey.openRoute('ActiveCardDetails');
  await press(page, 'Reveal Details');
  // The server's four digits must end the revealed number. With 1234 the pattern is three groups
  // of four digits, each followed by a space, and then 1234.
  await expect(page.getByText(new RegExp(`^(\\d{4} ){3}${card!.card_detail!.card_number}$`))).toBeVisible();
});

// Hands the application to the shared run of faults on money requests. The functions below tell it
// how to fill the form, what counts as carried out and how a person finds out.
survivesAllFaults({
  name: 'an application for a virtual card',
  mode: 'legacy',
  person: { available_balances: { USDT: 50 } },
  fill: async ({ page, journey }) => {
    await journey.openRoute('VirtualCardForm');
    await fillIn(page);
  },
  sum: '$10.00',
  steps: [{ button: SUBMIT, path: APPLICATION, leadsTo: 'Application Submitted' }],
  // An answer without the identity check counts as a refusal, after which the server's records are read.
  pending: /^(Processing|Application Failed)$/,
  isOrder: true,
  hasNoKey: true,
  // A virtual card in the records is the proof that the application went through, whatever the
  // answer said.
  moved: ({ journey, person }) => virtualCards(journey, person),
  // There are two ways to the result. If a dialog is open, closing it is enough, otherwise the
  // form is opened anew. isVisible answers at once and does not wait for a dialog to appear.
  seesMovement: async ({ page, journey, person }) => {
    if (await page.getByRole('alertdialog').isVisible()) await press(page, 'OK');
    else {
      // The record has to exist before the form is opened, or the form would read a state without
      // the application.
      await expect.poll(() => virtualCards(journey, person)).toHaveLength(1);
      await journey.openRoute('VirtualCardForm');
    }
    await expect(page.getByText('Verification Required')).toBeVisible({ timeout: SETTLES_WITHIN_MS });
  },
});

test('an application that is carried out late is waited for, also by who has left', async ({
  page,
  journey,
}) => {
  // An earlier application ended in an error, so the screen offers 'Try Again' and the new attempt
  // must not be mistaken for the old one.
  const person = await open(journey, {
    card_requests: [{ card_type: 'virtual', status: 'error', card_account: { status: 'error' } }],
  });
  await press(page, 'Try Again');
  await fillIn(page);
  // The server answers 504 and has done nothing yet. The function returned here makes it carry out
  // the application, at the moment the test chooses.
  const carryOut = await journey.detour({
    path: APPLICATION,
    method: 'POST',
    status: 504,
    carriedOut: 'later',
  });
  await press(page, SUBMIT);
  expect(await told(page)).toContain('Processing');
  // A locator is looked up anew at each use, so the same one serves before and after the screen is
  // left.
  const loading = page.getByRole('progressbar', { name: 'Loading' }).filter({ visible: true });
  await expect(loading).toBeVisible();
  await press(page, 'Go back');
  await journey.arriveAt('BottomNavigator');
  await journey.openRoute('VirtualCardForm');
  // The wait belongs to the application and not to the screen: who comes back finds it still going
  // on.
  await expect(loading).toBeVisible();
  await carryOut();
  // The old error is still in the records until the application is carried out, so the loading may
  // end only with the new state.
  await expect(loading).toBeHidden({ timeout: SETTLES_WITHIN_MS });
  await expect(page.getByText('Verification Required')).toBeVisible();
  expect((await journey.wallet(person)).USDT).toBe(40);
});

test('who leaves before the answer has come pays once', async ({ page, journey }) => {
  // Has to come before the app is opened, so that its timers run on the fake clock from the start.
  await page.clock.install();
  const person = await open(journey);
  await fillIn(page);
  // The request is sent but its answer is kept back, across leaving the form, coming back and
  // pressing again.
  const letGo = await journey.hold(APPLICATION, 'POST', 1);
  await press(page, SUBMIT);
  await passTime(page, 15);
  await press(page, 'Go back');
  await journey.arriveAt('BottomNavigator');
  await journey.openRoute('VirtualCardForm');
  await expect(page.getByRole('progressbar', { name: 'Loading' }).filter({ visible: true })).toBeVisible();
  await passTime(page, 30);
  // After the wait the form is offered again. This press must lead to the request that is still
  // open instead of sending another.
  await press(page, SUBMIT);
  expect(await told(page)).toContain('Processing');
  await passTime(page, 35);
  await letGo();
  expect(await told(page)).toContain('Your application has been submitted successfully.');
  // The success has been told by now, and still this press may not start a new application. The
  // single POST and the balance of 40 below prove it.
  await press(page, SUBMIT);
  await expect(page.getByText('Verification Required')).toBeVisible();
  expect((await journey.wallet(person)).USDT).toBe(40);
  expect(await journey.calls(APPLICATION, 'POST')).toHaveLength(1);
});

test('nothing is asked for before the balance is known', async ({ page, journey }) => {
  // Kept in a variable because unroute needs the same function to take the handler off again.
  const fail = (route: Route) => route.fulfill({ status: 422 });
  await page.route('**/v1/dashboard', fail);
  await open(journey);
  await expect(page.getByText("Your balance couldn't be loaded.")).toBeVisible();
  await page.unroute('**/v1/dashboard', fail);
  await press(page, 'Retry');
  await expect(page.getByText('Personal Information')).toBeVisible();
});

test('what is missing or refused is told, and nothing typed is lost', async ({ page, journey }) => {
  const person = await open(journey);
  // The agreement is ticked first so that it is not among the problems counted below.
  await page.getByRole('checkbox', { name: AGREEMENT }).click();
  await tapTwice(button(page, SUBMIT), 300);
  expect(await told(page)).toContain('Please fill in all required fields correctly');
  // Twelve are the seven texts in FIELDS and the five other things that fillIn provides: birth
  // date, occupation, country, state and passport.
  await expect(problem(page)).toHaveCount(12);
  // The first faulty field gets the focus and its label is fully in view, so the person sees where
  // to begin.
  await expect(field(page, 'Phone Number')).toBeFocused();
  await expect(page.getByText('Phone Number *')).toBeInViewport({ ratio: 1 });
  // Clears the box again, because fillIn clicks it once more.
  await page.getByRole('checkbox', { name: AGREEMENT }).click();

  await fillIn(page);
  // Counted from the current year, so the person stays under 18 whenever the test runs. In 2030
  // this gives 2020-01-01.
  await pickBirthDate(page, `${new Date().getFullYear() - 10}-01-01`);
  await press(page, SUBMIT);
  expect(await told(page)).toContain('date of birth: must be at least 18 years ago');
  await press(page, 'Go back');
  await journey.arriveAt('BottomNavigator');
  await journey.openRoute('VirtualCardForm');
  // Text and passport must outlast both the refusal and leaving the form. Only the date is entered
  // again before the next submit.
  await expect(field(page, 'Street Address')).toHaveValue('12 Harbour Road');
  await expect(page.getByText('✓ hold_card.jpg')).toBeVisible();
  await pickBirthDate(page, '1990-05-17');

  // The application is carried out, but the answer tells of a failure.
  await journey.detour({ path: APPLICATION, method: 'POST', status: 500, carriedOut: 'now' });
  await press(page, SUBMIT);
  expect(await told(page)).toContain('Processing');
  // The record decides and not the status 500. The balance of 40 shows that one application was
  // paid for.
  await expect(page.getByText('Verification Required')).toBeVisible();
  expect((await journey.wallet(person)).USDT).toBe(40);
});

test('a form that was left while its states were looked up finds them when it is back', async ({
  page,
  journey,
}) => {
  await open(journey);
  // The lookup of the states is still open when the form is left and is answered while the form is
  // away.
  const letGo = await journey.hold('/api/v0.1/countries/states/q', 'GET');
  await pick(page, 'Country', 'ken', 'Kenya');
  await press(page, 'Go back');
  await journey.arriveAt('BottomNavigator');
  await letGo();
  await journey.openRoute('VirtualCardForm');
  // The flag shows that the chosen country was kept. The states must be there as well, although no
  // country is chosen again.
  await expect(page.getByText('🇰🇪')).toBeVisible();
  await pick(page, 'State/Province', 'nai', 'Nairobi');
  await select(page, 'Country').click();
  await expect(page.getByRole('option', { selected: true })).toHaveText(/Kenya/);
});

test('the states are those of the country that was chosen last', async ({ page, journey }) => {
  await open(journey);
  const letGo = await journey.hold('/api/v0.1/countries/states/q', 'GET');
  await pick(page, 'Country', 'ken', 'Kenya');
  // Without states for the chosen country there is nothing to choose from, so the row is not
  // shown.
  await expect(select(page, 'State/Province')).toBeHidden();
  await pick(page, 'Country', 'united st', 'United States');
  // The late answer for Kenya arrives after the United States were chosen and must not replace
  // their states.
  await letGo();
  await pick(page, 'State/Province', 'cal', 'California');
  await pick(page, 'Country', 'gha', 'Ghana');
  // With another country the chosen state has to go too: neither the row nor the list may still
  // show California.
  await select(page, 'State/Province').click();
  await expect(page.getByRole('option', { name: 'Ashanti' })).toBeVisible();
  await expect(page.getByText('California')).toBeHidden();
});

// The two sides of the limit: 9.99 is a cent short, while exactly 10 is enough.
for (const [balance, text] of [
  [9.99, 'You need $10.00 to apply. Your current balance is $9.99.'],
  [10, 'Personal Information'],
] as const) {
  test(`with ${balance} dollars one reads "${text}"`, async ({ page, journey }) => {
    await open(journey, { available_balances: { USDT: balance } });
    await expect(page.getByText(text)).toBeVisible();
  });
}

test('a read that fails never offers the form to who has applied', async ({ page, journey }) => {
  await page.clock.install();
  // Counts the reads made so far, so that one more read can be told from none.
  const reads = async () => (await journey.calls('/v1/cards/requests', 'GET')).length;
  const person = await journey.person({
    available_balances: { USDT: 50 },
    card_requests: [{ card_type: 'virtual', status: 'pending', card_account: { status: 'pending' } }],
  });
  await journey.openSignedIn(person, { mode: 'legacy' });
  // The very first read fails. Knowing nothing, the screen must offer a retry and not the form.
  await journey.detour({ path: '/v1/cards/requests', status: 500 });
  await journey.openRoute('VirtualCardForm');
  await press(page, 'Retry');
  const pending = page.getByText('Application Pending');
  await expect(pending).toBeVisible();
  // Two ways to fail: an error status, and a success whose body is not the expected data. Neither
  // may wipe out the pending state that is already known.
  for (const fault of [{ status: 500 }, { status: 200, body: '<html>' }] as const) {
    const before = await reads();
    await journey.detour({ path: '/v1/cards/requests', ...fault });
    // Half a minute on the fake clock brings exactly one more read. The request itself still takes
    // real time, which is why the count is polled.
    await page.clock.runFor(30_000);
    await expect.poll(reads).toBe(before + 1);
    await expect(pending).toBeVisible();
  }
  const [request] = await journey.cards(person);
  // A read that succeeds does change the screen: the error in the record leads to 'Try Again' and
  // from there to the form.
  await journey.changeCard(person, request!.id, { status: 'error' });
  await page.clock.runFor(30_000);
  await press(page, 'Try Again');
  await expect(page.getByText('Personal Information')).toBeVisible();
});

test('who is denied by the issuer gets no terms, and is led to help', async ({ page, journey }) => {
  await page.clock.install();
  await open(journey, { card_issuer_verdict: 'rejected' });
  await fillIn(page);
  await press(page, SUBMIT);
  const check = await openedBy(page, 'Continue');
  await press(check, 'Hand in my documents');
  await expect(check.getByText('We could not verify you.')).toBeVisible();
  // The person returns by switching back to the app, not by a link from the check, and the verdict
  // must be noticed all the same.
  await journey.leaveAppFor(5000);
  await expect(page.getByText('Application Denied')).toBeVisible();
  await expect(button(page, 'Contact Support')).toBeVisible();
});

/**
 * Stands in for the link that ends the check. It runs inside the page and needs the global
 * openLink there.
 */
const comeFromCheck = (page: Page) =>
  page.evaluate(() => (globalThis as any).openLink('quimbelsarnix://kyc-complete'));

/**
 * A request as it stands once the check is passed. Tests that begin before the check spread it and
 * put 'needs_verification' over its status.
 */
const verified = { card_type: 'virtual', status: 'pending', card_account: { status: 'pending' } };

test('the way back from the check waits for its screen, and opens the terms to who has passed', async ({
  page,
  journey,
}) => {
  const person = await open(journey, { card_requests: [{ ...verified, status: 'needs_verification' }] });
  await expect(page.getByText('Verification Required')).toBeVisible();
  const [request] = await journey.cards(person);

  await journey.openRoute('CardOptions');
  // The link arrives while another screen lies on top of the form, so it can take effect only once
  // the form is in front again.
  await comeFromCheck(page);
  await journey.changeCard(person, request!.id, { status: 'rejected' });
  await press(page, 'Go back');
  // The return from the check alone is no pass: the record says rejected, so no terms are opened.
  await expect(page.getByText('Application Denied')).toBeVisible();
  expect((await journey.routes()).at(-1)).toBe('VirtualCardForm');

  await journey.openRoute('CardOptions');
  await comeFromCheck(page);
  await journey.changeCard(person, request!.id, { status: 'pending' });
  // The terms must not push themselves over a screen that the person opened meanwhile.
  expect((await journey.routes()).at(-1)).toBe('CardOptions');
  // The next two reads fail. The return from the check must be remembered until a read succeeds
  // and shows the pending request.
  await journey.detour({ path: '/v1/cards/requests', status: 500, times: 2 });
  await press(page, 'Go back');
  await journey.arriveAt('TermsAndConditionsApproval');
});

/**
 * Ticks the visible consents and asks for the card. The boxes have to be unticked and already on
 * the screen, since all() does not wait and a click toggles.
 */
const acceptTerms = async (page: Page) => {
  for (const consent of await page.getByRole('checkbox').filter({ visible: true }).all()) {
    await consent.click();
  }
  await press(page, 'Get my card');
};

test('the terms open however long the issuer takes, and are never lost', async ({ page, journey }) => {
  await page.clock.install();
  const person = await open(journey, { card_requests: [{ ...verified, status: 'needs_verification' }] });
  const waiting = page.getByText('Verification Required');
  await expect(waiting).toBeVisible();
  await comeFromCheck(page);
  await expect(waiting).toBeHidden();
  // The record still asks for verification, so the waiting that the link started has to end and
  // show the old state again.
  await passTime(page, 40);
  await expect(waiting).toBeVisible();

  const [request] = await journey.cards(person);
  await journey.changeCard(person, request!.id, { status: 'pending' });
  await passTime(page, 35);
  // The pass is found by a later read, long after the link was used, and opens the terms without a
  // press.
  await journey.arriveAt('TermsAndConditionsApproval');
  await press(page, 'Go back');
  await expect(button(page, 'Continue')).toBeVisible();
  await passTime(page, 35);
  // Who has gone back from the terms is not thrown into them again by the next read. The button
  // 'Continue' is the way there.
  expect((await journey.routes()).at(-1)).toBe('VirtualCardForm');
  await press(page, 'Continue');
  await journey.arriveAt('TermsAndConditionsApproval');
  await press(page, 'Go back');
  await press(page, 'Go back');
  await journey.arriveAt('BottomNavigator');
  await journey.openRoute('VirtualCardForm');
  // Opening the form anew is a fresh start, so the terms open by themselves once more.
  await journey.arriveAt('TermsAndConditionsApproval');

  // The issuer takes its time to make the card: nobody is asked for the terms again.
  await journey.detour({ path: '/create_rain_card', status: 200, body: { success: true } });
  await acceptTerms(page);
  const pending = page.getByText('Application Pending');
  await expect(pending).toBeVisible();
  await press(page, 'Go back');
  await journey.openRoute('VirtualCardForm');
  await expect(pending).toBeVisible();
  await passTime(page, 35);
  // Neither reopening the form, nor a later read, nor the link from the check may bring back terms
  // that are already accepted, although the record itself has not changed.
  await comeFromCheck(page);
  await passTime(page, 5);
  await expect(pending).toBeVisible();
});

test('only who comes back from the check reads the terms while there is a link to it', async ({
  page,
  journey,
}) => {
  await page.clock.install();
  // As long as the account carries a link to the check, a pending status does not prove that the
  // person went through it.
  const account = { status: 'pending', completion_link: 'https://check.test/' };
  const person = await open(journey, {
    card_requests: [{ ...verified, status: 'needs_verification', card_account: account }],
  });
  await expect(page.getByText('Verification Required')).toBeVisible();
  const [request] = await journey.cards(person);
  await journey.changeCard(person, request!.id, { status: 'pending' });
  await passTime(page, 35);
  await expect(button(page, 'Complete Verification')).toBeVisible();
  // The read has seen the pending status, yet the form stays in front. Only the return from the
  // check opens the terms in this state.
  expect((await journey.routes()).at(-1)).toBe('VirtualCardForm');
  await comeFromCheck(page);
  await journey.arriveAt('TermsAndConditionsApproval');
  await press(page, 'Go back');
  await expect(button(page, 'Complete Verification')).toBeVisible();
  // Replaces the account by one without a link. The button then changes from 'Complete
  // Verification' to 'Continue'.
  await journey.changeCard(person, request!.id, { card_account: { status: 'pending' } });
  await passTime(page, 35);
  await expect(button(page, 'Continue')).toBeVisible();
});

// In all three cases the server makes the card but the answer hides it: lost on the way, told as
// an error, or given before the work is done. The path is left out of the type because the loop
// adds it.
for (const [name, fault] of Object.entries<Omit<Detour, 'path'>>({
  cut: { drop: 'after' },
  '500': { status: 500, carriedOut: 'now' },
  '504 and late': { status: 504, carriedOut: 'later' },
})) {
  test(`a card that was made is never told as failed: ${name}`, async ({ page, journey }) => {
    await open(journey, { card_requests: [verified] });
    await expect(page.getByText('Application Pending')).toBeVisible();
    await comeFromCheck(page);
    await journey.arriveAt('TermsAndConditionsApproval');
    const carryOut = await journey.detour({ path: '/create_rain_card', ...fault });
    // Holds the request open, so that Escape is pressed while the card is being made. The terms
    // must stay on the screen during that time.
    const letGo = await journey.hold('/create_rain_card');
    await acceptTerms(page);
    await page.keyboard.press('Escape');
    await expect(page.getByRole('link', { name: 'E-Sign Consent' })).toBeVisible();
    await letGo();
    // The card does not exist yet in this case, so the person is told to wait, and the test then
    // lets the server finish.
    if (fault.carriedOut === 'later') {
      expect(await told(page)).toContain('Processing');
      await carryOut();
    }
    await expect(page.getByText('Card Active')).toBeVisible({ timeout: SETTLES_WITHIN_MS });
  });
}

test('terms without an application lead nowhere', async ({ page, journey }) => {
  await journey.openSignedIn(await journey.person(), { mode: 'legacy' });
  await journey.openRoute('TermsAndConditionsApproval', { cardRequestId: null, redirectUrl: null });
  await acceptTerms(page);
  expect(await told(page)).toContain('Card request ID not found. Please try again from the beginning.');
  // Without an id the request is not sent at all, even though the terms were accepted.
  expect(await journey.calls('/create_rain_card')).toEqual([]);
});
