/*
 * Holds the bank accounts and online wallets to which a person is paid. Starting entries are
 * filled up with defaults, while entries added later are checked first and stored from the form.
 * The add functions answer a message when they refuse and undefined when they have saved, so a
 * truthy result means failure. Removal works on whichever list the caller passes in.
 */
import type {
  P2PBankAccount,
  P2PBankAccountForm,
  P2POnlineWallet,
  P2POnlineWalletForm,
} from '@/p2p/data/accountRecords';
import { shareOfPerson, type Person } from './person';

/**
 * One counter serves both lists and all people, so generated ids, from 301 on, never repeat
 * between a bank account and a wallet.
 */
let lastId = 300;

/** The accounts to which a person is paid. `bank_accounts` and `online_wallets` may set the start. */
export const paymentAccountsOf = shareOfPerson((_person, given) => ({
  bankAccounts: ((given.bank_accounts as Partial<P2PBankAccount>[] | undefined) ?? []).map(
    (account): P2PBankAccount => ({
      id: ++lastId,
      accountHolderName: 'Ada Moreno',
      bankName: 'Access Bank',
      customBankDetails: '',
      accountNumber: '0123456789',
      fiatCurrency: { code: 'NGN' },
      ...account,
    }),
  ),
  onlineWallets: ((given.online_wallets as Partial<P2POnlineWallet>[] | undefined) ?? []).map(
    (wallet): P2POnlineWallet => ({
      id: ++lastId,
      walletName: 'online-wallet',
      url: 'https://pay.example/ada',
      caption: 'Everyday wallet',
      ...wallet,
    }),
  ),
}));

/**
 * The order matters: only the first missing field is reported.
 */
const NEEDED = ['country', 'currency', 'account_name', 'account_number', 'bank_name'] as const;

/** Saves an account, or answers why it could not. */
export const addBankAccount = (person: Person, form: Partial<P2PBankAccountForm>): string | undefined => {
  // An empty text counts as missing too. Without `account_number`, the answer is "account number
  // can't be blank".
  const missing = NEEDED.find((name) => !form[name]);
  if (missing) return `${missing.replaceAll('_', ' ')} can't be blank`;
  const { bankAccounts } = paymentAccountsOf(person);
  // Compares exact texts, and only within this person's accounts; two people may hold the same
  // number.
  if (bankAccounts.some(({ accountNumber }) => accountNumber === form.account_number)) {
    return 'Account number has already been taken';
  }
  bankAccounts.push({
    id: ++lastId,
    accountHolderName: form.account_name,
    bankName: form.bank_name,
    customBankDetails: form.custom_bank_details,
    accountNumber: form.account_number,
    fiatCurrency: { code: form.currency },
    interacEmail: form.interac_email,
    routingNumber: form.routing_number,
  });
  return undefined;
};

export const addOnlineWallet = (person: Person, form: Partial<P2POnlineWalletForm>): string | undefined => {
  if (!form.caption) return "Caption can't be blank";
  const { onlineWallets } = paymentAccountsOf(person);
  onlineWallets.push({ id: ++lastId, walletName: form.wallet_name, url: form.url, caption: form.caption });
  return undefined;
};

/** Takes an entry out of one of a person's lists; false when it is not there. */
export const removeAccount = (accounts: { id: string | number }[], id: string): boolean => {
  // Ids are compared as text, since the stored ones may be numbers: '301' finds 301.
  const place = accounts.findIndex((account) => String(account.id) === id);
  // Changes the caller's list in place. Without the check, a place of -1 would make splice remove
  // the last entry.
  if (place >= 0) accounts.splice(place, 1);
  return place >= 0;
};
