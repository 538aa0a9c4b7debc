import type { DashboardRecord } from '@/core/data/DashboardRepository';
import type { DashboardBalances, TransferForm } from '@/transfers/rules/transferInput';
import {
  externalTransferStrategy,
  usdTransferStrategy,
  type TransferStrategy,
} from '@/transfers/rules/transferStrategies';
import {
  composeValidators,
  validateNotSelf,
  withUSDFee,
  type TransferValidator,
} from '@/transfers/rules/transferValidators';
import type { Store } from '../data/storeRecords';

const PLAIN_TEXT = /^[A-Za-z\d\s.,!?]*$/;
const OWN_NAME = /quimbelsarnix/i;

const validateDescription =
  (): TransferValidator =>
  async ({ form: { memo = '' } }) =>
    PLAIN_TEXT.test(memo) && !OWN_NAME.test(memo) ? undefined : 'INVALID_DESCRIPTION';

/** Dollars from a store's wallet to a user. */
export const storeTransferStrategy: TransferStrategy = {
  ...usdTransferStrategy,
  validate: composeValidators(validateDescription(), usdTransferStrategy.validate, validateNotSelf()),
};

/** Crypto from a store's wallet to an outside address, by the same rules as from the user's own wallet. */
export const storeCryptoWithdrawalStrategy = externalTransferStrategy;

export const STORE_WITHDRAWAL_CURRENCIES = ['USDT', 'VLTRN', 'MATIC'];

/** The part of a store's record that a send of dollars needs, with the currency of the store's owner. */
export const storeDollars = (store: Store, owner: DashboardRecord | undefined): DashboardBalances => ({
  wallet_id: store.wallet?.id,
  // A balance that is missing is 0, one that cannot be read is unknown.
  wallet_balances: {
    available_balances: 'usd_wallet_balance' in store ? { USDT: store.usd_wallet_balance } : {},
  },
  // Until it is known, a sum can be typed in dollars alone.
  alternate_currency: owner ? owner.alternate_currency : 'USD',
  rate_alternate_currency_usd: owner?.rate_alternate_currency_usd,
});

export const storeCrypto = ({ wallet }: Store): DashboardBalances => ({
  wallet_id: wallet?.id,
  wallet_balances: { available_balances: wallet?.available_balances ?? {} },
});

type Told = [title: string, message: string];

/** The alert for a reason why dollars cannot be sent. */
export const storeSendAlert = (reason: string, { amount, maxAmount }: TransferForm): Told => {
  switch (reason) {
    case 'INVALID_DESCRIPTION':
      return ['Invalid Description', "Description should not contain special characters or 'quimbelsarnix'."];
    case 'SELF_SEND':
      return [
        'Invalid Recipient',
        'You are sending USD to yourself, this will result in no movement of funds, please select a different recipient',
      ];
    case 'INSUFFICIENT_BALANCE': {
      const dollars = parseFloat(amount);
      return [
        'Insufficient Balance',
        `The entered amount of $${dollars}, including the 1.99% transaction fee, totals $${withUSDFee(dollars).toFixed(2)} which exceeds your available balance of $${maxAmount.toFixed(2)}.`,
      ];
    }
    default:
      return ['Transfer Error', reason];
  }
};

const WITHDRAWAL_MISTAKES = new Map([
  ['INVALID_AMOUNT', 'Please enter a valid amount'],
  ['INSUFFICIENT_BALANCE', 'Amount exceeds available balance'],
  ['NO_ADDRESS', 'Please add or select address'],
  ['INVALID_ADDRESS', 'Please enter a valid address'],
]);

/** The alert for a reason why crypto cannot be withdrawn. */
export const storeWithdrawalAlert = (reason: string): Told => [
  'Error',
  WITHDRAWAL_MISTAKES.get(reason) ?? reason,
];
