import type { P2PBankAccount, P2POnlineWallet } from '../../../data/accountRecords';

/** A bank that is none of the listed ones has its name beside it. */
export const bankName = ({ bankName: name, customBankDetails }: P2PBankAccount) =>
  name === 'Other' ? customBankDetails : name;

export const walletKind = ({ walletName = '' }: P2POnlineWallet) =>
  walletName.replace(/-/g, ' ').toUpperCase();

/** Why a wallet cannot be called that. */
export const captionMistake = (caption: string): string | undefined => {
  const name = caption.trim();
  if (!name) return 'Please enter a caption.';
  if (!/^[A-Za-z0-9\s.,!?]*$/.test(name)) return 'Caption should not contain special characters.';
  return /quimbelsarnix/i.test(name) ? "Caption cannot contain 'quimbelsarnix'." : undefined;
};
