/*
 * Shows a merchant's stores in the app, from the list through activity and balance, and pays into
 * them either through the journey object or on the public page behind a payment link. The stores
 * are created with the person, and their ids are read back afterwards, because the detail screens
 * and the payments need them. Balances are compared in USDq, with KESq converted into it, so the
 * sums in the tests depend on the rate.
 */
import { expect, test, type Journey } from './support/journey';
import { button, press } from './support/page';

/**
 * Returns the merchant, since the tests need that person to look up the ids of the stores.
 */
const openStores = async (journey: Journey, stores: object[]) => {
  const person = await journey.person({ stores });
  await journey.openSignedIn(person);
  await journey.openRoute('AgentStores');
  return person;
};

test('a merchant sees each store, what it holds and what one is in it', async ({ page, journey }) => {
  await openStores(journey, [
    { name: 'Harbour Books', storeUsername: 'harbour', payments: 12 },
    { name: 'Volta Coffee', role: 'manager', holdings: { USDq: 1200.5, KESq: 12_920 } },
    { name: 'New Stall', status: 'under_review', agentWalletName: '' },
    { name: 'Old Stall', status: 'inactive' },
  ]);
  await expect(button(page, 'Harbour Books, Active')).toContainText('@harbour · Primary Account Wallet');
  // The total adds both currencies: 12,920 KESq count as 100 USDq, a rate of 129.2, and with
  // 1,200.50 that makes 1,300.50. The s flag lets the pattern run across line breaks between the
  // parts of the card.
  await expect(button(page, 'Volta Coffee, Active')).toContainText(/Manager.*≈ 1,300\.50 USDq.*0\.00 USDq/s);
  await expect(button(page, 'New Stall, Under review')).toContainText('Under review');
  // Inactive stores are left out of the first view and appear only under their own filter, whose
  // label carries their number.
  await expect(button(page, 'Old Stall, Inactive')).toBeHidden();
  await press(page, 'Inactive 1');
  await expect(button(page, 'Old Stall, Inactive')).toBeVisible();
  await expect(page.getByText("Inactive stores can't take payments.")).toBeVisible();
  await press(page, 'Active');
  await press(page, 'Volta Coffee, Active');
  await journey.arriveAt('AgentStoreDetail');
});

test('stores that cannot be read are no "none"', async ({ page, journey }) => {
  const person = await journey.person();
  await journey.openSignedIn(person);
  // The status says success but the body is a web page, so the app has to judge the content too.
  // The next read gets the real answer, an empty list, which is the other message.
  await journey.detour({ path: '/agents/api/upstream/stores', status: 200, body: '<html></html>' });
  await journey.openRoute('AgentStores');
  await expect(page.getByText("Couldn't load your stores")).toBeVisible();
  await press(page, 'Retry');
  await expect(page.getByText('No stores yet')).toBeVisible();
  await press(page, 'Create your first store');
  await journey.arriveAt('AgentStoreCreate');
});

test('a payment that arrives meanwhile is there at the next look, and both balances are right', async ({
  page,
  journey,
}) => {
  const merchant = await openStores(journey, [{ name: 'Harbour Books', holdings: { USDq: 100 } }]);
  const customer = await journey.person({ first_name: 'Zoe', holdings: { USDq: 50 }, agents: ['Nova'] });
  await expect(button(page, 'Harbour Books, Active')).toContainText('100.00 USDq');
  const [store] = await journey.stores(merchant);
  // The payments are made while the list is already open, once by the person and once by the agent
  // Nova. The screens opened next must read afresh, or they would still show the old state.
  await journey.payStore(store!.id, { payer: customer, amount: '12.5' });
  await journey.payStore(store!.id, { payer: customer, agent: 'Nova', amount: '2.5' });
  // The newest movement comes first, so this is the payment of 2.5 and not the one of 12.5 before
  // it.
  expect((await journey.movements(customer))[0]).toMatchObject({ direction: 'outgoing', amount: '2.5' });

  await journey.openRoute('AgentStoreActivity', { storeId: store!.id });
  await expect(page.getByText('Agent-Nova').first()).toBeVisible();
  await expect(page.getByText(/Zoe/).first()).toBeVisible();
  await journey.openRoute('AgentStoreBalance', { storeId: store!.id });
  // The store began with 100, and 12.5 and 2.5 came in, which makes 115.
  await expect(page.getByText('115.00 USDq').first()).toBeVisible();
});

test('a person and an agent pay on the page behind a link', async ({ page, journey, context }) => {
  const merchant = await openStores(journey, [{ name: 'Tea <b>House</b>', holdings: { USDq: 0 } }]);
  const customer = await journey.person({ holdings: { USDq: 20, KESq: 50 }, agents: ['Nova'] });
  const [store] = await journey.stores(merchant);
  // At the rate of 129.2, a price of 1,292 KESq equals 10 USDq.
  const link = await journey.payLink(store!.id, { title: 'Green tea', currency: 'KESq', amount: 1292 });
  const shop = await context.newPage();
  // Opens the link afresh for each payment, so that the message of the previous one cannot be
  // taken for the new answer. Leaving out the agent makes the person the payer. The returned
  // locator is not read yet; the expectation waits for its text.
  const pay = async (payer: string, agent = '') => {
    await shop.goto(link);
    await shop.getByLabel('Your e-mail address or username').fill(payer);
    await shop.getByLabel('Agent that pays').fill(agent);
    await press(shop, 'Pay');
    return shop.getByRole('status');
  };
  // Holdings of 20 USDq and 50 KESq are worth 2,634 KESq, which covers two payments of 1,292 but
  // not a third. Nova is refused at the third try, and the person's own payment does not count
  // against that.
  await expect(await pay('nobody@example.com')).toHaveText('We found no such wallet');
  await expect(await pay(customer.email)).toHaveText('Paid. Thank you!');
  await expect(await pay(customer.email, 'Nova')).toHaveText('Paid. Thank you!');
  await expect(await pay(customer.email, 'Nova')).toHaveText('Paid. Thank you!');
  await expect(await pay(customer.email, 'Nova')).toHaveText('Not enough KESq for this payment');

  await journey.openRoute('AgentStoreActivity', { storeId: store!.id });
  // The refused and the unknown payer leave no entry, so three payments remain. Together they are
  // 3,876 KESq, shown in the balance as 30 USDq.
  await expect(page.getByText('1,292.00 KESq')).toHaveCount(3);
  await journey.openRoute('AgentStoreBalance', { storeId: store!.id });
  await expect(page.getByText('30.00 USDq').first()).toBeVisible();
});
