/*
 * Walks a cash deposit through the browser, from the form to the partner's page in a popup and
 * back to what the app then says about the order. Each test starts with `begin`, which signs a
 * person in and opens the form, and then checks visible text, the requests that were sent, or the
 * orders that exist for that person. Failures are staged through `journey`: a detour or a hold has
 * to be in place before the press or the opening whose request it should meet.
 */
import type { Page } from '@playwright/test';
import { expect, test, type Journey, type Person } from './support/journey';
import { KYC_IN_KENYA } from './support/kyc';
import {
  answerAlert,
  button,
  field,
  finishAtPartner,
  mentioned,
  partnerOpenedBy,
  passTime,
  press,
  problem,
  select,
  setDate,
  tab,
} from './support/page';

const ORDER = '/payments/onramp/order';

/**
 * `fields` is spread last, so a test can replace the defaults, even with an explicit `undefined`.
 * Waiting for the amount field means that the form is on screen before a test touches it. The
 * person is returned because their orders are looked up by it later.
 */
const begin = async (journey: Journey, currency?: string, fields: object = {}): Promise<Person> => {
  const person = await journey.person({ kyc_user_detail: KYC_IN_KENYA, movements: 0, ...fields });
  await journey.openSignedIn(person);
  await journey.openRoute('AgentCashDeposit', { currency });
  await expect(field(journey.page, 'Amount')).toBeVisible();
  return person;
};

/** Presses "Continue", and answers the partner's page that this opens. */
const continueToPartner = (page: Page) => partnerOpenedBy(page, 'Continue to MoneyGram');

test('cash goes from the form to the balance', async ({ page, journey }) => {
  const person = await begin(journey, 'USD');
  await expect(mentioned(page, '$15.00 to $20.00 per deposit')).toBeVisible();
  // No amount is typed, so the form's own starting value is ordered: $15.00, the lower limit,
  // which goes out as the string '15'.
  const partner = await continueToPartner(page);
  await expect(mentioned(page, 'Complete your deposit')).toBeVisible();
  await finishAtPartner(partner, 'Pay now');
  await expect(mentioned(page, '$15.00 is on its way to your wallet as USDq.')).toBeVisible();
  const [order] = await journey.calls('/payments/onramp/order', 'POST');
  expect(order!.body).toMatchObject({
    partnerKey: 'moneygram',
    fiatCurrency: 'USD',
    fiatAmount: '15',
    partnerMetadata: {
      moneygram: {
        kyc: { first_name: person.firstName, mobile_number: '+254712345678', address_country_code: 'KE' },
      },
    },
  });
  await press(page, 'Done');
  await tab(page, 'Assets').click();
  await expect(mentioned(page, '90.5')).toBeVisible();
});

test('cash is counted in the money of the country, within its limits', async ({ page, journey }) => {
  await begin(journey, 'KES');
  const amount = field(page, 'Amount');
  await expect(mentioned(page, '1,938.00 KES to 2,584.00 KES per deposit')).toBeVisible();
  // The form starts at the lower limit, in the money of the country. At 129.2 KES to the dollar,
  // $15 is 1,938 and $20 is 2,584.
  await expect(amount).toHaveValue('1,938');
  await amount.fill('3000');
  await press(page, 'Continue to MoneyGram');
  await expect(mentioned(page, 'Enter between 1,938.00 KES and 2,584.00 KES.')).toBeVisible();
  await amount.fill('2000');
  await (await continueToPartner(page)).close();
  const [order] = await journey.calls('/payments/onramp/order', 'POST');
  // The order itself is in dollars: 2000 / 129.2 = 15.479…, rounded to 15.48. As `order` is the
  // first POST, this also shows that the refused 3000 was never sent.
  expect(order!.body).toMatchObject({ fiatCurrency: 'USD', fiatAmount: '15.48' });
});

test('what is missing is named, and can be picked and typed', async ({ page, journey }) => {
  // The key is passed with the value `undefined`, which overwrites the default details in `begin`.
  // Leaving the key out would keep them.
  await begin(journey, undefined, { kyc_user_detail: undefined });
  await press(page, 'Continue to MoneyGram');
  await expect(mentioned(page, 'Date of birth is required.')).toBeVisible();
  await select(page, 'Date of birth').click();
  // A leap day must survive the picker, the label and the request unchanged. A shift by a time
  // zone or a rebuilt date would show up as Feb 28 or Mar 1.
  await setDate(page, 'Date of birth', '1988-02-29');
  await expect(select(page, 'Date of birth, Feb 29, 1988')).toBeVisible();
  await field(page, /^Phone/).fill('+254712345678');
  await field(page, 'Street address').fill('1 Main St');
  await field(page, 'City').fill('Mombasa');
  await field(page, 'Postal code').fill('80100');
  // The picked value is part of the select's name, so this line also checks that the country
  // starts as United States when nothing is known of the person.
  await select(page, 'Country, United States').click();
  await field(page, 'Search countries').fill('kenya');
  await page.getByRole('option', { name: /Kenya/ }).click();
  await (await continueToPartner(page)).close();
  const [order] = await journey.calls('/payments/onramp/order', 'POST');
  expect(order!.body.partnerMetadata.moneygram.kyc).toMatchObject({
    birth_date: '1988-02-29',
    address_country_code: 'KE',
  });
});

test('an order that fails says so each time, and the form is still there', async ({ page, journey }) => {
  const person = await begin(journey, 'USD');
  // Both endings lead to the same message, and the status is understood in lower and in upper
  // case. The second round also shows that a new attempt can be made after a failed one.
  for (const status of ['failed', 'EXPIRED']) {
    await (await continueToPartner(page)).close();
    const [order] = await journey.orders(person);
    await journey.changeOrder(order!.id, { status });
    await expect(mentioned(page, "This deposit didn't go through. Nothing was charged.")).toBeVisible();
    await press(page, 'Try again');
    await expect(field(page, 'City')).toHaveValue('Nairobi');
  }
  // Back on the form, the reason for the last failure still stands there, until the next press
  // replaces it with the form's own complaint.
  await expect(problem(page)).toHaveText("This deposit didn't go through. Nothing was charged.");
  await field(page, 'City').fill('');
  await press(page, 'Continue to MoneyGram');
  await expect(problem(page)).toHaveText('City is required.');
});

test('two taps place one order, and an order whose answer was lost is not placed twice', async ({
  page,
  journey,
}) => {
  const person = await begin(journey, 'USD');
  // The order is carried out, but its answer never reaches the app. The app has to get to the
  // partner's page all the same, without creating a second order.
  await journey.detour({ path: '/payments/onramp/order', method: 'POST', drop: 'after' });
  // The wait starts before the taps and is awaited after them. Started later, it could miss a
  // popup that opens at once.
  const opening = page.waitForEvent('popup');
  await button(page, 'Continue to MoneyGram').dblclick();
  await finishAtPartner(await opening, 'Pay now');
  expect(await journey.orders(person)).toHaveLength(1);
});

test('an order whose answer was lost is found again by the form opened anew, also at another rate', async ({
  page,
  journey,
}) => {
  test.slow();
  const person = await begin(journey, 'KES');
  const amount = field(page, 'Amount');
  await amount.fill('2000');
  const path = '/payments/onramp/order';
  // The app is told 504 while the order is still open, and `carryOut` places it later. So the
  // order comes into being when the form that asked for it is gone.
  const carryOut = await journey.detour({ path, method: 'POST', status: 504, carriedOut: 'later' });
  await press(page, 'Continue to MoneyGram');
  // The request must have been made before the page is left, or there would be nothing to carry
  // out. Loading the app anew then drops whatever it held in memory.
  await expect.poll(() => journey.calls(path, 'POST')).toHaveLength(1);
  await page.goto('/');
  await carryOut();
  await journey.arriveAt('AgentTabs');
  await journey.detour({ path: '/exchange-rates/', status: 200, body: { data: { buyRate: '125' } } });
  await journey.openRoute('AgentCashDeposit', { currency: 'KES' });
  await expect(mentioned(page, '1,875.00 KES to 2,500.00 KES per deposit')).toBeVisible();
  await amount.fill('2000');
  await finishAtPartner(await continueToPartner(page), 'Pay now');
  // At the new rate 2000 KES would be 2000 / 125 = $16.00. The $15.48 comes from the first order
  // at 129.2, so that order was taken up again and no other was placed.
  await expect(mentioned(page, '$15.48 is on its way to your wallet as USDq.')).toBeVisible();
  expect(await journey.orders(person)).toHaveLength(1);
});

test('what could not be read of the person or the wallet is read again', async ({ page, journey }) => {
  await journey.detour({ path: '/kyc_user_details', status: 400 });
  // This route stays until it is removed, so the wallet cannot be read at either opening of the
  // form. The detour above no longer applies at the second opening, where the city is filled in.
  await page.route('**/hedera/wallets/*', (route) => route.fulfill({ status: 400, json: {} }));
  await begin(journey, 'USD');
  const city = field(page, 'City');
  await expect(city).toHaveValue('');
  await press(page, 'Back');
  await journey.openRoute('AgentCashDeposit', { currency: 'USD' });
  await expect(city).toHaveValue('Nairobi');
  // The wallet becomes readable only after the form has opened without it. The first press
  // therefore still reports it as not ready, and the second gets through because it was read
  // again.
  await page.unrouteAll();
  await press(page, 'Continue to MoneyGram');
  await expect(mentioned(page, "Your wallet isn't ready yet. Please try again in a moment.")).toBeVisible();
  await (await continueToPartner(page)).close();
});

test('refusals are told in words of the app', async ({ page, journey }) => {
  await begin(journey, 'USD');
  // Three kinds of refusal: a message that the app puts in its own words, a successful answer
  // without any option, and a message that is shown as it came. `as const` keeps each pair a
  // tuple, so that `answer` and `told` have separate types.
  for (const [answer, told] of [
    [
      { status: 400, body: { message: 'Request signing is not set up' } },
      'Cash deposits are being switched on.',
    ],
    [{ status: 200, body: { data: { options: [] } } }, "Couldn't get a quote. Please try again."],
    [{ status: 422, body: { message: 'Daily limit reached' } }, 'Daily limit reached'],
  ] as const) {
    await journey.detour({ path: '/payments/onramp/quote', ...answer });
    await press(page, 'Continue to MoneyGram');
    await expect(mentioned(page, new RegExp(told.replace(/[.$]/g, '\\$&')))).toBeVisible();
    await press(page, 'Try again');
  }
});

test('who has waited for long may leave, and hears how the deposit was set up', async ({ page, journey }) => {
  // The clock is replaced before the app is opened, so that the app's timers follow it and
  // `passTime` can skip the wait.
  await page.clock.install();
  const leaveDuring = async () => {
    const letGo = await journey.hold(ORDER);
    await press(page, 'Continue to MoneyGram');
    await expect(mentioned(page, 'Setting up your deposit…')).toBeVisible();
    await passTime(page, 15);
    await press(page, 'Back');
    await journey.arriveAt('AgentTabs');
    // The held request is let go only after the form has been left, so its outcome has to reach
    // the person through an alert on another screen.
    await letGo();
  };
  await begin(journey, 'USD');
  await journey.detour({ path: ORDER, method: 'POST', status: 422 });
  await leaveDuring();
  await answerAlert(page, 'OK', 'Deposit not started');

  await journey.openRoute('AgentCashDeposit', { currency: 'USD' });
  // No detour is set this time, so the order succeeds. "Continue" in the alert leads back to the
  // waiting deposit, whose payment page is then opened by hand.
  await leaveDuring();
  await answerAlert(page, 'Continue', 'Deposit set up');
  await expect(mentioned(page, 'Complete your deposit')).toBeVisible();
  await finishAtPartner(await partnerOpenedBy(page, 'Reopen payment page'), 'Pay now');
  await expect(mentioned(page, '$15.00 is on its way to your wallet as USDq.')).toBeVisible();
});

test('an order that was paid while the app was away is found settled', async ({ page, journey }) => {
  const person = await begin(journey, 'USD');
  await (await continueToPartner(page)).close();
  // Leaving for an empty page unloads the app, so it cannot notice the payment while it happens.
  // "Completed" must come from what it reads at the next start.
  await page.goto('about:blank');
  const [order] = await journey.orders(person);
  await journey.changeOrder(order!.id, { status: 'settled' });
  await page.goto('/');
  await tab(page, 'Activity').click();
  await expect(mentioned(page, 'Completed')).toBeVisible();
});
