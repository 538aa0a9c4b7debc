/*
 * Offers the saved online wallets in an AccountPicker and passes on the chosen one. Because a
 * loading text is given, the field itself stands there during the read, and not a grey bone.
 */
import { useAppNavigation } from '@/core/navigation/hooks';
import { PrimaryButton } from '@/ui/PrimaryButton';
import type { P2POnlineWallet } from '../../../data/accountRecords';
import { useOnlineWallets } from '../../../data/p2pHooks';
import { AccountPicker } from './AccountPicker';

interface OnlineWalletProps {
  /**
   * Takes a list with exactly one wallet in it; the single choice is wrapped before it is passed
   * on.
   */
  handleOnlineWallet: (wallets: [P2POnlineWallet]) => void;
}

/** The online wallets that the user has saved. */
export const OnlineWallet = ({ handleOnlineWallet }: OnlineWalletProps) => {
  const navigation = useAppNavigation();
  return (
    <AccountPicker
      label="Select Online Wallet*"
      placeholder="Choose Online Wallet"
      title="Select Wallet"
      loadingText="Loading wallets..."
      query={useOnlineWallets()}
      textOf={({ caption = '' }) => `${caption}, Online wallets`}
      onChoose={(wallet) => handleOnlineWallet([wallet])}
      note="To use an online wallet payment method you must first add the online wallet."
    >
      <PrimaryButton title="Go to Online Wallets" onPress={() => navigation.navigate('OnlineWalletList')} />
    </AccountPicker>
  );
};
