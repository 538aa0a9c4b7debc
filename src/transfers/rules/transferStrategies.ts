/*
 * Defines the three kinds of send as pairs of a check and a request builder, put together from
 * shared validators and payload parts. Both halves take the same `TransferInput`, and `validate`
 * belongs before `buildPayload`, which copies the fields without checking them. The parts are
 * composed once, when the module loads, and hold no state between sends.
 */
import type { CryptoTransferRequest } from '../data/cryptoTransferRecords';
import {
  basePayload,
  blockchainDestination,
  composePayload,
  currencyPayload,
  walletDestination,
} from './payloadParts';
import type { TransferInput } from './transferInput';
import {
  composeValidators,
  validateAddress,
  validateAmount,
  validateRecipient,
  validateUSDAmountWithFee,
  type TransferValidator,
} from './transferValidators';

/** One kind of send: how it is checked, and how its request is made. */
export interface TransferStrategy {
  validate: TransferValidator;
  buildPayload: (input: TransferInput) => CryptoTransferRequest;
}

/**
 * The currency is fixed to USDT here, so the label in the form is not read. The amount is checked
 * with its fee, but the request carries the amount without it.
 */
export const usdTransferStrategy: TransferStrategy = {
  validate: composeValidators(validateUSDAmountWithFee(), validateRecipient()),
  buildPayload: composePayload(basePayload(), walletDestination(), ({ form }) => ({
    chain: 'usdt',
    source_currency: 'USDT',
    destination_currency: 'USDT',
    blockchain_address: '',
    note: form.memo || '',
    sender_ref: form.reference || '',
    destination_type: 'wallet',
  })),
};

/** Crypto to a user. */
export const internalTransferStrategy: TransferStrategy = {
  validate: composeValidators(validateAmount(), validateRecipient()),
  buildPayload: composePayload(basePayload(), currencyPayload(), walletDestination(), () => ({
    note: '',
    sender_ref: '',
  })),
};

/** Crypto to an outside address. */
export const externalTransferStrategy: TransferStrategy = {
  validate: composeValidators(validateAmount(), validateAddress()),
  buildPayload: composePayload(basePayload(), currencyPayload(), blockchainDestination(), ({ form }) => ({
    note: form.memo,
    sender_ref: '',
  })),
};
