/*
 * Sends money out of a legacy store's wallet, to another person or to a blockchain address, and
 * checks that the store pays and not its merchant. Two sends are described as data and run through
 * the shared mail faults, with `fromStore` adding how to open the form and how to read what is
 * left. The other tests walk the forms by hand: amount, recipient, preview, submit, then the
 * confirmation by mail, which has to come before a changed balance is expected. Balances are
 * compared on the page and in the stored wallet.
 */
import { expect, test, type Journey, type Person } from './support/journey';
import {
  ADDRESS,
  chooseRecipient,
  confirmByMail,
  OTHER_ADDRESS,
  previewed,
  survivesAllMailFaults,
  type MailedSend,
} from './support/mailedSends';
import { button, field, press, select, told } from './support/page';

/** Opens a form of the first store of a new merchant. */
const openAs = async (journey: Journey, route: string, fields: Record<string, unknown>) => {
  // The second currency is what the forms show beside the dollars. It stands before `fields`, so a
  // test can choose another one.
  const merchant = await journey.person({ alternate_currency: 'KES', ...fields });
  const [store] = await journey.businessStores(merchant);
  await journey.openSignedIn(merchant, { mode: 'legacy' });
  await journey.openRoute(route, { storeId: store!.id });
  return merchant;
};

/**
 * The amounts come as text, such as '588.06', so whoever calculates with them has to convert them
 * first.
 */
const moneyOf = async (journey: Journey, merchant: Person) =>
  (await journey.businessStores(merchant))[0]!.wallet!.available_balances!;

/** A send from the wallet of a store; the merchant's own wallet is empty. */
const fromStore = (send: Omit<MailedSend, 'open' | 'left' | 'unanswered' | 'staysOpen'>): MailedSend => ({
  ...send,
  // The store gets 100 USDT and the merchant nothing, so a send that drew on the wrong wallet
  // would fail.
  open: (journey) => openAs(journey, send.route, { business_stores: [{ balances: { USDT: 100 } }] }),
  left: async (journey, merchant) => Number((await moneyOf(journey, merchant)).USDT),
  unanswered: 'SERVER_ERROR',
  staysOpen: true,
});

// Here the cost comes on top: the receiver gets 12.5, the store spends 12.74875, and the total
// shows that rounded to $12.75.
survivesAllMailFaults(
  fromStore({
    name: 'dollars from a store',
    route: 'SendPaymenStore',
    amountField: 'Amount (USD)',
    fillDestination: async (page, receiver) => {
      await chooseRecipient(page, receiver);
      await field(page, 'Description (Optional)').fill('Wages, May');
    },
    request: { destination_type: 'wallet', note: 'Wages, May', source_currency: 'USDT', sender_ref: '' },
    total: '$12.75',
    spent: 12.74875,
    received: 12.5,
    nowhere: 'NO_RECIPIENT',
  }),
);

// Here the cost is taken out of the amount: 12.5 leaves the store and the total reads 11.70, which
// is 0.80 less. Nobody in the app receives anything, as the money goes to a blockchain address.
survivesAllMailFaults(
  fromStore({
    name: 'crypto from a store',
    route: 'StoreWithdrawal',
    amountField: 'Amount',
    fillDestination: (page) => field(page, 'Recipient Address').fill(ADDRESS),
    request: { destination_type: 'blockchain', blockchain_address: ADDRESS, note: '', chain: 'usdt' },
    total: 'USDT 11.70',
    spent: 12.5,
    received: 0,
    nowhere: 'Please add or select address',
  }),
);

test('a store sends what it has, with words that may be sent', async ({ page, journey }) => {
  const merchant = await openAs(journey, 'SendPaymenStore', {
    available_balances: { USDT: 5000 },
    business_stores: [{ balances: { USDT: 1200 } }],
  });
  // The limit is the store's 1,200 and not the merchant's 5,000. At 129.2 KES to the dollar that
  // makes 155,040.
  await expect(page.getByText('Maximum: $1,200 / KES 155,040')).toBeVisible();
  // MAX fills in the whole balance and leaves nothing for the cost of sending. With 1.99 percent
  // on top, 1,200 would need 1,223.88, so the form refuses it.
  await press(page, 'MAX');
  await expect(page.getByRole('alert')).toHaveText('Amount exceeds available balance');
  await expect(button(page, 'Preview')).toBeDisabled();
  await field(page, 'Amount (USD)').fill('');
  await expect(page.getByRole('alert')).toHaveText('Please enter a valid amount');

  // Half of 1,200 is 600, which with its cost of 11.94 fits the balance. The amount is valid from
  // here on, so the refusals below are due to the description.
  await press(page, '50%');
  for (const note of ["Ada's wages", 'QuimbelSarnix wages']) {
    await field(page, 'Description (Optional)').fill(note);
    await press(page, 'Preview');
    expect(await told(page)).toContain('Invalid Description');
  }
  await field(page, 'Description (Optional)').fill('');
  // No preview may have been asked for with either description; both were stopped in the form.
  expect(await previewed(journey)).toEqual([]);

  // A store can send to its merchant, whose own wallet is another one.
  await chooseRecipient(page, merchant);
  await press(page, 'Preview');
  await press(page, 'Submit');
  await journey.arriveAt('AccountActivityDetails');
  await expect(page.getByText('Harbour Books', { exact: true })).toBeVisible();
  await confirmByMail(page, journey, merchant);
  // The merchant had 5,000 and receives the full 600. The cost is borne by the store.
  expect(await journey.wallet(merchant)).toMatchObject({ USDT: 5600 });

  // Going back leads to the same preview, now with the balance that is left.
  await page.keyboard.press('Escape');
  // 1,200 less 611.94 leaves 588.06, and the limit in KES follows from the same rate.
  await expect(page.getByText('Maximum: $588.06 / KES 75,977.352')).toBeVisible();
  await press(page, 'Submit');
  await journey.arriveAt('AccountActivityDetails');
  // The second submit has not been confirmed by mail, and the store's balance has not moved.
  expect(await moneyOf(journey, merchant)).toMatchObject({ USDT: '588.06' });
});

test('a withdrawal goes to the saved address that was tapped, and a tag not to another', async ({
  page,
  journey,
}) => {
  // Both saved addresses share label, chain and coin, so they can be told apart just by address
  // and tag. A choice made by label would pick the wrong one.
  const exchange = { wallet_label: 'Exchange', chain: 'POL', coin: 'USDT' };
  await openAs(journey, 'StoreWithdrawal', {
    business_stores: [{ balances: { USDT: 50, VLTRN: 40, MATIC: 30 } }],
    saved_addresses: [
      { ...exchange, address: OTHER_ADDRESS, tag: '11' },
      { ...exchange, address: ADDRESS, tag: '77' },
    ],
  });
  await select(page, 'Select Cryptocurrency').click();
  await expect(button(page, '40.00000000 (VLTRN)')).toBeVisible();
  await press(page, '30.00 (MATIC)');
  await field(page, 'Amount').fill('20');
  // Waits for 'Submit', so that the preview is there before the test starts again or reads the
  // recorded previews.
  const preview = async () => {
    await press(page, 'Preview');
    await expect(button(page, 'Submit')).toBeVisible();
  };
  await press(page, 'Saved addresses');
  await button(page, /^Exchange/)
    .nth(1)
    .click();
  await preview();

  await press(page, 'Start Again');
  await field(page, 'Amount').fill('20');
  await press(page, 'Saved addresses');
  await button(page, /^Exchange/)
    .nth(1)
    .click();
  // Typing over a chosen address must drop its tag 77, or the money would go out with a tag that
  // belongs to another account. The typed address is a saved one too, yet its tag 11 is not filled
  // in either: the note stays empty.
  await field(page, 'Recipient Address').fill(OTHER_ADDRESS);
  await preview();
  expect(await previewed(journey)).toMatchObject([
    { chain: 'matic', selected_currency_balance: 30, blockchain_address: ADDRESS, note: '77' },
    { chain: 'matic', selected_currency_balance: 30, blockchain_address: OTHER_ADDRESS, note: '' },
  ]);
});

test('what a store withdrew is gone from its dashboard, and stands in its activity', async ({
  page,
  journey,
}) => {
  const merchant = await journey.person({ business_stores: [{ balances: { USDT: 80 } }] });
  await journey.openSignedIn(merchant, { mode: 'legacy' });
  await journey.openRoute('StoreDashboard');
  await expect(page.getByText('$80.00', { exact: true })).toBeVisible();
  await press(page, 'Withdraw');
  await field(page, 'Amount').fill('30');
  await field(page, 'Recipient Address').fill(ADDRESS);
  await press(page, 'Preview');
  await press(page, 'Submit');
  await journey.arriveAt('AccountActivityDetails');
  await confirmByMail(page, journey, merchant);
  // The first Escape leads from the details back to the withdrawal form, the second to the
  // dashboard. Both must show 80 less 30.
  await page.keyboard.press('Escape');
  await expect(select(page, 'Select Cryptocurrency, USDT (50.00)')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.getByText('$50.00', { exact: true })).toBeVisible();

  await press(page, 'Withdraw');
  await field(page, 'Amount').fill('10');
  await field(page, 'Recipient Address').fill(ADDRESS);
  await press(page, 'Preview');
  await press(page, 'Submit');
  // This withdrawal is left without the confirmation by mail, and still both have to stand in the
  // activity.
  await press(page, 'Done');
  await journey.arriveAt('StoreActivity');
  await expect(page.getByText(/0x8ba1/).filter({ visible: true })).toHaveCount(2);
});

test('a store that cannot be read is no empty one', async ({ page, journey }) => {
  // Three reads, three outcomes: a refusal, an answer without a wallet, and the real store. A
  // failed read must not look like a store that has no money.
  await journey.detour({ path: '/stores/', method: 'GET', status: 403, times: 1 });
  await openAs(journey, 'SendPaymenStore', { business_stores: [{ balances: { USDT: 20 } }] });
  await expect(page.getByText("Couldn't load your store")).toBeVisible();
  await journey.detour({ path: '/stores/', method: 'GET', status: 200, body: { data: { id: 7 } } });
  await press(page, 'Retry');
  await expect(page.getByText('This store has no wallet')).toBeVisible();
  await press(page, 'Retry');
  // The blank after 20 keeps the pattern from matching a larger amount such as $200.
  await expect(page.getByText(/^Maximum: \$20 /)).toBeVisible();
});
