/*
 * Offers the saved bank accounts in an AccountPicker and hands the chosen one, as a whole record,
 * to the caller. The button below leads to the list of accounts, where new ones are added.
 */
import { useAppNavigation } from '@/core/navigation/hooks';
import { PrimaryButton } from '@/ui/PrimaryButton';
import type { P2PBankAccount } from '../../../data/accountRecords';
import { useBankAccounts } from '../../../data/p2pHooks';
import { AccountPicker } from './AccountPicker';

interface BankAccountProps {
  /**
   * Gets the full account and not just its id, because the picker looks the record up by its key.
   */
  handleBankAccount: (account: P2PBankAccount) => void;
}

/** The bank accounts that the user has saved. */
export const BankAccount = ({ handleBankAccount }: BankAccountProps) => {
  const navigation = useAppNavigation();
  return (
    <AccountPicker
      placeholder="Choose Bank Account"
      query={useBankAccounts()}
      textOf={({ accountHolderName = '', bankName = '' }) => `${accountHolderName} • ${bankName}`}
      onChoose={handleBankAccount}
      note="You must add a bank account to your profile before you can list it as a payment method."
    >
      <PrimaryButton
        title="Add New Bank Account"
        icon="add"
        onPress={() => navigation.navigate('BankAccountList')}
      />
    </AccountPicker>
  );
};
