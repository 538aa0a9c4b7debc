/*
 * Loads a card, looks at its number, deactivates it and lists its payments, as a person in legacy
 * mode would. Unless a test says otherwise, the wallet holds 900 USDT and there are two cards, the
 * virtual one first, so that is the card a route shows until another is chosen. A load has three
 * stages: a preview that fixes the amount, a submission, and the link in an e-mail, and the money
 * moves with the last. Several tests also check that a failed read is not taken for an empty list.
 */
import type { Page } from '@playwright/test';
import { expect, test, type Journey, type Person } from './support/journey';
import { SETTLES_WITHIN_MS, survivesAllFaults } from './support/moneyFaults';
import { answerAlert, button, copied, field, heading, press, select, shown } from './support/page';

const PREVIEW = '/loads/preview.json';
const LOAD = '/loads.json';

const GOLD = {
  card_type: 'metal_gold',
  card_detail: { card_number: '4532140000004242', balance: '1250.00' },
};
const VIRTUAL = { card_type: 'virtual', card_detail: { card_number: '8821', balance: '240.50' } };

/**
 * Limits the search to the card details, and to whole texts: a button such as VIRTUAL •• 8821 also
 * carries part of the number.
 */
const fact = (page: Page, text: string) =>
  page.getByRole('region', { name: 'Card Details' }).getByText(text, { exact: true });

const open = async (journey: Journey, route: string, fields: Record<string, unknown> = {}) => {
  const person = await journey.person({
    available_balances: { USDT: 900 },
    card_requests: [VIRTUAL, GOLD],
    ...fields,
  });
  await journey.openSignedIn(person, { mode: 'legacy' });
  await journey.openRoute(route);
  return person;
};

const openLoadSheet = async (page: Page) => {
  await press(page, 'Load/Fund Card');
  await expect(field(page, 'Amount')).toBeVisible();
};

const seesLoad = async (page: Page, journey: Journey, person: Person, sum: string) => {
  const [request] = await journey.cards(person);
  await journey.openRoute('CardLoadHistory', { cardId: request!.card_detail!.id });
  await expect(page.getByText(sum, { exact: true })).toBeVisible({ timeout: SETTLES_WITHIN_MS });
};

test('a card is loaded by an amount typed key by key, and the e-mail carries it out', async ({
  page,
  journey,
}) => {
  const person = await open(journey, 'ActiveCardDetails', { card_load_ms: 0 });
  await openLoadSheet(page);
  await field(page, 'Amount').pressSequentially('50.5');
  await press(page, 'Preview');
  await expect(page.getByText('Total Amount: $51.01')).toBeVisible();
  // After a preview the amount is fixed, so that what is submitted is what was priced. Start Again
  // is the way to change it.
  await expect(field(page, 'Amount')).not.toBeEditable();
  await press(page, 'Start Again');
  await expect(field(page, 'Amount')).toHaveValue('');
  // A comma typed as the decimal sign must become a point, also while the number is half typed:
  // 50,5 is read as 50.5.
  await field(page, 'Amount').pressSequentially('50,5');
  await expect(field(page, 'Amount')).toHaveValue('50.5');
  await press(page, 'Preview');
  await press(page, 'Submit');
  await answerAlert(page, 'OK', 'Request Submitted', 'Please check your email to approve the transaction.');
  await expect(field(page, 'Amount')).toBeHidden();
  // Two previews and one submission make three equal bodies, with the amount as a number whichever
  // sign was typed.
  const sent = [...(await journey.calls(PREVIEW, 'POST')), ...(await journey.calls(LOAD, 'POST'))];
  expect(sent.map(({ body }) => body)).toEqual([{ amount: 50.5 }, { amount: 50.5 }, { amount: 50.5 }]);

  // Submitting moves nothing yet. Opening the link of the mail takes 50.50 and the further 0.51
  // that the load shows below: 900 - 51.01 = 848.99.
  expect((await journey.wallet(person)).USDT).toBe(900);
  await page.request.get((await journey.mails(person.email))[0]!.link!);
  expect((await journey.wallet(person)).USDT).toBe(848.99);
  await press(page, 'Load History');
  await expect(page.getByText('Successful')).toBeVisible();
  await journey.detour({ path: '/loads/', method: 'GET', status: 403 });
  await press(page, /^View load/);
  await press(page, 'Retry');
  await expect(page.getByText('$0.51')).toBeVisible();
  await press(page, 'Copy Card Load ID');
  await expect(button(page, 'Copied Card Load ID')).toBeVisible();
  const [load] = await journey.cardLoads(person);
  expect(await copied(page)).toBe(String(load!.id));
});

test('an amount that the card or the wallet does not allow is told and not sent', async ({
  page,
  journey,
}) => {
  await open(journey, 'ActiveCardDetails', { available_balances: { USDT: 40 }, card_requests: [VIRTUAL] });
  await openLoadSheet(page);
  const slider = page.getByRole('slider', { name: 'Amount to load' });
  // The slider cannot follow each text: 2 puts it at its least of 5, and 60 at the balance of 40.
  // For 0 the expected 40 is where the row before left it, so the order of the rows counts, and an
  // empty field brings it back to 5.
  for (const [typed, told, position] of [
    ['2', 'Amount must be at least $5', '5'],
    ['60', 'Amount cannot exceed your balance of $40.00', '40'],
    ['0', 'Amount must be greater than 0', '40'],
    ['', 'Please enter a valid amount', '5'],
  ] as const) {
    await field(page, 'Amount').fill(typed);
    await expect(page.getByRole('alert')).toHaveText(told);
    await expect(slider).toHaveValue(position);
  }
  await slider.fill('12');
  await expect(field(page, 'Amount')).toHaveValue('12.00');
  await expect(page.getByRole('alert')).toBeHidden();
  // The sheet keeps what was entered while it is closed.
  await page.keyboard.press('Escape');
  await expect(field(page, 'Amount')).toBeHidden();
  await openLoadSheet(page);
  await expect(field(page, 'Amount')).toHaveValue('12.00');
  expect(await journey.calls(PREVIEW)).toEqual([]);
});

survivesAllFaults({
  name: 'a card load',
  mode: 'legacy',
  person: { available_balances: { USDT: 900 }, card_requests: [GOLD] },
  fill: async ({ page, journey }) => {
    await journey.openRoute('ActiveCardDetails');
    await openLoadSheet(page);
    await field(page, 'Amount').fill('120');
  },
  sum: 'Please check your email to approve the transaction.',
  steps: [
    { button: 'Preview', path: PREVIEW, leadsTo: 'Total Amount: $122.55' },
    { button: 'Submit', path: LOAD, leadsTo: 'Request Submitted' },
  ],
  refusal: 'Card Load Failed',
  isOrder: true,
  hasNoKey: true,
  isSoughtAtOnce: true,
  isUnread: true,
  working: 'Processing...',
  // Loads are looked at instead of the wallet, because the wallet stays as it is until the link in
  // the e-mail is used.
  moved: ({ journey, person }) => journey.cardLoads(person),
  seesMovement: async ({ page, journey, person }) => {
    // Depending on the fault, an alert may or may not be open at this point. It is closed if it is
    // there, or it would cover the page.
    if (await page.getByRole('alertdialog').isVisible()) await press(page, 'OK');
    await seesLoad(page, journey, person, '$120.00');
  },
});

test('the number of a virtual card is opened for a look, and goes with the card', async ({
  page,
  journey,
}) => {
  // Listening begins before the person signs in, so that nothing logged on the way is missed by
  // the last check.
  const lines: string[] = [];
  page.on('console', (line) => lines.push(line.text()));
  await open(journey, 'ActiveCardDetails');
  await press(page, 'Reveal Details');
  await expect(fact(page, '$240.50')).toBeVisible();
  // The test does not know the eight digits in the middle, so they are read from the page and
  // compared with the clipboard.
  const number = page.getByText(/^4532 \d{4} \d{4} 8821$/);
  // This constant and the one named copied hide the imported helpers of the same names throughout
  // this test, so neither helper can be called here.
  const shown = await number.innerText();
  await press(page, 'Copy Card Number');
  await answerAlert(page, 'OK', 'Copied', 'Card Number copied to clipboard');
  await expect(button(page, 'Copied Card Number')).toBeVisible();
  const copied = await page.evaluate(() => navigator.clipboard.readText());
  expect(copied).toBe(shown.replaceAll(' ', ''));
  await expect(button(page, 'Copy Card Number')).toBeVisible();
  await journey.leaveAppFor(1000);
  await expect(number).toBeHidden();
  await press(page, 'Reveal Details');
  await expect(number).toBeVisible();

  await press(page, 'METAL GOLD •• 4242');
  await expect(fact(page, '4532 1400 0000 4242')).toBeVisible();
  await expect(fact(page, 'CVV')).toBeHidden();
  await press(page, 'VIRTUAL •• 8821');
  await expect(fact(page, 'XXXX XXXX XXXX 8821')).toBeVisible();
  await expect(button(page, 'Copy Card Number')).toBeDisabled();
  const kept = await page.evaluate(() => JSON.stringify({ ...localStorage }));
  expect([lines.join(), kept].join()).not.toContain(copied);
});

test('a number that cannot be opened stays masked, and one for another card is not shown', async ({
  page,
  journey,
}) => {
  await open(journey, 'ActiveCardDetails');
  // A failed read of the details is repeated once by itself, one of the key is not.
  for (const [path, times] of [
    ['/get_encrypted_details', 2],
    ['/cards/details_key', 1],
  ] as const) {
    await journey.detour({ path, status: 403, times });
    await press(page, 'Reveal Details');
    await expect(fact(page, 'XXXX XXXX XXXX 8821')).toBeVisible();
    // After a failure the button already reads Hide Details, so it has to be pressed before the
    // next round can reveal again.
    await press(page, 'Hide Details');
  }
  // The key arrives after the card was changed and changed back. The read belongs to the earlier
  // look, so its answer must not open the number although the same card is chosen again.
  const letGo = await journey.hold('/api/v1/cards/details_key', 'GET');
  await press(page, 'Reveal Details');
  await expect(button(page, 'Fetching Details...')).toBeDisabled();
  await press(page, 'METAL GOLD •• 4242');
  await press(page, 'VIRTUAL •• 8821');
  await letGo();
  await expect(button(page, 'Reveal Details')).toBeVisible();
});

test('only the chosen card is deactivated, also when an answer is lost and its person tries again', async ({
  page,
  journey,
}) => {
  const person = await open(journey, 'CardActivities');
  await press(page, 'View Card Balance');
  const deactivate = async (card: string) => {
    await press(page, 'Deactivate card');
    await answerAlert(page, 'Deactivate', 'Deactivate Card', card);
  };
  await journey.detour({
    path: '/cards/details/',
    method: 'DELETE',
    status: 422,
    body: { error: 'Card is in use' },
  });
  await deactivate('VIRTUAL •• 8821');
  await answerAlert(page, 'OK', 'Error', 'VIRTUAL •• 8821: Card is in use');
  await expect(heading(page, 'VIRTUAL')).toBeVisible();
  // The app sees a 504, and the server deactivates the card once carryOut is called. The person
  // has closed the alert by then, so the page has to find out by itself.
  const carryOut = await journey.detour({
    path: '/cards/details/',
    method: 'DELETE',
    status: 504,
    carriedOut: 'later',
  });
  await deactivate('VIRTUAL •• 8821');
  await press(page, 'OK');
  await carryOut();
  await expect(page.getByText('This card is no longer active')).toBeVisible({ timeout: SETTLES_WITHIN_MS });
  await expect(button(page, 'Deactivate card')).toBeHidden();
  expect((await journey.cards(person)).map(({ card_detail }) => card_detail!.status)).toEqual([
    'deactivated',
    'active',
  ]);
  await press(page, 'METAL GOLD •• 4242');
  await expect(heading(page, 'METAL GOLD')).toBeVisible();

  // The payments shown there are no longer those of the other card.
  await button(page, 'Go back').last().click();
  await expect(button(page, 'METAL GOLD •• 4242')).toHaveAttribute('aria-pressed', 'true');
  await press(page, 'View Card Balance');
  await deactivate('METAL GOLD •• 4242');
  await expect(shown(page, 'No cards yet')).toBeVisible();
});

test('the tab reads again what it could not read, and what has changed outside', async ({
  page,
  journey,
}) => {
  const person = await journey.person({ available_balances: { USDT: 900 }, card_requests: [GOLD] });
  await journey.openSignedIn(person, { mode: 'legacy' });
  await journey.detour({ path: '/v1/cards/requests', method: 'GET', status: 500, times: 4 });
  await press(page, 'Cards');
  // The dash stands for a balance that is not known, which must not look like zero.
  await expect(shown(page, '—')).toBeVisible();
  // Going to another tab and back has to be enough for a new read; nobody presses Retry.
  await press(page, 'Account');
  await press(page, 'Cards');
  await expect(page.getByText('$1250.00')).toBeVisible();
});

test('cards and loads that cannot be read are not told as none', async ({ page, journey }) => {
  const failing = { status: 403, times: 2, method: 'GET' };
  await journey.detour({ path: '/cards/requests', ...failing });
  const person = await open(journey, 'ActiveCardDetails');
  await expect(page.getByText('Something went wrong')).toBeVisible();
  // Press and check are repeated together: a Retry can meet a failure that is still left, and the
  // short timeout of 2000 ms gives way to the next try.
  await expect(async () => {
    await press(page, 'Retry');
    await expect(button(page, 'Load/Fund Card')).toBeVisible({ timeout: 2000 });
  }).toPass();
  await journey.detour({ path: '/loads', ...failing });
  const [request] = await journey.cards(person);
  await journey.openRoute('CardLoadHistory', { cardId: request!.card_detail!.id });
  await expect(page.getByText('Something went wrong').filter({ visible: true })).toBeVisible();
  await expect(async () => {
    await press(page, 'Retry');
    await expect(page.getByText('No Load History')).toBeVisible({ timeout: 2000 });
  }).toPass();
});

test('payments of the last 30 days are listed, by card and day', async ({ page, journey }) => {
  // The listed period ends today, so the date is fixed: 30 days back from December 17 is November
  // 17.
  await page.clock.setFixedTime('2026-12-17T09:30:00Z');
  // One payment has a time of day and two have none. The declined one carries 9 but must be listed
  // as $0.00.
  await open(journey, 'CardActivities', {
    card_transactions: [
      { executed_at: '05-12-2026 02:15 PM', trn_ref_number: ' A1 ', description: ' SHOES ', dr_amount: '12' },
      { executed_at: '04-Dec-2026', trn_ref_number: 'A2', description: 'SALARY', cr_amount: '1250.5' },
      {
        executed_at: '03-Dec-2026',
        trn_ref_number: 'A3',
        description: 'BAR',
        status: 'declined',
        cr_amount: '9',
      },
    ],
  });
  const row = (text: string) => page.getByRole('button').filter({ hasText: text });
  await expect(row('SALARY')).toContainText('+$1,250.50');
  await expect(row('BAR')).toContainText('$0.00');
  await row('SHOES').click();
  await expect(page.getByText('2:15 PM')).toBeVisible();
  await expect(page.getByText('Debit')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.getByText('Debit')).toBeHidden();

  await journey.detour({ path: '/transactions', status: 403 });
  await press(page, 'METAL GOLD •• 4242');
  await expect(page.getByText('Failed to load transactions')).toBeVisible();
  await press(page, 'click here to retry');
  await expect(row('SALARY')).toBeVisible();

  await press(page, 'Filter by Date, Nov 17, 2026 - Dec 17, 2026');
  await select(page, 'Start Date, Nov 17, 2026').click();
  const picker = page.getByRole('dialog', { name: 'Start Date' });
  await picker.getByLabel('Start Date').fill('2026-12-18');
  await expect(picker.getByRole('button', { name: 'OK' })).toBeDisabled();
  await picker.getByLabel('Start Date').fill('2026-12-01');
  await picker.getByRole('button', { name: 'OK' }).click();
  const asked = async () => (await journey.calls('/transactions')).map(({ path }) => path.split('?')[1]);
  // The read is expected before Apply Filter is pressed, so confirming the day is enough to ask.
  // It may go out a moment later, which is why the calls are polled. Dates are sent as day, month,
  // year.
  await expect.poll(async () => (await asked()).at(-1)).toBe('start_date=01-12-2026&end_date=17-12-2026');
  expect((await asked())[0]).toBe('start_date=17-11-2026&end_date=17-12-2026');
  await press(page, 'Apply Filter');
  await expect(button(page, 'Filter by Date, Dec 01, 2026 - Dec 17, 2026')).toBeVisible();
});
