import type { Id } from '@/core/data/read';
import * as read from '@/core/data/read';
import { inner } from './readers';

/** A bank account to which a broker is paid. */
export interface P2PBankAccount {
  id: Id;
  accountHolderName?: string;
  /** "Other" when `customBankDetails` names the bank. */
  bankName?: string;
  customBankDetails?: string;
  accountNumber?: string;
  fiatCurrency: { code?: string };
  /** The e-mail address of a Canadian account, for payments by Interac. */
  interacEmail?: string;
  routingNumber?: string;
}

/** The body for a new bank account. All keys are always sent, also those that the account does not need. */
export interface P2PBankAccountForm {
  /** The country's code of two letters. */
  country: string;
  currency: string;
  account_name: string;
  account_number: string;
  is_international_transfer: boolean;
  bank_name: string;
  custom_bank_details: string;
  interac_email: string;
  routing_number: string;
  country_of_residence: string;
  state: string;
  swift_code: string;
  zip_code: string;
  city: string;
  address: string;
  iban_number: string;
}

/** A page outside the app where a broker is paid. */
export interface P2POnlineWallet {
  id: Id;
  walletName?: string;
  url?: string;
  /** The user's own name for this wallet. */
  caption?: string;
}

export interface P2POnlineWalletForm {
  wallet_name: 'online-wallet';
  url: string;
  caption: string;
}

export const readBankAccount = read.record<P2PBankAccount>({
  id: read.requiredId,
  accountHolderName: read.text,
  bankName: read.text,
  customBankDetails: read.text,
  accountNumber: read.text,
  fiatCurrency: inner(read.record<{ code?: string }>({ code: read.text })),
  interacEmail: read.text,
  routingNumber: read.text,
});

export const readOnlineWallet = read.record<P2POnlineWallet>({
  id: read.requiredId,
  walletName: read.text,
  url: read.text,
  caption: read.text,
});
