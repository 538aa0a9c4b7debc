import type { Page } from '@playwright/test';
import { expect, test, type Journey, type Person } from './support/journey';
import { tapTwice } from './support/tapTwice';

const ADDRESS = '0x8ba1f109551bD432803012645Ac136ddd64DBA72';
const OTHER_ADDRESS = '0x5aAeb6053F3E94C9b9A09f33669435E7Ef1BeAed';
const PREVIEW = '/crypto_transfers/preview';
const RESEND = '/resend_confirmation';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const type = (page: Page, name: string, text: string) =>
  page.getByRole('textbox', { name, exact: true }).fill(text);
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

const chooseRecipient = async (page: Page, { email, firstName }: Person) => {
  await type(page, 'Recipient Address', email);
  await page.getByRole('button', { name: new RegExp(`^${firstName}`) }).click();
};

/** What an alert says, which is then closed. */
const told = async (page: Page) => {
  const alert = page.getByRole('alertdialog');
  const text = await alert.innerText();
  await alert.getByRole('button').click();
  await expect(alert).toBeHidden();
  return text;
};

const previewed = async (journey: Journey) =>
  (await journey.calls(PREVIEW, 'POST')).map(({ body }) => body.crypto_transfer);

/** Opens the link of the newest e-mail, outside the app. */
const confirmByMail = async (page: Page, journey: Journey, { email }: Person) => {
  const { link } = (await journey.mails(email))[0]!;
  return (await page.request.get(link!)).text();
};

interface Send {
  name: string;
  route: string;
  amountField: string;
  fillDestination: (page: Page, receiver: Person) => Promise<void>;
  /** What the server is asked beside the amount. */
  request: object;
  /** What its preview shows last. */
  total: string;
  /** What leaves the wallet, and what reaches the receiver. */
  spent: number;
  received: number;
}

const SENDS: Send[] = [
  {
    name: 'dollars to a user',
    route: 'SendPayment',
    amountField: 'Amount (USD)',
    fillDestination: async (page, receiver) => {
      await chooseRecipient(page, receiver);
      await type(page, 'Description (Optional)', 'Lunch');
    },
    request: { destination_type: 'wallet', note: 'Lunch', source_currency: 'USDT' },
    total: '$12.75',
    spent: 12.74875,
    received: 12.5,
  },
  {
    name: 'crypto to an address',
    route: 'SendCryptoOne',
    amountField: 'Amount',
    fillDestination: (page) => type(page, 'Recipient Address', ADDRESS),
    request: { destination_type: 'blockchain', blockchain_address: ADDRESS, note: '', chain: 'usdt' },
    total: 'USDT 11.70',
    spent: 12.5,
    received: 0,
  },
  {
    name: 'crypto to a user',
    route: 'SendCryptoTwo',
    amountField: 'Amount',
    fillDestination: chooseRecipient,
    request: { destination_type: 'wallet', note: '', sender_ref: '' },
    total: 'USDT 12.50',
    spent: 12.5,
    received: 12.5,
  },
];

for (const send of SENDS) {
  test.describe(send.name, () => {
    const start = async (journey: Journey) => {
      const [sender, receiver] = [
        await journey.person({ available_balances: { USDT: 100 }, alternate_currency: 'KES' }),
        await journey.person({ first_name: 'Grace', last_name: 'Okafor' }),
      ];
      await journey.openSignedIn(sender, { mode: 'legacy' });
      await journey.openRoute(send.route);
      return { sender, receiver };
    };

    const fill = async (page: Page, receiver: Person) => {
      await type(page, send.amountField, '12,5');
      await send.fillDestination(page, receiver);
    };

    test('is previewed, confirmed by e-mail, and arrives', async ({ page, journey }) => {
      const { sender, receiver } = await start(journey);
      await fill(page, receiver);
      await press(page, 'Preview');
      await expect(button(page, 'Submit')).toBeVisible();
      await expect(page.getByText(send.total, { exact: true }).last()).toBeVisible();
      await expect(page.getByRole('textbox', { name: send.amountField, exact: true })).not.toBeEditable();
      expect(await previewed(journey)).toMatchObject([
        { gross_amount: '12.5', selected_currency_balance: 100, ...send.request },
      ]);
      expect(await journey.mails(sender.email)).toEqual([]);

      await press(page, 'Submit');
      await journey.arriveAt('AccountActivityDetails');
      expect(await journey.routes()).not.toContain(send.route);
      expect((await journey.wallet(sender)).USDT).toBe(100);
      expect(await confirmByMail(page, journey, sender)).toContain('Your transfer is confirmed');
      expect((await journey.wallet(sender)).USDT).toBeCloseTo(100 - send.spent, 6);
      expect((await journey.wallet(receiver)).USDT).toBe(send.received);
    });

    for (const apartMs of [0, 300]) {
      test(`two taps ${apartMs} ms apart create one transfer and submit nothing unread`, async ({
        page,
        journey,
      }) => {
        const { receiver } = await start(journey);
        await fill(page, receiver);
        await button(page, 'Preview').scrollIntoViewIfNeeded();
        await tapTwice(button(page, 'Preview'), apartMs);
        await expect(button(page, 'Submit')).toBeEnabled();
        expect(await previewed(journey)).toHaveLength(1);
        expect(await journey.calls(RESEND)).toEqual([]);
        await journey.detour({ path: RESEND, delayMs: 1000 });
        await tapTwice(button(page, 'Submit'), apartMs);
        await journey.arriveAt('AccountActivityDetails');
        expect(await journey.calls(RESEND)).toHaveLength(1);
      });
    }

    test('started again, what was being previewed changes nothing', async ({ page, journey }) => {
      const { receiver } = await start(journey);
      await fill(page, receiver);
      const letGo = await journey.hold(`/api/v1${PREVIEW}`);
      await press(page, 'Preview');
      await press(page, 'Start Again');
      const amount = page.getByRole('textbox', { name: send.amountField, exact: true });
      await expect(amount).toHaveValue('');
      await amount.fill('7');
      await expect(button(page, 'Preview')).toBeDisabled();
      letGo();
      await expect(button(page, 'Preview')).toBeEnabled();
      await expect(page.getByText(send.total, { exact: true })).toBeHidden();
      await press(page, 'Preview');
      expect(await told(page)).toMatch(/Please (select a recipient|add or select address)/);
    });

    test('lost answers are told, and can be asked for again', async ({ page, journey }) => {
      const { sender, receiver } = await start(journey);
      await fill(page, receiver);
      for (const fault of [{ drop: 'before' }, { status: 200, body: '<html>' }, { status: 502 }] as const) {
        await journey.detour({ path: PREVIEW, ...fault });
        await press(page, 'Preview');
        expect(await told(page)).toContain('Something went wrong. Please try again.');
      }
      await press(page, 'Preview');
      for (const fault of [{ status: 500 }, { status: 200, body: '<html>' }]) {
        await journey.detour({ path: RESEND, ...fault });
        await press(page, 'Submit');
        await expect(page.getByRole('alert')).toHaveText('Something went wrong. Please try again.');
      }
      await journey.detour({ path: RESEND, drop: 'after' });
      await press(page, 'Submit');
      await journey.arriveAt('AccountActivityDetails');
      await press(page, 'Resend Email Confirmation');
      expect(await told(page)).toContain('Email Sent');
      // Both e-mails lead to the one transfer.
      expect(await confirmByMail(page, journey, sender)).toContain('Your transfer is confirmed');
      expect(await confirmByMail(page, journey, sender)).toContain('answered before');
      expect((await journey.wallet(sender)).USDT).toBeCloseTo(100 - send.spent, 6);
    });

    for (const name of ['Preview', 'Submit']) {
      test(`a session that ended before "${name}" leads to the sign-in`, async ({ page, journey }) => {
        const { sender, receiver } = await start(journey);
        await fill(page, receiver);
        if (name === 'Submit') await press(page, 'Preview');
        await expect(button(page, name)).toBeEnabled();
        await journey.endSessions(sender);
        await press(page, name);
        expect(await told(page)).toContain('Session expired');
        await journey.arriveAt('Login');
      });
    }
  });
}

test('a price that ran out before it was submitted is told as expired', async ({ page, journey }) => {
  const person = await journey.person({ available_balances: { USDT: 100 }, confirmation_seconds: 0 });
  await journey.openSignedIn(person, { mode: 'legacy' });
  await journey.openRoute('SendCryptoOne');
  await type(page, 'Amount', '10');
  await type(page, 'Recipient Address', ADDRESS);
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
  await press(page, 'MAX');
  await expect(page.getByRole('alert')).toHaveText('Amount exceeds available balance (including 1.99% fee)');
  await press(page, 'Preview');
  expect(await told(page)).toMatch(/Amount exceeds available balance$/m);
  await press(page, '0%');
  await press(page, 'Preview');
  expect(await told(page)).toContain('Please enter a valid amount');

  await press(page, '25%');
  await expect(page.getByRole('textbox', { name: 'Amount (KES)' })).toHaveValue('3230.00');
  await type(page, 'Recipient Address', 'nobody@example.com');
  await press(page, 'Preview');
  expect(await told(page)).toContain('Please select a recipient');
  expect(await previewed(journey)).toEqual([]);

  // The server's own reason, with the figures that it would have charged.
  await chooseRecipient(page, person);
  await press(page, 'Preview');
  expect(await told(page)).toContain('You cannot send money to yourself');
  await expect(page.getByText('$25.50', { exact: true })).toBeVisible();

  await journey.openRoute('SendCryptoOne');
  await type(page, 'Amount', '10');
  await type(page, 'Recipient Address', ADDRESS.slice(0, -1));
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
  await journey.detour({ path: '/lookup_recipients', delayMs: 1200 });
  await type(page, 'Recipient Address', early.email);
  await type(page, 'Recipient Address', late.username);
  await expect(page.getByRole('button', { name: /^Late/ })).toBeVisible();
  await page.waitForTimeout(1500);
  await expect(page.getByRole('button', { name: /^Early/ })).toBeHidden();
  await journey.detour({ path: '/lookup_recipients', status: 200, body: { data: { name: 'Nobody' } } });
  await type(page, 'Recipient Address', 'somebody');
  await expect(page.getByRole('button', { name: /^(Late|Nobody)/ })).toBeHidden();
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
  await page.getByRole('button', { name: /^Select Cryptocurrency/ }).click();
  await press(page, '40.00000000 (VLTRN)');
  await type(page, 'Amount', '20');
  await press(page, 'Saved addresses');
  await page.getByRole('button', { name: /^Exchange/ }).click();

  await journey.wallet(person, { VLTRN: 39 });
  await press(page, 'Address Book');
  await journey.arriveAt('MyContacts');
  await page.keyboard.press('Escape');
  await expect(page.getByRole('button', { name: /VLTRN \(39\.00\)$/ })).toBeVisible();
  await press(page, 'Preview');
  await expect(button(page, 'Submit')).toBeVisible();

  await press(page, 'Start Again');
  await type(page, 'Amount', '20');
  await press(page, 'Saved addresses');
  await page.getByRole('button', { name: /^Exchange/ }).click();
  await type(page, 'Recipient Address', OTHER_ADDRESS);
  await press(page, 'Preview');
  await expect(button(page, 'Submit')).toBeVisible();
  expect(await previewed(journey)).toMatchObject([
    { source_currency: 'VLTRN', chain: 'vltrn', blockchain_address: ADDRESS, note: '77' },
    { source_currency: 'VLTRN', chain: 'vltrn', blockchain_address: OTHER_ADDRESS, note: '' },
  ]);
});
