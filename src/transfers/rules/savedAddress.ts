import { withLatest } from '@/core/flow/withLatest';
import type { ContactWalletAddress, WalletDetails } from '../data/payoutRecords';
import { validateWalletAddress } from './walletAddress';

const USUAL_COIN = 'USDT';

/** The codes of a list, each once. */
export const codesIn = (items: { value: string }[] = []): string[] => [
  ...new Set(items.map(({ value }) => value).filter(Boolean)),
];

/** The coin of a chain that a person most likely wants. */
export const usualCoin = (coins: string[]): string =>
  coins.includes(USUAL_COIN) ? USUAL_COIN : (coins[0] ?? '');

/** A saved wallet as it stands in the form that changes it. */
export const detailsOf = (saved: Partial<ContactWalletAddress>): WalletDetails => {
  const { coin = '', chain = '', wallet_label = '', address = '', tag = '' } = saved;
  return { coin, chain, wallet_label, address, tag: tag.trim() };
};

/** What is saved of a form that rests on `base`, for a wallet that has changed by now. */
export const latestDetails = (
  form: WalletDetails,
  base: WalletDetails | undefined,
  now: Partial<ContactWalletAddress>,
): WalletDetails => withLatest(form, base, detailsOf(now), [['coin', 'chain', 'address', 'tag']]);

/** The text field that has to be mended, if the mistake is in one. */
export const fieldToMend = ({ coin, wallet_label, address, tag }: WalletDetails, isAcknowledged: boolean) => {
  if (!wallet_label) return 'wallet_label';
  if (!address) return 'address';
  if (coin === 'XLM' && !tag) return 'tag';
  return isAcknowledged ? 'address' : undefined;
};

/** Why an outside wallet cannot be saved as it was entered; nothing if it can. */
export const mistakeIn = async (
  { chain, coin, wallet_label, address, tag }: WalletDetails,
  isAcknowledged: boolean,
): Promise<string | undefined> => {
  if (!chain || !coin || !wallet_label || !address) return 'Please fill all required fields';
  if (coin === 'XLM' && !tag) return 'Please enter tag for XLM wallet';
  if (!isAcknowledged) return 'Please accept the conditions';
  return (await validateWalletAddress(chain, address))
    ? undefined
    : 'Invalid wallet address for selected chain';
};
