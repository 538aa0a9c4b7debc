/*
 * Shows the saved wallet addresses in a bottom sheet and hands the touched contact to the caller
 * through `onSelect`. It fetches nothing on its own: the page passes in the whole wallet query,
 * and its flags decide which of four views appears. The checks run in a fixed order, loading,
 * failure, empty, then the list, and each relies on the earlier ones having returned. Closing the
 * sheet is left to the caller.
 */
import { Text } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import { RefreshNotice } from '@/ui/RefreshNotice';
import { SheetScrollView } from '@/ui/Sheet';
import type { ContactWalletAddress } from '../../data/payoutRecords';
import type { usePayout } from '../../hooks/usePayout';
import { useBottomSheetStyles } from './sheetStyles';

interface AddressBottomSheetProps {
  saved: ReturnType<typeof usePayout>['walletQuery'];
  onSelect: (contact: ContactWalletAddress) => void;
}

export const AddressBottomSheet = ({ saved, onSelect }: AddressBottomSheetProps) => {
  const styles = useBottomSheetStyles();
  const { colors } = useTheme();
  const { data: contacts, isLoading, isRefetchError, isRefetching, refetch } = saved;
  // This has to come before the next check, because contacts that are still undefined would
  // otherwise show as an error.
  if (isLoading) {
    return (
      <ActivityIndicator size="large" color={colors.primary} aria-label="Loading" style={styles.middle} />
    );
  }
  // A failed refetch replaces the sheet only when there is nothing to show. With three contacts at
  // hand the list stays and the `RefreshNotice` gets the failure; with none, an error with a retry
  // is shown instead of "No contacts found".
  if (!contacts || (isRefetchError && contacts.length === 0)) {
    return <ErrorState isPart onRetry={() => void refetch()} />;
  }
  if (contacts.length === 0) {
    return (
      <EmptyState
        isPart
        title="No contacts found"
        subtitle="Start by adding contacts"
        icon="wallet-outline"
      />
    );
  }
  // The key joins id and position, so two entries with the same id still get distinct keys.
  return (
    <SheetScrollView contentContainerStyle={styles.content}>
      <Text role="heading" style={styles.title}>
        Select Wallet Address
      </Text>
      <RefreshNotice isOnPage readings={[{ isOutdated: isRefetchError, isRefetching, refetch }]} />
      {contacts.map((contact, place) => (
        <TouchableOpacity
          key={`${contact.id}-${place}`}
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
