/*
 * Drives the bank and mobile money deposit form in a browser, and checks the screens against the
 * requests sent and the orders that the sandbox holds. Most journeys go through `begin`, which
 * makes the person, signs in and opens the form, with a checkout screen beneath it when an agent
 * is being paid for. From there a quote leads to an order, and the order to payment details or to
 * a partner's page, until its status settles or fails. Much of the rest guards one rule: a double
 * tap, a lost answer or a reopened form must not place a second order. Detours and held requests
 * have to be set before the action that they are to catch.
 */
import type { Page } from '@playwright/test';
import type { Detour } from '../sandbox/steering/detours';
import { expect, test, type Journey, type Person } from './support/journey';
import { KYC_IN_KENYA } from './support/kyc';
import {
  button,
  copied,
  field,
  mentioned,
  movementRows,
  onPartnersPage,
  partnerOpenedBy,
  press,
  select,
  tab,
} from './support/page';
import { tapTwice } from './support/tapTwice';

/**
 * The phone is in its local form on purpose: the order has to carry it as '+254712345678', with
 * the leading 0 replaced by the country's prefix.
 */
const KYC = { ...KYC_IN_KENYA, phone: '0712345678' };
const ORDER = '/payments/onramp/order';
const QUOTE = '/payments/onramp/quote';

const pick = async (page: Page, row: string | RegExp, option: string | RegExp) => {
  await select(page, row).click();
  await page.getByRole('option', { name: option }).click();
};

/**
 * `fields` shapes the person in the sandbox; the other members are passed on as parameters of the
 * deposit route.
 */
interface Start {
  country?: string;
  currency?: string;
  amount?: string;
  checkout?: object;
  /** Fields that the person is made with. */
  fields?: object;
}

/**
 * Later spreads win: `fields` can replace the KYC details or the empty history, and `given` the
 * Kenyan defaults. With a checkout, its screen is opened first so that the deposit lies on top of
 * it and has somewhere to return to.
 */
const begin = async (journey: Journey, { fields, ...given }: Start = {}): Promise<Person> => {
  const person = await journey.person({ kyc_user_detail: KYC, movements: 0, ...fields });
  await journey.openSignedIn(person);
  if (given.checkout) await journey.openRoute('AgentCheckout', { name: 'Zoe' });
  await journey.openRoute('AgentYellowCardDeposit', { country: 'KE', currency: 'KES', ...given });
  return person;
};

/**
 * Fills just the two fields that the person's KYC details leave open here. The amount is not
 * touched, so it has to come from the route or from the journey.
 */
const fillBank = async (page: Page) => {
  await field(page, 'Your account number').fill('0011223344');
  await field(page, 'ID number').fill('A1234567');
};

/** Begins a deposit from a bank account, and fills in its form. */
const beginBank = async (journey: Journey, given: Start = {}) => {
  const person = await begin(journey, { amount: '5000', ...given });
  await fillBank(journey.page);
  return person;
};

/**
 * The list of calls can also hold longer paths that contain this one. Comparing the end keeps the
 * requests that place an order, so that counts and keys aren't falsified.
 */
const ordersSent = async (journey: Journey) =>
  (await journey.calls(ORDER, 'POST')).filter(({ path }) => path.endsWith(ORDER));

test('a bank transfer goes from the form to the balance', async ({ page, journey }) => {
  const person = await begin(journey);
  await expect(mentioned(page, 'Min 500, max 300,000 KES')).toBeVisible();
  await expect(button(page, 'Continue')).toBeDisabled();
  await field(page, 'Amount').fill('12920');
  await expect(mentioned(page, "You'll receive")).toBeVisible();
  await expect(mentioned(page, 'Fee (1%)')).toBeVisible();
  await fillBank(page);
  await press(page, 'Continue');
  await expect(mentioned(page, '12,920 KES')).toBeVisible();
  // Takes 15:00 as well as 14:59 and below, as the countdown may have ticked before it is read.
  await expect(mentioned(page, /^Expires in 1[45]:\d\d$/)).toBeVisible();
  await press(page, 'Copy Account Number');
  expect(await copied(page)).toBe('0112358132');
  await expect(mentioned(page, 'Deposit received')).toBeVisible();

  const [order] = await ordersSent(journey);
  // Shows what the form turns its input into: the phone gets its country prefix, and the birth
  // date of May 1, 1990 is sent with the month first.
  expect(order!.body).toMatchObject({
    partnerKey: 'yellowcard',
    fiatCurrency: 'KES',
    fiatAmount: '12920',
    partnerMetadata: {
      kyc: { firstName: person.firstName, phone: '+254712345678', dob: '05/01/1990', idType: 'license' },
      source: { accountType: 'bank', accountNumber: '0011223344' },
      yellowcard: { channelId: 'ke-bank', redirectUrl: expect.stringMatching(/\/agents\/trade\/fund$/) },
    },
  });
  await press(page, 'Done');
  await tab(page, 'Assets').click();
  // The USDC held at the start plus what the order brought. Only the whole part is looked for, so
  // the decimals shown don't matter: 75.5 + 99.2 = 174.7 would be found as 174.
  const brought = 75.5 + Number(order!.body.cryptoAmount);
  await expect(mentioned(page, String(Math.floor(brought)))).toBeVisible();
});

test('mobile money asks for its number alone, and for the approval on the phone', async ({
  page,
  journey,
}) => {
  const person = await begin(journey, {
    country: 'GH',
    currency: 'GHS',
    amount: '200',
    fields: { kyc_user_detail: { ...KYC, phone: '' } },
  });
  // The KYC phone is empty for this person, yet no field for it is shown. The mobile money number
  // serves as both, which is why it appears twice in the request below.
  await field(page, 'ID number').fill('GHA1');
  await expect(field(page, 'Phone number')).toBeHidden();
  await press(page, 'Continue');
  await expect(mentioned(page, 'Choose your provider.')).toBeVisible();
  await pick(page, /^Provider/, 'Telecel');
  // The provider is asked for first, and only then is the number judged. '12' is refused on the
  // form, while '0241234567' passes and is sent as '+233241234567'.
  await field(page, 'Mobile money number').fill('12');
  await press(page, 'Continue');
  await expect(mentioned(page, 'Enter a valid mobile money number.')).toBeVisible();
  await field(page, 'Mobile money number').fill('0241234567');
  await press(page, 'Continue');
  await expect(mentioned(page, 'Check your phone and approve the payment prompt.')).toBeVisible();
  // The journey approves the payment in the person's place by settling the order in the sandbox;
  // the open screen has to notice it without a tap.
  const [order] = await journey.orders(person);
  await journey.changeOrder(order!.id, { status: 'settled' });
  await expect(mentioned(page, 'Deposit received')).toBeVisible();
  const [sent] = await ordersSent(journey);
  expect(sent!.body.partnerMetadata).toMatchObject({
    kyc: { phone: '+233241234567' },
    source: { accountType: 'momo', accountNumber: '+233241234567', networkId: 'telecel' },
  });
});

test('another channel has its own provider, limits and account', async ({ page, journey }) => {
  await begin(journey);
  await pick(page, /^Pay with/, /Mobile Money/);
  await expect(mentioned(page, 'Min 100, max 250,000 KES')).toBeVisible();
  await pick(page, /^Provider/, 'M-Pesa');
  // Going to the bank and back has to drop M-Pesa, so that a provider chosen earlier doesn't slip
  // into a later order unseen.
  await pick(page, /^Pay with/, /Bank Transfer/);
  await expect(select(page, 'Provider')).toBeHidden();
  await pick(page, /^Pay with/, /Mobile Money/);
  await expect(select(page, 'Provider, not selected')).toBeVisible();
});

test('what is known of the person fills the form; what comes late changes nothing in it', async ({
  page,
  journey,
}) => {
  // Has to be held before the form opens, or the details could arrive before the edit and there
  // would be nothing late to test.
  const letGo = await journey.hold('/kyc_user_details', 'GET');
  await begin(journey);
  await expect(field(page, 'Phone number')).toHaveValue('+254');
  await field(page, 'City').fill('Mombasa');
  await letGo();
  // The birth date appears only once the late details are in, so waiting for it makes the checks
  // after it meaningful. The city typed meanwhile, the phone's prefix and the empty street have to
  // stay as they were.
  await expect(select(page, 'Date of birth, May 1, 1990')).toBeVisible();
  await expect(field(page, 'Phone number')).toHaveValue('+254');
  await expect(field(page, 'City')).toHaveValue('Mombasa');
  await expect(field(page, 'Street address')).toHaveValue('');
});

test('Nigeria wants two numbers of eleven digits', async ({ page, journey }) => {
  // The trailing point is dropped before the amount is judged: '25.' counts as 25 and falls below
  // 2,000, while '25000.' is later sent as '25000'.
  await begin(journey, { country: 'NG', currency: 'NGN', amount: '25.' });
  await field(page, 'Your account number').fill('0011223344');
  await press(page, 'Continue');
  await expect(mentioned(page, 'Minimum is 2,000 NGN.')).toBeVisible();
  await field(page, 'Amount').fill('25000.');
  // Without its hyphens this has 4 + 3 + 3 = 10 digits, one too few.
  await field(page, 'NIN (11 digits)').fill('1234-567-890');
  await press(page, 'Continue');
  await expect(mentioned(page, 'Enter your 11-digit NIN as the ID number.')).toBeVisible();
  await field(page, 'NIN (11 digits)').fill('12345678901');
  await press(page, 'Continue');
  // The second number is asked for only after the first is right. The form has to bring its field
  // into view and focus it, as the message could otherwise appear off the screen.
  await expect(mentioned(page, 'Enter your 11-digit BVN.')).toBeInViewport();
  await expect(field(page, 'BVN')).toBeFocused();
  await field(page, 'BVN').fill('22345678901');
  await press(page, 'Continue');
  await expect(mentioned(page, 'Send exactly')).toBeVisible();
  const [sent] = await ordersSent(journey);
  expect(sent!.body).toMatchObject({
    fiatAmount: '25000',
    partnerMetadata: { kyc: { additionalIdType: 'BVN', additionalIdNumber: '22345678901' } },
  });
});

test('an order that is paid on a page opens it at once, and again', async ({ page, journey }) => {
  await beginBank(journey, { country: 'ZA', currency: 'ZAR', amount: '500' });
  // Closing the partner's page without paying must not end the order: the app keeps waiting and
  // offers the same page again.
  await (await partnerOpenedBy(page, 'Continue')).close();
  await expect(mentioned(page, "Finish paying on the partner's page.")).toBeVisible();
  await onPartnersPage(page, 'Reopen payment page', 'Pay now');
  await expect(mentioned(page, 'Deposit received')).toBeVisible();
});

test('a payment code is drawn, and can be copied', async ({ page, journey }) => {
  await beginBank(journey, { country: 'BR', currency: 'BRL', amount: '50' });
  await press(page, 'Continue');
  await expect(page.getByRole('img', { name: 'Payment code' })).toBeVisible();
  await expect(page.getByText(/^Don't send money/)).toBeHidden();
  await press(page, 'Copy Pix code');
  expect(await copied(page)).toMatch(/^000201/);
});

test('an account that is opened first: a new order, or its details as they come', async ({
  page,
  journey,
}) => {
  // In this country the account details are not there at once. Trying again abandons the first
  // order for a second, hence two different idempotency keys below.
  const person = await beginBank(journey, { country: 'UG', currency: 'UGX', amount: '40000' });
  await press(page, 'Continue');
  await expect(mentioned(page, /^We're setting up your payment account/)).toBeVisible();
  await press(page, 'Try again');
  await expect(mentioned(page, '0112358132')).toBeVisible();
  const keys = (await ordersSent(journey)).map(({ body }) => body.idempotencyKey);
  expect(new Set(keys).size).toBe(2);

  // Loads the app afresh, so that the second half doesn't begin on the payment screen of the
  // first.
  await page.goto('/');
  await journey.arriveAt('AgentTabs');
  await journey.openRoute('AgentYellowCardDeposit', { country: 'KE', currency: 'KES', amount: '500' });
  await fillBank(page);
  const instructions = { amountToPay: '500', reference: 'R1' };
  // Borrows the id of an order that exists, since the app has to look it up afterwards. The staged
  // answer has an amount and a reference but no account number; the number shown at the end can
  // only come from that later read.
  const placed = { id: (await journey.orders(person))[0]!.id, direction: 'on_ramp', status: 'initiated' };
  await journey.detour({
    path: ORDER,
    method: 'POST',
    status: 200,
    body: { data: { ...placed, paymentInstructions: instructions } },
  });
  await press(page, 'Continue');
  await expect(mentioned(page, '0112358132')).toBeVisible();
});

test('a currency that nobody takes leaves all others, and a country without channels none', async ({
  page,
  journey,
}) => {
  // No Kenyan channel takes USD, so the form falls back to what the country does offer, here KES.
  // France has no channel to fall back to, and the form stays closed.
  await begin(journey, { currency: 'USD', amount: '600' });
  await expect(select(page, 'Pay with, Bank Transfer · KES')).toBeVisible();
  await press(page, 'Back');
  await journey.arriveAt('AgentTabs');
  await journey.openRoute('AgentYellowCardDeposit', { country: 'FR', currency: 'EUR', amount: '600' });
  await expect(mentioned(page, "Bank deposits aren't available for France right now.")).toBeVisible();
  await expect(button(page, 'Continue')).toBeDisabled();
});

test('channels that cannot be read can be asked for again', async ({ page, journey }) => {
  await journey.detour({ path: '/deposit-options', status: 400 });
  await begin(journey);
  await expect(mentioned(page, "Couldn't load payment options")).toBeVisible();
  await page.getByRole('alert').getByRole('button').click();
  await expect(field(page, 'Amount')).toBeVisible();
});

test('refusals are told in words of the app, and the form stays as it was', async ({ page, journey }) => {
  // The first answer strikes the quote that Continue asks for, the other two the order itself. The
  // partner's name is recognised with and without a space and put into neutral words: 'YellowCard
  // limit reached' becomes 'the payment service limit reached'.
  await beginBank(journey);
  for (const [path, answer, told] of [
    [QUOTE, { status: 200, body: { data: { options: [] } } }, "Couldn't get a quote. Please try again."],
    [ORDER, { status: 422, body: { message: 'Yellow Card circuit open' } }, /^This payment service is busy/],
    [
      ORDER,
      { status: 422, body: { message: 'YellowCard limit reached' } },
      'the payment service limit reached',
    ],
  ] as const) {
    // Waits for the live quote, or it would get the answer that is meant for the order.
    await expect(mentioned(page, "You'll receive")).toBeVisible();
    await journey.detour({ path, method: 'POST', ...answer });
    await press(page, 'Continue');
    await expect(mentioned(page, 'Deposit not completed')).toBeVisible();
    await expect(mentioned(page, told)).toBeVisible();
    await press(page, 'Try again');
    await expect(field(page, 'Your account number')).toHaveValue('0011223344');
  }
  // Every try after a refusal is a new order.
  const keys = (await ordersSent(journey)).map(({ body }) => body.idempotencyKey);
  // As many different keys as orders sent, so no key was used twice.
  expect(new Set(keys).size).toBe(keys.length);
});

test('an order that fails says so each time', async ({ page, journey }) => {
  const person = await beginBank(journey);
  // The capitals are deliberate: a status has to be understood in either case.
  for (const status of ['failed', 'EXPIRED']) {
    await press(page, 'Continue');
    await expect(mentioned(page, 'Send exactly')).toBeVisible();
    // Takes the first order of the list. In the second round this has to be the newest one, or the
    // status of the order that failed before would be changed and the screen would go on waiting.
    const [order] = await journey.orders(person);
    await journey.changeOrder(order!.id, { status });
    await expect(mentioned(page, 'Deposit failed. Nothing was charged.')).toBeVisible();
    await press(page, 'Try again');
  }
  // One order for each round. The last 'Try again' leads back to the form and places nothing by
  // itself.
  expect(await journey.orders(person)).toHaveLength(2);
});

// The gaps range from taps at the same moment to a second one that may land when the screen has
// already begun to change.
for (const apartMs of [0, 150, 300]) {
  test(`two taps ${apartMs} ms apart place one order`, async ({ page, journey }) => {
    const person = await beginBank(journey);
    await tapTwice(button(page, 'Continue'), apartMs);
    await expect(mentioned(page, 'Send exactly')).toBeVisible();
    // Leaves time for a second order, or for a change of screen caused by the second tap, to show
    // itself before the count.
    await page.waitForTimeout(500);
    await expect(mentioned(page, 'Send exactly')).toBeVisible();
    expect(await journey.orders(person)).toHaveLength(1);
  });
}

// In each of these the server does place the order, and only the answer is unusable. The app
// therefore has to look for the order, as sending a new one would make the person pay twice.
for (const [name, fault] of Object.entries<Omit<Detour, 'path'>>({
  'is lost': { drop: 'after' },
  'is a gateway that gave up': { status: 504, carriedOut: 'later' },
  'is a failure of the server': { status: 500, carriedOut: 'now' },
  'is a page': { status: 200, body: '<html>', carriedOut: 'now' },
})) {
  test(`an order whose answer ${name} is found, and gone on with`, async ({ page, journey }) => {
    const person = await beginBank(journey);
    const carryOut = await journey.detour({ path: ORDER, method: 'POST', ...fault });
    await press(page, 'Continue');
    // Released only after the tap, so the order comes into being when the app has already met the
    // failed answer.
    if (fault.carriedOut === 'later') await carryOut();
    await expect(mentioned(page, 'Send exactly')).toBeVisible();
    expect(await journey.orders(person)).toHaveLength(1);
    await press(page, 'Done, track in Activity');
    await expect(page.getByRole('tab', { name: 'Activity', selected: true })).toBeVisible();
    // Leaving the payment screen has to clear the whole stack, so that going back can't return to
    // a form that was already sent.
    expect(await journey.routes()).toEqual(['AgentTabs']);
    await expect(movementRows(page)).toHaveCount(1);
  });
}

test('an order whose answer was lost is found again by the same form, opened anew', async ({
  page,
  journey,
}) => {
  const person = await beginBank(journey);
  const carryOut = await journey.detour({ path: ORDER, method: 'POST', status: 504, carriedOut: 'later' });
  await press(page, 'Continue');
  // Waits until the order has left the browser; loading the page sooner could cancel the request,
  // and nothing would be left to find.
  await expect.poll(async () => (await ordersSent(journey)).length).toBe(1);
  await page.goto('/');
  await carryOut();
  await journey.arriveAt('AgentTabs');
  // The amount and the bank details have to equal those of the first try, because the earlier
  // order is recognised by the same form.
  await journey.openRoute('AgentYellowCardDeposit', { country: 'KE', currency: 'KES', amount: '5000' });
  await fillBank(page);
  // The server refuses a further try of an order whose price has changed.
  const body = { message: 'The quote has expired' };
  await journey.detour({ path: ORDER, method: 'POST', status: 422, body });
  await press(page, 'Continue');
  await expect(mentioned(page, 'Send exactly')).toBeVisible();
  expect(await journey.orders(person)).toHaveLength(1);
  // Once the order is found, its note in storage has to be gone, or a later deposit with the same
  // details could be taken for this one.
  expect(await journey.stored('unanswered-orders')).toBeNull();
});

test('while an order is placed nothing leads off', async ({ page, journey }) => {
  await beginBank(journey);
  const letGo = await journey.hold(ORDER);
  await press(page, 'Continue');
  await expect(mentioned(page, 'Setting up your deposit…')).toBeVisible();
  await page.keyboard.press('Escape');
  // `force` skips Playwright's wait for a button that can be clicked, as this one may be covered
  // or disabled while the order is placed.
  await button(page, 'Back').click({ force: true });
  await letGo();
  await expect(mentioned(page, 'Send exactly')).toBeVisible();
});

test('a quote that comes after an edit belongs to nobody', async ({ page, journey }) => {
  await begin(journey);
  const letGo = await journey.hold(QUOTE);
  // The listener is set up before the amount is filled in, since the request could otherwise be
  // gone before anyone waits for it.
  const asked = page.waitForRequest(`**${QUOTE}`);
  await field(page, 'Amount').fill('12920');
  await asked;
  // 100 is below the minimum of 500 and asks for no quote of its own. So the count stays at one,
  // and the held quote for 12,920 must not appear beside the new amount.
  await field(page, 'Amount').fill('100');
  await letGo();
  await expect(page.getByText("You'll receive")).toBeHidden();
  expect(await journey.calls(QUOTE)).toHaveLength(1);
});

test('after 20 minutes elsewhere the price is new, or the order has ended and leaves the way to another', async ({
  page,
  journey,
}) => {
  // Installed before the app loads, so that the two absences of 20 minutes pass on the app's own
  // timers without real waiting.
  await page.clock.install();
  const person = await beginBank(journey, { country: 'ZA', currency: 'ZAR', amount: '500' });
  await expect(mentioned(page, "You'll receive")).toBeVisible();
  await journey.leaveAppFor(20 * 60_000);
  // The first quote came with the form, the second has to follow from the return alone, before
  // Continue is pressed.
  await expect.poll(async () => (await journey.calls(QUOTE)).length).toBe(2);
  await (await partnerOpenedBy(page, 'Continue')).close();
  await expect(mentioned(page, "Finish paying on the partner's page.")).toBeVisible();
  const [order] = await journey.orders(person);
  // The order ends while the person is away; the app has to learn this on return and not go on
  // waiting for the partner's page.
  await journey.changeOrder(order!.id, { status: 'expired' });
  await journey.leaveAppFor(20 * 60_000);
  await expect(mentioned(page, 'Deposit failed. Nothing was charged.')).toBeVisible();
  await press(page, 'Try again');
  await expect(button(page, 'Continue')).toBeEnabled();
});

test('an order that was paid while the app was closed is found settled', async ({ page, journey }) => {
  const person = await beginBank(journey);
  await press(page, 'Continue');
  await expect(mentioned(page, 'Send exactly')).toBeVisible();
  // Takes the app off the page, so that nothing is watching when the order is settled. The result
  // then has to come from what is read at the next start.
  await page.goto('about:blank');
  const [order] = await journey.orders(person);
  await journey.changeOrder(order!.id, { status: 'settled' });
  await page.goto('/');
  await tab(page, 'Activity').click();
  await expect(mentioned(page, 'Completed')).toBeVisible();
});

test('a session that has ended leads to the sign-in', async ({ page, journey }) => {
  const person = await beginBank(journey);
  await journey.endSessions(person);
  // A read of the page may find out that the session has ended before this tap.
  await button(page, 'Continue')
    .click({ timeout: 3000 })
    .catch(() => null);
  await expect(page.getByRole('alertdialog', { name: 'Session expired' })).toBeVisible();
  await press(page, 'OK');
  await journey.arriveAt('Login');
  // The form was complete, so this shows that an ended session places no order, whichever request
  // found it out.
  expect(await journey.orders(person)).toHaveLength(0);
});

const CHECKOUT = {
  vanityName: 'Agent-Zoe',
  partnerKey: 'yellowcard',
  externalQuoteId: 'q1',
  fiatAmount: '15000',
  railCode: 'BANK',
  amountLabel: '15,000 KES',
};

/** Each name can be bought only once, so every journey buys another one. */
const checkoutOf = (journey: Journey) => ({ ...CHECKOUT, vanityName: `Agent-${journey.id}` });

/** The price is still that of the checkout. */
const keepPrice = (journey: Journey) => {
  // The checkout's `fiatAmount` goes by the name `sourceAmount` in a quote. The same quote id and
  // sum of 15000 let the app go on without announcing a new price, and nine answers leave room for
  // repeated reads.
  const { partnerKey, externalQuoteId, fiatAmount: sourceAmount, railCode } = CHECKOUT;
  const options = [{ paymentMethod: railCode, railCode, externalQuoteId, sourceAmount }];
  return journey.detour({
    path: '/genesis/quote',
    status: 200,
    body: { data: { partnerKey, options } },
    times: 9,
  });
};

test('an agent is paid for with the sum of its checkout, which goes on where it began', async ({
  page,
  journey,
}) => {
  const checkout = checkoutOf(journey);
  await keepPrice(journey);
  await begin(journey, { country: 'ZA', currency: 'ZAR', checkout });
  await expect(mentioned(page, 'Your payment details')).toBeVisible();
  await expect(mentioned(page, `You're paying for ${checkout.vanityName}`)).toBeVisible();
  await expect(field(page, 'Amount')).toBeHidden();
  await fillBank(page);
  // Waits for the popup from before the click, as it may open at once. The double click must still
  // give a single checkout, which the empty `more` confirms below.
  const opening = page.waitForEvent('popup');
  await button(page, 'Pay 15,000.00 ZAR').dblclick();
  const partner = await opening;
  await partner.waitForURL(/partner/);
  await partner.close();
  // Paying for an agent returns to the checkout beneath the form, whereas a plain deposit goes on
  // to its own payment screen.
  expect(await journey.routes()).toEqual(['AgentTabs', 'AgentCheckout']);
  const [sent, ...more] = await journey.calls('/genesis/checkout', 'POST');
  expect(more).toHaveLength(0);
  // The label is for display and isn't part of the request, so it is taken out before the two are
  // compared.
  const { amountLabel: _label, ...asked } = checkout;
  expect(sent!.body).toMatchObject({ ...asked, paymentMethod: 'fiat', fiatCurrency: 'ZAR', country: 'ZA' });
  const kept = JSON.parse((await journey.stored('agents.pendingCheckouts.v1')) ?? '[]');
  expect(kept).toMatchObject([{ currency: 'ZAR', order: { redirectUrl: expect.any(String) } }]);
  // The sum is fixed by the checkout, so the quote for plain deposits has to stay unasked.
  expect(await journey.calls(QUOTE)).toHaveLength(0);
});

test('a checkout is never paid in another currency', async ({ page, journey }) => {
  // Without a checkout, a currency that the country doesn't take gives way to another one. Here
  // the sum is bound to its currency, so the same fallback would charge 15,000 of something else;
  // payment has to stay closed.
  await begin(journey, { currency: 'NGN', checkout: CHECKOUT });
  await expect(mentioned(page, "Bank deposits aren't available for Kenya right now.")).toBeVisible();
  await expect(button(page, 'Pay 15,000.00 NGN')).toBeDisabled();
});

test('a checkout whose answer was lost is gone on with', async ({ page, journey }) => {
  const checkout = checkoutOf(journey);
  await keepPrice(journey);
  await begin(journey, { checkout });
  await fillBank(page);
  await journey.detour({ path: '/genesis/checkout', method: 'POST', drop: 'after' });
  await press(page, 'Pay 15,000.00 KES');
  // The lost answer must not keep the person on the form: the checkout was carried out, so the app
  // has to return to its screen and follow it there.
  await expect.poll(() => journey.routes()).toEqual(['AgentTabs', 'AgentCheckout']);
  // The sandbox's bank is quick: the money may have arrived by now.
  await expect(mentioned(page, 'Your agent wallet is ready')).toBeVisible();
  await expect(mentioned(page, checkout.vanityName)).toBeVisible();
});

test('a checkout goes on at a new price once that was shown, and says why it is refused', async ({
  page,
  journey,
}) => {
  // The price isn't held here, so the first tap meets a quote that differs from the checkout. It
  // may only show the new price; no checkout is sent until the person taps again.
  await begin(journey, { checkout: checkoutOf(journey) });
  await fillBank(page);
  await press(page, 'Pay 15,000.00 KES');
  await expect(mentioned(page, 'The price has changed. Check it and pay again.')).toBeVisible();
  expect(await journey.calls('/genesis/checkout', 'POST')).toHaveLength(0);
  for (const [answer, told] of [
    [{ status: 409 }, /^This name already has a pending order.* for a pending order\.$/],
    [{ status: 428 }, 'Verify your identity to use this payment method.'],
    [{ status: 422, body: { message: 'Quote expired' } }, 'Quote expired'],
    [{ status: 500 }, "Couldn't start the payment. Please try again."],
  ] as const) {
    await journey.detour({ path: '/genesis/checkout', method: 'POST', ...answer });
    await press(page, /^Pay /);
    await expect(mentioned(page, told)).toBeVisible();
  }
  // None of the four refusals may leave a pending checkout behind, or the app would later follow
  // an order that doesn't exist.
  expect(await journey.stored('agents.pendingCheckouts.v1')).toBeNull();
  await press(page, /^Pay /);
  await expect.poll(() => journey.routes()).toEqual(['AgentTabs', 'AgentCheckout']);
  const sent = (await journey.calls('/genesis/checkout', 'POST')).map(({ body }) => body.externalQuoteId);
  // Each try has to carry a quote id of its own, so the quote of a refused checkout isn't sent
  // again.
  expect(new Set(sent).size).toBe(sent.length);
});
