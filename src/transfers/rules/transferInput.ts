import type { DashboardRecord } from '@/core/data/DashboardRepository';
import type { TransferRecipient } from '../data/cryptoTransferRecords';

/** The part of a wallet's record that a send needs; a store's wallet has no more than this. */
export type DashboardBalances = Pick<
  DashboardRecord,
  'wallet_id' | 'wallet_balances' | 'alternate_currency' | 'rate_alternate_currency_usd'
>;

export interface TransferForm {
  /** The amount as typed: digits and at most one point. */
  amount: string;
  maxAmount: number;
  memo?: string;
  reference?: string;
  address?: string;
  /** The label of the currency, which `getCurrencySubstring` reads. */
  currency?: string;
}

export interface TransferMeta {
  destinationId?: TransferRecipient;
}

/** All that a send is checked by and its request is made of. */
export interface TransferInput {
  form: TransferForm;
  meta: TransferMeta;
  dashboard: DashboardBalances | undefined;
}

export type TransferErrorCode =
  | 'INVALID_AMOUNT'
  | 'INSUFFICIENT_BALANCE'
  | 'NO_RECIPIENT'
  | 'NO_ADDRESS'
  | 'INVALID_ADDRESS'
  | 'SELF_SEND'
  | 'INVALID_DESCRIPTION'
  | 'SERVER_ERROR';
