/*
 * Registers a shared set of browser tests for legacy sends that an e-mail has to confirm, with
 * each send described by a MailedSend. A test makes a receiver and a sender, fills the form,
 * previews, submits, and then compares what the app shows with the calls, mails and wallets that
 * the journey reads from the sandbox. Money leaves the wallet only when the link in the mail is
 * opened, so a preview or a submit alone must leave the balance as it was. The remaining exports
 * are small steps for filling in a recipient, reading the previewed requests and opening the
 * mailed link.
 */
import type { Page } from '@playwright/test';
import { expect, test, type Journey, type Person } from './journey';
import { button, field, press, told, UNREACHABLE } from './page';
import { tapTwice } from './tapTwice';

export const ADDRESS = '0x8ba1f109551bD432803012645Ac136ddd64DBA72';
export const OTHER_ADDRESS = '0x5aAeb6053F3E94C9b9A09f33669435E7Ef1BeAed';
const PREVIEW = '/crypto_transfers/preview';
const RESEND = '/resend_confirmation';

export const chooseRecipient = async (page: Page, { email, firstName }: Person) => {
  await field(page, 'Recipient Address').fill(email);
  // The pattern is tied to the start of the name only, so the entry may show more text after the
  // first name.
  await press(page, new RegExp(`^${firstName}`));
};

/**
 * Gives the request bodies, oldest first, so a test can check both what was sent and how often.
 */
export const previewed = async (journey: Journey) =>
  (await journey.calls(PREVIEW, 'POST')).map(({ body }) => body.crypto_transfer);

/** Opens the link of the newest e-mail, outside the app. */
export const confirmByMail = async (page: Page, journey: Journey, { email }: Person) => {
  // Mails come newest first, so index 0 is the latest. With no mail yet this throws, so call it
  // only after a submit.
  const { link } = (await journey.mails(email))[0]!;
  return (await page.request.get(link!)).text();
};

/**
 * The tests always type 12,5 from a balance of 100, so `request`, `total`, `spent` and `received`
 * must all be worked out for that amount.
 */
export interface MailedSend {
  name: string;
  route: string;
  /** Makes somebody with 100 USDT to send, and opens the form for them. */
  open: (journey: Journey) => Promise<Person>;
  /** The balance of the wallet that pays. */
  left: (journey: Journey, sender: Person) => Promise<number>;
  amountField: string;
  fillDestination: (page: Page, receiver: Person) => Promise<void>;
  /** The fields of the server's request, beside the amount. */
  request: object;
  /** The total in the last line of the preview. */
  total: string;
  /** The amount that leaves the wallet; `received` is what arrives. */
  spent: number;
  received: number;
  /** The message after a preview without an answer, … */
  unanswered: string;
  /** … and the one when no receiver was entered. */
  nowhere: string;
  /** Whether the form stays open below the page of the transfer that it has sent. */
  staysOpen?: boolean;
}

/** Runs a legacy send through all that can go wrong until its e-mail has carried it out. */
export const survivesAllMailFaults = (send: MailedSend) => {
  // The tests are registered while the calling file loads, so call this at the top level and not
  // inside a test.
  test.describe(send.name, () => {
    const start = async (journey: Journey) => {
      const receiver = await journey.person({ first_name: 'Grace', last_name: 'Okafor' });
      return { sender: await send.open(journey), receiver };
    };

    const fill = async (page: Page, receiver: Person) => {
      // The comma is deliberate: the preview request is expected to carry "12.5".
      await field(page, send.amountField).fill('12,5');
      await send.fillDestination(page, receiver);
    };

    test('is previewed, confirmed by e-mail, and arrives', async ({ page, journey }) => {
      const { sender, receiver } = await start(journey);
      await fill(page, receiver);
      await press(page, 'Preview');
      await expect(button(page, 'Submit')).toBeVisible();
      await expect(page.getByText(send.total, { exact: true }).last()).toBeVisible();
      await expect(field(page, send.amountField)).not.toBeEditable();
      expect(await previewed(journey)).toMatchObject([
        { gross_amount: '12.5', selected_currency_balance: 100, ...send.request },
      ]);
      // A preview must not send a mail yet; the mail belongs to the submit.
      expect(await journey.mails(sender.email)).toEqual([]);

      await press(page, 'Submit');
      await journey.arriveAt('AccountActivityDetails');
      expect((await journey.routes()).includes(send.route)).toBe(send.staysOpen ?? false);
      expect(await send.left(journey, sender)).toBe(100);
      expect(await confirmByMail(page, journey, sender)).toContain('Your transfer is confirmed');
      // Balances are floating-point numbers, so the difference is compared to six decimals. If
      // `spent` were 12.5, about 87.5 would be left.
      expect(await send.left(journey, sender)).toBeCloseTo(100 - send.spent, 6);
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
        // The second tap may land after the form has changed, so the checks below make sure that
        // it neither previewed again nor pressed Submit.
        await expect(button(page, 'Submit')).toBeEnabled();
        expect(await previewed(journey)).toHaveLength(1);
        expect(await journey.calls(RESEND)).toEqual([]);
        // Holding the call keeps the first submit unanswered while the second tap arrives;
        // otherwise a quick answer could hide a repeated call.
        const letGo = await journey.hold(RESEND);
        await tapTwice(button(page, 'Submit'), apartMs);
        await letGo();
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
      const amount = field(page, send.amountField);
      await expect(amount).toHaveValue('');
      // Only the amount is entered again. The destination stays empty, which is why the last
      // preview ends with `nowhere`.
      await amount.fill('7');
      // The button stays disabled while the abandoned preview is still held, and its late answer
      // must only free the button, not bring back the old total.
      await expect(button(page, 'Preview')).toBeDisabled();
      await letGo();
      await expect(button(page, 'Preview')).toBeEnabled();
      await expect(page.getByText(send.total, { exact: true })).toBeHidden();
      await press(page, 'Preview');
      expect(await told(page)).toContain(send.nowhere);
    });

    test('lost answers are told, and can be asked for again', async ({ page, journey }) => {
      const { sender, receiver } = await start(journey);
      await fill(page, receiver);
      // Each detour applies to the next matching call, so one is set before each press.
      for (const fault of [{ drop: 'before' }, { status: 200, body: '<html>' }, { status: 502 }] as const) {
        await journey.detour({ path: PREVIEW, ...fault });
        await press(page, 'Preview');
        expect(await told(page)).toContain(send.unanswered);
      }
      await page.context().setOffline(true);
      await press(page, 'Preview');
      expect(await told(page)).toContain(UNREACHABLE);
      await page.context().setOffline(false);
      await press(page, 'Preview');
      await expect(button(page, 'Submit')).toBeEnabled();
      await page.context().setOffline(true);
      await press(page, 'Submit');
      await expect(page.getByRole('alert')).toHaveText(UNREACHABLE);
      await page.context().setOffline(false);
      await journey.detour({ path: RESEND, status: 422 });
      await press(page, 'Submit');
      await expect(page.getByRole('alert')).toHaveText('Something went wrong. Please try again.');
      // The request is carried out but its answer is lost, so the app moves on to the transfer and
      // says that the mail may not have been sent.
      await journey.detour({ path: RESEND, drop: 'after' });
      await press(page, 'Submit');
      await journey.arriveAt('AccountActivityDetails');
      await expect(page.getByText(/^Your confirmation email may not have been sent/)).toBeVisible();
      await press(page, 'Resend Email Confirmation');
      expect(await told(page)).toContain('Email Sent');
      await expect(page.getByText(/^Your request was successfully submitted/)).toBeVisible();
      // Both e-mails are about the same transfer.
      expect(await confirmByMail(page, journey, sender)).toContain('Your transfer is confirmed');
      expect(await confirmByMail(page, journey, sender)).toContain('answered before');
      // The link was opened twice, yet `spent` may have left the wallet only once.
      expect(await send.left(journey, sender)).toBeCloseTo(100 - send.spent, 6);
    });

    for (const name of ['Preview', 'Submit']) {
      test(`a session that ended before "${name}" leads to the sign-in`, async ({ page, journey }) => {
        const { sender, receiver } = await start(journey);
        await fill(page, receiver);
        // Submit appears only after a preview, so that has to succeed while the session is still
        // valid.
        if (name === 'Submit') await press(page, 'Preview');
        await expect(button(page, name)).toBeEnabled();
        await journey.endSessions(sender);
        await press(page, name);
        expect(await told(page)).toContain('Session expired');
        await journey.arriveAt('Login');
      });
    }
  });
};
