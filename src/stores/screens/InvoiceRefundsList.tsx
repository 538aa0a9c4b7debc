import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { useCallback, useRef, useState } from 'react';
import { FlatList, View } from 'react-native';
import type { Id } from '@/core/data/read';
import { logFailure } from '@/core/data/userHooks';
import { useLatestOnly } from '@/core/flow/latestOnly';
import { useOneForEach } from '@/core/flow/oneForEach';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { undone } from '@/core/flow/undone';
import { useReadLatest } from '@/core/flow/withLatest';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { useScreen } from '@/core/navigation/useScreen';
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
import { useMistakes } from '@/ui/useMistakes';
import { EditInvoice } from '../components/invoices/EditInvoice';
import { InvoiceCard } from '../components/invoices/InvoiceCard';
import { ListTabs, type ListTab } from '../components/invoices/ListTabs';
import { RecordFacts } from '../components/invoices/RecordFacts';
import { useInvoiceListStyles } from '../components/invoices/useInvoiceListStyles';
import { latestInvoiceEdit } from '../data/latestInvoice';
import { useStoreInvoices, useStoreRefunds } from '../data/storeHooks';
import { useUpdateStoreInvoice } from '../data/storeMutationHooks';
import type { StoreInvoice, StoreRefund } from '../data/storeRecords';
import { openAbove } from '../hooks/openAbove';
import { useInvoiceDownload } from '../hooks/useInvoiceDownload';
import { editFormOf, editMistakes, type InvoiceEditForm } from '../rules/invoices/editInvoice';
import { isForbidden } from '../rules/invoices/refund';

const SHEET_HEIGHT = 700;
const SHEET_OPENS_IN_MS = 250;

/** The invoices of a store and what it paid back. */
export const InvoiceRefundsList = () => {
  const navigation = useAppNavigation();
  const { storeId } = useRouteParams<'StoreInvoice'>();
  const { showAlert } = useScreen();
  const tellAfterLeaving = useTellAfterLeaving();
  const styles = useInvoiceListStyles();
  const { colors } = useTheme();
  const [tab, setTab] = useState<ListTab>('Invoices');
  const invoices = useStoreInvoices(storeId);
  const refunds = useStoreRefunds(storeId);
  const { downloadingId, handleDownloadInvoice } = useInvoiceDownload(storeId);
  const sheet = useRef<FixedSheetHandle>(null);
  const [edited, setEdited] = useState<InvoiceEditForm>();
  const { mark, accept, leadTo } = useMistakes<keyof InvoiceEditForm>();
  const updateInvoice = useUpdateStoreInvoice();
  const { isBusy, runOnce } = useOneForEach<Id>();
  const latestOnly = useLatestOnly();
  const { isLost, noteLost } = useReadLatest();
  const isSaving = isBusy(edited?.id);
  const isLate = useIsLate(isSaving);
  const canLeave = !isSaving || isLate;

  const [shown, other] = tab === 'Invoices' ? [invoices, refunds] : [refunds, invoices];
  const { refetch } = shown;
  // Each of the two lists is also seen again when its tab is.
  useWhenSeen(useCallback(() => void refetch({ cancelRefetch: false }), [refetch]));

  const openEditSheet = (invoice: StoreInvoice) => {
    latestOnly.drop();
    noteLost(false);
    setEdited(editFormOf(storeId, invoice));
    leadTo(undefined);
    sheet.current?.open();
  };

  const handleEditInvoice = async (form: InvoiceEditForm, start: InvoiceEditForm) => {
    if (!accept(editMistakes(form))) return;
    const isStillOpen = latestOnly.start();
    // Without the sheet nothing else tells which invoice is meant.
    const named = (message: string) => (isStillOpen() ? message : `Order ID ${form.id}: ${message}`);
    try {
      await updateInvoice.mutateAsync(await latestInvoiceEdit(form, start, isLost()));
    } catch (failure) {
      if (mayBeCarriedOut(failure)) noteLost();
      logFailure('Error updating invoice:')(failure as Error);
      const reason = (failure as Error).message || 'Unable to update invoice';
      const told = undone(failure, {
        title: 'Invoice Not Changed',
        reason: `Order ID ${form.id}: ${reason}`,
        place: `Order ID ${form.id} in your invoices`,
        view: () => openAbove('StoreInvoice', { storeId }),
      });
      if (!tellAfterLeaving(...told)) showAlert('Error', named(reason));
      return;
    }
    showAlert('Successful', named('Invoice updated successfully'));
    if (isStillOpen()) sheet.current?.close();
  };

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
        isSaving={isBusy(record.id)}
        isDownloading={record.id === downloadingId}
        onOpen={() => navigation.navigate('InvoiceDetail', { invoice: record, storeId })}
        onEdit={() => openEditSheet(record)}
        onDownload={() => void handleDownloadInvoice(record)}
      />
    );
  };

  const content = () => {
    if (tab === 'Refunds' && refunds.error && isForbidden(refunds.error)) {
      return <EmptyState icon="shield-outline" title="You are not authorized to view refunds." subtitle="" />;
    }
    if (shown.error && !shown.data) {
      return (
        <ErrorState message={`Failed to load ${tab.toLowerCase()}.`} onRetry={() => void shown.refetch()} />
      );
    }
    if (shown.isLoading || (other.isLoading && !other.isFetched)) {
      return (
        <ActivityIndicator size="large" aria-label="Loading" color={colors.primary} style={styles.middle} />
      );
    }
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
        onClose={latestOnly.drop}
      >
        {edited ? (
          <EditInvoice
            start={edited}
            mark={mark}
            isSaving={isSaving}
            onSave={(form) => void runOnce(form.id, () => handleEditInvoice(form, edited))}
          />
        ) : null}
      </FixedBottomSheet>
    </Container>
  );
};
