import { isRow, text } from '@/core/data/read';
import type { OfferDetail } from '../../data/offerRecords';
import type { P2PTrade } from '../../data/tradeRecords';

/** The bank account to which the owner of an offer is paid. */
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

/** The bank account that an offer names as JSON; when it cannot be read, the one that was known before. */
export const offerBankAccount = (
  { bankAccounts }: OfferDetail,
  known: OfferBankAccount = NO_BANK_ACCOUNT,
): OfferBankAccount => {
  if (bankAccounts === undefined) {
    return { ...known, bankName: '', accountHolderName: '', accountNumber: '' };
  }
  try {
    const account: unknown = JSON.parse(bankAccounts);
    const member = (name: string) => (isRow(account) ? (text(account[name]) ?? '') : '');
    const bank = member('bankName');
    return {
      bankName: bank === 'Other' ? member('customBankDetails') || bank : bank,
      accountHolderName: member('accountHolderName'),
      accountNumber: member('accountNumber'),
      interacEmail: member('interacEmail'),
      routingNumber: member('routingNumber'),
    };
  } catch {
    return known;
  }
};

/**
 * The account to which the buyer pays: the one that the taker of the offer gave when selling, else the one in
 * the offer.
 */
export const payee = ({ seller_payment_method_detail: given }: P2PTrade, account: OfferBankAccount) => {
  if (!given) return account;
  const [accountHolderName = '', , bankName = '', accountNumber = ''] = given.split(',');
  return { ...NO_BANK_ACCOUNT, accountHolderName, bankName, accountNumber };
};

export interface PaymentLine {
  label: string;
  value: string;
}

/** The lines that tell the buyer where to pay. */
export const paymentLines = (
  trade: P2PTrade,
  offer: OfferDetail | undefined,
  account: OfferBankAccount,
): PaymentLine[] => {
  const lines = () => {
    const address = trade.seller_payment_method_detail || (offer?.tradeDetails ?? '');
    // Wire transfers and the like have other names than "Bank Transfer", but also go to an account.
    const isToAccount = isBankTransfer(offer) || (address === '' && account.accountNumber !== '');
    if (!isToAccount) {
      return [{ label: 'Address', value: address }];
    }
    const { bankName, accountHolderName, accountNumber, interacEmail, routingNumber } = payee(trade, account);
    return [
      { label: 'Bank Name', value: bankName },
      { label: 'Account Name', value: accountHolderName },
      { label: 'Account Number', value: accountNumber },
      { label: 'Interac email', value: interacEmail },
      { label: 'Routing Number', value: routingNumber },
    ];
  };
  return lines().filter(({ value }) => value !== '');
};
