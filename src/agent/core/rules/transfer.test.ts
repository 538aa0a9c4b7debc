import { HttpFailure } from '@/core/http/HttpFailure';
import { NormalizedError } from '@/core/errors/NormalizedError';
import type { HederaWallet } from '../data/records/ledger';
import {
  buildTransferPayload,
  feeInclusiveTotal,
  isValidOtp,
  maxSendable,
  otpDigits,
  otpFailure,
  spendableBalance,
  transferFee,
} from './transfer';
import { TRANSFER_START, transferFlow, type TransferEvent, type TransferFlow } from './transferFlow';
import {
  buildWalletOptions,
  buildWalletTransferPayload,
  formatFeeLabel,
  recipientReceives,
  type WalletOption,
} from './walletTransfer';

const flat = { unit: 'flat', value: 1 } as const;

test('a send pays its fee on top, a move out of the amount', () => {
  expect([transferFee(10), feeInclusiveTotal(10), transferFee(0), transferFee(5, flat)]).toEqual([
    0.03, 10.03, 0, 1,
  ]);
  expect([maxSendable(100), maxSendable(0.5, flat), maxSendable(100, flat)]).toEqual([99.700897, 0, 99]);
  expect([recipientReceives(100.3), recipientReceives(0.5, flat), recipientReceives(0)]).toEqual([
    expect.closeTo(100),
    0,
    0,
  ]);
  expect([undefined, { unit: 'percent', value: 0.5 } as const, flat].map(formatFeeLabel)).toEqual([
    '0.3%',
    '0.5%',
    '$1.00',
  ]);
});

test('only what is free can be spent', () => {
  expect(
    [{ balance: 5, availableBalance: 0 }, { balance: '5' }, { balance: 'x' }].map((asset) =>
      spendableBalance({ tokenId: 't', ...asset }),
    ),
  ).toEqual([0, 5, 0]);
  expect(['123456', '12345', '12345a', '1234567'].map(isValidOtp)).toEqual([true, false, false, false]);
  expect(otpDigits('12a3 4567 8')).toBe('123456');
});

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
  expect(buildTransferPayload(preview, ' ', '7', 'USDq')).toMatchObject({
    amount: '10',
    memo: 'Internal Transfer - To Kofi',
    fee: '0.03',
  });
  expect(buildTransferPayload({ isValid: true }, '', '7', 'USDq')).toBeUndefined();
  const agent = { vanityName: 'Agent-Zoe' } as WalletOption;
  expect(buildWalletTransferPayload(preview, 'rent', '7', 'USDq', agent)).toMatchObject({
    memo: 'Wallet Transfer - rent',
    recipientName: 'Agent-Zoe',
  });
  expect(buildWalletTransferPayload(preview, '', '7', 'USDq', {} as WalletOption)).not.toHaveProperty(
    'recipientName',
  );
});

const refusal = (message: string, status = 403, data: object = {}) =>
  new NormalizedError({
    code: 'X',
    message,
    status,
    original: new HttpFailure('', { response: { data, status, statusText: '', headers: {} } }),
  });

test.each([
  [refusal('The code EXPIRED'), /has expired/, true],
  [refusal('Account locked'), /temporarily locked/, false],
  [refusal('Code has already been used'), /check Activity/, true],
  [refusal('Payload tampered'), /start over/, false],
  [
    refusal('Wrong', 403, { remainingAttempts: 2 }),
    /^Invalid verification code\. 2 attempts remaining\.$/,
    true,
  ],
  [refusal('Wrong'), /^Invalid verification code\.$/, true],
  [refusal('Paused', 400), /^Paused$/, true],
  [undefined, /^Transfer verification failed$/, true],
])('a refused code %#', (failure, message, canRetry) => {
  expect(otpFailure(failure)).toEqual({ message: expect.stringMatching(message), canRetry });
});

const run = (...events: TransferEvent[]) => events.reduce<TransferFlow>(transferFlow, TRANSFER_START);
const toCode: TransferEvent[] = [{ type: 'previewed', preview }, { type: 'codeSent' }];

test.each<[string, TransferEvent[], Partial<TransferFlow>]>([
  [
    'a refused preview stays on the form',
    [{ type: 'previewed', preview: { isValid: false, errors: ['Unknown user'] } }],
    { step: 'form', error: 'Unknown user' },
  ],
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
  ['back leads one step back', [...toCode, { type: 'back' }], { step: 'confirm', preview }],
  [
    'an edit drops the preview and what asks for it',
    [{ type: 'started', call: 'preview' }, { type: 'edited' }],
    { preview: undefined, call: undefined },
  ],
  [
    'a confirmation is waited for after going back',
    [...toCode, { type: 'started', call: 'confirmation' }, { type: 'back' }, { type: 'edited' }],
    { step: 'confirm', call: 'confirmation' },
  ],
  [
    'its result is shown wherever the user is',
    [...toCode, { type: 'back' }, { type: 'confirmed', pending: true }],
    { step: 'success', pending: true },
  ],
  [
    'another send starts fresh',
    [...toCode, { type: 'confirmed', txId: 'x', pending: false }, { type: 'reset' }],
    TRANSFER_START,
  ],
])('%s', (_name, events, expected) => expect(run(...events)).toMatchObject(expected));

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
