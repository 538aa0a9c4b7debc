/*
 * Tests sending money from a person's own wallet in the legacy mode, to users and to blockchain
 * addresses. `fromOwn` completes the description of a send with the way to open it and to read the
 * balance, and `survivesAllMailFaults` takes three such descriptions, whose figures differ by how
 * the fee is charged. The remaining tests cover what happens before a submit: expired prices,
 * refused amounts and recipients, late lookups, and what the form keeps when the person visits the
 * address book.
 */
import { expect, test, type Journey, type Person } from './support/journey';
import {
  ADDRESS,
  chooseRecipient,
  OTHER_ADDRESS,
  previewed,
  survivesAllMailFaults,
  type MailedSend,
} from './support/mailedSends';
import { button, field, press, select, told } from './support/page';

/** A send from the person's own wallet. */
const fromOwn = (send: Omit<MailedSend, 'open' | 'left' | 'unanswered'>): MailedSend => ({
  ...send,
  // The sender returned here is the one that `left` receives later, so the balance read after the
  // send belongs to the same wallet of 100 USDT.
  open: async (journey: Journey) => {
    const sender = await journey.person({ available_balances: { USDT: 100 }, alternate_currency: 'KES' });
    await journey.openSignedIn(sender, { mode: 'legacy' });
    await journey.openRoute(send.route);
    return sender;
  },
  left: async (journey: Journey, sender: Person) => (await journey.wallet(sender)).USDT!,
  unanswered: 'Something went wrong. Please try again.',
});

// The fee of 1.99% comes on top: 12.5 + 12.5 * 0.0199 = 12.74875 leaves the wallet, shown rounded
// as $12.75, and the receiver gets the full 12.5.
survivesAllMailFaults(
  fromOwn({
    name: 'dollars to a user',
    route: 'SendPayment',
    amountField: 'Amount (USD)',
    fillDestination: async (page, receiver) => {
      await chooseRecipient(page, receiver);
      await field(page, 'Description (Optional)').fill('Lunch');
    },
    request: { destination_type: 'wallet', note: 'Lunch', source_currency: 'USDT' },
    total: '$12.75',
    spent: 12.74875,
    received: 12.5,
    nowhere: 'Please select a recipient',
  }),
);

// Here the cost is taken out of the amount: 12.5 is spent while the total shown is 11.70, a
// difference of 0.80. The destination is an address, so the receiving user's wallet gains nothing.
survivesAllMailFaults(
  fromOwn({
    name: 'crypto to an address',
    route: 'SendCryptoOne',
    amountField: 'Amount',
    fillDestination: (page) => field(page, 'Recipient Address').fill(ADDRESS),
    request: { destination_type: 'blockchain', blockchain_address: ADDRESS, note: '', chain: 'usdt' },
    total: 'USDT 11.70',
    spent: 12.5,
    received: 0,
    nowhere: 'Please add or select address',
  }),
);

// Total, spent and received are equal, as this way of sending charges no fee.
survivesAllMailFaults(
  fromOwn({
    name: 'crypto to a user',
    route: 'SendCryptoTwo',
    amountField: 'Amount',
    fillDestination: chooseRecipient,
    request: { destination_type: 'wallet', note: '', sender_ref: '' },
    total: 'USDT 12.50',
    spent: 12.5,
    received: 12.5,
    nowhere: 'Please select a recipient',
  }),
);

test('a price that ran out before it was submitted is told as expired', async ({ page, journey }) => {
  // With zero seconds to confirm, the price has run out by the time Submit is pressed.
  const person = await journey.person({ available_balances: { USDT: 100 }, confirmation_seconds: 0 });
  await journey.openSignedIn(person, { mode: 'legacy' });
  await journey.openRoute('SendCryptoOne');
  await field(page, 'Amount').fill('10');
  await field(page, 'Recipient Address').fill(ADDRESS);
  await press(page, 'Preview');
  await press(page, 'Submit');
  await journey.arriveAt('AccountActivityDetails');
  await expect(page.getByText('Transaction Expired')).toBeVisible();
});

test('what cannot be sent is told before anything is asked', async ({ page, journey }) => {
  const person = await journey.person({ available_balances: { USDT: 100 }, alternate_currency: 'KES' });
  await journey.openSignedIn(person, { mode: 'legacy' });
  await journey.openRoute('SendPayment');
  await expect(page.getByText('Maximum amount: $100 / KES 12,920')).toBeVisible();
  // MAX enters the whole 100, which with the fee comes to 101.99 and exceeds the balance.
  await press(page, 'MAX');
  await expect(page.getByRole('alert')).toHaveText('Amount exceeds available balance (including 1.99% fee)');
  await press(page, 'Preview');
  // The end of line in the pattern tells this message from the one in the form, which goes on with
  // the fee in parentheses.
  expect(await told(page)).toMatch(/Amount exceeds available balance$/m);
  await press(page, '0%');
  await press(page, 'Preview');
  expect(await told(page)).toContain('Please enter a valid amount');

  await press(page, '25%');
  // The shown maximum gives the rate, 12,920 / 100 = 129.2, so a quarter of the balance is 25 *
  // 129.2 = 3230.00.
  await expect(field(page, 'Amount (KES)')).toHaveValue('3230.00');
  await field(page, 'Recipient Address').fill('nobody@example.com');
  await press(page, 'Preview');
  expect(await told(page)).toContain('Please select a recipient');
  // The three refusals so far were decided in the form, so no preview may have reached the server.
  expect(await previewed(journey)).toEqual([]);

  // The server's own reason is told, and the figures that it would have charged are shown.
  await chooseRecipient(page, person);
  await press(page, 'Preview');
  expect(await told(page)).toContain('You cannot send money to yourself');
  // 25 plus 1.99% is 25.4975, shown rounded.
  await expect(page.getByText('$25.50', { exact: true })).toBeVisible();

  await journey.openRoute('SendCryptoOne');
  await field(page, 'Amount').fill('10');
  await field(page, 'Recipient Address').fill(ADDRESS.slice(0, -1));
  await press(page, 'Preview');
  expect(await told(page)).toContain('Please enter a valid address');
});

test('only the person who was looked for last is offered', async ({ page, journey }) => {
  const [early, late] = [
    await journey.person({ first_name: 'Early' }),
    await journey.person({ first_name: 'Late' }),
  ];
  await journey.openSignedIn(await journey.person(), { mode: 'legacy' });
  await journey.openRoute('SendCryptoTwo');
  // The count of 1 holds back the first lookup alone; the second one overtakes it, and its result
  // must stand when the first arrives.
  const letGoFirst = await journey.hold('/lookup_recipients', 'POST', 1);
  await field(page, 'Recipient Address').fill(early.email);
  await field(page, 'Recipient Address').fill(late.username);
  await expect(button(page, /^Late/)).toBeVisible();
  await letGoFirst();
  await expect(button(page, /^Early/)).toBeHidden();
  // An answer that carries nothing but a name must not be offered, and the earlier result must go
  // as well.
  await journey.detour({ path: '/lookup_recipients', status: 200, body: { data: { name: 'Nobody' } } });
  await field(page, 'Recipient Address').fill('somebody');
  await expect(button(page, /^(Late|Nobody)/)).toBeHidden();
});

test('the chosen currency outlives a visit to the address book, a tag not its address', async ({
  page,
  journey,
}) => {
  const person = await journey.person({
    available_balances: { USDT: 50, VLTRN: 40 },
    saved_addresses: [{ wallet_label: 'Exchange', address: ADDRESS, tag: '77' }],
  });
  await journey.openSignedIn(person, { mode: 'legacy' });
  await journey.openRoute('SendCryptoOne');
  await select(page, 'Select Cryptocurrency').click();
  await press(page, '40.00000000 (VLTRN)');
  await field(page, 'Amount').fill('20');
  await press(page, 'Saved addresses');
  await press(page, /^Exchange/);

  // The balance changes while the form is open, so the option's label turns from 40 to 39.00. The
  // choice survives only if it hangs on the currency and not on that label.
  await journey.wallet(person, { VLTRN: 39 });
  await press(page, 'Address Book');
  await journey.arriveAt('MyContacts');
  await page.keyboard.press('Escape');
  await expect(select(page, /VLTRN \(39\.00\)$/)).toBeVisible();
  await press(page, 'Preview');
  await expect(button(page, 'Submit')).toBeVisible();

  await press(page, 'Start Again');
  await field(page, 'Amount').fill('20');
  await press(page, 'Saved addresses');
  await press(page, /^Exchange/);
  // Typing over a saved address must drop its tag: the first preview carries the note "77", the
  // second an empty one. Otherwise the tag would go out with an address to which it does not
  // belong.
  await field(page, 'Recipient Address').fill(OTHER_ADDRESS);
  await press(page, 'Preview');
  await expect(button(page, 'Submit')).toBeVisible();
  expect(await previewed(journey)).toMatchObject([
    { source_currency: 'VLTRN', chain: 'vltrn', blockchain_address: ADDRESS, note: '77' },
    { source_currency: 'VLTRN', chain: 'vltrn', blockchain_address: OTHER_ADDRESS, note: '' },
  ]);
});
