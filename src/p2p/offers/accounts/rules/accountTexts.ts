import type { P2PBankAccount, P2POnlineWallet } from '../../../data/accountRecords';

/** The name of an account's bank; the user has typed it if the bank is not in the list. */
export const bankName = ({ bankName: name, customBankDetails }: P2PBankAccount) =>
  name === 'Other' ? customBankDetails : name;

export const walletKind = ({ walletName = '' }: P2POnlineWallet) =>
  walletName.replace(/-/g, ' ').toUpperCase();

/** What is wrong with the name that the user gives to a wallet. */
export const captionMistake = (caption: string): string | undefined => {
  const name = caption.trim();
  if (!name) return 'Please enter a caption.';
  if (!/^[A-Za-z0-9\s.,!?]*$/.test(name)) return 'Caption should not contain special characters.';
  return /quimbelsarnix/i.test(name) ? "Caption cannot contain 'quimbelsarnix'." : undefined;
};
