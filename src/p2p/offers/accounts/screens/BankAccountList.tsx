/*
 * Joins the query of the bank accounts, their removal and the shared accounts page. A delete in a
 * row goes to useRemoval, which removes the account and reads this same query again, so the page
 * and the removal work on one list.
 */
import { useAppNavigation } from '@/core/navigation/hooks';
import { navigationRef } from '@/core/navigation/navigationRef';
import { useBankAccounts, useDeleteBankAccount } from '../../../data/p2pHooks';
import { AccountsPage } from '../components/AccountsPage';
import { BankAccountItem } from '../components/BankAccountItem';
import { BankAccountSkeleton } from '../components/BankAccountSkeleton';
import { useRemoval } from '../hooks/useRemoval';

/** The bank accounts that others pay into. */
export const BankAccountList = () => {
  const navigation = useAppNavigation();
  const accounts = useBankAccounts();
  const { mutateAsync: remove } = useDeleteBankAccount();
  const { removedId, handleDelete } = useRemoval({
    remove,
    // With cancelRefetch false, a read that is already running is joined instead of being dropped
    // and started anew.
    reload: () => accounts.refetch({ cancelRefetch: false }),
    failureTitle: 'Could not delete account',
    place: 'your bank accounts',
    // Used from a message after leaving, when this screen's own navigation may no longer serve.
    view: () => navigationRef.navigate('BankAccountList'),
  });
  return (
    <AccountsPage
      title="Bank Accounts"
      query={accounts}
      skeleton={<BankAccountSkeleton />}
      empty={{ title: 'No Bank Account added here yet', subtitle: 'Start by adding a new bank account' }}
      renderAccount={(account) => (
        <BankAccountItem item={account} isDeleting={account.id === removedId} onDelete={handleDelete} />
      )}
      addLabel="Add bank account"
      onAdd={() => navigation.navigate('AddBankAccount')}
    />
  );
};
