/*
 * Plays a broker through making an offer and keeping the bank accounts and online wallets behind
 * it, while the server's answers are delayed, refused or lost. Tests sign somebody in through
 * `journey`, open a route, work the page by its accessible names, and check both what it shows
 * and, in many cases, the calls that were recorded. `chooseWay` and then `fillIn` bring the offer
 * form to its last step, so that a test adds just the submit and its outcome. A detour or hold has
 * to be set before the step that sends the call it is meant for.
 */
import type { Page } from '@playwright/test';
import { expect, Journey, test } from './support/journey';
import {
  answerAlert,
  button,
  copied,
  field,
  mentioned,
  press,
  problem,
  radio,
  select,
  texts,
} from './support/page';
import { tapTwice } from './support/tapTwice';

const OFFERS = '/v1/p2p_trades/offers';
const ACCOUNTS = '/v1/p2p_trades/bank_accounts';
const WALLETS = '/v1/p2p_trades/online_wallets';

const BROKER = { broker_status: 'approved', scam_notice: 'closed' };

/**
 * A plain string matches any part of the option's name, in either case. Where the start counts,
 * pass a pattern such as `/^Shop/`.
 */
const option = (page: Page, name: string | RegExp) => page.getByRole('option', { name });

/**
 * Works for a select that opens its options in a dialog. It returns once that dialog is gone, so
 * the next step may type or press keys at once.
 */
const pick = async (page: Page, name: string | RegExp, choice: string | RegExp) => {
  await select(page, name).click();
  // Where several options have this name, the last one is meant.
  await option(page, choice).last().click();
  // The list keeps the focus, and all typed letters, until it has closed.
  await expect(page.getByRole('dialog')).toHaveCount(0);
};

interface Way {
  method: string;
  /** The account to which the broker is paid, for methods that ask for one. */
  account?: string | RegExp;
  /**
   * The code as the option shows it in brackets; `chooseWay` puts it into a pattern unescaped, so
   * it must hold plain letters.
   */
  currency?: string;
}

/**
 * Starts from the button that opens the methods, whose label differs once a method has been
 * chosen. The account comes before the currency, and is skipped for a method without one. With the
 * default, the last pattern is `\(NGN\)`, which needs the brackets in the option's name. The final
 * wait makes sure that the form shows the method before the caller goes on.
 */
const chooseWay = async (page: Page, { method, account, currency = 'NGN' }: Way) => {
  await press(page, /^(Select Payment Method|Change Method)/);
  await option(page, method).click();
  if (account) await pick(page, /^(Choose Bank Account|Select Online Wallet)/, account);
  await option(page, new RegExp(`\\(${currency}\\)`)).click();
  await expect(texts(page, method)).toBeVisible();
};

/**
 * Needs a form whose payment method is already chosen, and stops before Submit. On the way it
 * leaves out the upper limit once: the error must appear, put the focus on that field, and outlast
 * a change of focus. The total of 1000 must survive this too, shown as 1,000.
 */
const fillIn = async (page: Page, nickname: string) => {
  await press(page, 'Next');
  await field(page, 'Total Amount (USD)').fill('1000');
  await press(page, 'Next');
  await expect(problem(page)).toHaveText('Error: Please enter max offer trade limit');
  await expect(field(page, 'Max (NGN)')).toBeFocused();
  // The mistake stays when the person only goes to another field.
  await field(page, 'Total Amount (USD)').focus();
  await field(page, 'Max (NGN)').focus();
  await expect(field(page, 'Total Amount (USD)')).toHaveValue('1,000');
  await expect(problem(page)).toBeVisible();
  await field(page, 'Max (NGN)').fill('150000,9');
  await press(page, 'Next');
  await field(page, 'Broker Nickname').fill(nickname);
  await field(page, 'Terms of Trade').fill('Bank transfer only');
};

/**
 * Gives the bodies in the order they were sent. Calls that a detour answered with an error count
 * as well, so a refused submit also adds an entry.
 */
const published = async (journey: Journey) => (await journey.calls(OFFERS, 'POST')).map(({ body }) => body);

test('an offer is made step by step, and others find it as it was shown', async ({
  page,
  journey,
  browser,
}) => {
  test.slow();
  const broker = await journey.person({ ...BROKER, bank_accounts: [{}] });
  // The balance lies between the amount and the amount with its fee: 100 alone would fit into 101,
  // but 100 + 1.99 = 101.99 does not. An offer of 50 fits.
  await journey.wallet(broker, { USDT: 101 });
  await journey.openSignedIn(broker, { mode: 'legacy' });
  await journey.openRoute('CreateOffer');
  await press(page, 'Next');
  await expect(problem(page)).toHaveText('Error: Payment method is required');
  await radio(page, 'Sell').click();
  await chooseWay(page, { method: 'Bank Transfer', account: /Ada Moreno/ });

  await press(page, 'Next');
  await field(page, 'Total Amount (USD)').fill('100');
  await expect(field(page, 'Fee')).toHaveValue('1.99');
  await expect(page.getByText('Insufficient balance')).toBeVisible();
  await field(page, 'Total Amount (USD)').fill('50');
  await expect(page.getByText('Insufficient balance')).toBeHidden();
  await field(page, 'Max (NGN)').fill('70000');
  // The comma is taken as a decimal point: 7,5 is shown as 7.50 after coming back to this step,
  // and is sent as 7.500.
  await field(page, 'Margin (%)').fill('7,5');
  await press(page, 'Next');
  await expect(field(page, 'Broker Nickname')).toBeVisible();
  await expect(button(page, 'Previous')).toBeEnabled();
  // Escape must lead one step back within the form, not out of it, and leave the typed values in
  // place.
  await page.keyboard.press('Escape');
  await expect(field(page, 'Margin (%)')).toHaveValue('7.50');
  // Read after the margin has been set, because this is the price that the buyer must find later.
  // What remains is the bare number, with its separators.
  const rate = (await page.getByText(/^1 USD = /).textContent())!.replace(/1 USD = | NGN/g, '');
  await press(page, 'Next');

  const nickname = `Lagoon ${broker.id}`;
  await field(page, 'Broker Nickname').fill(nickname);
  await field(page, 'Terms of Trade').fill('Pay at once.');
  await press(page, 'Submit');
  await expect(problem(page)).toHaveText('Error: Offer terms should not contain any special characters');
  await field(page, 'Terms of Trade').fill('Pay at once');
  // With the call held until both taps are done, the second tap meets a form that is still
  // sending. The single recorded offer below shows that it was ignored.
  const letGo = await journey.hold(OFFERS);
  await tapTwice(button(page, 'Submit'), 150);
  await letGo();
  await expect(page.getByText('Your offer has been created successfully!')).toBeVisible();
  const [offer, ...more] = await published(journey);
  expect(more).toEqual([]);
  expect(offer).toMatchObject({ offer_type_field: 'sell', margin: '7.500', range_max: 70000, amount: 50 });
  expect(JSON.parse(offer.bank_accounts)).toMatchObject({ accountHolderName: 'Ada Moreno' });
  await press(page, 'Continue');
  await journey.arriveAt('BuyOffersListing');
  // The finished form must be gone from the stack of routes, or going back would open it again.
  expect(await journey.routes()).not.toContain('CreateOffer');

  const otherId = `${journey.id}-2`;
  // A context of its own keeps the buyer's session apart from the broker's. The header carries the
  // same id as the second `Journey`, so that page and helper belong together.
  const context = await browser.newContext({ extraHTTPHeaders: { 'x-journey': otherId } });
  const other = new Journey(await context.newPage(), otherId);
  const buyer = await other.person({ alternate_currency: 'NGN', scam_notice: 'closed' });
  await other.openSignedIn(buyer, { mode: 'legacy' });
  await other.openRoute('BuyOffersListing');
  await expect(other.page.getByText(nickname)).toBeVisible();
  await expect(other.page.getByText(new RegExp(rate)).first()).toBeVisible();
});

const ACCOUNTS_OF_BROKER = {
  bank_accounts: [{}],
  online_wallets: [
    { caption: 'Shop', url: 'https://pay.example/first' },
    { caption: 'Shop', url: 'https://pay.example/second' },
    { caption: 'Bare', url: '' },
  ],
};

// Each entry holds two offers made one after the other, with the bank name and the trade details
// expected in each. The second offer uses another method, so anything left over from the first
// would show up in it. Two wallets are called Shop; `pick` takes the last, hence the second
// address.
for (const [name, ways] of Object.entries<[Way, unknown[]][]>({
  'a bank account': [
    [{ method: 'Bank Transfer', account: /Ada/ }, ['Access Bank', '']],
    [{ method: 'Online Wallet', account: /^Bare/ }, [undefined, '']],
  ],
  'an online wallet': [
    [{ method: 'Online Wallet', account: /^Shop/ }, [undefined, 'https://pay.example/second']],
    [{ method: 'Mobile Money' }, [undefined, '']],
  ],
})) {
  test(`${name} goes out only with the offer that it was chosen for`, async ({ page, journey }) => {
    test.slow();
    const broker = await journey.person({ ...BROKER, ...ACCOUNTS_OF_BROKER });
    await journey.openSignedIn(broker, { mode: 'legacy' });
    for (const [way, account] of ways) {
      await journey.openRoute('CreateOffer');
      await chooseWay(page, way);
      await fillIn(page, 'Lagoon');
      await press(page, 'Submit');
      await press(page, 'Continue');
      await journey.arriveAt('SellOffersListing');
      // The calls of both rounds add up, so the newest offer is the last one.
      const { bank_accounts, trade_details, range_max } = (await published(journey)).at(-1);
      // `bank_accounts` is itself JSON text. If it holds `null`, the bank name becomes undefined,
      // which is what the table expects for methods without a bank account.
      expect([JSON.parse(bank_accounts)?.bankName, trade_details]).toEqual(account);
      // `fillIn` typed 150000,9. The fraction is cut off, since rounding would give 150001.
      expect(range_max).toBe(150000);
    }
  });
}

test('accounts that could not be read again are told as old where one is chosen', async ({
  page,
  journey,
}) => {
  const broker = await journey.person({ ...BROKER, ...ACCOUNTS_OF_BROKER });
  await journey.openSignedIn(broker, { mode: 'legacy' });
  // This first visit reads the accounts successfully. Without it there would be no old list to
  // fall back on when the next read fails.
  await journey.openRoute('BankAccountList');
  await expect(button(page, /^Remove account/)).toBeVisible();
  await journey.openRoute('PaymentMethodList');
  await journey.detour({ path: ACCOUNTS, method: 'GET', status: 422 });
  await option(page, 'Bank Transfer').click();
  const notice = button(page, "Couldn't refresh. Tap to retry.");
  await expect(select(page, 'Choose Bank Account')).toBeVisible();
  await notice.click();
  await expect(notice).toBeHidden();
});

test('a refused offer can be mended; one without an answer is looked for first', async ({
  page,
  journey,
}) => {
  await journey.openSignedIn(await journey.person(BROKER), { mode: 'legacy' });
  await journey.openRoute('CreateOffer');
  await chooseWay(page, { method: 'Mobile Money' });
  await fillIn(page, 'Lagoon');
  const body = { errors: { data: { errors: [{ error: 'Too many offers today' }] } } };
  await journey.detour({ path: OFFERS, method: 'POST', status: 422, body });
  await press(page, 'Submit');
  await expect(problem(page)).toHaveText('Error: Too many offers today');
  await expect(field(page, 'Broker Nickname')).toHaveValue('Lagoon');

  // `as const` keeps the method and `carriedOut` as literal types, which would widen to `string`
  // in a separate variable.
  const unanswered = { path: OFFERS, method: 'POST', status: 500, carriedOut: 'later' } as const;
  const carryOut = await journey.detour(unanswered);
  // As long as the list can't be read, nobody knows what the server has done.
  await journey.detour({ path: '/my_offers', method: 'GET', status: 403, times: 4 });
  await press(page, 'Submit');
  await expect(problem(page)).toHaveText(/Look at My Offers before you submit again/);
  await journey.openRoute('MyOffers');
  await expect(page.getByText('No offers found')).toBeVisible();
  await carryOut();
  // Nothing here reloads the page, so the list must read again by itself; the longer timeout
  // leaves room for that.
  await expect(page.getByText('Lagoon', { exact: true })).toBeVisible({ timeout: 20_000 });
});

test('who has left before the offer was there is told of it', async ({ page, journey }) => {
  // The clock has to be replaced before the page starts any timers, or `fastForward` would not
  // move them.
  await page.clock.install();
  await journey.openSignedIn(await journey.person(BROKER), { mode: 'legacy' });
  await journey.openRoute('CreateOffer');
  await chooseWay(page, { method: 'Mobile Money' });
  await fillIn(page, 'Lagoon');
  const carryOut = await journey.detour({ path: OFFERS, method: 'POST', status: 504, carriedOut: 'later' });
  await press(page, 'Submit');
  // Wait until the request has really gone out. Time skipped before that would not count towards
  // the wait for its answer.
  await expect.poll(() => published(journey)).toHaveLength(1);
  await page.clock.fastForward(5000);
  await expect(mentioned(page, /You can leave this page meanwhile/)).toBeVisible();
  await press(page, /^Notifications/);
  await carryOut();
  await page.clock.fastForward(10_000);
  await answerAlert(page, 'View My Offers', 'Offer Created');
  await journey.arriveAt('MyOffers');
  await expect(page.getByText('Lagoon', { exact: true })).toBeVisible();
});

test('a bank account is added, copied and removed', async ({ page, journey }) => {
  await journey.openSignedIn(await journey.person(), { mode: 'legacy' });
  await journey.detour({ path: ACCOUNTS, method: 'GET', status: 403 });
  await journey.openRoute('BankAccountList');
  await press(page, 'Retry');
  await expect(page.getByText('No Bank Account added here yet')).toBeVisible();
  await press(page, 'Add bank account');

  await select(page, /^Country/).click();
  await page.getByPlaceholder('Search...').fill('ghana');
  // While the list is still opening, the Escape key would go to the page below.
  await expect(page.locator('[role=dialog][aria-modal=true]')).toBeVisible();
  await page.keyboard.press('Escape');
  // Nigeria can be found again only if the earlier search for ghana was dropped when the list
  // closed.
  await pick(page, /^Country/, 'Nigeria');
  await press(page, 'Add Account');
  await expect(page.getByText('Bank name is required')).toBeInViewport();
  await pick(page, /^Bank/, 'Other');
  await field(page, 'Enter your bank name').fill('Village Bank');
  await field(page, 'Account Number').fill('0123456789');
  await field(page, "Account holder's name").fill('Ada Moreno');
  const abroad = page.getByRole('checkbox', { name: 'International Transfer' });
  await abroad.click();
  await field(page, 'IBAN number').fill('NG99');
  // Switching the transfer off and on again must not lose the IBAN. The last click leaves it off
  // for the account that is saved.
  await abroad.click();
  await abroad.click();
  await expect(field(page, 'IBAN number')).toHaveValue('NG99');
  await abroad.click();
  await journey.detour({ path: ACCOUNTS, method: 'POST', status: 422, body: { error: ['Already taken'] } });
  await press(page, 'Add Account');
  await expect(problem(page)).toHaveText('Already taken');
  await expect(problem(page)).toBeInViewport();
  const letGo = await journey.hold(ACCOUNTS);
  await tapTwice(button(page, 'Add Account'), 150);
  await letGo();
  await press(page, 'Continue');
  await journey.arriveAt('BankAccountList');
  // The first call is the one refused with 422, so it is skipped. An empty rest proves that the
  // double tap saved one account.
  const [, saved, ...more] = await journey.calls(ACCOUNTS, 'POST');
  expect(more).toEqual([]);
  expect(saved!.body).toMatchObject({ country: 'NG', currency: 'NGN', bank_name: 'Village Bank' });
  expect(Object.keys(saved!.body)).toHaveLength(16);

  await press(page, 'Copy account number 0123456789');
  await expect(page.getByText('COPIED TO CLIPBOARD')).toBeVisible();
  expect(await copied(page)).toBe('0123456789');
  await journey.detour({ path: ACCOUNTS, method: 'DELETE', status: 500 });
  await press(page, 'Remove account 0123456789');
  await answerAlert(page, 'OK', 'Could not delete account');
  await tapTwice(button(page, 'Remove account 0123456789'), 150);
  await expect(page.getByText('No Bank Account added here yet')).toBeVisible();
  // One call failed with 500 and one came from the double tap; a third would mean that both taps
  // were sent.
  expect(await journey.calls(ACCOUNTS, 'DELETE')).toHaveLength(2);
});

test('an online wallet is added and removed', async ({ page, journey }) => {
  await journey.openSignedIn(await journey.person(), { mode: 'legacy' });
  await journey.openRoute('OnlineWalletList');
  await press(page, 'Add online wallet');
  await press(page, 'Add Wallet');
  await answerAlert(page, 'OK', 'Please enter a caption.');
  await field(page, 'Type or paste your online wallet URL').fill('https://pay.example/me');
  await field(page, 'Give it a name for your reference').fill('My shop');
  await journey.detour({ path: WALLETS, method: 'POST', status: 500 });
  await press(page, 'Add Wallet');
  await answerAlert(page, 'OK', 'Failed to add online wallet. Please try again.');
  // Only the answer is lost: the wallet is there, and is not added again.
  await journey.detour({ path: WALLETS, method: 'POST', drop: 'after' });
  await press(page, 'Add Wallet');
  await press(page, 'Continue');
  await journey.arriveAt('OnlineWalletList');
  await expect(page.getByText('https://pay.example/me')).toBeVisible();
  await journey.detour({ path: WALLETS, method: 'DELETE', status: 500 });
  await press(page, 'Remove wallet My shop');
  await answerAlert(page, 'OK', 'Could not delete wallet');
  // The wallet is removed but the answer gets lost. The page must find that out and show the empty
  // list instead of an error.
  await journey.detour({ path: WALLETS, method: 'DELETE', drop: 'after' });
  await press(page, 'Remove wallet My shop');
  await expect(page.getByText('No online wallet here yet')).toBeVisible();
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
});

test('banks that could not be read can be read again, or named without the list', async ({
  page,
  journey,
}) => {
  await journey.openSignedIn(await journey.person({ country: 'CA' }), { mode: 'legacy' });
  await journey.detour({ path: '/country_banks', status: 403 });
  await journey.openRoute('AddBankAccount');
  await select(page, /^Bank/).click();
  // Without the list of banks, Other must still be on offer, so that a bank can be named by hand.
  await expect(option(page, 'Other')).toBeVisible();
  await press(page, 'Retry');
  await option(page, 'Lakeshore Bank').click();
  await expect(select(page, 'Bank, Lakeshore Bank')).toBeVisible();
});
