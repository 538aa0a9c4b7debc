/*
 * Drives the checkout in a browser to buy an agent with local currency, by card, bank transfer,
 * bank debit or a country's own method. The tests create a person, sign in and claim a name, then
 * walk the pages by their visible labels while the journey object answers for the server. Through
 * it a test can replace or hold an answer, move an order to another status, or read back the calls
 * and orders that resulted. Detours and holds have to be in place before the press or page that
 * triggers the request, or the app gets the ordinary answer.
 */
import type { Page } from '@playwright/test';
import { expect, test, type Journey, type Person } from './support/journey';
import { KYC_IN_KENYA } from './support/kyc';
import { SETTLES_WITHIN_MS, survivesAllFaults } from './support/moneyFaults';
import {
  button,
  choose,
  copied,
  field,
  mentioned,
  onPartnersPage,
  press,
  radio,
  select,
} from './support/page';

const START = '/genesis/checkout';
const QUOTE = '/genesis/quote';
const KYC = '/kyc-status';

/** A person whose identity the payment partner has verified. */
const VERIFIED = { movements: 0, deposit_account: 'open' };

/** Each name can be bought only once, so every person buys another one. */
const nameOf = ({ id }: Person) => `local-${id}`;

/** Opens the checkout with a name that can be bought, on the step where one chooses how to pay. */
const chooseLocal = async (journey: Journey, person: Person) => {
  // The name has to be checked before it can be claimed, and the ways to pay come after that, so
  // these steps cannot change places. The person must already be signed in.
  const { page } = journey;
  await journey.openRoute('AgentCheckout');
  await field(page, 'Agent name').fill(nameOf(person));
  await press(page, 'Check');
  await press(page, 'Claim name');
  await radio(page, /Local currency/).click();
};

/**
 * The given fields replace the default as a whole, so passing an empty object yields a person
 * without the verified deposit account. A caller that wants a verified person with extras has to
 * spread VERIFIED itself.
 */
const begin = async (journey: Journey, fields: object = VERIFIED): Promise<Person> => {
  const person = await journey.person({ movements: 0, ...fields });
  await journey.openSignedIn(person);
  await chooseLocal(journey, person);
  return person;
};

/**
 * The pattern fixes only the start of the label, so the same helper works whichever country is
 * selected at the moment, and a test can call it several times in a row.
 */
const payIn = async (page: Page, country: string) => {
  await select(page, /^Pay in /).click();
  await field(page, 'Search country or currency').fill(country);
  await choose(page, country);
};

/**
 * The price is part of the button's label, so this step also proves that a transfer costs 9.95. It
 * stops on the page with the pay button, which the caller presses, because some tests must set up
 * a fault first.
 */
const transfer = async (page: Page) => {
  await radio(page, /Bank transfer/).click();
  await press(page, 'Continue · $9.95');
};

survivesAllFaults({
  name: 'an agent paid for by bank transfer',
  person: VERIFIED,
  // Goes right up to the payment but does not start it: the pay button is named in the steps
  // below, so that the shared fault cases can press it themselves.
  fill: async ({ page, journey, person }) => {
    await chooseLocal(journey, person);
    await transfer(page);
  },
  sum: 'Send 9.95 USD',
  steps: [{ button: 'Pay $9.95', path: START, leadsTo: 'Waiting for your payment' }],
  working: 'Working…',
  isOrder: true,
  // Nothing was started, so the same button can be pressed again.
  pending: "Couldn't start the payment. Please try again.",
  found: 'Waiting for your payment',
  // What counts as moved here is an order of this person. Each person buys under an own name, so
  // the search in the history below cannot meet the purchase of another run.
  moved: ({ journey, person }) => journey.orders(person),
  seesMovement: async ({ page, journey, person }) => {
    await journey.openRoute('AgentPurchaseHistory');
    await expect(mentioned(page, new RegExp(nameOf(person)))).toBeVisible({ timeout: SETTLES_WITHIN_MS });
  },
});

test('a card is added, charged on the page of the partner, and the agent is there', async ({
  page,
  journey,
}) => {
  // The card is what the checkout starts with: its price of 10.30 is on the button although no
  // radio was clicked, and the button stays disabled until a card has been added.
  const person = await begin(journey);
  await expect(mentioned(page, 'Your card is saved securely with our payment partner.')).toBeVisible();
  await expect(button(page, 'Continue · $10.30')).toBeDisabled();
  await onPartnersPage(page, 'Add a debit card', 'Add this card');
  await expect(radio(page, /4242/)).toBeChecked();
  await press(page, 'Continue · $10.30');
  await onPartnersPage(page, 'Pay $10.30', 'Pay now');
  await expect(mentioned(page, 'Your agent wallet is ready')).toBeVisible();
  await expect(mentioned(page, `Agent-${nameOf(person)}`)).toBeVisible();
  // Once the agent is there, nothing may remain in the list of pending checkouts, or the app would
  // still hold a finished purchase as open.
  expect(await journey.stored('agents.pendingCheckouts.v1')).toBeNull();
  const [sent] = await journey.calls(START, 'POST');
  // The amount is sent as a string without its trailing zero, so the $10.30 on the button becomes
  // '10.3' in the request. The card's id only has to be some string, as it is made during the run.
  expect(sent!.body).toMatchObject({
    paymentMethod: 'fiat',
    fiatAmount: '10.3',
    fiatCurrency: 'USD',
    country: 'US',
    railCode: 'DEBIT_CARD',
    linkedCardId: expect.any(String),
  });
});

test('a transfer is gone on with after the app was closed, with all that it needs', async ({
  page,
  journey,
}) => {
  const person = await begin(journey);
  await transfer(page);
  await press(page, 'Pay $9.95');
  await expect(mentioned(page, 'Waiting for your payment')).toBeVisible();
  // Leaving for a blank page unloads the app and everything it holds in memory. What the history
  // shows afterwards must come from storage or from the server.
  await page.goto('about:blank');
  await page.goto('/');
  await journey.arriveAt('AgentTabs');
  await journey.openRoute('AgentPurchaseHistory');
  await press(page, new RegExp(nameOf(person)));
  await expect(mentioned(page, 'Send 9.95 USD')).toBeVisible();
  await press(page, 'Copy all bank details');
  await expect(mentioned(page, 'Copied')).toBeVisible();
  // The reference and names differ between runs, so only their shape is checked, while amount and
  // account number are fixed. The pattern has no end anchor and thus allows more lines after the
  // account number.
  expect(await copied(page)).toMatch(
    /^Amount: 9\.95 USD\nReference: \w+\nBank Name: .+\nAccount Name: .+\nAccount Number: 4000112358\n/,
  );
  await press(page, "I've sent the payment");
  await expect(mentioned(page, 'Confirming your payment')).toBeVisible();
  // Pressing the button above only says that the money was sent. The agent appears when the order
  // itself is settled, which the test does by hand.
  const [order] = await journey.orders(person);
  await journey.changeOrder(order!.id, { status: 'settled' });
  await expect(mentioned(page, 'Your agent wallet is ready')).toBeVisible();
});

test('a payment that settles before its answer is missed has brought the agent', async ({
  page,
  journey,
}) => {
  const person = await begin(journey);
  await transfer(page);
  // The app gets a 504 while the order is not yet created. Calling the returned function creates
  // it afterwards, as when a slow server finishes work whose caller has given up.
  const carryOut = await journey.detour({ path: START, method: 'POST', status: 504, carriedOut: 'later' });
  await press(page, 'Pay $9.95');
  // Waits until the request has really left the page. Without this the order could be looked for
  // before there is anything to carry out.
  await expect.poll(() => journey.calls(START, 'POST')).toHaveLength(1);
  // The app looks for the payment, but sees it only when it has settled.
  const letGo = await journey.hold('/genesis/checkouts', 'GET');
  // The order is created and settled while the app's look for it is held back, so the first state
  // the app can see is the settled one. Letting go earlier could show it the waiting state and
  // miss the case.
  await carryOut();
  const [order] = await journey.orders(person);
  await journey.changeOrder(order!.id, { status: 'settled' });
  await letGo();
  await expect(mentioned(page, 'Your agent wallet is ready')).toBeVisible();
});

test('a payment that failed says why, and leaves the way to another', async ({ page, journey }) => {
  const person = await begin(journey);
  await transfer(page);
  await press(page, 'Pay $9.95');
  await expect(mentioned(page, 'Waiting for your payment')).toBeVisible();
  const [order] = await journey.orders(person);
  await journey.changeOrder(order!.id, { status: 'failed' });
  await expect(mentioned(page, /^The bank declined the payment\. If money left your account/)).toBeVisible();
  await expect(button(page, /^Support reference \w+\. Copy$/)).toBeVisible();
  // The way back leads to a page where the transfer can be paid at once, without choosing it
  // again. The second press makes a new order instead of reviving the failed one, hence the two
  // orders at the end.
  await press(page, 'Try another way to pay');
  await press(page, 'Pay $9.95');
  await expect(mentioned(page, 'Waiting for your payment')).toBeVisible();
  expect(await journey.orders(person)).toHaveLength(2);
});

test('who is not known to the partner yet is led to its check, and back', async ({ page, journey }) => {
  // The empty object leaves out the verified account, so the checkout shows the identity notice
  // and keeps its button disabled.
  await begin(journey, {});
  await expect(mentioned(page, /^Verify your identity once/)).toBeVisible();
  await expect(button(page, 'Continue · $10.30')).toBeDisabled();
  // This answer serves one read only. The first check shows the review state, and the second gets
  // the person's real state again, which offers to start the verification.
  await journey.detour({ path: KYC, status: 200, body: { data: { state: 'verifying' } } });
  await press(page, 'Check again');
  await expect(mentioned(page, /^Your identity check is under review/)).toBeVisible();
  await press(page, 'Check again');
  await press(page, 'Start verification');
  await journey.arriveAt('AgentDepositAccount');
  // Stays in force for many reads, because the loop below may ask for the state more than once.
  await journey.detour({ path: KYC, status: 200, body: { data: { state: 'verified' } }, times: 99 });
  await press(page, 'Back');
  const checkAgain = button(page, 'Check again');
  // A read from only just now is not repeated by itself, so it may take a tap.
  await expect(async () => {
    // The page may refresh by itself between the look and the click. The short limits make such a
    // turn fail quickly, and the whole block is then tried again.
    if (await checkAgain.isVisible()) await checkAgain.click({ timeout: 1000 });
    await expect(button(page, 'Add a debit card')).toBeVisible({ timeout: 1000 });
  }).toPass();
});

test('the terms of the partner are accepted on its page, and the payment goes on', async ({
  page,
  journey,
}) => {
  // The verified person also has the partner's terms still open and one linked bank. That bank is
  // already selected once bank debit is chosen, so the test can go straight on.
  await begin(journey, { ...VERIFIED, payout_checks: ['terms'], banks: [{}] });
  await radio(page, /Bank debit/).click();
  await expect(radio(page, /Everyday checking/)).toBeChecked();
  await press(page, 'Continue · $10.05');
  await press(page, 'Pay $10.05');
  await expect(mentioned(page, 'Accept the customer agreement to use this payment method.')).toBeVisible();
  await onPartnersPage(page, 'Accept agreement', 'I agree');
  // The button has to be gone before paying again, since that shows the app has taken note of the
  // acceptance. An earlier press could run into the same demand.
  await expect(button(page, 'Accept agreement')).toBeHidden();
  await press(page, 'Pay $10.05');
  // No order is settled by hand here, so the longer limit leaves time for the payment to settle by
  // itself.
  await expect(mentioned(page, 'Your agent wallet is ready')).toBeVisible({ timeout: SETTLES_WITHIN_MS });
});

test('a country has its own ways to pay, or the reason why there is none', async ({ page, journey }) => {
  const person = await begin(journey);
  await payIn(page, 'Botswana');
  await expect(mentioned(page, 'Payments from Botswana are paused today.')).toBeVisible();
  await payIn(page, 'Togo');
  await expect(mentioned(page, /^Card and bank payments aren't available in XOF right now\./)).toBeVisible();
  // Set only after the two countries before it, so that the failing price belongs to Mexico. It is
  // used up by that one request, which is why trying again brings the price and a selected method.
  await journey.detour({ path: QUOTE, status: 500 });
  await payIn(page, 'Mexico');
  await expect(mentioned(page, "Couldn't price this name. Please try again.")).toBeVisible();
  await press(page, 'Try again');
  await expect(radio(page, /SPEI/i)).toBeChecked();

  // Kenya leaves the shared payment page for a screen of its own. The amount in shillings must be
  // the same on the button before and after that change.
  await payIn(page, 'Kenya');
  await press(page, /^Continue · 1,285\.54 KES$/);
  await press(page, 'Continue');
  await journey.arriveAt('AgentYellowCardDeposit');
  await expect(mentioned(page, `You're paying for Agent-${nameOf(person)}`)).toBeVisible();
  await expect(button(page, 'Pay 1,285.54 KES')).toBeVisible();
});

test('currencies that cannot be read are no "none"', async ({ page, journey }) => {
  // Must be set before the checkout opens, as the currencies are read on the way there. A failed
  // read has to offer another try, whereas an empty list would tell the person that nothing can be
  // had.
  await journey.detour({ path: '/supported-currencies', status: 404 });
  await begin(journey);
  await expect(mentioned(page, "Couldn't load the currencies")).toBeVisible();
  await expect(page.getByText('No currency available')).toBeHidden();
  await press(page, 'Try again');
  await expect(radio(page, /Bank transfer/)).toBeVisible();
});

test('a name that is gone once its payment details are there is checked anew', async ({ page, journey }) => {
  const kyc_user_detail = { ...KYC_IN_KENYA, phone: '0712345678' };
  const person = await begin(journey, { ...VERIFIED, kyc_user_detail });
  await payIn(page, 'Kenya');
  await press(page, /^Continue · /);
  await press(page, 'Continue');
  await field(page, 'Your account number').fill('0011223344');
  await field(page, 'ID number').fill('A1234567');
  // Creates another person who already owns an agent of this very name. Doing it after the details
  // are filled in makes the name vanish between the claim and the payment.
  await journey.person({ agents: [nameOf(person)] });
  await press(page, /^Pay /);
  await expect(mentioned(page, /^This name already has a pending order or was just taken\./)).toBeVisible();
  await press(page, 'Back');
  await press(page, 'Change');
  await press(page, 'Edit');
  // The earlier answer that the name is available must not survive the way back. Only a new check
  // may decide, and it finds the name claimed.
  await expect(page.getByText(/^Available/)).toBeHidden();
  await press(page, 'Check');
  await expect(mentioned(page, 'Already claimed. Try one of these:')).toBeVisible();
});
