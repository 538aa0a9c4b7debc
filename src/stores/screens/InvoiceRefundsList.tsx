/*
 * Shows a store's invoices and refunds under two tabs, and opens the detail, creation, editing and
 * download of invoices from there. Both lists are read from the start, and the active tab picks
 * which one is shown, refetched and reported on. Editing happens in a bottom sheet: a press on a
 * card fills edited, then opens the sheet, and the sheet closes when the form reports a save. The
 * ids in saving mark the cards being saved and decide whether the sheet may be dismissed.
 */
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { useCallback, useRef, useState } from 'react';
import { FlatList, View } from 'react-native';
import { useSaving } from '@/core/flow/formBase';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { useWhenSeen } from '@/core/navigation/useWhenSeen';
import { useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { Container } from '@/ui/Container';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import { FixedBottomSheet, type FixedSheetHandle } from '@/ui/FixedBottomSheet';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { RefreshNotice } from '@/ui/RefreshNotice';
import { useIsLate } from '@/ui/StillLooking';
import { EditInvoice } from '../components/invoices/EditInvoice';
import { InvoiceCard } from '../components/invoices/InvoiceCard';
import { ListTabs, type ListTab } from '../components/invoices/ListTabs';
import { RecordFacts } from '../components/invoices/RecordFacts';
import { useInvoiceListStyles } from '../components/invoices/useInvoiceListStyles';
import { useStoreInvoices, useStoreRefunds } from '../data/storeHooks';
import { storeQueryKeys } from '../data/storeQueries';
import type { StoreInvoice, StoreRefund } from '../data/storeRecords';
import { useInvoiceDownload } from '../hooks/useInvoiceDownload';
import { editFormOf, type InvoiceEditForm } from '../rules/invoices/editInvoice';
import { isForbidden } from '../rules/invoices/refund';

const SHEET_HEIGHT = 700;
const SHEET_OPENS_IN_MS = 250;

/** The invoices of a store and what it paid back. */
export const InvoiceRefundsList = () => {
  const navigation = useAppNavigation();
  const { storeId } = useRouteParams<'StoreInvoice'>();
  const styles = useInvoiceListStyles();
  const { colors } = useTheme();
  const [tab, setTab] = useState<ListTab>('Invoices');
  const invoices = useStoreInvoices(storeId);
  const refunds = useStoreRefunds(storeId);
  const { downloadingId, handleDownloadInvoice } = useInvoiceDownload(storeId);
  const sheet = useRef<FixedSheetHandle>(null);
  // Stays set after the sheet closes, so the id remains known while its save is still running.
  const [edited, setEdited] = useState<InvoiceEditForm>();
  const saving = useSaving(storeQueryKeys.invoices(storeId));
  const isSaving = saving.includes(edited?.id);
  const isLate = useIsLate(isSaving);
  // The sheet is held open during a save, but not for ever. An idle sheet can be dragged down or
  // dismissed by its mask, one that has just begun saving can't, and one whose save has become
  // late can again.
  const canLeave = !isSaving || isLate;

  // The pair swaps with the tab, so everything below speaks of shown and needs no test of its own.
  // The refetch taken from it differs per tab, which is why it is a dependency of the callback.
  const [shown, other] = tab === 'Invoices' ? [invoices, refunds] : [refunds, invoices];
  const { refetch } = shown;
  // Each of the two lists is also seen again when its tab is.
  useWhenSeen(useCallback(() => void refetch({ cancelRefetch: false }), [refetch]));

  // The entries are copied into a form of their own, so typing leaves the listed invoice alone.
  const openEditSheet = (invoice: StoreInvoice) => {
    setEdited(editFormOf(storeId, invoice));
    sheet.current?.open();
  };

  // The tab, not the record, tells which kind of row this is. That holds because the rows and the
  // tab come from the same render. Refunds are plain facts without actions.
  const renderItemCard = (record: StoreInvoice | StoreRefund) => {
    if (tab === 'Refunds') {
      return (
        <View style={[styles.card, styles.facts]}>
          <RecordFacts heading="Refund ID" record={record} type="Refund" />
        </View>
      );
    }
    return (
      <InvoiceCard
        invoice={record}
        isSaving={saving.includes(record.id)}
        isDownloading={record.id === downloadingId}
        onOpen={() => navigation.navigate('InvoiceDetail', { invoice: record, storeId })}
        onEdit={() => openEditSheet(record)}
        onDownload={() => void handleDownloadInvoice(record)}
      />
    );
  };

  // The order of the tests matters. A forbidden read of refunds comes first, because a retry is no
  // help there and the general error would offer one.
  const content = () => {
    if (tab === 'Refunds' && refunds.error && isForbidden(refunds.error)) {
      return <EmptyState icon="shield-outline" title="You are not authorized to view refunds." subtitle="" />;
    }
    // Only an error with nothing to show takes the whole page. If rows were read before and the
    // refetch fails, they stay, and the notice in the header offers another try.
    if (shown.error && !shown.data) {
      return (
        <ErrorState message={`Failed to load ${tab.toLowerCase()}.`} onRetry={() => void shown.refetch()} />
      );
    }
    // The other list is waited for as well, but just for its first read: once it has been fetched,
    // even with a failure, it no longer holds up this tab.
    if (shown.isLoading || (other.isLoading && !other.isFetched)) {
      return (
        <ActivityIndicator size="large" aria-label="Loading" color={colors.primary} style={styles.middle} />
      );
    }
    // The key on the list below makes each tab a fresh FlatList, so the scroll position of one
    // isn't carried over to the other.
    const records: (StoreInvoice | StoreRefund)[] | undefined = shown.data;
    return (
      <FlatList
        key={tab}
        data={records}
        keyExtractor={({ id }, place) => `${id}-${place}`}
        contentContainerStyle={styles.list}
        ListEmptyComponent={
          tab === 'Invoices' ? (
            <EmptyState icon="receipt-outline" title="No invoices found" subtitle="" />
          ) : (
            <EmptyState
              iconComponent={<MaterialCommunityIcons name="cash-off" size={64} color={colors.primary} />}
              title="No refunds found"
              subtitle=""
            />
          )
        }
        renderItem={({ item }) => renderItemCard(item)}
      />
    );
  };

  // The sheet stands beside the content and not inside it, so a list that turns into a spinner or
  // an error doesn't take an open edit form away. EditInvoice is first mounted when an invoice has
  // been chosen.
  return (
    <Container title="Invoices & Refunds" navigation={navigation} disableScroll>
      <View style={styles.header}>
        <ListTabs active={tab} onChange={setTab} />
        <PrimaryButton
          title="Create Invoice"
          icon="add"
          buttonStyle={styles.create}
          onPress={() => navigation.navigate('CreatestoreInvoice', { storeId })}
        />
        {shown.isRefetchError ? (
          <RefreshNotice
            isOnPage
            readings={[{ isOutdated: true, isRefetching: shown.isRefetching, refetch }]}
          />
        ) : null}
      </View>
      {content()}
      <FixedBottomSheet
        ref={sheet}
        height={SHEET_HEIGHT}
        openDuration={SHEET_OPENS_IN_MS}
        closeOnDragDown={canLeave}
        closeOnPressMask={canLeave}
      >
        {edited ? <EditInvoice start={edited} onSaved={() => sheet.current?.close()} /> : null}
      </FixedBottomSheet>
    </Container>
  );
};
