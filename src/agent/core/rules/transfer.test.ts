/*
 * Checks a transfer from the money to the screens: fees and the largest amount that fits, the
 * payload built from a preview, the wording of refusals, the steps of the flow and the choice of
 * wallets. The payload and flow cases share one preview, and the flow cases replay lists of events
 * from the start state. The property test uses exact decimals as its yardstick, so that it doesn't
 * repeat the rounding of the code it checks.
 */
import { Big } from 'big.js';
import { NormalizedError } from '@/core/errors/NormalizedError';
import { HttpFailure } from '@/core/http/HttpFailure';
import type { FeeConfig, HederaWallet } from '../data/records/ledger';
import { sanitizeAmountInput } from './money';
import { toAmount, plainNumber } from './numbers';
import {
  buildTransferPayload,
  feeInclusiveTotal,
  maxSendable,
  otpFailure,
  previewRefusal,
  spendableBalance,
  transferFee,
} from './transfer';
import { isValidOtp, otpDigits } from '@/core/flow/emailedCode';
import { TRANSFER_START, transferFlow, type TransferEvent, type TransferFlow } from './transferFlow';
import {
  buildWalletOptions,
  buildWalletTransferPayload,
  firstWallets,
  formatFeeLabel,
  moveFee,
  recipientReceives,
  type WalletOption,
} from './walletTransfer';

/**
 * One whole unit per transfer, whatever the amount; without a rule the fee is 0.3 percent.
 */
const flat = { unit: 'flat', value: 1 } as const;

test('a send pays its fee on top, a move out of the amount', () => {
  expect([transferFee(10), feeInclusiveTotal(10), transferFee(0), transferFee(5, flat)]).toEqual([
    0.03, 10.03, 0, 1,
  ]);
  // 100 / 1.003 is cut to 99.700897. A flat fee of 1 can't be paid from 0.5, which gives 0 and not
  // a negative amount.
  expect([maxSendable(100), maxSendable(0.5, flat), maxSendable(100, flat)]).toEqual([99.700897, 0, 99]);
  // A move of 100.3 delivers 100.3 / 1.003 = 100, so its fee is 0.3 and not 0.3 percent of 100.3.
  // A flat fee larger than the amount takes all of it and no more.
  expect([recipientReceives(100.3), recipientReceives(0.5, flat), recipientReceives(0)]).toEqual([100, 0, 0]);
  expect([moveFee(100.3), moveFee(0.5, flat)]).toEqual([0.3, 0.5]);
  // A value is already in percent, while a rate is a fraction: 0.01 reads as 1%.
  expect(
    [undefined, { unit: 'percent', value: 0.5 } as const, flat, { unit: 'percent', rate: 0.01 } as const].map(
      formatFeeLabel,
    ),
  ).toEqual(['0.3%', '0.5%', '$1.00', '1%']);
});

/** Numbers that look random, and are the same in every run. */
const randomly = (seed: number) => () => {
  // The product stays below 2^53, so the remainder is exact. The seed must not be 0, or every
  // number would be 0.
  seed = (seed * 48_271) % 2_147_483_647;
  return seed / 2_147_483_647;
};

test.each<[string, FeeConfig | undefined]>([
  ['no rule', undefined],
  ['a rate', { unit: 'percent', value: 0.3, rate: 0.003 }],
  ['a higher rate', { unit: 'percent', value: 1.75, rate: 0.0175 }],
  ['a flat fee', { unit: 'flat', value: 0.1 }],
  ['the smallest flat fee', { unit: 'flat', value: 0.000001 }],
])('with %s the most of any balance fits, and a millionth more does not', (_name, fee) => {
  // Each fee rule starts from the same seed and so meets the same balances.
  const next = randomly(7);
  for (let round = 0; round < 2000; round += 1) {
    // An amount from a cent to a billion, with six decimals.
    const text = (10 ** (9 * next()) - 0.9 + next() / 10).toFixed(6);
    // The exponent is what varies evenly, so small balances come up as often as huge ones;
    // rounding errors differ between the two.
    const balance = Number(text);
    const most = maxSendable(balance, fee);
    // When the fee uses up the balance there is no amount to send, and the round has nothing to
    // check.
    if (most === 0) continue;
    expect(plainNumber(most)).toBe(String(new Big(most).toFixed()));
    // The amount goes the way of the form, out as text, through the field's cleaning and back to a
    // number, so a digit lost on that way would show.
    const typed = toAmount(sanitizeAmountInput(plainNumber(most), 6));
    // The balance stands on both sides only so that a failing round prints it.
    expect([text, feeInclusiveTotal(typed, fee) <= balance]).toEqual([text, true]);
    // Big adds in decimals. In floating point a millionth on top of a large balance could be
    // blurred by rounding, and the check would prove nothing.
    const more = new Big(most).plus('0.000001');
    // The fallback of 0.003 repeats the default rate for the case without a rule; if that default
    // changes, this has to change too.
    const rate = fee?.unit === 'flat' ? 0 : (fee?.rate ?? 0.003);
    const moreWithFee = more.plus(more.times(rate)).plus(fee?.unit === 'flat' ? fee.value! : 0);
    expect([text, moreWithFee.gt(text)]).toEqual([text, true]);
  }
});

// A free balance of 0 counts as an answer and hides the balance of 5. Only a missing one falls
// back to the balance, and a text that is no number counts as 0.
test('only what is free can be spent', () => {
  expect(
    [{ balance: 5, availableBalance: 0 }, { balance: '5' }, { balance: 'x' }].map((asset) =>
      spendableBalance({ tokenId: 't', ...asset }),
    ),
  ).toEqual([0, 5, 0]);
  expect(['123456', '12345', '12345a', '1234567'].map(isValidOtp)).toEqual([true, false, false, false]);
  // Letters and spaces go first, then the digits are cut to six, so a code pasted in groups still
  // fits.
  expect(otpDigits('12a3 4567 8')).toBe('123456');
});

/**
 * The amounts are texts, as the preview gives them, and go into the payload unchanged.
 */
const preview = {
  isValid: true,
  transfer: { amount: '10', platformFee: '0.03', totalDeduction: '10.03' },
  executionPayload: {
    walletId: 'w',
    tokenId: 't',
    recipientAccountId: '0.0.9',
    chainId: 295,
    memo: 'To Kofi',
  },
};

test('what is carried out is what was previewed', () => {
  // A blank memo gives way to the one in the preview, and the prefix is added to either.
  expect(buildTransferPayload(preview, ' ', '7', 'USDq')).toMatchObject({
    amount: '10',
    memo: 'Internal Transfer - To Kofi',
    fee: '0.03',
  });
  // A yes without the transfer and its execution data isn't enough to build a payload.
  expect(buildTransferPayload({ isValid: true }, '', '7', 'USDq')).toBeUndefined();
  const agent = { vanityName: 'Agent-Zoe' } as WalletOption;
  expect(buildWalletTransferPayload(preview, 'rent', '7', 'USDq', agent)).toMatchObject({
    memo: 'Wallet Transfer - rent',
    recipientName: 'Agent-Zoe',
  });
  // A destination without a name leaves the field out of the payload.
  expect(buildWalletTransferPayload(preview, '', '7', 'USDq', {} as WalletOption)).not.toHaveProperty(
    'recipientName',
  );
});

/**
 * The body sits in the original failure inside the normalised one, so the remaining attempts have
 * to be read from there.
 */
const refusal = (message: string, status = 403, data: object = {}) =>
  new NormalizedError({
    code: 'X',
    message,
    status,
    original: new HttpFailure('', { response: { data, status, statusText: '', headers: {} } }),
  });

// Only a locked account and a changed payload end the transfer; the others allow another try. With
// status 403 an unknown text gives way to the standard sentence, while with 400 it is shown as it
// came. An empty text reads as a wrong code only when the body counts the attempts left.
test.each([
  [refusal('The code EXPIRED'), /has expired/, true],
  [refusal('Account locked'), /temporarily locked/, false],
  [refusal('Code has already been used'), /already been used\.$/, true],
  [refusal('Payload tampered'), /start over/, false],
  [
    refusal('Wrong', 403, { remainingAttempts: 2 }),
    /^Invalid verification code\. 2 attempts remaining\.$/,
    true,
  ],
  [refusal('Wrong'), /^Invalid verification code\.$/, true],
  [refusal('Paused', 400), /^Paused$/, true],
  [undefined, /^Transfer verification failed$/, true],
  [refusal(''), /^Transfer verification failed$/, true],
  [refusal('', 403, { remainingAttempts: 1 }), /^Invalid verification code\. 1 attempts remaining\.$/, true],
])('a refused code %#', (failure, message, canRetry) => {
  expect(otpFailure(failure, false)).toEqual({ message: expect.stringMatching(message), canRetry });
});

// No reason to refuse is undefined, so the valid preview yields that. A no without errors still
// needs a text to show.
test('a preview without a yes is a refusal', () => {
  const refused = [preview, { isValid: false, errors: ['Unknown user'] }, { isValid: false }].map(
    previewRefusal,
  );
  expect(refused).toEqual([undefined, 'Unknown user', 'Invalid transfer request']);
});

const transfer = { preview, facts: 'USDq' };
/**
 * Folds the events through the reducer from the start state, so each case is a whole history and
 * not one transition.
 */
const run = (...events: TransferEvent<string>[]) =>
  events.reduce<TransferFlow<string>>(transferFlow, TRANSFER_START);
/**
 * Leads from the form over the confirmation step to the code, where most of the cases begin.
 */
const toCode: TransferEvent<string>[] = [{ type: 'previewed', transfer }, { type: 'codeSent' }];

// Only the listed fields are compared. A confirmation under way ignores back, edit and reset,
// since the transfer may already be carried out; an outdated preview makes back skip the
// confirmation step, which would offer the same refused transfer again.
test.each<[string, TransferEvent<string>[], Partial<TransferFlow<string>>]>([
  [
    'a wrong code stays with the code',
    [...toCode, { type: 'refused', message: 'Wrong' }],
    { step: 'otp', error: 'Wrong' },
  ],
  [
    'a dead transfer starts over with its reason',
    [...toCode, { type: 'refused', message: 'Locked', restart: true }],
    { step: 'form', error: 'Locked' },
  ],
  [
    'back from a transfer that is refused as it stands leads to the form',
    [...toCode, { type: 'refused', message: 'The fee has changed', isOutdated: true }, { type: 'back' }],
    { step: 'form' },
  ],
  ['back leads one step back', [...toCode, { type: 'back' }], { step: 'confirm', transfer, forward: false }],
  [
    'an edit drops the preview and what asks for it',
    [{ type: 'started', call: 'preview' }, { type: 'edited' }],
    { transfer: undefined, call: undefined },
  ],
  [
    'nothing but its answer moves a confirmation',
    [
      ...toCode,
      { type: 'started', call: 'confirmation' },
      { type: 'back' },
      { type: 'edited' },
      { type: 'reset' },
    ],
    { step: 'otp', call: 'confirmation', transfer },
  ],
  [
    'the result keeps what was confirmed',
    [...toCode, { type: 'started', call: 'confirmation' }, { type: 'confirmed', pending: true }],
    { step: 'success', pending: true, transfer },
  ],
  [
    'another send starts fresh',
    [...toCode, { type: 'confirmed', txId: 'x', pending: false }, { type: 'reset' }],
    TRANSFER_START,
  ],
])('%s', (_name, events, expected) => expect(run(...events)).toMatchObject(expected));

// An agent's name goes to the wallet whose address equals its ledger account, and only when the
// agent is claimed. 0.0.4 belongs to a listed agent and so stays a Main Wallet.
test('wallets are known by what they are for', () => {
  const wallet = (address: string, walletType = 'user_wallet') =>
    ({ walletId: address, address, chainId: 295, walletType }) as HederaWallet;
  const options = buildWalletOptions(
    [wallet('0.0.1'), wallet('0.0.2', 'store_wallet'), wallet('0.0.3'), wallet('0.0.4')],
    [
      { id: 'a', vanityName: 'Agent-Zoe', status: 'claimed', hederaAccountId: '0.0.3' },
      { id: 'b', vanityName: 'Agent-Max', status: 'listed', hederaAccountId: '0.0.4' },
    ],
  );
  expect(options.map(({ label, isGenesis }) => [label, isGenesis])).toEqual([
    ['Main Wallet', false],
    ['Store Wallet', false],
    ['Agent-Zoe', true],
    ['Main Wallet', false],
  ]);
});

test('a move starts into the wallet that was asked for, also when the others come later', () => {
  const [main, agent] = ['main', 'agent'].map((id) => ({ walletId: id, address: id }) as WalletOption);
  // The only wallet is already the destination, so the source stays open rather than naming the
  // same wallet twice.
  expect(firstWallets([agent!], 'agent')).toEqual({ source: undefined, destination: 'agent' });
  expect(firstWallets([agent!, main!], 'agent')).toEqual({ source: 'main', destination: 'agent' });
  // A requested wallet that isn't in the list leaves the destination undefined; falling back to
  // another would send the money somewhere nobody asked for.
  expect(firstWallets([main!, agent!], 'new')).toEqual({ source: 'main', destination: undefined });
  expect(firstWallets([main!, agent!])).toEqual({ source: 'main', destination: 'agent' });
});
