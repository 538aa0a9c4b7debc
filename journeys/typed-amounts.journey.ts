/*
 * Types amounts key by key, since grouping, decimal mark and cursor have to come out right after
 * each key and not just at the end. One test edits an offer's rate and an invoice, the other makes
 * a send with Arabic-Indic digits. Both follow the typed text into the request or movement it
 * causes.
 */
import { expect, test } from './support/journey';
import { offersOf } from './support/offers';
import { field, heading, mentioned, press } from './support/page';

test('a rate and an invoice mean what was typed, key by key', async ({ page, journey }) => {
  const broker = await journey.person({
    broker_status: 'approved',
    offers: [{ side: 'buy', isFixedPrice: true, fixedPrice: 1500, margin: 0 }],
    stores: [{ name: 'Harbour Books', holdings: { USDq: 20, UGXq: 500 } }],
  });
  const [offer] = await offersOf(journey, broker, 'buy');
  await journey.openSignedIn(broker, { mode: 'legacy' });
  await journey.openRoute('EditOffer', { offerId: offer!.id });
  const rate = field(page, 'Custom Rate');
  await rate.fill('');
  // One digit after the comma makes it a decimal mark, so the field shows 1.6. Once the 6 is gone
  // and 650 follows, the same comma has three digits behind it and separates thousands: 1,650.
  await rate.pressSequentially('1,6');
  await expect(rate).toHaveValue('1.6');
  await rate.press('Backspace');
  await rate.pressSequentially('650');
  await expect(mentioned(page, '1 USD = 1,650.00 NGN')).toBeVisible();
  await press(page, 'Update Offer');
  await press(page, 'Continue');
  const { body } = (await journey.calls('/p2p_trades/offers', 'PUT')).at(-1)!;
  // The typed rate travels as a margin over the unchanged fixed price: 1650 / 1500 = 1.1, thus 10
  // percent.
  expect(body).toMatchObject({ margin: 10, fixed_price: 1500 });

  const [store] = await journey.stores(broker);
  await journey.openRoute('AgentStoreInvoices', { storeId: store!.id });
  await press(page, 'New invoice');
  const amount = field(page, 'Amount');
  await amount.pressSequentially('1,500');
  await expect(amount).toHaveValue('1,500');
  // The 5 becomes 25, and the cursor stays behind it.
  await amount.press('ArrowLeft');
  await amount.press('ArrowLeft');
  await amount.press('Backspace');
  await amount.pressSequentially('25');
  await field(page, "What you're billing for").pressSequentially('Shelves');
  await expect(amount).toHaveValue('12,500');
  await press(page, 'Create invoice');
  await expect(mentioned(page, /^Invoice .+ created$/)).toBeVisible();
  const [invoice] = await journey.calls(`/${store!.id}/invoices`, 'POST');
  // The grouping comma is for display, and the request carries the bare digits.
  expect(invoice!.body).toMatchObject({ amount: '12500' });
});

test('money is sent with the digits of another script, from the amount to the code', async ({
  page,
  journey,
}) => {
  // Turns each digit into its Arabic-Indic form, but just the first point into the Arabic decimal
  // mark, which is enough for an amount with one point.
  const inArabic = (text: string) =>
    text.replace(/\d/g, (digit) => '٠١٢٣٤٥٦٧٨٩'[Number(digit)]!).replace('.', '٫');
  const [sender, receiver] = [await journey.person(), await journey.person()];
  await journey.openSignedIn(sender);
  await journey.openRoute('AgentSend');
  const amount = field(page, 'Amount');
  await amount.pressSequentially(inArabic('19.5'));
  await expect(amount).toHaveValue('19.5');
  // The 9 becomes 02, and the cursor stays between them.
  await amount.press('ArrowLeft');
  await amount.press('ArrowLeft');
  await amount.press('Backspace');
  await amount.pressSequentially(inArabic('02'));
  await expect(amount).toHaveValue('102.5');
  await field(page, 'Email or username').pressSequentially(receiver.email);
  await press(page, 'Continue');
  await press(page, 'Send verification code');
  await field(page, 'Verification code').pressSequentially(inArabic(await journey.mailedCode(sender.email)));
  await press(page, 'Confirm transfer');
  await expect(heading(page, 'Sent')).toBeVisible();
  expect((await journey.movements(receiver))[0]).toMatchObject({ direction: 'incoming', amount: '102.5' });
});
