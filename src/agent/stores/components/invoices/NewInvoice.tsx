import { hp } from '@/core/theme/size';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { PrimaryButton } from '@/ui/PrimaryButton';
import type { AgentStore, AgentStoreInvoice } from '../../data/records';
import type { InvoiceActionsState } from '../../hooks/useInvoiceActions';
import { useInvoiceForm } from '../../hooks/useInvoiceForm';
import { InactiveNotice } from '../InactiveNotice';
import { CreatedInvoice } from './CreatedInvoice';
import { InvoiceForm } from './InvoiceForm';

interface NewInvoiceProps {
  storeId: string;
  userId?: string;
  store?: AgentStore;
  invoices?: AgentStoreInvoice[];
  actions: InvoiceActionsState;
}

/** The way to a new invoice, and what became of the last one that was made here. */
export const NewInvoice = ({ storeId, userId, store, invoices, actions }: NewInvoiceProps) => {
  const form = useInvoiceForm({ storeId, userId, store });
  const { colors } = useTheme();
  const { created } = form;

  const wayToNew = () => {
    if (store?.status === 'inactive') {
      return <InactiveNotice>This store is inactive, so no new invoices can be made.</InactiveNotice>;
    }
    if (form.isOpen) return <InvoiceForm invoice={form} />;
    return (
      <PrimaryButton
        title="New invoice"
        loading={form.isCreating}
        icon={<Ionicons name="add" size={hp(2.6)} color={colors.white} />}
        buttonStyle={{ marginVertical: hp(0.6) }}
        onPress={form.open}
      />
    );
  };

  return (
    <>
      {created ? (
        <CreatedInvoice
          canWrite
          // Once the list has it, it tells whether it was paid or canceled since.
          invoice={invoices?.find(({ id }) => id === created.id) ?? created}
          actions={actions}
        />
      ) : null}
      {wayToNew()}
    </>
  );
};
