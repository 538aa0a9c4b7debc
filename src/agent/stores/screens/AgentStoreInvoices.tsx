import { Fragment } from 'react';
import { ActivityIndicator, Text, View } from 'react-native';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { hp } from '@/core/theme/size';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { CreatedInvoice } from '../components/invoices/CreatedInvoice';
import { InvoiceForm } from '../components/invoices/InvoiceForm';
import { InvoiceRow } from '../components/invoices/InvoiceRow';
import { Note } from '../components/Note';
import { StoreScreen } from '../components/StoreScreen';
import { useStoreStyles } from '../components/useStoreStyles';
import { useStore, useStoreInvoices } from '../data/hooks';
import { useInvoiceActions } from '../hooks/useInvoiceActions';
import { useInvoiceForm } from '../hooks/useInvoiceForm';

/** Bills that a store sends to its customers. */
export const AgentStoreInvoices = () => {
  const navigation = useAppNavigation();
  const { storeId } = useRouteParams<'AgentStoreInvoices'>();
  const { store, userId, canWrite } = useStore(storeId);
  const { data: invoices, isLoading, refetch } = useStoreInvoices(storeId);
  const form = useInvoiceForm({ storeId, userId, store });
  const actions = useInvoiceActions({ storeId, userId, refetch });
  const styles = useStoreStyles();
  const { colors } = useTheme();
  const { created } = form;

  const list = () => {
    if (isLoading) return <ActivityIndicator color={colors.primary} aria-label="Loading" />;
    if (!invoices) return <Note center>{"Couldn't load invoices. Pull down to retry."}</Note>;
    if (invoices.length === 0) return <Note center>No invoices yet.</Note>;
    return invoices.map((invoice, index) => (
      <Fragment key={invoice.id}>
        {index > 0 ? <View style={styles.divider} /> : null}
        <InvoiceRow invoice={invoice} actions={actions} canWrite={canWrite} />
      </Fragment>
    ));
  };

  return (
    <StoreScreen title="Invoices" onBack={navigation.goBack} onRefresh={refetch}>
      <Text style={styles.muted}>Bill a customer and get a pay link.</Text>
      {created ? (
        <CreatedInvoice
          // Once the list has it, it tells whether it was paid or canceled since.
          invoice={invoices?.find(({ id }) => id === created.id) ?? created}
          actions={actions}
          canWrite={canWrite}
        />
      ) : null}
      {canWrite && form.isOpen ? <InvoiceForm invoice={form} /> : null}
      {canWrite && !form.isOpen ? (
        <PrimaryButton
          title="New invoice"
          icon={<Ionicons name="add" size={hp(2.6)} color={colors.white} />}
          onPress={form.open}
        />
      ) : null}
      <Text role="heading" style={styles.section}>
        Your invoices
      </Text>
      <View style={styles.card}>{list()}</View>
    </StoreScreen>
  );
};
