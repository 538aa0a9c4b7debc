/*
 * Confirms a new invoice in a card with its number, a sentence on where it stands, and the actions
 * for it. The sentence is worked out from the invoice at each render, so it changes once the
 * caller passes the same invoice as paid or void. The props are those of InvoiceActions and go on
 * to it unchanged.
 */
import { Text, View } from 'react-native';
import { useTexts } from '@/agent/core/components/texts';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { STATUS } from '@/platform/toldAtOnce';
import type { AgentStoreInvoice } from '../../data/records';
import { useStoreStyles } from '../useStoreStyles';
import { InvoiceActions, type InvoiceActionsProps } from './InvoiceActions';

/**
 * Paid and void are settled first, since nobody should be asked to share a link then. Any other
 * status falls through to the last two sentences, where an empty email counts as none.
 */
const standing = ({ status, buyerEmail }: AgentStoreInvoice) => {
  if (status === 'paid') return 'It has been paid.';
  if (status === 'void') return 'It was canceled, and its pay link no longer works.';
  return buyerEmail
    ? `We emailed the pay link to ${buyerEmail}. You can also share it yourself.`
    : 'Share the pay link and the customer can pay.';
};

/** Tells that an invoice was made, and how its customer gets to pay it. */
export const CreatedInvoice = (props: InvoiceActionsProps) => {
  // The default keeps the word "undefined" out of the heading when the invoice has no number.
  const { invoiceNumber = '' } = props.invoice;
  const styles = useStyles(createStyles);
  const shared = useStoreStyles();
  const texts = useTexts();
  const { colors } = useTheme();
  return (
    <View style={[shared.card, styles.card]}>
      <View {...STATUS}>
        <View style={styles.head}>
          <Ionicons name="checkmark-circle" size={hp(2.8)} color={colors.success} />
          <Text role="heading" style={[texts.title, styles.title]}>
            {`Invoice ${invoiceNumber} created`}
          </Text>
        </View>
        <Text style={texts.note}>{standing(props.invoice)}</Text>
      </View>
      <InvoiceActions {...props} />
    </View>
  );
};

const createStyles = themed(({ colors }) => ({
  card: { paddingBottom: hp(0.6), borderWidth: 1.5, borderColor: colors.success },
  head: { flexDirection: 'row', alignItems: 'center', gap: wp(2) },
  title: { flex: 1 },
}));
