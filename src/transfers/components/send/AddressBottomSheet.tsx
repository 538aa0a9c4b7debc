import { Text } from 'react-native';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { EmptyState } from '@/ui/EmptyState';
import { SheetScrollView } from '@/ui/Sheet';
import type { ContactWalletAddress } from '../../data/payoutRecords';
import { useBottomSheetStyles } from './sheetStyles';

interface AddressBottomSheetProps {
  contacts?: ContactWalletAddress[];
  onSelect: (contact: ContactWalletAddress) => void;
}

export const AddressBottomSheet = ({ contacts = [], onSelect }: AddressBottomSheetProps) => {
  const styles = useBottomSheetStyles();
  if (contacts.length === 0) {
    return (
      <EmptyState
        title="No contacts found"
        subtitle="Start by adding contacts"
        icon="wallet-outline"
        containerStyle={{ minHeight: 0 }}
      />
    );
  }
  return (
    <SheetScrollView contentContainerStyle={styles.content}>
      <Text role="heading" style={styles.title}>
        Select Wallet Address
      </Text>
      {contacts.map((contact, place) => (
        <TouchableOpacity
          key={contact.id}
          role="button"
          style={[styles.row, place > 0 && styles.line]}
          onPress={() => onSelect(contact)}
        >
          <Text style={styles.label}>{contact.wallet_label}</Text>
          <Text numberOfLines={1} ellipsizeMode="middle" style={styles.address}>
            {contact.address}
          </Text>
        </TouchableOpacity>
      ))}
    </SheetScrollView>
  );
};
