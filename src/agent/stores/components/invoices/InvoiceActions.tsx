/*
 * Offers what can be done with one invoice: share or copy its pay link, open its PDF, or cancel
 * it. Which of these appear depends on the invoice's status, on whether it has a pay link and on
 * canWrite; the PDF is offered in every case. The work is done by the actions object passed in,
 * which also tells which invoice is busy.
 */
import { View } from 'react-native';
import { wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { CopyArea } from '@/ui/CopyButton';
import type { AgentStoreInvoice } from '../../data/records';
import type { InvoiceActionsState } from '../../hooks/useInvoiceActions';
import { payLinkOf } from '../../rules/invoices';
import { SmallAction, SmallActionFace } from '../SmallAction';

export interface InvoiceActionsProps {
  invoice: AgentStoreInvoice;
  /**
   * Its marks, together with the invoice's id as the field, decide which copy area reads "Copied".
   */
  actions: InvoiceActionsState;
  /**
   * Governs Cancel alone; sharing, copying and the PDF do not ask for it.
   */
  canWrite: boolean;
}

/** What can be done with an invoice: only an open one can still be paid. */
export const InvoiceActions = ({ invoice, actions, canWrite }: InvoiceActionsProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  // Only the invoice whose id equals busyId is held up, so others using the same actions object
  // stay usable. The copy area has no disabled flag here and gets undefined as its text instead.
  const isBusy = actions.busyId === invoice.id;
  const isOpen = invoice.status === 'open';
  // Can be undefined even for an open invoice; Share and Copy link then both go, while the PDF and
  // Cancel stay.
  const payLink = payLinkOf(invoice);
  return (
    <View style={styles.actions}>
      {isOpen && payLink !== undefined ? (
        <>
          <SmallAction
            title="Share"
            icon="share-social-outline"
            disabled={isBusy}
            onPress={() => actions.share(invoice)}
          />
          <CopyArea what="link" text={isBusy ? undefined : payLink} marks={actions.marks} field={invoice.id}>
            {(isCopied) => (
              <SmallActionFace
                title={isCopied ? 'Copied' : 'Copy link'}
                icon={isCopied ? 'checkmark' : 'copy-outline'}
              />
            )}
          </CopyArea>
        </>
      ) : null}
      <SmallAction
        title="PDF"
        icon="document-text-outline"
        disabled={isBusy}
        onPress={() => void actions.openPdf(invoice)}
      />
      {isOpen && canWrite ? (
        <SmallAction
          title="Cancel"
          icon="close"
          tone="error"
          disabled={isBusy}
          onPress={() => actions.askToCancel(invoice)}
        />
      ) : null}
      {isBusy ? <ActivityIndicator size="small" color={colors.primary} aria-label="Working" /> : null}
    </View>
  );
};

const createStyles = themed(() => ({
  actions: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: wp(4.5) },
}));
