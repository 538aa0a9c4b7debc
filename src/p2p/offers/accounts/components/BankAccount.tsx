import { useAppNavigation } from '@/core/navigation/hooks';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { PrimaryButton } from '@/ui/PrimaryButton';
import type { P2PBankAccount } from '../../../data/accountRecords';
import { useBankAccounts } from '../../../data/p2pHooks';
import { AccountPicker } from './AccountPicker';

interface BankAccountProps {
  handleBankAccount: (account: P2PBankAccount) => void;
}

/** The bank accounts that the user has saved. */
export const BankAccount = ({ handleBankAccount }: BankAccountProps) => {
  const navigation = useAppNavigation();
  const { colors } = useTheme();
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
        icon={<Ionicons name="add" size={20} color={colors.white} />}
        onPress={() => navigation.navigate('BankAccountList')}
      />
    </AccountPicker>
  );
};
