/*
 * Takes the Fund tab through its steps: country, payment method, amount and review, and then on to
 * the screen of the partner that takes the payment. The helpers each expect the state the one
 * before leaves behind: openFund signs in, pickCountry ends at the payment methods, and payByBank
 * ends at the review. Other tests cover the outside wallet, payments left open and the list of
 * earlier deposits. Where repeated requests would do harm or waste, they are counted through the
 * journey as well as judged by the screen.
 */
import type { Page } from '@playwright/test';
import { pastDeposits } from '../sandbox/state/pastDeposits';
import { expect, test, type Journey, type Person } from './support/journey';
import { KYC_IN_KENYA } from './support/kyc';
import { button, field, heading, partnerOpenedBy, press, radio, select, tab, texts } from './support/page';

/**
 * The names are patterns because an option's accessible name goes on after its title.
 */
const pick = (page: Page, name: RegExp) => radio(page, name).click();
/**
 * Other screens read the same list, so a count from here means something only when set against an
 * earlier one.
 */
const deposits = async (journey: Journey) => journey.calls('/payments/orders?direction=on_ramp');

const openFund = async (page: Page, journey: Journey, person: Person) => {
  await journey.openSignedIn(person);
  await tab(page, 'Fund').click();
};

/**
 * One pattern covers both states of the picker: "Choose country and currency" before a choice, and
 * a name such as "Kenya, KES. Change" after it. The comma matters, as the button on the review
 * reads "Kenya · KES. Change".
 */
const pickCountry = async (page: Page, name: string) => {
  await select(page, /^Choose country and currency$|, [A-Z]{3,4}\. Change$/).click();
  await field(page, 'Search by country or currency').fill(name);
  // The option must hold the name as a whole text. A search for Niger would otherwise leave
  // Nigeria as a second match, and a click on two matches fails.
  await page
    .getByRole('option')
    .filter({ has: page.getByText(name, { exact: true }) })
    .click();
  await expect(heading(page, 'Payment method')).toBeVisible();
};

/**
 * Needs a chosen country that offers a local bank, and the currency has to be that country's,
 * since the amount field is named after it.
 */
const payByBank = async (page: Page, currency: string, amount: string) => {
  await pick(page, /^Direct Payment/);
  await pick(page, /^Local Bank/);
  await field(page, `Amount in ${currency}`).fill(amount);
  await press(page, 'Continue');
  await expect(heading(page, 'Review')).toBeVisible();
};

test('a local payment leads from the country to the partner that takes it', async ({ page, journey }) => {
  await openFund(page, journey, await journey.person());
  await expect(button(page, /^Continue/)).toBeHidden();
  // Looks at each frame: the sheet takes a quarter of a second to slide away.
  const emptied = page
    .waitForFunction(() => document.body.innerText.includes('No match.'))
    .then(() => 'emptied')
    .catch(() => undefined);
  // The watch for "No match." is already running here, since the text might show for a few frames
  // only. If it does not show, the watch ends in a timeout, which its catch turns into undefined
  // rather than a failure.
  await pickCountry(page, 'Kenya');
  const closed = expect(page.getByRole('dialog'))
    .toBeHidden()
    .then(() => 'closed');
  // Whichever happens first wins. Had the list been emptied while the sheet was still sliding
  // away, "emptied" would come before "closed".
  expect(await Promise.race([emptied, closed])).toBe('closed');
  await expect(
    page.getByText('You can pay by local bank or mobile money, in cash, or from a crypto wallet.'),
  ).toBeVisible();
  await expect(button(page, 'Continue')).toBeDisabled();
  await payByBank(page, 'KES', '1500.255');
  // The third decimal is cut off, not rounded: 1500.255 becomes 1,500.25, where rounding up would
  // give 1,500.26. The review shows the amount in two places.
  await expect(page.getByText('1,500.25 KES')).toHaveCount(2);
  await expect(page.getByText('Shown in the next step')).toBeVisible();
  await press(page, 'Proceed to payment');
  await journey.arriveAt('AgentYellowCardDeposit');
});

test('dollars tell their limits and costs, and go to a bank account of one’s own', async ({
  page,
  journey,
}) => {
  // A flat fee is added to the amount: 100 typed gives $1.50 in costs and $101.50 in total.
  const fees = { deposit_fee: { unit: 'flat', value: 1.5 } };
  // The answer is set for nine requests, so that reading the fees again does not bring other
  // figures halfway.
  await journey.detour({ path: '/payments/fees', status: 200, body: { data: { fees } }, times: 9 });
  await openFund(page, journey, await journey.person({ deposit_account: 'open' }));
  await pickCountry(page, 'United States');
  await pick(page, /^Direct Payment/);
  await pick(page, /^Local Bank/);
  await expect(page.getByText('Min: $10.00 • Max: $5,000.00')).toBeVisible();
  // The field has to take the focus by itself, as the keys below are typed without a click on it.
  // Enter then does the work of Continue.
  await expect(field(page, 'Amount in USD')).toBeFocused();
  await page.keyboard.type('100');
  await page.keyboard.press('Enter');
  await expect(page.getByText('$1.50', { exact: true })).toBeVisible();
  await expect(page.getByText('$101.50', { exact: true })).toBeVisible();
  await press(page, 'Proceed to payment');
  await journey.arriveAt('AgentDepositAccount');
  await press(page, 'Done');
  // Coming back from the finished account starts the steps again at the country.
  await expect(heading(page, 'Country')).toBeVisible();
});

// Both tests go the same way and differ in the partner chosen at the end. The partner is part of
// the title because titles within a file must differ.
for (const [partner, route] of [
  ['Local bank / mobile money', 'AgentYellowCardDeposit'],
  ['Bank transfer / card', 'AgentDepositAccount'],
] as const) {
  test(`where two partners take a currency, "${partner}" can be chosen`, async ({ page, journey }) => {
    await openFund(page, journey, await journey.person());
    await pickCountry(page, 'Botswana');
    await payByBank(page, 'BWP', '200');
    await press(page, 'Proceed to payment');
    // With two partners for one currency, proceeding first opens a choice. In Kenya the same press
    // leads straight to the partner's screen.
    await page.getByRole('option', { name: partner }).click();
    await journey.arriveAt(route);
  });
}

test('cash needs no amount, and another country keeps what it offers too', async ({ page, journey }) => {
  await openFund(page, journey, await journey.person());
  await pickCountry(page, 'Kenya');
  await payByBank(page, 'KES', '700');
  await press(page, 'Kenya · KES. Change');
  await pickCountry(page, 'Germany');
  await expect(page.getByText('You can pay in cash or from a crypto wallet.')).toBeVisible();
  // Germany takes cash but no local bank. The wider choice of Direct Payment still holds there and
  // stays, while the bank is dropped, so Continue waits for a new method.
  await expect(radio(page, /^Direct Payment/)).toBeChecked();
  await expect(radio(page, /^Local Bank/)).toBeHidden();
  await expect(button(page, 'Continue')).toBeDisabled();

  // Cash leads to the review at once, without Continue and without an amount, so there are three
  // steps and no "You pay".
  await pick(page, /^Cash/);
  await expect(heading(page, 'Review')).toBeVisible();
  await expect(tab(page, /^Step/)).toHaveCount(3);
  await expect(page.getByText('You pay')).toBeHidden();
  await expect(page.getByText('Shown in the next step')).toBeVisible();

  await tab(page, /^Step 2/).click();
  // Cash is already chosen here. A click on a chosen radio raises no change event, yet it has to
  // lead on to the review again.
  await pick(page, /^Cash/);
  await press(page, 'Proceed to payment');
  await journey.arriveAt('AgentCashDeposit');
});

test('only who has ordered a deposit begins anew, and finds the choices', async ({ page, journey }) => {
  await openFund(page, journey, await journey.person({ kyc_user_detail: KYC_IN_KENYA }));
  await pickCountry(page, 'Kenya');
  await pick(page, /^Direct Payment/);
  await pick(page, /^Cash/);
  await press(page, 'Proceed to payment');
  await journey.arriveAt('AgentCashDeposit');
  // No order was placed yet, so going back finds the review as it was left.
  await press(page, 'Back');
  await expect(heading(page, 'Review')).toBeVisible();

  await press(page, 'Proceed to payment');
  // The partner's page is closed without doing anything there. The deposit counts as ordered all
  // the same, and leaving now leads to the first step instead of the review.
  await (await partnerOpenedBy(page, 'Continue to MoneyGram')).close();
  await press(page, "I'll finish later");
  await expect(heading(page, 'Country')).toBeVisible();
  await expect(select(page, 'Kenya, KES. Change')).toBeVisible();
  // The steps begin anew but the choices are kept, so the third step can be opened directly and is
  // ready to proceed.
  await tab(page, /^Step 3/).click();
  await expect(button(page, 'Proceed to payment')).toBeVisible();
});

test('an outside wallet is shown an address once the own one can hold USDC', async ({ page, journey }) => {
  // Asks anew at each call, so the same helper can count before and after the network is chosen.
  const associations = () => journey.calls('/associate-hedera-token', 'POST');
  // This person holds USDq but no USDC, so the wallet has to be associated with USDC before it can
  // receive any.
  await openFund(page, journey, await journey.person({ holdings: { USDq: 5 } }));
  await pickCountry(page, 'France');
  await expect(page.getByText('You can pay from a crypto wallet.')).toBeVisible();
  await expect(page.getByRole('radio')).toHaveCount(1);
  await expect(radio(page, /^Deposit from External Wallet/)).toBeChecked();
  await press(page, 'Continue');
  // Reaching the choice of networks must not change the wallet yet. The association is sent once
  // Hedera is picked.
  expect(await associations()).toHaveLength(0);

  // Holding the association keeps the wallet in preparation long enough to see that message,
  // before the address takes its place.
  const letGo = await journey.hold('/associate-hedera-token');
  await pick(page, /^Hedera/);
  await expect(page.getByText('Preparing your wallet for USDC…')).toBeVisible();
  await letGo();
  const address = button(page, 'Copy deposit address');
  await expect(address).toBeVisible();
  await expect(page.getByRole('img', { name: 'QR code of your deposit address' })).toBeVisible();
  await expect(button(page, /^Continue/)).toBeHidden();
  expect(await associations()).toHaveLength(1);
  await address.click();
  const copied = await page.evaluate(() => navigator.clipboard.readText());
  // The clipboard is compared with the text on the button, so what is copied is exactly the
  // address shown.
  await expect(address.getByText(copied, { exact: true })).toBeVisible();

  await press(page, 'Back');
  await pick(page, /^Polygon/);
  await expect(heading(page, 'Send USDC on Polygon')).toBeVisible();
  // The address belongs to Hedera and must not stay on screen once Polygon is chosen.
  await expect(address).toBeHidden();
});

test('a wallet that cannot be read or prepared says so, and can be tried again', async ({
  page,
  journey,
}) => {
  const person = await journey.person({ holdings: {} });
  // The wallet has to be read before it can be associated, so the two failures are met one after
  // the other. The first Retry gets past the reading and stops at the association, the second gets
  // past that too.
  await journey.detour({ path: '/hedera/wallets/', status: 400, times: 2 });
  await journey.detour({ path: '/associate-hedera-token', status: 422, times: 2 });
  await openFund(page, journey, person);
  await pickCountry(page, 'France');
  await press(page, 'Continue');
  await pick(page, /^Hedera/);
  await expect(page.getByText("Couldn't load your wallet")).toBeVisible();
  await press(page, 'Retry');
  await expect(page.getByText('Wallet not ready for USDC')).toBeVisible();
  await expect(button(page, 'Copy deposit address')).toBeHidden();
  await press(page, 'Retry');
  await expect(button(page, 'Copy deposit address')).toBeVisible();
});

test('a country that is chosen before its partners are known gets them once they are', async ({
  page,
  journey,
}) => {
  const letGo = await journey.hold('/agents/api/upstream/payments/onramp/supported-currencies', 'GET');
  await openFund(page, journey, await journey.person());
  await expect(page.getByText('Loading countries…')).toBeVisible();
  await pickCountry(page, 'Nigeria');
  // Until the partners are known, a single way to pay is offered.
  await expect(page.getByRole('radio')).toHaveCount(1);
  await letGo();
  // The country is not picked again. The bank can be chosen here only if the methods were filled
  // in for the country already selected.
  await payByBank(page, 'NGN', '1500');
});

test('a payment that was left open is taken up again, once a tap', async ({ page, journey }) => {
  const person = await journey.person({ orders: pastDeposits().slice(0, 1) });
  await openFund(page, journey, person);
  const proceed = button(page, /^Continue, 15,000 NGN/);
  // The wait for the new page starts before the click, or a page that opens quickly could be
  // missed.
  const opened = page.waitForEvent('popup');
  await proceed.dblclick();
  const partner = await opened;
  await press(partner, 'Pay now');
  await expect(partner.getByText('You can close this page now.')).toBeVisible();
  // While the partner's page is open the button stays disabled, so the payment cannot be opened
  // twice. Closing the page makes the app look at the payment again.
  await expect(proceed).toBeDisabled();
  await partner.close();
  await expect(page.getByText('Processing', { exact: true })).toBeVisible();
  await expect(proceed).toBeHidden();
  // Two clicks may ask for the live status just once.
  expect(await journey.calls('/live-status')).toHaveLength(1);
});

test('a payment that cannot be taken up again says why, where it can be read', async ({ page, journey }) => {
  // On a screen this small a message can easily land outside the visible part, and the ratio of 1
  // below demands that it is seen in full.
  await page.setViewportSize({ width: 360, height: 640 });
  const person = await journey.person({ orders: pastDeposits().slice(1) });
  await openFund(page, journey, person);
  const proceed = button(page, /^Continue, 40,000 NGN/);
  const expired = page.getByText('This payment session has expired. Start a new deposit.');
  // Of these several deposits, one can still be continued.
  await expect(proceed).toHaveCount(1);
  await expect(page.getByText('Stellar Expert 2')).toBeAttached();
  // The list has been read before this point, so the count is kept and later checks compare with
  // it.
  const readsBefore = (await deposits(journey)).length;
  await proceed.click();
  await expect(expired).toBeInViewport({ ratio: 1 });
  // An expired session means that the list is out of date, so it is read once more. A failed
  // status check, as below, says nothing about the deposit and must not cause a read.
  await expect.poll(async () => (await deposits(journey)).length).toBe(readsBefore + 1);

  await journey.detour({ path: '/live-status', status: 502, body: '<html>' });
  await proceed.click();
  await expect(expired).toBeHidden();
  await expect(page.getByRole('alert')).toBeInViewport({ ratio: 1 });
  expect(await deposits(journey)).toHaveLength(readsBefore + 1);
  // Choosing a country starts something new, so the old alert has to go.
  await pickCountry(page, 'Kenya');
  await expect(page.getByRole('alert')).toBeHidden();
});

test('deposits are followed while one looks at them', async ({ page, journey }) => {
  // Installed before the sign-in so that the timers of the page run on this clock and can be moved
  // forward without waiting.
  await page.clock.install();
  const person = await journey.person({ orders: pastDeposits().slice(4, 5) });
  await journey.openSignedIn(person);
  await journey.passStart();
  // The home reads the orders too, for its activity.
  await page.route(/direction=on_ramp/, (route) => route.fulfill({ status: 400, json: {} }), { times: 1 });
  await tab(page, 'Fund').click();
  await expect(page.getByText("Couldn't load your deposits")).toBeVisible();
  await press(page, 'Retry');
  await expect(page.getByText('Processing', { exact: true })).toBeVisible();
  const [order] = await journey.orders(person);
  // The order changes on the server alone. The page can learn of it just by reading again, which
  // has to happen within the 20.5 seconds that pass next.
  await journey.changeOrder(order!.id, { status: 'settled' });
  await page.clock.runFor(20_500);
  await expect(texts(page, 'Completed')).toBeVisible();

  await tab(page, 'Profile').click();
  // Waiting for the profile makes sure that the Fund tab has been left before requests are
  // recorded.
  await expect(button(page, 'Exchange rates')).toBeVisible();
  const reads: string[] = [];
  page.on('request', (request) => reads.push(request.url()));
  // A minute is nearly three times the span in which the open tab read its list again, so a timer
  // that was left running would show up here.
  await page.clock.runFor(60_000);
  expect(reads.filter((url) => url.includes('direction=on_ramp'))).toEqual([]);
});
