/*
 * Lists the saved outside wallets and lets the person add, edit or delete them. A tap on a row
 * stores that contact and opens the manage sheet; from there the path leads to the edit page, or
 * after a pause to a second sheet that asks before deleting. Both sheets and the actions work on
 * the same contact, so it has to be chosen before a sheet opens. A failed deletion is told here
 * or, if the person has moved on, through tellAfterLeaving.
 */
import { useEffect, useRef, useState } from 'react';
import { FlatList, Text } from 'react-native';
import { refusalWords } from '@/core/errors/errorPipeline';
import { useSaving } from '@/core/flow/formBase';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { undone } from '@/core/flow/undone';
import { useAppNavigation } from '@/core/navigation/hooks';
import { navigationRef } from '@/core/navigation/navigationRef';
import { useScreen } from '@/core/navigation/useScreen';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { AddButton, BELOW_LIST } from '@/ui/AddButton';
import type { BottomSheetHandle } from '@/ui/AppBottomSheet';
import { Container } from '@/ui/Container';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import { pageBody } from '@/ui/pageFrame';
import { RefreshNotice } from '@/ui/RefreshNotice';
import { ContactRow } from '../components/contacts/ContactRow';
import { DeleteContactSheet } from '../components/contacts/DeleteContactSheet';
import { ManageContactSheet } from '../components/contacts/ManageContactSheet';
import type { ContactWalletAddress } from '../data/payoutRecords';
import { payoutQueryKeys, usePayout } from '../hooks/usePayout';

/** The time until the question opens: the sheet before it has closed by then. */
const CONFIRMATION_AFTER_MS = 500;

/** The outside wallets that the user has saved, the latest on top. */
export const MyContacts = () => {
  const navigation = useAppNavigation();
  const { isInFront, showAlert } = useScreen();
  const tellAfterLeaving = useTellAfterLeaving();
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const { walletQuery, deleteWallet } = usePayout();
  // isRefetchError means that a later read failed while an earlier list is still held. The list
  // then stays visible, with the notice above it.
  const { data: wallets, isLoading, isRefetchError, isRefetching, refetch } = walletQuery;
  const runOnce = useOneAtATime();
  // Keeps the record as it was when tapped. The lookup below prefers the list's present version:
  // if id 7 was tapped as "Old" and a new read calls it "New", the sheets show "New". If the list
  // no longer has the id, the tapped record stays in use.
  const [chosen, setChosen] = useState<ContactWalletAddress>();
  // It may be saved while its sheet is open. One that was just added has no id yet.
  const contact = wallets?.find(({ id }) => id && id === chosen?.id) ?? chosen;
  // Compares by id, which is also the last part of the record key that the edit page saves under.
  // A save begun there can therefore still show on this contact's sheet.
  const isSaving = useSaving(payoutQueryKeys.all).includes(contact?.id);
  const manageSheet = useRef<BottomSheetHandle>(null);
  const deleteSheet = useRef<BottomSheetHandle>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Without this, a timer started just before leaving would still fire after the page is gone.
  useEffect(() => () => clearTimeout(timer.current), []);

  const manage = (tapped: ContactWalletAddress) => {
    setChosen(tapped);
    manageSheet.current?.open();
  };

  // Hands over the contact as the list has it now, not as it was tapped, so the edit form begins
  // from the newer details.
  const edit = () => {
    manageSheet.current?.close();
    navigation.navigate('NewContact', { edit: true, item: contact });
  };

  // Closes one sheet and opens the next after a pause. Clearing the earlier timer first means that
  // two quick taps lead to one opening, timed from the second tap.
  const askToDelete = () => {
    manageSheet.current?.close();
    clearTimeout(timer.current);
    timer.current = setTimeout(() => {
      // The person may have gone to another page within the half second, and the question should
      // not open behind it.
      if (isInFront()) deleteSheet.current?.open();
    }, CONFIRMATION_AFTER_MS);
  };

  // Runs through runOnce from the confirm button. Success closes the question; failure returns
  // early and leaves it open.
  const remove = async () => {
    if (!contact) return;
    // The defaults fill in for fields that are undefined, so that the request carries a string for
    // each of them; a null would pass through unchanged.
    const { id, wallet_label = '', address, chain = '', coin = '' } = contact;
    try {
      await deleteWallet.mutateAsync({ id, wallet: { wallet_label, address, chain, coin } });
    } catch (failure) {
      // The sheet with the question stays open, so that the person can try again.
      const told = undone(failure, {
        title: 'Contact Not Deleted',
        reason: `The address of ${wallet_label} is still saved.`,
        place: 'your contacts',
        // Goes through the shared navigationRef and not this page's navigation, because the
        // message can be read after the page has been left.
        view: () => navigationRef.navigate('MyContacts'),
      });
      const reason = refusalWords(failure);
      // tellAfterLeaving is asked first. If it takes the message, nothing is shown here, so the
      // person is not told twice; otherwise an alert appears if there are words for the refusal.
      if (!tellAfterLeaving(...told) && reason) showAlert('Error', reason);
      return;
    }
    deleteSheet.current?.close();
  };

  // Chooses what stands in place of the rows. FlatList shows it only while its data is empty,
  // though the choice is made on each render.
  const instead = () => {
    if (isLoading) {
      return <ActivityIndicator aria-label="Loading" color={colors.primary} style={styles.spinner} />;
    }
    // Not loading and still no list means that the read failed. An empty array is truthy and
    // passes on to "No Contacts Found".
    if (!wallets) return <ErrorState onRetry={() => void refetch()} />;
    return <EmptyState title="No Contacts Found" subtitle="Start by adding contacts" icon="wallet-outline" />;
  };

  // The list is copied before it is reversed, since reverse() changes an array in place and would
  // turn the query's own data round on each render. The key joins id and place, so two contacts
  // without an id still differ: undefined-0 and undefined-1.
  return (
    <Container title="My Contacts Wallet Addresses" navigation={navigation} disableScroll>
      <FlatList
        data={wallets && [...wallets].reverse()}
        keyExtractor={({ id }, place) => `${id}-${place}`}
        contentContainerStyle={styles.content}
        ListHeaderComponent={
          <>
            <RefreshNotice isOnPage readings={[{ isOutdated: isRefetchError, isRefetching, refetch }]} />
            <Text style={styles.intro}>
              Save your contacts crypto wallet addresses* to easily send/transfer crypto to your contacts.
            </Text>
          </>
        }
        ListEmptyComponent={instead()}
        renderItem={({ item }) => <ContactRow contact={item} onPress={manage} />}
      />
      <AddButton label="Add contact" onPress={() => navigation.navigate('NewContact')} />
      <ManageContactSheet
        ref={manageSheet}
        contact={contact}
        isSaving={isSaving}
        onClose={() => manageSheet.current?.close()}
        onEdit={edit}
        onDelete={askToDelete}
      />
      <DeleteContactSheet
        ref={deleteSheet}
        label={contact?.wallet_label}
        isDeleting={deleteWallet.isPending}
        onCancel={() => deleteSheet.current?.close()}
        onConfirm={() => void runOnce(remove)}
      />
    </Container>
  );
};

const createStyles = themed(({ colors, spacing, typography }) => ({
  content: {
    ...pageBody,
    paddingBottom: BELOW_LIST,
  },
  intro: {
    marginBottom: spacing.lg,
    color: colors.textMuted,
    fontSize: typography.sizes.md,
    lineHeight: typography.lineHeights.normal,
  },
  spinner: { marginTop: spacing.xxxl },
}));
