/*
 * Builds the request of a crypto transfer out of small parts, each of which turns the same form,
 * recipient and wallet into a few fields. A strategy picks one part for the source, one for the
 * destination and others for the currency and notes, and `composePayload` merges them in the order
 * given. The parts check nothing, so the validators have to run first.
 */
import type { CryptoTransferRequest } from '../data/cryptoTransferRecords';
import { getCurrencySubstring } from './currencyLabel';
import type { TransferInput } from './transferInput';

/** Makes some fields of the request. */
export type TransferPayloadPart = (input: TransferInput) => Partial<CryptoTransferRequest>;

/** Joins the parts of a request; a later part overrules an earlier one. */
export const composePayload =
  (...parts: TransferPayloadPart[]) =>
  (input: TransferInput): CryptoTransferRequest =>
    Object.assign({}, ...parts.map((part) => part(input)));

export const basePayload =
  (): TransferPayloadPart =>
  ({ form, dashboard }) => ({
    source_wallet_id: dashboard?.wallet_id,
    gross_amount: form.amount,
    selected_currency_balance: form.maxAmount,
    type: 'CryptoTransfers::QsCryptoWithdrawal',
    total_type: 'total_to_withdraw',
  });

export const walletDestination =
  (): TransferPayloadPart =>
  ({ meta }) => ({
    destination_wallet_id: '',
    recipient: meta.destinationId?.value,
    destination_type: 'wallet',
  });

export const blockchainDestination =
  (): TransferPayloadPart =>
  ({ form }) => ({
    blockchain_address: form.address,
    destination_wallet_id: '',
    destination_type: 'blockchain',
  });

export const currencyPayload =
  (): TransferPayloadPart =>
  ({ form }) => {
    // The label "12.50000000 (VLTRN)" gives the code VLTRN and the chain vltrn; a label without
    // brackets gives empty texts for all three fields.
    const code = getCurrencySubstring(form.currency);
    return { chain: code.toLowerCase(), source_currency: code, destination_currency: code };
  };
