import { isRow, text } from '@/core/data/read';
import type { OfferDetail } from '../../data/offerRecords';
import type { P2PTrade } from '../../data/tradeRecords';

/** Where the owner of an offer is paid by bank transfer. */
export interface OfferBankAccount {
  bankName: string;
  accountHolderName: string;
  accountNumber: string;
  interacEmail: string;
  routingNumber: string;
}

export const NO_BANK_ACCOUNT: OfferBankAccount = {
  bankName: '',
  accountHolderName: '',
  accountNumber: '',
  interacEmail: '',
  routingNumber: '',
};

const BANK_TRANSFER = 'Bank Transfer';

export const isBankTransfer = (offer: OfferDetail | undefined) => offer?.paymentMethod.name === BANK_TRANSFER;

/** The bank account that an offer names as JSON; what cannot be read leaves the one that was known. */
export const offerBankAccount = (
  { bankAccounts }: OfferDetail,
  known: OfferBankAccount = NO_BANK_ACCOUNT,
): OfferBankAccount => {
  if (bankAccounts === undefined) {
    return { ...known, bankName: '', accountHolderName: '', accountNumber: '' };
  }
  try {
    const account: unknown = JSON.parse(bankAccounts);
    const member = (name: keyof OfferBankAccount) => (isRow(account) ? (text(account[name]) ?? '') : '');
    return {
      bankName: member('bankName'),
      accountHolderName: member('accountHolderName'),
      accountNumber: member('accountNumber'),
      interacEmail: member('interacEmail'),
      routingNumber: member('routingNumber'),
    };
  } catch {
    return known;
  }
};

export interface PaymentLine {
  label: string;
  value: string;
}

/** Where the buyer pays: what the taker gave when they sell, else what the offer names. */
export const paymentLines = (
  { seller_payment_method_detail: given = '' }: P2PTrade,
  offer: OfferDetail | undefined,
  account: OfferBankAccount,
): PaymentLine[] => {
  const lines = () => {
    if (!isBankTransfer(offer)) return [{ label: 'Address', value: given || (offer?.tradeDetails ?? '') }];
    const [holder, , bank, number] = given.split(',');
    return [
      { label: 'Bank Name', value: bank || account.bankName },
      { label: 'Account Name', value: holder || account.accountHolderName },
      { label: 'Account Number', value: number || account.accountNumber },
      { label: 'Interac email', value: account.interacEmail },
      { label: 'Routing Number', value: account.routingNumber },
    ];
  };
  return lines().filter(({ value }) => value !== '');
};
