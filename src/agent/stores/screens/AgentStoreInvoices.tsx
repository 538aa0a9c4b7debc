/*
 * Lists the invoices of a store and puts the form for a new one above them in the same scrolling
 * list. The role and the invoices are two readings, which withRole joins so that the screen has
 * one refetch for both. That refetch serves the pull to refresh, the retry button and the invoice
 * actions alike. One actions object is shared by the form and the rows, and canWrite decides
 * whether the form is offered and is handed on to the rows.
 */
import { FlatList, RefreshControl, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { placeOnCard } from '@/agent/core/components/cardStyle';
import { Spinner } from '@/agent/core/components/Spinner';
import { useTexts } from '@/agent/core/components/texts';
import { usePullToRefresh } from '@/ui/usePullToRefresh';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import { FormScrollView } from '@/ui/FormScrollView';
import { InvoiceRow } from '../components/invoices/InvoiceRow';
import { NewInvoice } from '../components/invoices/NewInvoice';
import { SectionTitle } from '../components/SectionTitle';
import { StoreScreen } from '../components/StoreScreen';
import { useStoreStyles } from '../components/useStoreStyles';
import { useStore, useStoreInvoices, withRole } from '../data/hooks';
import { useInvoiceActions } from '../hooks/useInvoiceActions';

/** The invoices that a store has sent to its customers, with the form for a new one. */
export const AgentStoreInvoices = () => {
  const navigation = useAppNavigation();
  const { storeId } = useRouteParams<'AgentStoreInvoices'>();
  const { store, userId, canWrite, roleReading } = useStore(storeId);
  const reading = useStoreInvoices(storeId);
  const { data: invoices, isLoading } = reading;
  // The joined refetch is taken instead of reading.refetch, so a failed role is read again
  // together with the invoices.
  const { readings, refetch } = withRole(roleReading, reading);
  const actions = useInvoiceActions({ storeId, userId, refetch });
  const pull = usePullToRefresh(refetch);
  const { bottom } = useSafeAreaInsets();
  const shared = useStoreStyles();
  const texts = useTexts();
  const styles = useStyles(createStyles);

  // FlatList shows this when it has no rows, which can mean three things: still loading, read and
  // empty, or not read at all. Loading has to come first, since invoices is undefined then as
  // well.
  const inPlaceOfRows = () => {
    if (isLoading) return <Spinner isPart />;
    // An empty array is truthy, so [] leads to "No invoices yet", while undefined falls through to
    // the error below.
    if (invoices)
      return <EmptyState isPart icon="document-text-outline" title="No invoices yet" subtitle="" />;
    return (
      <ErrorState
        isPart
        title="Couldn't load invoices"
        message="Pull down to retry."
        onRetry={() => void refetch()}
      />
    );
  };

  // The list does the scrolling here and has its own RefreshControl, so no onRefresh is given to
  // StoreScreen. The header stays in place when there are no rows, which keeps the form in reach
  // for a first invoice.
  return (
    <StoreScreen hasList title="Invoices" readings={readings} onBack={navigation.goBack}>
      <FlatList
        data={invoices}
        keyExtractor={({ id }) => id}
        // The form stands above the rows, and the keyboard must not hide it.
        renderScrollComponent={(props) => <FormScrollView {...props} />}
        contentContainerStyle={[styles.content, { paddingBottom: bottom + hp(3) }]}
        refreshControl={
          <RefreshControl refreshing={pull.refreshing} onRefresh={() => void pull.onRefresh()} />
        }
        ListHeaderComponent={
          <View style={styles.head}>
            <Text style={texts.note}>Bill a customer and get a pay link.</Text>
            {canWrite ? <NewInvoice {...{ storeId, userId, store, invoices, actions }} /> : null}
            <SectionTitle>Your invoices</SectionTitle>
          </View>
        }
        ListEmptyComponent={<View style={shared.card}>{inPlaceOfRows()}</View>}
        renderItem={({ item, index }) => (
          <InvoiceRow
            invoice={item}
            actions={actions}
            canWrite={canWrite}
            place={placeOnCard(index, invoices?.length ?? 0)}
          />
        )}
      />
    </StoreScreen>
  );
};

/**
 * flexGrow lets the content fill the height of the list when there are few rows. The bottom
 * padding is added at render, because it depends on the safe area inset.
 */
const createStyles = themed(() => ({
  content: { flexGrow: 1, paddingHorizontal: wp(5), paddingTop: hp(1) },
  head: { gap: hp(1.4), marginBottom: hp(1.4) },
}));
