/*
 * Checks that a person who leaves a screen while a request is under way still hears of its
 * failure, in an alert that leads back to the right place. A table describes the cases: who asks,
 * from which screen, which request fails and how, and what the alert says. One loop turns each
 * case into a test that holds the request, goes home, releases it and follows the alert. A
 * separate test at the end has two stores open in turn and checks that neither screen replaces the
 * other.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, test, type Journey, type Person } from './support/journey';
import { chooseRecipient } from './support/mailedSends';
import { brokerWithOffer } from './support/offers';
import { answer, answerAlert, button, field, press, tab } from './support/page';

interface Leaving {
  /**
   * Completes the title of the test, after "who has left hears that".
   */
  what: string;
  /** Makes somebody who can ask for it. */
  person: (journey: Journey) => Promise<Person>;
  route: string;
  /**
   * Runs after sign-in with the person already made, for routes that need a record belonging to
   * that person.
   */
  params?: (journey: Journey, person: Person) => Promise<object>;
  /** Asks for it, up to the last tap. */
  ask: (page: Page, journey: Journey) => Promise<void>;
  /**
   * The path is compared as a part of the address, so a piece of it is enough.
   */
  request: { method: string; path: string };
  /**
   * Either an answer with an error status or a connection that is dropped without an answer. In
   * the second case the app cannot know the outcome.
   */
  failure: { status: number; body?: object } | { drop: 'before' };
  told: [title: string, text: string | RegExp];
  /** The button of the alert, and the screen to which it leads. */
  way: [button: string, route: string];
  /** What that screen is about, where it has a choice. */
  chosen?: (page: Page) => Locator;
}

/**
 * Stops short of the submit, so that a case can still change how the server answers before the
 * last tap.
 */
const previewSend = async (page: Page, journey: Journey) => {
  await field(page, 'Amount (USD)').fill('12.5');
  await chooseRecipient(page, await journey.person({ first_name: 'Grace' }));
  await press(page, 'Preview');
};

/** A send whose e-mail with the link is refused. */
const SEND: Pick<Leaving, 'person' | 'route' | 'request' | 'failure' | 'way'> = {
  // A balance of 100 covers the 12.5 to be sent.
  person: (journey) => journey.person({ available_balances: { USDT: 100 } }),
  route: 'SendPayment',
  request: { method: 'POST', path: '/resend_confirmation' },
  failure: { status: 422 },
  way: ['View Transfer', 'AccountActivityDetails'],
};

const CASES: Leaving[] = [
  {
    what: 'a card is still active',
    // There are two cards, and the second one is deactivated. A screen that simply opened on its
    // first card would fail the check of the chosen one.
    person: (journey) =>
      journey.person({
        card_requests: ['4242', '8821'].map((card_number) => ({
          card_type: 'virtual',
          card_detail: { card_number },
        })),
      }),
    route: 'ActiveCardDetails',
    ask: async (page) => {
      await press(page, 'VIRTUAL •• 8821');
      await press(page, 'Deactivate card');
      await answer(page, 'Deactivate');
    },
    request: { method: 'DELETE', path: '/cards/details/' },
    failure: { status: 422, body: { error: 'Card is in use' } },
    told: ['Card Not Deactivated', /8821: Card is in use/],
    way: ['View', 'ActiveCardDetails'],
    // A pressed button marks the selected card, so this finds 8821 only while it is the one
    // selected.
    chosen: (page) => page.getByRole('button', { name: 'VIRTUAL •• 8821', pressed: true }),
  },
  {
    what: 'a send waits for an e-mail that was never sent',
    ...SEND,
    ask: async (page, journey) => {
      await previewSend(page, journey);
      await press(page, 'Submit');
    },
    told: ['Transfer Not Confirmed', /could not be sent, so no money has moved/],
  },
  {
    what: 'a send may have left after all',
    ...SEND,
    ask: async (page, journey) => {
      await previewSend(page, journey);
      // The mail fails in this case too, but now reading the transfer fails as well. The app
      // cannot learn whether a confirmation is still needed, and the alert must admit that. It is
      // set after the preview and before the submit.
      await journey.detour({ method: 'GET', path: '/crypto_transfers/', status: 503 });
      await press(page, 'Submit');
    },
    told: ['Transfer Not Confirmed', /could not tell whether it still needs your confirmation/],
  },
  {
    what: 'a removed member is still in the team',
    person: (journey) =>
      journey.person({ business_stores: [{ team: [{ role: 'Staff', user_name: 'Esi Owusu' }] }] }),
    route: 'StoreMembers',
    // The screen needs the whole store record, so it is fetched from the journey for the person
    // just made.
    params: async (journey, person) => ({ store: (await journey.businessStores(person))[0] }),
    ask: async (page) => {
      await press(page, 'Remove Esi Owusu');
      await answer(page, 'Remove');
    },
    request: { method: 'DELETE', path: '/store_users' },
    failure: { status: 403 },
    told: ['Member Not Removed', 'Esi Owusu: Failed to remove member.'],
    way: ['View', 'StoreMembers'],
  },
  {
    what: 'a bank account is still there',
    person: (journey) => journey.person({ bank_accounts: [{}] }),
    route: 'BankAccountList',
    // No confirmation follows here: the tap on the remove button sends the request.
    ask: (page) => press(page, /^Remove account/),
    request: { method: 'DELETE', path: '/bank_accounts/' },
    failure: { status: 500 },
    told: ['Could not delete account', 'Something went wrong, please try again later'],
    way: ['View', 'BankAccountList'],
  },
  {
    what: 'an offer may still be on the market',
    // The helper makes more than the broker, but signing in needs just that person.
    person: async (journey) => (await brokerWithOffer(journey)).broker,
    route: 'MyOffers',
    ask: async (page) => {
      await tab(page, 'Sell').click();
      await page.getByRole('switch').click();
      await answer(page, 'Ok');
    },
    request: { method: 'PATCH', path: '/change_status' },
    failure: { drop: 'before' },
    told: ['Offer Not Delisted?', /Look at your offer at NGN 1,500.00 by .+ before you try again/],
    way: ['View', 'MyOffers'],
    // The switch of the offer has to be there again once the alert has led back.
    chosen: (page) => page.getByRole('switch'),
  },
];

for (const { what, person, route, params, ask, request, failure, told, way, chosen } of CASES) {
  test(`who has left hears that ${what}`, async ({ page, journey }) => {
    const somebody = await person(journey);
    await journey.openSignedIn(somebody, { mode: 'legacy' });
    // Cases without params open their route with undefined.
    await journey.openRoute(route, await params?.(journey, somebody));
    let letGo = () => {};
    // Settled by letGo, which the test calls after it has left the screen.
    const mayGo = new Promise<void>((resolve) => (letGo = resolve));
    // Shared by the hold and the wait below, so both mean the same request.
    const isMeant = (url: string, method: string) => method === request.method && url.includes(request.path);
    await page.route('**/api/**', async (held) => {
      if (isMeant(held.request().url(), held.request().method())) await mayGo;
      // Passing the request on with fallback lets other handlers still deal with it, which
      // continue would not.
      await held.fallback();
    });
    await journey.detour({ ...request, ...failure });
    // Created before the tap, so that a request sent at once is not missed.
    const sent = page.waitForRequest((each) => isMeant(each.url(), each.method()));
    await ask(page, journey);
    // The request must be on its way before the person leaves. Otherwise the test would not show a
    // failure that arrives after leaving.
    await sent;
    await button(page, 'Go back').last().click();
    await journey.arriveAt('BottomNavigator');
    // The home is reached first and the failure comes second. In the opposite order, the screen
    // itself could still show the error.
    letGo();
    await answerAlert(page, way[0], ...told);
    await journey.arriveAt(way[1]);
    if (chosen) await expect(chosen(page)).toBeVisible();
  });
}

test('who is told of one store keeps what is open of another', async ({ page, journey }) => {
  const team = [{ role: 'Staff', user_name: 'Esi Owusu' }];
  const person = await journey.person({ business_stores: [{ name: 'Alpha', team }, { name: 'Beta' }] });
  await journey.openSignedIn(person, { mode: 'legacy' });
  const stores = await journey.businessStores(person);
  const openTeam = async (name: string) => {
    // The store is looked up by name, so the test does not depend on the order in which the stores
    // are returned.
    await journey.openRoute('StoreMembers', { store: stores.find((store) => store.name === name) });
    await expect(page.getByText(`${name} Team`)).toBeVisible();
  };
  await openTeam('Alpha');
  let refuse = () => {};
  const mayRefuse = new Promise<void>((resolve) => (refuse = resolve));
  await page.route('**/store_users/*', async (route) => {
    // The refusal waits until the team of the second store is open, which is the situation this
    // test is about.
    await mayRefuse;
    await route.fulfill({ status: 403, json: {} });
  });
  await press(page, 'Remove Esi Owusu');
  await answer(page, 'Remove');
  await button(page, 'Go back').last().click();
  await journey.arriveAt('BottomNavigator');
  // Opened while the removal in the first store is still unanswered.
  await openTeam('Beta');
  refuse();
  await answerAlert(page, 'View', 'Member Not Removed');
  await expect(page.getByText('Alpha Team')).toBeVisible();
  // Going back from the first team must show the second one again. The alert therefore has to open
  // its screen on top and may not reuse the one already open.
  await button(page, 'Go back').last().click();
  await expect(page.getByText('Beta Team')).toBeVisible();
});
