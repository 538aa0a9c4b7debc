import { NormalizedError } from '@/core/errors/NormalizedError';
import { HttpFailure } from '@/core/http/HttpFailure';
import type { CheckoutRail } from '../data/records/agents';
import {
  bankLabel,
  cardLabel,
  checkoutInstructions,
  checkoutProgress,
  checkoutRails,
  collapseRepeat,
  fiatFailure,
  instructionsText,
  paymentReference,
  pickInstrument,
  railFeeUsd,
  railKind,
  railLabel,
  railTiming,
  railTotal,
  usableCards,
} from './paymentRailRules';

const rails = (...methods: string[]) => methods.map((paymentMethod): CheckoutRail => ({ paymentMethod }));

test('a quote offers each method once, no wires, and what is recommended first', () => {
  const options = [...rails('ACH_PULL', 'ach_pull', 'WIRE_TRANSFER', '', 'RTP')];
  options.push({ paymentMethod: 'DEBIT_CARD', recommended: true });
  expect(checkoutRails({ options })).toEqual([options[5], options[0], options[4]]);
  expect(checkoutRails(undefined)).toEqual([]);
});

test.each<[CheckoutRail, string | undefined, string, string]>([
  [{ paymentMethod: 'ACH_PULL' }, undefined, 'bank_pull', 'ACH pull'],
  [{ paymentMethod: 'SEPA_INSTANT' }, undefined, 'push', 'SEPA instant'],
  [{ paymentMethod: 'DEBIT_CARD' }, 'owlpay', 'card', 'Debit card'],
  [{ paymentMethod: 'DEBIT_CARD' }, 'YellowCard', 'yellowcard', 'Debit card'],
  [{ paymentMethod: 'MOMO', paymentMethodLabel: 'Yellow Card' }, undefined, 'yellowcard', 'Yellow Card'],
])('%j of the partner %s is of the kind %s', (rail, partner, kind, label) => {
  expect([railKind(rail, partner), railLabel(rail)]).toEqual([kind, label]);
});

test.each<[CheckoutRail, string]>([
  [{ totalUsd: '12.5' }, '$12.50'],
  [{ sourceAmount: 5000, sourceCurrency: 'NGN' }, '5,000.00 NGN'],
  [{}, '99.00 KES'],
])('%j costs %s', (rail, total) => {
  expect(railTotal(rail, { priceLocal: '99', currency: 'KES' })).toBe(total);
});

test.each<[unknown, unknown, string | undefined, string | undefined]>([
  [1, 3, 'BUSINESS_DAYS', '1-3 business days'],
  ['1', 1, 'DAYS', '1 day'],
  [undefined, 30, 'MINUTES', '30 minutes'],
  [5, 0, 'DAYS', 'Instant'],
  [2, undefined, undefined, '2'],
  [undefined, undefined, 'DAYS', undefined],
])('%s to %s %s reads %s', (min, max, settlementTimeUnit, text) => {
  const rail = { settlementTimeMin: min, settlementTimeMax: max, settlementTimeUnit } as CheckoutRail;
  expect(railTiming(rail)).toBe(text);
});

test('fees that nobody named are none', () => {
  expect(railFeeUsd({ harborFeeUsd: '1.5', platformFeeUsd: 'none' })).toBe(1.5);
});

test('cards and accounts: which can pay, what they are called, which one to start with', () => {
  const card = { uuid: '1', pull_enabled: true, enabled: true };
  const cards = [card, { ...card, restricted: true }, { ...card, enabled: false }, { uuid: '2' }];
  expect(usableCards(cards)).toEqual([card]);
  expect(cardLabel({ ...card, last4_digits: '4242', card_company: 'Visa' })).toBe('•••• 4242 · Visa');
  expect(cardLabel(card)).toBe('•••• ????');
  expect(bankLabel({ id: '1', mask: '99', connection: { institution_name: 'First' } })).toBe(
    'Bank account (First) · •••• 99',
  );
  expect([
    pickInstrument(['a', 'b'], 'b'),
    pickInstrument(['a'], 'gone'),
    pickInstrument(['a', 'b'], undefined),
  ]).toEqual(['b', 'a', undefined]);
});

const refused = (status: number, data: unknown) =>
  new HttpFailure('', { response: { status, data, headers: {}, statusText: '' } });

const LINK = 'https://partner.example/agree';

test.each([
  [428, {}, 'card', { message: 'Verify your identity to add a card.', needsVerification: true }],
  [
    400,
    { error: { code: 'AGREEMENT_REQUIRED', agreementLink: LINK } },
    'checkout',
    {
      message: 'Accept the customer agreement to use this payment method.',
      onboardingUrl: LINK,
      onboardingLabel: 'Accept agreement',
      needsVerification: false,
    },
  ],
  [
    403,
    { message: 'KYC is missing', kycLink: LINK },
    'bank',
    {
      message: 'KYC is missing',
      onboardingUrl: LINK,
      onboardingLabel: 'Complete verification',
      needsVerification: false,
    },
  ],
  [
    428,
    { agreementLink: 'intent://pay' },
    'bank',
    { message: 'Verify your identity to add a bank account.', needsVerification: true },
  ],
  [409, {}, 'checkout', { message: expect.stringMatching(/^This name already/), needsVerification: false }],
  [409, {}, 'card', { message: expect.stringMatching(/^Couldn't start adding a card/) }],
  [500, '<html>', 'checkout', { message: "Couldn't start the payment. Please try again." }],
] as const)('a refusal %i with %j of a %s', (status, body, step, told) => {
  const raw = refused(status, body);
  expect(fiatFailure(raw, step)).toMatchObject(told);
  const normalized = new NormalizedError({ code: 'X', message: 'Y', status, original: raw });
  expect(fiatFailure(normalized, step)).toMatchObject(told);
});

test('instructions are told once, with their reference apart', () => {
  const instructions = { narrative: 'QS1', accountNumber: '77 77', bankName: 'First Bank', url: LINK };
  const rows = checkoutInstructions(instructions);
  expect(instructionsText('5 KES', paymentReference(instructions), rows)).toBe(
    'Amount: 5 KES\nReference: QS1\nAccount Number: 77\nBank Name: First Bank',
  );
  expect(instructionsText(undefined, paymentReference({}), rows.slice(1))).toBe('Bank Name: First Bank');
  expect(['REF 123 REF 123', 'REF 123'].map(collapseRepeat)).toEqual(['REF 123', 'REF 123']);
  expect(paymentReference({ Narrative: 12 })).toBe('12');
});

test.each([
  ['completed', true, true, 'completed'],
  ['paid', true, true, 'provisioning'],
  ['awaiting', true, true, 'confirming'],
  ['awaiting', true, false, 'waiting'],
  [undefined, false, true, 'processing'],
])('a checkout that is %s (instructions: %s, sent: %s) is %s', (status, hasInstructions, sent, stage) => {
  expect(checkoutProgress(status, { hasInstructions, sent })).toBe(stage);
});
