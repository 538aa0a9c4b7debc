/*
 * Plays withdrawals to a bank account, to mobile money and to a debit card: quote, recipient,
 * mailed code, order. Most tests go through begin, askForCode and confirm and differ in the
 * recipient or in a spoiled answer. The central rule is that an order whose outcome is unknown is
 * sent again with the same idempotency key, while one that is known to have ended makes way for a
 * new key. The recorded orders show the keys, and the person's movements show how often money
 * really left.
 */
import type { Page } from '@playwright/test';
import { expect, test, type Journey, type Person } from './support/journey';
import { findInTabs, survivesAllFaults } from './support/moneyFaults';
import {
  button,
  choose,
  field,
  mentioned,
  onPartnersPage,
  press,
  problem,
  radio,
  select,
  setDate,
  typeMailedCode,
} from './support/page';

/**
 * Route parameters for a dollar payout. In these tests 20 arrive as 19.50 USD, so 0.50 is kept as
 * fees.
 */
const TO_US = { amount: '20', country: 'US', currency: 'USD', min: 10 };
const TO_KENYA = { amount: '20', country: 'KE', currency: 'KES', min: 2 };
const TO_CARD = { amount: '20', country: 'ZA', currency: 'ZAR', min: 5 };
/**
 * A saved recipient needs no account details, so the tests that use one go straight to the code.
 */
const ADA = { label: 'Ada Home', beneficiaryName: 'Ada Obi', maskedAccount: '•••• 1234' };
const JOE = { label: 'Landlord', beneficiaryName: 'Joe Ray', maskedAccount: '•••• 8888' };
const ORDER = '/payments/offramp/order';

/**
 * Signs in a person without earlier movements, so that tests can count their own exactly, and
 * opens the withdrawal. It returns only when the quote is shown. Detours for requests made on
 * opening therefore have to be set before this call, and a test whose quote fails cannot use it.
 */
const begin = async (journey: Journey, route: object, fields: object = {}): Promise<Person> => {
  const person = await journey.person({ movements: 0, ...fields });
  await journey.openSignedIn(person);
  await journey.openRoute('AgentWithdrawBank', route);
  await expect(mentioned(journey.page, "You're withdrawing")).toBeVisible();
  return person;
};

/** Opens a list or a calendar, whatever is chosen in it. */
const open = (page: Page, row: string) => select(page, row).click();

const pick = async (page: Page, row: string, option: string) => {
  await open(page, row);
  await choose(page, option);
};

const pickBirthDate = async (page: Page) => {
  await open(page, 'Date of birth');
  // A leap day, which an imprecise date conversion would shift to another day. The first test
  // expects exactly this date in the order.
  await setDate(page, 'Date of birth', '1988-02-29');
};

/**
 * Fills in a new recipient. The leading zeros matter: account and routing number have to stay
 * text, as a number would turn 0001234567 into 1234567.
 */
const fillUsAccount = async (page: Page) => {
  await field(page, 'Account number').fill('0001234567');
  await field(page, 'Routing number').fill('021000021');
  await pick(page, 'Account type', 'Checking');
  await pickBirthDate(page);
  await field(page, 'Street address').fill('1 Main St');
  await field(page, 'City').fill('Austin');
  await pick(page, 'State / province', 'TX');
  await field(page, 'Postal code').fill('78701');
};

/**
 * Returns when the code step is open. A test that expects no code must press the button itself.
 */
const askForCode = async (page: Page) => {
  await press(page, 'Send verification code');
  await expect(mentioned(page, 'Check your email')).toBeVisible();
};

/**
 * Waits for the code step before typing, so it cannot write into the form that precedes it.
 */
const typeCode = async (journey: Journey, person: Person) => {
  await expect(mentioned(journey.page, 'Check your email')).toBeVisible();
  await typeMailedCode(journey, person);
};

/**
 * Leaves the outcome to the caller, as the same steps end in a success, a refusal or no answer at
 * all.
 */
const confirm = async (journey: Journey, person: Person) => {
  await typeCode(journey, person);
  await press(journey.page, 'Confirm withdrawal');
};

/**
 * The bodies of all orders sent, in their order. Those that a detour refused or cut off are
 * included, which is why some tests read the second or third entry.
 */
const orders = async (journey: Journey) => (await journey.calls(ORDER, 'POST')).map(({ body }) => body);

test('to a bank account in the US, which is saved for the next time', async ({ page, journey }) => {
  const person = await begin(journey, TO_US);
  await press(page, 'Send verification code');
  await expect(mentioned(page, "A few details need attention. They're marked above.")).toBeVisible();
  await expect(mentioned(page, 'Enter account type.')).toBeVisible();
  await fillUsAccount(page);
  await expect(page.getByText('Enter account type.')).toBeHidden();
  // Who opens a list meanwhile wants no code for the old details.
  const letGo = await journey.hold('/request-otp');
  await press(page, 'Send verification code');
  // While the code is being requested, the person opens a list to change a detail. The answer must
  // not close the list or lead to the code step, or the code would belong to details that are
  // about to change.
  await open(page, 'Account type');
  await letGo();
  await choose(page, 'Checking');
  await askForCode(page);
  await expect(mentioned(page, `We sent a code to ${person.email}.`)).toBeVisible();
  await confirm(journey, person);
  await expect(mentioned(page, 'Withdrawal submitted')).toBeVisible();
  // The withdrawn 20 less 0.50.
  await expect(mentioned(page, '19.50 USD')).toBeVisible();
  await expect(mentioned(page, /^Reference: OUT-.*1-3 business days\.$/)).toBeVisible();
  const [order] = await orders(journey);
  // Checks that the details arrive unchanged: zeros kept, the account type in lower case, the date
  // as it was set. The recipient is saved without the person having asked for it in this test.
  expect(order).toMatchObject({
    paymentMethod: 'ACH',
    cryptoAmount: '20',
    saveRecipient: true,
    partnerMetadata: {
      destination: {
        payout_instrument: { account_number: '0001234567', account_type: 'checking' },
        beneficiary_info: { beneficiary_dob: '1988-02-29', beneficiary_address: { state_province: 'TX' } },
      },
    },
  });
  await press(page, 'View activity');
  await expect(mentioned(page, '20')).toBeVisible();
  await journey.openRoute('AgentWithdrawBank', TO_US);
  // The recipient saved by the first order is listed by the end of its account number, 0001234567,
  // and already chosen.
  await expect(radio(page, /•••• 4567/)).toBeChecked();
});

test('to mobile money in Kenya, at the price that the code step names', async ({ page, journey }) => {
  const person = await begin(journey, {
    ...TO_KENYA,
    sourceTokenId: '0.0.5010',
    sourceLabel: '2,600.00 KESq',
  });
  // Mobile money is known by its phone number, so no account number may be asked for.
  await expect(field(page, /Account number/)).toBeHidden();
  await expect(mentioned(page, '1 USDq = 129.2 KES')).toBeVisible();
  // At 129.2 KES for one USDq this is the worth of 19.60, so 0.40 of the 20 does not arrive.
  await expect(mentioned(page, '2,532.32 KES')).toBeVisible();
  await pick(page, 'Mobile network', 'M Pesa');
  await field(page, 'Phone number').fill('712 345 678');
  await askForCode(page);
  // The price of the token has fallen since the first quote.
  await expect(mentioned(page, '2,529.79 KES')).toBeVisible();
  await typeCode(journey, person);
  // From here on the partner offers no payout any more, which does not matter for an order that is built.
  await journey.detour({ path: '/offramp/quote', status: 200, body: { data: { options: [] } }, times: 99 });
  await press(page, 'Confirm withdrawal');
  await expect(mentioned(page, 'Withdrawal submitted')).toBeVisible();
  // Gives a late quote time to arrive. The amount on the final screen must still be the one the
  // code step named.
  await page.waitForTimeout(1000);
  await expect(mentioned(page, '2,529.79 KES')).toBeVisible();
  const [order] = await orders(journey);
  // The order carries the price of the code step, 2,529.79, and not the first quote of 2,532.32.
  expect(order).toMatchObject({ fiatAmount: '2529.79', autoSwap: true, sourceTokenId: '0.0.5010' });
  // The spaces are removed and the country's code is put in front: '712 345 678' becomes
  // '+254712345678'.
  expect(order.partnerMetadata.destination.beneficiary_info.beneficiary_phone_number).toBe('+254712345678');
});

test('to a debit card that is linked on the way', async ({ page, journey }) => {
  const person = await begin(journey, TO_CARD);
  // The card is added on a page of the partner. Its number is not typed into the app.
  await onPartnersPage(page, 'Add a debit card', 'Add this card');
  await pickBirthDate(page);
  await press(page, 'Send verification code');
  // Linking a card does not choose it. Without this message an order could go out with no card
  // named.
  await expect(mentioned(page, 'Enter a card.')).toBeVisible();
  await radio(page, '•••• 4242 · Visa').click();
  await askForCode(page);
  await confirm(journey, person);
  await expect(mentioned(page, 'Withdrawal submitted')).toBeVisible();
  const [order] = await orders(journey);
  // A strict comparison: the order names the linked card by its id and holds nothing else about
  // it.
  expect(order.partnerMetadata.destination.payout_instrument).toEqual({ linked_card_id: expect.any(String) });
});

test('a code for another recipient than the one on the screen is not used', async ({ page, journey }) => {
  const person = await begin(journey, TO_US, { recipients: [ADA, JOE] });
  // The code for the first recipient is still under way when the second is chosen.
  const letGo = await journey.hold('/request-otp');
  await press(page, 'Send verification code');
  await radio(page, /Landlord/).click();
  await letGo();
  // The late answer is dropped: the button is ready again and the code step has not opened.
  await expect(button(page, 'Send verification code')).toBeEnabled();
  await askForCode(page);
  await confirm(journey, person);
  await expect(mentioned(page, 'Withdrawal submitted')).toBeVisible();
  const [first, second] = await journey.calls('/request-otp', 'POST');
  expect(first!.body.recipientId).not.toBe(second!.body.recipientId);
  // The two requests named different recipients, and the order must go to the one of the second
  // code.
  expect((await orders(journey))[0].recipientId).toBe(second!.body.recipientId);
});

test('a saved recipient can be removed', async ({ page, journey }) => {
  await begin(journey, TO_US, { recipients: [ADA, JOE] });
  await press(page, 'Remove Ada Home');
  await expect(mentioned(page, 'Ada Home will be removed. You can add it again later.')).toBeVisible();
  // The first press only asks. This one, in the question that names the recipient, removes it.
  await press(page, 'Remove');
  await expect(radio(page, /Ada Home/)).toBeHidden();
  // The choice moves on to the remaining recipient, so the form is not left without one.
  await expect(radio(page, /Landlord/)).toBeChecked();
});

test('tokens are converted only when the person agrees, and anew when their price has moved', async ({
  page,
  journey,
}) => {
  // Set before begin, because the plan is asked for as soon as the withdrawal opens.
  await journey.detour({ path: '/withdrawal-plan', status: 400, body: { message: 'Paused' } });
  const person = await begin(journey, { ...TO_US, amount: '300' }, { recipients: [ADA] });
  const send = button(page, 'Send verification code');
  const agree = page.getByRole('checkbox', { name: 'Convert these tokens when I withdraw' });
  await expect(mentioned(page, /couldn't work out which tokens to convert/)).toBeVisible();
  // Without a plan nobody can agree to a conversion, so no code may be sent.
  await expect(send).toBeDisabled();
  await press(page, 'Retry');
  // Of the 300, 50 have to come from other tokens. The button stays disabled until the person
  // agrees to that.
  await expect(mentioned(page, 'Convert $50.00 to USDq')).toBeVisible();
  await expect(send).toBeDisabled();
  await agree.click();
  await askForCode(page);
  await journey.detour({ path: ORDER, status: 400, body: { message: 'Slippage exceeded' } });
  await confirm(journey, person);
  await expect(mentioned(page, 'Slippage exceeded')).toBeVisible();
  // The refusal means that the prices have moved, so the old agreement no longer holds. It has to
  // be given again, and a new code is needed as well.
  await expect(agree).not.toBeChecked();
  await agree.click();
  await askForCode(page);
  await confirm(journey, person);
  await expect(mentioned(page, 'Withdrawal submitted')).toBeVisible();
  // The second entry is the order that went through, as the first was refused.
  expect((await orders(journey))[1]).toMatchObject({ autoSwap: true, cryptoAmount: '300' });
});

test('what cannot be paid out is told, with the amount that can', async ({ page, journey }) => {
  await begin(journey, { ...TO_US, amount: '10.2' }, { one_time_fee: 1 });
  // 11.50 is the minimum of 10 plus the one-time fee of 1 and the usual 0.50. From 10.20 only 8.70
  // would arrive.
  await expect(
    mentioned(page, 'After fees this is under the USD minimum. Increase the amount to at least $11.50.'),
  ).toBeVisible();
  await expect(button(page, 'Send verification code')).toBeDisabled();
  for (const [route, told] of [
    [{ ...TO_US, amount: '0.4', min: 0 }, 'This amount is too small to cover the fees.'],
    [{ ...TO_US, country: 'FR' }, 'No payout option for this destination right now.'],
    [{ ...TO_US, amount: '900' }, "Even swapping every token can't cover this amount. Lower the amount."],
  ] as const) {
    // Leaves the previous withdrawal first, so that the next one opens with its own parameters.
    await press(page, 'Back');
    await journey.openRoute('AgentWithdrawBank', route);
    await expect(mentioned(page, told)).toBeVisible();
  }
});

test('a quote that cannot be had can be asked for again', async ({ page, journey }) => {
  // Does by hand what begin does, because begin waits for a quote that fails here at first.
  const person = await journey.person();
  await journey.openSignedIn(person);
  await journey.detour({ path: '/offramp/quote', status: 400 });
  await journey.openRoute('AgentWithdrawBank', TO_US);
  await expect(mentioned(page, "Couldn't get a quote")).toBeVisible();
  // Without a quote there is no known payout, so the button is missing and not merely disabled.
  await expect(button(page, 'Send verification code')).toBeHidden();
  await press(page, 'Retry');
  await expect(mentioned(page, "You're withdrawing")).toBeVisible();
});

test('the partner may want to know more first', async ({ page, journey }) => {
  const person = await begin(journey, TO_US, { recipients: [ADA], payout_checks: ['identity', 'terms'] });
  await askForCode(page);
  await typeCode(journey, person);
  // The partner asks for one thing at a time: each confirmation stops at the next demand. Inside
  // the loop the name button is the label on the partner's page and hides the imported helper.
  for (const [told, button] of [
    ['Verify your identity with the payout partner to continue.', 'I am who I am'],
    ["Accept the payout partner's terms to continue.", 'I agree'],
  ] as const) {
    await press(page, 'Confirm withdrawal');
    await expect(mentioned(page, told)).toBeVisible();
    await onPartnersPage(page, 'Continue with the payout partner', button);
  }
  await press(page, 'Confirm withdrawal');
  await expect(mentioned(page, 'Withdrawal submitted')).toBeVisible();
  // The confirmations that were stopped and the final one belong to one order, so they share a
  // single key.
  expect(new Set((await orders(journey)).map(({ idempotencyKey }) => idempotencyKey)).size).toBe(1);
});

test('a saved recipient that the bank wants to know more of is entered again', async ({ page, journey }) => {
  // The saved recipient lacks a birth date that the bank now demands.
  const stale = { ...ADA, missing: ['beneficiary_dob'] };
  const person = await begin(journey, TO_US, { recipients: [stale] });
  await askForCode(page);
  await confirm(journey, person);
  await expect(
    mentioned(page, 'The bank now needs more details for this recipient. Enter them again below.'),
  ).toBeVisible();
  // The app returns from the code step to an open form, because the saved recipient cannot be
  // completed as it stands.
  await expect(field(page, 'Account number')).toBeVisible();
});

test('a dead code leads to a new one for the same order', async ({ page, journey }) => {
  const person = await begin(journey, TO_US, { recipients: [ADA] });
  await askForCode(page);
  const mailed = await journey.mailedCode(person.email);
  for (const told of ['Invalid verification code', 'Invalid verification code', /locked/]) {
    // Makes sure the code is wrong: should the mailed one happen to be 111111, 222222 is typed
    // instead.
    await field(page, 'Verification code').fill(mailed === '111111' ? '222222' : '111111');
    await press(page, 'Confirm withdrawal');
    await expect(mentioned(page, told)).toBeVisible();
  }
  // The third wrong code locks it. More tries would be useless, so just the way to a new code is
  // left.
  await expect(button(page, 'Confirm withdrawal')).toBeDisabled();
  await press(page, 'Send a new code');
  await expect(mentioned(page, /Code expires in/)).toBeVisible();
  await confirm(journey, person);
  await expect(mentioned(page, 'Withdrawal submitted')).toBeVisible();
  // A new code does not make a new order. The tries with wrong codes and the final one carry the
  // same key.
  expect(new Set((await orders(journey)).map(({ idempotencyKey }) => idempotencyKey)).size).toBe(1);
});

test('an order that got no answer is never paid twice', async ({ page, journey }) => {
  const person = await begin(journey, TO_US);
  await fillUsAccount(page);
  await askForCode(page);
  // The server carries out the order and only its answer is lost, so from here on money has moved
  // without the app knowing.
  await journey.detour({ path: ORDER, drop: 'after' });
  await confirm(journey, person);
  await expect(
    mentioned(page, /It may have gone through\. You can confirm again: it is never paid twice\.$/),
  ).toBeVisible();
  // The order has saved its recipient. A person who starts over chooses that one from the list.
  await press(page, 'Back');
  // The details are still there for someone who wants to look them over.
  await expect(field(page, 'Account number')).toHaveValue('0001234567');
  await press(page, 'Back');
  await journey.openRoute('AgentWithdrawBank', TO_US);
  // The repeat now names a saved recipient, while the first order carried typed details. It still
  // has to be recognized as the same withdrawal.
  await expect(radio(page, /•••• 4567/)).toBeChecked();
  await askForCode(page);
  await confirm(journey, person);
  await expect(mentioned(page, 'Withdrawal submitted')).toBeVisible();
  // Used twice: visible after the repeat, hidden after the new order further down.
  const paidOnce = mentioned(page, /^You sent the same earlier\. It is paid only once/);
  await expect(paidOnce).toBeVisible();
  // Two submissions that both look successful, but one payment.
  expect(await journey.movements(person)).toHaveLength(1);
  // The same withdrawal once more is a new order.
  await press(page, 'Done');
  await journey.openRoute('AgentWithdrawBank', TO_US);
  await askForCode(page);
  await confirm(journey, person);
  await expect(mentioned(page, 'Withdrawal submitted')).toBeVisible();
  await expect(paidOnce).toBeHidden();
  // Once the outcome is known the key is used up, so equal details count as a new wish and are
  // paid again.
  expect(await journey.movements(person)).toHaveLength(2);
});

test('a lost order is known again after another one, and after the app was closed', async ({
  page,
  journey,
}) => {
  const person = await begin(journey, TO_US, { recipients: [ADA] });
  await askForCode(page);
  await journey.detour({ path: ORDER, drop: 'after' });
  await confirm(journey, person);
  await expect(mentioned(page, /it is never paid twice\.$/)).toBeVisible();
  // A different amount comes in between and must not push out the memory of the lost order.
  // '20.00' is then the same amount as '20', only written differently.
  for (const amount of ['30', '20.00']) {
    // Loads the app anew, so the lost order has to be remembered outside the page's memory.
    await page.goto('/');
    await journey.arriveAt('AgentTabs');
    await journey.openRoute('AgentWithdrawBank', { ...TO_US, amount });
    await askForCode(page);
    await confirm(journey, person);
    await expect(mentioned(page, 'Withdrawal submitted')).toBeVisible();
  }
  // The newest comes first. The 20 stands there once, in the writing of the first order, so the
  // third submission paid nothing new.
  expect((await journey.movements(person)).map(({ amount }) => amount)).toEqual(['30', '20']);
});

test('an order without an answer is repeated at its own price, whatever it is by then', async ({
  page,
  journey,
}) => {
  // The source is a token whose price moves, so the amount for the same wish may differ a little
  // by the time it is repeated.
  const fromShillings = { ...TO_KENYA, sourceTokenId: '0.0.5010', sourceLabel: '2,600.00 KESq' };
  const wanjiru = { ...ADA, country: 'KE', currency: 'KES', method: 'MOBILE_MONEY' };
  const person = await begin(journey, fromShillings, { recipients: [wanjiru] });
  await askForCode(page);
  await journey.detour({ path: ORDER, drop: 'after' });
  await confirm(journey, person);
  await expect(mentioned(page, /it is never paid twice\.$/)).toBeVisible();
  await page.goto('/');
  await journey.arriveAt('AgentTabs');
  // 20.15 in place of 20 stands for the moved price. It must still be taken for the order that got
  // no answer.
  await journey.openRoute('AgentWithdrawBank', { ...fromShillings, amount: '20.15' });
  await askForCode(page);
  await confirm(journey, person);
  await expect(mentioned(page, 'Withdrawal submitted')).toBeVisible();
  // The price of the first order, in the writing of the screen: '2529.79' would become '2,529.79'.
  const paid = Number((await orders(journey))[0].fiatAmount).toLocaleString('en-US');
  await expect(mentioned(page, paid)).toBeVisible();
  // The one payment is that of the first order, 20 and not 20.15.
  expect((await journey.movements(person)).map(({ amount }) => amount)).toEqual(['20']);
});

test('a refused repeat tells nothing of the try that got no answer', async ({ page, journey }) => {
  const person = await begin(journey, TO_US, { recipients: [ADA] });
  await askForCode(page);
  await journey.detour({ path: ORDER, drop: 'after' });
  await confirm(journey, person);
  await expect(mentioned(page, /it is never paid twice\.$/)).toBeVisible();
  // Both refusals concern the repeat. They do not say what became of the first try, so the warning
  // has to stay beside the new message.
  for (const status of [400, 409]) {
    await journey.detour({ path: ORDER, status, body: { message: 'Not now' } });
    await press(page, 'Confirm withdrawal');
    await expect(mentioned(page, /^Not now.*it is never paid twice\.$/)).toBeVisible();
  }
  // This request cannot leave the device, yet the first one may still have been paid, so the doubt
  // remains.
  await page.context().setOffline(true);
  await press(page, 'Confirm withdrawal');
  await expect(mentioned(page, /cannot be reached.*It may have gone through/)).toBeVisible();
  await page.context().setOffline(false);
  await press(page, 'Back');
  await askForCode(page);
  await confirm(journey, person);
  await expect(mentioned(page, 'Withdrawal submitted')).toBeVisible();
  // After a lost answer, two refusals, a break in the connection and a new code there is still one
  // payment.
  expect(await journey.movements(person)).toHaveLength(1);
});

test('an order that is known to have failed makes way for a new one', async ({ page, journey }) => {
  const person = await begin(journey, TO_US, { recipients: [ADA] });
  await askForCode(page);
  // This order is lost before the server carries it out. The app cannot tell that from a lost
  // answer, so it shows the same warning.
  await journey.detour({ path: ORDER, drop: 'before' });
  await confirm(journey, person);
  await expect(mentioned(page, /it is never paid twice\.$/)).toBeVisible();
  // The repeat gets a definite end: the order has failed. Only that allows a new key.
  await journey.detour({
    path: ORDER,
    status: 200,
    body: { data: { status: 'FAILED', message: 'Refused' } },
  });
  await press(page, 'Confirm withdrawal');
  await expect(mentioned(page, 'Refused')).toBeVisible();
  await press(page, 'Back');
  await askForCode(page);
  await confirm(journey, person);
  await expect(mentioned(page, 'Withdrawal submitted')).toBeVisible();
  const [lost, failed, placed] = (await orders(journey)).map(({ idempotencyKey }) => idempotencyKey);
  // The first two orders share a key, as the outcome was open between them. The third has its own,
  // since the server would otherwise link it to the failed one.
  expect([lost === failed, lost === placed]).toEqual([true, false]);
});

test('no code is sent for a payout that is no longer offered; an empty quote takes none away', async ({
  page,
  journey,
}) => {
  await begin(journey, TO_US, { recipients: [ADA, { ...JOE, method: 'WIRE' }] });
  // A quote without options says nothing about the payout on the screen, so the code is still
  // sent.
  await journey.detour({ path: '/offramp/quote', method: 'POST', status: 200, body: { data: {} } });
  await askForCode(page);
  await press(page, 'Back');
  const wire = { paymentMethod: 'WIRE', paymentMethodLabel: 'Wire transfer', externalQuoteId: 'w' };
  // In both cases only a wire transfer is offered in place of the chosen payout: once with 18
  // left, then with nothing.
  for (const [netPayout, told] of [
    ['18', 'The payout you chose is no longer offered. Check the new one and try again: Wire transfer'],
    ['0', 'This amount is too small to cover the fees.'],
  ]) {
    await journey.detour({
      path: '/offramp/quote',
      method: 'POST',
      status: 200,
      body: { data: { options: [{ ...wire, netPayout }] } },
    });
    // Each press asks for a quote again before a code is sent, which is why the detour is set anew
    // in each round.
    await press(page, 'Send verification code');
    await expect(mentioned(page, told!)).toBeVisible();
    await expect(mentioned(page, `${netPayout}.00 USD`)).toBeVisible();
  }
  // The one request is the code sent at the start. Neither press in the loop led to another.
  expect(await journey.calls('/request-otp')).toHaveLength(1);
});

test('an order is submitted only when the partner took it', async ({ page, journey }) => {
  const person = await begin(journey, TO_US, { recipients: [ADA] });
  await askForCode(page);
  // Typed once for all the tries below, so a failed order must not clear the code.
  await typeCode(journey, person);
  // A status of 200 is not enough. The order counts as refused with a failed status even beside a
  // reference, with success set to false, and when no status is given at all. In the last case the
  // order is carried out although the answer is an error.
  for (const fault of [
    { status: 200, body: { data: { status: 'FAILED', externalRef: 'x' } } },
    { status: 200, body: { success: false, message: 'The payout failed' } },
    { status: 200, body: { data: { message: 'ok' } } },
    { status: 500, carriedOut: 'now' },
  ] as const) {
    await journey.detour({ path: ORDER, ...fault });
    await press(page, 'Confirm withdrawal');
    await expect(problem(page)).toHaveText(/failed/);
  }
  await press(page, 'Confirm withdrawal');
  await expect(mentioned(page, 'Withdrawal submitted')).toBeVisible();
  // The last try repeats the order that was carried out behind the 500, so it succeeds without a
  // second payment.
  expect(await journey.movements(person)).toHaveLength(1);
});

// Runs the withdrawal through the shared faults on money requests. It has two steps that can fail,
// the request for the code and the order, each with its button, its path and the text it leads to.
survivesAllFaults({
  name: 'a withdrawal to a bank',
  // Fills in a new recipient instead of choosing a saved one, so there are typed details that a
  // fault could lose.
  fill: async ({ page, journey }) => {
    await journey.openRoute('AgentWithdrawBank', TO_US);
    await fillUsAccount(page);
  },
  field: (page) => field(page, 'Account number'),
  otherValue: '999888',
  chooseOther: (page) => radio(page, /Wire transfer/).click(),
  sum: '19.50 USD',
  steps: [
    { button: 'Send verification code', path: '/request-otp', leadsTo: 'Check your email' },
    {
      button: 'Confirm withdrawal',
      path: ORDER,
      // The code can be typed only after the first step has led here, so this belongs to the
      // second step and not to fill.
      prepare: ({ journey, person }) => typeCode(journey, person),
      leadsTo: 'Withdrawal submitted',
    },
  ],
  isOrder: true,
  // The step stays open, because the same order can be sent again from there.
  pending: 'Check your email',
  renew: 'Send a new code',
  seesMovement: findInTabs(1, '230'),
});
