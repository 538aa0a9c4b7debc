/*
 * Shows the saved online wallets through the shared accounts page and lets each be removed. The
 * wallets query feeds the page and is also what useRemoval reads again after a delete, so the rows
 * follow the server's answer instead of being taken out by hand.
 */
import { useAppNavigation } from '@/core/navigation/hooks';
import { navigationRef } from '@/core/navigation/navigationRef';
import { useDeleteOnlineWallet, useOnlineWallets } from '../../../data/p2pHooks';
import { AccountsPage } from '../components/AccountsPage';
import { OnlineWalletItem } from '../components/OnlineWalletItem';
import { OnlineWalletSkeleton } from '../components/OnlineWalletSkeleton';
import { useRemoval } from '../hooks/useRemoval';

/** The pages outside the app where others pay. */
export const OnlineWalletList = () => {
  const navigation = useAppNavigation();
  const wallets = useOnlineWallets();
  const { mutateAsync: remove } = useDeleteOnlineWallet();
  // removedId holds one id at most, so a single row is busy at a time; it is cleared after a
  // failure too, which makes the row usable again.
  const { removedId, handleDelete } = useRemoval({
    remove,
    // The promise is returned because useRemoval waits for it and looks in its data for the
    // removed id.
    reload: () => wallets.refetch({ cancelRefetch: false }),
    failureTitle: 'Could not delete wallet',
    place: 'your online wallets',
    view: () => navigationRef.navigate('OnlineWalletList'),
  });
  return (
    <AccountsPage
      title="Online Wallets"
      query={wallets}
      skeleton={<OnlineWalletSkeleton />}
      empty={{ title: 'No online wallet here yet', subtitle: 'Start by adding a new online wallet' }}
      renderAccount={(wallet) => (
        <OnlineWalletItem item={wallet} isDeleteLoading={wallet.id === removedId} onDelete={handleDelete} />
      )}
      addLabel="Add online wallet"
      onAdd={() => navigation.navigate('AddOnlineWallet')}
    />
  );
};
