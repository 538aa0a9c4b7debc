import * as read from '@/core/data/read';
import { id, inner, type Id } from './readers';

/** Where a broker is paid by bank transfer. */
export interface P2PBankAccount {
  id: Id;
  accountHolderName?: string;
  /** "Other" when `customBankDetails` names the bank. */
  bankName?: string;
  customBankDetails?: string;
  accountNumber?: string;
  fiatCurrency: { code?: string };
  /** Canadian accounts. */
  interacEmail?: string;
  routingNumber?: string;
}

/** All keys always go out, those that do not apply as they are held. */
export interface P2PBankAccountForm {
  /** Two letters. */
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
  /** The user's own name for it. */
  caption?: string;
}

export interface P2POnlineWalletForm {
  wallet_name: 'online-wallet';
  url: string;
  caption: string;
}

export const readBankAccount = read.record<P2PBankAccount>({
  id,
  accountHolderName: read.text,
  bankName: read.text,
  customBankDetails: read.text,
  accountNumber: read.text,
  fiatCurrency: inner(read.record<{ code?: string }>({ code: read.text })),
  interacEmail: read.text,
  routingNumber: read.text,
});

export const readOnlineWallet = read.record<P2POnlineWallet>({
  id,
  walletName: read.text,
  url: read.text,
  caption: read.text,
});
