/*
 * Buys agent wallets through the checkout, from the balance or with USDC, and checks that faults,
 * retries and detours neither charge twice nor lose a payment. Two purchases are described as
 * steps for survivesAllFaults; the tests after them play single cases by hand. The helpers pass a
 * MoneyWay along and build on each other's screens: the name is checked and claimed, the way to
 * pay is reviewed, the order is begun, and then it is confirmed by a code or a transaction hash.
 * The number of orders begun is the main proof that an old order was picked up again.
 */
import type { Page } from '@playwright/test';
import { expect, test, type Journey, type Person } from './support/journey';
import { findInTabs, SETTLES_WITHIN_MS, survivesAllFaults, type MoneyWay } from './support/moneyFaults';
import {
  answerAlert,
  button,
  field,
  mentioned,
  press,
  problem,
  radio,
  tab,
  typeMailedCode,
} from './support/page';

const START = '/genesis/checkout';
/**
 * Shown when the answer to a confirmation is lost, so that nobody knows whether it was paid. Tests
 * that meet it go on to try again and expect one purchase.
 */
const NOT_CONFIRMED = "We couldn't confirm your payment. You can try again, and won't pay twice.";

/** Each name can be bought only once, so every person buys another one. */
const nameOf = ({ id }: Person) => `buy-${id}`;

/**
 * Claim name stays disabled until the name in the field has been checked, so filling it in is not
 * enough.
 */
const typeName = async (page: Page, name: string) => {
  await field(page, 'Agent name').fill(name);
  await press(page, 'Check');
};

/** Opens the checkout, and goes on to the review with a way to pay. */
const review = async ({ page, journey, person }: MoneyWay, method: RegExp) => {
  await journey.openRoute('AgentCheckout');
  await typeName(page, nameOf(person));
  await press(page, 'Claim name');
  await radio(page, method).click();
  // The price stands in the label and depends on the choice: $9.95 from the balance, $10.05 in
  // USDC. The pattern fits both, and premium names too.
  await press(page, /^Continue · /);
};

/**
 * Puts the mailed code in behind the signature that a step's prepare expects.
 */
const fillCode = ({ journey, person }: MoneyWay) => typeMailedCode(journey, person);

/** How much USDC an order asks for, and where it has to go. */
const askedIn = async (page: Page) => {
  // Takes the last word before the closing part of the label: "Amount 10.05. Copy" would give
  // "10.05". A label of another shape would come back whole. The address is cut at the first
  // character that is neither a word character nor a dot, so 0.0.123 stays complete and the icon
  // is dropped.
  const amount = await button(page, /^Amount .*\. Copy$/).getAttribute('aria-label');
  const address = await button(page, 'Copy address').innerText();
  // The icon's sign stands behind the address.
  return { amount: amount!.replace(/^.* ([^ ]+)\. Copy$/, '$1'), address: /^[\w.]+/.exec(address)![0] };
};

/** Sends the USDC that the order asks for, and types the hash of the transaction. */
const sendAndFillHash = async ({ page, journey }: MoneyWay) =>
  field(page, 'Transaction hash').fill(await journey.sendUsdc(await askedIn(page)));

/**
 * Goes back until the tabs are in sight, however many screens lie above them. isVisible does not
 * wait, so the pause lets a screen close before the next look; without it another Escape could go
 * out too early.
 */
const leave = async ({ page }: MoneyWay) => {
  const home = tab(page, 'Home');
  while (!(await home.isVisible())) {
    await page.keyboard.press('Escape');
    await page.waitForTimeout(500);
  }
  // The tabs may have come back with another one selected.
  await home.click();
};

// Both buttons read Pay $9.95, but they do different things. The first begins the order and leads
// to the code; the second confirms it, after prepare has typed the code.
survivesAllFaults({
  name: 'an agent paid for from the balance',
  person: { otp_seconds: 7200 },
  // Stops at the review, where the first step's button is waiting.
  fill: (way) => review(way, /USDq balance/),
  sum: 'Your agent wallet is ready',
  steps: [
    { button: 'Pay $9.95', path: START, leadsTo: 'Confirm payment' },
    {
      button: 'Pay $9.95',
      path: '/confirm-balance',
      prepare: fillCode,
      leadsTo: 'Your agent wallet is ready',
    },
  ],
  isOrder: true,
  pending: NOT_CONFIRMED,
  found: 'Your agent wallet is ready',
  seesMovement: async (way) => {
    await leave(way);
    // One payment takes 250 down to 240.05, since 250 - 9.95 = 240.05. A second one would show
    // 230.10, so this figure also proves that it was paid once.
    await findInTabs(1, '240.05')(way);
  },
});

survivesAllFaults({
  name: 'an agent paid for in USDC',
  // The same way to the review, but with the other method, which makes the price $10.05.
  fill: (way) => review(way, /USDC/),
  sum: 'Your agent wallet is ready',
  steps: [
    { button: 'Pay $10.05', path: START, leadsTo: 'Pay with USDC' },
    {
      button: "I've sent it, confirm",
      path: '/confirm-usdc',
      prepare: sendAndFillHash,
      leadsTo: 'Your agent wallet is ready',
    },
  ],
  isOrder: true,
  pending: NOT_CONFIRMED,
  // The USDC is sent from outside the app, so the wallets the person owns show whether the payment
  // has counted.
  moved: ({ journey, person }) => journey.agents(person),
  seesMovement: async (way) => {
    await leave(way);
    // The card is found by this person's own name, and gets the settling time because the wallet
    // may turn up after the confirmation.
    const card = button(way.page, new RegExp(`${nameOf(way.person)}, agent wallet`));
    await expect(card).toBeVisible({ timeout: SETTLES_WITHIN_MS });
  },
});

/**
 * Calls are looked up by a part of their path, so the longer paths below the checkout would be
 * counted as well. The filter keeps the requests that begin an order.
 */
const startsOf = async (journey: Journey) =>
  (await journey.calls(START, 'POST')).filter(({ path }) => path.endsWith(START)).length;

/**
 * The given fields come after the default, so a test can override movements too. The person is
 * signed in but still at home; opening the checkout is left to the test.
 */
const begin = async (journey: Journey, fields: object = {}): Promise<MoneyWay> => {
  const person = await journey.person({ movements: 0, ...fields });
  await journey.openSignedIn(person);
  return { page: journey.page, journey, person };
};

test('a name is bought once it is free, and its check counts for that name alone', async ({
  page,
  journey,
}) => {
  const { person } = await begin(journey);
  const owned = `owned-${person.id}`;
  const held = `held-${person.id}`;
  // Somebody else owns the first name and is in the middle of buying the second, which gives two
  // different reasons for a refusal.
  await journey.person({ agents: [owned], purchases: [{ vanityName: `Agent-${held}` }] });
  // A name handed over by the route is tidied: the prefix Agent- is dropped and the space becomes
  // a hyphen, so "Agent-my shop" turns into "my-shop".
  await journey.openRoute('AgentCheckout', { name: 'Agent-my shop' });
  await expect(field(page, 'Agent name')).toHaveValue('my-shop');
  // The check of a free name is held while another name is typed. Its late answer must not unlock
  // the button for the name that stands there now.
  const letGo = await journey.hold(`/check-name/Agent-${nameOf(person)}`, 'GET');
  await typeName(page, nameOf(person));
  await field(page, 'Agent name').fill(owned);
  await letGo();
  await expect(button(page, 'Claim name')).toBeDisabled();

  // The taken name is still in the field from before, and is now checked for itself.
  await press(page, 'Check');
  await expect(mentioned(page, 'Already claimed. Try one of these:')).toBeVisible();
  await typeName(page, held);
  await expect(
    mentioned(page, 'Someone is buying this name right now. Try again in a few minutes.'),
  ).toBeVisible();
  await typeName(page, 'admin');
  await expect(mentioned(page, 'This name is reserved.')).toBeVisible();
  // The detour fails one check; the next name is checked normally again.
  await journey.detour({ path: '/check-name/', status: 500 });
  await press(page, 'Check');
  await expect(mentioned(page, "Couldn't check that name. Please try again.")).toBeVisible();

  await typeName(page, `rocket-${person.id}`);
  await expect(mentioned(page, 'Available. Claim it before someone else does.')).toBeVisible();
  // Free is not enough for a name that resembles a brand. The box has to be ticked before it can
  // be claimed.
  await expect(button(page, 'Claim name')).toBeDisabled();
  await page.getByRole('checkbox', { name: /matches the brand Rocket Shoes/ }).click();
  await expect(button(page, 'Claim name')).toBeEnabled();
  // End puts the caret behind the name, so that the x is added to it. One more letter makes it a
  // different name, and both the result and the permission to claim it are gone.
  await field(page, 'Agent name').press('End');
  await page.keyboard.type('x');
  await expect(page.getByText(/^Available/)).toBeHidden();
  await expect(button(page, 'Claim name')).toBeDisabled();
});

test('a premium name is found, picked and priced', async ({ page, journey }) => {
  await begin(journey);
  await journey.openRoute('AgentCheckout');
  await radio(page, /^Premium/).click();
  // Six names are a selection; the search below works on the full list.
  await expect(page.getByRole('radiogroup', { name: 'Premium names' }).getByRole('radio')).toHaveCount(6);
  await press(page, /^See all \d+ names$/);
  await field(page, 'Search one-word names').fill('wil');
  await expect(mentioned(page, '1 names')).toBeVisible();
  await radio(page, 'Willow').click();
  await press(page, 'Claim name');
  await expect(mentioned(page, '@Willow')).toBeVisible();
  // The premium price has replaced the usual $9.95 on the same button.
  await expect(button(page, 'Continue · $49.95')).toBeEnabled();
});

test('premium names that cannot be read can be tried again in sight on a small phone', async ({
  page,
  journey,
}) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await begin(journey);
  await journey.detour({ path: '/premium-wallets', status: 404 });
  await journey.openRoute('AgentCheckout');
  await radio(page, /^Premium/).click();
  // Has to come before the press, because a click scrolls its target into view by itself. A ratio
  // of 1 asks for the whole button to be visible.
  await expect(button(page, 'Try again')).toBeInViewport({ ratio: 1 });
  await press(page, 'Try again');
  await expect(radio(page.getByRole('radiogroup', { name: 'Premium names' }), /./)).toHaveCount(6);
});

test('a balance that is short is filled up from other tokens, once the buyer agrees', async ({
  page,
  journey,
}) => {
  // The name costs 9.95 and the balance holds 6.50, so 9.95 - 6.50 = 3.45 is missing. The 30 USDC
  // are enough to cover it.
  const way = await begin(journey, { holdings: { USDq: 6.5, USDC: 30 } });
  await journey.openRoute('AgentCheckout');
  await typeName(page, nameOf(way.person));
  await press(page, 'Claim name');
  await expect(mentioned(page, 'Short $3.45, so your other tokens cover the rest.')).toBeVisible();
  await press(page, 'Continue · $9.95');
  await press(page, 'Pay $9.95');
  await expect(mentioned(page, '3.45 USDC')).toBeVisible();
  // The conversion needs this separate consent, and the code is asked for after it.
  await press(page, 'Convert & continue');
  await fillCode(way);
  await press(page, 'Pay $9.95');
  await expect(mentioned(page, `Agent-${nameOf(way.person)}`)).toBeVisible();
  const [paid] = await journey.calls('/confirm-balance', 'POST');
  // The confirmation carries the exact shortfall, 3.45, and not the full price.
  expect(paid!.body).toMatchObject({ autoSwap: true, swapSelections: [{ usdqAmount: '3.45' }] });
  await press(page, 'Spin for your free wallet');
  await journey.arriveAt('AgentBonusSpin');
  // The checkout has left the stack, so going back from the spin cannot lead into a finished
  // purchase.
  expect(await journey.routes()).not.toContain('AgentCheckout');
});

test('a dead code is told, and a new one pays', async ({ page, journey }) => {
  // The clock is replaced before the app is opened, so that the countdown runs on it and can be
  // moved forward later.
  await page.clock.install();
  const way = await begin(journey, { otp_seconds: 30 });
  await review(way, /USDq balance/);
  await press(page, 'Pay $9.95');
  await expect(button(page, /^Resend code in 4\ds$/)).toBeDisabled();
  await fillCode(way);
  // The refusal is given by the detour, so the test does not depend on when the code really runs
  // out.
  await journey.detour({
    path: '/confirm-balance',
    status: 403,
    body: { message: 'Verification code expired' },
  });
  await press(page, 'Pay $9.95');
  await expect(mentioned(page, 'Verification code expired')).toBeVisible();
  // Long enough for the wait shown on the resend button to be over, without waiting in real time.
  await journey.leaveAppFor(46_000);
  await press(page, 'Resend code');
  // The refused code is cleared, so it cannot be sent again by mistake.
  await expect(field(page, 'Verification code')).toHaveValue('');
  // A new code begins the order again, which makes two starts. The count is polled because the
  // request may still be under way.
  await expect.poll(() => startsOf(journey)).toBe(2);
  await fillCode(way);
  await press(page, 'Pay $9.95');
  await expect(mentioned(page, 'Your agent wallet is ready')).toBeVisible();
});

test('going back keeps a USDC order that may be paid already', async ({ page, journey }) => {
  const way = await begin(journey);
  await review(way, /USDC/);
  await press(page, 'Pay $10.05');
  await sendAndFillHash(way);
  // The hash and the amount are remembered, to recognise the same order after the return.
  const hash = await field(page, 'Transaction hash').inputValue();
  const amount = await button(page, /^Amount .* Copy$/).getAttribute('aria-label');
  await press(page, 'Back');
  await press(page, 'Pay $10.05');
  // The hash is still there, although it was never confirmed. Losing it here would leave a buyer
  // who has paid without the proof.
  await expect(field(page, 'Transaction hash')).toHaveValue(hash);
  await expect(button(page, amount!)).toBeVisible();
  await press(page, "I've sent it, confirm");
  await expect(mentioned(page, 'Your agent wallet is ready')).toBeVisible();
  // Pay was pressed twice but began one order; the second press led back to the first.
  expect(await startsOf(journey)).toBe(1);
});

test('USDC that was sent before the app was closed still pays for its name', async ({ page, journey }) => {
  const way = await begin(journey);
  await review(way, /USDC/);
  await press(page, 'Pay $10.05');
  await expect(mentioned(page, 'Pay with USDC')).toBeVisible();
  await sendAndFillHash(way);
  const hash = await field(page, 'Transaction hash').inputValue();
  // Loads the app anew, so what was typed is lost. The order itself is found again in the purchase
  // history.
  await page.goto('/');
  await journey.arriveAt('AgentTabs');
  await journey.openRoute('AgentPurchaseHistory');
  await press(page, /Awaiting payment$/);
  await field(page, 'Transaction hash').fill(hash);
  await press(page, "I've sent it, confirm");
  await expect(mentioned(page, 'Your agent wallet is ready')).toBeVisible();
  // The purchase is checked on the person, and not just by the message on the screen.
  expect(await journey.agents(way.person)).toHaveLength(1);
});

test('an order that is paid already is not paid again, and a refusal alone ends none', async ({
  page,
  journey,
}) => {
  const way = await begin(journey);
  await review(way, /USDC/);
  await press(page, 'Pay $10.05');
  await sendAndFillHash(way);
  // The refusal sounds final, but the order is still open. The screen has to keep showing where to
  // pay, and the hash must remain usable.
  await journey.detour({ path: '/confirm-usdc', status: 410, body: { message: 'The link has expired' } });
  await press(page, "I've sent it, confirm");
  await expect(mentioned(page, 'The link has expired')).toBeVisible();
  await expect(mentioned(page, 'Send USDC on Hedera')).toBeVisible();
  // This time the confirmation is carried out and just the answer is lost, so the buyer has paid
  // without knowing it.
  await journey.detour({ path: '/confirm-usdc', drop: 'after' });
  await press(page, "I've sent it, confirm");
  await expect(problem(page)).toHaveText(NOT_CONFIRMED);
  await press(page, 'Back');
  // Coming back finds the order completed and goes straight to the wallet, with no further
  // payment.
  await press(page, 'Pay $10.05');
  await expect(mentioned(page, 'Your agent wallet is ready')).toBeVisible();
  expect(await startsOf(journey)).toBe(1);
});

test('an order that has ended asks for no money, and still takes the hash of what was sent', async ({
  page,
  journey,
}) => {
  const way = await begin(journey);
  await review(way, /USDC/);
  await press(page, 'Pay $10.05');
  // Leaves the payment and returns while the status is reported as expired. The address has to be
  // gone, so that nobody sends money to an ended order.
  const comeBackTooLate = async () => {
    await press(page, 'Back');
    await journey.detour({ path: '/status', status: 200, body: { data: { status: 'expired' } } });
    await press(page, 'Pay $10.05');
    await expect(mentioned(page, 'This order has ended')).toBeVisible();
    await expect(button(page, 'Copy address')).toHaveCount(0);
  };
  // Read before the order ends, because the address can no longer be copied afterwards.
  const sentFor = await askedIn(page);
  await comeBackTooLate();
  await press(page, 'Start a new order');
  await press(page, 'Pay $10.05');
  await sendAndFillHash(way);
  // Start a new order really makes a second one, unlike a plain return.
  expect(await startsOf(journey)).toBe(2);
  await comeBackTooLate();

  // What was sent for the first order pays for that one alone.
  const hash = await journey.sendUsdc(sentFor);
  // The checkout now deals with the second order, so the first one is reached through the history.
  await journey.openRoute('AgentPurchaseHistory');
  await press(page, /Failed$/);
  await field(page, 'Transaction hash').fill(hash);
  await press(page, "I've sent it, confirm");
  await expect(mentioned(page, 'Your agent wallet is ready')).toBeVisible();
});

test('a payment that got no answer is not made again while it can still arrive', async ({
  page,
  journey,
}) => {
  // The payment can still arrive however long this takes.
  await page.clock.setFixedTime(Date.now());
  // From here on the date stands still while timers go on running, so the app keeps looking for
  // the payment but the order never gets older.
  const way = await begin(journey);
  await review(way, /USDq balance/);
  await press(page, 'Pay $9.95');
  await fillCode(way);
  // The gateway gives up with a 504 and nothing is paid yet. The payment is made when carryOut is
  // called, which leaves a real gap to test.
  const carryOut = await journey.detour({ path: '/confirm-balance', status: 504, carriedOut: 'later' });
  // One look at the status stays open until letLook near the end; the ones asked for by Check
  // again are answered meanwhile.
  const letLook = await journey.hold('/status', 'GET', 1);
  await press(page, 'Pay $9.95');
  const told = /This is taking longer than usual\. We're checking whether your payment went through/;
  await expect(problem(page)).toHaveText(told);
  await press(page, 'Back');
  await expect(problem(page)).toHaveText(told);
  // While that look is open the buyer must not be able to pay again.
  await expect(button(page, 'Working…')).toBeDisabled();
  await leave(way);
  // Even the whole way from the start, with the same name, ends at the unsettled order and not at
  // a new one.
  await review(way, /USDq balance/);
  await press(page, 'Pay $9.95');
  await expect(problem(page)).toHaveText(told);
  // Looking again before the payment has arrived changes nothing: unknown must not be taken for
  // failed.
  await press(page, 'Check again');
  await expect(problem(page)).toHaveText(told);
  await carryOut();
  await press(page, 'Check again');
  await expect(mentioned(page, 'Your agent wallet is ready')).toBeVisible();
  // Three visits to the payment have begun a single order.
  expect(await startsOf(journey)).toBe(1);

  await leave(way);
  // The first look is answered after the buyer has gone home, so the good news has to come as an
  // alert.
  await letLook();
  await answerAlert(
    page,
    'OK',
    'Your agent wallet is ready',
    `Agent-${nameOf(way.person)} shows in My agents.`,
  );
  await journey.openRoute('AgentCheckout');
  await typeName(page, nameOf(way.person));
  await expect(mentioned(page, "This name is yours already. You'll find it in My agents.")).toBeVisible();
});

test('USDC that comes after its order has ended can still be confirmed', async ({ page, journey }) => {
  const way = await begin(journey);
  await review(way, /USDC/);
  await press(page, 'Pay $10.05');
  // Has to be read while the first order is open; its address is out of reach after the change of
  // method.
  const asked = await askedIn(page);
  // With the next order the server drops the one before it.
  await press(page, 'Back');
  await press(page, 'Change');
  await radio(page, /USDq balance/).click();
  await press(page, /^Continue · /);
  await press(page, 'Pay $9.95');
  // Waits until the second order exists. The USDC below is then certain to be sent for an order
  // that was already dropped.
  await expect(mentioned(page, 'Confirm payment')).toBeVisible();
  const hash = await journey.sendUsdc(asked);
  await page.goto('/');
  await journey.arriveAt('AgentTabs');
  await journey.openRoute('AgentPurchaseHistory');
  // The dropped order is listed as failed, yet it still opens and takes a hash.
  await press(page, /Failed$/);
  await expect(mentioned(page, 'This order has ended')).toBeVisible();
  await field(page, 'Transaction hash').fill(hash);
  await press(page, "I've sent it, confirm");
  await expect(mentioned(page, 'Your agent wallet is ready')).toBeVisible();
});

test('an order for a second name forgets none for the first', async ({ page, journey }) => {
  const way = await begin(journey);
  await review(way, /USDC/);
  await press(page, 'Pay $10.05');
  await sendAndFillHash(way);
  const hash = await field(page, 'Transaction hash').inputValue();
  await press(page, 'Back');
  await press(page, 'Change');
  await press(page, 'Edit');
  // Another name makes another order, while the first one still has an unconfirmed hash.
  await typeName(page, `${nameOf(way.person)}-2`);
  await press(page, 'Claim name');
  await press(page, /^Continue · /);
  await press(page, 'Pay $10.05');
  // The hash of the first order must not be carried over, as it would pay for the wrong name.
  await expect(field(page, 'Transaction hash')).toHaveValue('');
  await press(page, 'Back');
  await press(page, 'Change');
  await press(page, 'Edit');
  await typeName(page, nameOf(way.person));
  await press(page, 'Claim name');
  await press(page, /^Continue · /);
  await press(page, 'Pay $10.05');
  // Typing the first name again brings back its own order together with its hash.
  await expect(field(page, 'Transaction hash')).toHaveValue(hash);
  await press(page, "I've sent it, confirm");
  await expect(mentioned(page, 'Your agent wallet is ready')).toBeVisible();
});

test('a purchase that nobody has paid says so, and can be begun again', async ({ page, journey }) => {
  const way = await begin(journey);
  await review(way, /USDq balance/);
  await press(page, 'Pay $9.95');
  await expect(mentioned(page, 'Confirm payment')).toBeVisible();
  await journey.openRoute('AgentPurchaseHistory');
  // The balance order is open but no code was entered, so there is nothing to confirm and a fresh
  // start is offered.
  await press(page, /Awaiting payment$/);
  await expect(mentioned(page, 'Not paid yet')).toBeVisible();
  await press(page, 'Start again');
  // The name is carried over, so it need not be typed again.
  await expect(field(page, 'Agent name')).toHaveValue(nameOf(way.person));
});

test('Polygon takes its confirmations, and is left out where it has no address', async ({
  page,
  journey,
}) => {
  const way = await begin(journey);
  await review(way, /USDC/);
  await press(page, 'Change');
  await radio(page, /^Polygon$/).click();
  await press(page, 'Continue · $10.05');
  // The order is accepted but comes without an address to pay to. The app has to say so instead of
  // showing an empty payment screen.
  await journey.detour({ path: START, method: 'POST', status: 200, body: { data: { checkoutId: 'x' } } });
  await press(page, 'Pay $10.05');
  await expect(
    mentioned(page, "Polygon isn't available right now. Please pay on Hedera instead."),
  ).toBeVisible();
  // The detour is used up, so this attempt gets a complete order.
  await press(page, 'Pay $10.05');
  await sendAndFillHash(way);
  await press(page, "I've sent it, confirm");
  await expect(mentioned(page, 'Not enough confirmations yet')).toBeVisible();
  // The same hash is confirmed again once there are enough confirmations. Nothing is sent a second
  // time.
  await press(page, "I've sent it, confirm");
  await expect(mentioned(page, 'Your agent wallet is ready')).toBeVisible();
});

test('a name that somebody else took meanwhile is not paid for', async ({ page, journey }) => {
  const way = await begin(journey);
  await review(way, /USDq balance/);
  // Somebody takes the name after it was checked and before it is paid for, so the refusal comes
  // with the beginning of the order.
  await journey.person({ agents: [nameOf(way.person)] });
  await press(page, 'Pay $9.95');
  await expect(mentioned(page, /^This name already has a pending order or was just taken\./)).toBeVisible();
  await press(page, 'Change');
  await press(page, 'Edit');
  // The earlier result is out of date and must not be shown again; the name has to be checked
  // anew.
  await expect(page.getByText(/^Available/)).toBeHidden();
  await press(page, 'Check');
  await expect(mentioned(page, 'Already claimed. Try one of these:')).toBeVisible();
  await typeName(page, `${nameOf(way.person)}-2`);
  await press(page, 'Claim name');
  await press(page, 'Continue · $9.95');
  // The complaint was about the old name and must not follow the buyer to the review of the new
  // one.
  await expect(page.getByText(/^This name already has/)).toBeHidden();
});

test('a free spin that is heard of late has its link below the rest', async ({ page, journey }) => {
  const way = await begin(journey);
  await review(way, /USDq balance/);
  await press(page, 'Pay $9.95');
  await fillCode(way);
  // The purchase is finished before the credits are known, so the screen first appears without the
  // link to the spin.
  const letGo = await journey.hold('/genesis/spin/credits', 'GET');
  await press(page, 'Pay $9.95');
  const home = button(page, 'Back to home');
  await expect(home).toBeVisible();
  const place = await home.boundingBox();
  await letGo();
  await expect(button(page, 'Spin for your free wallet')).toBeVisible();
  // The button has not moved by a pixel. If the link pushed it away, a tap meant for home could
  // hit something else.
  expect(await home.boundingBox()).toEqual(place);
  await press(page, 'Spin for your free wallet');
  await journey.arriveAt('AgentBonusSpin');
});
