/*
 * Checks when a payout order is taken for an earlier one that got no answer, and which price it
 * then carries. The tests make a note with notedPayout, put it into unansweredOrders as a lost
 * order, and make a second note for the same user. A match shows in the second note having the key
 * of the first. The user's number goes up before each case, so that no case finds the orders of
 * another.
 */
import { unansweredOrders } from '@/agent/core/data/unansweredOrders';
import type { PayoutOrder } from '../rules/bankOrder';
import type { ExtraField } from '../rules/corridorFields';
import { notedPayout } from './notedPayout';

const ADA = { id: 'a', label: 'Ada Obi', maskedAccount: '•••• 1234' };
/**
 * The same person's record for another method: its id differs, so only the name together with the
 * end 1234 can link it to the first record.
 */
const ADA_BY_WIRE = { ...ADA, id: 'w' };
const HER_OTHER = { id: 'b', label: 'Ada Obi', maskedAccount: '•••• 9999' };
const JOE = { id: 'j', label: 'Joe Ray' };
/**
 * Only mobile_network has an enum. That keeps it out of what stands for the account, so a
 * corrected network leaves the receiver the same.
 */
const EXTRAS = [
  { key: 'upi_id' },
  { key: 'iban' },
  { key: 'bic' },
  { key: 'linked_card_id' },
  { key: 'mobile_network', enum: ['m_pesa', 'airtel_money'] },
].map((extra) => ({ ...extra, group: 'payout' }) as ExtraField);
/**
 * The first card ends like Ada's masked account, which lets a typed card match her saved record.
 * The second has no last digits, so the digits of its uuid are used instead.
 */
const CARDS = [{ uuid: 'c-1', last4_digits: '1234' }, { uuid: 'c-2' }];

const to = (payout_instrument: object, beneficiary_info: object = {}) => ({
  partnerMetadata: { destination: { payout_instrument, beneficiary_info } },
});
const account = (account_number: string, bank_name = 'Zenith', beneficiary_name = 'Ada Obi') =>
  to({ account_number, bank_name }, { beneficiary_name });
const card = (linked_card_id: string, holder = 'Ada Obi') =>
  to({ linked_card_id }, { beneficiary_name: holder });
const phone = (beneficiary_phone_number: string, mobile_network = 'm_pesa') =>
  to({ mobile_network }, { beneficiary_phone_number });
const upi = (upi_id: string, beneficiary_phone_number = '+91') =>
  to({ upi_id }, { beneficiary_phone_number });
const iban = (iban: string, bic = 'DEUTDEFF') => to({ iban, bic });
const NEW_ADA: Partial<PayoutOrder> = {
  saveRecipient: true,
  recipientLabel: 'Ada Obi',
  ...account('551234'),
};

let userId = 0;
/**
 * Each order gets a random key of its own, so two notes can share a key only if the second was
 * matched to the kept one.
 */
const order = (fields: Partial<PayoutOrder>) =>
  ({
    userId: String(userId),
    cryptoAmount: '20',
    fiatCurrency: 'USD',
    paymentMethod: 'ACH',
    idempotencyKey: `key-${Math.random()}`,
    ...fields,
  }) as PayoutOrder;

// Two typed receivers match only by the whole account, upper-cased and without spaces or hyphens:
// the dot in 'a.b@ok' therefore counts. Once either is a saved recipient, name and last four
// digits are enough: 551234 typed for Ada Obi matches her record ending in 1234, while 771234 for
// Bo does not. Joe's record shows no account, so there is no end to compare.
test.each([
  ['the same person', { recipientId: 'a' }, { recipientId: 'a' }, true],
  ['another person', { recipientId: 'a' }, { recipientId: 'j' }, false],
  ['the same person in another way', { recipientId: 'a' }, { recipientId: 'w', paymentMethod: 'WIRE' }, true],
  ['the same account in another way', account('1'), { ...account('1'), paymentMethod: 'WIRE' }, true],
  ['the same, paid from another token', account('1'), { ...account('1'), sourceTokenId: '0.0.5' }, true],
  ['the same in another currency', account('1'), { ...account('1'), fiatCurrency: 'EUR' }, false],
  ['another amount', { recipientId: 'a' }, { recipientId: 'a', cryptoAmount: '20.5' }, false],
  ['somebody new, saved with it', NEW_ADA, { recipientId: 'a' }, true],
  ['somebody saved, typed anew', { recipientId: 'a' }, account('551234'), true],
  [
    'somebody else whose account ends the same',
    { recipientId: 'a' },
    account('771234', 'Zenith', 'Bo'),
    false,
  ],
  ['another account of the same person', NEW_ADA, { recipientId: 'b' }, false],
  ['somebody whose account is not shown', NEW_ADA, { recipientId: 'j' }, false],
  ["the same account, its bank's name mended", account('1', 'Zenit'), account('1'), true],
  ['another account at the same bank', account('1'), account('2'), false],
  ['the same card, its holder mended', card('c-2', 'Ada'), card('c-2'), true],
  ['the same card, saved with it', card('c-1'), { recipientId: 'a' }, true],
  ['another card', card('c-1'), card('c-2'), false],
  ['the same phone, its network mended', phone('+2547'), phone('+2547', 'airtel_money'), true],
  ['another phone', phone('+2547'), phone('+2548'), false],
  ['another account by a name of its corridor, with the same phone', upi('a.b@ok'), upi('ab@ok'), false],
  ['the same account by such a name, its phone mended', upi('a.b@ok'), upi('a.b@ok', '+92'), true],
  ['the same account, the code of its bank mended', iban('DE1', 'DEUTDEF'), iban('DE1'), true],
  ['another account at the bank of the same code', iban('DE1'), iban('DE2'), false],
])('a lost order and one for %s', async (_name, first, second, isSame) => {
  userId += 1;
  const note = (fields: Partial<PayoutOrder>) =>
    notedPayout({
      order: order(fields),
      netPayout: 19,
      saved: [ADA, ADA_BY_WIRE, HER_OTHER, JOE],
      cards: CARDS,
      extras: EXTRAS,
    });
  const { key, facts } = await note(first);
  // Making a note only reads the kept orders; without this step the second order would have
  // nothing to match.
  await unansweredOrders.keep({ userId: String(userId), key, facts });
  const next = await note(second);
  expect([next.key === key, Boolean(next.isUnanswered)]).toEqual([isSame, isSame]);
});

test('a sum of another token is the same at another price, and goes out at the first one', async () => {
  userId += 1;
  const next = (cryptoAmount: string, netPayout: number, sourceLabel: string) =>
    notedPayout({
      order: order({ recipientId: 'a', sourceTokenId: '0.0.5011', cryptoAmount }),
      netPayout,
      sourceLabel,
    });
  const { key, facts } = await next('20.00', 2529.79, '2,584.00 KESq');
  await unansweredOrders.keep({ userId: String(userId), key, facts });
  const first = { cryptoAmount: '20.00', netPayout: 2529.79 };
  // The token is the same, so the chosen sum '2,584.00 KESq' is compared and not its worth in
  // dollars. The move from 20.00 to 20.15 does not matter, and the first terms are kept.
  expect(await next('20.15', 2541.49, '2,584.00 KESq')).toMatchObject({ key, terms: first });
  // The price belongs to the way in which it is paid.
  const byWire = { ...order({ recipientId: 'a', cryptoAmount: '20.00' }), paymentMethod: 'WIRE' };
  // This order names no source token, so the dollars are compared instead: 20 equals 20 and the
  // key is kept. The method differs, however, so the new net payout of 15 stands.
  expect(await notedPayout({ order: byWire, netPayout: 15 })).toMatchObject({
    key,
    terms: { netPayout: 15 },
  });
  const other = await next('20.15', 2541.49, '2,600.00 KESq');
  expect([other.key === key, other.terms.netPayout]).toEqual([false, 2541.49]);
});

test.each([
  [4, true],
  [8, false],
])('an order that was lost %d days ago is known again: %s', async (days, isKnown) => {
  userId += 1;
  const next = () => notedPayout({ order: order({ recipientId: 'a' }), netPayout: 19 });
  const { key, facts } = await next();
  const time = Date.now() - days * 24 * 60 * 60_000;
  await unansweredOrders.keep({ userId: String(userId), key, facts, time });
  // The match itself does not look at the age. An order of eight days is no longer among those
  // that unansweredOrders gives back, so the new note keeps its own random key.
  expect((await next()).key === key).toBe(isKnown);
});
