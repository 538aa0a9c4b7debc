/*
 * Shows one saved bank account as a card with the bank and currency on top, the number in the
 * middle, and the holder with a remove button below. Pressing the number copies it and changes its
 * caption for a short while. The card deletes nothing itself: it passes the id to onDelete and
 * shows the progress that its parent reports through isDeleting.
 */
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { Text, View } from 'react-native';
import type { Id } from '@/core/data/read';
import { useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { CopyButton } from '@/ui/CopyButton';
import { useCopyMark } from '@/ui/useCopyMark';
import type { P2PBankAccount } from '../../../data/accountRecords';
import { bankName } from '../rules/accountTexts';
import { useBankAccountStyles } from './bankAccountStyles';

/**
 * How long the caption says that the number was copied: 2000 ms, so two seconds.
 */
const COPIED_FOR_MS = 2000;

interface BankAccountItemProps {
  item: P2PBankAccount;
  /**
   * Locks the remove button and puts a spinner in it, so a second press cannot ask for the same
   * removal again.
   */
  isDeleting: boolean;
  onDelete: (id: Id) => void;
}

/** A saved bank account: its number can be copied, and it can be removed. */
export const BankAccountItem = ({ item, isDeleting, onDelete }: BankAccountItemProps) => {
  const styles = useBankAccountStyles();
  const { colors } = useTheme();
  // One mark for both the copy button, which sets it, and the caption inside, which reads it; with
  // separate ones the caption would not change.
  const marks = useCopyMark(COPIED_FOR_MS);
  // A missing number becomes an empty text, as it goes into spoken labels and the copy button. The
  // currency has no such default: the record must be there, and only its code may be empty, which
  // gives the badge "USD".
  const { accountNumber = '', accountHolderName, fiatCurrency } = item;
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
      <CopyButton
        what={`account number ${accountNumber}`}
        text={accountNumber}
        marks={marks}
        style={styles.numberBox}
      >
        <Text style={[styles.caption, marks.isCopied && styles.copied]}>
          {marks.isCopied ? 'COPIED TO CLIPBOARD' : 'ACCOUNT NUMBER'}
        </Text>
        <Text style={styles.number}>{accountNumber}</Text>
      </CopyButton>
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
