import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { ActivityIndicator, Text, View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { useCopyMark } from '@/ui/useCopyMark';
import type { P2PBankAccount } from '../../../data/accountRecords';
import type { Id } from '../../../data/readers';
import { bankName } from '../rules/accountTexts';
import { useBankAccountStyles } from './bankAccountStyles';

const COPIED_FOR_MS = 2000;

interface BankAccountItemProps {
  item: P2PBankAccount;
  isDeleting: boolean;
  onDelete: (id: Id) => void;
}

/** A saved bank account: its number can be copied, and it can be removed. */
export const BankAccountItem = ({ item, isDeleting, onDelete }: BankAccountItemProps) => {
  const styles = useBankAccountStyles();
  const { colors } = useTheme();
  const { isCopied, copy } = useCopyMark(COPIED_FOR_MS);
  const { accountNumber = '', accountHolderName, fiatCurrency } = item;
  const copyToClipboard = () => {
    if (!isCopied) void copy(accountNumber);
  };
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <View style={styles.icon}>
          <MaterialCommunityIcons aria-hidden name="bank-outline" size={22} color={colors.primary} />
        </View>
        <Text numberOfLines={2} style={[styles.bank, styles.grows]}>
          {bankName(item)}
        </Text>
        <Text style={styles.badge}>{fiatCurrency.code || 'USD'}</Text>
      </View>
      <TouchableOpacity
        role="button"
        aria-label={`${isCopied ? 'Copied' : 'Copy'} account number ${accountNumber}`}
        style={styles.numberBox}
        onPress={copyToClipboard}
      >
        <View style={styles.grows}>
          <Text style={[styles.caption, isCopied && styles.copied]}>
            {isCopied ? 'COPIED TO CLIPBOARD' : 'ACCOUNT NUMBER'}
          </Text>
          <Text style={styles.number}>{accountNumber}</Text>
        </View>
        <Ionicons
          name={isCopied ? 'checkmark' : 'copy-outline'}
          size={20}
          color={isCopied ? colors.success : colors.primary}
        />
      </TouchableOpacity>
      <View style={styles.row}>
        <View style={styles.grows}>
          <Text style={styles.caption}>ACCOUNT HOLDER</Text>
          <Text numberOfLines={1} style={styles.holder}>
            {accountHolderName}
          </Text>
        </View>
        <TouchableOpacity
          role="button"
          aria-label={`Remove account ${accountNumber}`}
          aria-busy={isDeleting}
          disabled={isDeleting}
          style={styles.remove}
          onPress={() => onDelete(item.id)}
        >
          {isDeleting ? (
            <ActivityIndicator size="small" color={colors.error} />
          ) : (
            <>
              <Ionicons name="trash-outline" size={16} color={colors.error} />
              <Text style={styles.removeText}>Remove</Text>
            </>
          )}
        </TouchableOpacity>
      </View>
    </View>
  );
};
