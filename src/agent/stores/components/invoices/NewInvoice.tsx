import { FooterButton } from '@/agent/core/components/transfer/FooterButton';
import type { AgentStore, AgentStoreInvoice } from '../../data/records';
import type { InvoiceActionsState } from '../../hooks/useInvoiceActions';
import { useInvoiceForm } from '../../hooks/useInvoiceForm';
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
  const { created } = form;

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
      {form.isOpen ? (
        <InvoiceForm invoice={form} />
      ) : (
        <FooterButton title="New invoice" icon="add" loading={form.isCreating} onPress={form.open} />
      )}
    </>
  );
};
