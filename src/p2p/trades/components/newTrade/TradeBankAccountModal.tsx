/*
 * Shows a selector row that opens a bottom sheet with the user's bank accounts, and reports the
 * picked one to the parent as text. The accounts are read as soon as the component mounts, so the
 * sheet can often open with its rows in place. The choice is kept here for the selector and the
 * check mark, and handed to the parent at the same moment.
 */
import { useQuery } from '@tanstack/react-query';
import { useRef, useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useTheme } from '@/core/theme/ThemeContext';
import { chosenWhen } from '@/platform/chosen';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import { FixedBottomSheet, type FixedSheetHandle } from '@/ui/FixedBottomSheet';
import { PrimaryButton } from '@/ui/PrimaryButton';
import p2pRepository from '../../../data/P2PRepository';
import { accountText } from '../../rules/newTrade';
import { useCreateTradeStyles } from './useCreateTradeStyles';

/** The user's bank accounts, read once for each visit of the page. */
const useAccounts = () => {
  // Date.now is passed uncalled, so React runs it only for the first render. The time stays the
  // same while the component is mounted, and a new mount gets a new query key.
  const [visit] = useState(Date.now);
  // Infinite staleness stops automatic re-reading, while refetch still works; a gcTime of 0 drops
  // the accounts once nobody uses them.
  return useQuery({
    queryKey: ['p2p', 'trade-accounts', visit],
    queryFn: () => p2pRepository.getBankAccounts(),
    staleTime: Infinity,
    gcTime: 0,
  });
};

interface TradeBankAccountModalProps {
  disabled?: boolean;
  /**
   * Gets the text made by accountText, not the id of the account.
   */
  setParentSelectedAccount: (account: string) => void;
}

/** Asks a user who sells to which of the saved bank accounts the buyer should pay. */
export const TradeBankAccountModal = ({
  disabled = false,
  setParentSelectedAccount,
}: TradeBankAccountModalProps) => {
  const styles = useCreateTradeStyles();
  const { colors } = useTheme();
  const navigation = useAppNavigation();
  const sheet = useRef<FixedSheetHandle>(null);
  const [chosen, setChosen] = useState<string>();
  // The empty default makes loading, failure and no accounts look alike by length, so isFetching
  // and isError have to tell them apart.
  const { data: accounts = [], isError, isFetching, refetch } = useAccounts();

  // An empty list is read again on opening, which covers a failed read as well as an account added
  // since. The sheet opens without waiting for the answer.
  const open = () => {
    if (accounts.length === 0) void refetch();
    sheet.current?.open();
  };

  // Called only when the list is empty and no read is running, so neither message flashes up
  // during loading.
  const renderNone = () =>
    isError ? (
      <ErrorState isPart message="Your bank accounts could not be read." onRetry={() => void refetch()} />
    ) : (
      <EmptyState isPart icon="wallet-outline" title="You have no bank account yet." subtitle="">
        <PrimaryButton
          title="Add New Bank Account"
          buttonStyle={styles.add}
          onPress={() => {
            // Closed before leaving, or the sheet would still be open on return if this page stays
            // mounted.
            sheet.current?.close();
            navigation.navigate('AddBankAccount');
          }}
        />
      </EmptyState>
    );

  return (
    <>
      <TouchableOpacity
        role="button"
        activeOpacity={0.7}
        disabled={disabled}
        style={styles.selector}
        onPress={open}
      >
        <View style={styles.selectorTexts}>
          <Text style={styles.selectorLabel}>{chosen ? 'Bank Transfer' : 'Payment method'}</Text>
          <Text style={styles.selectorText}>{chosen ?? 'Choose Payment Method'}</Text>
        </View>
        {chosen ? (
          <Text style={styles.change}>Change</Text>
        ) : (
          <Ionicons name="chevron-forward" size={20} color={colors.lightGray} />
        )}
      </TouchableOpacity>
      <FixedBottomSheet
        ref={sheet}
        height={400}
        openDuration={250}
        customStyles={{ container: styles.sheet }}
      >
        <Text role="heading" style={styles.sheetTitle}>
          Select Bank Account
        </Text>
        <ScrollView keyboardShouldPersistTaps="handled">
          {accounts.length === 0 && !isFetching ? renderNone() : null}
          {accounts.map((account) => {
            // One string serves as the label, the mark and the reported value, so all three agree.
            const text = accountText(account);
            return (
              <TouchableOpacity
                key={account.id}
                role="button"
                {...chosenWhen(text === chosen)}
                activeOpacity={0.7}
                style={styles.account}
                onPress={() => {
                  setChosen(text);
                  setParentSelectedAccount(text);
                  sheet.current?.close();
                }}
              >
                <Text style={styles.accountText}>{text}</Text>
                {text === chosen ? <Ionicons name="checkmark" size={20} color={colors.primary} /> : null}
              </TouchableOpacity>
            );
          })}
        </ScrollView>
      </FixedBottomSheet>
    </>
  );
};
